#pragma once

#include "core/input/InputLock.h"
#include "core/modes/GameMode.h"
#include "engine/events/Event.h"
#include "menus/dispatch/DispatchMenuVehicleItemData.h"
#include "menus/dispatch/TweenFirstNeededController.h"
#include "platform/scene/Injection.h"
#include "playerdata/vehicles/VehicleObservers.h"
#include "protocol/ids/VehicleId.h"
#include "ui/menubase/WorldMenuBase.h"

namespace tramvik {

class CDispatchForContractStateMessenger;
class CDispatchMenuExitMethods;
class CDispatchMenuPlayerHints;
class CDispatchMenuPoolHandler;
class CDispatchMenuVehicleItem;
class CGameModeControllerWorld;
class CGameModeManager;
class CMainMenu;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CMenuManagerWorld;
class CMovement;
class CPlayerDataDispatcherDecorator;
class CPlayerDataManagerFacade;
class CUiVehicleDurabilityDecreaseManager;
class CWarehouseMaterialDetail;
class Container;
class GameObject;
class RectTransform;
struct CDispatcherItemPrototype;

/// What both dispatch menus are: a sheet of vehicle cards with a hint, a window about the task, and the advisor.
class CDispatchMenuBaseBase : public CWorldMenuBase,
                              public InjectedBase<CDispatchMenuBaseBase>,
                              public IVehicleChangeObserver {
public:
    using CItemData = CDispatchMenuVehicleItemData;

    /// Of the line of text over the vehicles.
    static constexpr float HintHeight = 52;

    void Construct(CMenuManagerWorld& worldMenus, CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& managers,
                   CMainMenu& menu, CMovement& cameraMovement, CGameModeControllerWorld& controller,
                   CGameModeManager& modes, CUiVehicleDurabilityDecreaseManager& durabilityLabels,
                   Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;
    void OnVehicleChanged(EVehicleId id) override;
    std::vector<Rect> Panels() const override;

    /// Fills the menu for its target, which the world's menu manager holds.
    virtual void SetMenuData(EVehicleId changedVehicle, bool updateMaterialFromWarehouse) = 0;
    /// The way out, back to the materials list.
    virtual void OpenMaterialMenu();
    void DoMoveInfoWindow(bool onScreen);

    // For the tutorials. While a blocker lives, neither the back key nor a touch on the map leaves the menu.
    void AddEscapeBlocker(const CInputLock& locker) { escapeBlockers.Add(locker); }
    void RemoveEscapeBlocker(const CInputLock& locker) { escapeBlockers.Remove(locker); }
    /// Those that are relevant to the task, in the list's order.
    std::vector<EVehicleId> GetAllActiveVehicles() const;
    std::vector<std::shared_ptr<CItemData>> GetAllVehicleCells() const;
    /// Both are null for a card that is out of sight.
    CDispatchMenuVehicleItem* GetVehicleCellAtIndex(int index) const;
    CDispatchMenuVehicleItem* GetVehicle(EVehicleId vehicleId) const;
    RectTransform& ClaimContractButtonRect() const;
    RectTransform& ExitButtonRect() const { return *exitButton; }

    Ref<CMenuManagerWorld> MenuManagerWorld;
    Ref<CMenuManagerGlobal> MenuManagerGlobal;
    Ref<CMovement> Movement;
    Ref<CUiVehicleDurabilityDecreaseManager> DurabilityDecreaseManager;
    CEvent<CItemData&> OnVehicleReturnedToPool;
    CEvent<CItemData&> OnVehicleBecameVisible;

protected:
    /// For views: builds the sheet, and returns the object that the window about the task goes into.
    GameObject& BuildFrame(GameObject& root);

    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    virtual bool CanRefreshActiveMenuOnWorldReEntered() const { return true; }
    virtual void ShowMaterialFromWarehouse() = 0;
    CWarehouseMaterialDetail& WarehouseDetail() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CDispatchMenuPoolHandler> poolHandler;
    Ref<CDispatchForContractStateMessenger> stateMessenger;
    Ref<CDispatchMenuPlayerHints> playerHints;

private:
    static constexpr float WindowToAnimateTweenDuration = 0.25f;
    static constexpr float OnScreenWindowX = 24;
    static constexpr float OffScreenWindowX = -440;

    void SetMenuAndTweens(EVehicleId vehicleId);
    /// The stock hangs under the status bar, where it would lie on a window's header. The advisor has none, and may
    /// well speak of it.
    void OnGlobalMenuOpening(CMenuBase& opening);
    void OnWorldEnter(EGameMode gameMode);
    void UpdateMenuOnTemporaryDispatcherExpired(CPlayerDataDispatcherDecorator& dispatcher,
                                                const CDispatcherItemPrototype&);

    Ref<CMainMenu> mainMenu;
    Ref<CGameModeControllerWorld> gameModeControllerWorld;
    Ref<Container> diContainer;
    Ref<RectTransform> windowToAnimate;
    Ref<RectTransform> exitButton;
    Ref<CDispatchMenuExitMethods> exitMethods;
    CTweenFirstNeededController tweenFirstNeededController;
    CInputLockHelper escapeBlockers;
    /// While it slides in or out.
    CInputLock mapLock{"DispatchMenu"};
};

} // namespace tramvik
