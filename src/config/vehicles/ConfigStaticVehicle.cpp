#include "config/vehicles/ConfigStaticVehicle.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/game/ConfigStaticGame.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

struct SRarityCapacity {
    ERarity Rarity;
    int Initial;
    int Maximum;
    int Boost;
};

struct STransportTravel {
    ETransportType Type;
    float Multiplier;
};

// clang-format off
constexpr SRarityCapacity Capacities[] = {
    // rarity, initial, maximum (of every transport type), boost
    {ERarity::Common,     4, 20, 10},
    {ERarity::Uncommon,   6, 30, 10},
    {ERarity::Rare,       8, 40, 15},
    {ERarity::Epic,      10, 50, 20},
    {ERarity::Legendary, 14, 60, 20},
};

constexpr STransportTravel TravelMultipliers[] = {
    {ETransportType::Road, 1.0f},
    {ETransportType::Rail, 1.0f},
    {ETransportType::Air,  1.0f},
    {ETransportType::Sea,  1.0f},
};
// clang-format on

constexpr float AcceleratedRawMaterialFactor = 0.67f;

float BeginnerTravelFactor(int playerProfileLevel, ETutorialState tutorialState) {
    if (tutorialState < ETutorialState::MaterialClaimed) {
        return CConfigStaticVehicle::TutorialCoalContractSpeedUp;
    }
    if (playerProfileLevel <= CConfigStaticGame::PlayerLevelUntilIsGameProgressAcceleratedRawMaterial) {
        return AcceleratedRawMaterialFactor;
    }
    return 1.0f;
}

template <class Test>
std::vector<EVehicleId> VehicleIdsWhere(std::span<const CConfigStaticVehicleItem> vehicles, Test test) {
    return SelectColumn(vehicles, &CConfigStaticVehicleItem::VehicleId, test);
}

} // namespace

CConfigStaticVehicle::CConfigStaticVehicle() : allVehicles(Rows()) {
    vehiclesById.reserve(allVehicles.size());
    for (const CConfigStaticVehicleItem& vehicle : allVehicles) {
        vehiclesById.emplace(vehicle.VehicleId, &vehicle);
    }
}

bool CConfigStaticVehicle::IsScrew(ECurrency currency) {
    return Contains(Screws, currency);
}

int CConfigStaticVehicle::GetRepairItemsRewardedAdsTime(int abVariant) {
    const bool known = abVariant >= 0 && abVariant < CountOf(RepairItemsRewardedAdsTimeDb);
    return RepairItemsRewardedAdsTimeDb[known ? abVariant : 0];
}

const CConfigStaticVehicleItem* CConfigStaticVehicle::GetVehicle(EVehicleId id) const {
    const auto found = vehiclesById.find(id);
    return found == vehiclesById.end() ? nullptr : found->second;
}

const CConfigStaticVehicleItem& CConfigStaticVehicle::RequireVehicle(EVehicleId id) const {
    return RequireRow(GetVehicle(id), id);
}

int CConfigStaticVehicle::VehiclesCount() const {
    return CountOf(allVehicles);
}

