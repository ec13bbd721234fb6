#include "menus/shop/cards/OnePlusOneOfferCard.h"

#include "art/sounds/AudioSound.h"
#include "core/audio/AudioController.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/cards/OnePlusOneSpecialOffer.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/shop/ShopHits.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void COnePlusOneOfferCard::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

void COnePlusOneOfferCard::Init(COnePlusOneSpecialOffer& parent) {
    parentOffer = parent;
    purchasedContent->SetShown(false);
}

void COnePlusOneOfferCard::SetActive(bool state) {
    buyButton->SetActive(state && !IsLockOffer());
}

void COnePlusOneOfferCard::Setup(const CDataDynamicOffer& offer, bool firstIsBought) {
    guid = offer.OfferGuid;
    isFree = offer.IsFree();
    isFirstBought = firstIsBought;
    const bool isBought = offer.RemainingBuys == 0;
    if (!fadePurchaseContentTween.IsActive()) {
        purchasedContent->SetShown(isBought);
        buyButton->Object().SetActive(!isBought);
    }
    if (!lockAnim->IsPlaying()) {
        lockAnim->SetActiveObject(IsLockOffer());
    }
    rewards->Set(offer, {});
    if (!isBought) {
        buyButton->SetOffer(offer);
        buyButton->SetLocked(IsLockOffer());
        buyButton->SetActive(!IsLockOffer());
    }
}

void COnePlusOneOfferCard::Unlock() {
    isFirstBought = true;
    lockAnim->PlayUnlockAnim();
    if (const auto offer = facade->Store->GetDynamicOffer(guid)) {
        buyButton->SetOffer(*offer);
    }
    buyButton->SetActive(true);
}

void COnePlusOneOfferCard::Pulse() {
    constexpr float Scale = 1.18f;
    pulseTween.CompleteAndKill();
    pulseTween = tweens::Scale(GetTransform(), Scale, 0.2f).SetLoops(4, LoopType::Yoyo).SetEase(Ease::InOutSine);
}

void COnePlusOneOfferCard::TryBuy() {
    if (IsLockOffer()) {
        CUiSimpleTooltip::Shared().ShowLocalized("TreasureJourney.NotReady");
        parentOffer->PulseFirstOffer();
    } else {
        buyButton->Buy(rewards->Goods(), Bind(this, &COnePlusOneOfferCard::ValidatePurchase));
    }
}

void COnePlusOneOfferCard::ValidatePurchase(const CValidatePurchaseResponse& response) {
    constexpr float PauseBeforeCrate = 1;
    if (response.QueuedRewards && !isFree) {
        parentOffer->StayForCrate(PauseBeforeCrate);
    }
    if (!isFree) {
        parentOffer->UnlockNextOffer();
        parentOffer->SendOnBuyAnalytics(guid);
    }
    ShowAnimatePurchasedContent();
    PlaySound(EAudioSound::ClaimChallenges);
}

void COnePlusOneOfferCard::ShowAnimatePurchasedContent() {
    purchasedContent->SetShown(true);
    purchasedContent->SetAlpha(0);
    fadePurchaseContentTween = tweens::Sequence(*this)
                                   .Append(tweens::Scale(buyButton->GetTransform(), 0, 0.2f))
                                   .Insert(0.1f, tweens::Fade(*purchasedContent, 1, 0.3f).SetEase(Ease::InOutSine))
                                   .OnComplete(Bind(this, [this] {
                                       buyButton->Object().SetActive(false);
                                       buyButton->GetTransform().SetLocalScale(1);
                                   }));
}

} // namespace tramvik
