/*
 * Builds meshes, merges them and picks out the triangles that a viewer may see. Setting a mesh
 * stores vertices and indices in its geometry buffer, measures the bounds and drops the sorted
 * parts, which are then built on demand, one for each side from which the mesh is viewed. A part
 * has a new index list over the same vertex numbering, cut into pieces by the caller's groups or,
 * in a large mesh without groups, by place. From its third filling on, a mesh counts as changing
 * and is no longer sorted.
 */
#include "platform/render/Mesh.h"

#include <algorithm>
#include <array>
#include <cstddef>

namespace tramvik {
namespace {

/// Matches assets/shaders/common/Mesh.glsl.
constexpr VertexAttribute MeshLayout[] = {
    {VertexAttribute::Type::Float, 3, offsetof(Vertex, position)},
    {VertexAttribute::Type::SignedUnitShort, 3, offsetof(Vertex, normal)},
    {VertexAttribute::Type::UnitByte, 4, offsetof(Vertex, color)},
    {VertexAttribute::Type::Float, 2, offsetof(Vertex, uv)},
    {VertexAttribute::Type::UnitByte, 2, offsetof(Vertex, paint)},
};

/// A mesh that keeps changing is not worth sorting into parts.
constexpr int FillsOfADynamicMesh = 3;

constexpr std::size_t TrianglesInAPiece = 128;
/// Smaller meshes are better drawn in one call with their like.
constexpr std::size_t TrianglesWorthPieces = 4 * TrianglesInAPiece;

// Tests each axis by itself, since the eye may be anywhere in the region that `side` names: one
// axis on which the normal can point towards it is enough. Within the bounds (0) either sign will
// do. Side (1, 0, 0) rejects the normal (-1, 0, 0) but accepts (-0.6, 0.8, 0). A triangle without
// area has a zero normal and is rejected.
bool MayFace(Vec3 normal, Int3 side) {
    const float tolerance = glm::length(normal) * 0.0001f;
    for (int axis = 0; axis < 3; ++axis) {
        const float towards = side[axis] == 0 ? std::abs(normal[axis]) : normal[axis] * static_cast<float>(side[axis]);
        if (towards > tolerance) {
            return true;
        }
    }
    return false;
}

struct Triangle {
    std::array<std::uint32_t, 3> corners;
    Bounds bounds;
};

Bounds BoundsOf(std::span<const Vec3> points) {
    Bounds bounds(points.front(), Vec3(0));
    for (const Vec3& point : points) {
        bounds.Encapsulate(point);
    }
    return bounds;
}

/// Halves the triangles across their longer side until the pieces are small. Within a piece they keep their order.
void SortIntoPieces(std::span<Triangle> triangles, int firstIndex, std::vector<GeometryPiece>& pieces) {
    Bounds bounds = triangles.front().bounds;
    Vec3 middle(0);
    for (const Triangle& triangle : triangles) {
        bounds.Encapsulate(triangle.bounds);
        middle += triangle.bounds.center / static_cast<float>(triangles.size());
    }
    const int axis = bounds.extents.x > bounds.extents.z ? 0 : 2;
    const auto isLow = [&](const Triangle& triangle) { return triangle.bounds.center[axis] < middle[axis]; };
    const auto lowCount = static_cast<std::size_t>(std::ranges::count_if(triangles, isLow));
    // Rounding can put the middle beside triangles that all lie in one place.
    const bool isDivided = lowCount > 0 && lowCount < triangles.size();
    if (triangles.size() <= TrianglesInAPiece || !isDivided) {
        pieces.push_back({firstIndex, static_cast<int>(triangles.size()) * 3, bounds});
        return;
    }
    // Uses the same test as the count, so exactly the first `lowCount` triangles are the low ones.
    // With 600 triangles of which 250 are low, the second half starts 750 indices later.
    std::ranges::stable_partition(triangles, isLow);
    SortIntoPieces(triangles.first(lowCount), firstIndex, pieces);
    SortIntoPieces(triangles.subspan(lowCount), firstIndex + static_cast<int>(lowCount) * 3, pieces);
}

struct UnitFace {
    Vec3 normal;
    Vec3 up;
};

MeshPtr MeshOfUnitFaces(std::initializer_list<UnitFace> faces, float distance) {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    for (const UnitFace& face : faces) {
        // With the normal (0, 0, -1) and up (0, 1, 0) this is (1, 0, 0), so that the corners run
        // clockwise for whoever faces the front.
        const Vec3 right = glm::cross(face.normal, face.up);
        for (const std::uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) {
            // Counted before the face's own four vertices are added: the second face gets 4, 5, 6,
            // 6, 7, 4.
            indices.push_back(static_cast<std::uint32_t>(vertices.size()) + corner);
        }
        for (const Vec2& uv : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
            const Vec3 position = face.normal * distance + right * (uv.x - 0.5f) + face.up * (uv.y - 0.5f);
            vertices.push_back({.position = position, .normal = face.normal, .uv = uv});
        }
    }
    return Mesh::Create(vertices, indices);
}

} // namespace

MeshPtr Mesh::Create(std::span<const Vertex> vertices, std::span<const std::uint32_t> indices) {
    auto mesh = std::make_shared<Mesh>();
    mesh->Set(vertices, indices);
    return mesh;
}

const MeshPtr& Mesh::Cube() {
    const Vec3 x(1, 0, 0);
    const Vec3 y(0, 1, 0);
    const Vec3 z(0, 0, 1);
    static const MeshPtr cube = MeshOfUnitFaces({{y, z}, {-z, y}, {x, y}, {z, y}, {-x, y}, {-y, z}}, 0.5f);
    return cube;
}

const MeshPtr& Mesh::Quad() {
    static const MeshPtr quad = MeshOfUnitFaces({{{0, 0, -1}, {0, 1, 0}}}, 0);
    return quad;
}

Mesh::Mesh() : geometry(MeshLayout, sizeof(Vertex)) {}

void Mesh::Set(std::span<const Vertex> vertices, std::span<const std::uint32_t> indices) {
    geometry.Set(std::as_bytes(vertices), indices);
    Vec3 min = vertices.empty() ? Vec3(0) : vertices.front().position;
    Vec3 max = min;
    for (const Vertex& vertex : vertices) {
        min = glm::min(min, vertex.position);
        max = glm::max(max, vertex.position);
    }
    bounds = Bounds::FromMinMax(min, max);
    // Pointers that `PartFacing` gave out end here. The groups stay, so new ones must be set
    // before parts are asked for again.
    facingParts.clear();
    timesFilled = std::min(timesFilled + 1, FillsOfADynamicMesh);
}

void Mesh::AppendTo(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices, const Mat4& pose) const {
    const glm::mat3 axes(pose);
    const bool mirrored = glm::determinant(axes) < 0;
    // Keeps normals at right angles to their surfaces under uneven scaling, which the pose itself
    // would not. It takes no division, so a pose that flattens the mesh is no special case.
    const glm::mat3 cofactors(glm::cross(axes[1], axes[2]), glm::cross(axes[2], axes[0]), glm::cross(axes[0], axes[1]));

    const std::size_t base = vertices.size();
    const std::span<const Vertex> added = Vertices();
    vertices.insert(vertices.end(), added.begin(), added.end());
    for (Vertex& vertex : std::span(vertices).subspan(base)) {
        vertex.position = Vec3(pose * Vec4(vertex.position, 1));
        const Vec3 normal = cofactors * Vec3(vertex.normal);
        if (const float length = glm::length(normal); length > 0) {
            // Under a mirroring pose the cofactors turn normals inside out, which the negative
            // length undoes: with a scale of (-1, 1, 1), the normal (1, 0, 0) is still (1, 0, 0)
            // before this line and (-1, 0, 0) after it.
            vertex.normal = normal / (mirrored ? -length : length);
        }
    }
    std::ranges::transform(Indices(), std::back_inserter(indices),
                           [base](std::uint32_t index) { return static_cast<std::uint32_t>(base) + index; });
    // Read backwards, every triangle turns the other way.
    if (mirrored) {
        std::reverse(indices.end() - std::ssize(Indices()), indices.end());
    }
}

const Mesh::Part* Mesh::PartFacing(Vec3 eye) const {
    if (timesFilled == FillsOfADynamicMesh) {
        return nullptr;
    }
    // For a cube from -0.5 to 0.5 and an eye at (2, 0, -3) this is (1, 0, -1), which leaves four
    // of its six faces.
    const Int3 side = Int3(glm::greaterThan(eye, bounds.Max())) - Int3(glm::lessThan(eye, bounds.Min()));
    const auto found = std::ranges::find(facingParts, side, &FacingPart::side);
    if (found != facingParts.end()) {
        return &found->part;
    }
    // There are at most 27 sides, so the list stays short. Adding to it leaves earlier parts where
    // they are, which keeps the pointers given out valid.
    facingParts.push_front({side, SelectFacing(side)});
    return &facingParts.front().part;
}

Mesh::Part Mesh::SelectFacing(Int3 side) const {
    const std::span<const Vertex> all = Vertices();
    std::vector<Triangle> triangles;
    const auto select = [&](std::span<const std::uint32_t> rest) {
        for (; rest.size() >= 3; rest = rest.subspan(3)) {
            const Vec3 corners[] = {all[rest[0]].position, all[rest[1]].position, all[rest[2]].position};
            if (MayFace(glm::cross(corners[1] - corners[0], corners[2] - corners[0]), side)) {
                triangles.push_back({{rest[0], rest[1], rest[2]}, BoundsOf(corners)});
            }
        }
    };
    std::vector<GeometryPiece> pieces;
    int start = 0;
    for (const int end : groupEnds) {
        const int firstIndex = static_cast<int>(triangles.size()) * 3;
        select(Indices().subspan(start, end - start));
        // Added even when nothing of the group is left, since a group's piece is found by the
        // group's number.
        pieces.push_back({firstIndex, static_cast<int>(triangles.size()) * 3 - firstIndex, bounds});
        start = end;
    }
    if (groupEnds.empty()) {
        select(Indices());
        if (triangles.size() > TrianglesWorthPieces) {
            SortIntoPieces(triangles, 0, pieces);
        }
    }
    // Written last, because sorting moves the triangles about and the pieces count on their final
    // order.
    std::vector<std::uint32_t> indices;
    indices.reserve(triangles.size() * 3);
    for (const Triangle& triangle : triangles) {
        indices.insert(indices.end(), triangle.corners.begin(), triangle.corners.end());
    }
    return {{geometry, indices}, std::move(pieces)};
}

std::span<const Vertex> Mesh::Vertices() const {
    const std::span<const std::byte> bytes = geometry.VertexBytes();
    return {reinterpret_cast<const Vertex*>(bytes.data()), bytes.size() / sizeof(Vertex)};
}

} // namespace tramvik
