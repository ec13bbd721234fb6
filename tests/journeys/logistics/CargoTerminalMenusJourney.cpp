#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "menus/cargoterminal/CurrencySourceMenus.h"
#include "navigation/GoToController.h"
#include "playerdata/cargoterminal/CargoMaterialSlot.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalSeenMaterials.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "support/app/Economy.h"
#include "support/app/GameStage.h"
#include "support/app/Journey.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr int CommonCoalSlot = 4;

JourneyOptions WithATerminal() {
    return {.preset = ELikeABossPreset::PlayerLevel75, .arrange = [](sandbox::SPlayer& player) {
                player.state.Materials.clear();
                Give(player, {ECurrency::HardCurrency, 500});
            }};
}

CCargoTerminalMaterialDecorator& CoalRow(Journey& game) {
    return game.Managers().CargoTerminal->Decorators->GetDecorator(EMaterialId::Coal);
}

void GoToTerminal(Journey& game, EMaterialId material = EMaterialId::Coal) {
    game.Get<CGoToController>().DoAction(std::make_shared<CGotoCargoTerminalMaterialsMenu>(material));
    game.WaitFor("CargoTerminal/Materials");
    game.Wait(1);
}

EVehicleId ParkForCoal(Journey& game, int slotIndex) {
    const SCargoMaterialSlot slot(EMaterialId::Coal, CoalRow(game).GetSlotAvailableVehicles(slotIndex).at(0)->Data->Id,
                                  slotIndex);
    game.Managers().CargoTerminal->RequestBuyCargoSlot(slot);
    game.Managers().CargoTerminal->RequestAssignVehicle(slot);
    return slot.VehicleId;
}

TEST(CargoTerminalMenus, ASlotIsBoughtAndAVehicleAssignedSpedUpClaimedAndUnassigned) {
    Journey game(WithATerminal());
    GoToTerminal(game);
    game.Tap("CargoTerminal/Close");
    EXPECT_FALSE(game.Managers().CargoTerminal->SeenMaterials->IsAnyMaterialReadyToBeSeen());
    game.Tap("CargoTerminalTag/Content");
    game.WaitFor("IronOre/Prompt");
    EXPECT_EQ(game.Text("Steel/Lock/Text"), Tr("General.UnlockLevel", 80));

    game.Tap("Coal/SelectVehicles");
    game.Tap("Slot#5/Buy");
    game.Tap("ConfirmPrice");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 480);
    const auto vehicle = CoalRow(game).GetSlotAvailableVehicles(CommonCoalSlot).at(0);
    const int yield = vehicle->GetCurrentCapacity() / 2;
    game.Tap("Slot#5/Assign");
    game.Tap("AssignVehicle");
    game.WaitFor("HintArrow");
    game.Tap("CargoAssign/Vehicle#1/Art");
    EXPECT_EQ(game.Text("Gain/Text"), Format("+{0}", yield));
    game.Tap("CargoAssign/Vehicle#1/Art");
    EXPECT_FALSE(game.Sees("Gain"));
    game.Tap("CargoAssign/Vehicle#1/Art");
    game.Shot("cargo-assign");
    game.Tap("AssignVehicle");
    game.WaitFor("Slot#5/Unassign");
    EXPECT_EQ(CoalRow(game).GetSlot(CommonCoalSlot)->VehicleId(), vehicle->Data->Id);
    game.Shot("cargo-slots");
    game.Tap("CargoSlots/Close");

    game.Tap("Coal/SpeedUp");
    game.Shot("cargo-speed-up");
    game.Tap("ConfirmPrice");
    game.Wait(0.5f);
    EXPECT_LT(game.Balance(ECurrency::HardCurrency), 480);
    game.Shot("cargo-claim");
    game.Tap(game.MiddleOf("Coal/Claim"));
    game.WaitFor("Coal/SpeedUp");
    EXPECT_EQ(game.Stock(EMaterialId::Coal), CoalRow(game).MaterialAmountForClaim());

    game.Tap("Coal/SelectVehicles");
    game.Tap("Slot#5/Unassign");
    game.Shot("cargo-unassign");
    game.Tap("CargoUnassign/Pay");
    game.WaitFor("Slot#5/Assign");
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleState(vehicle->Data->Id), EVehicleState::Free);
    ReconnectAndCompare(game);
}

