#include "art/models/MeshBuilder.h"

#include "platform/base/Numeric.h"

#include <algorithm>
#include <array>
#include <glm/gtc/matrix_transform.hpp>

namespace tramvik {
namespace {

/// Corner `index` of a regular polygon of radius 1 that has a flat side facing each axis where it can.
Vec2 PolygonCorner(int index, int sides) {
    const float angle = 2 * Pi * (static_cast<float>(index) + 0.5f) / static_cast<float>(sides);
    return {std::sin(angle), std::cos(angle)};
}

/// Along the normal, and twice as long as the area is large.
Vec3 AreaVector(std::span<const Vec3> corners) {
    Vec3 sum{0};
    for (std::size_t i = 2; i < corners.size(); ++i) {
        sum += glm::cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
    }
    return sum;
}

/// Visits the sides and both caps of a loft, all wound the same way round.
void ForEachLoftFace(std::span<const Vec3> points, std::size_t ringSize,
                     FunctionRef<void(std::span<const Vec3>)> visit) {
    for (std::size_t ring = 0; ring + ringSize < points.size(); ring += ringSize) {
        for (std::size_t i = 0; i < ringSize; ++i) {
            const std::size_t a = ring + i;
            const std::size_t b = ring + (i + 1) % ringSize;
            visit(std::array{points[a], points[b], points[b + ringSize], points[a + ringSize]});
        }
    }
    visit(std::vector(points.rend() - static_cast<std::ptrdiff_t>(ringSize), points.rend()));
    visit(points.last(ringSize));
}

} // namespace

MeshBuilder::Frame::Frame(MeshBuilder& builder, const Mat4& local) : builder(builder), outer(builder.pose) {
    builder.pose = outer * local;
}

MeshBuilder::Frame MeshBuilder::At(Vec3 position, float yaw, float scale) {
    return {*this, glm::scale(glm::rotate(glm::translate(Mat4(1), position), yaw * DegToRad, {0, 1, 0}), Vec3(scale))};
}

MeshBuilder::Frame MeshBuilder::Turned(Vec3 position, Vec3 axis, float angle) {
    return {*this, glm::rotate(glm::translate(Mat4(1), position), angle * DegToRad, axis)};
}

MeshBuilder::Frame MeshBuilder::Stretched(Vec3 position, Vec3 scale) {
    return {*this, glm::scale(glm::translate(Mat4(1), position), scale)};
}

void MeshBuilder::Mirrored(FunctionRef<void()> draw) {
    draw();
    const Frame mirror = Stretched({}, {-1, 1, 1});
    draw();
}

void MeshBuilder::Around(int count, FunctionRef<void()> draw) {
    for (int i = 0; i < count; ++i) {
        const Frame turned = At({}, 360.0f * static_cast<float>(i) / static_cast<float>(count));
        draw();
    }
}

void MeshBuilder::Row(int count, Vec3 first, Vec3 last, FunctionRef<void()> draw) {
    for (int i = 0; i < count; ++i) {
        const Frame place =
            At(glm::mix(first, last, count == 1 ? 0.5f : static_cast<float>(i) / static_cast<float>(count - 1)));
        draw();
    }
}

void MeshBuilder::Box(Vec3 base, Vec3 size, Paint paint) {
    Taper(base, size, {size.x, size.z}, paint);
}

void MeshBuilder::Taper(Vec3 base, Vec3 size, Vec2 topSize, Paint paint, Vec2 topShift) {
    constexpr std::array<Vec2, 4> corners{{{-0.5f, -0.5f}, {0.5f, -0.5f}, {0.5f, 0.5f}, {-0.5f, 0.5f}}};
    std::array<Vec3, 8> points;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        const Vec2 top = corners[i] * topSize + topShift;
        points[i] = base + Vec3(corners[i].x * size.x, 0, corners[i].y * size.z);
        points[i + corners.size()] = base + Vec3(top.x, size.y, top.y);
    }
    Loft(points, corners.size(), paint);
}

void MeshBuilder::Lathe(Vec3 base, std::initializer_list<Vec2> outline, Paint paint, int sides) {
    std::vector<Vec3> points;
    for (const Vec2& step : outline) {
        for (int i = 0; i < sides; ++i) {
            const Vec2 corner = PolygonCorner(i, sides) * step.x;
            points.push_back(base + Vec3(corner.x, step.y, corner.y));
        }
    }
    Loft(points, sides, paint);
}

void MeshBuilder::Cylinder(Vec3 base, float radius, float height, Paint paint, int sides) {
    Lathe(base, {{radius, 0}, {radius, height}}, paint, sides);
}

void MeshBuilder::Cone(Vec3 base, float radius, float height, Paint paint, int sides) {
    Lathe(base, {{radius, 0}, {0, height}}, paint, sides);
}

void MeshBuilder::Dome(Vec3 base, float radius, float height, Paint paint, int sides) {
    Lathe(base, {{radius, 0}, {radius * 0.87f, height * 0.5f}, {radius * 0.5f, height * 0.87f}, {0, height}}, paint,
          sides);
}

void MeshBuilder::Ball(Vec3 centre, float radius, Paint paint, int sides) {
    const Frame sized = At(centre, 0, radius);
    Lathe({}, {{0, -1}, {0.72f, -0.7f}, {1, 0}, {0.72f, 0.7f}, {0, 1}}, paint, sides);
}

