/*
 * Keeps a painted picture and repaints only its invalid rectangles. A frame runs `Prepare`, then
 * the `Invalidate` calls and, if a repaint is needed, `Cover` for all content followed by
 * `Repaint`; `Present` comes last. `Repaint` also turns the covered tiles into a mesh, which later
 * presents reuse until the next repaint. The painted areas gather in `changes` until a present
 * takes them.
 */
#include "platform/canvas/CanvasLayer.h"

#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/ScreenSheets.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float LayerTileSize = 32;
constexpr std::size_t MostInvalidAreas = 8;
constexpr float PixelsWorthAnArea = 4096;

enum LayerShaderPass { ErasePass, PresentPass };

constexpr VertexAttribute ClipSpaceCorner[] = {{VertexAttribute::Type::Float, 2, 0}};

const Material& LayerMaterial() {
    static const MaterialPtr material = Material::Create("UiLayer");
    return *material;
}

// One triangle contains the whole clip square, as its long edge from (-1, 3) to (3, -1) passes
// through (1, 1). The scissor then limits what it touches.
const GeometryBuffer& WholeTarget() {
    static const GeometryBuffer triangle = [] {
        constexpr std::uint32_t order[] = {0, 1, 2};
        GeometryBuffer buffer(ClipSpaceCorner, sizeof(Vec2));
        buffer.Set(std::vector<Vec2>{{-1, -1}, {-1, 3}, {3, -1}}, order);
        return buffer;
    }();
    return triangle;
}

} // namespace

CanvasLayer::CanvasLayer()
    : invalidAreas(MostInvalidAreas, PixelsWorthAnArea), coveredTiles(ClipSpaceCorner, sizeof(Vec2)) {}

bool CanvasLayer::IsPreparedFor(Int2 pixelSize) const {
    return pixelSize == size && generation == graphics::Generation();
}

void CanvasLayer::Prepare(Int2 pixelSize) {
    if (IsPreparedFor(pixelSize)) {
        return;
    }
    size = pixelSize;
    generation = graphics::Generation();
    // Rounded up, so that a partial tile at the edge counts: 1080 pixels make 33.75, hence 34
    // rows.
    tileCounts = glm::ceil(Vec2(size) / LayerTileSize);
    covered.assign(static_cast<std::size_t>(tileCounts.x * tileCounts.y), false);
    picture = RenderTexture::Create({.width = size.x, .height = size.y, .depthBits = 24});
    invalidAreas.Reset(size);
    InvalidateAll();
}

void CanvasLayer::Cover(const Rect& area) {
    // The extra pixel on each side can pull in a neighbouring tile: x from 33 to 64 becomes 32 to
    // 65, which touches tiles 1 and 2.
    const TileRange tiles = TilesUnder(area.Expanded(1));
    for (int y = tiles.first.y; y < tiles.end.y; ++y) {
        std::fill_n(covered.begin() + y * tileCounts.x + tiles.first.x, tiles.end.x - tiles.first.x, true);
    }
}

void CanvasLayer::Repaint(FunctionRef<void(const Rect&)> paint) {
    invalidAreas.JoinIfCrowded();
    graphics::SetTarget(picture);
    // No colour is passed, since the pixels outside the invalid areas must survive.
    graphics::Clear(std::nullopt);
    for (const Rect& area : invalidAreas.All()) {
        if (area.Size() == Vec2(size)) {
            graphics::Clear(Color::Clear, false);
        } else {
            graphics::Draw(
                {.geometry = &WholeTarget(), .material = &LayerMaterial(), .pass = ErasePass, .scissor = area});
        }
        paint(area);
        changes.push_back(area);
    }
    invalidAreas.Reset(size);
    BuildCoveredTiles();
}

void CanvasLayer::Present(const RenderTexturePtr& target) {
    // Built for either destination, so the revision and the changes are taken in both cases. The
    // sheet borrows the picture and `this` without owning them.
    ScreenSheet sheet{.picture = picture.get(),
                      .revision = picture->Revision(),
                      .formerRevision = std::exchange(presentedRevision, picture->Revision()),
                      .changes = std::exchange(changes, {}),
                      .draw = [this] { DrawPicture(); }};
    if (target) {
        graphics::SetTarget(target);
        DrawPicture();
    } else {
        graphics::LayOverScreen(std::move(sheet));
    }
}

void CanvasLayer::DrawPicture() const {
    const Texture* const textures[] = {picture.get()};
    graphics::Draw(
        {.geometry = &coveredTiles, .material = &LayerMaterial(), .pass = PresentPass, .textures = textures});
}

CanvasLayer::TileRange CanvasLayer::TilesUnder(const Rect& area) const {
    // `fmin` and `fmax` turn the NaN of a broken transform into a limit.
    const auto within = [this](Vec2 tile) {
        return Int2(std::fmin(std::fmax(tile.x, 0), tileCounts.x), std::fmin(std::fmax(tile.y, 0), tileCounts.y));
    };
    return {within(glm::floor(area.Min() / LayerTileSize)), within(glm::ceil(area.Max() / LayerTileSize))};
}

void CanvasLayer::BuildCoveredTiles() {
    corners.clear();
    indices.clear();
    const auto rowAt = [this](int y) { return std::span(covered).subspan(y * tileCounts.x, tileCounts.x); };
    for (int bottom = 0, top = 0; bottom < tileCounts.y; bottom = top) {
        const std::span<const std::uint8_t> row = rowAt(bottom);
        // The first comparison is of the row with itself, so `top` moves on at least once. Three
        // equal rows of 0 1 1 0 at the bottom become one quad, from tile (1, 0) to (3, 3).
        while (top < tileCounts.y && std::ranges::equal(rowAt(top), row)) {
            ++top;
        }
        for (auto start = std::ranges::find(row, true); start != row.end();) {
            const auto end = std::find(start, row.end(), false);
            AddTiles({{start - row.begin(), bottom}, {end - row.begin(), top}});
            start = std::find(end, row.end(), true);
        }
    }
    coveredTiles.Set(corners, indices);
    // The next repaint starts from no coverage, which is why `Cover` must then name unchanged
    // content too.
    std::ranges::fill(covered, false);
}

void CanvasLayer::AddTiles(const TileRange& tiles) {
    for (const std::uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) {
        // Read before the corners are added, so it is the index of the first new one: a second
        // quad gets 4, 5, 6, 6, 7, 4.
        indices.push_back(static_cast<std::uint32_t>(corners.size()) + corner);
    }
    for (const Int2& tile : {tiles.first, {tiles.first.x, tiles.end.y}, tiles.end, {tiles.end.x, tiles.first.y}}) {
        // The last tile may overhang the picture: 34 rows end at 1088 of 1080 pixels, which is
        // limited to 1.
        corners.push_back(glm::min(Vec2(tile) * LayerTileSize / Vec2(size), 1.f) * 2.f - 1.f);
    }
}

} // namespace tramvik
