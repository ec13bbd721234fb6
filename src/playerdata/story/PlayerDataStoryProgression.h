#pragma once

#include "config/story/StoryProgressionTask.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "protocol/profile/StoryProgressionDto.h"

namespace tramvik {

/// How far one story task has come. Asking about a task that the table lacks throws.
struct CStoryProgressionTask {
    explicit CStoryProgressionTask(const CStoryProgressionTaskDto& dto) : Id(dto.Id), Progress(dto.Progress) {}

    int TargetProgress() const;
    EStoryProgressionRequirement RequirementId() const;
    bool IsCompleted() const { return Progress.LocalValue >= TargetProgress(); }

    void UpdateData(const CStoryProgressionTaskDto& dto, EPlayerDataType dataType) {
        Progress.UpdateValue(dto.Progress, dataType);
    }

    EStoryProgressionTaskId Id;
    CDataInt Progress;
};

/// The player's place on the chain of story tasks.
class CPlayerDataStoryProgression final : public IPlayerData {
public:
    explicit CPlayerDataStoryProgression(const CStoryProgressionDto& dto);

    void SyncNewData(const CStoryProgressionDto& dto);
    /// Adds the task, without progress, when it is not active.
    CStoryProgressionTask& GetTask(EStoryProgressionTaskId id);
    bool IsTaskActive(EStoryProgressionTaskId id) const { return ActiveTasks.Contains(id); }

    /// `None` before the first claim.
    CDataEnum<EStoryProgressionTaskId> HighestCompletedStoryProgressionTaskId;
    ItemMap<EStoryProgressionTaskId, CStoryProgressionTask> ActiveTasks;

    TRAMVIK_PLAYER_DATA(HighestCompletedStoryProgressionTaskId)
};

/// The table's row of a task. Throws when there is none.
const CConfigStaticStoryProgressionTask& RequireStoryTask(EStoryProgressionTaskId id);

} // namespace tramvik
