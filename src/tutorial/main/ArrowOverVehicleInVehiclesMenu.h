#pragma once

#include "menus/dispatch/DispatchMenuVehicleItemData.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CDispatchMenuBaseBase;
class CTutorialTextTooltip;
class CTutorialTextTooltipsPool;

/// Arrows over chosen cards of a dispatch menu, which come and go with the cards as the list scrolls.
class CArrowOverVehicleInVehiclesMenu final : public Trackable {
public:
    explicit CArrowOverVehicleInVehiclesMenu(CTutorialTextTooltipsPool& tooltips);

    /// Does nothing if they are marked already.
    void Bind(CDispatchMenuBaseBase& menu, const std::vector<EVehicleId>& vehicleIds);
    void UnBind();

private:
    using CItemData = CDispatchMenuVehicleItemData;

    void OnVehicleBecameVisible(CItemData& card);
    void OnVehicleReturnedToPool(CItemData& card);
    void ShowArrow(EVehicleId vehicle);

    Ref<CDispatchMenuBaseBase> dispatchMenu;
    Ref<CTutorialTextTooltipsPool> tooltipsPool;
    /// The arrow is empty while its card is out of sight.
    OrderedMap<EVehicleId, Ref<CTutorialTextTooltip>> vehicles;
};

} // namespace tramvik
