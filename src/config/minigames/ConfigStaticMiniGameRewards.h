#pragma once

#include "platform/base/OrderedMap.h"
#include "protocol/ids/LiveEventOrderIndex.h"
#include "protocol/ids/RewardId.h"

#include <optional>
#include <vector>

namespace tramvik {

/// The reward track of a mini-game. Position 0 pays tier 1; a run of the event may replace positions.
class CConfigStaticMiniGameRewards {
public:
    explicit CConfigStaticMiniGameRewards(std::vector<ERewardId> rewards) : baseRewards(std::move(rewards)) {}

    int RewardCount() const;
    ERewardId GetReward(ELiveEventOrderIndex run, int index) const;
    std::optional<ERewardId> TryGetOverrideReward(ELiveEventOrderIndex run, int index) const;
    /// In the order in which they were set.
    std::vector<ERewardId> GetRewardOverrides(ELiveEventOrderIndex run) const;
    /// Throws when the run has already replaced the position.
    void SetOverrideReward(ELiveEventOrderIndex run, int index, ERewardId overrideReward);

    /// The rewards of the tiers after the track; empty when the game ends with it.
    std::vector<ERewardId> InfinityRewards;

private:
    std::vector<ERewardId> baseRewards;
    OrderedMap<ELiveEventOrderIndex, OrderedMap<int, ERewardId>> overrideRewards;
};

} // namespace tramvik
