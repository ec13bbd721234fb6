/*
 * Lays out the status window as a tray for the running ticket, with a side box next to it where
 * the idle, processing and blocked layers lie over each other. Elements that pop in are built at
 * zero scale with a scale animation, which the window plays when its state changes. The ticket's
 * own layout is here too, because its hidden position depends on the size of the tray.
 */
#include "menus/factory/UiMenuFactoryStatusWindow.h"

#include "art/kit/Kit.h"
#include "menus/factory/UiMenuFactoryStatusWindowSpeedups.h"
#include "menus/factory/UiMenuFactoryStatusWindowTicket.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"

namespace tramvik {

namespace {

constexpr Vec2 TicketTraySize{96, 120};

/// Starts out shrunk away.
kit::Node Poppable(kit::Node element) {
    element.Add<CUiScaleAnim>();
    element.GetRectTransform().SetLocalScale(0);
    return element;
}

} // namespace

CUiMenuFactoryStatusWindowTicket& CUiMenuFactoryStatusWindowTicket::Build(GameObject& root) {
    auto& ticket = root.Add<CUiMenuFactoryStatusWindowTicket>();
    // The clip belongs to the outer node and only the inner paper moves. If the clipped node
    // moved, its clip would travel with it and hide nothing.
    const auto paper = kit::Node(root).Fill().Clip(theme::InsetCorner).Box("Paper").Fill();
    ticket.ticketVisualHolder = paper.Paint(theme::Sand, theme::InsetCorner);
    // The paper rests at 0 and starts at 120, a full tray height above, where the clip hides it.
    ticket.animStartPos = {0, TicketTraySize.y};
    // SetMaterial fetches the icon's CUiScaleAnim to time the change of ticket, so the icon has to
    // go through Poppable.
    const auto icon = Poppable(paper.Icon("Icon", 76).At(anchor::Center, {0, 16}));
    icon.Get<CUiScaleAnim>().duration = 0.1f;
    ticket.icon = icon;
    ticket.count = paper.Label("Amount", theme::Strong).At(anchor::Bottom, {0, 4});
    ticket.ResetPosition();
    return ticket;
}

CUiMenuFactoryStatusWindow& CUiMenuFactoryStatusWindow::Build(GameObject& root) {
    auto& status = root.Add<CUiMenuFactoryStatusWindow>();
    const auto card = kit::Card(root).Fill().Row(12).Pad(theme::Gap);

    const auto batch = card.Box("Batch").Size(TicketTraySize).Paint(theme::Panel, theme::InsetCorner);
    // It has no size because only its position matters, as the target for arriving tickets.
    status.ticketPoint = batch.Box("TicketPoint").Size(0, 0).At(anchor::Right);
    batch.Icon("Gear", theme::IconMedium, "⚙️").At(anchor::Center).Tint(theme::White.WithAlpha(0.45f));
    status.fakeProcessingTicket = batch.Part<CUiMenuFactoryStatusWindowTicket>("Running");

    const auto side = card.Box("Side").Grow();
    const auto idle = side.Box("IdleElements").Fill();
    Poppable(idle.Label("Idle", theme::Strong.Colored(theme::SoftInk).Wrapped(), "FactoryMenu.Idle").Fill());
    // Init receives only the parent, so it comes after the children have been added.
    status.idleElementAnims.Init(idle);

    const auto processing = side.Box("ProcessingElements").Fill();
    status.processingElements = processing;
    const auto timer = Poppable(processing.Box("Timer").Dock(anchor::Top, 44));
    const auto bar = kit::ProgressBar(timer, "Progress", theme::Confirm, 44).Fill();
    status.fillBar = CUiSlider(bar);
    status.countdown = CUiText(bar["Text"]);
    const auto buttons = processing.Row("Speedups", theme::GapSmall).Dock(anchor::Bottom, theme::SmallButtonHeight);
    status.speedupForCurrency = Poppable(buttons.Part<CUiMenuFactoryStatusWindowSpeedupForCurrency>("SpeedUp").Grow());
    // Leaves room for a price of two digits on a narrow screen.
    status.speedupForAd = Poppable(buttons.Part<CUiMenuFactoryStatusWindowSpeedupForAd>("Ad").Pad(theme::Gap, 0));
    status.processingElementAnims.Init(processing);

    // This layer is a sibling of the processing elements, not a child, since they are switched off
    // when it is switched on. The padding of -2 makes it reach 2 past each edge of the side box.
    const auto blocked = side.Column("Blocked", 0).Fill(Padding::All(-2)).Align(anchor::Center).Pad(theme::GapSmall);
    blocked.Paint(theme::Lighter(theme::Rose, 0.5f), theme::InsetCorner).Hidden();
    blocked.Label("Title", theme::Strong.Colored(theme::Danger), "FactoryMenu.Blocked");
    blocked.Label("Advice", theme::Caption.Wrapped(), "FactoryMenu.JumboPacks.Full");
    status.blockedStateOverlay = blocked;
    return status;
}

} // namespace tramvik
