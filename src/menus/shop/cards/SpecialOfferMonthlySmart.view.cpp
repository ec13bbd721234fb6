#include "menus/shop/cards/SpecialOfferMonthlySmart.h"

#include "art/kit/Kit.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "menus/shop/tiles/ShopTile.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

const COfferCardRegistration
    smartGuyOffer({.types = {EDynamicOfferType::SmartGuy},
                   .card = Template<CSpecialOfferMonthlySmart>("SmartGuyOffer", &CSpecialOfferMonthlySmart::Build),
                   .isNeeded = &CSpecialOfferMonthlySmart::IsOffered});

} // namespace

CSpecialOfferMonthlySmart& CSpecialOfferMonthlySmart::Build(GameObject& root) {
    auto& card = root.Add<CSpecialOfferMonthlySmart>();
    card.offerType = EDynamicOfferType::SmartGuy;
    card.face = COfferCardFace::Build(root, {900, shop::TileHeight});
    const kit::Node parts(root);
    const auto goods = parts["Stage"].Row("Goods", theme::GapLarge).At(anchor::Center);
    for (int i = 0; i < 2; ++i) {
        const auto place = goods.Box("Place").Size(270, 270);
        const auto crate = place.Part<CCrateRewardVisual>("Crate", 260.f).At(anchor::Center);
        const auto eye = kit::IconButton(place, "Preview", kit::Role::Quiet, "🔍", 72).At(anchor::TopRight);
        OnTap(eye, Bind(&card, [&card, i] { card.OnEye(i); }));
        card.crates.push_back({crate, eye});
    }
    const auto currencies = goods.Column("Currencies", theme::Gap);
    for (int i = 0; i < 2; ++i) {
        card.currencyVisuals.emplace_back(currencies.Part<CSpecialOfferRewardVisual>("Currency", 170.f));
    }
    card.BuildBuyButton(parts["Foot"]);
    card.BuildCover();
    return card;
}

} // namespace tramvik
