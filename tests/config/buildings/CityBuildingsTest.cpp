/*
 * Pins the building tables and the calculations on them to known numbers: costs, times, rewards,
 * drawn materials, bonuses, prices and unlock levels. Small helpers turn one value of a building
 * into a list with an entry per level, so a whole ladder can be compared at once. Draws depend
 * only on the seed passed in, which makes their results repeatable. Where a test says that it
 * follows the server, the expected number is the rule, even if other arithmetic looks more
 * natural.
 */
#include "config/ConfigStatic.h"
#include "config/buildings/CityPopulationReport.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"
#include "config/buildings/ConfigStaticDailyBuildings.h"
#include "config/design/CityBuildingsSpace.h"
#include "platform/base/Lists.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;

const CConfigStaticCityBuildingItem& Kind(ECityBuildingId id) {
    return CConfigStatic::CityBuildings().RequireBuilding(id);
}

// Reads from level 1 until a level has no entry, so the list's length is also the number of levels
// and index 0 is level 1. std::invoke lets read be a lambda or a pointer to a member.
template <class Read> std::vector<int> PerLevel(ECityBuildingId id, Read read) {
    std::vector<int> values;
    for (int level = 1; const auto* entry = Kind(id).GetUpgradeConfigForLevel(level); ++level) {
        values.push_back(std::invoke(read, *entry));
    }
    return values;
}

std::vector<int> TotalsOf(ECityBuildingId id, EBuildingReward reward) {
    return PerLevel(id, [&](const auto& entry) { return entry.GetReward(reward).TotalValueOnLevel; });
}

// Takes the first currency of each level, or 0 where a level asks for none.
std::vector<int> CoinsOf(ECityBuildingId id) {
    return PerLevel(id, [](const auto& entry) {
        return entry.Requirements.currencies.empty() ? 0 : entry.Requirements.currencies.front().RequiredValue;
    });
}

// The level inside the seed also selects the entry to draw from, so it must be one that the
// building has.
std::vector<SMaterial> UpgradeMaterials(ECityBuildingId id, SBuildingUpgradeSeed seed) {
    return Kind(id).GetUpgradeConfigForLevel(seed.BuildingLevel)->Requirements.DrawMaterials(seed);
}

TEST(CityBuildings, EveryIdHasARowAndItsLevels) {
    const auto& buildings = CConfigStatic::CityBuildings();
    for (const ECityBuildingId id : EnumValues<ECityBuildingId>()) {
        const auto* building = buildings.GetBuilding(id);
        EXPECT_EQ(building != nullptr, id != ECityBuildingId::None) << EnumName(id);
        EXPECT_TRUE(!building || building->MaxLevel() > 0) << EnumName(id);
    }
}

TEST(CityBuildings, ATownhouseClimbsAllItsLevels) {
    constexpr auto house = ECityBuildingId::ClassicTownhouse;
    // Ten values also prove that there are ten levels; the price starts at 10 and rises by 5.
    EXPECT_THAT(CoinsOf(house), ElementsAre(10, 15, 20, 25, 30, 35, 40, 45, 50, 55));
    EXPECT_THAT(PerLevel(house, &CConfigStaticCityBuildingUpgradeItem::BuildingTime),
                ElementsAre(240, 300, 360, 420, 480, 540, 600, 660, 720, 780));
    EXPECT_THAT(TotalsOf(house, EBuildingReward::Population), ElementsAre(10, 20, 30, 40, 50, 60, 70, 80, 90, 100));
    EXPECT_EQ(TotalsOf(house, EBuildingReward::PostalPackageCapacity).back(), 20);
    EXPECT_THAT(PerLevel(house,
                         [&](const auto& entry) {
                             // The enum is cast to a number, so the list reads as the visual's
                             // number at each level.
                             return static_cast<int>(Kind(house).GetBuildingVisualForLevel(entry.Level));
                         }),
                ElementsAre(1, 2, 2, 3, 3, 4, 4, 5, 5, 6));
    // Guid and second seed value stay the same, so only the level changes how many materials are
    // drawn: one up to level 5, two from level 6.
    EXPECT_THAT(
        PerLevel(house, [&](const auto& entry) { return CountOf(UpgradeMaterials(house, {42, 30, entry.Level})); }),
        ElementsAre(1, 1, 1, 1, 1, 2, 2, 2, 2, 2));
}

