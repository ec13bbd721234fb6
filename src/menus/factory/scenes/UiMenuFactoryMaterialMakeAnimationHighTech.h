#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

namespace tramvik {

/// Two robot arms work on either side of a chip printer.
class CUiMenuFactoryMaterialMakeAnimationHighTech final : public CUiMenuFactoryMaterialMakeAnimationSwitched {
public:
    static void Build(GameObject& root);

    void SetActive(bool state) override;

private:
    static constexpr int Material1Layer = 0;
    static constexpr int Material2Layer = 1;
    static constexpr int Arm01Layer = 2;
    static constexpr int Arm02Layer = 3;

    void StartMachines(bool isResuming) override;
    void StopMachines(bool isHidden) override;
    void OnMaterialSet(int count) override;
    void OnProductSet() override { ++materialsToMachineSet; }
    bool HasGoodsUnderArm() const;
    void anim_RunMachineAboveIncomingMaterial();
    void anim_RunMachineAboveOutgoingMaterial();
    void anim_PlaySparkParticles();

    Ref<CanvasParticles> particlesSparks;
    Ref<CanvasParticles> particlesSmoke;
    /// Goods put on the outgoing belt since the factory last stood still.
    int materialsToMachineSet = 0;
};

} // namespace tramvik
