#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

class Journey;

namespace sandbox {
struct SPlayer;
} // namespace sandbox

// What would keep a player from going on, though the game takes every tap.

/// A level that nothing shows, a reward or a pop-up that waits. Empty once the map is at rest, or a menu has opened for
/// it. Ask again for a while before you believe it.
std::string FindNeglected(const Journey& game);
/// The timed incomes that a player who has been away for two days cannot collect for free.
std::vector<std::string> FindDryIncomes(const Journey& game);
/// The player's stored times of something past that lie in the future. An account that awaits deletion has none: its
/// dates are mended when it is restored.
std::vector<std::string> FindPastTimesAfter(std::int64_t now, const sandbox::SPlayer& player);

} // namespace tramvik
