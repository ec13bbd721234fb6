/*
 * Collects the rectangles of a picture that need drawing again and joins them where separate draws
 * would not pay. Reset sets the picture's size, which the Add calls clip to, so it comes first.
 * Each added area absorbs its cheapest neighbours, and JoinIfCrowded can then merge what is left
 * into one.
 */
#include "platform/render/DirtyAreas.h"

#include <algorithm>

namespace tramvik {
namespace {

constexpr float ShareWorthOneArea = 0.5f;
/// An area costs up to so many times its worth where much has to be drawn.
constexpr float MostWorth = 8;

Rect RectAround(const Rect& a, const Rect& b) {
    return Rect::FromMinMax(glm::min(a.Min(), b.Min()), glm::max(a.Max(), b.Max()));
}

float PixelsIn(const Rect& area) {
    return area.width * area.height;
}

float PixelsWastedByJoining(const Rect& a, const Rect& b) {
    // Two 10 x 10 areas with a gap of 10 between them waste 300 - 200 = 100 pixels. Overlapping
    // areas can give a negative result.
    return PixelsIn(RectAround(a, b)) - PixelsIn(a) - PixelsIn(b);
}

Rect PixelsAround(const Bounds& bounds, const Mat4& viewProjection, Vec2 size) {
    Vec2 min = size;
    Vec2 max(0);
    for (const float x : {-1.f, 1.f}) {
        for (const float y : {-1.f, 1.f}) {
            for (const float z : {-1.f, 1.f}) {
                const Vec4 corner = viewProjection * Vec4(bounds.center + bounds.extents * Vec3(x, y, z), 1);
                // A corner level with or behind the viewer has no usable projection, so the whole
                // picture is taken.
                if (corner.w <= 0) {
                    return {0, 0, size.x, size.y};
                }
                const Vec2 pixel = (Vec2(corner) / corner.w * 0.5f + 0.5f) * size;
                min = glm::min(min, pixel);
                max = glm::max(max, pixel);
            }
        }
    }
    return Rect::FromMinMax(min, max);
}

} // namespace

void DirtyAreas::Reset(Int2 pictureSize) {
    size = pictureSize;
    areas.clear();
}

void DirtyAreas::Add(const Rect& area) {
    // Rounds outwards and adds a pixel on each side: 10.2 to 19.5 becomes 9 to 21.
    Rect added = Rect::FromMinMax(glm::floor(area.Min()) - 1.f, glm::ceil(area.Max()) + 1.f)
                     .Intersection(Rect::FromMinMax({0, 0}, size));
    // Phrased as a negation so that a NaN size is dropped as well.
    if (!(added.width > 0 && added.height > 0)) {
        return;
    }
    const auto waste = [&added](const Rect& known) { return PixelsWastedByJoining(known, added); };
    while (!areas.empty()) {
        const auto nearest = std::ranges::min_element(areas, {}, waste);
        if (waste(*nearest) > worth && areas.size() < most) {
            break;
        }
        // The grown area may now lie close to others, so the search starts again. At the limit of
        // `most`, the nearest is joined whatever it wastes.
        added = RectAround(added, *nearest);
        areas.erase(nearest);
    }
    areas.push_back(added);
}

void DirtyAreas::Add(const Bounds& space, const Mat4& viewProjection) {
    Add(PixelsAround(space, viewProjection, size));
}

void DirtyAreas::JoinIfCrowded() {
    if (areas.size() < 2) {
        return;
    }
    Rect around = areas.front();
    for (const Rect& area : areas) {
        around = RectAround(around, area);
    }
    // With a worth of 1000 and 3 areas, joining may waste up to 24,000 pixels, but no more than
    // half of the rectangle around them.
    const float mostWaste = MostWorth * worth * static_cast<float>(areas.size());
    if (PixelsIn(around) - PixelCount() <= std::min(PixelsIn(around) * ShareWorthOneArea, mostWaste)) {
        areas = {around};
    }
}

float DirtyAreas::PixelCount() const {
    float pixels = 0;
    for (const Rect& area : areas) {
        pixels += PixelsIn(area);
    }
    return pixels;
}

} // namespace tramvik
