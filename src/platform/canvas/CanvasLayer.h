#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/render/DirtyAreas.h"
#include "platform/render/GeometryBuffer.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

/// The picture of some canvases, kept from frame to frame so that only what changed is shaded again. Without a GPU,
/// shading a full menu costs several times as much as laying a kept picture over the scene.
///
/// Areas are in pixels.
class CanvasLayer {
public:
    CanvasLayer();

    /// Starts a frame. A new size or a new display invalidates everything.
    void Prepare(Int2 pixelSize);
    bool IsPreparedFor(Int2 pixelSize) const;
    void Invalidate(const Rect& area) { invalidAreas.Add(area); }
    void InvalidateAll() { invalidAreas.AddAll(); }
    bool NeedsRepaint() const { return !invalidAreas.IsEmpty(); }

    /// Before each repaint, say where there is anything at all: `Present` leaves the rest alone.
    void Cover(const Rect& area);
    /// Makes the layer the target, and blanks each invalid area for `paint` to fill under that scissor.
    void Repaint(FunctionRef<void(const Rect&)> paint);
    /// Lays the picture over a texture, or the screen.
    void Present(const RenderTexturePtr& target);

private:
    /// The tiles from `first` up to, but not including, `end`.
    struct TileRange {
        Int2 first;
        Int2 end;
    };

    void DrawPicture() const;
    TileRange TilesUnder(const Rect& area) const;
    void BuildCoveredTiles();
    void AddTiles(const TileRange& tiles);

    Int2 size{0, 0};
    Int2 tileCounts{0, 0};
    int generation = 0;
    RenderTexturePtr picture;
    DirtyAreas invalidAreas;
    /// What has been painted since it was last presented.
    std::vector<Rect> changes;
    std::uint64_t presentedRevision = 0;
    std::vector<std::uint8_t> covered;
    std::vector<Vec2> corners;
    std::vector<std::uint32_t> indices;
    GeometryBuffer coveredTiles;
};

} // namespace tramvik
