#include "menus/contracts/ContractsMenuTabContentReplacementManager.h"

#include "engine/logging/Debug.h"
#include "menus/contracts/ContractsMenuItem.h"
#include "menus/contracts/ContractsMenuTabContentPoolHandler.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ids/ContractType.h"

namespace tramvik {

CContractsMenuTabContentReplacementManager::CContractsMenuTabContentReplacementManager(
    CContractsMenuTabContentPoolHandler& owner, CPlayerDataManagerFacade& managers)
    : poolHandler(owner), facade(managers) {
    for (const auto& contract : facade->Contracts->GetContractsByType(owner.TabContentContractType())) {
        if (contract->LeaguePremium.CanBeVisible()) {
            AddNewContractPosition({contract->Id()});
        }
    }
    facade->Contracts->SubscribeForContractsChange(*this);
    if (owner.HoldsContractType(EContractType::League)) {
        facade->Contracts->OnLeagueContractsRemoved.AddListener(
            Bind(this, &CContractsMenuTabContentReplacementManager::OnLeagueReset));
    }
}

void CContractsMenuTabContentReplacementManager::OnContractAdded(const std::string& contractId,
                                                                 const std::string& replacedContractId) {
    if (!poolHandler->IsActive()) {
        OnContractAddedInternal(*facade->Contracts->GetContract(contractId), replacedContractId);
    }
}

void CContractsMenuTabContentReplacementManager::OnContractRemoved(CPlayerDataContractDecorator& contract) {
    if (!poolHandler->IsActive()) {
        OnContractRemovedInternal(contract);
    }
}

void CContractsMenuTabContentReplacementManager::UpdateOnRemoveOrAddContract(
    const CPlayerDataContractDecorator* removed, const CPlayerDataContractDecorator* added,
    const std::string& replacedContractId) {
    if (removed) {
        OnContractRemovedInternal(*removed);
    }
    if (added) {
        OnContractAddedInternal(*added, replacedContractId);
    }
}

void CContractsMenuTabContentReplacementManager::OnContractAddedInternal(const CPlayerDataContractDecorator& contract,
                                                                         const std::string& replacedContractId) {
    if (!poolHandler->HoldsContractType(contract.Type()) || !contract.LeaguePremium.CanBeVisible()) {
        TryRemoveContractPosition(replacedContractId);
    } else if (CContractPositionData* slot = FindPosition(replacedContractId)) {
        *slot = {contract.Id(), false, poolHandler->IsActive()};
    } else {
        AddNewContractPosition({contract.Id()});
    }
}

void CContractsMenuTabContentReplacementManager::OnContractRemovedInternal(
    const CPlayerDataContractDecorator& contract) {
    if (!poolHandler->HoldsContractType(contract.Type())) {
        return;
    }
    if (!NeedsPlaceholder(contract) || !contract.LeaguePremium.CanBeVisible()) {
        TryRemoveContractPosition(contract.Id());
    } else if (CContractPositionData* slot = FindPosition(contract.Id())) {
        slot->PendingReplacement = true;
        slot->ReplacingNonStoryContract = contract.SuccessfullyFinished;
    } else {
        CDebug::LogError(Format("A removed contract had no place in the menu: {0}", contract.Contract->ToString()));
    }
}

bool CContractsMenuTabContentReplacementManager::NeedsPlaceholder(const CPlayerDataContractDecorator& removed) const {
    // A finished premium contract of the league has no successor before the next day.
    if (removed.LeaguePremium.IsLeaguePremium()) {
        return !removed.SuccessfullyFinished;
    }
    return facade->Contracts->GetContractsByTypeCount(removed.Type()) <
           poolHandler->GetMaxNonStoryContractsCount(facade->Progress->HighestUnlockedRegion());
}

void CContractsMenuTabContentReplacementManager::UpdateContractPositions(
    const std::vector<std::shared_ptr<CContractsMenuItem::CItemData>>& menuContracts) {
    const std::vector<CContractPositionData> old = std::exchange(ContractsPositions, {});
    for (size_t i = 0; i < menuContracts.size(); ++i) {
        const CContractsMenuItem::CItemData& card = *menuContracts[i];
        if (i < old.size() && old[i].ContractId == card.ContractId) {
            AddNewContractPosition(old[i]);
        } else {
            AddNewContractPosition({card.ContractId, card.IsWaitingForActivation, card.ReplacingNonStoryContract});
        }
    }
}

CContractsMenuTabContentReplacementManager::CContractPositionData*
CContractsMenuTabContentReplacementManager::FindPosition(const std::string& contractId) {
    const auto found = std::ranges::find(ContractsPositions, contractId, &CContractPositionData::ContractId);
    return found == ContractsPositions.end() ? nullptr : &*found;
}

void CContractsMenuTabContentReplacementManager::AddNewContractPosition(CContractPositionData position) {
    if (!FindPosition(position.ContractId)) {
        ContractsPositions.push_back(std::move(position));
    }
}

void CContractsMenuTabContentReplacementManager::TryRemoveContractPosition(const std::string& contractId) {
    std::erase_if(ContractsPositions, [&](const CContractPositionData& slot) { return slot.ContractId == contractId; });
}

void CContractsMenuTabContentReplacementManager::OnLeagueReset(
    const std::vector<std::shared_ptr<CPlayerDataContractDecorator>>& removedLeagueContracts) {
    for (const auto& contract : removedLeagueContracts) {
        TryRemoveContractPosition(contract->Id());
    }
}

} // namespace tramvik
