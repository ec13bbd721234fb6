#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

namespace tramvik {

/// Overhead trolleys drop their loads into a mixer, and pistons tamp what comes out.
class CUiMenuFactoryMaterialMakeAnimationConstruction final : public CUiMenuFactoryMaterialMakeAnimationSwitched {
public:
    static void Build(GameObject& root);

    void SetActive(bool state) override;
    void anim_SetSpriteOnBeltToMachine(int index) override;

private:
    void StartMachines(bool isResuming) override;
    void StopMachines(bool isHidden) override;
    void OnMaterialSet(int count) override;
    void anim_TriggerRandomTrolleySparks();
    void anim_TriggerGreenGlowInHole();
    void anim_TriggerMaterialFromContainer();
    void anim_OnLastAnimComplete();

    Ref<CanvasParticles> greenGlowFromHole;
    Ref<CanvasParticles> smoke;
    /// One for each slot of the incoming belt.
    std::vector<Ref<CanvasParticles>> trolleySparks;
    CHeldSound pistonsAudioLoop;
    int inactiveMaterialOnBeltToMachineIndex = 0;
    bool trolleyStarted = false;
};

} // namespace tramvik
