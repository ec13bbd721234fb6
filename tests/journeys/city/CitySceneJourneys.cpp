#include "city/atmosphere/CityFogController.h"
#include "city/atmosphere/PollutionParticle.h"
#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "city/buildings/CityBuildingScaffolding.h"
#include "city/buildings/CityBuildingVariant.h"
#include "city/grid/Cell.h"
#include "city/grid/CityGrid.h"
#include "city/land/LandForSaleManager.h"
#include "city/live/VehicleModelController.h"
#include "city/roads/CityRoadManager.h"
#include "city/structures/CityCargoTerminalController.h"
#include "city/structures/HyperloopController.h"
#include "city/waste/WasteDumpNameTagManagerBase.h"
#include "city/waste/WasteObjectBase.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "config/ConfigStatic.h"
#include "config/buildings/BuildingVisual.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/game/Continent.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "game/assets/ids/RoadType.h"
#include "game/camera/CameraController.h"
#include "game/camera/Movement.h"
#include "game/modes/GameMode.h"
#include "game/modes/GameModeData.h"
#include "game/scenes/SceneManager.h"
#include "platform/input/Input.h"
#include "platform/render/Camera.h"
#include "platform/render/Screen.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "protocol/city/BuildingHits.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/ids/LandForSale.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "protocol/values/Int2.h"
#include "protocol/values/MaterialAmount.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuManagerCity.h"
#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr auto Town = ELikeABossPreset::PlayerLevel19;
constexpr auto House = ECityBuildingId::ClassicTownhouse;

Vec2 OnScreen(Journey& game, Vec3 point) {
    const Vec3 pixel = game.Get<CCameraController>().gameCamera->WorldToScreenPoint(point);
    return {pixel.x, static_cast<float>(Screen::Size().y) - pixel.y};
}

void LookAt(Journey& game, Vec3 point) {
    game.Get<CMovement>().SetCameraWorldPosition(point);
    game.Wait(1.5f);
}

void Press(Journey& game, Vec3 from, Vec3 to, float seconds) {
    const auto pixel = [&](Vec3 point) {
        return Vec2(game.Get<CCameraController>().gameCamera->WorldToScreenPoint(point));
    };
    Input::PushMouseMove(pixel(from));
    Input::PushMouseButton(MouseButton::Left, true);
    game.Wait(seconds);
    for (int step = 1; step <= 8; ++step) {
        Input::PushMouseMove(pixel(glm::mix(from, to, static_cast<float>(step) / 8)));
        game.Wait(0.05f);
    }
    Input::PushMouseButton(MouseButton::Left, false);
    game.Wait(0.5f);
}

void Carry(Journey& game, const CCityBuildingBase& building, SInt2 to) {
    LookAt(game, building.CenterPosition());
    const Vec3 grip = CenterOf(CellOf(building.CenterPosition() + Vec3(0.9f, 0, 0)));
    Press(game, grip, grip + CornerOf(to - building.GridPosition()), 0.1f);
    ASSERT_EQ(building.GridPosition(), to);
}

CCityBuildingBase& Standing(Journey& game, int uid) {
    return *Ref(game.Get<CCityBuildingManager>().GetBuilding(uid));
}

TEST(CityScene, AHouseIsPlacedMovedStashedAndPlacedAgain) {
    Journey game(Town);
    game.Shot("city");
    LookAt(game, {6, 0, -16});
    game.Get<CBuildingBuilder>().Build(House);
    CCityBuildingBase& house = *game.Get<CBuildingBuilder>().ActiveRequest().Building;

    Carry(game, house, {-2, -13});
    game.Shot("city-placement-refused");
    EXPECT_FALSE(game.Get<CBuildingBuilder>().IsBuildingPositionValid());
    Carry(game, house, {3, -15});
    game.Tap("Placement/Rotate");
    game.Shot("city-placement");
    game.Tap("Placement/Accept");
    const int uid = house.BuildingUid();
    game.Tap("Placement/Close");
    game.Settle();
    game.Restart();
    EXPECT_EQ(Standing(game, uid).GridPosition(), (SInt2{3, -15}));
    EXPECT_EQ(Standing(game, uid).Rotation(), 270);

    const Vec3 wall = Standing(game, uid).CenterPosition() + Vec3(0, 0.3f, 0);
    LookAt(game, wall);
    Press(game, wall, wall, 1.5f);
    Carry(game, *game.Get<CBuildingBuilder>().ActiveRequest().Building, {6, -15});
    game.Tap("Placement/Accept");
    game.Wait(1.5f);
    EXPECT_EQ(game.Managers().City->GetBuilding(uid)->Building->Position2D.LocalValue, (SInt2{6, -15}));

    game.Tap(OnScreen(game, Standing(game, uid).CenterPosition()));
    game.Tap("Placement/Stash");
    EXPECT_TRUE(game.Managers().City->GetBuilding(uid)->IsInStash());
    EXPECT_TRUE(game.Get<CCityGrid>().TryBuild({6, -15}));
    game.Get<CBuildingBuilder>().Build(uid);
    game.Tap("Placement/Accept");
    const SInt2 placed = Standing(game, uid).GridPosition();
    game.Tap("Placement/Close");
    game.Settle();
    game.Restart();
    EXPECT_EQ(Standing(game, uid).GridPosition(), placed);
}

