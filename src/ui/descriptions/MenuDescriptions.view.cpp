#include "ui/descriptions/MenuDescriptions.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/controls/Button.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/ScreenLayer.h"

namespace tramvik {

const CMenuRegistration descriptionsMenu(EGlobalMenuId::Descriptions,
                                         Template<CMenuDescriptions>("Descriptions", &CMenuDescriptions::Build));

CMenuDescriptionsItem& CMenuDescriptionsItem::Build(GameObject& root, bool hasArrow) {
    constexpr float Width = 380;
    constexpr float FrameSize = 320;
    auto& item = root.Add<CMenuDescriptionsItem>();
    const auto column = kit::Node(root).Size(Width, 560).Column(theme::GapLarge);

    const auto holder = column.Box("Picture").Size(FrameSize, FrameSize);
    holder.Paint(
        {.corners = theme::Round, .top = theme::Lighter(theme::Sky, 0.5f), .bottom = theme::Sky, .borderWidth = 8});
    item.itemHolder = holder;
    item.bgImage = holder;
    item.image = holder.Icon("Image", FrameSize).At(anchor::Center);
    const auto extra = holder.Icon("Extra", 128).At(anchor::Center);
    item.animatedImage = extra;
    item.animatedText = extra.Label("Value", theme::OnScene(theme::Heading)).At(anchor::Center);
    item.text = column.Label("Caption", theme::OnColor(theme::Heading).Wrapped());
    if (hasArrow) {
        item.arrow =
            column.Icon("Arrow", 72, Symbol::Right).Tint(theme::Sand).At(anchor::TopRight, {76, 36 - FrameSize / 2});
    }
    return item;
}

CMenuDescriptions& CMenuDescriptions::Build(GameObject& root) {
    constexpr int Columns = 3;
    auto& menu = root.Add<CMenuDescriptions>();
    MakeScreenLayer(root, canvasOrder::FullScreenMenus);
    menu.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));
    menu.menuOpenSound.openSound = EMenuOpenSound::Popup;

    const auto page = kit::Node(root).Fill().Box("Page").Fill();
    page.Add<Graphic>();
    page.Add<Button>().OnClick.AddListener(Bind(&menu, &CMenuDescriptions::OnTap));
    const auto row = page.Row("Items", 80).Align(anchor::Center);
    for (int i = 1; i <= Columns; ++i) {
        menu.templates.push_back(row.Part<CMenuDescriptionsItem>("Item", i < Columns));
    }
    menu.clickAnywhereText = page.Label("TapAnywhere", theme::Heading.Colored(theme::Sand), "Descriptions.TapAnywhere")
                                 .At(anchor::Bottom, {0, 110});
    return menu;
}

} // namespace tramvik
