#include "art/models/Ways.h"

#include "art/models/Palette.h"
#include "platform/base/Numeric.h"

#include <algorithm>

namespace tramvik::props {

namespace {

constexpr Color Ballast = Color::Hex(0xB9AC98);
constexpr Color Sleeper = Color::Hex(0x93795C);

/// The level direction of the line at one of its points.
Vec3 DirectionAt(std::span<const Vec3> line, std::size_t point) {
    const Vec3 step = line[std::min(point + 1, line.size() - 1)] - line[point > 0 ? point - 1 : 0];
    return glm::normalize(Vec3(step.x, 0, step.z));
}

void Band(MeshBuilder& mesh, std::span<const Vec3> line, float offset, float width, float lift, Color color) {
    Vec3 lastLeft;
    Vec3 lastRight;
    for (std::size_t point = 0; point < line.size(); ++point) {
        const Vec3 direction = DirectionAt(line, point);
        const Vec3 toTheRight(direction.z, 0, -direction.x);
        const Vec3 middle = line[point] + Vec3(0, lift, 0);
        const Vec3 left = middle + toTheRight * (offset - width / 2);
        const Vec3 right = middle + toTheRight * (offset + width / 2);
        if (point > 0) {
            mesh.Face({lastLeft, left, right, lastRight}, color);
        }
        lastLeft = left;
        lastRight = right;
    }
}

/// Marks of `size` across and along the line, every `pitch`.
void Marks(MeshBuilder& mesh, std::span<const Vec3> line, float pitch, Vec2 size, float lift, Color color) {
    for (std::size_t point = 1; point < line.size(); ++point) {
        const Vec3 step = line[point] - line[point - 1];
        const int count = ToInt(glm::length(step) / pitch + 0.5f);
        for (int i = 0; i < count; ++i) {
            const Vec3 at = line[point - 1] + step * ((static_cast<float>(i) + 0.5f) / static_cast<float>(count));
            const auto frame = mesh.At(at + Vec3(0, lift, 0), glm::degrees(std::atan2(step.x, step.z)));
            mesh.Patch({}, size, color);
        }
    }
}

} // namespace

std::vector<Vec3> Bent(std::initializer_list<Vec3> corners, float radius) {
    constexpr int Steps = 6;
    const std::span line(corners.begin(), corners.size());
    std::vector<Vec3> bent{line.front()};
    for (std::size_t corner = 1; corner + 1 < line.size(); ++corner) {
        const Vec3 from = line[corner] + glm::normalize(line[corner - 1] - line[corner]) * radius;
        const Vec3 to = line[corner] + glm::normalize(line[corner + 1] - line[corner]) * radius;
        for (int step = 0; step <= Steps; ++step) {
            const float t = static_cast<float>(step) / Steps;
            bent.push_back(glm::mix(glm::mix(from, line[corner], t), glm::mix(line[corner], to, t), t));
        }
    }
    // The last bend may reach to the end, and a piece without a length would have no direction.
    if (glm::distance(bent.back(), line.back()) > 0.001f * radius) {
        bent.push_back(line.back());
    }
    return bent;
}

void Road(MeshBuilder& mesh, std::span<const Vec3> line, float width) {
    Band(mesh, line, 0, width * 1.08f, width * 0.015f, palette::Pavement);
    Band(mesh, line, 0, width * 0.9f, width * 0.024f, palette::Asphalt);
    Marks(mesh, line, width * 0.68f, {width * 0.04f, width * 0.3f}, width * 0.034f, palette::White);
}

void Railway(MeshBuilder& mesh, std::span<const Vec3> line, float width) {
    Band(mesh, line, 0, width * 0.6f, width * 0.013f, Ballast);
    Marks(mesh, line, width * 0.28f, {width * 0.32f, width * 0.09f}, width * 0.022f, Sleeper);
    for (const float side : {-0.09f, 0.09f}) {
        Band(mesh, line, side * width, width * 0.036f, width * 0.048f, palette::Charcoal);
    }
}

} // namespace tramvik::props
