/*
 * Declares the menu with the vehicle slots of one terminal material, and the heading above them.
 * Build creates the widgets, Construct supplies the managers, and Init makes the slot pool from
 * both, so they must run in that order. After that each opening goes through Setup, and closing
 * empties the pool again.
 */
#pragma once

#include "core/input/InputLock.h"
#include "engine/pools/SimplePool.h"
#include "menus/cargoterminal/CargoMaterialMenuContentNavigator.h"
#include "menus/cargoterminal/CargoTerminalVehicleSlot.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/VehicleId.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <optional>

namespace tramvik {

class CGameModeManager;
class CHintArrowController;
class CHintButton;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
class CanvasGroup;
class Container;
class GameObject;
class Image;
class Label;
class ScrollRect;

/// The heading over a material's slots.
class CCargoTerminalSelectVehiclesTitleContent final : public UiComponent {
public:
    static CCargoTerminalSelectVehiclesTitleContent& Build(GameObject& root);

    void SetTitle(std::string_view titleValue, const SpritePtr& icon);

private:
    Ref<Label> titleText;
    Ref<Image> image;
};

/// The vehicle slots of one material of the terminal.
class CCargoTerminalSelectVehiclesMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    // Shared by the fade and the scale, so both tweens start together.
    static constexpr float StartAnimationDelay = 0.16f;

    static CCargoTerminalSelectVehiclesMenu& Build(GameObject& root);

    // Only stores references. It must come before Init, which dereferences the container.
    void Construct(CGameModeManager& modes, CMenuManagerGlobal& globalMenus, CHintArrowController& arrows,
                   CPlayerDataManagerFacade& managers, Container& container);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;

    /// Just before it opens. It scrolls to the slot of the vehicle, if one is given, and points at it.
    void Setup(EMaterialId targetMaterial, EVehicleId targetVehicleId);
    // Repaints the title and the slots in use from current data. It neither adds nor removes
    // slots: a changed slot count shows after the next Setup.
    void RefreshView();

    // For the tutorial.
    CCargoTerminalVehicleSlot& GetSlot(int index) const;
    /// While one is held, the back key does not leave the menu.
    void AddEscapeBlocker(const CInputLock& lock) { escapeBlockers.Add(lock); }

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;

    bool HasMaterial() const;
    // Takes slots from the pool without returning earlier ones, so it counts on the pool being
    // empty, as MenuCloseEnd leaves it.
    void BuildSlots();
    CCargoTerminalVehicleSlot* FindSlotOf(EVehicleId vehicleId) const;
    void RefreshContentTitle();
    void FocusOnSelectedVehicle(EVehicleId vehicleId);
    void ShowAnimation();
    void StopAnimation();
    void OnExchangeMenuClose(CMenuBase& closingMenu);
    void OnVehicleProgressChanged(CPlayerDataVehicleDecorator& vehicle);
    void OpenDescriptionsMenu();

    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CHintArrowController> hintArrowController;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<Container> diContainer;
    Ref<CCargoTerminalSelectVehiclesTitleContent> contentSelectVehiclesTitle;
    Ref<CHintButton> hintButton;
    Ref<CanvasGroup> mainCanvasGroup;
    Ref<ScrollRect> scrollContent;
    // Empty until Init, then kept for the life of the menu, so that slots are reused from one
    // opening to the next.
    std::optional<CSimplePool<CCargoTerminalVehicleSlot>> slotsPool;
    CCargoMaterialMenuContentNavigator contentNavigator;
    Tween scaleTween;
    Tween fadeTween;
    RoutineHandle focusVehicleTimer;
    // Keeps its value after the menu closes, until the next Setup.
    EMaterialId selectedMaterialId = EMaterialId::None;
    // Holds the locks given to AddEscapeBlocker. CanBeClosedByEscape needs it unlocked as well as
    // the base class's consent.
    CInputLockHelper escapeBlockers;
};

} // namespace tramvik
