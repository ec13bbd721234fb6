/*
 * Lets the player spend currencies and materials on vehicles: raising capacity, repairing, and
 * evolving by stars. Queries take prices from the static config and compare them with what the
 * player holds. A request pays and changes the vehicle locally first, reports progress and
 * notifies observers, then sends a hit; the response later brings in the server's values. Capacity
 * is therefore kept as a local and a server value, and decisions here read the local one. Whether
 * a vehicle is ready to evolve is worked out again after an upgrade, after an evolution, and when
 * the seen level reaches the evolution minimum.
 */
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/story/StoryProgressionTask.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "core/requests/ServerHits.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "protocol/ids/TutorialStateVehicleUpgrade.h"
#include "protocol/profile/PlayerDataProgressDto.h"
#include "protocol/vehicles/VehicleHits.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

// The price of reaching `level`, not of leaving it; it depends on the vehicle's rarity and region
// as well.
CConfigStaticVehicleUpgradeItem UpgradeToLevel(const CPlayerDataVehicleDecorator& vehicle, int level) {
    return CConfigStatic::VehicleUpgrades().GetVehicleUpgrade(vehicle.Data->Rarity, level, vehicle.VehicleRegion());
}

/// A price in no currency costs nothing.
bool CanPayIfAny(const CPlayerDataCurrencyManager& currencies, SCurrency price) {
    return price.Id == ECurrency::None || currencies.HaveCurrency(price);
}

// `star` is the star to be gained, so callers pass the present count plus one.
SCurrency EvolutionPrice(int star) {
    return {ECurrency::SoftCurrency, CConfigStatic::VehicleEvolution().GetRequiredSoftCurrency(star)};
}

} // namespace

// Counts from the local capacity, so upgrades the server has not answered yet are included. The
// maximum is not tested here; IsNotMaxedAndHaveRequirementsForUpgrade tests it before any price is
// asked for.
CConfigStaticVehicleUpgradeItem CPlayerDataVehiclesManager::GetNextUpgrade(const Vehicle& vehicle) const {
    return UpgradeToLevel(vehicle, vehicle.Data->CurrentCapacity.LocalValue + 1);
}

// The vehicle must be owned. Fetch the price with GetNextUpgrade before the call, since the
// capacity rises here and the same query then gives the price of the level after.
bool CPlayerDataVehiclesManager::RequestVehicleUpgrade(EVehicleId id,
                                                       const CConfigStaticVehicleUpgradeItem& upgradeDataCfg) {
    Vehicle& vehicle = *GetVehicle(id);
    if (IsVehicleFullyMaxed(id, &vehicle)) {
        return false;
    }
    ++vehicle.Data->CurrentCapacity.LocalValue;
    facade->Currency->SpendCurrency(ECurrency::SoftCurrency, upgradeDataCfg.SoftCurrency);
    facade->Currency->SpendCurrency(upgradeDataCfg.BasicScrews);
    // The secondary screw is optional: some prices carry ECurrency::None here, and then there is
    // nothing to spend.
    if (upgradeDataCfg.SecondaryScrew.Id != ECurrency::None) {
        facade->Currency->SpendCurrency(upgradeDataCfg.SecondaryScrew);
    }

    facade->Challenges->IncreaseChallengeProgress(EChallengeId::UpgradeAnyVehicle, 1);
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::UpgradeAnyVehicle, 1);
    // The check at the top let only a vehicle below its maximum through, so this holds just for
    // the upgrade that reaches it. With a maximum of 10, going from 9 to 10 counts once, and the
    // next call returns false before getting here.
    if (IsVehicleFullyMaxed(id, &vehicle)) {
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::UpgradeVehicleToMaxLevel, 1);
    }
    // The local count moves at once; the response overwrites the remote one with the server's own
    // total.
    facade->Progress->SetAllVehicleUpgradesCount(facade->Progress->AllVehicleUpgradesCount() + 1,
                                                 EPlayerDataType::Local);
    // Has to follow the capacity increase, so that readiness is judged on the new capacity.
    vehicle.TrySetReadyToEvolve(facade->Progress->Level());
    // The server, too, takes whoever has upgraded a vehicle as taught.
    facade->Progress->SetTutorialStateStateVehicleUpgrade(ETutorialStateVehicleUpgrade::Done);

    CServerHitsExtensions::SendHit(CHitVehicleUpgradeRequest({id, 1}),
                                   Bind(this, &CPlayerDataVehiclesManager::OnUpgradeResponse));
    OnVehicleChange(id);
    return true;
}

