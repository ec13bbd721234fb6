#include "menus/contracts/ContractsMenuTabContentSortingManager.h"

#include "platform/base/Sort.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

namespace {

int CompareCardKeys(const auto& x, const auto& y) {
    return x < y ? -1 : (y < x ? 1 : 0);
}

} // namespace

CContractsMenuTabContentSortingManager::Cards
CContractsMenuTabContentSortingManager::Sort(EContractType tabContractType, Cards cards) const {
    Cards sortable = cards;
    std::erase_if(sortable, [](const auto& card) { return card->IsWaitingForActivation; });
    tramvik::Sort(sortable, [&](const std::shared_ptr<Card>& x, const std::shared_ptr<Card>& y) {
        return tabContractType == EContractType::Story ? CompareStoryContracts(*x, *y)
                                                       : CompareNonStoryContracts(*x, *y);
    });
    auto next = sortable.begin();
    for (std::shared_ptr<Card>& card : cards) {
        if (!card->IsWaitingForActivation) {
            card = *next++;
        }
    }
    return cards;
}

int CContractsMenuTabContentSortingManager::CompareStoryContracts(const Card& x, const Card& y) const {
    const CPlayerDataContractDecorator& first = *x.ContractDecorator;
    const CPlayerDataContractDecorator& second = *y.ContractDecorator;
    const auto standing = [](const CPlayerDataContractDecorator& contract) {
        return std::tuple(!contract.IsAllMaterialDispatched, !contract.Story.IsUnlocked, contract.Region());
    };
    if (const int order = CompareCardKeys(standing(first), standing(second))) {
        return order;
    }
    if (IsDependentOnStoryContract(first, second.Story.Id())) {
        return 1;
    }
    if (IsDependentOnStoryContract(second, first.Story.Id())) {
        return -1;
    }
    return CompareCardKeys(std::pair(x.UnlockLevel, -first.Story.Task()),
                           std::pair(y.UnlockLevel, -second.Story.Task()));
}

int CContractsMenuTabContentSortingManager::CompareNonStoryContracts(const Card& x, const Card& y) const {
    const bool isAnyLocked =
        !x.ContractDecorator->LeaguePremium.IsUnlocked() || !y.ContractDecorator->LeaguePremium.IsUnlocked();
    const auto key = [&](const CPlayerDataContractDecorator& contract) {
        return std::tuple(isAnyLocked && !contract.LeaguePremium.IsLeaguePremium(),
                          !contracts.IsContractFullyTransported(contract), contract.Region(),
                          -contract.InitialMaterialAmount());
    };
    return CompareCardKeys(key(*x.ContractDecorator), key(*y.ContractDecorator));
}

bool CContractsMenuTabContentSortingManager::IsDependentOnStoryContract(const CPlayerDataContractDecorator& contract,
                                                                        EStoryContract prerequisite) const {
    const auto required = contracts.GetDependentContract(contract.Story.Id());
    return required && prerequisite != EStoryContract::None && required->Story.Id() == prerequisite;
}

} // namespace tramvik
