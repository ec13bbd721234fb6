#include "core/screens/UiCameraEffectNarrowScreen.h"

#include "art/kit/Kit.h"

namespace tramvik {

CUiCameraEffectNarrowScreen& CUiCameraEffectNarrowScreen::Build(GameObject& root) {
    auto& screen = root.Add<CUiCameraEffectNarrowScreen>();
    screen.topBlock = kit::Node(root).Box("Top").Dock(anchor::Top, BarHeight).Paint(Color::Black);
    screen.bottomBlock = kit::Node(root).Box("Bottom").Dock(anchor::Bottom, BarHeight).Paint(Color::Black);
    return screen;
}

} // namespace tramvik
