#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

namespace tramvik {

/// Ore climbs into a blast furnace; a ladle pours the melt, and a press shapes it.
class CUiMenuFactoryMaterialMakeAnimationSmelt final : public CUiMenuFactoryMaterialMakeAnimationBase {
public:
    static void Build(GameObject& root);

    void StartAnimation(const CMenuFactoryMaterialInProduction& production, bool isInitialSet) override;
    void SetActive(bool state) override;

private:
    void OnMaterialSet(int count) override;
    bool AllowsOutgoingMaterials() const override { return true; }
    void anim_TriggerElevator();
    void anim_TriggerHydraulicPress();
    void anim_PlaySparksFromPress();
    void anim_PlayPushSound();

    Ref<CanvasParticles> materialSplashIntoMoltenMaterial;
    Ref<CanvasParticles> materialTrashParticles;
    Ref<CanvasParticles> materialSparksFromPress;
};

} // namespace tramvik
