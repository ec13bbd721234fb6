#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "core/root/BaseGameShortcut.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/OfferShop.h"
#include "menus/leaderboard/LeaderboardRewardsItem.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/input/Input.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Hit.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/ReportStandIns.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/goto/GoToPasses.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <algorithm>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {

namespace {

JourneyOptions InEvent(ELiveEvent event, std::function<void(sandbox::SPlayer&)> arrange = {}) {
    return {.preset = ELikeABossPreset::PlayerLevel50, .event = event, .arrange = std::move(arrange)};
}

const CPlayerDataLiveEventsManager& EventOf(Journey& game) {
    return *game.Managers().LiveEvents;
}

void SleepUntil(Journey& game, std::int64_t time) {
    game.Skip(static_cast<double>(time - CBaseGameShortcut::EpochTime()));
    game.Wait(2);
}

/// The views of the track's first tiers are made from the right.
std::string ClaimButtonOf(int tier) {
    return Format("MiniGameRewards/Claim#{0}", 5 - tier);
}

/// The unclaimed event challenges, in the order of their cards.
std::vector<std::string> ChallengesOf(Journey& game) {
    CPlayerDataChallengesManager::Buffer challenges(10);
    game.Managers().Challenges->GetChallengesByType(EChallengeType::Event, challenges);
    std::vector<std::string> guids;
    for (const auto& challenge : challenges) {
        guids.push_back(challenge->Data->Guid);
    }
    return guids;
}

/// Completes an event challenge, which `next` will follow. Returns its guid.
std::string CompleteOneBefore(sandbox::SPlayer& player, EChallengeId next) {
    auto& challenges = player.state.Challenges.ActiveChallenges;
    std::erase_if(challenges, [next](const CChallengeDto& each) { return each.Id == next; });
    const auto plain = std::ranges::find_if(challenges, [](const CChallengeDto& each) {
        return each.Type == EChallengeType::Event && !each.IsPremiumOnly;
    });
    plain->ProgressPoints = plain->TargetProgressPoints;
    const auto& category =
        CConfigStatic::LiveEvents().GetEventConfig(player.state.LiveEvents.LiveEventId)->AllEventChallenges.front();
    int& position = player.events.eventChallengesSet;
    while (category.GetNext(position).ChallengeId != next) {
        ++position;
    }
    return plain->Guid;
}

void ExpectProgress(Journey& game, EChallengeId id, int points) {
    const std::vector<CChallengeDto> challenges = game.Server().Player().state.Challenges.ActiveChallenges;
    const auto held = std::ranges::find(challenges, id, &CChallengeDto::Id);
    ASSERT_NE(held, challenges.end());
    EXPECT_EQ(held->ProgressPoints, points);
    EXPECT_EQ(game.Managers().Challenges->GetChallenge(held->Guid)->Data->ProgressPoints.LocalValue, points);
}

constexpr EVehicleId OldTruck = EVehicleId::Petercar351;

void UpgradeOldTruck(Journey& game) {
    CPlayerDataVehiclesManager& fleet = *game.Managers().Vehicles;
    ASSERT_TRUE(fleet.RequestVehicleUpgrade(OldTruck, fleet.GetNextUpgrade(*fleet.GetVehicle(OldTruck))));
}

/// One in the second before `time` and one in its own, which travel together if nothing parts them.
void UpgradeBeforeAndAt(Journey& game, std::int64_t time) {
    for (const std::int64_t second : {time - 1, time}) {
        game.WaitUntil([second] { return CBaseGameShortcut::EpochTime() == second; }, "the second of an upgrade", 60);
        UpgradeOldTruck(game);
    }
}

} // namespace

TEST(LiveEventMenu, AnAnnouncedEventUnlocksWhileItIsOpen) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2027, 10, 4, 12}});
    ASSERT_TRUE(EventOf(game).IsPendingUnlock());
    for (const char* time : {"LiveEventHud/Time", "LiveEventTag/Time"}) {
        EXPECT_THAT(game.Text(time), testing::StartsWith(Tr("LiveEvent.Button.StartsIn") + "\n"));
    }
    game.Shot("live-event-announced-hud");
    game.Tap("LiveEventHud");
    game.WaitFor("LiveEvent/Overlay/When");
    game.Shot("live-event-announced");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    EXPECT_TRUE(game.Sees(Tr("Menu.LiveEvent.Tab.Locked")));

    game.Wait(2);
    game.Tap("LiveEvent/BuyPremium");
    game.Tap("BuyEventPass/Premium/Buy");
    EXPECT_TRUE(game.Sees(Tr("Menu.LiveEvent.Buy.Locked")));
    game.Shot("live-event-pass-locked");
    game.Tap("BuyEventPass/Close");

    // A sleep does not end on the very second.
    SleepUntil(game, EventOf(game).EventUnlockTime() + 100);
    EXPECT_FALSE(game.Sees("LiveEvent/Overlay/When"));
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.WaitFor("LiveEvent/NotJoined");
}

