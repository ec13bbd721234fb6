/*
 * Turns the end of a contract into analytics reports, chosen by the contract's type. For story
 * tasks it also measures the seconds between full delivery and collection: the manager's
 * OnContractChanged event stores a start time for the story, and ContractFinish reads and clears
 * it. Discards are reported from the contract as the manager still holds it.
 */
#include "playerdata/contracts/ContractsAnalyticsManager.h"

#include "core/root/BaseGameShortcut.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CContractsAnalyticsManager::CContractsAnalyticsManager(CPlayerDataContractsManager& manager)
    : contractsManager(manager) {
    manager.OnContractChanged.AddListener(
        Bind(this, [this](CPlayerDataContractDecorator& contract, const CContractDataPrototype&) {
            OnContractChange(contract);
        }));
}

void CContractsAnalyticsManager::OnContractChange(const CPlayerDataContractDecorator& contract) {
    if (contract.Type() == EContractType::Story && contract.IsAllMaterialDispatched && !contract.SuccessfullyFinished) {
        // TryAdd keeps the first time, so later changes of a delivered task do not restart the
        // wait.
        storyTasksPendingCompletion.TryAdd(contract.Story.Id(), CBaseGameShortcut::EpochTime());
    }
}

void CContractsAnalyticsManager::ContractFinish(const CPlayerDataContractDecorator& contract) {
    switch (contract.Type()) {
    case EContractType::Story:
        return StoryTaskFinish(contract);
    case EContractType::Casual:
        return CAnalytics::CasualContractFinish(contract.ContractPosition());
    case EContractType::Vip:
        return CAnalytics::VipContractFinish(contract.ContractPosition());
    case EContractType::League:
        return CAnalytics::LeagueContractFinish(contract.ContractPosition());
    case EContractType::None:
        return;
    }
}

void CContractsAnalyticsManager::StoryTaskFinish(const CPlayerDataContractDecorator& contract) {
    const EStoryContract story = contract.Story.Id();
    const std::int64_t* readyTime = storyTasksPendingCompletion.Find(story);
    // Ready at 1000 and collected at 1090 gives 90; -1 means that no ready time was noted, as when
    // the task was already delivered at loading and has not changed since.
    const std::int64_t secondsToClaim = readyTime ? CBaseGameShortcut::EpochTime() - *readyTime : -1;
    // Cleared so that the story's next task starts its own wait.
    storyTasksPendingCompletion.Remove(story);
    CAnalytics::StoryContractTaskFinish(story, contract.Story.Task(), secondsToClaim);
    if (contractsManager->IsStoryContractFinished(story)) {
        CAnalytics::StoryContractFinish(story);
    }
}

void CContractsAnalyticsManager::TrySendClientDiscardContract(const std::string& contractId) const {
    // Has to run before the contract is removed; an id that is no longer held sends nothing and
    // logs no error.
    if (const auto contract = contractsManager->GetContract(contractId, true)) {
        CAnalytics::ClientDiscardContract(contract->Type(), contract->Rarity(), contract->Region(),
                                          contract->Contract->Rewards.ToString(), contract->MaterialToTransport(),
                                          contract->InitialMaterialAmount());
    }
}

} // namespace tramvik
