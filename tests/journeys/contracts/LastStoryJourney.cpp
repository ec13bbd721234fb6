#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "engine/localisation/Tr.h"
#include "support/app/Economy.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(LastStoryJourney, TheStoryTabSaysThatAllIsTold) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [](sandbox::SPlayer& player) {
                      std::erase_if(player.state.Contracts.Contracts,
                                    [](const auto& contract) { return contract.Type == EContractType::Story; });
                      player.state.StoryContracts.CompletedContracts.clear();
                      for (const auto* story : CConfigStatic::StoryContracts().GetContractsUpToLevel(
                               CConfigStaticProfile::MAX_LEVEL, ERegion::Region9)) {
                          player.state.StoryContracts.CompletedContracts.push_back(story->StoryContract);
                      }
                  }});
    game.Tap("ContractsHud");
    game.Wait(1);
    game.Tap("StoryTab");
    game.Wait(1);
    game.Shot("last-story");
    EXPECT_TRUE(game.Sees(Tr("ContractsMenu.AllStoriesFinished")));
}

} // namespace tramvik
