/*
 * Registers the mining screen under its mini-game and lays it out: the grid fills the page, with a
 * column docked at each side. Build adds the parts and stores references to them but does not
 * initialise them, which is left to the screen's Init.
 */
#include "menus/mining/MenuLiveEventMiniGameMining.h"

#include "art/kit/Kit.h"
#include "menus/liveevent/minigame/UiMiniGameRewardsButton.h"
#include "menus/mining/auto/AutoMiningContent.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "menus/mining/progress/MiningNextRewardView.h"
#include "menus/mining/progress/MiningProgressMetersText.h"
#include "menus/mining/progress/MiningRewardProgressBar.h"
#include "menus/mining/tools/MiningCurrenciesManager.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

namespace {

// The lambda's auto& matters: with plain auto it would return the component by value, not the one
// attached to the root.
const CMiniGameScreenRegistration
    miningScreen(EMiniGame::Mining, "⛏️", Template<CMenuLiveEventMiniGameBase>("Mining", [](GameObject& root) -> auto& {
                     return CMenuLiveEventMiniGameMining::Build(root);
                 }));

} // namespace

CMenuLiveEventMiniGameMining& CMenuLiveEventMiniGameMining::Build(GameObject& root) {
    // Both columns take this width, so together they cover 560 units of the page and the grid
    // shows freely between them.
    constexpr float SideWidth = 280;
    auto& tab = root.Add<CMenuLiveEventMiniGameMining>();
    const kit::Node page = kit::Node(root).Fill();
    tab.canvas = CCanvasRaycasterCombo(root);

    tab.gridViewer = page.Part<CMiningGridViewer>("Shaft").Fill();

    const auto left = page.Box("Left").Dock(anchor::Left, SideWidth, Padding::All(theme::Gap));
    tab.metersProgressText = left.Part<CMiningProgressMetersText>("Depth").At(anchor::TopLeft);
    tab.currenciesManager = left.Part<CMiningCurrenciesManager>("Tools").At(anchor::Left, {0, theme::GapLarge});
    tab.autoMiningContent = left.Part<CAutoMiningContent>("Auto").Dock(anchor::Bottom, 116);

    const auto right = page.Box("Right").Dock(anchor::Right, SideWidth, Padding::All(theme::Gap));
    const auto reward = kit::Card(right, "NextReward").Dock(anchor::Top, 290);
    // The whole card, not just the reward in it, is what RewardAreaRectTransform returns.
    tab.rewardArea = reward;
    tab.nextRewardView = reward.Part<CMiningNextRewardView>("Reward").Grow();
    tab.rewardProgressBar = reward.Part<CMiningRewardProgressBar>("Bar").Height(theme::BarHeight);
    const auto foot = right.Row("Foot", theme::Gap).Align(anchor::Right).Dock(anchor::Bottom, 112);
    tab.infoButton = foot.Part<CHintButton>("Help", ECustomPlayerData::None);
    // This field belongs to the base class, not to this one.
    tab.rewardsMenuButton = foot.Part<CUiMiniGameRewardsButton>("Rewards");
    return tab;
}

} // namespace tramvik
