/*
 * Declares the dialog that takes a vehicle out of a slot for a price. The slot, price and callback
 * are set by Setup and used when the pay button is tapped, so each opening needs its own Setup.
 */
#pragma once

#include "playerdata/cargoterminal/CargoMaterialSlot.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CPriceButton;
class GameObject;
class Image;
class Label;

/// Takes a vehicle out of the terminal, for a price.
class CCargoTerminalUnassignVehicleMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CCargoTerminalUnassignVehicleMenu& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus);
    /// Just before it opens.
    void Setup(const SCargoMaterialSlot& slot, Action<> onUnassigned);

private:
    void MenuOpenStart() override;
    void MenuCloseStart() override;
    // The pay button's listener, bound in Build.
    void TryUnassignVehicle();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<Image> vehicleImage;
    Ref<Label> questionText;
    Ref<CPriceButton> paymentButton;
    // A copy from the time of Setup: it does not follow later changes to the slot.
    SCargoMaterialSlot sourceMaterialSlot;
    SCurrency unassignVehiclePrice;
    Action<> onSuccessUnassignVehicleAction;
};

} // namespace tramvik
