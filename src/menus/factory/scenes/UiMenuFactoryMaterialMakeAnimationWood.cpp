#include "menus/factory/scenes/UiMenuFactoryMaterialMakeAnimationWood.h"

#include "platform/particles/CanvasParticles.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

std::string CUiMenuFactoryMaterialMakeAnimationWood::MachineTrigger(int machine, std::string_view suffix) {
    return Format("TriggerMachine0{0}Loop{1}", machine, suffix);
}

void CUiMenuFactoryMaterialMakeAnimationWood::Init() {
    CUiMenuFactoryMaterialMakeAnimationSwitched::Init();
    warningLightsWrapper->SetActive(false);
}

void CUiMenuFactoryMaterialMakeAnimationWood::Clear() {
    CUiMenuFactoryMaterialMakeAnimationSwitched::Clear();
    warningLightsWrapper->SetActive(IsStalled());
}

void CUiMenuFactoryMaterialMakeAnimationWood::StartMachines(bool) {
    RunMachines(true);
    Trigger("TriggerIncomingMaterialLinesStart");
    Trigger("TriggerOutgoingMaterialLinesStart");
}

void CUiMenuFactoryMaterialMakeAnimationWood::StopMachines(bool) {
    RunMachines(false);
    splintersFromSmallMachine->Stop();
}

void CUiMenuFactoryMaterialMakeAnimationWood::RunMachines(bool state) {
    for (int machine = 1; machine <= MachineCount; ++machine) {
        Trigger(MachineTrigger(machine, state ? "Start" : "End"));
    }
    Trigger(state ? "TriggerLightsGreen" : "TriggerLightsIdle");
    RunAnimation("IncomingMaterialLinesAnimSpeed", state);
    RunAnimation("OutgoingMaterialLinesAnimSpeed", state);
    RunParticle(*smoke, state);
    RunParticle(*smokeFromSmallMachine, state);
    warningLightsWrapper->SetActive(state);
}

void CUiMenuFactoryMaterialMakeAnimationWood::OnMaterialSet(int count) {
    constexpr int RequiredMaterialsSetBeforeSawStart = 3;
    constexpr int RequiredMaterialsSetBeforeOutGoingMaterialsStart = 4;
    if (count > RequiredMaterialsSetBeforeSawStart && !InputMaterialsStoppedBeforeEndOfProduction) {
        Trigger("TriggerSaw");
    }
    if (count > RequiredMaterialsSetBeforeOutGoingMaterialsStart) {
        splintersFromSmallMachine->Play();
        anim_EnableOutgoingMaterials();
    }
}

void CUiMenuFactoryMaterialMakeAnimationWood::anim_PlaySawDust() {
    sawDust->Play();
}

void CUiMenuFactoryMaterialMakeAnimationWood::anim_StopSawDust() {
    sawDust->Stop();
}

} // namespace tramvik
