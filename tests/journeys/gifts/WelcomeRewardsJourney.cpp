#include "core/modes/GameMode.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/SettingsDataNotifications.h"
#include "journeys/crate/EarlyUpgrade.h"
#include "platform/scene/Application.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "services/notifications/DeviceNotificationSerializer.h"
#include "services/notifications/NotificationsZT.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuIds.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr auto Gifts = EGlobalMenuId::WelcomeRewards;
constexpr int Days = 7;

/// Closes whatever else pops up.
void AwaitGifts(Journey& game) {
    const auto isShown = [&] {
        if (!IsShown(game, Gifts)) {
            CloseOffers(game);
        }
        return IsShown(game, Gifts);
    };
    game.WaitUntil(isShown, "the welcome rewards", 60);
}

void CloseGifts(Journey& game) {
    game.Tap("WelcomeRewards/Confirm");
    game.WaitUntil([&] { return !IsShown(game, Gifts); }, "the end of the visit");
}

void SleepUntilTomorrow(Journey& game) {
    constexpr int SecondsPerDay = 86'400;
    PassTime(game, SecondsPerDay);
}

int ClaimedDays(Journey& game) {
    return game.Managers().WelcomeRewards->ClaimedDayIndex() + 1;
}

} // namespace

TEST(WelcomeRewardsJourney, AGiftPopsUpOnEachOfSevenDays) {
    constexpr int VehicleDay = 2;
    constexpr int DayOfRestart = 4;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.DailyRewards = {-1, 1};
                  }});
    for (int day = 1; day <= Days; ++day) {
        AwaitGifts(game);
        game.Press(Key::Escape);
        game.Shot(Format("welcome-rewards-{0}", day));
        game.Tap("WelcomeRewards/Confirm");
        if (day == VehicleDay) {
            EXPECT_EQ(OpenAllThatWaits(game), 1);
            game.WaitUntilInGame();
        }
        if (day < Days) {
            game.WaitFor("OpensTomorrow");
            game.Shot(Format("welcome-rewards-{0}-claimed", day));
            CloseGifts(game);
        }
        game.WaitUntil([&] { return !IsShown(game, Gifts); }, "the end of the visit");
        ASSERT_EQ(ClaimedDays(game), day);
        if (day == DayOfRestart) {
            game.Restart();
        }
        SleepUntilTomorrow(game);
        game.Enter(day % 2 == 0 ? EGameMode::City : EGameMode::World);
    }
    game.Wait(10);
    EXPECT_FALSE(IsShown(game, Gifts));
    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(EVehicleId::LNER4468Mallard));
    EXPECT_TRUE(game.Managers().City->HaveBuilding(ECityBuildingId::TwinPeaks));
}

TEST(WelcomeRewardsJourney, TheSecondGiftIsAnnouncedUnlessThatIsSwitchedOff) {
    for (const bool isOn : {true, false}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                      .popups = true,
                      .arrange = [](sandbox::SPlayer& player) { player.state.DailyRewards = {-1, 1}; }});
        CBaseGameShortcut::SettingsNotifications().SetGiftsAndBonuses(isOn);
        AwaitGifts(game);
        game.Tap("WelcomeRewards/Confirm");
        game.WaitFor("OpensTomorrow");
        Application::SetFocused(false);
        const auto announcements =
            std::ranges::count(CDeviceNotificationSerializer::Deserialize(),
                               ToUnderlying(ENotificationType::WelcomeRewards), &CDetailedNotificationDataDevice::Id);
        EXPECT_EQ(announcements, isOn ? 1 : 0);
    }
}

