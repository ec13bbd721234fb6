#pragma once

#include <vector>

#include "config/story/StoryProgressionTask.h"
#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/story/PlayerDataStoryProgression.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "protocol/profile/StoryProgressionDto.h"

namespace tramvik {

class CGameModeManager;
class CPlayerDataManagerFacade;
class RectTransform;
struct CHitClaimStoryProgressionTaskResponse;

/// Collects the progress of the story tasks from the other managers, and claims them.
class CPlayerDataStoryProgressionManager final : public CPlayerDataManagerBase<CPlayerDataStoryProgression>,
                                                 public Disposable {
public:
    using TaskRow = CConfigStaticStoryProgressionTask;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CGameModeManager& gameModes, CPlayerDataManagerFacade& managers);
    void Initialize() override;
    void Dispose() override;

    EStoryProgressionTaskId HighestCompletedStoryProgressionTaskId() const {
        return data->HighestCompletedStoryProgressionTaskId.LocalValue;
    }
    CStoryProgressionTask& GetTask(EStoryProgressionTaskId id) { return data->GetTask(id); }
    bool IsTaskActive(EStoryProgressionTaskId id) const { return data->IsTaskActive(id); }
    /// `None` once all are claimed.
    EStoryProgressionTaskId GetCurrentActiveTask() const;
    bool AllTasksComplete() const;
    bool HasTaskToClaim() const;
    /// What the player sees: for a population or a capacity to reach, that number and not the task's one point.
    int GetCurrentProgress(EStoryProgressionTaskId id) const;
    static int GetRequirementValue(EStoryProgressionTaskId id);

    /// Counts for the current task, and for the later ones that may be completed early.
    void IncreaseProgress(EStoryProgressionRequirement requirement, int progressPoints = 1);
    /// One point. Null does nothing.
    void IncreaseProgress(const TaskRow* task);
    /// After a change of the warehouse's capacity or of a building's level.
    void UpdateSpecialTasks();
    void IncreaseProgressRegionOpen();
    void UpdateCompleteCasualContractInRegion(ERegion region);
    void IncreaseFactoryMakeMaterialTasks(EFactoryBuildingId factory);

    void ClaimTask(EStoryProgressionTaskId id, RectTransform* source = nullptr);
    void SyncData(const std::vector<CStoryProgressionTaskDto>& modifiedTasks);

    CEvent<> TasksUpdated;

private:
    const TaskRow* CurrentTask() const;
    std::vector<const TaskRow*> TasksFromCurrent(EStoryProgressionRequirement requirement) const;
    std::vector<const TaskRow*> TasksFromHighestCompleted(EStoryProgressionRequirement requirement) const;
    void AddPoints(const TaskRow& task, int points);
    void OnPopulationChange(int population);
    void SendClaimHit(EStoryProgressionTaskId id, RectTransform* source, ERegion region);
    void OnClaimResponse(CHitClaimStoryProgressionTaskResponse& response);

    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