TEST(LiveEventMenu, TheHallOpensItItsLockTimeCoversTheChallengesAndItsEndClosesIt) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    game.Drag({900, 300}, {600, 500});
    game.Tap("LiveEventTag/Content");
    game.Tap("LiveEvent/Tabs/Challenges");
    SleepUntil(game, EventOf(game).EventLockTime());
    game.WaitFor("LiveEvent/Overlay/When");
    game.Shot("live-event-ended");
    game.Tap("LiveEvent/MiniGameRewards");
    game.Wait(8);
    game.Shot("live-event-ended-track");
    EXPECT_TRUE(game.Sees("MiniGameRewards/BackToCurrent")) << "It has run to its end";
    SleepUntil(game, EventOf(game).EventEndTime());
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::LiveEvent));
    EXPECT_FALSE(game.Sees("LiveEventHud"));
}

TEST(LiveEventMenu, OneWithoutALeaderboardHasNoTabForIt) {
    Journey game(InEvent(ELiveEvent::Easter));
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Challenges");
    game.Wait(1);
    game.Shot("live-event-without-leaderboard");
    EXPECT_FALSE(game.Sees("LiveEvent/Tabs/Leaderboard"));
}

TEST(LiveEventMenu, ALeaderboardThatClosesWithoutThePlayerCountsNoMore) {
    Journey game(InEvent(ELiveEvent::GoldRush));
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.Tap("LiveEventLeaderboardRewards/Close");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("LeaderboardPage/Countdown"));
    SleepUntil(game, EventOf(game).EventLockTime());
    game.Tap("LiveEventLeaderboardRewards/Close");
    game.Wait(1);
    for (const bool isOpenedAnew : {false, true}) {
        if (isOpenedAnew) {
            game.Tap("LiveEvent/Tabs/Rewards");
            game.Tap("LiveEvent/Tabs/Leaderboard");
            game.Wait(1);
        }
        SCOPED_TRACE(isOpenedAnew);
        game.Shot("live-event-leaderboard-closed");
        EXPECT_TRUE(game.Sees(Tr("LiveEvent.Leaderboard.Ended")));
        EXPECT_FALSE(game.Sees("LeaderboardPage/Countdown"));
    }
}

TEST(LiveEventMenu, WhateverIsOpenOverItEndsWithIt) {
    const struct {
        EGlobalMenuId menu;
        std::vector<std::string> way;
    } windows[] = {
        {EGlobalMenuId::ConfirmHardCurrency, {"Tabs/Rewards", "RewardsPage/SkipTier"}},
        {EGlobalMenuId::LiveEventBuyPremium, {"BuyPremium"}},
        {EGlobalMenuId::SkipMenu, {"Tabs/Challenges", "Discard#2"}},
        {EGlobalMenuId::MiniGameBoosters, {"Tabs/MiniGame", "Pickaxe/More"}},
        {EGlobalMenuId::AutoMining, {"Tabs/MiniGame", "Auto/AutoMining"}},
        {EGlobalMenuId::LiveEventLeaderboardRewards, {"Tabs/Leaderboard"}},
    };
    for (const auto& [menu, way] : windows) {
        SCOPED_TRACE(way.back());
        Journey game(InEvent(ELiveEvent::BigRigs));
        game.Tap("LiveEventHud");
        for (const std::string& button : way) {
            game.Tap("LiveEvent/" + button);
            game.Wait(1);
        }
        ASSERT_TRUE(IsShown(game, menu));
        SleepUntil(game, EventOf(game).EventEndTime());
        EXPECT_FALSE(IsShown(game, menu));
        EXPECT_FALSE(IsShown(game, EGlobalMenuId::LiveEvent));
    }
}

TEST(LiveEventMenu, AVideoThatOutlastsItIsNotCountedAsADiscard) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    const std::int64_t end = EventOf(game).EventLockTime();
    PassTimeUntil(game, end - 30);
    Rearrange(game, [end](sandbox::SPlayer& player) {
        player.state.LiveEvents.NextAvailableChallengeDiscardTime = end + 3600;
    });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Challenges");
    game.Tap("LiveEvent/Discard#2");
    game.Tap("SkipMenu/DiscardForAd");
    game.Skip(30);
    game.WaitUntil([] { return !IsStandInShowing(); }, "the end of the video");
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::SkipMenu));
    ReconnectAndCompare(game);
}

TEST(LiveEventMenu, ARivalsProfileClosesWithIt) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 40}); });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.Tap("LiveEventLeaderboardRewards/Close");
    game.Tap("LiveEvent/Player#2");
    game.WaitUntil([&] { return IsShown(game, EGlobalMenuId::LeaguePlayerDetail); }, "the profile");
    SleepUntil(game, EventOf(game).EventEndTime());
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::LeaguePlayerDetail));
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::LiveEvent));
}

