/*
 * Builds the current league's card, the row of league cards and the bonus lines inside them, and
 * stores in the fields the parts that are filled in later. Covers, amounts and bonuses are not set
 * here: CLeagueTierItem::Set and CCurrentLeagueCard::SetActive do that when the tab is shown. The
 * number and order of the cards are fixed here from the sorted leagues, and
 * CLeagueTiersContent::SetActive relies on that order.
 */
#include "menus/league/tiers/LeagueTiersContent.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "core/assets/Looks.h"
#include "menus/league/LeagueCardDropIn.h"
#include "menus/league/tiers/LeagueTierItem.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "ui/widgets/items/LeagueCover.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

namespace {

// Shared by the league cards and the current league's card, so a change here affects the drop-in
// of both.
constexpr float DropHeight = 150;

} // namespace

CLeagueBonusLine& CLeagueBonusLine::Build(GameObject& root) {
    auto& line = root.Add<CLeagueBonusLine>();
    const auto row = kit::Node(root).Row(theme::Gap).Align(anchor::Left);
    line.icon = row.Icon("Icon", 52);
    const auto words = row.Column("Words", 0).Align(anchor::Left).Grow();
    line.text = words.Label("Value", theme::SmallStrong.Left());
    line.description = words.Label("Description", theme::Caption.Sized(theme::SmallestType).Left());
    return line;
}

CLeagueTierItem& CLeagueTierItem::Build(GameObject& root) {
    // One line for each type of bonus besides None. SetBonuses fills them without checking for the
    // end, so this must not be lower than the number of bonuses it can show.
    constexpr int Bonuses = 3;
    auto& item = root.Add<CLeagueTierItem>();
    const auto card = kit::Card(root).Fill().Align(anchor::Top);
    item.dropIn = card.Add<CLeagueCardDropIn>(DropHeight, 0.3f);
    item.background = card.Get<Image>();
    item.outline = kit::Rim(card, "Outline", theme::Spend);
    item.cover = card.Part<CLeagueCover>("Cover", 208, CLeagueCover::ETitle::Below);
    const auto coins = kit::Amount(card, "Coins", SpriteOf(ECurrency::LeagueCoin), theme::OnColor(theme::SmallStrong));
    coins.Pad(theme::Gap, 4).Align(anchor::Center).Paint(theme::White, theme::Round);
    // Taken from the coins' background, which Set recolours for the league's tier.
    item.colorBand = coins.Get<Image>();
    item.coinsReward = coins["Text"];
    const auto bonuses = card.Column("Bonuses", theme::Gap).Pad({.top = theme::GapSmall}).Grow();
    for (int index = 0; index < Bonuses; ++index) {
        item.bonusLines.emplace_back(bonuses.Part<CLeagueBonusLine>("Bonus"));
    }
    item.noBonuses = bonuses.Label("NoBonuses", theme::Caption.Wrapped(), "LeagueMenu.Tiers.NoBonuses");
    return item;
}

CCurrentLeagueCard& CCurrentLeagueCard::Build(GameObject& root) {
    auto& current = root.Add<CCurrentLeagueCard>();
    const auto card = kit::Node(root).Box("Card").Fill().Column(theme::GapLarge).Align(anchor::Center).Pad(theme::Gap);
    card.Paint({.corners = theme::CardCorner, .top = theme::Lighter(theme::Sky, 0.5f), .bottom = theme::Sky});
    current.dropIn = card.Add<CLeagueCardDropIn>(DropHeight, 0.2f);
    card.Label("Caption", theme::Strong.Wrapped(), "LeagueMenu.Tiers.YourLeague");
    current.cover = card.Part<CLeagueCover>("Cover", 224, CLeagueCover::ETitle::Below);
    const auto help = card.Part<CHintButton>("Help", ECustomPlayerData::LeagueHintSeen);
    current.helpButton = help;
    // Bound to the card that was just added, since this function is static and has no object of
    // its own.
    current.helpButton->AddListener(Bind(&current, &CCurrentLeagueCard::OnHelpButton));
    return current;
}

CLeagueTiersContent& CLeagueTiersContent::Build(GameObject& root) {
    auto& content = root.Add<CLeagueTiersContent>();
    const auto page = kit::Node(root).Row(theme::Gap);
    content.currentCard = page.Box("Current").Width(312).Part<CCurrentLeagueCard>("CurrentLeague").Fill();
    const auto list = kit::ScrollList(page, "Leagues", AxisX);
    list.view.Grow();
    content.scrollRect = list.view;
    for (const CLeagueData& league : CConfigStatic::Leagues().GetSortedLeagues()) {
        // The box fixes the width at 328 and the card fills it, so the card takes its width from
        // here, not from what it contains.
        const auto place = list.content.Box("Place").Width(CLeagueTierItem::Width);
        content.cards.emplace_back(place.Part<CLeagueTierItem>(EnumName(league.League)).Fill());
    }
    return content;
}

} // namespace tramvik
