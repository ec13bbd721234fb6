/*
 * Paints one vehicle slot of a material and handles its buy, assign and unassign buttons. Render
 * ties a pooled slot to its data and caches its identity and price, and Refresh then repaints it
 * from the decorator as often as needed. The nested card shows the assigned vehicle. Actions that
 * change a slot end in the menu's RefreshView, because one change can affect the other slots and
 * the title.
 */
#include "menus/cargoterminal/CargoTerminalVehicleSlot.h"

#include "art/kit/Kit.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/Tr.h"
#include "menus/cargoterminal/CargoTerminalSelectVehiclesMenu.h"
#include "menus/vehiclecard/VehicleBackdrop.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/cargoterminal/CargoTerminalMaterialDecorator.h"
#include "playerdata/cargoterminal/CargoTerminalSlotDecorator.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/Rarity.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"
#include "ui/widgets/items/VehicleTransportIconsContent.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"
#include "ui/widgets/prices/ValueFormatter.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CCargoTerminalSelectVehicleItemCard::Show(std::shared_ptr<CPlayerDataVehicleDecorator> vehicle,
                                               CPlayerDataManagerFacade& facade, CMenuManagerGlobal& globalMenus) {
    // Stored first, as the capacity and the stars below are read from it. Show runs again on every
    // refresh of an occupied slot, so it must stay repeatable.
    vehicleData = std::move(vehicle);
    Object().SetActive(true);
    vehiclesMenuButtonState->Init(facade, &globalMenus);
    vehiclesMenuButtonState->SetActive(true);
    vehicleImage->SetSprite(SpriteOf(vehicleData->Data->Id));
    PaintVehicleBackdrop(*vehicleBackground, vehicleData->StaticVehicleCfg(), theme::InsetCorner);
    RefreshCapacity();
    RefreshEvolutionStars();
}

// Only hides: the last vehicle stays stored until the next Show.
void CCargoTerminalSelectVehicleItemCard::Hide() {
    Object().SetActive(false);
    vehiclesMenuButtonState->SetActive(false);
}

// Needs an earlier Show, since the stored vehicle is dereferenced. The buttons depend on whether
// the load is exactly at its maximum: 120 of 120 counts as full, 119 does not.
void CCargoTerminalSelectVehicleItemCard::RefreshCapacity() {
    const int capacity = vehicleData->GetCurrentCapacity();
    capacityText->SetText(CValueFormatter::ToStringProgress(capacity, vehicleData->GetMaxCapacity()));
    vehiclesMenuButtonState->ShowCorrectButton(vehicleData->Data->Id, capacity == vehicleData->GetMaxCapacity());
}

void CCargoTerminalSelectVehicleItemCard::RefreshEvolutionStars() {
    vehicleDetailEvolutionStars->SetStarsNotInVehicleDetailMenu(vehicleData.get());
}

void CCargoTerminalVehicleSlot::Construct(CPlayerDataManagerFacade& managers, CMenuManagerCity& cityMenus,
                                          CMenuManagerGlobal& globalMenus) {
    facade = managers;
    menuManagerCity = cityMenus;
    menuManagerGlobal = globalMenus;
}

void CCargoTerminalVehicleSlot::Enable() {
    Object().SetActive(true);
}

// There is no hiding animation to wait for, so completion is reported at once.
void CCargoTerminalVehicleSlot::Disable(Action<> onComplete) {
    Object().SetActive(false);
    onComplete();
}

// The slot's left edge, which the menu combines with Width() to centre the slot when it scrolls.
float CCargoTerminalVehicleSlot::PositionX() const {
    return GetRectTransform().OffsetMin().x;
}

float CCargoTerminalVehicleSlot::Width() const {
    return GetRectTransform().Width();
}

void CCargoTerminalVehicleSlot::Render(std::shared_ptr<CCargoTerminalSlotDecorator> slot,
                                       CCargoTerminalSelectVehiclesMenu& menu, int orderIndex) {
    slotDecorator = std::move(slot);
    rootMenu = menu;
    // A pooled slot keeps its old place among its siblings, so the order is set on every Render.
    Object().SetSiblingIndex(orderIndex);
    // The order of these steps matters: the slot data is read from the decorator, and the unlock
    // price is then looked up with that data. Both are snapshots. The price stays until the next
    // Render, while the vehicle id is also renewed in RepaintSlotContent.
    slotData = {slotDecorator->ParentMaterial->MaterialId(), slotDecorator->VehicleId(), orderIndex};
    costSlot = facade->CargoTerminal->GetSlotUnlockPriceFromServerData(slotData);
    tierNumber->SetRegionNumber(ToUnderlying(slotDecorator->ParentMaterial->ServerCfg().MaterialRegion));
    SetRarityColor();
    Refresh();
}

void CCargoTerminalVehicleSlot::SetRarityColor() {
    const ERarity rarity = slotDecorator->ServerCfg().Rarity;
    // Rarity is a set of flags, and only a set with every flag of All accepts any vehicle. If All
    // were 1111 in binary, 0111 would fail the test and be shown by its own name. For a slot that
    // accepts any, the image gets an empty rarity.
    const bool acceptsAny = (rarity & ERarity::All) == ERarity::All;
    slotRarityImage->SetRarity(acceptsAny ? ERarity() : rarity, EFlagType::Vertical);
    rarityText->SetText(acceptsAny ? Tr("CargoTerminalMenu.AnyRarity") : NameOf(rarity));
}

