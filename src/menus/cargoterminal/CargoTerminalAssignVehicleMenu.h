/*
 * Declares the menu that assigns a vehicle to a terminal slot, together with the state of one
 * opening: the slot, the selected card and the callback. Construct supplies the managers, Init
 * creates the pool, and SetupVehicles must run before the menu opens.
 */
#pragma once

#include "art/kit/Faces.h"
#include "engine/pools/SimplePool.h"
#include "menus/cargoterminal/CargoTerminalAssignVehicleCard.h"
#include "playerdata/cargoterminal/CargoMaterialSlot.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <optional>

namespace tramvik {

class CCargoTerminalSlotDecorator;
class CHintArrowController;
class CMenuBase;
class CMenuManagerBase;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPlayerDataVehicleDecorator;
class GameObject;
class Label;
class ScrollRect;

/// Picks the vehicle for an empty slot of the terminal.
class CCargoTerminalAssignVehicleMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CCargoTerminalAssignVehicleMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CHintArrowController& arrows, CMenuManagerGlobal& globalMenus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;

    /// Just before it opens.
    void SetupVehicles(const SCargoMaterialSlot& slot, const CCargoTerminalSlotDecorator& slotDecorator,
                       Action<> onAssigned);
    /// The card that is selected already is let go.
    void SetSelected(CCargoTerminalAssignVehicleCard& card);
    const SCargoMaterialSlot& MaterialSlot() const { return materialSlot; }

    // Public because the cards reach the player data and the global menus through their menu.
    Ref<CPlayerDataManagerFacade> PlayerDataManagerFacade;
    Ref<CMenuManagerGlobal> MenuManagerGlobal;

private:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

    void RefreshAssignButton();
    void RefreshHintText();
    void OnAssignClick();
    void ShowAvailableVehiclesForAssign();
    void OnVehicleProgressChanged(CPlayerDataVehicleDecorator& vehicle);

    Ref<CHintArrowController> hintArrowController;
    Ref<ScrollRect> contentScrollRect;
    Ref<kit::ButtonFace> assignButton;
    Ref<Label> hintText;
    // Optional because the pool can't be built until Init, when the scroll content that holds its
    // cards exists.
    std::optional<CSimplePool<CCargoTerminalAssignVehicleCard>> vehiclesPool;
    // Empty while nothing is selected, which is what makes the assign button unavailable.
    Ref<CCargoTerminalAssignVehicleCard> selectedVehicleCard;
    SCargoMaterialSlot materialSlot;
    // Called by OnAssignClick after the request is made and before the menu is queued to close.
    Action<> onSuccessAssignAction;
};

} // namespace tramvik
