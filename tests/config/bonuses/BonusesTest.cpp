/*
 * Checks the limits of ad placements and the typed lookup of weekend bonuses in the static config.
 */
#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticAds.h"
#include "config/bonuses/ConfigStaticBoosters.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

TEST(Bonuses, EveryAdPlacementHasItsLimits) {
    const auto& ads = CConfigStatic::Ads();
    // Only None may lack an entry, so a newly added placement fails here until it has its limits.
    for (const EAdType placement : EnumValues<EAdType>()) {
        EXPECT_EQ(ads[placement] != nullptr, placement != EAdType::None) << EnumName(placement);
    }
    EXPECT_EQ(ads[EAdType::LuckyWheel]->maxDailyCount, 6);
    EXPECT_EQ(ads.GetAdForSpecialItem(ESpecialItemType::Evolution), EAdType::None);
}

TEST(Bonuses, AWeekendBonusIsFoundOnlyUnderItsOwnType) {
    const auto& boosters = CConfigStatic::Boosters();
    // The type in angle brackets must match the bonus. MoreXp holds a float, so asking for an int
    // gives null and not a converted 2, and callers have to check for that.
    EXPECT_EQ(boosters.GetBonus<float>(EWeekendEventBonus::MoreXp)->Value, 2.0f);
    EXPECT_EQ(boosters.GetBonus<EDispatcher>(EWeekendEventBonus::FreeDispatcher)->Value, EDispatcher::Wendy);
    EXPECT_EQ(boosters.GetBonus<int>(EWeekendEventBonus::MoreXp), nullptr);
    EXPECT_EQ(boosters.GetBonus<int>(EWeekendEventBonus::TokenFrenzy), nullptr);
}

} // namespace
} // namespace tramvik
