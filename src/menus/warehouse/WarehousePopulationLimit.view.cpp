/*
 * Builds a centred column with the population pill and the warning badge under it.
 */
#include "menus/warehouse/WarehousePopulationLimit.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"

namespace tramvik {

CWarehousePopulationLimit& CWarehousePopulationLimit::Build(GameObject& root) {
    auto& limit = root.Add<CWarehousePopulationLimit>();
    const auto column = kit::Node(root).Column(theme::GapSmall).Align(anchor::Center);
    // This group is for the whole column, so SetVisible acts on pill and badge together, while the
    // badge gets a group of its own for Set.
    limit.canvasGroup = column.Add<CanvasGroup>();
    limit.text = kit::Pill(column, "Population", "👥")["Text"];
    limit.insufficientColor = theme::Danger;
    limit.insufficientTextCG =
        kit::Badge(column, "Insufficient", theme::Danger, "WarehouseMenu.PopulationTooLow").Add<CanvasGroup>();
    return limit;
}

} // namespace tramvik