void MeshBuilder::Rod(Vec3 from, Vec3 to, float radius, Paint paint, int sides) {
    const Vec3 along = glm::normalize(to - from);
    const Vec3 side = glm::normalize(glm::cross(along, std::abs(along.y) < 0.95f ? Vec3(0, 1, 0) : Vec3(0, 0, 1)));
    const Frame aligned(*this, Mat4(Vec4(side, 0), Vec4(along, 0), Vec4(glm::cross(side, along), 0), Vec4(from, 1)));
    Cylinder({}, radius, glm::distance(from, to), paint, sides);
}

void MeshBuilder::Slab(std::initializer_list<Vec2> plan, float y, float height, Paint paint) {
    std::vector<Vec3> points;
    for (const float level : {y, y + height}) {
        for (const Vec2& corner : plan) {
            points.emplace_back(corner.x, level, corner.y);
        }
    }
    Loft(points, static_cast<int>(plan.size()), paint);
}

void MeshBuilder::Profile(std::initializer_list<Vec2> side, float width, Paint paint, float x) {
    const Frame onItsSide(*this, Mat4(Vec4(0, 0, 1, 0), Vec4(1, 0, 0, 0), Vec4(0, 1, 0, 0), Vec4(0, 0, 0, 1)));
    Slab(side, x - width / 2, width, paint);
}

void MeshBuilder::Tube(std::initializer_list<Section> sections, Paint paint, int sides) {
    std::vector<Vec3> points;
    for (const Section& section : sections) {
        for (int i = 0; i < sides; ++i) {
            const Vec2 corner = PolygonCorner(i, sides) / PolygonCorner(0, sides).y;
            points.emplace_back(corner.x * section.halfWidth, section.y + corner.y * section.halfHeight, section.z);
        }
    }
    Loft(points, sides, paint);
}

void MeshBuilder::Loft(std::span<const Vec3> points, int ringSize, Paint paint) {
    std::vector<Vec3> placed(points.size());
    std::ranges::transform(points, placed.begin(), [this](Vec3 point) { return Placed(point); });

    // A solid that is wound inside out has a negative volume.
    float volume = 0;
    ForEachLoftFace(placed, ringSize,
                    [&](std::span<const Vec3> face) { volume += glm::dot(face[0] - placed[0], AreaVector(face)); });
    ForEachLoftFace(placed, ringSize, [&](std::span<const Vec3> face) { AddFace(face, volume < 0, paint); });
}

void MeshBuilder::Panel(Vec3 base, Vec2 size, Paint paint) {
    const Vec3 half(size.x / 2, 0, 0);
    const Vec3 up(0, size.y, 0);
    Face({base - half, base - half + up, base + half + up, base + half}, paint);
}

void MeshBuilder::Patch(Vec3 centre, Vec2 size, Paint paint) {
    const Vec3 x(size.x / 2, 0, 0);
    const Vec3 z(0, 0, size.y / 2);
    Face({centre - x - z, centre - x + z, centre + x + z, centre + x - z}, paint);
}

void MeshBuilder::Face(std::initializer_list<Vec3> corners, Paint paint) {
    std::vector<Vec3> placed(corners.size());
    std::ranges::transform(corners, placed.begin(), [this](Vec3 point) { return Placed(point); });
    AddFace(placed, IsMirrored(), paint);
}

void MeshBuilder::Append(const Mesh& mesh) {
    const auto first = static_cast<std::uint32_t>(vertices.size());
    const glm::mat3 normalPose = glm::transpose(glm::inverse(glm::mat3(pose)));
    for (Vertex vertex : mesh.Vertices()) {
        vertex.position = Placed(vertex.position);
        vertex.normal = glm::normalize(normalPose * Vec3(vertex.normal));
        vertices.push_back(vertex);
    }
    for (const std::uint32_t index : mesh.Indices()) {
        indices.push_back(first + index);
    }
    if (IsMirrored()) {
        std::reverse(indices.end() - std::ssize(mesh.Indices()), indices.end());
    }
}

MeshPtr MeshBuilder::Build() const {
    return Mesh::Create(vertices, indices);
}

Vec3 MeshBuilder::Placed(Vec3 point) const {
    return pose * Vec4(point, 1);
}

bool MeshBuilder::IsMirrored() const {
    return glm::determinant(glm::mat3(pose)) < 0;
}

void MeshBuilder::AddFace(std::span<const Vec3> corners, bool reversed, Paint paint) {
    const Vec3 area = AreaVector(corners);
    const float size = glm::length(area);
    // The corners of a rod without a length are nowhere.
    if (std::isnan(size) || size < 1e-6f) {
        return;
    }
    const Vec3 normal = glm::normalize(reversed ? -area : area);
    if (undersides == Undersides::Drop && normal.y < -0.99f) {
        return;
    }
    Vertex vertex{.normal = normal,
                  .paint = static_cast<std::uint8_t>(paint.isBody ? 255 : 0),
                  .glow = static_cast<std::uint8_t>(paint.glows ? 255 : 0),
                  .color = paint.color};

    const auto first = static_cast<std::uint32_t>(vertices.size());
    for (std::uint32_t i = 0; i < corners.size(); ++i) {
        vertex.position = corners[reversed ? corners.size() - 1 - i : i];
        vertices.push_back(vertex);
        if (i >= 2) {
            indices.insert(indices.end(), {first, first + i - 1, first + i});
        }
    }
}

} // namespace tramvik
