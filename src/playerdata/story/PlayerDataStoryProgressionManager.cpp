#include "playerdata/story/PlayerDataStoryProgressionManager.h"

#include <ranges>

#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/rewards/RewardData.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "core/audio/AudioController.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerHits.h"
#include "platform/base/Callback.h"
#include "platform/base/Numeric.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/model/PlayerDataType.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/profile/ProgressHits.h"
#include "protocol/values/CurrencyAmount.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

namespace {

bool GivesGeneratedCrate(const CConfigStaticStoryProgressionTask& task) {
    const CRewardDataBase& reward = CConfigStatic::Rewards()[task.Rewards.at(0)];
    return reward.As<CRewardGeneratedVehicle>() || reward.As<CRewardGeneratedScrew>();
}

bool IsValueToReach(EStoryProgressionRequirement requirement) {
    return requirement == EStoryProgressionRequirement::ReachPopulation ||
           requirement == EStoryProgressionRequirement::ReachWarehouseCapacity;
}

} // namespace

void CPlayerDataStoryProgressionManager::Construct(CGameModeManager& gameModes, CPlayerDataManagerFacade& managers) {
    gameModeManager = gameModes;
    facade = managers;
}

void CPlayerDataStoryProgressionManager::Initialize() {
    facade->City->OnPopulationChange.AddListener(Bind(this, &CPlayerDataStoryProgressionManager::OnPopulationChange));
    // A pass or a league may make the warehouse large enough for a task.
    facade->Materials->OnWarehouseCapacityChange += Bind(this, [this] { TasksUpdated.Invoke(); });
}

void CPlayerDataStoryProgressionManager::Dispose() {
    TasksUpdated.RemoveAllListeners();
}

EStoryProgressionTaskId CPlayerDataStoryProgressionManager::GetCurrentActiveTask() const {
    if (const TaskRow* task = CurrentTask()) {
        return task->TaskId;
    }
    const CConfigStaticStoryProgression& table = CConfigStatic::StoryProgression();
    const ERegion region = table.GetTaskRegion(HighestCompletedStoryProgressionTaskId());
    return table.GetFirstTaskForRegion(CConfigStatic::Regions().GetNextRegion(region));
}

bool CPlayerDataStoryProgressionManager::AllTasksComplete() const {
    return GetCurrentActiveTask() == EStoryProgressionTaskId::None;
}

bool CPlayerDataStoryProgressionManager::HasTaskToClaim() const {
    const EStoryProgressionTaskId current = GetCurrentActiveTask();
    return IsTaskActive(current) && GetCurrentProgress(current) >= GetRequirementValue(current);
}

int CPlayerDataStoryProgressionManager::GetCurrentProgress(EStoryProgressionTaskId id) const {
    const CStoryProgressionRequirement& requirement = RequireStoryTask(id).Requirement;
    if (requirement.Requirement == EStoryProgressionRequirement::EvolveVehicle && !facade->Vehicles->HasStarsToEarn()) {
        return requirement.Count;
    }
    const int points = IsTaskActive(id) ? data->GetTask(id).Progress.LocalValue : 0;
    if (!IsValueToReach(requirement.Requirement)) {
        return points;
    }
    // What has once been counted stays, whatever has been lost since.
    if (points >= requirement.Count) {
        return requirement.TargetValue;
    }
    const bool isPopulation = requirement.Requirement == EStoryProgressionRequirement::ReachPopulation;
    return isPopulation ? facade->City->Population : facade->Materials->WarehouseMaxCapacity();
}

int CPlayerDataStoryProgressionManager::GetRequirementValue(EStoryProgressionTaskId id) {
    const CStoryProgressionRequirement& requirement = RequireStoryTask(id).Requirement;
    return IsValueToReach(requirement.Requirement) ? requirement.TargetValue : requirement.Count;
}

void CPlayerDataStoryProgressionManager::IncreaseProgress(EStoryProgressionRequirement requirement,
                                                          int progressPoints) {
    const std::vector<const TaskRow*> tasks = TasksFromCurrent(requirement);
    for (const TaskRow* task : tasks) {
        AddPoints(*task, progressPoints);
    }
    if (!tasks.empty()) {
        TasksUpdated.Invoke();
    }
}

void CPlayerDataStoryProgressionManager::IncreaseProgress(const TaskRow* task) {
    if (task && CurrentTask()) {
        AddPoints(*task, 1);
        TasksUpdated.Invoke();
    }
}

void CPlayerDataStoryProgressionManager::UpdateSpecialTasks() {
    const int capacity = facade->Materials->WarehouseMaxCapacity();
    const std::vector<const TaskRow*> specialTasks = CConfigStatic::StoryProgression().GetSpecialTasks();
    for (const TaskRow* task : specialTasks | std::views::reverse) {
        const CStoryProgressionRequirement& requirement = task->Requirement;
        if (requirement.Requirement == EStoryProgressionRequirement::ReachWarehouseCapacity &&
            capacity >= requirement.TargetValue) {
            IncreaseProgress(task);
        }
    }
    for (const TaskRow* task : TasksFromHighestCompleted(EStoryProgressionRequirement::UpgradeVehicleBuilding)) {
        const int upgraded =
            facade->City->GetUpgradedBuildingsCount(task->Requirement.BuildingType, task->Requirement.TargetLevel);
        for (int counted = GetTask(task->TaskId).Progress.LocalValue; counted < upgraded; ++counted) {
            IncreaseProgress(task);
        }
    }
}

