#include "menus/liveevent/MenuLiveEvent.h"

#include "art/kit/Kit.h"
#include "menus/leaderboard/LeaderboardRankNotification.h"
#include "menus/liveevent/EventWindow.h"
#include "menus/liveevent/LiveEventRewardsContent.h"
#include "menus/liveevent/LiveEventTabButton.h"
#include "menus/liveevent/MenuLiveEventLeaderboardContent.h"
#include "menus/liveevent/MenuLiveEventMarkers.h"
#include "menus/liveevent/challenges/MenuLiveEventChallenges.h"
#include "menus/liveevent/minigame/MenuLiveEventMiniGameContent.h"
#include "menus/passes/entry/TransportPassTokensDisplay.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

const CMenuRegistration liveEventMenu(EGlobalMenuId::LiveEvent,
                                      Template<CMenuLiveEvent>("LiveEvent", &CMenuLiveEvent::Build));

} // namespace

CMenuLiveEvent& CMenuLiveEvent::Build(GameObject& root) {
    auto& menu = root.Add<CMenuLiveEvent>();
    const auto window = kit::Window(root, {});
    menu.UseWindow(window);
    DressForLiveEvent(window.header);
    menu.menuTitle = window.title;
    menu.countdown = window.extras.Label("Countdown", theme::OnColor(theme::Strong)).Add<CUiCountdown>();
    const auto tokens = window.extras.Part<CTransportPassTokensDisplay>("Tokens");
    ShowEventToken(tokens["Icon"]);
    menu.tokens = tokens;
    const auto buy = kit::SmallButton(window.extras, "BuyPremium", kit::Role::Special, "Menu.LiveEvent.BuyPremium");
    menu.buyPremiumButton = OnTap(buy, Bind(&menu, &CMenuLiveEvent::OnBuy));

    const auto bar = kit::TabBar(window.body.Pad({theme::GapHuge, theme::GapHuge, theme::GapLarge, theme::GapLarge}));
    bar.Align(anchor::Center);
    const auto addTab = [&bar](const char* name) {
        return kit::Tab(bar, name, Format("Menu.LiveEvent.Tab.{0}", name));
    };
    const auto rewardsTab = addTab("Rewards");
    const auto challengesTab = addTab("Challenges");
    const auto miniGameTab = addTab("MiniGame");
    const auto leaderboardTab = addTab("Leaderboard");
    CLiveEventTabButton::Build(rewardsTab, "🎁");
    challengesTab.Icon("Icon", theme::IconSmall, "🎯").Object().SetAsFirstSibling();
    CLiveEventTabButton::Build(miniGameTab, "🎲");
    CLiveEventTabButton::Build(leaderboardTab, "🏆");
    menu.leaderboardNotification =
        leaderboardTab.Part<CLeaderboardRankNotification>("RankChange").Size(0, 0).At(anchor::Top, {0, 14});

    menu.markers = bar.Add<CMenuLiveEventMarkers>();
    menu.markers->rewardsMarker.Holder = rewardsTab;
    menu.markers->challengesMarker.Holder = challengesTab;
    menu.markers->miniGameMarker.Holder = miniGameTab;
    menu.markers->leaderboardRewardMarker.Holder = leaderboardTab;
    menu.markers->challengesSumNumber = kit::Chip(challengesTab, "UnderWay").Label("Count", theme::SmallStrong);

    const auto pages = window.body.Box("Pages").Grow();
    menu.AddTab(rewardsTab, pages.Part<CLiveEventRewardsContent>("RewardsPage").Fill());
    menu.AddTab(challengesTab, pages.Part<CMenuLiveEventChallenges>("ChallengesPage").Fill());
    menu.AddTab(miniGameTab, pages.Part<CMenuLiveEventMiniGameContent>("MiniGamePage").Fill());
    menu.AddTab(leaderboardTab, pages.Part<CMenuLiveEventLeaderboardContent>("LeaderboardPage").Fill());
    return menu;
}

} // namespace tramvik
