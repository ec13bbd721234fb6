#include "menus/shop/cards/OnePlusOneSpecialOffer.h"

#include "menus/shop/cards/OnePlusOneOfferCard.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "playerdata/store/DataDynamicOffer.h"

namespace tramvik {

void COnePlusOneSpecialOffer::Init(ISpecialOffersShop& shop) {
    CStandaloneOfferCard::Init(shop);
    for (const Ref<COnePlusOneOfferCard>& card : offerCards) {
        card->Init(*this);
    }
}

void COnePlusOneSpecialOffer::SetActive(bool state) {
    CStandaloneOfferCard::SetActive(state);
    for (const Ref<COnePlusOneOfferCard>& card : offerCards) {
        card->SetActive(state);
    }
}

void COnePlusOneSpecialOffer::Set(bool animate) {
    CStandaloneOfferCard::Set(animate);
    const auto offerSet = OfferSet();
    if (!offerSet) {
        return;
    }
    shop::CheckRoom(offerSet->First(), offerSet->Offers.size(), offerCards.size());
    const bool isFirstBought = offerSet->First().RemainingBuys == 0;
    for (size_t i = 0; i < offerCards.size(); ++i) {
        offerCards[i]->Object().SetActive(i < offerSet->Offers.size());
        if (i < offerSet->Offers.size()) {
            offerCards[i]->Setup(*offerSet->Offers[i], isFirstBought);
        }
    }
}

void COnePlusOneSpecialOffer::PulseFirstOffer() {
    offerCards.front()->Pulse();
}

void COnePlusOneSpecialOffer::UnlockNextOffer() {
    offerCards.back()->Unlock();
}

} // namespace tramvik
