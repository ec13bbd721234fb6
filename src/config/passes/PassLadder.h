#pragma once

#include "protocol/ids/League.h"

namespace tramvik {

struct CConfigStaticStandAloneMiniGamePass;

/// How points unlock the tiers of a pass, and what a skip costs. The server computes the same.
struct SPassLadder {
    static SPassLadder OfTransportPass(int tiers);
    static SPassLadder OfEventPass(int tiers, int extraTiers);
    /// Throws for a league without a pass.
    static SPassLadder OfLeaguePass(int tiers, ELeague league);
    /// Its tiers cannot be skipped.
    static SPassLadder OfMiniGamePass(int tiers, const CConfigStaticStandAloneMiniGamePass& pass);

    /// Tier 0 takes no points. The extra tiers follow the regular ones.
    int TierIndex(int points, bool ignoreExtraTiers = false) const;
    /// At least 1; it goes on counting after the last extra tier.
    int PointsToNextTier(int points) const;
    /// Hard currency for the missing part of the step.
    int SkipPrice(int points) const;

    int Tiers = 0;
    int Step = 1;
    int ExtraTiers = 0;
    int ExtraStep = 1;
    /// Of a whole step.
    int SkipCost = 0;
    int ExtraSkipCost = 0;
};

} // namespace tramvik
