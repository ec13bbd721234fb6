/*
 * Drives started routines from one wait to the next. Start runs a routine at once up to its first
 * wait; later, ResumeDue continues those that wait for a frame, a time or a condition, and
 * ResumeAtEndOfFrame continues the rest. Each goes through Step, which also ends a run that has
 * finished, was stopped or lost a receiver. An ended run stays in the list until the next
 * ResumeDue.
 */
#include "platform/scene/RoutineRunner.h"

#include "platform/base/Log.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"

#include <vector>

namespace tramvik {

namespace {

/// Absorbs the rounding of float steps, so that sixty steps of 1/60 s make a second.
constexpr double WaitTolerance = 1e-5;

/// In starting order. Ended runs leave only between passes, so a pass can walk it by index.
std::vector<std::shared_ptr<RoutineRun>>& Runs() {
    static auto* runs = new std::vector<std::shared_ptr<RoutineRun>>;
    return *runs;
}

} // namespace

RoutineHandle RoutineRunner::Start(Component& host, Routine routine) {
    if (!routine.frame) {
        return {};
    }
    if (!host.Object().IsActiveInHierarchy() || host.IsDestroyed()) {
        Log::Error("A routine cannot start on the inactive object " + host.Object().Path());
        return {};
    }
    const auto run = std::make_shared<RoutineRun>();
    run->routine = std::move(routine);
    run->host = &host;
    ++host.routineCount;
    Runs().push_back(run);
    // The run is already listed and counted here, so EndAllOf can find it even during this first
    // step.
    Step(*run);

    RoutineHandle handle;
    handle.run = run;
    return handle;
}

void RoutineRunner::End(RoutineRun& run) {
    if (!run.ended) {
        run.ended = true;
        --std::exchange(run.host, nullptr)->routineCount;
    }
    // A stepping run is executing code that lives in its own frame, so the frame stays until Step
    // or IsDue calls End again.
    if (!run.stepping) {
        run.routine = {};
    }
}

void RoutineRunner::EndAllOf(Component& host) {
    for (size_t i = 0; host.routineCount > 0 && i < Runs().size(); ++i) {
        if (Runs()[i]->host == &host) {
            End(*Runs()[i]);
        }
    }
}

void RoutineRunner::ResumeDue() {
    std::erase_if(Runs(), [](const auto& run) { return run->ended; });
    // The count is taken once, so routines started during the pass are left out; Start has already
    // stepped them.
    for (size_t i = 0, count = Runs().size(); i < count; ++i) {
        RoutineRun& run = *Runs()[i];
        // A wait begun in this frame lasts at least until the next: WaitSeconds(0) in frame 7
        // resumes in frame 8 at the earliest.
        if (run.ended || run.suspendedInFrame == Time::FrameCount()) {
            continue;
        }
        if (!ReceiversAlive(run)) {
            End(run);
        } else if (IsDue(run)) {
            Step(run);
        }
    }
}

void RoutineRunner::ResumeAtEndOfFrame() {
    for (size_t i = 0, count = Runs().size(); i < count; ++i) {
        RoutineRun& run = *Runs()[i];
        if (!run.ended && run.wait.kind == RoutineWait::Kind::EndOfFrame) {
            Step(run);
        }
    }
}

bool RoutineRunner::ReceiversAlive(const RoutineRun& run) {
    for (Frame frame = run.routine.frame; frame && !frame.done(); frame = frame.promise().nested) {
        if (frame.promise().hasReceiver && !frame.promise().receiver) {
            return false;
        }
    }
    return true;
}

bool RoutineRunner::IsDue(RoutineRun& run) {
    switch (run.wait.kind) {
    case RoutineWait::Kind::Frame:
        return true;
    case RoutineWait::Kind::EndOfFrame:
        return false;
    case RoutineWait::Kind::Seconds:
        return Time::NowPrecise() >= run.dueAt;
    case RoutineWait::Kind::RealSeconds:
        return Time::UnscaledPrecise() >= run.dueAt;
    case RoutineWait::Kind::Condition:
        break;
    }

    // The condition lives in the routine's frame, and may itself stop the routine.
    bool met = false;
    run.stepping = true;
    const bool asked = RunGuarded([&] { met = run.wait.isMet(run.wait.condition); });
    run.stepping = false;
    if (!asked || run.ended) {
        End(run);
    }
    return met && !run.ended;
}

void RoutineRunner::Step(RoutineRun& run) {
    run.stepping = true;
    RunToNextWait(run);
    run.stepping = false;

    const Frame outermost = run.routine.frame;
    if (outermost.done()) {
        // Rethrows what escaped the outermost routine, inside the guard.
        RunGuarded([&] { run.routine.await_resume(); });
    }
    if (run.ended || outermost.done() || !ReceiversAlive(run)) {
        End(run);
    }
}

void RoutineRunner::RunToNextWait(RoutineRun& run) {
    // Each turn resumes the innermost unfinished routine; once that one finishes, the next turn
    // resumes the routine awaiting it.
    while (!run.ended && !run.routine.frame.done() && ReceiversAlive(run)) {
        Frame frame = run.routine.frame;
        while (frame.promise().nested && !frame.promise().nested.done()) {
            frame = frame.promise().nested;
        }
        // Drops the link to a finished inner routine, so a link found after resuming means a new
        // await.
        frame.promise().nested = nullptr;
        frame.resume();

        if (!frame.done() && !frame.promise().nested) {
            run.wait = frame.promise().wait;
            const bool scaled = run.wait.kind == RoutineWait::Kind::Seconds;
            // A wait of 1 s begun at 10 is due at 10.99999.
            run.dueAt = (scaled ? Time::NowPrecise() : Time::UnscaledPrecise()) + run.wait.seconds - WaitTolerance;
            run.suspendedInFrame = Time::FrameCount();
            return;
        }
    }
}

} // namespace tramvik
