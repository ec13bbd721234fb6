/*
 * Plays through the life of a vehicle, from upgrades and wear to evolution and the limit on trips,
 * with the game's managers on one side and a sandbox server on the other. A test first edits the
 * sandbox player's stored state through an arrange callback or Rearrange, then acts through the
 * managers as the game would. Several tests end a stretch of play with ReconnectAndCompare and
 * read the outcome after it. Managers are fetched again through game.Managers() after a Rearrange
 * or a reconnect, and a reference taken before one is not used after it.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/dispatchers/DispatcherErrorState.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionMergeDecorator.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/Hit.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "protocol/values/ServerData.h"
#include "protocol/vehicles/VehiclesDto.h"
#include "sandbox/Sandbox.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

constexpr EVehicleId OldTruck = EVehicleId::Petercar351;

// Returns a reference into the stored state, so writing to it changes what the sandbox holds for
// the player. The search result is dereferenced unchecked: the preset must own the truck.
CVehicleItemDto& TruckRecord(sandbox::SPlayer& player) {
    return *std::ranges::find(player.state.Vehicles.Vehicles, OldTruck, &CVehicleItemDto::Id);
}

// Looks the truck up anew on each call, which keeps it usable after a reconnect, where a stored
// reference would belong to the earlier managers.
CPlayerDataVehicleDecorator& Truck(Journey& game) {
    return *game.Managers().Vehicles->GetVehicle(OldTruck);
}

// The argument is the gap to the maximum capacity: 3 leaves three upgrades to buy, 0 gives a truck
// that is full and can go straight to evolving. It is captured by value because the callback runs
// after this function has returned.
JourneyOptions WithTruckBelowItsMaximum(int upgradesLeft) {
    return {.preset = ELikeABossPreset::Test_PlayerLevel40, .arrange = [upgradesLeft](sandbox::SPlayer& player) {
                TruckRecord(player).CurrentCapacity = CConfigStatic::Vehicles().GetMaxCapacity(OldTruck) - upgradesLeft;
                // Assigning the whole list drops the preset's other materials, so the player
                // starts with seven of the first wheel and none of the second.
                player.state.Materials = {{EMaterialId::TruckWheel1, 7}};
            }};
}

} // namespace

TEST(VehicleJourney, UpgradesAreCountedUpToTheMaximumAndTravelTogether) {
    Journey game(WithTruckBelowItsMaximum(3));
    EXPECT_EQ(game.Managers().Vehicles->GetAvailableUpgradesCount(OldTruck), 3);
    const int coins = game.Balance(ECurrency::SoftCurrency);
    const int firstPrice = game.Managers().Vehicles->GetNextUpgrade(Truck(game)).SoftCurrency;
    // With one coin less than the first price nothing is affordable, with exactly that price one
    // upgrade is, and with the original balance the gap of three is the limit again. The original
    // balance comes last because the upgrades below are paid from it.
    for (const auto& [balance, affordable] : {std::pair(firstPrice - 1, 0), {firstPrice, 1}, {coins, 3}}) {
        Rearrange(game,
                  [value = balance](sandbox::SPlayer& player) { Give(player, {ECurrency::SoftCurrency, value}); });
        EXPECT_EQ(game.Managers().Vehicles->GetAvailableUpgradesCount(OldTruck), affordable);
    }

    CPlayerDataVehiclesManager& fleet = *game.Managers().Vehicles;
    // The price is asked for again before each request, since it belongs to the truck's next
    // upgrade. Until the third one is through, the truck is below its maximum and cannot be
    // evolved.
    for (int upgrade = 0; upgrade < 3; ++upgrade) {
        EXPECT_FALSE(Truck(game).CanBeEvolved);
        ASSERT_TRUE(fleet.RequestVehicleUpgrade(OldTruck, fleet.GetNextUpgrade(Truck(game))));
    }
    // A fourth request is refused because the maximum has been reached.
    EXPECT_FALSE(fleet.RequestVehicleUpgrade(OldTruck, {}));
    ReconnectAndCompare(game);

    // Three accepted upgrades reach the server as a single hit. Sending one hit per upgrade would
    // make this count 3.
    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::VehicleUpgradeRequest), 1);
    EXPECT_TRUE(Truck(game).CanBeEvolved);
}

TEST(VehicleJourney, AWornOutVehicleStaysHomeUntilItIsRepaired) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel40, .arrange = [](sandbox::SPlayer& player) {
                      // Little enough that a single trip wears the truck out, yet still above the
                      // point where it is refused: the first send below has to succeed.
                      TruckRecord(player).Reliability = 0.01;
                      // The first repairs in a region need no parts.
                      player.state.Progress.RegionData = {{ERegion::Region1, 20}};
                      // Without any parts the first repair request is bound to fail.
                      player.state.Materials.clear();
                  }});
    ASSERT_EQ(game.Managers().Vehicles->SendVehicleForMaterial(OldTruck, EMaterialId::Coal),
              EDispatcherErrorState::EverythingOk);
    // Two minutes are enough for the trip to end. The cargo is then collected through the
    // dispatcher that the truck still has assigned, which brings the truck home for the next
    // attempt.
    PassTime(game, 120);
    game.Managers().Dispatchers->CollectMaterial(*Truck(game).AssignedDispatcher);
    EXPECT_EQ(game.Managers().Vehicles->SendVehicleForMaterial(OldTruck, EMaterialId::Coal),
              EDispatcherErrorState::VehicleIsBroken);
    {
        // The inner scope confines the expected error to this one request, so the paid repair
        // further down is not covered by it.
        const ExpectedErrors noParts{"the player lacks"};
        game.Managers().Vehicles->RequestVehicleRepair(Truck(game));
    }

    // Taken before the Rearrange and captured by value, because the price is needed again after
    // the repair to check the stock.
    const SVehicleRepairPrice price = game.Managers().Vehicles->GetRepairPrice(Truck(game));
    Rearrange(game, [price](sandbox::SPlayer& player) {
        // The player gets exactly what the repair costs, which is why the stock of the first part
        // has to be 0 afterwards.
        for (const auto& [material, count] : price.Materials) {
            Give(player, {material, count});
        }
    });
    // Still one broken vehicle: the refused request repaired nothing.
    ASSERT_EQ(game.Managers().Vehicles->GetBrokenVehiclesCount(), 1);
    ASSERT_TRUE(game.Managers().Vehicles->CanBeRepaired(OldTruck));
    game.Managers().Vehicles->RequestVehicleRepair(Truck(game));

    EXPECT_EQ(game.Stock(price.Materials.at(0).Material), 0);
    ReconnectAndCompare(game);
    EXPECT_EQ(Truck(game).Data->Reliability.LocalValue, 1.0);
}

TEST(VehicleJourney, AVehicleEvolvesWithAnItemThatTheWorkshopMerged) {
    Journey game(WithTruckBelowItsMaximum(0));
    // The uid and the capacity are plain numbers, so they stay usable across the reconnects below.
    const int workshop = game.Managers().City->GetBuilding(ECityBuildingId::Workshop)->Uid();
    const int capacity = Truck(game).GetCurrentCapacity();
    // The first evolution takes a TruckWheel1. The next one needs a TruckWheel2, which the player
    // does not own yet, so the truck cannot go on until the workshop has made one.
    game.Managers().Vehicles->RequestEvolveVehicle(Truck(game), EMaterialId::TruckWheel1);
    EXPECT_FALSE(game.Managers().Vehicles->CanBeEvolved(Truck(game)));

    ASSERT_EQ(game.Managers().Evolution->GetItemThatCanBeMerged(), EMaterialId::TruckWheel1);
    ASSERT_TRUE(game.Managers().Evolution->RequestStartEvolutionItemMerge(workshop, EMaterialId::TruckWheel1));
    // Reconnecting in the middle of the merge shows that a running merge is kept and is still in
    // progress afterwards.
    ReconnectAndCompare(game);
    CPlayerDataEvolutionManager& evolution = *game.Managers().Evolution;
    EXPECT_EQ(evolution.GetRunningMerge(workshop)->CurrentState, EMergeState::InProgress);
    // Passing the whole merging duration moves the merge from InProgress to Collect, and from
    // there it is claimed with false.
    PassTime(game, evolution.GetMergingDuration(workshop, 1));
    EXPECT_EQ(evolution.GetRunningMerge(workshop)->CurrentState, EMergeState::Collect);
    evolution.RequestClaimEvolutionItemMerge(workshop, false);

    ASSERT_TRUE(evolution.RequestStartEvolutionItemMerge(workshop, EMaterialId::TruckWheel1));
    // The second merge is claimed right after its start, with true in place of the wait. Together
    // the two merges leave two TruckWheel2, one from each.
    evolution.RequestClaimEvolutionItemMerge(workshop, true);
    EXPECT_EQ(game.Stock(EMaterialId::TruckWheel2), 2);
    game.Managers().Vehicles->RequestEvolveVehicle(Truck(game), EMaterialId::TruckWheel2);

    ReconnectAndCompare(game);
    EXPECT_EQ(Truck(game).StarsCount(), 2);
    // The range from 1 to 2 adds up the bonuses of both stars, measured from the capacity noted
    // before the first evolution.
    EXPECT_EQ(Truck(game).GetCurrentCapacity(),
              capacity + CConfigStatic::VehicleEvolution().GetCapacityBonusRange(1, 2));
}

TEST(VehicleJourney, WithEveryStarEarnedNothingAsksForAnother) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    Rearrange(game, [](sandbox::SPlayer& player) {
        // With all vehicles at full capacity and the highest star count, a request to evolve one
        // could not be fulfilled.
        for (CVehicleItemDto& vehicle : player.state.Vehicles.Vehicles) {
            vehicle.CurrentCapacity = CConfigStatic::Vehicles().GetMaxCapacity(vehicle.Id);
            vehicle.StarsCount = CConfigStaticMerging::MaxStarsCount;
        }
        player.state.StoryProgression = {EStoryProgressionTaskId::Region2_14, {}};
    });
    // The numbers in the task names do not give their order: from a stored Region2_14 the active
    // task is Region2_20, and claiming it leads to Region2_9.
    ASSERT_EQ(game.Managers().StoryProgression->GetCurrentActiveTask(), EStoryProgressionTaskId::Region2_20);
    game.Tap("StoryHud");
    game.Tap("Claim");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().StoryProgression->GetCurrentActiveTask(), EStoryProgressionTaskId::Region2_9);

    // A day later the challenges have been drawn again, and none of them may ask for an evolution.
    PassTime(game, CServerData::SecondsPerDay);
    CPlayerDataChallengesManager::Buffer challenges(10);
    game.Managers().Challenges->GetChallengesBy(EChallengeId::EvolveVehicle, challenges);
    EXPECT_EQ(challenges.begin(), challenges.end());
}

TEST(VehicleJourney, TheHubLimitsHowManyOfATypeAreAway) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel40, .arrange = [](sandbox::SPlayer& player) {
                      std::ranges::find(player.state.City.Buildings, ECityBuildingId::TransferStation,
                                        &CPlayerDataBuildingDto::CityBuildingId)
                          ->Level = 1;
                  }});
    CPlayerDataVehiclesManager& fleet = *game.Managers().Vehicles;
    auto trucks = fleet.GetAllVehicles();
    // Keeps the road vehicles of the first region, so that a refusal below comes from the limit
    // and not from a vehicle unfit for the trip. More than limit of them must remain, as
    // trucks.at(limit) is the one refused.
    std::erase_if(trucks, [](const auto& vehicle) {
        return vehicle->Data->TransportType != ETransportType::Road || vehicle->VehicleRegion() != ERegion::Region1;
    });
    const int limit = fleet.GetMaxVehiclesInAction(ETransportType::Road);
    for (int sent = 0; sent < limit; ++sent) {
        ASSERT_EQ(fleet.SendVehicleForMaterial(trucks.at(sent)->Data->Id, EMaterialId::Coal),
                  EDispatcherErrorState::EverythingOk);
    }
    EXPECT_EQ(fleet.SendVehicleForMaterial(trucks.at(limit)->Data->Id, EMaterialId::Coal),
              EDispatcherErrorState::MaxVehiclesInActionReached);

    // Finishing the first trip early frees a place, and the truck that was refused becomes
    // available.
    game.Managers().Dispatchers->SpeedUp(*trucks[0]->AssignedDispatcher, nullptr, nullptr, {});
    EXPECT_TRUE(trucks[limit]->IsAvailable());
}

TEST(VehicleJourney, AVehicleThatOnlyTheServerKnewOfJoinsTheFleet) {
    Journey game;
    CPlayerDataVehiclesManager& fleet = *game.Managers().Vehicles;
    EVehicleId announced = EVehicleId::None;
    fleet.OnVehicleChanged.AddListener(
        Unowned([&](CPlayerDataVehicleDecorator& vehicle) { announced = vehicle.Data->Id; }));

    // An update for a vehicle the fleet does not hold is reported as an error and applied all the
    // same.
    const ExpectedErrors unknown{"it joins the fleet"};
    // The total passed along is one above the current count, which matches the vehicle being
    // added.
    fleet.UpdateVehiclesCounted({{.Id = EVehicleId::DakotaDC3, .CurrentCapacity = 9, .Reliability = 1}},
                                fleet.GetVehicleCount() + 1, EPlayerDataType::Remote);
    // The listener writes to a local that is destroyed before the journey is, so it must not stay
    // registered.
    fleet.OnVehicleChanged.RemoveAllListeners();

    EXPECT_EQ(announced, EVehicleId::DakotaDC3);
    EXPECT_TRUE(fleet.GetVehicle(EVehicleId::DakotaDC3)->IsAvailable());
}

} // namespace tramvik
