/*
 * Registers the region pack card with the shop and builds its layout: the crate on the left, the
 * currencies on the right, the region picture behind them. Build only stores the visuals and binds
 * the buttons; the content arrives with Set.
 */
#include "menus/shop/cards/RegionPack.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "menus/shop/tiles/ShopTile.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

const COfferCardRegistration
    regionPack({.types = {EDynamicOfferType::RegionPack1},
                .card = Template<CShopMenuRegionPack>("RegionPack", &CShopMenuRegionPack::Build),
                .isNeeded = &CShopMenuRegionPack::IsOffered});

} // namespace

CShopMenuRegionPack& CShopMenuRegionPack::Build(GameObject& root) {
    auto& card = root.Add<CShopMenuRegionPack>();
    // Stays the first type even when a later pack is on show, because the card finds its pack by
    // the store's index and not by this type.
    card.offerType = EDynamicOfferType::RegionPack1;
    card.face = COfferCardFace::Build(root, {720, shop::TileHeight});
    const kit::Node parts(root);
    const auto stage = parts["Stage"];
    card.regionImage = stage.Icon("Region", 420).At(anchor::Center).Tint(theme::White.WithAlpha(0.35f));
    card.crateVisual = stage.Part<CCrateRewardVisual>("Crate", 320.f).At(anchor::Left, {36, 0});
    card.eyeButton = OnTap(kit::IconButton(stage, "Preview", kit::Role::Quiet, "🔍", 72).At(anchor::TopLeft, {36, 0}),
                           Bind(&card, &CShopMenuRegionPack::OnEye));
    const auto currencies = stage.Column("Currencies", theme::Gap).At(anchor::Right, {-72, 0});
    // A third currency in an offer would need a third visual here, since ShowRewards fills only
    // those that exist.
    for (int i = 0; i < 2; ++i) {
        card.currencyVisuals.emplace_back(currencies.Part<CRegionPackCurrencyRewardVisual>("Currency", 172.f));
    }
    card.valueSticker = parts.Part<CValueMultiplierSticker>("Sticker").At(anchor::TopRight, {-12, -12});
    card.BuildBuyButton(parts["Foot"]);
    card.BuildCover();
    return card;
}

} // namespace tramvik
