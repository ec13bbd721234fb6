#pragma once

#include "platform/particles/ParticleSettings.h"
#include "platform/render/Mesh.h"
#include "platform/render/Renderer.h"

namespace tramvik {

/// A ribbon along the way that its object has come, such as a wake or a contrail.
class TrailRenderer final : public Renderer {
public:
    TrailRenderer() { points.reserve(UsualPoints); }

    void Clear() { points.clear(); }
    int PointCount() const { return static_cast<int>(points.size()); }

    bool Describe(const Camera& camera, Drawable& drawable) override;

    bool emitting = true;
    /// Seconds that each stretch lasts.
    float time = 1;
    float minVertexDistance = 0.25f;
    float widthMultiplier = 1;
    /// Both run from 0 at the object to 1 at the age of `time`. An empty curve keeps the full width.
    Curve width;
    Gradient color = Gradient::Fade(0, 0);
    /// `Up` lies flat; anything else turns to the camera.
    ParticleFacing facing = ParticleFacing::Camera;

private:
    static constexpr std::size_t UsualPoints = 48;

    struct Point {
        Vec3 position;
        float age = 0;
        /// False where emitting resumed, which leaves a gap before this point.
        bool joined = true;
    };

    void OnDisable() override;
    void LateUpdate() override;
    const MaterialPtr& DefaultMaterial() const override;
    void FollowObject();
    void AppendRib(std::size_t index, Vec3 eye);

    /// Oldest first. While emitting, the last one follows the object.
    std::vector<Point> points;
    bool wasEmitting = false;

    Mesh drawnMesh;
    std::vector<Vertex> drawnVertices;
    std::vector<std::uint32_t> drawnIndices;
};

} // namespace tramvik
