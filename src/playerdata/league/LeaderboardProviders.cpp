#include "playerdata/league/LeaderboardProviders.h"

#include <algorithm>

namespace tramvik {

const CConfigStaticLeaderboardReward* ILeaderboardDataProvider::GetRewardForLeaderboardPosition(int position,
                                                                                                bool& isLast) const {
    const auto bands = GetLeaderboardRewards();
    const auto band = std::ranges::find_if(bands, [&](const auto& each) { return each.ContainsTier(position); });
    isLast = band != bands.end() && band + 1 == bands.end();
    return band != bands.end() ? &*band : nullptr;
}

} // namespace tramvik
