#include "menus/vehicles/VehiclesMenu.h"

#include "core/assets/ConfigDebug.h"
#include "core/modes/GameModeManager.h"
#include "engine/logging/Debug.h"
#include "engine/sheetparticles/UiSheetParticleModule.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "menus/vehicles/BrokenVehiclesTabContent.h"
#include "menus/vehicles/VehiclesMenuTabButton.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/text/Label.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/statusbar/CurrencyDisplay.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CVehiclesMenu::Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu, Container& container,
                              CGameModeManager& modes, CMenuManagerGlobal& globalMenus) {
    playerDataFacade = facade;
    mainMenu = menu;
    diContainer = container;
    gameModeManager = modes;
    menuManagerGlobal = globalMenus;
}

CMenuBase& CVehiclesMenu::Init(CMenuManagerBase& menuManager) {
    for (const auto& [screw, display] : vehicleMenuScrews) {
        display->Init(*mainMenu, *playerDataFacade);
    }
    const auto sharedPool = std::make_shared<std::vector<CUiPooledLayoutBase::CPoolItem>>();
    for (const Ref<CVehiclesMenuPoolHandler>& pool : tabsPools) {
        pool->Init(*diContainer, {}, sharedPool);
        pool->SetActive(false);
    }
    tabsPools.front()->PreloadInstances(CVehiclesMenuPoolHandler::InitialPoolSize);
    debugRepairsText->Object().SetActive(CConfigDebug::Instance().EnableDesignInfo);

    playerDataFacade->Progress->OnTutorialStateVehicleUpgradeChanged +=
        Bind(this, &CVehiclesMenu::UpdateTutorialScrolling);
    UpdateTutorialScrolling();
    return CTabMenuBase::Init(menuManager);
}

void CVehiclesMenu::OverrideTabRegion(ERegion region) {
    if (region != ERegion::None) {
        OverrideTabIndexOnMenuOpen(ToUnderlying(region) - 1);
    }
}

void CVehiclesMenu::MenuOpenStart() {
    defaultTabIndex = ToUnderlying(playerDataFacade->Progress->HighestUnlockedRegion()) - 1;
    for (const Ref<CVehiclesMenuTabButtonBase>& button : tabButtons) {
        button->RefreshActiveStatus();
    }
    bodyCanvasGroup->SetShown(true);
    CTabMenuBase::MenuOpenStart();

    playerDataFacade->Vehicles->SubscribeForVehiclesChange(*this);
    playerDataFacade->Currency->OnChangeSpecific.At(ECurrency::SoftCurrency) +=
        Bind(this, &CVehiclesMenu::UpdateMenuItems);
    gameModeManager->OnGameModeChange += Bind(this, &CVehiclesMenu::OnGameModeChanged);
    SwitchTab(CurrentActiveTab());
}

void CVehiclesMenu::MenuOpenEnd() {
    CTabMenuBase::MenuOpenEnd();
    if (const auto kind = std::exchange(pendingPointing, std::nullopt)) {
        PointAtVehicles(*kind);
    }
}

void CVehiclesMenu::MenuCloseStart() {
    CTabMenuBase::MenuCloseStart();
    playerDataFacade->Vehicles->UnsubscribeFromVehiclesChange(*this);
    playerDataFacade->Currency->OnChangeSpecific.At(ECurrency::SoftCurrency) -=
        Bind(this, &CVehiclesMenu::UpdateMenuItems);
    gameModeManager->OnGameModeChange -= Bind(this, &CVehiclesMenu::OnGameModeChanged);
}

void CVehiclesMenu::MenuCloseEnd() {
    if (CVehiclesMenuPoolHandler* pool = PoolOf(CurrentActiveTab())) {
        pool->SetActive(false);
    }
    CTabMenuBase::MenuCloseEnd();
}

