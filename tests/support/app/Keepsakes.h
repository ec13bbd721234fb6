#pragma once

#include "support/app/Promise.h"

#include <cstdint>

namespace tramvik {

namespace sandbox {
struct SPlayer;
} // namespace sandbox

/// Whose clock was set back after a season had begun. Another wrong clock may give them an earlier one first.
bool HasSeasonBeforeItsTime(const sandbox::SPlayer& player);

/// What the player has paid for or won, by name. Only their own doing may ever make an amount smaller, until the event
/// or the season that it belongs to is over. Hires and boosters count if they last for more than an hour after `time`,
/// which must be the same for all amounts that are compared: some last for little more from the start.
Amounts FindKeepsakes(const sandbox::SPlayer& player, std::int64_t time);
/// What grew less, as a positive amount.
Amounts SpentBetween(const Amounts& earlier, const Amounts& later);
/// Each that has become less than before, though it was not spent; empty if none has.
std::string FindLoss(const Amounts& before, const Amounts& after, const Amounts& spent);

} // namespace tramvik
