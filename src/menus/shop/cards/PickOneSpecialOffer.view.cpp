/*
 * Builds the frame of the pick-one card, its three packs and the foot with the timer and the
 * bundle button. The parts that change are stored in the card, and its Set and SetActive drive
 * them later.
 */
#include "menus/shop/cards/PickOneSpecialOffer.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/cards/PickOneOfferCard.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/tiles/ShopTile.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

// Sizes the packs and also the frame around them, so both change together.
constexpr Vec2 PickCardSize{330, 380};

} // namespace

CPickOneSpecialOffer& CPickOneSpecialOffer::Build(GameObject& root, EPlace place) {
    constexpr int PackCount = 3;
    auto& card = root.Add<CPickOneSpecialOffer>();
    card.offerType = EDynamicOfferType::PickOneOffer;
    // The width is 990 plus five gaps: 990 for the packs, two gaps between them, and three left
    // over for the two sides.
    card.BuildFace({PackCount * (PickCardSize.x + theme::Gap) + 2 * theme::Gap, shop::TileHeight}, place,
                   "ShopMenu.SpecialOffers.PickOne");
    const kit::Node parts(root);
    const auto stage = parts["Stage"];
    card.glowRotation = kit::Rays(stage, 760, theme::White.WithAlpha(0.25f))
                            .Add<CTweener>(tweenAssets::SlowSpin(), /*playsByItself*/ false);
    const auto packs = stage.Row("Packs", theme::Gap).At(anchor::Center, {0, theme::GapSmall / -2});
    card.packs = packs;
    // The number of packs made here also decides in Set which offer is the bundle.
    for (int i = 0; i < PackCount; ++i) {
        card.offerCards.emplace_back(packs.Part<CPickOneOfferCard>("Offer"));
    }
    const auto foot = parts["Foot"];
    const auto time = kit::Badge(foot, "EndsIn", theme::HudPill);
    card.countdown = time["Text"].Add<CUiCountdown>();
    // The timer is built even for a popup and only hidden, because SetActive uses it in both
    // places.
    if (place == EPlace::Popup) {
        time.Hidden();
    }
    const auto all = foot.Row("All", theme::Gap);
    all.Label("Text", theme::OnScene(theme::Strong), "ShopMenu.SpecialOffers.PickOne.All");
    card.bundle = all;
    card.buyAllButton = all.Part<COfferBuyButton>("BuyAll", Bind(&card, &CPickOneSpecialOffer::BuyAll)).Width(360);
    if (place == EPlace::Shop) {
        card.BuildCover();
    }
    return card;
}

CPickOneOfferCard& CPickOneOfferCard::Build(GameObject& root) {
    auto& card = root.Add<CPickOneOfferCard>();
    card.BuildPack(PickCardSize);
    return card;
}

} // namespace tramvik
