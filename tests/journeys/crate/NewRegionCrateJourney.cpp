/*
 * Checks that a crate opens by itself once a day has passed since the player was welcomed to a
 * region, both when the game runs through the change of day and when it starts again afterwards.
 * From there both cases take the same way.
 */
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "support/app/Economy.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(NewRegionCrateJourney, ACrateWaitsOnTheMorningAfterTheRegionOpened) {
    for (const bool isPlaying : {false, true}) {
        SCOPED_TRACE(isPlaying ? "while playing" : "while away");
        Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                      .arrange = [](sandbox::SPlayer& player) { player.rewards.welcomedTo = ERegion::Region1; }});
        if (isPlaying) {
            PassTimeUntil(game, CServerHits::Current().ServerTime->DayRefreshTime + 5);
        } else {
            // A whole day in seconds, so a daily refresh is passed at whatever hour the game
            // began.
            game.Skip(86'400);
            game.Restart();
        }
        game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the crate");
        game.Wait(1);
        game.Shot("region-crate");
        game.Tap("OpenCrate");
        // A new vehicle has a film of its own.
        game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the reward", 60);
        game.Wait(1);
        game.Shot("region-crate-won");
        game.Tap("ClaimReward");
        game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
        ReconnectAndCompare(game);
        // Looks at the server's own player, where the claim must have emptied the queue.
        EXPECT_TRUE(game.Server().Player().state.QueuedReward.DynamicRewardsInQueue.empty());
    }
}

} // namespace tramvik
