/*
 * Sells a set of offers of which one may be bought. Set deals the offers out by position: one to
 * each card, and the next one to the button that buys the bundle. Whichever button is used, the
 * goods are handed over first and OnBought follows. After that the remaining buys no longer match
 * the maximum, and ShouldBeVisible turns false.
 */
#include "menus/shop/cards/PickOneSpecialOffer.h"

#include "art/sounds/AudioSound.h"
#include "art/theme/Theme.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/cards/PickOneOfferCard.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/shop/ShopHits.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/effects/TweenExtensions.h"

namespace tramvik {

void CPickOneSpecialOffer::Init(ISpecialOffersShop& shop) {
    CStandaloneOfferCard::Init(shop);
    for (const Ref<CPickOneOfferCard>& card : offerCards) {
        card->Init(*this);
    }
    // Build hides the timer of a popup, so it is not started here, gets no target time in Set and
    // stays disabled in SetActive.
    if (!isPopup) {
        const auto timeLeft = [](std::int64_t seconds) {
            return SKalvexTimeSpan(seconds, SKalvexTimeSpan::DefaultFormat()).GetTime();
        };
        countdown->Init(Unowned(timeLeft), {}, Bind(this, [this] { parentMenu->RefreshShop(); }));
    }
}

void CPickOneSpecialOffer::SetActive(bool state) {
    CStandaloneOfferCard::SetActive(state);
    for (const Ref<CPickOneOfferCard>& card : offerCards) {
        card->SetActive(state);
    }
    buyAllButton->SetActive(state);
    countdown->SetEnabled(state && !isPopup);
    CTweenerExtensions::TweenOrStopCarefully(*glowRotation, state && IsRevealed());
}

bool CPickOneSpecialOffer::ShouldBeVisible() const {
    const auto offerSet = OfferSet();
    const auto isUntouched = [](const auto& offer) { return offer->RemainingBuys >= offer->MaxCountBuys; };
    // The set is read only if the base check has passed, so the order of the operands matters. One
    // offer with 0 of 1 buys left is enough to hide all of them.
    return CStandaloneOfferCard::ShouldBeVisible() && std::ranges::all_of(offerSet->Offers, isUntouched);
}

void CPickOneSpecialOffer::Set(bool animate) {
    CStandaloneOfferCard::Set(animate);
    const auto offerSet = OfferSet();
    if (!offerSet) {
        return;
    }
    face->SetSubtitle(Tr("ShopMenu.SpecialOffers.PickOne.Subtitle"));
    if (!isPopup) {
        countdown->SetTargetTime(offerSet->First().ExpirationTime);
    }
    const auto& offers = offerSet->Offers;
    // With three cards, four offers make a bundle of the last one, while three or fewer leave the
    // bundle hidden and the cards without an offer switched off.
    const bool hasBundle = offers.size() > offerCards.size();
    shop::CheckRoom(*offers.front(), offers.size(), offerCards.size() + 1);
    for (size_t i = 0; i < offerCards.size(); ++i) {
        offerCards[i]->Object().SetActive(i < offers.size());
        if (i < offers.size()) {
            offerCards[i]->Setup(*offers[i]);
        }
    }
    bundle->SetActive(hasBundle);
    if (isPopup && !hasBundle) {
        // The foot is empty.
        packs->SetAnchoredPosition({0, COfferCardFace::FootHeight / -2 + theme::Gap});
    }
    if (hasBundle) {
        buyAllButton->SetOffer(*offers.back());
    }
}

void CPickOneSpecialOffer::BuyAll() {
    const auto offerSet = OfferSet();
    if (!offerSet) {
        return;
    }
    // Copied into the callback, so that the purchase is reported under the offer that was bought
    // even if the set has changed by then.
    const std::string bundle = offerSet->Offers.back()->OfferGuid;
    const auto granted = [this, bundle](CValidatePurchaseResponse& response) {
        for (const Ref<CPickOneOfferCard>& card : offerCards) {
            card->ShowHandOver();
        }
        OnBought(bundle, response);
    };
    // The bundle has no reward visuals of its own: its goods are collected from the cards, and on
    // success each card hands over its share.
    buyAllButton->Buy(shop::GoodsAt(offerCards), Bind(this, granted));
}

void CPickOneSpecialOffer::OnBought(const std::string& offerGuid, const CValidatePurchaseResponse& response) {
    constexpr float PauseBeforeCrate = 1;
    // Without queued rewards there is no crate to wait for, and the card does not stay.
    if (response.QueuedRewards) {
        StayForCrate(PauseBeforeCrate);
    }
    OnBuyAnalytics(offerGuid);
    PlaySound(EAudioSound::ClaimChallenges);
}

} // namespace tramvik
