/*
 * Fills and animates the vehicle cards, and makes and sorts the data behind them. OnCollect finds
 * the menu and subscribes to its update event, Set paints what belongs to the vehicle, and
 * UpdateItem paints what changes as the fleet does. Set reads the menu reference, so OnCollect has
 * to run first; OnRecycle ends the subscription and clears the vehicle.
 */
#include "menus/vehicles/VehiclesMenuItem.h"

#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "menus/vehiclecard/VehicleBackdrop.h"
#include "menus/vehiclecard/VehicleBrokenSticker.h"
#include "menus/vehiclecard/VehicleDetailEvolutionStars.h"
#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"
#include "menus/vehicles/VehiclesMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/Shape.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

// Copies the values of an owned vehicle, so a later upgrade does not change the item.
// AnimationDelay is left at 0 here, since it depends on the place in the sorted list.
std::shared_ptr<CVehiclesMenuItemData> CVehiclesMenuItemData::Of(const CPlayerDataVehicleDecorator& vehicle) {
    auto item = std::make_shared<CVehiclesMenuItemData>();
    item->Id = vehicle.Data->Id;
    item->IsUnlocked = true;
    item->Rarity = vehicle.Data->Rarity;
    item->Capacity = vehicle.GetCurrentCapacity();
    return item;
}

void CVehiclesMenuItemData::SortForDisplay(List& items) {
    // Tuples compare from left to right, and std::greater puts the larger first, with true above
    // false. An owned vehicle of rarity 1 thus precedes a missing one of rarity 3, and of two
    // owned ones of equal rarity, capacity 40 precedes 25.
    std::ranges::stable_sort(items, std::greater(), [](const auto& item) {
        return std::tuple(item->IsUnlocked, ToUnderlying(item->Rarity), item->Capacity);
    });
}

void CVehiclesMenuItem::Construct(CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade) {
    menuManagerGlobal = globalMenus;
    playerDataFacade = facade;
}

void CVehiclesMenuItem::Init() {
    vehicleButtonStateController->Init(*playerDataFacade, nullptr);
    evolutionStars->InitNotForVehicleDetailMenu();
}

void CVehiclesMenuItem::OnCollect() {
    vehiclesMenu = menuManagerGlobal->GetMenu<CVehiclesMenu>(EGlobalMenuId::Vehicles);
    vehiclesMenu->OnUpdateItems += Bind(this, &CVehiclesMenuItem::UpdateItem);
}

void CVehiclesMenuItem::OnRecycle() {
    // Null until the first OnCollect, so a card that is recycled before that has no subscription
    // to end.
    if (vehiclesMenu) {
        vehiclesMenu->OnUpdateItems -= Bind(this, &CVehiclesMenuItem::UpdateItem);
    }
    // Ends a drop that is still running, so that it does not go on moving a card that is back in
    // the pool.
    dropAnimationSequence.Complete();
    brokenImage->SetActive(false);
    vehicleButtonStateController->EnableArrow(false);
    vehicleId = EVehicleId::None;
}

void CVehiclesMenuItem::Set(const std::shared_ptr<CItemData>& data) {
    vehicleId = data->Id;
    Object().SetName(EnumName(vehicleId));

    const CConfigStaticVehicleItem& row = CConfigStatic::Vehicles().RequireVehicle(vehicleId);
    vehicleName->SetText(NameOf(vehicleId));
    vehicleImage->SetSprite(SpriteOf(vehicleId));
    vehicleIcon->SetSprite(SpriteOf(row.Type));
    PaintVehicleBackdrop(*vehicleBackground, row, Corners::Top(theme::CardCorner));
    cargoTerminalAssignedIcon->SetActive(playerDataFacade->CargoTerminal->IsVehicleAssignedToCargoMaterial(vehicleId));
    lockOverlay->SetActive(!data->IsUnlocked);
    UpdateItem();
    // Has to follow the painting above only in that the card should be complete when it drops in;
    // with the flag off it simply stays in place.
    if (vehiclesMenu->TabIsOpening()) {
        StartTweenDropAnimation(data->AnimationDelay);
    }
}

void CVehiclesMenuItem::UpdateItem() {
    // After OnCollect the card is subscribed but has no vehicle until Set. An update raised in
    // between would otherwise ask the table for `None`.
    if (vehicleId == EVehicleId::None) {
        return;
    }
    const CConfigStaticVehicle& table = CConfigStatic::Vehicles();
    const CConfigStaticVehicleItem& row = table.RequireVehicle(vehicleId);
    const auto vehicle = playerDataFacade->Vehicles->GetVehicle(vehicleId);
    // A vehicle that is not owned shows the capacity it would start with against the maximum from
    // the table. With 10 and 60 the card reads 10 out of 60, and only at 60 out of 60 does the
    // button controller learn that the maximum is reached.
    const int current = vehicle ? vehicle->GetCurrentCapacity() : table.GetInitialCapacity(row.Rarity);
    const int max = vehicle ? vehicle->GetMaxCapacity() : table.GetMaxCapacity(row);

    brokenImage->SetActive(vehicle && vehicle->IsBroken());
    capacity->SetText(CValueFormatter::ToStringProgress(current, max));
    vehicleButtonStateController->ShowCorrectButton(vehicleId, current == max);
    evolutionStars->SetStarsNotInVehicleDetailMenu(vehicle.get());
}

// Puts the card 100 units up and hides it at once, since it would otherwise stand in its final
// place during the delay. The move and the fade then run side by side for 0.2 seconds. The card at
// index 3 waits 0.15 seconds and has landed after 0.35.
void CVehiclesMenuItem::StartTweenDropAnimation(float delay) {
    constexpr float DropHeight = 100;
    constexpr float DropTime = 0.2f;
    // Comes before the start position is set, because ending an older drop afterwards could put
    // the card back in its final place.
    dropAnimationSequence.Complete();
    holder->SetAnchoredPosition({0, DropHeight});
    canvasGroup->SetShown(false);
    dropAnimationSequence = tweens::Sequence(*this)
                                .AppendInterval(delay)
                                .Append(tweens::AnchoredMoveY(*holder, 0, DropTime))
                                .Join(tweens::Fade(*canvasGroup, 1, DropTime))
                                .OnComplete(Bind(this, [this] { canvasGroup->SetShown(true); }));
}

void CVehiclesMenuItem::ShowVehicleDetail() {
    // Not forced, so this menu stays open when the detail closes.
    vehiclesMenu->ShowVehicleDetail(vehicleId, false);
}

RectTransform& CVehiclesMenuItem::UpgradeButtonRectTransform() const {
    return vehicleButtonStateController->UpgradeButtonRectTransform();
}

RectTransform& CVehiclesMenuItem::VehicleCapacityTransform() const {
    // With its icon.
    return RectOf(*capacity->Object().Parent());
}

} // namespace tramvik
