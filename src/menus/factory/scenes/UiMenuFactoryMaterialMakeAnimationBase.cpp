/*
 * Drives a factory scene from its factory's data: it decides whether the scene is running, and
 * fills the slots of its two belts with the sprites of the current order. StartAnimation looks up
 * those sprites, the belts' clips then ask for loads through the anim_ events, and Clear either
 * lets the scene run on for the next order or brings it to rest. ShowWhetherRunning passes the
 * shared IsProductionActive on to the animator, the idle particles and the sound loop. SetFactory
 * has to come before StartAnimation, which reads the recipe from that factory.
 */
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationBase.h"

#include "config/factories/ConfigStaticFactories.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "menus/factory/UiMenuFactoryCompletedMaterial.h"
#include "menus/factory/scenes/UiMenuFactoryMaterialMakeSounds.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/Image.h"
#include "platform/particles/CanvasParticles.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"

#include <utility>

namespace tramvik {

void CUiMenuFactoryIdleParticles::SetPlaying(bool state) const {
    for (const auto& effect : idleParticles) {
        state ? effect->Play() : effect->Stop();
    }
}

void CUiMenuFactoryMaterialMakeAnimationBase::Init() {
    SetActive(false);
    Cleanup();
}

void CUiMenuFactoryMaterialMakeAnimationBase::SetFactory(CPlayerDataFactoryDecorator& factory) {
    ActiveFactoryData = factory;
}

void CUiMenuFactoryMaterialMakeAnimationBase::SetMaxSlotsCount(int queueSlots) {
    finalMaterialSlotsController->Repaint(queueSlots);
}

bool CUiMenuFactoryMaterialMakeAnimationBase::CanProduce() const {
    return ActiveFactoryData && ActiveFactoryData->IsMaterialInProcess() &&
           ActiveFactoryData->IsEnoughSpaceForFinishedMaterials();
}

// Not the opposite of CanProduce: with nothing queued or in process, both are false.
bool CUiMenuFactoryMaterialMakeAnimationBase::IsStalled() const {
    return ActiveFactoryData && ActiveFactoryData->IsAnythingInQueue() &&
           !ActiveFactoryData->IsEnoughSpaceForFinishedMaterials();
}

void CUiMenuFactoryMaterialMakeAnimationBase::StartAnimation(const CMenuFactoryMaterialInProduction& production,
                                                             bool isInitialSet) {
    LookUpSprites(production.MaterialId);
    IsProductionActive = true;
    if (isInitialSet) {
        // Without this, a scene at rest fills its slots one by one as the clips raise their
        // events, and its outgoing belt waits for anim_EnableOutgoingMaterials.
        MakeFactoryFullyActive();
    }
    ShowWhetherRunning();
}

void CUiMenuFactoryMaterialMakeAnimationBase::LookUpSprites(EMaterialId product) {
    MaterialInProductionData = CMaterialInProductionData{{}, SpriteOf(product)};
    for (const auto& required : RecipeOf(*ActiveFactoryData, product).RequiredMaterials) {
        MaterialInProductionData->requiredMaterialsSprites.push_back(SpriteOf(required.Id));
    }
}

void CUiMenuFactoryMaterialMakeAnimationBase::SetActive(bool state) {
    if (state && !Object().IsActiveSelf()) {
        // Drops the triggers that were set while it was hidden.
        Anim->Rebind();
    }
    Object().SetActive(state);
    if (state) {
        // A count of zero lets MakeFactoryFullyActive fill the slots again.
        MaterialsSetCounter = 0;
    } else {
        sounds->StopAll();
    }
    if (state && IsProductionActive) {
        // The order may have changed while the scene was hidden, so the sprites come from the
        // material now in process.
        if (CanProduce()) {
            LookUpSprites(ActiveFactoryData->MaterialInProcess()->Id.LocalValue);
            MakeFactoryFullyActive();
        } else {
            Clear();
        }
    }
    ShowWhetherRunning();
}

void CUiMenuFactoryMaterialMakeAnimationBase::Clear() {
    // If it continues, IsProductionActive and the old sprites stay until StartAnimation brings
    // those of the next order, so the belts don't run empty between the two.
    ProductionContinues = IsProductionActive && CanProduce();
    if (ProductionContinues) {
        // The next order has its own last seconds.
        OutputMaterialsStoppedBeforeEndOfProduction = false;
    } else {
        Cleanup();
        sounds->StopAll();
    }
    ShowWhetherRunning();
}

// Leaves the animator and the sounds alone, which is why Clear goes on to stop and repaint them.
// With the sprite data gone, later belt events return at once.
void CUiMenuFactoryMaterialMakeAnimationBase::Cleanup() {
    MaterialInProductionData.reset();
    IsProductionActive = ProductionContinues = false;
    AnimateOutgoingMaterials = AnimatePackingRoom = false;
    InputMaterialsStoppedBeforeEndOfProduction = OutputMaterialsStoppedBeforeEndOfProduction = false;
    MaterialsSetCounter = 0;
    for (const auto* belt : {&MaterialsOnBeltToMachine, &MaterialsOnBeltToPackingRoom}) {
        for (const auto& slot : *belt) {
            slot->Object().SetActive(false);
        }
    }
}

void CUiMenuFactoryMaterialMakeAnimationBase::MakeFactoryFullyActive() {
    // Each slot filled below raises the count, so a belt that already has loads isn't filled
    // twice, as when StartAnimation follows a scene that has just resumed.
    if (MaterialsSetCounter > 0) {
        return;
    }
    // Has to precede the loops, since by default anim_SetSpriteOnBeltToPackingRoom does nothing
    // while this is off.
    AnimateOutgoingMaterials = AnimatePackingRoom = true;
    OutputMaterialsStoppedBeforeEndOfProduction = false;
    for (int i = 0; i < CountOf(MaterialsOnBeltToMachine); ++i) {
        anim_SetSpriteOnBeltToMachine(i);
    }
    for (int i = 0; i < CountOf(MaterialsOnBeltToPackingRoom); ++i) {
        anim_SetSpriteOnBeltToPackingRoom(i);
    }
}

void CUiMenuFactoryMaterialMakeAnimationBase::ShowWhetherRunning() {
    constexpr float LoopFadeDuration = 0.3f;
    const bool isShown = Object().IsActiveSelf();
    Anim->SetBool(RunningParameter, IsProductionActive);
    idleParticles.SetPlaying(isShown && !IsProductionActive);
    if (!isShown || !IsProductionActive) {
        factoryProductionAudio.FadeOutAndStop(LoopFadeDuration);
    } else if (!factoryProductionAudio.IsPlaying()) {
        // Reached only while no loop plays, so a following order doesn't restart the sound.
        factoryProductionAudio.Hold(CAudioController::Instance().PlayClipDuringFactoryProduction());
    }
}

void CUiMenuFactoryMaterialMakeAnimationBase::anim_SetSpriteOnBeltToMachine(int index) {
    constexpr int SecondsToRunEmpty = 10;
    if (!MaterialInProductionData) {
        return;
    }
    // Counts the load even if its slot is hidden below.
    ++MaterialsSetCounter;
    // The belt runs empty only towards the end of the last order. With 10 seconds left and one
    // order queued the slot is hidden; with two queued it is still shown.
    InputMaterialsStoppedBeforeEndOfProduction =
        ActiveFactoryData->MaterialsInQueue().size() <= 1 && ActiveFactoryData->RemainingTime() <= SecondsToRunEmpty;
    const auto& sprites = MaterialInProductionData->requiredMaterialsSprites;
    Image& slot = *MaterialsOnBeltToMachine.at(index);
    slot.Object().SetActive(!InputMaterialsStoppedBeforeEndOfProduction);
    // Deals the materials out in turn: with three of them, slots 0 to 3 show materials 0, 1, 2 and
    // 0. The recipe needs at least one material, or this would divide by zero.
    slot.SetSprite(sprites.at(index % CountOf(sprites)));
    OnMaterialSet(MaterialsSetCounter);
}

void CUiMenuFactoryMaterialMakeAnimationBase::anim_SetSpriteOnBeltToPackingRoom(int index) {
    constexpr int SecondsToRunEmpty = 5;
    if (!MaterialInProductionData || !AllowsOutgoingMaterials()) {
        return;
    }
    const bool isEnding = ActiveFactoryData->RemainingTime() <= SecondsToRunEmpty;
    // Stays set until a continuing Clear, a refill or a cleanup resets it, while isEnding decides
    // for this slot alone.
    OutputMaterialsStoppedBeforeEndOfProduction |= isEnding;
    Image& slot = *MaterialsOnBeltToPackingRoom.at(index);
    slot.Object().SetActive(!isEnding);
    slot.SetSprite(MaterialInProductionData->factoryMaterialSprite);
    OnProductSet();
}

void CUiMenuFactoryMaterialMakeAnimationBase::anim_EnablePackingRoomAnimation() {
    // Has an effect only after anim_EnableOutgoingMaterials. Neither event switches its flag off
    // again; Cleanup does that.
    AnimatePackingRoom |= IsProductionActive && AnimateOutgoingMaterials;
}

void CUiMenuFactoryMaterialMakeAnimationBase::anim_EnableOutgoingMaterials() {
    AnimateOutgoingMaterials |= IsProductionActive;
}

void CUiMenuFactoryMaterialMakeAnimationBase::Trigger(std::string_view name) const {
    Anim->SetTrigger(name);
}

void CUiMenuFactoryMaterialMakeAnimationBase::RunAnimation(std::string_view parameter, bool state) const {
    Anim->SetFloat(parameter, state ? 1.f : 0.f);
}

void CUiMenuFactoryMaterialMakeAnimationBase::RunParticle(CanvasParticles& particles, bool state) {
    state ? particles.Play() : particles.Stop();
}

void CUiMenuFactoryMaterialMakeAnimationSwitched::StartAnimation(const CMenuFactoryMaterialInProduction& production,
                                                                 bool isInitialSet) {
    CUiMenuFactoryMaterialMakeAnimationBase::StartAnimation(production, isInitialSet);
    // Still true when one order follows another, so the machines run on instead of starting twice.
    if (!std::exchange(animationsTriggered, true)) {
        StartMachines(isInitialSet);
    }
}

void CUiMenuFactoryMaterialMakeAnimationSwitched::Clear() {
    CUiMenuFactoryMaterialMakeAnimationBase::Clear();
    if (!IsProductionActive && std::exchange(animationsTriggered, false)) {
        StopMachines(false);
    }
}

void CUiMenuFactoryMaterialMakeAnimationSwitched::SetActive(bool state) {
    CUiMenuFactoryMaterialMakeAnimationBase::SetActive(state);
    // Read after the base call, which may have ended a production that can't go on. Comparing it
    // with the old flag means that hiding a scene at rest stops nothing.
    const bool runs = state && IsProductionActive;
    if (std::exchange(animationsTriggered, runs) != runs) {
        runs ? StartMachines(true) : StopMachines(true);
    }
}

} // namespace tramvik
