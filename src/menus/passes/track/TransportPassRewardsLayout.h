#pragma once

#include "protocol/ids/RewardId.h"
#include "ui/widgets/lists/UiPooledLayout.h"

#include <string>

namespace tramvik {

/// One reward of one tier, as its tile shows it.
struct CTransportPassRewardData {
    /// Whether the player may take it now. `premiumEnabled` is the pass's.
    bool IsClaimable(bool premiumEnabled) const { return Reached && !ClaimedFree && (IsFree || premiumEnabled); }

    /// From 0.
    int TierNumber = 0;
    ERewardId Reward{};
    /// By the train, which may still be on its way.
    bool Reached = false;
    /// In either way.
    bool ClaimedFree = false;
    /// Doubled by a video.
    bool ClaimedAd = false;
    bool IsFree = true;
    std::string Guid;
    bool CanBeDoubled = false;
    /// The tile that shows it next plays its claim, once.
    bool AnimateClaim = false;
};

/// Both rewards of one tier.
struct CTransportPassLineData final : CUiPoolData {
    CTransportPassRewardData Free;
    /// May be without a reward.
    CTransportPassRewardData Premium;
};

/// The lines of a pass's track. Its templates are for a plain line, one with two special rewards, and one whose
/// premium reward alone is special.
class CTransportPassRewardsLayout final : public CUiPooledLayout<CTransportPassLineData> {};

} // namespace tramvik
