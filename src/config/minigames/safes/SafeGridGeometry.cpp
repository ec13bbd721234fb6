/*
 * Works out which part of a key a cell shows, where a key can still lie in its sector, and which
 * cells a box or an effect picks. An upright item has its origin in its top left cell and numbers
 * its parts along the rows. A rotated one has it in the bottom left cell and numbers them up the
 * columns. The functions that go from cell to part and back, and the finder of places, all share
 * this rule and must change together.
 */
#include "config/minigames/safes/SafeGridGeometry.h"

#include <algorithm>
#include <array>

#include "config/minigames/safes/KeySector.h"
#include "config/minigames/safes/SafeGridRandom.h"
#include "platform/base/Lists.h"

namespace tramvik {

using Extensions = CSafeGridExtensions;
using PartHelper = CMiniGameSafeItemPartHelper;

namespace {

// The reverse of `safes::ToIndex`. Six parts cover the largest footprint, 2 x 3.
constexpr auto SafeItemParts =
    std::to_array({EMiniGameSafeItemPart::Part1, EMiniGameSafeItemPart::Part2, EMiniGameSafeItemPart::Part3,
                   EMiniGameSafeItemPart::Part4, EMiniGameSafeItemPart::Part5, EMiniGameSafeItemPart::Part6});

/// The free cells of a sector, for growing rectangles in it.
class CFreeCells {
public:
    CFreeCells(const CKeySector& sector, const std::vector<SInt2>& revealedPositions)
        : revealed(revealedPositions), end(sector.Bounds()) {}

    bool IsFree(SInt2 cell) const { return !Contains(revealed, cell); }

    /// As wide as the free cells of its first row, and down to the first row that is not free as far as the edge.
    SGrid2 GrowWidthFirst(SInt2 from) const {
        // The start is counted without a check, so the caller must ask `IsFree` first.
        SGrid2 size = SGrid2::One;
        for (int x = from.x + 1; x < end.x && IsFree({x, from.y}); ++x) {
            ++size.width;
        }
        // A revealed cell further right stops this even beyond the width just found. If column 2
        // of a 3 x 3 sector is revealed, its first cell gives 2 x 1 here but 2 x 3 when grown
        // height first, so one way alone can miss room.
        for (int y = from.y + 1; y < end.y && IsRowFree({from.x, y}); ++y) {
            ++size.height;
        }
        return size;
    }

    /// The same, turned.
    SGrid2 GrowHeightFirst(SInt2 from) const {
        SGrid2 size = SGrid2::One;
        for (int y = from.y + 1; y < end.y && IsFree({from.x, y}); ++y) {
            ++size.height;
        }
        for (int x = from.x + 1; x < end.x && IsColumnFree({x, from.y}); ++x) {
            ++size.width;
        }
        return size;
    }

private:
    bool IsRowFree(SInt2 from) const {
        return std::ranges::none_of(revealed, [&](SInt2 cell) { return cell.y == from.y && cell.x >= from.x; });
    }

    bool IsColumnFree(SInt2 from) const {
        return std::ranges::none_of(revealed, [&](SInt2 cell) { return cell.x == from.x && cell.y >= from.y; });
    }

