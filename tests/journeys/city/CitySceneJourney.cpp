#include "city/atmosphere/CityFogController.h"
#include "city/atmosphere/PollutionManager.h"
#include "city/atmosphere/PollutionParticle.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingVariant.h"
#include "city/grid/Cell.h"
#include "city/grid/CityGrid.h"
#include "city/land/LandForSaleManager.h"
#include "city/landscape/CityLayout.h"
#include "city/live/BuildingLiveRoadBuilder.h"
#include "city/live/VehicleModelController.h"
#include "city/waste/WasteDumpNameTagManagerBase.h"
#include "city/waste/WasteObjectBase.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/game/Continent.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/camera/CameraController.h"
#include "core/graphics/PostProcessFlareProviderTramvik.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeData.h"
#include "core/scenes/SceneManager.h"
#include "engine/flare/PostProcessFlare.h"
#include "platform/base/Lists.h"
#include "platform/input/Input.h"
#include "platform/render/Camera.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/LandForSale.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "protocol/values/Int2.h"
#include "protocol/values/MaterialAmount.h"
#include "support/ExpectedErrors.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include <gtest/gtest.h>

namespace tramvik {

namespace {

TEST(CityScene, APlotIsBoughtAndItsNeighbourComesUpForSale) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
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
    Journey game(ELikeABossPreset::PlayerLevel19);
    const Ref<CWasteObjectBase> dump = game.Get<CWasteSpawnerControllerMain>()
                                           .TryGetActiveWasteObjectPosition(true, false, EContinent::None)
                                           ->WasteObject;
    LookAt(game, dump->WorldPosition());
    RectTransform* tag = game.Get<CWasteDumpNameTagManagerCity>().GetNameTagRectTransform(*dump);

    TapTag(game, tag);
    game.Shot("city-dump");
    game.Wait(6);
    TapTag(game, tag);
    game.Wait(1.5f);
    EXPECT_FALSE(dump->Object().IsActiveSelf());
    game.Enter(EGameMode::World);
    EXPECT_FALSE(game.Get<CWasteSpawnerControllerMain>().GetActiveObjects(EGameMode::World).empty());
    game.Settle();
    game.Restart();

    EXPECT_EQ(game.Get<CPlayerDataWasteDumpsManager>().GetRewardsClaimed(), 1);
}

TEST(CityScene, AFingerLiftedFromADumpWhileTheDayTurnsClaimsNothing) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const Ref<CWasteObjectBase> dump = game.Get<CWasteSpawnerControllerMain>()
                                           .TryGetActiveWasteObjectPosition(true, false, EContinent::None)
                                           ->WasteObject;
    LookAt(game, dump->WorldPosition());
    TapTag(game, game.Get<CWasteDumpNameTagManagerCity>().GetNameTagRectTransform(*dump));
    game.Wait(6);

    Input::PushMouseButton(MouseButton::Left, true);
    game.Wait(0.1f);
    game.Skip(86400);
    game.WaitUntil([&] { return game.Managers().RefreshUser->IsRefreshingData(); }, "the day to turn");
    Input::PushMouseButton(MouseButton::Left, false);
    game.Wait(1);
    game.Settle();

    EXPECT_FALSE(Contains(game.Server().Received(), EHit::ClaimWasteDumpRequest));
}

TEST(CityScene, AContainerGoesWithItsMenuAndTheNextDayBringsNewWaste) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    CWasteSpawnerControllerMain& waste = game.Get<CWasteSpawnerControllerMain>();
    CWasteDumpNameTagManagerCity& tags = game.Get<CWasteDumpNameTagManagerCity>();
    const Ref<CWasteObjectBase> container =
        waste.TryGetActiveWasteObjectPosition(false, false, EContinent::None)->WasteObject;
    LookAt(game, container->WorldPosition());

    TapTag(game, tags.GetNameTagRectTransform(*container));
    game.WaitFor("Container/Watch");
    game.Wait(3);
    game.Tap(game.MiddleOf("Container/Watch"));
    game.WaitUntil([&] { return game.CanTap("Choice2/Box"); }, "the boxes");
    game.Wait(1);
    game.Tap(game.MiddleOf("Choice2/Box"));
    game.Wait(8);
    EXPECT_FALSE(container->Object().IsActiveSelf());

    PassTime(game, 86400);
    game.WaitUntil([&] { return waste.GetObjects(EGameMode::City, EContinent::None, false) > 0; }, "a new container");
    for (CWasteObjectBase* each : waste.GetActiveObjects(EGameMode::City)) {
        EXPECT_NE(tags.GetNameTagRectTransform(*each), nullptr);
    }
}

