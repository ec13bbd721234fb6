#pragma once

#include "config/buildings/CityBuildingType.h"
#include "core/modes/GameMode.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/CityBuildingId.h"
#include "ui/hud/mainmenu/MainMenuButton.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CBuildingBuilder;
class CBuildingsMenuItemsLayout;
class CBuildingsMenuMarkersController;
class CBuildingsMenuSpecialItemsLayout;
class CGameModeManager;
class CMainMenu;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerCity;
class CPlayerDataManagerFacade;
class GameObject;
class RectTransform;

/// The catalogue from which a building is chosen, to be bought or taken out of the stash.
class CBuildingsMenu final : public CTabMenuBase, public IUnderlayMenu {
public:
    static CBuildingsMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CBuildingBuilder& builder, CGameModeManager& modes,
                   CMenuManagerCity& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;

    // For the cards.
    void RequestBuild(ECityBuildingId buildingId, const std::string& offerGuid);
    void RequestPlaceFromStash(int uid);
    void Refresh();

    // For guidance. A pulse that is asked for before the menu is open waits for that.
    void PulseBuilding(ECityBuildingId id) { PulseBuildings(std::vector{id}); }
    void PulseBuildings(const std::vector<ECityBuildingId>& ids);
    void PulseBuildings(const std::vector<ECityBuildingType>& types);
    void ScrollToStart();
    void HighlightHiddenOffer(int tabIndex);
    /// The first card of the Economy tab; null while it is not shown.
    RectTransform* GetFirstItem() const;
    RectTransform& BuildRoadButtonTrans() const { return *buildRoadsButton; }

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;
    void OnTabsSwitched(int fromIndex, int toIndex) override;
    void OnGameModeChanged(EGameMode mode);
    void OpenBuildRoadsMenu();
    void SwitchToTutorialTab();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CBuildingBuilder> buildingBuilder;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerCity> menuManagerCity;
    Ref<CBuildingsMenuItemsLayout> layout;
    Ref<CBuildingsMenuSpecialItemsLayout> specialLayout;
    Ref<CBuildingsMenuMarkersController> markersController;
    Ref<RectTransform> buildRoadsButton;
    std::optional<std::vector<ECityBuildingId>> buildingsToPulse;
    std::optional<std::vector<ECityBuildingType>> buildingTypesToPulse;
    /// While it is shown over the city.
    bool followsData = false;
};

/// The main menu's way into the catalogue, with its two badges.
class CBuildingsMenuButton final : public UiComponent, public IMainMenuButton {
public:
    static CBuildingsMenuButton& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CGameModeManager& modes);
    void Init() override;

private:
    void OnClick();
    void Refresh();
    int MarkerValue() const;
    int SpecialMarkerValue() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CGameModeManager> gameModeManager;
    Ref<GameObject> markerHolder;
    CUiMarkerWrapper marker;
    CUiMarkerWrapper specialMarker;
};

} // namespace tramvik
