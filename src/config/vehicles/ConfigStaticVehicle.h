#pragma once

#include "config/ids/BundleId.h"
#include "platform/base/OrderedSet.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/VehicleId.h"

#include <array>
#include <cstdint>
#include <span>
#include <unordered_map>
#include <vector>

namespace tramvik {

/// One vehicle model.
struct CConfigStaticVehicleItem {
    EVehicleId VehicleId = EVehicleId::None;
    /// `Region1` for every live-event, offer and loyalty vehicle.
    ERegion Region = ERegion::None;
    ETransportType Type = ETransportType::None;
    ERarity Rarity = ERarity::None;
    /// Of a newly granted vehicle; 1 is full.
    float InitialReliability = 1.0f;
    /// Outside the regular set of its region.
    bool IsPremium = false;
    /// Its maximum capacity gets the boost of its rarity.
    bool IsBoosted = false;
    ELiveEvent LiveEvent = ELiveEvent::None;
    EBundleId OverrideBundle = EBundleId::None;
};

struct CInitialPlayerVehiclesData {
    EVehicleId Vehicleid = EVehicleId::None;
    /// -1 stands for the initial capacity of the vehicle's rarity.
    int InitialCapacity = -1;
};

/// The vehicles, their capacities and their travel times.
///
/// In the filters, rarities and transport types are masks, and a premium flag lets premium vehicles pass as well.
class CConfigStaticVehicle {
public:
    using Ids = std::vector<EVehicleId>;

    static constexpr int TrafficPremiumVehiclesOpenLevel = 25;
    static constexpr int ShardsRequiredToObtainVehicle = 4;
    static constexpr float TutorialCoalContractSpeedUp = 0.6f;
    static constexpr float TutorialCoalVehicleInterpolation = 0.5f;
    static constexpr float TutorialCoalVehicleMaxSpeedModifier = 1.2f;
    static constexpr std::array<CInitialPlayerVehiclesData, 2> InitialPlayerVehicles{
        {{EVehicleId::PereMarquette1225, -1}, {EVehicleId::Petercar351, -1}}};
    static constexpr std::array Screws{ECurrency::CommonScrew, ECurrency::UncommonScrew, ECurrency::RareScrew,
                                       ECurrency::EpicScrew, ECurrency::LegendaryScrew};
    /// Seconds between two adverts that buy a repair item, by A/B variant.
    static constexpr std::array RepairItemsRewardedAdsTimeDb{300, 4, 60, 600};

    CConfigStaticVehicle();

    static bool IsScrew(ECurrency currency);
    /// An unknown variant counts as the first.
    static int GetRepairItemsRewardedAdsTime(int abVariant);

    const CConfigStaticVehicleItem* GetVehicle(EVehicleId id) const;
    /// Throws for an id without a row.
    const CConfigStaticVehicleItem& RequireVehicle(EVehicleId id) const;
    int VehiclesCount() const;
    ETransportType GetTransportType(EVehicleId id) const;
    std::span<const CConfigStaticVehicleItem> GetAllVehicleItems() const { return allVehicles; }
    Ids GetAllVehicles() const;

    /// 0 for anything but a single rarity.
    int GetInitialCapacity(ERarity rarity) const;
    int GetMaxCapacity(ETransportType transportType, ERarity rarity, bool isBoosted) const;
    int GetMaxCapacity(const CConfigStaticVehicleItem& vehicle) const;
    int GetMaxCapacity(EVehicleId id) const;

    float GetTravelTimeMultiplier(EVehicleId id) const;
    int GetTravelTime(std::int64_t travelTime, EVehicleId vehicle) const;
    /// Seconds of a trip to the site that yields the material; shorter for beginners.
    int GetTravelTime(EMaterialId material, EVehicleId vehicle, int playerProfileLevel,
                      ETutorialState tutorialState) const;

    /// The only filter whose result runs against table order.
    Ids GetVehicles(ERarity rarity, ERegion region, ETransportType transportType, bool allowPremiumVehicles) const;
    Ids GetVehicles(bool premiumVehicles) const;
    Ids GetVehicles(ELiveEvent liveEvent) const;
    Ids GetVehicles(ERegion region, bool premiumVehicles) const;
    Ids GetVehicles(ERegion region, ETransportType transportType, bool premiumVehicles) const;
    Ids GetVehicles(ERegion region, ERarity rarity, bool premiumVehicles) const;
    /// With a set, only vehicles of its events pass; `None` in it stands for those of no event.
    Ids GetVehiclesPremium(ERegion maxRegion, const OrderedSet<ELiveEvent>* eventSet = nullptr) const;
    /// The required vehicles, and those of the open regions that need no bundle of their own.
    Ids GetVehiclesTraffic(ERegion currentRegion, ETransportType transportType,
                           const OrderedSet<EVehicleId>& requiredSet) const;
    Ids GetVehiclesSpecialBundle() const;

private:
    static std::span<const CConfigStaticVehicleItem> Rows();
    Ids Filter(ERegion region, ERarity rarity, ETransportType transportType, bool premiumVehicles) const;

    std::span<const CConfigStaticVehicleItem> allVehicles;
    std::unordered_map<EVehicleId, const CConfigStaticVehicleItem*> vehiclesById;
};

} // namespace tramvik
