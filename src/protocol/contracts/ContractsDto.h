#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/ContractTag.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/GeneratedContractType.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/state/ModifiedCollection.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

/// What completing a contract gives.
struct CContractRewardsItemDto {
    int Xp = 0;
    int LeaguePoints = 0;
    std::vector<SCurrency> Rewards;
    std::vector<SMaterial> Materials;

    TRAMVIK_MEMBERS(Xp, LeaguePoints, Rewards, Materials)
};

/// How the server generated a casual contract, for development builds.
struct CContractDebugInfoDto {
    int CasualContractLevel = 0;
    float CasualContractMaterialDifficultyMod = 0;
    float MaterialMultiplier = 0;
    EGeneratedContractType CasualGeneratedContractType{};

    TRAMVIK_MEMBERS(CasualContractLevel, CasualContractMaterialDifficultyMod, MaterialMultiplier,
                    CasualGeneratedContractType)
};

/// The story and task that a contract belongs to; `Story` is `None` for other contracts.
struct CPlayerDataContractStoryContextItemDto {
    EStoryContract Story{};
    int ActualTask = 0;

    TRAMVIK_MEMBERS(Story, ActualTask)
};

/// One contract that the player holds.
struct CContractItemDto {
    std::string Id;
    EContractType Type{};
    ECustomer Customer{};
    ERarity Rarity{};
    ERegion Region{};
    EMaterialId MaterialToTransport{};
    EContractTag Tag{};
    bool SeenContract = false;
    bool SeenContractIntro = false;
    int InitialMaterialAmount = 0;
    int RemainingMaterialAmount = 0;
    std::int64_t TravelTime = 0; ///< Seconds, before the vehicle's speed counts.
    std::int64_t UnlockTime = 0; ///< 0 means at once.
    CContractRewardsItemDto Rewards;
    EContractPosition ContractPosition{};
    CPlayerDataContractStoryContextItemDto ContractStoryContext;
    Nullable<CContractDebugInfoDto> DebugInfo;

    TRAMVIK_MEMBERS(Id, Type, Customer, Rarity, Region, MaterialToTransport, Tag, SeenContract, SeenContractIntro,
                    InitialMaterialAmount, RemainingMaterialAmount, TravelTime, UnlockTime, Rewards, ContractPosition,
                    ContractStoryContext, DebugInfo)
};

/// The player's contracts.
struct CContractsDto {
    std::vector<CContractItemDto> Contracts;
    int CompletedContractsCount = 0;
    std::int64_t NextDiscardTime = 0; ///< Of the next free discard.

    TRAMVIK_MEMBERS(Contracts, CompletedContractsCount, NextDiscardTime)
};

/// The contracts that a change adds.
using CContractItemsDto = CModifiedCollectionBase<std::vector<CContractItemDto>>;

/// The contracts that a change replaces.
using CModifiedContracts = CModifiedCollectionItemBase<std::vector<CContractItemDto>>;

/// The story contracts that the player has completed.
struct CPlayerDataStoryContractsDto {
    std::vector<EStoryContract> CompletedContracts;

    TRAMVIK_MEMBERS(CompletedContracts)
};

} // namespace tramvik
