/*
 * Declares the chemical kind of scene, which leaves starting and stopping to its switched base and
 * adds a liquid cycle of its own.
 */
#pragma once

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"
#include "platform/scene/Routine.h"

namespace tramvik {

/// A retort over a burner, whose tube fills and then pours.
class CUiMenuFactoryMaterialMakeAnimationChemical final : public CUiMenuFactoryMaterialMakeAnimationSwitched {
public:
    static void Build(GameObject& root);

private:
    void StartMachines(bool isResuming) override;
    void StopMachines(bool isHidden) override;
    void AnimateBoilerGlow(bool on, float duration);
    Routine FillLiquid();
    Routine RunLiquid(bool fills);
    void anim_FillLiquid();
    void anim_TriggerPackingRoom();

    Ref<Image> boilerTube;
    Ref<Image> boilerGlow;
    Ref<CanvasParticles> boilerGlowParticles;
    // While it runs, further anim_FillLiquid events are ignored, so two cycles never move the tube
    // together.
    RoutineHandle fillLiquidRoutine;
    CHeldSound burnerAudioLoop;
};

} // namespace tramvik