TEST(LiveEventMenu, ItsLastDayStillSellsThePassAndAnnouncesTheLastChanceForItsVehicle) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    PassTimeUntil(game, EventOf(game).EventLockTime() + 60);
    Rearrange(game, [](sandbox::SPlayer& player) {
        SellOffers(player, "Last", EDynamicOfferType::EventVehicle,
                   {{.Vehicles = {EVehicleId::Concorde}, .Price = OfferForMoney}});
    });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/MiniGame");
    game.Tap("LiveEvent/Auto/AutoMining");
    game.Tap("AutoMining/Start");
    game.WaitFor("BuyEventPass/Premium");
    game.Tap("BuyEventPass/Close");
    game.Tap("AutoMining/Close");
    game.Tap("LiveEvent/Close");

    game.Tap("ShopHud");
    ScrollToCard(game, "ConcordeOffer");
    game.WaitFor("ConcordeOffer/LastChance");
    game.Shot("offers-last-chance");
}

TEST(LiveEventMenu, ChallengesInViewAtMidnightStillCount) {
    Journey game(InEvent(ELiveEvent::GoldRush));
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Challenges");
    game.Skip(24 * 3600);
    game.Settle();
    CPlayerDataChallengesManager::Buffer challenges(10);
    game.Managers().Challenges->GetChallengesByType(EChallengeType::Event, challenges);
    const auto plain =
        std::ranges::find_if(challenges, [](const auto& each) { return !each->Data->IsPremiumChallenge; });
    const auto& challenge = *(*plain)->Data;
    game.Managers().Challenges->IncreaseChallengeProgress(challenge.Id, challenge.TargetProgressPoints);
    game.WaitFor("LiveEvent/Claim");
}

TEST(LiveEventMenu, OnceItIsOverItSellsWhatIsLeftOfItsCrates) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    SleepUntil(game, EventOf(game).EventLockTime());
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Challenges");
    game.WaitFor("LiveEvent/LastOffer/Offer/Buy");
    game.Shot("live-event-last-offer");
    const int cash = game.Balance(ECurrency::HardCurrency);
    PayInStore(game, "LiveEvent/LastOffer/Offer/Buy");
    for (int crate = 0; crate < 3; ++crate) {
        game.Tap("OpenCrate");
    }
    game.Tap("LeaveCrates");
    game.WaitFor("LiveEvent/LastOffer/Offer/Buy");
    EXPECT_GT(game.Balance(ECurrency::HardCurrency), cash);
    EXPECT_EQ(game.Text("LiveEvent/LastOffer/Offer/BuysLeft"), Tr("Generic.AvailableCount", 2));
    game.Shot("live-event-last-offer-bought");
}

TEST(LiveEventMenu, ItsCratesHoldItsVehiclesAfterItsEndToo) {
    const struct {
        DateTime opened;
        ELiveEvent event;
    } cases[] = {{{2026, 3, 15, 12}, ELiveEvent::StPatricksDay}, {{2026, 5, 10, 12}, ELiveEvent::None}};
    for (const auto& [opened, event] : cases) {
        SCOPED_TRACE(EnumName(event));
        Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 3, 10, 12}});
        ASSERT_EQ(EventOf(game).ActiveLiveEvent(), ELiveEvent::FreedomFight);
        // Another crate would follow these.
        Rearrange(game, [](sandbox::SPlayer& player) {
            player.state.LiveEvents.TransportPassData->FreeItems.front().IsFreeRewardClaimed = true;
        });
        SleepUntil(game, EventOf(game).EventLockTime());
        game.Tap("LiveEventHud");
        game.Tap("LiveEvent/Tabs/Challenges");
        PayInStore(game, "LiveEvent/LastOffer/Offer/Buy");
        game.WaitFor("OpenCrate");

        game.Skip(static_cast<double>(opened.UnixSeconds() - CBaseGameShortcut::EpochTime()));
        game.Restart();
        ASSERT_EQ(EventOf(game).ActiveLiveEvent(), event);
        game.WaitUntil([&] { return game.CanTap("OpenCrate"); }, "the first of three crates");
        game.Shot(Format("crate-of-past-event-{0}", event));
        for (int crate = 0; crate < 3; ++crate) {
            game.Tap("OpenCrate");
            game.WaitUntil([&] { return game.Get<CCrateOpeningManager>().State() == ECrateOpeningState::Shard; },
                           "the shard");
        }
        game.Tap("LeaveCrates");
        game.WaitUntilInGame();

        ReconnectAndCompare(game);
        int shards = 0;
        for (const auto& [vehicle, count] : game.Server().Player().state.Vehicles.VehicleShards) {
            EXPECT_EQ(CConfigStatic::Vehicles().RequireVehicle(vehicle).LiveEvent, ELiveEvent::FreedomFight);
            shards += count;
        }
        EXPECT_EQ(shards, 3);
    }
}

