/*
 * Describes a contract that the player holds, with its goods, times, rewards and place in a story.
 * Whatever the server sends is fixed at construction, apart from the wrapped progress fields and
 * what callers change directly, since the members are public. Progress is read by comparing the
 * remaining amount with the initial one.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "config/materials/SpecialItemType.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/contracts/ContractsDto.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/ContractTag.h"
#include "protocol/ids/ContractType.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/GeneratedContractType.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

/// What a contract pays.
struct CContractRewardsItem {
    explicit CContractRewardsItem(const CContractRewardsItemDto& dto);

    // Replaces the experience in this object alone; nothing is sent or recomputed.
    void SetXp(int xp) { Xp = xp; }
    std::string ToString() const;

    // Has no default, like LeaguePoints below; the constructor sets both.
    int Xp;
    int LeaguePoints;
    std::vector<SCurrency> RewardCurrency;
    std::vector<SMaterial> RewardMaterials;
    /// That of the first material.
    ESpecialItemType MaterialRewardsType = ESpecialItemType::None;
};

/// A contract's place in its story before a change.
struct CContractStoryContextPrototype {
    EStoryContract Story{};
    int Task = 0;
};

/// The story and task that a contract belongs to.
struct CContractStoryContextItem {
    // Returns a copy, so it keeps the old story and task when this item changes afterwards.
    CContractStoryContextPrototype GetPrototype() const { return {Story, Task}; }
    std::string ToString() const;

    EStoryContract Story{};
    int Task = 0;
};

/// How the server generated a casual contract.
struct CContractDebugInfo {
    int CasualContractLevel = 0;
    float CasualContractMaterialDifficultyMod = 0;
    float MaterialMultiplier = 0;
    EGeneratedContractType CasualContractDifficultyType{};
};

/// One contract that the player holds.
class CContractItem final : public IPlayerData {
public:
    explicit CContractItem(const CContractItemDto& dto);

    std::string ToString() const override;
    // True once some of the goods have been delivered, judged by the local amount: with 100
    // initially, 100 remaining gives false and 99 gives true.
    bool HasReceivedGoods() const { return RemainingMaterialAmount.LocalValue < InitialMaterialAmount; }

    std::string Id;
    EContractType Type;
    ECustomer Customer;
    ERarity Rarity;
    ERegion Region;
    EMaterialId MaterialToTransport;
    EContractTag Tag;
    EContractPosition ContractPosition;
    // The fixed yardstick for RemainingMaterialAmount.
    int InitialMaterialAmount;
    CDataBool SeenContract;
    CDataBool SeenIntro;
    CDataInt RemainingMaterialAmount;
    std::int64_t TravelTime;
    std::int64_t UnlockTime;
    CContractRewardsItem Rewards;
    CContractStoryContextItem ContractStoryContext;
    // Present only when the server sent debug data, so test it before use.
    std::optional<CContractDebugInfo> DebugInfo;

    // Names the three fields held in CData wrappers; the others are ordinary values. A new wrapped
    // field belongs in this list too.
    TRAMVIK_PLAYER_DATA(SeenContract, SeenIntro, RemainingMaterialAmount)
};

} // namespace tramvik