void CVehiclesMenu::OnTabsSwitched(int fromIndex, int toIndex) {
    CTabMenuBase::OnTabsSwitched(fromIndex, toIndex);
    if (CVehiclesMenuPoolHandler* left = PoolOf(fromIndex)) {
        left->SetActive(false);
    }
    if (!IsActive()) {
        return;
    }
    if (CVehiclesMenuPoolHandler* entered = PoolOf(toIndex)) {
        entered->GetScrollRect().SetNormalizedPosition(AxisX, 0);
        ShowRepairsCount(entered->MenuTabRegion());
    }
    RebuildActiveTab(true);
    RepaintVisibilityTopPanelScrews();
}

void CVehiclesMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CTabMenuBase::OnOtherMenuClosed(closedMenu);
    if (IsActive() && (IsMenu(closedMenu, EGlobalMenuId::Shop) || IsMenu(closedMenu, EGlobalMenuId::Warehouse))) {
        RebuildActiveTab(false);
        UpdateMenuItems();
    }
}

void CVehiclesMenu::OnVehicleAdded(EVehicleId id) {
    const CVehiclesMenuPoolHandler* pool = PoolOf(CurrentActiveTab());
    if (pool && pool->MenuTabRegion() == playerDataFacade->Vehicles->GetVehicleRegion(id)) {
        RebuildActiveTab(true);
    }
}

void CVehiclesMenu::OnGameModeChanged() {
    if (gameModeManager->LastGameMode() == EGameMode::CrateOpening) {
        UpdateMenuItems();
    }
}

bool CVehiclesMenu::CanBeClosedByEscape() const {
    return !menuManagerGlobal->IsMenuActiveOrInQueue(EGlobalMenuId::VehicleDetail) && IsTutorialDone();
}

void CVehiclesMenu::OnButtonClose() {
    const auto* detail = menuManagerGlobal->GetExistingMenu<CMenuBase>(EGlobalMenuId::VehicleDetail);
    if (!detail || !detail->IsActive()) {
        QueuCloseThisMenu();
    } else if (detail->MenuState() == EMenuState::Opened) {
        menuManagerGlobal->CloseMenu(EGlobalMenuId::VehicleDetail);
    }
}

CVehiclesMenuPoolHandler* CVehiclesMenu::PoolOf(int tabIndex) const {
    return tabIndex >= 0 && tabIndex < CountOf(tabsPools) ? tabsPools[static_cast<size_t>(tabIndex)].Get() : nullptr;
}

bool CVehiclesMenu::IsDetailActive() const {
    const auto* detail = menuManagerGlobal->GetExistingMenu<CMenuBase>(EGlobalMenuId::VehicleDetail);
    return detail && detail->IsActive();
}

bool CVehiclesMenu::IsTutorialDone() const {
    return playerDataFacade->Progress->TutorialStateStateVehicleUpgrade() == ETutorialStateVehicleUpgrade::Done;
}

void CVehiclesMenu::RebuildActiveTab(bool dropIn) {
    if (CVehiclesMenuPoolHandler* pool = PoolOf(CurrentActiveTab())) {
        tabIsOpening = dropIn;
        pool->Refresh();
        pool->SetActive(true);
        tabIsOpening = false;
    }
}

void CVehiclesMenu::UpdateMenuItems() {
    OnUpdateItems.Invoke();
    for (const Ref<CVehiclesMenuTabButtonBase>& button : tabButtons) {
        button->RefreshMarker();
    }
}

void CVehiclesMenu::UpdateTutorialScrolling() {
    tabsPools.front()->HoldStill(!IsTutorialDone());
}

void CVehiclesMenu::RepaintVisibilityTopPanelScrews() {
    vehicleMenuScrewsCanvasGroup->SetShown(PoolOf(CurrentActiveTab()) || IsDetailActive());
}

void CVehiclesMenu::ShowRepairsCount(ERegion region) {
    const int repairs = playerDataFacade->Progress->GetRegionData(region).VehicleRepairsCount.LocalValue;
    debugRepairsText->SetText(Format("Count of repaired: {0}", repairs));
}

