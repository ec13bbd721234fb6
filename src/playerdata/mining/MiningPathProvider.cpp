/*
 * Answers whether a cell can be reached by joining the floors of nearby biomes into one flat grid
 * and searching outward from the target. The search passes through unbroken hollows and succeeds
 * at the first broken cell.
 */
#include "playerdata/mining/MiningPathProvider.h"

#include <algorithm>

#include "config/minigames/ConfigStaticMiningBiomes.h"
#include "platform/base/Lists.h"
#include "playerdata/mining/PlayerDataLiveEventsManagerMining.h"

namespace tramvik {

bool CMiningPathProvider::IsExitsPath(CPlayerDataLiveEventsManagerMining& manager,
                                      const CMiniGameMiningBiomeFacade& biome,
                                      const CMiniGameMiningCellFacade& targetCell) {
    if (targetCell.ParentBiome->Index() == 0 && targetCell.Position().y == 0) {
        return true;
    }

    // The window's cells, floor by floor. One that has been visited is struck out.
    std::vector<const CMiniGameMiningCellFacade*> grid;
    // The end is exclusive: for biome 7, with the manager's limits at 0 and 20, the window is
    // biomes 2 to 9.
    const int end = std::min(biome.Index() + BiomesBelow + 1, manager.MaxBiomeIndex());
    for (int index = std::max(biome.Index() - BiomesAbove, manager.MinBiomeIndex()); index < end; ++index) {
        const auto part = manager.GetOrGenerateNextBiome(index);
        for (int floor = 0; floor < part->CountFloors(); ++floor) {
            for (const auto& cell : part->GetFloorCells(floor)) {
                grid.push_back(cell.get());
            }
        }
    }
    // Cells are matched by address, so the target must be the very object that the manager's board
    // holds.
    const int target = IndexOf(grid, &targetCell);
    if (target < 0 || targetCell.IsBroken()) {
        return target >= 0;
    }

    // Flooding outward from the target soon meets either a broken cell or solid ground.
    constexpr int Width = CConfigStaticMiningBiomesWrapper::CountRowItems;
    std::vector<int> open{target};
    grid[target] = nullptr;
    while (!open.empty()) {
        const int at = open.back();
        open.pop_back();
        // A step of Width moves one floor, also across a biome border, which relies on full
        // floors. The column checks stop a sideways step from wrapping: with a Width of 5, index 4
        // has no right neighbour, as 5 starts the next floor.
        for (const int next :
             {at + Width, at % Width < Width - 1 ? at + 1 : -1, at - Width, at % Width > 0 ? at - 1 : -1}) {
            if (next < 0 || next >= CountOf(grid) || !grid[next] || !grid[next]->IsOpen()) {
                continue;
            }
            if (grid[next]->IsBroken()) {
                return true;
            }
            grid[next] = nullptr;
            open.push_back(next);
        }
    }
    return false;
}

} // namespace tramvik
