/*
 * Holds the league table and answers questions about rank, promotion and rewards from it. The
 * constructor fills the rows in ranking order and numbers them, and the neighbour and comparison
 * methods then work on those numbers. League coin rewards combine a row's coin range with the
 * share for the final rank. The tier and player level lookups are static and do not use the table.
 */
#include "config/leagues/ConfigStaticLeagues.h"

#include "config/TableLookup.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"
#include "platform/base/OrderedSet.h"

namespace tramvik {

CConfigStaticLeagues::CConfigStaticLeagues() {
    using enum ELeague;
    constexpr EDispatcher nela = EDispatcher::Nela;
    // clang-format off
    leagues = {
        // league, {coins, dispatchers, tax bonus, warehouse}, days, daily contracts, coin cap, lock delay, stay price
        {Wood1,   {{25, 600},   {},     0.00f, 0},   3, 5, 300,  14'400, 0},
        {Wood2,   {{50, 800},   {},     0.01f, 25},  3, 5, 400,  14'400, 0},
        {Wood3,   {{75, 1000},  {},     0.02f, 50},  3, 5, 500,  14'400, 0},
        {Bronze1, {{100, 1200}, {},     0.03f, 100}, 4, 5, 600,  21'600, 50},
        {Bronze2, {{100, 1400}, {},     0.04f, 150}, 4, 5, 700,  21'600, 50},
        {Bronze3, {{100, 1600}, {},     0.05f, 200}, 4, 5, 800,  21'600, 50},
        {Silver1, {{150, 2000}, {},     0.06f, 250}, 7, 5, 1400, 50'400, 200},
        {Silver2, {{150, 2400}, {},     0.07f, 300}, 7, 5, 1600, 50'400, 200},
        {Silver3, {{150, 2800}, {},     0.08f, 350}, 7, 5, 1800, 50'400, 200},
        {Gold1,   {{200, 3400}, {nela}, 0.10f, 400}, 7, 5, 2000, 50'400, 400},
        {Gold2,   {{200, 4000}, {nela}, 0.12f, 450}, 7, 5, 2400, 50'400, 400},
        {Gold3,   {{200, 5000}, {nela}, 0.15f, 500}, 7, 5, 3000, 50'400, 400},
    };

    // Entries are a list and not a map, so SoftCurrency can appear three times with different
    // amounts.
    FreeLeagueRewards.Currencies = {
        {ECurrency::HardKey,        {5, 5}},
        {ECurrency::SoftKey,        {5, 5}},
        {ECurrency::SoftCurrency,   {100, 100}},
        {ECurrency::HardCurrency,   {2, 2}},
        {ECurrency::SoftCurrency,   {200, 200}},
        {ECurrency::SoftCurrency,   {150, 150}},
        {ECurrency::CommonScrew,    {10, 10}},
        {ECurrency::UncommonScrew,  {8, 8}},
        {ECurrency::RareScrew,      {4, 4}},
        {ECurrency::EpicScrew,      {2, 2}},
        {ECurrency::LegendaryScrew, {1, 1}},
    };
    // clang-format on
    FreeLeagueRewards.FallbackReward = {ECurrency::SoftCurrency, {150, 150}};

    // The index is the row's position, so a new league must be inserted at its place in the
    // ranking. The next and previous lookups rely on neighbouring rows having consecutive indexes.
    int index = 0;
    for (CLeagueData& league : leagues) {
        league.LeagueIndex = index++;
    }
}

const CLeagueData* CConfigStaticLeagues::GetLeague(ELeague league) const {
    return FindRow(leagues, &CLeagueData::League, league);
}

const CLeagueData* CConfigStaticLeagues::GetLeague(int index) const {
    return FindRow(leagues, &CLeagueData::LeagueIndex, index);
}

int CConfigStaticLeagues::GetLeagueIndex(ELeague league) const {
    const CLeagueData* row = GetLeague(league);
    return row ? row->LeagueIndex : -1;
}

// An unknown league has index -1 and so ranks below Wood1.
bool CConfigStaticLeagues::IsLeagueHigherOrEqualThan(ELeague currentLeague, ELeague leagueToTestAgainst) const {
    return GetLeagueIndex(currentLeague) >= GetLeagueIndex(leagueToTestAgainst);
}

const CLeagueData& CConfigStaticLeagues::GetNextLeague(ELeague rootLeague) const {
    const CLeagueData* root = GetLeague(rootLeague);
    // The check of `root` matters: an unknown league has index -1, and adding 1 would lead to the
    // lowest league instead of the highest.
    const CLeagueData* next = root ? GetLeague(root->LeagueIndex + 1) : nullptr;
    return next ? *next : leagues.back();
}

const CLeagueData& CConfigStaticLeagues::GetPreviousLeague(ELeague rootLeague) const {
    // The lowest league asks for index -1 and an unknown one for -2. Neither has a row, so both
    // end at the front of the table.
    const CLeagueData* previous = GetLeague(GetLeagueIndex(rootLeague) - 1);
    return previous ? *previous : leagues.front();
}

// Places 1 to 6 move up, 7 to 13 stay, and 14 onwards move down. Winners in Gold3 stay there,
// because the next league of the last row is that row. Demotion starts above Wood3, so place 14 in
// Bronze1 leads to Wood3, while in Wood3 the player stays.
ELeague CConfigStaticLeagues::GetLeagueAfter(ELeague league, int place) const {
    if (place <= PlayersToPromote) {
        return GetNextLeague(league).League;
    }
    const bool falls = place >= FirstFallingPlace && league > LowestLeagueFromWhichPlayerCantDemote;
    return falls ? GetPreviousLeague(league).League : league;
}

std::vector<ELeague> CConfigStaticLeagues::GetAllLeagues() const {
    return SelectColumn(leagues, &CLeagueData::League, [](const CLeagueData&) { return true; });
}

std::vector<EDispatcher> CConfigStaticLeagues::GetAllLeagueRewardDispatchers() const {
    // Several Gold rows name the same dispatcher; collecting them in a set lists it once.
    OrderedSet<EDispatcher> dispatchers;
    for (const CLeagueData& league : leagues) {
        dispatchers.AddRange(league.Reward.Dispatchers);
    }
    return dispatchers.ToVector();
}

// Works on the numeric value of the enum, not on the table, and needs the leagues numbered without
// gaps from 1. The number 6 gives (6 + 2) / 3 - 1 = 1 and (6 - 1) % 3 = 2, the last step of the
// second tier.
std::pair<int, int> CConfigStaticLeagues::GetIndexes(ELeague league) {
    constexpr int stepsPerTier = 3;
    const int number = ToUnderlying(league);
    return {(number + stepsPerTier - 1) / stepsPerTier - 1, (number - 1) % stepsPerTier};
}

// Interpolates within the league's range and rounds up to the next multiple of 25. Rank 3 in Wood1
// has a share of 0.6: 25 + 345 = 370, which becomes 375. The range ends in the table are multiples
// of 25, so rounding up does not exceed the maximum. The winner is rank 0 here but place 1 in
// GetLeagueAfter.
int CConfigStaticLeagues::GetLeagueCoinReward(int rank, ELeague league) const {
    constexpr int coinStep = 25;
    const SMinMax& range = RequireRow(GetLeague(league), league).Reward.LeagueCoins;
    const float share = LeagueRewardDistribution.at(rank);
    const int coins = range.min + CMath::FloorToInt(share * static_cast<float>(range.max - range.min));
    return (coins + coinStep - 1) / coinStep * coinStep;
}

const CPlayerLevelTier& CConfigStaticLeagues::GetPlayerLevelsTier(int playerLevel) {
    // Static storage is required because the method returns a reference into this array.
    static constexpr std::array<CPlayerLevelTier, 5> tiers{{{0, 20}, {100, 25}, {150, 30}, {200, 35}, {250, 40}}};
    // Each band includes its own unlock level and ends before the next one: level 99 gets a range
    // of 20, level 100 gets 25. The last band has no upper end and is returned after the loop.
    for (std::size_t i = 0; i + 1 < tiers.size(); ++i) {
        if (playerLevel >= tiers[i].UnlockLevel && playerLevel < tiers[i + 1].UnlockLevel) {
            return tiers[i];
        }
    }
    return tiers.back();
}

} // namespace tramvik
