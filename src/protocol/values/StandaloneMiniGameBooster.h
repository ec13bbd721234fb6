#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/StandaloneMiniGameBooster.h"

#include <string>

namespace tramvik {

/// A mini-game booster as it is offered.
struct CStandaloneMiniGameBooster {
    EStandaloneMiniGameBooster Id{};
    int DurationInSeconds = 0;
    int BonusValue = 0;
    int OverrideValue = 0;

    std::string ToString() const;

    TRAMVIK_MEMBERS(Id, DurationInSeconds, BonusValue, OverrideValue)
};

} // namespace tramvik
