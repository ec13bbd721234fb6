/*
 * Builds coroutines for a component to run: delayed calls, frame waits and a wrapper that reports
 * how another routine ended. The starters move their arguments into a file-local coroutine and
 * return the handle from StartRoutine. The wrapper awaits the inner routine, so an exception
 * thrown there surfaces in its try block.
 */
#include "engine/timers/Routines.h"

#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

Routine CallAfter(Action<> action, float delay, bool useTimeScale) {
    // With a delay of 0.05 and frames of 0.02, elapsed goes 0.02, 0.04, 0.06, and the call comes
    // after the third wait.
    for (float elapsed = 0; elapsed < delay;) {
        elapsed += useTimeScale ? Time::Delta() : Time::UnscaledDelta();
        co_await WaitFrame();
    }
    action();
}

Routine ReportEnd(Routine routine, Action<std::exception_ptr> done) {
    std::exception_ptr failure;
    try {
        co_await routine;
    } catch (const std::exception& error) {
        const auto* traced = dynamic_cast<const Exception*>(&error);
        const std::string trace = traced ? "\n" + traced->Trace().ToString() : "";
        CEngineDebug::LogError(Format("A routine failed: {0}", error.what() + trace));
        failure = std::current_exception();
    }
    // Outside the try block, so that an exception from the callback is not taken for the
    // routine's.
    done(failure);
}

} // namespace

RoutineHandle CTimerExtensionsForComponent::Timer(Component& component, Action<> action, float delay,
                                                  bool useTimeScale) {
    return component.StartRoutine(CallAfter(std::move(action), delay, useTimeScale));
}

RoutineHandle CRoutineExtension::StartExtendedRoutine(Component& component, Routine routine,
                                                      Action<std::exception_ptr> done) {
    return component.StartRoutine(ReportEnd(std::move(routine), std::move(done)));
}

Routine CRoutineFrames::WaitFrames(int frameCount) {
    for (int i = 0; i < frameCount; ++i) {
        co_await WaitFrame();
    }
}

Routine CRoutineDelayed::Run(Action<> onComplete, int frameCount) {
    co_await CRoutineFrames::WaitFrames(frameCount);
    onComplete();
}

} // namespace tramvik
