#pragma once

#include "platform/base/Rect.h"
#include "platform/scene/Geometry.h"

#include <span>
#include <vector>

namespace tramvik {

/// The parts of a kept picture that have to be drawn again, in whole pixels. Each takes draw calls of its own, so
/// neighbours are joined.
class DirtyAreas {
public:
    /// Two areas become one when that draws no more than `pixelsWorthAnArea` in vain.
    DirtyAreas(std::size_t mostAreas, float pixelsWorthAnArea) : most(mostAreas), worth(pixelsWorthAnArea) {}

    /// Forgets all areas.
    void Reset(Int2 pictureSize);
    void Add(const Rect& area);
    /// All that something within a box can cover.
    void Add(const Bounds& space, const Mat4& viewProjection);
    void AddAll() { Add({0, 0, static_cast<float>(size.x), static_cast<float>(size.y)}); }
    /// Makes one area of them all when they fill much of the rectangle round them and the rest of it is no great loss.
    void JoinIfCrowded();

    Int2 PictureSize() const { return size; }
    bool IsEmpty() const { return areas.empty(); }
    std::span<const Rect> All() const { return areas; }
    float PixelCount() const;

private:
    std::size_t most;
    float worth;
    Int2 size{0};
    std::vector<Rect> areas;
};

} // namespace tramvik
