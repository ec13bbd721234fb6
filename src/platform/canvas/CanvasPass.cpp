#include "platform/canvas/CanvasPass.h"

#include "platform/canvas/CanvasBatcher.h"
#include "platform/render/Camera.h"

#include <algorithm>
#include <tuple>

namespace tramvik {

namespace {

bool IsDrawnBy(const Canvas& canvas, CanvasMode mode, const Camera* camera) {
    if (canvas.Mode() != mode) {
        return false;
    }
    return !camera || (camera->cullingMask.Contains(canvas.Object().GetLayer()) &&
                       (mode == CanvasMode::World || canvas.GetCamera() == camera));
}

} // namespace

void CanvasPass::Install() {
    static CanvasPass pass;
}

void CanvasPass::DrawCanvases(CanvasMode mode, const Camera* camera) {
    if (!graphics::IsDrawing()) {
        return;
    }
    // A picture may be asked for between two frames.
    Canvas::UpdateAll();

    queue.clear();
    for (Canvas* canvas : Canvas::Roots()) {
        if (!IsDrawnBy(*canvas, mode, camera)) {
            continue;
        }
        CanvasBatcher& batcher = canvas->Batcher();
        batcher.Update(*canvas);
        const float nearness =
            mode == CanvasMode::World ? -camera->WorldToViewportPoint(canvas->GetTransform().Position()).z : 0;
        for (int batch = 0; batch < batcher.BatchCount(); ++batch) {
            queue.push_back({batcher.SortingOrderOf(batch), nearness, queue.size(), canvas, batch});
        }
    }
    std::ranges::sort(queue, {}, [](const QueuedBatch& entry) {
        return std::tuple(entry.sortingOrder, entry.nearness, entry.sequence);
    });
    for (const QueuedBatch& entry : queue) {
        const Mat4& canvasToWorld = entry.canvas->GetTransform().LocalToWorld();
        entry.canvas->Batcher().Draw(entry.batch, canvasToWorld, mode == CanvasMode::World);
    }
}

} // namespace tramvik
