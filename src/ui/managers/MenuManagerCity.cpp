/*
 * Turns requests for the city's menus into calls on the shared menu machinery, mostly by passing
 * Open an id, a choice to close or keep the current menu, and a fill that hands the menu its data.
 * Fills capture by value because they may run after the request has returned. The building and
 * factory requests each funnel into a common method, and the factory ones can be refused while a
 * tutorial is pending. Init registers the manager with the main menu and makes it the escape
 * handler, a role that OpenPopup claims again.
 */
#include "ui/managers/MenuManagerCity.h"

#include "engine/logging/Debug.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "menus/buildingdetail/MenuBuildingDetailTab.h"
#include "menus/cargoterminal/CargoTerminalAssignVehicleMenu.h"
#include "menus/cargoterminal/CargoTerminalMaterialsMenu.h"
#include "menus/cargoterminal/CargoTerminalSelectVehiclesMenu.h"
#include "menus/cargoterminal/CargoTerminalUnassignVehicleMenu.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/headquarters/MenuSelectCompany.h"
#include "menus/land/BuyLandWithRequirementsMenu.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/cargoterminal/CargoMaterialSlot.h"
#include "playerdata/cargoterminal/CargoTerminalSlotDecorator.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/Analytics.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

CMenuManagerCity& CMenuManagerCity::Build(GameObject& root) {
    BuildCanvas(root, canvasOrder::ModeMenus);
    return root.Add<CMenuManagerCity>();
}

void CMenuManagerCity::Initialize() {
    CMenuManagerTramvik::Initialize();
    playerDataFacade->RefreshUser->AddCityMenuManager(*this);
}

void CMenuManagerCity::Init() {
    CMenuManagerTramvik::Init();
    mainMenu->RegisterMenuManagerCity(*this);
    escapeController->SetActiveEscapeHandler(*this);
}

void CMenuManagerCity::OpenPopup(SMenuId popupId, std::optional<int> strategy) {
    // Claimed again before the popup opens, since another handler may have been set after Init.
    escapeController->SetActiveEscapeHandler(*this);
    CMenuManagerTramvik::OpenPopup(popupId, strategy);
}

void CMenuManagerCity::OpenBuildingUpgradeMenu(int buildingUid, bool activatePreviouslySelectedTab,
                                               Action<CMenuBase&> onOpen) {
    // The detail menu is shared by all buildings, so one that shows another building is closed
    // before it is opened for this one.
    CloseMenu(ECityMenuId::BuildingDetail);
    const auto fill = [=](CMenuBuildingDetail& menu) {
        menu.Set(buildingUid, activatePreviouslySelectedTab);
        // With false the Upgrade tab is forced after Set; with true the tab is left as Set chose
        // it.
        if (!activatePreviouslySelectedTab) {
            menu.ActivateTab(EBuildingDetailTabId::Upgrade);
        }
        // Runs last, so a tab that the caller activates wins over Upgrade.
        onOpen(menu);
    };
    Open<CMenuBuildingDetail>(ECityMenuId::BuildingDetail, ECurrent::Close, Unowned(fill));
}

void CMenuManagerCity::OpenCityHallMenu() {
    OpenBuildingUpgradeMenuInternal(ECityBuildingId::CityHall);
}

void CMenuManagerCity::OpenHeadquartersMenu() {
    OpenBuildingUpgradeMenuInternal(ECityBuildingId::Headquarters);
}

// Finds the building by its kind and opens the detail menu on that kind's own tab. For the city
// hall the menu is set with false, switched to Upgrade, and then switched by showOwnTab to the tab
// mapped from CityHall. If the player has no such building, nothing opens and nothing is logged.
void CMenuManagerCity::OpenBuildingUpgradeMenuInternal(ECityBuildingId id) {
    if (const auto building = playerDataFacade->City->GetBuilding(id)) {
        const auto showOwnTab = [id](CMenuBase& menu) {
            // The cast to a reference throws if the menu is of another class, so this action fits
            // only the BuildingDetail menu.
            dynamic_cast<CMenuBuildingDetail&>(menu).ActivateTab(CMenuBuildingDetailTab::CityBuildingIdToTabId(id));
        };
        OpenBuildingUpgradeMenu(building->Uid(), false, Unowned(showOwnTab));
    }
}

