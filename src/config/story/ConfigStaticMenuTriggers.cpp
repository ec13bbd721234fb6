/*
 * Keeps the registered pairs of contract and trigger in one set for plain triggers and one set per
 * A/B variant, and answers whether a pair is registered.
 */
#include "config/story/ConfigStaticMenuTriggers.h"

namespace tramvik {

bool CConfigStaticMenuTriggers::IsReadyToTrigger(EStoryContract storyContract, EMenuTriggers menuTrigger) const {
    return triggersDbNonVariant.contains({storyContract, menuTrigger});
}

bool CConfigStaticMenuTriggers::IsReadyToTriggerABVariant(EStoryContract storyContract, EMenuTriggers menuTrigger,
                                                          int abTestVariant) const {
    // One AddTriggerAbTested call makes a trigger A/B tested for all contracts, not just for the
    // one it named.
    if (!abTestedTriggers.contains(menuTrigger)) {
        return IsReadyToTrigger(storyContract, menuTrigger);
    }
    // A variant without rows, such as 3, gives false; find adds no empty set for it, as operator[]
    // would.
    const auto variant = triggersDbByVariant.find(abTestVariant);
    return variant != triggersDbByVariant.end() && variant->second.contains({storyContract, menuTrigger});
}

void CConfigStaticMenuTriggers::AddTrigger(EStoryContract storyContract, EMenuTriggers triggerId) {
    triggersDbNonVariant.emplace(storyContract, triggerId);
}

void CConfigStaticMenuTriggers::AddTriggerAbTested(EStoryContract storyContract, EMenuTriggers triggerId,
                                                   int abTestVariant) {
    abTestedTriggers.insert(triggerId);
    triggersDbByVariant[abTestVariant].emplace(storyContract, triggerId);
}

} // namespace tramvik
