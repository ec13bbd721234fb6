#pragma once

#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "playerdata/contracts/ContractObservers.h"

namespace tramvik {

class CMenuManagerGlobal;
class CMenuStartupQueue;
class CPlayerDataContractsManager;
class CPlayerDataProfileManager;
class CPlayerDataProgressManager;

/// Invites players who have not signed in to save their progress, at the points of the story that are set for it.
class CSaveProgressTrigger final : public Component, public Initializable, public Disposable, public IContractFinished {
public:
    void Construct(CPlayerDataContractsManager& contracts, CPlayerDataProgressManager& progress,
                   CMenuManagerGlobal& globalMenus, CMenuStartupQueue& queue, CPlayerDataProfileManager& profile);
    void Initialize() override;
    void Dispose() override;
    void OnContractFinished(CPlayerDataContractDecorator& contract) override;

private:
    void TryEnqueueSaveProgressMenu();

    Ref<CPlayerDataContractsManager> contractsManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CMenuStartupQueue> startupQueue;
    Ref<CPlayerDataProfileManager> profileManager;
};

} // namespace tramvik
