#include "core/screens/UiLoadingScreen.h"

#include "art/kit/Kit.h"
#include "core/screens/TitlePicture.h"
#include "core/screens/UiLoadingScreenGraphicsPromo.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Slider.h"

namespace tramvik {

CUiLoadingScreen& CUiLoadingScreen::Build(GameObject& root) {
    auto& screen = root.Add<CUiLoadingScreen>();
    const auto cover = kit::Node(root).Box("Cover").Fill();
    screen.canvasGroup = cover.Add<CanvasGroup>();

    BuildTitleSky(cover);
    screen.defaultGraphics = BuildTitlePicture(cover);
    screen.promoGraphics = cover.Part<CUiLoadingScreenGraphicsPromo>("Promotion");

    const auto footer = BuildTitleFooter(cover);
    screen.labelText = footer["Status"];
    screen.progressSlider = footer["Progress"];
    screen.progressText = footer["Progress"]["Text"];
    return screen;
}

} // namespace tramvik
