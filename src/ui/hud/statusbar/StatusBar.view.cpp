/*
 * Builds the object trees of the status bar and its counters, and hands each component the parts
 * that its own code drives later. The counters share StatusCounter for their pill, and the
 * currency displays also share BuildPill, which settles whether a counter can be tapped. Structure
 * and looks are decided here, while the links to player data wait for Init. The names given to
 * parts matter, because children such as "Text" and "Icon" are looked up by name.
 */
#include "ui/hud/statusbar/StatusBar.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "core/assets/Looks.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "playerdata/rewards/ParticleSourcePositions.h"
#include "ui/guidance/TutorialStateBasedItem.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/hud/statusbar/KeysCurrencyDisplay.h"
#include "ui/hud/statusbar/WarehouseHUD.h"
#include "ui/hud/statusbar/WarehouseMaterialDetail.h"
#include "ui/hud/statusbar/XPBar.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/hints/NotificationBubble.h"

namespace tramvik {

namespace {

/// A pill that fills its root.
kit::Node StatusCounter(kit::Node root, const Picture& picture) {
    const auto pill = kit::Pill(root.Row(0).Hug(), "Pill", picture).Pad({.left = 12, .right = 20});
    // The least width keeps a counter from shrinking around a short number.
    pill["Text"].MinWidth(56);
    return pill;
}

} // namespace

CStatusBar& CStatusBar::Build(GameObject& root) {
    auto& bar = root.Add<CStatusBar>();
    const auto strip =
        kit::Node(root).Row(12).Pad({theme::GapLarge, theme::GapLarge, 20, 0}).Size(MinWidth, 112).At(anchor::TopLeft);
    bar.XPBar = strip.Part<CXPBar>("XpBar");
    // What is added before the spacer stays at the left, and the rest moves to the right end in
    // the order of the calls.
    strip.Spacer();
    bar.WarehouseHUD = strip.Part<CWarehouseHUD>("WarehouseHud");
    bar.goldKeysDisplay =
        strip.Part<CCurrencyDisplay>("GoldKeysHud", ECurrency::HardKey, CCurrencyDisplay::EShopButton::Pill);
    bar.KeysCurrencyDisplay = strip.Part<CKeysCurrencyDisplay>("KeysHud");
    bar.SoftCurrencyDisplay = strip.Part<CCurrencyDisplay>("CoinsHud", ECurrency::SoftCurrency);
    bar.hardCurrencyDisplay = strip.Part<CHardCurrencyDisplay>("CashHud");
    bar.shopButton = kit::IconButton(strip, "ShopHud", kit::Role::Spend, "🛒", 80);
    bar.shopButton->Object().Add<CUiButtonSound>();
    return bar;
}

CXPBar& CXPBar::Build(GameObject& root) {
    constexpr float BadgeSize = 88;
    constexpr float Length = 400;
    auto& xp = root.Add<CXPBar>();
    const auto place = kit::Node(root).Size(Length, BadgeSize).Tappable();
    // It pulses about its badge, which would otherwise leave the screen.
    place.GetRectTransform().SetPivot({BadgeSize / 2 / Length, 0.5f});
    // In a tight row the bar may give up length, down to 150 of its 400, which still holds the
    // badge of 88.
    place.Get<LayoutElement>().SetMin(AxisX, 150);
    place.Add<CUiButtonSound>();
    xp.button = place;

    // The bar starts at 88 less GapLarge, so its first stretch shares its place with the badge.
    // The 22 above and below leave it 44 of the 88 in height.
    const auto bar = kit::HudBar(place, "Experience").Fill({BadgeSize - theme::GapLarge, 0, 22, 22});
    xp.barFill = bar;
    // The padding makes up for that overlap: 88 - GapLarge + GapLarge + 4 puts the text at 92,
    // which is 4 clear of the badge.
    xp.expText = bar["Text"].Fill({.left = theme::GapLarge + 4, .right = theme::GapSmall});
    xp.expText->SetStyle(xp.expText->Style().Untrusted());

    const auto badge = place.Box("Badge").Size(BadgeSize, BadgeSize).At(anchor::Left);
    badge.Paint({.corners = theme::CardCorner + 4,
                 .top = theme::Lighter(theme::Navigate, 0.2f),
                 .bottom = theme::Navigate,
                 .borderWidth = 4,
                 .shadowColor = theme::Shadow,
                 .shadowOffset = {0, -4},
                 .shadowBlur = 14});
    xp.levelText = badge.Label("Level", theme::OnColor(theme::Title.Sized(42))).Fill(Padding::All(theme::GapSmall));
    xp.particleTarget = badge["Level"];
    return xp;
}

CWarehouseHUD& CWarehouseHUD::Build(GameObject& root) {
    auto& warehouse = root.Add<CWarehouseHUD>();
    const kit::Node view(root);
    const auto pill = StatusCounter(view, "📦");
    view.Tappable().Add<CUiButtonSound>();
    warehouse.warehouseButton = view;
    warehouse.warehouseIcon = pill["Icon"];
    warehouse.currentSlashTotalCapacity = pill["Text"];
    // Negative padding lets the holder reach 8 beyond the right edge and 12 above the top, so that
    // a marker can sit over the corner.
    warehouse.upgradeMarkerHolder = view.Box("MarkerHolder").Fill({.right = -8, .top = -12});
    warehouse.materialDetail = view.Part<CWarehouseMaterialDetail>("MaterialDetail").At(anchor::Bottom, {0, -72});
    // CWarehouseHUD also reads the unlock state of this item before it lets materials fly out, so
    // a new threshold here changes both.
    warehouse.warehouseTutorialStateBasedItem =
        view.Add<CTutorialStateBasedItemSetActive>(STutorialThresholds{ETutorialState::DispatcherIsGoingForMaterial});
    return warehouse;
}

CWarehouseMaterialDetail& CWarehouseMaterialDetail::Build(GameObject& root) {
    auto& detail = root.Add<CWarehouseMaterialDetail>();
    const auto pill = kit::Pill(root, "Stock").Pad({.left = 6, .right = theme::GapLarge});
    // Coal would not show on the pill itself.
    const auto disc = pill["Icon"].Size(52, 52).Paint(theme::Panel, theme::Round);
    // With two groups the whole detail and the disc with its material can fade apart from each
    // other.
    detail.holderCg = root.Add<CanvasGroup>();
    detail.materialImageCg = disc.Add<CanvasGroup>();
    detail.materialImage = disc.Icon("Material", 42).At(anchor::Center);
    detail.materialAmount = pill["Text"];
    return detail;
}

// Builds into Object(), so the component must already have been added to its root, as the Build
// methods below do before they call it.
void CCurrencyDisplay::BuildPill(ECurrency currency, EShopButton shop) {
    const kit::Node view(Object());
    const auto pill = StatusCounter(view, SpriteOf(currency));
    type = currency;
    particlesType = SSidebarKind::Of(CCurrenciesSidebar::CurrencyToSidebarCurrency(currency)).particles;
    icon = pill["Icon"];
    text = pill["Text"];
    view.Add<CanvasGroup>();
    if (shop == EShopButton::Plus) {
        // The whole counter is the button.
        kit::PillPlus(pill).Get<Image>().raycastTarget = false;
    }
    // With None, shopButton stays unset and no tap handling is added.
    if (shop != EShopButton::None) {
        shopButton = view.Tappable();
        view.Add<CUiButtonSound>();
    }
}

CCurrencyDisplay& CCurrencyDisplay::Build(GameObject& root, ECurrency currency, EShopButton shop) {
    auto& display = root.Add<CCurrencyDisplay>();
    display.BuildPill(currency, shop);
    return display;
}

CHardCurrencyDisplay& CHardCurrencyDisplay::Build(GameObject& root) {
    auto& display = root.Add<CHardCurrencyDisplay>();
    display.BuildPill(ECurrency::HardCurrency, EShopButton::Plus);
    return display;
}

CKeysCurrencyDisplay& CKeysCurrencyDisplay::Build(GameObject& root) {
    auto& display = root.Add<CKeysCurrencyDisplay>();
    display.BuildPill(ECurrency::SoftKey, EShopButton::Pill);
    // The tweener sits on the icon, so the number holds still while it wiggles. SetValue starts
    // and stops it.
    display.graphicsHolderTweener = display.icon->Object().Add<CTweener>(tweenAssets::Wiggle(), false);
    display.notification =
        CNotificationBubble::AddTo(root, anchor::Bottom, "ShopMenu.Vehicles.GetMoreNotification", 0.5f);
    // Aside, so that it leaves the material under the warehouse's counter in sight.
    constexpr Vec2 Aside{62, 0};
    const kit::Node bubble(display.notification->Object());
    bubble.GetRectTransform().SetAnchoredPosition(Aside);
    RectTransform& tail = bubble["Tail"].GetRectTransform();
    // The bubble has moved 62 to the right, so its tail moves 62 back inside it and still points
    // at the counter. A tail at 0 goes to -62, and 62 - 62 is 0 again.
    tail.SetAnchoredPosition(tail.AnchoredPosition() - Aside);
    return display;
}

} // namespace tramvik