TEST(LiveEventMenu, APassRewardIsClaimedAndATierSkipped) {
    Journey game(InEvent(ELiveEvent::GoldRush));
    game.Tap("LiveEventHud");
    game.WaitFor("LiveEvent/RewardsPage");
    game.Wait(1);
    game.Shot("live-event-pass");
    EXPECT_TRUE(game.Sees("Tier3/Tier/Number"));
    EXPECT_FALSE(game.Sees("Tier4/Tier/Number")) << "the way to the next special reward lies over it";
    game.Tap("LiveEvent/RewardsPage/Claim");
    game.Settle();
    EXPECT_EQ(EventOf(game).RewardsReady(), 0);

    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Tap("LiveEvent/RewardsPage/SkipTier");
    game.Tap("ConfirmHardCurrency/Confirm");
    game.Settle();
    EXPECT_LT(game.Balance(ECurrency::HardCurrency), cash);
    EXPECT_EQ(EventOf(game).RewardsReady(), 1);
    game.Wait(2);
    game.Shot("live-event-tier-skipped");
    ReconnectAndCompare(game);
    EXPECT_EQ(EventOf(game).RewardsReady(), 1);
}

TEST(LiveEventMenu, FindPointsAtTheLockedChallengeTooWhichLeadsToThePass) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    Navigate(game, std::make_shared<CGoToLiveEvent>()->SetChallenges());
    game.Shot("live-event-find");
    const auto& locked = CConfigStatic::LiveEvents().GetEventConfig(ELiveEvent::BigRigs)->FirstPremiumChallenge;
    EXPECT_TRUE(ArrowPointsAt(game, EnumName(locked.ChallengeId) + "/Buttons"));
    EXPECT_TRUE(game.Sees(EnumName(locked.ChallengeId) + "/GetPremium"));
    EXPECT_FALSE(game.Sees(EnumName(locked.ChallengeId) + "/Discard")) << "Another locked one would come";
    game.Tap("LiveEvent/GetPremium");
    game.WaitFor("BuyEventPass/PremiumWithBonus");
    game.Wait(1);
    game.Shot("live-event-buy");
    EXPECT_TRUE(ArrowPointsAt(game, "BuyEventPass/PremiumWithBonus/Buy"));
    game.Tap("BuyEventPass/MiniGameRewards");
    game.Wait(2);
    game.Shot("live-track-parade");
    game.Tap("MiniGameRewards/Close");

    const int tokens = game.Balance(ECurrency::EventToken);
    PayInStore(game, "BuyEventPass/PremiumWithBonus/Buy");
    game.WaitUntil([&] { return EventOf(game).IsExtraPremiumEnabled(); }, "the pass is bought");
    game.Wait(2);
    game.Shot("live-event-premium");
    EXPECT_EQ(game.Balance(ECurrency::EventToken), tokens + EventOf(game).PremiumBonusTokens());
    EXPECT_FALSE(game.Sees("LiveEvent/GetPremium"));
    ReconnectAndCompare(game);
    EXPECT_TRUE(EventOf(game).IsExtraPremiumEnabled());
    // As a promotion asks, which may outlive the purchase.
    Navigate(game, std::make_shared<CGoToLiveEvent>()->SetBuyPremiumPass(false));
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::LiveEventBuyPremium));
}

TEST(LiveEventMenu, ThePassShowsItsTopPrizeToo) {
    Journey game(InEvent(ELiveEvent::VisionaryInventions));
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/BuyPremium");
    game.Wait(1);
    game.Shot("live-event-top-prize");

    // The strip passes by on its own until its scrollbar is taken.
    const Vec2 bar = game.MiddleOf("Rewards/Items/Scrollbar");
    game.Drag(bar, bar + Vec2(600, 0));
    EXPECT_GT(game.Find("Rewards/Items").Get<ScrollRect>().NormalizedPosition().x, 0.99f);

    game.Tap("BuyEventPass/TopPrize/Eye");
    game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the preview");
    const std::vector<std::string> previews = game.Services().analytics->Events("OpenPreview");
    ASSERT_EQ(previews.size(), 1U);
    EXPECT_EQ(previews.front(), R"({"Source":"BuyLiveEventMenu","Target":"TurboGlider"})");
}

TEST(LiveEventMenu, TheShopAdvertisesThePassOfTheEvent) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    game.Tap("ShopHud");
    ScrollToCard(game, "LiveEventsPassPromotion");
    game.Tap("LiveEventsPassPromotion/Cover");
    game.Wait(1);
    game.Shot("live-event-pass-in-shop");
    game.Tap("LiveEventsPassPromotion/GoTo");
    game.WaitFor("BuyEventPass/PremiumWithBonus");
}

