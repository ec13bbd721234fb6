/*
 * Populates the world map in three layers: the world itself, a continent and a region. The world
 * installer places what is shared, such as menus, camera, name tags and contracts. The continent
 * and region installers pass their own continent or region on to the components they place, so
 * that value decides what each of them sets up.
 */
#include "city/story/StoryContractsManager.h"
#include "city/story/WorldContractsBatcher.h"
#include "city/waste/WasteDumpNameTagManagerBase.h"
#include "city/waste/WasteSpawnerControllerSceneBase.h"
#include "city/world/BuildingManagerWorld.h"
#include "city/world/ContinentController.h"
#include "city/world/ContinentManager.h"
#include "city/world/ContractsPositionsManager.h"
#include "city/world/DynamicPropsMovementController.h"
#include "city/world/JumpToWorldController.h"
#include "city/world/RegionController.h"
#include "city/world/RegionManager.h"
#include "city/world/WorldCollisionDetection.h"
#include "city/world/WorldContractNameTagManager.h"
#include "city/worldmap/WorldLandscape.h"
#include "game/camera/Movement.h"
#include "game/camera/MovementContinentData.h"
#include "game/graphics/LightProbeManager.h"
#include "game/graphics/MaterialAnimator.h"
#include "game/installers/ComponentInstaller.h"
#include "game/installers/Installers.h"
#include "game/modes/GameModeControllerWorld.h"
#include "menus/dispatch/UiVehicleDurabilityDecreaseManager.h"
#include "traffic/nametags/TrafficNameTagManager.h"
#include "traffic/network/TrafficWorld.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/menubase/CanvasOrder.h"
#include "ui/nametags/UiNameTagManagerWorld.h"

namespace tramvik {

namespace {

// Adjusts the one camera movement it is given. The city installer places a CMovement too, but
// without these values.
void FitToWorldScale(CMovement& movement) {
    // Equal x and z parts put the horizontal offset on the diagonal between the two axes.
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

    // The right side of an assignment is evaluated first, so the atmosphere is built before the
    // light probe manager is placed and its sun can be handed over at once.
    Place<CLightProbeManager>("LightProbes").worldLight = Build<CWorldAtmosphere>(Object(), "Sun").sun;

    Place<CContractsPositionsManager>("ContractPositions");

    Place<CMenuManagerWorld>("WorldMenus");
    Place<CGameModeControllerWorld>("Controller");

    Place<CJumpToWorldController>("JumpToWorld");
    // The region manager is taken from the continent manager, so it can be bound only once that
    // has been placed. The binding lets others ask for it directly.
    BindInstance(Place<CContinentManager>("Continents").RegionManager);

    Place<CWorldContractNameTagManager>("ContractNameTags");

    Place<CDynamicPropsMovementController>("DynamicProps");

    // The mode tells this movement apart from the city's, which is placed with EGameMode::City.
    FitToWorldScale(Place<CMovement>("CameraMovement", EGameMode::World));

    // TODO(CTutorialControllerWorld): place

    Place<CWorldCollisionDetection>("CollisionDetection");

    Place<CStoryContractsManager>("StoryContracts");

    Place<CWasteDumpNameTagManagerWorld>("WasteNameTags");

    // TODO(CTutorialSmartArrowWorld): place

    // TODO(CTutorialControllerUpgradeVehicleWorld): place

    // TODO(CTutorialControllerTransportPassWorld): place

    // TODO(CTutorialControllerCityBuildingWorld): place

    // TODO(CTutorialControllerRegion2Opening): place

    Place<CUiVehicleDurabilityDecreaseManager>(canvasOrder::ModeMenus + 1, "DurabilityLabels");

    Place<CTrafficNameTagManager>("TrafficNameTags");

    // TODO(CFirstTutorialIntro): place

    Place<CMaterialAnimator>(canvasOrder::NameTags, "FlyingMaterials");
    Create<CInitializationLogger>("World");

    // TODO(CSmartArrowWorldContracts): place

    // TODO(CSmartArrowFacadeWorld): create

    // TODO(CSmartArrowWorldContractsController): create
}

void CInstallerContinent::BindAll() {
    Place<CContinentController>("Continent", continent);

    // WorldOf translates the continent into the value that the traffic world is placed with.
    Place<CTrafficWorld>("TrafficWorld", CTrafficWorld::WorldOf(continent));

    // MarkStart receives the new limits together with the continent, whereas the city installer
    // writes fixed MovementBounds itself.
    CContinentController::MarkStart(Place<CMovementContinentData>("CameraLimits"), continent);

    Place<CWasteSpawnerControllerSceneWorld>("WasteSpawner", continent);

    // The continent is part of the name, which keeps the log entries of different continents
    // apart.
    Create<CInitializationLogger>(Format("Continent {0}", continent));
}

void CInstallerRegion::BindAll() {
    Place<CRegionController>("Region", region);
    // Bound as a part, without an object name or the region as arguments, unlike the controller
    // above.
    BindPart<CRegionStoryContractsManager>();

    Create<CInitializationLogger>(Format("Region {0}", region));
}

} // namespace tramvik
