#include "menus/dispatch/DispatchMenuBase.h"

#include "core/camera/Movement.h"
#include "core/input/InputLock.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/dispatch/DispatchForContractStateMessenger.h"
#include "menus/dispatch/DispatchMenuExitMethods.h"
#include "menus/dispatch/DispatchMenuPoolHandler.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "menus/dispatch/DispatchMenuVehicleItemData.h"
#include "menus/dispatch/UiVehicleDurabilityDecreaseManager.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/VehicleId.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MainMenuButtonsLayout.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/hud/statusbar/WarehouseHUD.h"
#include "ui/hud/statusbar/WarehouseMaterialDetail.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/menubase/WorldMenuBase.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/BuildingManagerWorld.h"

namespace tramvik {

void CDispatchMenuBaseBase::Construct(CMenuManagerWorld& worldMenus, CMenuManagerGlobal& globalMenus,
                                      CPlayerDataManagerFacade& managers, CMainMenu& menu, CMovement& cameraMovement,
                                      CGameModeControllerWorld& controller, CGameModeManager& modes,
                                      CUiVehicleDurabilityDecreaseManager& durabilityLabels, Container& container) {
    MenuManagerWorld = worldMenus;
    MenuManagerGlobal = globalMenus;
    facade = managers;
    mainMenu = menu;
    Movement = cameraMovement;
    gameModeControllerWorld = controller;
    gameModeManager = modes;
    DurabilityDecreaseManager = durabilityLabels;
    diContainer = container;
}

CMenuBase& CDispatchMenuBaseBase::Init(CMenuManagerBase& menuManager) {
    poolHandler->Init(*this, *diContainer);
    stateMessenger->Init(*this);
    return CWorldMenuBase::Init(menuManager);
}

std::vector<Rect> CDispatchMenuBaseBase::Panels() const {
    std::vector<Rect> panels = CWorldMenuBase::Panels();
    panels.push_back(windowToAnimate->ScreenRect());
    return panels;
}

bool CDispatchMenuBaseBase::CanBeClosedByEscape() const {
    return CWorldMenuBase::CanBeClosedByEscape() && escapeBlockers.IsUnlocked();
}

void CDispatchMenuBaseBase::MenuOpenStart() {
    SetMenuAndTweens(EVehicleId::None);
    facade->Vehicles->SubscribeForVehiclesChange(*this);
    ShowMaterialFromWarehouse();
    DoMoveInfoWindow(true);
    mainMenu->HideButtonsAnim(true, *this, EMainMenuButtons::AllExceptTopButtons);
    exitMethods->SetEnabled(true);
    facade->Dispatchers->OnChange.AddListener(
        Bind(this, &CDispatchMenuBaseBase::UpdateMenuOnTemporaryDispatcherExpired));
    gameModeManager->OnGameModeChange.AddListener(Bind(this, &CDispatchMenuBaseBase::OnWorldEnter));
    MenuManagerGlobal->OnMenuOpenStartCallback.AddListener(Bind(this, &CDispatchMenuBaseBase::OnGlobalMenuOpening));
    gameModeControllerWorld->AddWorldInputLock(mapLock);
    CWorldMenuBase::MenuOpenStart();
}

void CDispatchMenuBaseBase::MenuOpenEnd() {
    CWorldMenuBase::MenuOpenEnd();
    gameModeControllerWorld->RemoveWorldInputLock(mapLock);
}

void CDispatchMenuBaseBase::MenuCloseStart() {
    CWorldMenuBase::MenuCloseStart();
    facade->Vehicles->UnsubscribeFromVehiclesChange(*this);
    WarehouseDetail().HideShownMaterial();
    DoMoveInfoWindow(false);
    facade->Dispatchers->OnChange.RemoveListener(
        Bind(this, &CDispatchMenuBaseBase::UpdateMenuOnTemporaryDispatcherExpired));
    gameModeManager->OnGameModeChange.RemoveListener(Bind(this, &CDispatchMenuBaseBase::OnWorldEnter));
    MenuManagerGlobal->OnMenuOpenStartCallback.RemoveListener(Bind(this, &CDispatchMenuBaseBase::OnGlobalMenuOpening));
    exitMethods->SetEnabled(false);
    gameModeControllerWorld->AddWorldInputLock(mapLock);
}

void CDispatchMenuBaseBase::MenuCloseEnd() {
    poolHandler->SetActive(false);
    CWorldMenuBase::MenuCloseEnd();
    mainMenu->HideButtonsAnim(false, *this);
    gameModeControllerWorld->RemoveWorldInputLock(mapLock);
}

void CDispatchMenuBaseBase::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CWorldMenuBase::OnOtherMenuClosed(closedMenu);
    OnVehicleChanged(EVehicleId::None);
    if (IsActive() && MenuManagerGlobal->OpenedMenus().empty()) {
        ShowMaterialFromWarehouse();
    }
}

