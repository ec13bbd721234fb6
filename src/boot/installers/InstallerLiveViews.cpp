#include "boot/installers/Installers.h"

#include "boot/installers/ComponentInstaller.h"
#include "city/live/BuildingLiveSceneController.h"
#include "city/live/GameModeControllerBuildingLive.h"
#include "city/live/GameModeControllerVehicleLive.h"
#include "city/live/VehicleLiveModelManager.h"
#include "city/live/VehicleLiveSceneController.h"
#include "core/camera/CameraMovementLive.h"
#include "core/graphics/PostProcessFlareProviderTramvik.h"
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
    Bindings().BindInstance(Build<CVehicleLiveModelManager>(stage.Object(), "Vehicle", sceneId));

    const bool isOpenSky = sceneId == ESceneId::VehicleLiveAir || sceneId == ESceneId::VehicleLiveSea;
    if (isOpenSky) {
        BindPart<CPostProcessFlareProviderTramvik>();
    }
    Create<CInitializationLogger>(isOpenSky ? EnumName(sceneId) : "VehicleLiveSpecific");
}

} // namespace tramvik
