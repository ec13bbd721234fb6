/*
 * Starts or stops a group of animated elements together and keeps one waiting routine per slot to
 * report when they rest.
 */
#include "engine/menus/transitions/MenuAnimator.h"

#include <algorithm>

namespace tramvik {

void CMenuAnimator::PlayAnim(RoutineHandle& slot, Component& host, const Action<>& onStart, const Action<>& onEnd,
                             const Elements& anims, bool positive, std::string_view anim,
                             std::optional<float> normalizedTime) {
    onStart();
    for (const Ref<IAnimatedElement>& element : anims) {
        if (positive) {
            element->Show(host, anim, normalizedTime);
        } else {
            element->Hide(host, anim);
        }
    }
    // Ends the earlier wait, so an interrupted run does not call its own onEnd.
    host.StopRoutine(slot);
    slot = host.StartRoutine(AwaitElements(anims, onEnd));
}

void CMenuAnimator::StopAnim(const RoutineHandle& slot, const Elements& anims) {
    for (const Ref<IAnimatedElement>& element : anims) {
        element->Stop();
    }
    slot.Stop();
}

bool CMenuAnimator::IsAnimPlaying(const Elements& anims) {
    return std::ranges::any_of(anims, [](const auto& element) { return element && element->IsActive(); });
}

// Takes copies because the coroutine outlives the call. Waiting in turn lasts as long as the
// slowest element: 0.2 and 0.5 seconds take 0.5. An empty list calls onEnd without waiting.
Routine CMenuAnimator::AwaitElements(Elements anims, Action<> onEnd) {
    for (const Ref<IAnimatedElement>& element : anims) {
        co_await WaitWhile([&element] { return element && element->IsActive(); });
    }
    onEnd();
}

} // namespace tramvik
