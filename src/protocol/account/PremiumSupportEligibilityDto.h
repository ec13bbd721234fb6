#pragma once

#include "platform/json/Members.h"

#include <cstdint>

namespace tramvik {

/// Whether, and until when, the player may use premium support.
struct CPremiumSupportEligibilityDto {
    bool IsEligible = false;
    bool PopupSeen = false;
    std::int64_t EndTime = 0;

    TRAMVIK_MEMBERS(IsEligible, PopupSeen, EndTime)
};

} // namespace tramvik