    // Not a copy: the list must outlive this object.
    const std::vector<SInt2>& revealed;
    SInt2 end;
};

} // namespace

bool CSafeGridExtensions::IsInsideArea(SInt2 position, SInt2 areaOrigin, SGrid2 areaSize) {
    // The first test lets even an area of no size hold its origin, which the corners alone would
    // not.
    return position == areaOrigin || IsInsideArea(position, areaOrigin, areaOrigin + ToInt2(areaSize) - SInt2{1, 1});
}

bool CSafeGridExtensions::IsInsideArea(SInt2 position, SInt2 firstCorner, SInt2 lastCorner) {
    return position.x >= firstCorner.x && position.x <= lastCorner.x && position.y >= firstCorner.y &&
           position.y <= lastCorner.y;
}

EMiniGameSafeItemPart CMiniGameSafeItemPartHelper::GetItemPartFromOrigin(SInt2 itemPartPosition, SInt2 itemOrigin,
                                                                         SGrid2 itemSize, bool isItemRotated) {
    if (itemSize.Area() == 1) {
        return EMiniGameSafeItemPart::Part1;
    }
    // The absolute distances let rows count down from an upright origin and up from a rotated one.
    const int columns = std::abs(itemPartPosition.x - itemOrigin.x);
    const int rows = std::abs(itemPartPosition.y - itemOrigin.y);
    const auto [width, height] = Extensions::ToInt2(itemSize);
    // In a 2 x 3 wheel turned to 3 x 2, the cell one column right and one row up from the origin
    // gives 1 * 2 + 1 = 3, so `Part4`. Upright, the cell one right and one down gives 1 + 2 * 1 =
    // 3 as well.
    const int turned = height >= 2 ? columns * height + rows : columns;
    const int standing = width >= 2 ? columns + 2 * rows : rows;
    return SafeItemParts.at(isItemRotated ? turned : standing);
}

SInt2 CMiniGameSafeItemPartHelper::GetItemOriginOnGrid(SInt2 itemPartPosition, EMiniGameSafeItemPart part,
                                                       SGrid2 itemSize, bool isItemRotated) {
    // Undoes `GetItemPartFromOrigin`. If `Part4` of a wheel turned to 3 x 2 lies at (5, 4), its
    // index 3 leads to (5 - 3 / 2, 4 + 3 % 2) = (4, 5), the bottom left cell.
    const int index = safes::ToIndex(part);
    const auto [width, height] = Extensions::ToInt2(itemSize);
    const auto [x, y] = itemPartPosition;
    if (isItemRotated) {
        return height == 1 ? SInt2{x - index, y} : SInt2{x - index / height, y + index % height};
    }
    return {x - index % width, y - index / width};
}

EMiniGameSafeItemPart CMiniGameSafeItemPartHelper::GetItemPartFromTightSector(SInt2 position, const CKeySector& sector,
                                                                              bool isItemRotated) {
    const SGrid2 size = sector.AssignedKey.Size;
    // In a sector that the key fills there is one place for it, so no draw is needed. The rotated
    // key's origin is moved to the bottom row. This follows the size while the numbering follows
    // the flag, so the two must agree.
    const int down = Extensions::IsItemRotated(size) ? static_cast<int>(size.height) - 1 : 0;
    return GetItemPartFromOrigin(position, sector.Origin + SInt2{0, down}, size, isItemRotated);
}

bool CMiniGameSafeItemPartHelper::IsPositionInsideItemArea(SInt2 hitPosition, SGrid2 itemSize, SInt2 itemOrigin,
                                                           SInt2 foundItemPartPosition) {
    // An item one cell wide lies wholly in the column of the part found, and one that is one cell
    // high in its row.
    if ((itemSize.width == 1 && hitPosition.x != foundItemPartPosition.x) ||
        (itemSize.height == 1 && hitPosition.y != foundItemPartPosition.y)) {
        return false;
    }
    // The area test wants the top left cell. A 3 x 2 item with its origin at (4, 5) starts at (4,
    // 4) and covers rows 4 and 5.
    const int up = Extensions::IsItemRotated(itemSize) ? static_cast<int>(itemSize.height) - 1 : 0;
    return Extensions::IsInsideArea(hitPosition, itemOrigin - SInt2{0, up}, itemSize);
}

std::pair<EMiniGameSafeItemPart, bool> CMiniGameSafeItemPartHelper::GetFirstItemPartFromSector(
    SInt2 position, const CKeySector& sector, const std::vector<SInt2>& revealedPositions, CSafeGridRandom& random) {
    CSafeItemSectorSolutionsFinder finder(sector, revealedPositions);
    finder.FindSolutions(position);
    const CSafeItemSectorSolution* solution = finder.GetRandomSolution(random);
    // `None` means that the key can no longer lie under this cell. In that case nothing is drawn.
    return solution ? solution->ReturnItemPart(position) : std::pair(EMiniGameSafeItemPart::None, false);
}

bool CMiniGameSafeSectorHelper::CanFitItemInRemainingSpace(const CKeySector& sector,
                                                           const std::vector<SInt2>& revealedPositions) {
    const auto holds = [](SGrid2 area, SGrid2 item) { return item.height <= area.height && item.width <= area.width; };
    const SGrid2 key = sector.AssignedKey.Size;
    // The key may still turn, so three free cells in a row are enough for one of 1 x 3.
    return std::ranges::any_of(GetNonRevealedRectangleAreas(sector, revealedPositions),
                               [&](SGrid2 area) { return holds(area, key) || holds(area, Extensions::Flipped(key)); });
}

std::vector<SGrid2>
CMiniGameSafeSectorHelper::GetNonRevealedRectangleAreas(const CKeySector& sector,
                                                        const std::vector<SInt2>& revealedPositions) {
    const CFreeCells cells(sector, revealedPositions);
    const SInt2 end = sector.Bounds();
    std::vector<SGrid2> areas;
    for (int y = sector.Origin.y; y < end.y; ++y) {
        for (int x = sector.Origin.x; x < end.x; ++x) {
            if (cells.IsFree({x, y})) {
                // Each free cell serves as the top left corner of a rectangle of its own, so the
                // areas overlap and do not count separate gaps.
                areas.push_back(std::max(cells.GrowWidthFirst({x, y}), cells.GrowHeightFirst({x, y})));
            }
        }
    }
    return areas;
}

std::pair<EMiniGameSafeItemPart, bool> CSafeItemSectorSolution::ReturnItemPart(SInt2 hitPosition) const {
    const bool isRotated = Extensions::IsItemRotated(ItemSize);
    return {PartHelper::GetItemPartFromOrigin(hitPosition, ItemOrigin, ItemSize, isRotated), isRotated};
}

void CSafeItemSectorSolutionsFinder::FindSolutions(SInt2 hitPosition) {
    const SGrid2 size = sector.AssignedKey.Size;
    // Places are added without emptying the list first, so a finder serves a single hit. A 1 x 2
    // key in a closed 3 x 3 sector that is hit in the middle has four: two upright and two turned.
    AddSolutions(hitPosition, size);
    // A square would list its places twice, and a draw would then mean another place.
    if (!size.HasSameDimensions()) {
        AddSolutions(hitPosition, Extensions::Flipped(size));
    }
}

const CSafeItemSectorSolution* CSafeItemSectorSolutionsFinder::GetRandomSolution(CSafeGridRandom& random) const {
    return solutions.empty() ? nullptr : &solutions.at(random.Range(solutions.size()));
}

void CSafeItemSectorSolutionsFinder::AddSolutions(SInt2 hitPosition, SGrid2 itemSize) {
    const SInt2 end = sector.Bounds();
    const SInt2 toLastCorner = Extensions::ToInt2(itemSize) - SInt2{1, 1};
    const int toOrigin = Extensions::IsItemRotated(itemSize) ? toLastCorner.y : 0;
    for (int y = sector.Origin.y; y < end.y; ++y) {
        // Once the item sticks out on the right, it does so for the rest of the row too, so the
        // row can end there. A row too low for it ends at once.
        for (int x = sector.Origin.x; x < end.x && sector.CanFitInSector(itemSize, {x, y}); ++x) {
            const SInt2 corner{x, y};
            // The key must cover the hit cell, or it would not explain the hit, and must avoid the
            // cells that are already revealed.
            if (Extensions::IsInsideArea(hitPosition, corner, itemSize) &&
                !IsAnyPositionRevealed(corner, corner + toLastCorner)) {
                solutions.push_back({itemSize, {x, y + toOrigin}});
            }
        }
    }
}

bool CSafeItemSectorSolutionsFinder::IsAnyPositionRevealed(SInt2 firstCorner, SInt2 lastCorner) const {
    return std::ranges::any_of(emptyRevealedPositions, [&](SInt2 position) {
        return Extensions::IsInsideArea(position, firstCorner, lastCorner);
    });
}

SInt2 CMiniGameSafeSectorBoxesHelper::GetRandomPositionForSpecialBox(const CKeySector& sector,
                                                                     CSafeGridRandom& random) {
    // Draws that no longer vary could name the same taken cell forever, so here the first free one
    // is taken without drawing.
    if (random.IsStuck()) {
        return sector.FirstPositionWithoutSpecialBox();
    }
    SInt2 position;
    // This ends only if the sector has a free cell, which `CanAssignBox` makes sure of. A taken
    // cell costs two further draws, the column before the row.
    do {
        position.x = sector.Origin.x + random.Range(sector.Size.width);
        position.y = sector.Origin.y + random.Range(sector.Size.height);
    } while (sector.IsSpecialBoxAtPosition(position));
    return position;
}

std::vector<SInt2> CMiniGameSafeSectorBoxesHelper::GetAdjacentPositions(SInt2 bombPosition, SGrid2 gridSize) {
    const auto [x, y] = bombPosition;
    std::vector<SInt2> adjacent{{x - 1, y}, {x + 1, y}, {x, y - 1}, {x, y + 1}};
    const SInt2 lastCorner = Extensions::ToInt2(gridSize) - SInt2{1, 1};
    // A bomb at (0, 0) in a larger grid keeps (1, 0) and (0, 1). Its own cell is not in the list.
    std::erase_if(adjacent, [&](SInt2 position) { return !Extensions::IsInsideArea(position, {0, 0}, lastCorner); });
    return adjacent;
}

std::vector<SInt2> CMiniGameSafeSectorBoxesHelper::GetAllPositionsInColumn(SInt2 columnPosition, SGrid2 gridSize) {
    std::vector<SInt2> column;
    // The row of `columnPosition` plays no part, and its own cell is included.
    for (int y = 0; y < Extensions::ToInt2(gridSize).y; ++y) {
        column.push_back({columnPosition.x, y});
    }
    return column;
}

std::vector<SInt2> CMiniGameSafeSectorBoxesHelper::GetRandomNonRevealedPositions(
    SInt2 hitPosition, std::vector<SInt2> nonRevealedPositions, int maxTargets, CSafeGridRandom& random) {
    // The hit cell comes first and counts towards the maximum, so a maximum of 4 adds at most 3
    // others. It is taken out of the candidates to keep it from being drawn again.
    std::vector<SInt2> targets{hitPosition};
    RemoveFirst(nonRevealedPositions, hitPosition);
    while (CountOf(targets) < maxTargets && !nonRevealedPositions.empty()) {
        // One too few, so the last cell is taken only when it is the only one. Stored grids rely on it.
        const auto target = nonRevealedPositions.begin() + random.Range(nonRevealedPositions.size() - 1);
        targets.push_back(*target);
        nonRevealedPositions.erase(target);
    }
    return targets;
}

} // namespace tramvik
