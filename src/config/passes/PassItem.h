#pragma once

#include "protocol/ids/RewardId.h"

#include <vector>

namespace tramvik {

/// What one tier of a pass gives on one track.
struct CTransportPassItem {
    std::vector<ERewardId> Rewards;
    /// Whether watching an ad doubles it.
    bool CanBeDoubled = false;
};

/// A tier of the league, live-event and mini-game passes.
struct CEventPassItem : CTransportPassItem {
    /// Highlighted on the track.
    bool IsSpecialReward = false;
    bool ShowInPreview = false;
};

/// How the rows of a pass spell the flags of an item.
TRAMVIK_FLAGS(EPassItemFlags, int, Plain = 0, Doubled = 1, Special = 2, Preview = 4)

/// One tier as the rows of a pass write it.
struct SPassTierRow {
    ERewardId freeReward;
    EPassItemFlags freeFlags;
    ERewardId premiumReward;
    EPassItemFlags premiumFlags;

    CEventPassItem FreeItem() const;
    CEventPassItem PremiumItem() const;
};

CEventPassItem MakePassItem(ERewardId reward, EPassItemFlags flags);

} // namespace tramvik
