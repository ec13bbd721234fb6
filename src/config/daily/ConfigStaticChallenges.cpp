/*
 * Filters the pool of daily challenge rows by id or by type, and checks a level against a
 * challenge's unlock level.
 */
#include "config/daily/ConfigStaticChallenges.h"

#include "config/TableLookup.h"

namespace tramvik {

bool CConfigStaticChallenges::IsChallengeValidForLevel(EChallengeId id, int level) {
    // An id without an unlock entry gets level 0 and so passes from level 0 up.
    return level >= GetUnlockLevel(id);
}

std::vector<const CChallengesBase*> CConfigStaticChallenges::GetChallenges(EChallengeId id) const {
    return SelectRows(allChallenges, [&](const CChallengesBase& row) { return row.id == id; });
}

std::vector<const CChallengesBase*> CConfigStaticChallenges::GetChallenges(EChallengeType type) const {
    return SelectRows(allChallenges, [&](const CChallengesBase& row) { return row.type == type; });
}

} // namespace tramvik
