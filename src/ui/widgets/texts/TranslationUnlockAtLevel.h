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
    /// Also where else its material comes from. Empty for a building that no story contract rewards.
    static std::string GetWorldBuildingText(EWorldBuildingId worldBuilding, const CPlayerDataProgressManager& progress);
    static void ShowUnlockWorldBuildingTooltip(EWorldBuildingId worldBuilding,
                                               const CPlayerDataProgressManager& progress);
};

} // namespace tramvik
