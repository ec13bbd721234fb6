#pragma once

#include "platform/base/Vector.h"
#include "playerdata/safes/MenuSafeGridSectorHandler.h"

/// Where things stand on the screen's grid, in canvas units from its top left corner.
namespace tramvik::safeGrid {

inline constexpr float CellSize = 105;

inline Vec2 CornerOf(SInt2 cell) {
    return Vec2(cell.x, -cell.y) * CellSize;
}

inline Vec2 MiddleOf(SInt2 cell) {
    return CornerOf(cell) + Vec2(CellSize, -CellSize) / 2.f;
}

/// Of the item's view, whose pivot is there.
Vec2 GetAnchoredPositionFromItemOrigin(const CMiniGameSafeSectorHit& hit);

} // namespace tramvik::safeGrid
