#include "crate/menus/MenuMultiSpin.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "art/sounds/AudioSound.h"
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/rewards/RewardData.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/audio/AudioController.h"
#include "crate/menus/CrateRewardCard.h"
#include "crate/menus/CrateRewardCards.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/podium/CrateOpeningAnimatorManager.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateStage.h"
#include "crate/showcase/CrateOpeningShowcaseManager.h"
#include "crate/showcase/UiCrateOpeningShowcase.h"
#include "crate/wheel/CrateOpeningMovement.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "engine/input/InputController.h"
#include "engine/localisation/Tr.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Template.h"
#include "platform/tween/Tweens.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {
namespace {

constexpr float ResultCardWidth = 224;
constexpr float ResultCardGap = 12;
/// Fits the narrowest screen.
constexpr float ResultsWidth = 1380;

const CMenuRegistration multiSpinMenu(CMenuMultiSpin::Id,
                                      Template<CMenuMultiSpin>("MultiSpin", &CMenuMultiSpin::Build));

template <class Amount> std::vector<Amount> MergedById(const std::vector<Amount>& amounts) {
    std::vector<Amount> merged;
    for (const Amount& amount : amounts) {
        if (const auto same = std::ranges::find(merged, amount.Id, &Amount::Id); same != merged.end()) {
            same->Value += amount.Value;
        } else {
            merged.push_back(amount);
        }
    }
    return merged;
}

} // namespace

CMenuMultiSpin& CMenuMultiSpin::Build(GameObject& root) {
    auto& menu = root.Add<CMenuMultiSpin>();
    menu.menuOpenSound.openSound = EMenuOpenSound::None;
    const auto page = kit::Node(root).Box("Results").Fill().Paint(theme::HudPill, 0).Solid();
    menu.rootCanvasGroup = page.Add<CanvasGroup>();
    kit::Rays(page, 1500, theme::Sky.WithAlpha(0.35f)).Add<CTweener>(tweenAssets::SlowSpin());
    page.Label("Title", theme::OnScene(theme::Display), "CrateOpening.Results").At(anchor::Top, {0, -40});
    const auto table = page.Column("Cards", theme::Gap).At(anchor::Center, {0, -10}).Align(anchor::Center);
    menu.cards = table.Add<CCrateRewardCards>(ResultCardWidth);
    for (Ref<GameObject>& row : menu.rows) {
        row = table.Row("Row", ResultCardGap).Align(anchor::Top);
    }
    menu.claimButton =
        kit::Button(page, "ClaimAll", kit::Role::Confirm, "CrateOpening.Claim").Width(400).At(anchor::Bottom, {0, 32});
    menu.claimButton->OnClick.AddListener(Bind(&menu, &CMenuMultiSpin::OnClaimButtonClick));

    const auto emitter = page.Box("Sparks").Size(1, 1).At(anchor::Center, {});
    menu.sparks = crateStage::AddBurst(emitter.Object(), "Burst", theme::White, 40, 600);
    menu.sparks->size = {14, 34};
    emitter.Add<CanvasParticles>();

    menu.overlayCanvasGroup = kit::Node(root).Box("Flash").Fill().Paint(theme::White, 0).Add<CanvasGroup>();
    menu.overlayCanvasGroup->SetAlpha(0);
    return menu;
}

void CMenuMultiSpin::Construct(CCrateOpeningManager& crates, CInputController& input) {
    crateOpeningManager = crates;
    input.AddKeyListener(EInputKey::LeftMouseButton, Bind(this, &CMenuMultiSpin::OnPointerKey));
}

RectTransform* CMenuMultiSpin::GetCard(ECurrency screw) const {
    const auto found = std::ranges::find(activeItems, screw, &SResult::screw);
    return found == activeItems.end() ? nullptr : &RectOf(found->card->Object());
}

RectTransform* CMenuMultiSpin::GetCard(EMaterialId material) const {
    const auto found = std::ranges::find(activeItems, material, &SResult::material);
    return found == activeItems.end() ? nullptr : &RectOf(found->card->Object());
}

void CMenuMultiSpin::MenuOpenStart() {
    rootCanvasGroup->SetAlpha(0);
    SetShown(false);
    CMenuTramvikBase::MenuOpenStart();
    claimButton->Object().SetActive(false);
    clickCount = 0;
    isSkipValid = false;
    LayOutCards(*crateOpeningManager->MultiSpinReward);
    StopAllRoutines();
    StartRoutine(SpawnRewards());
}

void CMenuMultiSpin::MenuCloseEnd() {
    CMenuTramvikBase::MenuCloseEnd();
    // The scene may be left in the middle of it.
    StopAllRoutines();
    needsScene = true;
}

void CMenuMultiSpin::LayOutCards(const CPlayerMultiSpinReward& reward) {
    cards->Clear();
    activeItems.clear();
    const auto rarityOf = [](const CPlayerVehicleReward& won) {
        return CConfigStatic::Vehicles().RequireVehicle(won.Vehicle).Rarity;
    };
    std::vector<CPlayerVehicleReward> vehicles = reward.Vehicles;
    std::ranges::stable_sort(vehicles, std::greater(), rarityOf);
    for (const CPlayerVehicleReward& won : vehicles) {
        activeItems.push_back({.card = cards->Add(), .vehicle = won.Vehicle});
        activeItems.back().card->SetVehicle(won.Vehicle);
        activeItems.back().card->SetSticker(Tr("CrateOpening.New"), theme::Danger);
    }

    const bool isCompensation = CConfigStatic::Rewards()[reward.SourceReward].As<CRewardGeneratedVehicle>() != nullptr;
    std::vector<SCurrency> screws = MergedById(reward.Currencies);
    std::ranges::stable_sort(screws, std::greater(),
                             [](SCurrency screw) { return CConfigStaticRewards::GetRarityFromScrew(screw.Id); });
    for (const SCurrency& screw : screws) {
        activeItems.push_back({.card = cards->Add(), .screw = screw.Id});
        activeItems.back().card->SetScrew(CConfigStaticRewards::GetRarityFromScrew(screw.Id), screw.Value,
                                          isCompensation, "x");
    }

    for (const SMaterial& material : MergedById(reward.SpecialItems)) {
        activeItems.push_back({.card = cards->Add(), .material = material.Id});
        activeItems.back().card->SetItem(material.Id, material.Value);
    }
    ArrangeInRows();
}

