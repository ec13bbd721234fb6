#include "menus/factory/UiMenuFactory.h"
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

void FinishBatch(Journey& game, EFactoryBuildingId id, EMaterialId material) {
    CPlayerDataFactoryDecorator& factory = game.Managers().Factories->GetOrAddFactory(id);
    ASSERT_EQ(game.Managers().Factories->RequestFactoryMakeMaterial(factory, material),
              EFactoryErrorState::EverythingOk);
    game.Settle();
    PassTime(game, factory.RemainingTime() + 1);
}

void FinishSteelBatch(Journey& game) {
    FinishBatch(game, EFactoryBuildingId::SmeltFactory, EMaterialId::Steel);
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

TEST(ToastsJourney, OfTwoPostFactoriesTheOneThatHasTheGoodsOpens) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel180,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Materials = {{EMaterialId::Mail, 320}}; }});
    const auto followToast = [&] {
        FinishBatch(game, EFactoryBuildingId::MailFactory2, EMaterialId::MailPackage);
        game.Tap("FactoryToast");
        game.Tap("Output/Finished");
        const auto* menu = game.Get<CMenuManagerCity>().GetExistingMenu<CUiMenuFactory>(ECityMenuId::Factories);
        EXPECT_EQ(menu->CurrentFactory->BuildingId(), EFactoryBuildingId::MailFactory2);
        game.Tap("FactoryMenu/Close");
    };
    followToast();
    game.Tap("WorldHud");
    game.Tap("Region#1");
    followToast();
}

TEST(ToastsJourney, GoodsThatWereCollectedMeanwhileAreNotAnnounced) {
    Journey game(WithOreAndCoal());
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::Steel, 1}); });
    FinishSteelBatch(game);
    game.WaitFor("FactoryToast/Banner");
    game.Tap("WarehouseHud");
    FinishSteelBatch(game);
    for (int batch = 0; batch < 2; ++batch) {
        game.Tap("Warehouse/Steel/Plus");
        game.Tap("NeedMore/Collect");
    }
    game.Tap("Warehouse/Close");
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("WarehouseHud"));
    EXPECT_FALSE(game.Sees("FactoryToast/Banner"));
}

} // namespace tramvik
