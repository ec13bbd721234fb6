#include "platform/canvas/UiMesh.h"

#include "platform/base/Exception.h"
#include "platform/base/Lists.h"
#include "platform/base/Numeric.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

/// Where a line from the centre, at `turns` clockwise from the top, leaves the rectangle.
Vec2 EdgePointAt(const Rect& rect, float turns) {
    const Vec2 direction(std::sin(turns * 2 * Pi), std::cos(turns * 2 * Pi));
    return rect.Center() + direction / std::max(std::abs(direction.x), std::abs(direction.y)) * rect.Size() / 2.f;
}

} // namespace

UiVertex UiQuad::At(Vec2 point) const {
    const Vec2 t((rect.width != 0) ? (point.x - rect.x) / rect.width : 0,
                 (rect.height != 0) ? (point.y - rect.y) / rect.height : 0);
    return {{point, 0}, Color::Lerp(bottomColor, topColor, t.y), uv.Min() + uv.Size() * t, t, params, radii};
}

void UiMesh::Clear() {
    vertices.clear();
    indices.clear();
    runs.clear();
}

void UiMesh::SetTexture(const TexturePtr& texture, UiShading shading) {
    if (!runs.empty() && runs.back().firstVertex == vertices.size()) {
        runs.pop_back();
    }
    if (runs.empty() || runs.back().texture != texture || runs.back().shading != shading) {
        runs.push_back({texture, shading, static_cast<std::uint32_t>(vertices.size()),
                        static_cast<std::uint32_t>(indices.size())});
    }
}

int UiMesh::AddVertex(const UiVertex& vertex) {
    if (runs.empty()) {
        runs.emplace_back();
    }
    vertices.push_back(vertex);
    return CountOf(vertices) - 1;
}

void UiMesh::AddTriangle(int a, int b, int c) {
    if (std::min({a, b, c}) < 0 || std::max({a, b, c}) >= CountOf(vertices)) {
        throw Exception("A triangle names a vertex that the mesh does not have");
    }
    for (const int index : {a, b, c}) {
        indices.push_back(static_cast<std::uint32_t>(index));
    }
}

void UiMesh::AddQuad(const UiVertex& bottomLeft, const UiVertex& topLeft, const UiVertex& topRight,
                     const UiVertex& bottomRight) {
    const int first = AddVertex(bottomLeft);
    AddVertex(topLeft);
    AddVertex(topRight);
    AddVertex(bottomRight);
    AddTriangle(first, first + 1, first + 2);
    AddTriangle(first + 2, first + 3, first);
}

void UiMesh::AddQuad(const Rect& rect, const Rect& uv, Color color, Vec4 params) {
    AddQuad({rect, uv, color, color, params});
}

void UiMesh::AddPart(const UiQuad& quad, const Rect& part) {
    AddQuad(quad.At(part.Min()), quad.At({part.x, part.YMax()}), quad.At(part.Max()), quad.At({part.XMax(), part.y}));
}

void UiMesh::AddSector(const UiQuad& quad, float start, float sweep) {
    const float from = std::min(start, start + sweep);
    const float to = std::max(start, start + sweep);
    const int centre = AddVertex(quad.At(quad.rect.Center()));
    int previous = AddVertex(quad.At(EdgePointAt(quad.rect, from)));
    // The corners lie at odd eighths of a turn.
    for (float corner = std::floor(from * 4 + 0.5f) / 4 + 0.125f; corner - 0.25f < to; corner += 0.25f) {
        const int next = AddVertex(quad.At(EdgePointAt(quad.rect, std::min(corner, to))));
        AddTriangle(centre, previous, next);
        previous = next;
    }
}

Rect UiMesh::Bounds() const {
    if (vertices.empty()) {
        return {};
    }
    Vec2 min(vertices.front().position);
    Vec2 max = min;
    for (const UiVertex& vertex : vertices) {
        min = glm::min(min, Vec2(vertex.position));
        max = glm::max(max, Vec2(vertex.position));
    }
    return Rect::FromMinMax(min, max);
}

} // namespace tramvik
