#pragma once

#include "protocol/ids/Region.h"
#include "protocol/ids/WorldBuildingId.h"

#include <string>

namespace tramvik {

class CPlayerDataProgressManager;

/// The texts that say at which level something locked opens.
class CTranslationUnlockAtLevel {
public:
    static std::string GetLocalizedTextWithDetail(ERegion region);
    /// Says where else its material comes from, too.
    static void ShowUnlockWorldBuildingTooltip(EWorldBuildingId worldBuilding,
                                               const CPlayerDataProgressManager& progress);
};

} // namespace tramvik
