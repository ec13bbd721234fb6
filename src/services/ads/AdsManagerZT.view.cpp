#include "services/ads/AdsManagerZT.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Canvas.h"
#include "services/ads/EditorAdsBehaviour.h"

namespace tramvik {

CAdsManagerZT& CAdsManagerZT::Build(GameObject& root) {
    constexpr int AboveAllMenus = 30'000;

    auto& manager = root.Add<CAdsManagerZT>();
    const kit::Node screen = Canvas::Create("AdsCanvas", &root, AboveAllMenus).Object();
    const auto overlay = kit::Scrim(screen, "AdProcessing");
    overlay.Icon("Icon", theme::IconHuge, "🎬").At(anchor::Center);
    manager.adProcessingOverlay = overlay.Hidden();
    manager.editorAdsBehaviour = screen.Part<CEditorAdsBehaviour>("EditorAds");
    return manager;
}

} // namespace tramvik
