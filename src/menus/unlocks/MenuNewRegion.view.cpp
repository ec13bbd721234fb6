#include "menus/unlocks/MenuNewRegion.h"

#include "art/kit/Kit.h"
#include "engine/menus/transitions/CanvasStrategies.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration newRegionMenu(EWorldMenuId::NewRegion,
                                      Template<CMenuNewRegion>("NewRegion", &CMenuNewRegion::Build));

CMenuNewRegion& CMenuNewRegion::Build(GameObject& root) {
    constexpr float FadeSeconds = 2.2f;
    auto& menu = root.Add<CMenuNewRegion>();
    menu.AddStrategy(CMenuStrategyBlend(1 / FadeSeconds));

    const auto banner = kit::Node(root).Row("Banner", theme::GapHuge).Dock(anchor::Top, 220);
    banner.Paint(theme::HudPill, 0).Align(anchor::Center);
    menu.regionPicture = banner.Icon("Picture", theme::IconHuge);
    const auto words = banner.Column("Words", theme::GapSmall).Align(anchor::Center);
    words.Label("Title", theme::OnColor(theme::Heading), "NewRegion.Title");
    menu.regionName = words.Label("Name", theme::OnColor(theme::Display));
    return menu;
}

} // namespace tramvik
