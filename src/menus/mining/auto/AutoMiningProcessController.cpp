#include "menus/mining/auto/AutoMiningProcessController.h"

#include "menus/mining/MenuLiveEventMiniGameMining.h"
#include "menus/mining/auto/AutoMiningPathFinder.h"
#include "menus/mining/board/MiningGridViewer.h"
#include "menus/mining/progress/MiningProgressMetersText.h"
#include "menus/mining/tools/MiningCurrenciesManager.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CAutoMiningProcessController::StartProcess(int countItems) {
    if (isProcessing) {
        return;
    }
    isProcessing = true;
    // It was asked to spend pickaxes only.
    tab->CurrenciesManager().SetDefaultCurrency();
    progress = {.MaxCountItems = countItems};
    OnProcessChanged.Invoke(progress);
    CAnalytics::StartAutomining(countItems, tab->MetersText().CountMeters());
    processRoutine = StartRoutine(Process());
}

void CAutoMiningProcessController::Stop(EAutoMiningFinishState state) {
    if (!isProcessing) {
        return;
    }
    isProcessing = false;
    StopRoutine(processRoutine);
    CAnalytics::FinishAutomining(progress.ProcessedItems, state);
    CMenuLiveEventMiniGameMining::ShowTooltip("LiveEvent.MiniGame.AutoMining.Stopped");
    OnProcessFinished.Invoke();
}

Routine CAutoMiningProcessController::Process() {
    constexpr float ProcessIntervalTime = 0.45f;
    while (isProcessing) {
        co_await WaitSeconds(ProcessIntervalTime);
        co_await WaitWhile([this] { return tab->GridView().IsBusy(); });
        CMiningCellCard* next = CAutoMiningPathFinder::FindNextCell(tab->GridView());
        if (!next || tab->TryShowClientOfflineDialogOnNetworkUnreachable()) {
            Stop(EAutoMiningFinishState::Fail);
            co_return;
        }
        next->TryBreak();
        ++progress.ProcessedItems;
        OnProcessChanged.Invoke(progress);
        if (!CanContinue()) {
            Stop(EAutoMiningFinishState::Finished);
        }
    }
}

bool CAutoMiningProcessController::CanContinue() const {
    return progress.ProcessedItems < progress.MaxCountItems && tab->CurrenciesManager().HasEnoughPickaxes();
}

} // namespace tramvik
