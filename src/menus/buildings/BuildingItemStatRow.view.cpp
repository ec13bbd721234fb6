#include "menus/buildings/BuildingItemStatRow.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/text/Label.h"

namespace tramvik {

CBuildingItemStatRow& CBuildingItemStatRow::Build(GameObject& root) {
    auto& stat = root.Add<CBuildingItemStatRow>();
    const auto row = kit::Node(root).Row(theme::GapSmall).Height(47);
    stat.icon = row.Icon("Icon", theme::IconSmall);
    stat.caption = row.Label("Caption", theme::Caption.Left()).Grow();
    stat.primary = row.Label("Value", theme::Strong);
    stat.secondary = row.Label("Note", theme::Caption);
    stat.divider = row.Box("Divider").Dock(anchor::Bottom, 2).Paint(theme::Panel);
    return stat;
}

} // namespace tramvik
