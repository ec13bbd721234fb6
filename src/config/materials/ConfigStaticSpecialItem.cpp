/*
 * Holds two tables filled once by the constructor: the item sets of the crate, and the VIP
 * contract rewards by player level. Crate sets are picked by rarity, which is derived from their
 * size. For a contract, the caller first finds the rule for the player's level and then lets that
 * rule draw an item type. Both lookups hand out pointers into the tables, so the results must not
 * outlive this object.
 */
#include "config/materials/ConfigStaticSpecialItem.h"

#include "config/TableLookup.h"
#include "engine/math/ThreadSafeRandom.h"
#include "protocol/rewards/PlayerQueuedRewardsDto.h"

#include <array>

namespace tramvik {

CSpecialItem CSpecialItem::FromDto(const CPlayerSpecialItemRewardDto& dto) {
    CSpecialItem item;
    item.Size = dto.Size;
    // Keeps the order in which the server sent the materials, since the ids in sequence are part
    // of what identifies a set.
    for (const auto& material : dto.Materials) {
        item.Materials.push_back({material.MaterialId, material.Count});
    }
    return item;
}

int CSpecialItem::Comparer(const CSpecialItem& x, const CSpecialItem& y) {
    // Yields -1, 0 or 1. Chances of 0.1 and 0.6 give 0 - 1 = -1, so the rarer set sorts first.
    // Returning the plain difference would truncate to 0 as an int and make them look equal.
    return (x.DropChance > y.DropChance) - (x.DropChance < y.DropChance);
}

std::vector<EMaterialId> CSpecialItem::GetMaterialIds() const {
    return SelectColumn(Materials, &CSpecialItemMaterial::MaterialId, [](const auto&) { return true; });
}

ESpecialItemType CContractSpecialItemRewards::GetRandomItemType() const {
    const float draw = static_cast<float>(CThreadSafeRandom::Next(0, 100)) / 100.0f;
    float reached = 0.0f;
    for (const SContractSpecialItemReward& item : ItemsToBgGenerated) {
        // Lays the chances end to end and takes the first item whose running sum reaches the draw.
        // With 0.25, 0.05, 0.65 and 0.05, a draw of 0.28 passes the first sum and stops at the
        // second, 0.30, giving `CityExpansionsItem`.
        reached += item.GenerationChance;
        if (draw <= reached) {
            return item.SpecialItemType;
        }
    }
    return ESpecialItemType::None;
}

CConfigStaticSpecialItem::CConfigStaticSpecialItem() {
    AddCrateItems();
    AddContractRewards();
}

void CConfigStaticSpecialItem::AddCrateItems() {
    using enum EMaterialId;
    using Size = ESpecialItemSize;
    using Triple = std::array<EMaterialId, 3>;
    // Each triple appears below once in every size. The drop chances add up to 1 within each group
    // of three rows, and so to 4 over the whole table.
    const Triple a{AirConditioning, BuildingPlans, BenchVise};
    const Triple b{Wrench, Lock, TotalStation};
    const Triple c{Rack, FireHydrant, MotorOil};
    const Triple d{Camera, Boiler, RoadBarricade};
    // The count applies to each of the three materials, so a large set with 6 holds 18 items.
    const auto each = [](const Triple& ids, int count) {
        return std::vector<CSpecialItemMaterial>{{ids[0], count}, {ids[1], count}, {ids[2], count}};
    };

    // clang-format off
    crateItems = {
        // size, drop chance, materials
        {Size::Large,  0.1f, each(a, 6)},
        {Size::Medium, 0.6f, each(b, 4)},
        {Size::Small,  0.3f, each(c, 2)},
        {Size::Large,  0.1f, each(b, 6)},
        {Size::Medium, 0.6f, each(c, 4)},
        {Size::Small,  0.3f, each(d, 2)},
        {Size::Large,  0.1f, each(c, 6)},
        {Size::Medium, 0.6f, each(d, 4)},
        {Size::Small,  0.3f, each(a, 2)},
        {Size::Large,  0.1f, each(d, 6)},
        {Size::Medium, 0.6f, each(a, 4)},
        {Size::Small,  0.3f, each(b, 2)},
    };
    // clang-format on
}

void CConfigStaticSpecialItem::AddContractRewards() {
    using enum ESpecialItemType;
    // The arguments follow the order of the types listed here. Each call's four chances add up to
    // 1; with a lower sum, draws above it would produce `None`.
    const auto chances = [](float building, float expansion, float repair, float warehouse) {
        return std::vector<SContractSpecialItemReward>{{BuildingUpgrade, building},
                                                       {CityExpansionsItem, expansion},
                                                       {VehicleRepairItem, repair},
                                                       {WarehouseIncreaseItem, warehouse}};
    };

    // clang-format off
    specialItemRewardsPerLevel = {
        // levels, amount, chances (building, expansion, repair, warehouse)
        {{  0,  15}, {1, 1}, {{BuildingUpgrade, 0.0f}}},
        {{ 15,  33}, {1, 2}, chances(0.25f, 0.05f, 0.65f, 0.05f)},
        {{ 33,  50}, {1, 2}, chances(0.40f, 0.10f, 0.40f, 0.10f)},
        {{ 50, 100}, {1, 3}, chances(0.45f, 0.05f, 0.45f, 0.05f)},
        {{100, 200}, {1, 3}, chances(0.45f, 0.05f, 0.45f, 0.05f)},
        {{200, 300}, {1, 3}, chances(0.45f, 0.05f, 0.45f, 0.05f)},
        {{300, 900}, {1, 3}, chances(0.45f, 0.05f, 0.45f, 0.05f)},
    };
    // clang-format on
}

std::vector<const CSpecialItem*> CConfigStaticSpecialItem::GetSpecialItem(ERarity rarities) const {
    // The argument is a mask: asking for common and legendary together returns the small and the
    // large sets, eight in all.
    return SelectRows(crateItems,
                      [&](const CSpecialItem& item) { return HasAnyFlag(rarities, GetSpecialItemRarity(item.Size)); });
}

ERarity CConfigStaticSpecialItem::GetSpecialItemRarity(ESpecialItemSize size) {
    switch (size) {
    case ESpecialItemSize::Small:
        return ERarity::Common;
    case ESpecialItemSize::Medium:
        return ERarity::Rare;
    case ESpecialItemSize::Large:
        return ERarity::Legendary;
    default:
        return ERarity::None;
    }
}

const CContractSpecialItemRewards* CConfigStaticSpecialItem::GetSpecialItemRewardForLevel(int level) const {
    // Neighbouring ranges share a bound, such as 15 or 33, so the first matching row decides and
    // the rows must stay in rising order. A level outside all ranges gives null, which callers
    // must handle.
    for (const CContractSpecialItemRewards& rule : specialItemRewardsPerLevel) {
        if (rule.LevelRange.Contains(level)) {
            return &rule;
        }
    }
    return nullptr;
}

} // namespace tramvik
