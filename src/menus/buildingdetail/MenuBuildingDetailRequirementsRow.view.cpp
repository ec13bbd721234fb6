#include "menus/buildingdetail/MenuBuildingDetailRequirementsRow.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "ui/abtesting/AbTestingAdjustablePayHcButton.h"
#include "ui/ads/AdButton.h"
#include "ui/guidance/GoToButton.h"

namespace tramvik {

CMenuBuildingDetailRequirementsRow& CMenuBuildingDetailRequirementsRow::Build(GameObject& root) {
    auto& need = root.Add<CMenuBuildingDetailRequirementsRow>();
    const auto row =
        kit::Node(root).Row(12).Pad(12, theme::GapSmall).Height(92).Paint(theme::Panel, theme::InsetCorner);
    const auto tile = row.Box("Tile", kit::Stretch::None).Size(76, 76).Paint(theme::White, theme::InsetCorner);
    need.tile = tile;
    need.icon = tile.Icon("Icon", 64).At(anchor::Center);
    const auto words = row.Column("Words", 0).Align(anchor::Left).Grow();
    need.name = words.Label("Name", theme::Caption.Left());
    need.label = words.Label("Amount", theme::Strong.Left());

    need.adButton = row.Part<CAdButton>("Ad", theme::SmallButtonHeight);
    need.payButton = row.Box("PaySlot", kit::Stretch::None).Part<CAbTestingAdjustablePayHcButton>("PayOne");
    need.goToButton = row.Part<CGoToButton>("GoTo");
    const auto addStatus = [&](const char* name, Color color, Symbol symbol) {
        const auto dot = row.Box(name, kit::Stretch::None).Size(44, 44).Paint(color, theme::Round);
        dot.Icon("Sign", 30, symbol).At(anchor::Center);
        return dot;
    };
    need.statusIconPositive = addStatus("Met", theme::Confirm, Symbol::Check);
    need.statusIconNegative = addStatus("Missing", theme::Danger, Symbol::Alert);
    return need;
}

} // namespace tramvik
