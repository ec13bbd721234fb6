/*
 * Builds the manager on the given object, together with a separate canvas that holds the
 * processing overlay and the development provider.
 */
#include "services/ads/AdsManagerZT.h"

#include "art/kit/Kit.h"
#include "core/scenes/CanvasOrder.h"
#include "platform/canvas/Canvas.h"
#include "services/ads/EditorAdsBehaviour.h"

namespace tramvik {

CAdsManagerZT& CAdsManagerZT::Build(GameObject& root) {
    auto& manager = root.Add<CAdsManagerZT>();
    const kit::Node screen = Canvas::Create("AdsCanvas", &root, canvasOrder::Ads).Object();
    const auto overlay = kit::Scrim(screen, "AdProcessing");
    overlay.Icon("Icon", theme::IconHuge, "🎬").At(anchor::Center);
    // Hidden from the start, since a visible overlay makes LastAdFinishTime answer with the
    // future.
    manager.adProcessingOverlay = overlay.Hidden();
    manager.editorAdsBehaviour = screen.Part<CEditorAdsBehaviour>("EditorAds");
    return manager;
}

} // namespace tramvik
