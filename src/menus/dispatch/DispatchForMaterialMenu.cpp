#include "menus/dispatch/DispatchForMaterialMenu.h"

#include "art/kit/Node.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "menus/dispatch/DispatchForContractStateMessenger.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuPlayerHints.h"
#include "menus/dispatch/DispatchMenuPoolHandler.h"
#include "menus/dispatch/UiWorldBuildingWindow.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WorldBuildingId.h"
#include "ui/hud/statusbar/WarehouseMaterialDetail.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

const CMenuRegistration dispatchForMaterialRegistration(
    EWorldMenuId::DispatchForMaterial,
    Template<CDispatchForMaterialMenu>("DispatchForMaterial", &CDispatchForMaterialMenu::Build),
    CMenuRegistration::AlwaysPreloadMenu);

} // namespace

CDispatchForMaterialMenu& CDispatchForMaterialMenu::Build(GameObject& root) {
    auto& menu = root.Add<CDispatchForMaterialMenu>();
    menu.infoWindow = kit::Node(menu.BuildFrame(root)).Part<CUiWorldBuildingWindow>("Building");
    return menu;
}

EWorldBuildingId CDispatchForMaterialMenu::TargetId() const {
    return MenuManagerWorld->MaterialTargetId;
}

void CDispatchForMaterialMenu::SetMenuData(EVehicleId changedVehicle, bool updateMaterialFromWarehouse) {
    const CConfigStaticWorldBuildingItem& building =
        RequireRow(CConfigStatic::WorldBuildings().GetBuilding(TargetId()), TargetId());
    infoWindow->Set(building);
    if (updateMaterialFromWarehouse) {
        WarehouseDetail().UpdateShownMaterial(building.GeneratedMaterial, true);
    }
    poolHandler->Set(building, changedVehicle);
    stateMessenger->Set(building);
    if (stateMessenger->IsDevazVisibleAboveMenu()) {
        playerHints->Hide();
    } else if (facade->Dispatchers->IsEveryoneBusy()) {
        playerHints->SetPlayerHasNoFreeDispatcher();
    } else {
        playerHints->SetPlayerIsGoingForMaterial(building.GeneratedMaterial);
    }
}

void CDispatchForMaterialMenu::ShowMaterialFromWarehouse() {
    WarehouseDetail().ShowSpecificMaterial(
        RequireRow(CConfigStatic::WorldBuildings().GetBuilding(TargetId()), TargetId()).GeneratedMaterial, true);
}

void CDispatchForMaterialMenu::OpenMaterialMenu() {
    if (IsHeldByTutorial()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Tutorial.Tooltip.NotEnoughOnItsWay");
    } else {
        CDispatchMenuBaseBase::OpenMaterialMenu();
    }
}

bool CDispatchForMaterialMenu::CanBeClosedByEscape() const {
    return !IsHeldByTutorial() && CDispatchMenuBaseBase::CanBeClosedByEscape();
}

bool CDispatchForMaterialMenu::IsInTutorial() const {
    const ETutorialState state = facade->Progress->TutorialState();
    return state == ETutorialState::TrainClaimed || state == ETutorialState::MaterialToIronOrePassed;
}

bool CDispatchForMaterialMenu::HaveMaterialsToContinueInTutorial() const {
    auto contract = facade->Contracts->GetStoryContract(EStoryContract::Region1_IronOreMineFix);
    if (!contract) {
        contract = facade->Contracts->GetStoryContract(EStoryContract::Region1_BuildingInfrastructure02);
    }
    return !contract || facade->Materials->GetOwnedOrIncomingMaterialValue(contract->MaterialToTransport()) >=
                            contract->RemainingMaterialAmount();
}

} // namespace tramvik
