/*
 * Extends the shared leaderboard row with the league's coins, a rise or fall arrow and a pointer
 * to the player's own row. Set lets the base fill the common parts first, then adds the points and
 * what the place brings. A tap sends a request with the row's guid, and the answer ends in
 * ShowPlayerDetail, which opens the detail menu or explains why there is none.
 */
#include "menus/league/ranking/LeagueRankingItem.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "core/assets/Looks.h"
#include "core/requests/ServerHits.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "protocol/competition/LeaderboardHits.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CLiveEventLeaderboardItem& CLeagueRankingItem::Build(GameObject& root) {
    constexpr float PointsWidth = 190;
    constexpr float CoinsWidth = 150;
    auto& item = root.Add<CLeagueRankingItem>();
    // BuildRow comes first: the lines below look up the card, its tokens and the icon holder that
    // it makes.
    BuildRow(item);
    item.tokensIconHolder->Object().Get<Image>().SetSprite(IconSprite("🏆"));
    const auto card = kit::Node(root)["Card"];
    card["Tokens"].Width(PointsWidth);
    const auto arrow = card.Icon("Arrow", theme::IconSmall);
    arrow.Object().SetSiblingIndex(1);
    item.arrow = arrow;
    const auto coins = card.Row("Coins", theme::GapSmall).Width(CoinsWidth).Align(anchor::Right);
    item.coinsAmount = coins.Label("Amount", theme::Strong.Right());
    coins.Icon("Icon", theme::IconSmall, SpriteOf(ECurrency::LeagueCoin));
    const auto pointer = card.Icon("Mine", theme::IconSmall, "👉").At(anchor::Left);
    item.myArrow = pointer;
    return item;
}

void CLeagueRankingItem::Construct(CPlayerDataLeagueManager& league) {
    leagueManager = league;
}

void CLeagueRankingItem::Set(const CLiveEventLeaderboardItemData& data) {
    CLiveEventLeaderboardItem::Set(data);
    tokensAmount->SetText(std::to_string(data.TokenAmount));
    SetRank(data.PlayerPosition);
    // The cast is reached only for the player's own row. It throws if that row's data is not a
    // CLeagueRankingItemData, so lists that use this row must supply that type.
    myArrow->SetActive(data.ThisIsMe && dynamic_cast<const CLeagueRankingItemData&>(data).IsResultsMenu);
}

void CLeagueRankingItem::SetRank(int position) {
    const CConfigStaticLeagues& leagues = CConfigStatic::Leagues();
    const ELeague league = leagueManager->CurrentLeague();
    coinsAmount->SetText(std::to_string(leagues.GetLeagueCoinReward(position, league)));
    const ELeague next = leagues.GetLeagueAfter(league, position + 1);
    // Relies on ELeague values growing with the height of the league. A place that stays gets the
    // Down sprite too, but the clear colour on the next line makes it invisible, so no third
    // sprite is needed.
    arrow->SetSprite(IconSprite(next > league ? Symbol::Up : Symbol::Down));
    arrow->SetColor(next > league ? theme::Confirm : next < league ? theme::Danger : Color::Clear);
}

void CLeagueRankingItem::OnClick() {
    const auto onAnswer = [this](CHitGetLeaguePlayerDetailResponse& response) {
        ShowPlayerDetail(response.PlayerDetail);
    };
    CServerHitsExtensions::SendHit(CHitGetLeaguePlayerDetailRequest(guid), Bind(this, onAnswer), true);
}

void CLeagueRankingItem::ShowPlayerDetail(const Nullable<CCompetitionPlayerDetailDto>& detail) {
    // The validity check stands first because the detail may be null and is dereferenced right
    // after it. A player whose highest league is None counts as having no detail.
    if (DetailDataValid(detail) && detail->HighestAchievedLeague != ELeague::None) {
        menuManager->OpenLeaguePlayerDetail(guid, *detail);
    } else {
        ExplainMissingDetail();
    }
}

} // namespace tramvik
