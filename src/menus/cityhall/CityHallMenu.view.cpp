#include "menus/cityhall/CityHallMenu.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/cityhall/CityHallElement.h"
#include "menus/cityhall/CityHallMenuButtonMail.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/text/Label.h"
#include "protocol/ids/Currency.h"
#include "ui/ads/SkipItGraphics.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

CCityHallMenu& CCityHallMenu::Build(GameObject& root) {
    using enum CCityHallElement::EKind;
    constexpr std::pair<CCityHallElement::EKind, const char*> Lines[] = {
        {TaxRate, "🏛️"},       {Region, "🗺️"},      {Vehicle, "🚚"},   {TransportPass, "🎟️"},
        {LeagueTaxRate, "🏆"}, {Corporation, "🤝"}, {Pollution, "🏭"},
    };
    auto& tab = root.Add<CCityHallMenu>();
    const auto page = kit::Node(root).Row(theme::GapLarge);
    tab.BuildTreasury(kit::Card(page, "Treasury").Grow(3));

    const auto sum = kit::Card(page, "Taxes").Column(theme::GapSmall).Pad(theme::GapLarge).Grow(5);
    for (const auto& [kind, picture] : Lines) {
        tab.elements.push_back(sum.Part<CCityHallElement>(Format("{0}", kind), kind, picture));
    }
    sum.Spacer();
    const auto total = sum.Row("Total", 12).Pad(12, 0).Height(72).Paint(theme::Sand, theme::InsetCorner);
    total.Label("Name", theme::Heading.Left(), "CityHallMenu.Total").Grow();
    tab.bonusSumText = total.Label("Bonus", theme::Heading.Right()).Width(140);
    tab.coinsSumText = total.Label("Coins", theme::Heading.Right()).Width(130);
    total.Icon("Coin", theme::IconSmall, Pictures::Of(ECurrency::SoftCurrency));
    total.Box("Gap").Width(52);
    return tab;
}

void CCityHallMenu::BuildTreasury(kit::Node card) {
    const SpritePtr coin = Pictures::Of(ECurrency::SoftCurrency);
    const auto art = kit::CardArt(card, theme::Sand, 220);
    claimTween = art.Icon("Bag", 170, "💰").At(anchor::Center).Add<CTweener>(tweenAssets::Pulse(), false);

    const auto people = card.Row("Population", 12).Align(anchor::Center);
    people.Icon("Icon", 48, "👥");
    people.Label("Caption", theme::Body, "Generic.Population");
    populationText = people.Label("Value", theme::Heading);
    card.Spacer();
    seriesExtraText = card.Label("Status", theme::Caption);

    const auto claim = kit::Button(card, "ClaimCoins", kit::Role::Confirm, "Generic.Collect");
    buttonClaim = OnTap(claim, Bind(this, [this] { ClaimCityHallCoins(false); }));
    seriesClaimText = kit::Amount(claim, "Amount", coin, theme::ButtonText)["Text"];

    const auto extra = kit::Button(card, "ExtraCoins", kit::Role::Special);
    buttonAd = OnTap(extra, Bind(this, &CCityHallMenu::OnAdButton));
    extra.Part<CSkipItGraphics>("Video", theme::ButtonText);
    extra.Add<DeliberateTaps>();
    seriesAdText = kit::Amount(extra, "Amount", coin, theme::ButtonText)["Text"];

    const auto waiting = kit::Button(card, "NoCoins", kit::Role::Unavailable);
    unavailableButton = OnTap(waiting, Bind(this, &CCityHallMenu::ExplainNoCoins));
    const auto time = kit::Amount(waiting, "Time", "⏱️", theme::ButtonText);
    unavailableTime = time;
    remainingTimeText = CUiText(time["Text"]);
    nothingText = waiting.Label("Nothing", theme::ButtonText, "CityHallMenu.Nothing");
    cityHallButtonsMail = card.Part<CCityHallMenuButtonMail>("Mail");
}

} // namespace tramvik
