#pragma once

#include "config/liveevents/LiveEventChallengesCategory.h"

namespace tramvik {

/// The challenges that all live events share.
class CConfigStaticLiveEventChallenges {
public:
    /// Ranges of completed challenges.
    static constexpr SMinMax EasyLevels{0, 20};
    static constexpr SMinMax MediumLevels{20, 60};
    static constexpr SMinMax HardLevels{60, 120};
    static constexpr SMinMax VeryHardLevels{120, -1};
    static constexpr CEventChallengeData FirstPremiumChallenge{EChallengeDifficulty::Easy,
                                                               EChallengeId::RemoveWasteDump, SMinMax(1)};

    /// From the easiest category to the hardest, not yet shuffled.
    static std::vector<CLiveEventChallengesCategory> MakeCategories();
};

} // namespace tramvik
