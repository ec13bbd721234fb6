#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "playerdata/contracts/ContractObservers.h"

namespace tramvik {

class CMenuStartupQueue;
class CPlayerDataContractsManager;

/// Has the game ask for permission to post notifications, at the point of the story that is set for it.
class CNotificationsPermitTrigger final : public Component,
                                          public Initializable,
                                          public Disposable,
                                          public IContractFinished {
public:
    void Construct(CPlayerDataContractsManager& contracts, CMenuStartupQueue& queue);
    void Initialize() override;
    void Dispose() override;
    void OnContractFinished(CPlayerDataContractDecorator& contract) override;

private:
    Ref<CPlayerDataContractsManager> contractsManager;
    Ref<CMenuStartupQueue> startupQueue;
};

} // namespace tramvik
