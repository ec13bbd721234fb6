#pragma once

#include "engine/events/Event.h"
#include "platform/scene/Component.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

class CPlayerDataContractsManager;

/// Keeps the scenery of the semaphore on its object away until a story is finished. It does not change what is blocked.
class CTrafficSemaphoreContractActivator final : public Component {
public:
    explicit CTrafficSemaphoreContractActivator(EStoryContract story) : requiredContract(story) {}

    void Init(CPlayerDataContractsManager& contracts);
    bool IsActive() const { return isActive; }

    /// What stands there meanwhile, if anything.
    Ref<GameObject> roadWorks;
    CEvent<> OnActivated;

private:
    void Evaluate();

    EStoryContract requiredContract;
    Ref<CPlayerDataContractsManager> contractsManager;
    bool isActive = false;
};

} // namespace tramvik
