#include "game/camera/Movement.h"
#include "game/camera/MovementContinentData.h"
#include "game/graphics/LightProbeManager.h"
#include "game/graphics/MaterialAnimator.h"
#include "game/installers/ComponentInstaller.h"
#include "game/installers/Installers.h"
#include "game/modes/GameModeControllerWorld.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/menubase/CanvasOrder.h"
#include "ui/nametags/UiNameTagManagerWorld.h"

namespace tramvik {

void CInstallerWorld::BindAll() {
    // TODO(CWorldContractsBatcher): place

    Place<CUiNameTagManagerWorld>(canvasOrder::NameTags, "NameTags");

    // TODO(CBuildingManagerWorld): place

    Place<CLightProbeManager>("LightProbes");

    // TODO(CContractsPositionsManager): place

    Place<CMenuManagerWorld>("WorldMenus");
    Place<CGameModeControllerWorld>("Controller");

    // TODO(CContinentManager): place

    // TODO(CRegionManager): place

    // TODO(CWorldContractNameTagManager): place

    // TODO(CDynamicPropsMovementController): place

    Place<CMovement>("CameraMovement", EGameMode::World);

    // TODO(CTutorialControllerWorld): place

    // TODO(CWorldCollisionDetection): place

    // TODO(CStoryContractsManager): place

    // TODO(CWasteDumpNameTagManagerWorld): place

    // TODO(CTutorialSmartArrowWorld): place

    // TODO(CTutorialControllerUpgradeVehicleWorld): place

    // TODO(CTutorialControllerTransportPassWorld): place

    // TODO(CTutorialControllerCityBuildingWorld): place

    // TODO(CTutorialControllerRegion2Opening): place

    // TODO(CUiVehicleDurabilityDecreaseManager): place

    // TODO(CTrafficNameTagManager): place

    // TODO(CFirstTutorialIntro): place

    Place<CMaterialAnimator>(canvasOrder::NameTags, "FlyingMaterials");
    Create<CInitializationLogger>("World");

    // TODO(CSmartArrowWorldContracts): place

    // TODO(CSmartArrowFacadeWorld): create

    // TODO(CSmartArrowWorldContractsController): create
}

void CInstallerContinent::BindAll() {
    // TODO(CContinentController): place

    // TODO(CTrafficWorld): place

    Place<CMovementContinentData>("CameraLimits");

    // TODO(CWasteSpawnerControllerSceneWorld): place

    Create<CInitializationLogger>(Format("Continent {0}", continent));
}

void CInstallerRegion::BindAll() {
    // TODO(CRegionController): place

    // TODO(CRegionStoryContractsManager): place

    Create<CInitializationLogger>(Format("Region {0}", region));
}

} // namespace tramvik
