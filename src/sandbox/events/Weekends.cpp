#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/game/ConfigStaticGame.h"
#include "platform/base/Lists.h"
#include "protocol/ids/CityBuildingId.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/player/LeftRuns.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/player/Records.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/rewards/Seasons.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

/// Day 0 was a Thursday. The client is told of the weekend on that day, for its game may run on past midnight. Friday
/// announces the event, Saturday and Sunday count, and Monday shows the results.
constexpr int DaysPerWeek = 7;
constexpr int Friday = 1;
constexpr int Saturday = 2;
constexpr int Monday = 4;
constexpr int XpPerPointAndLevel = 1;

/// Each kind of event has two sets, which take turns. Mail's is for those who have a post office, and that with another
/// builder for those who have the office where builders work.
std::vector<EWeekendEventBonus> BonusesOf(const CTurn& turn, EWeekendEventId event, bool isSecond) {
    using enum EWeekendEventBonus;
    if (event == EWeekendEventId::CityEvent) {
        const auto* office =
            FindBy(turn.state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId, ECityBuildingId::BuildingOffice);
        const bool hasOffice = office && !office->IsInStash && office->IsConnectedToHighway;
        return isSecond || !hasOffice ? std::vector{FasterBuildingUpgrade, FreeDispatcher, MoreScrewsFromVehicles}
                                      : std::vector{FasterBuildingUpgrade, HigherBuildingsInConstructionLimit,
                                                    FasterProductionInFactories};
    }
    return isSecond && turn.Level() >= CConfigStaticFactories::UnlockMailFactory
               ? std::vector{MoreXp, FasterMailDelivery, BonusMailRewards, FasterProductionInMail}
               : std::vector{MoreXp, FasterDiscard, ReducedHyperloop};
}

bool IsThisWeekends(const CTurn& turn, const CWeekendMiniEventDto& event) {
    constexpr std::int64_t Day = CServerData::SecondsPerDay;
    return event.UnlockTime <= turn.now + Day && turn.now < event.EndTime + Day;
}

void UpdateEvent(CTurn& turn) {
    CWeekendMiniEventDto& event = turn.state.WeekendMiniEvent;
    if (IsThisWeekends(turn, event)) {
        return;
    }
    std::vector<SLeftRun<CWeekendMiniEventDto>>& left = turn.player.left.weekends;
    for (SLeftRun<CWeekendMiniEventDto>& each : left) {
        // A leap of the clock had cut it short.
        if (!each.hasEnded && each.run.EndTime <= turn.now) {
            std::swap(event, each.run);
            PayOut(turn, ESeason::Weekend);
            std::swap(event, each.run);
            each.hasEnded = true;
        }
    }
    PayOut(turn, ESeason::Weekend);
    if (event.EventId != EWeekendEventId::None) {
        Leave(left, {.run = event, .hasEnded = event.EndTime <= turn.now});
    }
    const auto thisWeekends =
        std::ranges::find_if(left, [&](const auto& each) { return IsThisWeekends(turn, each.run); });
    if (thisWeekends != left.end()) {
        event = TakeOut(left, thisWeekends).run;
        return;
    }
    const int today = LocalDay(turn, turn.now);
    const int week = today / DaysPerWeek;
    if (today % DaysPerWeek > Monday || turn.Level() < CConfigStaticGame::UnlockLevelWeekendMiniEvent) {
        event = {};
        return;
    }
    const auto midnight = [&](int day) { return LocalMidnight(turn, week * DaysPerWeek + day); };
    const auto id = week % 2 == 0 ? EWeekendEventId::CityEvent : EWeekendEventId::LeveUpEvent;
    event = {.EventId = id,
             .UnlockTime = midnight(Friday),
             .StartTime = midnight(Saturday),
             .LeaderboardPointsPerXp = XpPerPointAndLevel * turn.Level(),
             .EndTime = midnight(Monday),
             .LeaderboardEnabled = true,
             .ActiveBonuses = BonusesOf(turn, id, week / 2 % 2 == 1),
             .WeekendLeaderboard = CEventLeaderboardDto()};
}

/// Until the event locks.
void LendDispatcher(CTurn& turn) {
    const auto dispatcher = WeekendBonus<EDispatcher>(turn, EWeekendEventBonus::FreeDispatcher);
    if (dispatcher && !OwnsDispatcher(turn, *dispatcher)) {
        HireDispatcher(turn, *dispatcher, turn.state.WeekendMiniEvent.EndTime - turn.Time());
    }
}

/// What began before the weekend waits no longer than what begins now.
void ShortenWaits(CTurn& turn) {
    const auto shorten = [&turn](std::int64_t& end, EWeekendEventBonus bonus, std::int64_t begin = 0) {
        if (const auto wait = WeekendBonus<int>(turn, bonus)) {
            end = std::min(end, std::max(begin, turn.Time()) + *wait);
        }
    };
    shorten(turn.state.Contracts.NextDiscardTime, EWeekendEventBonus::FasterDiscard);
    if (auto* video = FindBy(turn.state.RemainingAds, &CRemainingAdDto::AdType, EAdType::DiscardContract)) {
        shorten(video->NextUseTime, EWeekendEventBonus::FasterDiscard);
    }
    // It may still be in the city.
    CHyperloopDto& hyperloop = turn.state.Hyperloop;
    shorten(hyperloop.NextAvailableTime, EWeekendEventBonus::ReducedHyperloop, hyperloop.ExpirationTime);
}

/// Contracts that have received goods keep the experience that they showed at a weekend.
void KeepShownXp(CTurn& turn) {
    for (CContractItemDto& contract : turn.state.Contracts.Contracts) {
        const int shown = ShownXp(turn, contract);
        if (HasReceivedGoods(contract) && shown > contract.Rewards.Xp) {
            turn.player.contracts.xpBeforeBonus[contract.Id] = std::exchange(contract.Rewards.Xp, shown);
        }
    }
}

/// The client adds the bonus of a running weekend itself.
void LeaveBonusToClient(CTurn& turn) {
    for (const auto& [id, xp] : std::exchange(turn.player.contracts.xpBeforeBonus, {})) {
        if (auto* contract = FindBy(turn.state.Contracts.Contracts, &CContractItemDto::Id, id)) {
            contract->Rewards.Xp = xp;
        }
    }
}

/// The client learns of a weekend only when it connects.
void FollowWeekends(CTurn& turn) {
    KeepShownXp(turn);
    UpdateEvent(turn);
    if (WeekendBonus<float>(turn, EWeekendEventBonus::MoreXp)) {
        LeaveBonusToClient(turn);
    }
    LendDispatcher(turn);
    ShortenWaits(turn);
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
