#pragma once

#include "platform/base/Ref.h"
#include "playerdata/contracts/ContractObservers.h"

namespace tramvik {

class CPlayerDataContractsManager;
class CPlayerDataProgressManager;

/// Opens the story contracts that a finished story or a new level has freed, for as long as it lives.
class CPlayerDataContractsUnlockStoryController final : public Trackable, public IContractFinished {
public:
    CPlayerDataContractsUnlockStoryController(CPlayerDataContractsManager& contractsManager,
                                              CPlayerDataProgressManager& progressManager);

    void UnlockNextStoryContracts();
    void OnContractFinished(CPlayerDataContractDecorator& contract) override;

private:
    Ref<CPlayerDataContractsManager> contracts;
};

} // namespace tramvik
