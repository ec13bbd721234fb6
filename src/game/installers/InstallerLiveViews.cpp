#include "game/installers/Installers.h"

#include "game/camera/CameraMovementLive.h"
#include "game/installers/ComponentInstaller.h"
#include "game/modes/GameModeControllerBuildingLive.h"
#include "game/modes/GameModeControllerVehicleLive.h"
#include "game/modes/VehicleLiveSceneController.h"
#include "ui/managers/MenuManagerBuildingLive.h"
#include "ui/managers/MenuManagerVehicleLive.h"

namespace tramvik {

void CInstallerBuildingLive::BindAll() {
    Place<CGameModeControllerBuildingLive>("Controller");
    Place<CMenuManagerBuildingLive>("BuildingLiveMenus");

    // TODO(CBuildingLiveSceneController): place

    // TODO(CBuildingLiveSceneController): place a CPostProcessFlareProviderTramvik with the scene's sun.

    Create<CInitializationLogger>("BuildingLive");
}

void CInstallerVehicleLive::BindAll() {
    Place<CMenuManagerVehicleLive>("VehicleLiveMenus");
    Place<CGameModeControllerVehicleLive>("Controller");
    Create<CInitializationLogger>("VehicleLive");
}

void CInstallerVehicleLiveSpecific::BindAll() {
    Place<CCameraMovementLive>("CameraMovement");
    Place<CVehicleLiveSceneController>("Stage", sceneId);

    // TODO(CVehicleLiveModelManager): the scenery; for the air and the sea, a CPostProcessFlareProviderTramvik.

    const bool isOpenSky = sceneId == ESceneId::VehicleLiveAir || sceneId == ESceneId::VehicleLiveSea;
    Create<CInitializationLogger>(isOpenSky ? EnumName(sceneId) : "VehicleLiveSpecific");
}

} // namespace tramvik
