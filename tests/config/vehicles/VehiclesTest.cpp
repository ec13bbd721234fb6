/*
 * Checks the vehicle configuration from the rows and their filters to the formulas for capacity,
 * travel time, upgrades, stars, wear, repairs and screws. Most tests compare a few inputs with
 * exact results, including the values returned for input out of range. One test takes a single
 * truck through its whole life, feeding the result of one table into the next, and so shows how
 * the tables are meant to be combined.
 */
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticScrew.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "platform/base/Lists.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace tramvik {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Keeps the order, so the filter tests can compare positions as well as contents.
std::vector<int> NumbersOf(const std::vector<EVehicleId>& ids) {
    std::vector<int> numbers;
    for (const EVehicleId id : ids) {
        numbers.push_back(static_cast<int>(id));
    }
    return numbers;
}

TEST(Vehicles, EveryIdHasARowWithTheRightFlags) {
    const auto& vehicles = CConfigStatic::Vehicles();
    for (const EVehicleId id : EnumValues<EVehicleId>()) {
        // None is the one id that must have no row.
        EXPECT_EQ(vehicles.GetVehicle(id) != nullptr, id != EVehicleId::None) << EnumName(id);
    }

    const auto rows = vehicles.GetAllVehicleItems();
    EXPECT_EQ(rows.size(), 448u);
    EXPECT_EQ(std::ranges::count(rows, true, &CConfigStaticVehicleItem::IsPremium), 181);
    EXPECT_EQ(std::ranges::count(rows, true, &CConfigStaticVehicleItem::IsBoosted), 147);
    EXPECT_EQ(std::ranges::count(rows, ELiveEvent::None, &CConfigStaticVehicleItem::LiveEvent), 448 - 122);

    std::vector<int> regularPerRegion;
    for (const auto& region : CConfigStatic::Regions().GetAllRegions()) {
        regularPerRegion.push_back(CountOf(vehicles.GetVehicles(region.Region, false)));
    }
    // The counts follow the order of GetAllRegions() and add up to 267, which is the 448 rows less
    // the 181 premium ones.
    EXPECT_THAT(regularPerRegion, ElementsAre(31, 33, 31, 30, 31, 30, 30, 29, 22));
}

TEST(Vehicles, FiltersKeepTheirOrder) {
    const auto& vehicles = CConfigStatic::Vehicles();
    // The order is that of the list and not of the ids: 8 comes before 4 here, and 1000002 before
    // 1000001 below.
    EXPECT_THAT(NumbersOf(vehicles.GetVehicles(ERarity::Legendary, ERegion::Region1, ETransportType::Sea, false)),
                ElementsAre(8, 4));
    const auto withPremium = vehicles.GetVehicles(ERarity::Legendary, ERegion::Region1, ETransportType::Sea, true);
    EXPECT_EQ(withPremium.size(), 20u);
    EXPECT_EQ(withPremium.front(), EVehicleId::Seaker);

    EXPECT_THAT(NumbersOf(vehicles.GetVehicles(ELiveEvent::Halloween)),
                ElementsAre(1000000, 1000002, 1000001, 1000003, 1000004, 1000005, 1000006, 1000007, 1002500, 1002501,
                            1002502, 1002503));
    // None gives an empty list and not the vehicles without an event.
    EXPECT_THAT(vehicles.GetVehicles(ELiveEvent::None), IsEmpty());
    EXPECT_EQ(vehicles.GetVehiclesSpecialBundle().size(), 33u);
    EXPECT_THAT(NumbersOf(vehicles.GetVehiclesTraffic(ERegion::Region1, ETransportType::Sea, {EVehicleId::Ufo})),
                ElementsAre(4, 5, 3, 2, 1, 6, 7, 8, 100, 1000007));

    // The event filter is passed by address and can be omitted, as the call before it does.
    const OrderedSet<ELiveEvent> noEvent{ELiveEvent::None};
    EXPECT_EQ(vehicles.GetVehiclesPremium(ERegion::Region2).size(), 166u);
    EXPECT_EQ(vehicles.GetVehiclesPremium(ERegion::Region9, &noEvent).size(), 59u);
    EXPECT_THAT(vehicles.GetVehiclesPremium(ERegion::None), IsEmpty());
}

