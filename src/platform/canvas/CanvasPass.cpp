/*
 * Draws the root canvases of one camera, or of the overlay, by way of a kept picture for each.
 * `Gather` updates the canvases and sorts their batches into `queue`; `DrawMoving` takes moving
 * canvases off its front and draws them directly; `Refresh` repaints what changed among the rest,
 * and the picture is presented over the result. `shown` and `queue` are scratch lists shared by
 * all layers, so they describe the latest gathering only. Under a hold these steps are skipped,
 * provided that the picture is complete and fits the target.
 */
#include "platform/canvas/CanvasPass.h"

#include "platform/base/ProcessState.h"
#include "platform/canvas/CanvasBatcher.h"
#include "platform/render/Camera.h"
#include "platform/render/RenderTexture.h"
#include "platform/scene/FrameLoop.h"

#include <algorithm>
#include <ranges>
#include <tuple>

namespace tramvik {

namespace {

// A hold lasts for the frame's own rendering only, so that a picture taken between frames is up to date.
bool isHoldAskedFor = false;
bool isPictureHeld = false;
// The request is taken as the flag is set, so it serves one frame; one made after this hook has
// run waits for the next.
const FrameHook beginHold(FramePhase::Render, [] { isPictureHeld = std::exchange(isHoldAskedFor, false); }, -1);
const FrameHook endHold(FramePhase::Render, [] { isPictureHeld = false; }, 1);

const ResetHook resetCanvasLayers([] {
    CanvasPass::Install().DropLayers();
    isHoldAskedFor = false;
});

/// Without a camera: over everything.
bool IsDrawnBy(const Canvas& canvas, const Camera* camera) {
    return canvas.GetCamera() == camera && (!camera || camera->cullingMask.Contains(canvas.Object().GetLayer()));
}

/// Between a screen-filling canvas's local space and pixels.
struct PixelMapping {
    explicit PixelMapping(const Canvas& canvas)
        : origin(canvas.GetRectTransform().LocalRect().Min()), scale(canvas.ScaleFactor()) {}

    // With an origin of (-960, -540) and a scale of 2, the local point (-950, -530) lands on pixel
    // (20, 20).
    Rect ToPixels(const Rect& local) const {
        return Rect::FromMinMax((local.Min() - origin) * scale, (local.Max() - origin) * scale);
    }
    Rect ToLocal(const Rect& pixels) const {
        return Rect::FromMinMax(pixels.Min() / scale + origin, pixels.Max() / scale + origin);
    }

