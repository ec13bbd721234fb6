#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticLuckyWheel.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "platform/base/Lists.h"
#include "protocol/challenges/ChallengeHits.h"
#include "protocol/inbox/PromoCodeHits.h"
#include "protocol/league/LeagueHits.h"
#include "protocol/minigames/MiningHits.h"
#include "protocol/minigames/SafesHits.h"
#include "protocol/passes/PassHits.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Player.h"
#include "sandbox/player/Records.h"
#include "sandbox/player/SpecialItems.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "support/sandbox/WireClient.h"

namespace tramvik {

namespace {

template <class Request> bool IsTurnedDown(SandboxRig& rig, Request request) {
    return rig.client.Try(std::move(request))->Error != EErrorState::Ok;
}

/// One free and one premium reward wait, and nothing else of the pass.
void LeaveUnclaimed(CTransportPassDataDto& pass, ERewardId free) {
    for (auto* row : {&pass.FreeItems, &pass.PremiumItems}) {
        for (CTransportPassItemDto& tier : *row) {
            tier.IsFreeRewardClaimed = &tier != row->data();
        }
    }
    pass.ClaimedExtraRewardsCount = CountOf(pass.ExtraRewards);
    pass.FreeItems[0].Rewards = {free};
    pass.PremiumItems[0].Rewards = {ERewardId::TransportPassHardKeySmall};
}

/// As the game does: one after another.
void TakeAllThatWaits(WireClient& client, CPlayerQueuedRewardsDto queue) {
    while (!queue.RewardsInQueue.empty()) {
        queue = queue.QueuedReward ? *client.Send(CRewardSeenRequest(queue.QueuedReward->Guid)).QueuedRewards
                                   : *client.Send(CClaimQueuedRewardRequest()).QueuedRewards;
    }
}

} // namespace

TEST(SandboxEvents, WhatWasWonInASeasonIsPaidWhenItEnds) {
    const TemporaryFolder folder;
    sandbox::CSandbox server({.dataFolder = folder.Path(), .develop = true, .event = ELiveEvent::BigRigs});
    WireClient client(server);
    client.Connect(ELikeABossPreset::PlayerLevel50);
    server.Arrange([](sandbox::SPlayer& player) {
        CTransportUserInfoDto& state = player.state;
        LeaveUnclaimed(*state.TransportPass.Data, ERewardId::TransportPassHardCurrencySmall);
        LeaveUnclaimed(*state.League->LeaguePass->PassData, ERewardId::TransportPassSkipitsSmall);
        LeaveUnclaimed(*state.LiveEvents.TransportPassData, ERewardId::TransportPassScrewsLegendarySmall);
        LeaveUnclaimed(*state.StandaloneMiniGames.PassData, ERewardId::TransportPassScrewsCommonSmall);
        state.TransportPass.Data->PremiumEnabled = true;
    });
    const auto balance = [&](ECurrency currency) {
        const std::vector<SCurrency> balances = server.Player().state.Currencies;
        const SCurrency* held = sandbox::FindBy(balances, &SCurrency::Id, currency);
        return held ? held->Value : 0;
    };
    const std::pair<ECurrency, int> expected[] = {{ECurrency::HardCurrency, 4},
                                                  {ECurrency::SkipItToken, 2},
                                                  {ECurrency::LegendaryScrew, 5},
                                                  {ECurrency::CommonScrew, 100},
                                                  {ECurrency::HardKey, 5}};
    std::map<ECurrency, int> before;
    for (const auto& [currency, gain] : expected) {
        before[currency] = balance(currency);
    }
    client.Wait(30 * 86'400);
    TakeAllThatWaits(client, client.Connect().QueuedReward);
    for (const auto& [currency, gain] : expected) {
        EXPECT_EQ(balance(currency), before[currency] + gain) << EnumName(currency);
    }
}

/// A player in the middle of a live event, a negotiation and a weekend, whose clock is wrong for a while.
class WrongClockAmidSeasons : public testing::TestWithParam<bool> {
protected:
    WrongClockAmidSeasons() {
        state = rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        const auto isOn = [&](std::int64_t start) { return start != 0 && start < rig.client.Now(); };
        while (!isOn(state.LiveEvents.EventUnlockTime) || !isOn(state.WeekendMiniEvent.StartTime)) {
            rig.server.Clock().Advance(Day);
            state = rig.client.Connect();
        }
    }

    /// Gives how many rewards waited.
    int TakeAllAt(std::int64_t time) {
        rig.server.Clock().Set(time);
        const CPlayerQueuedRewardsDto queue = rig.client.Connect().QueuedReward;
        TakeAllThatWaits(rig.client, queue);
        return CountOf(queue.RewardsInQueue);
    }

    /// Comes to `next`, a time in the next season, after having seen that or a date long ago. Wins something in
    /// between.
    void PlayUntil(std::int64_t next, const std::function<void(CTransportUserInfoDto&)>& win) {
        const std::int64_t now = rig.client.Now();
        const bool wasAhead = GetParam();
        if (wasAhead) {
            TakeAllAt(next);
            TakeAllAt(now);
        }
        rig.server.Arrange([&](sandbox::SPlayer& player) { win(player.state); });
        TakeAllAt(now + 60);
        if (!wasAhead) {
            constexpr std::int64_t Year2000 = 946'684'800;
            TakeAllAt(now - 10 * Day);
            TakeAllAt(Year2000);
        }
    }

    static constexpr int Day = 86'400;
    SandboxRig rig;
    CTransportUserInfoDto state;
};

INSTANTIATE_TEST_SUITE_P(SandboxEvents, WrongClockAmidSeasons, testing::Bool(),
                         [](const auto& test) { return test.param ? "Ahead" : "Behind"; });

TEST_P(WrongClockAmidSeasons, WhatAnEventOwesIsPaidOnce) {
    const std::int64_t next = state.LiveEvents.NextLiveEvent->StartTime + Day;
    PlayUntil(next, [](CTransportUserInfoDto& held) {
        LeaveUnclaimed(*held.LiveEvents.TransportPassData, ERewardId::TransportPassScrewsLegendarySmall);
    });
    const int before = rig.Balance(ECurrency::LegendaryScrew);
    for (const int minute : {1, 2}) {
        TakeAllAt(next + minute * 60);
        EXPECT_EQ(rig.Balance(ECurrency::LegendaryScrew), before + 5);
    }
}

TEST_P(WrongClockAmidSeasons, WhatIsOwedIsPaidBeforeTheNextSeason) {
    const std::int64_t between = state.LiveEvents.EventEndTime + 60;
    ASSERT_GT(between, state.StandaloneMiniGames.AfterEndTime);
    ASSERT_LT(between, state.LiveEvents.NextLiveEvent->StartTime);
    PlayUntil(between, [](CTransportUserInfoDto& held) {
        LeaveUnclaimed(*held.LiveEvents.TransportPassData, ERewardId::TransportPassScrewsLegendarySmall);
        LeaveUnclaimed(*held.StandaloneMiniGames.PassData, ERewardId::TransportPassScrewsCommonSmall);
    });
    const int legendary = rig.Balance(ECurrency::LegendaryScrew);
    const int common = rig.Balance(ECurrency::CommonScrew);
    for (const int minute : {1, 2}) {
        TakeAllAt(between + minute * 60);
        EXPECT_EQ(rig.Balance(ECurrency::LegendaryScrew), legendary + 5);
        EXPECT_EQ(rig.Balance(ECurrency::CommonScrew), common + 100);
    }
}

TEST_P(WrongClockAmidSeasons, WhatANegotiationOwesIsPaidOnce) {
    const std::int64_t next = state.StandaloneMiniGames.AfterEndTime + 6 * Day;
    PlayUntil(next, [](CTransportUserInfoDto& held) {
        LeaveUnclaimed(*held.StandaloneMiniGames.PassData, ERewardId::TransportPassScrewsLegendarySmall);
    });
    const int before = rig.Balance(ECurrency::LegendaryScrew);
    for (const int minute : {1, 2}) {
        TakeAllAt(next + minute * 60);
        EXPECT_EQ(rig.Balance(ECurrency::LegendaryScrew), before + 5);
    }
}

TEST_P(WrongClockAmidSeasons, WhatAWeekendOwesIsPaidOnce) {
    const std::int64_t next = state.WeekendMiniEvent.StartTime + 7 * Day + 60;
    PlayUntil(next, [](CTransportUserInfoDto& held) { held.WeekendMiniEvent.LeaderboardPoints = 1'000'000; });
    constexpr int CratesOfTheFirst = 5;
    EXPECT_GE(TakeAllAt(next + 60), CratesOfTheFirst);
    EXPECT_EQ(TakeAllAt(next + 120), 0);
}

TEST(SandboxEvents, WhatWasWonAheadIsPaidThoughNobodyPlaysInItsSeason) {
    constexpr int Day = 86'400;
    SandboxRig rig;
    const std::int64_t now = rig.client.Now();
    const std::int64_t end = rig.client.Connect(ELikeABossPreset::PlayerLevel50).StandaloneMiniGames.AfterEndTime;
    rig.server.Clock().Set(end + 6 * Day);
    const std::int64_t nextEnd = rig.client.Connect().StandaloneMiniGames.AfterEndTime;
    rig.server.Arrange([](sandbox::SPlayer& player) {
        LeaveUnclaimed(*player.state.StandaloneMiniGames.PassData, ERewardId::TransportPassScrewsLegendarySmall);
    });
    rig.server.Clock().Set(now);
    rig.client.Connect();
    const int before = rig.Balance(ECurrency::LegendaryScrew);
    rig.server.Clock().Set(nextEnd);
    TakeAllThatWaits(rig.client, rig.client.Connect().QueuedReward);
    EXPECT_EQ(rig.Balance(ECurrency::LegendaryScrew), before + 5);
}

TEST(SandboxEvents, WhatWasWonBetweenTwoWrongClocksIsPaid) {
    constexpr int Day = 86'400;
    SandboxRig rig;
    const std::int64_t now = rig.client.Now();
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    rig.server.Clock().Set(now + 60 * Day);
    rig.client.Connect();
    rig.server.Arrange([](sandbox::SPlayer& player) {
        LeaveUnclaimed(*player.state.StandaloneMiniGames.PassData, ERewardId::TransportPassScrewsLegendarySmall);
    });
    const int before = rig.Balance(ECurrency::LegendaryScrew);
    for (const int day : {-12, 0, 60, 120}) {
        rig.server.Clock().Set(now + day * Day);
        TakeAllThatWaits(rig.client, rig.client.Connect().QueuedReward);
    }
    EXPECT_EQ(rig.Balance(ECurrency::LegendaryScrew), before + 5);
}

TEST(SandboxEvents, NothingOfAnEndedSeasonReturnsToWhoPlaysSeldom) {
    SandboxRig rig;
    CTransportUserInfoDto state = rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    const auto comeBackAt = [&](std::int64_t time) {
        const CTransportUserInfoDto before = std::exchange(state, {});
        const int eventTokens = before.LiveEvents.LiveEventId == ELiveEvent::None ? 0 : 500;
        const int dealTokens = before.StandaloneMiniGames.MiniGameId == EStandAloneMiniGame::None ? 0 : 500;
        rig.SetBalance(ECurrency::EventToken, eventTokens);
        rig.SetBalance(ECurrency::StandaloneMiniGameToken, dealTokens);
        rig.server.Clock().Set(time);
        state = rig.client.Connect();
        const bool isSameEvent = state.LiveEvents.EventUnlockTime == before.LiveEvents.EventUnlockTime;
        const bool isSameSeason = state.StandaloneMiniGames.StartTime == before.StandaloneMiniGames.StartTime;
        EXPECT_EQ(rig.Balance(ECurrency::EventToken), isSameEvent ? eventTokens : 0);
        EXPECT_EQ(rig.Balance(ECurrency::StandaloneMiniGameToken), isSameSeason ? dealTokens : 0);
    };
    for (int round = 0; round < 5; ++round) {
        // On an event's first day, on the next one's last, and after that.
        comeBackAt(state.LiveEvents.NextLiveEvent->StartTime);
        comeBackAt(state.LiveEvents.NextLiveEvent->EndTime - 1);
        comeBackAt(state.LiveEvents.EventEndTime);
    }
    // A negotiation begins when the player comes.
    const std::int64_t beginning = rig.client.Now() + 30 * 86'400;
    comeBackAt(beginning);
    comeBackAt(beginning + 20 * 86'400 + 3600);
    comeBackAt(state.StandaloneMiniGames.AfterEndTime);
}

TEST(SandboxEvents, AClockAheadDoesNotCutShortAnEventThatAlwaysReturns) {
    const TemporaryFolder folder;
    sandbox::CSandbox server({.dataFolder = folder.Path(), .develop = true, .event = ELiveEvent::Winter});
    WireClient client(server);
    const CPlayerDataLiveEventsDto event = client.Connect(ELikeABossPreset::PlayerLevel50).LiveEvents;
    const std::int64_t lastDay = event.EventEndTime - CServerData::SecondsPerDay;
    for (const std::int64_t time : {lastDay, event.EventEndTime + 1, lastDay + 60}) {
        server.Clock().Set(time);
        client.Connect();
    }

    EXPECT_EQ(client.Connect().LiveEvents.TransportPassData->FreeItems.front().Guid,
              event.TransportPassData->FreeItems.front().Guid);
}

TEST(SandboxEvents, AnEventThatAlwaysReturnsOutlivesAClockBehindAfterOneAhead) {
    constexpr std::int64_t Day = CServerData::SecondsPerDay;
    constexpr std::int64_t Year2000 = 946'684'800;
    const TemporaryFolder folder;
    sandbox::CSandbox server({.dataFolder = folder.Path(), .develop = true, .event = ELiveEvent::FreedomFight});
    WireClient client(server);
    const std::int64_t now = client.Connect(ELikeABossPreset::PlayerLevel50).LiveEvents.EventEndTime + Day + 60;
    const auto startAt = [&](std::int64_t time) {
        server.Clock().Set(time);
        return client.Connect().LiveEvents.TransportPassData->FreeItems.front().Guid;
    };
    startAt(now + Day);
    startAt(now);
    startAt(Year2000);
    const auto pass = startAt(now);
    startAt(now - 2 * Day);
    EXPECT_EQ(startAt(now), pass);
}

TEST(SandboxEvents, WhatWasBegunInAnEventOutlivesAWrongClockThoughAnotherEventWasLeft) {
    constexpr std::int64_t Day = CServerData::SecondsPerDay;
    using Begin = void (*)(CTransportUserInfoDto&);
    constexpr Begin Cases[] = {
        [](auto& state) {
            auto& challenges = state.Challenges.ActiveChallenges;
            sandbox::FindBy(challenges, &CChallengeDto::Type, EChallengeType::Event)->ProgressPoints = 1;
        },
        [](auto& state) {
            sandbox::FindOrAdd(state.Currencies, &SCurrency::Id, ECurrency::MiniGameMiningPickaxe).Value = 1;
        },
        [](auto& state) { state.LiveEvents.MiningMiniGame->Biomes.front().UsedCells.emplace_back(); },
        [](auto& state) { state.LiveEvents.TransportPassData->FreeItems.front().IsFreeRewardClaimed = true; },
    };
    for (const Begin& begin : Cases) {
        SandboxRig rig(ELiveEvent::BigRigs);
        const std::int64_t now = rig.client.Now();
        const auto startAt = [&](std::int64_t time) {
            rig.server.Clock().Set(time);
            return rig.client.Connect().LiveEvents.TransportPassData->FreeItems.front().Guid;
        };
        rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        const auto pass = startAt(now - 2 * Day);
        rig.server.Arrange([&](sandbox::SPlayer& player) { begin(player.state); });
        startAt(now + 30 * Day);
        EXPECT_EQ(startAt(now - 2 * Day + 60), pass) << "case " << &begin - Cases;
    }
}

TEST(SandboxEvents, WhatWasWonAheadIsPaidThoughManyOthersEndBeforeIt) {
    constexpr std::int64_t Day = CServerData::SecondsPerDay;
    int crates[] = {0, 0};
    for (const bool isWeekend : {false, true}) {
        SandboxRig rig;
        const std::int64_t now = rig.client.Now();
        std::int64_t ahead = now + 90 * Day;
        const auto isAmid = [&](std::int64_t start, std::int64_t end) { return start < ahead && ahead < end; };
        CTransportUserInfoDto state = rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        while (!isAmid(state.LiveEvents.EventUnlockTime, state.LiveEvents.EventEndTime) ||
               !isAmid(state.WeekendMiniEvent.StartTime, state.WeekendMiniEvent.EndTime)) {
            rig.server.Clock().Set(ahead += Day);
            state = rig.client.Connect();
        }
        rig.server.Arrange([&](sandbox::SPlayer& player) {
            if (isWeekend) {
                player.state.WeekendMiniEvent.LeaderboardPoints = 1'000'000;
            } else {
                LeaveUnclaimed(*player.state.LiveEvents.TransportPassData,
                               ERewardId::TransportPassScrewsLegendarySmall);
            }
        });
        const int screws = rig.Balance(ECurrency::LegendaryScrew);
        for (std::int64_t time = now; time < ahead + 20 * Day; time += 3 * Day) {
            rig.server.Clock().Set(time);
            const CPlayerQueuedRewardsDto queue = rig.client.Connect().QueuedReward;
            TakeAllThatWaits(rig.client, queue);
            crates[isWeekend] += CountOf(queue.RewardsInQueue);
        }
        EXPECT_TRUE(isWeekend || rig.Balance(ECurrency::LegendaryScrew) >= screws + 5);
    }
    constexpr int CratesOfTheFirst = 5;
    EXPECT_GE(crates[true], crates[false] + CratesOfTheFirst);
}

TEST(SandboxEvents, AnEventHasOtherRewardsTheNextYear) {
    SandboxRig rig(ELiveEvent::Halloween);
    const EVehicleId expected[] = {EVehicleId::PumpkinWizard, EVehicleId::Clown, EVehicleId::AutumnTide,
                                   EVehicleId::PumpkinWizard};
    std::set<ERewardId> buildings;
    for (const EVehicleId vehicle : expected) {
        const CPlayerDataLiveEventsDto event = rig.client.Connect(ELikeABossPreset::PlayerLevel50).LiveEvents;
        EXPECT_EQ(event.Vehicles->Vehicles.front(), vehicle);
        buildings.insert(event.TransportPassData->PremiumItems.at(2).Rewards.front());
        rig.client.Wait(365 * 86'400);
    }
    EXPECT_EQ(buildings.size(), 3u);
}

TEST(SandboxEvents, AnEventsCrateShowsOneVehicleOfEachRarityThatItGives) {
    for (const CConfigStaticLiveEvent& event : CConfigStatic::LiveEvents().AllEvents()) {
        if (event.EventCrate == ERewardId::None) {
            continue;
        }
        std::set<ERarity> given;
        for (const auto& [rarity, chance] :
             CConfigStatic::Rewards()[event.EventCrate].As<CRewardGeneratedVehicle>()->sortedRarities) {
            given.insert(rarity);
        }
        SandboxRig rig(event.EventId);
        rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        for (int year = 0; year < 3; ++year) {
            SCOPED_TRACE(Format("{0}, year {1}", event.EventId, year));
            // As an older version has left it.
            rig.server.Arrange([&](sandbox::SPlayer& player) {
                player.state.LiveEvents.Vehicles->Vehicles = CConfigStatic::Vehicles().GetVehicles(event.EventId);
            });
            const std::vector<EVehicleId> shown = rig.client.Connect().LiveEvents.Vehicles->Vehicles;
            std::set<ERarity> rarities;
            for (const EVehicleId vehicle : shown) {
                rarities.insert(CConfigStatic::Vehicles().RequireVehicle(vehicle).Rarity);
            }
            EXPECT_EQ(rarities, given);
            EXPECT_EQ(shown.size(), given.size());
            rig.client.Wait(365 * 86'400);
        }
    }
}

TEST(SandboxEvents, AnUnopenedCrateIsDrawnOnceItsEventIsOver) {
    SandboxRig rig;
    const auto& dates = CConfigStatic::LiveEvents().GetEventConfig(ELiveEvent::Halloween)->DateRange;
    rig.server.Clock().Set(dates.GetUnlockTime(rig.client.Now(), 0));
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    rig.server.Arrange([](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        sandbox::Queue(turn, {.reward = ERewardId::HalloweenBox});
        sandbox::Queue(turn, {.reward = ERewardId::VehicleBox});
    });
    EXPECT_EQ(rig.client.Connect().QueuedReward.DynamicRewardsInQueue.size(), 2u);
    rig.server.Clock().Set(rig.State().LiveEvents.EventEndTime + 60);
    const CPlayerQueuedRewardsDto queue = rig.client.Connect().QueuedReward;
    ASSERT_EQ(queue.DynamicRewardsInQueue.size(), 1u);
    EXPECT_EQ(queue.DynamicRewardsInQueue.front().SourceReward, ERewardId::VehicleBox);
    TakeAllThatWaits(rig.client, queue);
    EXPECT_FALSE(rig.State().Vehicles.VehicleShards.empty());
}

TEST(SandboxEvents, AnEventPaysForALeaderboardOnlyIfItHasOne) {
    for (const auto& [event, hasBoard] : {std::pair(ELiveEvent::Easter, false), {ELiveEvent::GoldRush, true}}) {
        SCOPED_TRACE(EnumName(event));
        SandboxRig rig(event);
        rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        rig.server.Arrange([](sandbox::SPlayer& player) {
            CPlayerDataLiveEventsDto& state = player.state.LiveEvents;
            LeaveUnclaimed(*state.TransportPassData, ERewardId::None);
            state.TransportPassData->FreeItems[0].IsFreeRewardClaimed = true;
            // An older version has ranked the player.
            state.Leaderboard->LeaderboardEnabled = true;
            state.Leaderboard->Players = {{.Points = 50, .PublicUid = player.state.Profile.PublicUid}};
            sandbox::FindOrAdd(player.state.Currencies, &SCurrency::Id, ECurrency::EventToken).Value = 50;
        });
        const CEventLeaderboardDto board = *rig.client.Connect().LiveEvents.Leaderboard;
        EXPECT_EQ(board.LeaderboardEnabled, hasBoard);
        EXPECT_NE(board.Players.empty(), hasBoard);
        rig.server.Clock().Set(rig.State().LiveEvents.EventEndTime + 60);
        EXPECT_NE(rig.client.Connect().QueuedReward.RewardsInQueue.empty(), hasBoard);
    }
}

TEST(SandboxEvents, TheLastLeaderboardOfAnEventIsNumberedAsTheLast) {
    const TemporaryFolder folder;
    sandbox::CSandbox server({.dataFolder = folder.Path(), .develop = true, .event = ELiveEvent::OilTramvik});
    WireClient client(server);
    client.Connect(ELikeABossPreset::PlayerLevel50);
    client.Wait(11 * 86'400);
    const CEventLeaderboardDto board = *client.Connect().LiveEvents.Leaderboard;
    EXPECT_EQ(board.CurrentLeaderboardsInOrder, board.TotalLeaderboardsInEvent);
}

TEST(SandboxEvents, AYearOfConnectsRunsEveryEventAndEveryKindOfOffer) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    std::set<ELiveEvent> events;
    std::set<EDynamicOfferType> kinds;
    for (int day = 0; day < 366; day += 4) {
        rig.client.Wait(4 * 86'400);
        const CTransportUserInfoDto state = rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        const CPlayerDataLiveEventsDto& event = state.LiveEvents;
        if (event.LiveEventId != ELiveEvent::None) {
            events.insert(event.LiveEventId);
            EXPECT_GT(event.EventEndTime, rig.client.Now()) << day;
            EXPECT_FALSE(event.TransportPassData->FreeItems.empty());
        }
        EXPECT_GT(event.NextLiveEvent->StartTime, rig.client.Now()) << day;
        for (const auto& set : state.DynamicOffers.OffersSets) {
            kinds.insert(std::min(set.OfferType, EDynamicOfferType::RegionPack1));
            // Its card announces the event's last day.
            EXPECT_TRUE(set.OfferType != EDynamicOfferType::EventVehicle ||
                        set.Offers.front().ExpirationTime == event.EventEndTime);
        }
    }
    EXPECT_EQ(events.size(), CConfigStatic::LiveEvents().AllEvents().size());
    for (const EDynamicOfferType kind : EnumValues<EDynamicOfferType>()) {
        EXPECT_TRUE(kind == EDynamicOfferType::None || kind > EDynamicOfferType::RegionPack1 || kinds.contains(kind))
            << Format("{0}", kind);
    }
}

TEST(SandboxEvents, WhatIsNotEarnedIsRefused) {
    SandboxRig rig;
    const CTransportUserInfoDto state = rig.client.Connect(ELikeABossPreset::Test_PlayerLevel30);
    const CTransportPassDataDto& pass = *state.TransportPass.Data;
    const auto claim = [](std::optional<std::string> guid, bool isFree) {
        return CClaimTransportPassRewardRequest({guid, isFree});
    };
    const auto chain =
        std::ranges::find_if(state.DynamicOffers.OffersSets, [](const auto& set) { return set.Offers.size() >= 6; });

    rig.client.Send(claim(pass.FreeItems[0].Guid, true));
    EXPECT_TRUE(IsTurnedDown(rig, claim(pass.FreeItems[0].Guid, true)));
    EXPECT_TRUE(IsTurnedDown(rig, claim(pass.FreeItems[1].Guid, true)));
    EXPECT_TRUE(IsTurnedDown(rig, claim(pass.PremiumItems[0].Guid, false)));
    EXPECT_TRUE(IsTurnedDown(rig, claim(std::nullopt, false)));
    EXPECT_TRUE(IsTurnedDown(rig, CClaimChallengeRequest(state.Challenges.ActiveChallenges.at(0).Guid)));
    EXPECT_TRUE(IsTurnedDown(rig, CHitClaimLeagueRewardRequest(false)));
    EXPECT_TRUE(IsTurnedDown(rig, CHitBuyFromLeagueShopRequest(state.LeagueShop.Items.back().Guid, ERegion::None)));
    EXPECT_TRUE(IsTurnedDown(rig, CClaimLuckyWheelRequest(0, 9, 8)));
    EXPECT_TRUE(IsTurnedDown(rig, CHitClaimMiningRewardTierRequest(1, ERegion::None)));
    EXPECT_TRUE(IsTurnedDown(rig, CHitMarkSafeAsCompletedRequest(1)));
    EXPECT_TRUE(IsTurnedDown(
        rig, CValidatePurchaseRequest({.DynamicOfferId = chain->Offers[4].OfferGuid}, ERegion::None, false, -1)));
}

TEST(SandboxEvents, NothingForEvolvingVehiclesIsSoldBeforeThatOpens) {
    const auto drawsForEvolution = [](int level) {
        bool drawn = false;
        for (int i = 0; i < 500; ++i) {
            drawn |= CConfigStatic::Materials().IsMaterialEvolutionItem(sandbox::DrawSpecialItem(level));
        }
        return drawn;
    };
    EXPECT_FALSE(drawsForEvolution(CConfigStaticVehicleEvolution::MinEvolutionLevel - 1));
    EXPECT_TRUE(drawsForEvolution(CConfigStaticVehicleEvolution::MinEvolutionLevel));

    SandboxRig rig;
    const CTransportUserInfoDto state = rig.client.Connect(ELikeABossPreset::Test_PlayerLevel30);
    for (const CPlayerDataLeagueShopItemDto& ware : state.LeagueShop.Items) {
        for (const SMaterial& material : ware.MaterialRewards) {
            EXPECT_FALSE(CConfigStatic::Materials().IsMaterialEvolutionItem(material.Id));
            EXPECT_LE(ware.Price.Value, 50 * material.Value) << "The shop's first item costs 50";
        }
    }
}

TEST(SandboxEvents, TheLuckyWheelCanStopAtAllThatItShows) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel15);
    for (int day = 0; day < 60; ++day) {
        rig.client.Wait(86'400);
        const CLuckyWheelDataDto wheel = rig.client.Connect().LuckyWheel;
        const auto today = CConfigStatic::LuckyWheel().GenerateWheel(
            {wheel.Seed, CConfigStaticLuckyWheel::GetVariant(0).MaxDailySpins, wheel.PerfectSpins});
        for (const auto& shown : {today.GetItems(), today.GetSwapItems()}) {
            for (const CConfigLuckyWheelReward* reward : shown) {
                EXPECT_FALSE(reward->IsBlocked) << day;
                EXPECT_NE(reward->Currency, ECurrency::HardKey) << "Gold keys are hidden until level 18";
            }
        }
    }
}

TEST(SandboxEvents, AChallengeThatWasMetPaysOnceWhenItsEventIsOver) {
    const TemporaryFolder folder;
    sandbox::CSandbox server({.dataFolder = folder.Path(), .develop = true, .event = ELiveEvent::BigRigs});
    WireClient client(server);
    const CTransportUserInfoDto state = client.Connect(ELikeABossPreset::PlayerLevel50);
    server.Arrange([](sandbox::SPlayer& player) {
        auto& challenges = player.state.Challenges.ActiveChallenges;
        CChallengeDto& met = *std::ranges::find(challenges, EChallengeType::Event, &CChallengeDto::Type);
        met.ProgressPoints = met.TargetProgressPoints;
        met.Rewards = {{ECurrency::EventToken, 7}};
    });
    client.Wait(static_cast<int>(state.LiveEvents.EventLockTime - client.Now()) + 60);
    for (int connect = 0; connect < 2; ++connect) {
        const std::vector<SCurrency> held = client.Connect().Currencies;
        EXPECT_EQ(std::ranges::count(held, SCurrency{ECurrency::EventToken, 7}), 1);
    }
}

TEST(SandboxEvents, AVideoPaysForOneDiscardAndThenCoolsDown) {
    const TemporaryFolder folder;
    sandbox::CSandbox server({.dataFolder = folder.Path(), .develop = true, .event = ELiveEvent::RescueSquad});
    WireClient client(server);
    const CTransportUserInfoDto state = client.Connect(ELikeABossPreset::Test_PlayerLevel30);
    std::vector<std::string> held;
    for (const CChallengeDto& challenge : state.Challenges.ActiveChallenges) {
        if (challenge.Type == EChallengeType::Event) {
            held.push_back(challenge.Guid);
        }
    }
    client.Send(CHitDiscardChallengeRequest(held.at(1), true, false));
    EXPECT_NE(client.Try(CHitDiscardChallengeRequest(held.at(2), true, false))->Error, EErrorState::Ok);
    EXPECT_NE(client.Try(CHitMarkSafeAsCompletedRequest(std::numeric_limits<int>::min()))->Error, EErrorState::Ok);
}

TEST(SandboxEvents, AnEventThatCutsAnotherShortSellsItsOwnTools) {
    const TemporaryFolder folder;
    const auto soldTools = [&](ELiveEvent event, ELikeABossPreset preset) {
        sandbox::CSandbox server({.dataFolder = folder.Path(), .develop = true, .event = event});
        std::set<ECurrency> sold;
        for (const auto& set : WireClient(server).Connect(preset).DynamicOffers.OffersSets) {
            if (set.Placement == EDynamicOfferPlacement::LiveEventMiniGameBoosters) {
                sold.insert(set.Offers.front().Currencies.front().Id);
            }
        }
        return sold;
    };
    EXPECT_TRUE(
        soldTools(ELiveEvent::BigRigs, ELikeABossPreset::PlayerLevel50).contains(ECurrency::MiniGameMiningPickaxe));
    EXPECT_EQ(soldTools(ELiveEvent::Halloween, ELikeABossPreset::None),
              (std::set{ECurrency::MiniGameSafesHammer, ECurrency::MiniGameSafesBomb}));
}

TEST(SandboxEvents, GiftsAreGivenOnceInTheirTime) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel10);

    EXPECT_EQ(rig.client.Send(CHitGetPromoCodeInfoRequest("nothing")).PromoCodeState, EPromoCodeState::Invalid);
    EXPECT_EQ(rig.client.Send(CHitClaimPromoCodeRequest("tramvik")).PromoCodeState, EPromoCodeState::Valid);
    EXPECT_EQ(rig.client.Send(CHitClaimPromoCodeRequest("tramvik")).PromoCodeState, EPromoCodeState::AlreadyUsed);

    const CClaimScrewBoxRequest screwBox(EProductId::ScrewBox);
    EXPECT_EQ(rig.client.Send(screwBox).ScrewBoxData->State, EScrewBoxState::ForAd);
    EXPECT_EQ(rig.client.Send(screwBox).ScrewBoxData->State, EScrewBoxState::OnCooldown);
    EXPECT_TRUE(IsTurnedDown(rig, screwBox));

    rig.client.Wait(8 * 86'400);
    const CTransportUserInfoDto state = rig.client.Connect(ELikeABossPreset::PlayerLevel10);
    const CHitClaimSpecialRewardPackRequest pack(ESpecialRewardPack::WelcomeBack, ERegion::None);
    EXPECT_EQ(rig.client.Send(pack).ClaimedIndex, 0);
    EXPECT_TRUE(IsTurnedDown(rig, pack));

    const CHitSpecialOfferSeenRequest reveal({state.DynamicOffers.OffersSets.at(0).Offers.at(0).OfferGuid});
    EXPECT_EQ(rig.client.Send(reveal).AllClearedSpecialOffers, 1);
    EXPECT_TRUE(IsTurnedDown(rig, reveal));

    const CHitGetQuickOfferRequest quick(EQuickOfferTrigger::InstantPowerPackEpic);
    EXPECT_EQ(rig.client.Send(quick).ModifiedData->NewDynamicOffers.size(), 1u);
    EXPECT_TRUE(rig.client.Send(quick).ModifiedData->NewDynamicOffers.empty());
}

} // namespace tramvik
