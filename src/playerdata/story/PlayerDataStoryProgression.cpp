#include "playerdata/story/PlayerDataStoryProgression.h"

#include <memory>

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "platform/base/Exception.h"
#include "platform/base/Format.h"

namespace tramvik {

int CStoryProgressionTask::TargetProgress() const {
    return RequireStoryTask(Id).Requirement.Count;
}

EStoryProgressionRequirement CStoryProgressionTask::RequirementId() const {
    return RequireStoryTask(Id).Requirement.Requirement;
}

CPlayerDataStoryProgression::CPlayerDataStoryProgression(const CStoryProgressionDto& dto)
    : HighestCompletedStoryProgressionTaskId(dto.HighestCompletedStoryProgressionTaskId) {
    SyncNewData(dto);
}

void CPlayerDataStoryProgression::SyncNewData(const CStoryProgressionDto& dto) {
    HighestCompletedStoryProgressionTaskId.ServerValue = dto.HighestCompletedStoryProgressionTaskId;
    ActiveTasks.Clear();
    for (const CStoryProgressionTaskDto& task : dto.ActiveTasks) {
        const EPlayerDataType copies = IsTaskActive(task.Id) ? EPlayerDataType::Remote : EPlayerDataType::All;
        GetTask(task.Id).UpdateData(task, copies);
    }
}

CStoryProgressionTask& CPlayerDataStoryProgression::GetTask(EStoryProgressionTaskId id) {
    std::shared_ptr<CStoryProgressionTask>& task = ActiveTasks[id];
    if (!task) {
        task = std::make_shared<CStoryProgressionTask>(CStoryProgressionTaskDto{id});
    }
    return *task;
}

const CConfigStaticStoryProgressionTask& RequireStoryTask(EStoryProgressionTaskId id) {
    const auto* row = CConfigStatic::StoryProgression().GetTask(id);
    if (!row) {
        throw Exception(Format("There is no story task {0}", id));
    }
    return *row;
}

} // namespace tramvik
