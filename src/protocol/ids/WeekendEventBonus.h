#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The game-wide bonuses of a weekend mini-event.
TRAMVIK_ENUM(EWeekendEventBonus, int,
    None = 0,
    MoreScrewsFromVehicles = 1,
    ReducedHyperloop = 2,
    FreeDispatcher = 3,
    FasterDiscard = 4,
    MoreXp = 5,
    TokenFrenzy = 6,
    FasterBuildingUpgrade = 7,
    FasterProductionInFactories = 8,
    FastTrack = 9,
    HigherBuildingsInConstructionLimit = 10,
    FasterProductionInMail = 11,
    FasterMailDelivery = 12,
    BonusMailRewards = 13)

} // namespace tramvik
