/*
 * Checks the factory tables against the material and world building tables they refer to, then
 * pins prices, production times and paging order. Each test reads the shared static configuration
 * through CConfigStatic or calls a static price function. ResolvesToSources makes the widest check
 * by walking recipes down to mail and world sites; the others mostly compare literals on both
 * sides of a threshold, so a change to a level, price or recipe has to be matched here.
 */
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;

/// Whether the material can be had by the level, from world sites and mail alone.
bool ResolvesToSources(EMaterialId material, int level) {
    // The level test is repeated for each input by the recursion, so one ingredient that unlocks
    // later than its product fails the whole chain. A cycle of unlocked recipes would recurse
    // without end.
    if (CConfigStatic::Materials().GetMaterial(material)->UnlockLevel > level) {
        return false;
    }
    const auto& factories = CConfigStatic::Factories();
    const auto* factory = factories.GetFactory(factories.GetFactoryThatCanMake(material));
    if (!factory) {
        return material == EMaterialId::Mail || CConfigStatic::WorldBuildings().GetBuildingByMaterial(material);
    }
    return factory->UnlockLevel <= level &&
           std::ranges::all_of(factory->GetFactoryMaterial(material)->RequiredMaterials,
                               [&](const auto& input) { return ResolvesToSources(input.Id, level); });
}

TEST(Factories, EveryMaterialCanBeHadFromTheLevelThatUnlocksIt) {
    const auto& materials = CConfigStatic::Materials();
    // INT_MAX lifts the level limit; each material is then judged at its own unlock level, the
    // tightest one at which it must be obtainable.
    for (const EMaterialId id : materials.GetRegularMaterialsUnlockedOnLevel(INT_MAX)) {
        EXPECT_TRUE(ResolvesToSources(id, materials.GetMaterial(id)->UnlockLevel)) << EnumName(id);
    }

    size_t recipes = 0;
    for (const EFactoryBuildingId id : CConfigStatic::Factories().GetAllFactories()) {
        recipes += CConfigStatic::Factories().GetFactory(id)->FactoryMaterials.size();
    }
    EXPECT_EQ(recipes, 54u);
}

TEST(Factories, YoungPlayersWaitAQuarterOfTheTime) {
    const auto* steel = CConfigStatic::Factories().GetFirst().GetFactoryMaterial(EMaterialId::Steel);
    // The quarter ends between levels 22 and 23: 180 / 4 = 45.
    EXPECT_EQ(steel->GetProductionTime(22), 45);
    EXPECT_EQ(steel->GetProductionTime(23), 180);
}

TEST(Factories, PricesOfSpeedupsAndSlots) {
    // A finished wait still costs 1. A day costs 464 rather than 24 * 20 = 480, so the hourly
    // price cannot simply be multiplied.
    for (const auto [seconds, price] : {std::pair(0, 1), {246, 1}, {247, 2}, {3599, 19}, {3600, 20}, {86400, 464}}) {
        EXPECT_EQ(CConfigStaticFactories::SpeedupPrice(seconds), price) << seconds;
    }
    for (const auto [slots, price] : {std::pair(1, 30), {2, 90}, {4, 320}, {5, 500}}) {
        EXPECT_EQ(CConfigStaticFactories::FactoryUpgradePrice(slots), price) << slots;
    }

    const ExpectedErrors errors{"Queue slot 6 has no price; using 1000"};
    EXPECT_EQ(CConfigStaticFactories::FactoryUpgradePrice(6), 1000);
}

TEST(Factories, PagingFollowsUnlockOrderAndWraps) {
    using enum EFactoryBuildingId;
    const auto& factories = CConfigStatic::Factories();
    EXPECT_EQ(factories.GetNext(MailFactory).Id, FoodFactory);
    EXPECT_EQ(factories.GetNext(TextileFactory).Id, SmeltFactory);
    // SmeltFactory is first and TextileFactory last, and None stands outside the ring: next enters
    // at the front, previous at the back.
    EXPECT_EQ(factories.GetNext(None).Id, SmeltFactory);
    EXPECT_EQ(factories.GetPrevious(FoodFactory).Id, MailFactory);
    EXPECT_EQ(factories.GetPrevious(SmeltFactory).Id, TextileFactory);
    EXPECT_EQ(factories.GetPrevious(None).Id, TextileFactory);
    EXPECT_EQ(factories.GetLast(4).Id, SmeltFactory);
    EXPECT_EQ(factories.GetLast(180).Id, MailFactory2);
    // Matches the exact level: SmeltFactory, already given for 4 above, is absent from the list
    // for 65.
    EXPECT_THAT(factories.GetFactoriesOnLevel(65), ElementsAre(MailFactory));
}

TEST(Factories, RecipesUnlockWithTheirProductAndShowALittleEarlier) {
    const auto& factories = CConfigStatic::Factories();
    EXPECT_FALSE(
        factories.IsValidMaterialFactoryForLevel(EMaterialId::Aluminum, EFactoryBuildingId::SmeltFactory, 109));
    EXPECT_TRUE(factories.IsValidMaterialFactoryForLevel(EMaterialId::Aluminum, EFactoryBuildingId::SmeltFactory, 110));
    // The look-ahead grows with the level, from 5 at level 10 to 10 at level 80.
    for (const auto [level, furthest] : {std::pair(10, 15), {80, 90}}) {
        EXPECT_TRUE(factories.IsFactoryMaterialAvailable(level, furthest));
        EXPECT_FALSE(factories.IsFactoryMaterialAvailable(level, furthest + 1));
    }

    const ExpectedErrors errors{"ForgeFactory has no recipe for Steel"};
    EXPECT_FALSE(factories.IsValidMaterialFactoryForLevel(EMaterialId::Steel, EFactoryBuildingId::ForgeFactory, 50));
}

} // namespace
} // namespace tramvik
