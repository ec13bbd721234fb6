/*
 * Ties a tile to one reward record and passes its taps to the claims component on the track's
 * object. Init finds the track and the claims, so it comes before Set. Set copies the record, and
 * the later checks, buttons and taps all work on that copy, so a change to the record shows only
 * after another Set.
 */
#include "menus/passes/track/EventPassReward.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/tweens/Tweener.h"
#include "menus/passes/track/PassRewardClaims.h"
#include "menus/passes/track/TransportPassRewardPremiumLock.h"
#include "menus/passes/track/TransportPassRewardVisual.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

namespace {

/// How the claim that a video doubles is offered, an A/B test.
enum class EDoubleOffer { BesideClaim = 0, BeforeClaim = 1, None = 2 };

// Any value but 1 and 2 gives BesideClaim: 0, -1 and 7 all do, so the cast never leaves the enum.
EDoubleOffer DoubleOffer() {
    const int variant = CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::BattlePassRewardAB)->IntValue;
    return variant == 1 || variant == 2 ? static_cast<EDoubleOffer>(variant) : EDoubleOffer::BesideClaim;
}

} // namespace

void CEventPassReward::Init() {
    track = Object().FindInParents<CTransportPassRewardsContent>(Inactive::Include);
    claims = track->Object().Get<CPassRewardClaims>();
    // Index 0 puts the double button ahead of the claim button in their row, and 1 puts it behind.
    claimDoubleButton->Object().SetSiblingIndex(DoubleOffer() == EDoubleOffer::BeforeClaim ? 0 : 1);
}

void CEventPassReward::Set(CTransportPassRewardData& record) {
    rewardData = record;
    ShowBackground();
    ShowButtons();
    rewardVisual->Set(rewardData, track->RewardsAdapter());
    // The lock gets both callbacks so that it can take the buttons away and bring them back.
    // ShowButtons works the state out anew, so a reward claimed meanwhile gets no button.
    if (premiumLock) {
        premiumLock->Set(*track, Bind(this, &CEventPassReward::HideButtons),
                         Bind(this, &CEventPassReward::ShowButtons));
    }
    // The exchange clears the flag in the track's record, not in the copy, so the next Set of the
    // same record does not play the claim again.
    if (std::exchange(record.AnimateClaim, false)) {
        track->SetClaimedItemToAnimate(CTransportPassRewardsContent::NoTier, true);
        rewardVisual->AnimateClaim();
    }
}

void CEventPassReward::OnRecycle() {
    rewardVisual->StopPunch();
}

bool CEventPassReward::IsClaimable() const {
    return rewardData.IsClaimable(track->RewardsAdapter().IsPremiumEnabled());
}

void CEventPassReward::ShowButtons() {
    const bool claimable = IsClaimable();
    const EDoubleOffer offer = DoubleOffer();
    const bool canDouble = claimable && rewardData.CanBeDoubled && offer != EDoubleOffer::None;
    claimButton->Object().SetActive(claimable);
    claimDoubleButton->Object().SetActive(canDouble);
    // One button pulses at a time when doubling comes first: with BeforeClaim and a reward that
    // can be doubled, only the double button does. With BesideClaim both pulse.
    CTweenerExtensions::TweenOrStopCarefully(*claimButtonTween,
                                             claimable && !(canDouble && offer == EDoubleOffer::BeforeClaim));
    CTweenerExtensions::TweenOrStopCarefully(*claimDoubleButtonTween, canDouble);
}

void CEventPassReward::HideButtons() {
    claimButton->Object().SetActive(false);
    claimDoubleButton->Object().SetActive(false);
}

RectTransform& CEventPassReward::ClaimButtonRT() const {
    return claimButton->GetRectTransform();
}

bool CEventPassReward::ShowHintArrow() {
    // The pulse marks the buttons worth pointing at. Claim is tried first, and the double button
    // gets its turn if claim is still or the track cannot point at it.
    for (const auto& [button, tween] :
         {std::pair(claimButton, claimButtonTween), std::pair(claimDoubleButton, claimDoubleButtonTween)}) {
        if (tween->IsTweening() && track->TryPointAt(button->GetRectTransform())) {
            return true;
        }
    }
    return false;
}

void CEventPassReward::PunchChest() {
    rewardVisual->PunchChest();
}

void CEventPassReward::OnClaimButton() {
    claims->Press(rewardData, rewardVisual->CurrencyParticleStart());
}

void CEventPassReward::OnClaimDouble() {
    claims->PressDouble(rewardData, claimDoubleButton->GetRectTransform(), rewardVisual->CurrencyParticleStart());
}

} // namespace tramvik
