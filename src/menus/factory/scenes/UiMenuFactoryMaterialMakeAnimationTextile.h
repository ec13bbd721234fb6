#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

namespace tramvik {

/// Spools feed a loom, and a sewing machine finishes its cloth.
class CUiMenuFactoryMaterialMakeAnimationTextile final : public CUiMenuFactoryMaterialMakeAnimationSwitched {
public:
    static void Build(GameObject& root);

    void SetActive(bool state) override;

private:
    void StartMachines(bool isResuming) override;
    void StopMachines(bool isHidden) override;
    bool AllowsOutgoingMaterials() const override;
    void OnProductSet() override { Trigger("triggerLights02Loop"); }

    Ref<CanvasParticles> particlesSmoke;
    bool animationsStarted = false;
};

} // namespace tramvik
