#include "menus/factory/UiMenuFactoryTicket.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/layout/LinearLayout.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

CUiMenuFactoryTicket& CUiMenuFactoryTicket::Build(GameObject& root) {
    auto& ticket = root.Add<CUiMenuFactoryTicket>();
    const auto graphics = kit::Node(root).Size(Size).At(anchor::Right).Box("Graphics").Fill();
    ticket.ticketGraphics = graphics;
    ticket.emptyLook = graphics.Box("Empty").Fill().Paint(
        {.corners = 12, .top = theme::Panel, .bottom = theme::Panel, .borderWidth = 3, .borderColor = theme::Card});
    const auto filled = graphics.Box("Order").Fill().Paint(theme::Sand, 12);
    ticket.filledLook = filled;
    ticket.icon = filled.Icon("Icon", 62).At(anchor::Center, {0, 14});
    ticket.count = filled.Label("Amount", theme::SmallStrong).At(anchor::Bottom, {0, 2});
    return ticket;
}

CUiMenuFactoryBuySlotTicket& CUiMenuFactoryBuySlotTicket::Build(GameObject& root, const Action<>& onTap) {
    auto& ticket = root.Add<CUiMenuFactoryBuySlotTicket>();
    const auto graphics = kit::Node(root).Size(CUiMenuFactoryTicket::Size).At(anchor::Right).Box("Graphics").Fill();
    ticket.buyTicketGraphicsRectTransform = graphics;
    const auto face = graphics.Column("Face", 2).Fill().Align(anchor::Center).Pad({.bottom = 6});
    face.Paint({.corners = 12,
                .top = theme::Lighter(theme::Spend, 0.2f),
                .bottom = theme::Spend,
                .lipHeight = 6,
                .lipColor = theme::Spend.Shaded(0.75f)});
    OnTap(face.Tappable(), onTap);
    face.Icon("Plus", 40, Symbol::Plus);
    ticket.price = face.Part<CUiPriceDisplay>("Price", theme::OnColor(theme::SmallStrong.Sized(theme::SmallestType)));
    ticket.price->Object().Get<LinearLayout>().SetSpacing(2);
    return ticket;
}

} // namespace tramvik