TEST(CityScene, LoadsInSpiteOfStoredBuildingsThatDoNotFitOrLackTheirLook) {
    enum : int { OverTheEdge = 4711, Overlapped, Overlapping, WithoutALook };
    const ExpectedErrors errors{"does not fit on", "has no look"};
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      auto& buildings = player.state.City.Buildings;
                      auto house = *std::ranges::find(buildings, ECityBuildingId::ClassicTownhouse,
                                                      &CPlayerDataBuildingDto::CityBuildingId);
                      const auto add = [&](int uid, SInt2 position) {
                          house.BuildingId = uid;
                          house.Position2D = position;
                          buildings.push_back(house);
                      };
                      add(Overlapped, {12, -19});
                      add(Overlapping, {13, -19});
                      add(OverTheEdge, {49, 49});
                      house.CityBuildingVariantId = ECityBuildingVariant::F;
                      add(WithoutALook, {6, -19});
                  }});

    EXPECT_TRUE(game.Managers().City->IsCityLoaded);
    const auto stands = [&](int uid) { return game.Get<CCityBuildingManager>().GetBuilding(uid) != nullptr; };
    EXPECT_FALSE(stands(OverTheEdge));
    EXPECT_NE(stands(Overlapped), stands(Overlapping));
    EXPECT_EQ(Standing(game, WithoutALook).ActiveVariant()->BuildingVariant, ECityBuildingVariant::A);
}

TEST(CityScene, BuildingsAndLandIgnoreTapsUntilTheCityOpens) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::City);
    const int hall = game.Managers().City->GetBuilding(ECityBuildingId::CityHall)->Uid();
    for (const Vec3& place : {Standing(game, hall).CenterPosition(), cityLayout::TransferStation, Vec3(-15, 0, -15)}) {
        TapInScene(game, place);
        game.Wait(1);
        EXPECT_TRUE(game.CanTap("WorldHud")) << place.x;
    }
}

TEST(CityScene, WasteComesAFewAtATimeWithAPauseBetween) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto countAfterAVisitTo = [&](EGameMode mode) {
        game.Enter(mode);
        return game.Managers().WasteDumps->ActiveWasteDumps + game.Managers().WasteContainers->ContainersActive;
    };
    EXPECT_EQ(countAfterAVisitTo(EGameMode::World), 4);
    PassTime(game, 45);
    EXPECT_EQ(countAfterAVisitTo(EGameMode::City), 7);
    EXPECT_EQ(countAfterAVisitTo(EGameMode::World), 7);

    const CWasteSpawnerControllerMain& waste = game.Get<CWasteSpawnerControllerMain>();
    EXPECT_EQ(waste.GetActiveObjects(EGameMode::City).size() + waste.GetActiveObjects(EGameMode::World).size(), 7);
}

TEST(CityScene, AllTheWasteOfANewContinentHasAPlaceInItsFirstRegion) {
    struct Case {
        ELikeABossPreset preset;
        ERegion region;
        EContinent continent;
    };
    for (const auto& [preset, region, continent] :
         {Case{ELikeABossPreset::PlayerLevel100, ERegion::Region4, EContinent::Continent2_Europe},
          Case{ELikeABossPreset::PlayerLevel400, ERegion::Region7, EContinent::Continent3_Asia}}) {
        Journey game(preset);
        for (int visit = 0; visit < 6; ++visit) {
            PassTime(game, 45);
            game.Enter(EGameMode::City);
            game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(region));
        }
        const CWasteSpawnerControllerMain& waste = game.Get<CWasteSpawnerControllerMain>();
        const int assigned =
            waste.GetObjects(EGameMode::World, continent, true) + waste.GetObjects(EGameMode::World, continent, false);
        EXPECT_GE(assigned, 6);
        EXPECT_EQ(CountOf(waste.GetActiveObjects(EGameMode::World)), assigned);
        game.Shot(Format("world-waste-{0}", region));
    }
}

TEST(CityScene, TheCityHallStillListensAfterATripToTheWorld) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);
    game.Enter(EGameMode::City);

    game.Managers().City->Population = 777;
    game.Managers().City->OnPopulationChange.Invoke(777);

    game.WaitFor("777");
}

TEST(CityScene, TheFogLiftsWhenItsTutorialStarts) {
    Journey game({.arrange = [](sandbox::SPlayer& player) {
        player.state.Progress.TutorialStates.TutorialStateCityBuilding = ETutorialStateCityBuilding::None;
    }});
    game.Enter(EGameMode::City);
    LookAt(game, {0, 0, -16});
    game.Shot("city-fog");
    ASSERT_TRUE(game.Get<CCityFogController>().IsActive());

    game.Managers().Progress->SetTutorialStateCityBuilding(ETutorialStateCityBuilding::Started);
    game.Wait(CCityFogController::RevealDuration + 0.1f);

    EXPECT_FALSE(game.Get<CCityFogController>().IsActive());
}

