/*
 * Lays out a biome from its configuration and a seed. The cells stay where they were made in one
 * vector, while a list of pointers to them stands for the board and is the one that gets shuffled.
 * Positions are written from that list, then the walk hollows out cells that it finds by position,
 * and last the seeds are drawn in board order. With a gold reward the board is all clay and all
 * hollow, and the seeds are the only draws.
 */
#include "config/minigames/MiningBiomeLayout.h"

#include <algorithm>

#include "config/ConfigLog.h"
#include "config/minigames/ConfigStaticMiningBiomes.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"

namespace tramvik {

namespace {

/// The board column by column, each from the top.
using MiningSlots = std::vector<SMiningCellLayout*>;

/// The special cells in the template's order, then clay.
std::vector<SMiningCellLayout> MakeMiningCells(const CConfigStaticMiningBiome& config) {
    std::vector<SMiningCellLayout> cells;
    if (!config.HasGoldReward) {
        for (const SBiomeCell& special : config.SpecialCells) {
            cells.insert(cells.end(), special.CellsCount, {.Type = special.Type});
        }
    }
    // Clay fills what is left of the board. Should the special cells outnumber the slots, this
    // cuts off the last of them.
    cells.resize(config.Size.x * config.Size.y, {.Type = CMiningBiomeLayout::DefaultCellType});
    return cells;
}

void ShuffleSlots(MiningSlots& slots, Random& random) {
    // A slot swaps with itself or a later one. The last has only itself to choose, but leaving out
    // its call could shift the draws that follow.
    for (int i = 0; i < CountOf(slots); ++i) {
        std::swap(slots[i], slots[random.Next(i, CountOf(slots))]);
    }
}

void TrySetCellsForTutorial(MiningSlots& slots, int height) {
    const auto vein = std::ranges::find(slots, EMiningCellType::GoldenVein, &SMiningCellLayout::Type);
    const auto [x, y] = CMiningBiomeLayout::GoldenVeinCellPosition;
    // Slots run down the columns, so column 2, row 1 of a mine 5 high is slot 1 + 2 * 5 = 11.
    // Without the test of `y`, a row that is too low would land in the next column.
    if (vein == slots.end() || y >= height || y + x * height >= CountOf(slots)) {
        LogConfigError("The first mine has no golden vein, or no place for it where the lesson points");
        return;
    }
    std::swap(*vein, slots[y + x * height]);
}

/// A random walk through the clay, whose start stays solid. It jumps when it has nowhere to step.
void GenerateDungeon(std::vector<SMiningCellLayout>& cells, int countDungeonCells, Random& random) {
    // The walk draws from the clay in the order of its making, not of the board.
    std::vector<SInt2> clay;
    for (const SMiningCellLayout& cell : cells) {
        if (cell.Type == CMiningBiomeLayout::DefaultCellType) {
            clay.push_back(cell.Position);
        }
    }
    SInt2 current = clay.at(random.Next(0, CountOf(clay)));
    RemoveFirst(clay, current);
    for (int i = 0; i < countDungeonCells && !clay.empty(); ++i) {
        std::vector<SInt2> neighbours;
        // The order of the steps decides which neighbour a draw picks.
        for (const SInt2 step : {SInt2{0, 1}, SInt2{0, -1}, SInt2{1, 0}, SInt2{-1, 0}}) {
            if (Contains(clay, current + step)) {
                neighbours.push_back(current + step);
            }
        }
        const std::vector<SInt2>& choices = neighbours.empty() ? clay : neighbours;
        // Copied before the removal, because `choices` may be the clay itself.
        current = choices[random.Next(0, CountOf(choices))];
        RemoveFirst(clay, current);
        std::ranges::find(cells, current, &SMiningCellLayout::Position)->IsDungeon = true;
    }
}

} // namespace

std::vector<SMiningCellLayout> CMiningBiomeLayout::Generate(const CConfigStaticMiningBiome& config, int biomeIndex,
                                                            int seed) {
    const int height = config.Size.y;
    Random random(seed);
    std::vector<SMiningCellLayout> cells = MakeMiningCells(config);
    MiningSlots slots;
    // The pointers hold as long as `cells` does not grow or shrink.
    for (SMiningCellLayout& cell : cells) {
        slots.push_back(&cell);
    }
    if (!config.HasGoldReward) {
        ShuffleSlots(slots, random);
        if (biomeIndex == 0) {
            TrySetCellsForTutorial(slots, height);
        }
    }
    // This has to follow the swaps and precede the walk, which looks cells up by position. At
    // height 5, slot 11 gets column 11 / 5 = 2 and row 11 % 5 = 1.
    for (int i = 0; i < CountOf(slots); ++i) {
        slots[i]->Position = {i / height, i % height};
        slots[i]->IsDungeon = config.HasGoldReward;
    }
    if (!config.HasGoldReward && config.CountDungeonCells > 0) {
        GenerateDungeon(cells, config.CountDungeonCells, random);
    }

    std::vector<SMiningCellLayout> board;
    for (SMiningCellLayout* slot : slots) {
        slot->ContentSeed = random.Next();
        slot->VideoSeed = random.Next();
        board.push_back(*slot);
    }
    return board;
}

} // namespace tramvik
