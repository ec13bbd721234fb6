#include "menus/factory/UiMenuFactoryStatusWindow.h"

#include "art/kit/Kit.h"
#include "menus/factory/UiMenuFactoryStatusWindowSpeedups.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"

namespace tramvik {

namespace {

/// Starts out shrunk away.
kit::Node Poppable(kit::Node element) {
    element.Add<CUiScaleAnim>();
    element.GetRectTransform().SetLocalScale(0);
    return element;
}

} // namespace

CUiMenuFactoryStatusWindow& CUiMenuFactoryStatusWindow::Build(GameObject& root) {
    auto& status = root.Add<CUiMenuFactoryStatusWindow>();
    const auto card = kit::Card(root).Fill().Row(12).Pad(theme::Gap);

    const auto batch = card.Box("Batch").Size(96, 120).Paint(theme::Panel, theme::InsetCorner);
    status.ticketPoint = batch.Box("TicketPoint").Size(0, 0).At(anchor::Right);
    status.fakeProcessingTicket = batch.Box("Ticket").Fill().Paint(theme::Sand, theme::InsetCorner);
    const auto icon = Poppable(batch.Icon("Icon", 76).At(anchor::Center, {0, 16}));
    icon.Get<CUiScaleAnim>().duration = 0.1f;
    status.iconOfMaterialToMake = icon;
    status.countOfMaterialToMake = batch.Label("Amount", theme::Strong).At(anchor::Bottom, {0, 4});

    const auto side = card.Box("Side").Grow();
    const auto idle = side.Box("IdleElements").Fill();
    Poppable(idle.Label("Idle", theme::Strong.Colored(theme::SoftInk).Wrapped(), "FactoryMenu.Idle").Fill());
    status.idleElementAnims.Init(idle);

    const auto processing = side.Box("ProcessingElements").Fill();
    const auto timer = Poppable(processing.Box("Timer").Dock(anchor::Top, 44));
    const auto bar = kit::ProgressBar(timer, "Progress", theme::Confirm, 44).Fill();
    status.countdownWrapper = bar;
    status.fillBar = CUiSlider(bar);
    status.countdown = CUiText(bar["Text"]);
    const auto buttons = processing.Row("Speedups", theme::GapSmall).Dock(anchor::Bottom, theme::SmallButtonHeight);
    status.speedupForCurrency = Poppable(buttons.Part<CUiMenuFactoryStatusWindowSpeedupForCurrency>("SpeedUp").Grow());
    status.speedupForAd = Poppable(buttons.Part<CUiMenuFactoryStatusWindowSpeedupForAd>("Ad"));
    status.processingElementAnims.Init(processing);

    const auto blocked = side.Column("Blocked", 0).Fill(Padding::All(-2)).Align(anchor::Center).Pad(theme::GapSmall);
    blocked.Paint(theme::Lighter(theme::Rose, 0.5f), theme::InsetCorner).Hidden();
    blocked.Label("Title", theme::Strong.Colored(theme::Danger), "FactoryMenu.Blocked");
    blocked.Label("Advice", theme::Caption.Wrapped(), "FactoryMenu.JumboPacks.Full");
    status.blockedStateOverlay = blocked;
    return status;
}

} // namespace tramvik
