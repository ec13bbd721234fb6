#pragma once

#include "engine/flare/PostProcessFlareSetup.h"
#include "platform/render/Mesh.h"

namespace tramvik {

class CPostProcessFlareAtlas;

/// How the flare lies in one frame.
struct SPostProcessFlareProjection {
    /// From the world into the space of the flare's meshes.
    Quat RotationSun;
    Quat RotationCamera;
    /// The direction from the sun to the lens.
    Vec3 Projection;
    /// How far the end of the line of elements is pushed aside, in the camera's space.
    Vec3 Distortion;
    Color Tint;
    /// In radians.
    float SphericalDelta = 0;
    float SphericalAlpha = 0;
    float SunDistance = 0;
    float Alpha = 0;
    float Scale = 0;
};

/// The quads of a flare that blend alike, in a space whose origin is the sun.
class CPostProcessFlareMesh {
public:
    CPostProcessFlareMesh(EPostProcessFlareType flareType, const CPostProcessFlareSetup& setup,
                          const CPostProcessFlareAtlas& atlas);

    void Update(const SPostProcessFlareProjection& projection);

    EPostProcessFlareType Type() const { return type; }
    const Mesh& GetMesh() const { return *mesh; }

private:
    EPostProcessFlareType type;
    std::vector<CPostProcessFlareSetup::SElement> elements;
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    MeshPtr mesh = Mesh::Create();
};

} // namespace tramvik
