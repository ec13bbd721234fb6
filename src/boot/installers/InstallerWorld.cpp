#include "boot/installers/ComponentInstaller.h"
#include "boot/installers/Installers.h"
#include "city/waste/WasteDumpNameTagManagerBase.h"
#include "city/waste/WasteSpawnerControllerSceneBase.h"
#include "core/camera/Movement.h"
#include "core/camera/MovementContinentData.h"
#include "core/graphics/LightProbeManager.h"
#include "core/graphics/MaterialAnimator.h"
#include "core/scenes/CanvasOrder.h"
#include "menus/dispatch/UiVehicleDurabilityDecreaseManager.h"
#include "navigation/arrows/SmartArrowFacadeWorld.h"
#include "navigation/arrows/SmartArrowWorldContracts.h"
#include "navigation/arrows/SmartArrowWorldContractsController.h"
#include "navigation/arrows/TutorialSmartArrow.h"
#include "traffic/nametags/TrafficNameTagManager.h"
#include "traffic/network/TrafficWorld.h"
#include "tutorial/features/TutorialControllerCityBuilding.h"
#include "tutorial/features/TutorialControllerRegion2Opening.h"
#include "tutorial/features/TutorialControllerTransportPass.h"
#include "tutorial/features/TutorialControllerUpgradeVehicle.h"
#include "tutorial/main/FirstTutorialIntro.h"
#include "tutorial/main/TutorialControllerWorld.h"
#include "ui/guidance/TutorialPlayedBeforeButtonController.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/GameModeControllerWorld.h"
#include "world/map/WorldLandscape.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/ContinentController.h"
#include "world/regions/ContinentManager.h"
#include "world/regions/ContractsPositionsManager.h"
#include "world/regions/DynamicPropsMovementController.h"
#include "world/regions/JumpToWorldController.h"
#include "world/regions/RegionController.h"
#include "world/regions/RegionManager.h"
#include "world/regions/WorldCollisionDetection.h"
#include "world/regions/WorldContractNameTagManager.h"
#include "world/story/StoryContractsManager.h"
#include "world/story/WorldContractsBatcher.h"

namespace tramvik {

namespace {

void FitToWorldScale(CMovement& movement) {
    movement.localSpacePosition = {-108, 135, -108};
    movement.zoomSpeedMobile = 0.3f;
    movement.zoomMovementOffset = 12;
    movement.maxBounceDistance = 15;
    movement.bounceSpeed = 75;
}

} // namespace

void CInstallerWorld::BindAll() {
    Place<CWorldContractsBatcher>("ContractsBatcher");
    Place<CUiNameTagManagerWorld>(canvasOrder::NameTags, "NameTags");
    Place<CBuildingManagerWorld>("Buildings");
    Place<CLightProbeManager>("LightProbes").worldLight = Build<CWorldAtmosphere>(Object(), "Sun").sun;
    Place<CContractsPositionsManager>("ContractPositions");
    Place<CMenuManagerWorld>("WorldMenus");
    Place<CGameModeControllerWorld>("Controller");
    Place<CJumpToWorldController>("JumpToWorld");
    BindInstance(Place<CContinentManager>("Continents").RegionManager);
    Place<CWorldContractNameTagManager>("ContractNameTags");
    Place<CDynamicPropsMovementController>("DynamicProps");
    FitToWorldScale(Place<CMovement>("CameraMovement", EGameMode::World));
    Place<CTutorialControllerWorld>("Tutorial");
    Place<CWorldCollisionDetection>("CollisionDetection");
    Place<CStoryContractsManager>("StoryContracts");
    Place<CWasteDumpNameTagManagerWorld>("WasteNameTags");
    Place<CTutorialSmartArrowWorld>(canvasOrder::SmartArrows, "TutorialArrow");
    Place<CTutorialControllerUpgradeVehicle>("UpgradeTutorial", EGameMode::World);
    Place<CTutorialControllerTransportPass>("PassTutorial", EGameMode::World);
    Place<CTutorialControllerCityBuildingWorld>("BuildingTutorial");
    Place<CTutorialControllerRegion2Opening>("SecondRegionTutorial");
    Place<CUiVehicleDurabilityDecreaseManager>(canvasOrder::ModeMenus + 1, "DurabilityLabels");
    Place<CTrafficNameTagManager>("TrafficNameTags");
    Place<CTutorialPlayedBeforeButtonController>("PlayedBefore");
    Place<CFirstTutorialIntro>("FirstIntro");
    Place<CMaterialAnimator>(canvasOrder::NameTags, "FlyingMaterials");
    Create<CInitializationLogger>("World");
    Place<CSmartArrowWorldContracts>(canvasOrder::SmartArrows, "StoryArrow");
    Create<CSmartArrowFacadeWorld>();
    Create<CSmartArrowWorldContractsController>();
}

void CInstallerContinent::BindAll() {
    Place<CContinentController>("Continent", continent);
    Place<CTrafficWorld>("TrafficWorld", CTrafficWorld::WorldOf(continent));
    CContinentController::MarkStart(Place<CMovementContinentData>("CameraLimits"), continent);
    Place<CWasteSpawnerControllerSceneWorld>("WasteSpawner", continent);
    Create<CInitializationLogger>(Format("Continent {0}", continent));
}

void CInstallerRegion::BindAll() {
    Place<CRegionController>("Region", region);
    BindPart<CRegionStoryContractsManager>();
    Create<CInitializationLogger>(Format("Region {0}", region));
}

} // namespace tramvik
