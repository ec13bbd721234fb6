#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "support/app/Journey.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr Vec2 WhereTheCameraLooks(620, 340);

/// Sends the first free vehicle of the open dispatch menu, and lets it arrive.
void MakeTrip(Journey& game) {
    game.Tap("Send");
    game.Tap("ConfirmSend");
    game.Wait(1);
    game.Skip(60);
    game.Wait(2);
}

/// Follows a contract's "Get more" to the mine, and brings two loads home.
void FetchWhatIsMissing(Journey& game) {
    game.Tap("GetMore/Action");
    game.Tap("Go");
    for (int load = 0; load < 2; ++load) {
        MakeTrip(game);
        game.Tap("Collect");
        game.Wait(1);
    }
    game.Tap("Close");
}

/// Does the one thing that the screen invites a player to do, or watches if there is none.
void FollowTheStory(Journey& game) {
    if (game.CanTap("Claim")) {
        game.Tap("Claim");
    } else if (game.CanTap("ClaimReward")) {
        game.Tap("ClaimReward");
    } else if (game.Sees("Tap to continue")) {
        game.Tap(WhereTheCameraLooks);
    } else if (game.CanTap("GetMore/Action")) {
        FetchWhatIsMissing(game);
    } else if (game.CanTap("Send")) {
        MakeTrip(game);
    } else if (game.CanTap("GoTo")) {
        game.Tap("GoTo");
    } else if (game.CanTap("ContractsHud")) {
        game.Tap("ContractsHud");
    }
    game.Wait(3);
}

} // namespace

TEST(NewPlayerJourney, TheStoryLeadsByTouchToTheThirdLevel) {
    Journey game({.popups = true});
    const auto level = [&] { return game.Managers().Progress->Level(); };

    for (int move = 0; move < 80 && level() < 3; ++move) {
        FollowTheStory(game);
    }

    EXPECT_EQ(level(), 3);
    game.Restart();
    EXPECT_EQ(level(), 3);
}

} // namespace tramvik
