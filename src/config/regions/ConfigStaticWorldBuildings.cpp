/*
 * Finds a site of the world map by its id or by the material it yields.
 */
#include "config/regions/ConfigStaticWorldBuildings.h"

#include "config/TableLookup.h"

namespace tramvik {

const CConfigStaticWorldBuildingItem* CConfigStaticWorldBuildings::GetBuilding(EWorldBuildingId id) const {
    return FindRow(worldBuildings, &CConfigStaticWorldBuildingItem::Id, id);
}

const CConfigStaticWorldBuildingItem* CConfigStaticWorldBuildings::GetBuildingByMaterial(EMaterialId materialId) const {
    // Player cities carry None as their material, so without this test a search for None would
    // match a city.
    if (materialId == EMaterialId::None) {
        return nullptr;
    }
    return FindRow(worldBuildings, &CConfigStaticWorldBuildingItem::GeneratedMaterial, materialId);
}

} // namespace tramvik
