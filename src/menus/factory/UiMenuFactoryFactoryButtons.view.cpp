#include "menus/factory/UiMenuFactoryFactoryButtons.h"

#include "art/kit/Kit.h"
#include "menus/factory/UiMenuFactory.h"
#include "platform/base/Format.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/text/Label.h"

namespace tramvik {

CUiMenuFactoryFactoryButton& CUiMenuFactoryFactoryButton::Build(GameObject& root) {
    auto& button = root.Add<CUiMenuFactoryFactoryButton>();
    const auto tile = kit::Node(root).Size(Size).At(anchor::Left).Tappable();
    tile.Get<Button>().OnClick.AddListener(Bind(&button, &CUiMenuFactoryFactoryButton::button_SelectFactory));
    const Padding inset = Padding::All(5);
    button.backgroundGraphics = tile.Box("Selected").Fill(inset).Paint(theme::Navigate, theme::ButtonCorner);
    button.dividerGraphics = tile.Box("Divider").Size(2, 52).At(anchor::Right, {1, 0}).Paint(theme::Track);
    button.icon = tile.Icon("Icon", 84);
    button.product = tile.Icon("Product", 48).At(anchor::TopLeft, {4, -4});
    for (size_t i = 0; i < button.numIcons.size(); ++i) {
        const auto badge = tile.Box(Format("Number{0}", i + 1)).Size(32, 32).At(anchor::BottomRight, {-8, 8});
        badge.Paint(theme::HeaderBottom, theme::Round);
        badge.Label("Text", theme::OnColor(theme::SmallStrong.Sized(theme::SmallestType)),
                    kit::Literal(Format("{0}", i + 1)));
        button.numIcons[i] = badge;
    }
    const auto lock = tile.Column("Lock", 0).Fill({0, 0, 5, 5}).Align(anchor::Center);
    lock.Paint(theme::Scrim.WithAlpha(0.72f), theme::ButtonCorner).Icon("Padlock", theme::IconSmall, "🔒");
    button.unlockLevelText = lock.Label("Level", theme::OnColor(theme::SmallStrong.Sized(theme::SmallestType)));
    button.lockGraphics = lock;
    return button;
}

CUiMenuFactoryFactoryButtons& CUiMenuFactoryFactoryButtons::Build(GameObject& root) {
    auto& bar = root.Add<CUiMenuFactoryFactoryButtons>();
    const auto tray = kit::Node(root).Column(0).Height(CUiMenuFactoryFactoryButton::Size.y);
    tray.Paint(theme::Card, theme::CardCorner);
    bar.scrollRect = kit::ScrollArea(tray, "Factories", AxisX).view;
    return bar;
}

} // namespace tramvik
