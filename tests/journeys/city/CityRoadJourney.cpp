#include "art/city/CityModels.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/roads/CityRoadManager.h"
#include "city/roads/RoadBuilder.h"
#include "city/roads/RoadBuilderTutorial.h"
#include "core/camera/CameraController.h"
#include "engine/localisation/Tr.h"
#include "platform/render/Camera.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/LikeABossPreset.h"
#include "sandbox/player/Player.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuManagerCity.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

void OpenRoadTool(Journey& game, Vec3 view) {
    game.Tap("BuildHud");
    game.Tap("Buildings/Roads");
    game.WaitFor("RoadMenu/Undo");
    LookAt(game, view);
}

bool HasRoad(Journey& game, SInt2 cell) {
    return game.Get<CCityRoadManager>().IsRoadOnPosition(cell);
}

/// The cells that the tool marks.
std::size_t FreeCells(Journey& game) {
    std::vector<Vertex> corners;
    std::vector<std::uint32_t> indices;
    const GameObject* marks = game.Get<CRoadBuilder>().Object().FindChild("FreeGround");
    marks->Get<MeshRenderer>().GetMesh()->AppendTo(corners, indices, Mat4(1));
    return corners.size() / 4;
}

/// The straight tiles at whose kerb something is parked.
std::vector<SInt2> ParkedAt(Journey& game) {
    std::vector<SInt2> cells;
    for (const auto& [cell, road] : game.Get<CCityRoadManager>().GetRoads(ERoadType::Straight)) {
        if (road->Object().Get<MeshRenderer>().GetMesh() != cityModels::RoadTile(cityModels::RoadShape::Straight)) {
            cells.push_back(cell);
        }
    }
    return cells;
}

TEST(CityRoads, VehiclesAreParkedOnAThirdOfTheStraightTilesAndStay) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const auto& roads = game.Get<CCityRoadManager>();
    const std::vector<SInt2> parked = ParkedAt(game);
    const auto straight =
        roads.GetRoads(ERoadType::Straight).Count() + roads.GetRoads(ERoadType::StraightDrain).Count();
    EXPECT_NEAR(static_cast<double>(parked.size()) / static_cast<double>(straight), 0.35, 0.1);
    for (const auto& [cell, road] : roads.GetRoads()) {
        EXPECT_TRUE(road->Object().Get<MeshRenderer>().IsStaticallyBatched());
    }

    game.Restart();
    EXPECT_EQ(ParkedAt(game), parked);
}

TEST(CityRoads, ARoadIsPaintedUndoneAndAcceptedAndReachesACutOffHouse) {
    constexpr int uid = 4711;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      auto& buildings = player.state.City.Buildings;
                      auto house = *std::ranges::find(buildings, ECityBuildingId::ClassicTownhouse,
                                                      &CPlayerDataBuildingDto::CityBuildingId);
                      house.BuildingId = uid;
                      house.Position2D = {6, -19};
                      house.IsConnectedToHighway = false;
                      buildings.push_back(house);
                  }});
    OpenRoadTool(game, {4, 0, -16});
    EXPECT_NE(Standing(game, uid).GetStateNameTagTransform(), nullptr);

    Stroke(game, {CenterOf({3, -13}), CenterOf({3, -17})});
    Stroke(game, {CenterOf({8, -14}), CenterOf({10, -14})}, 0.4f);
    EXPECT_TRUE(HasRoad(game, {10, -14}));
    game.Tap("RoadMenu/Undo");
    EXPECT_FALSE(HasRoad(game, {8, -14}) || HasRoad(game, {10, -14}));
    Stroke(game, {CenterOf({3, -17}), CenterOf({5, -17})});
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

