/*
 * Finishes a story contract and checks what follows: after one story the game's own rating window,
 * after another the store's prompt.
 */
#include "platform/scene/Application.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "support/app/Steps.h"

namespace tramvik {

namespace {

TEST(Rating, IsAskedForUntilThePlayerHasBeenToTheStore) {
    Journey game(AtTheEndOf(EStoryContract::Region1_UndergroundBase));
    CollectFirstStory(game);
    game.WaitFor("RateUs/Rate");
    game.Wait(4);
    game.Shot("rate-us");
    game.Tap("RateUs/Rate");
    EXPECT_EQ(game.OpenedUrls(), std::vector<std::string>{"https://www.tramvik.example/get"});
    // Stands for the player leaving for the store. Losing the focus does not mark the window as
    // seen by itself; that is expected once six more seconds have gone by.
    Application::OnWindowFocus().Invoke(false);
    EXPECT_FALSE(game.Managers().Progress->RateUsSeen());
    game.Wait(6);
    EXPECT_TRUE(game.Managers().Progress->RateUsSeen());
}

TEST(Rating, TheStoreAsksAtOtherPoints) {
    Journey game(AtTheEndOf(EStoryContract::Region1_GiftFromForeman));
    CollectFirstStory(game);
    OpenAllThatWaits(game);
    game.WaitUntil([&] { return game.Services().review->launches == 1; }, "the store's prompt");
}

} // namespace

} // namespace tramvik
