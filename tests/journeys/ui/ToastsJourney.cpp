#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "sandbox/Sandbox.h"
#include "support/app/Economy.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

JourneyOptions WithOreAndCoal() {
    return {.preset = ELikeABossPreset::Test_PlayerLevel25, .arrange = [](sandbox::SPlayer& player) {
                player.state.Materials = {{EMaterialId::IronOre, 80}, {EMaterialId::Coal, 100}};
            }};
}

void FinishSteelBatch(Journey& game) {
    CPlayerDataFactoryDecorator& smelter = game.Managers().Factories->GetOrAddFactory(EFactoryBuildingId::SmeltFactory);
    ASSERT_EQ(game.Managers().Factories->RequestFactoryMakeMaterial(smelter, EMaterialId::Steel),
              EFactoryErrorState::EverythingOk);
    game.Settle();
    PassTime(game, smelter.RemainingTime() + 1);
}

} // namespace

TEST(ToastsJourney, AFinishedBatchWaitsForTheMenusAndOpensItsFactory) {
    Journey game(WithOreAndCoal());

    game.Tap("NewsHud");
    FinishSteelBatch(game);
    FinishSteelBatch(game);
    game.Wait(6);
    EXPECT_FALSE(game.Sees("FactoryToast/Banner"));
    game.Tap("Announcements/Close");
    game.Wait(1.5f);
    game.Shot("toast");
    EXPECT_EQ(game.Text("FactoryToast/Count"), "40x");

    game.Wait(5);
    game.Tap("FactoryToast");
    game.Wait(1);
    EXPECT_TRUE(game.Get<CMenuManagerCity>().IsMenuActive(ECityMenuId::Factories));
    game.Press(Key::Escape);
    game.Wait(2);
    EXPECT_FALSE(game.Sees("FactoryToast/Banner"));
}

TEST(ToastsJourney, OnTheWorldMapAToastWaitsForTheSheetAndLeadsToTheFactoryInTheCity) {
    Journey game(WithOreAndCoal());
    game.Tap("WorldHud");
    game.Tap("Coal");
    game.WaitFor("DispatchForMaterial");
    FinishSteelBatch(game);
    game.Wait(6);
    EXPECT_FALSE(game.Sees("FactoryToast/Banner"));

    game.Press(Key::Escape);
    game.WaitFor("FactoryToast/Banner");
    game.Wait(1);
    game.Shot("toast-on-the-map");
    game.Tap("FactoryToast");
    game.Tap("Output/Finished");
    game.Tap("Close");
    game.Wait(1.5f);
    EXPECT_EQ(game.Mode(), EGameMode::City);
    EXPECT_TRUE(game.CanTap("ContractsHud"));
    EXPECT_TRUE(game.CanTap("WorldHud"));
}

} // namespace tramvik