void CMenuManagerCity::OpenWorkshopMenu(int buildingUid, bool forceOpenWorkshopTab) {
    // Checked before anything opens, so an unknown uid leaves the current menu untouched.
    if (!playerDataFacade->City->GetBuilding(buildingUid)) {
        CDebug::LogError(Format("There is no building {0}, so its workshop does not open", buildingUid));
        return;
    }
    const auto fill = [=](CMenuBuildingDetail& menu) {
        menu.Set(buildingUid, true);
        // Set was told to keep the earlier tab, so the switch is made only when forced and when
        // the workshop is not already in front.
        if (forceOpenWorkshopTab && menu.ActiveTab() != EBuildingDetailTabId::Workshop) {
            menu.ActivateTab(EBuildingDetailTabId::Workshop);
        }
    };
    Open<CMenuBuildingDetail>(ECityMenuId::BuildingDetail, ECurrent::Close, Unowned(fill));
}

void CMenuManagerCity::OpenBuildingsMenu(EBuildingsMenuTab tab) {
    // None is translated to the tab menu's own marker for no choice; other values are passed on as
    // their number.
    OpenOnTab(ECityMenuId::Buildings, ECurrent::Close,
              tab == EBuildingsMenuTab::None ? CTabMenuBase::NoTab : ToUnderlying(tab));
}

void CMenuManagerCity::OpenBuildBuildingMenu() {
    // A menu that is already showing is left as it is, not closed and opened again.
    if (!IsMenuActive(ECityMenuId::BuildBuilding)) {
        Open(ECityMenuId::BuildBuilding, ECurrent::Close);
    }
}

void CMenuManagerCity::OpenBuildRoadsMenu() {
    Open(ECityMenuId::BuildRoads, ECurrent::Close);
}

void CMenuManagerCity::OpenBuildingComplete() {
    Open(ECityMenuId::BuildingComplete, ECurrent::Close);
}

void CMenuManagerCity::OpenBuyLandDialog(int landId) {
    GetMenu<CBuyLandWithRequirementsMenu>(ECityMenuId::BuyLand)->Set(static_cast<ELandForSale>(landId));
}

void CMenuManagerCity::OpenCompanyVisualsMenu(ECompanyVisualChange kind) {
    Open<CMenuSelectCompany>(ECityMenuId::CompanyVisuals, ECurrent::Keep,
                             Unowned([kind](CMenuSelectCompany& menu) { menu.SetCompanyVisualsOnMenuOpen(kind); }));
}

// Both conditions must hold. With the lesson unfinished, a player whose last seen level is 11 may
// still open factories, while at 12 the menu is held until the state reaches Done. The comparison
// relies on the unfinished states being numbered below Done.
bool CMenuManagerCity::IsFactoryMenuHeldByTutorial() const {
    constexpr int LastFreeLevel = 11;
    const CPlayerDataProgressManager& progress = *playerDataFacade->Progress;
    return progress.TutorialStateCityBuilding() < ETutorialStateCityBuilding::Done &&
           progress.LastSeenLevel() > LastFreeLevel;
}

void CMenuManagerCity::OpenFactoryMenu(EFactoryBuildingId factory, EFactoryOpenSource openSource) {
    OpenFactoryMenu(factory, false, false, openSource);
}

void CMenuManagerCity::OpenFactoryMenu(EFactoryBuildingId factory, bool pulseBuySlot,
                                       bool pulseAnyMaterialsFinishedOrToMake, EFactoryOpenSource openSource) {
    // The two flags are independent: with both set, the materials are highlighted first and the
    // slot pulses after.
    ShowFactory(factory, openSource, Unowned([=](CUiMenuFactory& menu) {
                    if (pulseAnyMaterialsFinishedOrToMake) {
                        menu.HighlightCompletedOrMaterialsInPanel();
                    }
                    if (pulseBuySlot) {
                        menu.PulseBuySlot();
                    }
                }));
}

void CMenuManagerCity::OpenFactoryMenu(EFactoryBuildingId factory, EMaterialId highlightMaterial,
                                       EFactoryOpenSource openSource) {
    ShowFactory(factory, openSource, Unowned([=](CUiMenuFactory& menu) {
                    // None opens the factory without a highlight.
                    if (highlightMaterial != EMaterialId::None) {
                        menu.HighlightMaterial(highlightMaterial);
                    }
                }));
}

