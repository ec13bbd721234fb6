#pragma once

#include "config/contracts/ConfigStaticContractBase.h"
#include "protocol/ids/League.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

struct SLeagueContractReward {
    int Xp = 0;
    int LeaguePoints = 0;
    std::vector<SCurrency> Currencies;
};

/// The generated contracts that earn league points.
class CConfigStaticLeagueContract : public CConfigStaticContractBase {
public:
    static constexpr int ContractTravelTimeInSecs = 3600;

    CConfigStaticLeagueContract();

    /// 0 until leagues open. The premium league contract comes on top of it.
    int GetMaxContractsCount(ERegion region, int playerLevel) const;
    bool IsPositionDefined(EContractPosition position) const;

    /// Pays league coins for the day's first contracts and a few soft keys after them. Throws for an unknown league.
    static SLeagueContractReward GetReward(float leagueLevel, int playerLevel, ELeague leagueId,
                                           int todayCompletedContractsCount,
                                           EObtainingDifficultyMaterial difficultyMaterial);
    /// Depends on the material alone; nothing is drawn.
    static int GetRandomLeaguePoints(EObtainingDifficultyMaterial materialDifficulty);
};

} // namespace tramvik