TEST(CityBuildings, HarderAndSupportLaddersHaveTheirOwnTimesAndPrices) {
    const auto times = PerLevel(ECityBuildingId::ModernApartments, &CConfigStaticCityBuildingUpgradeItem::BuildingTime);
    // Indexes count from 0, so these are levels 4, 11, 16 and 21.
    EXPECT_THAT((std::array{times[3], times[10], times[15], times[20]}), ElementsAre(720, 1800, 2880, 4260));

    constexpr auto park = ECityBuildingId::SmallPark;
    // The steps are 12.5 with the half dropped: 62.5 becomes 62 and 87.5 becomes 87.
    EXPECT_THAT(CoinsOf(park), ElementsAre(50, 62, 75, 87, 100, 112, 125, 137, 150, 162));
    EXPECT_THAT(TotalsOf(park, EBuildingReward::BoostPopulation), ElementsAre(11, 12, 13, 14, 15, 16, 17, 18, 19, 20));
    EXPECT_THAT(TotalsOf(park, EBuildingReward::BoostAreaRange), testing::Each(4));
    // A reward that the building does not give comes back as an entry with the id None, so it can
    // be read without a check for null.
    EXPECT_EQ(Kind(park).GetUpgradeConfigForLevel(1)->GetReward(EBuildingReward::TaxRate).id, EBuildingReward::None);
}

TEST(CityBuildings, ServiceBuildingsGrowWithTheHeadquarters) {
    using enum ECityBuildingId;
    using Reward = EBuildingReward;
    EXPECT_THAT(TotalsOf(Headquarters, Reward::Population), ElementsAre(300, 400, 600, 1000, 1800, 3400));
    EXPECT_THAT(TotalsOf(CityHall, Reward::TaxRate), ElementsAre(15, 20, 25, 30, 35, 40));
    EXPECT_THAT(TotalsOf(Seaport, Reward::MaxVehiclesInAction), ElementsAre(2, 3, 4, 5, 6, 7));
    EXPECT_THAT(TotalsOf(BuildingOffice, Reward::MaxBuildingsInConstruction), ElementsAre(3, 4, 5, 6, 7, 8));
    EXPECT_THAT(TotalsOf(RecyclingCenterDeluxe, Reward::PollutionDecrease), ElementsAre(3, 4, 5, 6, 7, 8));
    EXPECT_THAT(CoinsOf(AirPort), ElementsAre(0, 100, 1000, 5000, 50000, 150000));
    EXPECT_EQ(Kind(AirPort).GetBuildingVisualForLevel(6), EBuildingVisual::Visual6);
    EXPECT_EQ(Kind(Warehouse).MaxLevel(), 1);

    for (const auto id : {TrainStation, CityHall, BuildingOffice}) {
        // The place in the list matters here: the required building is the second currency.
        // std::get throws if that entry is of another kind.
        const auto& needed = std::get<CCityBuildingUpgradeCurrencyBuilding>(
            Kind(id).GetUpgradeConfigForLevel(4)->Requirements.allCurrencies.at(1));
        // Level 4 of these three needs the headquarters at level 4 as well.
        EXPECT_EQ(std::pair(needed.RequiredBuilding, needed.RequiredValue), std::pair(Headquarters, 4));
    }
    const auto& second = Kind(Headquarters).GetUpgradeConfigForLevel(2)->Requirements;
    EXPECT_EQ(std::get<CCityBuildingUpgradeCurrencyProfileLevel>(second.allCurrencies.at(0)).RequiredValue, 15);
}

TEST(CityBuildings, UpgradeMaterialsAreDrawnAsOnTheServer) {
    using enum EMaterialId;
    using Id = ECityBuildingId;
    // Each row is a building, a seed and the exact materials in the order drawn. A guid just under
    // INT_MAX shows that large ids must work, and the last two rows show that an empty draw is a
    // valid result.
    const struct {
        Id building;
        SBuildingUpgradeSeed seed;
        std::vector<SMaterial> materials;
    } cases[] = {
        {Id::ClassicTownhouse, {7, 14, 2}, {{Coal, 7}}},
        {Id::ClassicTownhouse, {1234, 60, 7}, {{IronOre, 20}, {Limestone, 17}}},
        {Id::ClassicApartments, {55, 120, 12}, {{Lumber, 33}, {Paper, 46}, {Boiler, 1}}},
        {Id::PrestigeApartments, {INT_MAX - 5, 450, 33}, {{Lumber, 209}, {Paper, 288}, {Boiler, 2}}},
        {Id::ClassicTownhouse, {7, 0, 2}, {}},
        {Id::Workshop, {7, 17, 2}, {}},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(UpgradeMaterials(c.building, c.seed), c.materials) << c.seed.BuildingGuid;
    }

    // The same building and guid that drew nothing at level 2 draw two items here, and these have
    // to differ.
    const auto items = UpgradeMaterials(Id::Workshop, {7, 34, 6});
    // Stops the test here if the count is wrong, as the lines below index into the list.
    ASSERT_EQ(items.size(), 2u);
    EXPECT_NE(items[0].Id, items[1].Id);
    EXPECT_EQ(items[0].Value, 12);
}

