#pragma once

#include "platform/base/FunctionRef.h"

#include <cstdint>

namespace tramvik {

class Random;

namespace sandbox {
struct SPlayer;
} // namespace sandbox

// What a player is given while the game is closed, so that random play sees all of it.

/// Money, tools, a level, nearly finished contracts, broken vehicles and queued rewards: most of the game lies behind a
/// price or a level. Now and then also an extreme, such as an empty purse or a city without a free cell.
void GiveWindfall(sandbox::SPlayer& player, std::int64_t now, Random& random);
/// The chosen ones of the lessons and gifts that a prepared player has behind them lie ahead again. Only for one who
/// has not played yet.
void RestoreFirstTimes(sandbox::SPlayer& player, FunctionRef<bool()> isChosen);

} // namespace tramvik
