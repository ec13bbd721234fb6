/*
 * Keeps the rules for the vehicles a player owns: how one is added, which region and capacity it
 * has, and whether it can serve or leave now. The functions work on the rows of the player's
 * vehicle list and look up the fixed traits of a model, such as rarity and type, in the config by
 * the same id. Rows come from AddVehicle, directly or once enough shards are collected, and the
 * other functions read them without changing them.
 */
#include "sandbox/vehicles/Fleet.h"

#include "config/ConfigStatic.h"
#include "config/game/ConfigStaticGame.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "engine/math/Math.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/logistics/CargoTerminal.h"
#include "sandbox/progress/Tutorials.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

CVehicleItemDto* FindVehicle(const CTurn& turn, EVehicleId id) {
    return FindBy(turn.state.Vehicles.Vehicles, &CVehicleItemDto::Id, id);
}

CVehicleItemDto& RequireVehicle(const CTurn& turn, EVehicleId id) {
    return RequireBy(turn.state.Vehicles.Vehicles, &CVehicleItemDto::Id, id, "vehicle");
}

// The returned reference points into the list. Adding another vehicle can move the rows, so do not
// hold it across a further call.
CVehicleItemDto& AddVehicle(CTurn& turn, EVehicleId id, ERegion region) {
    Require(!FindVehicle(turn, id), "{0} is owned", id);
    const CConfigStaticVehicleItem& model = CConfigStatic::Vehicles().RequireVehicle(id);
    // Claiming this one vehicle also moves the tutorial on from None to TrainClaimed.
    if (id == CConfigStaticGame::FirstCrateReward) {
        FollowTutorial(turn, ETutorialState::None, ETutorialState::TrainClaimed);
    }
    turn.Count(EChallengeId::ClaimNewVehicle);
    return turn.state.Vehicles.Vehicles.emplace_back(
        CVehicleItemDto{.Id = id,
                        .CurrentCapacity = CConfigStatic::Vehicles().GetInitialCapacity(model.Rarity),
                        .IsOwned = true,
                        .Reliability = model.InitialReliability,
                        .OverrideRegion = model.IsPremium ? turn.ChosenRegion(region) : model.Region});
}

// Shards add up in a row of their own, and the count is not reset when the vehicle arrives. If 10
// are required, the tenth calls AddVehicle; an eleventh would call it again and be refused as
// owned, so callers must not hand out shards past that point.
void AddVehicleShard(CTurn& turn, EVehicleId id, ERegion region) {
    CVehicleShardDataDto& shards = FindOrAdd(turn.state.Vehicles.VehicleShards, &CVehicleShardDataDto::VehicleId, id);
    if (++shards.ShardsCount >= CConfigStaticVehicle::ShardsRequiredToObtainVehicle) {
        AddVehicle(turn, id, region);
    }
}

// The override counts for premium models only. Other vehicles take the region from the config even
// though AddVehicle fills their override too.
ERegion RegionOf(const CVehicleItemDto& vehicle) {
    const CConfigStaticVehicleItem& model = CConfigStatic::Vehicles().RequireVehicle(vehicle.Id);
    return model.IsPremium && vehicle.OverrideRegion != ERegion::None ? vehicle.OverrideRegion : model.Region;
}

int CapacityOf(const CVehicleItemDto& vehicle) {
    const int stars = vehicle.StarsCount;
    // CurrentCapacity holds the upgrades alone; the bonus for stars 1 up to StarsCount is added on
    // reading. Without stars there is no range to ask for.
    return vehicle.CurrentCapacity +
           (stars > 0 ? CConfigStatic::VehicleEvolution().GetCapacityBonusRange(1, stars) : 0);
}

bool IsBroken(const CVehicleItemDto& vehicle) {
    // Compared with a tolerance, so a tiny remainder of wear arithmetic still counts as zero.
    return CMath::Approx0(vehicle.Reliability);
}

bool IsFullyUpgraded(const CVehicleItemDto& vehicle) {
    // Leaves out the star bonus, so stars do not bring a vehicle closer to its maximum.
    return vehicle.CurrentCapacity >= CConfigStatic::Vehicles().GetMaxCapacity(vehicle.Id);
}

bool HasStarsToEarn(const CTurn& turn) {
    return std::ranges::any_of(turn.state.Vehicles.Vehicles, [](const CVehicleItemDto& vehicle) {
        return vehicle.StarsCount < CConfigStaticMerging::MaxStarsCount;
    });
}

bool CanServe(const CVehicleItemDto& vehicle, ERegion region, ETransportType accepted, ERarity rarity) {
    const CConfigStaticVehicleItem& model = CConfigStatic::Vehicles().RequireVehicle(vehicle.Id);
    // A rarity of None has no flag that could match, so it needs its own test.
    return RegionOf(vehicle) == region && HasAnyFlag(accepted, model.Type) &&
           (rarity == ERarity::None || HasAnyFlag(rarity, model.Rarity));
}

void RequireAvailable(const CTurn& turn, const CVehicleItemDto& vehicle) {
    Require(!IsBroken(vehicle), "{0} is broken", vehicle.Id);
    Require(!IsParked(turn, vehicle.Id), "{0} is in the cargo terminal", vehicle.Id);
    for (const CDispatcherItemDto& dispatcher : turn.state.Dispatchers) {
        // A dispatcher may still name the vehicle after the trip has ended; only a trip running
        // now blocks it.
        Require(dispatcher.Vehicle != vehicle.Id || !IsOnTrip(dispatcher, turn.Time()), "{0} is on a trip", vehicle.Id);
    }
}

} // namespace tramvik::sandbox
