/*
 * Checks the material table and two tables built on it, merging and special items. The material
 * tests fix the order of lists, prices of missing amounts and the span in which a material counts
 * as fresh. The merging tests climb an item through its star levels with the costs of each step.
 * The special item tests cover how crates are told apart and which rule supplies random item types
 * at a level. Lists return pointers to table rows, which IdsOf turns into comparable ids.
 */
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Keeps order and repeats, so that a list can be compared element by element.
std::vector<EMaterialId> IdsOf(const CConfigStaticMaterials::Rows& rows) {
    std::vector<EMaterialId> ids;
    for (const auto* row : rows) {
        ids.push_back(row->MaterialId);
    }
    return ids;
}

TEST(Materials, EveryIdHasARow) {
    const auto& materials = CConfigStatic::Materials();
    for (const EMaterialId id : EnumValues<EMaterialId>()) {
        EXPECT_EQ(materials.GetMaterial(id) != nullptr, id != EMaterialId::None) << EnumName(id);
    }
    EXPECT_EQ(materials.GetAllMaterialsByRegion().size(), 101u);
    EXPECT_EQ(materials.GetSpecialItems().size(), 32u);
    EXPECT_EQ(materials.GetMaterial(EMaterialId::Coal)->ToString(),
              "Region: Region1, MaterialId: Coal, Raw: True, SpecialItemType: None, UnlockLevel: 1, "
              "ObtainingDifficultyMaterial: Raw");
    // None has no row to read a type from, so the question throws instead of answering false.
    EXPECT_THROW(materials.IsMaterialSpecialItem(EMaterialId::None), Exception);
}

// A seeded pick chooses by position, so moving a row changes what the same seed yields even when
// the content stays the same.
TEST(Materials, ListsKeepTheOrderThatSeededPicksRelyOn) {
    using enum EMaterialId;
    using Difficulty = EObtainingDifficultyMaterial;
    const auto& materials = CConfigStatic::Materials();

    const auto easiest = IdsOf(materials.GetMaterialsByDifficulty(Difficulty::Raw | Difficulty::Easy));
    // Stops the test on a wrong size, because the spans below need at least 20 elements and
    // reading past the end is undefined.
    ASSERT_EQ(easiest.size(), 30u);
    EXPECT_THAT(std::span(easiest).first(4), ElementsAre(Coal, IronOre, CrudeOil, SulfurOre));
    EXPECT_THAT(std::span(easiest).subspan(16, 4), ElementsAre(Steel, Fasteners, Bearings, Sulfur));
    EXPECT_EQ(materials.GetMaterialsByDifficulty(Difficulty::All).size(), 66u);
    EXPECT_THAT(materials.GetMaterialsByDifficulty(Difficulty::None), IsEmpty());

    EXPECT_THAT(IdsOf(materials.GetMaterialsBySpecialItemType(ESpecialItemType::VehicleRepairItem)),
                ElementsAre(Wrench, MotorOil, BenchVise));
    // None matches nothing. Ordinary materials such as Coal carry this type, but they are not
    // returned for it.
    EXPECT_THAT(materials.GetMaterialsBySpecialItemType(ESpecialItemType::None), IsEmpty());
    // This list and the next run in opposite directions: here Mail comes last, there it comes
    // first.
    EXPECT_THAT(materials.GetMaterialsUnlockedOnLevel(12),
                ElementsAre(Bearings, Fasteners, Steel, IronOre, Coal, Mail));
    EXPECT_THAT(
        materials.GetRegularMaterialsUnlockedOnLevel(18),
        ElementsAre(Mail, Coal, IronOre, Steel, Fasteners, ExcavatorBucket, Bearings, SulfurOre, CrudeOil, Sulfur));
    EXPECT_THAT(IdsOf(materials.GetMaterialsFromRegion(ERegion::Region9)),
                ElementsAre(TungstenOre, Tungsten, RoboticArm, CircularSaw, ProtectiveGloves));

    EXPECT_EQ(materials.GetLowerDifficulty(Difficulty::VeryHard), Difficulty::Hard);
    // A combination of flags is not a single step on the scale and drops straight to Raw.
    EXPECT_EQ(materials.GetLowerDifficulty(Difficulty::Medium | Difficulty::Hard), Difficulty::Raw);
}

