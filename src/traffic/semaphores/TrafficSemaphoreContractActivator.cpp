/*
 * Waits for a story contract to finish, then activates once, removes the road works if there are
 * any and tells its listeners.
 */
#include "traffic/semaphores/TrafficSemaphoreContractActivator.h"

#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"

namespace tramvik {

void CTrafficSemaphoreContractActivator::Init(CPlayerDataContractsManager& contracts) {
    contractsManager = contracts;
    Evaluate();
    if (!isActive) {
        contracts.OnContractChanged += Bind(this, &CTrafficSemaphoreContractActivator::Evaluate);
    }
}

void CTrafficSemaphoreContractActivator::Evaluate() {
    if (isActive || !contractsManager->IsStoryContractFinished(requiredContract)) {
        return;
    }
    // Set before the event, and never cleared, so later contract changes return early.
    isActive = true;
    if (roadWorks) {
        roadWorks->SetActive(false);
    }
    OnActivated.Invoke();
}

} // namespace tramvik
