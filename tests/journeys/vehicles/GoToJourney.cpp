#include "city/waste/WasteDumpNameTagManagerBase.h"
#include "city/waste/WasteObjectBase.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "core/assets/Looks.h"
#include "core/modes/GameMode.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/Shopping.h"
#include "menus/factory/UiMenuFactory.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "sandbox/services/ReportStandIns.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToContracts.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/goto/GoToRequests.h"
#include "ui/goto/GoToShop.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "world/regions/ContinentManager.h"

#include <gmock/gmock.h>

namespace tramvik {

namespace {

using std::make_shared;
using BuildingFlag = CGoToBuilding::EBuildingFlag;
using VehicleFlag = CGoToVehicle::ESpecialFlag;

} // namespace

TEST(GoTo, RequestsDescribeThemselvesForTheLog) {
    const std::pair<GoToDataPtr, const char*> cases[] = {
        {make_shared<CGoToShop>(), "CGoToShop|ShopMenuTab:BestOffer"},
        {ToBuilding(BuildingFlag::Hyperloop), "GoToHyperloop|SpecialFlag:Hyperloop"},
        {make_shared<CGoToBuilding>()->SetGoToFactory(EFactoryBuildingId::MailFactory),
         "CGoToFactory|GoToSpecialBuilding:FactoryBuildingId:MailFactory"},
        {make_shared<CGoToContracts>()->SetPulseDiscard()->SetShowRequiredXp(),
         "CGoToContracts|ContractType: Story SpecialFlag: PulseDiscard, ShowXpRequiredForNextLevel"},
        {make_shared<CGoToTransportPass>()->SetClaimReward(), "CGoToTransportPass|Flag: ClaimReward, Rewards: "},
    };
    for (const auto& [request, line] : cases) {
        EXPECT_EQ(request->GetGoToName() + "|" + request->GetData(), line);
    }
}

TEST(GoTo, EachRequestOpensItsMenuAndFreesTheInput) {
    const std::pair<GoToDataPtr, SGameMenuId> cases[] = {
        {make_shared<CGoToContracts>(EContractType::Casual)->SetShowRequiredXp(), EGlobalMenuId::Contracts},
        {make_shared<CGoToContracts>()->SetPulseDiscard(), EGlobalMenuId::Contracts},
        {make_shared<CGoToVehicle>(VehicleFlag::UpgradeAnyVehicle), EGlobalMenuId::Vehicles},
        {make_shared<CGoToContracts>(EContractType::None), EGlobalMenuId::Contracts},
        {make_shared<CGoToDispatchers>(EMaterialId::None), EGlobalMenuId::Dispatchers},
        {make_shared<CGoToWarehouseUpgradeDescription>(), EGlobalMenuId::Descriptions},
        {make_shared<CGoToCityHall>(CGoToCityHall::ESpecialFlag::ReachPopulation), ECityMenuId::BuildingDetail},
        {make_shared<CGoToWarehouse>()->SetShowUpgradeMenu(true), EGlobalMenuId::WarehouseUpgrade},
        {make_shared<CGoToBuyFreeLand>(), ECityMenuId::BuyLand},
        {make_shared<CGoToHeadquarters>(), ECityMenuId::BuildingDetail},
        {make_shared<CGoToBuilding>()->SetGoToBuildingsMenu(EBuildingsMenuTab::Economy), ECityMenuId::Buildings},
        {ToBuilding(BuildingFlag::TransportBuilding), ECityMenuId::BuildingDetail},
        {make_shared<CGoToBuilding>()->SetGoToFactorySpecial(
             CGoToBuilding::CGoToFactory::ESpecialFlag::UpgradeFactorySlot),
         ECityMenuId::Factories},
    };
    Journey game(ELikeABossPreset::PlayerLevel50);
    for (const auto& [request, menu] : cases) {
        Navigate(game, request);
        EXPECT_TRUE(IsShown(game, menu)) << request->GetGoToName() << ": " << request->GetData();
    }
}

TEST(GoTo, ARequestIsCountedOnceAcrossAChangeOfMapAndShutsOthersOut) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    Navigate(game, make_shared<CGoToHeadquarters>());
    game.Tap("BuildingDetail/Close");

    game.Get<CGoToController>().DoAction(ToBuilding(BuildingFlag::TransportBuilding));
    Navigate(game, make_shared<CGoToWarehouse>());

