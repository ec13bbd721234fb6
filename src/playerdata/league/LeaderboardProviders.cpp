#include "playerdata/league/LeaderboardProviders.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

#include <algorithm>

namespace tramvik {

const CConfigStaticLeaderboardReward* ILeaderboardDataProvider::GetRewardForLeaderboardPosition(int position,
                                                                                                bool& isLast) const {
    const auto bands = GetLeaderboardRewards();
    const auto band = std::ranges::find_if(bands, [&](const auto& each) { return each.ContainsTier(position); });
    isLast = band != bands.end() && band + 1 == bands.end();
    return band != bands.end() ? &*band : nullptr;
}

void ILeaderboardDataProvider::AddRewardCurrencies(const CPlayerDataManagerFacade& player,
                                                   const RewardPlaces& places) const {
    bool isLast = false;
    const auto* band = GetRewardForLeaderboardPosition(GetMyPositionIndexInLeaderboard(), isLast);
    for (const ERewardId reward : band ? band->Rewards : std::vector<ERewardId>()) {
        const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
        if (bundle && bundle->HasCurrencyReward()) {
            const ERegion region = player.Progress->HighestUnlockedRegion();
            player.Currency->AddCurrencyAmount(bundle->reward.front().GetModifiedCurrency(region, false),
                                               places.GetOr(reward));
        }
    }
}

} // namespace tramvik
