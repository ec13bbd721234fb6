/*
 * Registers the shop menu and builds its view: a window with a tab bar on top and the continuous
 * strip of segments below. Segments and tab buttons are added in two separate runs that must keep
 * the same order, since both are found by position. The tab nodes kept from the second run then
 * carry the holders in which the marker controller shows its markers.
 */
#include "menus/shop/ShopMenu.h"

#include "art/kit/Kit.h"
#include "core/activity/DetectConversionInMenu.h"
#include "menus/shop/ShopMenuMarkersController.h"
#include "menus/shop/ShopTabButton.h"
#include "menus/shop/currencies/CurrenciesShopSegment.h"
#include "menus/shop/currencies/SkipItsShopSegment.h"
#include "menus/shop/dispatchers/DispatchersShopSegment.h"
#include "menus/shop/offers/SpecialOffersShopSegment.h"
#include "menus/shop/vehicles/VehiclesShopSegment.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration shopMenu(EGlobalMenuId::Shop, Template<CShopMenu>("Shop", &CShopMenu::Build),
                                 CMenuRegistration::AlwaysPreloadMenu);

CShopMenu& CShopMenu::Build(GameObject& root) {
    constexpr Vec2 WindowSize{2080, theme::WindowLarge.y};
    auto& menu = root.Add<CShopMenu>();
    const auto window = kit::Window(root, "ShopMenu.Title", WindowSize);
    menu.UseWindow(window);
    root.Add<CDetectConversionInMenu>("Shop");
    // The strip runs from edge to edge, and brings its own margins.
    window.body.Pad({.top = theme::GapLarge, .bottom = theme::GapHuge});

    const auto bar = kit::TabBar(window.body).Pad(theme::GapHuge, 0);
    menu.layout = window.body.Part<CContinuousTabMenuLayout>("Layout").Grow();
    CContinuousTabMenuLayout& strip = *menu.layout;
    // The name gives both the node and the text key: "Vehicles" makes the node "VehiclesTab" with
    // the caption "ShopMenu.Tab.Vehicles". A new name therefore needs a matching text.
    const auto addTab = [&](const std::string& name, const Picture& icon) {
        const auto tab = kit::Tab(bar, name + "Tab", "ShopMenu.Tab." + name);
        menu.tabButtons.emplace_back(CShopTabButton::Build(tab, icon));
        return tab;
    };
    strip.AddSegment<CSpecialOffersShopSegment>("OffersSegment", window.extras);
    strip.AddSegment<CDispatchersShopSegment>("DispatchersSegment");
    strip.AddSegment<CVehiclesShopSegment>("VehiclesSegment");
    strip.AddSegment<CCurrenciesShopSegment>("CurrenciesSegment");
    strip.AddSegment<CSkipItsShopSegment>("SkipItsSegment");
    const auto offers = addTab("BestOffer", "🏷️");
    const auto staff = addTab("Dispatchers", "🧑‍✈️");
    const auto boxes = addTab("Vehicles", "🚚");
    // The last two tabs carry no marker, so their nodes aren't kept.
    addTab("DollarsAndCoins", "💵");
    addTab("SkipIts", "🎟️");

    // High enough for a tab's second marker to stay clear of its caption.
    const auto holder = [](kit::Node tab, float inset = 0) {
        return tab.Box("MarkerHolder").Fill({.right = inset, .top = -18});
    };
    // The vehicles tab gets two holders. The second is inset by 46 from the right, so that both
    // markers can show side by side instead of on top of each other.
    menu.markersController =
        root.Add<CShopMenuMarkersController>(holder(boxes), holder(boxes, 46), holder(staff), holder(offers));
    menu.purchasesDebugText = window.frame.Label("DesignInfo", theme::OnScene(theme::Caption).Left())
                                  .At(anchor::TopRight, {-160, -theme::GapSmall});
    return menu;
}

} // namespace tramvik