// Brings the server side level with upgrades already applied locally, which is why only
// ServerValue grows and no price is paid. Every id in the records must belong to an owned vehicle.
void CPlayerDataVehiclesManager::OnUpgradeResponse(const CHitVehicleUpgradeResponse& response) {
    facade->Progress->SetAllVehicleUpgradesCount(response.AllVehicleUpgradesCount, EPlayerDataType::Remote);
    for (const auto& [id, upgrades] : response.Records) {
        Vehicle& vehicle = *GetVehicle(id);
        vehicle.Data->CurrentCapacity.ServerValue += upgrades;
        // A record holds a number of upgrades, while analytics gets one event for each: a record
        // of 3 adds 3 to ServerValue and sends three events.
        for (int upgrade = 0; upgrade < upgrades; ++upgrade) {
            CAnalytics::VehicleUpgrade(id, vehicle.VehicleRegion());
        }
    }
    modifiedDataHandler->SyncData(response.Currencies);
}

// Simulates buying level after level without spending, and stops at the first price that the
// running totals can't meet. With 100 soft currency, enough screws and prices of 40, 50 and 60,
// the totals are 40, 90 and 150, so the result is 2. A vehicle at its maximum gives 0.
int CPlayerDataVehiclesManager::GetAvailableUpgradesCount(EVehicleId id) const {
    const Vehicle& vehicle = *GetVehicle(id);
    const int capacity = vehicle.Data->CurrentCapacity.LocalValue;
    OrderedMap<ECurrency, int> totals;
    int count = 0;
    for (; capacity + count < vehicle.GetMaxCapacityFromStaticData(false); ++count) {
        const CConfigStaticVehicleUpgradeItem upgrade = UpgradeToLevel(vehicle, capacity + count + 1);
        for (const SCurrency price :
             {upgrade.SecondaryScrew, upgrade.BasicScrews, SCurrency{ECurrency::SoftCurrency, upgrade.SoftCurrency}}) {
            // Summed by currency across levels and across the three prices, because each level has
            // to be paid on top of those before it. Testing a price alone would count the same
            // money twice.
            totals[price.Id] += price.Value;
            if (!CanPayIfAny(*facade->Currency, {price.Id, totals[price.Id]})) {
                return count;
            }
        }
    }
    return count;
}

// Upgrades still waiting for the server count too, which keeps a quick second request from passing
// the maximum.
bool CPlayerDataVehiclesManager::IsVehicleFullyMaxed(EVehicleId vehicleId, const Vehicle* playerVehicle) const {
    const Vehicle& vehicle = Owned(vehicleId, playerVehicle);
    return vehicle.Data->CurrentCapacity.LocalValue >= vehicle.GetMaxCapacityFromStaticData(false);
}

bool CPlayerDataVehiclesManager::HaveScrewsForUpgrade(EVehicleId vehicleId, const Vehicle* playerVehicle) const {
    const CConfigStaticVehicleUpgradeItem upgrade = GetNextUpgrade(Owned(vehicleId, playerVehicle));
    return CanPayIfAny(*facade->Currency, upgrade.SecondaryScrew) &&
           facade->Currency->HaveCurrency(upgrade.BasicScrews);
}

bool CPlayerDataVehiclesManager::HaveCurrencyForUpgrade(EVehicleId vehicleId, const Vehicle* playerVehicle) const {
    return facade->Currency->HaveCurrency(
        {ECurrency::SoftCurrency, GetNextUpgrade(Owned(vehicleId, playerVehicle)).SoftCurrency});
}

bool CPlayerDataVehiclesManager::HaveRequirementsForUpgrade(EVehicleId vehicleId, const Vehicle* playerVehicle) const {
    return HaveScrewsForUpgrade(vehicleId, playerVehicle) && HaveCurrencyForUpgrade(vehicleId, playerVehicle);
}

bool CPlayerDataVehiclesManager::IsNotMaxedAndHaveRequirementsForUpgrade(EVehicleId vehicleId,
                                                                         const Vehicle* playerVehicle) const {
    // The order matters: at the maximum the short circuit avoids asking for the price of a level
    // beyond it.
    return !IsVehicleFullyMaxed(vehicleId, playerVehicle) && HaveRequirementsForUpgrade(vehicleId, playerVehicle);
}

