/*
 * Watches for finished contracts between Initialize and Dispose and, at the configured point of
 * the story, queues the request for notification permission. Construct must come first, as both of
 * the others go through contractsManager.
 */
#include "ui/prompts/NotificationsPermitTrigger.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticMenuTriggers.h"
#include "core/root/BaseGame.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

void CNotificationsPermitTrigger::Construct(CPlayerDataContractsManager& contracts, CMenuStartupQueue& queue) {
    contractsManager = contracts;
    startupQueue = queue;
}

void CNotificationsPermitTrigger::Initialize() {
    contractsManager->SubscribeForContractsChange(*this);
}

void CNotificationsPermitTrigger::Dispose() {
    contractsManager->UnsubscribeFromContractsChange(*this);
}

void CNotificationsPermitTrigger::OnContractFinished(CPlayerDataContractDecorator& contract) {
    // The task test comes first, so the configuration is looked up only for contracts at task 1.
    if (contract.Story.Task() == 1 &&
        CConfigStatic::MenuTriggers().IsReadyToTrigger(contract.Story.Id(), EMenuTriggers::PermitNotifications)) {
        // Bound here, not called: the queue decides when it runs.
        startupQueue->AddDelayedAction({EStartupActionType::PermitNotifications,
                                        Bind(&CBaseGame::Instance(), &CBaseGame::TryPermitNotifications),
                                        {}});
    }
}

} // namespace tramvik
