#pragma once

#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "protocol/ids/StoryContract.h"
#include "services/analytics/TutorialContractAnalytics.h"
#include <string>

namespace tramvik {

class CPlayerDataContractDecorator;
class CPlayerDataContractsManager;

/// Reports finished and discarded contracts, and how long a delivered story task waited to be collected.
class CContractsAnalyticsManager final : public Trackable {
public:
    explicit CContractsAnalyticsManager(CPlayerDataContractsManager& manager);

    void ContractFinish(const CPlayerDataContractDecorator& contract);
    void TrySendClientDiscardContract(const std::string& contractId) const;

    CTutorialContractClaimAnalytics Tutorial;

private:
    void OnContractChange(const CPlayerDataContractDecorator& contract);
    void StoryTaskFinish(const CPlayerDataContractDecorator& contract);

    Ref<CPlayerDataContractsManager> contractsManager;
    /// When each story's current task became ready to collect.
    OrderedMap<EStoryContract, std::int64_t> storyTasksPendingCompletion;
};

} // namespace tramvik