// The comparison is strict: a draw of 69 still gives the material, and 70 does not. Counting draws
// from 0, that makes 70 of 100 succeed.
TEST(CityBuildings, AChanceOfSeventyPercentFailsOnADrawOfSeventy) {
    constexpr int GuidThatDraws69 = 146;
    constexpr int GuidThatDraws70 = 35;
    const auto& item =
        *Kind(ECityBuildingId::ModernTownhouse).GetUpgradeConfigForLevel(16)->Requirements.materials.at(2);
    EXPECT_NE(item.GetMaterialId({GuidThatDraws69, 100, 16}, {}), EMaterialId::None);
    EXPECT_EQ(item.GetMaterialId({GuidThatDraws70, 100, 16}, {}), EMaterialId::None);
}

TEST(CityBuildings, ClaimsPastTheTopAreFixedAtFirstAndThenSeeded) {
    // Fixes the region, so the checks vary only the guid and the number of claims. From 3 claims
    // to 4, the same guid goes from hard to soft currency.
    const auto reward = [](int guid, int claims) {
        return CConfigStatic::CityBuildings().GetMaxLevelAchievedReward(guid, claims, ERegion::Region3);
    };
    EXPECT_EQ(reward(14, 3), (SCurrency{ECurrency::HardCurrency, 6}));
    EXPECT_EQ(reward(14, 4), (SCurrency{ECurrency::SoftCurrency, 247}));
    EXPECT_EQ(reward(5, 9), (SCurrency{ECurrency::UncommonScrew, 21}));
}

TEST(CityBuildings, SupportBonusesRoundAsOnTheServer) {
    using enum ECityBuildingId;
    const auto& buildings = CConfigStatic::CityBuildings();
    const auto population = [&](int parkLevel, int houseLevel) {
        return buildings.GetSupportBuildingBonusPopulation({SmallPark, parkLevel},
                                                           std::array{SBuildingOnLevel{ClassicTownhouse, houseLevel}});
    };
    // A park of level 5 boosts by 15 and a house of level 9 holds 90 people; 15 percent of that is
    // 13.5, which is cut to 13.
    EXPECT_EQ(population(5, 9), 13);
    EXPECT_EQ(population(2, 10), 12);
    // Exact arithmetic would give 20 percent of 100, which is 20. The expected 19 pins the way the
    // calculation loses a fraction, so a cleaner formula would break the agreement.
    EXPECT_EQ(population(10, 10), 19);

    const SBuildingOnLevel affected[] = {{ClassicTownhouse, 5}, {ClassicApartments, 4}, {Church, 20}};
    EXPECT_EQ(buildings.GetSupportBuildingBonusPackages({SmallPark, 2}, affected), 1);

    const auto sagrada = buildings.GetKpiForSupportBuilding(Kind(SagradaFamilia));
    // The two values hang together: 504 fields at 0.35 each make 176.4.
    EXPECT_EQ(sagrada.BoostedFields, 504);
    EXPECT_FLOAT_EQ(sagrada.Kpi, 176.4f);
}

TEST(CityBuildings, OnlyEventBuildingsTakeTheTestedPrice) {
    EXPECT_EQ(CConfigStaticCityBuildings::GetHardPrice(Kind(ECityBuildingId::DarkChurch), 1), 400);
    EXPECT_EQ(CConfigStaticCityBuildings::GetHardPrice(Kind(ECityBuildingId::HauntedHouse), 0), 300);
    // With 7 in place of 0, the same building gives a price of 0 and no error.
    EXPECT_EQ(CConfigStaticCityBuildings::GetHardPrice(Kind(ECityBuildingId::HauntedHouse), 7), 0);
    EXPECT_EQ(CConfigStaticCityBuildings::GetHardPrice(Kind(ECityBuildingId::BigBen), 2), 150);
}

