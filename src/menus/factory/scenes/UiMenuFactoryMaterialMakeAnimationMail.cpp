/*
 * Runs the sorting room in response to production starting, stopping and setting down goods.
 * `StartMachines` and `StopMachines` switch lamps, display, belt, wheel and smoke, while
 * `loopAnimationsStarted` makes sure the long loops are launched once per showing and afterwards
 * only resumed. The `anim_` methods are called by events on the motions, and use the count of
 * goods set to stay quiet until something has arrived.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationMail.h"

#include "core/audio/AudioController.h"
#include "platform/animation/Animator.h"
#include "platform/particles/CanvasParticles.h"

#include <utility>

namespace tramvik {

namespace {

constexpr float ElevatorSoundFade = 0.5f;

} // namespace

void CUiMenuFactoryMaterialMakeAnimationMail::SetActive(bool state) {
    if (!state) {
        // Hiding the scene forgets the launch, so the next start triggers the loops afresh.
        loopAnimationsStarted = false;
        audioHandler.FadeOutAndStop(ElevatorSoundFade);
    }
    CUiMenuFactoryMaterialMakeAnimationSwitched::SetActive(state);
}

void CUiMenuFactoryMaterialMakeAnimationMail::StartMachines(bool isResuming) {
    Trigger("trigger_GreenLight");
    // `exchange` sets the flag and returns its old value, so a restart after a mere stop skips
    // this and doesn't throw belt and wheel back to their first frame.
    if (!std::exchange(loopAnimationsStarted, true)) {
        Trigger("trigger_BoxesLoop");
        Anim->Play("Elevator03_Loop", ElevatorLayer, 0);
    }
    RunLoops(true);
    Anim->Play(isResuming ? "Display_Active_Loop" : "Display_Inactive_Off", DisplayLayer, 0);
}

void CUiMenuFactoryMaterialMakeAnimationMail::StopMachines(bool isHidden) {
    Trigger("trigger_RedLightLoop");
    RunLoops(false);
    // A hidden stop leaves the display alone, as its switching-off would not be seen.
    if (!isHidden) {
        Anim->Play("Display_Active_Off", DisplayLayer, 0);
    }
}

void CUiMenuFactoryMaterialMakeAnimationMail::RunLoops(bool state) {
    RunAnimation("boxesLoopSpeed", state);
    RunAnimation("circleElevatorSpeed", state);
    RunParticle(*whiteSmokeParticles, state);
}

void CUiMenuFactoryMaterialMakeAnimationMail::OnMaterialSet(int count) {
    constexpr int FirstDrop = 4;
    constexpr int MinimalAmountOfMaterialsSetToStartProduction = 5;
    // `|=` latches: once the fifth item has been set, a lower count can't turn outgoing goods off
    // here.
    AnimateOutgoingMaterials |= count >= MinimalAmountOfMaterialsSetToStartProduction;
    if (count >= FirstDrop) {
        PlaySound(EAudioSound::Construction_DropStuff);
    }
}

void CUiMenuFactoryMaterialMakeAnimationMail::anim_TriggerLeftSensor() {
    constexpr int FirstGoodsAtSensor = 6;
    if (MaterialsSetCounter >= FirstGoodsAtSensor) {
        Trigger("trigger_LeftSensor");
    }
}

void CUiMenuFactoryMaterialMakeAnimationMail::anim_TriggerRightSensor() {
    // One more than for the left sensor, which stands one stop earlier on the belt.
    constexpr int FirstGoodsAtSensor = 7;
    if (MaterialsSetCounter >= FirstGoodsAtSensor) {
        Trigger("trigger_RightSensor");
    }
}

void CUiMenuFactoryMaterialMakeAnimationMail::anim_PlaySoundOnElevatorStarts() {
    audioHandler.Hold(PlaySound(EAudioSound::Post_ArmBox)).FadeIn(ElevatorSoundFade);
}

} // namespace tramvik
