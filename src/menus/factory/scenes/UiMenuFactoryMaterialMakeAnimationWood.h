#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

namespace tramvik {

/// Logs pass a barker, a clamp and a circular saw into a planer, and the boards a drill and a sander.
class CUiMenuFactoryMaterialMakeAnimationWood final : public CUiMenuFactoryMaterialMakeAnimationSwitched {
public:
    static void Build(GameObject& root);

    void Init() override;
    void Clear() override;

private:
    static constexpr int MachineCount = 5;

    /// `suffix` is "Start" or "End"; the machines count from 1.
    static std::string MachineTrigger(int machine, std::string_view suffix);

    void StartMachines(bool isResuming) override;
    void StopMachines(bool isHidden) override;
    void RunMachines(bool state);
    void OnMaterialSet(int count) override;
    void OnProductSet() override { Trigger("TriggerLightsGreen"); }
    void anim_PlaySawDust();
    void anim_StopSawDust();

    Ref<CanvasParticles> sawDust;
    Ref<CanvasParticles> smoke;
    Ref<CanvasParticles> smokeFromSmallMachine;
    Ref<CanvasParticles> splintersFromSmallMachine;
    Ref<GameObject> warningLightsWrapper;
};

} // namespace tramvik
