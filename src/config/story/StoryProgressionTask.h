#pragma once

#include "config/buildings/CityBuildingType.h"
#include "platform/base/Enum.h"
#include "protocol/ids/Dispatcher.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/StoryProgressionTaskId.h"

#include <vector>

namespace tramvik {

// clang-format off
TRAMVIK_ENUM(EStoryProgressionRequirement, int,
    None = 0,
    ClearWasteDumps = 1,
    UpgradeAnyVehicle = 2,
    CompleteDailyChallenge = 3,
    CompleteCasualContract = 4,
    CompleteVipContract = 5,
    BuyBaseEconomyBuilding = 6,
    UpgradeAnyEconomyOrSupportBuilding = 7,
    CompleteStoryContract = 8,
    OpenVehicleBox = 9,
    UpgradeVehicleBuilding = 10,
    OpenSpecialItemBox = 11,
    CompleteConcreteStoryContract = 12,
    DiscardContract = 13,
    RemoveMaterial = 14,
    ReachPopulation = 15,
    ReachWarehouseCapacity = 16,
    BuyFreeLand = 17,
    UpgradeFactory = 18,
    DispatchHyperloop = 19,
    MakeMaterialInFactory = 20,
    OpenCrateFromPreviousRegion = 21,
    MergeEvolutionItem = 22,
    EvolveVehicle = 23,
    GainSilverCoins = 24,
    BuyItemFromLeagueShop = 25,
    UpgradeVehicleToMaxLevel = 26,
    CompleteCasualContractInActualRegion = 27,
    CompleteCasualContractInSpecificRegion = 28,
    UseScrewConvertor = 29,
    BuyDispatcher = 1000,
    OpenRegion = 1001,
    BuildConstructionOffice = 1002)
// clang-format on

/// What a task asks the player to do. Each parameter belongs to the kinds named beside it and is unset for the rest.
struct CStoryProgressionRequirement {
    /// Whether progress is read from the state of the city or the warehouse instead of being counted.
    bool IsSpecialTask() const;

    EStoryProgressionRequirement Requirement = EStoryProgressionRequirement::None;
    int Count = 0;

    ECityBuildingType BuildingType{};                        ///< UpgradeVehicleBuilding
    int TargetLevel = 0;                                     ///< UpgradeVehicleBuilding
    int TargetValue = 0;                                     ///< ReachPopulation, ReachWarehouseCapacity
    ERegion Region = ERegion::None;                          ///< OpenRegion, CompleteCasualContractInSpecificRegion
    EStoryContract ContractId = EStoryContract::None;        ///< CompleteConcreteStoryContract
    EFactoryBuildingId FactoryId = EFactoryBuildingId::None; ///< MakeMaterialInFactory
    EDispatcher Dispatcher = EDispatcher::None;              ///< BuyDispatcher
};

/// One link of the chain of tasks that guides the player through the game.
struct CConfigStaticStoryProgressionTask {
    EStoryProgressionTaskId TaskId = EStoryProgressionTaskId::None;
    ERegion Region = ERegion::None;
    CStoryProgressionRequirement Requirement;
    /// Whether the task counts progress while an earlier one is active.
    bool CanBeCompletedEarlier = false;
    int OpenLevel = 0;
    std::vector<ERewardId> Rewards;
    /// The place in the chain, from 1. Ids do not follow this order.
    int Index = 0;
    EStoryProgressionTaskId NextTaskTaskId = EStoryProgressionTaskId::None;
};

} // namespace tramvik
