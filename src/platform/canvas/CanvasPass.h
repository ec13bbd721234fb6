#pragma once

#include "platform/canvas/Canvas.h"
#include "platform/render/RenderPass.h"

namespace tramvik {

/// Draws every root canvas at the point of the frame that its mode asks for.
class CanvasPass final : public RenderPass {
public:
    /// Makes sure that the one pass exists.
    static void Install();

    void DrawInCamera(Camera& camera) override { DrawCanvases(CanvasMode::World, &camera); }
    void DrawAfterCamera(Camera& camera) override { DrawCanvases(CanvasMode::Camera, &camera); }
    void DrawOverlay() override { DrawCanvases(CanvasMode::Overlay, nullptr); }

private:
    struct QueuedBatch {
        int sortingOrder;
        /// Negated, so that far canvases come first.
        float nearness;
        std::size_t sequence;
        Canvas* canvas;
        int batch;
    };

    void DrawCanvases(CanvasMode mode, const Camera* camera);

    std::vector<QueuedBatch> queue;
};

} // namespace tramvik
