/*
 * Builds the table of story contracts and answers questions about it. The constructor creates the
 * bare contracts, then hangs final rewards, camera steps, tasks and flags on them. Initialize
 * afterwards groups pointers to the contracts by region and unlock level; the level and region
 * queries read those groups and return nothing before it has run. The other lookups go straight to
 * the table. GenerateStoryContract turns one task of a contract into a template, while the
 * validators and the reward report serve whoever edits the data.
 */
#include "config/story/ConfigStaticStoryContract.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/story/ConfigStaticCustomers.h"
#include "config/story/StoryTaskRows.h"
#include "platform/base/Exception.h"

#include <limits>

namespace tramvik {

namespace {

// Adds up one currency over all tasks, so tasks that pay 5 and 10 SoftKey give 15. The contract's
// final reward is not counted.
int SumOfTaskRewards(const CConfigStaticStoryContractItem& contract, ECurrency currency) {
    int sum = 0;
    for (const auto& task : contract.Tasks) {
        for (const SCurrency& reward : task.Reward.Rewards) {
            sum += reward.Id == currency ? reward.Value : 0;
        }
    }
    return sum;
}

/// The level at which the next region opens; the last region has no end.
int GetMaxRegionLevel(ERegion region) {
    const auto& regions = CConfigStatic::Regions();
    const auto* next = regions.GetRegion(regions.GetNextRegion(region));
    // The largest int lets each unlock level of the last region pass the filter in
    // GetContractsUpToLevel.
    return next ? next->RequiredPlayerLevel : std::numeric_limits<int>::max();
}

} // namespace

// AddContracts comes first because the later steps reach their contract through contracts.At.
// AddFlags follows AddTasks because it writes to a contract's first task.
CConfigStaticStoryContract::CConfigStaticStoryContract() {
    AddContracts();
    AddFinalRewards();
    AddCameraSequences();
    AddTasks(StoryTasksOfAmerica());
    AddTasks(StoryTasksOfEurope());
    AddTasks(StoryTasksOfAsia());
    AddFlags();
}

void CConfigStaticStoryContract::AddTasks(std::span<const SStoryTaskRow> rows) {
    for (const SStoryTaskRow& row : rows) {
        Contract& contract = contracts.At(row.contract);
        // Tasks are numbered in row order, each one past GetLastTask, so moving a row renumbers
        // the tasks of its contract.
        contract.Tasks.push_back({
            .StoryContract = row.contract,
            .MaterialId = row.material,
            .MaterialAmount = row.amount,
            .TravelTime = row.travelSeconds,
            .RarityOnly = row.rarity,
            .Task = contract.GetLastTask() + 1,
            .NameTagHeight = row.nameTagHeight,
        });
        contract.Tasks.back().SetReward(row.xp, row.softCurrency, 0, row.softKeys, row.hardKeys);
    }
}

// Stores pointers into contracts, so the table must not change and this object must not be copied
// or moved afterwards. Run it once: a second run would list each contract twice.
void CConfigStaticStoryContract::Initialize() {
    for (const auto& [id, contract] : contracts) {
        contractsByLevelAndRegion[contract.Region][contract.GetUnlockLevel()].push_back(&contract);
    }
}

auto CConfigStaticStoryContract::GetStoryContract(EStoryContract storyContract) const -> const Contract* {
    const Contract* contract = contracts.Find(storyContract);
    if (!contract) {
        LogConfigError("There is no story contract {0}", storyContract);
    }
    return contract;
}

bool CConfigStaticStoryContract::ContractExists(EStoryContract contractId) const {
    return contracts.Contains(contractId);
}

// Searches the whole table and stops at the first match, so a position should belong to one
// contract.
auto CConfigStaticStoryContract::GetStoryContractAt(EContractPosition position) const -> const Contract* {
    for (const auto& [id, contract] : contracts) {
        if (contract.Position == position) {
            return &contract;
        }
    }
    return nullptr;
}

auto CConfigStaticStoryContract::GetStoryContractWithFinalRewardAsWorldBuilding(EWorldBuildingId worldBuildingId) const
    -> const Contract* {
    for (const auto& [id, contract] : contracts) {
        // Contracts without a final reward are passed over before the building is read.
        if (contract.FinalReward && contract.FinalReward->WorldBuilding == worldBuildingId) {
            return &contract;
        }
    }
    return nullptr;
}

auto CConfigStaticStoryContract::GetContractsUpToLevel(int level, ERegion maxRegion) const
    -> std::vector<const Contract*> {
    std::vector<const Contract*> result;
    // Walking the map backwards gives the highest region first; regions past maxRegion are
    // skipped.
    for (auto region = contractsByLevelAndRegion.rbegin(); region != contractsByLevelAndRegion.rend(); ++region) {
        if (region->first > maxRegion) {
            continue;
        }
        for (const auto& [unlockLevel, group] : region->second) {
            // Levels ascend within a region, so the first one above the limit ends it: with groups
            // at 50, 52 and 54 and a limit of 52, the first two are taken.
            if (unlockLevel > level) {
                break;
            }
            result.insert(result.end(), group.begin(), group.end());
        }
    }
    return result;
}

auto CConfigStaticStoryContract::GetContractsFromRegion(ERegion region) const -> std::vector<const Contract*> {
    std::vector<const Contract*> result;
    if (const auto groups = contractsByLevelAndRegion.find(region); groups != contractsByLevelAndRegion.end()) {
        for (const auto& [unlockLevel, group] : groups->second) {
            result.insert(result.end(), group.begin(), group.end());
        }
    }
    return result;
}

const CConfigStaticStoryContractFinalReward*
CConfigStaticStoryContract::GetFinalReward(EStoryContract storyContract) const {
    // An unknown id is logged here and gives null; a known contract without a final reward gives
    // null silently.
    const Contract* contract = GetStoryContract(storyContract);
    return contract && contract->FinalReward ? &*contract->FinalReward : nullptr;
}

std::vector<const CConfigStaticStoryContractFinalReward*> CConfigStaticStoryContract::GetAllFinalRewards() const {
    std::vector<const CConfigStaticStoryContractFinalReward*> rewards;
    for (const auto& [id, contract] : contracts) {
        if (contract.FinalReward) {
            rewards.push_back(&*contract.FinalReward);
        }
    }
    return rewards;
}

// None also covers an unknown contract, which GetStoryContract logs, and a task number that the
// contract lacks.
ETutorialState CConfigStaticStoryContract::GetTutorialStateShowingStoryTask(EStoryContract storyContract,
                                                                            int contractTask) const {
    const Contract* contract = GetStoryContract(storyContract);
    const auto* task = contract ? contract->GetTask(contractTask) : nullptr;
    return task ? task->TutorialStateRequirement.value_or(ETutorialState::None) : ETutorialState::None;
}

// Combines three sources: transport and region come from the position, material, travel time and
// rewards from the task, and the customer from the contract. The story context records the task
// number beside the contract id.
CStoryContractTemplate CConfigStaticStoryContract::GenerateStoryContract(std::string contractId,
                                                                         const Contract& cfgContract,
                                                                         int actualTask) const {
    const auto* position = CConfigStatic::ContractsPositions().GetContractPosition(cfgContract.Position);
    const auto* task = cfgContract.GetTask(actualTask);
    if (!position || !task) {
        throw Exception(Format("Story contract {0} has no task {1}", cfgContract.StoryContract, actualTask));
    }
    return {
        .Id = std::move(contractId),
        .Type = EContractType::Story,
        .Customer = cfgContract.Customer,
        .AccessibleBy = position->AcceptedTransport,
        .Rarity = task->RarityOnly,
        .Region = position->Region,
        .MaterialToTransport = task->MaterialId,
        .InitialMaterialAmount = task->MaterialAmount,
        .TravelTime = static_cast<int>(task->TravelTime),
        .Rewards = {.Xp = task->Reward.Xp, .Currencies = task->Reward.Rewards, .Materials = task->Reward.Materials},
        .ContractPosition = cfgContract.Position,
        .ContractStoryContext = {.Story = cfgContract.StoryContract, .ActualTask = actualTask},
    };
}

void CConfigStaticStoryContract::ValidateCustomerRegion(EStoryContract storyContract, ERegion region,
                                                        ECustomer customer) {
    const auto* row = CConfigStatic::Customers().GetCustomer(customer);
    // A customer without a row passes. Merchant, who opens in Region2, is logged for a Region1
    // contract and accepted from Region2 on.
    if (row && region < row->OpeningRegion) {
        LogConfigError("Story contract {0} in {1} has the customer {2}, who only appears in {3}", storyContract, region,
                       customer, row->OpeningRegion);
    }
}

void CConfigStaticStoryContract::ValidateCameraEffects(const Contract& storyContract) {
    for (const auto* steps : {&storyContract.CameraIntroEffects, &storyContract.CameraOutroEffects}) {
        for (const CCameraEffectData& step : *steps) {
            // None is what a step holds when no effect was set; Nothing is a real effect and
            // passes.
            if (step.Effect == ECameraEffect::None) {
                LogConfigError("A camera step of story contract {0} has no effect", storyContract.StoryContract);
            }
        }
    }
}

void CConfigStaticStoryContract::CheckStoryContractRewards(ERegion region) const {
    std::pair<ECurrency, int> totals[] = {{ECurrency::SoftCurrency, 0}, {ECurrency::SoftKey, 0}};
    // The limit is inclusive and earlier regions count too, so a contract that unlocks exactly at
    // the next region's level is still in the totals.
    for (const Contract* contract : GetContractsUpToLevel(GetMaxRegionLevel(region), region)) {
        std::string report = Format("* {0}", contract->StoryContract);
        for (auto& [currency, total] : totals) {
            // A currency that the contract does not pay gets no line, though the contract itself
            // is still listed.
            if (const int sum = SumOfTaskRewards(*contract, currency); sum != 0) {
                report += Format("\n-- {0}: {1}", currency, sum);
                total += sum;
            }
        }
        WriteConfigReport(report);
    }

    std::string report = "\nTotal Rewards:";
    for (const auto& [currency, total] : totals) {
        report += Format("\n{0}: {1}", currency, total);
    }
    WriteConfigReport(report);
}

} // namespace tramvik
