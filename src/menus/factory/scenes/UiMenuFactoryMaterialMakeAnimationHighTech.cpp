/*
 * Controls the high-tech hall's two arms, display, lights and looped sound. Starting and stopping
 * set the animator states, while clip events ask for arm strokes and sparks, which are granted
 * only when enough goods have arrived. The incoming arm also holds its belt still during a stroke.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationHighTech.h"

#include "engine/timers/Routines.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"
#include "platform/animation/Animator.h"
#include "platform/particles/CanvasParticles.h"

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationHighTech::SetActive(bool state) {
    CUiMenuFactoryMaterialMakeAnimationSwitched::SetActive(state);
    // Runs after the base call and covers both showing and hiding, so a hall without production
    // has green lights.
    if (!IsProductionActive) {
        Trigger("TriggerLightsGreen");
    }
}

void CUiMenuFactoryMaterialMakeAnimationHighTech::StartMachines(bool isResuming) {
    Trigger("TriggerLightsRed");
    // On resuming, the arms begin at the end of their start clips, already in position; a fresh
    // start plays the clips from 0.
    Anim->Play("Arm_01_Start", Arm01Layer, isResuming ? 1.f : 0.f);
    Anim->Play("Arm_02_Start", Arm02Layer, isResuming ? 1.f : 0.f);
    Trigger(isResuming ? "TriggerDisplayLoop" : "TriggerDisplayStart");
    // The material loops are rewound only for a fresh start.
    if (!isResuming) {
        Anim->Play("Material_01_Loop", Material1Layer, 0);
        Anim->Play("Material_02_Loop", Material2Layer, 0);
    }
    sounds->AddToSoundsLooped(EAudioSound::HighTech_Loop);
    particlesSmoke->Play();
}

void CUiMenuFactoryMaterialMakeAnimationHighTech::StopMachines(bool isHidden) {
    for (const char* trigger : {"TriggerLightsGreen", "TriggerArm01End", "TriggerArm02End"}) {
        Trigger(trigger);
    }
    sounds->StopLoopedSound(EAudioSound::HighTech_Loop);
    particlesSmoke->Stop();
    // A hidden hall keeps its count of goods and its display state, so the second arm can carry on
    // when the scene returns.
    if (!isHidden) {
        Trigger("TriggerDisplayEnd");
        materialsToMachineSet = 0;
    }
}

void CUiMenuFactoryMaterialMakeAnimationHighTech::OnMaterialSet(int count) {
    constexpr int MinimalAmountOfMaterialsSetToStartProduction = 4;
    AnimateOutgoingMaterials |= count >= MinimalAmountOfMaterialsSetToStartProduction;
}

void CUiMenuFactoryMaterialMakeAnimationHighTech::anim_RunMachineAboveIncomingMaterial() {
    constexpr int FirstLoadUnderArm = 2;
    constexpr float BeltPause = 0.6f;
    // With one material set nothing is under the arm yet; the second is the first it can work on.
    if (!IsProductionActive || InputMaterialsStoppedBeforeEndOfProduction || MaterialsSetCounter < FirstLoadUnderArm) {
        return;
    }
    Trigger("TriggerArm01Action");
    // The belt stands still for 0.6 seconds while the arm works, and the timer then releases it.
    RunAnimation("MaterialsLoop1Speed", false);
    CTimerExtensionsForComponent::Timer(*this, Bind(this, [this] { RunAnimation("MaterialsLoop1Speed", true); }),
                                        BeltPause);
}

bool CUiMenuFactoryMaterialMakeAnimationHighTech::HasGoodsUnderArm() const {
    return materialsToMachineSet >= 2;
}

void CUiMenuFactoryMaterialMakeAnimationHighTech::anim_RunMachineAboveOutgoingMaterial() {
    // Looks at the goods count alone, not at whether production is active. The sparks use the same
    // test, so they do not appear without a stroke to match.
    if (HasGoodsUnderArm()) {
        Trigger("TriggerArm02Action");
    }
}

void CUiMenuFactoryMaterialMakeAnimationHighTech::anim_PlaySparkParticles() {
    if (HasGoodsUnderArm()) {
        particlesSparks->Play();
    }
}

} // namespace tramvik
