/*
 * Builds the weekend menu's window and registers it under its global id. The header gets the title
 * and countdown, and the body gets a tab bar above two pages that share the same space. `Build`
 * fills the references that the menu's other methods use without null checks, so they have to be
 * set here.
 */
#include "menus/weekend/WeekendMiniEventMenu.h"

#include "art/kit/Kit.h"
#include "menus/weekend/WeekendMiniEventBonusesContent.h"
#include "menus/weekend/WeekendMiniEventLeaderboardContent.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

const CMenuRegistration weekendMenu(EGlobalMenuId::WeekendMiniEvent,
                                    Template<CWeekendMiniEventMenu>("Weekend", &CWeekendMiniEventMenu::Build));

} // namespace

CWeekendMiniEventMenu& CWeekendMiniEventMenu::Build(GameObject& root) {
    auto& menu = root.Add<CWeekendMiniEventMenu>();
    const auto window = kit::Window(root, {});
    menu.UseWindow(window);
    window.header.Paint(
        {.corners = Corners::Top(theme::WindowCorner), .top = theme::Special, .bottom = theme::Special.Shaded(0.82f)});
    // The icon is created after the title, so it has to be moved to the front of the header.
    window.header.Icon("Emblem", theme::IconLarge, "🎉").Object().SetAsFirstSibling();
    menu.title = window.title;
    menu.countdown = window.extras.Label("Countdown", theme::OnColor(theme::Strong)).Add<CUiCountdown>();

    window.body.Column(theme::Gap).Pad({theme::GapHuge, theme::GapHuge, theme::GapLarge, theme::GapLarge});
    const auto bar = kit::TabBar(window.body).Align(anchor::Center);
    menu.tabButtons = bar;
    const auto bonuses = kit::Tab(bar, "Bonuses", "WeekendMiniEventMenu.Tab.Bonuses");
    bonuses.Icon("Icon", theme::IconSmall, "⚡").Object().SetAsFirstSibling();
    const auto leaderboard = kit::Tab(bar, "Leaderboard", "WeekendMiniEventMenu.Tab.Leaderboard");
    CWeekendLeaderboardTabButton::Build(leaderboard, "🏆");
    // Both markers belong to the leaderboard tab. `SetMarkers` keeps them apart by means of the
    // holder below.
    menu.rewardMarker = menu.joinedMarker = CUiMarkerWrapper(leaderboard);
    menu.lowerMarkerHolder = leaderboard.Box("LowerMarker").Size(20, 20).At(anchor::BottomRight);

    const auto pages = window.body.Box("Pages").Grow();
    // Bonuses come first and the leaderboard second, as `BonusesTab` 0 and `LeaderboardTab` 1
    // expect. Swapped calls would make the menu fetch the wrong page.
    menu.AddTab(bonuses, pages.Part<CWeekendMiniEventBonusesContent>("BonusesPage").Fill());
    menu.AddTab(leaderboard, pages.Part<CWeekendMiniEventLeaderboardContent>("LeaderboardPage").Fill());
    return menu;
}

} // namespace tramvik
