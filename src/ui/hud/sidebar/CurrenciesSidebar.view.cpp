/*
 * Builds the object trees of the sidebar and of a single counter pill, and stores the references
 * that the item's runtime code writes to. The pill's starting position matters beyond layout,
 * because Init records it as the hidden position and Show slides relative to it.
 */
#include "ui/hud/sidebar/CurrenciesSidebar.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/scenes/CanvasOrder.h"
#include "ui/hud/sidebar/CurrenciesSidebarItem.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/widgets/safearea/UiSafeArea.h"

namespace tramvik {

CCurrenciesSidebar& CCurrenciesSidebar::Build(GameObject& root) {
    auto& sidebar = root.Add<CCurrenciesSidebar>();
    MakeScreenLayer(root, canvasOrder::Toasts);
    const auto items = kit::Node(root).Box("Items").Fill();
    items.Add<CUiSafeArea>();
    sidebar.itemParent = items;
    return sidebar;
}

CCurrenciesSidebarItem& CCurrenciesSidebarItem::Build(GameObject& root) {
    auto& item = root.Add<CCurrenciesSidebarItem>();
    const auto pill = kit::Node(root).Row(theme::Gap).Height(88).Pad(theme::GapSmall, 0);
    // Starts SlideDistance to the right of its resting place. Show subtracts the same distance,
    // which leaves the pill GapLarge inside the right edge.
    pill.At(anchor::Right, {SlideDistance - theme::GapLarge, 0}).Paint(theme::HudPill.WithAlpha(0.95f), theme::Round);

    const auto picture = pill.Box("Picture").Size(72, 72).Paint(theme::Panel, theme::Round);
    item.frameBg = picture.Box("FrameBackground").Fill(Padding::All(12)).Paint(theme::Sky, theme::Round);
    item.iconImage = picture.Icon("Icon", 58).At(anchor::Center);
    item.amountText = pill.Label("Amount", theme::OnColor(theme::Heading)).MinWidth(96);
    // Refers to the inner icon, not the box, since SetImages hides the box through the icon's
    // parent.
    item.buttonImage =
        pill.Box("Home").Size(72, 72).Paint(theme::Card, theme::Round).Icon("Button", 48).At(anchor::Center);
    return item;
}

} // namespace tramvik
