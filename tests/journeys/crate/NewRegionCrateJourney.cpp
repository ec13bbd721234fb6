#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "support/app/Economy.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(NewRegionCrateJourney, TheFreeCrateWaitsForTheNextStartAndOpensInTheRegionChosenThere) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel14, .arrange = [](sandbox::SPlayer& player) {
                      CContractItemDto& casual = *std::ranges::find(player.state.Contracts.Contracts,
                                                                    EContractType::Casual, &CContractItemDto::Type);
                      casual.RemainingMaterialAmount = 0;
                      casual.Rewards = {.Xp = 1'000'000};
                  }});
    game.Tap("ContractsHud");
    game.Wait(1);
    game.Shot("np");
}

} // namespace tramvik