TEST(Vehicles, CapacityFollowsRarityAndBoost) {
    const auto& vehicles = CConfigStatic::Vehicles();
    EXPECT_EQ(vehicles.GetMaxCapacity(EVehicleId::Titanic), 60);
    EXPECT_EQ(vehicles.GetMaxCapacity(EVehicleId::Winner), 80);
    EXPECT_EQ(vehicles.GetMaxCapacity(EVehicleId::Clown), 30);
    EXPECT_EQ(vehicles.GetMaxCapacity(EVehicleId::PumpkinWizard), 20);
    // All combines several rarities, so there is no single capacity and the result is 0, without
    // an error being expected.
    EXPECT_EQ(vehicles.GetInitialCapacity(ERarity::All), 0);

    const ExpectedErrors errors{"There is no vehicle None"};
    EXPECT_EQ(vehicles.GetMaxCapacity(EVehicleId::None), 0);
}

TEST(Vehicles, BeginnersTravelFaster) {
    const auto seconds = [](int level, ETutorialState state) {
        return CConfigStatic::Vehicles().GetTravelTime(EMaterialId::Wood, EVehicleId::BigBoy, level, state);
    };
    // Level and tutorial state both go into the time: 160 is two thirds of 240, and 144 is three
    // fifths.
    EXPECT_EQ(seconds(1, ETutorialState::MaterialClaimed), 240);
    EXPECT_EQ(seconds(0, ETutorialState::Done), 160);
    EXPECT_EQ(seconds(9, ETutorialState::DispatcherIsGoingForMaterial), 144);
}

TEST(VehicleUpgrades, PricesGrowWithCapacityAndRegion) {
    using enum ECurrency;
    const struct {
        ERarity rarity;
        // The capacity that the upgrade leads to, not the one the vehicle has.
        int capacity;
        ERegion region;
        // Holds the coins, the basic screws and the secondary screws. A Common vehicle has no
        // secondary kind and gets None, whereas a Legendary one at capacity 5 names its kind with
        // an amount of 0.
        CConfigStaticVehicleUpgradeItem price;
    } cases[] = {
        {ERarity::Uncommon, 10, ERegion::Region1, {30, {CommonScrew, 9}, {UncommonScrew, 6}}},
        {ERarity::Uncommon, 21, ERegion::Region2, {160, {CommonScrew, 99}, {UncommonScrew, 41}}},
        {ERarity::Legendary, 21, ERegion::Region2, {160, {UncommonScrew, 55}, {LegendaryScrew, 4}}},
        {ERarity::Legendary, 5, ERegion::Region1, {21, {UncommonScrew, 6}, {LegendaryScrew, 0}}},
        {ERarity::Common, 10, ERegion::Region1, {30, {CommonScrew, 9}, {None, 0}}},
    };
    const auto& upgrades = CConfigStatic::VehicleUpgrades();
    for (const auto& c : cases) {
        const auto price = upgrades.GetVehicleUpgrade(c.rarity, c.capacity, c.region);
        EXPECT_EQ(price.SoftCurrency, c.price.SoftCurrency);
        EXPECT_EQ(price.BasicScrews, c.price.BasicScrews);
        EXPECT_EQ(price.SecondaryScrew, c.price.SecondaryScrew);
    }
    EXPECT_THAT(upgrades.GetVehicleCurrencies(ERarity::Epic), ElementsAre(UncommonScrew, EpicScrew));
    EXPECT_THAT(upgrades.GetVehicleCurrencies(ERarity::Common), ElementsAre(CommonScrew));
}

