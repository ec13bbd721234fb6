/*
 * Switches the camera between animation states; Init has to find the animator first.
 */
#include "core/camera/CameraAnimator.h"

#include "platform/animation/Animator.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CCameraAnimator::Init() {
    animator = Object().Get<Animator>();
}

void CCameraAnimator::SetState(std::string_view state, float transitionDuration) {
    if (transitionDuration > 0 && !animator->IsIn(state)) {
        animator->CrossFade(state, transitionDuration);
    } else {
        // With no duration, or when already in the state, the animation restarts from its
        // beginning.
        animator->Play(state, 0, 0.0f);
    }
}

void CCameraAnimator::Release(std::string_view state) {
    // Time 1 is the end of the state, so its motion is skipped.
    animator->Play(state, 0, 1.0f);
}

} // namespace tramvik
