#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingVariant.h"
#include "city/life/BuildingMotion.h"
#include "city/life/TownLife.h"
#include "city/roads/CityRoadManager.h"
#include "core/camera/CameraController.h"
#include "core/settings/SettingsData.h"
#include "platform/render/Camera.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/LikeABossPreset.h"
#include "sandbox/player/Player.h"
#include "support/app/CityTouch.h"
#include "support/app/Journey.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

std::vector<const Transform*> Cars(Journey& game) {
    const GameObject& traffic = *game.Get<CTownLife>().Object().FindChild("Cars");
    std::vector<const Transform*> cars;
    for (int i = 0; i < traffic.ChildCount(); ++i) {
        cars.push_back(&traffic.Child(i).GetTransform());
    }
    return cars;
}

std::vector<Vec3> PlacesOfCars(Journey& game) {
    std::vector<Vec3> places;
    std::ranges::transform(Cars(game), std::back_inserter(places), &Transform::Position);
    return places;
}

/// Whether two of about a car's size overlap.
bool Touch(const Transform& car, Vec3 other) {
    constexpr float width = 0.2f;
    constexpr float length = 0.5f;
    const Vec3 gap = car.InverseTransformDirection(other - car.Position());
    return std::abs(gap.x) < width && std::abs(gap.z) < length;
}

TEST(TownLife, CarsDriveThroughTheStreetsAndTouchNeitherEachOtherNorWhatIsParked) {
    for (const auto preset : {ELikeABossPreset::PlayerLevel19, ELikeABossPreset::PlayerLevel300}) {
        Journey game(preset);
        const auto& roads = game.Get<CCityRoadManager>();
        const std::vector<const Transform*> cars = Cars(game);
        EXPECT_GT(cars.size(), 3u);
        const std::vector<Vec3> first = PlacesOfCars(game);
        game.Wait(1);
        const std::vector<Vec3> next = PlacesOfCars(game);
        for (std::size_t i = 0; i < first.size(); ++i) {
            EXPECT_NE(first[i], next[i]);
        }
        for (int step = 0; step < 600; ++step) {
            game.Wait(0.3f);
            for (const Transform* car : cars) {
                const CCityRoad* road = roads.GetRoad(CellOf(car->Position()));
                ASSERT_NE(road, nullptr);
                const Vec3 right = car->Right();
                EXPECT_FALSE(road->HasParkedOn(right) &&
                             glm::dot(car->Position() - CenterOf(road->Position()), right) > 0.1f);
                EXPECT_TRUE(std::ranges::none_of(
                    cars, [&](const Transform* other) { return other != car && Touch(*car, other->Position()); }));
            }
        }
    }
}

TEST(TownLife, CarsWaitWhileAMenuFreezesTheSceneAndLeaveTheStreetsToTheRoadTool) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Tap("SettingsHud");
    game.Wait(1);
    const std::vector<Vec3> places = PlacesOfCars(game);
    game.Wait(3);
    EXPECT_EQ(PlacesOfCars(game), places);
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_NE(PlacesOfCars(game), places);

    game.Tap("BuildHud");
    game.Tap("Buildings/Roads");
    game.WaitFor("RoadMenu/Cancel");
    game.Wait(0.5f);
    EXPECT_TRUE(Cars(game).empty());
    game.Tap("RoadMenu/Cancel");
    game.Wait(1);
    EXPECT_EQ(Cars(game).size(), places.size());

    CSettingsData::Instance().Video.SetQuality(EQualitySettings::Low);
    game.Wait(0.1f);
    EXPECT_TRUE(Cars(game).empty());
}

TEST(TownLife, HalfTheFramesDoWhileNobodyTouchesTheTown) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto isSparing = [&] { return game.Get<CCameraController>().gameCamera->isSparing; };
    game.Wait(4);
    EXPECT_TRUE(isSparing());
    game.Tap("SettingsHud");
    EXPECT_FALSE(isSparing());
    game.Press(Key::Escape);
    game.Wait(4);
    game.Enter(EGameMode::World);
    EXPECT_FALSE(isSparing());
}

TEST(TownLife, TheWindTurbinesOutsideTurn) {
    Journey game(ELikeABossPreset::PlayerLevel14);
    const GameObject& turbine = *game.Get<CTownLife>().Object().FindChild("WindTurbine");
    const Transform& rotor = turbine.FindInChildren<CBuildingMotion>()->Object().Child(0).GetTransform();
    const Quat before = rotor.LocalRotation();
    LookAt(game, {-46, 0, 34});
    game.Wait(1);
    game.Shot("wind-turbines");
    EXPECT_NE(rotor.LocalRotation(), before);
}

TEST(TownLife, AWheelTurnsAndTakesTheLookOfItsBuildingWhileThatIsCarried) {
    constexpr int uid = 4711;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      auto& buildings = player.state.City.Buildings;
                      auto wheel = *std::ranges::find(buildings, ECityBuildingId::ClassicTownhouse,
                                                      &CPlayerDataBuildingDto::CityBuildingId);
                      wheel.BuildingId = uid;
                      wheel.CityBuildingId = ECityBuildingId::LondonEye;
                      wheel.CityBuildingVariantId = ECityBuildingVariant::A;
                      wheel.Position2D = {6, -19};
                      buildings.push_back(wheel);
                  }});
    GameObject& wheel = Standing(game, uid).ActiveVariant()->Motion->Object().Child(0);
    const Quat before = wheel.GetTransform().LocalRotation();
    LookAt(game, Standing(game, uid).CenterPosition());
    game.Wait(2);
    game.Shot("town-wheel");
    EXPECT_NE(wheel.GetTransform().LocalRotation(), before);

    game.Get<CBuildingBuilder>().Edit(Standing(game, uid));
    game.Wait(0.5f);
    game.Shot("town-wheel-carried");
    EXPECT_EQ(wheel.Get<MeshRenderer>().SharedMaterial(), game.Get<CBuildingBuilder>().ConstructionMaterial);
}

} // namespace

} // namespace tramvik
