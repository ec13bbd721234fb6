#include "menus/workshop/WorkshopMenu.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "menus/workshop/WorkshopMenuMerging.h"
#include "platform/text/Label.h"
#include "ui/buttons/OnTap.h"
#include "ui/items/UiMaterialWrapper.h"

namespace tramvik {

CWorkshopMenuPanelPoolItem& CWorkshopMenuPanelPoolItem::Build(GameObject& root) {
    auto& cell = root.Add<CWorkshopMenuPanelPoolItem>();
    const auto box = kit::Node(root).Tappable();
    cell.outline = box.Box("Outline").Fill(Padding::All(-4)).Paint(theme::Navigate, theme::CardCorner + 4);
    cell.icon = box.Part<CUiMaterialWrapper>("Item", 122.0f).At(anchor::Center);
    cell.amount = box.Label("Amount", theme::OnScene(theme::Strong)).At(anchor::TopRight, {-12, -6});
    return cell;
}

CWorkshopMenu& CWorkshopMenu::Build(GameObject& root) {
    constexpr int Families = CConfigStaticMerging::TypesOfEvolutionItems;
    auto& tab = root.Add<CWorkshopMenu>();
    const auto page = kit::Node(root).Row(theme::GapLarge);

    const auto shelf = kit::Card(page, "Shelf").Align(anchor::Center).Width(660);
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
