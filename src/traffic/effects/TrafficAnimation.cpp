/*
 * Registers a looped clip on a player that is kept disabled, so the model's pose advances when
 * UpdateAnimation steps it by the speed ratio.
 */
#include "traffic/effects/TrafficAnimation.h"

#include "platform/animation/AnimationClip.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/scene/Time.h"

namespace tramvik {

CTrafficAnimation& CTrafficAnimation::Build(GameObject& root, AnimationClip loop) {
    auto& animation = root.Add<CTrafficAnimation>();
    animation.anim = root.Add<ClipPlayer>().Add(std::move(loop.Loop()));
    animation.anim->SetEnabled(false);
    return animation;
}

// Sampling right after the rewind poses the model at the clip's start before the first step.
void CTrafficAnimation::Spawn() {
    anim->Play();
    anim->Rewind();
    anim->Sample();
}

void CTrafficAnimation::UpdateAnimation(float speedRatio) {
    anim->Evaluate(speedRatio * Time::Delta());
}

} // namespace tramvik