bool CPlayerDataVehiclesManager::CanShowMarkerForVehicleThatCanBeUpgraded(const Vehicle& vehicle) const {
    return !vehicle.IsBroken() && IsNotMaxedAndHaveRequirementsForUpgrade(vehicle.Data->Id, &vehicle);
}

// The repair count belongs to the region, not to the vehicle, so repairing one vehicle can change
// the price for others there.
SVehicleRepairPrice CPlayerDataVehiclesManager::GetRepairPrice(const Vehicle& vehicle) const {
    const ERegion region = vehicle.Data->GetRegion();
    const int repairs = facade->Progress->GetRegionData(region).VehicleRepairsCount.LocalValue;
    return CConfigStatic::VehicleReliability().GetRepairPrice(repairs, vehicle.Data->Id, region,
                                                              facade->Profile->GlobalSeed());
}

bool CPlayerDataVehiclesManager::CanBeRepaired(EVehicleId id, const Vehicle* playerVehicle) const {
    const SVehicleRepairPrice price = GetRepairPrice(Owned(id, playerVehicle));
    const auto isInStock = [&](const SMaterialToRepair& part) {
        return facade->Materials->HaveMaterial(part.Material, part.Count);
    };
    // A price without parts passes the first test, as all_of is true for an empty list, and the
    // currency alone decides.
    return std::ranges::all_of(price.Materials, isInStock) && CanPayIfAny(*facade->Currency, price.StaticCurrencyPrice);
}

// Currency and parts are both checked before anything is spent, so a refusal leaves the player's
// stock and the vehicle as they were.
void CPlayerDataVehiclesManager::RequestVehicleRepair(Vehicle& vehicleToRepair) {
    const SVehicleRepairPrice price = GetRepairPrice(vehicleToRepair);
    if (!CanPayIfAny(*facade->Currency, price.StaticCurrencyPrice)) {
        CDebug::LogError(Format("The vehicle is not repaired: the player cannot pay {0}", price.StaticCurrencyPrice));
        return;
    }
    for (const SMaterialToRepair& part : price.Materials) {
        if (!facade->Materials->HaveMaterial(part.Material, part.Count)) {
            CDebug::LogError(Format("The vehicle is not repaired: the player lacks {0}", part));
            return;
        }
    }

    if (price.StaticCurrencyPrice.Id != ECurrency::None) {
        facade->Currency->SpendCurrency(price.StaticCurrencyPrice);
    }
    for (const SMaterialToRepair& part : price.Materials) {
        facade->Materials->AddMaterial(part.Material, -part.Count);
    }
    vehicleToRepair.RepairVehicle();
    OnVehicleRepaired(vehicleToRepair);

    // The region is copied now, as the response comes later; the callback keeps no reference to
    // the vehicle and updates it through the DTO instead.
    const auto onRepaired = [this, region = vehicleToRepair.Data->GetRegion()](CHitRepairVehicleResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
        UpdateVehicle(*response.VehicleData, EPlayerDataType::Remote);
        facade->Progress->GetRegionData(response.ModifiedRegionData->Region)
            .UpdateServerData(*response.ModifiedRegionData);
        CAnalytics::VehicleBrokenFix(region);
    };
    CServerHitsExtensions::SendHit(CHitRepairVehicleRequest(vehicleToRepair.Data->Id), Bind(this, onRepaired));
}

Nullable<CPlayerDataVehicleDecorator>
CPlayerDataVehiclesManager::GetVehicleWithMissingRepairRequirements(bool specialItemsOnly) const {
    // The list is a temporary copy of shared pointers, but AllVehicles owns the vehicles too, so
    // the one found outlives it.
    return FindItem(GetAllVehicles(),
                    [&](const Vehicle& vehicle) { return vehicle.HaveMissingRequirementsToRepair(specialItemsOnly); });
}

int CPlayerDataVehiclesManager::GetBrokenVehiclesCount() const {
    return CountVehicles([](const Vehicle& vehicle) { return vehicle.IsBroken(); });
}

void CPlayerDataVehiclesManager::ReportBrokenVehicles() const {
    CAnalytics::SetUserPropertyBrokenVehicles(GetBrokenVehiclesCount());
}

// Reads the evolution flag and does not compare capacities; for that use IsVehicleFullyMaxed.
bool CPlayerDataVehiclesManager::IsVehicleMaxLevel(EVehicleId id, const Vehicle* vehicle) const {
    return Owned(id, vehicle).EvolveUnlocked;
}

