/*
 * Supplies the rows of both profile tables: what each player level pays, and what each warehouse
 * level holds and asks. Rewards are stored as runs, so a row is written just where the reward
 * changes, and the levels between take the row before them. Warehouse levels are given as runs
 * too, each spread over its levels by AddWarehouseRun. Both lists are appended in rising order,
 * and nothing here sorts them, so a new row must go in at its place.
 */
#include "config/profile/ConfigStaticProfile.h"

namespace tramvik {

void CConfigStaticProfile::AddLevelRewards() {
    using enum ECurrency;
    using Id = EMaterialId;

    // clang-format off
    const std::vector<CMaterialLevelReward> specialItemsRewards{
        {Id::Wrench,          3}, {Id::MotorOil,     3}, {Id::BenchVise,     3},
        {Id::AirConditioning, 3}, {Id::Boiler,       3}, {Id::FireHydrant,   3},
        {Id::Camera,          1}, {Id::Lock,         1}, {Id::Rack,          1},
        {Id::BuildingPlans,   1}, {Id::TotalStation, 1}, {Id::RoadBarricade, 1},
    };
    const std::vector<CMaterialLevelReward> evolutionRewards{
        {Id::PlaneEngine1, 5}, {Id::ShipPropeller1, 5}, {Id::TruckWheel1, 5}, {Id::TrainAxle1, 5},
        {Id::PlaneEngine2, 1}, {Id::ShipPropeller2, 1}, {Id::TruckWheel2, 1}, {Id::TrainAxle2, 1},
    };
    // Materials are left out of most rows and then default to an empty list.
    const auto from = [this](int level, std::vector<SCurrency> currencies,
                             std::vector<CMaterialLevelReward> materials = {}) {
        levelRewards.push_back({level, {std::move(currencies), std::move(materials)}});
    };

    // A row holds from its level up to the next row's; the last one holds for ever.
    from(  2, {{SoftCurrency, 100}, {SoftKey, 50}}, {{Id::Coal, 16}});
    // Repeats level 2 without the coal. A bonus meant for one level needs a following row that
    // ends it, as level 35 does for the evolution items of level 34.
    from(  3, {{SoftCurrency, 100}, {SoftKey, 50}});
    from(  4, {{SoftCurrency, 100}, {HardCurrency, 20}, {SoftKey, 50}});
    from(  5, {{SoftCurrency, 100}, {HardCurrency, 10}, {SoftKey, 50}});
    from(  6, {{SoftCurrency, 100}, {SoftKey, 50}});
    from(  7, {{SoftCurrency, 100}, {HardCurrency, 10}, {SoftKey, 50}}, {{Id::Steel, 40}});
    // Holds for levels 8 to 11, as the next row starts at 12.
    from(  8, {{SoftCurrency, 100}, {SoftKey, 50}});
    from( 12, {{SoftCurrency, 100}, {SoftKey, 50}}, {{Id::Mail, 10}});
    from( 15, {{SoftCurrency, 100}, {SoftKey, 300}});
    from( 16, {{SoftCurrency, 100}, {SoftKey, 100}, {CommonScrew, 400}, {UncommonScrew, 200}});
    from( 17, {{SoftCurrency, 100}, {SoftKey, 50}, {CommonScrew, 400}, {UncommonScrew, 200}});
    from( 18, {{SoftCurrency, 100}, {HardKey, 300}, {CommonScrew, 300}}, specialItemsRewards);
    from( 19, {{SoftCurrency, 100}, {SoftKey, 50}, {CommonScrew, 300}, {UncommonScrew, 150}});
    from( 21, {{SoftCurrency, 100}, {SoftKey, 50}});
    from( 34, {{SoftCurrency, 100}, {SoftKey, 50}}, evolutionRewards);
    from( 35, {{SoftCurrency, 100}, {SoftKey, 50}});
    from( 50, {{SoftCurrency, 100}, {SoftKey, 300}});
    from( 51, {{SoftCurrency, 100}, {SoftKey, 300}, {CommonScrew, 500}, {UncommonScrew, 200}});
    from( 53, {{SoftCurrency, 200}, {SoftKey, 30}});
    // clang-format on
    for (int hundred = 100; hundred < MAX_LEVEL; hundred += 100) {
        // Levels 100, 200 and so on to 600 pay 100 keys, and the row after each drops to 30 until
        // the next hundred. The soft currency of the row for 53 therefore ends with level 99.
        from(hundred, {{SoftKey, 100}});
        from(hundred + 1, {{SoftKey, 30}});
    }
    // The loop stops at 600, so level 700 gets the ordinary 30 keys although it is a round
    // hundred.
    from(GetLastUniqueLevelReward(), {{SoftKey, 30}});
}

// A run has a count but no level number, so its place in the list decides which levels it
// describes. Inserting a run or changing a count shifts all later levels. The counts add up to 85
// rows.
void CConfigStaticProfile::AddWarehouseLevels() {
    // clang-format off
    static constexpr SWarehouseRun runs[] = {
        // levels, population from and to, price from and to, amount of each material at first and more per level
        {1,   1200,   1200,       0,       0,  0, 0.0f},
        {1,   1500,   1500,     100,     100,  0, 0.0f},
        {1,   1550,   1550,     200,     200,  0, 0.0f},
        {1,   1600,   1600,     300,     300,  0, 0.0f},
        {5,   1700,   2500,     400,     800,  1, 0.5f},
        {7,   2700,   4500,    1000,    2500,  4, 0.7f},
        {5,   4700,   9000,    2500,    5000,  9, 0.8f},
        {4,  10000,  14500,    5000,   10000, 13, 1.0f},
        {6,  16000,  25000,   40000,  100000, 15, 1.1f},
        {4,  27000,  35000,  125000,  200000, 21, 1.3f},
        {5,  36000,  46000,  250000,  550000, 26, 1.3f},
        {5,  48000,  58000,  600000,  800000, 32, 1.3f},
        {5,  60000,  80000,  900000, 1300000, 40, 1.4f},
        {5,  85000, 105000, 1400000, 2200000, 48, 1.4f},
        {5, 110000, 130000, 2400000, 3200000, 56, 1.5f},
        {5, 135000, 155000, 3400000, 4200000, 64, 1.5f},
        {5, 160000, 180000, 4400000, 5200000, 72, 1.6f},
        {5, 185000, 205000, 5400000, 6200000, 80, 1.6f},
        {5, 210000, 230000, 6400000, 7200000, 88, 1.7f},
        {5, 235000, 255000, 7400000, 8200000, 96, 1.7f},
    };
    // clang-format on
    for (const SWarehouseRun& run : runs) {
        // For example, the run of five from 1700 to 2500 asks for 1700, 1900, 2100, 2300 and 2500
        // people, at prices from 400 to 800 in steps of 100.
        AddWarehouseRun(run);
    }
}

} // namespace tramvik
