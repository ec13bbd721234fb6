/*
 * Runs a frame as a fixed sequence of hook phases, lifecycle passes and routine resumptions. Hooks
 * of every phase share one linked list sorted by order, and RunPhase walks it for those of its own
 * phase. Destruction comes in two rounds, and memory is freed only after the second.
 */
#include "platform/scene/FrameLoop.h"

#include "platform/base/Exception.h"
#include "platform/base/Log.h"
#include "platform/base/RepeatedErrors.h"
#include "platform/scene/Lifecycle.h"
#include "platform/scene/RoutineRunner.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"

namespace tramvik {

namespace {

// A linked list, because hooks are made during static initialisation.
constinit const FrameHook* firstHook = nullptr;
bool insideFrame = false;

} // namespace

FrameHook::FrameHook(FramePhase phase, void (*function)(), int order) : phase(phase), function(function), order(order) {
    const FrameHook** link = &firstHook;
    // Passing over equal orders keeps such hooks in the sequence in which they were made.
    while (*link && (*link)->order <= order) {
        link = &(*link)->next;
    }
    next = *link;
    *link = this;
}

FrameHook::~FrameHook() {
    const FrameHook** link = &firstHook;
    // A hook is linked from its constructor on and cannot be copied, so the search needs no check
    // for the end.
    while (*link != this) {
        link = &(*link)->next;
    }
    *link = next;
}

void FrameLoop::Step(float realSeconds) {
    if (insideFrame) {
        throw Exception("The frame loop cannot be stepped from inside a frame");
    }
    insideFrame = true;
    Time::Advance(realSeconds);

    RunPhase(FramePhase::Input);
    RunPhase(FramePhase::MainThread);
    RunGuarded([] { Scenes::AdvanceOperations(); });
    Lifecycle::RunStarts();
    RunPhase(FramePhase::Pointer);
    // Runs as many fixed passes as Time grants, which may be none or several in one frame.
    while (Time::TakeFixedStep()) {
        Lifecycle::RunPass(Lifecycle::FixedPass);
    }

    RunPhase(FramePhase::Tick);
    Lifecycle::RunPass(Lifecycle::UpdatePass);
    RoutineRunner::ResumeDue();
    RunPhase(FramePhase::Tweens);
    RunPhase(FramePhase::Animation);

    RunPhase(FramePhase::LateTick);
    Lifecycle::RunPass(Lifecycle::LatePass);
    RunPhase(FramePhase::Particles);
    Lifecycle::RunStarts();
    Lifecycle::DestroyMarked();

    RunPhase(FramePhase::Layout);
    RunPhase(FramePhase::Render);
    RoutineRunner::ResumeAtEndOfFrame();
    RunPhase(FramePhase::FrameEnd);
    // Catches what was marked since the first round, for instance by a routine at the end of the
    // frame. Freeing comes last, so a component that destroyed itself earlier in the frame could
    // still return from its own method.
    Lifecycle::DestroyMarked();
    Lifecycle::FreeDestroyed();
    RepeatedErrors::EndFrame();
    insideFrame = false;
}

void FrameLoop::RunPhase(FramePhase phase) {
    for (const FrameHook* hook = firstHook; hook; hook = hook->next) {
        if (hook->phase == phase) {
            RunGuarded([hook] { hook->function(); });
        }
    }
}

} // namespace tramvik