// The vehicle's own flag comes first, so resources for the next star are looked up only when it is
// set.
bool CPlayerDataVehiclesManager::CanBeEvolved(const Vehicle& playerVehicle) const {
    return playerVehicle.CanBeEvolved && HaveResourcesToEvolve(playerVehicle, playerVehicle.StarsCount() + 1);
}

// False for an empty fleet.
bool CPlayerDataVehiclesManager::HasStarsToEarn() const {
    return std::ranges::any_of(GetAllVehicles(), [](const auto& vehicle) {
        return vehicle->StarsCount() < CConfigStaticMerging::MaxStarsCount;
    });
}

bool CPlayerDataVehiclesManager::HaveResourcesToEvolve(const Vehicle& vehicle, int starToEvolve) const {
    const EMaterialId item =
        CConfigStatic::VehicleEvolution().GetRequiredMaterial(vehicle.Data->TransportType, starToEvolve);
    return facade->Currency->HaveCurrency(EvolutionPrice(starToEvolve)) &&
           facade->Materials->HaveMaterial(item, CConfigStaticVehicleEvolution::RequiredEvolveMaterialCount);
}

// The material is spent as passed in and is not compared with the one HaveResourcesToEvolve looks
// up, so the caller must choose the one for the vehicle's transport type and next star.
void CPlayerDataVehiclesManager::RequestEvolveVehicle(Vehicle& vehicle, EMaterialId evolveMaterial) {
    const EVehicleId id = vehicle.Data->Id;
    if (!vehicle.CanBeEvolved) {
        CDebug::LogError(Format("{0} cannot be evolved yet", id));
        return;
    }
    // Taken before the count grows, so price and analytics both mean the new star: a vehicle with
    // 2 stars pays for star 3 and reports 3.
    const int star = vehicle.StarsCount() + 1;
    const SCurrency price = EvolutionPrice(star);
    constexpr int items = CConfigStaticVehicleEvolution::RequiredEvolveMaterialCount;
    if (!facade->Currency->HaveCurrency(price) || !facade->Materials->HaveMaterial(evolveMaterial, items)) {
        CDebug::LogError(Format("{0} is not evolved: the player cannot pay for it", id));
        return;
    }

    if (price.Value > 0) {
        facade->Currency->SpendCurrency(price);
    }
    facade->Materials->AddMaterial(evolveMaterial, -items);
    vehicle.IncreaseStarCount();
    // Comes after the star is added, so the flag is set again for the vehicle's new state.
    vehicle.TrySetReadyToEvolve(facade->Progress->Level());
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::EvolveVehicle, 1);
    facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::EvolveVehicle, 1);
    OnVehicleEvolved(vehicle);

    const auto onEvolved = [this, star, region = vehicle.VehicleRegion()](CHitEvolveVehicleResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedData);
        CAnalytics::VehicleEvolve(star, region);
    };
    CServerHitsExtensions::SendHit(CHitEvolveVehicleRequest(id), Bind(this, onEvolved));
}

// The minimum level itself still subscribes: if it were 10, a player at 10 would listen and one at
// 11 would not.
void CPlayerDataVehiclesManager::SubscribeToLevelUp() {
    if (facade->Progress->Level() <= CConfigStaticVehicleEvolution::MinEvolutionLevel) {
        facade->Progress->OnSeenLevelChanged.AddListener(Bind(this, &CPlayerDataVehiclesManager::OnSeenLevelChanged));
    }
}

void CPlayerDataVehiclesManager::UnsubscribeFromLevelUp() {
    // Must bind the same object and method as SubscribeToLevelUp, or the listener would not be
    // matched.
    facade->Progress->OnSeenLevelChanged.RemoveListener(Bind(this, &CPlayerDataVehiclesManager::OnSeenLevelChanged));
}

// Lower levels are ignored and the subscription stays. The first level at or above the minimum
// refreshes the whole fleet and ends it; from then on upgrades and evolutions refresh their own
// vehicle.
void CPlayerDataVehiclesManager::OnSeenLevelChanged(int level) {
    if (level < CConfigStaticVehicleEvolution::MinEvolutionLevel) {
        return;
    }
    for (const auto& [id, vehicle] : AllVehicles) {
        vehicle->TrySetReadyToEvolve(level);
    }
    UnsubscribeFromLevelUp();
}

} // namespace tramvik
