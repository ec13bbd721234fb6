/*
 * Holds the player's contract items by id, the finished stories, the count of finished contracts
 * and the time of the next free discard. The contracts manager reads and changes them.
 */
#pragma once

#include <string>
#include <vector>

#include "playerdata/contracts/ContractItem.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/ids/StoryContract.h"

namespace tramvik {

/// The contracts that the player holds, and those that are done.
class CPlayerDataContracts final : public IPlayerData {
public:
    CPlayerDataContracts(const CContractsDto& contracts, const CPlayerDataStoryContractsDto& storyContracts);

    bool IsStoryContractFinished(EStoryContract story) const;

    CDataCollectionCounted<ItemMap<std::string, CContractItem>> AllContracts;
    // The manager appends a story when its last task is finished.
    CDataCollectionCounted<std::vector<EStoryContract>> FinishedStoryContracts;
    CDataInt TotalFinishedContractsCount;
    // Compared with the epoch time; once it is reached, the discard is free.
    CDataLong NextFreeDiscardTime;

    TRAMVIK_PLAYER_DATA(AllContracts, FinishedStoryContracts, TotalFinishedContractsCount, NextFreeDiscardTime)
};

} // namespace tramvik
