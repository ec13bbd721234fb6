/*
 * Answers questions about materials: which are unlocked, how hard they are to obtain, how fresh
 * they are for a player and what they cost in hard currency. The constructor builds the rows and
 * then several indexes that point into them, and the queries read those without changing them.
 * Difficulty steps live in one ordered table that serves filtering, stepping down and pricing
 * alike. Prices split early into special items, which have a price per piece, and regular
 * materials, which are priced by tens; percentages from the A/B test values may then adjust them.
 */
#include "config/materials/ConfigStaticMaterials.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/store/ConfigStaticRemoteAbTestingValues.h"
#include "engine/math/Math.h"
#include "engine/math/ThreadSafeRandom.h"
#include "platform/base/Lists.h"

#include <array>
#include <utility>

namespace tramvik {

namespace {

// One step of difficulty. The position in the table below matters as much as the values, because
// GetLowerDifficulty takes the entry before as the easier one.
struct SDifficultyPrice {
    EObtainingDifficultyMaterial Difficulty;
    // Hard currency for ten units, before rounding.
    float Multiplier;
};

/// From the easiest to the hardest.
constexpr std::array<SDifficultyPrice, 5> Difficulties{{
    {EObtainingDifficultyMaterial::Raw, 1.0f},
    {EObtainingDifficultyMaterial::Easy, 2.0f},
    {EObtainingDifficultyMaterial::Medium, 2.5f},
    {EObtainingDifficultyMaterial::Hard, 3.0f},
    {EObtainingDifficultyMaterial::VeryHard, 3.5f},
}};

/// Hard currency for an item of one to five stars.
constexpr std::array PriceHcForEvolutionItems{10, 30, 90, 270, 810};

// The freshness at or below the unlock level, from which it climbs to 1.
constexpr float FreshnessAtUnlock = 0.6f;

int DefaultSpecialItemPrice(EMaterialId materialId, ESpecialItemType type) {
    switch (type) {
    case ESpecialItemType::None:
        // A regular material has no price here. The mistake is logged and the hard price charged,
        // so the caller still gets a usable number.
        LogConfigError("{0} is not a special item", materialId);
        return CConfigStaticSpecialItem::SpecialItemPriceHard;
    case ESpecialItemType::WarehouseIncreaseItem:
    case ESpecialItemType::CityExpansionsItem:
        return CConfigStaticSpecialItem::SpecialItemPriceHard;
    case ESpecialItemType::Evolution:
        // Stars count from 1 and the table from 0, so three stars cost 90. A count outside 1 to 5
        // makes at() throw.
        return PriceHcForEvolutionItems.at(
            RequireRow(CConfigStatic::Merging().GetConfig(materialId), materialId).StarsCount - 1);
    default:
        return CConfigStaticSpecialItem::SpecialItemPriceBase;
    }
}

} // namespace

std::string CConfigStaticMaterialItem::ToString() const {
    return Format("Region: {0}, MaterialId: {1}, Raw: {2}, SpecialItemType: {3}, UnlockLevel: {4}, "
                  "ObtainingDifficultyMaterial: {5}",
                  Region, MaterialId, Raw, SpecialItemType, UnlockLevel, ObtainingDifficultyMaterial);
}

// The indexes hold pointers to the elements of the materials vector, so it must be complete before
// the loop starts and must not grow or be reordered afterwards.
CConfigStaticMaterials::CConfigStaticMaterials(const CConfigStaticRemoteAbTestingValues& abTesting)
    : abTestingValues(abTesting), materials(MakeRows()) {
    for (const CConfigStaticMaterialItem& material : materials) {
        allMaterialsOrderedByRegion.push_back(&material);
        allMaterialsById.emplace(material.MaterialId, &material);
    }
    // Sorts by region first and by id within a region. The special items are collected after this,
    // so they come in the same order.
    std::ranges::sort(allMaterialsOrderedByRegion, {},
                      [](const auto* material) { return std::pair(material->Region, material->MaterialId); });
    for (const auto* material : allMaterialsOrderedByRegion) {
        if (material->SpecialItemType != ESpecialItemType::None) {
            specialItems.push_back(material->MaterialId);
        }
    }
}

// Null for an unknown id. Require is the variant for callers that cannot go on without the row.
const CConfigStaticMaterialItem* CConfigStaticMaterials::GetMaterial(EMaterialId materialId) const {
    const auto found = allMaterialsById.find(materialId);
    return found == allMaterialsById.end() ? nullptr : found->second;
}

const CConfigStaticMaterialItem& CConfigStaticMaterials::Require(EMaterialId materialId) const {
    return RequireRow(GetMaterial(materialId), materialId);
}

CConfigStaticMaterials::Rows CConfigStaticMaterials::GetMaterialsFromRegion(ERegion region) const {
    // Filters a copy of the sorted list, so the result stays in order of id.
    Rows result = allMaterialsOrderedByRegion;
    std::erase_if(result, [&](const auto* material) { return material->Region != region; });
    return result;
}

std::vector<EMaterialId> CConfigStaticMaterials::GetMaterialsUnlockedOnLevel(int level) const {
    std::vector<EMaterialId> unlocked;
    for (const auto* material : allMaterialsOrderedByRegion) {
        // Takes everything unlocked up to this level, not just what is new on it.
        if (material->UnlockLevel <= level) {
            unlocked.push_back(material->MaterialId);
        }
    }
    // Puts the materials of the highest region first, unlike the regular list below, which stays
    // in ascending order.
    std::ranges::reverse(unlocked);
    return unlocked;
}

std::vector<EMaterialId> CConfigStaticMaterials::GetRegularMaterialsUnlockedOnLevel(int level) const {
    std::vector<EMaterialId> unlocked;
    for (const auto* material : allMaterialsOrderedByRegion) {
        if (material->SpecialItemType == ESpecialItemType::None && material->UnlockLevel <= level) {
            unlocked.push_back(material->MaterialId);
        }
    }
    return unlocked;
}

CConfigStaticMaterials::Rows
CConfigStaticMaterials::GetMaterialsByDifficulty(EObtainingDifficultyMaterial difficulty) const {
    Rows result;
    // Going through the steps on the outside groups the result from easiest to hardest, whatever
    // the order of the rows. The argument is a mask, so several steps can contribute.
    for (const SDifficultyPrice& step : Difficulties) {
        if (!HasAnyFlag(difficulty, step.Difficulty)) {
            continue;
        }
        for (const CConfigStaticMaterialItem& material : materials) {
            if (material.ObtainingDifficultyMaterial == step.Difficulty) {
                result.push_back(&material);
            }
        }
    }
    return result;
}

CConfigStaticMaterials::Rows
CConfigStaticMaterials::GetMaterialsBySpecialItemType(ESpecialItemType specialItemType) const {
    // None marks regular materials, so without this check the search would return all of those.
    if (specialItemType == ESpecialItemType::None) {
        return {};
    }
    return SelectRows(materials, [&](const auto& material) { return material.SpecialItemType == specialItemType; });
}

EObtainingDifficultyMaterial
CConfigStaticMaterials::GetLowerDifficulty(EObtainingDifficultyMaterial currentDifficulty) {
    // Starts at the second entry because the first has nothing below it. Hard gives Medium; Raw,
    // and any value that is not a single step of the table, ends up as Raw.
    for (size_t i = 1; i < Difficulties.size(); ++i) {
        if (Difficulties[i].Difficulty == currentDifficulty) {
            return Difficulties[i - 1].Difficulty;
        }
    }
    return EObtainingDifficultyMaterial::Raw;
}

EObtainingDifficultyMaterial CConfigStaticMaterials::GetRandomDifficulty() {
    return Difficulties[CThreadSafeRandom::Next(CountOf(Difficulties))].Difficulty;
}

bool CConfigStaticMaterials::IsMailMaterial(EMaterialId materialId) {
    return materialId == EMaterialId::Mail || materialId == EMaterialId::MailPackage ||
           materialId == EMaterialId::MailSack;
}

ESpendMaterialSource CConfigStaticMaterials::GetMaterialSpendSource(EAdType adType) {
    switch (adType) {
    case EAdType::BuySpecialItemCityExpansions:
        return ESpendMaterialSource::BuySpecialItemCityExpansionsForAd;
    case EAdType::BuySpecialItemVehicleRepair:
        return ESpendMaterialSource::BuySpecialItemVehicleRepairForAd;
    case EAdType::BuySpecialItemWarehouseIncrease:
        return ESpendMaterialSource::BuySpecialItemWarehouseIncreaseForAd;
    case EAdType::BuySpecialItemBuildingsUpgrade:
        return ESpendMaterialSource::BuySpecialItemBuildingsUpgradeForAd;
    // Other ads do not pay for a special item, so they have no source here.
    default:
        return ESpendMaterialSource::None;
    }
}

bool CConfigStaticMaterials::IsMaterialShowcase(EMaterialId materialId) const {
    // The coal mine is open from the start, so there is no unlocking to celebrate.
    const auto* material = GetMaterial(materialId);
    return material && material->Raw && materialId != EMaterialId::Coal;
}

bool CConfigStaticMaterials::IsMaterialSpecialItem(EMaterialId materialId) const {
    // Evolution items carry a special item type too, but are left out here. Use
    // IsMaterialSpecialItemType to include them.
    return IsMaterialSpecialItemType(materialId) && !IsMaterialEvolutionItem(materialId);
}

bool CConfigStaticMaterials::IsMaterialEvolutionItem(EMaterialId materialId) const {
    return Require(materialId).SpecialItemType == ESpecialItemType::Evolution;
}

bool CConfigStaticMaterials::IsMaterialSpecialItemType(EMaterialId materialId) const {
    return Require(materialId).SpecialItemType != ESpecialItemType::None;
}

int CConfigStaticMaterials::GetFreshUnlockLevel(EMaterialId materialId, int levelsInRegion) const {
    // The extra levels grow with the size of the region, by integer division, up to a fixed cap.
    return Require(materialId).UnlockLevel + std::min(MaxMaterialFreshnessLevelCap, levelsInRegion / FreshnessLevelCap);
}

bool CConfigStaticMaterials::IsMaterialFresh(EMaterialId materialId, int levelsInRegion, int playerLevel) const {
    // The last fresh level is included: with an unlock level of 20 and 3 extra levels, the
    // material is fresh up to and including level 23.
    return GetFreshUnlockLevel(materialId, levelsInRegion) >= playerLevel;
}

// Despite the name, the value rises as the material gets older for the player, from 0.6 to 1.
// Unlocked at 20 and fresh until 24, it gives 0.7 at level 21, a quarter of the way.
float CConfigStaticMaterials::GetMaterialFreshnessAgainstPlayerLevel(EMaterialId materialId, int levelsInRegion,
                                                                     int playerLevel) const {
    const int freshUntil = GetFreshUnlockLevel(materialId, levelsInRegion);
    if (playerLevel >= freshUntil) {
        return 1.0f;
    }
    const int unlockLevel = Require(materialId).UnlockLevel;
    // Together with the check above, this also keeps the division below from having a zero
    // divisor: if both levels are equal, one of the two checks has already returned.
    if (playerLevel <= unlockLevel) {
        return FreshnessAtUnlock;
    }
    const float progress = static_cast<float>(playerLevel - unlockLevel) / static_cast<float>(freshUntil - unlockLevel);
    return CMath::Lerp(FreshnessAtUnlock, 1.0f, progress);
}

float CConfigStaticMaterials::PriceOfTenUnits(const CConfigStaticMaterialItem& material) {
    // Mail is priced by id, ahead of the difficulty that sets the price of everything else.
    switch (material.MaterialId) {
    case EMaterialId::Mail:
        return 3.0f;
    case EMaterialId::MailPackage:
        return 5.0f;
    case EMaterialId::MailSack:
        return 8.0f;
    default:
        // The server rounds the multiplier too, so 2.5 and 3 give the same price.
        return CMath::Round(
            RequireRow(Difficulties, &SDifficultyPrice::Difficulty, material.ObtainingDifficultyMaterial).Multiplier,
            0);
    }
}

int CConfigStaticMaterials::MissingMaterialPrice(EMaterialId materialId, int materialAmount, int abTestValue,
                                                 bool isDirectPurchase) const {
    const CConfigStaticMaterialItem& material = Require(materialId);
    if (material.SpecialItemType != ESpecialItemType::None) {
        // The price of one piece is adjusted first and multiplied afterwards. Two evolution items
        // of three stars cost 180 when not bought directly.
        return materialAmount * GetSpecialItemPrice(materialId, abTestValue, isDirectPurchase);
    }

    // 25 units of an Easy material cost 2.5 times 2, which is 5.
    const int price = CMath::RoundToInt(static_cast<float>(materialAmount) / 10.0f * PriceOfTenUnits(material));
    // A single Raw unit comes to 0.1 and rounds to 0, so the price is raised to 1 before the
    // percentage is applied.
    return abTestingValues.BuyMaterialItemPricePercent.Convert(std::max(1, price), abTestValue);
}

int CConfigStaticMaterials::GetSpecialItemPrice(EMaterialId materialId, int abTestValue, bool isDirectPurchase,
                                                ESpecialItemType specialItemType) const {
    // None asks for the type to be looked up; a caller that passes another type has the price
    // worked out for that one.
    if (specialItemType == ESpecialItemType::None) {
        specialItemType = Require(materialId).SpecialItemType;
    }
    const int price = DefaultSpecialItemPrice(materialId, specialItemType);
    // The percentage applies to direct purchases alone; otherwise the default price stands.
    return isDirectPurchase ? abTestingValues.BuySpecialMaterialItemPricePercent.Convert(price, abTestValue) : price;
}

} // namespace tramvik