TEST(CityScene, ARoadIsPaintedUndoneAndAcceptedAndReachesACutOffHouse) {
    constexpr int uid = 4711;
    Journey game({.preset = Town, .arrange = [](sandbox::SPlayer& player) {
                      auto& buildings = player.state.City.Buildings;
                      auto house = *std::ranges::find(buildings, House, &CPlayerDataBuildingDto::CityBuildingId);
                      house.BuildingId = uid;
                      house.Position2D = {6, -19};
                      house.IsConnectedToHighway = false;
                      buildings.push_back(house);
                  }});
    const auto hasRoad = [&](SInt2 cell) { return game.Get<CCityRoadManager>().IsRoadOnPosition(cell); };
    game.Get<CMenuManagerCity>().OpenBuildRoadsMenu();
    LookAt(game, {4, 0, -16});
    EXPECT_NE(Standing(game, uid).GetStateNameTagTransform(), nullptr);

    Press(game, CenterOf({3, -13}), CenterOf({3, -17}), 0.2f);
    Press(game, CenterOf({8, -14}), CenterOf({10, -14}), 0.4f);
    EXPECT_TRUE(hasRoad({10, -14}));
    game.Tap("RoadMenu/Undo");
    EXPECT_FALSE(hasRoad({8, -14}) || hasRoad({10, -14}));
    Press(game, CenterOf({3, -17}), CenterOf({5, -17}), 0.2f);
    game.Wait(1.1f);
    game.Shot("city-roads");
    EXPECT_EQ(Standing(game, uid).GetStateNameTagTransform(), nullptr);
    game.Tap("RoadMenu/Accept");
    game.Settle();
    game.Restart();

    EXPECT_TRUE(Standing(game, uid).IsConnectedToHighway());
    EXPECT_EQ(game.Get<CCityRoadManager>().GetRoad({3, -17})->Type(), ERoadType::Turn);
    EXPECT_EQ(game.Get<CCityRoadManager>().GetRoad({3, -13})->Type(), ERoadType::StraightZebra);
}

TEST(CityScene, AnUpgradeRaisesAScaffoldAndThenANewLook) {
    static constexpr auto id = ECityBuildingId::Headquarters;
    Journey game({.preset = Town, .arrange = [](sandbox::SPlayer& player) {
                      const auto& row = CConfigStatic::CityBuildings().RequireBuilding(id);
                      auto& building =
                          *std::ranges::find(player.state.City.Buildings, id, &CPlayerDataBuildingDto::CityBuildingId);
                      while (row.GetBuildingVisualForLevel(building.Level + 1) ==
                             row.GetBuildingVisualForLevel(building.Level)) {
                          ++building.Level;
                      }
                      building.UpgradeCompleteTime = player.state.City.CityHall.LastChangeTime + 86400 * 3;
                  }});
    const int uid = game.Managers().City->GetBuilding(id)->Uid();
    const auto hasScaffold = [&] {
        return Standing(game, uid).Object().FindInChildren<CCityBuildingScaffolding>()->IsShown();
    };
    const EBuildingVisual before = Standing(game, uid).ActiveVariant()->BuildingVisual;
    LookAt(game, Standing(game, uid).CenterPosition());
    game.Shot("city-scaffold");
    EXPECT_TRUE(hasScaffold());
    EXPECT_FALSE(Standing(game, uid).IsMovementAvailable());

    game.Skip(86400 * 3);
    game.Restart();
    LookAt(game, Standing(game, uid).CenterPosition());
    game.Tap(OnScreen(game, Standing(game, uid).CenterPosition() + axis::Up));
    game.Wait(CCityBuildingScaffolding::Duration + 0.5f);
    EXPECT_FALSE(hasScaffold());
    EXPECT_GT(Standing(game, uid).ActiveVariant()->BuildingVisual, before);
    game.Settle();
    game.Restart();
    EXPECT_GT(Standing(game, uid).ActiveVariant()->BuildingVisual, before);
}