TEST(Materials, MissingAmountsArePricedInHardCurrency) {
    using enum EMaterialId;
    // The price covers the whole amount: 15 Coal cost 2, where rounding each piece up to a whole
    // unit would cost at least 15. The abValue can change the result, as 2 turns that price into
    // 3, and direct raises three BuildingPlans from 90 to 108, or from 30 to 36 each.
    const struct {
        EMaterialId material;
        int amount;
        int abValue;
        bool direct;
        int price;
    } cases[] = {
        {Mail, 1, 0, false, 1},           {MailSack, 10, 0, false, 8},      {Coal, 15, 0, false, 2},
        {Coal, 15, 2, false, 3},          {Tools, 100, 0, false, 30},       {Wardrobe, 100, 0, false, 40},
        {BuildingPlans, 3, 1, true, 108}, {BuildingPlans, 3, 1, false, 90}, {Wrench, 1, 0, true, 10},
        {TrainAxle3, 1, 0, false, 90},
    };
    const auto& materials = CConfigStatic::Materials();
    for (const auto& c : cases) {
        EXPECT_EQ(materials.MissingMaterialPrice(c.material, c.amount, c.abValue, c.direct), c.price)
            << EnumName(c.material);
    }

    const ExpectedErrors errors{"Coal is not a special item"};
    // A material that is not a special item still gets a price of 30, along with the error.
    EXPECT_EQ(materials.GetSpecialItemPrice(Coal, 0, false), 30);
}

TEST(Materials, FreshnessFadesOverAQuarterOfTheRegion) {
    const auto& materials = CConfigStatic::Materials();
    const auto freshness = [&](int levelsInRegion, int level) {
        // The values fit an unlock at level 100. A quarter of 50 levels, cut to 12, keeps Bauxite
        // fresh up to 112, and the factor rises from 0.6 to 1.0 over those levels: at 106,
        // halfway, it is 0.8.
        return materials.GetMaterialFreshnessAgainstPlayerLevel(EMaterialId::Bauxite, levelsInRegion, level);
    };
    EXPECT_TRUE(materials.IsMaterialFresh(EMaterialId::Bauxite, 50, 112));
    EXPECT_FALSE(materials.IsMaterialFresh(EMaterialId::Bauxite, 50, 113));
    // A quarter of 200 would be 50 levels, but the result lies 25 above the unlock, so long
    // regions do not stretch the span without limit.
    EXPECT_EQ(materials.GetFreshUnlockLevel(EMaterialId::Bauxite, 200), 125);
    EXPECT_FLOAT_EQ(freshness(50, 90), 0.6f);
    EXPECT_FLOAT_EQ(freshness(50, 106), 0.8f);
    EXPECT_FLOAT_EQ(freshness(50, 112), 1.0f);
    // A region without levels must give the lowest factor and not divide by zero.
    EXPECT_FLOAT_EQ(freshness(0, 99), 0.6f);
}

TEST(Merging, ItemsClimbFromOneStarToFive) {
    const auto& merging = CConfigStatic::Merging();
    EMaterialId item = EMaterialId::TrainAxle1;
    std::vector<std::pair<int, std::int64_t>> costs;
    // Stops one short of the maximum, because a merge leads from one star count to the next: four
    // merges take the item from one star to five. The checks after the loop rely on item having
    // reached the top.
    for (int stars = 1; stars < CConfigStaticMerging::MaxStarsCount; ++stars) {
        EXPECT_EQ(merging.GetStarsCount(item), stars);
        costs.emplace_back(merging.GetRequiredSoftCurrency(stars), merging.GetMergingDuration(stars));
        item = merging.GetEvolutionItemOneTierHigher(item);
    }
    using testing::Pair;
    EXPECT_THAT(costs, ElementsAre(Pair(500, 120), Pair(1000, 10800), Pair(5000, 43200), Pair(40000, 172800)));
    EXPECT_EQ(merging.GetConfig(item)->MaterialItem->MaterialId, EMaterialId::TrainAxle5);
    EXPECT_EQ(merging.GetRequiredSoftCurrency(5), 0);

    // Stepping past either end returns None and reports it, so callers have to handle None.
    const ExpectedErrors errors{"above TrainAxle5", "below TruckWheel1"};
    EXPECT_EQ(merging.GetEvolutionItemOneTierHigher(item), EMaterialId::None);
    EXPECT_EQ(merging.GetEvolutionItemOneTierLower(EMaterialId::TruckWheel1), EMaterialId::None);
}

