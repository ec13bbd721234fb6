#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "protocol/competition/CompetitionPlayerDto.h"

namespace tramvik::sandbox {

class CTurn;

/// A field of made-up players. The same field always has the same players, with the same points at the same time.
struct SField {
    std::string id;
    int size = 0; ///< The player included.
    std::int64_t start = 0;
    std::int64_t end = 0;
    /// About what the best rival has at the end.
    int topScore = 0;
};

/// Brings a list up to the present, with the player at `points`, best first. Gives the rows that changed.
std::vector<CCompetitionPlayerDto> UpdateStandings(const CTurn& turn, const SField& field, int points,
                                                   std::vector<CCompetitionPlayerDto>& standings);
/// From 0. Refuses a player who is not listed.
int PositionIn(const CTurn& turn, const std::vector<CCompetitionPlayerDto>& standings);

} // namespace tramvik::sandbox
