#pragma once

#include "config/buildings/CityBuildingLadders.h"
#include "config/buildings/ConfigStaticCityBuildingItem.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TransportType.h"
#include "protocol/values/CurrencyAmount.h"

#include <array>
#include <cstdint>
#include <unordered_map>

namespace tramvik {

/// A building's kind together with its level.
struct SBuildingOnLevel {
    ECityBuildingId Id = ECityBuildingId::None;
    int Level = 0;
};

/// Every kind of city building with its levels, and the rewards for upgrading past the top.
class CConfigStaticCityBuildings {
public:
    /// What a support building is worth to the designers at its top level.
    struct SSupportBuildingData {
        ECityBuildingId Id = ECityBuildingId::None;
        float Kpi = 0.0f;
        SInt2 BuildingSize;
        /// A fraction: 0.35 for 35 %.
        float BoostBonus = 0.0f;
        int BoostArea = 0;
        int BoostedFields = 0;
    };

    static constexpr int BuildingsMenuUnlockLevel = 12;
    static constexpr int MinNumberOfBuilders = 3;
    static constexpr int PackageIncomeHours = 24;
    /// Seconds between two postal packages of one building.
    static constexpr std::int64_t PackageWaitingDuration = 21600;
    static constexpr int PackageAreaRequiredEconomyBuildings = 10;
    static constexpr int PackageAreaRequiredEconomyBuildingsForAreaIncrease = 25;
    /// The side of the square in which one tap claims all packages, in cells.
    static constexpr int PackageAreaBaseSize = 20;
    static constexpr int PackageAreaDeltaIncrease = 2;
    static constexpr int MaxPackageAreaClaimAmount = 1000;
    /// When at most this share of the economy buildings would be left with packages, those are claimed too.
    static constexpr float PackageAreaLastBuildingClaimParameter = 0.1f;
    static constexpr int CityHallTaxRateIncrease = 5;
    static constexpr std::array VehicleBuildings{ECityBuildingId::TrainStation, ECityBuildingId::TransferStation,
                                                 ECityBuildingId::AirPort, ECityBuildingId::Seaport};
    static constexpr std::array AllBoosts{EBuildingReward::BoostPopulation, EBuildingReward::BoostPostalPackages};
    /// The hard price of any live-event building, by A/B variant.
    static constexpr std::array LiveEventPremiumBuildingOfferPriceVariants{300, 400, 500};

    CConfigStaticCityBuildings();
    CConfigStaticCityBuildings(const CConfigStaticCityBuildings&) = delete;

    const CConfigStaticCityBuildingItem* GetBuilding(ECityBuildingId buildingId) const;
    /// Throws for an id without a row.
    const CConfigStaticCityBuildingItem& RequireBuilding(ECityBuildingId buildingId) const;
    const std::vector<CConfigStaticCityBuildingItem>& GetAllBuildings() const { return cityBuildings; }
    /// The value of one effect of a building at a level, which must exist; 0 when the building lacks the effect.
    int GetRewardTotal(ECityBuildingId buildingId, int level, EBuildingReward reward) const;
    /// The row's own hard price, unless it is an event building and the variant has a price.
    static int GetHardPrice(const CConfigStaticCityBuildingItem& building, int eventBuildingPriceVariant);

    /// The fixed cell of a transport hub; (0, 0) for any other building.
    static SInt2 GetVehicleBuildingPosition(ECityBuildingId buildingId);
    static ETransportType GetTransportType(ECityBuildingId buildingId);
    static ECityBuildingId GetBuildingId(ETransportType vehicleType);
    /// Pairs each boost with the effect that it raises, both ways.
    static EBuildingReward GetBoostBaseEffect(EBuildingReward boost);
    static int SpeedupPrice(int seconds);

    /// For claiming an upgrade of a building at its top level. The server draws the same.
    SCurrency GetMaxLevelAchievedReward(int buildingGuid, int claimedMaxLevelAchievedRewardsCount,
                                        ERegion region) const;
    /// What a support building adds to the buildings in its area.
    int GetSupportBuildingBonusPackages(SBuildingOnLevel support, std::span<const SBuildingOnLevel> affected) const;
    int GetSupportBuildingBonusPopulation(SBuildingOnLevel support, std::span<const SBuildingOnLevel> affected) const;

    SSupportBuildingData GetKpiForSupportBuilding(const CConfigStaticCityBuildingItem& supportBuilding) const;
    /// Designer report: the support buildings from the least to the most valuable.
    void CheckSupportBuildingsKpi() const;

private:
    void AddStarterBuildings();
    void AddEventBuildings();
    void AddOfferBuildings();
    void AddLandmarks();
    void AddServiceBuildings();
    void AddGiftBuildings();
    void AddBuildings(std::initializer_list<CConfigStaticCityBuildingItem> rows);

    CCityBuildingLadders ladders;
    std::vector<CConfigStaticCityBuildingItem> cityBuildings;
    std::unordered_map<ECityBuildingId, const CConfigStaticCityBuildingItem*> buildingsById;
};

} // namespace tramvik