TEST(LiveEventMenu, AChallengeIsClaimedAndThreeAreDiscarded) {
    Journey game(InEvent(ELiveEvent::GoldRush));
    std::string begunCard;
    Rearrange(game, [&](sandbox::SPlayer& player) {
        Give(player, {ECurrency::HardCurrency, 15});
        auto& challenges = player.state.Challenges.ActiveChallenges;
        const auto plain = std::ranges::find_if(challenges, [](const CChallengeDto& each) {
            return each.Type == EChallengeType::Event && !each.IsPremiumOnly;
        });
        plain->ProgressPoints = plain->TargetProgressPoints;
        const auto begun = std::find_if(plain + 1, challenges.end(), [](const CChallengeDto& each) {
            return each.Type == EChallengeType::Event && !each.IsPremiumOnly;
        });
        begun->ProgressPoints = 3;
        begun->TargetProgressPoints = 20;
        begunCard = EnumName(begun->Id);
    });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Challenges");
    game.Wait(1);
    game.Tap(begunCard + "/Discard");
    game.Wait(1);
    game.Shot("live-event-discard");
    EXPECT_EQ(game.Text("SkipMenu/Loss"), Tr("EventsMenu.ChallengeDiscard.Progress", "3/20"));
    game.Tap("SkipMenu/Close");
    const auto before = ChallengesOf(game);
    game.Shot("live-event-challenges");
    const std::string underWay = game.Text("LiveEvent/UnderWay/Count");
    game.Tap(game.MiddleOf("LiveEvent/Claim"));
    game.Settle();
    const int tokens = game.Balance(ECurrency::EventToken);
    EXPECT_GT(tokens, 0);
    game.Wait(1);
    EXPECT_EQ(std::stoi(game.Text("LiveEvent/UnderWay/Count")), std::stoi(underWay) + 1);

    game.Tap("LiveEvent/Discard#1");
    game.Tap("SkipMenu/ConfirmDiscard");
    game.Settle();
    game.Wait(1);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 15);
    game.Tap("LiveEvent/Discard#1");
    game.Shot("live-event-paid-discard");
    game.Tap("SkipMenu/DiscardForCash");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5);

    const auto held = ChallengesOf(game);
    PassTimeUntil(game, EventOf(game).NextAvailableChallengeDiscardTime() - 90);
    game.Tap("LiveEvent/Discard#1");
    game.Tap("SkipMenu/DiscardForAd");
    // The free discard comes back over the video.
    game.Skip(100);
    game.WaitUntil([&] { return ChallengesOf(game) != held; }, "the discard");
    game.Settle();

    ReconnectAndCompare(game);
    const auto after = ChallengesOf(game);
    EXPECT_EQ(after.size(), before.size());
    EXPECT_EQ(std::ranges::count_if(before, [&](const std::string& guid) { return Contains(after, guid); }),
              CountOf(before) - 3);
    EXPECT_EQ(game.Balance(ECurrency::EventToken), tokens);
}

TEST(LiveEventMenu, AChallengeNamesTheToolsThatItPays) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    std::string card;
    Rearrange(game, [&](sandbox::SPlayer& player) {
        const auto done = std::ranges::find_if(player.state.Challenges.ActiveChallenges, [](const CChallengeDto& each) {
            return each.Type == EChallengeType::Event && !each.IsPremiumOnly;
        });
        done->ProgressPoints = done->TargetProgressPoints;
        card = EnumName(done->Id);
    });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Challenges");
    game.Wait(1);
    game.Shot("live-event-challenge-tools");
    const int pickaxes = game.Balance(ECurrency::MiniGameMiningPickaxe);
    const int promised = std::stoi(game.Text(card + "/Reward/Tools"));
    game.Tap(card + "/Claim");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), pickaxes + promised);
}

TEST(LiveEventMenu, AVideoCountsForAChallengeThatTheServerNamesLate) {
    Journey game(InEvent(ELiveEvent::BigRigs, [](sandbox::SPlayer& player) {
        CompleteOneBefore(player, EChallengeId::WatchAd);
        player.state.LuckyWheel.ExecutedSpins = 1;
    }));
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Challenges");
    game.Wait(1);
    game.ServerPace().answerSeconds = 20;
    game.Tap(game.MiddleOf("LiveEvent/Claim"));
    game.Wait(8);
    game.Press(Key::Escape);
    game.Tap("LuckyWheelTrayIcon");
    game.Tap("Spin/Paid");
    game.WaitFor("SandboxAd");
    game.WaitUntil([&] { return !game.Sees("SandboxAd"); }, "the end of the video");
    game.ServerPace().answerSeconds = 0;
    game.Wait(10);
    game.Settle();
    ExpectProgress(game, EChallengeId::WatchAd, 1);
    ReconnectAndCompare(game);
}

