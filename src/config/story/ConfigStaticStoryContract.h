#pragma once

#include "config/story/StoryContractItem.h"
#include "config/story/StoryContractTemplate.h"
#include "platform/base/OrderedMap.h"

#include <map>
#include <span>
#include <string>
#include <vector>

namespace tramvik {

struct SStoryTaskRow;

/// The story contracts of all regions.
class CConfigStaticStoryContract {
public:
    using Contract = CConfigStaticStoryContractItem;

    /// What the very first contract asks for, and so what a new player holds.
    static constexpr int FirstContractExcavatorBucket = 3;

    CConfigStaticStoryContract();

    /// Groups the contracts by unlock level. It reads this table through the root, which therefore calls it last.
    void Initialize();

    /// Logs an id without a row; ContractExists is the silent test.
    const Contract* GetStoryContract(EStoryContract storyContract) const;
    bool ContractExists(EStoryContract contractId) const;
    /// The story that builds the site of a position; null when none does.
    const Contract* GetStoryContractAt(EContractPosition position) const;
    const Contract* GetStoryContractWithFinalRewardAsWorldBuilding(EWorldBuildingId worldBuildingId) const;
    /// The highest region first, each region by ascending unlock level.
    std::vector<const Contract*> GetContractsUpToLevel(int level, ERegion maxRegion) const;
    /// By ascending unlock level.
    std::vector<const Contract*> GetContractsFromRegion(ERegion region) const;

    const CConfigStaticStoryContractFinalReward* GetFinalReward(EStoryContract storyContract) const;
    std::vector<const CConfigStaticStoryContractFinalReward*> GetAllFinalRewards() const;
    /// None for a task that waits for no tutorial state.
    ETutorialState GetTutorialStateShowingStoryTask(EStoryContract storyContract, int contractTask) const;

    /// Throws for a task number that the contract lacks.
    CStoryContractTemplate GenerateStoryContract(std::string contractId, const Contract& cfgContract,
                                                 int actualTask) const;

    static void ValidateCustomerRegion(EStoryContract storyContract, ERegion region, ECustomer customer);
    static void ValidateCameraEffects(const Contract& storyContract);
    /// Designer report: the soft currency and soft keys that the story pays until the region after this one opens.
    void CheckStoryContractRewards(ERegion region) const;

private:
    using ContractsByLevel = std::map<int, std::vector<const Contract*>>;

    void AddContracts();
    void AddFinalRewards();
    void AddCameraSequences();
    void AddFlags();
    void AddTasks(std::span<const SStoryTaskRow> rows);

    OrderedMap<EStoryContract, Contract> contracts;
    std::map<ERegion, ContractsByLevel> contractsByLevelAndRegion;
};

} // namespace tramvik
