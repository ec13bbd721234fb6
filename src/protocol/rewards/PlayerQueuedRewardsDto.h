#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/RewardVisualId.h"
#include "protocol/ids/ScrewSize.h"
#include "protocol/ids/SpecialItemSize.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <cstdint>
#include <string>
#include <vector>

namespace tramvik {

enum class ECityBuildingId : int;

/// A dispatcher in a queued reward.
struct CPlayerDispatcherRewardDto {
    EDispatcher Id{};
    std::int64_t DurationInMinutes = 0;

    TRAMVIK_MEMBERS(Id, DurationInMinutes)
};

/// A vehicle in a queued reward.
struct CVehicleRewardDto {
    EVehicleId Vehicle{};

    TRAMVIK_MEMBERS(Vehicle)
};

/// One material inside a special-item reward.
struct CPlayerSpecialItemMaterialDto {
    EMaterialId MaterialId{};
    int Count = 0;

    TRAMVIK_MEMBERS(MaterialId, Count)
};

/// A bundle of special items in a queued reward.
struct CPlayerSpecialItemRewardDto {
    ESpecialItemSize Size{};
    std::vector<CPlayerSpecialItemMaterialDto> Materials;

    TRAMVIK_MEMBERS(Size, Materials)
};

/// The reward at the head of the queue, with its contents.
struct CPlayerQueuedRewardDto {
    std::vector<SCurrency> CurrencyRewards;
    std::vector<ECityBuildingId> BuildingRewards;
    std::vector<CPlayerDispatcherRewardDto> DispatchersRewards;
    std::vector<CPlayerSpecialItemRewardDto> SpecialItems;
    std::vector<SCurrency> CurrencyCompensation; ///< In place of a vehicle already owned.
    Nullable<CVehicleRewardDto> Vehicle;
    ERegion Region{};
    ERewardVisualId RewardVisual{};
    ERewardId SourceReward{};
    EProductId SourceProduct{};
    std::string Guid;
    EScrewSize ScrewSize{};

    TRAMVIK_MEMBERS(CurrencyRewards, BuildingRewards, DispatchersRewards, SpecialItems, CurrencyCompensation, Vehicle,
                    Region, RewardVisual, SourceReward, SourceProduct, Guid, ScrewSize)
};

/// A queued reward whose contents are drawn when it is opened.
struct CPlayerQueuedRewardDynamicDto {
    ERewardId SourceReward{};
    EProductId SourceProduct{};
    ERegion OverrideRegion{};
    std::string Guid;

    TRAMVIK_MEMBERS(SourceReward, SourceProduct, OverrideRegion, Guid)
};

/// The combined contents of ten crates bought together.
struct CMultiCrateRewardDto {
    ERewardId SourceReward{};
    ERegion Region{};
    std::vector<CVehicleRewardDto> Vehicles;
    std::vector<SCurrency> Currencies;
    std::vector<SMaterial> Materials;

    TRAMVIK_MEMBERS(SourceReward, Region, Vehicles, Currencies, Materials)
};

/// The rewards that wait to be opened.
struct CPlayerQueuedRewardsDto {
    Nullable<CMultiCrateRewardDto> MultiCrateReward;
    Nullable<CPlayerQueuedRewardDto> QueuedReward; ///< Null until the server expands one.
    std::vector<CPlayerQueuedRewardDynamicDto> DynamicRewardsInQueue;
    std::vector<std::string> RewardsInQueue; ///< Guids, in queue order.

    TRAMVIK_MEMBERS(MultiCrateReward, QueuedReward, DynamicRewardsInQueue, RewardsInQueue)
};

} // namespace tramvik
