#include "menus/unlocks/MenuNewRegion.h"

#include "art/kit/Confetti.h"
#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/particles/CanvasParticles.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration newRegionMenu(EWorldMenuId::NewRegion,
                                      Template<CMenuNewRegion>("NewRegion", &CMenuNewRegion::Build));

CMenuNewRegion& CMenuNewRegion::Build(GameObject& root) {
    auto& menu = root.Add<CMenuNewRegion>();
    // It has no time at rest, so both transitions hold it in full view for most of their length.
    auto& transition = menu.AddStrategy(CMenuStrategyScaleBlend());
    const Curve unscaled = Curve::Linear({{0, 1}, {1, 1}});
    const Curve quickFade = Curve::Linear({{0, 0}, {0.2f, 1}, {1, 1}});
    transition.openAnim = {unscaled, quickFade, 2};
    transition.closeAnim = {unscaled, quickFade, 2};

    constexpr float MedallionSize = 320;
    const kit::Node screen(root);
    const auto shine = screen.Box("Shine").Size(0, 0).At(anchor::Top, {0, -200});
    menu.rays = kit::Rays(shine, 2600, theme::Sand.WithAlpha(0.85f)).Add<CTweener>(tweenAssets::SwingIn(), false);
    menu.confetti = kit::Confetti(shine, 140, 1.5f);

    const auto banner = screen.Column("Banner", 0).Size(1120, 260).At(anchor::Top, {0, -270});
    banner.Pad({.top = 68}).Align(anchor::Top);
    banner.Paint({.corners = theme::WindowCorner,
                  .top = theme::Lighter(theme::Spend, 0.25f),
                  .bottom = theme::Spend,
                  .borderWidth = 10,
                  .shadowColor = theme::Shadow,
                  .shadowOffset = {0, -12},
                  .shadowBlur = 40});
    banner.Label("Title", theme::OnScene(theme::Heading), "NewRegion.Title");
    menu.regionName = banner.Label("Name", theme::OnScene(theme::Display.Sized(96)));

    const auto medallion = screen.Box("Medallion").Size(Vec2(MedallionSize)).At(anchor::Top, {0, -16});
    medallion.Paint({.corners = theme::Round,
                     .top = theme::Sky,
                     .bottom = theme::White,
                     .borderWidth = 14,
                     .borderColor = theme::Spend,
                     .shadowColor = theme::Shadow,
                     .shadowOffset = {0, -10},
                     .shadowBlur = 24});
    menu.regionPicture = medallion.Icon("Picture", MedallionSize * 0.64f).At(anchor::Center);
    return menu;
}

} // namespace tramvik
