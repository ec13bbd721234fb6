#include "city/landscape/CityLayout.h"
#include "core/modes/GameMode.h"
#include "journeys/crate/EarlyUpgrade.h"
#include "platform/base/Lists.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// Makes the reward after that day the next one, due now.
void OpenPort(Journey& game, int claimedDay) {
    Rearrange(game, [claimedDay](sandbox::SPlayer& player) { player.state.DailyLoginRewards = {claimedDay, 1}; });
    TapInScene(game, cityLayout::DronePort);
    game.WaitFor("DailyRewards");
}

} // namespace

TEST(DailyRewardsJourney, TheDronePortGivesACurrencyACrateAndAVehicle) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenPort(game, 1);
    game.Shot("daily-rewards");
    const int coins = game.Balance(ECurrency::SoftCurrency);
    const std::string shown = game.Text("Day2/Amount");
    game.Tap("Day2/Claim");
    game.Settle();
    EXPECT_EQ(Format("x{0}", game.Balance(ECurrency::SoftCurrency) - coins), shown);
    game.Shot("daily-rewards-claimed");
    EXPECT_FALSE(game.Sees("DailyRewards/Claim"));
    game.Tap("DailyRewards/Close");

    OpenPort(game, 9);
    game.Tap("Day3/Claim");
    game.Tap("LeaveCrates");
    game.WaitUntilInGame(EGameMode::City);
    game.Tap("Day3/Claim");
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    EXPECT_EQ(game.Managers().DailyRewards->ClaimedDay(), 10);
    game.WaitFor("Day3/Tick");
    EXPECT_FALSE(game.Sees("DailyRewards/Claim"));

    OpenPort(game, 24);
    game.Shot("daily-rewards-highlight");
    game.Tap("Day4/Claim");
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().DailyRewards->ClaimedDay(), 25);
    EXPECT_TRUE(game.Managers().DailyRewards->IsRewardClaimed());
}

TEST(DailyRewardsJourney, AVehicleThatWasTakenDoesNotWaitForAnAnimationOfTheShop) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenPort(game, 24);
    game.Tap("Day4/Claim");
    game.Tap("SkipShowcase");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the vehicle");
    game.Managers().QueuedRewards->InsertDelay(20);
    game.Tap("ClaimReward");
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the way back");
    game.Settle();
    EXPECT_EQ(CountOf(game.Server().Player().state.Vehicles.Vehicles), game.Managers().Vehicles->GetVehicleCount());
}

TEST(DailyRewardsJourney, AVehicleCanBeUpgradedBeforeItsClaimIsAnswered) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenPort(game, 24);
    game.Tap("Day4/Claim");
    TakeAndUpgradeAtOnce(game, EVehicleId::Vigor);
}

TEST(DailyRewardsJourney, AHighlightIsPreviewedAndTheLastDayOfASetStaysUntilTheNextOpening) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    OpenPort(game, 6);
    game.Tap("Highlight");
    game.WaitUntil([&] { return game.Mode() != EGameMode::City; }, "the preview");
    game.WaitUntilInGame();
    game.Shot("daily-rewards-preview");
    game.Tap("Back");
    game.WaitUntilInGame(EGameMode::City);

    TapInScene(game, cityLayout::DronePort);
    game.Shot("daily-rewards-finest");
    game.Tap("Day7/Claim");
    game.Wait(1);
    EXPECT_TRUE(game.Sees("Day 7"));
    game.Tap("DailyRewards/Close");
    TapInScene(game, cityLayout::DronePort);
    game.Shot("daily-rewards-next-set");
    EXPECT_TRUE(game.Sees("Day 14"));
    ReconnectAndCompare(game);
}

} // namespace tramvik
