#pragma once

#include "config/game/Continent.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"

#include <span>
#include <vector>

namespace tramvik {

/// One region of the world map, with the multipliers of what the player earns and pays there.
struct CConfigStaticRegionItem {
    ERegion Region = ERegion::None;
    /// The region's first position on the world map.
    EContractPosition OpeningContract = EContractPosition::None;
    /// Where the camera stands when the world opens on this region.
    EContractPosition OriginContract = EContractPosition::None;
    int RequiredPlayerLevel = 0;
    float IncomeSoftCurrencyModificator = 1.0f;
    float SpendSoftCurrencyModificator = 1.0f;
    float VehicleUpgradeSoftCurrencyModificator = 1.0f;
    float VehicleUpgradeScrewsModificator = 1.0f;
    float RewardScrewsModificator = 1.0f;
    float RewardTopScrewsModificator = 1.0f;
    double VehicleReliabilityDecreasePerTrip = 0.0;
    float IncomeMaterialAmountModificator = 1.0f;
    float IncomeShopSpecialItemsAmountModificatorForSpecialOffers = 1.0f;
};

/// The regions in the order in which they open, and the regional value of currencies.
class CConfigStaticRegions {
public:
    using Rows = std::span<const CConfigStaticRegionItem>;

    static constexpr int Region1OpenLevel = 0;
    static constexpr int Region2OpenLevel = 15;
    static constexpr int Region3OpenLevel = 50;
    static constexpr int Region4OpenLevel = 100;
    static constexpr int Region5OpenLevel = 200;
    static constexpr int Region6OpenLevel = 300;
    static constexpr int Region7OpenLevel = 400;
    static constexpr int Region8OpenLevel = 500;
    static constexpr int Region9OpenLevel = 600;
    static constexpr ERegion LastRegion = ERegion::Region9;

    CConfigStaticRegions();

    const CConfigStaticRegionItem* GetRegion(ERegion region) const;
    /// Throws for a region without a row.
    const CConfigStaticRegionItem& RequireRegion(ERegion region) const;
    Rows GetAllRegions() const { return regions; }
    int GetRegionCount() const;
    /// The region's number, from 1; -1 without a row.
    int GetRegionIndex(ERegion region) const;
    bool IsRegionBigger(ERegion testedRegion, ERegion regionToTestAgainst) const;
    bool IsRegionBiggerOrEqual(ERegion testedRegion, ERegion regionToTestAgainst) const;
    ERegion GetNextRegion(ERegion region) const;
    ERegion GetPreviousRegion(ERegion region) const;
    /// The level before the next region opens; 0 for the last region.
    int GetCurrentMaxLevelForRegion(ERegion region) const;
    /// 0 for the last region.
    int GetLevelsInRegion(ERegion region) const;
    /// Includes `region`; no rows for a region without one.
    Rows GetRegionUpToRegion(ERegion region) const;
    /// As `GetRegionUpToRegion`, but all rows for a region without one.
    Rows GetPlayerHighestAvailableRegions(ERegion highestUnlockedRegion) const;

    /// `None` below the first region's level.
    ERegion GetPlayerHighestAvailableRegion(int playerLevel) const;
    /// As `GetPlayerHighestAvailableRegion`, but at least the first region.
    ERegion GetMaxRegion(int level) const;
    std::vector<ERegion> GetPlayerAvailableRegions(int playerLevel) const;
    std::vector<ERegion> GetPlayerAvailableRegions(int playerLevel, EContinent continent) const;
    int GetAvailableRegionCount(int playerLevel) const;
    bool IsPlayerLevelRegionOpenLevel(int playerLevel) const;
    bool IsRegionFresh(ERegion region, int playerLevel) const;
    /// The share of the region's level span that the player has passed; 1 in the last region, which has no end.
    float GetRegionFresh(ERegion region, int playerLevel) const;

    float GetRegionSoftCurrencyIncomeModificator(ERegion region) const;
    float GetRegionSoftCurrencySpendModificator(ERegion region) const;
    float GetRegionMaterialIncomeMod(ERegion region) const;
    float GetScrewsIncomeMod(ERegion region, bool useTopScrewsModificator) const;
    /// What an amount that the player receives is worth in the region. Only soft currency and screws scale.
    SCurrency GetModifiedCurrency(SCurrency currency, ERegion region, bool useTopScrewsModificator) const;
    /// The same for an amount that the player pays.
    SCurrency GetModifiedSpendCurrency(SCurrency currency, ERegion region) const;

private:
    float GetModificator(ERegion region, float CConfigStaticRegionItem::* column) const;

    std::vector<CConfigStaticRegionItem> regions;
};

} // namespace tramvik
