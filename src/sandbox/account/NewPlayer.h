#pragma once

#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

/// A player who has done nothing yet. Contracts and whatever changes daily are added when they connect.
SPlayer NewPlayer(std::int64_t now, SServerRules rules);

} // namespace tramvik::sandbox
