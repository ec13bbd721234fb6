#include "menus/league/LeagueMenu.h"

#include "art/kit/Kit.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "menus/league/pass/LeaguePassContent.h"
#include "menus/league/ranking/LeagueRankingContent.h"
#include "menus/league/shop/LeagueShopContent.h"
#include "menus/league/tiers/LeagueTiersContent.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration leagueMenu(EGlobalMenuId::League, Template<CLeagueMenu>("League", &CLeagueMenu::Build),
                                   CConfigStaticLeagues::UnlockLevel);

} // namespace

CLeagueMenu& CLeagueMenu::Build(GameObject& root) {
    auto& menu = root.Add<CLeagueMenu>();
    const auto window = kit::Window(root, "LeagueMenu.Title");
    menu.UseWindow(window);
    window.body.Column(theme::Gap).Pad({theme::GapHuge, theme::GapHuge, theme::Gap, theme::GapLarge});

    const auto bar = kit::TabBar(window.body);
    bar.Align(anchor::Center);
    const auto addTab = [&bar](const char* name, const char* emoji) {
        const auto tab = kit::Tab(bar, name, Format("LeagueMenu.Tab.{0}", name));
        tab.Icon("Icon", theme::IconSmall, emoji).Object().SetAsFirstSibling();
        return tab;
    };
    const auto tiers = addTab("Tiers", "🎖️");
    const auto shop = addTab("Shop", "🛒");
    const auto leaderboard = addTab("Leaderboard", "🏆");
    const auto rewards = addTab("Rewards", "🎁");
    menu.shopMarker = CUiMarkerWrapper(shop);
    menu.rankingsMarker = CUiMarkerWrapper(leaderboard);
    menu.passMarker = CUiMarkerWrapper(rewards);

    const auto pages = window.body.Box("Pages").Grow();
    menu.AddTab(tiers, pages.Part<CLeagueTiersContent>("TiersPage").Fill());
    menu.AddTab(shop, pages.Part<CLeagueShopContent>("ShopPage", window.extras.Object()).Fill());
    menu.AddTab(leaderboard, pages.Part<CLeagueRankingContent>("LeaderboardPage").Fill());
    menu.AddTab(rewards, pages.Part<CLeaguePassContent>("RewardsPage", window.extras.Object()).Fill());
    return menu;
}

} // namespace tramvik