TEST(LiveEventMenu, UpgradesThatWouldTravelTogetherCountOnlyWhileTheirChallengeIsOpen) {
    for (const float answerSeconds : {0.0f, 20.0f}) {
        std::string done;
        std::string daily;
        Journey game(InEvent(ELiveEvent::BigRigs, [&](sandbox::SPlayer& player) {
            done = CompleteOneBefore(player, EChallengeId::UpgradeAnyVehicle);
            CChallengeDto& today = *std::ranges::find(player.state.Challenges.ActiveChallenges, EChallengeType::Daily,
                                                      &CChallengeDto::Type);
            today.ProgressPoints = today.TargetProgressPoints;
            daily = today.Guid;
            std::ranges::find(player.state.Vehicles.Vehicles, OldTruck, &CVehicleItemDto::Id)->CurrentCapacity =
                CConfigStatic::Vehicles().GetMaxCapacity(OldTruck) - 4;
        }));
        game.ServerPace().answerSeconds = answerSeconds;
        // All in one moment: the successor counts what follows its own claim.
        game.Managers().Challenges->ClaimChallenge(daily);
        UpgradeOldTruck(game);
        game.Managers().Challenges->ClaimChallenge(done);
        UpgradeOldTruck(game);
        game.ServerPace().answerSeconds = 0;
        game.Wait(answerSeconds);
        game.Settle();
        ExpectProgress(game, EChallengeId::UpgradeAnyVehicle, 1);

        Rearrange(game, [](sandbox::SPlayer& player) {
            std::ranges::find(player.state.Challenges.ActiveChallenges, EChallengeId::UpgradeAnyVehicle,
                              &CChallengeDto::Id)
                ->TargetProgressPoints = 4;
        });
        const std::int64_t lockTime = EventOf(game).EventLockTime();
        game.Skip(static_cast<double>(lockTime - CBaseGameShortcut::EpochTime() - 5));
        UpgradeBeforeAndAt(game, lockTime);
        game.Settle();
        ExpectProgress(game, EChallengeId::UpgradeAnyVehicle, 2);
    }
}

TEST(LiveEventMenu, AClaimedLeaderboardDoesNotComeBackWithAnEarlierAnswer) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 40}); });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.Tap("LiveEventLeaderboardRewards/Close");
    game.Tap("LiveEvent/Tabs/Challenges");
    SleepUntil(game, EventOf(game).LeaderboardEndTime().value_or(0));
    game.Settle();

    // So that the next answer has the standings once more.
    game.Managers().Profile->RequestChangeCompanyName("Late Lines");
    game.Settle();
    game.ServerPace().answerSeconds = 10;
    game.Tap("LiveEvent/Discard#2");
    game.Tap("SkipMenu/ConfirmDiscard");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.Tap("LiveEventLeaderboardRewards/Claim");
    game.Wait(12);
    EXPECT_TRUE(EventOf(game).LeaderboardPlayers().empty());
    game.ServerPace().answerSeconds = 0;
    OpenAllThatWaits(game);
    game.WaitFor("LiveEvent/NotJoined");
    ReconnectAndCompare(game);
}

TEST(LiveEventMenu, TheLeaderboardIsJoinedItsRewardClaimedAndTheNextBegins) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 40}); });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.Tap("LiveEventLeaderboardRewards/Close");
    game.Wait(1);
    game.Shot("live-leaderboard");
    game.Tap("LiveEvent/PinnedRow/Me");
    game.Wait(1);
    game.Shot("live-leaderboard-me");
    EXPECT_TRUE(game.Sees("LiveEvent/List/" + game.Text("LiveEvent/PinnedRow/Name")));

    SleepUntil(game, EventOf(game).LeaderboardEndTime().value_or(0));
    game.Shot("live-leaderboard-ended");
    game.Press(Key::Escape);
    EXPECT_FALSE(game.CanTap("LiveEventLeaderboardRewards/Close"));
    const int coins = game.Balance(ECurrency::SoftCurrency);
    game.Tap(game.MiddleOf("LiveEventLeaderboardRewards/Claim"));
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitFor("LiveEvent/NotJoined");
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
    game.Shot("live-leaderboard-next");
    game.Tap("LiveEvent/GoToTokens");
    game.WaitFor("LiveEvent/ChallengesPage");
    game.Wait(1);
    game.Shot("live-event-get-tokens");
    ReconnectAndCompare(game);
    EXPECT_EQ(EventOf(game).GetOrderId(), 2);
    EXPECT_TRUE(EventOf(game).LeaderboardPlayers().empty());
}

TEST(LiveEventMenu, AWeekendThatRestartsTheGameClaimsTheLeaderboardFirst) {
    // The event is gone on a Saturday.
    JourneyOptions options = InEvent(ELiveEvent::BigRigs);
    options.date = {2026, 3, 1, 12};
    Journey game(options);
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 40}); });
    game.Skip(static_cast<double>(EventOf(game).EventLockTime() + 3600 - CBaseGameShortcut::EpochTime()));
    game.Restart();
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.WaitFor("LiveEventLeaderboardRewards/Claim");
    const int coins = game.Balance(ECurrency::SoftCurrency);

    SleepUntil(game, EventOf(game).EventEndTime());
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitFor(Tr("Server.Dialog.Button.RestartGame"));
    EXPECT_TRUE(Contains(game.Server().Received(), EHit::ClaimEventLeaderboardRewardRequest));
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
}

