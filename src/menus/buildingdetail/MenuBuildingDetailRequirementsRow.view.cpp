/*
 * Lays out one requirement row in order: the icon tile, the name with the amount, the ways to get
 * the item, and the tick. It only stores handles, as RepaintProgress fills in the content and
 * decides what is visible.
 */
#include "menus/buildingdetail/MenuBuildingDetailRequirementsRow.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "ui/ads/AdButton.h"
#include "ui/guidance/GoToButton.h"
#include "ui/widgets/abtesting/AbTestingAdjustablePayHcButton.h"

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
    need.label = words.Label("Amount", theme::Strong.Left());

    // Slim, so that all three leave room for the name on a narrow screen.
    const auto slim = [](const kit::Node& button) { return button.Pad(12, 0).MinWidth(112); };
    need.adButton = slim(row.Part<CAdButton>("Ad", theme::SmallButtonHeight));
    // RepaintProgress toggles the pay button's parent, so the button needs a slot of its own;
    // placed straight in the row, it would take the whole row with it when hidden.
    const auto pay = row.Box("PaySlot", kit::Stretch::None).Part<CAbTestingAdjustablePayHcButton>("PayOne");
    slim(pay["Pay"]);
    need.payButton = pay;
    need.goToButton = slim(row.Part<CGoToButton>("GoTo"));

    const auto met = row.Box("Met", kit::Stretch::None).Size(44, 44).Paint(theme::Confirm, theme::Round);
    met.Icon("Sign", 30, Symbol::Check);
    need.statusIconPositive = met;
    // The alert sits on the tile's corner, so unlike the tick it takes no room in the row.
    const auto missing = tile.Box("Missing").Size(32, 32).At(anchor::TopRight, {8, 4});
    missing.Paint(theme::Danger, theme::Round).Icon("Sign", 22, Symbol::Alert);
    need.statusIconNegative = missing;
    return need;
}

} // namespace tramvik