void CDispatchMenuBaseBase::OnGlobalMenuOpening(CMenuBase& opening) {
    if (!IsMenu(opening, EGlobalMenuId::TutorialCommentatorRight) &&
        !IsMenu(opening, EGlobalMenuId::TutorialCommentatorLeft)) {
        WarehouseDetail().HideShownMaterial();
    }
}

void CDispatchMenuBaseBase::OnVehicleChanged(EVehicleId id) {
    if (IsActive() && Object().IsActiveInHierarchy()) {
        SetMenuAndTweens(id);
    }
}

void CDispatchMenuBaseBase::SetMenuAndTweens(EVehicleId vehicleId) {
    SetMenuData(vehicleId, false);
    tweenFirstNeededController.OnMenuSetLate();
}

void CDispatchMenuBaseBase::OnWorldEnter(EGameMode gameMode) {
    if (gameMode != EGameMode::World || !IsActive()) {
        return;
    }
    if (CanRefreshActiveMenuOnWorldReEntered()) {
        SetMenuAndTweens(EVehicleId::None);
    } else {
        OpenMaterialMenu();
    }
}

void CDispatchMenuBaseBase::UpdateMenuOnTemporaryDispatcherExpired(CPlayerDataDispatcherDecorator& dispatcher,
                                                                   const CDispatcherItemPrototype&) {
    if (dispatcher.IsTemporary() && dispatcher.IsExpiredAndRemainingTimeRanOut()) {
        OnVehicleChanged(EVehicleId::None);
    }
}

void CDispatchMenuBaseBase::OpenMaterialMenu() {
    if (gameModeControllerWorld->BuildingsManager->IsProcessing()) {
        return;
    }
    Movement->ReturnToCachedZoom();
    MenuManagerWorld->OpenMaterialMenu();
}

void CDispatchMenuBaseBase::DoMoveInfoWindow(bool onScreen) {
    tweens::Complete(*windowToAnimate);
    tweens::AnchoredMoveX(*windowToAnimate, onScreen ? OnScreenWindowX : OffScreenWindowX,
                          WindowToAnimateTweenDuration);
}

CWarehouseMaterialDetail& CDispatchMenuBaseBase::WarehouseDetail() const {
    return mainMenu->StatusBar->WarehouseHUD->MaterialDetail();
}

std::vector<EVehicleId> CDispatchMenuBaseBase::GetAllActiveVehicles() const {
    std::vector<EVehicleId> ids;
    for (const auto& entry : poolHandler->Data) {
        if (entry->IsRelevant) {
            ids.push_back(entry->VehicleId());
        }
    }
    return ids;
}

std::vector<std::shared_ptr<CDispatchMenuVehicleItemData>> CDispatchMenuBaseBase::GetAllVehicleCells() const {
    return poolHandler->Data;
}

CDispatchMenuVehicleItem* CDispatchMenuBaseBase::GetVehicleCellAtIndex(int index) const {
    return index >= 0 && index < CountOf(poolHandler->Data) ? poolHandler->Data[static_cast<size_t>(index)]->Card()
                                                            : nullptr;
}

CDispatchMenuVehicleItem* CDispatchMenuBaseBase::GetVehicle(EVehicleId vehicleId) const {
    const auto entry = poolHandler->GetPooledVehicle(vehicleId);
    return entry ? entry->Card() : nullptr;
}

RectTransform& CDispatchMenuBaseBase::ClaimContractButtonRect() const {
    return stateMessenger->ClaimButtonRT();
}

} // namespace tramvik
