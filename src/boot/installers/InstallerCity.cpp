#include "boot/installers/ComponentInstaller.h"
#include "boot/installers/Installers.h"
#include "city/GameModeControllerCity.h"
#include "city/atmosphere/CityFogController.h"
#include "city/atmosphere/PollutionManager.h"
#include "city/builder/BuildingBuilder.h"
#include "city/builder/BuildingHammer.h"
#include "city/builder/BuildingRangeManager.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/factories/FactoryNameTagManager.h"
#include "city/factories/IndustrialZoneController.h"
#include "city/grid/CityGrid.h"
#include "city/hubs/CityVehicleBuildingManager.h"
#include "city/input/CityCollisionDetection.h"
#include "city/land/LandForSaleManager.h"
#include "city/landscape/CityLandscape.h"
#include "city/landscape/CityLayout.h"
#include "city/life/TownLife.h"
#include "city/roads/CityRoadManager.h"
#include "city/roads/RoadBuilder.h"
#include "city/structures/CityCargoTerminalController.h"
#include "city/structures/CityTradeCenterController.h"
#include "city/structures/DronePortController.h"
#include "city/structures/HyperloopController.h"
#include "city/structures/LiveEventBuildingMediator.h"
#include "city/structures/PromoCityBuildingManager.h"
#include "city/waste/WasteDumpNameTagManagerBase.h"
#include "city/waste/WasteDumpPositionData.h"
#include "city/waste/WasteSpawnerControllerSceneBase.h"
#include "core/camera/Movement.h"
#include "core/camera/MovementContinentData.h"
#include "core/scenes/CanvasOrder.h"
#include "navigation/arrows/SmartArrowCity.h"
#include "navigation/arrows/SmartArrowsControllerCity.h"
#include "platform/scene/GameObject.h"
#include "traffic/network/TrafficWorld.h"
#include "tutorial/features/TutorialControllerCargoTerminal.h"
#include "tutorial/features/TutorialControllerCityBuilding.h"
#include "tutorial/features/TutorialControllerTransportPass.h"
#include "tutorial/features/TutorialControllerUpgradeVehicle.h"
#include "tutorial/main/TutorialControllerCity.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagManagerCity.h"

namespace tramvik {

void CInstallerCity::BindAll() {
    Place<CGameModeControllerCity>("Controller");
    Place<CMenuManagerCity>("CityMenus");
    const auto& landscape = Build<CCityLandscape>(Object(), "Landscape");
    landscape.SetUpCamera(Place<CMovementContinentData>("CameraLimits"));

    Place<CCityGrid>("Grid");
    Place<CCityBuildingBatcher>("Batcher");
    Place<CLandForSaleManager>("LandForSale");

    auto& builder = Object().CreateChild("BuildingBuilder").Add<CBuildingBuilder>();
    Bindings().BindInstance(builder).AddParts();
    Place<CCityCollisionDetection>("Taps");
    Place<CCityBuildingManager>("CityBuildings");
    Place<CFactoryNameTagManager>("FactoryNameTags");
    Place<CUiNameTagManagerCity>(canvasOrder::NameTags, "NameTags");
    Place<CIndustrialZoneController>("IndustrialZone");
    Place<CCityVehicleBuildingManager>("Hubs");
    Place<CMovement>("CameraMovement", EGameMode::City).localSpacePosition = {-27, 34, -27};
    Place<CUiBuildingHammer>(canvasOrder::NameTags, "BuildingHammer");
    Place<CCityRoadManager>("RoadManager");
    Place<CRoadBuilder>("RoadBuilder");
    Place<CTownLife>("TownLife");
    Place<CWasteDumpNameTagManagerCity>("WasteNameTags");
    Place<CWasteSpawnerControllerSceneCity>("WasteSpawner");
    landscape.AddWasteMarkers(Place<CWasteDumpPositionsManager>("WasteMarkers"));

    BindPart<CBuildingRangeManager>();
    Place<CCityFogController>("TownFog");
    Place<CTutorialControllerCity>("Tutorial");
    Place<CTutorialControllerUpgradeVehicle>("UpgradeTutorial", EGameMode::City);
    Place<CTutorialControllerTransportPass>("PassTutorial", EGameMode::City);
    Place<CTutorialControllerCityBuildingCity>("BuildingTutorial");
    Place<CSmartArrowHyperLoop>(canvasOrder::SmartArrows, "HyperloopArrow");
    Place<CHyperloopController>("HyperloopStation").GetTransform().SetPosition(cityLayout::Hyperloop);
    Place<CTrafficWorld>("TrafficWorld", ETrafficWorld::City);
    Place<CPollutionManager>("Pollution");
    Place<CSmartArrowCityHall>(canvasOrder::SmartArrows, "CityHallArrow");
    Place<CLiveEventBuildingMediator>("EventHall").GetTransform().SetPosition(cityLayout::EventBuilding);
    Place<CDronePortController>("DronePortSite").GetTransform().SetPosition(cityLayout::DronePort);
    Place<CCityTradeCenterController>("TradeCenterSite").GetTransform().SetPosition(cityLayout::TradeCenter);
    Place<CPromoCityBuildingManager>("Promotion").GetTransform().SetPosition(cityLayout::Promotion);
    Place<CCityCargoTerminalController>("CargoTerminalSite").GetTransform().SetPosition(cityLayout::CargoTerminal);
    Place<CTutorialControllerCargoTerminal>("CargoTerminalTutorial");
    Create<CSmartArrowsControllerCity>();
    Create<CInitializationLogger>("City");
}

} // namespace tramvik
