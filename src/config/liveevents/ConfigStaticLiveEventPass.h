#pragma once

#include "config/passes/PassItem.h"
#include "platform/base/OrderedMap.h"
#include "protocol/ids/LiveEventOrderIndex.h"

#include <vector>

namespace tramvik {

/// The pass of a live event: a free and a premium track, whose tiers a run of the event may replace.
class CConfigStaticLiveEventPass {
public:
    CConfigStaticLiveEventPass(const std::vector<SPassTierRow>& tiers, std::vector<ERewardId> extraRewards);

    int RewardsCount() const;
    int ExtraRewardsCount() const;
    /// Tiers count from 0.
    const CEventPassItem& GetFreeItemAt(int index, ELiveEventOrderIndex run) const;
    const CEventPassItem& GetPremiumItemAt(int index, ELiveEventOrderIndex run) const;

    /// In each of these, the free items come before the premium ones.
    std::vector<const CEventPassItem*> AllItems() const;
    std::vector<const CEventPassItem*> AllOverrides() const;
    std::vector<const CEventPassItem*> GetItemOverrides(ELiveEventOrderIndex run) const;

    /// These throw when the run has already replaced the tier.
    void SetFreeItemOverride(int index, ELiveEventOrderIndex run, CEventPassItem item);
    void SetPremiumItemOverride(int index, ELiveEventOrderIndex run, CEventPassItem item);

    /// One for each extra tier after the last regular one.
    std::vector<ERewardId> ExtraRewards;

private:
    struct STrack {
        std::vector<CEventPassItem> items;
        OrderedMap<ELiveEventOrderIndex, OrderedMap<int, CEventPassItem>> overrides;

        const CEventPassItem& At(int index, ELiveEventOrderIndex run) const;
    };

    STrack free;
    STrack premium;
};

} // namespace tramvik
