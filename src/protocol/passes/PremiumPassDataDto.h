#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/BattlePassType.h"

namespace tramvik {

/// What the purchase of a pass has enabled.
struct CPremiumPassDataDto {
    EBattlePassType BattlePassType{};
    bool TransportPassPremiumEnabled = false;
    bool TransportPassExtraPremiumEnabled = false;

    TRAMVIK_MEMBERS(BattlePassType, TransportPassPremiumEnabled, TransportPassExtraPremiumEnabled)
};

} // namespace tramvik
