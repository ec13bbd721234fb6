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
        kit::Node(root).Row(12).Pad(12, theme::GapSmall).MinHeight(92).Paint(theme::Panel, theme::InsetCorner);
    const auto tile = row.Box("Tile", kit::Stretch::None).Size(76, 76).Paint(theme::White, theme::InsetCorner);
    need.tile = tile;
    need.icon = tile.Icon("Icon", 64).At(anchor::Center);
    const auto words = row.Column("Words", 0).Align(anchor::Left).Grow();
    need.name = words.Label("Name", theme::Caption.Left());

    // Under the name, which three buttons would leave no room on a narrow screen.
    const auto ways = words.Row("Ways", 12);
    need.label = ways.Label("Amount", theme::Strong.Left()).Grow();
    need.adButton = ways.Part<CAdButton>("Ad", theme::SmallButtonHeight);
    need.payButton = ways.Box("PaySlot", kit::Stretch::None).Part<CAbTestingAdjustablePayHcButton>("PayOne");
    need.goToButton = ways.Part<CGoToButton>("GoTo");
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
