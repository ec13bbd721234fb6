#pragma once

#include "core/audio/LoopingSound.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Animator;
class CanvasParticles;
class GameObject;
class RectTransform;

/// The workshop's machine: it swallows the items of a merge, and turns, sparkles and hums while that runs.
class CWorkshopMenuMergingAnimationController final : public UiComponent {
public:
    // From the machine's middle.
    static constexpr Vec2 Chamber{0, 84};
    static constexpr Vec2 Console{0, -122};
    static constexpr float InletPitch = 150;

    static CWorkshopMenuMergingAnimationController& Build(GameObject& root);

    /// Draws the items, which are pinned to the machine's middle, into the chamber and leaves them at no size.
    void PlayMergeStartAnimation(const std::vector<Ref<RectTransform>>& items, RectTransform& result);
    void StopMergeStartAnimation();
    bool IsAnimationActive() const { return mergeStartAnimation.IsActive(); }
    void Play() { SetWorking(true); }
    void Stop();

private:
    static constexpr const char* IdleState = "Idle";
    static constexpr const char* WorkingState = "Working";

    void OnDisable() override { Stop(); }
    void SetWorking(bool state);

    Ref<Animator> animator;
    Ref<CanvasParticles> mainItemParticle;
    Ref<CanvasParticles> steam;
    Ref<CanvasParticles> sparks;
    Tween mergeStartAnimation;
    CLoopingSound mergeLoopSound;
    bool isWorking = false;
};

} // namespace tramvik
