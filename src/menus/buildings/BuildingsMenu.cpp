#include "menus/buildings/BuildingsMenu.h"

#include "city/builder/BuildingBuilder.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/modes/GameModeManager.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "menus/buildings/BuildingsMenuItemsLayout.h"
#include "menus/buildings/BuildingsMenuMarkersController.h"
#include "menus/buildings/BuildingsMenuSpecialItemsLayout.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/scene/GameObject.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/widgets/hints/UiMarker.h"

#include <utility>

namespace tramvik {

void CBuildingsMenu::Construct(CPlayerDataManagerFacade& managers, CBuildingBuilder& builder, CGameModeManager& modes,
                               CMenuManagerCity& menus) {
    facade = managers;
    buildingBuilder = builder;
    gameModeManager = modes;
    menuManagerCity = menus;
}

CMenuBase& CBuildingsMenu::Init(CMenuManagerBase& menuManager) {
    layout->Init();
    gameModeManager->OnGameModeChange += Bind(this, &CBuildingsMenu::OnGameModeChanged);
    facade->Progress->OnSeenLevelChanged += Bind(this, [this](int) { Refresh(); });
    facade->Currency->OnChange += Bind(this, &CBuildingsMenu::Refresh);
    facade->City->OnBuildingAdded += Bind(this, [this](CPlayerDataBuildingDecorator&) { Refresh(); });
    facade->RefreshUser->OnNewDataLoaded += Bind(this, &CBuildingsMenu::Refresh);
    facade->City->OnUnseenStashChanged += Bind(this, [this] {
        if (followsData) {
            markersController->Set();
        }
    });
    return CTabMenuBase::Init(menuManager);
}

bool CBuildingsMenu::CanBeClosedByEscape() const {
    return CTabMenuBase::CanBeClosedByEscape() &&
           facade->Progress->TutorialStateCityBuilding() == ETutorialStateCityBuilding::Done;
}

void CBuildingsMenu::MenuOpenStart() {
    followsData = true;
    Refresh();
    CTabMenuBase::MenuOpenStart();
    SwitchToTutorialTab();
    layout->SetActive(true);
}

void CBuildingsMenu::SwitchToTutorialTab() {
    const ETutorialStateCityBuilding state = facade->Progress->TutorialStateCityBuilding();
    if (state <= ETutorialStateCityBuilding::Started) {
        SwitchTab(ToUnderlying(EBuildingsMenuTab::Basic));
    } else if (state == ETutorialStateCityBuilding::RoadBuilded) {
        SwitchTab(ToUnderlying(EBuildingsMenuTab::Economy));
    }
}

void CBuildingsMenu::MenuOpenEnd() {
    CTabMenuBase::MenuOpenEnd();
    if (const auto ids = std::exchange(buildingsToPulse, std::nullopt)) {
        layout->DOPulseBuilding(*ids, true);
    } else if (const auto types = std::exchange(buildingTypesToPulse, std::nullopt)) {
        layout->DoPulseBuildings(*types);
    }
    if (CurrentActiveTab() == ToUnderlying(EBuildingsMenuTab::Inventory)) {
        facade->City->StashSeen();
    }
}

void CBuildingsMenu::MenuCloseEnd() {
    followsData = false;
    layout->SetActive(false);
    specialLayout->SetInactive();
    markersController->SetZeroes();
    CTabMenuBase::MenuCloseEnd();
}

void CBuildingsMenu::OnTabsSwitched(int fromIndex, int toIndex) {
    CTabMenuBase::OnTabsSwitched(fromIndex, toIndex);
    layout->OnTabsSwitched(toIndex);
    specialLayout->TrySendEventAnalytics(toIndex);
    if (toIndex == ToUnderlying(EBuildingsMenuTab::Inventory)) {
        facade->City->StashSeen();
    }
}

void CBuildingsMenu::OnGameModeChanged(EGameMode mode) {
    if (!IsActive()) {
        return;
    }
    followsData = mode == EGameMode::City;
    if (followsData) {
        Refresh();
    } else {
        specialLayout->SetInactive();
        markersController->SetZeroes();
    }
}

void CBuildingsMenu::Refresh() {
    if (followsData) {
        layout->SetInventoryItems();
        specialLayout->Set();
        markersController->Set();
    }
}

void CBuildingsMenu::RequestBuild(ECityBuildingId buildingId, const std::string& offerGuid) {
    if (facade->City->IsCityLoaded) {
        buildingBuilder->Build(buildingId, offerGuid);
        QueuCloseThisMenu();
    }
}

void CBuildingsMenu::RequestPlaceFromStash(int uid) {
    if (facade->City->IsCityLoaded) {
        buildingBuilder->Build(uid);
        QueuCloseThisMenu();
    }
}

void CBuildingsMenu::OpenBuildRoadsMenu() {
    CAnalytics::CityBuildingProgress(ETutorialBuildingCity::ClickBuildRoad);
    menuManagerCity->OpenBuildRoadsMenu();
}

void CBuildingsMenu::PulseBuildings(const std::vector<ECityBuildingId>& ids) {
    if (MenuState() == EMenuState::Opened) {
        layout->DOPulseBuilding(ids, true);
    } else {
        buildingsToPulse = ids;
    }
}

void CBuildingsMenu::PulseBuildings(const std::vector<ECityBuildingType>& types) {
    if (MenuState() == EMenuState::Opened) {
        layout->DoPulseBuildings(types);
    } else {
        buildingTypesToPulse = types;
    }
}

void CBuildingsMenu::ScrollToStart() {
    layout->ScrollToStart();
}

void CBuildingsMenu::HighlightHiddenOffer(int tabIndex) {
    specialLayout->HighlightHiddenOffer(tabIndex);
}

RectTransform* CBuildingsMenu::GetFirstItem() const {
    return layout->GetFirstItem();
}

void CBuildingsMenuButton::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CGameModeManager& modes) {
    facade = managers;
    mainMenu = menu;
    gameModeManager = modes;
}