    EXPECT_FALSE(IsShown(game, EGlobalMenuId::Warehouse));
    EXPECT_THAT(game.Services().analytics->Events("MovePlayerTo"),
                testing::ElementsAre(testing::HasSubstr("CGoToHeadquarters")));
}

TEST(GoTo, TheContractsMenuIsPointedAtAgainWhileItIsOpen) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    Navigate(game, make_shared<CGoToContracts>()->SetGoToAnyOpenContract());
    game.WaitFor("HintArrow");
    game.Wait(6);

    game.Get<CGoToController>().DoAction(make_shared<CGoToContracts>(EContractType::Vip)->SetShowRequiredXp());

    game.WaitFor(Tr("GoTo.RequiredXp", game.Managers().Progress->GetRemainingXpForNextLevel()));
    game.WaitFor("HintArrow#3");
    game.Shot("goto-contracts");
}

TEST(GoTo, OnlyTheDispatchersWhoBroughtTheMaterialGetAnArrow) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto fleet = game.Managers().Vehicles->GetAllVehicles();
    game.Managers().Vehicles->SendVehicleForMaterial(fleet.at(0)->Data->Id, EMaterialId::Coal);
    game.Managers().Vehicles->SendVehicleForMaterial(fleet.at(1)->Data->Id, EMaterialId::IronOre);
    PassTime(game, 3600);

    Navigate(game, make_shared<CGoToDispatchers>(EMaterialId::IronOre));
    game.Shot("goto-dispatchers");

    EXPECT_TRUE(game.Sees("HintArrow"));
    EXPECT_FALSE(game.Sees("HintArrow#2"));
}

TEST(GoTo, ARepairThatLacksPartsOpensItsDialogAtTheVideos) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel75, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials.clear();
                      std::ranges::find(player.state.Vehicles.Vehicles, EVehicleId::Petercar351, &CVehicleItemDto::Id)
                          ->Reliability = 0;
                      player.state.Progress.RegionData = {{ERegion::Region1, 50}};
                  }});
    Navigate(game, make_shared<CGoToVehicle>(VehicleFlag::RepairAnyVehicle));
    game.Shot("goto-repair");

    EXPECT_TRUE(ArrowPointsAt(game, "VehicleRepair/Ad#1"));
}

TEST(GoTo, WhatCannotBeReachedIsExplained) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Currencies.clear(); }});
    const std::pair<GoToDataPtr, std::string> cases[] = {
        {make_shared<CGoToVehicle>(VehicleFlag::UpgradeAnyVehicle), Tr("GoTo.Vehicles.NoUpgradableVehicles")},
        {make_shared<CGoToVehicle>(VehicleFlag::EvolveAnyVehicle), Tr("Generic.NeedLevel", 34)},
        {make_shared<CGoToContracts>()->SetPulseSpecific(EStoryContract::Region6_NPCCity),
         Tr("GoTo.Contracts.MissingStoryContract")},
        {make_shared<CGoToContracts>(EContractType::Casual)->SetRegion(ERegion::Region2),
         Tr("GoTo.Contracts.CasualActualRegion", 1, NameOf(ERegion::Region1))},
        {make_shared<CGoToTradeCenter>(CGoToTradeCenter::EGoToFlag::None, ETradeOfferTabId::Shop),
         Tr("Factory.UnlocksAt", Tr("Generic.TradeCenter"), 20)},
        {make_shared<CGoToBuilding>()->SetGoToFactory(EFactoryBuildingId::MailFactory),
         Tr("Factory.UnlocksAt", NameOf(EFactoryBuildingId::MailFactory), 65)},
    };
    for (const auto& [request, tooltip] : cases) {
        game.Get<CGoToController>().DoAction(request);
        EXPECT_FALSE(game.Get<CGoToController>().IsProcessingAction()) << tooltip;
        game.WaitFor(tooltip);
    }
}

TEST(GoTo, FromTheWorldAFactoryMaterialLoadsTheCityAndOpensItsFactory) {
    const CConfigStaticFactoryItem& factory = CConfigStatic::Factories().GetFirst();
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);

    Navigate(game, make_shared<CGoToBuilding>()->SetGoToFactoryHighlightMaterial(factory.Id,
                                                                                 factory.FactoryMaterials.front().Id));
    game.Shot("goto-factory");

    EXPECT_EQ(game.Mode(), EGameMode::City);
    const auto& menu = *game.Get<CMenuManagerCity>().GetMenu<CUiMenuFactory>(ECityMenuId::Factories);
    EXPECT_EQ(menu.CurrentFactory.Get(), &game.Managers().Factories->GetOrAddFactory(factory.Id));
    game.Tap("Close");
    game.Tap("VehiclesHud");
}

