#include "ui/hud/tray/TrayIconBar.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/Image.h"
#include "ui/hud/tray/ComingSoonTrayIcon.h"
#include "ui/hud/tray/DynamicPopUpOfferTrayIcon.h"
#include "ui/hud/tray/TrayIconLuckyWheel.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

constexpr float TrayDiscSize = 100;

} // namespace

CTrayIconBar& CTrayIconBar::Build(GameObject& root) {
    auto& bar = root.Add<CTrayIconBar>();
    const auto column =
        kit::Node(root).Column(18).Align(anchor::Top).Pad({.top = theme::GapSmall, .bottom = theme::Gap});
    // As wide as the tiles above it.
    column.MinWidth(theme::HudTileSmall.x);
    bar.icons = {column.Part<CTrayIconLuckyWheel>("LuckyWheelTrayIcon"),
                 column.Part<CComingSoonTrayIcon>("ComingSoonTrayIcon")};
    return bar;
}

kit::Node CTrayIconBase::BuildDisc() {
    const auto disc = kit::Node(Object()).Size(TrayDiscSize, TrayDiscSize);
    disc.Paint({.corners = theme::Round,
                .bottom = theme::Panel,
                .shadowColor = theme::Shadow,
                .shadowOffset = {0, -6},
                .shadowBlur = 20});
    disc.Tappable().Add<CUiButtonSound>();
    return disc;
}

CTrayIconLuckyWheel& CTrayIconLuckyWheel::Build(GameObject& root) {
    constexpr std::array SliceColors{theme::Danger,   theme::Spend,   theme::Confirm,
                                     theme::Navigate, theme::Special, theme::Sand};
    auto& icon = root.Add<CTrayIconLuckyWheel>();
    const auto disc = icon.BuildDisc();
    const auto wheel = disc.Box("Wheel").Size(84, 84).At(anchor::Center);
    float share = 1;
    for (const Color color : SliceColors) {
        auto& slice = wheel.Box("Slice").Fill().Paint(color, theme::Round).Get<Image>();
        slice.SetFillMethod(FillMethod::Clockwise);
        slice.SetFillAmount(share);
        share -= 1.f / SliceColors.size();
    }
    disc.Box("Hub").Size(22, 22).At(anchor::Center).Paint(theme::Card, theme::Round);
    const auto arrow = disc.Box("Arrow").Size(14, 32).At(anchor::Top, {0, 6});
    arrow.Paint({.corners = {8, 4, 4, 8}, .top = theme::Ink, .bottom = theme::Ink, .borderWidth = 3});
    icon.wheelRoot = wheel;
    icon.arrowRoot = arrow;
    icon.marker = CUiMarkerWrapper(disc.Box("MarkerHolder").Fill(Padding::All(4)));
    return icon;
}

CComingSoonTrayIcon& CComingSoonTrayIcon::Build(GameObject& root) {
    auto& icon = root.Add<CComingSoonTrayIcon>();
    const auto disc = icon.BuildDisc();
    disc.Icon("Icon", 62, "🚧").At(anchor::Center);
    icon.marker = CUiMarkerWrapper(disc.Box("MarkerHolder").Fill(Padding::All(4)));
    return icon;
}

CDynamicPopUpOfferTrayIcon& CDynamicPopUpOfferTrayIcon::Build(GameObject& root) {
    auto& offer = root.Add<CDynamicPopUpOfferTrayIcon>();
    const auto disc = offer.BuildDisc();
    offer.face = disc.Box("Face").Fill(Padding::All(theme::GapSmall)).Paint(Color::White, theme::Round).Get<Image>();
    offer.icon = disc.Box("Picture").Fill({.bottom = theme::GapSmall}).Icon("Icon", 66).At(anchor::Center);
    const auto time =
        disc.Box("Time").Height(32).Pad(12, 0).At(anchor::Bottom, {0, -12}).Paint(theme::HudPill, theme::Round);
    offer.countdown =
        time.Label("Countdown", theme::OnColor(theme::SmallStrong.Sized(theme::SmallestType))).Add<CUiCountdown>();
    return offer;
}

} // namespace tramvik