void CCargoTerminalVehicleSlot::Refresh() {
    ShowSlotContent();
    suitableVehicleIcons->Repaint(slotDecorator->ServerCfg().SuitableVehicleTypes);
}

// The light path for a change in the vehicle's load or stars. It leaves the buttons and the
// vacancy as they are, so a change of vehicle needs Refresh.
void CCargoTerminalVehicleSlot::RefreshVehicleProgress() {
    vehicleItemCard->RefreshCapacity();
    vehicleItemCard->RefreshEvolutionStars();
}

// Chooses among three states. A locked slot shows the lock and, if it has a price, the buy button.
// A bought but empty slot shows the parking sign and the assign button. An occupied one shows the
// vehicle card and the unassign button. Each part is switched on or off every time, because a
// pooled slot may come from another state.
void CCargoTerminalVehicleSlot::ShowSlotContent() {
    const bool isBought = slotDecorator->IsAvailable();
    // The vehicle is looked up by the cached id, so slotData must be up to date before this runs.
    const bool isOccupied = isBought && facade->CargoTerminal->IsVehicleAssignedToCargoMaterial(slotData.VehicleId);
    vacancy->SetActive(!isOccupied);
    unassignButton->SetActive(isOccupied);
    assignVehicleButton->Object().SetActive(isBought && !isOccupied);
    ShowBuyButton();
    if (isOccupied) {
        vehicleItemCard->Show(facade->Vehicles->GetVehicle(slotData.VehicleId), *facade, *menuManagerGlobal);
    } else {
        vehicleItemCard->Hide();
        vacancyImage->SetSprite(IconSprite(isBought ? "🅿️" : "🔒"));
        ShowCountSuitableVehicles();
    }
}

void CCargoTerminalVehicleSlot::ShowCountSuitableVehicles() {
    const int count = slotDecorator->AvailableVehiclesCount();
    countSuitableVehiclesText->SetText(
        CValueFormatter::ToStringNamedCount(Tr("ContractsMenu.Item.SuitableVehicles"), count));
    // With no suitable vehicle the button only changes its look. It stays active, so that a tap
    // can explain the reason through the tooltip in TryAssignVehicle.
    assignVehicleButton->SetRole(count > 0 ? kit::Role::Confirm : kit::Role::Unavailable);
}

void CCargoTerminalVehicleSlot::ShowBuyButton() {
    // A locked slot whose price has no currency can't be bought, so it shows the lock without a
    // button.
    const bool isForSale = !slotDecorator->IsAvailable() && costSlot.Id != ECurrency::None;
    GameObject& button = buySlotButton->Object();
    button.SetActive(isForSale);
    if (isForSale) {
        button.Get<kit::ButtonFace>().SetRole(costSlot.Id == ECurrency::HardCurrency ? kit::Role::Spend
                                                                                     : kit::Role::Confirm);
        buySlotButton->PriceDisplay().SetPrice(costSlot);
    }
}

void CCargoTerminalVehicleSlot::RepaintSlotContent() {
    // The callback of the assign and unassign menus. The cached id must be renewed before the
    // repaint, or the slot would still be drawn with its former vehicle.
    slotData.VehicleId = slotDecorator->VehicleId();
    rootMenu->RefreshView();
}

void CCargoTerminalVehicleSlot::TryAssignVehicle() {
    // Counted again at the tap and not taken from the last repaint, so an empty assign menu is not
    // opened.
    if (slotDecorator->AvailableVehiclesCount() == 0) {
        CUiSimpleTooltip::Shared().ShowLocalized("CargoTerminalMenu.NotSuitableVehicles.Hint");
        return;
    }
    menuManagerCity->OpenCargoTerminalAssignVehicleMenu({slotData.MaterialId, slotData.SlotIndex}, slotDecorator,
                                                        Bind(this, &CCargoTerminalVehicleSlot::RepaintSlotContent));
}

void CCargoTerminalVehicleSlot::UnassignVehicle() {
    // A slot reserved for the tutorial vehicle refuses here, before the paid dialog opens.
    if (slotDecorator->IsTutorialVehicleOnly()) {
        CUiSimpleTooltip::Shared().ShowLocalized("CargoTerminalMenu.NotUnassignVehicle.Tooltip");
        return;
    }
    menuManagerCity->OpenCargoTerminalUnassignVehicleMenu(slotData,
                                                          Bind(this, &CCargoTerminalVehicleSlot::RepaintSlotContent));
}

void CCargoTerminalVehicleSlot::TryBuySlot() {
    // Being able to pay is checked before the confirmation is asked for. The purchase itself runs
    // only from the overlay's callback.
    if (menuManagerGlobal->EnsureCanPay(costSlot)) {
        confirmPurchaseOverlay->Set(Bind(this, &CCargoTerminalVehicleSlot::BuySlot), costSlot);
    }
}

void CCargoTerminalVehicleSlot::BuySlot() {
    CAudioController::Instance().PlayClipOnCurrencySpend(costSlot.Id);
    facade->CargoTerminal->RequestBuyCargoSlot(slotData, &buySlotButton->GetRectTransform());
    // The other slots may have become too dear.
    rootMenu->RefreshView();
}

} // namespace tramvik
