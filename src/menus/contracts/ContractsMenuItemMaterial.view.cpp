#include "menus/contracts/ContractsMenuItemMaterial.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/UiPlusIcon.h"

namespace tramvik {

CContractsMenuItemMaterial& CContractsMenuItemMaterial::Build(GameObject& root, GameObject& bar) {
    auto& item = root.Add<CContractsMenuItemMaterial>();
    const auto row = kit::Node(root).Row(theme::Gap);
    const auto tile =
        row.Box("GetMaterial").Size(theme::IconLarge, theme::IconLarge).Paint(theme::Panel, theme::ButtonCorner);
    OnTap(tile.Tappable(), Bind(&item, &CContractsMenuItemMaterial::OnButtonClick));
    item.materialBg = tile;
    item.materialImage = tile.Icon("Icon", 72).At(anchor::Center);
    item.plusIcon = tile.Part<CUiPlusIcon>("Plus", theme::IconSmall).At(anchor::BottomRight, {10, -4});
    for (int i = 0; i < 8; ++i) {
        item.sparks.push_back(tile.Icon("Spark", theme::IconSmall, "✨").At(anchor::Center).Tint(Color::Clear));
    }
    const auto done = tile.Box("Done").Size(theme::IconSmall, theme::IconSmall).At(anchor::BottomRight, {10, -4});
    done.Paint(theme::Confirm, theme::Round).Icon("Sign", 22, Symbol::Check).At(anchor::Center);
    item.finishedIcon = done;

    const auto words = row.Column("Words", 0).Align(anchor::Left).Grow();
    const auto figures = words.Row("Figures", theme::GapSmall);
    item.remainingText = figures.Label("Remaining", theme::Heading.Left());
    figures.Spacer();
    const auto time = kit::Chip(figures, "Duration").Pad(10, 0);
    time.Icon("Icon", 26, "⏱️");
    item.duration = time;
    item.travelTime = time.Label("Text", theme::SmallStrong);
    item.materialName = words.Label("Name", theme::Strong.Left());

    const kit::Node progress(bar);
    item.progressBar = progress;
    item.progressText = progress["Text"];
    return item;
}

} // namespace tramvik
