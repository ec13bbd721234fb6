#include "menus/follow/MenuFollowVehicle.h"

#include "art/kit/Kit.h"
#include "engine/menus/transitions/MenuStrategyBlend.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "engine/widgets/UiText.h"
#include "menus/dispatch/DispatchVehicleHeader.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

const CMenuRegistration followVehicleRegistration(EGlobalMenuId::FollowVehicle,
                                                  Template<CMenuFollowVehicle>("FollowVehicle",
                                                                               &CMenuFollowVehicle::Build));

} // namespace

CMenuFollowVehicle& CMenuFollowVehicle::Build(GameObject& root) {
    auto& menu = root.Add<CMenuFollowVehicle>();
    const auto screen = kit::Node(root).Fill();
    root.Add<CanvasGroup>();
    menu.AddStrategy(CMenuStrategyBlend(CMenuStrategyBlend::QuickSpeed));
    menu.BuildVehicleCard(screen);
    menu.BuildTrip(screen);
    return menu;
}

void CMenuFollowVehicle::BuildVehicleCard(const kit::Node& screen) {
    const auto card = kit::Card(screen, "Vehicle").Size(380, 310).At(anchor::BottomLeft, Vec2(theme::GapHuge));
    header = card.Part<CDispatchVehicleHeader>("Header").Fill({.bottom = 96});
    const auto foot =
        card.Row("Foot", theme::GapSmall).Dock(anchor::Bottom, theme::SmallButtonHeight, Padding::All(theme::Gap));
    textCapacity = kit::Amount(foot, "Capacity", "📦")["Text"];
    foot.Spacer();
    const auto inspect = kit::SmallButton(foot, "Inspect", kit::Role::Navigate, "FollowVehicle.Inspect");
    OnTap(inspect, Bind(this, &CMenuFollowVehicle::OnButtonInspectClick));
    buttonTween = inspect.Add<CTweener>(tweenAssets::Pulse(), false);

    const auto offer = kit::Badge(card, "Offer", theme::Special, "FollowVehicle.NewOffers").At(anchor::Top, {0, 52});
    premiumOffer = offer;
    timeLabel = CUiText(offer.Label("Time", theme::SmallStrong.Colored(theme::White)));
}

void CMenuFollowVehicle::BuildTrip(const kit::Node& screen) {
    const auto card = kit::Card(screen, "Journey").Row(theme::GapHuge).Pad(theme::GapHuge, 0);
    trip = card.Size(900, 150).At(anchor::BottomRight, {-theme::GapHuge, theme::GapHuge});
    const auto path = card.Column("Path", theme::Gap).Align(anchor::Center).Grow();
    textRemainingTime = CUiText(path.Label("RemainingTime", theme::Heading));
    const auto bar = kit::ProgressBar(path, "Progress", theme::Navigate, 20);
    slider = bar;
    pathMarker = bar.Icon("Marker", theme::IconMedium).At(anchor::Center, {0, theme::GapSmall});

    const auto load = card.Row("Load", theme::GapSmall);
    iconMaterial = load.Icon("Material", theme::IconLarge);
    textMaterial = load.Label("Amount", theme::Heading);
    iconCustomer = load.Icon("Customer", 112);
}

} // namespace tramvik