TEST(CityScene, MailIsCollectedFromItsTag) {
    Journey game(Town);
    const auto& packages = [&]() -> CCityBuildingPackageManager& {
        return *game.Get<CCityBuildingManager>().PackageManager;
    };
    const int uid = packages().GetBuildingWithAvailablePackage();
    const int expected = game.Stock(EMaterialId::Mail) + packages().GetMaterialCount(uid);
    LookAt(game, Standing(game, uid).CenterPosition());
    Standing(game, uid).GetStateNameTagTransform()->Object().SetName("Parcel");

    game.Tap(game.MiddleOf("Parcel"));
    game.Settle();
    game.Restart();

    EXPECT_GE(game.Stock(EMaterialId::Mail), expected);
    EXPECT_FALSE(packages().IsPackageAvailable(uid));
}

TEST(CityScene, APlotIsBoughtAndItsNeighbourComesUpForSale) {
    Journey game({.preset = Town, .arrange = [](sandbox::SPlayer& player) {
                      for (const auto material :
                           {EMaterialId::BuildingPlans, EMaterialId::TotalStation, EMaterialId::RoadBarricade}) {
                          Give(player, SMaterial{material, 8});
                      }
                  }});
    EXPECT_FALSE(game.Get<CCityGrid>().TryBuild({-15, -15}));
    EXPECT_FALSE(game.Get<CLandForSaleManager>().IsForSale(ELandForSale::LandForSale48));
    LookAt(game, {-15, 0, -15});

    game.Tap(OnScreen(game, {-15, 0, -15}));
    game.Tap("BuyLand/Confirm");
    game.Wait(1.5f);
    EXPECT_TRUE(game.Get<CCityGrid>().TryBuild({-15, -15}));
    game.Settle();
    game.Restart();

    EXPECT_TRUE(game.Get<CCityGrid>().TryBuild({-15, -15}));
    EXPECT_TRUE(game.Get<CLandForSaleManager>().IsForSale(ELandForSale::LandForSale48));
}

TEST(CityScene, ADumpIsSearchedAndCleared) {
    Journey game(Town);
    const Ref<CWasteObjectBase> dump = game.Get<CWasteSpawnerControllerMain>()
                                           .TryGetActiveWasteObjectPosition(true, false, EContinent::None)
                                           ->WasteObject;
    LookAt(game, dump->WorldPosition());
    game.Get<CWasteDumpNameTagManagerCity>().GetNameTagRectTransform(*dump)->Object().SetName("Rubbish");

    game.Tap(game.MiddleOf("Rubbish"));
    game.Shot("city-dump");
    game.Wait(6);
    game.Tap(game.MiddleOf("Rubbish"));
    game.Wait(1.5f);
    EXPECT_FALSE(dump->Object().IsActiveSelf());
    game.Enter(EGameMode::World);
    EXPECT_FALSE(game.Get<CWasteSpawnerControllerMain>().GetActiveObjects(EGameMode::World).empty());
    game.Settle();
    game.Restart();

    EXPECT_EQ(game.Get<CPlayerDataWasteDumpsManager>().GetRewardsClaimed(), 1);
}

TEST(CityScene, LoadsInSpiteOfStoredBuildingsThatDoNotFitOrLackTheirLook) {
    const ExpectedErrors errors{"does not fit on", "has no look"};
    Journey game({.preset = Town, .arrange = [](sandbox::SPlayer& player) {
                      auto& buildings = player.state.City.Buildings;
                      buildings.at(0).Position2D = {49, 49};
                      buildings.at(1).CityBuildingVariantId = ECityBuildingVariant::F;
                      buildings.at(2).Position2D = buildings.back().Position2D;
                  }});

    EXPECT_TRUE(game.Managers().City->IsCityLoaded);
}

TEST(CityScene, TheCityHallStillListensAfterATripToTheWorld) {
    Journey game(Town);
    game.Enter(EGameMode::World);
    game.Enter(EGameMode::City);

    game.Managers().City->Population = 777;
    game.Managers().City->OnPopulationChange.Invoke(777);

    game.WaitFor("777");
}

