/*
 * Resolves a region, a contract position or a material to its continent. The last two lookups
 * first find a configured row and then pass its region to the region overload, so the switch there
 * is the one place that holds the grouping.
 */
#include "config/game/ConfigStaticContinent.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"

namespace tramvik {

EContinent CConfigStaticContinent::GetContinent(ERegion region) const {
    switch (region) {
    case ERegion::Region1:
    case ERegion::Region2:
    case ERegion::Region3:
        return EContinent::Continent1_America;
    case ERegion::Region4:
    case ERegion::Region5:
    case ERegion::Region6:
        return EContinent::Continent2_Europe;
    case ERegion::Region7:
    case ERegion::Region8:
    case ERegion::Region9:
        return EContinent::Continent3_Asia;
    // A region outside the nine cases has no continent, so callers must be ready for None.
    default:
        return EContinent::None;
    }
}

EContinent CConfigStaticContinent::GetContinent(EContractPosition contractPosition) const {
    const auto* position = CConfigStatic::ContractsPositions().GetContractPosition(contractPosition);
    if (!position) {
        LogConfigError("Unable to find contract position: {0}", contractPosition);
        return EContinent::None;
    }
    return GetContinent(position->Region);
}

EContinent CConfigStaticContinent::GetContinent(EMaterialId material) const {
    const auto* site = CConfigStatic::WorldBuildings().GetBuildingByMaterial(material);
    // A material without a site gives None without a log entry, unlike a contract position that is
    // not found.
    return site ? GetContinent(site->Region) : EContinent::None;
}

} // namespace tramvik
