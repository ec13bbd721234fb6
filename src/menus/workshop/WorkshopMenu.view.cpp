#include "menus/workshop/WorkshopMenu.h"

#include "art/kit/Kit.h"
#include "art/kit/Prop.h"
#include "art/models/Palette.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "menus/workshop/WorkshopMenuMerging.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/UiMaterialWrapper.h"

namespace tramvik {

CWorkshopMenuPanelPoolItem& CWorkshopMenuPanelPoolItem::Build(GameObject& root) {
    auto& cell = root.Add<CWorkshopMenuPanelPoolItem>();
    const auto box = kit::Node(root).Tappable();
    const auto hooks = box.Box("Hooks").Fill();
    cell.hooks = hooks;
    // A peg above the item, which hangs from it.
    const kit::Prop board(hooks);
    board.Rod({0, 60}, {0, 46}, 6, palette::Grey);
    board.Disc({0, 60}, 13, palette::Slate);
    cell.outline = box.Box("Outline")
                       .Fill(Padding::All(-2))
                       .Paint({.corners = theme::CardCorner,
                               .top = theme::Card,
                               .bottom = theme::Card,
                               .borderWidth = 5,
                               .borderColor = theme::Navigate});
    cell.icon = box.Part<CUiMaterialWrapper>("Item", 94.0f, CUiMaterialWrapper::EBackground::None).At(anchor::Center);
    cell.amount = box.Label("Amount", theme::OnScene(theme::Strong)).At(anchor::TopRight, {-6, -2});
    return cell;
}

CWorkshopMenu& CWorkshopMenu::Build(GameObject& root) {
    constexpr int Families = CConfigStaticMerging::TypesOfEvolutionItems;
    auto& tab = root.Add<CWorkshopMenu>();
    const auto page = kit::Node(root).Row(theme::GapLarge);

    const auto shelf = kit::Card(page, "Shelf").Align(anchor::Center).Width(660);
    shelf.Box("Board")
        .Fill(Padding::All(12))
        .Paint({.corners = theme::InsetCorner,
                .top = theme::Lighter(theme::Sky, 0.5f),
                .bottom = theme::Sky,
                .borderWidth = 6,
                .borderColor = palette::Wood});
    const auto grid = shelf.Box("Items").Grid({138, 138}, 12, Families).Align(anchor::Center);
    for (int stars = 1; stars < CConfigStaticMerging::MaxStarsCount; ++stars) {
        for (const CConfigStaticEvolutionMaterial& material : CConfigStatic::Merging().Materials()) {
            if (const EMaterialId id = material.MaterialId; material.StarsCount == stars) {
                tab.cells[id] = OnTap(grid.Part<CWorkshopMenuPanelPoolItem>(Format("{0}", id)),
                                      Bind(&tab, [&tab, id] { tab.OnButtonClickSelectAnotherItem(id); }));
            }
        }
    }
    const auto lock = kit::LockOverlay(shelf);
    tab.itemsPanelLockGraphics = lock;
    tab.lockText = lock["Text"];
    tab.merging = page.Box("Bench").Grow().Part<CWorkshopMenuMerging>("Merging", tab).Fill();
    return tab;
}

} // namespace tramvik
