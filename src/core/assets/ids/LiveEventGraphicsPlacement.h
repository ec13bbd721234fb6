#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// Where one of a live event's pictures is shown.
// clang-format off
TRAMVIK_ENUM(ELiveEventGraphicsPlacement, int,
    None = 0,
    MainMenuButton = 1,
    TokenL = 2,
    Title = 3,
    ChallengesBg = 4,
    TokenM = 5,
    RewardsGrid = 6,
    SpecialRewardBg = 7,
    SideBarBg = 8,
    RewardsBg = 9,
    RewardsGlow = 10,
    ExtraRewardsBg = 11,
    ExtraRewardsSliderBg = 12)
// clang-format on

} // namespace tramvik
