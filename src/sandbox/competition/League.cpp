#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/passes/ConfigStaticLeaguePass.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "platform/base/Lists.h"
#include "protocol/league/LeagueHits.h"
#include "sandbox/competition/Rivals.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/passes/Passes.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/SeasonCalendar.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

using Leagues = CConfigStaticLeagues;

/// From the lock to the end, while the results are "counted".
constexpr std::int64_t CountingTime = 300;
constexpr int TopScorePerDay = 150;
constexpr int TopScorePerDayAndLeague = 50;

const CLeagueData& RowOf(ELeague league) {
    return RequireRow(CConfigStatic::Leagues().GetLeague(league), league);
}

CLeagueDto& RequireEndedLeague(CTurn& turn) {
    Require(turn.state.League && turn.Time() >= turn.state.League->LeagueEndTime, "no league has ended");
    return *turn.state.League;
}

std::vector<CCompetitionPlayerDto> UpdateGroup(const CTurn& turn, CLeagueDto& league) {
    const CLeagueData& row = RowOf(league.CurrentLeague);
    league.LeagueLockTime = league.LeagueEndTime - CountingTime;
    const SField field{league.LeagueGuid, Leagues::MaxPlayersInLeague,
                       league.LeagueEndTime - row.DurationInDays * CServerData::SecondsPerDay, league.LeagueLockTime,
                       row.DurationInDays * (TopScorePerDay + TopScorePerDayAndLeague * row.LeagueIndex)};
    return UpdateStandings(turn, field, league.LeaguePoints, *league.Players);
}

void JoinGroup(CTurn& turn, ELeague rank) {
    CLeagueDto& league = turn.state.League.Ensure();
    ECompanyIconFrame& frame = turn.state.Profile.CompanyIconFrame;
    frame = CConfigStatic::Headquarters().GetFrameAfterLeague(frame, league.CurrentLeague, rank);
    league.CurrentLeague = rank;
    league.HighestAchievedLeague = std::max(league.HighestAchievedLeague, rank);
    league.LeaguePoints = 0;
    turn.player.account.paidTimes.erase(league.LeagueGuid);
    league.LeagueGuid = CServerData::GetUid();
    league.LeagueEndTime = turn.Time() + RowOf(rank).DurationInDays * CServerData::SecondsPerDay;
    league.Players.emplace();
}

CLeaguePassDto NewLeaguePass(CTurn& turn) {
    const ELeague league = turn.state.League->CurrentLeague;
    const int season = NextSeasonId(*turn.state.League->LeaguePass, turn.player.left.leaguePass);
    const CConfigStaticLeaguePassData& config = RequireRow(CConfigStatic::LeaguePass().GetPass(league), league);
    CTransportPassDataDto track = NewPassTrack(EBattlePassType::LeaguePass, season, config.ExtraRewards);
    for (int tier = 0; tier < config.RewardsCount(); ++tier) {
        AddPassTier(track, config.FreeItems[tier], config.PremiumItems.at(tier));
    }
    return {.StartTime = turn.Time(),
            .ExpirationTime = turn.Time(),
            .SeasonId = season,
            .LeagueFromWhichIsGenerated = league,
            .PassData = std::move(track)};
}

constexpr SSeasonRules<CLeaguePassDto> PassSeasons{
    .days = 14,
    .payOut = [](CTurn& turn) { PayOut(turn, ESeason::LeaguePass); },
    .end = [](const CLeaguePassDto& pass) { return pass.ExpirationTime; },
    .move = [](CLeaguePassDto& pass, std::int64_t seconds) { pass.ExpirationTime += seconds; },
    .next = NewLeaguePass,
};

void FollowLeaguePasses(CTurn& turn) {
    if (turn.state.League) {
        CLeaguePassDto& pass = turn.state.League->LeaguePass.Ensure();
        CSeasonCalendar(turn, PassSeasons, pass, turn.player.left.leaguePass).Follow();
        pass.StartTime = std::min(pass.StartTime, turn.Time()); // The player may have it before its time.
    }
}

