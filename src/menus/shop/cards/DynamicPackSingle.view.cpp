#include "menus/shop/cards/DynamicPackSingle.h"

#include "art/kit/Kit.h"
#include "menus/shop/cards/DynamicPackSingleReward.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "menus/shop/tiles/ShopTile.h"

namespace tramvik {

CShopMenuDynamicPackSingle& CShopMenuDynamicPackSingle::Build(GameObject& root, EPlace place) {
    constexpr float Width = 760;
    constexpr float NarrowWidth = 380;
    constexpr float PartialHeight = shop::TileHeight - COfferCardFace::TitleHeight - theme::Gap;
    constexpr float BuysLeftHeight = 56;
    using EFlow = CShopMenuDynamicPackSingleReward::EFlow;
    using ETitle = COfferCardFace::ETitle;

    auto& card = root.Add<CShopMenuDynamicPackSingle>();
    card.isPartial = place == EPlace::Partial;
    card.isInEventMenu = place == EPlace::EventMenu;
    const bool isNarrow = place == EPlace::AloneNarrow;
    const EFlow flow = card.isPartial ? EFlow::Column : isNarrow ? EFlow::Pairs : EFlow::Rows;
    if (card.isPartial) {
        kit::Node(root).At(anchor::BottomLeft, {0, theme::Gap});
    }
    const Vec2 size =
        card.isPartial ? Vec2(PartialWidth, PartialHeight) : Vec2(isNarrow ? NarrowWidth : Width, shop::TileHeight);
    card.face = COfferCardFace::Build(root, size, card.isPartial ? ETitle::None : ETitle::Shown);

    const kit::Node parts(root);
    const auto stage = parts["Stage"];
    // A narrow foot has room for the button alone.
    const bool hasNarrowFoot = card.isPartial || isNarrow;
    card.rewards = stage.Part<CShopMenuDynamicPackSingleReward>("Goods", flow)
                       .Fill({.bottom = hasNarrowFoot ? BuysLeftHeight : 0});
    const Vec2 middle = hasNarrowFoot ? anchor::Right : anchor::Center;
    card.valueStickerUp = stage.Part<CValueMultiplierSticker>("Sticker").At(anchor::TopRight, {-8, 0});
    card.valueStickerCenter = stage.Part<CValueMultiplierSticker>("MiddleSticker").At(middle);

    const auto foot = parts["Foot"];
    if (card.isPartial) {
        for (const Ref<CValueMultiplierSticker>& sticker : {card.valueStickerUp, card.valueStickerCenter}) {
            sticker->GetTransform().SetLocalScale(0.8f);
        }
    }
    card.buysLeft = hasNarrowFoot ? kit::Badge(stage, "BuysLeft", theme::HudPill).At(anchor::Bottom)["Text"]
                                  : kit::Badge(foot, "BuysLeft", theme::HudPill)["Text"];
    if (!card.isPartial && !card.isInEventMenu) {
        card.BuildCover();
    }
    card.buyButton = foot.Part<COfferBuyButton>("Buy", Bind(&card, &CShopMenuDynamicPackSingle::OnBuyButton)).Grow();
    return card;
}

} // namespace tramvik
