#pragma once

#include "platform/render/DrawList.h"
#include "platform/render/gl/Surface.h"

#include <algorithm>
#include <optional>
#include <span>

namespace tramvik {

/// The sun's depth map. What rests is drawn into a map of its own that is kept for as long as the view allows, so
/// most frames only copy it and add what moves.
class ShadowMap {
public:
    /// Covers as much of `receivers` as the camera sees, and hands the result to the shaders.
    void Render(const Camera& camera, const Bounds& receivers, Vec3 lightDirection, float strength, int resolution,
                std::span<const Drawable> casters);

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
        bool Serves(const Bounds& needed) const;
    };

    void Cover(const Camera& camera, const Bounds& receivers, Vec3 lightDirection, int resolution);
    const gl::Surface& DrawCasters(std::span<const Drawable> casters);

    Coverage coverage;
    gl::Surface restingMap;
    gl::Surface fullMap;
    /// Identifies the casters in `restingMap`; nothing when it has to be drawn again anyway.
    std::optional<std::uint64_t> restingHash;
    DrawList resting;
    DrawList moving;
};

} // namespace tramvik
