#include "menus/contracts/ContractsMenuItemMaterial.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "ui/items/UiPlusIcon.h"

namespace tramvik {

CContractsMenuItemMaterial& CContractsMenuItemMaterial::Build(GameObject& root, GameObject& bar) {
    auto& item = root.Add<CContractsMenuItemMaterial>();
    const auto row = kit::Node(root).Row(theme::Gap);
    const auto tile =
        row.Box("GetMaterial").Size(theme::IconLarge, theme::IconLarge).Paint(theme::Panel, theme::ButtonCorner);
    tile.Tappable().Get<Button>().OnClick.AddListener(Bind(&item, &CContractsMenuItemMaterial::OnButtonClick));
    item.materialBg = tile;
    item.materialImage = tile.Icon("Icon", 72).At(anchor::Center);
    item.plusIcon = tile.Part<CUiPlusIcon>("Plus", theme::IconSmall).At(anchor::BottomRight, {10, -4});
    for (int i = 0; i < 8; ++i) {
        item.sparks.push_back(tile.Icon("Spark", theme::IconSmall, "✨").At(anchor::Center).Tint(Color::Clear));
    }
    const auto words = row.Column("Words", 0).Align(anchor::Left).Grow();
    item.remainingText = words.Label("Remaining", theme::Heading.Left()).Hug();
    item.materialName = words.Label("Name", theme::Strong.Left());

    const kit::Node progress(bar);
    item.progressBar = progress;
    const auto time = kit::Amount(progress, "Duration", "⏱️", theme::SmallStrong).At(anchor::Center);
    item.duration = time;
    item.travelTime = time["Text"];
    item.finishedIcon = progress.Icon("Done", 26, Symbol::Check).At(anchor::Center);
    return item;
}

} // namespace tramvik
