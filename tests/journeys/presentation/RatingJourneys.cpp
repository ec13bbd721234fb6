/*
 * Brings a player to the end of a chosen story contract, collects its rewards through the
 * contracts manager and checks which request for a rating follows. AtTheEndOf prepares the
 * player's state before the game starts, and Collect closes the offers and claims the contract.
 * One story leads to the game's own window, the other to the store's prompt.
 */
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "platform/scene/Application.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "support/app/Steps.h"

namespace tramvik {

namespace {

/// The player's first story contract becomes that one, with its last task delivered.
JourneyOptions AtTheEndOf(EStoryContract story) {
    // The story is captured by value, because the lambda runs when the journey is built, after
    // this function has returned.
    return {.preset = ELikeABossPreset::PlayerLevel10, .popups = true, .arrange = [story](sandbox::SPlayer& player) {
                for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                    // Only the first contract with a story is changed, and the return ends the
                    // search there. A player without one would be left as the preset made him.
                    if (contract.ContractStoryContext.Story != EStoryContract::None) {
                        contract.ContractStoryContext.Story = story;
                        // The last task and an amount of 0 belong together: one leaves no task to
                        // follow, the other nothing to deliver.
                        contract.ContractStoryContext.ActualTask =
                            CConfigStatic::StoryContracts().GetStoryContract(story)->GetLastTask();
                        contract.RemainingMaterialAmount = 0;
                        return;
                    }
                }
            }};
}

void Collect(Journey& game, EStoryContract story) {
    CloseOffers(game);
    CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    // The macro returns from this helper alone when it fails, so the test itself goes on to its
    // own waits.
    ASSERT_TRUE(contracts.RequestCollectContractRewards(contracts.GetStoryContract(story)->Id(), {}));
    game.Settle();
}

TEST(Rating, IsAskedForUntilThePlayerHasBeenToTheStore) {
    Journey game(AtTheEndOf(EStoryContract::Region1_UndergroundBase));
    Collect(game, EStoryContract::Region1_UndergroundBase);
    game.WaitFor("RateUs/Rate");
    game.Wait(4);
    game.Shot("rate-us");
    game.Tap("RateUs/Rate");
    EXPECT_EQ(game.OpenedUrls().size(), 1u);
    // The focus goes and comes back around six seconds of waiting, as on a visit to the store. The
    // flag must still be unset right after leaving and set after the return.
    Application::OnWindowFocus().Invoke(false);
    EXPECT_FALSE(game.Managers().Progress->RateUsSeen());
    game.Wait(6);
    Application::OnWindowFocus().Invoke(true);
    EXPECT_TRUE(game.Managers().Progress->RateUsSeen());
}

TEST(Rating, TheStoreAsksAtOtherPoints) {
    Journey game(AtTheEndOf(EStoryContract::Region1_GiftFromForeman));
    Collect(game, EStoryContract::Region1_GiftFromForeman);
    game.WaitUntil([&] { return game.Services().review->launches == 1; }, "the store's prompt");
}

} // namespace

} // namespace tramvik
