#include "menus/shop/cards/TreasureJourney.h"

#include "art/kit/Kit.h"
#include "menus/shop/cards/TreasureJourneyItem.h"
#include "menus/shop/cards/TreasureJourneySpaces.h"
#include "menus/shop/offers/OfferBuyButton.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

CTreasureJourney& CTreasureJourney::Build(GameObject& root, EDynamicOfferType type, EPlace place) {
    constexpr float AnyWidth = 900;
    auto& card = root.Add<CTreasureJourney>();
    card.offerType = type;
    card.BuildFace({AnyWidth, shop::TileHeight}, place, Format("ShopMenu.SpecialOffers.{0}", type));
    const kit::Node parts(root);
    card.spaces = parts.Part<CTreasureJourneySpaces>("Path").Fill(
        {.left = theme::GapLarge, .right = theme::GapLarge, .top = COfferCardFace::TitleHeight, .bottom = theme::Gap});
    if (place == EPlace::Shop) {
        card.BuildCover();
    }
    return card;
}

CTreasureJourneyItem& CTreasureJourneyItem::Build(GameObject& root) {
    auto& item = root.Add<CTreasureJourneyItem>();
    const auto box = kit::Node(root).Fill();
    CDynamicPopUpOfferReward& reward = box.Box("Goods")
                                           .Fill({.bottom = 74})
                                           .Part<CDynamicPopUpOfferReward>("Reward", EPreviewSource::SpecialOffersShop)
                                           .Get<CDynamicPopUpOfferReward>();
    reward.SetTransform(0.5f, {0, 0});
    reward.countsSingleCrate = true;
    reward.groupsDigits = false;
    item.reward = reward;
    item.button =
        box.Part<COfferBuyButton>("Claim", Bind(&item, &CTreasureJourneyItem::OnButtonClick), theme::SmallButtonHeight)
            .Dock(anchor::Bottom, theme::SmallButtonHeight, Padding::All(theme::GapSmall));
    item.marker.Holder = item.button->Object();
    const auto claimed = box.Column("Claimed", 0).Fill().Align(anchor::Center).Paint(theme::Scrim, theme::CardCorner);
    claimed.Icon("Check", theme::IconLarge, "✅");
    item.claimed = claimed.Add<CanvasGroup>();
    item.claimed->SetShown(false);
    return item;
}

} // namespace tramvik
