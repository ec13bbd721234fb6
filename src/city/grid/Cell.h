#pragma once

#include "platform/base/Vector.h"
#include "protocol/values/Int2.h"
#include <array>

namespace tramvik {

// A cell is an `SInt2` of world x and z. It covers the ground from there to one unit further on both.

/// A quarter turn each: +x, +z, -x, -z.
constexpr std::array<SInt2, 4> CellSteps{{{1, 0}, {0, 1}, {-1, 0}, {0, -1}}};

inline SInt2 CellOf(Vec3 point) {
    return {ToInt(std::floor(point.x)), ToInt(std::floor(point.z))};
}

inline Vec3 CornerOf(SInt2 cell) {
    return {cell.x, 0, cell.y};
}

inline Vec3 CenterOf(SInt2 cell, SInt2 size = {1, 1}) {
    return CornerOf(cell) + CornerOf(size) * 0.5f;
}

/// Walks outwards from a cell in a square spiral, whose legs are 1, 1, 2, 2, 3... cells long.
class CCellSpiral {
public:
    explicit CCellSpiral(SInt2 start) : Cell(start) {}

    void Step() {
        Cell = Cell + CellSteps[leg % CellSteps.size()];
        if (++walked > leg / 2) {
            walked = 0;
            ++leg;
        }
    }

    SInt2 Cell;

private:
    std::size_t leg = 0;
    std::size_t walked = 0;
};

} // namespace tramvik
