#include "platform/canvas/CanvasBatcher.h"

#include "platform/base/Lists.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/CanvasWalk.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/Mask.h"
#include "platform/canvas/UiMaterials.h"
#include "platform/render/Texture.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr float InvisibleAlpha = 0.002f;

/// The shader's kinds of vertex.
enum GpuShading : std::uint8_t { GpuPlain, GpuSprite, GpuPremultipliedSprite, GpuGlyph, GpuShape };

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
    static constexpr VertexAttribute layout[] = {
        {Type::Float, 3, offsetof(GpuVertex, position)}, {Type::UnitByte, 4, offsetof(GpuVertex, color)},
        {Type::Float, 4, offsetof(GpuVertex, uvs)},      {Type::Float, 4, offsetof(GpuVertex, params)},
        {Type::Float, 4, offsetof(GpuVertex, radii)},    {Type::Byte, 4, offsetof(GpuVertex, shading)},
    };
    return layout;
}

void CanvasBatcher::Update(Canvas& root) {
    items.clear();
    Collect(root.Object(), {});
    const auto order = [](const Item& item) { return std::pair(item.state.sortingOrder, item.sequence); };
    if (!std::ranges::is_sorted(items, {}, order)) {
        std::ranges::sort(items, {}, order);
    }
    if (items != mergedItems) {
        mergedItems = items;
        Merge();
    }
}

void CanvasBatcher::Collect(GameObject& object, Inherited inherited) {
    const RectTransform* rect = FindRect(object);
    if (!rect) {
        CollectChildren(object, inherited);
        return;
    }
    const UiSlots& slots = rect->slots;
    if (const Canvas* canvas = slots.canvas.Get()) {
        if (!canvas->IsEnabled()) {
            return;
        }
        if (canvas->OverridesSorting()) {
            inherited.state = {.sortingOrder = canvas->SortingOrder(), .clip = {}};
        }
    }
    if (const CanvasGroup* group = IfEnabled(slots.group)) {
        inherited.alpha = group->Alpha() * (group->ignoreParentGroups ? 1 : inherited.alpha);
    }

    Graphic* graphic = IfEnabled(slots.graphic);
    const Mask* mask = graphic ? IfEnabled(slots.mask) : nullptr;
    if (graphic && (!mask || mask->showGraphic)) {
        AddGraphic(*graphic, inherited);
    }
    NarrowClip(*rect, inherited);
    if (mask && inherited.alpha > InvisibleAlpha) {
        CollectMasked(object, *graphic, inherited);
    } else {
        CollectChildren(object, inherited);
    }
}

void CanvasBatcher::CollectChildren(GameObject& object, const Inherited& inherited) {
    for (int i = 0; i < object.ChildCount(); ++i) {
        if (GameObject& child = object.Child(i); child.IsActiveSelf()) {
            Collect(child, {ChildToRoot(inherited.toRoot, child.GetTransform()), inherited.alpha, inherited.state});
        }
    }
}

void CanvasBatcher::CollectMasked(GameObject& object, Graphic& stencil, Inherited inherited) {
    DrawState writing = inherited.state;
    writing.stencilMode = Stencil::Mode::Push;
    AddItem(stencil, inherited.toRoot, Color::White, writing);

    inherited.state.stencilMode = Stencil::Mode::Test;
    writing.stencilLevel = ++inherited.state.stencilLevel;
    CollectChildren(object, inherited);

    writing.stencilMode = Stencil::Mode::Pop;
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
    clip->bounds = clip->bounds.Intersection(area);
    if (mask->cornerRadius > 0) {
        const float radius = mask->cornerRadius * glm::length(Vec2(inherited.toRoot[0]));
        clip->rounded = area;
        clip->radius = std::min({radius, area.width / 2, area.height / 2});
    }
}

void CanvasBatcher::AddGraphic(Graphic& graphic, const Inherited& inherited) {
    Color tint = graphic.Tint();
    tint.a *= inherited.alpha;
    if (tint.a * graphic.Alpha() <= InvisibleAlpha) {
        return;
    }
    DrawState state = graphic.maskable ? inherited.state : DrawState{inherited.state.sortingOrder, nullptr, {}};
    state.material = graphic.GetMaterial().get();
    AddItem(graphic, inherited.toRoot, tint, state);
}