void CMenuMultiSpin::ArrangeInRows() {
    const int count = CountOf(activeItems);
    const int inFirstRow = count <= MostCardsInOneRow ? count : (count + 1) / 2;
    for (int index = 0; index < count; ++index) {
        GameObject& card = activeItems[index].card->Object();
        card.SetParent(*rows.at(index < inFirstRow ? 0 : 1), KeepPose::Local);
        card.SetAsLastSibling();
        card.GetTransform().SetLocalScale(0);
    }
    const float rowWidth = static_cast<float>(inFirstRow) * (ResultCardWidth + ResultCardGap);
    cards->GetTransform().SetLocalScale(std::min(inFirstRow == count ? 1.45f : 1.15f, ResultsWidth / rowWidth));
}

Routine CMenuMultiSpin::SpawnRewards() {
    constexpr float burstSeconds = 1;
    tweens::Fade(*overlayCanvasGroup, 1, Paced(0.6f)).SetDelay(burstSeconds - Paced(0.6f)).SetEase(Ease::InQuad);
    co_await WaitSeconds(burstSeconds);
    SetShown(true);
    tweens::Kill(*overlayCanvasGroup);
    tweens::Fade(*overlayCanvasGroup, 0, Paced(0.6f));
    co_await WaitSeconds(Paced(0.6f));
    for (const SResult& result : std::vector(activeItems)) {
        isSkipValid = result.vehicle == EVehicleId::None;
        Pop(result.card->GetTransform());
        if (clickCount >= RequiredSkipClicks) {
            continue;
        }
        PlaySound(EAudioSound::MultiSpinPop);
        Sparkle(*result.card);
        if (result.vehicle != EVehicleId::None) {
            co_await PresentVehicle(result.vehicle);
        }
        co_await WaitSeconds(Paced(0.8f));
    }
    claimButton->Object().SetActive(true);
    Pop(claimButton->GetTransform());
}

Routine CMenuMultiSpin::PresentVehicle(EVehicleId vehicle) {
    co_await WaitSeconds(crateOpeningManager->CanUseSpeedUpAnimation() ? 0.6f : 1.5f);
    SetShown(false);
    crateOpeningManager->ShowcaseManager->InitData(vehicle, {});
    co_await WaitSeconds(CUiCrateOpeningShowcase::FadeDuration);
    crateOpeningManager->ActiveWheel()->Podium->Show(ToUnderlying(vehicle));
    co_await WaitWhile([this] { return crateOpeningManager->ShowcaseManager->IsRunning(); });

    crateOpeningManager->MenuManager->OpenShowcaseVehicle(crateOpeningManager->CrateOpeningData(), vehicle,
                                                          crateOpeningManager->MultiSpinReward->Region, false);
    crateOpeningManager->ActiveWheel()->Movement->AddShowcaseRotation();
    crateOpeningManager->ActiveWheel()->AnimatorManager->ThrowConfetti();
    co_await WaitUntil([this] { return manager->IsMenuActive(ECrateOpeningMenuId::VehicleShowcase); });
    co_await WaitWhile([this] { return manager->IsMenuActive(ECrateOpeningMenuId::VehicleShowcase); });
    SetShown(true);
}

void CMenuMultiSpin::Pop(Transform& target) {
    target.SetLocalScale(0);
    tweens::Sequence(target)
        .Append(tweens::Scale(target, 1.2f, Paced(0.4f)))
        .Append(tweens::Scale(target, 1.0f, Paced(0.25f)));
}

void CMenuMultiSpin::Sparkle(const CCrateRewardCard& card) {
    const Color color = theme::RarityColor(card.Rarity() == ERarity::None ? ERarity::Legendary : card.Rarity());
    sparks->color = {color, theme::White};
    sparks->Object().Parent()->GetTransform().SetPosition(card.GetTransform().Position());
    sparks->Play();
}

void CMenuMultiSpin::SetShown(bool shown) {
    needsScene = !shown;
    // A finger on the cards must not turn the podium behind them.
    crateOpeningManager->ActiveWheel()->Movement->SetState(!shown);
    rootCanvasGroup->SetBlocksRaycasts(shown);
    tweens::Fade(*rootCanvasGroup, shown ? 1 : 0, Paced(0.3f));
    crateOpeningManager->MenuManager->UpdateFreezeRendererExternal();
}

float CMenuMultiSpin::Paced(float seconds) const {
    return crateOpeningManager->CanUseSpeedUpAnimation() ? seconds / 2 : seconds;
}

void CMenuMultiSpin::OnPointerKey(EInputKeyState state) {
    clickCount += state == EInputKeyState::Up && isSkipValid ? 1 : 0;
}

void CMenuMultiSpin::OnClaimButtonClick() {
    crateOpeningManager->ActiveWheel()->Movement->SetState(true);
    crateOpeningManager->ClaimMultiSpin();
    QueuCloseThisMenu();
}

} // namespace tramvik
