/*
 * Starts the game with a clock that is hours, weeks or decades wrong, sets it right and checks
 * that nothing paid for or won has been lost, shortened or lengthened. A check usually sets the
 * server's clock and connects, so that the server meets the wrong time, then does the same with
 * the right time and compares. Some tests let the time pass with Wait and send other requests
 * instead, for a game that stays open. The fixture supplies a player in the middle of events,
 * while the other tests set up their own.
 */
#include "config/city/CityYield.h"
#include "platform/base/Random.h"
#include "platform/json/Json.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/city/BuildingHits.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/league/LeagueHits.h"
#include "protocol/minigames/MiningHits.h"
#include "protocol/minigames/SafesHits.h"
#include "protocol/passes/TransportPassDataDto.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Records.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

constexpr std::int64_t Day = CServerData::SecondsPerDay;

// A start a year ahead must not leave dates behind that lie far off once the clock is right. The
// largest limit below is 60 days, so a date from around day 365 would exceed it.
TEST(SandboxClock, ARunWithTheClockAYearAheadLeavesNoDateBehind) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    const std::int64_t now = rig.client.Now();
    rig.server.Clock().Advance(365 * Day);
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    rig.server.Arrange([](SPlayer& player) {
        for (CPlayerDataBuildingDto& building : player.state.City.Buildings) {
            for (CBuildingBonusDataDto& bonus : building.Bonuses) {
                // Puts the bonuses as far ahead as the city's yield allows, counted from the time
                // that is already a year wrong.
                bonus.LastChangeTime = player.account.lastActionTime + CCityYield::LongestLead;
            }
        }
    });
    rig.server.Clock().Set(now);

    const CTransportUserInfoDto state = rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    EXPECT_LE(state.City.CityHall.LastChangeTime, now);
    for (const CPlayerDataBuildingDto& building : state.City.Buildings) {
        for (const CBuildingBonusDataDto& bonus : building.Bonuses) {
            EXPECT_LE(bonus.LastChangeTime, now);
        }
    }
    // The limits allow for the longest each of these may still run from now, not for an exact end.
    EXPECT_LE(state.DayRefreshTime, now + 2 * Day);
    EXPECT_LE(state.TransportPass.SeasonEndTime, now + 28 * Day);
    EXPECT_GT(state.TransportPass.SeasonEndTime, now);
    EXPECT_LE(state.LiveEvents.EventEndTime, now + 60 * Day);
    EXPECT_LE(state.League->LeagueEndTime, now + 14 * Day);
    for (const auto& set : state.DynamicOffers.OffersSets) {
        EXPECT_LE(set.Offers.front().ExpirationTime, now + 60 * Day) << set.Offers.front().OfferName;
    }
}

TEST(SandboxClock, ATripOrAnUpgradeTakesNoLongerWhenTheClockGoesBack) {
    constexpr std::int64_t Length = 600;
    constexpr std::int64_t UpgradeLength = 43200;
    // Returns a reference, so that the same helper can change the stored city and read the one
    // that was served. The building has to exist.
    const auto headquarters = [](CPlayerDataCityDto& city) -> CPlayerDataBuildingDto& {
        return *FindBy(city.Buildings, &CPlayerDataBuildingDto::CityBuildingId, ECityBuildingId::Headquarters);
    };
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel19);
    // The steps are shorter than the trip, between the trip and the upgrade, and longer than both:
    // 30, 7,200 and 172,800 seconds against 600 and 43,200.
    for (const std::int64_t step : {std::int64_t{30}, std::int64_t{7200}, 2 * Day}) {
        const std::int64_t start = rig.client.Now();
        rig.server.Arrange([=](SPlayer& player) {
            CDispatcherItemDto& driver = player.state.Dispatchers.front();
            driver.Status = EDispatcherStatus::GoForMaterial;
            driver.Vehicle = player.state.Vehicles.Vehicles.front().Id;
            driver.StartTime = start;
            driver.CompletionTime = start + Length;
            headquarters(player.state.City).Level = 2;
            headquarters(player.state.City).UpgradeCompleteTime = start + UpgradeLength;
        });
        // After a step of 7,200 seconds the trip would end in 7,800 seconds if its date stayed. It
        // may take 600 at most. The clock is not put forward again, so each round begins where the
        // last one ended.
        rig.server.Clock().Advance(-step);
        CTransportUserInfoDto state = rig.client.Connect();
        EXPECT_LE(headquarters(state.City).UpgradeCompleteTime, rig.client.Now() + UpgradeLength) << step;
        const CDispatcherItemDto& driver = state.Dispatchers.front();
        EXPECT_EQ(driver.Status, EDispatcherStatus::GoForMaterial);
        EXPECT_LE(driver.CompletionTime, rig.client.Now() + Length) << step;
    }
}

TEST(SandboxClock, AMiniGamePaysWhatWasWonAlsoWhenTheClockGoesBackToBeforeItsEvent) {
    for (const ELiveEvent event : {ELiveEvent::Halloween, ELiveEvent::BigRigs}) {
        SandboxRig rig(event);
        rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        rig.server.Arrange([&](SPlayer& player) {
            CPlayerDataLiveEventsDto& held = player.state.LiveEvents;
            // Moves the beginning of the event to tomorrow, which is what a clock set back to
            // before it would see. The claim follows without another start, so the server has to
            // pay from the event it holds.
            held.EventUnlockTime = rig.client.Now() + Day;
            // Which mini game is there depends on the event that the rig was created with. In
            // both, tier 1 is marked as won and then claimed.
            if (held.SafesMiniGame) {
                held.SafesMiniGame->Tiers.front().IsCompleted = true;
            } else {
                held.MiningMiniGame->RewardTiers = {{.Tier = 1, .IsCompleted = true}};
            }
        });
        if (event == ELiveEvent::Halloween) {
            EXPECT_NO_THROW(rig.client.Send(CHitClaimSafeTierRewardRequest(1, ERegion::None)));
        } else {
            EXPECT_NO_THROW(rig.client.Send(CHitClaimMiningRewardTierRequest(1, ERegion::None)));
        }
    }
}

