#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/game/ConfigStaticGame.h"
#include "platform/base/Lists.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

/// Day 0 was a Thursday.
constexpr int FirstFriday = 1;
constexpr int DaysPerWeek = 7;
/// Friday announces it, Saturday and Sunday count, and Monday shows the results.
constexpr int WeekendDays = 4;
constexpr int XpPerPointAndLevel = 1;

/// Each kind of event has two sets, which take turns. Mail's is for those who have a post office.
std::vector<EWeekendEventBonus> BonusesOf(EWeekendEventId event, bool isSecond, int level) {
    using enum EWeekendEventBonus;
    if (event == EWeekendEventId::CityEvent) {
        return isSecond ? std::vector{FasterBuildingUpgrade, FreeDispatcher, MoreScrewsFromVehicles}
                        : std::vector{FasterBuildingUpgrade, HigherBuildingsInConstructionLimit,
                                      FasterProductionInFactories};
    }
    return isSecond && level >= CConfigStaticFactories::UnlockMailFactory
               ? std::vector{MoreXp, FasterMailDelivery, BonusMailRewards, FasterProductionInMail}
               : std::vector{MoreXp, FasterDiscard, ReducedHyperloop};
}

void UpdateEvent(CTurn& turn) {
    CWeekendMiniEventDto& event = turn.state.WeekendMiniEvent;
    if (event.UnlockTime <= turn.now && turn.now < event.EndTime + CServerData::SecondsPerDay) {
        return;
    }
    const int days = LocalDay(turn, turn.now) - FirstFriday;
    const int week = days / DaysPerWeek;
    const int friday = FirstFriday + week * DaysPerWeek;
    if (days % DaysPerWeek >= WeekendDays || turn.Level() < CConfigStaticGame::UnlockLevelWeekendMiniEvent) {
        event = {};
        return;
    }
    const auto id = week % 2 == 0 ? EWeekendEventId::CityEvent : EWeekendEventId::LeveUpEvent;
    event = {.EventId = id,
             .UnlockTime = LocalMidnight(turn, friday),
             .StartTime = LocalMidnight(turn, friday + 1),
             .LeaderboardPointsPerXp = XpPerPointAndLevel * turn.Level(),
             .EndTime = LocalMidnight(turn, friday + WeekendDays - 1),
             .LeaderboardEnabled = true,
             .ActiveBonuses = BonusesOf(id, week / 2 % 2 == 1, turn.Level()),
             .WeekendLeaderboard = CEventLeaderboardDto()};
}

/// Until the event locks.
void LendDispatcher(CTurn& turn) {
    const auto dispatcher = WeekendBonus<EDispatcher>(turn, EWeekendEventBonus::FreeDispatcher);
    if (dispatcher && !OwnsDispatcher(turn, *dispatcher)) {
        HireDispatcher(turn, *dispatcher, turn.state.WeekendMiniEvent.EndTime - turn.Time());
    }
}

/// The client learns of a weekend only when it connects.
void FollowWeekends(CTurn& turn) {
    UpdateEvent(turn);
    LendDispatcher(turn);
}

bool IsScoring(const CTurn& turn, EWeekendEventId kind) {
    const CWeekendMiniEventDto& event = turn.state.WeekendMiniEvent;
    return event.EventId == kind && event.LeaderboardEnabled && event.StartTime <= turn.Time() &&
           turn.Time() < event.EndTime;
}

void ScoreContract(CTurn& turn, const CContractItemDto&, int xp) {
    CWeekendMiniEventDto& event = turn.state.WeekendMiniEvent;
    if (IsScoring(turn, EWeekendEventId::LeveUpEvent) && event.LeaderboardPointsPerXp > 0) {
        event.LeaderboardPoints += xp / event.LeaderboardPointsPerXp;
    }
}

void ScoreBuildingUpgrade(CTurn& turn) {
    if (IsScoring(turn, EWeekendEventId::CityEvent)) {
        ++turn.state.WeekendMiniEvent.LeaderboardPoints;
    }
}

const FeatureRegistration weekends({.name = "weekends",
                                    .stage = EStage::Calendar,
                                    .onConnect = FollowWeekends,
                                    .onContractCollected = ScoreContract,
                                    .onBuildingUpgradeClaimed = ScoreBuildingUpgrade});

} // namespace

} // namespace tramvik::sandbox
