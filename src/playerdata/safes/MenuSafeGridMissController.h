#pragma once

#include <span>

#include "config/minigames/ConfigStaticLiveEventMiniGameSafes.h"

namespace tramvik {

class CMenuSafeGridSectorHandler;

/// Lets the player miss the keys now and then: more often after a find, less often after a miss.
class CMenuSafeGridMissController {
public:
    void PrepareData(const CConfigStaticSafeMissChance& safe);
    /// As the boxes that are gone have left it.
    void CalculateInitialState(std::span<const CMenuSafeGridSectorHandler> handlers);
    void Adjust(EMiniGameSafeItemPart foundItemPart);
    /// In percent.
    int ChanceToMiss() const { return chanceToMiss; }

private:
    int ChangeAfter(EMiniGameSafeItemPart foundItemPart) const;
    void SetChance(int percent);

    CConfigStaticSafeMissChance config;
    int chanceToMiss = 0;
};

} // namespace tramvik
