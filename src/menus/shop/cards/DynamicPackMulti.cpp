#include "menus/shop/cards/DynamicPackMulti.h"

#include "art/kit/Kit.h"
#include "menus/shop/cards/DynamicPackSingle.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOfferOverlay.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/di/Container.h"
#include "platform/scene/Template.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

CShopMenuDynamicPackMulti& CShopMenuDynamicPackMulti::Build(GameObject& root) {
    auto& card = root.Add<CShopMenuDynamicPackMulti>();
    card.padding = theme::Gap;
    card.face = COfferCardFace::Build(root, {2 * CShopMenuDynamicPackSingle::PartialWidth, shop::TileHeight});
    const kit::Node parts(root);
    card.partialsParent = parts.Box("Partials").Fill();
    card.overlay = parts.Part<CSpecialOfferOverlay>("Cover");
    return card;
}

void CShopMenuDynamicPackMulti::Construct(Container& container) {
    diContainer = container;
}

void CShopMenuDynamicPackMulti::Init(ISpecialOffersShop& shop) {
    const Template<CShopMenuDynamicPackSingle> source("Offer", &CShopMenuDynamicPackSingle::Build,
                                                      CShopMenuDynamicPackSingle::EPlace::Partial);
    for (const auto& offer : StoreManager().GetDynamicOfferSet(guid)->Offers) {
        CShopMenuDynamicPackSingle& partial = source.Instantiate(*partialsParent);
        diContainer->InjectTree(partial.Object());
        partial.SetGuid(offer->OfferGuid);
        partials.emplace_back(partial);
    }
    CShopMenuSpecialMultioffer::Init(shop);
}

void CShopMenuDynamicPackMulti::Set(bool animate) {
    CShopMenuSpecialMultioffer::Set(animate);
    if (const auto offer = StoreManager().GetDynamicOffer(guid)) {
        face->Set(*offer);
    }
}

} // namespace tramvik
