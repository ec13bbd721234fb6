/*
 * Turns the fleet into the card list of one region and points the player at vehicles of a given
 * kind. Refresh builds the items, adds the crate offer where it applies and hands them to the
 * pooled layout. PointAtVehicles searches that data, so it needs a Refresh before it; it scrolls
 * first and then lets ShowArrows work on the cards themselves, since an arrow needs a button on
 * screen.
 */
#include "menus/vehicles/VehiclesMenuPoolHandler.h"

#include "config/vehicles/ConfigStaticVehicle.h"
#include "menus/vehicles/VehiclesMenuCrateFromPreviousRegion.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

CVehiclesMenuPoolHandler::Items CVehiclesMenuPoolHandler::GetVehicles(const CPlayerDataManagerFacade& player,
                                                                      ERegion region) {
    Items items;
    // Goes through the region's vehicles in the config and not through the fleet, so that missing
    // ones get an item as well.
    for (const CConfigStaticVehicleItem* row : player.Vehicles->GetVehiclesFromRegion(region)) {
        if (const auto owned = player.Vehicles->GetVehicle(row->VehicleId)) {
            items.push_back(CVehiclesMenuItemData::Of(*owned));
        } else if (!row->IsPremium) {
            // IsUnlocked stays false, which places the item behind the owned ones and puts the
            // lock on its card.
            CVehiclesMenuItemData& missing = *items.emplace_back(std::make_shared<CVehiclesMenuItemData>());
            missing.Id = row->VehicleId;
            missing.Rarity = row->Rarity;
        }
    }
    CVehiclesMenuItemData::SortForDisplay(items);
    // Has to wait for the sort, as the delay follows the place on screen: index 0 starts at once
    // and index 10 after half a second.
    for (size_t index = 0; index < items.size(); ++index) {
        items[index]->AnimationDelay = static_cast<float>(index) * CVehiclesMenuItem::DropStep;
    }
    return items;
}

void CVehiclesMenuPoolHandler::Construct(CPlayerDataManagerFacade& facade, CHintArrowController& arrows,
                                         CMenuManagerGlobal& globalMenus) {
    playerDataFacade = facade;
    arrowController = arrows;
    menuManagerGlobal = globalMenus;
}

void CVehiclesMenuPoolHandler::Refresh() {
    Items items = GetVehicles(*playerDataFacade, menuTabRegion);
    if (CVehiclesMenuCrateFromPreviousRegion::ShouldBeVisible(*playerDataFacade, menuTabRegion)) {
        // Appended after the sort, which keeps it last. It is added here and not in GetVehicles,
        // so that other callers of that method get vehicles only.
        CVehiclesMenuItemData& offer = *items.emplace_back(std::make_shared<CVehiclesMenuItemData>());
        // The second template that AddRegionCards sets, the crate offer.
        offer.TemplateTypeIndex = 1;
        offer.Region = menuTabRegion;
    }
    SetData(std::move(items));
}

bool CVehiclesMenuPoolHandler::IsOfKind(EVehicleId id, EVehiclesToPointAt kind) const {
    const CPlayerDataVehiclesManager& vehicles = *playerDataFacade->Vehicles;
    const auto vehicle = vehicles.GetVehicle(id);
    switch (kind) {
    case EVehiclesToPointAt::Any:
        // Takes missing vehicles too, and turns down only the crate offer.
        return id != EVehicleId::None;
    case EVehiclesToPointAt::CanBeEvolved:
        return vehicle && !vehicle->IsBroken() && vehicles.CanBeEvolved(*vehicle);
    case EVehiclesToPointAt::CanBeUpgraded:
        return vehicle && !vehicle->IsBroken() && vehicles.IsNotMaxedAndHaveRequirementsForUpgrade(id);
    case EVehiclesToPointAt::CanBeEvolvedButHasMissingRequirements:
        return vehicle && vehicle->CanBeEvolved;
    }
    return false;
}

void CVehiclesMenuPoolHandler::PointAtVehicles(EVehiclesToPointAt kind) {
    const auto first = std::ranges::find_if(Data, [&](const auto& item) { return IsOfKind(item->Id, kind); });
    // Data is in display order, so the match is the first card of its kind. Without a match the
    // list goes back to its start.
    const float position = first == Data.end() ? 0 : ScrollPositionOf(static_cast<int>(first - Data.begin()));
    // The arrows wait for the end of the scroll, because ShowArrows compares screen positions that
    // are still changing until then.
    tweens::ScrollX(GetScrollRect(), position, 0.5f).OnComplete(Bind(this, [this, kind] { ShowArrows(kind); }));
}

void CVehiclesMenuPoolHandler::ShowArrows(EVehiclesToPointAt kind) {
    const auto isDetailOpen =
        Bind(this, [this] { return menuManagerGlobal->IsMenuActive(EGlobalMenuId::VehicleDetail); });
    // One unit of slack, so that rounding does not rule out a button that lies right on the edge.
    const Rect viewport = GetScrollRect().Viewport().ScreenRect().Expanded(1);
    for (int index = 0; index < TotalItems(); ++index) {
        const GameObject* view = ViewAt(index);
        const auto* card = view ? view->Find<CVehiclesMenuItem>() : nullptr;
        // Skips an item that has no view at the moment, and the crate offer, whose view holds no
        // vehicle card.
        if (!card || !IsOfKind(card->VehicleId(), kind)) {
            continue;
        }
        RectTransform& button = card->UpgradeButtonRectTransform();
        const Rect shown = button.ScreenRect();
        // Both corners have to be inside, so a button cut off by the edge gets no arrow. If the
        // viewport spans 0 to 1000, widened to -1 and 1001, a button from 900 to 1000 passes and
        // one from 950 to 1050 does not.
        if (viewport.Contains(shown.Min()) && viewport.Contains(shown.Max())) {
            arrowController->ShowAt(button, EArrowDirection::Down, 0, -1, -1, isDetailOpen);
        }
    }
}

} // namespace tramvik
