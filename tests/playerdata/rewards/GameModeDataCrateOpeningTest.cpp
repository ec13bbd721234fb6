/*
 * Checks the data behind a visit to the crate opening, built in three ways: from a list of
 * requests, from a queued vehicle and from a dynamic reward. The constructor used decides what the
 * visit allows.
 */
#include <gtest/gtest.h>

#include "playerdata/rewards/GameModeDataCrateOpening.h"

namespace tramvik {

TEST(CrateOpeningData, SeveralCratesCountDownAndTheLastEndsTheVisit) {
    CGameModeDataCrateOpening visit(ERegion::Region1,
                                    {{ERewardId::ScrewBox}, {.RewardId = ERewardId::ScrewBox, .ForAd = true}}, true);
    EXPECT_EQ(visit.Type, ECrateOpeningType::Screw);
    EXPECT_EQ(visit.AvailableRequests(), 2);
    visit.ProcessRequest();
    // Processing moves on to the next request, here the one for an ad.
    EXPECT_TRUE(visit.Request().ForAd);
    EXPECT_FALSE(visit.ShouldEnd);
    visit.ProcessRequest();
    EXPECT_EQ(visit.AvailableRequests(), 0);
}

TEST(CrateOpeningData, AQueuedVehicleIsShownWithoutASpinAndClaimedOnce) {
    const CPlayerQueuedReward reward(
        {.Vehicle = CVehicleRewardDto{EVehicleId::Petercar351}, .SourceProduct = EProductId::PopupOffers});
    // The callback refers to this counter, so it must be declared before the visit.
    int claims = 0;
    CGameModeDataCrateOpening visit(reward, ERegion::Region2, Unowned([&] { ++claims; }));
    EXPECT_EQ(visit.VehicleId, EVehicleId::Petercar351);
    // The vehicle is already known, so there is nothing to open.
    EXPECT_FALSE(visit.HasRequests());
    visit.OnRewardClaim();
    // A repeated claim must not pay out twice.
    visit.OnRewardClaim();
    EXPECT_EQ(claims, 1);
}

TEST(CrateOpeningData, ADynamicRewardsOwnRegionIsFixed) {
    const CGameModeDataCrateOpening visit(
        CPlayerDataQueuedDynamicReward{ERewardId::VehicleBox, EProductId::ChainDeal, ERegion::Region3});
    EXPECT_EQ(visit.Region, ERegion::Region3);
    // The reward names its region, so the visit takes that one and does not allow a change.
    EXPECT_FALSE(visit.VariableRegion);
    EXPECT_FALSE(visit.BackButtonWheelEnabled);
}

} // namespace tramvik
