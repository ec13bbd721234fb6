#pragma once

#include "platform/render/DirtyAreas.h"
#include "platform/render/DrawList.h"
#include "platform/render/ShownParts.h"
#include "platform/render/gl/Surface.h"

#include <algorithm>
#include <array>
#include <optional>
#include <span>
#include <vector>

namespace tramvik {

/// The sun's depth map. What rests is drawn into a map of its own that is kept for as long as the view allows, so
/// most frames only copy it and add what moves. When much rests, the map for the next view is drawn over several
/// frames.
class ShadowMap {
public:
    ShadowMap();

    /// Covers as much of `receivers` as the camera sees, and hands the result to the shaders.
    void Render(const Camera& camera, const Bounds& receivers, Vec3 lightDirection, float strength, int resolution,
                std::span<const Drawable> casters);
    /// Grows whenever the map covers another space, which shifts the edges of all shadows a little.
    std::uint64_t Revision() const { return revision; }

private:
    /// A box in light space: a rectangle of `size` about `center`, and much deeper than wide.
    struct Coverage {
        Vec3 lightDirection;
        Quat worldToLight;
        Vec3 center;
        Vec2 size;
        int resolution = 0;

        float LongerSide() const { return std::max(size.x, size.y); }
        Mat4 ViewProjection() const;
        /// With `slack` above 1, `needed` may stick out that far.
        bool Holds(const Bounds& needed, float slack = 1) const;
        bool Serves(const Bounds& needed) const;
    };

    struct KeptMap {
        Coverage coverage;
        gl::Surface surface;
        /// The casters in it, by their resting keys.
        ShownParts casters;
    };

    static Coverage Cover(const Camera& camera, const Bounds& receivers, Vec3 lightDirection, int resolution);

    KeptMap& Shown() { return kept[shownIndex]; }
    KeptMap& Next() { return kept[1 - shownIndex]; }
    void BeginNext(const Coverage& coverage);
    void DrawNext(std::span<const Drawable> casters, bool toTheEnd);
    /// Takes what has set off out of the shown map, and adds what has come to rest.
    void UpdateShown(std::span<const Drawable> casters);
    const gl::Surface& AddWhatMoves(std::span<const Drawable> casters);

    std::array<KeptMap, 2> kept;
    std::size_t shownIndex = 0;
    std::uint64_t revision = 0;
    /// Empty while no next map is being drawn.
    std::optional<int> slicesDrawn;
    int lastFrame = 0;
    DirtyAreas changed;
    /// The shown map with the shadows of what moves.
    gl::Surface fullMap;
    /// Where it differs from the shown map.
    DirtyAreas differing;
    DrawList list;
};

} // namespace tramvik