TEST(CityRoads, ARunTurnsACornerStopsAtForbiddenLandAndIsCancelledWhole) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const std::size_t before = game.Get<CCityRoadManager>().GetRoads().Count();
    OpenRoadTool(game, {12, 0, -16});
    const std::size_t free = FreeCells(game);

    Stroke(game, {CenterOf({12, -14}), CenterOf({16, -14}), CenterOf({16, -22})});
    game.Shot("city-road-corner");
    EXPECT_EQ(game.Get<CCityRoadManager>().GetRoad({16, -14})->Type(), ERoadType::Turn);
    EXPECT_EQ(game.Get<CCityRoadManager>().GetRoad({16, -20})->Type(), ERoadType::End);
    EXPECT_EQ(game.Get<CRoadBuilder>().CreatedRoads().Count(), 11);
    EXPECT_EQ(FreeCells(game), free - 11);

    // Going back along the last leg shortens the run.
    Stroke(game, {CenterOf({16, -20}), CenterOf({16, -17})});
    EXPECT_TRUE(HasRoad(game, {16, -17}));
    EXPECT_FALSE(HasRoad(game, {16, -18}));

    game.Tap("RoadMenu/Cancel");
    game.Wait(1);
    EXPECT_EQ(game.Get<CCityRoadManager>().GetRoads().Count(), before);
}

TEST(CityRoads, WhatWasNotAcceptedIsTakenBackWhenSomethingElseClosesTheTool) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenRoadTool(game, {12, 0, -16});
    Stroke(game, {CenterOf({12, -14}), CenterOf({16, -14})});
    ASSERT_TRUE(HasRoad(game, {16, -14}));

    game.Get<CMenuManagerCity>().CloseAllMenus();
    game.WaitFor("BuildHud");

    EXPECT_FALSE(HasRoad(game, {16, -14}));
}

TEST(CityRoads, ErasingTheWayInCutsTheTownOffUntilItIsUndoneAndForGoodOnceAccepted) {
    constexpr SInt2 wayIn{-1, -13};
    Journey game(ELikeABossPreset::PlayerLevel19);
    const int hall = game.Managers().City->GetBuilding(ECityBuildingId::CityHall)->Uid();
    OpenRoadTool(game, CenterOf(wayIn));
    game.Tap("RoadMenu/Destroying");

    Stroke(game, {CenterOf({2, -12}), CenterOf({6, -12})});
    Stroke(game, {CenterOf(wayIn)});
    game.Wait(1.1f);
    game.Shot("city-roads-erased");
    EXPECT_FALSE(Standing(game, hall).IsConnectedToHighway());

    game.Tap("RoadMenu/Undo");
    game.Wait(1.1f);
    EXPECT_TRUE(Standing(game, hall).IsConnectedToHighway());
    EXPECT_EQ(game.Get<CRoadBuilder>().RemovedRoads().Count(), 5);

    Stroke(game, {CenterOf(wayIn)});
    game.Tap("RoadMenu/Accept");
    game.Tap("Buildings/Close");
    TapBuilding(game, hall);
    EXPECT_TRUE(game.Sees(Tr("BuildingStateNameTag.Error")));
    ReconnectAndCompare(game);
    EXPECT_FALSE(HasRoad(game, wayIn) || HasRoad(game, {4, -12}));
    EXPECT_FALSE(game.Managers().City->GetBuilding(hall)->IsConnectedToHighway());
}

TEST(CityRoads, ATownThatIsCutOffForAWhileBooksTheSameHereAndAtTheServer) {
    constexpr SInt2 wayIn{-1, -13};
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [=](sandbox::SPlayer& player) {
                      // A press on what stands in front of the road would move the map.
                      std::erase_if(player.state.City.Buildings, [=](const CPlayerDataBuildingDto& building) {
                          const SInt2 step = building.Position2D - wayIn;
                          return step.y < 0 && step.y > -6 && std::abs(step.x) < 5;
                      });
                  }});
    const int hall = game.Managers().City->GetBuilding(ECityBuildingId::CityHall)->Uid();
    for (const bool connected : {false, true}) {
        game.Skip(3600);
        OpenRoadTool(game, CenterOf(wayIn));
        game.Tap(connected ? "RoadMenu/Building" : "RoadMenu/Destroying");
        Stroke(game, {CenterOf(wayIn)});
        game.Tap("RoadMenu/Accept");
        game.Tap("Buildings/Close");
        game.Settle();
        EXPECT_EQ(game.Managers().City->GetBuilding(hall)->IsConnectedToHighway(), connected);
    }
}

