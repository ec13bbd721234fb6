/*
 * Maps a league to the pass of its tier, with null for a league outside the range.
 */
#include "config/passes/ConfigStaticLeaguePass.h"

#include "config/leagues/ConfigStaticLeagues.h"

namespace tramvik {

DateTime CConfigStaticLeaguePass::LeaguePassGenerationStartDate() {
    return DateTime(2023, 6, 23);
}

const CConfigStaticLeaguePassData* CConfigStaticLeaguePass::GetPass(ELeague league) const {
    if (league < CConfigStaticLeagues::LowestLeague || league > CConfigStaticLeagues::HighestLeague) {
        return nullptr;
    }
    // Points into this object's vector; at() throws for a tier without a pass.
    return &passesByTier.at(CConfigStaticLeagues::GetIndexes(league).first);
}

} // namespace tramvik
