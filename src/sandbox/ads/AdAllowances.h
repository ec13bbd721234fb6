#pragma once

#include "protocol/ids/AdType.h"

namespace tramvik::sandbox {

class CTurn;

/// Pays for something with an advert: uses one of the placement's allowance and starts its cooldown, and spends a
/// skip-it token if the player has one, as the client does without telling. Refuses while the placement is closed.
void PayWithAd(CTurn& turn, EAdType placement);

/// The same for a placement whose allowance the client leaves alone.
void SpendSkipItIfHeld(CTurn& turn);

} // namespace tramvik::sandbox
