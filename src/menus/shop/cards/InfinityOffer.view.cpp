#include "menus/shop/cards/InfinityOffer.h"

#include "art/kit/Kit.h"
#include "menus/shop/cards/InfinityOfferPart.h"
#include "menus/shop/cards/InfinityOfferPartsLayout.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

CInfinityOffer& CInfinityOffer::Build(GameObject& root, EPlace place) {
    constexpr float Width = 1000;
    auto& card = root.Add<CInfinityOffer>();
    card.offerType = EDynamicOfferType::InfinityOffer;
    card.BuildFace({Width, shop::TileHeight}, place, "ShopMenu.SpecialOffers.InfinityOffer");
    const kit::Node parts(root);
    // The steps bring their own buttons.
    card.partsLayout = parts.Part<CInfinityOfferPartsLayout>("Steps").Fill({.top = COfferCardFace::TitleHeight});
    if (place == EPlace::Shop) {
        card.BuildCover();
    }
    return card;
}

CInfinityOfferPartsLayout& CInfinityOfferPartsLayout::Build(GameObject& root) {
    constexpr float Step = 310;
    auto& layout = root.Add<CInfinityOfferPartsLayout>();
    const kit::Node box(root);
    const auto addPart = [&](int place) {
        const float x = Step * (static_cast<float>(place) - static_cast<float>(VisibleParts - 1) / 2);
        return box.Part<CInfinityOfferPart>("Step").At(anchor::Center, {x, 0});
    };
    for (int i = 0; i < VisibleParts; ++i) {
        layout.parts.emplace_back(addPart(i));
    }
    layout.lastFakePart = addPart(VisibleParts - 1);
    return layout;
}

CInfinityOfferPart& CInfinityOfferPart::Build(GameObject& root) {
    auto& part = root.Add<CInfinityOfferPart>();
    const auto box = shop::PackPane(root, PartSize);
    const auto goods = box.Box("Goods").Fill({.bottom = shop::PackFootHeight});
    CDynamicPopUpOfferReward& reward = goods.Part<CDynamicPopUpOfferReward>("Reward", EPreviewSource::SpecialOffersShop)
                                           .Get<CDynamicPopUpOfferReward>();
    reward.SetTransform(0.72f, {0, 0});
    part.reward = reward;
    part.arrowIcon = box.Icon("Arrow", theme::IconMedium, Symbol::Right).At(anchor::Right, {46, 0});
    part.claimButton = box.Part<COfferBuyButton>("Claim", Bind(&part, &CInfinityOfferPart::OnClaimButton))
                           .Dock(anchor::Bottom, theme::ButtonHeight, Padding::All(theme::Gap));
    part.marker.Holder = part.claimButton->Object();

    const auto cover = box.Column("Cover", 0).Fill().Align(anchor::Center);
    cover.Paint(theme::Special, theme::CardCorner).Solid();
    cover.Label("QuestionMark", theme::OnColor(theme::Display.Sized(150)), kit::Literal("?"));
    part.hiddenOverlay = cover.Add<CanvasGroup>();
    part.lockIcon = box.Icon("Lock", theme::IconMedium, "🔒").At(anchor::TopRight, {-8, -8});
    return part;
}

} // namespace tramvik
