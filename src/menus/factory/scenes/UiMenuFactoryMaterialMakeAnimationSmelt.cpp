/*
 * Adds the smelter's reactions to the base scene's production cycle. Each load set may splash into
 * the melt, throw chips or tap the furnace, depending on its count; the remaining methods are
 * events that the motions call to start the ladle, press, sparks and sounds.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationSmelt.h"

#include "core/audio/AudioController.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationSmelt::StartAnimation(const CMenuFactoryMaterialInProduction& production,
                                                              bool isInitialSet) {
    CUiMenuFactoryMaterialMakeAnimationBase::StartAnimation(production, isInitialSet);
    // Runs after the base call, so the flag is read as the base leaves it.
    if (!ProductionContinues) {
        anim_SetSpriteOnBeltToPackingRoom(0);
    }
}

void CUiMenuFactoryMaterialMakeAnimationSmelt::SetActive(bool state) {
    CUiMenuFactoryMaterialMakeAnimationBase::SetActive(state);
    // Starts a pour at once on showing, without waiting for the next tapping.
    if (state) {
        anim_TriggerElevator();
    }
}

void CUiMenuFactoryMaterialMakeAnimationSmelt::OnMaterialSet(int count) {
    constexpr int FirstSplash = 5;
    constexpr int LoadsPerTapping = 4;
    // The fifth load is the first to splash, and splashes end when output has been stopped early.
    if (count >= FirstSplash && !OutputMaterialsStoppedBeforeEndOfProduction) {
        materialSplashIntoMoltenMaterial->Play();
        PlaySound(EAudioSound::Smelter_Lava);
    }
    // Taps on loads 4, 8, 12 and so on while input goes on.
    if (count % LoadsPerTapping == 0 && !InputMaterialsStoppedBeforeEndOfProduction) {
        Trigger("TriggerLavaFromBoiler");
    }
    if (count % 2 == 0) {
        materialTrashParticles->Play();
    }
}

void CUiMenuFactoryMaterialMakeAnimationSmelt::anim_TriggerElevator() {
    // Also guards the call from the tapping motion, so a tapping that outlasts production starts
    // no pour.
    if (IsProductionActive) {
        Trigger("TriggerLavaOnElevator");
    }
}

void CUiMenuFactoryMaterialMakeAnimationSmelt::anim_TriggerHydraulicPress() {
    PlaySound(EAudioSound::Smelter_HydraulicPress);
    Trigger("TriggerHydraulicPress");
}

void CUiMenuFactoryMaterialMakeAnimationSmelt::anim_PlaySparksFromPress() {
    materialSparksFromPress->Play();
}

void CUiMenuFactoryMaterialMakeAnimationSmelt::anim_PlayPushSound() {
    PlaySound(EAudioSound::Smelter_Push);
}

} // namespace tramvik