TEST(CityRoads, AQuickStrokeErasesAllThatItCrossesAndAPinchNothing) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenRoadTool(game, {12, 0, -16});
    const auto& created = game.Get<CRoadBuilder>().CreatedRoads();
    Stroke(game, {CenterOf({12, -14}), CenterOf({19, -14})});
    ASSERT_EQ(created.Count(), 8);
    game.Tap("RoadMenu/Destroying");

    const Transform& camera = game.Get<CCameraController>().gameCamera->GetTransform();
    const float height = camera.Position().y;
    game.Pinch({OnScreen(game, CenterOf({15, -14})), OnScreen(game, CenterOf({17, -14}))}, 1.8f);
    game.Wait(1);
    EXPECT_EQ(created.Count(), 8);
    EXPECT_LT(camera.Position().y, height) << "it zooms";
    game.Fling(OnScreen(game, CenterOf({12, -14})), OnScreen(game, CenterOf({19, -14})));
    game.Wait(0.5f);
    EXPECT_EQ(created.Count(), 0);
    EXPECT_EQ(game.Get<CRoadBuilder>().RemovedRoads().Count(), 0);
}

TEST(CityRoads, APinchWhoseSecondFingerComesLateLeavesTheRoadsAsTheyWere) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    OpenRoadTool(game, {12, 0, -16});
    const auto& created = game.Get<CRoadBuilder>().CreatedRoads();
    Stroke(game, {CenterOf({12, -14}), CenterOf({16, -14})});
    ASSERT_EQ(created.Count(), 5);
    const auto pinchAt = [&](SInt2 cell, float secondsBetween) {
        const Vec2 finger = OnScreen(game, CenterOf(cell));
        game.Pinch({finger, finger + Vec2(200, 0)}, 1.05f, PinchEnd::SecondLiftsFirst, secondsBetween);
    };
    for (const float seconds : {0.2f, 1.0f}) {
        pinchAt({12, -17}, seconds);
        EXPECT_EQ(created.Count(), 5) << "laid after " << seconds;
    }
    game.Tap("RoadMenu/Destroying");
    for (const float seconds : {0.2f, 1.0f}) {
        pinchAt({14, -14}, seconds);
        EXPECT_EQ(created.Count(), 5) << "removed after " << seconds;
    }

    game.Tap("RoadMenu/Undo");
    EXPECT_EQ(created.Count(), 0) << "a pinch is nothing to undo";
}

TEST(CityRoads, TheGuidedRoadTakesOnlyItsRowAndCanBeAcceptedOnlyWhole) {
    using Guide = CRoadBuilderTutorial;
    Journey game(ELikeABossPreset::PlayerLevel19);
    int completions = 0;
    OpenRoadTool(game, Guide::OriginPosition);
    game.Get<CRoadBuilder>().StartTutorial(Unowned([&] { ++completions; }));
    game.Wait(2);

    Stroke(game, {CenterOf({14, -9}), CenterOf({16, -9})});
    Stroke(game, {Guide::OriginPosition, CenterOf({16, -7})});
    game.Shot("city-road-guide");
    EXPECT_EQ(game.Get<CRoadBuilder>().CreatedRoads().Count(), 5);
    EXPECT_FALSE(game.CanTap("RoadMenu/Accept"));

    Stroke(game, {CenterOf({16, -7}), Guide::TargetPosition});
    game.Tap("RoadMenu/Accept");
    game.Wait(1);
    EXPECT_EQ(completions, 1);
    EXPECT_TRUE(HasRoad(game, CellOf(Guide::TargetPosition)));
}

} // namespace

} // namespace tramvik
