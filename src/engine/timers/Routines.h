#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Component.h"

#include <exception>

namespace tramvik {

/// One-shot delayed calls on any component. They end with its routines.
class CTimerExtensionsForComponent {
public:
    /// The starting frame's time counts, and a delay of 0 or less calls at once.
    static RoutineHandle Timer(Component& component, Action<> action, float delay, bool useTimeScale = true);
    static void StopTimer(Component& component, RoutineHandle& timer) { component.StopRoutine(timer); }
};

/// Routines that report how they ended.
class CRoutineExtension {
public:
    /// `done` gets the exception that ended the routine, or null. It is not called for a routine that was stopped.
    static RoutineHandle StartExtendedRoutine(Component& component, Routine routine,
                                              Action<std::exception_ptr> done = {});
    static void StopExtendedRoutine(Component& component, RoutineHandle& routine) { component.StopRoutine(routine); }
};

class CRoutineFrames {
public:
    static Routine WaitFrames(int frameCount);
};

class CRoutineDelayed {
public:
    /// `StartRoutine(CRoutineDelayed::Run(Bind(this, &C::Method), 2))`
    static Routine Run(Action<> onComplete, int frameCount = 1);
};

/// The usual waits, in scaled time: `co_await CWaitForSeconds::Wait05`.
struct CWaitForSeconds {
    static constexpr TimedWait Wait01 = WaitSeconds(0.1f);
    static constexpr TimedWait Wait02 = WaitSeconds(0.2f);
    static constexpr TimedWait Wait05 = WaitSeconds(0.5f);
    static constexpr TimedWait Wait1 = WaitSeconds(1);
    static constexpr TimedWait Wait2 = WaitSeconds(2);
    static constexpr TimedWait Wait5 = WaitSeconds(5);
};

} // namespace tramvik
