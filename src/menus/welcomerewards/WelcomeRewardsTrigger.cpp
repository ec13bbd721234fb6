#include "menus/welcomerewards/WelcomeRewardsTrigger.h"

#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

void CWelcomeRewardsTrigger::Construct(CMenuManagerGlobal& menus, CMenuStartupQueue& queue,
                                       CPlayerDataProgressManager& progress, CPlayerDataContractsManager& contracts,
                                       CPlayerDataWelcomeRewardsManager& welcome, CGameModeManager& modes) {
    menuManagerGlobal = menus;
    startupQueue = queue;
    progressManager = progress;
    contractsManager = contracts;
    welcomeRewardsManager = welcome;
    gameModeManager = modes;
}

void CWelcomeRewardsTrigger::Initialize() {
    if (!welcomeRewardsManager->IsUnlocked()) {
        contractsManager->SubscribeForContractsChange(*this);
    }
    CBaseGame::Instance().LoadingScreen->OnLoadingDone += Bind(this, &CWelcomeRewardsTrigger::DelayedEnqueue);
}

void CWelcomeRewardsTrigger::Dispose() {
    contractsManager->UnsubscribeFromContractsChange(*this);
    CBaseGame::Instance().LoadingScreen->OnLoadingDone -= Bind(this, &CWelcomeRewardsTrigger::DelayedEnqueue);
}

void CWelcomeRewardsTrigger::OnAppPause(bool paused) {
    if (!paused) {
        DelayedEnqueue();
    }
}

void CWelcomeRewardsTrigger::DelayedEnqueue() {
    delayedEnqueue.Kill();
    delayedEnqueue = tweens::DelayedCall(*this, 2, Bind(this, &CWelcomeRewardsTrigger::TryEnqueueMenuStart));
}

bool CWelcomeRewardsTrigger::IsAvailable() const {
    return welcomeRewardsManager->IsUnlocked() && welcomeRewardsManager->IsRewardDue() &&
           !startupQueue->IsActionOfTypeQueued(EStartupActionType::WelcomeRewards);
}

void CWelcomeRewardsTrigger::TryEnqueueMenuStart() {
    if (!progressManager->CanShowPopups() || progressManager->TutorialState() < ETutorialState::Done ||
        !IsAvailable() || menuManagerGlobal->IsMenuActiveOrInQueue(EGlobalMenuId::WelcomeRewards)) {
        return;
    }
    const auto canOpen = [this] {
        return Contains(CGameModeManager::MainGameModes, gameModeManager->ActiveGameMode()) &&
               !progressManager->IsInTutorial();
    };
    startupQueue->AddDelayedAction({EStartupActionType::WelcomeRewards,
                                    Bind(&*menuManagerGlobal, &CMenuManagerGlobal::OpenWelcomeRewards),
                                    Bind(this, canOpen)});
}

void CWelcomeRewardsTrigger::OnContractFinished(CPlayerDataContractDecorator& contract) {
    if (contract.Story.Id() != CPlayerDataWelcomeRewardsManager::UnlockContract || !IsAvailable()) {
        return;
    }
    contractsManager->UnsubscribeFromContractsChange(*this);
    constexpr int BeforeOthers = 0;
    startupQueue->AddDelayedAction({EStartupActionType::WelcomeRewards,
                                    Bind(&*menuManagerGlobal, &CMenuManagerGlobal::OpenWelcomeRewards),
                                    Bind(&*progressManager, &CPlayerDataProgressManager::CanShowPopups), BeforeOthers});
}

} // namespace tramvik
