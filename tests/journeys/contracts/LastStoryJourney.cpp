/*
 * Rewrites a level-300 player's finished stories and reads what the story tab then says.
 * FinishStories counts a story as told unless a held contract still tells it, so what the player
 * holds when it runs decides the outcome. The tests drop the held story contracts in one case and
 * keep them in the other.
 */
#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/localisation/Tr.h"
#include "platform/text/Label.h"
#include "protocol/contracts/ContractsDto.h"
#include "support/app/Economy.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// Every story but those of the contracts that the player still holds.
void FinishStories(sandbox::SPlayer& player) {
    std::vector<EStoryContract>& finished = player.state.StoryContracts.CompletedContracts;
    finished.clear();
    for (const auto* story :
         CConfigStatic::StoryContracts().GetContractsUpToLevel(CConfigStaticProfile::MAX_LEVEL, ERegion::Region9)) {
        const auto isHeld = [story](const CContractItemDto& contract) {
            return contract.ContractStoryContext.Story == story->StoryContract;
        };
        // A story still being told stays out of the finished list, so a contract in hand and a
        // finished story do not overlap.
        if (std::ranges::none_of(player.state.Contracts.Contracts, isHeld)) {
            finished.push_back(story->StoryContract);
        }
    }
}

void OpenStories(Journey& game) {
    game.Tap("ContractsHud");
    game.Wait(1);
    game.Tap("StoryTab");
    game.Wait(1);
}

} // namespace

TEST(LastStoryJourney, TheStoryTabSaysThatAllIsTold) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [](sandbox::SPlayer& player) {
                      // Has to come before FinishStories: a story contract still held at that
                      // point would keep its story unfinished.
                      std::erase_if(player.state.Contracts.Contracts,
                                    [](const auto& contract) { return contract.Type == EContractType::Story; });
                      FinishStories(player);
                  }});
    OpenStories(game);
    game.Shot("last-story");
    EXPECT_TRUE(game.Sees(Tr("ContractsMenu.AllStoriesFinished")));
}

TEST(LastStoryJourney, BesideTheLastContractsNoMoreCustomersArePromised) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300});
    const auto outlook = [&] {
        OpenStories(game);
        return game.Find("StoryContracts/SpareRoom/Text").Get<Label>().Text();
    };
    EXPECT_EQ(outlook(), Tr("ContractsMenu.MoreStoryContracts"));
    // The outlook opens the tab from the HUD itself, so the menu is closed before it is asked
    // again.
    game.Tap("Contracts/Close");
    Rearrange(game, FinishStories);
    EXPECT_EQ(outlook(), Tr("ContractsMenu.LastStoryContracts"));
    game.Shot("last-story-contracts");
}

} // namespace tramvik
