/*
 * Declares the forge scene, which extends the base scene's start, clear and visibility steps with
 * lights, smoke and scanners.
 */
#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

namespace tramvik {

/// A steam hammer between two scanners.
class CUiMenuFactoryMaterialMakeAnimationForge final : public CUiMenuFactoryMaterialMakeAnimationBase {
public:
    static void Build(GameObject& root);

    void StartAnimation(const CMenuFactoryMaterialInProduction& production, bool isInitialSet) override;
    void Clear() override;
    void SetActive(bool state) override;

private:
    void LightUp();
    void OnMaterialSet(int count) override;
    void OnProductSet() override;
    void anim_TriggerRay1();
    void anim_EnableRay2Animation();

    Ref<CanvasParticles> sparksDuringMaterialTransformation;
    Ref<CanvasParticles> smokeOnFactoryActive;
    // Set once goods may come out during production, and reset by Clear unless production
    // continues.
    bool animateRay2 = false;
};

} // namespace tramvik
