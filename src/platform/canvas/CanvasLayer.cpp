#include "platform/canvas/CanvasLayer.h"

#include "platform/render/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float LayerTileSize = 32;
constexpr std::size_t MostInvalidAreas = 8;
/// Two areas are painted as one when that shades no more than this many pixels in vain.
constexpr float PixelsWorthAnArea = 4096;

/// Areas that fill this much of the rectangle round them all are painted as one: each costs several draw calls.
constexpr float ShareWorthOneArea = 0.5f;

enum LayerShaderPass { ErasePass, PresentPass };

constexpr VertexAttribute ClipSpaceCorner[] = {{VertexAttribute::Type::Float, 2, 0}};

const Material& LayerMaterial() {
    static const MaterialPtr material = Material::Create("UiLayer");
    return *material;
}

const GeometryBuffer& WholeTarget() {
    static const GeometryBuffer triangle = [] {
        constexpr std::uint32_t order[] = {0, 1, 2};
        GeometryBuffer buffer(ClipSpaceCorner, sizeof(Vec2));
        buffer.Set(std::vector<Vec2>{{-1, -1}, {-1, 3}, {3, -1}}, order);
        return buffer;
    }();
    return triangle;
}

Rect RectAround(const Rect& a, const Rect& b) {
    return Rect::FromMinMax(glm::min(a.Min(), b.Min()), glm::max(a.Max(), b.Max()));
}

float PixelsWastedByJoining(const Rect& a, const Rect& b) {
    const Rect both = RectAround(a, b);
    return both.width * both.height - a.width * a.height - b.width * b.height;
}

} // namespace

CanvasLayer::CanvasLayer() : coveredTiles(ClipSpaceCorner, sizeof(Vec2)) {}

bool CanvasLayer::IsPreparedFor(Int2 pixelSize) const {
    return pixelSize == size && generation == graphics::Generation();
}

void CanvasLayer::Prepare(Int2 pixelSize) {
    if (IsPreparedFor(pixelSize)) {
        return;
    }
    size = pixelSize;
    generation = graphics::Generation();
    tileCounts = glm::ceil(Vec2(size) / LayerTileSize);
    covered.assign(static_cast<std::size_t>(tileCounts.x * tileCounts.y), false);
    picture = RenderTexture::Create({.width = size.x, .height = size.y, .depthBits = 24, .depthOnDemand = true});
    invalidAreas.clear();
    InvalidateAll();
}

void CanvasLayer::Invalidate(const Rect& area) {
    Rect added = Rect::FromMinMax(glm::floor(area.Min()) - 1.f, glm::ceil(area.Max()) + 1.f)
                     .Intersection(Rect::FromMinMax({0, 0}, size));
    if (!(added.width > 0 && added.height > 0)) {
        return;
    }
    const auto waste = [&added](const Rect& known) { return PixelsWastedByJoining(known, added); };
    while (!invalidAreas.empty()) {
        const auto nearest = std::ranges::min_element(invalidAreas, {}, waste);
        if (waste(*nearest) > PixelsWorthAnArea && invalidAreas.size() < MostInvalidAreas) {
            break;
        }
        added = RectAround(added, *nearest);
        invalidAreas.erase(nearest);
    }
    invalidAreas.push_back(added);
}

void CanvasLayer::Cover(const Rect& area) {
    const TileRange tiles = TilesUnder(area.Expanded(1));
    for (int y = tiles.first.y; y < tiles.end.y; ++y) {
        std::fill_n(covered.begin() + y * tileCounts.x + tiles.first.x, tiles.end.x - tiles.first.x, true);
    }
}

void CanvasLayer::JoinCrowdedAreas() {
    if (invalidAreas.size() < 2) {
        return;
    }
    Rect around = invalidAreas.front();
    float pixels = 0;
    for (const Rect& area : invalidAreas) {
        around = RectAround(around, area);
        pixels += area.width * area.height;
    }
    if (pixels >= around.width * around.height * ShareWorthOneArea) {
        invalidAreas = {around};
    }
}

void CanvasLayer::Repaint(FunctionRef<void(const Rect&)> paint) {
    JoinCrowdedAreas();
    graphics::SetTarget(picture);
    graphics::Clear(std::nullopt);
    for (const Rect& area : invalidAreas) {
        if (area.Size() == Vec2(size)) {
            graphics::Clear(Color::Clear, false);
        } else {
            graphics::Draw(
                {.geometry = &WholeTarget(), .material = &LayerMaterial(), .pass = ErasePass, .scissor = area});
        }
        paint(area);
    }
    invalidAreas.clear();
    BuildCoveredTiles();
}

void CanvasLayer::Present(const RenderTexturePtr& target) const {
    const Texture* const textures[] = {picture.get()};
    graphics::SetTarget(target);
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
    std::ranges::fill(covered, false);
}

void CanvasLayer::AddTiles(const TileRange& tiles) {
    for (const std::uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) {
        indices.push_back(static_cast<std::uint32_t>(corners.size()) + corner);
    }
    for (const Int2& tile : {tiles.first, {tiles.first.x, tiles.end.y}, tiles.end, {tiles.end.x, tiles.first.y}}) {
        corners.push_back(glm::min(Vec2(tile) * LayerTileSize / Vec2(size), 1.f) * 2.f - 1.f);
    }
}

} // namespace tramvik
