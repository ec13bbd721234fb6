#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/bonuses/ConfigStaticWeekendMiniEvents.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "platform/base/Lists.h"
#include "protocol/competition/LeaderboardHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/competition/Rivals.h"
#include "sandbox/player/Records.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/rewards/Seasons.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

/// The leaderboards of one event, which follow one another.
struct SBoardSeries {
    CEventLeaderboardDto& board;
    std::string name;
    /// When each begins, and when the last ends.
    std::vector<std::int64_t> bounds;
    /// The player's running total, of which each board counts what was added in its time.
    int total;
    int topScorePerDay;
    std::span<const CConfigStaticLeaderboardReward> bands;
    ESpendCurrencySource source;
    bool showsResults = false; ///< The standings stay in view once their reward has been claimed.
};

std::vector<std::int64_t> BoundsOf(std::int64_t start, const auto& boards, std::int64_t end) {
    std::vector<std::int64_t> bounds{start};
    for (const auto& board : boards) {
        // Some events have more boards than days.
        if (bounds.back() >= end) {
            break;
        }
        bounds.push_back(std::min(bounds.back() + board.DurationInDays * CServerData::SecondsPerDay, end));
    }
    bounds.resize(std::max(CountOf(bounds), 2));
    bounds.back() = end;
    return bounds;
}

std::optional<SBoardSeries> EventBoards(CTurn& turn) {
    const CPlayerDataLiveEventsDto& event = turn.state.LiveEvents;
    if (!event.Leaderboard) {
        return std::nullopt;
    }
    const CConfigStaticLiveEvent& config =
        RequireRow(CConfigStatic::LiveEvents().GetEventConfig(event.LiveEventId), event.LiveEventId);
    if (config.Leaderboards.empty()) {
        return std::nullopt;
    }
    return SBoardSeries{.board = *event.Leaderboard,
                        .name = "event",
                        .bounds = BoundsOf(event.EventUnlockTime, config.Leaderboards, event.EventLockTime),
                        .total = turn.Balance(ECurrency::EventToken),
                        .topScorePerDay = 900,
                        .bands = config.LeaderboardRewards,
                        .source = ESpendCurrencySource::EventLeaderboards};
}

std::optional<SBoardSeries> WeekendBoards(CTurn& turn) {
    const CWeekendMiniEventDto& event = turn.state.WeekendMiniEvent;
    if (!event.WeekendLeaderboard) {
        return std::nullopt;
    }
    return SBoardSeries{.board = *event.WeekendLeaderboard,
                        .name = "weekend",
                        .bounds = {event.StartTime, event.EndTime},
                        .total = event.LeaderboardPoints,
                        .topScorePerDay = event.EventId == EWeekendEventId::CityEvent ? 25 : 150,
                        .bands = CConfigStatic::WeekendMiniEvents().LeaderboardRewards,
                        .source = ESpendCurrencySource::WeekendEventLeaderboards,
                        .showsResults = true};
}

std::optional<SBoardSeries> MiniGameBoards(CTurn& turn) {
    const CStandaloneMiniGameDto& season = turn.state.StandaloneMiniGames;
    if (!season.Leaderboard) {
        return std::nullopt;
    }
    const CConfigStaticStandaloneMiniGames& games = CConfigStatic::StandaloneMiniGames();
    return SBoardSeries{.board = *season.Leaderboard,
                        .name = "mini-game",
                        .bounds = BoundsOf(season.StartTime, games.GetLeaderboards(season.MiniGameId), season.EndTime),
                        .total = turn.Balance(ECurrency::StandaloneMiniGameToken),
                        .topScorePerDay = 9,
                        .bands = games.GetLeaderboardRewards(season.MiniGameId),
                        .source = ESpendCurrencySource::StandaloneMiniLeaderboards};
}

/// The player joins a board with their first point, and it stays theirs until they have claimed its reward.
/// True when the client has something new to learn.
bool UpdateBoard(const CTurn& turn, const SBoardSeries& series) {
    CEventLeaderboardDto& board = series.board;
    const std::int64_t time = turn.Time();
    bool hasMovedOn = false;
    const bool isOver = time >= board.EndTime && board.EndTime < series.bounds.back();
    // A clock that was ahead has left behind a board that is yet to begin.
    const int order = board.CurrentLeaderboardsInOrder;
    const bool isAhead = order > 1 && (order >= CountOf(series.bounds) || time < series.bounds[order - 1]);
    if (board.Players.empty() && (isOver || isAhead)) {
        const auto end = std::upper_bound(series.bounds.begin() + 1, series.bounds.end() - 1, time);
        board.EndTime = *end;
        board.CurrentLeaderboardsInOrder = static_cast<int>(end - series.bounds.begin());
        board.TotalLeaderboardsInEvent = CountOf(series.bounds) - 1;
        hasMovedOn = true;
    }
    // Another version may have divided the event otherwise.
    board.CurrentLeaderboardsInOrder = std::clamp(board.CurrentLeaderboardsInOrder, 1, CountOf(series.bounds) - 1);
    const bool isRunning = time < board.EndTime;
    // The last may have ended while the reward of the one before waited.
    const bool joins = board.Players.empty();
    if (joins && (!(isRunning || hasMovedOn) || series.total <= board.InitialPoints)) {
        return hasMovedOn;
    }

    const std::int64_t start = series.bounds.at(board.CurrentLeaderboardsInOrder - 1);
    // The rivals stay the same when the player moves to another time zone.
    const CPlayerDataProfileDto& profile = turn.state.Profile;
    const SField field{Format("{0} {1} {2}", series.name, start + profile.TimeZoneOffset, profile.PublicUid),
                       CConfigStaticLiveEvents::DesiredPlayersCountInLeaderboard, start, board.EndTime,
                       static_cast<int>(series.topScorePerDay * (board.EndTime - start) / CServerData::SecondsPerDay)};
    const int points =
        isRunning || joins ? series.total - board.InitialPoints : board.Players[PositionIn(turn, board.Players)].Points;
    return !UpdateStandings(turn, field, points, board.Players).empty();
}