// Maurice is hired on day 0 and Oliver on day 8, with the game open until day 16. Maurice's week
// has to have ended on day 7, not later because the next start came so late.
TEST(SandboxClock, WhatEndsWhileTheGameStaysOpenHasStillEndedThenAtTheNextStart) {
    SandboxRig rig;
    rig.client.Connect(ELikeABossPreset::PlayerLevel50);
    rig.SetBalance(ECurrency::HardCurrency, 10'000);
    const std::int64_t end = rig.client.Now() + 7 * Day;
    for (const EProductId hire : {EProductId::DispatcherMaurice7d, EProductId::DispatcherOliver7d}) {
        rig.client.Send(CValidatePurchaseRequest({hire, std::nullopt, hire}, ERegion::None, false, -1));
        rig.client.Wait(8 * Day);
    }
    const CTransportUserInfoDto state = rig.client.Connect();
    EXPECT_EQ(FindBy(state.Dispatchers, &CDispatcherItemDto::Id, EDispatcher::Maurice)->ExpirationTime, end);
}

/// A player in the middle of a live event and of a weekend, who has paid for each pass.
class WrongClock : public testing::Test {
protected:
    // Looks for a day amid both events and then gives the player something of everything that time
    // could take away.
    WrongClock() {
        rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        const auto isAmidEvents = [&] {
            const CTransportUserInfoDto state = rig.client.Connect();
            const std::int64_t now = rig.client.Now();
            // The margins leave the live event more than three days and the weekend more than one,
            // so that neither ends by itself while a test moves on by minutes.
            return state.LiveEvents.EventUnlockTime < now && now + 3 * Day < state.LiveEvents.EventLockTime &&
                   state.WeekendMiniEvent.StartTime < now && now + Day < state.WeekendMiniEvent.EndTime;
        };
        while (!isAmidEvents()) {
            rig.server.Clock().Advance(Day);
        }
        rig.server.Arrange([](SPlayer& player) {
            for (const ECurrency tokens : {ECurrency::EventToken, ECurrency::TransportToken,
                                           ECurrency::StandaloneMiniGameToken, ECurrency::MiniGameMiningPickaxe}) {
                // The same unusual amount everywhere, by which Belongings recognizes the balances
                // that are still untouched.
                FindOrAdd(player.state.Currencies, &SCurrency::Id, tokens).Value = Paid;
            }
            player.state.WeekendMiniEvent.LeaderboardPoints = Paid;
            player.state.League->LeaguePass->LeaguePoints = Paid;
            for (const auto& track : TracksOf(player.state)) {
                track->PremiumEnabled = true;
            }
            FindOrAdd(player.state.Dispatchers, &CDispatcherItemDto::Id, EDispatcher::Caroline).ExpirationTime =
                player.account.lastActionTime + 3 * Day;
            player.state.Profile.PremiumSupport =
                CPremiumSupportEligibilityDto{.IsEligible = true, .EndTime = player.account.lastActionTime + 30 * Day};
            player.state.MessagesData.Messages = {{.Guid = "a letter",
                                                   .Reward = {{{ECurrency::HardCurrency, 50}}},
                                                   .CreationDate = player.account.lastActionTime}};
        });
    }

    // The order matters: transport, live event, league, negotiation.
    // TakesNoSeasonAwayHoweverLongTheGameWasPlayedSo lists the end times in the same order to pair
    // them with the passes.
    static std::vector<Nullable<CTransportPassDataDto>> TracksOf(const CTransportUserInfoDto& state) {
        return {state.TransportPass.Data, state.LiveEvents.TransportPassData, state.League->LeaguePass->PassData,
                state.StandaloneMiniGames.PassData};
    }

    /// All that time would take away, and when that comes.
    std::string Belongings() {
        // Connects first, so the text shows what the server makes of the save at the present time
        // of its clock. Calling this is a start of its own.
        CTransportUserInfoDto state = rig.client.Connect();
        std::string text;
        for (const auto& track : TracksOf(state)) {
            text += track ? Format("{0} {1}\n", track->FreeItems.at(0).Guid, track->PremiumEnabled) : "no pass\n";
        }
        for (const SCurrency& held : state.Currencies) {
            // A balance that was cleared or changed drops out of the text, so the comparison fails
            // without naming the expected currencies here.
            text += held.Value == Paid ? Format("{0}\n", held) : "";
        }
        for (const CChallengeDto& challenge : state.Challenges.ActiveChallenges) {
            text += challenge.Type == EChallengeType::Event ? challenge.Guid + '\n' : "";
        }
        for (const CMessageDto& letter : state.MessagesData.Messages) {
            text += letter.Reward.Rewards.empty() ? "" : letter.Guid + '\n';
        }
        text += Format("{0} {1}\n",
                       FindBy(state.Dispatchers, &CDispatcherItemDto::Id, EDispatcher::Caroline)->ExpirationTime,
                       state.Profile.PremiumSupport->EndTime);
        // Both leaderboards have to be there, as their ends are read without a check. The text is
        // meant for a time within the events that the constructor looks for.
        for (const auto& board : {state.LiveEvents.Leaderboard, state.StandaloneMiniGames.Leaderboard}) {
            text += Format("board until {0}\n", board->EndTime);
        }
        return text + Format("{0} {1} {2} {3} {4} {5}", state.WeekendMiniEvent.LeaderboardPoints,
                             state.League->LeaguePass->LeaguePoints, state.LiveEvents.EventEndTime,
                             state.TransportPass.SeasonEndTime, state.League->LeaguePass->ExpirationTime,
                             state.StandaloneMiniGames.AfterEndTime);
    }

    static constexpr int Paid = 777;
    // The first second of the year 2000 in Unix time: 10,957 days of 86,400 seconds.
    static constexpr std::int64_t Year2000 = 946'684'800;
    SandboxRig rig;
};

// One wrong time after the other, each followed by the right one. What the player owns has to read
// the same after each round.
TEST_F(WrongClock, CostsNothingOnceItIsRightAgain) {
    const std::string before = Belongings();
    std::int64_t now = rig.client.Now();
    // A day after the present negotiation has ended, for a start at a time when none is running.
    const std::int64_t betweenNegotiations = rig.State().StandaloneMiniGames.AfterEndTime + Day;
    for (const std::int64_t shown :
         {now + 25 * 3600, now - 2 * Day, Year2000, betweenNegotiations, now + 30 * Day, now - 60 * Day}) {
        rig.server.Clock().Set(shown);
        rig.client.Connect();
        // The second start works on what the first one saved, so it also shows whether the wrong
        // time is mistaken for the right one once it is in the save.
        rig.client.Connect();
        // The right time goes on by a minute per round, as it would for a player who corrects the
        // clock. The list of wrong times was worked out before the loop and does not move with it.
        now += 60;
        rig.server.Clock().Set(now);
        rig.client.Connect();
        EXPECT_EQ(Belongings(), before) << (shown - now) / 3600 << " hours ahead";
    }
}

TEST_F(WrongClock, CostsNoPassThoughItIsSetRightAFewMinutesBehind) {
    const std::int64_t now = rig.client.Now();
    rig.server.Clock().Set(now - 60 * Day);
    rig.client.Connect();
    // Ten minutes before the last right start, so the corrected time is still earlier than one the
    // save has already seen.
    rig.server.Clock().Set(now - 600);
    for (const auto& track : TracksOf(rig.client.Connect())) {
        EXPECT_TRUE(track->PremiumEnabled) << track->FreeItems.front().Guid;
    }
}

TEST_F(WrongClock, CostsNothingThoughTheNextStartIsWrongInAnotherWay) {
    const std::string before = Belongings();
    std::int64_t now = rig.client.Now();
    const std::pair<std::int64_t, std::int64_t> cases[] = {
        {now + 25 * 3600, now + 365 * Day},
        {now - 10 * Day, Year2000},
        {Year2000, now + 30 * Day},
        {now - 60 * Day, now - 10 * Day},
    };
    for (const auto& [first, second] : cases) {
        // The third start is the right one: the list is evaluated in order, and its last entry
        // moves the time on by a minute. The cases themselves were fixed with the time before the
        // loop.
        for (const std::int64_t shown : {first, second, now += 60}) {
            rig.server.Clock().Set(shown);
            rig.client.Connect();
        }
        EXPECT_EQ(Belongings(), before) << (first - now) / 3600 << " hours ahead, then " << (second - now) / 3600;
    }
}

// The wrong clock runs across the end of a season instead of leaping far beyond it. That end must
// not count once the clock is right again.
TEST_F(WrongClock, CostsNothingThoughTheGameIsPlayedOnPastAnEndThen) {
    const std::string before = Belongings();
    std::int64_t now = rig.client.Now();
    const CTransportUserInfoDto state = rig.State();
    for (const std::int64_t end : {state.TransportPass.SeasonEndTime, state.League->LeaguePass->ExpirationTime}) {
        // An hour before the end, an hour after it and three hours later, so the season ends
        // between two starts that look quite ordinary.
        for (const int hour : {-1, 1, 4}) {
            rig.server.Clock().Set(end + hour * 3600);
            rig.client.Connect();
        }
        rig.server.Clock().Set(now += 60);
        EXPECT_EQ(Belongings(), before) << (end - now) / Day << " days ahead";
    }
}

TEST_F(WrongClock, ShortensNoHireThatIsPaidForMeanwhile) {
    // Counts whole days by integer division, so a few seconds less than seven days would give 6.
    // Someone who is not held has 0 days.
    const auto daysLeft = [&](EDispatcher id) {
        const CTransportUserInfoDto state = rig.client.Connect();
        const CDispatcherItemDto* held = FindBy(state.Dispatchers, &CDispatcherItemDto::Id, id);
        return held ? (held->ExpirationTime - rig.client.Now()) / Day : 0;
    };
    rig.SetBalance(ECurrency::HardCurrency, 10'000);
    const std::int64_t now = rig.client.Now();
    for (const std::int64_t shown : {Year2000, now + 30 * Day}) {
        // Measured anew in each round, because the weeks add up: after both rounds each of the two
        // has 14 days more than at the beginning.
        const std::int64_t caroline = daysLeft(EDispatcher::Caroline);
        const std::int64_t maurice = daysLeft(EDispatcher::Maurice);
        rig.server.Clock().Set(shown);
        rig.client.Connect();
        // Caroline is already hired and gets longer, while Maurice is a second hire beside her.
        // Both are paid for while the clock is wrong.
        for (const EProductId hire : {EProductId::DispatcherCaroline7d, EProductId::DispatcherMaurice7d}) {
            rig.client.Send(CValidatePurchaseRequest({hire, std::nullopt, hire}, ERegion::None, false, -1));
        }
        rig.server.Clock().Set(now);
        EXPECT_EQ(daysLeft(EDispatcher::Caroline), caroline + 7) << shown;
        EXPECT_EQ(daysLeft(EDispatcher::Maurice), maurice + 7) << shown;
    }
}

// By the shown time, the first week is over after 8 days. With the clock set back, that week has
// not been used, so the second one has to follow it: 7 and 7 days make 14 from now.
TEST_F(WrongClock, ShortensNoHireWhileTheGameStaysOpen) {
    rig.SetBalance(ECurrency::HardCurrency, 10'000);
    const std::int64_t now = rig.client.Now();
    const auto hire = [&] {
        constexpr EProductId Hire = EProductId::DispatcherMaurice7d;
        rig.client.Send(CValidatePurchaseRequest({Hire, std::nullopt, Hire}, ERegion::None, false, -1));
    };
    hire();
    rig.client.Wait(8 * Day);
    // Lets the server answer a request at the later time without a new start, as an open game
    // would.
    rig.client.Send(CHitGetUserInfoComplementRequest());
    rig.server.Clock().Set(now);
    hire();
    const CTransportUserInfoDto state = rig.client.Connect();
    EXPECT_EQ(FindBy(state.Dispatchers, &CDispatcherItemDto::Id, EDispatcher::Maurice)->ExpirationTime, now + 14 * Day);
}

TEST_F(WrongClock, ShortensNoHireByASecondWrongStart) {
    // The days are counted from the right time, and negative ones lie before it. The weeks are
    // bought one by one on the same day.
    struct SCase {
        EDispatcher dispatcher;
        EProductId week;
        int hiredOnDay;
        int weeks;
        int nextStartOnDay;
    };
    constexpr SCase Cases[] = {
        {EDispatcher::Maurice, EProductId::DispatcherMaurice7d, 25, 2, 30},
        {EDispatcher::Maurice, EProductId::DispatcherMaurice7d, 0, 6, 30},
        {EDispatcher::Maurice, EProductId::DispatcherMaurice7d, 0, 1, 90},
        {EDispatcher::Oliver, EProductId::DispatcherOliver7d, -2, 1, -3},
        {EDispatcher::Oliver, EProductId::DispatcherOliver7d, 3, 1, -2},
    };
    const std::int64_t now = rig.client.Now();
    const auto secondsLeft = [&](EDispatcher id) {
        // Sets the clock right before it connects, so each call is a right start as well as a
        // measurement.
        rig.server.Clock().Set(now);
        const CTransportUserInfoDto state = rig.client.Connect();
        const CDispatcherItemDto* held = FindBy(state.Dispatchers, &CDispatcherItemDto::Id, id);
        return held ? held->ExpirationTime - now : 0;
    };
    // In the first case two weeks are bought on day 25. Back at the right time there have to be 14
    // more days, and a start on day 30 must not change that. The cases share one player, so each
    // compares with what was left before it.
    for (const auto& [dispatcher, week, hiredOnDay, weeks, nextStartOnDay] : Cases) {
        SCOPED_TRACE(Format("{0}, hired on day {1}, then a start on day {2}", dispatcher, hiredOnDay, nextStartOnDay));
        rig.SetBalance(ECurrency::HardCurrency, 10'000);
        const std::int64_t before = secondsLeft(dispatcher);
        rig.server.Clock().Set(now + hiredOnDay * Day);
        rig.client.Connect();
        for (int i = 0; i < weeks; ++i) {
            rig.client.Send(CValidatePurchaseRequest({week, std::nullopt, week}, ERegion::None, false, -1));
        }
        const std::int64_t hired = secondsLeft(dispatcher);
        EXPECT_EQ(hired, before + weeks * 7 * Day);
        rig.server.Clock().Set(now + nextStartOnDay * Day);
        rig.client.Connect();
        EXPECT_EQ(secondsLeft(dispatcher), hired);
    }
}

TEST_F(WrongClock, ShortensNoHireAmongOtherWrongStarts) {
    struct SCase {
        EDispatcher dispatcher;
        EProductId week;
        std::vector<int> startsUntilHired; ///< In days from now.
        std::vector<int> startsAfterwards;
    };
    const SCase cases[] = {
        {EDispatcher::Caroline, EProductId::DispatcherCaroline7d, {0}, {-60, -20}},
        {EDispatcher::Maurice, EProductId::DispatcherMaurice7d, {-60}, {}},
        {EDispatcher::Oliver, EProductId::DispatcherOliver7d, {30, -90}, {-50}},
    };
    std::int64_t now = rig.client.Now();
    const auto startOn = [&](int day) {
        rig.server.Clock().Set(now + day * Day);
        return rig.client.Connect();
    };
    rig.SetBalance(ECurrency::HardCurrency, 10'000);
    for (const auto& [dispatcher, week, startsUntilHired, startsAfterwards] : cases) {
        // Ten days pass before each case, so that Caroline's three days from the constructor are
        // over and a hire has to give exactly seven days from now.
        now += 10 * Day;
        // The last of these starts is when the hire is paid for. Oliver's week is bought on day
        // -90, after a start on day 30, and a start on day -50 follows.
        std::ranges::for_each(startsUntilHired, startOn);
        rig.client.Send(CValidatePurchaseRequest({week, std::nullopt, week}, ERegion::None, false, -1));
        std::ranges::for_each(startsAfterwards, startOn);
        const CTransportUserInfoDto state = startOn(0);
        EXPECT_EQ(FindBy(state.Dispatchers, &CDispatcherItemDto::Id, dispatcher)->ExpirationTime, now + 7 * Day)
            << EnumName(dispatcher);
    }
}

TEST_F(WrongClock, ShortensNoSeasonByASecondWrongStart) {
    // The player has already been played 25 days after this time, which makes that the first wrong
    // start. The 30 days below, five days beyond it, are the second.
    const std::int64_t now = rig.client.Now() - 25 * Day;
    const auto endsAfterStartOn = [&](std::int64_t shown) {
        rig.server.Clock().Set(shown);
        rig.client.Connect();
        rig.server.Clock().Set(now);
        const CTransportUserInfoDto state = rig.client.Connect();
        return std::pair(state.TransportPass.SeasonEndTime, state.League->LeaguePass->ExpirationTime);
    };
    // The ends are taken after the first error, and the second one must not move them.
    const auto ends = endsAfterStartOn(now);
    EXPECT_EQ(endsAfterStartOn(now + 30 * Day), ends);
}

TEST_F(WrongClock, LeavesEachLeagueItsOwnLength) {
    const std::int64_t now = rig.client.Now();
    const auto endAfterStartOn = [&](std::int64_t shown) {
        rig.server.Clock().Set(shown);
        // A copy, because the state that Connect returns is gone after this statement.
        const CLeagueDto league = *rig.client.Connect().League;
        EXPECT_EQ(league.LeagueLockTime, league.LeagueEndTime - 300);
        return league.LeagueEndTime;
    };
    const std::int64_t end = endAfterStartOn(now);
    for (const std::int64_t shown : {now - 10 * Day, Year2000, now + 20 * Day}) {
        endAfterStartOn(shown);
        // The first call goes to the wrong time and the second one back, where the league has to
        // end when it did before.
        EXPECT_EQ(endAfterStartOn(now), end) << (shown - now) / Day << " days ahead";
    }

    const std::int64_t wrongTime = now + 20 * Day;
    endAfterStartOn(wrongTime);
    // Claiming the reward at the wrong time is meant to lead to a league that belongs to that
    // time, so its length is measured from there.
    rig.client.Send(CHitClaimLeagueRewardRequest(false));
    const std::int64_t length = rig.State().League->LeagueEndTime - wrongTime;
    // At the right time that league keeps its full length, counted from now. A day later the end
    // must stay put, or the league would grow with each start.
    EXPECT_EQ(endAfterStartOn(now), now + length);
    EXPECT_EQ(endAfterStartOn(now + Day), now + length);
}

TEST_F(WrongClock, CostsNoDailyGift) {
    const std::int64_t now = rig.client.Now();
    // The next midnight in UTC. For a time 5 seconds into day 10, this is the beginning of day 11.
    const std::int64_t tomorrow = (now / Day + 1) * Day;
    const auto startOn = [&](std::int64_t shown) {
        rig.server.Clock().Set(shown);
        const CTransportUserInfoDto state = rig.client.Connect();
        EXPECT_LE(state.DayRefreshTime, shown + Day);
        return state.DailyLoginRewards.TimeToClaimNextReward;
    };
    const auto claim = [&] { rig.client.Send(CHitClaimDailyLoginRewardRequest(ERegion::None, 1)); };
    claim();
    startOn(now + 20 * Day);
    // The gift was claimed today, so the next one comes tomorrow: not again today, and not only
    // after the 20 days that the clock had shown.
    EXPECT_EQ(startOn(now + 600), tomorrow);

    // A gift claimed 20 days ahead must not block the one for the next day. After that claim, the
    // following gift comes a day later as usual.
    startOn(now + 20 * Day);
    claim();
    startOn(now + Day);
    claim();
    EXPECT_EQ(startOn(now + Day), tomorrow + Day);

    startOn(now + 20 * Day);
    claim();
    startOn(Year2000);
    // The last claim was ahead and the last start decades behind. On day 2 a gift has to be
    // waiting, so its time must not lie after the present one.
    EXPECT_LE(startOn(now + 2 * Day), now + 2 * Day);
}

// Day 30 is first seen by mistake and later comes in earnest. Nothing that was remembered from the
// mistake may take effect then.
TEST_F(WrongClock, ChangesNothingWhenTheDateComesThatItOnceShowed) {
    const std::int64_t start = rig.State().StandaloneMiniGames.AfterEndTime + Day;
    const auto startOn = [&](int day) {
        rig.server.Clock().Set(start + day * Day);
        return rig.client.Connect();
    };
    for (const int day : {0, 30, 0}) {
        startOn(day);
    }
    rig.SetBalance(ECurrency::HardCurrency, 10'000);
    constexpr EProductId Hire = EProductId::DispatcherMaurice7d;
    rig.client.Send(CValidatePurchaseRequest({Hire, std::nullopt, Hire}, ERegion::None, false, -1));
    // Passes day 30 on the way to day 38. The hire from day 0 has to keep its end on day 7
    // throughout, long after it is over too.
    for (int day = 2; day < 40; day += 2) {
        // In days. A negotiation may end this long after the day of the start at most, so none is
        // drawn out by the earlier leap.
        constexpr int LongestNegotiation = 9;
        const CTransportUserInfoDto state = startOn(day);
        EXPECT_EQ(FindBy(state.Dispatchers, &CDispatcherItemDto::Id, EDispatcher::Maurice)->ExpirationTime,
                  start + 7 * Day)
            << day;
        EXPECT_LE(state.StandaloneMiniGames.AfterEndTime, start + (day + LongestNegotiation) * Day) << day;
    }
}

// The clock is far behind at the start and is set right while the game stays open, so the
// correction reaches the server through requests and not through a start.
TEST_F(WrongClock, CostsNoPassThoughItIsSetRightInTheOpenGame) {
    std::int64_t now = rig.State().TransportPass.SeasonEndTime - Day;
    const auto startOn = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        return rig.client.Connect().TransportPass.SeasonId;
    };
    startOn(now);
    startOn(now += 2 * Day);
    // The old season ended a day after the first start, so this one, the third, is nine days after
    // that end. Its season is the one to be kept.
    const int season = startOn(now += 8 * Day);
    startOn(now - 110 * Day);
    // Covers the 110 days that the last start was behind, which brings the clock back to the right
    // time.
    rig.client.Wait(110 * Day);
    rig.client.Send(CHitClaimBonusMailRequest());
    rig.client.Send(CHitGetUserInfoComplementRequest());
    EXPECT_EQ(rig.State().TransportPass.SeasonId, season);
}

TEST_F(WrongClock, ShowsNoNegotiationAgainBetweenTwo) {
    const std::int64_t end = rig.State().StandaloneMiniGames.AfterEndTime;
    // The end itself no longer belongs to the negotiation. From there the clock leaps to a time
    // long before it, which must not show the old one again.
    for (const std::int64_t time : {end, Year2000}) {
        rig.server.Clock().Set(time);
        EXPECT_EQ(rig.client.Connect().StandaloneMiniGames.MiniGameId, EStandAloneMiniGame::None) << time;
    }
}

TEST_F(WrongClock, GivesNoNegotiationMoreTimeOnceItIsOver) {
    const auto startOn = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        return rig.client.Connect().StandaloneMiniGames;
    };
    // The second round begins with the player that the first one left, after the end of the
    // negotiation reached there.
    for (const int nextStart : {15, 19}) {
        const std::int64_t begin = rig.State().StandaloneMiniGames.AfterEndTime + 5 * Day;
        // Day 32 is the wrong start, between two right ones on day 2.
        for (const int day : {0, 2, 32, 2}) {
            startOn(begin + day * Day);
        }
        const std::int64_t now = begin + nextStart * Day;
        const CStandaloneMiniGameDto season = startOn(now);
        // However long the leap was, the negotiation found now may last nine more days at most.
        EXPECT_LE(season.AfterEndTime, now + 9 * Day) << nextStart;
        startOn(Year2000);
        // A minute later and after a start in the year 2000, it still has to be the same one.
        EXPECT_EQ(startOn(now + 60).PassData->SeasonId, season.PassData->SeasonId) << nextStart;
    }
}

TEST_F(WrongClock, GoesBackToNoEarlierPassWhenTheDateComesThatItOnceShowed) {
    const std::int64_t end = rig.State().TransportPass.SeasonEndTime;
    const auto startOn = [&](int day) {
        rig.server.Clock().Set(end + day * Day);
        return rig.client.Connect();
    };
    // For five days the clock is 27 days ahead, so the starts fall on days 23 to 27 after the end
    // of the season. The second loop passes these days again with the right time.
    for (int day = -4; day < 1; ++day) {
        startOn(day + 27);
    }
    int transportSeason = 0;
    int leagueSeason = 0;
    for (int day = 1; day < 30; ++day) {
        const CTransportUserInfoDto state = startOn(day);
        // The exchange returns the season from the day before and stores today's, so the number
        // may stay or rise but not fall. It begins with 0, which the first day compares with.
        EXPECT_GE(state.TransportPass.SeasonId, std::exchange(transportSeason, state.TransportPass.SeasonId)) << day;
        EXPECT_GE(state.League->LeaguePass->SeasonId, std::exchange(leagueSeason, state.League->LeaguePass->SeasonId))
            << day;
    }
}

// A long random walk in which the right time moves on, sometimes back, and is interrupted by a
// wrong start in each step. The passes a minute after the error have to be those from before it.
TEST_F(WrongClock, ReturnsToItsSeasonsHoweverOftenItHasLeapt) {
    const std::int64_t first = rig.client.Now();
    std::string player;
    rig.server.Arrange([&](SPlayer& held) { player = ToJson(held); });
    const auto seasonsOn = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        const CTransportUserInfoDto state = rig.client.Connect();
        std::vector<std::string> seasons;
        for (const auto& track : TracksOf(state)) {
            seasons.push_back(track ? track->FreeItems.front().Guid : "");
        }
        return seasons;
    };
    for (const int seed : {5, 17, 30}) {
        Random random(seed);
        std::int64_t now = first;
        // Each seed begins with the same player, so a failure can be repeated with that seed
        // alone.
        rig.server.Arrange([&](SPlayer& held) { held = FromJson<SPlayer>(player); });
        for (int step = 0; step < 40; ++step) {
            // Worked out in each step, since the last entry is the distance to the year 2000 and
            // the right time changes. Added to it, the sum is exactly that year.
            const std::int64_t errors[] = {random.Next(25, 200) * 3600, -2 * Day, 30 * Day, Year2000 - now};
            const auto seasons = seasonsOn(now);
            seasonsOn(now + errors[random.Next(CountOf(errors))]);
            const auto later = seasonsOn(now + 60);
            for (std::size_t i = 0; i < seasons.size(); ++i) {
                // A pass that was not there before the error is not compared, so one may appear,
                // but none may disappear or change.
                EXPECT_TRUE(seasons[i].empty() || later[i] == seasons[i])
                    << "pass " << i << " in step " << step << " of " << seed;
            }
            now += random.Next(10 * Day);
            // In a quarter of the steps the right time itself goes back by up to 50 days, though
            // not to before the first start.
            if (random.Next(4) == 0) {
                now = std::max(first, now - random.Next(50 * Day));
            }
        }
    }
}

// Tries each pair of errors, the same one twice included: 64 pairs at each of three right times.
TEST_F(WrongClock, ReturnsToItsSeasonsAfterTwoDifferentErrors) {
    const auto passesAt = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        std::vector<std::string> passes;
        for (const auto& track : TracksOf(rig.client.Connect())) {
            passes.push_back(track ? track->FreeItems.front().Guid : "");
        }
        return passes;
    };
    constexpr int Errors[] = {6, 20, 60, 400, -1, -6, -20, -60};
    // Amid all passes, later, and on the first day of the next one.
    const std::int64_t begin = rig.client.Now();
    for (const std::int64_t now : {begin, begin + 15 * Day, rig.State().TransportPass.SeasonEndTime + 3600}) {
        const auto passes = passesAt(now);
        // Saved after the start at the right time, so that each pair begins with the same player
        // and the same passes.
        std::string player;
        rig.server.Arrange([&](SPlayer& held) { player = ToJson(held); });
        for (const int first : Errors) {
            for (const int second : Errors) {
                passesAt(now + first * Day);
                passesAt(now + second * Day);
                const auto later = passesAt(now + 60);
                for (std::size_t pass = 0; pass < passes.size(); ++pass) {
                    EXPECT_TRUE(passes[pass].empty() || later[pass] == passes[pass])
                        << "pass " << pass << " on day " << (now - begin) / Day << " after " << first << " and "
                        << second;
                }
                // Without this, the errors of earlier pairs would add up, and the message would
                // blame the wrong two.
                rig.server.Arrange([&](SPlayer& held) { held = FromJson<SPlayer>(player); });
            }
        }
    }
}

TEST_F(WrongClock, TakesNoPassAwayThatAnErrorHadOnceBegun) {
    // In days from the end of the first pass. The next one is held on day 1, and still has days left in the end.
    const std::vector<int> cases[] = {{6, 230, -3, -1, 1, 5, 8},
                                      {60, -3, 1, 7, -63, 7},
                                      {1, 60, -2, 0, 3},
                                      {-18, -2, 1, 7, -90, -150, 7},
                                      {-18, -2, 1, 7, -120, -60, 7}};
    const std::int64_t now = rig.client.Now();
    std::string player;
    rig.server.Arrange([&](SPlayer& held) { player = ToJson(held); });
    for (const bool isLeague : {false, true}) {
        const CTransportUserInfoDto first = rig.State();
        const std::int64_t end =
            isLeague ? first.League->LeaguePass->ExpirationTime : first.TransportPass.SeasonEndTime;
        for (const std::vector<int>& starts : cases) {
            std::map<int, int> seasons;
            // A day that comes twice keeps the season of its last start. In the second case, day 7
            // is compared as it is after the leap to day -63.
            for (const int day : starts) {
                // An hour into the day, so that a start does not fall on the very second in which
                // a season ends.
                rig.server.Clock().Set(end + day * Day + 3600);
                const CTransportUserInfoDto state = rig.client.Connect();
                seasons[day] = isLeague ? state.League->LeaguePass->SeasonId : state.TransportPass.SeasonId;
                EXPECT_LE(state.League->LeaguePass->StartTime, rig.client.Now()) << "It would be new for days";
            }
            // Each list has to contain day 1. Otherwise the map would add it with season 0, and
            // the comparison would mean nothing.
            EXPECT_EQ(seasons[starts.back()], seasons[1]) << (isLeague ? "league" : "transport") << starts.front();
            // The next case, and the run for the league, begin with the untouched player and the
            // right time.
            rig.server.Arrange([&](SPlayer& held) { held = FromJson<SPlayer>(player); });
            rig.server.Clock().Set(now);
        }
    }
}

// Here the season from the wrong clock is the one to keep. After 45 daily starts that were 400
// days ahead, it has been played for weeks, and setting the clock right must not replace it.
TEST_F(WrongClock, LeavesThePassThatBeganSoOnceItIsRightAfterWeeks) {
    std::int64_t now = rig.client.Now();
    const auto seasonOn = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        return rig.client.Connect().TransportPass.SeasonId;
    };
    int season = 0;
    for (int day = 0; day < 45; ++day, now += Day) { // Its first pass ends on the way.
        season = seasonOn(now + 400 * Day);
    }
    EXPECT_EQ(seasonOn(now), season);
}

TEST_F(WrongClock, ShortensNoBoosterThatGoesWithItsSeason) {
    const std::int64_t start = rig.State().StandaloneMiniGames.AfterEndTime + 6 * Day;
    // Gives 0 if there is no booster. The start has to fall within a negotiation, as that is
    // dereferenced.
    const auto boosterEndsAfterStartOn = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        const CTransportUserInfoDto state = rig.client.Connect();
        const auto& boosters = state.StandaloneMiniGames.DeliveryNegotiation->ActiveBoosters;
        return boosters.empty() ? 0 : boosters.front().FinishTime;
    };
    // Needed before the booster is written, because it is this start that brings the negotiation
    // into which it goes.
    boosterEndsAfterStartOn(start);
    const std::int64_t end = start + Day;
    rig.server.Arrange([=](SPlayer& player) {
        player.state.StandaloneMiniGames.DeliveryNegotiation->ActiveBoosters = {
            {EStandaloneMiniGameBooster::Recharge, end}};
    });
    EXPECT_EQ(boosterEndsAfterStartOn(start + 60), end);
    for (const int day : {-8, 30}) {
        rig.server.Clock().Set(start + day * Day);
        rig.client.Connect();
        // Neither an error backwards nor one beyond the negotiation may move the end. The booster
        // has almost its whole day left at each check.
        EXPECT_EQ(boosterEndsAfterStartOn(start + 120), end) << day;
    }
}