TEST(Merging, ListsAndWorkshopSpeed) {
    using enum EMaterialId;
    const auto& merging = CConfigStatic::Merging();
    EXPECT_THAT(merging.GetItems(3), ElementsAre(PlaneEngine3, ShipPropeller3, TruckWheel3, TrainAxle3));
    EXPECT_THAT(merging.GetItems(6), IsEmpty());
    // Four families with four mergeable star levels each; items with five stars are left out.
    EXPECT_EQ(merging.GetEvolutionMaterialsThatCanBeMerged().size(), 16u);
    EXPECT_FALSE(merging.IsEvolutionItem(Wrench));

    std::vector<float> speeds;
    for (int level = 1; level <= 6; ++level) {
        speeds.push_back(merging.GetMergingSpeedMultiplier(level));
    }
    // The steps are even up to level 5, but the last one is twice as large, so the multiplier must
    // not be computed from the level.
    EXPECT_THAT(speeds, ElementsAre(1.0f, 1.5f, 2.0f, 2.5f, 3.0f, 4.0f));
}

TEST(SpecialItems, CrateSetsAreToldApartBySizeAndMaterials) {
    const auto& table = CConfigStatic::SpecialItem();
    std::set<std::pair<ESpecialItemSize, std::vector<EMaterialId>>> keys;
    for (const CSpecialItem& item : table.GetSpecialItemCrateItems()) {
        // Two crates that agree in both size and materials would collapse into one key and lower
        // the count.
        keys.emplace(item.Size, item.GetMaterialIds());
    }
    EXPECT_EQ(keys.size(), 12u);
    // Combined flags select crates of either rarity.
    EXPECT_EQ(table.GetSpecialItem(ERarity::Rare | ERarity::Legendary).size(), 8u);
    // Compares addresses: the result points at the table's own row, not at a copy.
    EXPECT_EQ(table.GetSpecialItem(ERarity::Common).front(), &table.GetSpecialItemCrateItems()[2]);
    EXPECT_THAT(table.GetSpecialItem(ERarity::Epic), IsEmpty());
}

TEST(SpecialItems, ContractRulesCoverTheLevelsAndDrawTheirTypes) {
    const auto& table = CConfigStatic::SpecialItem();
    // The upper end of a range is excluded. Level 14 belongs to 0 to 15, level 15 to the next
    // range, and 900 lies beyond the last one and gives null.
    EXPECT_EQ(table.GetSpecialItemRewardForLevel(14)->LevelRange, SMinMax(0, 15));
    EXPECT_EQ(table.GetSpecialItemRewardForLevel(899)->LevelRange, SMinMax(300, 900));
    EXPECT_EQ(table.GetSpecialItemRewardForLevel(900), nullptr);

    std::map<ESpecialItemType, int> draws;
    for (int i = 0; i < 2000; ++i) {
        // The rule is dereferenced unchecked, which is fine for level 15 because a range covers
        // it.
        ++draws[table.GetSpecialItemRewardForLevel(15)->GetRandomItemType()];
    }
    EXPECT_EQ(draws.size(), 4u);
    // Expects 65 percent of 2000 draws. The tolerance of 150 is about seven standard deviations,
    // so chance alone practically never fails the test, while a clearly changed weight does.
    EXPECT_NEAR(draws[ESpecialItemType::VehicleRepairItem], 1300, 150);
}

} // namespace
} // namespace tramvik
