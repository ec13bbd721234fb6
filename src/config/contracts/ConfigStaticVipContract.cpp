/*
 * Draws the rewards of VIP contracts. GetReward combines random experience with one stack of
 * special items, whose material comes from the SpecialItems table and whose amount comes from a
 * range per item type and region. The remaining methods give single reward parts: items by a level
 * rule, soft currency scaled by region, or hard keys.
 */
#include "config/contracts/ConfigStaticVipContract.h"

#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "engine/math/Math.h"
#include "engine/math/ThreadSafeRandom.h"

namespace tramvik {

namespace {

// The list must not be empty, because there would be no valid index to draw. The result refers
// into the list, so copy from it before the list goes away.
template <class T> const T& DrawOneOf(const std::vector<T>& items) {
    return items[static_cast<std::size_t>(CThreadSafeRandom::Next(static_cast<int>(items.size())))];
}

int DrawVipXp(int playerLevel) {
    constexpr float minimumXp = 10.0f;
    const float luck = static_cast<float>(CThreadSafeRandom::Next(80, 120)) / 100.0f;
    const auto baseXp = static_cast<float>(CConfigStatic::Profile().GetXpNeedPerContract(playerLevel));
    // With a base of 300 and a luck of 1.0 this gives 100. With a base of 30 and a luck of 0.8 it
    // would be 8, so the minimum of 10 is paid.
    return CMath::CeilToInt(CMath::Max(minimumXp, luck * baseXp / 3.0f));
}

} // namespace

SVipContractReward CConfigStaticVipContract::GetReward(ERegion playerMaxRegion, int playerLevel,
                                                       ESpecialItemType type) const {
    using enum ESpecialItemType;
    const int xp = DrawVipXp(playerLevel);
    if (type == Evolution) {
        return {.Xp = xp, .Materials = GetRandomEvolutionItems(MaxEvolutionItemRewardCount)};
    }
    if (type != BuildingUpgrade && type != VehicleRepairItem) {
        // Draws of 51 to 99 pick the repair item, 49 of 100 cases, and 0 to 50 pick the building
        // upgrade. The type must be settled before the range lookup below, which uses it as key.
        type = DrawPercent() > 50 ? VehicleRepairItem : BuildingUpgrade;
    }
    return {.Xp = xp, .Materials = GetRandomItems(type, GetSpecialItemRewardRange(type, playerMaxRegion).Value())};
}

SMinMax CConfigStaticVipContract::GetSpecialItemRewardRange(ESpecialItemType itemType, ERegion maxPlayerRegion) const {
    // Evolution has no ranges in the table, so it ends up at the fallback for every region.
    const auto range = specialItemsRewardRangePerRegion.find({itemType, maxPlayerRegion});
    return range == specialItemsRewardRangePerRegion.end() ? SMinMax(1, 1) : range->second;
}

std::vector<SMaterial> CConfigStaticVipContract::GetRandomEvolutionItems(int count) const {
    return GetRandomItems(ESpecialItemType::Evolution, count);
}

std::vector<SMaterial> CConfigStaticVipContract::GetRandomVehicleRepairItems(int count) const {
    return GetRandomItems(ESpecialItemType::VehicleRepairItem, count);
}

std::vector<SMaterial> CConfigStaticVipContract::GetRandomBuildingUpgradeItems(int count) const {
    return GetRandomItems(ESpecialItemType::BuildingUpgrade, count);
}

std::vector<SMaterial> CConfigStaticVipContract::GetRandomItems(ESpecialItemType type, int count) const {
    // One material is drawn and gets the whole count: a count of 3 means three of the same item,
    // not three draws. The type must have a list in SpecialItems.
    return {SMaterial(DrawOneOf(SpecialItems.At(type)), count)};
}

std::vector<SMaterial> CConfigStaticVipContract::GetSpecialItems(int playerLevel) {
    const auto* rule = CConfigStatic::SpecialItem().GetSpecialItemRewardForLevel(playerLevel);
    if (!rule) {
        return {};
    }
    const auto materials = CConfigStatic::Materials().GetMaterialsBySpecialItemType(rule->GetRandomItemType());
    // A type without materials must stop here, because DrawOneOf cannot handle an empty list.
    if (materials.empty()) {
        return {};
    }
    const EMaterialId material = DrawOneOf(materials)->MaterialId;
    return {SMaterial(material, rule->Amount.Value())};
}

std::vector<SCurrency> CConfigStaticVipContract::GetSoftCurrency(ERegion playerMaxRegion) {
    const SCurrency base(ECurrency::SoftCurrency, RewardPerContractSoftCurrency);
    return {CConfigStatic::Regions().GetModifiedCurrency(base, playerMaxRegion, false)};
}

std::vector<SCurrency> CConfigStaticVipContract::GetHardKeyCurrency() {
    // One draw serves both comparisons, so the chances add up: 0 to 19 pay 20 keys (20%), 20 to 65
    // pay 10 (46%) and 66 to 99 pay 15 (34%). A second draw would shift these shares.
    const int draw = DrawPercent();
    if (draw < 20) {
        return {SCurrency(ECurrency::HardKey, 20)};
    }
    return {SCurrency(ECurrency::HardKey, draw < 66 ? 10 : 15)};
}

} // namespace tramvik
