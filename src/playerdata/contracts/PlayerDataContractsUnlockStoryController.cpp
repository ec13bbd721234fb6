#include "playerdata/contracts/PlayerDataContractsUnlockStoryController.h"

#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

CPlayerDataContractsUnlockStoryController::CPlayerDataContractsUnlockStoryController(
    CPlayerDataContractsManager& contractsManager, CPlayerDataProgressManager& progressManager)
    : contracts(contractsManager) {
    contractsManager.SubscribeForContractsChange(*this);
    progressManager.OnSeenLevelChanged.AddListener(
        Bind(this, &CPlayerDataContractsUnlockStoryController::UnlockNextStoryContracts));
}

void CPlayerDataContractsUnlockStoryController::UnlockNextStoryContracts() {
    for (const auto& contract : contracts->GetContractsByType(EContractType::Story)) {
        if (!contract->Story.IsUnlocked && contracts->ShouldBeUnlocked(contract->Story.Id())) {
            contracts->UnlockStoryContract(*contract);
        }
    }
}

void CPlayerDataContractsUnlockStoryController::OnContractFinished(CPlayerDataContractDecorator& contract) {
    if (contract.Type() == EContractType::Story && contracts->IsStoryContractFinished(contract.Story.Id())) {
        UnlockNextStoryContracts();
    }
}

} // namespace tramvik