TEST(CityScene, TheFogLiftsWhenItsTutorialStarts) {
    Journey game({.tutorials = true});
    game.Enter(EGameMode::City);
    game.Managers().Progress->SetTutorialStateCityBuilding(ETutorialStateCityBuilding::None);
    LookAt(game, {0, 0, -16});
    game.Shot("city-fog");
    ASSERT_TRUE(game.Get<CCityFogController>().IsActive());

    game.Managers().Progress->SetTutorialStateCityBuilding(ETutorialStateCityBuilding::Started);
    game.Wait(CCityFogController::RevealDuration + 0.1f);

    EXPECT_FALSE(game.Get<CCityFogController>().IsActive());
}

TEST(CityScene, TheGridKnowsItsMasksAndFindsTheNearestFreePlace) {
    Journey game(Town);
    const CCityGrid& grid = game.Get<CCityGrid>();
    struct SCase {
        const char* where;
        SInt2 position;
        bool mayStand;
        bool mayPass;
    };
    for (const SCase& footprint :
         {SCase{"open land", {16, -20}, true, true}, SCase{"a road", {-2, -13}, false, true},
          SCase{"unbought land", {-40, 30}, false, true}, SCase{"the approach", {-1, -18}, false, false},
          SCase{"the harbour", {18, -20}, false, false}, SCase{"the edge", {48, 40}, false, false}}) {
        EXPECT_EQ(grid.IsBuildingPositionValid(footprint.position, {3, 3}), footprint.mayStand) << footprint.where;
        EXPECT_EQ(grid.IsBuildingMovementValid(footprint.position, {3, 3}), footprint.mayPass) << footprint.where;
    }

    const CCityGrid::FreeRuns runs = grid.ComputeCumulativeGrid();
    EXPECT_EQ(grid.FindBuildingPosition({8, -18}, {3, 2}, runs, false), (SInt2{6, -19}));
    EXPECT_EQ(grid.FindBuildingPosition({8, -18}, {3, 2}, runs, true), (SInt2{6, -14}));
    EXPECT_EQ(grid.FindBuildingPosition({0, 0}, {40, 40}, runs, false), std::nullopt);
}

TEST(CityScene, SmogGathersOverTheBuildingsAndClears) {
    Journey game(Town);
    const auto pollute = [&](double pollution) {
        game.Managers().City->Pollution = pollution;
        game.Managers().City->OnPollutionChange.Invoke(pollution);
        game.Wait(7.5f);
    };

    pollute(40);
    game.Shot("city-smog");
    EXPECT_NE(GameObject::FindAnywhere<CPollutionParticle>(), nullptr);
    pollute(0);
    EXPECT_EQ(GameObject::FindAnywhere<CPollutionParticle>(), nullptr);
}

TEST(CityScene, EachKindOfVehicleHasItsLiveView) {
    Journey game(Town);
    for (const auto type : {ETransportType::Road, ETransportType::Rail, ETransportType::Sea, ETransportType::Air}) {
        const auto& vehicle =
            *std::ranges::find(CConfigStatic::Vehicles().GetAllVehicleItems(), type, &CConfigStaticVehicleItem::Type);
        game.Enter(EGameMode::VehicleLive, std::make_shared<CGameModeDataVehicleLive>()->SetVehicleId(
                                               vehicle.VehicleId, CSceneManager::GetVehicleLiveScene(type)));
        game.Shot(Format("vehicle-live-{0}", type));
        EXPECT_NE(GameObject::FindAnywhere<CVehicleModelController>(), nullptr);
        game.Enter(EGameMode::City);
    }
}

TEST(CityScene, ALateCityShowsItsWorkingStructuresAndABuildingCloseUp) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel100});
    game.Shot("city-late");
    LookAt(game, {34, 0, -10});
    game.Shot("city-harbour");
    EXPECT_TRUE(game.Get<CHyperloopController>().AnimationController);
    EXPECT_NE(game.Get<CCityCargoTerminalController>().GetTransformOfNameTag(), nullptr);

    game.Enter(EGameMode::BuildingLive, std::make_shared<CGameModeDataBuildingLive>(House));
    game.Shot("building-live");
    game.Press(Key::Escape);
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the city");
}

} // namespace

} // namespace tramvik