// The common end of the OpenFactoryMenu overloads. It refills the menu in place when it is active
// and otherwise opens it with the same fill.
void CMenuManagerCity::ShowFactory(EFactoryBuildingId factory, EFactoryOpenSource openSource,
                                   Action<CUiMenuFactory&> then) {
    // The caller is not told of the refusal, and `then` does not run.
    if (IsFactoryMenuHeldByTutorial()) {
        return;
    }
    const auto fill = [=](CUiMenuFactory& menu) {
        // Comes before `then`, whose highlights are meant for this factory's contents.
        menu.SetFactory(factory, openSource);
        then(menu);
    };
    // The menu may not exist yet, so the pointer is tested before its state.
    if (auto* menu = GetExistingMenu<CUiMenuFactory>(ECityMenuId::Factories); menu && menu->IsActive()) {
        fill(*menu);
    } else {
        Open<CUiMenuFactory>(ECityMenuId::Factories, ECurrent::Close, Unowned(fill));
    }
}

void CMenuManagerCity::OpenCargoTerminalMenu() {
    Open(ECityMenuId::CargoTerminalMaterials, ECurrent::Close);
}

void CMenuManagerCity::OpenCargoTerminalMenuWithFocusOnMaterial(EMaterialId material) {
    const auto focus = [material](CCargoTerminalMaterialsMenu& menu) {
        menu.SetFocusOnMaterial(material, -1, true, true, true);
    };
    Open<CCargoTerminalMaterialsMenu>(ECityMenuId::CargoTerminalMaterials, ECurrent::Close, Unowned(focus));
}

void CMenuManagerCity::OpenCargoTerminalAssignVehicleMenu(const SCargoMaterialSlot& materialSlotData,
                                                          std::shared_ptr<CCargoTerminalSlotDecorator> materialSlot,
                                                          Action<> onAssigned) {
    // Copies the slot data and shares ownership of the decorator, which keeps it alive until the
    // fill runs. The menu itself is handed only a reference to the decorator.
    const auto fill = [=](CCargoTerminalAssignVehicleMenu& menu) {
        menu.SetupVehicles(materialSlotData, *materialSlot, onAssigned);
    };
    Open<CCargoTerminalAssignVehicleMenu>(ECityMenuId::CargoTerminalAssignVehicle, ECurrent::Keep, Unowned(fill));
}

void CMenuManagerCity::OpenCargoTerminalUnassignVehicleMenu(const SCargoMaterialSlot& sourceMaterialSlot,
                                                            Action<> onUnassigned) {
    // The slot is copied, so the caller's own may be gone when the menu opens.
    const auto fill = [=](CCargoTerminalUnassignVehicleMenu& menu) { menu.Setup(sourceMaterialSlot, onUnassigned); };
    Open<CCargoTerminalUnassignVehicleMenu>(ECityMenuId::CargoTerminalUnassignVehicle, ECurrent::Keep, Unowned(fill));
}

void CMenuManagerCity::OpenCargoTerminalSelectVehiclesMenu(EMaterialId targetMaterial) {
    // None stands for no particular vehicle.
    OpenCargoTerminalSelectVehiclesMenuWithTargetVehicle(targetMaterial, EVehicleId::None);
}

void CMenuManagerCity::OpenCargoTerminalSelectVehiclesMenuWithTargetVehicle(EMaterialId targetMaterial,
                                                                            EVehicleId vehicle) {
    const auto fill = [=](CCargoTerminalSelectVehiclesMenu& menu) { menu.Setup(targetMaterial, vehicle); };
    Open<CCargoTerminalSelectVehiclesMenu>(ECityMenuId::CargoTerminalSelectVehicles, ECurrent::Keep, Unowned(fill));
}

void CMenuManagerCity::OpenHyperloopMenu() {
    Open(ECityMenuId::Hyperloop, ECurrent::Close);
}

void CMenuManagerCity::OpenTradeCenter(int tabId) {
    // Turns the count from 1 into an index from 0: tab 3 becomes 2, and the default 0 becomes -1.
    OpenOnTab(ECityMenuId::TradeCenter, ECurrent::Close, tabId - 1);
}

void CMenuManagerCity::OpenDailyRewards(EDailyLoginOpenSource source) {
    Open(ECityMenuId::DailyRewards, ECurrent::Close);
    // Reported with each request, without waiting for word from the menu that it opened.
    CAnalytics::ShowDailyLoginRewards(source);
}

} // namespace tramvik
