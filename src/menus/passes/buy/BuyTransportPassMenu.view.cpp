/*
 * Registers the two buy menus under their global ids and builds their widget trees. Both go
 * through BuildOffers, which lays out the main reward, the reward strip and two offer cards, and
 * stores the nodes in the menu's fields. The transport pass uses that layout as it stands, while
 * the league pass takes the returned parts and changes what differs. Nodes are found again by the
 * names given on creation, so a node has to be built before it is looked up, and renaming it means
 * changing its lookups too.
 */
#include "menus/passes/buy/BuyTransportPassMenu.h"

#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/passes/buy/BuyLeaguePassMenu.h"
#include "menus/passes/buy/BuyTransportPassMainReward.h"
#include "menus/passes/buy/BuyTransportPassMenuCityBonusCard.h"
#include "menus/passes/buy/BuyTransportPassRewards.h"
#include "menus/shop/tiles/ShopMoneyButton.h"
#include "platform/base/Format.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/effects/PunchWave.h"
#include "ui/widgets/prices/CurrencyIcon.h"

namespace tramvik {

namespace {

const CMenuRegistration buyTransportPassMenu(EGlobalMenuId::TransportPassBuyPremium,
                                             Template<CBuyTransportPassMenu>("BuyTransportPass",
                                                                             &CBuyTransportPassMenu::Build));
const CMenuRegistration buyLeaguePassMenu(EGlobalMenuId::LeaguePassBuyPremium,
                                          Template<CBuyLeaguePassMenu>("BuyLeaguePass", &CBuyLeaguePassMenu::Build));

/// Upright, since three have to fit side by side on a narrow screen.
kit::Node BuildBadge(const kit::Node& badge, const Picture& picture) {
    badge.Column(0).Align(anchor::Center).Pad(theme::Gap, theme::GapSmall).Hug();
    badge.Paint(theme::Panel, theme::InsetCorner);
    // BuildBonuses and the city hall card look these two children up by name to fill them.
    badge.Icon("Icon", 48, picture);
    badge.Label("Amount", theme::Strong);
    return badge;
}

} // namespace

CBuyTransportPassMenu& CBuyTransportPassMenu::Build(GameObject& root) {
    auto& menu = root.Add<CBuyTransportPassMenu>();
    menu.BuildOffers(root, "BuyPassMenu.Transport.Title");
    return menu;
}

// The returned parts are for a menu that reuses this layout: the league menu takes the art and the
// bonus card from them.
auto CBuyTransportPassMenu::BuildOffers(GameObject& root, const char* titleKey) -> SOfferParts {
    constexpr float MainRewardWidth = 460;
    constexpr float StripHeight = 292;
    const auto window = kit::Window(root, titleKey);
    UseWindow(window);
    closeMenuOnBackgroundClick = true;

    // The main reward keeps its fixed width and the right column grows into what is left. Within
    // that column the strip is fixed in height and the offers take the rest.
    const auto columns = window.body.Row("Columns", theme::GapLarge).Grow();
    const auto card = columns.Box("MainReward").Width(MainRewardWidth);
    mainReward = CBuyTransportPassMainReward::Build(card);
    const auto right = columns.Column("Right", theme::GapLarge).Grow();

    const auto strip = right.Part<CBuyTransportPassRewards>("Rewards").Height(StripHeight);
    rewards = strip;
    const auto offers = right.Row("Offers", theme::GapLarge).Grow();
    // The name is both the node's name and the middle of its text keys, here
    // BuyPassMenu.Premium.Title and BuyPassMenu.Premium.Info.
    const auto standard = BuildOffer(offers, "Premium", "👑", Bind(this, [this] { OnBuy(); }));
    const auto bonus = BuildOffer(offers, "PremiumWithBonus", IconRecipe{.emoji = "👑", .badge = "✨"},
                                  Bind(this, [this] { OnBuyBonus(); }));
    buyStandardButton = standard["Buy"];
    buyBonusButton = bonus["Buy"];
    standardInfo = standard["Info"];
    bonusInfo = bonus["Info"];
    bonusOffer = bonus;
    // BuildOffer puts the shop button and the tweener on the same Buy node, so one lookup serves
    // for both.
    buyButtonTweens = {standard["Buy"], bonus["Buy"]};
    kit::Rim(bonus, "Rim", theme::Spend);
    // The badges go into the column that BuildOffer made, and so stand below its info text.
    BuildBonuses(bonus["Content"]);
    // The art node comes from the main reward's own Build, which therefore has to have run on this
    // card first.
    return {window.extras, card["Art"], bonus};
}

kit::Node CBuyTransportPassMenu::BonusBadge(const kit::Node& row, const char* name, const Picture& picture) {
    return BuildBadge(row.Box(name), picture);
}

kit::Node CBuyTransportPassMenu::BuildOffer(const kit::Node& row, const char* name, const Picture& picture,
                                            Action<> onBuy) {
    const auto offer = kit::Card(row, name).Grow();
    offer.Column(theme::GapSmall).Align(anchor::Top);
    const auto title = offer.Row("Heading", theme::Gap).Align(anchor::Center);
    title.Icon("Icon", theme::IconMedium, picture);
    title.Label("Title", theme::Heading, Format("BuyPassMenu.{0}.Title", name));
    const auto content = offer.Column("Content", theme::Gap).Align(anchor::Center).Grow();
    content.Label("Info", theme::Paragraph.Colored(theme::SoftInk), Format("BuyPassMenu.{0}.Info", name));
    const auto buy = offer.Box("Buy");
    CShopMoneyButton::Build(buy, std::move(onBuy));
    buy.Add<CTweener>(tweenAssets::WidePulse(), false);
    return offer;
}

void CBuyTransportPassMenu::BuildBonuses(const kit::Node& content) {
    const auto badges = content.Row("Bonuses", theme::Gap).Align(anchor::Center);
    // No picture is given here, because the currency icon added to this node below takes care of
    // it.
    const auto tokens = BonusBadge(badges, "Tokens", {});
    const auto warehouse = BonusBadge(badges, "Warehouse", "📦");
    tokensBadge = tokens;
    tokensBonus = tokens["Amount"];
    tokensIcon = tokens["Icon"].Add<CCurrencyIcon>();
    warehouseBonus = warehouse["Amount"];
    // The wave has to exist before the city hall card is built, since that card keeps a reference
    // to it.
    extraBonusesPunchWave = badges.Add<CPunchWave>();
    // The city hall badge is left out of the targets: it punches by itself once the wave has
    // completed.
    extraBonusesPunchWave->targets = {tokens, warehouse};
    badges.Part<CBuyTransportPassMenuCityBonusCard>("CityHall", *extraBonusesPunchWave);
}

// The badge is built on the root itself and not on a child, so that switching the component's
// object off hides the whole badge.
CBuyTransportPassMenuCityBonusCard& CBuyTransportPassMenuCityBonusCard::Build(GameObject& root, CPunchWave& wave) {
    auto& card = root.Add<CBuyTransportPassMenuCityBonusCard>();
    card.punchWave = wave;
    card.bonusText = BuildBadge(kit::Node(root), "🏛️")["Amount"];
    return card;
}

CBuyLeaguePassMenu& CBuyLeaguePassMenu::Build(GameObject& root) {
    auto& menu = root.Add<CBuyLeaguePassMenu>();
    const SOfferParts parts = menu.BuildOffers(root, "BuyPassMenu.League.Title");
    menu.backgroundPassImage = parts.art;
    // The badge sits deeper, in the row inside the card's content, and is found by name from the
    // card. It is hidden and not left out, so the fields that BuildBonuses set still point at
    // existing nodes.
    parts.bonusOffer["Tokens"].Hidden();
    return menu;
}

} // namespace tramvik