// Plays for some days with a wrong clock, then for 60 days with the right one. No season seen at
// the right time may disappear before the end that it first had.
TEST_F(WrongClock, TakesNoSeasonAwayHoweverLongTheGameWasPlayedSo) {
    struct SCase {
        int daysAhead;
        int daysPlayed;
        int pause;
    };
    constexpr SCase Cases[] = {{20, 3, 1}, {6, 15, 3}, {20, 45, 7}, {-20, 3, 1}};
    const auto seasonsOn = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        const CTransportUserInfoDto state = rig.client.Connect();
        // In the order of TracksOf, which the loop below relies on.
        const std::int64_t ends[] = {state.TransportPass.SeasonEndTime, state.LiveEvents.EventEndTime,
                                     state.League->LeaguePass->ExpirationTime, state.StandaloneMiniGames.AfterEndTime};
        std::map<std::string, std::int64_t> seasons;
        for (const std::int64_t* end = ends; const auto& track : TracksOf(state)) {
            if (track) {
                seasons[track->FreeItems.front().Guid] = *end;
            }
            // Goes on even if there is no pass, or the passes after the gap would get the wrong
            // ends.
            ++end;
        }
        return seasons;
    };
    for (const auto& [daysAhead, daysPlayed, pause] : Cases) {
        SCOPED_TRACE(Format("{0} days ahead for {1} days, then a start every {2}", daysAhead, daysPlayed, pause));
        std::int64_t now = rig.client.Now();
        auto seasons = seasonsOn(now);
        for (const std::int64_t end = now + daysPlayed * Day; now < end; now += Day) {
            // What is held at the wrong times is not recorded, as those seasons are not promised
            // to the player.
            seasonsOn(now + daysAhead * Day);
        }
        for (const std::int64_t end = now + 60 * Day; now < end; now += pause * Day) {
            const auto held = seasonsOn(now);
            for (const auto& [season, seasonEnd] : seasons) {
                // A season may be absent once its end has come. Until then it has to be found in
                // each right start, however many days lie between them.
                EXPECT_TRUE(seasonEnd <= now || held.contains(season)) << (seasonEnd - now) / Day << " days too early";
            }
            // Does not overwrite an entry, so a season that is later shown with an earlier end is
            // still expected until the first one.
            seasons.insert(held.begin(), held.end());
        }
    }
}

