#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "game/modes/GameMode.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "tutorial/goto/GoToController.h"
#include "tutorial/goto/GoToRequests.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr EVehicleId Lorry = EVehicleId::Petercar351;

/// A player whose first lorry has been changed.
JourneyOptions WithLorry(ELikeABossPreset preset, std::function<void(CVehicleItemDto&, sandbox::SPlayer&)> change) {
    return {.preset = preset, .arrange = [change](sandbox::SPlayer& player) {
                change(*std::ranges::find(player.state.Vehicles.Vehicles, Lorry, &CVehicleItemDto::Id), player);
            }};
}

const CPlayerDataVehicleDecorator& LorryOf(Journey& game) {
    return *game.Managers().Vehicles->GetVehicle(Lorry);
}

void OpenLorry(Journey& game) {
    game.Get<CGoToController>().DoAction(std::make_shared<CGoToVehicle>(Lorry));
    game.WaitFor("VehicleDetail/Next");
    game.Wait(1);
}

EVehicleId InspectedVehicle(Journey& game) {
    return game.Get<CMenuManagerGlobal>().GetMenu<CVehicleDetailMenu>(EGlobalMenuId::VehicleDetail)->InspectedVehicle();
}

} // namespace

TEST(VehicleMenus, ThreeQuickUpgradesLeaveAsOneRequest) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Tap("VehiclesHud");
    game.Wait(1.5f);
    game.Shot("vehicles");
    game.Tap("VehiclesMenu/Action#1");
    game.Wait(1);
    const EVehicleId vehicle = InspectedVehicle(game);
    const int before = game.Managers().Vehicles->GetVehicle(vehicle)->GetCurrentCapacity();

    for (int tap = 0; tap < 3; ++tap) {
        game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    }
    game.Wait(0.3f);
    game.Shot("vehicle-upgrading");
    game.Wait(3);
    game.Settle();

    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::VehicleUpgradeRequest), 1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Vehicles->GetVehicle(vehicle)->GetCurrentCapacity(), before + 3);
}

TEST(VehicleMenus, AnUpgradeThatCannotBePaidLeadsToWhatIsMissing) {
    Journey game(WithLorry(ELikeABossPreset::PlayerLevel19, [](CVehicleItemDto& lorry, sandbox::SPlayer& player) {
        lorry.CurrentCapacity = 5;
        Give(player, SCurrency{ECurrency::CommonScrew, 0});
    }));
    OpenLorry(game);
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.WaitFor("You need more screws.");

    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftCurrency, 0}); });
    OpenLorry(game);
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");

    EXPECT_TRUE(game.Get<CMenuManagerGlobal>().IsMenuActiveOrInQueue(EGlobalMenuId::CurrencyExchange));
    EXPECT_EQ(LorryOf(game).GetCurrentCapacity(), 5);
}

TEST(VehicleMenus, TheLastUpgradeOpensEvolutionAndAStarIsBought) {
    const int maximum = CConfigStatic::Vehicles().GetMaxCapacity(Lorry);
    const EMaterialId part = CConfigStatic::VehicleEvolution().GetRequiredMaterial(ETransportType::Road, 1);
    Journey game(WithLorry(ELikeABossPreset::PlayerLevel50, [&](CVehicleItemDto& lorry, sandbox::SPlayer& player) {
        lorry.CurrentCapacity = maximum - 1;
        Give(player, SMaterial{part, 1});
    }));
    OpenLorry(game);
    EXPECT_TRUE(game.Sees("Evolution/Lock/Text"));

    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.Tap("Evolution/MoreStars");
    game.Tap("Evolution/Evolve");
    game.Wait(1.2f);
    EXPECT_FALSE(game.Sees("VehicleEvolution/Confirm")) << "only the next star can be bought";
    game.Shot("vehicle-evolution");
    game.Tap("Evolution/FewerStars");
    game.Tap("Evolution/Evolve");
    game.Wait(0.6f);
    game.Shot("vehicle-evolve-dialog");
    game.Tap("VehicleEvolution/Confirm");
    game.Wait(3);

    const int evolved = maximum + CConfigStatic::VehicleEvolution().GetCapacityBonus(1);
    EXPECT_EQ(game.Text("CapacityRow/Value"), Format("{0}", evolved));
    ReconnectAndCompare(game);
    EXPECT_EQ(LorryOf(game).StarsCount(), 1);
    EXPECT_EQ(game.Stock(part), 0);
}

TEST(VehicleMenus, ABrokenVehicleIsRepairedAndLeavesItsTab) {
    Journey game(WithLorry(ELikeABossPreset::PlayerLevel19,
                           [](CVehicleItemDto& lorry, sandbox::SPlayer&) { lorry.Reliability = 0; }));
    game.Tap("VehiclesHud");
    game.Tap("BrokenTab");
    game.Wait(1);
    game.Shot("vehicles-broken");
    game.Tap("BrokenPage/Petercar351/Action");

    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.WaitFor("Repair this vehicle first.");
    game.Tap("Reliability/Repair");
    game.Shot("vehicle-repair-dialog");
    game.Tap("VehicleRepair/Confirm");
    game.Wait(1.2f);
    game.Shot("vehicle-repairing");
    game.Wait(3);
    EXPECT_EQ(game.Text("Reliability/Bar/Text"), "100%");
    game.Tap("VehiclesMenu/Close");

    game.WaitFor("BrokenPage/Empty");
    EXPECT_FALSE(game.Sees("BrokenPage/Petercar351"));
    ReconnectAndCompare(game);
    EXPECT_FALSE(LorryOf(game).IsBroken());
}

TEST(VehicleMenus, PagingWrapsThroughMissingVehiclesAndLockedTabsStayShut) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Tap("VehiclesHud");
    game.Tap("BrokenTab");
    game.WaitFor("Unlocks at level 15");
    game.Tap("VehiclesMenu/Action#1");
    game.Wait(1);
    const EVehicleId first = InspectedVehicle(game);

    game.Tap("VehicleDetail/Previous");
    game.Wait(1);
    game.Shot("vehicle-not-owned");
    EXPECT_FALSE(game.Managers().Vehicles->ContainsVehicle(InspectedVehicle(game)));
    EXPECT_FALSE(game.Sees("UpgradeArea/Upgrade"));

    game.Tap("VehicleDetail/Next");
    EXPECT_EQ(InspectedVehicle(game), first);
}

TEST(VehicleMenus, TheLiveViewReturnsToThePage) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenLorry(game);
    game.Tap("VehicleDetail/LiveView");
    game.WaitUntil([&] { return game.Mode() == EGameMode::VehicleLive; }, "the mode VehicleLive");
    game.Wait(2);
    game.Shot("vehicle-live");
    EXPECT_FALSE(game.Sees("VehicleDetail/Next"));

    game.Press(Key::Escape);
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the mode City");
    game.Tap("VehicleDetail/Next");
}

TEST(VehicleMenus, EveryRegionFitsTheNarrowestScreen) {
    Journey game(ELikeABossPreset::PlayerLevel600);
    game.Resize({1440, 1080});
    game.Tap("VehiclesHud");
    game.Tap("Tabs/Region2");
    game.Wait(1.5f);
    game.Shot("vehicles-narrow");
    EXPECT_TRUE(game.CanTap("BrokenTab"));
    game.Tap("VehiclesMenu/Action#1");
    game.Wait(1);
    game.Shot("vehicle-narrow");
}

} // namespace tramvik
