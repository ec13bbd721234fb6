/*
 * Answers which regions a player level opens, which region comes before or after another, and how
 * a region changes an amount of currency. Everything is read from one table whose rows rise both
 * by region and by required level; neighbours, counts and level limits all rest on that order. A
 * region has no closing level of its own, so its end is taken from the row after it. Currency
 * passes from the two public conversions through a multiplier lookup to ScaleCurrency, which
 * rounds down.
 */
#include "config/regions/ConfigStaticRegions.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "engine/math/Math.h"
#include "platform/base/Lists.h"

namespace tramvik {

namespace {

// Counts the opening level itself: a region that opens at 15 is fresh up to level 18 and no longer
// at 19.
constexpr int FreshRegionLevels = 4;

// Rounding down drops the fraction: 15 at a multiplier of 1.5 gives 22, and 1 at 0.75 gives 0.
SCurrency ScaleCurrency(SCurrency currency, float multiplier) {
    return {currency.Id, CMath::FloorToInt(static_cast<float>(currency.Value) * multiplier)};
}

} // namespace

const CConfigStaticRegionItem* CConfigStaticRegions::GetRegion(ERegion region) const {
    return FindRow(regions, &CConfigStaticRegionItem::Region, region);
}

const CConfigStaticRegionItem& CConfigStaticRegions::RequireRegion(ERegion region) const {
    return RequireRow(GetRegion(region), region);
}

int CConfigStaticRegions::GetRegionCount() const {
    return CountOf(regions);
}

// The result is the enum's number, not the position in the vector. A region without a row gets -1,
// so the comparisons below rank it under every region that has one.
int CConfigStaticRegions::GetRegionIndex(ERegion region) const {
    return GetRegion(region) ? static_cast<int>(region) : -1;
}

bool CConfigStaticRegions::IsRegionBigger(ERegion testedRegion, ERegion regionToTestAgainst) const {
    return GetRegionIndex(testedRegion) > GetRegionIndex(regionToTestAgainst);
}

bool CConfigStaticRegions::IsRegionBiggerOrEqual(ERegion testedRegion, ERegion regionToTestAgainst) const {
    return GetRegionIndex(testedRegion) >= GetRegionIndex(regionToTestAgainst);
}

ERegion CConfigStaticRegions::GetNextRegion(ERegion region) const {
    const auto* row = GetRegion(region);
    // Stepping the pointer works because GetRegion points into the vector itself. The test against
    // the last row keeps the step from reaching past the end.
    return row && row != &regions.back() ? std::next(row)->Region : ERegion::None;
}

ERegion CConfigStaticRegions::GetPreviousRegion(ERegion region) const {
    const auto* row = GetRegion(region);
    return row && row != &regions.front() ? std::prev(row)->Region : ERegion::None;
}

int CConfigStaticRegions::GetCurrentMaxLevelForRegion(ERegion region) const {
    // The last region and an unknown one both yield None here, which has no row, so the lookup
    // gives null and the result is 0. Region2 ends at 49 because Region3 opens at 50.
    const auto* next = GetRegion(GetNextRegion(region));
    return next ? next->RequiredPlayerLevel - 1 : 0;
}

int CConfigStaticRegions::GetLevelsInRegion(ERegion region) const {
    const auto* next = GetRegion(GetNextRegion(region));
    // RequireRegion cannot throw at this point, since a next row exists only for a region that has
    // a row. Region2 spans 50 - 15 = 35 levels.
    return next ? next->RequiredPlayerLevel - RequireRegion(region).RequiredPlayerLevel : 0;
}

CConfigStaticRegions::Rows CConfigStaticRegions::GetRegionUpToRegion(ERegion region) const {
    const auto* row = GetRegion(region);
    // The end pointer is one past the row, which makes the region itself part of the result. The
    // span views the table without copying it, so it must not outlive this object.
    return row ? Rows(regions.data(), std::next(row)) : Rows();
}

CConfigStaticRegions::Rows CConfigStaticRegions::GetPlayerHighestAvailableRegions(ERegion highestUnlockedRegion) const {
    return GetRegion(highestUnlockedRegion) ? GetRegionUpToRegion(highestUnlockedRegion) : GetAllRegions();
}

ERegion CConfigStaticRegions::GetPlayerHighestAvailableRegion(int playerLevel) const {
    const int count = GetAvailableRegionCount(playerLevel);
    // The number of open regions serves as an index, which holds only while the rows rise by
    // required level. At level 120 four rows qualify, and regions[3] is Region4.
    return count > 0 ? regions[count - 1].Region : ERegion::None;
}

ERegion CConfigStaticRegions::GetMaxRegion(int level) const {
    return std::max(regions.front().Region, GetPlayerHighestAvailableRegion(level));
}

std::vector<ERegion> CConfigStaticRegions::GetPlayerAvailableRegions(int playerLevel) const {
    return SelectColumn(regions, &CConfigStaticRegionItem::Region,
                        [&](const auto& row) { return row.RequiredPlayerLevel <= playerLevel; });
}

std::vector<ERegion> CConfigStaticRegions::GetPlayerAvailableRegions(int playerLevel, EContinent continent) const {
    std::vector<ERegion> available = GetPlayerAvailableRegions(playerLevel);
    std::erase_if(available,
                  [&](ERegion region) { return CConfigStatic::Continent().GetContinent(region) != continent; });
    return available;
}

int CConfigStaticRegions::GetAvailableRegionCount(int playerLevel) const {
    return static_cast<int>(
        std::ranges::count_if(regions, [&](const auto& row) { return row.RequiredPlayerLevel <= playerLevel; }));
}

bool CConfigStaticRegions::IsPlayerLevelRegionOpenLevel(int playerLevel) const {
    return FindRow(regions, &CConfigStaticRegionItem::RequiredPlayerLevel, playerLevel) != nullptr;
}

bool CConfigStaticRegions::IsRegionFresh(ERegion region, int playerLevel) const {
    // A level below the opening one gives a negative difference and so counts as fresh too.
    return playerLevel - RequireRegion(region).RequiredPlayerLevel < FreshRegionLevels;
}

float CConfigStaticRegions::GetRegionFresh(ERegion region, int playerLevel) const {
    const int passed = playerLevel - RequireRegion(region).RequiredPlayerLevel;
    const int span = GetLevelsInRegion(region);
    // At level 22 in Region2 this is 7 / 35 = 0.2. The share is not clamped: it is negative before
    // the region opens and above 1 past the level at which the next one opens.
    return span > 0 ? static_cast<float>(passed) / static_cast<float>(span) : 1.0f;
}

// The member pointer chooses the column, so all multipliers share one fallback. Unlike
// RequireRegion, a missing row is logged and leaves the amount unchanged.
float CConfigStaticRegions::GetModificator(ERegion region, float CConfigStaticRegionItem::* column) const {
    if (const auto* row = GetRegion(region)) {
        return row->*column;
    }
    LogConfigError("The configuration has no region {0}; its modifier counts as 1", region);
    return 1.0f;
}

float CConfigStaticRegions::GetRegionSoftCurrencyIncomeModificator(ERegion region) const {
    return GetModificator(region, &CConfigStaticRegionItem::IncomeSoftCurrencyModificator);
}

float CConfigStaticRegions::GetRegionSoftCurrencySpendModificator(ERegion region) const {
    return GetModificator(region, &CConfigStaticRegionItem::SpendSoftCurrencyModificator);
}

float CConfigStaticRegions::GetRegionMaterialIncomeMod(ERegion region) const {
    return GetModificator(region, &CConfigStaticRegionItem::IncomeMaterialAmountModificator);
}

float CConfigStaticRegions::GetScrewsIncomeMod(ERegion region, bool useTopScrewsModificator) const {
    return GetModificator(region, useTopScrewsModificator ? &CConfigStaticRegionItem::RewardTopScrewsModificator
                                                          : &CConfigStaticRegionItem::RewardScrewsModificator);
}

SCurrency CConfigStaticRegions::GetModifiedCurrency(SCurrency currency, ERegion region,
                                                    bool useTopScrewsModificator) const {
    if (currency.Id == ECurrency::SoftCurrency) {
        return ScaleCurrency(currency, GetRegionSoftCurrencyIncomeModificator(region));
    }
    if (CConfigStaticVehicle::IsScrew(currency.Id)) {
        return ScaleCurrency(currency, GetScrewsIncomeMod(region, useTopScrewsModificator));
    }
    return currency;
}

SCurrency CConfigStaticRegions::GetModifiedSpendCurrency(SCurrency currency, ERegion region) const {
    if (currency.Id == ECurrency::SoftCurrency) {
        return ScaleCurrency(currency, GetRegionSoftCurrencySpendModificator(region));
    }
    // Screws have no spending column, so a price in screws scales with the ordinary reward
    // multiplier. For soft currency the two directions differ: in Region4, 100 is worth 250 as
    // income but 450 as a price.
    return GetModifiedCurrency(currency, region, false);
}

} // namespace tramvik
