/*
 * Sets up the scenes that show a single building or a single vehicle. The vehicle view is split
 * over two installers: one places the menus and the mode controller, the other the camera, stage
 * and model that depend on sceneId.
 */
#include "game/installers/Installers.h"

#include "city/live/BuildingLiveSceneController.h"
#include "city/live/VehicleLiveModelManager.h"
#include "game/camera/CameraMovementLive.h"
#include "game/graphics/PostProcessFlareProviderTramvik.h"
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

    Place<CBuildingLiveSceneController>("Stage");
    BindPart<CPostProcessFlareProviderTramvik>();

    Create<CInitializationLogger>("BuildingLive");
}

void CInstallerVehicleLive::BindAll() {
    Place<CMenuManagerVehicleLive>("VehicleLiveMenus");
    Place<CGameModeControllerVehicleLive>("Controller");
    Create<CInitializationLogger>("VehicleLive");
}

void CInstallerVehicleLiveSpecific::BindAll() {
    Place<CCameraMovementLive>("CameraMovement");
    const auto& stage = Place<CVehicleLiveSceneController>("Stage", sceneId);
    // The model manager is built on the stage's own object, so the stage has to be placed first.
    Bindings().BindInstance(Build<CVehicleLiveModelManager>(stage.Object(), "Vehicle", sceneId));

    // Only the air and sea scenes get the flare provider, and they log under their own enum name;
    // with any other sceneId the log name is "VehicleLiveSpecific".
    const bool isOpenSky = sceneId == ESceneId::VehicleLiveAir || sceneId == ESceneId::VehicleLiveSea;
    if (isOpenSky) {
        BindPart<CPostProcessFlareProviderTramvik>();
    }
    Create<CInitializationLogger>(isOpenSky ? EnumName(sceneId) : "VehicleLiveSpecific");
}

} // namespace tramvik
