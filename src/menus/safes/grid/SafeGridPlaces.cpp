#include "menus/safes/grid/SafeGridPlaces.h"

#include "config/minigames/safes/SafeGridGeometry.h"

namespace tramvik::safeGrid {

Vec2 GetAnchoredPositionFromItemOrigin(const CMiniGameSafeSectorHit& hit) {
    const SGrid2 size = hit.StaticCfgData.Size;
    const SInt2 origin =
        CMiniGameSafeItemPartHelper::GetItemOriginOnGrid(hit.GridPosition, hit.ItemPart, size, hit.IsKeyRotated);
    // A wheel that lies on its side hangs on the bottom of its origin.
    const int down = hit.IsKeyRotated && size.height >= 2 ? 1 : 0;
    return CornerOf(origin + SInt2{0, down});
}

} // namespace tramvik::safeGrid
