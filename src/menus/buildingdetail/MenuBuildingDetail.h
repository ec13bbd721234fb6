/*
 * Presents one building of the city as a frame with a title, a level, arrows to neighbouring
 * buildings and a row of tabs. The tab pages ask it about their building and start upgrades
 * through it, while guidance uses it to highlight or point at things inside the pages. Its state
 * is filled in by Build, Construct and Set, in that order, so there is a building only after the
 * first Set.
 */
#pragma once

#include "core/assets/ids/BuildingDetailTabId.h"
#include "core/audio/LoopingSound.h"
#include "engine/widgets/UiText.h"
#include "platform/json/Nullable.h"
#include "platform/scene/GameObject.h"
#include "protocol/ids/MaterialId.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/widgets/hints/HintArrowController.h"

#include <map>

namespace tramvik {

class CHintArrowController;
class CMainMenu;
class CMenuBase;
class CMenuBuildingDetailTab;
class CMenuManagerBase;
class CMenuManagerCity;
class CMovement;
class CPlayerDataBuildingDecorator;
class CPlayerDataManagerFacade;
class CPulseController;
class GameObject;
class Label;
class RectTransform;

/// The menu of one building of the city: a frame around the tabs that its kind has.
class CMenuBuildingDetail final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CMenuBuildingDetail& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMovement& camera, CPulseController& pulses, CMainMenu& menu,
                   CHintArrowController& arrows, CMenuManagerCity& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    void Set(int buildingGuid, bool activatePreviouslySelectedTab);
    void ActivateTab(EBuildingDetailTabId tabId);
    /// Nothing but the name, unless that tab is the one shown.
    void RepaintTab(EBuildingDetailTabId tabId);
    EBuildingDetailTabId ActiveTab() const { return activeTab; }
    // Hidden pages have inactive objects, so the search has to include those.
    template <class T> T* GetTab() const { return Object().FindInChildren<T>(Inactive::Include); }
    /// The tab's header; null, with an error, when there is none.
    GameObject* GetButton(EBuildingDetailTabId tabId) const;
    void CloseMenu() { QueuCloseThisMenu(); }

    // For the tabs.
    CPlayerDataBuildingDecorator& DataConfig() const { return *building; }
    bool IsMaxBuilderLimitReached() const;
    bool IsMergeRunning() const;
    bool CanBeBuildingUpgraded(bool isSpeedup) const;
    void UpgradeBuilding(bool isQuickUpgrade, RectTransform& spendMoneyPosition);
    void SpeedupUpgradeBuilding(RectTransform& spendMoneyPosition);
    /// Once the menu has finished opening.
    void PointAt(RectTransform& target, EArrowDirection direction = EArrowDirection::Down);

    // For guidance.
    void HighlightBuildingUpgradeButtons();
    void DoPointAtAdButtonOfMissingMaterial();
    void SetSelectedItemInWorkshop(EMaterialId item);
    void DoHighlightItemsToMergeInWorkshop(const std::vector<EMaterialId>& evolutionItems, bool selectItem,
                                           bool doInterval);

    // Public, as the tabs copy the facade and the requirement rows reach the global menus through
    // here.
    Ref<CPlayerDataManagerFacade> PlayerDataFacade;
    Ref<CMainMenu> MainMenu;
    Ref<CMenuManagerCity> MenuManagerCity;

private:
    struct CMenuBuildingDetailTabButton {
        Ref<GameObject> button;
        /// Names the level that opens a locked tab.
        Ref<GameObject> lockLabel;
        Ref<Label> lockLabelText;
    };

    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void Update() override;
    void RepaintName();
    void RepaintTabButtons();
    void RepaintArrows();
    bool IsTabLocked(EBuildingDetailTabId tabId) const;
    void SelectTab(EBuildingDetailTabId tabId);
    // Null when the building has no arrows or no other building to go to.
    Nullable<CPlayerDataBuildingDecorator> Neighbour(bool next) const;
    void SelectNeighbour(bool next);
    void StopFollowingBuilding();
    void OnUpgradeStatusChanged(CPlayerDataBuildingDecorator& changed);
    void SetActiveSound(bool state);

    Ref<CMovement> movement;
    Ref<CPulseController> pulseController;
    Ref<CHintArrowController> hintArrowController;
    Ref<Label> buildingName;
    CUiText levelText;
    Ref<GameObject> tabBar;
    Ref<GameObject> moveNextBuildingButton;
    Ref<GameObject> movePreviousBuildingButton;
    // Filled once by Build with the same ids for every building; RepaintTabButtons hides the ones
    // that a building lacks.
    std::map<EBuildingDetailTabId, CMenuBuildingDetailTabButton> tabButtons;
    // The pages are matched by their TabId, so their order here carries no meaning.
    std::vector<Ref<CMenuBuildingDetailTab>> tabs;
    // Shared ownership keeps the building alive while it is shown. Null until the first Set, and
    // kept after closing.
    std::shared_ptr<CPlayerDataBuildingDecorator> building;
    // Stays None until the first ActivateTab, so no header is drawn as selected before that.
    EBuildingDetailTabId activeTab = EBuildingDetailTabId::None;
    // Keyed by the building's uid and kept from one opening of the menu to the next.
    std::map<int, EBuildingDetailTabId> lastSelectedBuildingTabs;
    // Arrows requested while the menu was not Opened; MenuOpenEnd shows and clears them.
    std::vector<std::pair<Ref<RectTransform>, EArrowDirection>> waitingArrows;
    CLoopingSound upgradeSound;
};

} // namespace tramvik