TEST(GoTo, EverySearchEndsWhateverItFinds) {
    Journey game(ELikeABossPreset::PlayerLevel75);
    for (const BuildingFlag flag :
         {BuildingFlag::None, BuildingFlag::BuildingWithMail, BuildingFlag::EconomyOrSupportWithUpgrade,
          BuildingFlag::Hyperloop, BuildingFlag::SpeedupBuildingUpgrade, BuildingFlag::BuildingWithMissingMaterial,
          BuildingFlag::AnyRecyclingCenter}) {
        Navigate(game, ToBuilding(flag));
    }
    Navigate(game, make_shared<CGoToBuilding>()->SetGoToWorkshop(EMaterialId::None));
    Navigate(game, make_shared<CGotoCargoTerminalSelectVehiclesMenu>(EVehicleId::Petercar351));
    Navigate(game, make_shared<CGoToTradeCenter>(CGoToTradeCenter::EGoToFlag::AdOffer, ETradeOfferTabId::None));
    Navigate(game, make_shared<CGoToVehicle>(VehicleFlag::RepairAnyVehicle));
    Navigate(game, make_shared<CGoToAnyAd>(EGoToSource::GetMore));
}

TEST(GoTo, WasteIsFoundFromEitherMap) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    for (const EGameMode start : {EGameMode::City, EGameMode::World}) {
        for (const bool isDump : {true, false}) {
            if (game.Mode() != start) {
                game.Enter(start);
            }
            Navigate(game, make_shared<CGoToWasteObject>(isDump));
            EXPECT_FALSE(
                game.Sees(Tr(isDump ? "GoTo.WasteDump.NoWasteDumpAvailable" : "GoTo.WasteDump.NoContainerAvailable")))
                << EnumName(start);
            game.Shot(Format("goto-waste-{0}-{1}", start, isDump));
        }
    }
}

TEST(GoTo, OneThatIsUnderWayEndsWhenTheGameLoadsAnew) {
    JourneyOptions options{.preset = ELikeABossPreset::PlayerLevel19};
    options.inactivityReload = true;
    Journey game(options);
    game.Enter(EGameMode::World);
    game.Get<CGoToController>().DoAction(make_shared<CGoToWasteObject>(true));
    game.Skip(905);
    game.Tap("Confirm");
    game.WaitUntilInGame();
}

TEST(GoTo, TheContractBehindTheLeaguesPassIsNotPointedAt) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    Navigate(game, make_shared<CGoToContracts>(EContractType::League));
    game.Shot("goto-league-contracts");
    EXPECT_TRUE(game.Sees("HintArrow#3"));
    EXPECT_FALSE(game.Sees("HintArrow#4"));
}

TEST(GoTo, WhoeverHasClearedSomeDumpsFindsTheOthersAlone) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      for (CWasteDumpDto& dump : player.state.WasteDumps.Rewards) {
                          dump.ClaimTime = JourneyOptions().date.UnixSeconds() - 60;
                      }
                  }});
    ASSERT_EQ(game.Managers().WasteDumps->ActiveWasteDumps, 0);
    game.Get<CGoToController>().DoAction(make_shared<CGoToWasteObject>(true));
    game.WaitFor(Tr("GoTo.WasteDump.FindWasteDump"));
}