void CVehiclesMenu::PointAtVehicles(EVehiclesToPointAt kind) {
    if (MenuState() != EMenuState::Opened) {
        pendingPointing = kind;
    } else if (CVehiclesMenuPoolHandler* pool = PoolOf(CurrentActiveTab())) {
        pool->PointAtVehicles(kind);
    }
}

CVehiclesMenuItem* CVehiclesMenu::GetFirstItem() const {
    const CVehiclesMenuPoolHandler* pool = PoolOf(CurrentActiveTab());
    GameObject* view = pool ? pool->ViewAt(0) : nullptr;
    return view ? view->Find<CVehiclesMenuItem>() : nullptr;
}

void CVehiclesMenu::ShowVehicleDetail(EVehicleId id, bool isForcedCloseVehicleMenu) {
    if (menuManagerGlobal->IsMenuActiveOrInQueue(EGlobalMenuId::VehicleDetail)) {
        return;
    }
    const ERegion region = playerDataFacade->Vehicles->GetVehicleRegion(id);
    closesWithDetail = isForcedCloseVehicleMenu;
    if (!IsActive()) {
        menuManagerGlobal->OpenVehiclesMenu(region);
    }
    menuManagerGlobal->OpenMenu<CVehicleDetailMenu>(
        EGlobalMenuId::VehicleDetail, Bind(this, [this, id, region](CVehicleDetailMenu& detail) {
            SetCursor(id, region);
            detail.ShowVehicle(id, CVehicleDetailMenu::EDirection::Left, false);
        }));
}

void CVehiclesMenu::SetCursor(EVehicleId id, ERegion region) {
    pagedVehicles = CVehiclesMenuPoolHandler::GetVehicles(*playerDataFacade, region);
    const auto found = std::ranges::find(pagedVehicles, id, &CVehiclesMenuItemData::Id);
    if (found == pagedVehicles.end()) {
        recentlyOpenedVehicle.reset();
        CDebug::LogError(Format("{0} is not in the list of {1}, so its neighbours cannot be paged to", id, region));
        return;
    }
    recentlyOpenedVehicle = static_cast<int>(found - pagedVehicles.begin());
}

EVehicleId CVehiclesMenu::StepCursor(int step) {
    if (!recentlyOpenedVehicle) {
        CDebug::LogError("There is no vehicle to page from");
        return EVehicleId::None;
    }
    const int count = CountOf(pagedVehicles);
    recentlyOpenedVehicle = (*recentlyOpenedVehicle + step + count) % count;
    return pagedVehicles.at(static_cast<size_t>(*recentlyOpenedVehicle))->Id;
}

RectTransform& CVehiclesMenu::GetScrewsTransform(ECurrency screw) const {
    return vehicleMenuScrews.at(screw)->GetRectTransform();
}

void CVehiclesMenu::BlendOutEmittingScrews() {
    for (const auto& [screw, display] : vehicleMenuScrews) {
        mainMenu->ParticlesManager->Item(CParticlesManager::CurrencyToParticles(screw))->SetForcedBlendOut(0.001f);
    }
}

void CVehiclesMenu::OnVehicleDetailOpened() {
    bodyCanvasGroup->SetShown(false);
    RepaintVisibilityTopPanelScrews();
}

void CVehiclesMenu::OnVehicleDetailClosing() {
    if (!IsActive()) {
        return;
    }
    if (std::exchange(closesWithDetail, false)) {
        QueuCloseThisMenu();
        return;
    }
    bodyCanvasGroup->SetShown(true);
    RebuildActiveTab(false);
    if (brokenVehiclesContent->IsActive()) {
        brokenVehiclesContent->RefreshContent();
    }
    UpdateMenuItems();
    RepaintVisibilityTopPanelScrews();
}

} // namespace tramvik
