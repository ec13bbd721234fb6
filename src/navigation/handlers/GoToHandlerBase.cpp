#include "navigation/handlers/GoToHandlerBase.h"

#include "city/GameModeControllerCity.h"
#include "core/modes/GameModeManager.h"
#include "engine/menus/MenuBase.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/luckywheel/MenuLuckyWheel.h"
#include "navigation/GoToController.h"
#include "ui/goto/CameraMovementHelper.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"
#include "world/GameModeControllerWorld.h"

namespace tramvik {

CGoToHandlerBase::CGoToHandlerBase(CGoToController& controller) : goToController(controller) {}

void CGoToHandlerBase::InvokeOnCompleteAction(EGoToActionSpecialResult result) {
    if (const OnComplete report = std::exchange(onComplete, {})) {
        report(result);
    }
}

void CGoToHandlerBase::BackToGoToController(const GoToDataPtr& newData, const std::optional<CGoToSource>& source) {
    InvokeOnCompleteAction();
    goToController->DoAction(newData, source);
}

void CGoToHandlerBase::PassTo(CGoToHandlerBase& handler, const GoToDataPtr& data) {
    handler.ProcessAction(data, std::exchange(onComplete, {}));
}

bool CGoToHandlerBase::IsGameModeActive(EGameMode mode) const {
    return goToController->GameModeManager->ActiveGameMode() == mode;
}

bool CGoToHandlerBase::CheckIfActualGameMode(EGameMode mode, const GoToDataPtr& data) {
    if (IsGameModeActive(mode)) {
        return true;
    }
    GlobalMenus().KillAllMenus();
    SwitchGameMode(mode, data);
    return false;
}

void CGoToHandlerBase::SwitchGameMode(EGameMode mode, const GoToDataPtr& data, GameModeDataPtr modeData) {
    if (!modeData) {
        modeData = CGameModeDataBase::GetNew(mode);
    }
    InvokeOnCompleteAction(EGoToActionSpecialResult::GameModeChanged);
    goToController->GameModeManager->LoadGameMode(mode, modeData->SetGoToData(data));
}

void CGoToHandlerBase::CloseAllMenus() {
    GlobalMenus().CloseAllMenus();
    if (IsGameModeActive(EGameMode::City)) {
        CityMenus().CloseAllMenus();
    } else if (IsGameModeActive(EGameMode::World)) {
        GlobalMenus().OpenMaterialMenu();
    }
}

void CGoToHandlerBase::KillAllMenus() {
    GlobalMenus().KillAllMenus();
    if (IsGameModeActive(EGameMode::City)) {
        CityMenus().KillAllMenus();
    } else if (IsGameModeActive(EGameMode::World)) {
        GlobalMenus().OpenMaterialMenu();
    }
}

void CGoToHandlerBase::OpenLuckyWheel() {
    GlobalMenus().OpenLuckyWheel();
    Ref(GlobalMenus().GetMenu<CMenuLuckyWheel>(EGlobalMenuId::LuckyWheel))->PointAtSpinButton();
}

void CGoToHandlerBase::ShowTooltip(const std::string& text) {
    CUiSimpleTooltip::Shared().Show(text);
}

void CGoToHandlerBase::ExecuteRoutine(Routine routine) {
    goToController->ExecuteRoutine(std::move(routine));
}

Routine CGoToHandlerBase::WaitForOpening(SGameMenuId id) {
    const Ref<CMenuManagerTramvik> menus =
        id.set == EMenuSet::City ? static_cast<CMenuManagerTramvik&>(CityMenus()) : GlobalMenus();
    co_await WaitWhile([menus, id] {
        const CMenuBase* menu = menus->GetExistingMenu<CMenuBase>(id.id);
        return menus->IsMenuActiveOrInQueue(id.id) && !(menu && menu->MenuState() == EMenuState::Opened);
    });
}

Routine CGoToHandlerBase::GlideTo(Vec3 position) {
    CCameraMovementHelper::MoveCamera(*City().CameraMovement, position);
    co_await WaitSeconds(CCameraMovementHelper::GlideTime);
}

Container& CGoToHandlerBase::CityContainer() const {
    return *Container::Of(City().Object().GetScene());
}

CGameModeControllerCity* CGoToHandlerBase::TryGetCityModeController() const {
    return goToController->GameModeManager->TryGetGameModeController<CGameModeControllerCity>(EGameMode::City);
}

CGameModeControllerWorld* CGoToHandlerBase::TryGetWorldModeController() const {
    return goToController->GameModeManager->TryGetGameModeController<CGameModeControllerWorld>(EGameMode::World);
}

CGameModeControllerCity& CGoToHandlerBase::City() const {
    return *Ref<CGameModeControllerCity>(TryGetCityModeController());
}

CMenuManagerCity& CGoToHandlerBase::CityMenus() const {
    return *goToController->MainMenu->MenuManagerCity;
}

CMenuBuildingDetail& CGoToHandlerBase::BuildingDetail() const {
    return *Ref(CityMenus().GetMenu<CMenuBuildingDetail>(ECityMenuId::BuildingDetail));
}

CMenuManagerGlobal& CGoToHandlerBase::GlobalMenus() const {
    return *goToController->MenuManagerGlobal;
}

CPlayerDataManagerFacade& CGoToHandlerBase::Player() const {
    return *goToController->PlayerDataManagerFacade;
}

} // namespace tramvik
