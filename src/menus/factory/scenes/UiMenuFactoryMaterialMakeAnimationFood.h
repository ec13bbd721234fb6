#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

namespace tramvik {

/// Ingredients fall into a mixing vat, and a cart takes the mixture to the oven.
class CUiMenuFactoryMaterialMakeAnimationFood final : public CUiMenuFactoryMaterialMakeAnimationSwitched {
public:
    static void Build(GameObject& root);

private:
    static constexpr int CartLayer = 1;
    static constexpr int DisplayLayer = 4;
    static constexpr float SlowMixerSpeed = 0.4f;

    void StartMachines(bool isResuming) override;
    void StopMachines(bool isHidden) override;
    void OnMaterialSet(int count) override;
    void SetMixerSpeed(bool slow);
    void ActivateCart();
    void anim_OnCartStateChange();

    Ref<CanvasParticles> smokeParticles;
    Ref<CanvasParticles> foodSplashParticles;
    bool cartActivated = false;
};

} // namespace tramvik
