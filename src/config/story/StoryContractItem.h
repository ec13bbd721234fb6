#pragma once

#include "config/story/CameraEffectData.h"
#include "protocol/ids/ContractPosition.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace tramvik {

/// What one task of a story contract pays.
struct CConfigStaticStoryContractRewardsItem {
    int Xp = 0;
    std::vector<SCurrency> Rewards;
    std::vector<SMaterial> Materials;
};

/// What finishing a whole story contract gives: a world building or a vehicle.
struct CConfigStaticStoryContractFinalReward {
    EStoryContract StoryContract = EStoryContract::None;
    bool IsWorldBuildingUnlockedButNotShownAsFinalReward = false;
    EWorldBuildingId WorldBuilding = EWorldBuildingId::None;
    EVehicleId VehicleId = EVehicleId::None;
};

/// One delivery of a story contract.
struct CConfigStaticStoryContractTaskItem {
    /// Amounts of 0 are left out of the reward.
    void SetReward(int xp, int softCurrency, int hardCurrency, int softKeys, int hardKeys);
    /// Designer check: logs a task that pays nothing.
    void ValidateReward() const;

    EStoryContract StoryContract = EStoryContract::None;
    EMaterialId MaterialId = EMaterialId::None;
    int MaterialAmount = 0;
    std::int64_t TravelTime = 0;        ///< seconds
    ERarity RarityOnly = ERarity::None; ///< None admits every vehicle
    int Task = 0;                       ///< its number within the contract, from 1
    /// Height of the name tag above the site's root, in place of the site's own tag point.
    std::optional<float> NameTagHeight;
    CConfigStaticStoryContractRewardsItem Reward;
    /// The task stays hidden until the tutorial has come this far.
    std::optional<ETutorialState> TutorialStateRequirement;
};

/// A hand-made mission of the world map: a site, a customer and a few tasks done in order.
struct CConfigStaticStoryContractItem {
    int GetFirstTask() const { return 1; }
    int GetLastTask() const { return static_cast<int>(Tasks.size()); }
    /// -1 after the last task.
    int GetNextTask(int actualTask) const { return actualTask < GetLastTask() ? actualTask + 1 : -1; }
    int GetPreviousTask(int actualTask) const { return actualTask - 1; }
    const CConfigStaticStoryContractTaskItem* GetTask(int task) const;
    /// The highest OpenLevel of this contract and of those it waits for.
    int GetUnlockLevel() const;

    EStoryContract StoryContract = EStoryContract::None;
    EContractPosition Position = EContractPosition::None;
    ECustomer Customer = ECustomer::None;
    int OpenLevel = 0;
    ERegion Region = ERegion::None;
    EStoryContract DependsOnContract = EStoryContract::None;
    std::optional<CConfigStaticStoryContractFinalReward> FinalReward;
    std::vector<CCameraEffectData> CameraIntroEffects;
    std::vector<CCameraEffectData> CameraOutroEffects;
    std::optional<CCameraEffectFog> CameraEffectFog;
    float IntroAnimationDelay = 0.0f;
    bool NoPredictionStory = false;
    /// Whether delivered material is shown flying from the depots to the site.
    bool HasMaterialAnimation = true;
    std::vector<CConfigStaticStoryContractTaskItem> Tasks;
};

} // namespace tramvik
