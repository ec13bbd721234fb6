#pragma once

#include "platform/base/Color.h"
#include "platform/base/Vector.h"
#include "platform/render/GeometryBuffer.h"
#include "platform/render/GeometryPiece.h"
#include "platform/render/RenderFwd.h"

#include <algorithm>
#include <forward_list>
#include <string>

namespace tramvik {

/// A direction in half the room of a `Vec3`. Whoever reads it need not mind: it has a length of 1, or of 0.
class PackedNormal {
public:
    constexpr PackedNormal(Vec3 normal) : x(Pack(normal.x)), y(Pack(normal.y)), z(Pack(normal.z)) {}

    operator Vec3() const { return Vec3(x, y, z) / Limit; }

private:
    static constexpr float Limit = 32767;

    static constexpr std::int16_t Pack(float part) {
        const float scaled = std::clamp(part, -1.f, 1.f) * Limit;
        return static_cast<std::int16_t>(scaled + (scaled < 0 ? -0.5f : 0.5f));
    }

    std::int16_t x;
    std::int16_t y;
    std::int16_t z;
};

/// A city has a million of these, each kept twice: here and by the driver.
struct Vertex {
    Vec3 position{0.f};
    PackedNormal normal = Vec3(0, 1, 0);
    /// How much of the material's "_TrafficColor" this vertex takes: 255 on a car's body, 0 on its tyres.
    std::uint8_t paint = 0;
    /// How much of the material's emission this vertex gives off: 255 on lamps and lit windows.
    std::uint8_t glow = 0;
    Color32 color{255, 255, 255, 255};
    Vec2 uv{0.f};
};
static_assert(sizeof(Vertex) == 32);

/// Triangles with vertex colours. A triangle's front is the side from which its corners run clockwise.
class Mesh {
public:
    static MeshPtr Create(std::span<const Vertex> vertices = {}, std::span<const std::uint32_t> indices = {});
    /// A white cube of side 1 about the origin.
    static const MeshPtr& Cube();
    /// A white square of side 1 about the origin, in the xy plane, facing a viewer who looks along z.
    static const MeshPtr& Quad();

    Mesh();
    Mesh(Mesh&&) = delete;

    void Set(std::span<const Vertex> vertices, std::span<const std::uint32_t> indices);
    /// For a merged mesh whose members are drawn apart: where the triangles of each end in the indices.
    void SetGroups(std::vector<int> endsOfGroups) { groupEnds = std::move(endsOfGroups); }
    /// Adds a copy of this mesh, moved by `pose`, to the lists of another.
    void AppendTo(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices, const Mat4& pose) const;

    std::span<const Vertex> Vertices() const;
    std::span<const std::uint32_t> Indices() const { return geometry.Indices(); }
    const Bounds& LocalBounds() const { return bounds; }
    const GeometryBuffer& Geometry() const { return geometry; }

    struct Part {
        GeometryBuffer geometry;
        /// The groups of `SetGroups`; without them, neighbours in a large mesh.
        std::vector<GeometryPiece> pieces;
    };

    /// The mesh without triangles that surely face away from a viewer at `eye`, in its own space. Null while the mesh
    /// keeps changing, which makes it not worth sorting.
    const Part* PartFacing(Vec3 eye) const;

    std::string name;

private:
    /// What can be seen from beyond, within or before the bounds (1, 0 or -1) on each axis.
    struct FacingPart {
        Int3 side;
        Part part;
    };

    Part SelectFacing(Int3 side) const;

    GeometryBuffer geometry;
    Bounds bounds;
    std::vector<int> groupEnds;
    int timesFilled = 0;
    mutable std::forward_list<FacingPart> facingParts;
};

} // namespace tramvik