TEST(WelcomeRewardsJourney, TheWeekGoesOnPastAVehicleThatThePlayerOwnsAndPastMidnight) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.DailyRewards = {0, 1};
                      player.state.Vehicles.Vehicles.front().Id = EVehicleId::LNER4468Mallard;
                  }});
    AwaitGifts(game);
    const Vec2 button = game.MiddleOf("WelcomeRewards/Confirm");
    game.Tap("WelcomeRewards/Confirm");
    game.Settle();
    EXPECT_EQ(ClaimedDays(game), 2);
    EXPECT_TRUE(game.Sees("Day2/Done"));

    SleepUntilTomorrow(game);
    game.Tap("WelcomeRewards/Claim");
    game.WaitFor("OpensTomorrow");
    SleepUntilTomorrow(game);
    game.WaitFor("WelcomeRewards/Claim");
    game.Wait(1);
    EXPECT_EQ(game.MiddleOf("WelcomeRewards/Confirm"), button);
    game.Tap("WelcomeRewards/Claim");
    game.WaitFor("OpensTomorrow");
    CloseGifts(game);
    ReconnectAndCompare(game);
    EXPECT_EQ(ClaimedDays(game), 4);
}

TEST(WelcomeRewardsJourney, TheVehicleIsGivenOnceThoughAnotherAnswerNamesIt) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.DailyRewards = {0, 1};
                  }});
    AwaitGifts(game);
    game.Tap("WelcomeRewards/Confirm");
    game.Tap("SkipShowcase");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the vehicle");

    game.ServerPace().answerSeconds = 2;
    game.Tap("ClaimReward");
    game.Managers().QueuedRewards->RequestClaimPromoCode("tramvik", {{ECurrency::HardCurrency, 50}}, nullptr, {});
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the map");
    game.Wait(10);

    EXPECT_NE(game.Mode(), EGameMode::CrateOpening);
    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(EVehicleId::LNER4468Mallard));
}

TEST(WelcomeRewardsJourney, TheVehicleCanBeUpgradedBeforeItsClaimIsAnswered) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.DailyRewards = {0, 1};
                  }});
    AwaitGifts(game);
    game.Tap("WelcomeRewards/Confirm");
    TakeAndUpgradeAtOnce(game, EVehicleId::LNER4468Mallard);
}

TEST(WelcomeRewardsJourney, AVehicleThatTheServerKeepsUntilItHasBeenSeenIsConfirmed) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.DailyRewards = {0, 1};
                  }});
    AwaitGifts(game);
    game.Tap("WelcomeRewards/Confirm");
    game.Server().Arrange([](sandbox::SPlayer& player) {
        // Paid for already, since the sandbox hands the vehicle over with the claim.
        const CPlayerQueuedRewardDto kept{.CurrencyCompensation = {{ECurrency::CommonScrew, 0}},
                                          .Vehicle = CVehicleRewardDto{EVehicleId::LNER4468Mallard},
                                          .Region = ERegion::Region1,
                                          .RewardVisual = ERewardVisualId::Crate,
                                          .Guid = "kept"};
        player.state.QueuedReward = {.QueuedReward = kept, .RewardsInQueue = {kept.Guid}};
    });
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.Settle();
    EXPECT_TRUE(game.Server().Player().state.QueuedReward.RewardsInQueue.empty());
    ReconnectAndCompare(game);
}

TEST(WelcomeRewardsJourney, TheStoryThatUnlocksThemBringsTheFirst) {
    constexpr auto Story = CPlayerDataWelcomeRewardsManager::UnlockContract;
    JourneyOptions options = AtTheEndOf(Story);
    options.arrange = [Story, arrange = options.arrange](sandbox::SPlayer& player) {
        arrange(player);
        std::erase(player.state.StoryContracts.CompletedContracts, Story);
        player.state.DailyRewards = {-1, 1};
    };
    Journey game(options);
    game.Wait(10);
    EXPECT_FALSE(IsShown(game, Gifts));
    CollectFirstStory(game);
    AwaitGifts(game);
    game.Tap("WelcomeRewards/Claim");
    game.WaitFor("OpensTomorrow");
    CloseGifts(game);
    EXPECT_EQ(ClaimedDays(game), 1);
}

} // namespace tramvik
