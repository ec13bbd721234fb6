/*
 * Builds the level lists of the city buildings, either from formulas (economy and support) or from
 * short tables (services). Both ways append levels through AddLevel, which turns changes into
 * running totals, and then attach prices and other requirements to the level just added. The order
 * in which requirements are added matters, since it sets the display order and feeds the seeds of
 * the material draws. Callers get spans into vectors held by a map or a deque; neither moves its
 * elements when it grows, so earlier spans stay valid as long as a finished ladder is not changed.
 */
#include "config/buildings/CityBuildingLadders.h"

#include "config/buildings/ConfigStaticCityBuildings.h"
#include "platform/base/Lists.h"

#include <algorithm>

namespace tramvik {

namespace {

using BuildingLevel = CConfigStaticCityBuildingUpgradeItem;
using LadderDifficulty = CCityBuildingLadders::EDifficulty;

struct SRewardChange {
    EBuildingReward Id;
    // Relative to the level before; the first level counts from zero.
    int Change;
};

/// Appends the next level, whose rewards add to those at the same positions of the level before.
BuildingLevel& AddLevel(std::vector<BuildingLevel>& levels, EBuildingVisual visual, int seconds,
                        std::initializer_list<SRewardChange> changes) {
    BuildingLevel level;
    level.Level = CountOf(levels) + 1;
    level.Visual = visual;
    level.BuildingTime = seconds;
    for (const auto [id, change] : changes) {
        // The size of the new list is the index of the reward being added, so every level of a
        // ladder must list the same rewards in the same order. A shorter earlier level would make
        // at() throw. Population changes of 250, 50 and 100 become totals of 250, 300 and 400.
        const int before = levels.empty() ? 0 : levels.back().Rewards.at(level.Rewards.size()).TotalValueOnLevel;
        level.Rewards.push_back({id, static_cast<float>(change), before + change});
    }
    // The reference holds only until the next level is appended, because the vector may
    // reallocate. Callers finish the requirements of a level first.
    return levels.emplace_back(std::move(level));
}

// Gives a new look at each multiple of levelsPerVisual until the looks run out. With 5, level 1
// gets Visual1, level 5 gets Visual2 and level 25 gets Visual6; level 30 would be stage 7, so it
// gets None and keeps the last look. levelsPerVisual must not be zero.
EBuildingVisual GeneratedVisual(int level, int levelsPerVisual) {
    if (level == 1) {
        return EBuildingVisual::Visual1;
    }
    const int stage = level / levelsPerVisual + 1;
    const bool changes = level % levelsPerVisual == 0 && stage <= static_cast<int>(EBuildingVisual::Visual6);
    return changes ? static_cast<EBuildingVisual>(stage) : EBuildingVisual::None;
}

// The caller multiplies this by the level, so building time jumps where a step begins: at normal
// difficulty level 10 takes 60 * 10 + 180 = 780 seconds and level 11 takes 120 * 11 + 180 = 1500.
int EconomicSecondsPerLevel(int level) {
    if (level <= 10) {
        return 60;
    }
    if (level <= 15) {
        return 120;
    }
    return level <= 20 ? 150 : 180;
}

struct SSpecialItemDraw {
    double Chance;
    // Upper bound of the draw, which starts at 1.
    int MaxAmount;
};

/// The material requirements of five generated levels.
struct SMaterialBand {
    using Materials = std::vector<EObtainingDifficultyMaterial>;
    using SpecialItems = std::vector<SSpecialItemDraw>;

