#pragma once

#include "platform/tween/Tween.h"
#include "playerdata/vehicles/VehicleObservers.h"
#include "protocol/ids/Currency.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CGameModeManager;
class CMainMenu;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
class CVehicleDetailItemTemplate;
class CVehiclesMenu;

/// One vehicle at a time, over the body of the vehicles menu, which opens it. Two pages take turns to slide in.
class CVehicleDetailMenu final : public CMenuTramvikBase, public IVehicleRepairObserver, public IVehicleEvolveObserver {
public:
    /// The side to which the shown page leaves.
    enum class EDirection { Left, Right };

    static constexpr float AnimationDuration = 0.5f;

    static CVehicleDetailMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CGameModeManager& modes, CMainMenu& menu,
                   CMenuManagerGlobal& globalMenus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosed() const override { return MenuState() == EMenuState::Opened; }
    bool CanBeClosedByEscape() const override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;
    void OnVehicleRepaired(EVehicleId id) override;
    void OnVehicleEvolved(EVehicleId id) override;

    void ShowVehicle(EVehicleId id, EDirection direction, bool showWithMovement);
    void GoToVehicleLiveScene();
    void PulseEvolveButton();

    EVehicleId InspectedVehicle() const { return inspectedVehicle; }
    /// Null for a vehicle that the player does not own.
    CPlayerDataVehicleDecorator* InspectedVehicleDecorator() const;
    RectTransform& UpgradeButtonTransform() const;
    /// The counter of a screw, above the menu.
    RectTransform& GetScrewsTransform(ECurrency screw) const;

    Ref<CPlayerDataManagerFacade> PlayerDataFacade;
    Ref<CMainMenu> MainMenu;
    Ref<CMenuManagerGlobal> MenuManagerGlobal;

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    CVehicleDetailItemTemplate& ActiveTemplate() const { return *pages[0]; }
    CVehiclesMenu& VehiclesMenu() const;
    bool IsTutorialDone() const;
    void ShowPreviousVehicle();
    void ShowNextVehicle();
    void TurnPage(EVehicleId id, EDirection direction);
    void SlidePages(EDirection direction);
    void ForceBlendOutEmittingScrews();

    Ref<RectTransform> templateHolder;
    /// The shown one first.
    std::array<Ref<CVehicleDetailItemTemplate>, 2> pages;
    Ref<CGameModeManager> gameModeManager;
    Tween slide;
    EVehicleId inspectedVehicle = EVehicleId::None;
};

} // namespace tramvik
