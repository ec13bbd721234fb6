#pragma once

#include "config/passes/PassItem.h"
#include "platform/base/DateTime.h"
#include "platform/base/Lists.h"
#include "protocol/ids/InAppPrice.h"
#include "protocol/ids/League.h"

#include <cstdint>

namespace tramvik {

/// The pass of one league tier.
struct CConfigStaticLeaguePassData {
    int RewardsCount() const { return CountOf(FreeItems); }
    int ExtraRewardsCount() const { return CountOf(ExtraRewards); }

    EInAppPrice PriceNormal = EInAppPrice::None;
    /// The price of the premium pass with bonus.
    EInAppPrice PricePremium = EInAppPrice::None;
    float RelativeValue = 0.0f;
    /// Pass points for a tier, and for an extra reward after the last tier.
    int LeaguePassRewardStep = 0;
    int LeaguePassExtraRewardStep = 0;
    /// Hard currency for a whole step of each kind.
    int TierUnlockHardCurrencyCost = 0;
    int ExtraTierUnlockHardCurrencyCost = 0;
    int PremiumExtraPoints = 0;
    std::vector<CEventPassItem> FreeItems;
    std::vector<CEventPassItem> PremiumItems;
    std::vector<ERewardId> ExtraRewards;
};

/// The reward tracks that run beside the leagues: one for each of Wood, Bronze, Silver and Gold.
class CConfigStaticLeaguePass {
public:
    static constexpr std::int64_t MinPassSeasonDurationIsSecs = 86'400;
    static constexpr ELeague LeagueToDebug = ELeague::None;

    CConfigStaticLeaguePass();

    /// The day from which seasons are counted.
    static DateTime LeaguePassGenerationStartDate();

    const CConfigStaticLeaguePassData* GetPass(ELeague league) const;

private:
    std::vector<CConfigStaticLeaguePassData> passesByTier;
};

} // namespace tramvik