ETransportType CConfigStaticVehicle::GetTransportType(EVehicleId id) const {
    return RequireVehicle(id).Type;
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetAllVehicles() const {
    return GetVehicles(true);
}

int CConfigStaticVehicle::GetInitialCapacity(ERarity rarity) const {
    const auto* capacity = FindRow(Capacities, &SRarityCapacity::Rarity, rarity);
    return capacity ? capacity->Initial : 0;
}

int CConfigStaticVehicle::GetMaxCapacity(ETransportType, ERarity rarity, bool isBoosted) const {
    const SRarityCapacity& capacity = RequireRow(Capacities, &SRarityCapacity::Rarity, rarity);
    return capacity.Maximum + (isBoosted ? capacity.Boost : 0);
}

int CConfigStaticVehicle::GetMaxCapacity(const CConfigStaticVehicleItem& vehicle) const {
    return GetMaxCapacity(vehicle.Type, vehicle.Rarity, vehicle.IsBoosted);
}

int CConfigStaticVehicle::GetMaxCapacity(EVehicleId id) const {
    if (const auto* vehicle = GetVehicle(id)) {
        return GetMaxCapacity(*vehicle);
    }
    LogConfigError("There is no vehicle {0}", id);
    return 0;
}

float CConfigStaticVehicle::GetTravelTimeMultiplier(EVehicleId id) const {
    return RequireRow(TravelMultipliers, &STransportTravel::Type, GetTransportType(id)).Multiplier;
}

int CConfigStaticVehicle::GetTravelTime(std::int64_t travelTime, EVehicleId vehicle) const {
    return CMath::RoundToInt(GetTravelTimeMultiplier(vehicle) * static_cast<float>(travelTime));
}

int CConfigStaticVehicle::GetTravelTime(EMaterialId material, EVehicleId vehicle, int playerProfileLevel,
                                        ETutorialState tutorialState) const {
    const auto& site = RequireRow(CConfigStatic::WorldBuildings().GetBuildingByMaterial(material), material);
    const float seconds = static_cast<float>(GetTravelTime(site.TravelTime, vehicle));
    return CMath::FloorToInt(BeginnerTravelFactor(playerProfileLevel, tutorialState) * seconds);
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::Filter(ERegion region, ERarity rarity, ETransportType transportType,
                                                       bool premiumVehicles) const {
    return VehicleIdsWhere(allVehicles, [&](const auto& vehicle) {
        return vehicle.Region == region && HasAnyFlag(rarity, vehicle.Rarity) &&
               HasAnyFlag(transportType, vehicle.Type) && (premiumVehicles || !vehicle.IsPremium);
    });
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehicles(ERarity rarity, ERegion region,
                                                            ETransportType transportType,
                                                            bool allowPremiumVehicles) const {
    Ids ids = Filter(region, rarity, transportType, allowPremiumVehicles);
    std::ranges::reverse(ids);
    return ids;
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehicles(bool premiumVehicles) const {
    return VehicleIdsWhere(allVehicles, [&](const auto& vehicle) { return premiumVehicles || !vehicle.IsPremium; });
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehicles(ELiveEvent liveEvent) const {
    if (liveEvent == ELiveEvent::None) {
        return {};
    }
    return VehicleIdsWhere(allVehicles, [&](const auto& vehicle) { return vehicle.LiveEvent == liveEvent; });
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehicles(ERegion region, bool premiumVehicles) const {
    return Filter(region, ERarity::All, ETransportType::All, premiumVehicles);
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehicles(ERegion region, ETransportType transportType,
                                                            bool premiumVehicles) const {
    return Filter(region, ERarity::All, transportType, premiumVehicles);
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehicles(ERegion region, ERarity rarity,
                                                            bool premiumVehicles) const {
    return Filter(region, rarity, ETransportType::All, premiumVehicles);
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehiclesPremium(ERegion maxRegion,
                                                                   const OrderedSet<ELiveEvent>* eventSet) const {
    const CConfigStaticRegions& regions = CConfigStatic::Regions();
    return VehicleIdsWhere(allVehicles, [&](const auto& vehicle) {
        return vehicle.IsPremium && !regions.IsRegionBigger(vehicle.Region, maxRegion) &&
               (!eventSet || eventSet->Contains(vehicle.LiveEvent));
    });
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehiclesTraffic(ERegion currentRegion, ETransportType transportType,
                                                                   const OrderedSet<EVehicleId>& requiredSet) const {
    return VehicleIdsWhere(allVehicles, [&](const auto& vehicle) {
        if (requiredSet.Contains(vehicle.VehicleId)) {
            return true;
        }
        return HasAnyFlag(transportType, vehicle.Type) && vehicle.Region <= currentRegion &&
               vehicle.LiveEvent == ELiveEvent::None && vehicle.OverrideBundle == EBundleId::None;
    });
}

CConfigStaticVehicle::Ids CConfigStaticVehicle::GetVehiclesSpecialBundle() const {
    return VehicleIdsWhere(allVehicles, [](const auto& vehicle) { return vehicle.OverrideBundle != EBundleId::None; });
}

} // namespace tramvik
