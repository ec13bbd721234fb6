#pragma once

#include "city/buildings/CityBuildingVariant.h"
#include "config/buildings/BuildingVisual.h"
#include "platform/base/Callback.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Template.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/CityBuildingVariant.h"

namespace tramvik {

/// Hands out the templates of looks. Buildings that wait for the same one share a load.
class CCityBuildingLoader final : public Trackable {
public:
    using Look = Template<CCityBuildingVariant>;

    static std::int64_t GetBuildingVariantId(ECityBuildingId id, ECityBuildingVariant variant, EBuildingVisual visual);

    /// A look that the building does not have is logged, and its first one is given instead.
    void LoadBuildingVariant(ECityBuildingId id, ECityBuildingVariant variant, EBuildingVisual visual, bool async,
                             Action<const Look&> onComplete);

private:
    void Deliver(std::int64_t variantId);

    OrderedMap<std::int64_t, Look> loadedVariants;
    OrderedMap<std::int64_t, std::vector<Action<const Look&>>> buildingVariantRequests;
};

} // namespace tramvik
