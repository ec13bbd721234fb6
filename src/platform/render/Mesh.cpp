#include "platform/render/Mesh.h"

#include <algorithm>
#include <cstddef>

namespace tramvik {
namespace {

/// Matches assets/shaders/common/Mesh.glsl.
constexpr VertexAttribute MeshLayout[] = {
    {VertexAttribute::Type::Float, 3, offsetof(Vertex, position)},
    {VertexAttribute::Type::Float, 3, offsetof(Vertex, normal)},
    {VertexAttribute::Type::UnitByte, 4, offsetof(Vertex, color)},
    {VertexAttribute::Type::Float, 2, offsetof(Vertex, uv)},
    {VertexAttribute::Type::UnitByte, 2, offsetof(Vertex, paint)},
};

/// A mesh that keeps changing is not worth sorting into parts.
constexpr int FillsOfADynamicMesh = 3;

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

struct UnitFace {
    Vec3 normal;
    Vec3 up;
};

MeshPtr MeshOfUnitFaces(std::initializer_list<UnitFace> faces, float distance) {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    for (const UnitFace& face : faces) {
        const Vec3 right = glm::cross(face.normal, face.up);
        for (const std::uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) {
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
    facingParts.clear();
    timesFilled = std::min(timesFilled + 1, FillsOfADynamicMesh);
}

void Mesh::AppendTo(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices, const Mat4& pose) const {
    const glm::mat3 axes(pose);
    const bool mirrored = glm::determinant(axes) < 0;
    const glm::mat3 cofactors(glm::cross(axes[1], axes[2]), glm::cross(axes[2], axes[0]), glm::cross(axes[0], axes[1]));

    const std::size_t base = vertices.size();
    const std::span<const Vertex> added = Vertices();
    vertices.insert(vertices.end(), added.begin(), added.end());
    for (Vertex& vertex : std::span(vertices).subspan(base)) {
        vertex.position = Vec3(pose * Vec4(vertex.position, 1));
        const Vec3 normal = cofactors * vertex.normal;
        if (const float length = glm::length(normal); length > 0) {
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

const GeometryBuffer& Mesh::GeometryFacing(Vec3 eye) const {
    if (timesFilled == FillsOfADynamicMesh) {
        return geometry;
    }
    const Int3 side = Int3(glm::greaterThan(eye, bounds.Max())) - Int3(glm::lessThan(eye, bounds.Min()));
    const auto found = std::ranges::find(facingParts, side, &FacingPart::side);
    if (found != facingParts.end()) {
        return found->geometry;
    }
    facingParts.push_front({side, SelectFacing(side)});
    return facingParts.front().geometry;
}

GeometryBuffer Mesh::SelectFacing(Int3 side) const {
    const std::span<const Vertex> all = Vertices();
    std::vector<std::uint32_t> indices;
    for (auto rest = Indices(); rest.size() >= 3; rest = rest.subspan(3)) {
        const Vec3& corner = all[rest[0]].position;
        if (MayFace(glm::cross(all[rest[1]].position - corner, all[rest[2]].position - corner), side)) {
            indices.insert(indices.end(), rest.begin(), rest.begin() + 3);
        }
    }
    return {geometry, indices};
}

std::span<const Vertex> Mesh::Vertices() const {
    const std::span<const std::byte> bytes = geometry.VertexBytes();
    return {reinterpret_cast<const Vertex*>(bytes.data()), bytes.size() / sizeof(Vertex)};
}

} // namespace tramvik
