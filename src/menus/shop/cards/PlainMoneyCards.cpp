/*
 * One card serves four kinds of offers that differ only in their type. Each static Build adds its
 * own class and leaves the layout to BuildPlainCard, which has to run before Set because Set fills
 * the parts made there. A purchase takes its goods from the same visual that shows them, and that
 * visual hands them over when the response arrives.
 */
#include "menus/shop/cards/PlainMoneyCards.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/tiles/ShopTile.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

void CPlainMoneyCard::BuildPlainCard() {
    // The face goes onto the object first, and the parts Stage and Foot are then taken from that
    // same object.
    face = COfferCardFace::Build(Object(), {620, shop::TileHeight});
    const kit::Node parts(Object());
    rewards =
        parts["Stage"].Part<CShopMenuDynamicPackSingleReward>("Goods", CShopMenuDynamicPackSingleReward::EFlow::Pairs);
    numberLeft = kit::Badge(parts["Foot"], "BuysLeft", theme::HudPill)["Text"];
    BuildBuyButton(parts["Foot"]);
    BuildCover();
}

void CPlainMoneyCard::Set(bool animate) {
    CShopMenuSpecialOfferForMoneyItem::Set(animate);
    // If the store has no offer under guid, the face, goods and count keep what they showed
    // before.
    if (const auto offer = StoreManager().GetDynamicOffer(guid)) {
        face->Set(*offer);
        rewards->Set(*offer);
        numberLeft->SetText(Tr("Generic.AvailableCount", offer->RemainingBuys));
    }
}

SOfferGoods CPlainMoneyCard::Goods() const {
    return rewards->Goods();
}

void CPlainMoneyCard::ValidatePurchaseResponseCallback(CValidatePurchaseResponse& response) {
    // The goods are handed over before the base class deals with the response, and the card stays
    // only if a crate is among them.
    rewards->Apply();
    if (rewards->HasCrate()) {
        StayForCrate();
    }
    CShopMenuSpecialOfferForMoneyItem::ValidatePurchaseResponseCallback(response);
}

CShopMenuVehicleCrateOfferPartial& CShopMenuVehicleCrateOfferPartial::Build(GameObject& root) {
    auto& card = root.Add<CShopMenuVehicleCrateOfferPartial>();
    card.BuildPlainCard();
    return card;
}

CShopMenuSmallScrewsOfferPartial& CShopMenuSmallScrewsOfferPartial::Build(GameObject& root) {
    auto& card = root.Add<CShopMenuSmallScrewsOfferPartial>();
    card.BuildPlainCard();
    return card;
}

CSpecialOfferLiveEvent& CSpecialOfferLiveEvent::Build(GameObject& root) {
    auto& card = root.Add<CSpecialOfferLiveEvent>();
    card.BuildPlainCard();
    return card;
}

CShopMenuSpecialOfferExpandPack& CShopMenuSpecialOfferExpandPack::Build(GameObject& root) {
    auto& card = root.Add<CShopMenuSpecialOfferExpandPack>();
    card.BuildPlainCard();
    return card;
}

} // namespace tramvik
