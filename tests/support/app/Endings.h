#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

class Journey;

/// When an event, a season, an offer or the day ends.
struct Ending {
    std::string name;
    std::int64_t time = 0;
};

std::vector<Ending> FindEndingsAhead(const Journey& game);
/// What is still on the screen though it belongs to something that is over. A closing window may take a moment.
std::vector<std::string> FindOverstayed(const Journey& game);

} // namespace tramvik
