/*
 * Fills the table of weekend bonus sizes once, at construction. The type of each value picks the
 * variant alternative that its row holds, and so the only `T` with which `GetBonus` finds it.
 */
#include "config/bonuses/ConfigStaticBoosters.h"

namespace tramvik {

template <class T> void CConfigStaticBoosters::AddWeekendMiniEventBonus(EWeekendEventBonus id, T value) {
    weekendBonuses.Add(id, CWeekendMiniEventBonusValue<T>{id, value});
}

CConfigStaticBoosters::CConfigStaticBoosters() {
    using enum EWeekendEventBonus;
    AddWeekendMiniEventBonus(HigherBuildingsInConstructionLimit, 1);
    // The suffix is needed: a plain 0.3 would deduce double, which the variant cannot hold.
    AddWeekendMiniEventBonus(FasterBuildingUpgrade, 0.3f);
    AddWeekendMiniEventBonus(FasterProductionInFactories, 0.5f);
    AddWeekendMiniEventBonus(FasterProductionInMail, 0.5f);
    AddWeekendMiniEventBonus(MoreScrewsFromVehicles, 0.2f);
    AddWeekendMiniEventBonus(FasterMailDelivery, 120);
    AddWeekendMiniEventBonus(FreeDispatcher, EDispatcher::Wendy);
    AddWeekendMiniEventBonus(FasterDiscard, 600);
    AddWeekendMiniEventBonus(BonusMailRewards, 1);
    AddWeekendMiniEventBonus(ReducedHyperloop, 21'600);
    AddWeekendMiniEventBonus(MoreXp, 2.0f);
}

} // namespace tramvik
