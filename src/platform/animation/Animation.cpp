/*
 * Keeps one list of animations for the whole process and steps it from a frame hook. Enabling adds
 * an animation to the list; disabling does not remove it at once, but the sweep after the next
 * pass does.
 */
#include "platform/animation/Animation.h"

#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "platform/tween/EndlessTweens.h"

#include <vector>

namespace tramvik {
namespace {

std::vector<Ref<Animation>> listedAnimations;

const ResetHook resetAnimations([] { listedAnimations.clear(); });

} // namespace

const FrameHook Animation::stepAll(FramePhase::Animation, &Animation::StepAll);

void Animation::OnEnable() {
    // An animation that is disabled and enabled again before the sweep is still listed. A second
    // entry would step it twice a frame.
    if (!std::exchange(isListed, true)) {
        listedAnimations.push_back(this);
    }
}

void Animation::StepAll() {
    // By index, since an event may enable more of them.
    for (size_t index = 0; index < listedAnimations.size(); ++index) {
        if (Animation* animation = listedAnimations[index].Get(); animation && animation->IsActiveAndEnabled()) {
            RunGuarded([animation] { animation->Evaluate(animation->FrameSeconds()); });
        }
    }
    // Removal waits until the loop is done, so that no index shifts under it. Clearing `isListed`
    // lets a later `OnEnable` add the animation again.
    std::erase_if(listedAnimations, [](const Ref<Animation>& animation) {
        if (animation) {
            animation->isListed = animation->IsActiveAndEnabled();
        }
        return !animation || !animation->isListed;
    });
}

float Animation::FrameSeconds() const {
    if (isUnscaled) {
        return Time::UnscaledDelta();
    }
    return FindRect(Object()) && IsEndless() ? tweens::LastingDelta() : Time::Delta();
}

} // namespace tramvik
