#include "crate/podium/CrateOpeningPodiumVehicle.h"

#include "art/models/Palette.h"
#include "art/sounds/AudioSound.h"
#include "city/live/VehicleModelController.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/audio/AudioController.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/scene/CrateStage.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Time.h"
#include "protocol/ids/ScrewSize.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {
namespace {

constexpr float VehicleDissolveDuration = 2;
constexpr float PodiumVehicleLength = 1.65f;

} // namespace

void CCrateOpeningPodiumVehicle::ChangeState(ECrateOpeningState state) {
    CCrateOpeningPodiumBase::ChangeState(state);
    if (state == ECrateOpeningState::Showcase) {
        if (std::vector<SCurrency> compensation = wheel->Manager->GetCompensation(); !compensation.empty()) {
            StartRoutine(DissolveIntoScrews(std::move(compensation)));
        }
    } else if (state == ECrateOpeningState::Reset && screws) {
        if (const CCrateOpeningItemBase* middle = wheel->MiddleItem()) {
            const Ref<GameObject> kept = std::exchange(screws, nullptr);
            Show(middle->Id);
            screws = kept;
        }
        StartRoutine(Reassemble());
    }
}

GameObject& CCrateOpeningPodiumVehicle::CreateReward(int rewardId) {
    GameObject& model = crateStage::AddShowpiece(*rewardHolder, static_cast<EVehicleId>(rewardId), PodiumVehicleLength);
    model.GetTransform().SetLocalRotation(Euler({0, 125, 0}));
    return model;
}

void CCrateOpeningPodiumVehicle::ReleaseReward() {
    StopAllRoutines();
    CCrateOpeningPodiumBase::ReleaseReward();
    if (const auto shown = std::exchange(screws, nullptr)) {
        shown->DestroyNow();
    }
}

Routine CCrateOpeningPodiumVehicle::DissolveIntoScrews(std::vector<SCurrency> compensation) {
    PlaceScrews(compensation);
    reward->Get<CVehicleModelController>().Init({});
    float time = 0;
    for (const auto& [sound, until] :
         std::array{std::pair{EAudioSound::ModelDecompose1, 0.6f}, std::pair{EAudioSound::ModelDecompose2, 1.6f},
                    std::pair{EAudioSound::ModelDecompose3, VehicleDissolveDuration}}) {
        PlaySound(sound);
        for (; time < until; time += Time::Delta()) {
            SetDissolve(time / VehicleDissolveDuration);
            co_await WaitFrame();
        }
    }
    SetDissolve(1);
    wheel->Manager->MenuManager->OpenShowcaseScrewCompensation(wheel->CrateOpeningData, compensation);
}

Routine CCrateOpeningPodiumVehicle::Reassemble() {
    for (float left = VehicleDissolveDuration; left > 0; left -= Time::Delta()) {
        SetDissolve(left / VehicleDissolveDuration);
        co_await WaitFrame();
    }
    SetDissolve(0);
    std::exchange(screws, nullptr)->Destroy();
}

void CCrateOpeningPodiumVehicle::PlaceScrews(std::span<const SCurrency> compensation) {
    constexpr float spacing = 0.8f;
    screws = rewardHolder->CreateChild("Screws");
    float x = spacing * static_cast<float>(1 - CountOf(compensation)) / 2;
    for (const SCurrency& currency : compensation) {
        const CCrateOpeningScrew screw{CConfigStaticRewards::GetRarityFromScrew(currency.Id), EScrewSize::M};
        Transform& pile = crateStage::AddMesh(*screws, "Pile", screw.BuildMesh()).GetTransform();
        pile.SetLocalPosition({x, 0, 0});
        pile.SetLocalScale(compensation.size() > 1 ? 0.7f : 1.1f);
        x += spacing;
    }
}

void CCrateOpeningPodiumVehicle::SetDissolve(float amount) {
    for (const Ref<MeshRenderer>& renderer : reward->Get<CVehicleModelController>().Renderers()) {
        Material& material = renderer->OwnMaterial();
        material.SetKeyword("_DISSOLVE", true);
        material.SetColor("_EmissiveTint", palette::Yellow);
        material.SetFloat("_DissolveSlider", amount);
        renderer->SetEnabled(amount < 1);
    }
    screws->GetTransform().SetLocalScale(CMath::InverseLerp(0.4f, 1, amount));
}

} // namespace tramvik
