/*
 * Builds the player's contract data from the two server records and answers whether a story is
 * done by searching the finished list.
 */
#include "playerdata/contracts/PlayerDataContracts.h"

#include <memory>

#include "platform/base/Lists.h"

namespace tramvik {

CPlayerDataContracts::CPlayerDataContracts(const CContractsDto& contracts,
                                           const CPlayerDataStoryContractsDto& storyContracts)
    : FinishedStoryContracts(storyContracts.CompletedContracts),
      TotalFinishedContractsCount(contracts.CompletedContractsCount), NextFreeDiscardTime(contracts.NextDiscardTime) {
    for (const CContractItemDto& contract : contracts.Contracts) {
        AddUnique(AllContracts.Collection, contract.Id, std::make_shared<CContractItem>(contract));
    }
    // Counted from the items really held after the loop, not from the length of the received list.
    AllContracts.ServerItemsCount = AllContracts.Count();
}

bool CPlayerDataContracts::IsStoryContractFinished(EStoryContract story) const {
    return Contains(FinishedStoryContracts.Collection, story);
}

} // namespace tramvik
