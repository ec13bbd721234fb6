/*
 * Fills one pack from an offer and sells it. After a purchase the pack hands over its own goods
 * first and then tells its parent, which ends the whole choice.
 */
#include "menus/shop/cards/PickOneOfferCard.h"

#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/cards/PickOneSpecialOffer.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "protocol/shop/ShopHits.h"

namespace tramvik {

void CPickOneOfferCard::Init(CPickOneSpecialOffer& parent) {
    parentManager = parent;
}

void CPickOneOfferCard::SetActive(bool state) {
    buyButton->SetActive(state);
}

void CPickOneOfferCard::Setup(const CDataDynamicOffer& offer) {
    guid = offer.OfferGuid;
    rewards->Set(offer, {});
    buyButton->SetOffer(offer);
}

void CPickOneOfferCard::ShowHandOver() {
    rewards->Apply();
}

void CPickOneOfferCard::TryBuy() {
    // The response is handled later, and guid is read at that point, so it is the one from the
    // latest Setup.
    buyButton->Buy(rewards->Goods(), Bind(this, [this](CValidatePurchaseResponse& response) {
                       ShowHandOver();
                       parentManager->OnBought(guid, response);
                   }));
}

} // namespace tramvik
