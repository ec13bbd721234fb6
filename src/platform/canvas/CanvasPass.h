#pragma once

#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasLayer.h"
#include "platform/render/RenderPass.h"

#include <list>

namespace tramvik {

/// Draws every root canvas after its camera, or at the end of the frame.
class CanvasPass final : public RenderPass {
public:
    /// The one pass, which exists from the first call on.
    static CanvasPass& Install();

    void DrawAfterCamera(Camera& camera) override { DrawThroughLayer(&camera); }
    void DrawOverlay() override { DrawThroughLayer(nullptr); }

    /// Has the driver compile what menus are drawn with, which would else stall their first frames.
    static void WarmUp();

    /// Lets this frame show the screen's canvases as the last one did. A frame that has built a menu passes the
    /// painting on to the next, and the menu's pictures get done meanwhile.
    static void HoldPicture();

    /// Frees the kept pictures; the next frame paints them afresh.
    void DropLayers() { layers.clear(); }

private:
    struct ShownCanvas {
        Ref<Canvas> canvas;
        float scaleFactor;

        bool operator==(const ShownCanvas&) const = default;
    };

    /// The overlay's, or one camera's.
    struct ScreenLayer {
        std::optional<Ref<Camera>> camera;
        std::vector<ShownCanvas> contents;
        CanvasLayer picture;
        /// False when the last frame drew some canvases past the picture.
        bool isComplete = false;
    };

    struct QueuedBatch {
        int sortingOrder;
        std::size_t sequence;
        Canvas* canvas;
        int batch;
    };

    /// Updates the canvases that are to be drawn now, and puts their batches in order.
    void Gather(const Camera* camera);
    void DrawThroughLayer(Camera* camera);
    /// Draws the hindmost canvases straight onto the target for as long as they move, such as the tags over a map that
    /// is panned: a picture of them would last for one frame only. Those in front stay in the queue. False if none
    /// moves.
    bool DrawMoving();
    void DrawBatches(std::span<const QueuedBatch> batches, const Rect& area) const;
    ScreenLayer& LayerOf(Camera* camera);
    /// Brings the picture up to date with what has been gathered.
    void Refresh(ScreenLayer& layer);
    void Repaint(CanvasLayer& layer);

    std::vector<ShownCanvas> shown;
    std::vector<QueuedBatch> queue;
    std::list<ScreenLayer> layers;
};

} // namespace tramvik
