#include "city/life/TownLife.h"

#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingVariant.h"
#include "city/life/BuildingMotion.h"
#include "city/life/StreetTraffic.h"
#include "city/roads/RoadBuilder.h"
#include "core/camera/CameraController.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "core/settings/SettingsData.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/city/PlayerDataCityManager.h"

namespace tramvik {

CTownLife& CTownLife::Build(GameObject& root) {
    auto& life = root.Add<CTownLife>();
    life.traffic = root.CreateChild("Cars").Add<CStreetTraffic>();
    return life;
}

void CTownLife::Construct(CCityBuildingManager& buildings, CRoadBuilder& roads, CCameraController& camera,
                          CPlayerDataCityManager& city) {
    buildingManager = buildings;
    roadBuilder = roads;
    cameraController = camera;
    cityManager = city;
}

void CTownLife::Update() {
    const bool isStill = CSettingsData::Instance().Video.Quality() == EQualitySettings::Low;
    traffic->SetDriving(!isStill && CanDrive());
    if (isStill || cameraController->postProcessController->IsRendererFreezed()) {
        return;
    }
    time += Time::Delta();
    traffic->Show(time);
    for (const auto& [cell, building] : buildingManager->GetBuildings()) {
        if (const CCityBuildingVariant* look = building->ActiveVariant(); look && look->Motion) {
            look->Motion->Show(time);
        }
    }
}

bool CTownLife::CanDrive() const {
    // Clouds hide the town until it is the player's, and a road that is being painted may end under a car.
    return cityManager->IsCityAvailable() && roadBuilder->IsLoaded() && !roadBuilder->IsActive();
}

} // namespace tramvik