TEST(GoTo, ABrokenVehicleIsNotTheOneToEvolve) {
    constexpr EVehicleId Broken = EVehicleId::Petercar351;
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [&](sandbox::SPlayer& player) {
                      const CConfigStaticVehicle& table = CConfigStatic::Vehicles();
                      for (CVehicleItemDto& vehicle : player.state.Vehicles.Vehicles) {
                          const bool isLater = table.RequireVehicle(vehicle.Id).Region == ERegion::Region2;
                          vehicle.CurrentCapacity = table.GetMaxCapacity(vehicle.Id) - (isLater ? 0 : 1);
                      }
                      auto& broken = *std::ranges::find(player.state.Vehicles.Vehicles, Broken, &CVehicleItemDto::Id);
                      broken.CurrentCapacity = table.GetMaxCapacity(Broken);
                      broken.Reliability = 0;
                      for (const ETransportType type :
                           {ETransportType::Road, ETransportType::Rail, ETransportType::Sea, ETransportType::Air}) {
                          Give(player, SMaterial{CConfigStatic::VehicleEvolution().GetRequiredMaterial(type, 1), 9});
                      }
                  }});
    Navigate(game, make_shared<CGoToVehicle>(VehicleFlag::EvolveAnyVehicle));
    game.Wait(1);
    game.Shot("goto-evolve");
    EXPECT_TRUE(game.Sees("HintArrow"));
}

TEST(GoTo, ARecipeThatCannotBeMadeIsPointedAtByWhatItLacks) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel14, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, SMaterial{EMaterialId::IronOre, 100});
                      Give(player, SMaterial{EMaterialId::Coal, 0});
                  }});
    const auto toOne = make_shared<CGoToBuilding>()->SetGoToFactoryHighlightMaterial(EFactoryBuildingId::SmeltFactory,
                                                                                     EMaterialId::Steel);
    const auto toAny = make_shared<CGoToBuilding>()->SetGoToFactoryHighlightAnythingCompletedOrCanBeMade(
        EFactoryBuildingId::SmeltFactory);
    const auto show = [&](const GoToDataPtr& request) {
        Navigate(game, request);
        game.Wait(1);
    };
    for (const GoToDataPtr& request : {GoToDataPtr(toOne), GoToDataPtr(toAny)}) {
        show(request);
        game.Shot("goto-factory-lacks");
        EXPECT_NEAR(game.MiddleOf("HintArrow").x, game.MiddleOf("Cells/Coal").x, 2);
        game.Tap("FactoryMenu/Close");
    }
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SMaterial{EMaterialId::Coal, 100}); });
    for (const GoToDataPtr& request : {GoToDataPtr(toOne), GoToDataPtr(toAny)}) {
        show(request);
        EXPECT_TRUE(ArrowPointsAt(game, "Steel/Card"));
        game.Tap("FactoryMenu/Close");
    }
}

TEST(GoTo, OnceTheCityIsCleanADumpIsFoundOnItsContinent) {
    Journey game(ELikeABossPreset::PlayerLevel600);
    auto& waste = game.Get<CWasteSpawnerControllerMain>();
    Navigate(game, make_shared<CGoToWasteObject>(true));
    const auto dump = waste.TryGetActiveWasteObjectPosition(true, false, EContinent::None).value().WasteObject;
    for (const float secondsOfWork : {7.0f, 2.0f}) {
        TapTag(game, game.Get<CWasteDumpNameTagManagerCity>().GetNameTagRectTransform(*dump));
        game.Wait(secondsOfWork);
    }
    ASSERT_EQ(waste.GetObjects(EGameMode::City, EContinent::None, true), 0);

    // From the city, and then from another continent.
    for (int trip = 0; trip < 2; ++trip) {
        Navigate(game, make_shared<CGoToWasteObject>(true));
        game.Shot("goto-waste-abroad");
        EXPECT_EQ(game.Get<CContinentManager>().ActiveContinent(), EContinent::Continent3_Asia);
        EXPECT_TRUE(game.Sees("HintArrow"));
        game.Enter(EGameMode::World, make_shared<CGameModeDataWorld>()->SetContinent(EContinent::Continent1_America));
    }
}

TEST(GoTo, ARepairOpensTheDetailAloneAndPointingSparesTheBrokenTab) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Vehicles.Vehicles.back().Reliability = 0; }});
    Navigate(game, make_shared<CGoToVehicle>(EVehicleId::Petercar351, VehicleFlag::RepairVehicle));
    game.Tap("VehiclesMenu/Close");
    game.Wait(1.5f);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::Vehicles));

    game.Tap("VehiclesHud");
    game.Tap("BrokenTab");
    Navigate(game, make_shared<CGoToVehicle>(VehicleFlag::None));
    EXPECT_TRUE(game.Sees("BrokenPage/Action"));

    Navigate(game, make_shared<CGoToVehicle>(VehicleFlag::UpgradeAnyVehicle));
    game.Shot("goto-upgrade");
}

} // namespace tramvik