void CPlayerDataStoryProgressionManager::IncreaseProgressRegionOpen() {
    const CConfigStaticStoryProgression& table = CConfigStatic::StoryProgression();
    const auto tasks = table.GetTasksForRegion(facade->Progress->LastRegionSeen());
    if (!tasks.empty() && !table.IsTaskCompleted(tasks.back().TaskId, GetCurrentActiveTask())) {
        IncreaseProgress(&tasks.back());
    }
}

void CPlayerDataStoryProgressionManager::UpdateCompleteCasualContractInRegion(ERegion region) {
    for (const TaskRow* task : TasksFromCurrent(EStoryProgressionRequirement::CompleteCasualContractInSpecificRegion)) {
        if (task->Requirement.Region == region) {
            AddPoints(*task, 1);
        }
    }
}

void CPlayerDataStoryProgressionManager::IncreaseFactoryMakeMaterialTasks(EFactoryBuildingId factory) {
    for (const TaskRow* task : TasksFromCurrent(EStoryProgressionRequirement::MakeMaterialInFactory)) {
        if (task->Requirement.FactoryId == factory) {
            AddPoints(*task, 1);
        }
    }
}

void CPlayerDataStoryProgressionManager::ClaimTask(EStoryProgressionTaskId id, RectTransform* source) {
    if (GivesGeneratedCrate(RequireStoryTask(id))) {
        const Action<ERegion> onClaimed = Bind(this, [this, id](ERegion region) { SendClaimHit(id, nullptr, region); });
        gameModeManager->LoadGameMode(EGameMode::CrateOpening,
                                      std::make_shared<CGameModeDataCrateOpening>(
                                          RequireStoryTask(id).Rewards.at(0), facade->Progress->HighestUnlockedRegion(),
                                          SCurrency(), onClaimed, true));
        return;
    }
    SendClaimHit(id, source, facade->Progress->HighestUnlockedRegion());
}

void CPlayerDataStoryProgressionManager::SendClaimHit(EStoryProgressionTaskId id, RectTransform* source,
                                                      ERegion region) {
    const TaskRow& task = RequireStoryTask(id);
    const auto* constant = CConfigStatic::Rewards()[task.Rewards.at(0)].As<CRewardConstant>();
    if (constant && constant->HasCurrencyReward()) {
        const SCurrency gain =
            constant->reward.front().GetModifiedCurrency(facade->Progress->HighestUnlockedRegion(), false);
        facade->Currency->AddCurrencyAmount(gain, source);
        CAudioController::Instance().PlayCurrencyGain(gain.Id);
    }
    CAnalytics::StoryProgressionRewardClaim(id, task.Requirement.Requirement, task.Requirement.Count);
    CServerHitsExtensions::SendHit(CHitClaimStoryProgressionTaskRequest(id, region, !GivesGeneratedCrate(task)),
                                   Bind(this, &CPlayerDataStoryProgressionManager::OnClaimResponse));
    data->HighestCompletedStoryProgressionTaskId.LocalValue = id;
    TasksUpdated.Invoke();
}

void CPlayerDataStoryProgressionManager::OnClaimResponse(CHitClaimStoryProgressionTaskResponse& response) {
    data->HighestCompletedStoryProgressionTaskId.ServerValue = response.HighestCompletedStoryProgressionTaskId;
    facade->QueuedRewards->HandlePurchase(response, true);
    TasksUpdated.Invoke();
}

void CPlayerDataStoryProgressionManager::SyncData(const std::vector<CStoryProgressionTaskDto>& modifiedTasks) {
    for (const CStoryProgressionTaskDto& task : modifiedTasks) {
        GetTask(task.Id).UpdateData(task, EPlayerDataType::Remote);
    }
    TasksUpdated.Invoke();
}

auto CPlayerDataStoryProgressionManager::CurrentTask() const -> const TaskRow* {
    return CConfigStatic::StoryProgression().GetNextTask(HighestCompletedStoryProgressionTaskId());
}

auto CPlayerDataStoryProgressionManager::TasksFromCurrent(EStoryProgressionRequirement requirement) const
    -> std::vector<const TaskRow*> {
    const TaskRow* current = CurrentTask();
    if (!current) {
        return {};
    }
    return CConfigStatic::StoryProgression().GetCompletableTasksWithRequirement(current->TaskId, requirement);
}

auto CPlayerDataStoryProgressionManager::TasksFromHighestCompleted(EStoryProgressionRequirement requirement) const
    -> std::vector<const TaskRow*> {
    return CConfigStatic::StoryProgression().GetCompletableTasksWithRequirement(
        HighestCompletedStoryProgressionTaskId(), requirement);
}

void CPlayerDataStoryProgressionManager::AddPoints(const TaskRow& task, int points) {
    CStoryProgressionTask& progress = GetTask(task.TaskId);
    if (!progress.IsCompleted()) {
        progress.Progress.LocalValue = WrapAdd(progress.Progress.LocalValue, points);
    }
}

void CPlayerDataStoryProgressionManager::OnPopulationChange(int population) {
    for (const TaskRow* task : TasksFromHighestCompleted(EStoryProgressionRequirement::ReachPopulation)) {
        if (population >= task->Requirement.TargetValue) {
            IncreaseProgress(task);
        }
    }
}

} // namespace tramvik
