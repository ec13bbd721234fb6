/*
 * Builds the widget trees for one material cell and for the bubble that lists the cells, and
 * stores the nodes in the fields that the panel's other methods work with. No recipe data is
 * involved yet. The panel comes out closed, with its canvas group hidden and its bubble shrunk.
 */
#include "menus/factory/UiMenuFactoryRequiredMaterialsPanel.h"

#include "art/kit/Kit.h"
#include "engine/menus/StockMenuParts.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/UiPlusIcon.h"

namespace tramvik {

CUiMenuFactoryRequiredMaterial& CUiMenuFactoryRequiredMaterial::Build(GameObject& root) {
    auto& cell = root.Add<CUiMenuFactoryRequiredMaterial>();
    const auto tile = kit::Node(root).Column(0).Pad(theme::GapSmall).MinWidth(134);
    tile.Paint(theme::Panel, theme::InsetCorner).Tappable().Add<CUiSubmenuSkipAutoInteractableButtonBehaviour>();
    cell.buyMaterialButton = OnTap(tile, Bind(&cell, &CUiMenuFactoryRequiredMaterial::button_BuyMaterial));
    cell.background = tile;
    cell.icon = tile.Icon("Icon", theme::IconLarge);
    cell.amount = tile.Label("Amount", theme::Strong);
    cell.plusIcon = tile.Part<CUiPlusIcon>("Plus", 44.f).At(anchor::TopRight, {8, 8});
    return cell;
}

CUiMenuFactoryRequiredMaterialsPanel& CUiMenuFactoryRequiredMaterialsPanel::Build(GameObject& root,
                                                                                  GameObject& closeButton) {
    auto& panel = root.Add<CUiMenuFactoryRequiredMaterialsPanel>();
    panel.closeMenuButton = RectOf(closeButton);
    // The catcher is the root itself, stretched to fill its parent. The Graphic gives raycasts
    // something to hit, so taps beside the bubble reach the panel.
    const auto catcher = kit::Node(root).Fill();
    catcher.Add<Graphic>();
    panel.canvasGroup = catcher.Add<CanvasGroup>();
    panel.canvasGroup->SetShown(false);

    const auto bubble = kit::Bubble(catcher, "Window", anchor::Left);
    // Showing the canvas group is not enough to open the bubble: this scale has to be raised from
    // zero as well.
    bubble.GetRectTransform().SetLocalScale(0);
    panel.windowWrapper = bubble;
    // Looked up by name, so it depends on kit::Bubble calling that child "Tail".
    panel.windowPin = bubble["Tail"];
    panel.productName = bubble.Label("Name", theme::Strong);
    panel.inWarehouseText = bubble.Label("InWarehouse", theme::Caption);
    panel.cells = bubble.Row("Cells", theme::Gap).Align(anchor::Center);
    return panel;
}

} // namespace tramvik
