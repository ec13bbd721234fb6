#include "sandbox/rewards/Seasons.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/base/Lists.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

void PayOut(CTurn& turn, ESeason ended, std::span<const ECurrency> goingToo) {
    std::vector<SGrant> won;
    turn.Raise(&SFeature::onSeasonEnd, ended, won);
    const auto isShown = [&](const SGrant& grant) {
        const auto* bundle = CConfigStatic::Rewards()[grant.reward].As<CRewardConstant>();
        return !bundle || !bundle->HasCurrencyReward() || !Contains(goingToo, bundle->reward.front().currency);
    };
    const auto hidden = std::ranges::stable_partition(won, isShown);
    for (const SGrant& grant : hidden) {
        GrantAtOnce(turn, grant);
    }
    QueueTogether(turn, std::span(won.begin(), hidden.begin()));
    if (hidden.begin() != won.begin()) {
        AnnounceQueue(turn);
    }
}

} // namespace tramvik::sandbox
