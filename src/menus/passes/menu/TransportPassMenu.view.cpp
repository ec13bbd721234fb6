#include "menus/passes/menu/TransportPassMenu.h"

#include "art/kit/Kit.h"
#include "menus/challenges/TransportPassMenuChallenges.h"
#include "menus/passes/entry/TransportPassTokensDisplay.h"
#include "menus/passes/menu/TransportPassMenuMarkersController.h"
#include "menus/passes/menu/TransportPassMenuTopBar.h"
#include "menus/passes/menu/TransportPassSemafor.h"
#include "menus/passes/track/TransportPassExtraRewards.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

const CMenuRegistration transportPassMenu(EGlobalMenuId::TransportPass,
                                          Template<CTransportPassMenu>("TransportPass", &CTransportPassMenu::Build),
                                          CTransportPassMenu::PreloadLevel);

CTransportPassMenu& CTransportPassMenu::Build(GameObject& root) {
    auto& menu = root.Add<CTransportPassMenu>();
    const auto window = kit::Window(root, "TransportPassMenu.Title");
    menu.UseWindow(window);
    window.body.Column(theme::Gap).Pad({.top = theme::Gap, .bottom = theme::GapSmall});

    const auto contents = window.body.Column("Contents", theme::Gap).Grow();
    menu.contentsCG = contents.Add<CanvasGroup>();
    const auto bar = contents.Row("Bar", theme::Gap).Pad(theme::GapHuge, 0);
    const auto tabs = kit::TabBar(bar);
    const auto rewardsTab = kit::Tab(tabs, "RewardsTab", "TransportPassMenu.Tab.Rewards");
    const auto challengesTab = kit::Tab(tabs, "ChallengesTab", "TransportPassMenu.Tab.Challenges");
    menu.markers = CTransportPassMenuMarkersController::Build(tabs, rewardsTab, challengesTab);
    bar.Spacer();
    menu.topBar = bar.Part<CTransportPassMenuTopBar>("TopBar");

    const auto pages = contents.Box("Pages").Grow();
    const auto rewards =
        pages.Part<CTransportPassRewardsContent>("Rewards").Fill(Padding::Symmetric(theme::GapLarge, theme::GapSmall));
    menu.AddTab(rewardsTab, rewards);
    menu.AddTab(challengesTab, pages.Part<CTransportPassMenuChallenges>("Challenges").Fill());
    menu.topBar->Tokens().extraRewardVisual = rewards.Get<CTransportPassRewardsContent>().ExtraRewards().RewardVisual();
    return menu;
}

CTransportPassMenuTopBar& CTransportPassMenuTopBar::Build(GameObject& root) {
    auto& bar = root.Add<CTransportPassMenuTopBar>();
    const auto row = kit::Node(root).Row(theme::GapLarge);
    const auto season = row.Column("Season", 0).Align(anchor::Right);
    bar.seasonNumber = season.Label("Number", theme::SmallStrong);
    const auto time = season.Label("Time", theme::Caption);
    bar.countdown = time.Add<CUiCountdown>();
    bar.tokens = row.Part<CTransportPassTokensDisplay>("Tokens");
    const auto buy = kit::SmallButton(row, "BuyPremium", kit::Role::Spend, "TransportPassMenu.BuyPremium");
    bar.buyPremiumButton = buy;
    bar.buyPremiumButtonTutorialRect = buy;
    return bar;
}

CTransportPassMenuMarkersController&
CTransportPassMenuMarkersController::Build(GameObject& root, GameObject& rewardsTab, GameObject& challengesTab) {
    auto& markers = root.Add<CTransportPassMenuMarkersController>();
    const auto addCount = [](GameObject& tab) { return kit::Chip(tab, "Count").Pad(12, 0); };
    const auto addText = [](const kit::Node& count) {
        return count.Label("Text", theme::SmallStrong.Colored(theme::SoftInk));
    };
    const auto rewards = addCount(rewardsTab);
    const auto challenges = addCount(challengesTab);
    markers.rewardsSumNumber = rewards;
    markers.rewardsSumNumberText = addText(rewards);
    markers.challengesSumNumber = challenges;
    markers.challengesSumNumberText = addText(challenges);
    markers.rewardsMarker = CUiMarkerWrapper(rewardsTab);
    markers.challengesMarker = CUiMarkerWrapper(challengesTab);
    markers.newChallengesMarker = CUiMarkerWrapper(challengesTab);
    return markers;
}

CTransportPassSemafor& CTransportPassSemafor::Build(GameObject& root) {
    constexpr float LightSize = 28;
    auto& signal = root.Add<CTransportPassSemafor>();
    const auto box = kit::Node(root).Column(theme::GapSmall).Pad(theme::GapSmall).Hug();
    box.Paint(theme::HudPill, theme::InsetCorner);
    signal.redLight = box.Icon("Red", LightSize, "🔴");
    signal.greenLight = box.Icon("Green", LightSize, "🟢");
    return signal;
}

} // namespace tramvik
