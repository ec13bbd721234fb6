#include "menus/shop/cards/DynamicPackSingle.h"

#include "art/kit/Kit.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOfferOverlay.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "menus/shop/tiles/ShopTile.h"

namespace tramvik {

CShopMenuDynamicPackSingle& CShopMenuDynamicPackSingle::Build(GameObject& root, EPlace place) {
    constexpr float Width = 760;
    constexpr float PartialHeight = shop::TileHeight - COfferCardFace::TitleHeight - theme::Gap;
    using EFlow = CShopMenuDynamicPackSingleReward::EFlow;
    using ETitle = COfferCardFace::ETitle;

    auto& card = root.Add<CShopMenuDynamicPackSingle>();
    card.isPartial = place == EPlace::Partial;
    card.isInEventMenu = place == EPlace::EventMenu;
    if (card.isPartial) {
        kit::Node(root).At(anchor::BottomLeft, {0, theme::Gap});
    }
    const Vec2 size = card.isPartial ? Vec2(PartialWidth, PartialHeight) : Vec2(Width, shop::TileHeight);
    card.face = COfferCardFace::Build(root, size, card.isPartial ? ETitle::None : ETitle::Shown);

    const kit::Node parts(root);
    const auto stage = parts["Stage"];
    card.rewards =
        stage.Part<CShopMenuDynamicPackSingleReward>("Goods", card.isPartial ? EFlow::Column : EFlow::Rows).Fill();
    card.valueStickerUp = stage.Part<CValueMultiplierSticker>("Sticker").At(anchor::TopRight, {-8, 0});
    card.valueStickerCenter =
        stage.Part<CValueMultiplierSticker>("MiddleSticker")
            .At(card.isPartial ? anchor::Right : anchor::Center, {card.isPartial ? -8.f : 0.f, 0});

    const auto foot = parts["Foot"];
    if (!card.isPartial) {
        card.buysLeft = kit::Badge(foot, "BuysLeft", theme::HudPill)["Text"];
    }
    card.buyButton = foot.Part<COfferBuyButton>("Buy", Bind(&card, &CShopMenuDynamicPackSingle::OnBuyButton)).Grow();
    if (card.isPartial) {
        card.buysLeft = kit::Badge(parts, "BuysLeft", theme::HudPill).At(anchor::Top, {0, -theme::GapSmall})["Text"];
    } else if (!card.isInEventMenu) {
        card.overlay = parts.Part<CSpecialOfferOverlay>("Cover");
    }
    return card;
}

} // namespace tramvik
