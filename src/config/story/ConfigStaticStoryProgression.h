#pragma once

#include "config/story/StoryProgressionTask.h"

#include <span>
#include <unordered_map>
#include <vector>

namespace tramvik {

/// The chain of guiding tasks. Lookups are silent and give null, None or nothing on a miss.
class CConfigStaticStoryProgression {
public:
    using Task = CConfigStaticStoryProgressionTask;

    static constexpr int STORY_PROGRESSION_UNLOCK_LEVEL = 4;

    CConfigStaticStoryProgression();

    const Task* GetTask(EStoryProgressionTaskId taskId) const;
    /// None gives the first task; an id without a task stands for the next higher id that has one.
    const Task* GetNextTask(EStoryProgressionTaskId currentTaskId) const;
    std::span<const Task> GetTasksForRegion(ERegion region) const;
    EStoryProgressionTaskId GetFirstTaskForRegion(ERegion region) const;
    ERegion GetTaskRegion(EStoryProgressionTaskId taskId) const;
    bool IsTaskCompleted(EStoryProgressionTaskId requestedTaskId, EStoryProgressionTaskId currentTaskId) const;

    /// The tasks that count an action of this kind: the current one and later ones that may be completed earlier.
    std::vector<const Task*> GetCompletableTasksWithRequirement(EStoryProgressionTaskId currentTaskId,
                                                                EStoryProgressionRequirement requirement) const;
    std::vector<const Task*> GetSpecialTasks() const;
    const Task* GetStoryContractTask(EStoryContract contract) const;
    /// The task that asks for opening the region.
    const Task* GetRegionTask(ERegion region) const;
    const Task* GetDispatcherTask(EDispatcher dispatcher) const;

    /// Seconds after the last visit of the menu until its button asks for attention again.
    static int GetTimeNotificationDelay(int playerLevel);

private:
    void AddItem(Task task);

    template <class TParameter>
    const Task* FindTask(EStoryProgressionRequirement kind, TParameter CStoryProgressionRequirement::* parameter,
                         TParameter value) const;

    std::vector<Task> chain;
    std::unordered_map<EStoryProgressionTaskId, std::size_t> placeInChain;
};

} // namespace tramvik