/// Whole, since the client drops a complement that crosses a change of its tokens.
Nullable<CEventLeaderboardsComplementDto> NewsOf(const CTurn& turn, const std::optional<SBoardSeries>& series) {
    if (!series || !UpdateBoard(turn, *series)) {
        return nullptr;
    }
    const CEventLeaderboardDto& board = series->board;
    return CEventLeaderboardsComplementDto{board.Players, board.InitialPoints, board.EndTime,
                                           board.TotalLeaderboardsInEvent, board.CurrentLeaderboardsInOrder};
}

void ReportBoards(CTurn& turn, CModifiedDataDto& changes) {
    changes.UnseenEventLeaderboards = NewsOf(turn, EventBoards(turn));
    changes.UnseenWeekendEventLeaderboards = NewsOf(turn, WeekendBoards(turn));
    changes.UnseenStandaloneMiniGameLeaderboards = NewsOf(turn, MiniGameBoards(turn));
}

void UpdateBoards(CTurn& turn) {
    CModifiedDataDto unsent;
    ReportBoards(turn, unsent);
}

bool HasReward(const CTurn& turn, const CEventLeaderboardDto& board) {
    return !board.RewardClaimed && !board.Players.empty() && turn.Time() >= board.EndTime;
}

/// Gives what the player's place has won, and lets the next board begin.
std::vector<SGrant> TakeReward(CTurn& turn, const SBoardSeries& series) {
    CEventLeaderboardDto& board = series.board;
    const int position = PositionIn(turn, board.Players);
    std::vector<SGrant> won;
    const auto band = std::ranges::find_if(series.bands, [&](const auto& each) { return each.ContainsTier(position); });
    for (const ERewardId reward : band == series.bands.end() ? std::vector<ERewardId>() : band->Rewards) {
        won.push_back({.reward = reward, .source = series.source, .product = band->SourceProduct});
    }
    if (series.showsResults) {
        board.RewardClaimed = true;
    } else {
        turn.state.Progress.FirstPlaceLeaderboardPlacementsCount += position == 0 ? 1 : 0;
        // What was earned since the end counts on the next.
        board.InitialPoints += board.Players.at(position).Points;
        board.Players.clear();
    }
    return won;
}

std::optional<SBoardSeries> BoardsOf(CTurn& turn, ESeason season) {
    switch (season) {
    case ESeason::LiveEvent:
        return EventBoards(turn);
    case ESeason::Negotiation:
        return MiniGameBoards(turn);
    case ESeason::Weekend:
        return WeekendBoards(turn);
    default:
        return std::nullopt;
    }
}

void ClaimBoards(CTurn& turn, ESeason ended, std::vector<SGrant>& won) {
    const std::optional<SBoardSeries> series = BoardsOf(turn, ended);
    if (!series) {
        return;
    }
    UpdateBoard(turn, *series);
    while (HasReward(turn, series->board)) {
        std::ranges::copy(TakeReward(turn, *series), std::back_inserter(won));
        // The last one may have been waiting for this claim.
        UpdateBoard(turn, *series);
    }
}

template <class Request, auto SeriesOf>
void ClaimBoardReward(CTurn& turn, const Request&, typename Request::Response& response) {
    const std::optional<SBoardSeries> series = SeriesOf(turn);
    Require(series && HasReward(turn, series->board), "no leaderboard has a reward");
    UpdateBoard(turn, *series);
    for (const SGrant& grant : TakeReward(turn, *series)) {
        GrantClaimed(turn, grant);
    }
    AnswerPurchase(turn, response);
}

void ServeLeaderboards(CRouter& router) {
    router.On(ClaimBoardReward<CHitClaimEventLeaderboardRewardRequest, EventBoards>);
    router.On(ClaimBoardReward<CHitClaimWeekendEventLeaderboardRewardRequest, WeekendBoards>);
    router.On(ClaimBoardReward<CHitClaimStandaloneMiniGameLeaderboardRewardRequest, MiniGameBoards>);
}

const FeatureRegistration leaderboards({.name = "leaderboards",
                                        .serve = ServeLeaderboards,
                                        .onConnect = UpdateBoards,
                                        .onSeasonEnd = ClaimBoards,
                                        .onChanges = ReportBoards});

} // namespace

} // namespace tramvik::sandbox
