/*
 * Runs the food hall's mixer, display and cart. The mixer is slowed and quickened, never halted,
 * and the number of materials set decides when splashes begin and when the cart may leave. From
 * then on the cart's return clip asks for the next trip itself, until a stop withdraws the
 * permission.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationFood.h"

#include "core/audio/AudioController.h"
#include "platform/animation/Animator.h"
#include "platform/particles/CanvasParticles.h"

#include <utility>

namespace tramvik {

void CUiMenuFactoryMaterialMakeAnimationFood::StartMachines(bool isResuming) {
    SetMixerSpeed(false);
    // Despite its name, the second state is the switching-on one: the view passes it first of the
    // display's three.
    Anim->Play(isResuming ? "DisplayActive_Loop" : "DisplayInactive_Deactivate", DisplayLayer, 0);
    smokeParticles->Play();
}

void CUiMenuFactoryMaterialMakeAnimationFood::StopMachines(bool isHidden) {
    SetMixerSpeed(true);
    smokeParticles->Stop();
    // Clears a trigger that was raised but not yet used; otherwise the cart could set out again
    // after the stop.
    Anim->SetBool("TriggerAllowCartToChangeState", false);
    cartActivated = false;
    if (!isHidden) {
        Anim->Play("DisplayActive_Deactivate", DisplayLayer, 0);
    }
}

void CUiMenuFactoryMaterialMakeAnimationFood::SetMixerSpeed(bool slow) {
    Anim->SetFloat("MixerFluidSpeed", slow ? SlowMixerSpeed : 1);
}

void CUiMenuFactoryMaterialMakeAnimationFood::OnMaterialSet(int count) {
    constexpr int AmountOfItemsToSetForSplashParticles = 4;
    constexpr int AmountOfItemsToSetForCartToStart = 6;
    if (count >= AmountOfItemsToSetForCartToStart) {
        ActivateCart();
    }
    if (count >= AmountOfItemsToSetForSplashParticles && !OutputMaterialsStoppedBeforeEndOfProduction) {
        foodSplashParticles->Play();
        PlaySound(EAudioSound::Smelter_Lava);
    }
}

void CUiMenuFactoryMaterialMakeAnimationFood::ActivateCart() {
    if (!std::exchange(cartActivated, true)) {
        // Once it has travelled, the cart's layer does not go back to rest, where TriggerCart
        // applies. A later production must therefore use the trigger that leads from the return
        // trip to the next one.
        const bool isUnderWay = Anim->IsIn("CartJourney_In", CartLayer) || Anim->IsIn("CartJourney_Out", CartLayer);
        Trigger(isUnderWay ? "TriggerAllowCartToChangeState" : "TriggerCart");
    }
}

void CUiMenuFactoryMaterialMakeAnimationFood::anim_OnCartStateChange() {
    if (IsProductionActive && cartActivated) {
        Trigger("TriggerAllowCartToChangeState");
    }
}

} // namespace tramvik
