#include "menus/shop/cards/PickOneOfferCard.h"

#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/cards/PickOneSpecialOffer.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/rewards/OfferGoods.h"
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

void CPickOneOfferCard::HandOver(const CValidatePurchaseResponse& response) {
    rewards->Apply(shop::BuildingChangeTime(response));
}

void CPickOneOfferCard::TryBuy() {
    buyButton->Buy(rewards->BuildingSeed(), Bind(this, [this](CValidatePurchaseResponse& response) {
                       HandOver(response);
                       parentManager->OnBought(guid, response);
                   }));
}

} // namespace tramvik
