#include "menus/negotiation/StandaloneMiniGamesMenu.h"

#include "art/kit/Kit.h"
#include "core/assets/configs/ConfigEvents.h"
#include "menus/negotiation/NegotiationWindow.h"
#include "menus/negotiation/StandaloneGameplayTabContent.h"
#include "menus/negotiation/pass/StandaloneMiniGamePointsDisplay.h"
#include "menus/negotiation/pass/StandalonePassContent.h"
#include "menus/negotiation/ranking/StandaloneMiniGameLeaderboardContent.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

const CMenuRegistration standaloneMiniGamesMenu(EGlobalMenuId::StandaloneMiniGame,
                                                Template<CStandaloneMiniGamesMenu>("StandaloneMiniGame",
                                                                                   &CStandaloneMiniGamesMenu::Build));

} // namespace

CStandaloneMiniGamesMenu& CStandaloneMiniGamesMenu::Build(GameObject& root) {
    auto& menu = root.Add<CStandaloneMiniGamesMenu>();
    const auto window = kit::Window(root, {});
    menu.UseWindow(window);
    DressForMiniGame(window.header);
    menu.title = window.title;
    menu.countdown = window.extras.Label("Countdown", theme::OnColor(theme::Strong)).Add<CUiCountdown>();
    menu.currencyDisplay = window.extras.Part<CStandaloneMiniGamePointsDisplay>("Tokens");
    const auto buy = kit::SmallButton(window.extras, "BuyPremium", kit::Role::Special, "Menu.LiveEvent.BuyPremium");
    menu.getPassPremiumButton = OnTap(buy, Bind(&menu, &CStandaloneMiniGamesMenu::OpenBuyMenu));

    const auto bar = kit::TabBar(window.body.Pad({theme::GapHuge, theme::GapHuge, theme::GapLarge, theme::GapLarge}));
    bar.Align(anchor::Center);
    const auto addTab = [&bar](const char* name, const char* emoji) {
        const auto tab = kit::Tab(bar, name, Format("StandaloneMiniGame.Tab.{0}", name));
        tab.Icon("Icon", theme::IconSmall, emoji).Object().SetAsFirstSibling();
        return tab;
    };
    const auto passTab = addTab("Pass", "🎁");
    const auto gameplayTab = addTab("Gameplay", "🤝");
    const auto leaderboardTab = addTab("Leaderboard", "🏆");
    menu.passMarker = CUiMarkerWrapper(passTab);

    const auto pages = window.body.Box("Pages").Grow();
    menu.AddTab(passTab, pages.Part<CStandalonePassContent>("PassPage").Fill());
    menu.AddTab(gameplayTab, pages.Part<CStandaloneGameplayTabContent>("GameplayPage").Fill());
    menu.AddTab(leaderboardTab, pages.Part<CStandaloneMiniGameLeaderboardContent>("LeaderboardPage").Fill());
    return menu;
}

} // namespace tramvik
