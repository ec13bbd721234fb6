#pragma once

#include "protocol/values/StandaloneMiniGameBooster.h"

namespace tramvik::sandbox {

class CTurn;

/// While a season's tiers can be played.
bool IsNegotiationRunning(const CTurn& turn);
/// Counts the points that have come back by now, as the client does all along. Call it before giving others, on top of
/// which they would not fit.
void RegainPatience(CTurn& turn);
/// Starts a booster, or extends the one of its kind.
void ActivateBooster(CTurn& turn, const CStandaloneMiniGameBooster& booster);

} // namespace tramvik::sandbox
