#include "menus/settings/account/SaveProgressTrigger.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticMenuTriggers.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

void CSaveProgressTrigger::Construct(CPlayerDataContractsManager& contracts, CPlayerDataProgressManager& progress,
                                     CMenuManagerGlobal& globalMenus, CMenuStartupQueue& queue,
                                     CPlayerDataProfileManager& profile) {
    contractsManager = contracts;
    progressManager = progress;
    menuManagerGlobal = globalMenus;
    startupQueue = queue;
    profileManager = profile;
}

void CSaveProgressTrigger::Initialize() {
    if (!profileManager->SaveProgressDone()) {
        contractsManager->SubscribeForContractsChange(*this);
    }
}

void CSaveProgressTrigger::Dispose() {
    contractsManager->UnsubscribeFromContractsChange(*this);
}

void CSaveProgressTrigger::OnContractFinished(CPlayerDataContractDecorator& contract) {
    if (!profileManager->SaveProgressDone() && contractsManager->IsStoryContractFinished(contract.Story.Id()) &&
        CConfigStatic::MenuTriggers().IsReadyToTrigger(contract.Story.Id(), EMenuTriggers::SaveProgress)) {
        TryEnqueueSaveProgressMenu();
    }
}

void CSaveProgressTrigger::TryEnqueueSaveProgressMenu() {
    if (progressManager->CanShowPopups() && !menuManagerGlobal->IsMenuActiveOrInQueue(EGlobalMenuId::SaveProgress) &&
        !startupQueue->IsActionOfTypeQueued(EStartupActionType::SaveProgress)) {
        startupQueue->AddDelayedAction({EStartupActionType::SaveProgress,
                                        Bind(&*menuManagerGlobal, &CMenuManagerGlobal::OpenSaveProgressMenu),
                                        Bind(&*progressManager, &CPlayerDataProgressManager::CanShowPopups)});
    }
}

} // namespace tramvik
