#include "menus/cargoterminal/CargoTerminalUnassignVehicleMenu.h"

#include "config/ConfigStatic.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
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
    sourceMaterialSlot = slot;
    onSuccessUnassignVehicleAction = std::move(onUnassigned);
    unassignVehiclePrice = CConfigStatic::CargoTerminal().UnAssignVehiclePrice;
    vehicleImage->SetSprite(SpriteOf(slot.VehicleId));
    questionText->SetText(Tr("UnassignVehicleMenu.Text", NameOf(slot.VehicleId)));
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
    onSuccessUnassignVehicleAction();
    QueuCloseThisMenu();
}

} // namespace tramvik
