#pragma once

#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TransportType.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <string>
#include <vector>

namespace tramvik {

struct CContractItemDto;

struct CStoryContractRewardTemplate {
    int Xp = 0;
    std::vector<SCurrency> Currencies;
    std::vector<SMaterial> Materials;
};

struct CStoryContractStoryContextItemTemplate {
    EStoryContract Story = EStoryContract::None;
    int ActualTask = 0;
};

/// Everything needed to create the player's contract for one story task.
struct CStoryContractTemplate {
    /// The record of a contract that is available at once, unseen, and has received nothing yet.
    CContractItemDto ToContract() const;

    std::string Id;
    EContractType Type = EContractType::None;
    ECustomer Customer = ECustomer::None;
    ETransportType AccessibleBy = ETransportType::None;
    ERarity Rarity = ERarity::None;
    ERegion Region = ERegion::None;
    EMaterialId MaterialToTransport = EMaterialId::None;
    int InitialMaterialAmount = 0;
    int TravelTime = 0; ///< seconds
    CStoryContractRewardTemplate Rewards;
    EContractPosition ContractPosition = EContractPosition::None;
    CStoryContractStoryContextItemTemplate ContractStoryContext;
};

} // namespace tramvik
