#pragma once

#include <utility>
#include <vector>

#include "protocol/ids/MiniGameSafeItemPart.h"
#include "protocol/values/Grid2.h"
#include "protocol/values/Int2.h"

/// Where things lie in the grid of a safe. Positions count columns from the left and rows from the top. An item is
/// rotated while it is wider than tall, and its origin is the cell of its first part: the top left one or, for a
/// rotated item of two rows, the bottom left one.
namespace tramvik {

class CKeySector;
class CSafeGridRandom;

struct CSafeGridExtensions {
    static constexpr bool IsItemRotated(SGrid2 size) { return size.height < size.width; }
    static constexpr SGrid2 Flipped(SGrid2 size) { return {size.height, size.width}; }
    static constexpr SInt2 ToInt2(SGrid2 size) { return {static_cast<int>(size.width), static_cast<int>(size.height)}; }
    /// An area always has its origin, even if it has no size.
    static bool IsInsideArea(SInt2 position, SInt2 areaOrigin, SGrid2 areaSize);
    /// Between two corners, both included.
    static bool IsInsideArea(SInt2 position, SInt2 firstCorner, SInt2 lastCorner);
};

/// Which part of an item lies where.
struct CMiniGameSafeItemPartHelper {
    static EMiniGameSafeItemPart GetItemPartFromOrigin(SInt2 itemPartPosition, SInt2 itemOrigin, SGrid2 itemSize,
                                                       bool isItemRotated);
    /// The inverse.
    static SInt2 GetItemOriginOnGrid(SInt2 itemPartPosition, EMiniGameSafeItemPart part, SGrid2 itemSize,
                                     bool isItemRotated);
    /// For a sector that its key fills.
    static EMiniGameSafeItemPart GetItemPartFromTightSector(SInt2 position, const CKeySector& sector,
                                                            bool isItemRotated);
    static bool IsPositionInsideItemArea(SInt2 hitPosition, SGrid2 itemSize, SInt2 itemOrigin,
                                         SInt2 foundItemPartPosition);
    /// Lays the sector's key over the position, in one of the ways that are left, and gives the part there and whether
    /// the key is rotated. No part when there is no way.
    static std::pair<EMiniGameSafeItemPart, bool>
    GetFirstItemPartFromSector(SInt2 position, const CKeySector& sector, const std::vector<SInt2>& revealedPositions,
                               CSafeGridRandom& random);
};

/// What room a sector has left.
struct CMiniGameSafeSectorHelper {
    static bool CanFitItemInRemainingSpace(const CKeySector& sector, const std::vector<SInt2>& revealedPositions);
    /// A free rectangle for each free cell, which is its top left one.
    static std::vector<SGrid2> GetNonRevealedRectangleAreas(const CKeySector& sector,
                                                            const std::vector<SInt2>& revealedPositions);
};

/// One way for a sector's key to lie.
struct CSafeItemSectorSolution {
    std::pair<EMiniGameSafeItemPart, bool> ReturnItemPart(SInt2 hitPosition) const;

    SGrid2 ItemSize;
    SInt2 ItemOrigin;
};

/// Finds every way for a sector's key to lie over a cell and beside the revealed ones, which hold no part of it.
class CSafeItemSectorSolutionsFinder {
public:
    CSafeItemSectorSolutionsFinder(const CKeySector& searched, const std::vector<SInt2>& revealedPositions)
        : sector(searched), emptyRevealedPositions(revealedPositions) {}

    void FindSolutions(SInt2 hitPosition);
    /// Null when there is none.
    const CSafeItemSectorSolution* GetRandomSolution(CSafeGridRandom& random) const;

private:
    void AddSolutions(SInt2 hitPosition, SGrid2 itemSize);
    bool IsAnyPositionRevealed(SInt2 firstCorner, SInt2 lastCorner) const;

    const CKeySector& sector;
    const std::vector<SInt2>& emptyRevealedPositions;
    std::vector<CSafeItemSectorSolution> solutions;
};

/// Where special boxes stand, and which cells the boosters hit.
struct CMiniGameSafeSectorBoxesHelper {
    static SInt2 GetRandomPositionForSpecialBox(const CKeySector& sector, CSafeGridRandom& random);
    /// Left, right, up and down, as far as they are in the grid.
    static std::vector<SInt2> GetAdjacentPositions(SInt2 bombPosition, SGrid2 gridSize);
    /// From the top down.
    static std::vector<SInt2> GetAllPositionsInColumn(SInt2 columnPosition, SGrid2 gridSize);
    /// The position itself, then others from `nonRevealedPositions`, up to `maxTargets` in all.
    static std::vector<SInt2> GetRandomNonRevealedPositions(SInt2 hitPosition, std::vector<SInt2> nonRevealedPositions,
                                                            int maxTargets, CSafeGridRandom& random);
};

} // namespace tramvik
