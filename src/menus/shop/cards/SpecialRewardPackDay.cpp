#include "menus/shop/cards/SpecialRewardPackDay.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/modes/GameModeManager.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "engine/localisation/Tr.h"
#include "engine/logging/Debug.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/cards/SpecialRewardPack.h"
#include "menus/shop/rewards/CratePreview.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CSpecialRewardPackDay::Construct(CPlayerDataManagerFacade& managers, CGameModeManager& gameModes,
                                      CMainMenu& menu) {
    facade = managers;
    gameModeManager = gameModes;
    mainMenu = menu;
}

void CSpecialRewardPackDay::Init(ESpecialRewardPack pack, int dayIndex, CSpecialRewardPack& parent) {
    packId = pack;
    index = dayIndex;
    parentPack = parent;
    dayIndexText->SetText(Tr("ShopMenu.SpecialOffersPack.Day", index + 1));
    const auto timeLeft = [](std::int64_t seconds) {
        return CKalvexTimeSpanTramvik::GetDurationDefaultFormatTwoParts(seconds);
    };
    countdown->Init(Unowned(timeLeft), {}, Bind(this, [this] { parentPack->Set(true); }));
}

void CSpecialRewardPackDay::SetActive(bool state) {
    if (state) {
        Set(false);
    } else {
        countdown->SetEnabled(false);
        claimButtonTween->Stop();
        marker.Recycle();
        stateChangeTween.CompleteAndKill();
    }
}

void CSpecialRewardPackDay::Set(bool animate) {
    if (Object().IsActiveInHierarchy()) {
        SetRewards();
        SetClaimState(animate);
    }
}

void CSpecialRewardPackDay::SetRewards() {
    const std::vector<SCurrency> currencies = facade->Store->GetPackCurrencies(packId, index);
    ERewardId crate = ERewardId::None;
    const CConfigStaticRewards& rewards = CConfigStatic::Rewards();
    for (const ERewardId id :
         rewards.GetSpecialRewardPack(packId)->RewardIds.at(static_cast<size_t>(index)).RewardIds) {
        if (rewards[id].As<CRewardGeneratedVehicle>()) {
            crate = id;
        }
    }
    if (currencies.size() > currencyRewards.size()) {
        CDebug::LogError(Format("Day {0} of the pack {1} has more currencies than places", index + 1, packId));
    }
    for (size_t i = 0; i < currencyRewards.size(); ++i) {
        const bool isUsed = i < currencies.size();
        currencyRewards[i]->Object().SetActive(isUsed);
        currencyRewards[i]->SetVisible(isUsed);
        if (isUsed) {
            currencyRewards[i]->Set(currencies[i].Id, currencies[i].Value, EImageSize::S_or_M, true);
        }
    }
    cratePlace->SetActive(crate != ERewardId::None);
    crateEyeButton->SetActive(crate != ERewardId::None);
    if (crate != crateReward->RewardId()) {
        crateReward->Set(crate, ERegion::None, 0);
    }
}

bool CSpecialRewardPackDay::HasCrate() const {
    return crateReward->RewardId() != ERewardId::None;
}

bool CSpecialRewardPackDay::IsOnTurn() const {
    const auto record = facade->Store->GetPack(packId);
    return record && index == record->ClaimedIndex.LocalValue + 1;
}

bool CSpecialRewardPackDay::ReadyToClaim() const {
    return IsOnTurn() && facade->Store->GetPack(packId)->LastGenerationTime > 0 &&
           facade->Store->TimeToClaimSpecialPack(packId) <= 0;
}

