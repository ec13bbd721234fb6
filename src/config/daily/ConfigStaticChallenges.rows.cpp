/*
 * Fills the pool of daily challenges and holds the levels at which their features open. The
 * constructor turns a compact table into full pool rows, adding the values that are the same for
 * all of them, and the lookups of the class then read that pool. The unlock levels sit in a second
 * table that plays no part in building the pool. The two have to be kept in step by hand: no row's
 * level range starts below the unlock level of its challenge.
 */
#include "config/daily/ConfigStaticChallenges.h"

namespace tramvik {

// The same challenge can come back in several bands of levels with another target, mode or weight,
// so a lookup by id may return more than one row. Neighbouring bands share their end, as in 12 to
// 20 and 20 to 35, so moving a border means editing the rows on both sides.
CConfigStaticChallenges::CConfigStaticChallenges() {
    using enum EChallengeId;
    // Rows marked so take up places in a set without a draw. At level 30 they are the event
    // challenge and five others, six in all, which already equals DailyChallengesCount; one more
    // such row there would pass that number.
    constexpr bool always = true;
    constexpr bool drawn = false;
    // Holds just the columns that differ between rows. The table fills them by position, so
    // swapping two members of the same type, such as the levels and the target, would still
    // compile and mix up their values.
    struct SRow {
        EChallengeId id;
        // A range may start inside a band: CompleteLeagueContract begins at 28 among the rows for
        // 20 to 35, because it unlocks at 28.
        SMinMax playerLevels;
        // Equal ends fix the target, as {4, 4} does, while {2, 5} gives a range instead of one
        // number.
        SMinMax target;
        bool isAlwaysIncluded;
        // SpinOneLuckyWheel is the only challenge with a weight above 1: it has 2 in three bands
        // between 20 and 99, and 4 from level 99 up.
        int priority;
        // Need not be unique: in the band from 50 to 70, CompleteCasualContract and EvolveVehicle
        // both have 18, and many drawn rows share 10.
        int order;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // challenge, player levels, target, included, weight, display order
        {CompleteEventChallenges, {20, 40},   {2, 2}, always, 1, 100},
        {CompleteEventChallenges, {40, 100},  {2, 5}, always, 1, 100},
        {CompleteEventChallenges, {100, 200}, {3, 7}, always, 1, 100},
        {CompleteEventChallenges, {200, 699}, {4, 8}, always, 1, 100},

        {RemoveWasteDump,     {0, 12}, {3, 3}, always, 1, 20},
        {UpgradeAnyVehicle,   {0, 12}, {3, 3}, always, 1, 19},
        {CompleteAnyContract, {0, 12}, {4, 4}, always, 1, 18},
        {OpenVehicleCrate,    {0, 12}, {1, 1}, always, 1, 17},
        {WatchAd,             {0, 12}, {1, 1}, drawn,  1, 10},

        {UpgradeAnyVehicle,                  {12, 20}, {4, 4}, always, 1, 21},
        {RemoveWasteDump,                    {12, 20}, {4, 4}, always, 1, 20},
        {OpenVehicleCrate,                   {12, 20}, {1, 1}, always, 1, 19},
        {ClaimCityHallCoinsReward,           {12, 20}, {1, 1}, always, 1, 18},
        {UpgradeAnyEconomyOrSupportBuilding, {12, 20}, {2, 2}, always, 1, 17},
        {WatchAd,                            {12, 20}, {2, 2}, drawn,  1, 10},
        {CompleteCasualContract,             {12, 20}, {1, 1}, drawn,  1, 16},
        {ClaimNewLevel,                      {12, 20}, {1, 1}, drawn,  1, 10},
        {SpinOneLuckyWheel,                  {12, 20}, {2, 2}, drawn,  1, 10},

        {RemoveWasteDump,                    {20, 35}, {8, 8}, always, 1, 20},
        {UpgradeAnyEconomyOrSupportBuilding, {20, 35}, {3, 3}, always, 1, 19},
        {DispatchHyperloop,                  {18, 35}, {1, 1}, always, 1, 18},
        {ClaimOfferFromTradeCenter,          {20, 35}, {2, 2}, always, 1, 17},
        {CompleteLeagueContract,             {28, 35}, {1, 1}, always, 1, 10},
        {UpgradeAnyVehicle,                  {20, 35}, {4, 4}, drawn,  1, 16},
        {DiscardContract,                    {20, 35}, {1, 1}, drawn,  1, 16},
        {OpenVehicleCrate,                   {20, 35}, {1, 1}, drawn,  1, 10},
        {CompleteCasualContract,             {20, 35}, {1, 1}, drawn,  1, 10},
        {ClaimNewLevel,                      {20, 35}, {1, 1}, drawn,  1, 10},
        {ClaimCityHallCoinsReward,           {20, 35}, {2, 2}, drawn,  1, 10},
        {UseAnySpeedup,                      {20, 35}, {1, 1}, drawn,  1, 10},
        {SpinOneLuckyWheel,                  {20, 35}, {3, 3}, drawn,  2, 10},

        {UpgradeAnyEconomyOrSupportBuilding, {35, 50}, {4, 4}, always, 1, 20},
        {DispatchHyperloop,                  {35, 50}, {1, 1}, always, 1, 19},
        {ClaimMaterialMail,                  {35, 50}, {5, 5}, always, 1, 18},
        {CompleteCasualContract,             {35, 50}, {1, 1}, always, 1, 17},
        {EvolveVehicle,                      {35, 50}, {1, 1}, drawn,  1, 18},
        {UpgradeAnyVehicle,                  {35, 50}, {3, 3}, drawn,  1, 16},
        {ClaimOfferFromTradeCenter,          {35, 50}, {2, 2}, drawn,  1, 16},
        {WatchAd,                            {35, 50}, {2, 2}, drawn,  1, 10},
        {RemoveWasteDump,                    {35, 50}, {8, 8}, drawn,  1, 10},
        {OpenVehicleCrate,                   {35, 50}, {2, 2}, drawn,  1, 10},
        {CompleteLeagueContract,             {35, 50}, {2, 2}, drawn,  1, 10},
        {DiscardContract,                    {35, 50}, {1, 1}, drawn,  1, 10},

        {UpgradeAnyEconomyOrSupportBuilding, {50, 70}, {4, 4},  always, 1, 20},
        {DispatchHyperloop,                  {50, 70}, {1, 1},  always, 1, 19},
        {CompleteCasualContract,             {50, 70}, {1, 1},  always, 1, 18},
        {EvolveVehicle,                      {50, 70}, {1, 1},  always, 1, 18},
        {CompleteVipContract,                {50, 70}, {4, 4},  always, 1, 17},
        {MergeEvolutionItem,                 {50, 70}, {1, 1},  drawn,  1, 18},
        {UpgradeAnyVehicle,                  {50, 70}, {3, 3},  drawn,  1, 16},
        {ClaimMaterialMail,                  {50, 70}, {6, 10}, drawn,  1, 10},
        {WatchAd,                            {50, 70}, {3, 3},  drawn,  1, 10},
        {SpinOneLuckyWheel,                  {50, 70}, {6, 6},  drawn,  2, 10},
        {RemoveWasteDump,                    {50, 70}, {8, 8},  drawn,  1, 10},
        {CompleteLeagueContract,             {50, 70}, {3, 3},  drawn,  1, 10},

        {CompleteCasualContract,             {70, 99}, {2, 2}, always, 1, 20},
        {CompleteVipContract,                {70, 99}, {4, 4}, always, 1, 19},
        {UpgradeAnyEconomyOrSupportBuilding, {70, 99}, {3, 3}, always, 1, 17},
        {CollectCargoTerminalMaterial,       {70, 99}, {1, 1}, always, 1, 10},
        {EvolveVehicle,                      {70, 99}, {1, 1}, drawn,  1, 18},
        {CompleteLeagueContract,             {70, 99}, {3, 3}, drawn,  1, 10},
        {MergeEvolutionItem,                 {70, 99}, {1, 1}, drawn,  1, 10},
        {DispatchHyperloop,                  {70, 99}, {1, 1}, drawn,  1, 10},
        {ClaimNewLevel,                      {70, 99}, {1, 1}, drawn,  1, 10},
        {WatchAd,                            {70, 99}, {4, 4}, drawn,  1, 10},
        {SpinOneLuckyWheel,                  {70, 99}, {6, 6}, drawn,  2, 10},
        {RemoveWasteDump,                    {70, 99}, {3, 3}, drawn,  1, 10},

        {CompleteCasualContract,             {99, 130}, {2, 2}, always, 1, 20},
        {CompleteVipContract,                {99, 130}, {4, 4}, drawn,  1, 19},
        {CollectCargoTerminalMaterial,       {99, 130}, {2, 2}, drawn,  1, 10},
        {MergeEvolutionItem,                 {99, 130}, {1, 1}, drawn,  1, 17},
        {EvolveVehicle,                      {99, 130}, {1, 1}, drawn,  1, 10},
        {UpgradeAnyEconomyOrSupportBuilding, {99, 130}, {3, 3}, drawn,  1, 10},
        {WatchAd,                            {99, 130}, {5, 5}, drawn,  1, 10},
        {SpinOneLuckyWheel,                  {99, 130}, {6, 6}, drawn,  4, 10},
        {DispatchHyperloop,                  {99, 130}, {1, 1}, drawn,  1, 10},
        {CompleteLeagueContract,             {99, 130}, {4, 4}, drawn,  1, 10},

        {CompleteCasualContract,             {130, -1}, {2, 4}, always, 1, 20},
        {CompleteVipContract,                {130, -1}, {4, 4}, drawn,  1, 19},
        {UpgradeAnyEconomyOrSupportBuilding, {130, -1}, {3, 3}, drawn,  1, 18},
        {WatchAd,                            {130, -1}, {4, 4}, drawn,  1, 10},
        {SpinOneLuckyWheel,                  {130, -1}, {6, 6}, drawn,  4, 10},
        {DispatchHyperloop,                  {130, -1}, {1, 1}, drawn,  1, 10},
        {CompleteLeagueContract,             {130, -1}, {4, 4}, drawn,  1, 10},
        {CollectCargoTerminalMaterial,       {130, -1}, {3, 3}, drawn,  1, 10},
        {MergeEvolutionItem,                 {130, -1}, {1, 1}, drawn,  1, 10},
        {EvolveVehicle,                      {130, -1}, {1, 1}, drawn,  1, 10},
        {ClaimOfferFromTradeCenter,          {130, -1}, {3, 3}, drawn,  1, 10},
    };
    // clang-format on
    for (const SRow& row : rows) {
        // Designated initialisers have to follow the declaration order of CChallengesBase. A field
        // left out keeps its default, so canBeDoubleRewarded stays false. As each row is of type
        // Daily, a lookup by that type yields the whole pool. The vector may move its rows while
        // it grows, so pointers to them hold only once the constructor is done.
        allChallenges.push_back({
            .id = row.id,
            .type = EChallengeType::Daily,
            .GenerationPriority = row.priority,
            .isAlwaysIncluded = row.isAlwaysIncluded,
            .progressPoints = row.target,
            .playerLevelRange = row.playerLevels,
            .reward = {ECurrency::TransportToken, NormalTokenReward},
            .frontendOrder = row.order,
        });
    }
}

// Stops at the first match, so a second entry for the same id would never be reached. Some ids
// here, such as BuyLeagueItem, have no row in the pool. Raising a level here does not move the
// pool rows: with DispatchHyperloop set to 25, its row would still start at 18, and
// IsChallengeValidForLevel would refuse it until 25.
int CConfigStaticChallenges::GetUnlockLevel(EChallengeId id) {
    using enum EChallengeId;
    // clang-format off
    static constexpr std::pair<EChallengeId, int> unlockLevels[] = {
        {CompleteLeagueContract,             28},
        {EvolveVehicle,                      34},
        {MergeEvolutionItem,                 34},
        {DispatchHyperloop,                  18},
        {CollectCargoTerminalMaterial,       70},
        {CompleteVipContract,                12},
        {SpinOneLuckyWheel,                  5},
        {ClaimCityHallCoinsReward,           12},
        {ClaimMaterialMail,                  12},
        {UpgradeAnyEconomyOrSupportBuilding, 12},
        {CompleteAnyDailyChallenge,          8},
        {CompleteAllDailyChallenges,         8},
        {ClaimTransportPassReward,           8},
        {BuyLeagueItem,                      68},
        {GetTwoStarEvolutionItem,            64},
        {ClaimOfferFromTradeCenter,          20},
    };
    // clang-format on
    for (const auto& [challenge, level] : unlockLevels) {
        if (challenge == id) {
            return level;
        }
    }
    // A challenge that isn't listed has no gate, as with RemoveWasteDump and WatchAd.
    return 0;
}

} // namespace tramvik