TEST(VehicleEvolution, StarsOutsideOneToFiveGiveNothing) {
    const auto& evolution = CConfigStatic::VehicleEvolution();
    EXPECT_EQ(evolution.GetRequiredSoftCurrency(6), 0);
    EXPECT_EQ(evolution.GetRequiredMaterial(ETransportType::Sea, 6), EMaterialId::None);
    EXPECT_EQ(evolution.GetRequiredMaterial(ETransportType::All, 1), EMaterialId::None);
    // The range runs from a lower to a higher star. Reversed ends give 0, and so does a start at
    // 0.
    EXPECT_EQ(evolution.GetCapacityBonusRange(2, 4), 9);
    EXPECT_EQ(evolution.GetCapacityBonusRange(4, 2), 0);
    EXPECT_EQ(evolution.GetCapacityBonusRange(0, 3), 0);
}

TEST(VehicleEvolution, StarsWaivePartOfTheWear) {
    const auto& evolution = CConfigStatic::VehicleEvolution();
    EXPECT_EQ(evolution.GetDecreasedReliability(1, 0, 0.05), 0.95);
    // Two stars waive 15 percent of the wear: 0.05 less 0.0075 is 0.0425, which leaves 0.9575.
    // Five stars waive 90 percent, so the trip costs 0.005. These results are compared exactly, so
    // even a tiny rounding difference fails.
    EXPECT_EQ(evolution.GetDecreasedReliability(1, 2, 0.05), 0.9575);
    EXPECT_EQ(evolution.GetDecreasedReliability(1, 5, 0.05), 0.995);
    // Wear greater than what is left stops at 0 and does not go negative.
    EXPECT_EQ(evolution.GetDecreasedReliability(0.03, 0, 0.08), 0.0);
    EXPECT_DOUBLE_EQ(evolution.GetReliabilityPerTripBonus(5, ERegion::Region4, false, EContractType::Story), 0.032);
    EXPECT_DOUBLE_EQ(evolution.GetReliabilityPerTripBonus(5, ERegion::Region4, false, EContractType::Vip), 0.004);
    EXPECT_DOUBLE_EQ(evolution.GetReliabilityPerTripBonusRange(1, 3, ERegion::Region1), 0.015);
}

TEST(VehicleRepair, DrawsTheSameItemsAsTheServer) {
    using enum EMaterialId;
    const struct {
        int repairs;
        EVehicleId vehicle;
        ERegion region;
        // The items are a function of the inputs and this seed. A different generator or a changed
        // order of draws would alter the expected lists even if the prices stayed the same.
        int seed;
        int softCurrency;
        std::vector<SMaterialToRepair> items;
    } cases[] = {
        {3, EVehicleId::Daring, ERegion::Region1, 0, 40, {}},
        {0, EVehicleId::QMax, ERegion::Region2, 0, 60, {{Wrench, 1}}},
        {5, EVehicleId::Daring, ERegion::Region1, 7, 60, {{BenchVise, 1}}},
        {10, EVehicleId::LadyHilde, ERegion::Region3, 1000, 200, {{MotorOil, 1}, {Wrench, 1}}},
        {60, EVehicleId::Timbler3399, ERegion::Region5, 77, 800, {{MotorOil, 3}, {Wrench, 3}}},
    };
    const auto& reliability = CConfigStatic::VehicleReliability();
    for (const auto& c : cases) {
        const SVehicleRepairPrice price = reliability.GetRepairPrice(c.repairs, c.vehicle, c.region, c.seed);
        EXPECT_EQ(price.StaticCurrencyPrice, (SCurrency{ECurrency::SoftCurrency, c.softCurrency}));
        EXPECT_EQ(price.Materials, c.items) << EnumName(c.vehicle);
    }
    // Large inputs must not break the draw, with the seed at the upper limit of int.
    EXPECT_EQ(reliability.GetRepairPrice(1000, EVehicleId::Sakura, ERegion::Region9, INT_MAX).Materials.size(), 2u);

    const ExpectedErrors errors{"RepairPriceConfig not found for vehicle Repairs:2 for region:None"};
    EXPECT_EQ(reliability.GetConfig(2, ERegion::None), nullptr);
}

