/*
 * Compares two league records and picks out the players that are new or changed. `IsEqual` checks
 * the plain fields first and only then has the other record filter its players against this one's.
 */
#include "protocol/league/LeagueDto.h"

#include <algorithm>

namespace tramvik {
namespace {

bool HoldsEqualPlayer(const std::vector<CCompetitionPlayerDto>& players, const CCompetitionPlayerDto& player) {
    const auto held = std::ranges::find(players, player.PublicUid, &CCompetitionPlayerDto::PublicUid);
    return held != players.end() && held->IsEqual(player);
}

} // namespace

bool CLeagueDto::IsEqual(const CLeagueDto& other) const {
    if (LeaguePoints != other.LeaguePoints || LeagueEndTime != other.LeagueEndTime ||
        CurrentLeague != other.CurrentLeague || HighestAchievedLeague != other.HighestAchievedLeague) {
        return false;
    }
    return !Players || other.GetModifiedPlayers(*Players).empty();
}

std::vector<CCompetitionPlayerDto>
CLeagueDto::GetModifiedPlayers(const std::vector<CCompetitionPlayerDto>& currentRecords) const {
    // Works on a copy, and a missing list counts as empty.
    std::vector<CCompetitionPlayerDto> modified = Players.value_or(std::vector<CCompetitionPlayerDto>());
    // Against a list with an equal player 1, players 1 and 2 leave only 2.
    std::erase_if(modified, [&](const auto& player) { return HoldsEqualPlayer(currentRecords, player); });
    return modified;
}

} // namespace tramvik
