/*
 * Turns the tree under a root canvas into one vertex and index buffer, cut into batches of equal
 * draw state. An update walks the tree into a flat list of items, sorts it and compares it with
 * the list merged last; only a difference leads to a new merge. Merging appends each mesh run to
 * the last batch, or opens another if state or textures do not fit, and notes a piece with its
 * bounds and the part it hides. Drawing then picks the pieces that an area needs, starting from
 * the topmost one that covers it. `Update` has to come before the queries and draws, which read
 * what it left behind.
 */
#include "platform/canvas/CanvasBatcher.h"

#include "platform/base/Lists.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasWalk.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/render/RenderTexture.h"

#include <algorithm>

namespace tramvik {

namespace {

// Compared with the product of the alphas of groups, tint and graphic. At or below it a graphic
// yields no item, and a mask writes no stencil.
constexpr float InvisibleAlpha = 0.002f;
/// Skipping fewer indices than this saves less than another draw call costs.
constexpr int IndicesWorthADraw = 400;
/// Reading a texture in vain for this many square canvas units costs a software rasteriser as much as a draw call.
constexpr float AreaWorthADraw = 80'000;
/// The bounds of what has left the canvas's plane under a perspective camera.
constexpr Rect Anywhere{-1e5f, -1e5f, 2e5f, 2e5f};

/// By more than the rounding that a pose picks up on its way through world space.
bool LeavesPlane(const Mat4& toRoot) {
    // The first two columns tell how depth changes along the object's x and y. At the limit of
    // 0.0001, something 1000 units wide drifts by 0.1 of a unit.
    return std::abs(toRoot[0].z) + std::abs(toRoot[1].z) > 1e-4f || std::abs(toRoot[3].z) > 0.5f;
}

// Shared edges count as contained. An empty rectangle contains no area that has an extent, which
// lets `{}` stand for "hides nothing".
bool Contains(const Rect& outer, const Rect& inner) {
    return outer.x <= inner.x && outer.y <= inner.y && outer.XMax() >= inner.XMax() && outer.YMax() >= inner.YMax();
}

/// The upright rectangle that corners of this radius leave of a box.
Rect WithinCorners(const Rect& box, float radius) {
    constexpr float ShareOfRadius = 0.293f; // How far the middle of a rounding lies from both sides.
    // A radius of 10 takes 2.93 off each side: 10 * (1 - 1/√2), the distance at which the inner
    // corner touches the arc.
    return box.Expanded(-ShareOfRadius * radius);
}

/// Where the quad of a rounded box hides all that is under it, up to half a pixel at its edges.
Rect SolidPartOf(std::span<const UiVertex, 4> quad) {
    const Vec3 low = quad[0].position;
    const Vec3 high = quad[2].position;
    // Corners run from the low one over the top left to the high one and the bottom right. A quad
    // in another order, or turned, counts as hiding nothing.
    const bool isUpright = quad[1].position == Vec3(low.x, high.y, 0) && quad[3].position == Vec3(high.x, low.y, 0);
    const Vec4 params = quad[0].params;
    const bool isFilled = params.z == 0 && params.w == 0;
    if (!isUpright || !isFilled || std::ranges::any_of(quad, [](const UiVertex& v) { return v.color.a < 1; })) {
        return {};
    }
    // A corner's uv is its offset from the middle of the box, and params.xy is half the box's
    // size. A low corner at (10, 10) with uv (-40, -20) puts the middle at (50, 30); with params
    // (40, 20) the box spans 10 to 90 by 10 to 50.
    const Vec2 centre = Vec2(low) - quad[0].uv;
    const Rect box = Rect::FromMinMax(centre - Vec2(params), centre + Vec2(params));
    const Vec4 radii = quad[0].radii;
    // The largest radius serves for all four corners, which errs towards hiding less. The quad may
    // show only part of its box, hence the intersection.
    return WithinCorners(box, std::max({radii.x, radii.y, radii.z, radii.w})).Intersection(Rect::FromMinMax(low, high));
}

bool WritesStencil(Stencil::Mode mode) {
    return mode == Stencil::Mode::Push || mode == Stencil::Mode::Pop;
}

/// The shared materials have no values to change.
bool MayAnimate(const Material* material) {
    using namespace uiMaterials;
    // Any other material is taken to change between updates, so a visible item with one causes a
    // merge on every update.
    return material && material != Default().get() && material != Grey().get() && material != Additive().get();
}

/// A large picture outside the atlases is drawn alone: among others it would need a new variant of the shader.
bool IsDrawnAlone(const Texture& texture) {
    constexpr int FewestPixels = 200 * 200;
    return texture.filter != FilterMode::Trilinear && texture.Width() * texture.Height() >= FewestPixels;
}

/// The shader's kinds of vertex.
enum GpuShading : std::uint8_t { GpuPlain, GpuSprite, GpuPremultipliedSprite, GpuGlyph, GpuShape };

// The order of the tests matters: a shape stays a shape with or without a texture, while a glyph
// run without a texture falls back to plain.
GpuShading ShadingOf(const UiMesh::Run& run) {
    if (run.shading == UiShading::Shape) {
        return GpuShape;
    }
    if (!run.texture) {
        return GpuPlain;
    }
    if (run.shading == UiShading::Glyph) {
        return GpuGlyph;
    }
    return run.texture->IsPremultiplied() ? GpuPremultipliedSprite : GpuSprite;
}

} // namespace

CanvasBatcher::CanvasBatcher() : geometry(VertexLayout(), sizeof(GpuVertex)) {}

std::span<const VertexAttribute> CanvasBatcher::VertexLayout() {
    using Type = VertexAttribute::Type;
    // Has to match `GpuVertex` field by field. The last attribute reads four bytes from `shading`
    // on: the kind, the texture slot and the two unused ones. Being static, the array outlives the
    // returned span.
    static constexpr VertexAttribute layout[] = {
        {Type::Float, 3, offsetof(GpuVertex, position)}, {Type::UnitByte, 4, offsetof(GpuVertex, color)},
        {Type::Float, 4, offsetof(GpuVertex, uvs)},      {Type::Float, 4, offsetof(GpuVertex, params)},
        {Type::Float, 4, offsetof(GpuVertex, radii)},    {Type::Byte, 4, offsetof(GpuVertex, shading)},
    };
    return layout;
}

void CanvasBatcher::Update(Canvas& root) {
    // Raised before collecting, since items with a changing material take this number as their
    // paint revision and so differ from those of the last update.
    ++updates;
    hasPerspective = root.GetCamera() != nullptr;
    items.clear();
    Collect(root.Object(), {});
    // The sort is not stable, so the sequence keeps hierarchy order among equals: sorting orders
    // 0, 5, 0 come out as the first, third and second item.
    const auto order = [](const Item& item) { return std::pair(item.state.sortingOrder, item.sequence); };
    if (!std::ranges::is_sorted(items, {}, order)) {
        std::ranges::sort(items, {}, order);
    }
    for (Item& item : items) {
        // Left in, the sequence would make each item after an insertion differ from its old self.
        item.sequence = 0;
    }
    FindChangedAreas();
    if (!changedAreas.empty()) {
        // The old list is needed until the comparison is done. While nothing changes it stays as
        // it is, along with the batches made from it.
        mergedItems = items;
        Merge();
    }
}

void CanvasBatcher::FindChangedAreas() {
    changedAreas.clear();
    std::span<const Item> before = mergedItems;
    std::span<const Item> now = items;
    // Dropping the common tail first keeps an insertion small. From A B C to A X B C, C and B go,
    // then A matches A, and only the bounds of X are reported; by index alone, B and C would count
    // as changed too.
    while (!before.empty() && !now.empty() && before.back() == now.back()) {
        before = before.first(before.size() - 1);
        now = now.first(now.size() - 1);
    }
    for (std::size_t i = 0; i < std::max(before.size(), now.size()); ++i) {
        if (i < before.size() && i < now.size() && before[i] == now[i]) {
            continue;
        }
        // Both the old and the new bounds are needed: one to uncover what was there, the other to
        // show what is there now.
        for (const std::span<const Item> list : {before, now}) {
            if (i < list.size()) {
                changedAreas.push_back(list[i].bounds);
            }
        }
    }
}

bool CanvasBatcher::IsMoving() const {
    float changed = 0;
    for (const Rect& area : changedAreas) {
        changed += area.width * area.height;
    }
    float covered = 0;
    for (const Item& item : mergedItems) {
        covered += item.bounds.width * item.bounds.height;
    }
    // What has moved counts twice, where it was and where it is.
    return changed > covered;
}

void CanvasBatcher::ForEachCoveredArea(FunctionRef<void(const Rect&)> visit) const {
    for (const Item& item : mergedItems) {
        visit(item.bounds);
    }
}

// Takes `inherited` by value, so what an object alters reaches its subtree but not its siblings.
void CanvasBatcher::Collect(GameObject& object, Inherited inherited) {
    const RectTransform* rect = FindRect(object);
    if (!rect) {
        // An object without a rectangle shows nothing itself, but its pose and its children still
        // count.
        CollectChildren(object, inherited);
        return;
    }
    const UiSlots& slots = rect->slots;
    if (const Canvas* canvas = slots.canvas.Get()) {
        if (!canvas->IsEnabled()) {
            return;
        }
        if (canvas->OverridesSorting()) {
            // Replaces the whole draw state, so clip and stencil test from above are dropped along
            // with the old order. Alpha and pose still carry on.
            inherited.state = {.sortingOrder = canvas->SortingOrder(), .clip = {}};
        }
    }
    if (const CanvasGroup* group = IfEnabled(slots.group)) {
        // The walk goes on even at an alpha of 0, because a group further down that ignores its
        // parents starts again from its own alpha.
        inherited.alpha = group->Alpha() * (group->ignoreParentGroups ? 1 : inherited.alpha);
    }

    Graphic* graphic = IfEnabled(slots.graphic);
    // A mask takes its shape from the graphic on the same object, so without an enabled graphic it
    // has no effect.
    const Mask* mask = graphic ? IfEnabled(slots.mask) : nullptr;
    if (graphic && (!mask || mask->showGraphic)) {
        AddGraphic(*graphic, inherited);
    }
    // Comes after the object's own graphic, so a rectangular mask clips the children and not the
    // graphic beside it. The stencil shape below is clipped as well.
    NarrowClip(*rect, inherited);
    if (mask && inherited.alpha > InvisibleAlpha) {
        CollectMasked(object, *graphic, inherited);
    } else {
        CollectChildren(object, inherited);
    }
}

void CanvasBatcher::CollectChildren(GameObject& object, const Inherited& inherited) {
    for (int i = 0; i < object.ChildCount(); ++i) {
        // Testing the object's own flag is enough, as the walk does not enter an inactive child
        // and so skips all beneath it.
        if (GameObject& child = object.Child(i); child.IsActiveSelf()) {
            Collect(child, {ChildToRoot(inherited.toRoot, child.GetTransform()), inherited.alpha, inherited.state});
        }
    }
}

// Brackets the children between two draws of the mask's shape. An outermost mask pushes at level
// 0, its children test for 1, and it pops at 1; a mask inside it pushes at 1, tests for 2 and pops
// at 2.
void CanvasBatcher::CollectMasked(GameObject& object, Graphic& stencil, Inherited inherited) {
    DrawState writing = inherited.state;
    writing.stencilMode = Stencil::Mode::Push;
    // Goes past `AddGraphic`, so the graphic's own tint, alpha and material play no part and the
    // default material draws the shape.
    AddItem(stencil, inherited.toRoot, Color::White, writing);

    inherited.state.stencilMode = Stencil::Mode::Test;
    writing.stencilLevel = ++inherited.state.stencilLevel;
    CollectChildren(object, inherited);

    writing.stencilMode = Stencil::Mode::Pop;
    // Same mesh, pose and clip as the push, so either both items are added or neither is, and the
    // levels stay balanced.
    AddItem(stencil, inherited.toRoot, Color::White, writing);
}

void CanvasBatcher::NarrowClip(const RectTransform& rect, Inherited& inherited) {
    const RectMask* mask = IfEnabled(rect.slots.rectMask);
    if (!mask) {
        return;
    }
    const Rect area = BoxInRoot(inherited.toRoot, mask->padding.Inside(rect.LocalRect()));
    std::optional<Clip>& clip = inherited.state.clip;
    if (!clip) {
        clip = {area, area};
    }
    // Bounds shrink with each mask on the way down, but only one rounded rectangle is kept: that
    // of the innermost mask with a corner radius.
    clip->bounds = clip->bounds.Intersection(area);
    if (mask->cornerRadius > 0) {
        const float radius = mask->cornerRadius * glm::length(Vec2(inherited.toRoot[0]));
        clip->rounded = area;
        // The radius is scaled into root units by the length of the x axis, then held to half the
        // shorter side: 30 on an area of 100x20 becomes 10.
        clip->radius = std::min({radius, area.width / 2, area.height / 2});
    }
}

void CanvasBatcher::AddGraphic(Graphic& graphic, const Inherited& inherited) {
    Color tint = graphic.Tint();
    tint.a *= inherited.alpha;
    if (tint.a * graphic.Alpha() <= InvisibleAlpha) {
        return;
    }
    // A graphic that is not maskable keeps its sorting order only, without clip or stencil test.
    DrawState state = graphic.maskable ? inherited.state : DrawState{inherited.state.sortingOrder, nullptr, {}};
    // Set last, since both cases above leave the material empty.
    state.material = graphic.GetMaterial().get();
    AddItem(graphic, inherited.toRoot, tint, state);
}

void CanvasBatcher::AddItem(Graphic& graphic, const Mat4& toRoot, Color tint, const DrawState& state) {
    const UiMesh& mesh = graphic.GetMesh();
    Rect bounds = BoxInRoot(toRoot, graphic.MeshBounds());
    if (state.clip) {
        bounds = bounds.Intersection(state.clip->bounds);
    }
    // Tested before the bounds are widened below, so what a clip removes entirely stays out.
    if (mesh.IsEmpty() || bounds.IsEmpty()) {
        return;
    }
    // Off the plane, the flat box no longer tells where the camera sees the item, so it counts as
    // being everywhere.
    if (hasPerspective && LeavesPlane(toRoot)) {
        bounds = Anywhere;
    }
    std::uint64_t paintRevision = MayAnimate(state.material) ? updates : 0;
    for (const UiMesh::Run& run : mesh.Runs()) {
        // A new revision of any run's texture alters the sum, and so the item, though the mesh is
        // the same.
        paintRevision += run.texture ? run.texture->Revision() : 0;
    }
    // The size is read before the item goes in, so the first one gets sequence 0.
    items.push_back({&mesh, graphic.MeshRevision(), paintRevision, toRoot, bounds, tint, state, items.size()});
}

void CanvasBatcher::Merge() {
    ++rebuilds;
    // Has to be known before the first run is merged, because `SolidPartOf` reads it.
    hasMasks = std::ranges::any_of(items, [](const Item& item) { return WritesStencil(item.state.stencilMode); });
    batches.clear();
    pieces.clear();
    vertices.clear();
    indices.clear();
    for (const Item& item : items) {
        for (std::size_t run = 0; run < item.mesh->Runs().size(); ++run) {
            MergeRun(item, run);
        }
    }
    geometry.Set(vertices, indices);
}

void CanvasBatcher::MergeRun(const Item& item, std::size_t runIndex) {
    const UiMesh& mesh = *item.mesh;
    const UiMesh::Run& run = mesh.Runs()[runIndex];
    const bool isLast = runIndex + 1 == mesh.Runs().size();
    // A run stores only where it begins; it ends where the next one does, or with the mesh.
    const std::size_t vertexEnd = isLast ? mesh.Vertices().size() : mesh.Runs()[runIndex + 1].firstVertex;
    const std::size_t indexEnd = isLast ? mesh.Indices().size() : mesh.Runs()[runIndex + 1].firstIndex;

    const GpuShading shading = ShadingOf(run);
    // May open a new batch, which takes the current piece count as its first piece. It therefore
    // has to run before this run's piece is added.
    const auto slot = static_cast<std::uint8_t>(TextureSlot(item.state, run.texture.get(), shading == GpuGlyph));
    const auto base = static_cast<std::uint32_t>(vertices.size());
    const std::span<const UiVertex> corners = mesh.Vertices().first(vertexEnd).subspan(run.firstVertex);
    for (const UiVertex& vertex : corners) {
        // Vertices are stored in the root's space with the tint multiplied in, which lets items of
        // different pose and colour share a draw.
        vertices.push_back({Vec3(item.toRoot * Vec4(vertex.position, 1)),
                            vertex.color * item.tint,
                            Vec4(vertex.uv, vertex.uv2),
                            vertex.params,
                            vertex.radii,
                            shading,
                            slot,
                            {}});
    }
    const int firstIndex = CountOf(indices);
    for (const std::uint32_t index : mesh.Indices().first(indexEnd).subspan(run.firstIndex)) {
        // Mesh indices count from the start of the mesh, not of the run. With a base of 100 and a
        // run beginning at vertex 4, index 6 becomes 102.
        indices.push_back(base + index - run.firstVertex);
    }
    const Rect solid = shading == GpuShape ? SolidPartOf(item, corners) : Rect{};
    // The slot doubles as the number of picture slots read, as pictures fill the slots from 1 up.
    // It is 0 for glyphs and for runs without a texture.
    pieces.push_back({item.bounds, solid, firstIndex, CountOf(indices), {shading == GpuGlyph, slot}});
    ++batches.back().pieceCount;
}

Rect CanvasBatcher::SolidPartOf(const Item& item, std::span<const UiVertex> boxes) const {
    const Material* material = item.state.material;
    const bool isPlain = !material || material == uiMaterials::Default().get();
    const bool isUpright = std::abs(item.toRoot[0].y) + std::abs(item.toRoot[1].x) < 1e-4f && !LeavesPlane(item.toRoot);
    // A mask needs everything that lies between its two ends.
    if (hasMasks || !isPlain || !isUpright || item.tint.a < 1) {
        return {};
    }
    Rect largest;
    // Takes the vertices four at a time, one quad for each box. Only the largest solid part is
    // kept, not a union, so the result may hide less than the boxes do together.
    for (std::size_t first = 0; first + 4 <= boxes.size(); first += 4) {
        // Qualified, because the member of the same name would otherwise hide the free function.
        const Rect solid = tramvik::SolidPartOf(boxes.subspan(first).first<4>());
        largest = solid.width * solid.height > largest.width * largest.height ? solid : largest;
    }
    const Rect solid = BoxInRoot(item.toRoot, largest);
    const std::optional<Clip>& clip = item.state.clip;
    return clip ? solid.Intersection(clip->bounds).Intersection(WithinCorners(clip->rounded, clip->radius)) : solid;
}

int CanvasBatcher::TextureSlot(const DrawState& state, const Texture* texture, bool holdsGlyphs) {
    const bool alone = texture && !holdsGlyphs && IsDrawnAlone(*texture);
    // Gives the slot this texture has or could take in a batch, or -1. Glyphs have slot 0 to
    // themselves and pictures share 1 to 3, so a second glyph texture or a fourth picture does not
    // fit.
    const auto slotIn = [&](const Batch& batch) {
        if (alone || batch.isExclusive) {
            return batch.textures[1] == texture ? 1 : -1;
        }
        for (int slot = holdsGlyphs ? 0 : 1; slot < (holdsGlyphs ? 1 : MaxTextures); ++slot) {
            if (const Texture* taken = batch.textures[static_cast<std::size_t>(slot)]; !taken || taken == texture) {
                return slot;
            }
        }
        return -1;
    };
    // Only the last batch is considered; joining an earlier one would draw the run beneath what
    // lies between. A run without a texture needs no slot and joins even an exclusive batch.
    if (batches.empty() || batches.back().state != state || (texture && slotIn(batches.back()) < 0)) {
        batches.push_back({.state = state,
                           .textures = {nullptr, alone ? texture : nullptr},
                           .isExclusive = alone,
                           .firstPiece = pieces.size()});
    }
    if (!texture) {
        return 0;
    }
    // Cannot fail here: a new batch is either empty or, if exclusive, already holds the texture in
    // slot 1.
    const int slot = slotIn(batches.back());
    batches.back().textures[static_cast<std::size_t>(slot)] = texture;
    return slot;
}

bool CanvasBatcher::Hides(int batchIndex, const Rect& area) const {
    const std::span<const Piece> pieces = PiecesIn(batches.at(static_cast<std::size_t>(batchIndex)), area);
    // `PiecesIn` begins with the covering piece if there is one, so looking at the first is
    // enough.
    return !pieces.empty() && Contains(pieces.front().solid, area);
}

std::span<const CanvasBatcher::Piece> CanvasBatcher::PiecesIn(const Batch& batch, const Rect& area) const {
    const auto all = std::span(pieces).subspan(batch.firstPiece, batch.pieceCount);
    // Goes backwards to find the topmost piece that covers the area; everything before it is left
    // out.
    for (std::size_t piece = all.size(); piece-- > 0;) {
        if (Contains(all[piece].solid, area)) {
            return all.subspan(piece);
        }
    }
    return all;
}

void CanvasBatcher::Draw(int batchIndex, DrawCommand common, const Rect& area) {
    const Batch& batch = batches.at(static_cast<std::size_t>(batchIndex));
    const DrawState& state = batch.state;
    SetProperties(batch);
    common.geometry = &geometry;
    common.material = state.material ? state.material : uiMaterials::Default().get();
    common.properties = &properties;
    common.textures = batch.textures;
    common.stencil = {state.stencilMode, state.stencilLevel};
    common.writeColor = !WritesStencil(state.stencilMode);
    // Zero marks that no range has been started, which makes the first overlapping piece begin one
    // below.
    common.indexCount = 0;

    TextureUse textures;
    float areaSoFar = 0;
    for (const Piece& piece : PiecesIn(batch, area)) {
        if (!area.Overlaps(piece.bounds)) {
            continue;
        }
        const Rect shown = area.Intersection(piece.bounds);
        const float pieceArea = shown.width * shown.height;
        const int joined = textures.With(piece.textures).Count();
        // Area times slots read for nothing, on both sides of the join. Glyphs over 60,000 units
        // followed by a picture over 50,000 make each read the other's slot: 110,000 in all, above
        // the limit, so the draw is split.
        const float readInVain = areaSoFar * static_cast<float>(joined - textures.Count()) +
                                 pieceArea * static_cast<float>(joined - piece.textures.Count());
        if (common.indexCount == 0 || readInVain > AreaWorthADraw ||
            piece.firstIndex > common.firstIndex + common.indexCount + IndicesWorthADraw) {
            DrawReading(common, textures);
            common.firstIndex = piece.firstIndex;
            textures = {};
            areaSoFar = 0;
        }
        // Stretches the range over any skipped pieces in between. These lie outside the area, so
        // their textures need not be counted.
        common.indexCount = piece.endIndex - common.firstIndex;
        textures = textures.With(piece.textures);
        areaSoFar += pieceArea;
    }
    DrawReading(common, textures);
}

void CanvasBatcher::DrawReading(const DrawCommand& command, TextureUse textures) {
    static const KeywordMask slotKeywords[MaxTextures] = {KeywordBit("_UI_TEXTURE0"), KeywordBit("_UI_TEXTURE1"),
                                                          KeywordBit("_UI_TEXTURE2"), KeywordBit("_UI_TEXTURE3")};
    for (int slot = 0; slot < MaxTextures; ++slot) {
        // Slot 0 depends on glyphs alone. For pictures every slot up to the highest is switched
        // on, which is why `TextureUse::With` takes the maximum and not the sum.
        properties.SetKeywords(slotKeywords[slot], slot == 0 ? textures.glyphs : slot <= textures.pictures);
    }
    graphics::Draw(command);
}

void CanvasBatcher::SetProperties(const Batch& batch) {
    static const PropertyId clipBounds("_ClipBounds");
    static const PropertyId clipRounded("_ClipRounded");
    static const PropertyId clipRadius("_ClipRadius");
    static const PropertyId pixelsAUnitId("_PixelsAUnit");
    static const KeywordMask stencil = KeywordBit("_UI_STENCIL");

    // With less, the shader's estimate would fade the inside too on a small screen.
    constexpr float LeastRadius = 4;
    const Clip clip = batch.state.clip.value_or(Clip{Anywhere, Anywhere});
    const float radius = std::max(clip.radius, LeastRadius);
    // Without a corner radius, the rounded rectangle is made so large that the bounds alone do the
    // clipping.
    const Rect rounded = clip.radius > 0 ? clip.rounded : Anywhere;
    properties.SetKeywords(stencil, WritesStencil(batch.state.stencilMode));
    properties.SetVector(clipBounds, {clip.bounds.Center(), clip.bounds.Size() / 2.f});
    // Passed as centre and half size, less the radius: 200x100 with a radius of 10 gives (90, 40),
    // the reach of the corners' centres.
    properties.SetVector(clipRounded, {rounded.Center(), rounded.Size() / 2.f - radius});
    properties.SetVector(clipRadius, {radius, 1 / radius, 0, 0});
    properties.SetFloat(pixelsAUnitId, pixelsAUnit);
}

void CanvasBatcher::WarmUp() {
    constexpr int Side = Texture::MipmapGrid;
    // All three corners are the same vertex, so the triangle has no area and leaves the target as
    // it was.
    constexpr std::uint32_t Corners[] = {0, 0, 0};
    const TexturePtr glyphs = Texture::Create(Bitmap(Side, Side, PixelFormat::Red));
    const TexturePtr atlas = Texture::Create(Bitmap(Side, Side), FilterMode::Trilinear);
    const RenderTexturePtr preview = RenderTexture::Create({Side + 1, Side + 1});

    // A batcher of its own, so that no canvas's geometry or properties are touched.
    CanvasBatcher batcher;
    batcher.geometry.Set(std::vector<GpuVertex>(1), Corners);
    const auto drawNothing = [&](const Texture& picture, TextureUse use) {
        const Texture* const textures[] = {glyphs.get(), &picture, &picture};
        batcher.DrawReading({.geometry = &batcher.geometry,
                             .material = uiMaterials::Default().get(),
                             .properties = &batcher.properties,
                             .textures = textures},
                            use);
    };
    // A picture drawn alone sits in slot 1 of its batch without glyphs, hence this one
    // combination.
    drawNothing(*preview, {false, 1});
    // The atlas is trilinear, as textures that share a batch may be. With and without glyphs, no,
    // one or two pictures make six draws.
    for (const int pictures : {0, 1, 2}) {
        drawNothing(*atlas, {false, pictures});
        drawNothing(*atlas, {true, pictures});
    }
}

} // namespace tramvik