TEST(Vehicles, OneIsUpgradedEvolvedWornOutAndRepaired) {
    const auto& vehicles = CConfigStatic::Vehicles();
    const auto& evolution = CConfigStatic::VehicleEvolution();
    const auto& reliability = CConfigStatic::VehicleReliability();
    const CConfigStaticVehicleItem& truck = vehicles.RequireVehicle(EVehicleId::Petercar351);

    int capacity = vehicles.GetInitialCapacity(truck.Rarity);
    int upgradeCoins = 0;
    while (capacity < vehicles.GetMaxCapacity(truck)) {
        upgradeCoins +=
            CConfigStatic::VehicleUpgrades().GetVehicleUpgrade(truck.Rarity, ++capacity, truck.Region).SoftCurrency;
    }
    EXPECT_EQ(upgradeCoins, 560);

    int evolutionCoins = 0;
    std::vector<EMaterialId> items;
    // Stars start at 1 and the index check ends the loop, so the number of stars is not repeated
    // here. Their bonus comes on top of the upgrade maximum, which is why capacity is carried on
    // from the loop above.
    for (int star = 1; evolution.IsStarIndexOk(star); ++star) {
        evolutionCoins += evolution.GetRequiredSoftCurrency(star);
        items.push_back(evolution.GetRequiredMaterial(truck.Type, star));
        capacity += evolution.GetCapacityBonus(star);
    }
    using enum EMaterialId;
    EXPECT_EQ(evolutionCoins, 70500);
    EXPECT_THAT(items, ElementsAre(TruckWheel1, TruckWheel2, TruckWheel3, TruckWheel4, TruckWheel5));
    EXPECT_EQ(capacity, 40);

    const double wear = reliability.GetReliabilityDecreaseAmountPerTrip(truck.Region, false, EContractType::Story);
    int trips = 0;
    // Each trip starts from what the last one left. The loop relies on the result stopping at 0,
    // and on five stars still leaving some wear; with none it would not end.
    for (double left = truck.InitialReliability; left > 0; left = evolution.GetDecreasedReliability(left, 5, wear)) {
        ++trips;
    }
    EXPECT_EQ(trips, 168);

    std::vector<int> repairCoins;
    // Chosen around the price steps: the fifth repair raises 40 to 60, 20 and 59 share one price,
    // and 60 starts the next.
    for (const int repairsMade : {4, 5, 20, 59, 60}) {
        repairCoins.push_back(
            reliability.GetRepairPrice(repairsMade, truck.VehicleId, truck.Region, 0).StaticCurrencyPrice.Value);
    }
    EXPECT_THAT(repairCoins, ElementsAre(40, 60, 80, 80, 100));
}

TEST(Screws, CountsAndPricesFollowRarityAndSource) {
    using enum EScrewMultiplier;
    const auto& screws = CConfigStatic::Screw();
    EXPECT_EQ(screws.GetBaseNumberOfScrewsForRewards(ERarity::Common, ERegion::Region1, VehicleCompensation), 64);
    EXPECT_EQ(screws.GetBaseNumberOfScrewsForRewards(ERarity::Epic, ERegion::Region1, ShopScrewsBox), 5);
    EXPECT_EQ(screws.GetBaseNumberOfScrewsForRewards(ERarity::Legendary, ERegion::Region1, ShopBigScrewsBox), 13);
    EXPECT_EQ(screws.GetBaseNumberOfScrewsForRewards(ERarity::Common, ERegion::Region4, DailyDeals), 128);
    // A hundred screws cost 31, so a single one is worth about 0.31 and comes out as 0. Small
    // amounts can therefore be free.
    EXPECT_EQ(screws.GetScrewsHcPrice(ERarity::Common, 1, ERegion::Region1), 0);
    EXPECT_EQ(screws.GetScrewsHcPrice(ERarity::Common, 100, ERegion::Region1), 31);
    EXPECT_EQ(screws.GetScrewsHcPrice(ERarity::Legendary, 100, ERegion::Region1), 391);

    // The set merges equal pairs, so the count is of distinct combinations of rarity and size.
    std::set<std::pair<ERarity, EScrewSize>> slots;
    for (const auto [rarity, size] : screws.GetScrewBoxItems()) {
        slots.emplace(rarity, size);
    }
    EXPECT_EQ(slots.size(), 20u);
}

} // namespace
} // namespace tramvik
