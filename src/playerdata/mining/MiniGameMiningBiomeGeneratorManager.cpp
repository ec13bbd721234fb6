#include "playerdata/mining/MiniGameMiningBiomeGeneratorManager.h"

#include <algorithm>

#include "config/minigames/ConfigStaticLiveEventMiniGameMining.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"

namespace tramvik {

namespace {

using Generator = CMiniGameMiningBiomeGeneratorManager;
/// The board column by column, each from the top.
using MiningSlots = std::vector<CPlayerDataMiningCell*>;

/// The special cells in the template's order, then clay.
std::vector<CPlayerDataMiningCell> MakeMiningCells(const CConfigStaticMiningBiome& config) {
    std::vector<CPlayerDataMiningCell> cells;
    if (!config.HasGoldReward) {
        for (const SBiomeCell& special : config.SpecialCells) {
            cells.insert(cells.end(), special.CellsCount, CPlayerDataMiningCell(special.Type));
        }
    }
    cells.resize(config.Size.x * config.Size.y, CPlayerDataMiningCell(Generator::DefaultCellType));
    return cells;
}

void ShuffleSlots(MiningSlots& slots, Random& random) {
    for (int i = 0; i < CountOf(slots); ++i) {
        std::swap(slots[i], slots[random.Next(i, CountOf(slots))]);
    }
}

void TrySetCellsForTutorial(MiningSlots& slots, int height) {
    const auto vein = std::ranges::find(slots, EMiningCellType::GoldenVein, &CPlayerDataMiningCell::Type);
    const auto [x, y] = Generator::GoldenVeinCellPosition;
    if (vein == slots.end() || y >= height || y + x * height >= CountOf(slots)) {
        CDebug::LogError("The first mine has no golden vein, or no place for it where the lesson points");
        return;
    }
    std::swap(*vein, slots[y + x * height]);
}

/// A random walk through the clay, whose start stays solid. It jumps when it has nowhere to step.
void GenerateDungeon(CMiniGameMiningBiomeFacade& biome, std::vector<SInt2> clay, int countDungeonCells,
                     Random& random) {
    SInt2 current = clay.at(random.Next(0, CountOf(clay)));
    RemoveFirst(clay, current);
    for (int i = 0; i < countDungeonCells && !clay.empty(); ++i) {
        std::vector<SInt2> neighbours;
        for (const SInt2 step : {SInt2{0, 1}, SInt2{0, -1}, SInt2{1, 0}, SInt2{-1, 0}}) {
            if (Contains(clay, current + step)) {
                neighbours.push_back(current + step);
            }
        }
        const std::vector<SInt2>& choices = neighbours.empty() ? clay : neighbours;
        current = choices[random.Next(0, CountOf(choices))];
        RemoveFirst(clay, current);
        biome.GetCell(current.x, current.y)->SetAsDungeon();
    }
}

} // namespace

std::shared_ptr<CMiniGameMiningBiomeFacade>
CMiniGameMiningBiomeGeneratorManager::Generate(const CConfigStaticMiningBiome& config,
                                               std::shared_ptr<CPlayerDataMiningBiome> data, int totalCountFloors,
                                               int minBiomeIndex) {
    const int gold =
        config.HasGoldReward ? CConfigStaticMiningGoldGeneratorValues::GetCountBiomeGold(totalCountFloors) : 0;
    const auto biome = std::make_shared<CMiniGameMiningBiomeFacade>(std::move(data), gold);
    const int height = config.Size.y;
    Random random(biome->GenerationBiomeSeed());

    std::vector<CPlayerDataMiningCell> cells = MakeMiningCells(config);
    MiningSlots slots;
    for (CPlayerDataMiningCell& cell : cells) {
        slots.push_back(&cell);
    }
    if (!config.HasGoldReward) {
        ShuffleSlots(slots, random);
        if (biome->Index() == 0) {
            TrySetCellsForTutorial(slots, height);
        }
    }
    for (int i = 0; i < CountOf(slots); ++i) {
        slots[i]->Position = {i / height, i % height};
        slots[i]->IsDungeon = config.HasGoldReward;
        biome->AddGeneratedCell(*slots[i]);
    }
    if (config.HasGoldReward) {
        return biome;
    }

    biome->BuildCompleted(minBiomeIndex);
    if (config.CountDungeonCells > 0) {
        // The walk draws from the clay in the order of its making, not of the board.
        std::vector<SInt2> clay;
        for (const CPlayerDataMiningCell& cell : cells) {
            if (cell.Type == DefaultCellType) {
                clay.push_back(cell.Position);
            }
        }
        GenerateDungeon(*biome, std::move(clay), config.CountDungeonCells, random);
    }
    return biome;
}

} // namespace tramvik
