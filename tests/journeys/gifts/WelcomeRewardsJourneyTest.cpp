#include "core/modes/GameMode.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// Closes whatever else pops up.
void AwaitGifts(Journey& game) {
    game.WaitUntil(
        [&] {
            if (!game.Sees("WelcomeRewards")) {
                CloseOffers(game);
            }
            return IsShown(game, EGlobalMenuId::WelcomeRewards);
        },
        "the welcome rewards");
}

void SleepUntilTomorrow(Journey& game) {
    constexpr int Day = 86'400;
    PassTime(game, Day);
}

} // namespace

TEST(WelcomeRewardsJourney, AGiftPopsUpOnEachOfSevenDays) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true});
    const CPlayerDataWelcomeRewardsManager* welcome = &*game.Managers().WelcomeRewards;
    for (int day = 0; day < 7; ++day) {
        AwaitGifts(game);
        game.Press(Key::Escape);
        game.Shot(Format("welcome-rewards-{0}", day + 1));
        game.Tap("WelcomeRewards/Confirm");
        if (day == 1) {
            EXPECT_EQ(OpenAllThatWaits(game), 1);
            game.WaitUntilInGame();
        }
        if (day < 6) {
            game.WaitFor("Opens tomorrow.");
            game.Shot(Format("welcome-rewards-{0}-claimed", day + 1));
            game.Tap("WelcomeRewards/Confirm");
        }
        game.WaitUntil([&] { return !game.Sees("WelcomeRewards"); }, "the end of the visit");
        ASSERT_EQ(welcome->ClaimedDayIndex(), day);
        if (day == 3) {
            game.Restart();
            welcome = &*game.Managers().WelcomeRewards;
        }
        SleepUntilTomorrow(game);
        game.Enter(day % 2 == 0 ? EGameMode::World : EGameMode::City);
    }
    game.Wait(10);
    EXPECT_FALSE(game.Sees("WelcomeRewards"));
    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(EVehicleId::LNER4468Mallard));
    EXPECT_TRUE(game.Managers().City->HaveBuilding(ECityBuildingId::TwinPeaks));
}

} // namespace tramvik
