/*
 * Stores the two reward tracks of an event pass and answers lookups by tier and run. The
 * constructor fills in the base items, the setters add replacements keyed by run and then by tier,
 * and a lookup tries the replacement first and the base item second. The listing methods hand out
 * pointers into this storage, so the pointers must not outlive the pass.
 */
#include "config/liveevents/ConfigStaticLiveEventPass.h"

#include "platform/base/Lists.h"

namespace tramvik {

CConfigStaticLiveEventPass::CConfigStaticLiveEventPass(const std::vector<SPassTierRow>& tiers,
                                                       std::vector<ERewardId> extraRewards)
    : ExtraRewards(std::move(extraRewards)) {
    // Both tracks get one item per row and so keep the same length, which lets RewardsCount()
    // count the free track alone.
    for (const SPassTierRow& tier : tiers) {
        free.items.push_back(tier.FreeItem());
        premium.items.push_back(tier.PremiumItem());
    }
}

const CEventPassItem& CConfigStaticLiveEventPass::STrack::At(int index, ELiveEventOrderIndex run) const {
    // A run without replacements, or one that left this tier alone, falls through to the base
    // item, where at() throws for an index outside the track. A replacement is returned without
    // that check.
    const auto* ofRun = overrides.Find(run);
    const CEventPassItem* replacement = ofRun ? ofRun->Find(index) : nullptr;
    return replacement ? *replacement : items.at(index);
}

int CConfigStaticLiveEventPass::RewardsCount() const {
    return CountOf(free.items);
}

int CConfigStaticLiveEventPass::ExtraRewardsCount() const {
    return CountOf(ExtraRewards);
}

const CEventPassItem& CConfigStaticLiveEventPass::GetFreeItemAt(int index, ELiveEventOrderIndex run) const {
    return free.At(index, run);
}

const CEventPassItem& CConfigStaticLiveEventPass::GetPremiumItemAt(int index, ELiveEventOrderIndex run) const {
    return premium.At(index, run);
}

std::vector<const CEventPassItem*> CConfigStaticLiveEventPass::AllItems() const {
    std::vector<const CEventPassItem*> all;
    for (const STrack* track : {&free, &premium}) {
        for (const CEventPassItem& item : track->items) {
            all.push_back(&item);
        }
    }
    return all;
}

std::vector<const CEventPassItem*> CConfigStaticLiveEventPass::AllOverrides() const {
    std::vector<const CEventPassItem*> all;
    for (const STrack* track : {&free, &premium}) {
        // A tier replaced in two runs is listed twice, once for each run.
        for (const auto& [run, ofRun] : track->overrides) {
            for (const auto& [index, item] : ofRun) {
                all.push_back(&item);
            }
        }
    }
    return all;
}

std::vector<const CEventPassItem*> CConfigStaticLiveEventPass::GetItemOverrides(ELiveEventOrderIndex run) const {
    std::vector<const CEventPassItem*> all;
    for (const STrack* track : {&free, &premium}) {
        // A run that replaced nothing adds nothing, so the result may be empty.
        if (const auto* ofRun = track->overrides.Find(run)) {
            for (const auto& [index, item] : *ofRun) {
                all.push_back(&item);
            }
        }
    }
    return all;
}

void CConfigStaticLiveEventPass::SetFreeItemOverride(int index, ELiveEventOrderIndex run, CEventPassItem item) {
    free.overrides[run].Add(index, std::move(item));
}

void CConfigStaticLiveEventPass::SetPremiumItemOverride(int index, ELiveEventOrderIndex run, CEventPassItem item) {
    premium.overrides[run].Add(index, std::move(item));
}

} // namespace tramvik
