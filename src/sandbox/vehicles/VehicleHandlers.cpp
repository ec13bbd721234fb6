/*
 * Serves the player's requests to upgrade, repair, evolve and follow vehicles. Each of the first
 * three finds the owned vehicle, checks that the step is possible, charges currencies or materials
 * and answers with the turn's changes. Upgrades raise the capacity up to the model's maximum, and
 * only then can a vehicle evolve to gain stars. Upgrades and evolutions also count toward
 * challenges and move the story on.
 */
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "protocol/vehicles/VehicleHits.h"
#include "sandbox/progress/StoryTasks.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"

namespace tramvik::sandbox {

namespace {

// Buys a single step of capacity, so that a request for several pays the price of each step and
// stops at the maximum.
void UpgradeOnce(CTurn& turn, CVehicleItemDto& vehicle) {
    Require(!IsFullyUpgraded(vehicle), "{0} is fully upgraded", vehicle.Id);
    // The price is that of the capacity being reached: going from 10 to 11 looks up 11. The order
    // in which the arguments are evaluated does not matter, since neither rarity nor region
    // depends on the capacity.
    const auto price = CConfigStatic::VehicleUpgrades().GetVehicleUpgrade(
        CConfigStatic::Vehicles().RequireVehicle(vehicle.Id).Rarity, ++vehicle.CurrentCapacity, RegionOf(vehicle));
    for (const SCurrency& part :
         {{ECurrency::SoftCurrency, price.SoftCurrency}, price.BasicScrews, price.SecondaryScrew}) {
        turn.Spend(part, ESpendCurrencySource::VehicleUpgrade);
    }
    ++turn.state.Progress.AllVehicleUpgradesCount;
    turn.Count(EChallengeId::UpgradeAnyVehicle);
    AdvanceStory(turn, EStoryProgressionRequirement::UpgradeAnyVehicle);
    // Was false at the top of the function, so it holds only for the step that reaches the
    // maximum, and the story moves on once for it.
    if (IsFullyUpgraded(vehicle)) {
        AdvanceStory(turn, EStoryProgressionRequirement::UpgradeVehicleToMaxLevel);
    }
}

void UpgradeVehicles(CTurn& turn, const CHitVehicleUpgradeRequest& request, CHitVehicleUpgradeResponse& response) {
    for (const CHitVehicleUpgradeRecord& record : request.Records) {
        // A count of zero or less would skip the loop and pass as a successful upgrade.
        Require(record.UpgradeCounts > 0, "{0} is no number of upgrades", record.UpgradeCounts);
        for (int i = 0; i < record.UpgradeCounts; ++i) {
            // For a vehicle at 10 with a maximum of 12, a count of 3 buys two steps and is refused
            // at the third.
            UpgradeOnce(turn, RequireVehicle(turn, record.VehicleId));
        }
    }
    turn.state.Progress.TutorialStates.TutorialStateStateVehicle = ETutorialStateVehicleUpgrade::Done;
    response.Records = request.Records;
    // The running total over all vehicles, read after the loop so that it includes this request.
    response.AllVehicleUpgradesCount = turn.state.Progress.AllVehicleUpgradesCount;
    response.Currencies = turn.Changes();
}

void RepairVehicle(CTurn& turn, const CHitRepairVehicleRequest& request, CHitRepairVehicleResponse& response) {
    CVehicleItemDto& vehicle = RequireVehicle(turn, request.Id);
    Require(vehicle.Reliability < 1, "{0} is as new", vehicle.Id);
    // Repairs are counted per region, in the row of the region where the vehicle serves.
    auto& region = FindOrAdd(turn.state.Progress.RegionData, &CPlayerRegionDataDto::Region, RegionOf(vehicle));
    // The count is read before it is raised: after two earlier repairs the price is asked for 2,
    // and the row then holds 3.
    const SVehicleRepairPrice price = CConfigStatic::VehicleReliability().GetRepairPrice(
        region.VehicleRepairsCount++, vehicle.Id, region.Region, turn.state.Profile.GlobalSeed);
    turn.Spend(price.StaticCurrencyPrice, ESpendCurrencySource::RepairVehicle);
    for (const SMaterialToRepair& part : price.Materials) {
        turn.Spend({part.Material, part.Count}, ESpendMaterialSource::RepairVehicle);
    }
    // Set before the row is copied into the response, which would otherwise still show the worn
    // vehicle.
    vehicle.Reliability = 1;
    response.VehicleData = vehicle;
    response.ModifiedRegionData = region;
    response.ModifiedDataDto = turn.Changes();
}

void EvolveVehicle(CTurn& turn, const CHitEvolveVehicleRequest& request, CHitEvolveVehicleResponse& response) {
    turn.RequireLevel(CConfigStaticVehicleEvolution::MinEvolutionLevel);
    CVehicleItemDto& vehicle = RequireVehicle(turn, request.VehicleId);
    // Evolving leaves CurrentCapacity alone, so a vehicle that is fully upgraded stays so and can
    // evolve again until it has all its stars.
    Require(IsFullyUpgraded(vehicle) && vehicle.StarsCount < CConfigStaticMerging::MaxStarsCount, "{0} cannot evolve",
            vehicle.Id);
    const CConfigStaticVehicleEvolution& table = CConfigStatic::VehicleEvolution();
    // Raised first, because both prices belong to the star being gained: a vehicle with 2 stars
    // pays for star 3.
    const int star = ++vehicle.StarsCount;
    turn.Spend({ECurrency::SoftCurrency, table.GetRequiredSoftCurrency(star)}, ESpendCurrencySource::VehicleEvolution);
    turn.Spend({table.GetRequiredMaterial(CConfigStatic::Vehicles().GetTransportType(vehicle.Id), star),
                CConfigStaticVehicleEvolution::RequiredEvolveMaterialCount},
               ESpendMaterialSource::EvolveVehicle);
    turn.Count(EChallengeId::EvolveVehicle);
    AdvanceStory(turn, EStoryProgressionRequirement::EvolveVehicle);
    response.ModifiedData = turn.Changes();
}

void FollowVehicle(CTurn& turn, const CHitVehicleFollowRequest& request, CHitVehicleFollowResponse& response) {
    // The vehicle need not be owned; it only has to exist in the config.
    Require(Contains(CConfigStatic::Vehicles().GetAllVehicles(), request.Vehicle), "no vehicle {0}", request.Vehicle);
    auto& followed = turn.state.StoreSortiment.SpecialOffers.Ensure().FollowedVehicles;
    // Following twice keeps one entry and gets the same answer.
    if (!Contains(followed, request.Vehicle)) {
        followed.push_back(request.Vehicle);
    }
    response.vehicle = request.Vehicle;
}

void ServeVehicles(CRouter& router) {
    router.On(UpgradeVehicles);
    router.On(RepairVehicle);
    router.On(EvolveVehicle);
    router.On(FollowVehicle);
}

const FeatureRegistration vehicleHandlers({.name = "vehicles", .serve = ServeVehicles});

} // namespace

} // namespace tramvik::sandbox