    // Multiplied by the number of the band, so the minimum rises faster than this column shows.
    int MinAmountPerBand;
    // Multiplied by the level and added to the minimum to get the upper bound.
    int AmountSpreadPerLevel;
    Materials NormalMaterials;
    Materials HarderMaterials;
    SpecialItems NormalSpecialItems;
    SpecialItems HarderSpecialItems;
};

// Bands count from 1; zero would index outside the table. Bands after the seventh reuse the last
// row.
const SMaterialBand& MaterialBand(int band) {
    using enum EObtainingDifficultyMaterial;
    // The chances are floats widened to double, as on the server: 0.7f does not pass a draw of 70.
    // clang-format off
    static const SMaterialBand bands[] = {
        // amount, spread, materials (normal, harder), special items as chance and amount bound (normal, harder)
        { 7, 1, {Raw},        {Raw,  Easy},   {},                     {}},
        { 8, 1, {Raw,  Raw},  {Raw,  Easy},   {},                     {{0.25f, 1}}},
        {11, 2, {Raw,  Easy}, {Easy, Medium}, {{0.5f, 3}, {0.5f, 3}}, {{0.5f, 3}, {0.5f, 3}}},
        {13, 3, {Easy, Easy}, {Easy, Medium}, {{0.7f, 4}, {0.6f, 5}}, {{0.7f, 4}, {0.6f, 5}}},
        {15, 4, {Easy, Easy}, {Easy, Medium}, {{0.7f, 6}, {0.6f, 6}}, {{0.7f, 6}, {0.6f, 6}}},
        {17, 5, {Easy, Easy}, {Easy, Medium}, {{0.7f, 6}, {0.6f, 6}}, {{0.7f, 6}, {0.6f, 6}}},
        {18, 5, {Easy, Easy}, {Easy, Medium}, {{0.7f, 7}, {0.6f, 7}}, {{0.7f, 7}, {0.6f, 7}}},
    };
    // clang-format on
    return bands[std::min<size_t>(band, std::size(bands)) - 1];
}

// Level 12 falls in band (12 - 1) / 5 + 1 = 3. Its minimum is 11 * 3 = 33 and its upper bound 33 +
// 2 * 12 = 57. The band number goes on growing after the table ends, so level 36 uses the last row
// with a minimum of 18 * 8 = 144.
void AddGeneratedMaterials(BuildingLevel& level, LadderDifficulty difficulty) {
    constexpr int LevelsPerBand = 5;
    const int bandNumber = (level.Level - 1) / LevelsPerBand + 1;
    const SMaterialBand& band = MaterialBand(bandNumber);
    const bool harder = difficulty == LadderDifficulty::Harder;
    const int minAmount = band.MinAmountPerBand * bandNumber;

    for (const auto material : harder ? band.HarderMaterials : band.NormalMaterials) {
        level.Requirements.AddMaterial(material, {minAmount, minAmount + band.AmountSpreadPerLevel * level.Level});
    }
    // Added after the materials because a requirement's position is part of its seed; swapping the
    // loops would change the drawn amounts.
    for (const auto [chance, maxAmount] : harder ? band.HarderSpecialItems : band.NormalSpecialItems) {
        level.Requirements.AddSpecialItem(chance, {1, maxAmount});
    }
}

/// A level of a service building, with the change of its main effect.
struct SServiceLevel {
    int Seconds;
    // Added to the total of the level before, not the total itself.
    int Change;
    int SoftCurrency = 0;
    /// How many of each of two special items.
    int Items = 0;
};

/// Service buildings change their look with every level.
EBuildingVisual NextServiceVisual(const std::vector<BuildingLevel>& levels) {
    // Reads the size before the level is appended, so an empty list gives Visual1. There are six
    // looks, which limits such a ladder to six levels.
    return static_cast<EBuildingVisual>(levels.size() + 1);
}

void AddServicePrice(BuildingLevel& level, const SServiceLevel& row) {
    if (row.SoftCurrency > 0) {
        level.Requirements.AddSoftCurrency(row.SoftCurrency);
    }
    if (row.Items > 0) {
        // A chance of 1.0 passes every roll, and equal bounds leave one amount. The two calls look
        // alike but get different positions, and DrawMaterials bans the first item before it draws
        // the second.
        level.Requirements.AddSpecialItem(1.0, {row.Items, row.Items});
        level.Requirements.AddSpecialItem(1.0, {row.Items, row.Items});
    }
}

std::vector<BuildingLevel> ServiceLevels(EBuildingReward effect, std::initializer_list<SServiceLevel> rows) {
    std::vector<BuildingLevel> levels;
    for (const SServiceLevel& row : rows) {
        // AddLevel returns the new level, which is priced at once, before the next pass can move
        // it.
        AddServicePrice(AddLevel(levels, NextServiceVisual(levels), row.Seconds,
                                 {{EBuildingReward::Level, 1}, {effect, row.Change}}),
                        row);
    }
    return levels;
}

/// Keeps a building from outgrowing the headquarters.
std::vector<BuildingLevel> TiedToHeadquarters(std::vector<BuildingLevel> levels) {
    for (BuildingLevel& level : levels) {
        // Level 1 stays free of the condition, so the building can be placed under any
        // headquarters; level 4 needs headquarters level 4. The headquarters' own ladder must not
        // pass through here, or it would require itself.
        if (level.Level > 1) {
            level.Requirements.AddBuilding(ECityBuildingId::Headquarters, level.Level);
        }
    }
    return levels;
}

} // namespace

CCityBuildingLadders::Ladder CCityBuildingLadders::Economic(int countLevels, int levelsPerVisual, int basePrice,
                                                            EDifficulty difficulty) {
    using enum EBuildingReward;
    // The key must hold every parameter that shapes the levels, or different ladders would share
    // one entry. A new key creates an empty list, which is filled below; a filled one is returned
    // unchanged, since earlier spans point into it.
    Levels& levels = economic[{countLevels, levelsPerVisual, basePrice, static_cast<int>(difficulty)}];
    if (!levels.empty()) {
        return levels;
    }

    const int baseSeconds = difficulty == EDifficulty::Harder ? 480 : 180;
    for (int number = 1; number <= countLevels; ++number) {
        BuildingLevel& level = AddLevel(levels, GeneratedVisual(number, levelsPerVisual),
                                        EconomicSecondsPerLevel(number) * number + baseSeconds,
                                        {{Level, 1}, {Population, 10}, {PostalPackageCapacity, 2}, {PostalPackage, 1}});
        // Each level adds half the base price. Multiplying before the integer division loses less:
        // a base of 25 gives 25 + 25 / 2 = 37 at level 2 and 25 + 50 / 2 = 50 at level 3.
        level.Requirements.AddSoftCurrency(basePrice + basePrice * (number - 1) / 2);
        AddGeneratedMaterials(level, difficulty);
    }
    return levels;
}

CCityBuildingLadders::Ladder CCityBuildingLadders::Support(int countLevels, int levelsPerVisual, int basePrice,
                                                           int areaRange, EDifficulty difficulty) {
    using enum EBuildingReward;
    Levels& levels = support[{countLevels, levelsPerVisual, basePrice, areaRange, static_cast<int>(difficulty)}];
    if (!levels.empty()) {
        return levels;
    }

    for (int number = 1; number <= countLevels; ++number) {
        // The first level brings the bulk of the boost and later ones add 1 each, so level 5
        // totals 15. The range is granted once, but its zero change must still be listed to carry
        // the total forward.
        const int boost = number == 1 ? 11 : 1;
        const int range = number == 1 ? areaRange : 0;
        BuildingLevel& level = AddLevel(levels, GeneratedVisual(number, levelsPerVisual), 60 * number + 180,
                                        {{Population, 0},
                                         {Level, 1},
                                         {BoostPopulation, boost},
                                         {BoostPostalPackages, boost},
                                         {BoostAreaRange, range}});
        // Each level adds a quarter of the base price: a base of 100 costs 200 at level 5.
        level.Requirements.AddSoftCurrency(basePrice + basePrice * (number - 1) / 4);
        AddGeneratedMaterials(level, difficulty);
    }
    return levels;
}

CCityBuildingLadders::Ladder CCityBuildingLadders::TransportHub() {
    using enum EBuildingReward;
    // The looks are listed by hand because they skip Visual2, and the last level keeps Visual6.
    struct SRow {
        EBuildingVisual Visual;
        int Vehicles;
        SServiceLevel Service;
    };
    // clang-format off
    constexpr SRow rows[] = {
        // look, more vehicles in action, seconds, more population, soft currency
        {EBuildingVisual::Visual1, 2, {     0, 250}},
        {EBuildingVisual::Visual3, 1, {  3600,  50,    100}},
        {EBuildingVisual::Visual4, 1, { 28800, 100,   1000}},
        {EBuildingVisual::Visual5, 1, { 86400, 200,   5000}},
        {EBuildingVisual::Visual6, 1, {259200, 400,  50000}},
        {EBuildingVisual::None,    1, {604800, 800, 150000}},
    };
    // clang-format on

    Levels levels;
    for (const auto& [visual, vehicles, row] : rows) {
        AddServicePrice(AddLevel(levels, visual, row.Seconds,
                                 {{Level, 1}, {Population, row.Change}, {MaxVehiclesInAction, vehicles}}),
                        row);
    }
    // The building condition is added after the prices, so it comes last in display order. Each
    // call stores another ladder; nothing is looked up as in Economic.
    return services.emplace_back(TiedToHeadquarters(std::move(levels)));
}

CCityBuildingLadders::Ladder CCityBuildingLadders::Headquarters() {
    using enum EBuildingReward;
    struct SRow {
        int PlayerLevel;
        SServiceLevel Service;
    };
    // clang-format off
    constexpr SRow rows[] = {
        // player level, seconds, more population, soft currency
        {  0, {     0,  300}},
        { 15, {   600,  100,    250}},
        { 50, { 43200,  200,   1500}},
        {100, { 86400,  400,   5000}},
        {200, {259200,  800,  40000}},
        {300, {604800, 1600, 250000}},
    };
    // clang-format on

    Levels& levels = services.emplace_back();
    // Filled in place in the deque and not tied to a headquarters level; the player level limits
    // it instead. Population totals run 300, 400, 600, 1000, 1800, 3400.
    for (const auto& [playerLevel, row] : rows) {
        BuildingLevel& level =
            AddLevel(levels, NextServiceVisual(levels), row.Seconds, {{Level, 1}, {Population, row.Change}});
        // The player level goes in before the price and is therefore displayed first. Zero means
        // no condition.
        if (playerLevel > 0) {
            level.Requirements.AddPlayerLevel(playerLevel);
        }
        AddServicePrice(level, row);
    }
    return levels;
}

CCityBuildingLadders::Ladder CCityBuildingLadders::CityHall() {
    using enum EBuildingReward;
    constexpr int FirstTaxRate = 15;
    // clang-format off
    constexpr SServiceLevel rows[] = {
        // seconds, more population, soft currency
        {     0, 150},
        {  3600,  50,    600},
        { 28800, 100,   1200},
        { 57600, 200,   5000},
        {172800, 400,  50000},
        {604800, 800, 250000},
    };
    // clang-format on

    Levels levels;
    for (const SServiceLevel& row : rows) {
        // Must be read before AddLevel, while an empty list still marks the first level. Later
        // levels all add the same shared increase.
        const int taxRate = levels.empty() ? FirstTaxRate : CConfigStaticCityBuildings::CityHallTaxRateIncrease;
        AddServicePrice(AddLevel(levels, NextServiceVisual(levels), row.Seconds,
                                 {{Level, 1}, {Population, row.Change}, {TaxRate, taxRate}}),
                        row);
    }
    return services.emplace_back(TiedToHeadquarters(std::move(levels)));
}

// clang-format off
CCityBuildingLadders::Ladder CCityBuildingLadders::BuildingOffice() {
    // The totals run from 3 builders at level 1 to 8 at level 6.
    return services.emplace_back(TiedToHeadquarters(ServiceLevels(EBuildingReward::MaxBuildingsInConstruction, {
        // seconds, more builders, soft currency
        {     0, 3},
        {  3600, 1,   600},
        { 14400, 1,  1200},
        { 57600, 1,  5000},
        {172800, 1, 20000},
        {345600, 1, 80000},
    })));
}

CCityBuildingLadders::Ladder CCityBuildingLadders::RecyclingCenter() {
    // Not tied to the headquarters: only soft currency and special items hold this ladder back.
    return services.emplace_back(ServiceLevels(EBuildingReward::PollutionDecrease, {
        // seconds, more pollution removed, soft currency, special items
        {    0, 1},
        { 3600, 1, 1000,  3},
        { 7200, 1, 1500,  5},
        {10800, 1, 2000,  7},
        {14400, 1, 3000,  9},
        {18000, 1, 5000, 12},
    }));
}

CCityBuildingLadders::Ladder CCityBuildingLadders::PremiumRecyclingCenter(int firstPollutionDecrease) {
    // The later levels add 5 in all, so a first value of 10 ends at 15.
    return services.emplace_back(ServiceLevels(EBuildingReward::PollutionDecrease, {
        // seconds, more pollution removed, soft currency, special items
        {    0, firstPollutionDecrease},
        { 3600, 1, 1000, 1},
        { 7200, 1, 1500, 1},
        {10800, 1, 2000, 1},
        {14400, 1, 2500, 1},
        {18000, 1, 3000, 1},
    }));
}

CCityBuildingLadders::Ladder CCityBuildingLadders::Workshop() {
    // The changes add up to 400 percent at the last level.
    return services.emplace_back(ServiceLevels(EBuildingReward::EvolutionProductionSpeed, {
        // seconds, more speed in percent, soft currency, special items
        {    0, 100},
        { 7200,  50,  1000,  2},
        {21600,  50,  3000,  4},
        {28800,  50,  5000,  6},
        {43200,  50,  7500,  8},
        {86400, 100, 10000, 12},
    }));
}
// clang-format on

CCityBuildingLadders::Ladder CCityBuildingLadders::Warehouse() {
    Levels& levels = services.emplace_back();
    // A single level without rewards or requirements, so there is nothing to upgrade to.
    AddLevel(levels, EBuildingVisual::Visual1, 60, {});
    return levels;
}

} // namespace tramvik
