/*
 * Runs coroutines on a RoutineHost and checks when they resume, and what ends them. Count never
 * finishes by itself and adds one per completed wait, so its counter shows how often a routine
 * ran. DoThenCount nests Do and Count, which puts an action one level below the routine that the
 * host started. Stopping, deactivating, destroying, throwing and losing the receiver each have to
 * end a routine without harm to others.
 */
#include "platform/base/Exception.h"
#include "platform/scene/Time.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

class Routines : public SceneTest {
protected:
    Routine Count(TimedWait wait) {
        while (true) {
            co_await wait;
            ++count;
        }
    }

    // The action is taken by value so that it lives in the coroutine's frame. A reference to a
    // caller's temporary would dangle after the first wait.
    Routine Do(std::function<void()> action) {
        co_await WaitFrame();
        action();
    }

    Routine DoThenCount(std::function<void()> action) {
        co_await Do(action);
        co_await Count(WaitFrame());
    }

    RoutineHost& host = Spawn<RoutineHost>();
    int count = 0;
};

TEST_F(Routines, WaitAsLongAsAsked) {
    const struct {
        TimedWait wait;
        float timeScale;
        int timesInTwoSeconds;
    } cases[] = {
        {WaitFrame(), 0, 120},     {WaitEndOfFrame(), 0, 120}, {WaitSeconds(0), 1, 120},      {WaitSeconds(1), 1, 2},
        {WaitSeconds(1), 0.5f, 1}, {WaitSeconds(1), 0, 0},     {WaitRealSeconds(0.5f), 0, 4},
    };
    for (const auto& test : cases) {
        count = 0;
        Time::SetScale(test.timeScale);
        host.StartRoutine(Count(test.wait));
        StepFrames(120);
        // Count loops forever, so a routine left over would add to the next case's number.
        host.StopAllRoutines();
        EXPECT_EQ(count, test.timesInTwoSeconds) << &test - cases;
    }
}

Routine WaitForBoth(const bool* flag, RoutineHandle other) {
    co_await WaitUntil([flag] { return *flag; });
    co_await other;
}

TEST_F(Routines, WaitForConditionsAndOtherRoutines) {
    bool flag = false;
    const RoutineHandle other = host.StartRoutine(Count(WaitFrame()));
    const RoutineHandle waiting = host.StartRoutine(WaitForBoth(&flag, other));
    StepFrames(2);
    flag = true;
    StepFrames(2);
    // The flag is set but the other routine is endless, so the wait moves on only once that one is
    // stopped.
    EXPECT_TRUE(waiting.IsRunning());
    other.Stop();
    StepFrames();
    EXPECT_FALSE(waiting.IsRunning());
    // With the flag already true and an empty handle there is nothing to wait for, so the routine
    // finishes inside StartRoutine.
    EXPECT_FALSE(host.StartRoutine(WaitForBoth(&flag, {})).IsRunning());
}

TEST_F(Routines, OutliveDisablingButNotDeactivation) {
    host.StartRoutine(Count(WaitFrame()));
    host.SetEnabled(false);
    StepFrames();
    host.Object().SetActive(false);
    {
        const ExpectedErrors errors{"inactive object"};
        host.StartRoutine(Count(WaitFrame()));
    }
    host.Object().SetActive(true);
    StepFrames();
    // The one count comes from the frame while the component was disabled. Deactivation ended that
    // routine, the start on an inactive object was refused, and activating again revives neither.
    EXPECT_EQ(count, 1);
}

TEST_F(Routines, MayEndThemselvesFromANestedStep) {
    const std::function<void(RoutineHost&)> endings[] = {
        [](RoutineHost& own) { own.StopAllRoutines(); },
        [](RoutineHost& own) { own.Object().SetActive(false); },
        [](RoutineHost& own) { own.Object().DestroyNow(); },
    };
    for (const auto& end : endings) {
        RoutineHost& own = Spawn<RoutineHost>();
        // The action runs inside Do while the outer routine is suspended on it, so the routine is
        // ended from within its own step. Count must then not begin.
        const RoutineHandle routine = own.StartRoutine(DoThenCount([&] { end(own); }));
        StepFrames(3);
        EXPECT_FALSE(routine.IsRunning());
    }
    EXPECT_EQ(count, 0);
}

struct Receiver final : Trackable {
    Routine Run() {
        while (true) {
            // Only the receiver's address survives the wait, so resuming after its deletion would
            // write to freed memory.
            co_await WaitFrame();
            ++steps;
        }
    }

    int steps = 0;
};

TEST_F(Routines, EndWithTheirReceiver) {
    auto receiver = std::make_unique<Receiver>();
    const RoutineHandle routine = host.StartRoutine(receiver->Run());
    StepFrames();
    EXPECT_EQ(receiver->steps, 1);
    receiver.reset();
    StepFrames();
    EXPECT_FALSE(routine.IsRunning());
}

TEST_F(Routines, ANestedExceptionEndsOnlyItsOwnRoutine) {
    const ExpectedErrors errors{"broken step"};
    host.StartRoutine(DoThenCount([] { throw Exception("broken step"); }));
    host.StartRoutine(Count(WaitFrame()));
    StepFrames(3);
    EXPECT_EQ(count, 3);
    // The exception passes through two nested routines but is logged once. All three counts belong
    // to the other routine.
    EXPECT_EQ(errors.Count(), 1);
}

} // namespace
} // namespace tramvik
