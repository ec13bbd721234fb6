#include "menus/shop/cards/SpecialOfferVehicle.h"

#include "art/kit/Kit.h"
#include "core/assets/Resources.h"
#include "menus/shop/offers/OfferCardFace.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/rewards/OfferRewardVisuals.h"
#include "menus/shop/tiles/ShopTile.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"

namespace tramvik {

namespace {

/// A kind of card for each vehicle that has artwork.
std::vector<SOfferCardKind> VehicleCards() {
    std::vector<SOfferCardKind> cards;
    for (const CConfigSpecialOffer* artwork : CResources::Instance().SpecialOffers.GetAllConfigs()) {
        const auto build = [artwork](GameObject& root) { CShopMenuSpecialOfferVehicle::Build(root, *artwork); };
        cards.push_back({.types = {EDynamicOfferType::VehiclePremium, EDynamicOfferType::EventVehicle},
                         .card = Template<CShopMenuSpecialOfferVehicle>(Format("{0}Offer", artwork->vehicleId), build),
                         .isNeeded = [artwork](const ISpecialOffersShop& shop) {
                             return CShopMenuSpecialOfferVehicle::IsOffered(shop, *artwork);
                         }});
    }
    return cards;
}

const COfferCardRegistration vehicleCards(&VehicleCards);

} // namespace

CShopMenuSpecialOfferVehicle& CShopMenuSpecialOfferVehicle::Build(GameObject& root,
                                                                  const CConfigSpecialOffer& artwork) {
    auto& card = root.Add<CShopMenuSpecialOfferVehicle>();
    card.offerType = EDynamicOfferType::VehiclePremium;
    card.config = &artwork;
    COfferCardFace::Build(root, {820, shop::TileHeight});
    const kit::Node parts(root);
    const auto art = parts["Light"];
    card.background = art.Box("Background").Fill().Add<Image>();
    card.bgParticleHolder = art.Box("BackParticles").Size(0, 0).At(anchor::Center);

    const auto stage = parts["Stage"];
    card.vehicleVisual = stage.Icon("Vehicle", 460).At(anchor::Left, {20, 0});
    card.foreground = stage.Box("Foreground").Fill().Add<Image>();
    card.fgParticleHolder = stage.Box("FrontParticles").Size(0, 0).At(anchor::Left, {250, 0});
    card.title = parts["Title"];
    card.logo = parts.Icon("Logo", 72).At(anchor::TopLeft, {20, -16});

    const auto facts = stage.Column("Facts", theme::Gap).Width(280).At(anchor::Right, {-24, 0});
    const auto extras = facts.Row("Extras", theme::GapSmall).Align(anchor::Center);
    card.extraRewardsBg = extras;
    for (int i = 0; i < 2; ++i) {
        card.extraRewards.emplace_back(extras.Part<CSpecialOfferRewardVisual>("Extra", 128.f));
    }
    const auto stats = facts.Column("Stats", theme::GapSmall).Pad(theme::Gap).Align(anchor::Center);
    stats.Paint(theme::HudPill, theme::InsetCorner);
    const auto name = stats.Row("Rarity", theme::GapSmall).Align(anchor::Center);
    card.rarityIcon = name.Part<CUiRarityIconWithBg>("Flag", theme::IconSmall);
    card.rarity = name.Label("Text", theme::Strong.Colored(theme::White));
    const auto boosted = kit::IconButton(name, "AboutBoost", kit::Role::Quiet, Symbol::Info, theme::IconMedium);
    card.boostedInfoButton = OnTap(boosted, Bind(&card, &CShopMenuSpecialOfferVehicle::OpenBoostedDescription));
    card.capacity = kit::Amount(stats, "Capacity", "📦", theme::Strong.Colored(theme::White))["Text"];

    card.lastChanceSticker = stage.Part<CUiLastChanceSticker>("LastChance").At(anchor::TopLeft, {20, 0});
    OnTap(kit::IconButton(stage, "Preview", kit::Role::Quiet, "🔍", 72).At(anchor::BottomLeft, {20, 0}),
          Bind(&card, &CShopMenuSpecialOfferVehicle::OnEyeButton));
    card.BuildBuyButton(parts["Foot"]);
    card.BuildCover();
    return card;
}

} // namespace tramvik
