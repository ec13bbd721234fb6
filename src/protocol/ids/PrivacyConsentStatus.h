#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Where the player stands with the privacy terms.
TRAMVIK_ENUM(EPrivacyConsentStatus, int,
    NotDetermined = 0,
    NotRequired = 1,
    Accepted = 2)

} // namespace tramvik
