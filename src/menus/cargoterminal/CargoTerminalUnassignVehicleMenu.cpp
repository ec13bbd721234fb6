/*
 * Asks whether to take a vehicle out of its terminal slot, tells what part of the load is lost,
 * and takes the payment. Setup must run before the menu opens, because MenuOpenStart shows the
 * price that Setup reads. A successful payment sends the request, runs the caller's callback and
 * closes the menu.
 */
#include "menus/cargoterminal/CargoTerminalUnassignVehicleMenu.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalMaterialDecorators.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CCargoTerminalUnassignVehicleMenu::Construct(CPlayerDataManagerFacade& managers, CMenuManagerGlobal& globalMenus) {
    facade = managers;
    menuManagerGlobal = globalMenus;
}

void CCargoTerminalUnassignVehicleMenu::Setup(const SCargoMaterialSlot& slot, Action<> onUnassigned) {
    // Copied, because the pay button needs the material and slot index long after this call.
    sourceMaterialSlot = slot;
    // Runs only after payment. Closing the menu by a tap on the background leaves it uncalled.
    onSuccessUnassignVehicleAction = std::move(onUnassigned);
    // Read once per Setup, so the price shown and the price checked are the same value.
    unassignVehiclePrice = CConfigStatic::CargoTerminal().UnAssignVehiclePrice;
    vehicleImage->SetSprite(SpriteOf(slot.VehicleId));
    std::string question = Tr("UnassignVehicleMenu.Text", NameOf(slot.VehicleId));
    // One that stands ready is collected first.
    if (const auto& bay = facade->CargoTerminal->Decorators->GetDecorator(slot.MaterialId); !bay.IsClaimReady()) {
        // The slot must hold an assigned vehicle, as the result is dereferenced. The product comes
        // before the division, and the fraction is dropped: a capacity of 35 at a ratio of 50
        // gives 1750 / 100 = 17.
        const int share = bay.GetAssignedVehicle(slot.VehicleId)->GetCurrentCapacity() *
                          CConfigStaticCargoTerminal::VehicleCapacityRatio / 100;
        question += " " + Tr("UnassignVehicleMenu.Loss", share, NameOf(slot.MaterialId));
    }
    questionText->SetText(question);
}

void CCargoTerminalUnassignVehicleMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    paymentButton->PriceDisplay().SetPrice(unassignVehiclePrice);
    paymentButton->EnableRefresh(true);
}

void CCargoTerminalUnassignVehicleMenu::MenuCloseStart() {
    CMenuTramvikBase::MenuCloseStart();
    paymentButton->EnableRefresh(false);
}

void CCargoTerminalUnassignVehicleMenu::TryUnassignVehicle() {
    // Both checks come before the sound and the request, so a refusal costs nothing and leaves the
    // menu open for another try.
    if (!facade->CargoTerminal->HasRoomForWaitingLoad(sourceMaterialSlot.MaterialId)) {
        CUiSimpleTooltip::Shared().ShowLocalized("Generic.WarehouseFull");
        return;
    }
    if (!menuManagerGlobal->EnsureCanPay(unassignVehiclePrice)) {
        return;
    }
    CAudioController::Instance().PlayClipOnCurrencySpend(unassignVehiclePrice.Id);
    facade->CargoTerminal->RequestUnassignVehicle({sourceMaterialSlot.MaterialId, sourceMaterialSlot.SlotIndex},
                                                  &paymentButton->GetRectTransform());
    // Called before this menu closes, so the slots menu beneath it is already repainted when it
    // comes back into view.
    onSuccessUnassignVehicleAction();
    QueuCloseThisMenu();
}

} // namespace tramvik
