#include "tutorial/main/ArrowOverVehicleInVehiclesMenu.h"

#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "platform/canvas/RectTransform.h"
#include "ui/guidance/TutorialTextTooltip.h"

namespace tramvik {

CArrowOverVehicleInVehiclesMenu::CArrowOverVehicleInVehiclesMenu(CTutorialTextTooltipsPool& tooltips)
    : tooltipsPool(tooltips) {}

void CArrowOverVehicleInVehiclesMenu::Bind(CDispatchMenuBaseBase& menu, const std::vector<EVehicleId>& vehicleIds) {
    if (dispatchMenu == &menu && vehicles.Keys() == vehicleIds) {
        return;
    }
    UnBind();
    dispatchMenu = menu;
    menu.OnVehicleBecameVisible += tramvik::Bind(this, &CArrowOverVehicleInVehiclesMenu::OnVehicleBecameVisible);
    menu.OnVehicleReturnedToPool += tramvik::Bind(this, &CArrowOverVehicleInVehiclesMenu::OnVehicleReturnedToPool);
    for (const EVehicleId id : vehicleIds) {
        vehicles[id] = {};
        ShowArrow(id);
    }
}

void CArrowOverVehicleInVehiclesMenu::UnBind() {
    for (const auto& [id, arrow] : vehicles) {
        if (arrow) {
            tooltipsPool->ClearTooltip(*arrow, true);
        }
    }
    vehicles.Clear();
    if (const Ref<CDispatchMenuBaseBase> menu = std::exchange(dispatchMenu, {})) {
        menu->OnVehicleBecameVisible -= tramvik::Bind(this, &CArrowOverVehicleInVehiclesMenu::OnVehicleBecameVisible);
        menu->OnVehicleReturnedToPool -= tramvik::Bind(this, &CArrowOverVehicleInVehiclesMenu::OnVehicleReturnedToPool);
    }
}

void CArrowOverVehicleInVehiclesMenu::ShowArrow(EVehicleId vehicle) {
    constexpr float Delay = 0.2f;
    if (CDispatchMenuVehicleItem* card = dispatchMenu->GetVehicle(vehicle)) {
        vehicles[vehicle] = tooltipsPool->PointAt(RectOf(*card), {}, Delay);
    }
}

void CArrowOverVehicleInVehiclesMenu::OnVehicleBecameVisible(CItemData& card) {
    if (vehicles.Contains(card.VehicleId())) {
        OnVehicleReturnedToPool(card);
        ShowArrow(card.VehicleId());
    }
}

void CArrowOverVehicleInVehiclesMenu::OnVehicleReturnedToPool(CItemData& card) {
    Ref<CTutorialTextTooltip>* arrow = vehicles.Find(card.VehicleId());
    if (arrow && *arrow) {
        tooltipsPool->ClearTooltip(**arrow, true);
        arrow->Reset();
    }
}

} // namespace tramvik
