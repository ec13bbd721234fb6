/*
 * Computes what a finished league contract pays and how many such contracts a region may show. A
 * reward combines experience, league points and one currency entry. The material's difficulty
 * multiplier scales the first two, while the currency depends on the league and on how many
 * contracts were already completed that day.
 */
#include "config/contracts/ConfigStaticLeagueContract.h"

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/profile/ConfigStaticProfile.h"
#include "engine/math/Math.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"

namespace tramvik {

namespace {

// The count excludes the contract being paid: with a limit of 5, counts 0 to 4 earn coins and
// count 5 gets soft keys. A limit of 0 never reaches the division as long as the count is not
// negative.
SCurrency GetLeagueContractPay(const CLeagueData& league, int todayCompletedContractsCount) {
    if (todayCompletedContractsCount < league.MaxDailyRewardedContracts) {
        return {ECurrency::LeagueCoin, league.MaxDailyCoinReward() / league.MaxDailyRewardedContracts};
    }
    return {ECurrency::SoftKey, SMinMax(3, 7).Value()};
}

} // namespace

int CConfigStaticLeagueContract::GetMaxContractsCount(ERegion region, int playerLevel) const {
    // The base method has the same name and is hidden by this overload, so it must be called with
    // its class name.
    return playerLevel < CConfigStaticLeagues::UnlockLevel ? 0
                                                           : CConfigStaticContractBase::GetMaxContractsCount(region);
}

bool CConfigStaticLeagueContract::IsPositionDefined(EContractPosition position) const {
    return PositionConfigs.Contains(position);
}

SLeagueContractReward CConfigStaticLeagueContract::GetReward(float leagueLevel, int playerLevel, ELeague leagueId,
                                                             int todayCompletedContractsCount,
                                                             EObtainingDifficultyMaterial difficultyMaterial) {
    const CLeagueData* league = CConfigStatic::Leagues().GetLeague(leagueId);
    if (!league) {
        throw Exception(Format("League {0} pays no contracts", leagueId));
    }
    const float multiplier = GetDifficultyMaterialMultiplier(difficultyMaterial);
    // League level 0 gives a share of 0.4, level 2 gives 0.6 and level 4 gives 0.8 of the
    // experience base for the player's level.
    const float xpShare = CMath::Lerp(0.4f, 0.8f, leagueLevel * 0.25f);
    const auto baseXp = static_cast<float>(CConfigStatic::Profile().GetXpNeedPerContract(playerLevel));
    return {
        .Xp = CMath::FloorToInt(multiplier * (xpShare * baseXp)),
        .LeaguePoints = GetRandomLeaguePoints(difficultyMaterial),
        .Currencies = {GetLeagueContractPay(*league, todayCompletedContractsCount)},
    };
}

int CConfigStaticLeagueContract::GetRandomLeaguePoints(EObtainingDifficultyMaterial materialDifficulty) {
    constexpr float lpPointPerContract = 50.0f;
    // A multiplier of 1 gives 50 points, and 1.5 would give 75.
    return CMath::RoundToInt(GetDifficultyMaterialMultiplier(materialDifficulty) * lpPointPerContract);
}

} // namespace tramvik
