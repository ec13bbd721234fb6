/*
 * Checks how requests fill themselves on construction and how mergeable ones absorb a later
 * request. Providers registered statically on the base request supply time, platform and errors,
 * while objects made by the registry for decoding stay blank. Merging goes through one interface:
 * most requests append their records, and a few sum or replace values, so those have tests of
 * their own.
 */
#include "protocol/codec/HitRegistry.h"
#include "protocol/hits/BaseRequestData.h"
#include "support/protocol/SampleHits.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

using testing::ElementsAre;

// One object serves as all three providers, and the counter tells how often errors were asked for.
struct CountingProviders : ITimeProvider, IPlatformProvider, IErrorMessageProvider {
    std::int64_t GetTime() const override { return 1234; }
    EPlatform GetPlatform() const override { return EPlatform::Android; }
    // The counter is raised before it is copied, so the first report carries 1.
    Nullable<CErrorMessages> GetErrors() override { return CErrorMessages{.ErrorsCount = ++reports}; }

    int reports = 0;
};

TEST(Requests, PickUpTheClientsValuesUnlessTheyAreMadeToBeFilled) {
    const auto providers = std::make_shared<CountingProviders>();
    CBaseRequestData::SetVersion("1.2");
    // The setters act on the class, not on a request, so they must run before the request under
    // test is built, and they also affect requests built later in the same process.
    CBaseRequestData::SetTimeProvider(providers);
    CBaseRequestData::SetPlatformProvider(providers);
    CBaseRequestData::SetErrorsProvider(providers);

    // This object is built first on purpose for the count below: had it collected errors too, the
    // real request would report 2 instead of 1.
    const auto empty = CConfigIncomingDataPreparer::GetIncomingEmptyHit(EHit::ClaimLevelRequest);
    const CHitClaimLevelRequest request(false);

    EXPECT_EQ(dynamic_cast<CHitRequestBase&>(*empty).GameVersion, "");
    EXPECT_EQ(request.GameVersion, "1.2");
    EXPECT_EQ(request.ClientTime, 1234);
    EXPECT_EQ(request.Platform, EPlatform::Android);
    EXPECT_EQ(request.Errors->ErrorsCount, 1);
    EXPECT_FALSE(request.DoCheckDataConsistencyBeforeResponseArrived);
}

TEST(Requests, TheMergeableOnesHaveTheirDelays) {
    std::map<int, int> delays;
    for (const EHit type : EnumValues<EHit>()) {
        const auto hit = CConfigIncomingDataPreparer::GetIncomingEmptyHit(type);
        // The cast yields null both for a type without a class and for a hit that cannot be
        // merged, so neither enters the map.
        if (const auto* mergeable = dynamic_cast<IMultiHit*>(hit.get())) {
            delays[ToUnderlying(type)] = mergeable->MultiHitDelay();
        }
    }
    // Keys are the numeric hit types and values their delays; 18, for example, has 4. Making
    // another request mergeable, or changing a delay, has to be matched here.
    const std::map<int, int> expected{{14, 3},  {16, 4},  {18, 4},  {20, 2},  {26, 3}, {30, 3}, {32, 3},
                                      {34, 3},  {36, 3},  {62, 3},  {70, 4},  {80, 2}, {97, 2}, {118, 4},
                                      {259, 3}, {285, 3}, {297, 2}, {299, 4}, {313, 2}};
    EXPECT_EQ(delays, expected);
}

/// Merges a later request that differs in every member, and whose list repeats a record of the first one.
template <class Request, class Item> void ExpectOnlyAppends(std::vector<Item> Request::* list) {
    Request first;
    Request later;
    SampleFiller filler(2);
    filler.Fill(first);
    filler.Fill(later);
    (later.*list).push_back((first.*list).front());
    // The copy must be taken before merging, because MergeHits changes the first request in place.
    // The repeated record is expected twice, since appending does not remove duplicates.
    Request expected = first;
    (expected.*list).insert((expected.*list).end(), (later.*list).begin(), (later.*list).end());

    static_cast<IMultiHit&>(first).MergeHits(later);

    // Comparing the JSON covers the members that are written out, so a merge that also took over,
    // say, a later time would fail.
    EXPECT_EQ(HitToJson(first), HitToJson(expected));
}

