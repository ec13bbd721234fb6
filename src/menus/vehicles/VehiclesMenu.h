#pragma once

#include "menus/vehicles/VehiclesMenuPoolHandler.h"
#include "playerdata/vehicles/VehicleObservers.h"
#include "protocol/ids/Currency.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CBrokenVehiclesTabContent;
class CCurrencyDisplay;
class CGameModeManager;
class CMainMenu;
class CVehiclesMenuTabButtonBase;

/// The whole fleet, a tab for each region and one for what is broken. The detail menu opens over its body.
class CVehiclesMenu final : public CTabMenuBase, public IUnderlayMenu, public IVehicleAddObserver {
public:
    using EVehiclesToPointAt = CVehiclesMenuPoolHandler::EVehiclesToPointAt;

    static CVehiclesMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu, Container& container, CGameModeManager& modes,
                   CMenuManagerGlobal& globalMenus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;
    void OnVehicleAdded(EVehicleId id) override;

    /// For the next opening; `None` leaves the choice to the menu.
    void OverrideTabRegion(ERegion region);
    /// Opens this menu too if it has to. When forced, it closes again together with the detail.
    void ShowVehicleDetail(EVehicleId id, bool isForcedCloseVehicleMenu);
    /// At once, or when it has opened. Nothing happens on the broken vehicles' tab.
    void PointAtVehicles(EVehiclesToPointAt kind);
    /// The first card of the shown region; null while there is none.
    CVehiclesMenuItem* GetFirstItem() const;
    /// While the cards that are being set should drop in.
    bool TabIsOpening() const { return tabIsOpening; }

    // For the detail menu.
    /// Both step through the shown vehicle's region and wrap round; `None` when that vehicle is not listed.
    EVehicleId GetPreviousVehicle() { return StepCursor(-1); }
    EVehicleId GetNextVehicle() { return StepCursor(1); }
    RectTransform& GetScrewsTransform(ECurrency screw) const;
    void BlendOutEmittingScrews();
    void OnVehicleDetailOpened();
    void OnVehicleDetailClosing();

    /// Whatever a card or a tab says about what can be paid may have changed.
    CEvent<> OnUpdateItems;

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnTabsSwitched(int fromIndex, int toIndex) override;
    void OnButtonClose() override;

    /// Null for the broken vehicles' tab.
    CVehiclesMenuPoolHandler* PoolOf(int tabIndex) const;
    bool IsDetailActive() const;
    bool IsTutorialDone() const;
    void RebuildActiveTab(bool dropIn);
    void UpdateMenuItems();
    void UpdateTutorialScrolling();
    void OnGameModeChanged();
    void RepaintVisibilityTopPanelScrews();
    void ShowRepairsCount(ERegion region);
    void SetCursor(EVehicleId id, ERegion region);
    EVehicleId StepCursor(int step);

    std::map<ECurrency, Ref<CCurrencyDisplay>> vehicleMenuScrews;
    Ref<CanvasGroup> vehicleMenuScrewsCanvasGroup;
    Ref<CanvasGroup> bodyCanvasGroup;
    Ref<Label> debugRepairsText;
    std::vector<Ref<CVehiclesMenuPoolHandler>> tabsPools;
    std::vector<Ref<CVehiclesMenuTabButtonBase>> tabButtons;
    Ref<CBrokenVehiclesTabContent> brokenVehiclesContent;

    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CMainMenu> mainMenu;
    Ref<Container> diContainer;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;

    /// The order in which the detail pages, which upgrades do not disturb while it is open.
    CVehiclesMenuItemData::List pagedVehicles;
    std::optional<int> recentlyOpenedVehicle;
    std::optional<EVehiclesToPointAt> pendingPointing;
    bool closesWithDetail = false;
    bool tabIsOpening = false;
};

} // namespace tramvik
