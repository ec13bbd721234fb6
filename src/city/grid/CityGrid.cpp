/*
 * Keeps the state of each city cell and answers where buildings and roads may go. The checks build
 * on each other: fixed land and the configuration table rule a cell out for good, land for sale
 * masks it until it is owned, and a building or road occupies it. Area questions go through
 * `IsEveryCell`, which also serves as a plain loop when its callback returns true. To search for a
 * place, call `ComputeCumulativeGrid` first and pass the result to `FindBuildingPosition`; the
 * runs are a snapshot and go stale as soon as a cell changes.
 */
#include "city/grid/CityGrid.h"

#include "city/buildings/CityBuildingBase.h"
#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticCity.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "platform/base/Random.h"
#include "playerdata/profile/PlayerDataProfileManager.h"

namespace tramvik {

void CCityGrid::Construct(CPlayerDataProfileManager& profile) {
    // At once, since the town is laid out while others are still being initialised.
    InitGrid(profile.GlobalSeed());
}

void CCityGrid::InitGrid(int seed) {
    constexpr int townSouth = -20;
    constexpr SInt2 harbourCorner{20, 20};
    Random random(seed);
    for (int z = FirstCell.y; z < FirstCell.y + CityHeight; ++z) {
        for (int x = FirstCell.x; x < FirstCell.x + CityWidth; ++x) {
            SCell& cell = cells[IndexOf({x, z})];
            // Fixes all land south of -20, and east of x = 20 as far as z = 19. So (0, -21) and
            // (25, 0) are fixed, while (25, 20) is not.
            cell.isFixed = z < townSouth || (z < harbourCorner.y && x >= harbourCorner.x);
            // Each cell draws a number, fixed or not, so the order of draws depends on the grid
            // alone and a seed gives the same values again.
            cell.random = static_cast<float>(random.Next(100)) / 100;
        }
    }
}

bool CCityGrid::IsCoordinateValid(SInt2 cell) {
    const SInt2 key = cell - FirstCell;
    return key.x >= 0 && key.x < CityWidth && key.y >= 0 && key.y < CityHeight;
}

// Numbers the cells row by row: 3 along x and 2 along z from the first cell gives 2 * CityWidth +
// 3. The cell must be valid, since an x beyond the edge would land in a neighbouring row.
std::size_t CCityGrid::IndexOf(SInt2 cell) {
    const SInt2 key = cell - FirstCell;
    return key.y * CityWidth + key.x;
}

// Stops at the first cell that fails. A size of zero visits no cell and counts as true.
bool CCityGrid::IsEveryCell(SInt2 position, SInt2 size, FunctionRef<bool(SInt2)> matches) {
    for (int z = 0; z < size.y; ++z) {
        for (int x = 0; x < size.x; ++x) {
            if (!matches(position + SInt2{x, z})) {
                return false;
            }
        }
    }
    return true;
}

bool CCityGrid::IsAnyNeighbour(SInt2 position, SInt2 size, FunctionRef<bool(SInt2)> matches) {
    const auto isAnyIn = [&](SInt2 offset, SInt2 strip) {
        // Some cell matches exactly when not every cell fails to match, so one walk serves both
        // questions.
        return !IsEveryCell(position + offset, strip, [&](SInt2 cell) { return !matches(cell); });
    };
    // Four strips along the sides, without the diagonal corners. A 2 by 3 building has 2 + 2 + 3 +
    // 3 = 10 neighbours.
    return isAnyIn({0, -1}, {size.x, 1}) || isAnyIn({0, size.y}, {size.x, 1}) || isAnyIn({-1, 0}, {1, size.y}) ||
           isAnyIn({size.x, 0}, {1, size.y});
}

bool CCityGrid::IsNeverBuildable(SInt2 cell) const {
    // The table takes z first.
    return !IsCoordinateValid(cell) || cells[IndexOf(cell)].isFixed ||
           !CConfigStatic::City().IsPossibleToBuildOnPosition(cell.y, cell.x);
}

bool CCityGrid::IsPositionMasked(SInt2 cell) const {
    return IsNeverBuildable(cell) || cells[IndexOf(cell)].isForSale;
}

bool CCityGrid::IsBuildingPositionValid(SInt2 position, SInt2 size) const {
    return IsEveryCell(position, size, [this](SInt2 cell) { return TryBuild(cell); });
}

// Looser than `IsBuildingPositionValid`: a building may be dragged over other buildings, roads and
// land for sale, but not over ground that can never be built on.
bool CCityGrid::IsBuildingMovementValid(SInt2 position, SInt2 size) const {
    return IsEveryCell(position, size, [this](SInt2 cell) { return !IsNeverBuildable(cell); });
}

// Looks at buildings only, so a road or a mask does not make the footprint count as taken.
bool CCityGrid::IsFootprintFree(SInt2 position, SInt2 size) const {
    return IsEveryCell(position, size,
                       [this](SInt2 cell) { return IsCoordinateValid(cell) && !GetCityBuilding(cell); });
}

// A null building frees the cells again.
void CCityGrid::SetOccupiedFields(SInt2 position, SInt2 size, CCityBuildingBase* building) {
    IsEveryCell(position, size, [&](SInt2 cell) {
        cells.at(IndexOf(cell)).building = building;
        return true;
    });
}

CCityBuildingBase* CCityGrid::GetCityBuilding(SInt2 cell) const {
    return IsCoordinateValid(cell) ? cells[IndexOf(cell)].building.Get() : nullptr;
}

CCityGrid::FreeRuns CCityGrid::ComputeCumulativeGrid() const {
    FreeRuns runs(cells.size());
    IsEveryCell(FirstCell, {CityWidth, CityHeight}, [&](SInt2 cell) {
        if (TryBuild(cell)) {
            // Counts the free cells in a row that end here. The walk goes along x, so the left
            // neighbour is already done; blocked cells keep 0. Free, free, blocked, free gives 1,
            // 2, 0, 1.
            runs[IndexOf(cell)] = 1 + (cell.x > FirstCell.x ? runs[IndexOf(cell) - 1] : 0);
        }
        return true;
    });
    return runs;
}

std::optional<SInt2> CCityGrid::FindBuildingPosition(SInt2 target, SInt2 size, const FreeRuns& runs,
                                                     bool roadRequired) const {
    std::optional<SInt2> best;
    int bestDistance = std::numeric_limits<int>::max();
    const auto endsWideRun = [&](SInt2 cell) { return runs[IndexOf(cell)] >= size.x; };
    // Here x and z are the footprint's far corner, so z starts high enough for the lowest row to
    // lie in the grid. x needs no such start, because a run near the left edge is too short to
    // pass.
    for (int z = FirstCell.y + size.y - 1; z < FirstCell.y + CityHeight; ++z) {
        for (int x = FirstCell.x; x < FirstCell.x + CityWidth; ++x) {
            const int distance = std::abs(x - target.x) + std::abs(z - target.y);
            const SInt2 position{x - size.x + 1, z - size.y + 1};
            // Checking one column is enough, since each run covers the width to its left. For size
            // 3 by 2 at (5, 8), runs of at least 3 at (5, 7) and (5, 8) prove that x 3 to 5 is
            // free in both rows. The cheap distance test goes first, and being strict it keeps the
            // earlier of two equal places.
            if (distance < bestDistance && IsEveryCell({x, position.y}, {1, size.y}, endsWideRun) &&
                (!roadRequired || IsRoadAroundBuilding(position, size))) {
                best = position;
                bestDistance = distance;
            }
        }
    }
    return best;
}

bool CCityGrid::IsRoadAroundBuilding(SInt2 position, SInt2 size) const {
    return IsAnyNeighbour(position, size, [this](SInt2 cell) { return IsRoadOnPosition(cell); });
}

bool CCityGrid::TryBuild(SInt2 cell) const {
    return !IsPositionMasked(cell) && !cells[IndexOf(cell)].IsOccupied();
}

bool CCityGrid::TryBuildAndSet(SInt2 cell) {
    if (!TryBuild(cell)) {
        return false;
    }
    cells[IndexOf(cell)].hasRoad = true;
    return true;
}

bool CCityGrid::TryRemoveAndSet(SInt2 cell) {
    // True only if there was a road to remove. A masked cell is left as it is.
    return !IsPositionMasked(cell) && std::exchange(cells[IndexOf(cell)].hasRoad, false);
}

// An existing road does not block, unlike in `TryBuild`, where an occupied cell is refused.
bool CCityGrid::IsRoadBlocked(SInt2 cell) const {
    return IsPositionMasked(cell) || GetCityBuilding(cell);
}

bool CCityGrid::IsRoadOnPosition(SInt2 cell) const {
    return IsCoordinateValid(cell) && cells[IndexOf(cell)].hasRoad;
}

void CCityGrid::SetLandForSaleMask(ELandForSale land, bool isOwned) {
    const auto* plot = CConfigStatic::LandForSale().GetLand(land);
    if (!plot) {
        return;
    }
    // Rounds to the nearest cell, with halves going to the even one: 2.5 becomes 2 and 3.5 becomes
    // 4.
    const SInt2 corner{RoundHalfEvenToInt(plot->position.x), RoundHalfEvenToInt(plot->position.y)};
    IsEveryCell(corner, {LandForSaleSize, LandForSaleSize}, [&](SInt2 cell) {
        // Works both ways: owning the plot lifts the mask from its whole square, and losing it
        // puts the mask back.
        cells.at(IndexOf(cell)).isForSale = !isOwned;
        return true;
    });
}

float CCityGrid::GetCityRandom(SInt2 cell) const {
    return IsCoordinateValid(cell) ? cells[IndexOf(cell)].random : 0;
}

} // namespace tramvik
