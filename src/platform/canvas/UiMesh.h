#pragma once

#include "platform/base/Color.h"
#include "platform/base/Rect.h"
#include "platform/render/RenderFwd.h"

#include <cstdint>
#include <span>
#include <vector>

namespace tramvik {

/// How the canvas shader reads a vertex. All kinds share one batch.
enum class UiShading : std::uint8_t {
    /// The texture times the colour.
    Sprite,
    /// The texture's red is a distance field; `params` = {value at the edge, softness}.
    Glyph,
    /// A rounded box with no texture; `uv` runs from its centre and `params` = {half size, softness, ring width}.
    Shape,
};

/// A corner of a graphic's mesh, in the local space of its rectangle.
struct UiVertex {
    Vec3 position{0};
    Color color{};
    Vec2 uv{0};
    /// For materials; a plain quad runs it from 0 to 1.
    Vec2 uv2{0};
    Vec4 params{0};
    /// A shape's corners: bottom left, top left, top right, bottom right.
    Vec4 radii{0};
};

/// An upright rectangle to draw.
struct UiQuad {
    Rect rect;
    Rect uv{0, 0, 1, 1};
    Color bottomColor{};
    Color topColor{};
    Vec4 params{0};
    Vec4 radii{0};

    /// The vertex at any point, with its attributes interpolated.
    UiVertex At(Vec2 point) const;
};

/// The triangles of one graphic. A quad's vertices run bottom left, top left, top right, bottom right.
class UiMesh {
public:
    /// What was added between two changes of texture. Its triangles use only its own vertices.
    struct Run {
        TexturePtr texture;
        UiShading shading = UiShading::Sprite;
        std::uint32_t firstVertex = 0;
        std::uint32_t firstIndex = 0;
    };

    void Clear();
    /// For what is added next. No texture is plain white.
    void SetTexture(const TexturePtr& texture, UiShading shading = UiShading::Sprite);

    /// Returns the vertex's index.
    int AddVertex(const UiVertex& vertex);
    void AddTriangle(int a, int b, int c);
    void AddQuad(const UiVertex& bottomLeft, const UiVertex& topLeft, const UiVertex& topRight,
                 const UiVertex& bottomRight);
    void AddQuad(const Rect& rect, const Rect& uv, Color color, Vec4 params = Vec4(0));
    void AddQuad(const UiQuad& quad) { AddPart(quad, quad.rect); }
    /// Only the area `part` of the quad.
    void AddPart(const UiQuad& quad, const Rect& part);
    /// A slice of the quad around its centre. Both angles are in turns, clockwise from the top.
    void AddSector(const UiQuad& quad, float start, float sweep);

    std::span<UiVertex> Vertices() { return vertices; }
    std::span<const UiVertex> Vertices() const { return vertices; }
    std::span<const std::uint32_t> Indices() const { return indices; }
    std::span<const Run> Runs() const { return runs; }
    bool IsEmpty() const { return indices.empty(); }
    Rect Bounds() const;

private:
    std::vector<UiVertex> vertices;
    std::vector<std::uint32_t> indices;
    std::vector<Run> runs;
};

} // namespace tramvik
