#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/StoryProgressionTaskId.h"

#include <vector>

namespace tramvik {

/// How far one story task has come.
struct CStoryProgressionTaskDto {
    EStoryProgressionTaskId Id{};
    int Progress = 0;

    bool operator==(const CStoryProgressionTaskDto&) const = default;

    TRAMVIK_MEMBERS(Id, Progress)
};

/// The player's place on the track of story tasks.
struct CStoryProgressionDto {
    EStoryProgressionTaskId HighestCompletedStoryProgressionTaskId{};
    std::vector<CStoryProgressionTaskDto> ActiveTasks;

    TRAMVIK_MEMBERS(HighestCompletedStoryProgressionTaskId, ActiveTasks)
};

/// The story tasks whose progress changed.
struct CStoryProgressionComplementDto {
    std::vector<CStoryProgressionTaskDto> ModifiedTasks;

    TRAMVIK_MEMBERS(ModifiedTasks)
};

} // namespace tramvik