TEST(CargoTerminalMenus, TheServerChargesTheRegionalPriceThatASlotShows) {
    Journey game(WithATerminal());
    const int coins = game.Balance(ECurrency::SoftCurrency);
    GoToTerminal(game);
    game.Tap("Coal/SelectVehicles");
    EXPECT_EQ(game.Text("Slot#3/Buy/Price"), "3 000");
    game.Tap("Slot#3/Buy");
    game.Tap("ConfirmPrice");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), coins - 3000);
}

TEST(CargoTerminalMenus, ALoadArrivesByItselfAndWaitsForRoomInTheWarehouse) {
    Journey game(WithATerminal());
    FillWarehouse(game, 1);
    ParkForCoal(game, CommonCoalSlot);
    GoToTerminal(game);
    ASSERT_TRUE(game.Sees("Coal/SpeedUp"));
    const int coal = game.Stock(EMaterialId::Coal);

    game.Skip(30);
    game.Tap("Coal/Claim");
    game.WaitFor(Tr("Generic.WarehouseFull"));
    EXPECT_EQ(game.Stock(EMaterialId::Coal), coal);
}

TEST(CargoTerminalMenus, ALoadThatStandsReadyIsCollectedBeforeItsVehiclesChange) {
    constexpr int Day = 24 * 3600;
    Journey game(WithATerminal());
    ParkForCoal(game, CommonCoalSlot);
    game.Managers().CargoTerminal->RequestBuyCargoSlot({EMaterialId::Coal, EVehicleId::None, CommonCoalSlot + 1});
    const auto isFull = [&] { return game.Sees(Tr("Generic.WarehouseFull")); };
    PassTime(game, Day);
    GoToTerminal(game);
    game.WaitFor("Coal/Claim");
    game.Tap("Coal/SelectVehicles");

    int coal = game.Stock(EMaterialId::Coal);
    int load = CoalRow(game).MaterialAmountForClaim();
    game.Tap("Slot#6/Assign");
    game.Tap("CargoAssign/Vehicle#1/Art");
    game.Tap("AssignVehicle");
    game.WaitFor("Slot#6/Unassign");
    EXPECT_EQ(game.Stock(EMaterialId::Coal), coal + load);
    const auto newcomer = game.Managers().Vehicles->GetVehicle(CoalRow(game).GetSlot(CommonCoalSlot + 1)->VehicleId());
    game.Tap("Slot#6/Unassign");
    game.WaitFor("CargoUnassign/Text");
    EXPECT_NE(game.Text("CargoUnassign/Text")
                  .find(Tr("UnassignVehicleMenu.Loss", newcomer->GetCurrentCapacity() / 2, NameOf(EMaterialId::Coal))),
              std::string::npos);
    game.Shot("cargo-unassign-share");
    game.Tap("CargoUnassign/Close");

    PassTime(game, Day);
    coal = game.Stock(EMaterialId::Coal);
    load = CoalRow(game).MaterialAmountForClaim();
    FillWarehouse(game, load - 1);
    GoToTerminal(game);
    game.Tap("Coal/SelectVehicles");
    game.Tap("Slot#6/Unassign");
    game.Tap("CargoUnassign/Pay");
    game.WaitUntil(isFull, "the refusal");
    EXPECT_TRUE(CoalRow(game).GetSlot(CommonCoalSlot + 1)->IsVehicleAssigned());
    ReconnectAndCompare(game);
}

TEST(CargoTerminalMenus, WhatCannotBePaidLeadsToTheExchange) {
    Journey game(WithATerminal());
    ParkForCoal(game, CommonCoalSlot);
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::HardCurrency, 0}); });
    GoToTerminal(game);
    const auto expectExchange = [&](std::string_view button) {
        game.Tap(button);
        game.Wait(1);
        const auto& menus = game.Get<CMenuManagerGlobal>().OpenedMenus();
        ASSERT_FALSE(menus.empty()) << button;
        EXPECT_TRUE(IsCurrencySourceMenu(*menus.back())) << button;
        game.Press(Key::Escape);
    };
    expectExchange("Coal/SpeedUp");
    game.Tap("Coal/SelectVehicles");
    expectExchange("Slot#4/Buy");
    game.Tap("Slot#5/Unassign");
    expectExchange("CargoUnassign/Pay");
    EXPECT_TRUE(CoalRow(game).GetSlot(CommonCoalSlot)->IsVehicleAssigned());
}

