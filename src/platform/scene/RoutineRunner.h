#pragma once

#include "platform/scene/Routine.h"

namespace tramvik {

class Component;

/// One started routine with the routines nested in it.
struct RoutineRun {
    Routine routine;
    Component* host = nullptr;
    RoutineWait wait;
    double dueAt = 0;
    int suspendedInFrame = 0;
    bool stepping = false;
    bool ended = false;
};

/// Steps the started routines. Internal to the scene.
class RoutineRunner {
public:
    static RoutineHandle Start(Component& host, Routine routine);
    static void End(RoutineRun& run);
    static void EndAllOf(Component& host);

    static void ResumeDue();
    static void ResumeAtEndOfFrame();

private:
    using Frame = std::coroutine_handle<Routine::Promise>;

    static bool ReceiversAlive(const RoutineRun& run);
    static bool IsDue(RoutineRun& run);
    static void Step(RoutineRun& run);
    static void RunToNextWait(RoutineRun& run);
};

} // namespace tramvik