    Vec2 origin;
    float scale;
};

} // namespace

CanvasPass& CanvasPass::Install() {
    static CanvasPass pass;
    return pass;
}

void CanvasPass::WarmUp() {
    if (graphics::IsDrawing()) {
        graphics::SetTarget(RenderTexture::Create({.depthBits = 24}));
        CanvasBatcher::WarmUp();
        graphics::SetTarget(nullptr);
    }
}

void CanvasPass::HoldPicture() {
    isHoldAskedFor = true;
}

void CanvasPass::Gather(const Camera* camera) {
    shown.clear();
    queue.clear();
    if (std::ranges::none_of(Canvas::Roots(), [&](const Canvas* canvas) { return IsDrawnBy(*canvas, camera); })) {
        return;
    }

    // A picture may be asked for between two frames.
    Canvas::UpdateAll();
    for (Canvas* canvas : Canvas::Roots()) {
        if (!IsDrawnBy(*canvas, camera)) {
            continue;
        }
        shown.push_back({canvas, canvas->ScaleFactor()});
        CanvasBatcher& batcher = canvas->Batcher();
        batcher.Update(*canvas);
        for (int batch = 0; batch < batcher.BatchCount(); ++batch) {
            queue.push_back({batcher.SortingOrderOf(batch), queue.size(), canvas, batch});
        }
    }
    // Equal sorting orders keep the order of gathering: batches with orders 0, 5, 0 are drawn
    // first, third, second.
    std::ranges::sort(queue, {},
                      [](const QueuedBatch& entry) { return std::tuple(entry.sortingOrder, entry.sequence); });
}

void CanvasPass::DrawThroughLayer(Camera* camera) {
    if (!graphics::IsDrawing()) {
        return;
    }
    ScreenLayer& layer = LayerOf(camera);
    const bool canWait = isPictureHeld || graphics::IsFrameSpared();
    if (!canWait || !layer.isComplete || !layer.picture.IsPreparedFor(graphics::TargetSize())) {
        Gather(camera);
        // Must precede `Refresh`, since it removes what it drew from both lists. The picture then
        // lacks those canvases, so the next frame cannot reuse it even under a hold.
        layer.isComplete = !DrawMoving();
        Refresh(layer);
    }
    if (!layer.contents.empty()) {
        layer.picture.Present(camera ? camera->targetTexture : nullptr);
    }
}

bool CanvasPass::DrawMoving() {
    bool isAnyDrawn = false;
    while (!queue.empty() && !graphics::IsScreenAtRest()) {
        Canvas* canvas = queue.front().canvas;
        const auto isOwn = [canvas](const auto& entry) { return entry.canvas == canvas; };
        // A canvas is drawn whole only if its batches all lie together at the front: A A B B
        // passes, while A A B A stops the loop, as B belongs in between.
        if (!canvas->Batcher().IsMoving() || !std::ranges::is_partitioned(queue, isOwn)) {
            break;
        }
        isAnyDrawn = true;
        const auto end = std::ranges::partition_point(queue, isOwn);
        DrawBatches({queue.begin(), end}, Rect::FromMinMax({0, 0}, graphics::TargetSize()));
        queue.erase(queue.begin(), end);
        std::erase_if(shown, isOwn);
    }
    return isAnyDrawn;
}

void CanvasPass::DrawBatches(std::span<const QueuedBatch> batches, const Rect& area) const {
    const auto localArea = [&area](const Canvas& canvas) { return PixelMapping(canvas).ToLocal(area.Expanded(1)); };
    const auto hidesOthers = [&](const QueuedBatch& entry) {
        return entry.canvas->Batcher().Hides(entry.batch, localArea(*entry.canvas));
    };
    const auto last = std::ranges::find_if(batches | std::views::reverse, hidesOthers);
    // Counts from the front: if the third of five batches hides the area, two lie in front of it,
    // so three are drawn. If none hides it, 5 + 1 is limited to 5.
    const auto shownCount = std::min(batches.size(), static_cast<std::size_t>(last - batches.rbegin()) + 1);
    for (const QueuedBatch& entry : batches.last(shownCount)) {
        const DrawCommand common{.objectToWorld = entry.canvas->GetTransform().LocalToWorld(), .scissor = area};
        entry.canvas->Batcher().Draw(entry.batch, common, localArea(*entry.canvas));
    }
}

void CanvasPass::Refresh(ScreenLayer& layer) {
    if (queue.empty()) {
        layer.contents.clear();
        return;
    }

    layer.picture.Prepare(graphics::TargetSize());
    // A canvas that appeared, left or changed its scale makes all the kept pixels doubtful. One
    // that was drawn directly for a while comes back this way too.
    if (layer.contents != shown) {
        layer.contents = shown;
        layer.picture.InvalidateAll();
    }
    for (const ShownCanvas& entry : shown) {
        const PixelMapping mapping(*entry.canvas);
        for (const Rect& area : entry.canvas->Batcher().ChangedAreas()) {
            layer.picture.Invalidate(mapping.ToPixels(area));
        }
    }
    if (layer.picture.NeedsRepaint()) {
        Repaint(layer.picture);
    }
}

CanvasPass::ScreenLayer& CanvasPass::LayerOf(Camera* camera) {
    // Layers of destroyed cameras go first; their references would otherwise read as null below
    // and pass for the overlay's.
    layers.remove_if([](const ScreenLayer& layer) { return layer.camera && !*layer.camera; });
    for (ScreenLayer& layer : layers) {
        if ((layer.camera ? layer.camera->Get() : nullptr) == camera) {
            return layer;
        }
    }
    ScreenLayer& layer = layers.emplace_back();
    if (camera) {
        layer.camera = camera;
    }
    return layer;
}

void CanvasPass::Repaint(CanvasLayer& layer) {
    for (const ShownCanvas& entry : shown) {
        const PixelMapping mapping(*entry.canvas);
        entry.canvas->Batcher().ForEachCoveredArea([&](const Rect& area) { layer.Cover(mapping.ToPixels(area)); });
    }
    layer.Repaint([this](const Rect& area) { DrawBatches(queue, area); });
}

} // namespace tramvik