TEST(CargoTerminalMenus, ASlotWhoseOnlyVehicleCannotLeaveSaysThatNoneIsAvailable) {
    constexpr int AnyRarityCoalSlot = 5;
    Journey game(WithATerminal());
    const auto epics = CoalRow(game).GetSlotAvailableVehicles(0);
    ASSERT_EQ(CountOf(epics), 1);
    const SCargoMaterialSlot elsewhere(EMaterialId::Coal, epics[0]->Data->Id, AnyRarityCoalSlot);
    game.Managers().CargoTerminal->RequestBuyCargoSlot(elsewhere);
    game.Managers().CargoTerminal->RequestAssignVehicle(elsewhere);
    GoToTerminal(game);
    game.Shot("cargo-loading");
    game.Tap("Coal/SelectVehicles");

    game.Tap("Slot#1/Assign");
    game.WaitFor(Tr("CargoTerminalMenu.NotSuitableVehicles.Hint"));
    game.Tap("Slot#6/Unassign");
    game.Tap("CargoUnassign/Pay");
    game.WaitFor("Slot#6/Assign");

    // As it is while its hub can send no more.
    epics[0]->SetDispatchState(false);
    EXPECT_TRUE(CoalRow(game).GetSlotAvailableVehicles(0).empty());
    epics[0]->SetDispatchState(true);
    game.Tap("Slot#1/Assign");
    game.WaitFor("CargoAssign/Vehicle#1");
}

TEST(CargoTerminalMenus, UpgradingAVehicleFromItsSlotShowsInTheSlot) {
    Journey game(WithATerminal());
    const auto vehicle = CoalRow(game).GetSlotAvailableVehicles(CommonCoalSlot).back();
    const SCargoMaterialSlot slot(EMaterialId::Coal, vehicle->Data->Id, CommonCoalSlot);
    game.Managers().CargoTerminal->RequestBuyCargoSlot(slot);
    game.Managers().CargoTerminal->RequestAssignVehicle(slot);
    const int capacity = vehicle->GetCurrentCapacity();
    GoToTerminal(game);
    game.Tap("Coal/SelectVehicles");

    game.Tap("Slot#5/Action");
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.Press(Key::Escape);
    game.Tap("VehiclesMenu/Close");
    game.Wait(1);
    EXPECT_EQ(game.Text("Slot#5/Capacity/Text"), Format("{0}/{1}", capacity + 1, vehicle->GetMaxCapacity()));
    game.Tap("Slot#5/Unassign");
}

TEST(CargoTerminalMenus, AMaterialWhoseSourceIsLockedNamesIt) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.Level = player.state.Progress.LastSeenLevel = 130;
                  }});
    const EWorldBuildingId sawmill = CConfigStatic::WorldBuildings().GetBuildingByMaterial(EMaterialId::Lumber)->Id;
    GoToTerminal(game, EMaterialId::Lumber);
    game.WaitFor("HintArrow");
    EXPECT_EQ(game.Text("Lumber/Required/Text"), Tr("Generic.Required", NameOf(sawmill)));
    EXPECT_FALSE(game.Sees("Lumber/SelectVehicles"));
    game.Shot("cargo-required");
}

TEST(CargoTerminalMenus, GoingToAMaterialOrAVehicleScrollsThereAndPoints) {
    Journey game(WithATerminal());
    const EVehicleId vehicle = ParkForCoal(game, 3);
    game.Resize({960, 720});
    GoToTerminal(game, EMaterialId::SulfurOre);
    game.WaitFor("HintArrow");
    EXPECT_NEAR(game.MiddleOf("Materials/SulfurOre").x, 480, 2);
    game.Tap("CargoTerminal/Close");

    game.Get<CGoToController>().DoAction(std::make_shared<CGotoCargoTerminalSelectVehiclesMenu>(vehicle));
    game.WaitFor("CargoSlots/Slots");
    game.Wait(1.5f);
    EXPECT_NEAR(game.MiddleOf("HintArrow").x, game.MiddleOf("Slot#4").x, 2);
    EXPECT_LT(game.MiddleOf("Slot#4").x, 830);
}

} // namespace

} // namespace tramvik
