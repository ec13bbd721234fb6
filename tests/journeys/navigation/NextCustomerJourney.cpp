#include "core/camera/Movement.h"
#include "journeys/contracts/ContractSteps.h"
#include "navigation/arrows/SmartArrowWorldContracts.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "support/app/Journey.h"

#include <gtest/gtest.h>

namespace tramvik {

TEST(NextCustomer, IsNotPointedAtWhileTheLessonLetsNobodyIn) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel5, .arrange = [](sandbox::SPlayer& player) {
                      CContractItemDto& contract = contractSteps::KeepOneContract(player, EContractType::Story);
                      contract.ContractStoryContext = {EStoryContract::Region1_BuildingInfrastructure02, 1};
                      contract.MaterialToTransport = EMaterialId::Coal;
                      contract.InitialMaterialAmount = contract.RemainingMaterialAmount = 2;
                      std::erase(player.state.StoryContracts.CompletedContracts,
                                 EStoryContract::Region1_BuildingInfrastructure02);
                      Give(player, {EMaterialId::Coal, 0});
                  }});
    const auto isPointedAt = [&] {
        const auto& arrow = game.Get<CSmartArrowWorldContracts>();
        game.Get<CMovement>().MoveToWorldPosition(arrow.Target() + Vec3(80, 0, 40));
        game.Wait(3);
        return arrow.IsShown();
    };
    game.Managers().Vehicles->SendVehicleForMaterial(contractSteps::FirstTruck, EMaterialId::Coal);
    game.Restart();
    game.Enter(EGameMode::World);
    EXPECT_FALSE(isPointedAt()) << "Enough coal is on its way";

    game.Skip(contractSteps::Hour);
    game.Tap("DispatchersHud");
    game.Tap("Collect");
    game.Wait(2);
    EXPECT_TRUE(isPointedAt());
}

} // namespace tramvik
