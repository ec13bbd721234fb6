/*
 * Starts and stops the loom and sewing machine. The four looping parts are triggered once per
 * showing and then held or resumed through one shared speed parameter, while lamps and smoke are
 * switched each time.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationTextile.h"

#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/scene/GameObject.h"

#include <utility>

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationTextile::SetActive(bool state) {
    CUiMenuFactoryMaterialMakeAnimationSwitched::SetActive(state);
    // Hiding clears the flag; showing leaves it as it was.
    animationsStarted &= state;
}

void CUiMenuFactoryMaterialMakeAnimationTextile::StartMachines(bool isResuming) {
    // Triggering again would restart loops that are only held, so a second start in the same
    // showing goes straight to the speed below.
    if (!std::exchange(animationsStarted, true)) {
        for (const char* trigger :
             {"triggerPart01Loop", "triggerPart02Loop", "triggerPart0405Loop", "triggerThreadsLoop"}) {
            Trigger(trigger);
        }
    }
    Trigger("triggerLights01Loop");
    Trigger("triggerLights02Loop");
    RunAnimation("loopAnimationsSpeed", true);
    particlesSmoke->Play();
    // Needs the sounds component on the same object, where `Build` puts it.
    Object().Get<CUiMenuFactoryMaterialMakeSoundsTextile>().PlayOnMachineStart(isResuming);
}

void CUiMenuFactoryMaterialMakeAnimationTextile::StopMachines(bool) {
    RunAnimation("loopAnimationsSpeed", false);
    Trigger("triggerLights01Idle");
    Trigger("triggerLights02Idle");
    particlesSmoke->Stop();
}

bool CUiMenuFactoryMaterialMakeAnimationTextile::AllowsOutgoingMaterials() const {
    constexpr int MinimalAmountOfMaterialsSetToStartProduction = 4;
    // Outgoing cloth waits for the fourth load to be set.
    return MaterialsSetCounter >= MinimalAmountOfMaterialsSetToStartProduction;
}

} // namespace tramvik
