#include "menus/mining/MenuLiveEventMiniGameMining.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "core/connection/NetworkReachability.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/minigame/UiMiniGameRewardsButton.h"
#include "menus/liveevent/track/MenuMiniGameRewards.h"
#include "menus/mining/auto/AutoMiningContent.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "menus/mining/progress/MiningNextRewardView.h"
#include "menus/mining/progress/MiningProgressMetersText.h"
#include "menus/mining/progress/MiningRewardProgressBar.h"
#include "menus/mining/tools/MiningCurrenciesManager.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMenuLiveEventMiniGameMining::Construct(CNetworkReachability& reachability, Container& container) {
    NetworkReachability = reachability;
    DiContainer = container;
}

void CMenuLiveEventMiniGameMining::Init() {
    CMenuLiveEventMiniGameBase::Init();
    canvas.Init();
    currenciesManager->Init(*this);
    metersProgressText->Init(PlayerDataFacade->Profile->Country());
    rewardProgressBar->Init(*this);
    nextRewardView->Init(*this);
    autoMiningContent->Init(*this);
    gridViewer->Init(*this);
    rewardsButton->Init(*PlayerDataFacade, *MainMenu->MarkerManager,
                        Bind(this, &CMenuLiveEventMiniGameMining::OpenRewardsMenuWithTargetReward));
    infoButton->AddListener(Bind(this, &CMenuLiveEventMiniGameMining::ShowDescription));
    MenuManagerGlobal->OnMenuCloseStartCallback.AddListener(
        Bind(this, &CMenuLiveEventMiniGameMining::OnRewardsMenuClosed));
}

void CMenuLiveEventMiniGameMining::ShowTooltip(std::string_view key) {
    constexpr float ToolsHeight = 120;
    CUiSimpleTooltip::Shared().Show(Tr(key), ToolsHeight);
}

CPlayerDataLiveEventsManagerMining& CMenuLiveEventMiniGameMining::Manager() const {
    return *LiveEventsManager().MiniGameMediator.Mining;
}

bool CMenuLiveEventMiniGameMining::IsOpen() const {
    return ParentMenu->IsActive() && ParentMenu->CurrentActiveTab() == ToUnderlying(EMenuLiveEventTab::MiniGame);
}

RectTransform& CMenuLiveEventMiniGameMining::RewardsButtonRectTransform() const {
    return rewardsButton->GetRectTransform();
}

void CMenuLiveEventMiniGameMining::OnMenuOpenStart() {
    canvas.Enable(true);
    infoButton->SetActive(true);
    autoMiningContent->SetActive(true);
    currenciesManager->Repaint();
    gridViewer->OnOpen();
}

void CMenuLiveEventMiniGameMining::OnMenuCloseStart() {
    infoButton->SetActive(false);
    autoMiningContent->SetActive(false);
    gridViewer->OnClose();
    metersProgressText->StopProgressAnimate();
    currenciesManager->Deactivate();
    rewardProgressBar->ShowAtOnce();
    nextRewardView->ShowAtOnce();
}

void CMenuLiveEventMiniGameMining::OnMenuCloseEnd() {
    canvas.Enable(false);
}

void CMenuLiveEventMiniGameMining::OpenRewardsMenuWithTargetReward() {
    MenuManagerGlobal->OpenLiveEventMiniGameRewardsMenu();
    MenuManagerGlobal->GetMenu<CMenuMiniGameRewards>(EGlobalMenuId::LiveEventMiniGameRewards)
        ->ScrollToLastUnlockReward();
}

void CMenuLiveEventMiniGameMining::ShowDescription() {
    MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::MiniGame_Mining);
}

void CMenuLiveEventMiniGameMining::OnRewardsMenuClosed(CMenuBase& menu) {
    if (IsOpen() && dynamic_cast<CMenuMiniGameRewards*>(&menu)) {
        rewardsButton->Refresh();
    }
}

} // namespace tramvik
