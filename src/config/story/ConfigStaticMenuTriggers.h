#pragma once

#include "platform/base/Enum.h"
#include "protocol/ids/StoryContract.h"

#include <map>
#include <set>
#include <utility>

namespace tramvik {

TRAMVIK_ENUM(EMenuTriggers, int, None = 0, RateUs = 1, NativeRateUs = 2, SaveProgress = 3, PermitNotifications = 4)

/// Says which finished story contract brings up which one-off prompt.
class CConfigStaticMenuTriggers {
public:
    CConfigStaticMenuTriggers();

    /// Never true for an A/B-tested trigger (RateUs).
    bool IsReadyToTrigger(EStoryContract storyContract, EMenuTriggers menuTrigger) const;
    /// Ignores the variant for a trigger that is not A/B tested.
    bool IsReadyToTriggerABVariant(EStoryContract storyContract, EMenuTriggers menuTrigger, int abTestVariant) const;

private:
    using Triggers = std::set<std::pair<EStoryContract, EMenuTriggers>>;

    void AddTrigger(EStoryContract storyContract, EMenuTriggers triggerId);
    void AddTriggerAbTested(EStoryContract storyContract, EMenuTriggers triggerId, int abTestVariant);

    std::map<int, Triggers> triggersDbByVariant;
    Triggers triggersDbNonVariant;
    std::set<EMenuTriggers> abTestedTriggers;
};

} // namespace tramvik
