/*
 * Creates waste markers as child objects and lists them in Positions.
 */
#include "city/waste/WasteDumpPositionData.h"

#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

CWasteDumpPositionData& CWasteDumpPositionsManager::AddMarker(Vec3 position, EWasteDumpArea area,
                                                              bool isPrimarilyForContainers) {
    // The number runs over all areas, not per area: the third marker added ends in _3, whatever
    // its area. Waste placed there later takes this name as its SpawnPositionName.
    auto& marker = Object().CreateChild(Format("{0}_{1}", area, CountOf(Positions) + 1)).Add<CWasteDumpPositionData>();
    marker.GetTransform().SetLocalPosition(position);
    marker.area = area;
    marker.isPrimarilyForContainers = isPrimarilyForContainers;
    Positions.emplace_back(marker);
    return marker;
}

} // namespace tramvik