// Both template arguments are deduced from the member pointer, so a further request that only
// appends needs just one more line. A request that sums or replaces does not belong here.
TEST(Merging, MostRequestsAppendAndChangeNothingElse) {
    ExpectOnlyAppends(&CHitGoForMaterialRequest::GoForMaterialRecords);
    ExpectOnlyAppends(&CHitDispatcherCollectMaterialRequest::Records);
    ExpectOnlyAppends(&CHitDispatcherSpeedupRequest::SpeedupRecords);
    ExpectOnlyAppends(&CHitVehicleUpgradeRequest::Records);
    ExpectOnlyAppends(&CHitGoForContractRequest::GoForContractRecords);
    ExpectOnlyAppends(&CHitFactoryMakeMaterialRequest::MakeMaterialRecords);
    ExpectOnlyAppends(&CHitFactorySpeedupRequest::FactorySpeedupRecords);
    ExpectOnlyAppends(&CHitFactoryCollectRequest::CollectMaterialRecords);
    ExpectOnlyAppends(&CHitContractsSeenRequest::SeenContracts);
    ExpectOnlyAppends(&CHitDestroyMaterialRequest::Records);
    ExpectOnlyAppends(&CHitClaimPostalPackagesRequest::Records);
    ExpectOnlyAppends(&CHitSpecialOfferSeenRequest::Records);
    ExpectOnlyAppends(&CHitClaimMiningSlotRequest::Records);
    ExpectOnlyAppends(&CHitTraderOfferSeenRequest::Records);
    ExpectOnlyAppends(&CHitDeliveryNegotiationReturnAttemptMaterialRequest::Records);
    // Merging requests of different classes throws instead of being ignored, so callers must match
    // the types first.
    EXPECT_THROW(CHitVehicleUpgradeRequest().MergeHits(CHitDestroyMaterialRequest()), std::bad_cast);
}

TEST(Merging, FactoryUpgradesAreSummedByFactory) {
    CHitFactoryUpgradeRequest request(EFactoryBuildingId::SmeltFactory, 1, 100);
    request.MergeHits(CHitFactoryUpgradeRequest(EFactoryBuildingId::ForgeFactory, 1, 101));
    // The factory is already listed, so 1 + 2 gives 3 in its old place, and the first record's
    // last value, 100, stays instead of 102. An unlisted factory is appended.
    request.MergeHits(CHitFactoryUpgradeRequest(EFactoryBuildingId::SmeltFactory, 2, 102));

    EXPECT_THAT(request.FactoryUpgradeRecords,
                ElementsAre(testing::FieldsAre(EFactoryBuildingId::SmeltFactory, 3, 100),
                            testing::FieldsAre(EFactoryBuildingId::ForgeFactory, 1, 101)));
}

TEST(Merging, MaterialPurchasesAreSummedByMaterialAndAdvert) {
    CHitBuyMaterialRequest request(EMaterialId::Coal, 5, EAdType::None, true);
    request.MergeHits(CHitBuyMaterialRequest(EMaterialId::Coal, 3, EAdType::BuyMaterial, true));
    request.MergeHits(CHitBuyMaterialRequest(EMaterialId::Steel, 1, EAdType::None, true));
    // Material and advert form the key and the flag does not: this adds 2 to the first record's 5
    // for a total of 7, and the first record's true stays. Coal bought with another advert type
    // keeps its own record of 3.
    request.MergeHits(CHitBuyMaterialRequest(EMaterialId::Coal, 2, EAdType::None, false));

    EXPECT_THAT(request.Records, ElementsAre(testing::FieldsAre(EMaterialId::Coal, 7, EAdType::None, true),
                                             testing::FieldsAre(EMaterialId::Coal, 3, EAdType::BuyMaterial, true),
                                             testing::FieldsAre(EMaterialId::Steel, 1, EAdType::None, true)));
}

TEST(Merging, SafeDiscoveriesSumTheirToolsAndKeepEveryCell) {
    using Request = CHitDiscoverSafesMiniGameCellRequest;
    constexpr ECurrency OneTool = ECurrency::SoftKey;
    constexpr ECurrency OtherTool = ECurrency::HardKey;
    // No tool was used for this cell, so it adds a record but no entry to UsedBoosters. The later
    // ones sum to 2 + 1 for one tool and 1 for the other.
    Request request({.PosX = 0}, {});
    request.MergeHits(Request({.PosX = 1}, {OneTool, 2}));
    request.MergeHits(Request({.PosX = 2}, {OtherTool, 1}));
    request.MergeHits(Request({.PosX = 3}, {OneTool, 1}));

    EXPECT_THAT(request.UsedBoosters, ElementsAre(SCurrency{OneTool, 3}, SCurrency{OtherTool, 1}));
    // Stops the test on a wrong count, because back() on an empty list is undefined.
    ASSERT_EQ(request.Records.size(), 4u);
    EXPECT_EQ(request.Records.back().PosX, 3);
}

TEST(Merging, PlacementsTakeTheLatestHint) {
    using Request = CHitDeliveryNegotiationAttemptAddNewMaterialsRequest;
    Request request({EMaterialId::Coal, 0, 100}, 1);
    // The records are appended, but the slot index is a single value, so the later 2 replaces 1.
    request.MergeHits(Request({EMaterialId::Steel, 1, 101}, 2));

    EXPECT_EQ(request.TargetCheckSlotIndex, 2);
    EXPECT_THAT(request.Records, ElementsAre(testing::FieldsAre(EMaterialId::Coal, 0, 100),
                                             testing::FieldsAre(EMaterialId::Steel, 1, 101)));
}

} // namespace
} // namespace tramvik