TEST(LiveEventMenu, ALeaderboardThatAWeekendHasClaimedCannotBeClaimedAgain) {
    // The weekend has ended by the time the event's first leaderboard does, and the next one begins.
    JourneyOptions options = InEvent(ELiveEvent::BigRigs);
    options.date = {2026, 3, 7, 12};
    Journey game(options);
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 40}); });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.WaitFor("LiveEventLeaderboardRewards/Close");

    game.ServerPace().answerSeconds = 10;
    SleepUntil(game, EventOf(game).LeaderboardEndTime().value_or(0));
    EXPECT_FALSE(game.Sees("LiveEventLeaderboardRewards"));
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.ServerPace().answerSeconds = 0;
    game.WaitFor(Tr("Server.Dialog.Button.RestartGame"));
}

TEST(LiveEventMenu, WhatWasWonArrivesWhenItIsGone) {
    for (const ELiveEvent event : {ELiveEvent::BigRigs, ELiveEvent::Halloween}) {
        SCOPED_TRACE(EnumName(event));
        Journey game(InEvent(event));
        Rearrange(game, [](sandbox::SPlayer& player) {
            CPlayerDataLiveEventsDto& held = player.state.LiveEvents;
            if (held.MiningMiniGame) {
                held.MiningMiniGame->RewardTiers = {{.Tier = 1, .IsCompleted = true}, {.Tier = 2}};
            } else {
                held.SafesMiniGame->Tiers.front().IsCompleted = true;
            }
            for (CTransportPassItemDto& tier : held.TransportPassData->FreeItems) {
                tier.Rewards = {ERewardId::MiniGameMiningPickaxeSmall};
            }
            Give(player, {ECurrency::EventToken, 40});
        });
        const int coins = game.Balance(ECurrency::SoftCurrency);
        const int cash = game.Balance(ECurrency::HardCurrency);
        game.Skip(static_cast<double>(EventOf(game).EventEndTime() + 60 - CBaseGameShortcut::EpochTime()));
        game.Restart();
        // The leaderboard has a crate too.
        EXPECT_EQ(OpenAllThatWaits(game), 1);
        EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
        EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 10);
        EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 0);
        game.Tap("NewsHud");
        game.WaitFor("YOUR REWARDS FROM THE EVENT");
        game.Shot("live-event-late-rewards");
        ReconnectAndCompare(game);
    }
}

TEST(LiveEventMenu, OnceItIsOverThePassSaysWhatItStillBrings) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 600}); });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/BuyPremium");
    game.WaitFor("BuyEventPass/Warehouse");
    EXPECT_TRUE(game.Sees(Tr("BuyPassMenu.AllRewards")));
    SleepUntil(game, EventOf(game).EventLockTime());
    game.Shot("live-event-pass-over");
    EXPECT_EQ(game.Text("BuyEventPass/Premium/Info"), Tr("BuyPassMenu.LiveEvent.Over", 3));
    EXPECT_EQ(game.Text("BuyEventPass/PremiumWithBonus/Info"), Tr("BuyPassMenu.LiveEvent.Over", 11));
    EXPECT_FALSE(game.Sees("BuyEventPass/Warehouse"));
    EXPECT_FALSE(game.Sees(Tr("BuyPassMenu.AllRewards")));

    // Its tokens bring nothing to whoever has reached the last tier.
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 100'000}); });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/BuyPremium");
    game.WaitFor("BuyEventPass/Premium/Info");
    EXPECT_FALSE(game.Sees("BuyEventPass/PremiumWithBonus"));
}

TEST(LiveEventMenu, TheLastClaimOfThePassLeavesNoGapInTheHeader) {
    Journey game(InEvent(ELiveEvent::GoldRush));
    Rearrange(game, [](sandbox::SPlayer& player) {
        Give(player, {ECurrency::EventToken, 100000});
        CTransportPassDataDto& pass = *player.state.LiveEvents.TransportPassData;
        pass.PremiumEnabled = true;
        for (auto* row : {&pass.FreeItems, &pass.PremiumItems}) {
            for (CTransportPassItemDto& item : *row) {
                item.IsFreeRewardClaimed = true;
            }
        }
        pass.ClaimedExtraRewardsCount = CountOf(pass.ExtraRewards) - 1;
    });
    game.Tap("LiveEventHud");
    const float before = game.MiddleOf("LiveEvent/Countdown").x;
    game.Tap("ClaimExtra");
    game.Wait(2);
    game.Shot("live-event-pass-completed");
    EXPECT_FALSE(game.Sees("LiveEvent/Tokens/Progress"));
    EXPECT_GT(game.MiddleOf("LiveEvent/Countdown").x, before + 100);
}

TEST(LiveEventMenu, TheListOfRewardsOffersTheClaimOnceTheLeaderboardEnds) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, 40}); });
    game.Tap("LiveEventHud");
    game.Tap("LiveEvent/Tabs/Leaderboard");
    game.WaitFor("LiveEventLeaderboardRewards/Close");
    SleepUntil(game, EventOf(game).LeaderboardEndTime().value_or(0));
    EXPECT_FALSE(game.CanTap("LiveEventLeaderboardRewards/Close"));
    game.Tap(game.MiddleOf("LiveEventLeaderboardRewards/Claim"));
    EXPECT_EQ(OpenAllThatWaits(game), 1);
}

