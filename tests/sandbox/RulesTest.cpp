/*
 * Sends requests that break a rule of the game, next to the ones that keep it, and checks that the
 * server tells them apart. Most tests connect with a preset, adjust stock or balance through the
 * rig, and then alternate ExpectRefused with client.Send, so the order of the steps is part of
 * each test. Time passes only where a test calls client.Wait, which takes seconds. The crate test
 * alone needs no server and works on a turn of its own.
 */
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "platform/json/Json.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/city/BuildingHits.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/codec/HitRegistry.h"
#include "protocol/contracts/ContractHits.h"
#include "protocol/contracts/DispatchHits.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/materials/MaterialHits.h"
#include "protocol/profile/ProgressHits.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/vehicles/VehicleHits.h"
#include "sandbox/account/NewPlayer.h"
#include "sandbox/player/Records.h"
#include "sandbox/progress/Tutorials.h"
#include "sandbox/rewards/CrateDraws.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"
#include "support/sandbox/WireClient.h"

#include <source_location>

namespace tramvik::sandbox {
namespace {

class SandboxRules : public testing::Test, public SandboxRig {
protected:
    /// The request is refused, and the stored player stays as they were.
    template <class Request>
    void ExpectRefused(Request request, std::source_location where = std::source_location::current()) {
        const testing::ScopedTrace trace(where.file_name(), static_cast<int>(where.line()), "");
        // Comparing the whole player as JSON catches a change in any field it writes, including
        // one made before the request was refused.
        const std::string before = ToJson(server.Player());
        EXPECT_NE(client.Try(std::move(request))->Error, EErrorState::Ok);
        // EXPECT_EQ would print both players in full on a failure.
        EXPECT_TRUE(ToJson(server.Player()) == before);
    }