TEST(CityScene, TheGridKnowsItsMasksAndFindsTheNearestFreePlace) {
    Journey game(ELikeABossPreset::PlayerLevel19);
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

TEST(CityScene, SmogGathersOverTheBuildingsHangsStillAndClears) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto pollute = [&](double pollution) {
        game.Managers().City->Pollution = pollution;
        game.Managers().City->OnPollutionChange.Invoke(pollution);
        game.Wait(7.5f);
    };
    const auto& smog = game.Get<CPollutionManager>().Object().Get<MeshRenderer>();

    pollute(40);
    game.Shot("city-smog");
    ASSERT_FALSE(smog.GetMesh()->Vertices().empty());
    for (const Vertex& vertex : smog.GetMesh()->Vertices()) {
        EXPECT_LT(glm::distance(vertex.position, cityLayout::TownView), 20);
    }
    const MeshPtr settled = smog.GetMesh();
    game.Wait(1);
    EXPECT_EQ(smog.GetMesh(), settled);

    pollute(20);
    EXPECT_NE(smog.GetMesh(), settled);
    pollute(0);
    EXPECT_TRUE(smog.GetMesh()->Vertices().empty());
    EXPECT_EQ(GameObject::FindAnywhere<CPollutionParticle>(), nullptr);
}

TEST(CityScene, SmogStaysWhileOneBuildingAfterAnotherChangesIt) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto& smog = game.Get<CPollutionManager>().Object().Get<MeshRenderer>();
    const auto changeAndMeasure = [&](double pollution) {
        game.Managers().City->Pollution = pollution;
        game.Managers().City->OnPollutionChange.Invoke(pollution);
        game.Wait(3);
        float opacity = 0;
        for (const Vertex& vertex : smog.GetMesh()->Vertices()) {
            opacity += vertex.color.ToColor().a;
        }
        return opacity;
    };
    const float settled = changeAndMeasure(30);
    for (int building = 1; building <= 8; ++building) {
        EXPECT_GT(changeAndMeasure(30 + building), settled / 4) << "after building " << building;
    }
    game.Shot("city-smog-while-building");
}

TEST(CityScene, EachKindOfVehicleHasItsLiveView) {
    Journey game(ELikeABossPreset::PlayerLevel19);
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

TEST(CityScene, TheSunOfALiveViewCanBeTurnedIntoSight) {
    constexpr float FaintestFlare = 3;
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::BuildingLive, std::make_shared<CGameModeDataBuildingLive>(ECityBuildingId::ClassicTownhouse));
    const Vec3 sun = GameObject::FindAnywhere<CPostProcessFlareProviderTramvik>()->GetSunPosition();
    const auto isInSight = [&] {
        const Vec3 place = game.Get<CCameraController>().gameCamera->WorldToViewportPoint(sun);
        return place.z > 0 && CPostProcessFlare::ComputeScreenVisibility(Vec2(place)) < FaintestFlare;
    };
    for (int turns = 0; turns < 20 && !isInSight(); ++turns) {
        game.Drag({700, 300}, {900, 300});
        game.Wait(0.5f);
    }
    EXPECT_TRUE(isInSight());
    game.Shot("building-live-sun");
}

TEST(CityScene, APreviewRingsItsBuildingWithRoadAndLeavesTheFrontOpenForTheCrossing) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    for (const auto id :
         {ECityBuildingId::ClassicTownhouse, ECityBuildingId::ModernApartments, ECityBuildingId::EiffelTower}) {
        const SInt2 size = CConfigStatic::CityBuildings().RequireBuilding(id).Size;
        game.Enter(EGameMode::BuildingLive, std::make_shared<CGameModeDataBuildingLive>(id));
        game.Shot(Format("building-live-{0}", id));

        GameObject& roads = GameObject::FindAnywhere<CBuildingLiveRoadBuilder>()->Object();
        GameObject& ring = roads.Child(roads.ChildCount() - 1);
        float length = 0;
        for (int i = 0; i < ring.ChildCount(); ++i) {
            length += ring.Child(i).GetTransform().LocalScale().z;
        }
        EXPECT_FLOAT_EQ(length, static_cast<float>(2 * (size.x + size.y) + 4 - 1));
        game.Press(Key::Escape);
        game.WaitUntilInGame(EGameMode::City);
    }
}

} // namespace

} // namespace tramvik