void CSpecialRewardPackDay::SetClaimState(bool animate) {
    const auto record = facade->Store->GetPack(packId);
    if (!record) {
        return;
    }
    const EClaimState state = index <= record->ClaimedIndex.LocalValue ? EClaimState::Claimed
                              : ReadyToClaim()                         ? EClaimState::Claimable
                              : IsOnTurn()                             ? EClaimState::OnCountdown
                                                                       : EClaimState::InProgress;
    const bool isReady = state == EClaimState::Claimable;
    const bool changes = std::exchange(currentClaimState, state) != state;

    stateChangeTween.CompleteAndKill();
    claimedOverlay->SetShown(state == EClaimState::Claimed);
    claimButton->SetShown(isReady);
    countdownButton->SetShown(state == EClaimState::OnCountdown || state == EClaimState::InProgress);
    if (animate && changes && state == EClaimState::Claimed) {
        Swap(*claimButton, *claimedOverlay);
    } else if (animate && changes && isReady) {
        Swap(*countdownButton, *claimButton);
    }

    countdown->SetEnabled(state == EClaimState::OnCountdown);
    if (state == EClaimState::OnCountdown) {
        countdown->SetTargetTime(record->LastClaimTime + CConfigStaticRewards::SpecialPackDayInterval);
    } else if (state == EClaimState::InProgress) {
        countdown->Text().SetText(Tr("ShopMenu.WelcomeBackPack.InProgress"));
    }
    if (isReady && !claimButtonTween->IsTweening()) {
        claimButtonTween->Tween();
    } else if (!isReady) {
        claimButtonTween->Stop();
    }
    marker.Set(*mainMenu->MarkerManager, isReady, EUiMarkerType::Critical, EUiMarkerTextType::ExclamationMark);
}

void CSpecialRewardPackDay::Swap(CanvasGroup& from, CanvasGroup& to) {
    constexpr float Seconds = 0.3f;
    constexpr float ButtonMoveDistance = 50;
    RectTransform& leaving = from.GetRectTransform();
    const float rest = leaving.AnchoredPosition().y;
    from.SetAlpha(1);
    to.SetAlpha(0);
    stateChangeTween = tweens::Sequence(*this)
                           .Append(tweens::Fade(from, 0, Seconds))
                           .Join(tweens::AnchoredMoveY(leaving, rest + ButtonMoveDistance, Seconds))
                           .Join(tweens::Fade(to, 1, Seconds))
                           .OnComplete(Bind(&leaving, [&leaving, rest] {
                               leaving.SetAnchoredPosition({leaving.AnchoredPosition().x, rest});
                           }));
}

void CSpecialRewardPackDay::OnClaimButton() {
    if (!parentPack->WaitingForSpin() && ReadyToClaim()) {
        // The day is not repainted while a crate leaves it.
        claimButtonTween->Stop();
        claimButton->SetShown(false);
        marker.Recycle();
        parentPack->Claim(*this);
    }
}

SOfferGoods::Places CSpecialRewardPackDay::CurrencyPlaces() const {
    return shop::GoodsAt(currencyRewards).CurrencyPlaces;
}

void CSpecialRewardPackDay::AnimateCrate(Action<> onComplete) {
    constexpr float Pause = 1;
    crateEyeButton->SetActive(false);
    crateReward->AnimateClaim(Pause, std::move(onComplete));
}

RectTransform& CSpecialRewardPackDay::GetClaimButtonRectTransform() const {
    return claimButton->GetRectTransform();
}

void CSpecialRewardPackDay::OnCountdownButton() {
    if (!parentPack->WaitingForSpin()) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.SpecialOffersPack.NotReady");
    }
}

void CSpecialRewardPackDay::OnEye() {
    if (!parentPack->WaitingForSpin()) {
        shop::PreviewCrate(*gameModeManager, GetPreviewSource(), crateReward->RewardId(), ERegion::None);
    }
}

EPreviewSource CSpecialRewardPackDay::GetPreviewSource() const {
    switch (packId) {
    case ESpecialRewardPack::WelcomeBack:
        return EPreviewSource::WelcomeBackPack;
    case ESpecialRewardPack::LuckyDay:
        return EPreviewSource::LuckyDayPack;
    default:
        return EPreviewSource::SpecialOffersShop;
    }
}

} // namespace tramvik
