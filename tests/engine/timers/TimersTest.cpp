/*
 * Tests delayed work on the main thread: timers, routines and actions handed over by other
 * threads. Callbacks append to one string, so a single comparison shows which of them ran and in
 * what order. Frames or seconds are stepped by hand between the checks.
 */
#include "engine/timers/Routines.h"
#include "engine/timers/RunOnMainThread.h"
#include "engine/timers/Timer.h"
#include "platform/scene/Time.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

#include <thread>

namespace tramvik {
namespace {

class Timers : public SceneTest {
protected:
    Action<> Note(std::string text) {
        return Unowned([this, text] { fired += text; });
    }

    CTimer& timer = Spawn<CTimer>();
    std::string fired;
};

TEST_F(Timers, AtTimeScaleZeroOnlyUnscaledOnesFire) {
    const TimerId scaled = timer.AddTimer(Note("scaled"), 1);
    timer.AddTimer(Note("real "), 1, false);
    StepSeconds(0.4f);
    Time::SetScale(0);
    StepSeconds(2);
    EXPECT_EQ(fired, "real ");
    // The scaled timer had used 0.4 of its second before time stopped, so 0.6 remains; the 0.7
    // below is enough to finish it.
    EXPECT_NEAR(timer.GetRemainingTime(scaled), 0.6f, 1e-4f);

    Time::SetScale(1);
    StepSeconds(0.7f);
    EXPECT_EQ(fired, "real scaled");
    // With no timers left the component switches itself off.
    EXPECT_FALSE(timer.IsEnabled());
}

TEST_F(Timers, ACallbackMayThrowStopAnotherOrAddOne) {
    const ExpectedErrors errors{"broken timer"};
    TimerId stopped{};
    timer.AddTimer([] { throw Exception("broken timer"); }, 0);
    // Captures by reference, because the id of the timer to stop is known only after this callback
    // has been added.
    const auto meddle = [&] {
        timer.StopTimer(stopped);
        timer.AddTimer(Note("!"), 0);
    };
    timer.AddTimer(Unowned(meddle), 0);
    stopped = timer.AddTimer(Note("stopped"), 0);
    for (int i = 0; i < 12; ++i) {
        timer.AddTimer(Note("x"), 0);
    }

    StepFrames();
    // The exception does not hold up the others, the stopped timer stays silent although it was
    // due in the same pass, and the one added during the pass waits for a later frame.
    EXPECT_EQ(fired, "xxxxxxxxxxxx");
    StepFrames(2);
    EXPECT_EQ(fired, "xxxxxxxxxxxx!");
    EXPECT_EQ(errors.Count(), 1);
}

TEST_F(Timers, DelayedCallsCountFrames) {
    CTimerExtensionsForComponent::Timer(timer, Note("now "), 0);
    CTimerExtensionsForComponent::Timer(timer, Note("never "), 0.01f).Stop();
    timer.StartRoutine(CRoutineDelayed::Run(Note("later"), 2));
    StepFrames();
    EXPECT_EQ(fired, "now ");
    StepFrames();
    EXPECT_EQ(fired, "now later");
}

TEST_F(Timers, AnExtendedRoutineReportsHowItEnded) {
    const ExpectedErrors errors{"A routine failed: broken step"};
    const Action<std::exception_ptr> done =
        Unowned([&](std::exception_ptr error) { fired += error ? "failed " : "ok "; });
    CRoutineExtension::StartExtendedRoutine(timer, CRoutineDelayed::Run([] { throw Exception("broken step"); }), done);
    CRoutineExtension::StartExtendedRoutine(timer, CRoutineFrames::WaitFrames(2), done);
    // A failed routine passes its exception to done and a finished one passes null; a stopped one
    // does not call it at all.
    CRoutineExtension::StartExtendedRoutine(timer, CRoutineFrames::WaitFrames(2), done).Stop();
    StepFrames(3);
    EXPECT_EQ(fired, "failed ok ");
}

TEST_F(Timers, WorkFromOtherThreadsRunsInTheNextUpdate) {
    const ExpectedErrors errors{"broken action"};
    auto& dispatcher = Spawn<CRunOnMainThread>();
    std::thread([&] {
        dispatcher.AddAction([] { throw Exception("broken action"); });
        // This action queues another while the queue is being worked off; the new one runs a frame
        // later.
        dispatcher.AddAction(Unowned([&] { dispatcher.AddAction(Note("second")); }));
        // The thread is joined before any frame is stepped, so all three actions are waiting when
        // the update comes.
        dispatcher.AddAction(Note("first "));
    }).join();
    StepFrames();
    EXPECT_EQ(fired, "first ");
    StepFrames();
    EXPECT_EQ(fired, "first second");
}

} // namespace
} // namespace tramvik
