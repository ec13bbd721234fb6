/*
 * Looks up mini-game rewards in a base track, over which each run of the event can lay its own
 * replacements by position.
 */
#include "config/minigames/ConfigStaticMiniGameRewards.h"

#include "platform/base/Lists.h"

namespace tramvik {

int CConfigStaticMiniGameRewards::RewardCount() const {
    return CountOf(baseRewards);
}

// The base reward is read even when an override exists, so an index outside the track throws
// either way, and an override can't lengthen the track.
ERewardId CConfigStaticMiniGameRewards::GetReward(ELiveEventOrderIndex run, int index) const {
    return TryGetOverrideReward(run, index).value_or(baseRewards.at(index));
}

std::optional<ERewardId> CConfigStaticMiniGameRewards::TryGetOverrideReward(ELiveEventOrderIndex run, int index) const {
    const auto* ofRun = overrideRewards.Find(run);
    const ERewardId* reward = ofRun ? ofRun->Find(index) : nullptr;
    return reward ? std::optional(*reward) : std::nullopt;
}

std::vector<ERewardId> CConfigStaticMiniGameRewards::GetRewardOverrides(ELiveEventOrderIndex run) const {
    const auto* ofRun = overrideRewards.Find(run);
    return ofRun ? ofRun->Values() : std::vector<ERewardId>();
}

// The run's own map is created by its first override.
void CConfigStaticMiniGameRewards::SetOverrideReward(ELiveEventOrderIndex run, int index, ERewardId overrideReward) {
    overrideRewards[run].Add(index, overrideReward);
}

} // namespace tramvik
