/*
 * Keeps arrows over chosen vehicle cards of a dispatch menu while the list scrolls. Bind notes the
 * vehicles and listens for cards that come into view or go back to the pool, and the two event
 * methods add and clear arrows to match. A vehicle stays in the map while its card is away, so its
 * arrow can come back.
 */
#include "tutorial/main/ArrowOverVehicleInVehiclesMenu.h"

#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/dispatch/DispatchMenuVehicleItem.h"
#include "platform/canvas/RectTransform.h"
#include "ui/guidance/TutorialTextTooltip.h"

namespace tramvik {

CArrowOverVehicleInVehiclesMenu::CArrowOverVehicleInVehiclesMenu(CTutorialTextTooltipsPool& tooltips)
    : tooltipsPool(tooltips) {}

void CArrowOverVehicleInVehiclesMenu::Bind(CDispatchMenuBaseBase& menu, const std::vector<EVehicleId>& vehicleIds) {
    // This makes repeated calls harmless. Binding anew would clear the arrows and start their
    // delay again.
    if (dispatchMenu == &menu && vehicles.Keys() == vehicleIds) {
        return;
    }
    UnBind();
    dispatchMenu = menu;
    menu.OnVehicleBecameVisible += tramvik::Bind(this, &CArrowOverVehicleInVehiclesMenu::OnVehicleBecameVisible);
    menu.OnVehicleReturnedToPool += tramvik::Bind(this, &CArrowOverVehicleInVehiclesMenu::OnVehicleReturnedToPool);
    for (const EVehicleId id : vehicleIds) {
        // The vehicle is entered even if its card is out of sight and ShowArrow finds none.
        // OnVehicleBecameVisible later goes by this entry.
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
    // The member is emptied as the menu is taken out, so a second UnBind has no menu left to
    // leave.
    if (const Ref<CDispatchMenuBaseBase> menu = std::exchange(dispatchMenu, {})) {
        menu->OnVehicleBecameVisible -= tramvik::Bind(this, &CArrowOverVehicleInVehiclesMenu::OnVehicleBecameVisible);
        menu->OnVehicleReturnedToPool -= tramvik::Bind(this, &CArrowOverVehicleInVehiclesMenu::OnVehicleReturnedToPool);
    }
}

void CArrowOverVehicleInVehiclesMenu::ShowArrow(EVehicleId vehicle) {
    constexpr float Delay = 0.2f;
    constexpr float HalfArrow = 58;
    if (CDispatchMenuVehicleItem* card = dispatchMenu->GetVehicle(vehicle)) {
        // From above the hint, which stands between the cards and the map.
        RectTransform& rect = RectOf(*card);
        // Half the card, the whole hint and half the arrow: a card 200 high gives 100 + HintHeight
        // + 58.
        const Vec2 overIt(0, rect.Height() / 2 + CDispatchMenuBaseBase::HintHeight + HalfArrow);
        vehicles[vehicle] = tooltipsPool->AddTextTooltip({{}, false, Vec2(0), overIt, 0}, rect, Delay);
    }
}

void CArrowOverVehicleInVehiclesMenu::OnVehicleBecameVisible(CItemData& card) {
    if (vehicles.Contains(card.VehicleId())) {
        // Clears an arrow that may still be there, as ShowArrow would overwrite the reference to
        // it and leave it standing.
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