    // The result is a copy, since the state it is found in ends with the call. The building must
    // exist, as nothing checks the search.
    CPlayerDataBuildingDto Building(int uid) const {
        const CTransportUserInfoDto state = State();
        return *FindBy(state.City.Buildings, &CPlayerDataBuildingDto::BuildingId, uid);
    }
};

TEST_F(SandboxRules, ADeliveryIsPaidOnceAndOnlyAfterItArrives) {
    const CTransportUserInfoDto start = client.Connect();
    const CContractItemDto contract = start.Contracts.Contracts.at(0);
    const EVehicleId vehicle = std::ranges::find_if(start.Vehicles.Vehicles, [](const CVehicleItemDto& each) {
                                   return CanServe(each, ERegion::Region1, ETransportType::Road, ERarity::None);
                               })->Id;
    const CHitCollectContractRequest collect(contract.Id, std::nullopt);
    // Built anew for each trip, because the request carries the time of its departure.
    const auto trip = [&](EDispatcher driver) {
        return CHitGoForContractRequest({contract.Id, vehicle, driver, client.Now()});
    };
    ExpectRefused(collect);
    SetStock(contract.MaterialToTransport, 0);
    ExpectRefused(trip(EDispatcher::Peter));

    // With exactly the missing amount in stock, the loop ends when the last load has left.
    SetStock(contract.MaterialToTransport, contract.RemainingMaterialAmount);
    while (Stock(contract.MaterialToTransport) > 0) {
        client.Send(trip(EDispatcher::Peter));
        // Another driver is asked for, so the one already under way cannot be the reason for the
        // refusal: the vehicle is still out. Collecting must wait too, even when the last load has
        // been sent.
        ExpectRefused(trip(EDispatcher::John));
        ExpectRefused(collect);
        client.Wait(contract.TravelTime);
    }
    EXPECT_EQ(client.Send(collect).PlayerProgress->Xp, start.Progress.Xp + contract.Rewards.Xp);
    ExpectRefused(collect);
}

TEST_F(SandboxRules, TheFirstCrateOfTheRegionHoldsItsLegendaryTrain) {
    SPlayer player = NewPlayer(client.Now(), {});
    CTurn turn(player, client.Now(), {});
    // The tutorials are skipped before the draw, so that this crate is drawn by a player who is
    // through with them.
    SkipTutorials(turn, ESkipTutorial::All);
    const EVehicleId won = DrawCrate(turn, ERewardId::VehicleBox, ERegion::Region1).Vehicle->Vehicle;
    const CConfigStaticVehicleItem& model = CConfigStatic::Vehicles().RequireVehicle(won);
    EXPECT_EQ(model.Type, ETransportType::Rail);
    EXPECT_EQ(model.Rarity, ERarity::Legendary);
}

TEST_F(SandboxRules, AMergedRequestIsRefusedAsAWhole) {
    const EMaterialId material = client.Connect().Contracts.Contracts.at(0).MaterialToTransport;
    SetStock(material, 5);
    CHitDestroyMaterialRequest request({material, 3});
    // Either record alone fits the stock of 5, but together they ask for 6. Carrying out the first
    // and refusing the second would leave 2 and fail the comparison.
    request.Records.push_back({material, 3});
    ExpectRefused(request);
}

TEST_F(SandboxRules, NothingIsGainedFromANegativeAmountOrOnCredit) {
    const CTransportUserInfoDto start = client.Connect(ELikeABossPreset::PlayerLevel19);
    const EMaterialId material = start.Contracts.Contracts.at(0).MaterialToTransport;
    // Besides a plain negative amount, these are the ends of the range: negating the smallest int
    // overflows, and so does multiplying the largest by a price above one.
    for (const int amount : {-1, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()}) {
        SCOPED_TRACE(amount);
        ExpectRefused(CHitCurrencyExchangeRequest(amount));
        ExpectRefused(CHitDestroyMaterialRequest({material, amount}));
        ExpectRefused(CHitBuyMaterialRequest(material, amount, EAdType::BuyMaterial, true));
        ExpectRefused(CHitBuyMaterialRequest(material, amount, EAdType::None, true));
        ExpectRefused(CHitWarehouseUpgradeRequest(amount));
        ExpectRefused(CHitVehicleUpgradeRequest({start.Vehicles.Vehicles.at(0).Id, amount}));
        ExpectRefused(CHitCityHallClaimRequest(0, amount, client.Now(), false));
        ExpectRefused(CHitClaimWasteDumpRequest(amount));
    }
    ExpectRefused(CHitClaimLevelRequest(false));
}

TEST_F(SandboxRules, RealMoneyBuysOnlyWhatItWasPaidFor) {
    const CTransportUserInfoDto start = client.Connect(ELikeABossPreset::PlayerLevel19);
    constexpr EProductId Gold = EProductId::TinyGoldPack;
    CValidatePurchaseRequest request({Gold, std::nullopt, Gold}, ERegion::None, false, -1);
    // Without payment data there is nothing to show that anything was paid.
    ExpectRefused(request);

    int sold = 0;
    for (const CInAppProductDto& tier : start.InAppProducts.Products) {
        // Each tier brings a payment text of its own, so no attempt can fail for repeating an
        // earlier one. Only the tier that belongs to the product may be accepted, which makes the
        // sum 1.
        request.GlobalPurchaseData = CGlobalPurchaseDataDto{"a payment of " + tier.StoreId, tier.StoreId};
        sold += client.Try(request)->Error == EErrorState::Ok;
    }
    EXPECT_EQ(sold, 1);
}

TEST_F(SandboxRules, NoPremiumIsSoldBeforeThePassOpens) {
    const CTransportUserInfoDto start = client.Connect(ELikeABossPreset::PlayerLevel7);
    constexpr EProductId Premium = EProductId::TransportPassPremium;
    CValidatePurchaseRequest request({Premium, std::nullopt, Premium}, ERegion::None, false, -1);
    for (const CInAppProductDto& tier : start.InAppProducts.Products) {
        request.GlobalPurchaseData = CGlobalPurchaseDataDto{"a payment of " + tier.StoreId, tier.StoreId};
        // All tiers are tried, so the refusal cannot be due to a payment of the wrong tier.
        ExpectRefused(request);
    }
}

TEST_F(SandboxRules, TheFreeDiscardCoolsDown) {
    client.Connect(ELikeABossPreset::PlayerLevel19);
    const auto discard = [&](EContractType type, bool forGems) {
        // The state is read at each call, because a discarded contract is replaced and its id is
        // no longer valid.
        const CTransportUserInfoDto state = State();
        return CHitDiscardContractRequest(FindBy(state.Contracts.Contracts, &CContractItemDto::Type, type)->Id, false,
                                          forGems);
    };
    // A story contract cannot be discarded even for gems.
    ExpectRefused(discard(EContractType::Story, true));
    const std::int64_t nextFree = client.Send(discard(EContractType::Casual, false)).NextDiscardTime;
    ExpectRefused(discard(EContractType::Casual, false));
    const int gems = Balance(ECurrency::HardCurrency);
    // Paying works during the cooldown and must not extend it: the free discard below is due at
    // the time that the first one announced.
    client.Send(discard(EContractType::Casual, true));
    EXPECT_LT(Balance(ECurrency::HardCurrency), gems);
    client.Wait(nextFree - client.Now());
    client.Send(discard(EContractType::Casual, false));
}

TEST_F(SandboxRules, DiscardedContractsTakeNoneOfTheDaysTokens) {
    client.Connect(ELikeABossPreset::PlayerLevel50);
    // Enough gems for the whole loop, as each discard in it is a paid one.
    SetBalance(ECurrency::HardCurrency, 1000);
    for (int discarded = 0; discarded < 12; ++discarded) {
        const CTransportUserInfoDto state = State();
        const std::string id = FindBy(state.Contracts.Contracts, &CContractItemDto::Type, EContractType::Casual)->Id;
        const CHitDiscardContractResponse answer = client.Send(CHitDiscardContractRequest(id, false, true));
        // The replacement must still offer tokens after twelve discards in a row, so a discarded
        // contract's tokens cannot count as handed out.
        EXPECT_TRUE(FindBy(answer.NewContracts.Item.at(0).Rewards.Rewards, &SCurrency::Id, ECurrency::TransportToken));
    }
}

TEST_F(SandboxRules, ABuildingReturnsFromTheStashOnlyToFreeLand) {
    std::vector<CPlayerDataBuildingDto> houses = client.Connect(ELikeABossPreset::PlayerLevel19).City.Buildings;
    const CPlayerDataBuildingDto house = houses.back();
    const CPlayerDataBuildingDto neighbour = houses.at(houses.size() - 2);
    // The neighbour's place is taken, so even a building that is already in the city cannot move
    // there.
    ExpectRefused(CMoveBuildingRequest(house.BuildingId, neighbour.Position2D, neighbour.RotationY));
    client.Send(CMoveBuildingToStashRequest(house.BuildingId));
    EXPECT_FALSE(Building(house.BuildingId).IsConnectedToHighway);

    // These are a taken place, one far from the player's land, and one at the largest int, where
    // adding a building's size to the position would overflow.
    for (const SInt2 place : {neighbour.Position2D, SInt2(-9'999, 9'999), SInt2(2'147'483'647, 2'147'483'647)}) {
        ExpectRefused(CMoveBuildingFromStashRequest(place, house.RotationY, house.BuildingId));
    }
    client.Send(CMoveBuildingFromStashRequest(house.Position2D, house.RotationY, house.BuildingId));
    EXPECT_TRUE(Building(house.BuildingId).IsConnectedToHighway);
}

TEST_F(SandboxRules, ABoughtCrateWaitsOverAReconnectAndIsHandedOverOnce) {
    client.Connect(ELikeABossPreset::PlayerLevel19);
    constexpr EProductId Crate = EProductId::VehicleBoxKeys;
    const CValidatePurchaseRequest buy({Crate, std::nullopt, Crate}, State().Progress.HighestUnlockedRegion, false, -1);
    SetBalance(ECurrency::SoftKey, 0);
    ExpectRefused(buy);
    SetBalance(ECurrency::SoftKey, 100);
    client.Send(buy);
    const std::string drawn = ToJson(State().QueuedReward);

    const CPlayerQueuedRewardsDto queue = client.Connect().QueuedReward;
    // Comparing with the reward stored before the reconnect shows that connecting neither draws
    // again nor drops it.
    EXPECT_EQ(ToJson(queue), drawn);
    ASSERT_TRUE(queue.QueuedReward && queue.QueuedReward->Vehicle);
    client.Send(CRewardSeenRequest(queue.QueuedReward->Guid));
    ExpectRefused(CRewardSeenRequest(queue.QueuedReward->Guid));
}

TEST_F(SandboxRules, TheDayTurnsOnceHoweverLongThePlayerStayedAway) {
    const std::int64_t firstEnd = client.Connect(ELikeABossPreset::PlayerLevel19).DayRefreshTime;
    client.Send(CHitGetUserInfoComplementRequest());
    // Within the day the request leaves its end where it was.
    EXPECT_EQ(State().DayRefreshTime, firstEnd);
    client.Wait(firstEnd + 3 * 24 * 3600 - client.Now());
    client.Send(CHitGetUserInfoComplementRequest());
    // The player returns three days after the first end, exactly when another day ends, so the
    // next end is four days after the first. Moving on by a single day would give only one.
    EXPECT_EQ(State().DayRefreshTime, firstEnd + 4 * 24 * 3600);
}

/// Zero, `None` and empty stand for nothing, and every handler must cope with them.
TEST_F(SandboxRules, AnEmptyRequestOfAnyTypeLeavesTheServerServing) {
    client.Connect(ELikeABossPreset::PlayerLevel300);
    for (const EHit type : EnumValues<EHit>()) {
        const auto request = CConfigIncomingDataPreparer::GetIncomingEmptyHit(type);
        // Hits that are not based on a token are skipped. The answers to the others are not
        // checked, as an empty request may well be refused.
        if (const auto signedIn = std::dynamic_pointer_cast<CHitRequestTokenBased>(request)) {
            client.Exchange(signedIn);
        }
    }
    client.cancelDeletion = true;
    // This is the real check, since Connect throws when the server no longer lets the player in.
    client.Connect();
}

} // namespace
} // namespace tramvik::sandbox
