/*
 * Drives the forge's lights, hammer and two scanners. Starting production or showing the scene
 * again lights the hall, each material set strikes the hammer, and each product set may fire the
 * second scanner and the packing. Belt events fire the first scanner and keep checking whether the
 * second may begin.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationForge.h"

#include "core/audio/AudioController.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationForge::StartAnimation(const CMenuFactoryMaterialInProduction& production,
                                                              bool isInitialSet) {
    CUiMenuFactoryMaterialMakeAnimationBase::StartAnimation(production, isInitialSet);
    // Comes after the base call because LightUp reads production flags.
    LightUp();
}

void CUiMenuFactoryMaterialMakeAnimationForge::SetActive(bool state) {
    CUiMenuFactoryMaterialMakeAnimationBase::SetActive(state);
    if (state && IsProductionActive) {
        LightUp();
    } else if (state && IsStalled()) {
        Trigger("RedLightOn");
    }
}

void CUiMenuFactoryMaterialMakeAnimationForge::LightUp() {
    Trigger("RedLightOn");
    Trigger("LightsOn");
    smokeOnFactoryActive->Play();
    anim_EnableRay2Animation();
}

void CUiMenuFactoryMaterialMakeAnimationForge::Clear() {
    CUiMenuFactoryMaterialMakeAnimationBase::Clear();
    // When production goes on, smoke, lights and the second scanner are left running, but the red
    // light is still set anew from the stall state.
    if (!ProductionContinues) {
        smokeOnFactoryActive->Stop();
        sparksDuringMaterialTransformation->Stop();
        animateRay2 = false;
        Trigger("LightsOff");
    }
    Trigger(IsStalled() ? "RedLightOn" : "RedLightOff");
}

void CUiMenuFactoryMaterialMakeAnimationForge::OnMaterialSet(int count) {
    constexpr int MinimalAmountOfMaterialsSetToStartProduction = 4;
    // Latched before the early return, so it is recorded even when the hammer stays still. The
    // fourth material strikes without sparks; the fifth is the first to give them.
    AnimateOutgoingMaterials |= count >= MinimalAmountOfMaterialsSetToStartProduction;
    if (OutputMaterialsStoppedBeforeEndOfProduction) {
        return;
    }
    Trigger("Dispenser");
    if (count > MinimalAmountOfMaterialsSetToStartProduction) {
        sparksDuringMaterialTransformation->Play();
        PlaySound(EAudioSound::Forge_Sparks);
    }
}

void CUiMenuFactoryMaterialMakeAnimationForge::OnProductSet() {
    if (animateRay2) {
        Trigger("Ray2");
        PlaySound(EAudioSound::Forge_Scan);
    }
    if (AnimatePackingRoom) {
        Trigger("PackingRoom");
    }
}

void CUiMenuFactoryMaterialMakeAnimationForge::anim_TriggerRay1() {
    if (IsProductionActive && MaterialsSetCounter > 0) {
        Trigger("Ray1");
        PlaySound(EAudioSound::Forge_Scan);
    }
}

void CUiMenuFactoryMaterialMakeAnimationForge::anim_EnableRay2Animation() {
    // Only ever switches the scanner on; Clear switches it off.
    animateRay2 |= IsProductionActive && AnimateOutgoingMaterials;
}

} // namespace tramvik