void CanvasBatcher::AddItem(Graphic& graphic, const Mat4& toRoot, Color tint, const DrawState& state) {
    const UiMesh& mesh = graphic.GetMesh();
    if (!mesh.IsEmpty() && (!state.clip || state.clip->bounds.Overlaps(BoxInRoot(toRoot, graphic.MeshBounds())))) {
        items.push_back({&mesh, graphic.MeshRevision(), toRoot, tint, state, items.size()});
    }
}

void CanvasBatcher::Merge() {
    ++rebuilds;
    batches.clear();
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
    const std::size_t vertexEnd = isLast ? mesh.Vertices().size() : mesh.Runs()[runIndex + 1].firstVertex;
    const std::size_t indexEnd = isLast ? mesh.Indices().size() : mesh.Runs()[runIndex + 1].firstIndex;

    const GpuShading shading = ShadingOf(run);
    const auto slot = static_cast<std::uint8_t>(TextureSlot(item.state, run.texture.get()));
    const auto base = static_cast<std::uint32_t>(vertices.size());
    for (const UiVertex& vertex : mesh.Vertices().first(vertexEnd).subspan(run.firstVertex)) {
        vertices.push_back({Vec3(item.toRoot * Vec4(vertex.position, 1)),
                            vertex.color * item.tint,
                            Vec4(vertex.uv, vertex.uv2),
                            vertex.params,
                            vertex.radii,
                            shading,
                            slot,
                            {}});
    }
    for (const std::uint32_t index : mesh.Indices().first(indexEnd).subspan(run.firstIndex)) {
        indices.push_back(base + index - run.firstVertex);
    }
    batches.back().indexCount = CountOf(indices) - batches.back().firstIndex;
}

int CanvasBatcher::TextureSlot(const DrawState& state, const Texture* texture) {
    const auto slotIn = [texture](const Batch& batch) { return texture ? IndexOf(batch.textures, texture) : 0; };
    if (batches.empty() || batches.back().state != state ||
        (slotIn(batches.back()) < 0 && batches.back().textureCount == MaxTextures)) {
        batches.push_back({.state = state, .firstIndex = CountOf(indices)});
    }
    Batch& batch = batches.back();
    if (slotIn(batch) < 0) {
        batch.textures[static_cast<std::size_t>(batch.textureCount++)] = texture;
    }
    return slotIn(batch);
}

void CanvasBatcher::Draw(int batchIndex, const Mat4& canvasToWorld, bool depthTest) {
    static const PropertyId clipBounds("_ClipBounds");
    static const PropertyId clipRounded("_ClipRounded");
    static const PropertyId clipRadius("_ClipRadius");

    const Batch& batch = batches.at(static_cast<std::size_t>(batchIndex));
    const DrawState& state = batch.state;
    const bool writesStencil = state.stencilMode == Stencil::Mode::Push || state.stencilMode == Stencil::Mode::Pop;
    properties.SetKeyword("_UI_TEXTURE0", batch.textureCount > 0);
    properties.SetKeyword("_UI_TEXTURE1", batch.textureCount > 1);
    properties.SetKeyword("_UI_TEXTURE2", batch.textureCount > 2);
    properties.SetKeyword("_UI_TEXTURE3", batch.textureCount > 3);
    properties.SetKeyword("_UI_STENCIL", writesStencil);
    properties.SetKeyword("_UI_CLIP", state.clip.has_value());
    if (state.clip) {
        properties.SetVector(clipBounds, {state.clip->bounds.Center(), state.clip->bounds.Size() / 2.f});
        properties.SetVector(clipRounded, {state.clip->rounded.Center(), state.clip->rounded.Size() / 2.f});
        properties.SetFloat(clipRadius, state.clip->radius);
    }
    graphics::Draw({
        .geometry = &geometry,
        .material = state.material ? state.material : uiMaterials::Default().get(),
        .firstIndex = batch.firstIndex,
        .indexCount = batch.indexCount,
        .objectToWorld = canvasToWorld,
        .properties = &properties,
        .textures = std::span(batch.textures).first(static_cast<std::size_t>(batch.textureCount)),
        .stencil = {state.stencilMode, state.stencilLevel},
        .depthTest = depthTest,
        .writeColor = !writesStencil,
    });
}

} // namespace tramvik