TEST_F(WrongClock, GivesAPassItsEndBackThatWasPlayedEarlier) {
    const auto seasonOn = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        return rig.client.Connect().StandaloneMiniGames;
    };
    std::int64_t now = rig.State().StandaloneMiniGames.StartTime;
    // Two starts, on days 1 and 14 after the beginning of the negotiation.
    for (const int days : {1, 13}) { // Six days earlier, the last one had a day left.
        seasonOn(now += days * Day);
    }
    const CStandaloneMiniGameDto season = seasonOn(now);
    // The clock is six days behind for three days, so days 8, 9 and 10 are played again. On day 17
    // the pass has to have the end that it had on day 14.
    for (int day = 0; day < 3; ++day, now += Day) {
        seasonOn(now - 6 * Day);
    }
    EXPECT_EQ(seasonOn(now).AfterEndTime, season.AfterEndTime);
}

TEST_F(WrongClock, LetsAHireBeginOnceItIsRightIfItWasYearsBehind) {
    rig.SetBalance(ECurrency::HardCurrency, 10'000);
    const std::int64_t now = rig.client.Now();
    rig.server.Arrange([=](SPlayer& player) {
        // Her last hire ended 20 days ago, but seen from the year 2000 that end is far ahead. The
        // two weeks must not be added to it, which would give an end six days before now, but have
        // to begin at the right time.
        FindBy(player.state.Dispatchers, &CDispatcherItemDto::Id, EDispatcher::Caroline)->ExpirationTime =
            now - 20 * Day;
    });
    rig.server.Clock().Set(Year2000);
    rig.client.Connect();
    for (int week = 0; week < 2; ++week) {
        constexpr EProductId Hire = EProductId::DispatcherCaroline7d;
        rig.client.Send(CValidatePurchaseRequest({Hire, std::nullopt, Hire}, ERegion::None, false, -1));
    }
    rig.server.Clock().Set(now);
    const CTransportUserInfoDto state = rig.client.Connect();
    EXPECT_EQ(FindBy(state.Dispatchers, &CDispatcherItemDto::Id, EDispatcher::Caroline)->ExpirationTime,
              now + 14 * Day);
}

TEST_F(WrongClock, LeavesMailAndTaxesThoughAHouseIsPutAwayOrTakenOutMeanwhile) {
    const std::int64_t now = rig.client.Now();
    // A copy that outlives the loop, because the reference to the house points into it. A house
    // with mail has to be there.
    const std::vector<CPlayerDataBuildingDto> buildings = rig.State().City.Buildings;
    const CPlayerDataBuildingDto& house = *std::ranges::find_if(buildings, [](const CPlayerDataBuildingDto& building) {
        return FindBy(building.Bonuses, &CBuildingBonusDataDto::BoostId, EBuildingReward::PostalPackage);
    });
    for (const std::int64_t shown : {Year2000, now - 2 * Day, now + 30 * Day}) {
        rig.server.Clock().Set(shown);
        rig.client.Connect();
        // Puts the house away at the wrong time and takes it out at the right one, so the time
        // between the two is years long or negative.
        rig.client.Send(CMoveBuildingToStashRequest(house.BuildingId));
        rig.server.Clock().Set(now);
        rig.client.Connect();
        rig.client.Send(CMoveBuildingFromStashRequest(house.Position2D, house.RotationY, house.BuildingId));
        const CTransportUserInfoDto state = rig.client.Connect();
        const auto& bonuses =
            FindBy(state.City.Buildings, &CPlayerDataBuildingDto::BuildingId, house.BuildingId)->Bonuses;
        const auto& mail = *FindBy(bonuses, &CBuildingBonusDataDto::BoostId, EBuildingReward::PostalPackage);
        // A negative span must not turn into a negative reward, and no date may remain that lies
        // in the future.
        EXPECT_GE(mail.CurrentRewardValue, 0) << shown;
        EXPECT_LE(mail.LastChangeTime, now) << shown;

        rig.server.Clock().Set(shown);
        rig.client.Connect();
        rig.client.Send(CMoveBuildingToStashRequest(house.BuildingId));
        // Negative when the shown time is ahead, so the clock is then turned back while the game
        // stays open.
        rig.client.Wait(now - shown);
        rig.client.Send(CMoveBuildingFromStashRequest(house.Position2D, house.RotationY, house.BuildingId));
        EXPECT_GE(rig.State().City.CityHall.CurrentReward, 0) << shown << ", set right in the open game";
    }
}

TEST_F(WrongClock, LengthensNoCooldownThoughSettingItRightTakesMinutes) {
    constexpr int Minutes = 60;
    const std::int64_t now = rig.client.Now();
    rig.server.Clock().Advance(60 * Day);
    rig.client.Connect();
    rig.server.Arrange([](SPlayer& player) {
        player.state.RemainingAds = {{EAdType::DispatcherJacob, -1, player.account.lastActionTime + 240 * Minutes}};
    });
    // Setting the clock right has taken five minutes. They count as waiting, so 235 of the 240
    // minutes are left and the end stays 240 minutes after the time before the error.
    rig.server.Clock().Set(now + 5 * Minutes);
    EXPECT_EQ(rig.client.Connect().RemainingAds.front().NextUseTime, now + 240 * Minutes);
}

TEST_F(WrongClock, LetsAVideoWithoutACooldownPayInTheYear2000) {
    // The first claim leaves its time in the save. Seen from the year 2000 that lies in the
    // future, and it must not make the second claim wait.
    rig.client.Send(CHitClaimBonusMailRequest());
    rig.server.Clock().Set(Year2000);
    rig.client.Connect();
    rig.client.Send(CHitClaimBonusMailRequest());
    EXPECT_EQ(rig.server.Refusals(), std::vector<std::string>());
}

TEST_F(WrongClock, KeepsWhatWasPaidForTheNextSeasonUntilThatComes) {
    const std::int64_t now = rig.client.Now();
    // Longer than a season of 28 days, so this start is certain to find the next one, which is
    // then paid for.
    rig.server.Clock().Advance(30 * Day);
    const int nextSeason = rig.client.Connect().TransportPass.SeasonId;
    rig.server.Arrange([](SPlayer& player) { player.state.TransportPass.Data->PremiumEnabled = true; });
    rig.server.Clock().Set(now);
    // Back at the right time the old season goes on, and the paid one has to wait for this end.
    const std::int64_t end = rig.client.Connect().TransportPass.SeasonEndTime;

    rig.server.Clock().Set(end);
    const CTransportPassDto pass = rig.client.Connect().TransportPass;
    EXPECT_EQ(pass.SeasonId, nextSeason);
    EXPECT_TRUE(pass.Data->PremiumEnabled);
    // The season that was paid for gets its full 28 days from its real beginning, not what was
    // left of it at the wrong time.
    EXPECT_EQ(pass.SeasonEndTime, end + 28 * Day);
    for (std::int64_t time = end; time < pass.SeasonEndTime; time += 2 * Day) {
        rig.server.Clock().Set(time);
        EXPECT_TRUE(rig.client.Connect().TransportPass.Data->PremiumEnabled);
    }
    rig.server.Clock().Set(pass.SeasonEndTime);
    // The payment is for one season. The one that follows begins without it.
    EXPECT_FALSE(rig.client.Connect().TransportPass.Data->PremiumEnabled);
}

TEST_F(WrongClock, GoesOnWithTheNegotiationThatWasPaidForOnceItsOwnIsOver) {
    const std::int64_t now = rig.client.Now();
    const std::int64_t end = rig.State().StandaloneMiniGames.AfterEndTime;
    const auto passAt = [&](std::int64_t time) {
        rig.server.Clock().Set(time);
        return *rig.client.Connect().StandaloneMiniGames.PassData;
    };
    // Six days after the end, the next negotiation is running. It is paid for there, before the
    // clock goes back.
    const int next = passAt(end + 6 * Day).SeasonId;
    rig.server.Arrange([](SPlayer& player) { player.state.StandaloneMiniGames.PassData->PremiumEnabled = true; });
    EXPECT_NE(passAt(now).SeasonId, next);
    // Without a payment, no negotiation is shown at this moment, as
    // ShowsNoNegotiationAgainBetweenTwo checks. The one that was paid for has to go on without
    // such a gap.
    const CTransportPassDataDto pass = passAt(end);
    EXPECT_EQ(pass.SeasonId, next);
    EXPECT_TRUE(pass.PremiumEnabled);
}

TEST(SandboxClock, SeasonsFollowEachOtherThoughTheCompanyBeganWithAWrongClock) {
    constexpr std::int64_t Year2000 = 946'684'800;
    const std::int64_t now = SandboxRig().client.Now();
    // One company begins 400 days ahead and is then set right. The other begins in the year 2000
    // and stays there.
    for (const auto& [begin, later] : {std::pair{now + 400 * Day, now}, std::pair{Year2000, Year2000}}) {
        SCOPED_TRACE(begin);
        SandboxRig rig;
        rig.server.Clock().Set(begin);
        rig.client.Connect();
        int season = 0;
        // Five starts over 64 days. With seasons of 28 days, days 0 and 16 fall into the first, 32
        // and 48 into the second and 64 into the third, so the number has to be 3.
        for (int day = 0; day <= 64; day += 16) {
            rig.server.Clock().Set(later + day * Day);
            season = rig.client.Connect().TransportPass.SeasonId;
        }
        EXPECT_EQ(season, 3);
    }
}

} // namespace
} // namespace tramvik::sandbox
