/*
 * Switches the construction hall's machines on and off and answers the events its clips raise.
 * Most machines have a start and a stop trigger, but the trolleys are started once and afterwards
 * only halted or released through their speed. A stop sends the pistons into a short closing clip,
 * whose final event then settles the trolley speed.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationConstruction.h"

#include "core/audio/AudioController.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "platform/particles/CanvasParticles.h"

#include <utility>

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationConstruction::SetActive(bool state) {
    // Hiding the scene clears the flag, so the next start triggers the trolleys afresh; showing it
    // leaves the flag as it was.
    trolleyStarted &= state;
    CUiMenuFactoryMaterialMakeAnimationSwitched::SetActive(state);
}

void CUiMenuFactoryMaterialMakeAnimationConstruction::StartMachines(bool isResuming) {
    Trigger(isResuming ? "triggerDisplayLoop" : "triggerDisplayStart");
    for (const char* trigger : {"triggerWheelsStart", "triggerPistonsStart", "triggerBeltToPackingRoomStart"}) {
        Trigger(trigger);
    }
    RunAnimation("trolleyAnimSpeed", true);
    // The exchange returns the old value, so a restart while the scene stays visible only restores
    // the speed and does not send the trolleys back to their beginning.
    if (!std::exchange(trolleyStarted, true)) {
        Trigger("triggerTrolleyStart");
    }
    pistonsAudioLoop.Hold(PlaySound(EAudioSound::Construction_PistonLoop, true));
    smoke->Play();
}

// The trolleys are left out on purpose of this list: they move on until anim_OnLastAnimComplete.
void CUiMenuFactoryMaterialMakeAnimationConstruction::StopMachines(bool) {
    for (const char* trigger :
         {"triggerDisplayStop", "triggerWheelsStop", "triggerPistonsStop", "triggerBeltToPackingRoomStop"}) {
        Trigger(trigger);
    }
    pistonsAudioLoop.Stop();
    smoke->Stop();
}

void CUiMenuFactoryMaterialMakeAnimationConstruction::anim_SetSpriteOnBeltToMachine(int index) {
    // Remembers the slot before the given one, wrapping at zero: with five slots, index 3 gives 2
    // and index 0 gives 4.
    inactiveMaterialOnBeltToMachineIndex = (index == 0 ? CountOf(MaterialsOnBeltToMachine) : index) - 1;
    CUiMenuFactoryMaterialMakeAnimationSwitched::anim_SetSpriteOnBeltToMachine(index);
}

void CUiMenuFactoryMaterialMakeAnimationConstruction::OnMaterialSet(int count) {
    constexpr int FirstDrop = 3;
    constexpr int MinimalAmountOfMaterialsSetToStartProduction = 4;
    // The flag latches, so a later, smaller count does not clear it. A count of 3 makes the drop
    // sound but lets nothing out yet.
    AnimateOutgoingMaterials |= count >= MinimalAmountOfMaterialsSetToStartProduction;
    if (count >= FirstDrop) {
        PlaySound(EAudioSound::Construction_DropStuff);
    }
}

// Avoids the inactive slot by moving on to the next emitter. With five emitters and slot 4
// inactive, a draw of 4 becomes 5 % 5 = 0.
void CUiMenuFactoryMaterialMakeAnimationConstruction::anim_TriggerRandomTrolleySparks() {
    const int choice = SharedRandom::Range(0, CountOf(trolleySparks));
    trolleySparks.at(choice == inactiveMaterialOnBeltToMachineIndex ? (choice + 1) % CountOf(trolleySparks) : choice)
        ->Play();
}

void CUiMenuFactoryMaterialMakeAnimationConstruction::anim_TriggerGreenGlowInHole() {
    // Trolley beats can still arrive shortly after a stop, while the trolleys run on.
    if (IsProductionActive) {
        greenGlowFromHole->Play();
    }
}

void CUiMenuFactoryMaterialMakeAnimationConstruction::anim_TriggerMaterialFromContainer() {
    if (IsProductionActive && AnimateOutgoingMaterials) {
        Trigger("triggerContainerStart");
    }
}

void CUiMenuFactoryMaterialMakeAnimationConstruction::anim_OnLastAnimComplete() {
    // Reads the current state instead of forcing a halt, so a production started during the
    // closing clip keeps its trolleys moving.
    RunAnimation("trolleyAnimSpeed", IsProductionActive);
}

} // namespace tramvik