void AdmitToLeague(CTurn& turn) {
    if (turn.SeenLevel() < Leagues::UnlockLevel) {
        return;
    }
    if (!turn.state.League) {
        JoinGroup(turn, Leagues::LowestLeague);
        FollowLeaguePasses(turn);
    }
    UpdateGroup(turn, *turn.state.League);
}

void FollowLeagues(CTurn& turn) {
    AdmitToLeague(turn);
    FollowLeaguePasses(turn);
}

void AddLeaguePoints(CTurn& turn, const CContractItemDto& contract, int) {
    const Nullable<CLeagueDto>& league = turn.state.League;
    if (league && turn.Time() < league->LeagueLockTime) {
        league->LeaguePoints += contract.Rewards.LeaguePoints;
        league->LeaguePass->LeaguePoints += contract.Rewards.LeaguePoints;
    }
}

/// The player's own row changes with their points, so there is nothing to tell unless a row has.
void ReportLeague(CTurn& turn, CModifiedDataDto& changes) {
    if (!turn.state.League) {
        return;
    }
    CLeagueDto& league = *turn.state.League;
    if (auto modified = UpdateGroup(turn, league); !modified.empty()) {
        changes.UnseenLeagueData = CLeagueComplementDto{
            league.CurrentLeague, league.HighestAchievedLeague, league.LeaguePoints,   league.LeaguePass->LeaguePoints,
            league.LeagueGuid,    league.LeagueEndTime,         league.LeagueLockTime, std::move(modified)};
    }
}

void ShowLeagueResults(CTurn& turn, const CHitGetLeagueResultsRequest&, CHitGetLeagueResultsResponse& response) {
    CLeagueDto& league = RequireEndedLeague(turn);
    UpdateGroup(turn, league);
    response.FinalStandings = *league.Players;
}

void SwapLeagueDispatchers(CTurn& turn, ELeague from, ELeague to) {
    for (CDispatcherItemDto& dispatcher : turn.state.Dispatchers) {
        if (Contains(RowOf(from).Reward.Dispatchers, dispatcher.Id)) {
            dispatcher.ExpirationTime = turn.Time();
        }
    }
    for (const EDispatcher dispatcher : RowOf(to).Reward.Dispatchers) {
        HireDispatcher(turn, dispatcher, ForGood);
    }
}

void ClaimLeagueReward(CTurn& turn, const CHitClaimLeagueRewardRequest& request,
                       CHitClaimLeagueRewardResponse& response) {
    CLeagueDto& league = RequireEndedLeague(turn);
    UpdateGroup(turn, league);
    const ELeague ended = league.CurrentLeague;
    const int position = PositionIn(turn, *league.Players);
    ELeague next = CConfigStatic::Leagues().GetLeagueAfter(ended, position + 1);
    if (request.StayInLeaguePurchased) {
        Require(next < ended, "the player does not fall");
        turn.SpendHard(RowOf(ended).StayInLeagueHcPrice, ESpendCurrencySource::StayInLeague);
        next = ended;
    }
    turn.Give({ECurrency::LeagueCoin, CConfigStatic::Leagues().GetLeagueCoinReward(position, ended)},
              ESpendCurrencySource::LeagueCompletion);
    turn.state.Progress.FirstPlaceLeaguePlacementsCount += position == 0 ? 1 : 0;

    SwapLeagueDispatchers(turn, ended, next);
    JoinGroup(turn, next);
    RenewLeagueContracts(turn);
    response.ContractsData = turn.state.Contracts;
    response.ModifiedData = turn.Changes();
}

void ServeLeague(CRouter& router) {
    router.On(ShowLeagueResults);
    router.On(ClaimLeagueReward);
}

const FeatureRegistration leagueSeasons({.name = "league",
                                         .stage = EStage::Calendar,
                                         .serve = ServeLeague,
                                         .onConnect = FollowLeagues,
                                         .onNewDay = FollowLeaguePasses,
                                         .onLevelClaimed = AdmitToLeague,
                                         .onContractCollected = AddLeaguePoints,
                                         .onChanges = ReportLeague});

} // namespace

} // namespace tramvik::sandbox
