#include "core/screens/WaitingScreen.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

CWaitingScreen& CWaitingScreen::Build(GameObject& root) {
    auto& screen = root.Add<CWaitingScreen>();
    screen.canvasGroup = root.Add<CanvasGroup>();
    kit::Scrim(root);

    constexpr int blades = 3;
    constexpr Vec2 bladeSize{40, 78};
    const auto disc = kit::Node(root).Box("Disc").Size(208, 208).At(anchor::Center).Paint(theme::Panel, theme::Round);
    const auto propeller = disc.Box("Propeller").Size(bladeSize).At(anchor::Center);
    for (int i = 0; i < blades; ++i) {
        const auto blade =
            propeller.Box("Blade").Size(bladeSize).At(anchor::Center).Paint(theme::Navigate, theme::Round);
        blade.GetRectTransform().SetPivot({0.5f, -0.08f});
        blade.GetRectTransform().SetLocalRotation(Euler({0, 0, 360.0f * static_cast<float>(i) / blades}));
    }
    propeller.Box("Hub").Size(36, 36).At(anchor::Center).Paint(theme::Spend, theme::Round);
    screen.propeller = propeller.GetRectTransform();
    return screen;
}

} // namespace tramvik
