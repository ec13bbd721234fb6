#include "game/camera/Movement.h"
#include "game/camera/MovementContinentData.h"
#include "game/installers/ComponentInstaller.h"
#include "game/installers/Installers.h"
#include "game/modes/GameModeControllerCity.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/menubase/CanvasOrder.h"
#include "ui/nametags/UiNameTagManagerCity.h"

namespace tramvik {

void CInstallerCity::BindAll() {
    Place<CGameModeControllerCity>("Controller");
    Place<CMenuManagerCity>("CityMenus");
    Place<CMovementContinentData>("CameraLimits").MovementBounds = {{0, 40, 0}, {80, 50, 80}};

    // TODO(CCityGrid): place

    // TODO(CCityBuildingBatcher): place

    // TODO(CLandForSaleManager): place

    // TODO(CBuildingBuilder): place

    // TODO(CCityCollisionDetection): place

    // TODO(CCityBuildingManager): place

    // TODO(CFactoryNameTagManager): place

    Place<CUiNameTagManagerCity>(canvasOrder::NameTags, "NameTags");

    // TODO(CIndustrialZoneController): place

    // TODO(CCityVehicleBuildingManager): place

    Place<CMovement>("CameraMovement", EGameMode::City);

    // TODO(CUiBuildingHammer): place

    // TODO(CCityRoadManager): place

    // TODO(CRoadBuilder): place

    // TODO(CWasteDumpNameTagManagerCity): place

    // TODO(CBuildingRangeManager): place

    // TODO(CCityFogController): place

    // TODO(CTutorialControllerCity): place

    // TODO(CTutorialSmartArrowCity): place

    // TODO(CTutorialControllerUpgradeVehicleCity): place

    // TODO(CTutorialControllerTransportPassCity): place

    // TODO(CTutorialControllerCityBuildingCity): place

    // TODO(CSmartArrowHyperLoop): place

    // TODO(CHyperloopController): place

    // TODO(CTrafficWorld): place

    // TODO(CPollutionManager): place

    // TODO(CSmartArrowCityHall): place

    // TODO(CLiveEventBuildingMediator): place

    // TODO(CDronePortController): place

    // TODO(CTutorialControllerCargoTerminal): place

    // TODO(CSmartArrowsControllerCity): create

    Create<CInitializationLogger>("City");
}

} // namespace tramvik
