#include "core/screens/ConnectionScreen.h"

#include "art/kit/Kit.h"
#include "core/screens/TitlePicture.h"
#include "platform/canvas/controls/Slider.h"

namespace tramvik {

CConnectionScreen& CConnectionScreen::Build(GameObject& root) {
    auto& screen = root.Add<CConnectionScreen>();
    BuildTitleSky(root);
    BuildTitlePicture(root);

    const auto footer = BuildTitleFooter(root);
    screen.loadingText = footer["Status"];
    screen.progressSlider = footer["Progress"];
    screen.downloadProgress = footer["Progress"]["Text"];
    return screen;
}

} // namespace tramvik