TEST(DailyBuildings, OffersAgreeWithTheirBuildings) {
    using enum ECityBuildingId;
    const auto& daily = CConfigStatic::DailyBuildings();
    for (const CConfigStaticDailyBuilding& offer : daily.AllDailyBuildings()) {
        EXPECT_EQ(Kind(offer.BuildingId).LiveEvent, offer.LiveEvent) << EnumName(offer.BuildingId);
    }
    // Both ends of the range belong to it, so offers for level 21 and level 49 are allowed.
    for (const CConfigStaticDailyBuilding* offer : daily.GetBuildingsByLevelRange(21, 49)) {
        EXPECT_THAT(offer->MinPlayerLevel, testing::AllOf(testing::Ge(21), testing::Le(49)))
            << EnumName(offer->BuildingId);
    }
    EXPECT_EQ(daily.GetBuilding(GrandLisboa)->MaxCountThatPlayerCanOwn, 1);
    // The park is a normal building without a daily offer, so the lookup gives null.
    EXPECT_EQ(daily.GetBuilding(SmallPark), nullptr);

    std::vector<ECityBuildingId> winter;
    for (const auto* offer : daily.GetBuildings(ECityBuildingType::Support, ELiveEvent::Winter)) {
        winter.push_back(offer->BuildingId);
    }
    // The order of the offers is checked too, not just which ones there are.
    EXPECT_THAT(winter, ElementsAre(DowntownFireStation, AlpineBase, WeatherStation));
}

TEST(CityBuildingsLevel, CopiesAddUpByPlayerLevel) {
    using enum ECityBuildingId;
    const auto& levels = CConfigStatic::CityBuildingsLevel();
    // Counts add up over the levels: none at 11, three from 12, a fourth at 13 and twelve in the
    // end.
    for (const auto [level, copies] : {std::pair(11, 0), {12, 3}, {13, 4}, {699, 12}}) {
        EXPECT_EQ(levels.GetBuildingCountOnLevel(ClassicTownhouse, level), copies);
    }
    for (const auto& building : CConfigStatic::CityBuildings().GetAllBuildings()) {
        EXPECT_GT(levels.GetBuildingCountOnLevel(building.Id, 596), 0) << EnumName(building.Id);
    }

    EXPECT_EQ(levels.GetNextLevelForBuilding(ClassicTownhouse, 12), 13);
    // No further copy is granted after level 37, and INT_MAX stands for that.
    EXPECT_EQ(levels.GetNextLevelForBuilding(ClassicTownhouse, 37), INT_MAX);
    EXPECT_EQ(levels.GetBuildingUnlockLevel(SmallPark), 17);
    // The two special answers differ: -1 for the city hall, but 699 for None.
    EXPECT_EQ(levels.GetBuildingUnlockLevel(CityHall), -1);
    EXPECT_EQ(levels.GetBuildingUnlockLevel(Sphinx), 50);
    EXPECT_EQ(levels.GetBuildingUnlockLevel(None), 699);
    EXPECT_EQ(levels.GetAllBuildingsOnLevel(12, false).GetOr(ClassicTownhouse), 3);
    // With level -1, the flag alone decides whether the Sphinx is part of the answer.
    EXPECT_TRUE(levels.GetAllBuildingsOnLevel(-1, true).Contains(Sphinx));
    EXPECT_FALSE(levels.GetAllBuildingsOnLevel(-1, false).Contains(Sphinx));

    // Declared only now, so the lookups above run without any expected error. Asking for None is
    // reported and counted as 0.
    const ExpectedErrors errors{"No player level grants building None"};
    EXPECT_EQ(levels.GetBuildingCountOnLevel(None, 50), 0);
}

TEST(CityBuildingsLevel, DesignReportsCountWhatARegionGrants) {
    using enum ECityBuildingId;
    const auto& levels = CConfigStatic::CityBuildingsLevel();
    std::map<ECityBuildingId, int> counts;
    for (const auto& line : levels.GetAllBuildingsUpToLevel(49)) {
        // A building may have several lines, so their counts are added and not overwritten.
        counts[line.Building] += line.BuildingCount;
    }
    EXPECT_EQ(counts[ClassicTownhouse], 12);
    EXPECT_EQ(counts[EiffelTower], 2);
    // The Sphinx unlocks at 50, one level past this limit. contains is used because reading
    // through the brackets would add the missing entry.
    EXPECT_FALSE(counts.contains(Sphinx));
    EXPECT_FALSE(counts.contains(AirPort));

    levels.CheckTotalPopulationAndPostalPackagesGivenToPlayer(ERegion::Region1, true);
    // The tallies are expected only from the report written below; the check of the totals above
    // runs before they are declared.
    const ExpectedErrors tallies{"[Economy]\tcount: 5", "[Inventory]\tcount: 3", "[Vehicle]\tcount: 4", " "};
    CCityPopulationReport(true).Write(ERegion::Region1);
}

} // namespace
} // namespace tramvik
