#include "menus/shop/cards/SpecialOfferScrews.h"

#include "art/kit/Kit.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "menus/shop/tiles/ShopTile.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

const COfferCardRegistration
    screwsOffer({.types = {EDynamicOfferType::ExclusiveScrewsOffer},
                 .card = Template<CShopMenuSpecialOfferScrews>("ScrewsOffer", &CShopMenuSpecialOfferScrews::Build),
                 .isNeeded = &CShopMenuSpecialOfferScrews::IsOffered});

} // namespace

CShopMenuSpecialOfferScrews& CShopMenuSpecialOfferScrews::Build(GameObject& root) {
    constexpr float TileStep = 250;
    auto& card = root.Add<CShopMenuSpecialOfferScrews>();
    card.offerType = EDynamicOfferType::ExclusiveScrewsOffer;
    card.face = COfferCardFace::Build(root, {800, shop::TileHeight});
    const kit::Node parts(root);
    const auto stage = parts["Stage"];
    for (int i = -1; i <= 1; ++i) {
        CDynamicPopUpOfferReward& visual =
            stage.Part<CDynamicPopUpOfferReward>("Reward", EPreviewSource::SpecialOffersShop)
                .Get<CDynamicPopUpOfferReward>();
        visual.SetTransform(0.68f, {TileStep * static_cast<float>(i), 10});
        card.rewardVisuals.emplace_back(visual);
    }
    const auto time = kit::Badge(stage, "EndsIn", theme::HudPill).At(anchor::Bottom, {0, theme::GapSmall});
    card.countdown = time["Text"].Add<CUiCountdown>();

    card.numberLeft = kit::Badge(parts["Foot"], "BuysLeft", theme::HudPill)["Text"];
    card.BuildBuyButton(parts["Foot"]);
    card.BuildCover();
    return card;
}

} // namespace tramvik
