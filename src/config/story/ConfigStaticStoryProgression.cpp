/*
 * Keeps the story tasks in one ordered chain and answers which task follows, which are done and
 * which count an action. AddItem builds the chain together with a map from id to position, and
 * GetTask reads that map for the other id lookups. Progress is measured by Index, the place in the
 * chain, never by the size of an id. Returned pointers and spans point into the chain, so they are
 * valid only while it stays unchanged.
 */
#include "config/story/ConfigStaticStoryProgression.h"

#include <algorithm>

namespace tramvik {

// These are the kinds whose rows carry a target level or value beside the count.
bool CStoryProgressionRequirement::IsSpecialTask() const {
    using enum EStoryProgressionRequirement;
    return Requirement == UpgradeVehicleBuilding || Requirement == ReachPopulation ||
           Requirement == ReachWarehouseCapacity;
}

void CConfigStaticStoryProgression::AddItem(Task task) {
    if (!chain.empty()) {
        chain.back().NextTaskTaskId = task.TaskId;
    }
    // The size before the push is the new task's zero-based position, while Index is one higher. A
    // repeated id would keep its first position here, so GetTask would never find the second task.
    placeInChain.emplace(task.TaskId, chain.size());
    task.Index = static_cast<int>(chain.size()) + 1;
    chain.push_back(std::move(task));
}

auto CConfigStaticStoryProgression::GetTask(EStoryProgressionTaskId taskId) const -> const Task* {
    const auto place = placeInChain.find(taskId);
    return place == placeInChain.end() ? nullptr : &chain[place->second];
}

auto CConfigStaticStoryProgression::GetNextTask(EStoryProgressionTaskId currentTaskId) const -> const Task* {
    if (currentTaskId == EStoryProgressionTaskId::None) {
        return &chain.front();
    }
    // A saved game may name a task that has since been taken out of the chain.
    const int lastId = static_cast<int>(chain.back().TaskId);
    // Walks up by id to the first one that has a task, then returns that task's successor in the
    // chain. If 13 is gone and 14 exists, the result is whatever follows 14. The last task and
    // higher ids give null, which requires the last task to have the highest id.
    for (int id = std::max(1, static_cast<int>(currentTaskId)); id < lastId; ++id) {
        if (const Task* task = GetTask(static_cast<EStoryProgressionTaskId>(id))) {
            return GetTask(task->NextTaskTaskId);
        }
    }
    return nullptr;
}

auto CConfigStaticStoryProgression::GetTasksForRegion(ERegion region) const -> std::span<const Task> {
    // The binary search works only while the chain is sorted by region.
    return std::ranges::equal_range(chain, region, {}, &Task::Region);
}

EStoryProgressionTaskId CConfigStaticStoryProgression::GetFirstTaskForRegion(ERegion region) const {
    const auto tasks = GetTasksForRegion(region);
    return tasks.empty() ? EStoryProgressionTaskId::None : tasks.front().TaskId;
}

ERegion CConfigStaticStoryProgression::GetTaskRegion(EStoryProgressionTaskId taskId) const {
    const Task* task = GetTask(taskId);
    return task ? task->Region : ERegion::None;
}

bool CConfigStaticStoryProgression::IsTaskCompleted(EStoryProgressionTaskId requestedTaskId,
                                                    EStoryProgressionTaskId currentTaskId) const {
    const Task* requested = GetTask(requestedTaskId);
    const Task* current = GetTask(currentTaskId);
    // The current task itself is not completed yet, and an unknown id or None on either side gives
    // false.
    return requested && current && requested->Index < current->Index;
}

auto CConfigStaticStoryProgression::GetCompletableTasksWithRequirement(EStoryProgressionTaskId currentTaskId,
                                                                       EStoryProgressionRequirement requirement) const
    -> std::vector<const Task*> {
    std::vector<const Task*> tasks;
    const Task* current = GetTask(currentTaskId);
    if (!current) {
        return tasks;
    }
    for (const Task& task : chain) {
        // The current task counts whatever its flag says. With Region2_2 current, OpenVehicleBox
        // finds it and Region3_25, but not Region3_1, whose flag is false.
        const bool counts = &task == current || (task.Index > current->Index && task.CanBeCompletedEarlier);
        if (counts && task.Requirement.Requirement == requirement) {
            tasks.push_back(&task);
        }
    }
    return tasks;
}

auto CConfigStaticStoryProgression::GetSpecialTasks() const -> std::vector<const Task*> {
    std::vector<const Task*> tasks;
    for (const Task& task : chain) {
        if (task.Requirement.IsSpecialTask()) {
            tasks.push_back(&task);
        }
    }
    return tasks;
}

// Compares the kind as well as the parameter because kinds share fields: Region3 is set in both
// Region2_100, which opens it, and Region3_24, which wants contracts there. The first match in the
// chain wins.
template <class TParameter>
auto CConfigStaticStoryProgression::FindTask(EStoryProgressionRequirement kind,
                                             TParameter CStoryProgressionRequirement::* parameter,
                                             TParameter value) const -> const Task* {
    const auto task = std::ranges::find_if(chain, [&](const Task& candidate) {
        return candidate.Requirement.Requirement == kind && candidate.Requirement.*parameter == value;
    });
    return task == chain.end() ? nullptr : &*task;
}

auto CConfigStaticStoryProgression::GetStoryContractTask(EStoryContract contract) const -> const Task* {
    return FindTask(EStoryProgressionRequirement::CompleteConcreteStoryContract,
                    &CStoryProgressionRequirement::ContractId, contract);
}

auto CConfigStaticStoryProgression::GetRegionTask(ERegion region) const -> const Task* {
    return FindTask(EStoryProgressionRequirement::OpenRegion, &CStoryProgressionRequirement::Region, region);
}

auto CConfigStaticStoryProgression::GetDispatcherTask(EDispatcher dispatcher) const -> const Task* {
    return FindTask(EStoryProgressionRequirement::BuyDispatcher, &CStoryProgressionRequirement::Dispatcher, dispatcher);
}

int CConfigStaticStoryProgression::GetTimeNotificationDelay(int playerLevel) {
    // Two minutes below level 9, one hour from 9 to 20, six hours from 21.
    if (playerLevel < 9) {
        return 120;
    }
    return playerLevel <= 20 ? 3'600 : 21'600;
}

} // namespace tramvik
