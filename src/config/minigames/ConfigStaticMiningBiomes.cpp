/*
 * Describes the mining shaft as a list of biome templates from the top down: ten fixed ones, then
 * a cycle of 27 that repeats forever. The constructor fills both lists through small helpers, and
 * GetBiome hides the seam between them, so CountFloorsAbove can add up heights at any depth. The
 * templates hold only sizes and counts of cells, not their places.
 */
#include "config/minigames/ConfigStaticMiningBiomes.h"

#include "platform/base/Lists.h"

namespace tramvik {

CConfigStaticMiningBiomesWrapper::CConfigStaticMiningBiomesWrapper() {
    using enum EMiningCellType;
    using Biome = CConfigStaticMiningBiome;
    // Hollow and special cells together must fit into 6 * floors cells, and the rest is clay. The
    // second biome has 24 cells: 3 hollow, 4 special and 17 clay. The fullest mixed biomes use 34
    // of 36.
    const auto biome = [](int floors, int hollowCells, std::vector<SBiomeCell> specialCells) {
        return Biome{{CountRowItems, floors}, hollowCells, std::move(specialCells)};
    };
    // Six rock cells fill the single floor completely, so there is no way round through clay.
    const auto wall = [&](EMiningCellType rock) { return biome(1, 0, {{rock, CountRowItems}}); };
    // All 6 * 2 = 12 cells are hollow.
    const auto goldHall = [](EMiningCellType rock) {
        return Biome{{CountRowItems, GoldRewardBiomeHeight},
                     CountRowItems * GoldRewardBiomeHeight,
                     {{rock, CountRowItems}},
                     true};
    };

    // clang-format off
    staticItems = {
        // floors, hollow cells, special cells
        biome( 2,  0, {{GoldenVein, 1}}),
        biome( 4,  3, {{GoldenVein, 3}, {RandomReward, 1}}),
        biome(10,  6, {{Rock, 6}, {GoldenVein, 6}, {ExplosionGas, 3}, {RandomReward, 2}}),
        biome( 5,  9, {{Rock, 3}, {DurableRock, 1}, {GoldenVein, 3}, {RandomReward, 1}}),
        biome(10,  6, {{Rock, 6}, {GoldenVein, 6}, {RandomReward, 4}}),
        biome( 5,  0, {{Rock, 8}, {DurableRock, 5}, {GoldenVein, 10}, {ExplosionGas, 3}, {RandomReward, 1}}),
        biome(10,  6, {{Rock, 6}, {GoldenVein, 6}, {RandomReward, 2}}),
        wall(Rock),
        goldHall(Rock),
        wall(Rock),
    };
    // The cycle consists of three stretches of nine biomes, each closed by a wall, a gold hall and
    // another wall. Every stretch is 50 floors high, as is the fixed opening, which matches the
    // 50-floor step by which the gold amounts grow. Changing the height of one biome shifts all
    // the halls below it against those steps.
    infinityItems = {
        biome( 6,  4, {{Rock, 4}, {GoldenVein, 4}}),
        biome( 9,  6, {{Rock, 6}, {GoldenVein, 6}}),
        biome( 6,  4, {{Rock, 15}, {DurableRock, 10}, {ExplosionGas, 2}, {RandomReward, 3}}),
        biome( 9,  6, {{Rock, 6}, {GoldenVein, 6}}),
        biome( 6,  0, {{Rock, 6}, {DurableRock, 10}, {GoldenVein, 14}, {ExplosionGas, 3}, {RandomReward, 1}}),
        biome(10,  6, {{Rock, 6}, {GoldenVein, 6}, {RandomReward, 1}}),
        wall(DurableRock),
        goldHall(DurableRock),
        wall(DurableRock),
        biome( 6, 11, {{Rock, 4}, {GoldenVein, 4}, {RandomReward, 1}}),
        biome( 9,  6, {{Rock, 6}, {GoldenVein, 6}, {RandomReward, 1}}),
        biome( 6,  4, {{Rock, 20}, {DurableRock, 5}, {ExplosionGas, 2}, {RandomReward, 3}}),
        biome( 9,  6, {{Rock, 6}, {GoldenVein, 6}}),
        biome( 6,  0, {{Rock, 13}, {DurableRock, 13}, {ExplosionGas, 2}, {RandomReward, 3}}),
        biome(10,  6, {{Rock, 6}, {GoldenVein, 6}, {RandomReward, 1}}),
        wall(DurableRock),
        goldHall(DurableRock),
        wall(DurableRock),
        biome( 6, 18, {{Rock, 4}, {GoldenVein, 4}, {RandomReward, 1}}),
        biome( 9,  6, {{Rock, 6}, {GoldenVein, 6}, {RandomReward, 1}}),
        biome( 6,  4, {{Rock, 4}, {GoldenVein, 16}, {ExplosionGas, 6}, {RandomReward, 1}}),
        biome( 9,  6, {{Rock, 6}, {GoldenVein, 6}}),
        biome( 6,  4, {{Rock, 16}, {DurableRock, 7}, {ExplosionGas, 2}, {RandomReward, 3}}),
        biome(10,  6, {{Rock, 6}, {GoldenVein, 6}, {RandomReward, 1}}),
        wall(DurableRock),
        goldHall(DurableRock),
        wall(DurableRock),
    };
    // clang-format on
}

// Index 9 is the last fixed biome and 10 the first of the cycle; 37 gives (37 - 10) % 27 = 0, the
// first of the cycle again. A negative index throws in at().
const CConfigStaticMiningBiome& CConfigStaticMiningBiomesWrapper::GetBiome(int index) const {
    if (index < CountOf(staticItems)) {
        return staticItems.at(index);
    }
    return infinityItems[(index - CountOf(staticItems)) % CountOf(infinityItems)];
}

// Adds up the heights one by one, so the cost grows with the depth. For index 3 it is 2 + 4 + 10 =
// 16, for index 10 it is 50, and for 0 it is 0.
int CConfigStaticMiningBiomesWrapper::CountFloorsAbove(int index) const {
    int floors = 0;
    for (int above = 0; above < index; ++above) {
        floors += GetBiome(above).Size.y;
    }
    return floors;
}

} // namespace tramvik
