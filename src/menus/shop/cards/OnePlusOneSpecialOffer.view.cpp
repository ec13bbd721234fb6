#include "menus/shop/cards/OnePlusOneSpecialOffer.h"

#include "art/kit/Kit.h"
#include "menus/shop/cards/OnePlusOneOfferCard.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

namespace {

constexpr Vec2 PairCardSize{370, 484};

} // namespace

COnePlusOneSpecialOffer& COnePlusOneSpecialOffer::Build(GameObject& root, EPlace place) {
    constexpr float PlusWidth = 80;
    auto& card = root.Add<COnePlusOneSpecialOffer>();
    card.offerType = EDynamicOfferType::OnePlusOne;
    card.BuildFace({2 * PairCardSize.x + PlusWidth + 2 * theme::GapLarge, shop::TileHeight}, place,
                   "ShopMenu.SpecialOffers.OnePlusOne");
    const kit::Node parts(root);
    const auto pair = parts.Box("Pair").Fill({.top = COfferCardFace::TitleHeight});
    for (const float side : {-1.f, 1.f}) {
        const float x = side * (PairCardSize.x + PlusWidth) / 2;
        card.offerCards.emplace_back(pair.Part<COnePlusOneOfferCard>("Offer").At(anchor::Center, {x, theme::GapSmall}));
    }
    pair.Icon("Plus", PlusWidth, Symbol::Plus).At(anchor::Center);
    if (place == EPlace::Shop) {
        card.BuildCover();
    }
    return card;
}

COnePlusOneOfferCard& COnePlusOneOfferCard::Build(GameObject& root) {
    auto& card = root.Add<COnePlusOneOfferCard>();
    const auto box = card.BuildPack(PairCardSize);
    card.lockAnim = box.Box("LockPlace")
                        .Size(Vec2(theme::IconLarge))
                        .At(anchor::TopRight, {-8, -8})
                        .Part<CUiLockAnim>("Lock", theme::IconLarge);

    const auto bought = box.Column("Bought", theme::Gap).Fill().Align(anchor::Center);
    bought.Paint(theme::Scrim, theme::CardCorner).Solid().Icon("Check", theme::IconHuge, "✅");
    card.purchasedContent = bought.Add<CanvasGroup>();
    return card;
}

} // namespace tramvik
