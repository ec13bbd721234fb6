/*
 * Runs the mining screen of a live event by passing each opening and closing step on to its parts.
 * Init must come first, as it hands most of them a reference to this screen. Opening turns on the
 * canvas before the parts are prepared, the start of closing ends the work in progress, and the
 * end of closing turns the canvas off.
 */
#include "menus/mining/MenuLiveEventMiniGameMining.h"

#include "core/assets/ids/MenuDescriptionId.h"
#include "menus/mining/auto/AutoMiningContent.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "menus/mining/progress/MiningNextRewardView.h"
#include "menus/mining/progress/MiningProgressMetersText.h"
#include "menus/mining/progress/MiningRewardProgressBar.h"
#include "menus/mining/tools/MiningCurrenciesManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tooltips/HintButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CMenuLiveEventMiniGameMining::Init() {
    CMenuLiveEventMiniGameBase::Init();
    canvas.Init();
    currenciesManager->Init(*this);
    // This one needs only the player's country, not the screen.
    metersProgressText->Init(PlayerDataFacade->Profile->Country());
    rewardProgressBar->Init(*this);
    nextRewardView->Init(*this);
    autoMiningContent->Init(*this);
    gridViewer->Init(*this);
    infoButton->AddListener(Bind(this, &CMenuLiveEventMiniGameMining::ShowDescription));
}

void CMenuLiveEventMiniGameMining::ShowTooltip(std::string_view key) {
    CUiSimpleTooltip::Shared().ShowLocalized(key);
}

CPlayerDataLiveEventsManagerMining& CMenuLiveEventMiniGameMining::Manager() const {
    return *LiveEventsManager().MiniGameMediator.Mining;
}

void CMenuLiveEventMiniGameMining::OnMenuOpenStart() {
    canvas.Enable(true);
    infoButton->SetActive(true);
    // Resets the panel to its start button; no run begins here.
    autoMiningContent->SetActive(true);
    currenciesManager->Repaint();
    gridViewer->OnOpen();
}

void CMenuLiveEventMiniGameMining::OnMenuCloseStart() {
    infoButton->SetActive(false);
    // Ends a run in progress before the grid is closed under it.
    autoMiningContent->SetActive(false);
    gridViewer->OnClose();
    metersProgressText->StopProgressAnimate();
    currenciesManager->Deactivate();
    rewardProgressBar->ShowAtOnce();
    nextRewardView->ShowAtOnce();
}

void CMenuLiveEventMiniGameMining::OnMenuCloseEnd() {
    // The canvas stays on until here, so the screen can still be drawn while it closes.
    canvas.Enable(false);
}

void CMenuLiveEventMiniGameMining::ShowDescription() {
    MenuManagerGlobal->OpenDescriptionMenu(EMenuDescriptionId::MiniGame_Mining);
}

} // namespace tramvik
