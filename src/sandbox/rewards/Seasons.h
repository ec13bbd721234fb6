#pragma once

#include <span>

#include "protocol/ids/Currency.h"

namespace tramvik::sandbox {

class CTurn;

/// Whatever runs for a time, and then goes with its records.
enum class ESeason { TransportPass, LeaguePass, LiveEvent, Negotiation, Weekend };

/// Claims for the player what they have won in a season. Crates wait in the queue one by one, and the rest arrives
/// together. Call it before the season's records go; `goingToo` are the currencies that go with them.
void PayOut(CTurn& turn, ESeason ended, std::span<const ECurrency> goingToo = {});

} // namespace tramvik::sandbox
