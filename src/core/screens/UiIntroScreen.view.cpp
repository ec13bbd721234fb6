#include "core/screens/UiIntroScreen.h"

#include "art/kit/Kit.h"
#include "engine/widgets/GradualTextEffect.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CUiIntroScreen& CUiIntroScreen::Build(GameObject& root) {
    auto& screen = root.Add<CUiIntroScreen>();
    const auto title =
        kit::Node(root).Label("Title", theme::OnScene(theme::Title)).Size(1360, 160).At(anchor::Bottom, {0, 120});
    screen.titleCanvas = title.Add<CanvasGroup>();
    screen.titleText = title.Add<CGradualTextEffect>(title.Get<Label>());
    screen.blackScreenCanvas = kit::Node(root).Box("Black").Fill().Paint(Color::Black).Solid().Add<CanvasGroup>();
    return screen;
}

} // namespace tramvik