TEST(LiveEventMenu, WhoeverIsOvertakenInTheLastMinuteGetsWhatTheirFinalPlaceWins) {
    // The second time, the leaderboard ends as a weekend begins, which claims the reward and restarts the game.
    for (const DateTime date : {DateTime(2026, 3, 9, 12), DateTime(2026, 3, 4, 12)}) {
        SCOPED_TRACE(date.Day());
        JourneyOptions options = InEvent(ELiveEvent::BigRigs);
        options.date = date;
        Journey game(options);
        const auto compete = [&game](int tokens) {
            Rearrange(game, [tokens](sandbox::SPlayer& player) { Give(player, {ECurrency::EventToken, tokens}); });
        };
        compete(1);
        const std::int64_t end = EventOf(game).LeaderboardEndTime().value_or(0);
        PassTimeUntil(game, end - 60);
        // The first fifty win pickaxes, and the next fifty win coins.
        compete(EventOf(game).LeaderboardPlayers()[49]->Tokens + 1);
        game.Tap("LiveEventHud");
        game.Tap("LiveEvent/Tabs/Leaderboard");
        game.WaitFor("LiveEventLeaderboardRewards/Close");
        ASSERT_EQ(EventOf(game).GetMyPositionIndexInLeaderboard(), 49);

        const int coins = game.Balance(ECurrency::SoftCurrency);
        SleepUntil(game, end);
        if (game.Sees("LiveEventLeaderboardRewards/Claim")) {
            game.Shot("live-leaderboard-overtaken");
            constexpr float HalfRow = CLeaderboardRewardsItem::Height / 2;
            EXPECT_NEAR(game.MiddleOf("LiveEventLeaderboardRewards/Claim").y, game.MiddleOf("51-100").y, HalfRow);
            game.Tap(game.MiddleOf("LiveEventLeaderboardRewards/Claim"));
        }
        EXPECT_EQ(OpenAllThatWaits(game), 1);
        EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
        EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), 0);
    }
}

TEST(LiveEventMenu, TheTrackPaysWhatHasBeenReachedAndShowsTheRest) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    Rearrange(game, [](sandbox::SPlayer& player) {
        CMiningMiniGameDto& mining = player.state.LiveEvents.MiningMiniGame.Ensure();
        for (int tier = 1; tier <= 4; ++tier) {
            mining.RewardTiers.push_back({.Tier = tier, .IsCompleted = true});
        }
        mining.CurrentTier = 5;
    });
    game.Get<CMenuManagerGlobal>().OpenLiveEventMiniGameRewardsMenu();
    game.Wait(1);
    game.Shot("live-track-ready");
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Tap(game.MiddleOf(ClaimButtonOf(1)));
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 10);
    game.Wait(1);
    game.Tap(game.MiddleOf("MiniGameRewards/NextVehicle"));
    game.Wait(1);
    game.Tap("MiniGameRewards/Claim");
    game.WaitFor("LeaveCrates");
    game.Shot("live-track-preview");
    game.Tap("LeaveCrates");
    game.WaitFor("MiniGameRewards/BackToCurrent");
    game.Shot("live-track-back");
    game.Tap("MiniGameRewards/BackToCurrent");
    game.Wait(1);
    game.Tap(game.MiddleOf("MiniGameRewards/Claim"));
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitFor("MiniGameRewards/Road");
    game.Shot("live-track-claimed");
    ReconnectAndCompare(game);
}

TEST(LiveEventMenu, AnOfferIsBoughtOutAndItsCardLeaves) {
    Journey game(InEvent(ELiveEvent::BigRigs));
    game.Get<CMenuManagerGlobal>().OpenMiniGameBoostersMenu(EMiniGame::Mining);
    game.Wait(1);
    game.Shot("live-boosters");
    EXPECT_TRUE(game.Sees(Tr("MiniGameBoosters.GoesWithEvent")));
    // Midnight brings new records of the same offers.
    game.Skip(24 * 3600);
    game.Settle();
    const int pickaxes = game.Balance(ECurrency::MiniGameMiningPickaxe);
    PayInStore(game, "MiniGameBoosters/Offer#1/Buy");
    game.Settle();
    game.Wait(2);
    EXPECT_EQ(game.Balance(ECurrency::MiniGameMiningPickaxe), pickaxes + 40);
    game.Shot("live-boosters-sold-out");
    EXPECT_FALSE(game.Sees(Tr("MiniGameBoosters.First")));
    for (int i = 0; i < 40 && game.Sees("MiniGameBoosters/Buy"); ++i) {
        PayInStore(game, "MiniGameBoosters/Buy");
        game.Settle();
        game.Wait(2);
    }
    game.Shot("live-boosters-empty");
    EXPECT_TRUE(game.Sees("MiniGameBoosters/SoldOut"));
    ReconnectAndCompare(game);
}

} // namespace tramvik
