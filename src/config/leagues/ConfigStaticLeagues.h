#pragma once

#include "protocol/ids/Currency.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/League.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/MinMax.h"

#include <array>
#include <cstdint>
#include <utility>
#include <vector>

namespace tramvik {

/// What a league pays at the end of a period, and the bonuses of being in it.
struct CConfigStaticLeagueReward {
    SMinMax LeagueCoins; ///< from the last rank to the first
    std::vector<EDispatcher> Dispatchers;
    float TaxRateBonus = 0.0f; ///< a fraction
    int WarehouseCapacity = 0;
};

struct CLeagueData {
    int MaxDailyCoinReward() const { return DurationInDays == 0 ? 0 : MaxCoinsReward / DurationInDays; }

    ELeague League = ELeague::None;
    CConfigStaticLeagueReward Reward;
    int DurationInDays = 0;
    /// How many league contracts a day pay league coins.
    int MaxDailyRewardedContracts = 0;
    /// The league coins that contracts pay over a whole period.
    int MaxCoinsReward = 0;
    std::int64_t DelayToLockLeagueForNewPlayersInSecs = 0;
    /// Hard currency for not being demoted.
    int StayInLeagueHcPrice = 0;
    /// The place in ranking order, from 0.
    int LeagueIndex = 0;
};

/// A band of player levels within which league groups are matched.
struct CPlayerLevelTier {
    int UnlockLevel = 0;
    int LevelRangeInTier = 0;
};

/// The pool that the server draws free league rewards from.
struct CConfigFreeLeagueRewards {
    template <class TId> struct CRewardValue {
        TId Id = TId::None;
        SMinMax Value;
    };

    std::vector<CRewardValue<ECurrency>> Currencies;
    std::vector<CRewardValue<EMaterialId>> Materials;
    CRewardValue<ECurrency> FallbackReward;
};

/// The twelve leagues in ranking order.
class CConfigStaticLeagues {
public:
    static constexpr int MaxPlayersInLeague = 20;
    static constexpr int PlayersToPromote = 6;
    static constexpr int PlayersToDemote = 6;
    static constexpr int FirstFallingPlace = 14;
    static constexpr int UnlockLevel = 28;
    static constexpr ELeague LowestLeague = ELeague::Wood1;
    static constexpr ELeague HighestLeague = ELeague::Gold3;
    static constexpr ELeague LowestLeagueFromWhichPlayerCantDemote = ELeague::Wood3;
    static constexpr std::int64_t DelayBetweenFreeRewardsClaim = 43'200; ///< seconds
    /// Overrides the length of a period; -1 for no override.
    static constexpr int DevelopDebugLeagueDurationInMinutes = -1;
    /// The share of a league's coin range by final rank.
    static constexpr std::array<float, MaxPlayersInLeague> LeagueRewardDistribution{
        1.0f,  0.9f,  0.8f,  0.6f,  0.5f, 0.4f, 0.35f, 0.3f,  0.25f, 0.2f,
        0.15f, 0.15f, 0.15f, 0.15f, 0.1f, 0.1f, 0.1f,  0.05f, 0.05f, 0.0f};

    CConfigStaticLeagues();

    const CLeagueData* GetLeague(ELeague league) const;
    const CLeagueData* GetLeague(int index) const;
    /// -1 for an unknown league.
    int GetLeagueIndex(ELeague league) const;
    bool IsLeagueHigherOrEqualThan(ELeague currentLeague, ELeague leagueToTestAgainst) const;
    /// The highest league for the highest and for an unknown one.
    const CLeagueData& GetNextLeague(ELeague rootLeague) const;
    /// The lowest league for the lowest and for an unknown one.
    const CLeagueData& GetPreviousLeague(ELeague rootLeague) const;
    const std::vector<CLeagueData>& GetSortedLeagues() const { return leagues; }
    /// Where a season that ends on that place, counted from 1, leads.
    ELeague GetLeagueAfter(ELeague league, int place) const;
    std::vector<ELeague> GetAllLeagues() const;
    std::vector<EDispatcher> GetAllLeagueRewardDispatchers() const;
    /// The league's tier (Wood is 0) and its step within the tier.
    static std::pair<int, int> GetIndexes(ELeague league);

    /// `rank` counts from 0. Throws for a rank or league that does not exist.
    int GetLeagueCoinReward(int rank, ELeague league) const;
    static const CPlayerLevelTier& GetPlayerLevelsTier(int playerLevel);

    CConfigFreeLeagueRewards FreeLeagueRewards;

private:
    std::vector<CLeagueData> leagues;
};

} // namespace tramvik
