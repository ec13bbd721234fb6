#pragma once

#include "protocol/values/StandaloneMiniGameBooster.h"

namespace tramvik::sandbox {

class CTurn;

/// While a season's tiers can be played.
bool IsNegotiationRunning(const CTurn& turn);
/// Starts a booster, or extends the one of its kind.
void ActivateBooster(CTurn& turn, const CStandaloneMiniGameBooster& booster);

} // namespace tramvik::sandbox