void CBuildingsMenuButton::Init() {
    const auto onBuilding = [this](CPlayerDataBuildingDecorator&) { Refresh(); };
    gameModeManager->OnGameModeChange += Bind(this, [this](EGameMode) { Refresh(); });
    facade->Progress->OnSeenLevelChanged += Bind(this, [this](int) { Refresh(); });
    facade->Currency->OnChange += Bind(this, &CBuildingsMenuButton::Refresh);
    facade->RefreshUser->OnNewDataLoaded += Bind(this, &CBuildingsMenuButton::Refresh);
    facade->City->OnUnseenStashChanged += Bind(this, &CBuildingsMenuButton::Refresh);
    facade->City->OnBuildingStashChange += Bind(this, onBuilding);
    facade->City->OnBuildingAdded += Bind(this, onBuilding);
    facade->City->OnBuildingUpgradeStateChange += Bind(this, onBuilding);
    Refresh();
}

void CBuildingsMenuButton::OnClick() {
    if (mainMenu->MenuManagerCity) {
        mainMenu->MenuManagerCity->OpenBuildingsMenu();
    }
}

void CBuildingsMenuButton::Refresh() {
    Object().SetActive(facade->Progress->HasReached(CConfigStaticCityBuildings::BuildingsMenuUnlockLevel));
    const int special = SpecialMarkerValue();
    const int waiting = MarkerValue();
    marker.Recycle();
    marker.Set(*mainMenu->MarkerManager, waiting, EUiMarkerType::Info, EUiMarkerTextType::Number,
               special > 0 ? markerHolder.Get() : nullptr);
    specialMarker.Set(*mainMenu->MarkerManager, special, EUiMarkerType::Critical, EUiMarkerTextType::Number);
}

int CBuildingsMenuButton::MarkerValue() const {
    if (!Object().IsActiveSelf() || gameModeManager->ActiveGameMode() != EGameMode::City) {
        return 0;
    }
    int count = CBuildingsMenuMarkersController::StashedCount(*facade);
    for (const auto& building : CConfigStatic::CityBuildings().GetAllBuildings()) {
        if (!building.IsPremium && building.Price.HardCurrency < building.Price.SoftCurrency) {
            count += CBuildingsMenuMarkersController::GetBuildingCount(*facade, building.Id);
        }
    }
    return count;
}

int CBuildingsMenuButton::SpecialMarkerValue() const {
    return CBuildingsMenuMarkersController::SpecialOfferMarkerValue(*facade, ECityBuildingType::Economy) +
           CBuildingsMenuMarkersController::SpecialOfferMarkerValue(*facade, ECityBuildingType::Support) +
           facade->City->UnseenStashedBuildings();
}

} // namespace tramvik
