#include "menus/unlocks/MenuNewRegion.h"

#include "art/kit/Kit.h"
#include "engine/menus/transitions/MenuStrategyScaleBlend.h"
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

    const auto banner = kit::Node(root).Row("Banner", theme::GapHuge).Dock(anchor::Top, 220);
    banner.Paint(theme::HudPill, 0).Align(anchor::Center);
    menu.regionPicture = banner.Icon("Picture", theme::IconHuge);
    const auto words = banner.Column("Words", theme::GapSmall).Align(anchor::Center);
    words.Label("Title", theme::OnColor(theme::Heading), "NewRegion.Title");
    menu.regionName = words.Label("Name", theme::OnColor(theme::Display));
    return menu;
}

} // namespace tramvik
