/*
 * Checks the live event calendar and the content behind each event: pass tiers, leaderboard bands,
 * mini game rewards, vehicle sets and challenges. The calendar tests move a point in time through
 * year-independent windows and compare the answers with UTC dates. The content tests start from an
 * event, collect the ids it names and look them up in the reward and vehicle tables, so an entry
 * missing from either side shows up here. Much of the rest concerns runs: a run overrides parts of
 * a common pass, and the tests fix what it replaces and what it leaves alone.
 */
#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticGame.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/liveevents/LiveEventCatalogue.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "platform/base/DateTime.h"
#include "platform/base/Exception.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using EventRun = ELiveEventOrderIndex;

std::int64_t Utc(int year, int month, int day, int hour = 0) {
    return DateTime(year, month, day, hour).UnixSeconds();
}

// Dereferences the lookup unchecked, so it may be called only with ids that have a config.
const CConfigStaticLiveEvent& EventOf(ELiveEvent id) {
    return *CConfigStatic::LiveEvents().GetEventConfig(id);
}

TEST(LiveEventCalendar, NoDayOfThreeYearsHasTwoEventsAndEachGapNamesTheEventThatEndsIt) {
    const auto& calendar = CConfigStatic::LiveEvents();
    ELiveEvent upcoming = ELiveEvent::None;
    std::map<ELiveEvent, int> activeDays;
    // Walking backwards lets upcoming hold the event that follows a gap by the time the gap is
    // reached. The first day visited, 31 December, lies inside the New Year's Eve window, so
    // upcoming is set before the first comparison.
    for (std::int64_t day = Utc(2029, 12, 31); day >= Utc(2027, 1, 1); day -= 86'400) {
        const auto running = std::ranges::count_if(calendar.AllEvents(),
                                                   [&](const auto& event) { return event.DateRange.Contains(day); });
        const ELiveEvent active = calendar.GetActiveEvent(day);
        // The windows are counted independently of GetActiveEvent, which returns a single id and
        // could hide an overlap.
        ASSERT_EQ(running, active == ELiveEvent::None ? 0 : 1) << DateTime::FromUnixSeconds(day).ToString();
        if (active != ELiveEvent::None) {
            upcoming = active;
            ++activeDays[active];
        }
        // Asks at the last second of the day, so an event must still be the answer throughout its
        // final day.
        ASSERT_EQ(calendar.GetCurrentOrNextEvent(day + 86'399), upcoming) << DateTime::FromUnixSeconds(day).ToString();
    }

    // An event that was never active has no entry in the map and makes the sizes differ.
    EXPECT_EQ(activeDays.size(), calendar.AllEvents().size());
    for (const auto [id, days] : activeDays) {
        const SYearIndependentData& dates = EventOf(id).DateRange;
        // Holds for the window across New Year too, because its cut ends add up. It lasts 7 days:
        // 2 in January 2027, two full windows of 7, and 5 in December 2029 make 21 = 3 * 7.
        EXPECT_EQ(days, 3 * (dates.DaysToShowBeforeStart + dates.Duration + dates.ShowAfterEnd)) << EnumName(id);
    }
}

TEST(LiveEventCalendar, AWindowAcrossNewYearKeepsItsTimesOnBothSides) {
    const SYearIndependentData& dates = EventOf(ELiveEvent::NewYearsEve).DateRange;
    constexpr int TwoHoursEast = 7200;
    // The four instants run from the first moment of the window to the last hour of its final day,
    // and they must agree on the year in which it began.
    for (const std::int64_t now : {Utc(2026, 12, 27), Utc(2026, 12, 30), Utc(2027, 1, 1), Utc(2027, 1, 2, 23)}) {
        EXPECT_EQ(dates.GetGenerationStartTime(now, 0), Utc(2026, 12, 27));
        EXPECT_EQ(dates.GetUnlockTime(now, 0), Utc(2026, 12, 28));
        EXPECT_EQ(dates.GetLockTime(now, 0), Utc(2027, 1, 2));
        // The offset is subtracted: midnight at the start of 3 January, two hours east, is 22:00
        // UTC on the 2nd.
        EXPECT_EQ(dates.GetEndTime(now, TwoHoursEast), Utc(2027, 1, 2, 22));
    }
    // With the window over, the answer moves to the one that begins in December of the current
    // year.
    EXPECT_EQ(dates.GetUnlockTime(Utc(2027, 1, 3), 0), Utc(2027, 12, 28));
}

TEST(LiveEventCalendar, AWindowThatIsOverStillAnswersWithThisYearsTimes) {
    const SYearIndependentData& easter = EventOf(ELiveEvent::Easter).DateRange;
    EXPECT_EQ(easter.GetUnlockTime(Utc(2027, 9, 1), 0), Utc(2027, 4, 19));
    // Times of the following year come from this separate call. It returns the start of
    // generation, a day ahead of the unlock, hence the 18th and not the 19th.
    EXPECT_EQ(easter.GetNextGenerationStartTime(Utc(2027, 9, 1)), Utc(2028, 4, 18));
}

TEST(LiveEvents, EverythingThatAnEventNamesExists) {
    for (const CConfigStaticLiveEvent& event : CConfigStatic::LiveEvents().AllEvents()) {
        SCOPED_TRACE(EnumName(event.EventId));
        std::vector<ERewardId> named = event.AllRewards();
        const auto name = [&](const std::vector<ERewardId>& more) {
            named.insert(named.end(), more.begin(), more.end());
        };
        // Placeholders are dropped before the other sources are added, so a None in a pass item, a
        // leaderboard band or a mini game is still looked up below like any other id.
        std::erase(named, ERewardId::None);
        name(event.PassData.ExtraRewards);
        for (const auto& items : {event.PassData.AllItems(), event.PassData.AllOverrides()}) {
            for (const CEventPassItem* item : items) {
                name(item->Rewards);
            }
        }

        // Bands must join without gap or overlap and cover positions 0 to 999. A band that ends at
        // 9, for example, has to be followed by one that starts at 10.
        int nextPosition = 0;
        for (const auto& band : event.LeaderboardRewards) {
            EXPECT_EQ(band.MinTier, nextPosition);
            nextPosition = band.MaxTier + 1;
            name(band.Rewards);
        }
        EXPECT_EQ(nextPosition, 1000);

        if (event.MiniGame) {
            name(event.MiniGame->Rewards.InfinityRewards);
            for (const EventRun run : CConfigStaticLiveEvents::OrderedEventIndexes) {
                for (int position = 0; position < event.MiniGame->Rewards.RewardCount(); ++position) {
                    name({event.MiniGame->Rewards.GetReward(run, position)});
                }
            }
        }
        for (const ERewardId id : named) {
            EXPECT_NE(CConfigStatic::Rewards().Find(id), nullptr) << EnumName(id);
        }
        for (const auto& [run, vehicles] : event.AllVehicleSets) {
            for (const EVehicleId vehicle : vehicles) {
                // The link is stored on both sides: the event lists the vehicle, and the vehicle
                // names its event.
                EXPECT_EQ(CConfigStatic::Vehicles().RequireVehicle(vehicle).LiveEvent, event.EventId);
            }
        }
        // Findings are reported as errors, not returned, which is why no expectation wraps the
        // call.
        event.ValidateMiniGameVehicleSet();
    }
}

TEST(LiveEvents, TypeFollowsTheMiniGameAndTheCrate) {
    const auto& calendar = CConfigStatic::LiveEvents();
    std::map<ELiveEventType, int> counts;
    // EnumValues includes None, which accounts for the single entry of type None. The map sorts by
    // enum value, so the expected pairs follow that order.
    for (const ELiveEvent id : EnumValues<ELiveEvent>()) {
        ++counts[calendar.GetEventType(id)];
    }
    using enum ELiveEventType;
    using testing::Pair;
    EXPECT_THAT(counts, ElementsAre(Pair(None, 1), Pair(Crates, 1), Pair(SafeMiniGame, 9), Pair(SmallEvent, 13),
                                    Pair(MiningMiniGame, 5)));

    EXPECT_NE(calendar.GetEventMiniGameConfig<CConfigStaticLiveEventMiniGameMining>(ELiveEvent::BigRigs), nullptr);
    // Asking for the wrong kind of mini game gives null, so callers can use the call as a type
    // test.
    EXPECT_EQ(calendar.GetEventMiniGameConfig<CConfigStaticLiveEventMiniGameSafes>(ELiveEvent::BigRigs), nullptr);
    EXPECT_TRUE(calendar.IsEventReward(ERewardId::HalloweenFrame3));
    EXPECT_FALSE(calendar.IsEventReward(ERewardId::ScrewBox));
    EXPECT_EQ(CConfigStaticGame::GetCrateValue(ERewardId::WinterBox), 400.0f);
    EXPECT_EQ(CConfigStaticGame::GetCrateValue(ERewardId::None), 0.0f);
}

TEST(LiveEventPass, ARunReplacesOnlyItsOwnTiers) {
    using enum ERewardId;
    const auto& pass = EventOf(ELiveEvent::AmbulanceRush).PassData;
    const CEventPassItem& vehicle = pass.GetPremiumItemAt(0, EventRun::Second);
    EXPECT_THAT(vehicle.Rewards, ElementsAre(AmbulanceRushEH866Helimed));
    EXPECT_TRUE(vehicle.IsSpecialReward && vehicle.ShowInPreview && !vehicle.CanBeDoubled);
    // The vehicle placed in premium tier 0 belongs to the second run alone; the third run finds a
    // box there, and the free tier 0 of the second run is untouched.
    EXPECT_THAT(pass.GetPremiumItemAt(0, EventRun::Third).Rewards, ElementsAre(LegendaryVehicleBox));
    EXPECT_THAT(pass.GetFreeItemAt(0, EventRun::Second).Rewards, ElementsAre(TransportPassScrewsUncommonSmall));
    EXPECT_THAT(pass.GetItemOverrides(EventRun::First), IsEmpty());

    const auto& gems = EventOf(ELiveEvent::GemsOfHistory).PassData;
    EXPECT_EQ(gems.GetItemOverrides(EventRun::Third).size(), 70u);
    EXPECT_THAT(gems.GetFreeItemAt(32, EventRun::Third).Rewards, ElementsAre(GemsOfHistoryFrame2));
    EXPECT_THAT(gems.GetPremiumItemAt(1, EventRun::Second).Rewards, ElementsAre(GemsOfHistoryEvent_Building));
}

TEST(LiveEventPass, TheMiningPassHoldsNoSafesTools) {
    const auto& pass = EventOf(ELiveEvent::PowerGrid).PassData;
    for (const CEventPassItem* item : pass.AllItems()) {
        // Examines the first reward of each item, so an item must hold at least one; front() on an
        // empty list is undefined.
        EXPECT_THAT(std::string(EnumName(item->Rewards.front())), testing::Not(testing::HasSubstr("Safes")));
    }
    EXPECT_THAT(pass.GetFreeItemAt(0, EventRun::First).Rewards, ElementsAre(ERewardId::MiniGameMiningPickaxeNormal));
    EXPECT_THAT(pass.GetPremiumItemAt(5, EventRun::First).Rewards, ElementsAre(ERewardId::MiniGameMiningPickaxeBig));
}

TEST(LiveEvents, ARunsVehiclesComeFromItsOverrides) {
    using enum EVehicleId;
    EXPECT_THAT(EventOf(ELiveEvent::Halloween).GetAllVehiclesInOverride(EventRun::Third),
                ElementsAre(Clown, Nightmare, Chainsaw));
    // A run without overrides yields no vehicles, even though the event has them in another run.
    EXPECT_THAT(EventOf(ELiveEvent::Halloween).GetAllVehiclesInOverride(EventRun::First), IsEmpty());
    EXPECT_THAT(EventOf(ELiveEvent::CityCleaners).GetAllVehiclesInOverride(EventRun::Second),
                ElementsAre(BORB600, MVPureSweep607));

    // Vehicles inside crates count as well, and repeats are kept: BulldogAC appears twice among
    // the first four. The local variable keeps the list alive while the span looks into it.
    const auto fromCrates = EventOf(ELiveEvent::GemsOfHistory).GetAllVehiclesInOverride(EventRun::Second);
    EXPECT_THAT(std::span(fromCrates).first(4), ElementsAre(BulldogAC, FlyingScotsman, HandleyPageHP42, BulldogAC));

    const CConfigStaticLiveEvent& mighty = EventOf(ELiveEvent::MightyMachines);
    // The second run has no set of its own, yet its overrides bring back the vehicles of the first
    // run, in whatever order.
    EXPECT_THAT(mighty.GetVehiclesSet(EventRun::Second), IsEmpty());
    EXPECT_THAT(mighty.GetAllVehiclesInOverride(EventRun::Second),
                testing::UnorderedElementsAreArray(mighty.GetVehiclesSet(EventRun::First)));
}

TEST(LiveEvents, ValidationReportsAnOverrideOutsideItsRunsSet) {
    CConfigStaticLiveEvent event(ELiveEvent::Halloween, {25, 10, 1, 12, 1}, EBundleId::EventsQ4,
                                 catalogue::SafesPass());
    // The temporary entry writes into the event it was given, which outlives it. The run's set
    // holds just Clown, so of the two vehicle rewards in the track, ORS21 is the one reported; the
    // box between them is not.
    catalogue::CEventEntry(event)
        .Vehicles(EventRun::Second, {EVehicleId::Clown})
        .Safes()
        .Track(EventRun::Second, ERewardId::MiniGame_SafesHalloween_Clown, ERewardId::EpicVehicleBox,
               ERewardId::MiniGame_SafesHalloween_ORS21);

    const ExpectedErrors errors{"replaces MiniGame_SafesHalloween_ORS21"};
    event.ValidateMiniGameVehicleSet();
}

TEST(LiveEventChallenges, EachEventShufflesTheSameFourCategories) {
    // Compares content without order. A multiset keeps repeated challenges, so a doubled or lost
    // one is noticed, but of the target only the minimum takes part.
    const auto sorted = [](const CLiveEventChallengesCategory& category) {
        std::multiset<std::tuple<EChallengeId, EChallengeDifficulty, int>> challenges;
        for (const CEventChallengeData& challenge : category.Challenges) {
            challenges.emplace(challenge.ChallengeId, challenge.Difficulty, challenge.TargetProgressPoints.min);
        }
        return challenges;
    };
    const auto& winter = EventOf(ELiveEvent::Winter).AllEventChallenges;
    const auto& easter = EventOf(ELiveEvent::Easter).AllEventChallenges;
    std::vector<int> sizes;
    for (size_t i = 0; i < winter.size(); ++i) {
        EXPECT_EQ(sorted(winter[i]), sorted(easter[i]));
        sizes.push_back(winter[i].ChallengesCount());
    }
    EXPECT_THAT(sizes, ElementsAre(8, 24, 23, 24));
    // The equal multisets above would also accept an unshuffled copy, so the order of the ids is
    // required to differ here.
    EXPECT_FALSE(std::ranges::equal(winter[1].Challenges, easter[1].Challenges, {}, &CEventChallengeData::ChallengeId,
                                    &CEventChallengeData::ChallengeId));

    // The index wraps around the category size: 11 modulo 8 is 3.
    EXPECT_EQ(&winter[0].GetNext(11), &winter[0].Challenges[3]);
    EXPECT_EQ(winter[1].GetCategoryHash(), 19040);
    EXPECT_EQ(winter[3].GetCategoryHash(), 3413);
    EXPECT_EQ(CConfigStaticLiveEvents::GetEventChallengeReward(EChallengeDifficulty::Hard), 75);
    EXPECT_THROW(CConfigStaticLiveEvents::GetEventChallengeReward(EChallengeDifficulty::None), Exception);
}

} // namespace
} // namespace tramvik
