/*
 * Runs one clock for the cars, wind turbines and moving parts of buildings, and hands it to each
 * of them every frame. The clock stops while the scene is frozen or quality is low, so everything
 * goes on later from where it stood. Apart from that, it tells the camera when it may spare
 * frames.
 */
#include "city/life/TownLife.h"

#include "art/city/CityScenery.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingVariant.h"
#include "city/life/BuildingMotion.h"
#include "city/life/StreetTraffic.h"
#include "city/roads/RoadBuilder.h"
#include "core/camera/CameraController.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "core/settings/SettingsData.h"
#include "platform/input/Input.h"
#include "platform/render/Camera.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/city/PlayerDataCityManager.h"

namespace tramvik {

CTownLife& CTownLife::Build(GameObject& root) {
    auto& life = root.Add<CTownLife>();
    life.traffic = root.CreateChild("Cars").Add<CStreetTraffic>();
    for (const Vec3& at : {Vec3(-58, 0, 22), Vec3(-57, 0, 31), Vec3(-58, 0, 40), Vec3(-57, 0, 49)}) {
        life.AddWindTurbine(at);
    }
    return life;
}

void CTownLife::AddWindTurbine(Vec3 at) {
    // Built once and shared by all the turbines.
    static const BuildingModel model = cityScenery::WindTurbine();
    GameObject& turbine = Object().CreateChild("WindTurbine");
    turbine.GetTransform().SetPosition(at);
    turbine.GetTransform().SetEulerAngles({0, 45, 0});
    turbine.Add<MeshRenderer>(model.mesh);
    windTurbines.emplace_back(CBuildingMotion::Build(turbine, model));
}

void CTownLife::Construct(CCityBuildingManager& buildings, CRoadBuilder& roads, CCameraController& camera,
                          CPlayerDataCityManager& city) {
    buildingManager = buildings;
    roadBuilder = roads;
    cameraController = camera;
    cityManager = city;
}

void CTownLife::Update() {
    // Comes before the early return, so frames are spared in a frozen or still town as well.
    SpareFramesIfUntouched();
    const bool isStill = CSettingsData::Instance().Video.Quality() == EQualitySettings::Low;
    // Low quality removes the cars altogether, while a freeze leaves them standing. Opening the
    // road builder takes them away and closing it sends them out again, which is how they get to
    // know the changed streets.
    traffic->SetDriving(!isStill && CanDrive());
    if (isStill || cameraController->postProcessController->IsRendererFreezed()) {
        return;
    }
    time += Time::Delta();
    traffic->Show(time);
    for (const Ref<CBuildingMotion>& turbine : windTurbines) {
        turbine->Show(time);
    }
    for (const auto& [cell, building] : buildingManager->GetBuildings()) {
        if (const CCityBuildingVariant* look = building->ActiveVariant(); look && look->Motion) {
            look->Motion->Show(time);
        }
    }
}

void CTownLife::OnDisable() {
    // Otherwise the camera could go on sparing frames after the town is gone. The controller is
    // null if Construct hasn't run yet.
    if (cameraController) {
        cameraController->gameCamera->isSparing = false;
    }
}

void CTownLife::SpareFramesIfUntouched() {
    // By then whatever a tap has set off, such as a house that drops into its place, is over.
    constexpr float secondsInFull = 3;
    if (!Input::Touches().empty()) {
        lastTouch = Time::Unscaled();
    }
    // Unscaled time goes on when the game's time is slowed or stopped. After a touch at second 10,
    // frames are spared from just past second 13.
    cameraController->gameCamera->isSparing = Time::Unscaled() - lastTouch > secondsInFull;
}

bool CTownLife::CanDrive() const {
    // Clouds hide the town until it is the player's, and a road that is being painted may end under a car.
    return cityManager->IsCityAvailable() && roadBuilder->IsLoaded() && !roadBuilder->IsActive();
}

} // namespace tramvik
