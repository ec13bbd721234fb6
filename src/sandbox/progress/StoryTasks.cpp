/*
 * Leads the player along a chain of story tasks. Progress comes in two ways: AdvanceStory adds
 * points when an action is reported, and ReviewStoryTasks measures tasks against the player's
 * state, on connecting, around a claim and when other code asks. Both write to ActiveTasks. The
 * current task is not stored but follows from the highest completed id, so changing that id in
 * ClaimStoryTask is what moves the story on.
 */
#include "sandbox/progress/StoryTasks.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "protocol/profile/ProgressHits.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "sandbox/vehicles/Fleet.h"
#include "sandbox/warehouse/Warehouse.h"

namespace tramvik::sandbox {

namespace {

using StoryTask = CConfigStaticStoryProgressionTask;

// May be null, which the callers take to mean that no task is left.
const StoryTask* CurrentTask(const CTurn& turn) {
    return CConfigStatic::StoryProgression().GetNextTask(
        turn.state.StoryProgression.HighestCompletedStoryProgressionTaskId);
}

// Adds the task's entry if there is none, so even a read can change ActiveTasks. The reference
// points into that list and should be used before entries are added or removed.
int& ProgressOf(CTurn& turn, const StoryTask& task) {
    return FindOrAdd(turn.state.StoryProgression.ActiveTasks, &CStoryProgressionTaskDto::Id, task.TaskId).Progress;
}

template <class Filter> void AdvanceTasks(CTurn& turn, EStoryProgressionRequirement kind, int points, Filter counts) {
    const StoryTask* current = CurrentTask(turn);
    if (!current) {
        return;
    }
    for (const auto* task :
         CConfigStatic::StoryProgression().GetCompletableTasksWithRequirement(current->TaskId, kind)) {
        // The filter comes first, so that tasks it rejects get no entry. The limit is checked
        // before adding, so progress may overshoot: with a count of 5, 4 done and 3 points the
        // entry says 7, which a claim accepts as finished.
        if (counts(task->Requirement) && ProgressOf(turn, *task) < task->Requirement.Count) {
            ProgressOf(turn, *task) += points;
        }
    }
}

int CountBuildings(const CTurn& turn, auto matches) {
    return static_cast<int>(std::ranges::count_if(turn.state.City.Buildings, matches));
}

/// 0 for a task that counts actions.
int ProgressByState(const CTurn& turn, const CStoryProgressionRequirement& goal, int population) {
    using enum EStoryProgressionRequirement;
    // Goals with a threshold give all or nothing: for a population of 500 and a count of 1, 499
    // gives 0 and 500 gives 1. The two building goals return how many buildings match, which the
    // caller cuts to the task's count.
    switch (goal.Requirement) {
    case ReachPopulation:
        return population >= goal.TargetValue ? goal.Count : 0;
    case ReachWarehouseCapacity:
        return WarehouseCapacity(turn) >= goal.TargetValue ? goal.Count : 0;
    case CompleteConcreteStoryContract:
        return IsStoryFinished(turn, goal.ContractId) ? goal.Count : 0;
    case BuyDispatcher:
        return OwnsDispatcher(turn, goal.Dispatcher) ? goal.Count : 0;
    case OpenRegion:
        return turn.state.Progress.LastRegionSeen >= goal.Region ? goal.Count : 0;
    case BuildConstructionOffice:
        return CountBuildings(turn, [](const auto& b) { return b.CityBuildingId == ECityBuildingId::BuildingOffice; });
    case UpgradeVehicleBuilding:
        return CountBuildings(turn, [&](const CPlayerDataBuildingDto& building) {
            return building.Level >= goal.TargetLevel &&
                   CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId).Type == goal.BuildingType;
        });
    default:
        return 0;
    }
}

/// With every star earned the task counts as finished, as on the client, or nothing would come after it.
bool IsBeyondDoing(const CTurn& turn, const StoryTask& task) {
    return task.Requirement.Requirement == EStoryProgressionRequirement::EvolveVehicle && !HasStarsToEarn(turn);
}

void ClaimStoryTask(CTurn& turn, const CHitClaimStoryProgressionTaskRequest& request,
                    CHitClaimStoryProgressionTaskResponse& response) {
    const StoryTask* task = CurrentTask(turn);
    Require(task && task->TaskId == request.TaskId, "{0} is not the current task", request.TaskId);
    // Brings the goals that depend on state up to date, or a goal reached since the last review
    // would be refused below.
    ReviewStoryTasks(turn);
    Require(ProgressOf(turn, *task) >= task->Requirement.Count || IsBeyondDoing(turn, *task), "{0} is not finished",
            request.TaskId);

    // As on the client, the reward's coins are paid while the claimed task is still the current one.
    for (const ERewardId reward : task->Rewards) {
        GrantAtOnce(turn, {reward, ESpendCurrencySource::StoryProgression, turn.ChosenRegion(request.Region)});
    }
    CStoryProgressionDto& story = turn.state.StoryProgression;
    story.HighestCompletedStoryProgressionTaskId = task->TaskId;
    // Only the claimed task's entry goes; later tasks keep what they have already collected.
    std::erase_if(story.ActiveTasks, [&](const auto& active) { return active.Id == task->TaskId; });
    // The next task is the current one by now, and this review gives it an entry even if nothing
    // is done for it yet.
    ReviewStoryTasks(turn);
    response.HighestCompletedStoryProgressionTaskId = task->TaskId;
    AnswerPurchase(turn, response);
}

const FeatureRegistration storyTasks({.name = "story tasks",
                                      .serve = [](CRouter& router) { router.On(ClaimStoryTask); },
                                      .onConnect = ReviewStoryTasks});

} // namespace

// Accepts every task of this kind, whatever region or factory it names.
void AdvanceStory(CTurn& turn, EStoryProgressionRequirement requirement, int points) {
    AdvanceTasks(turn, requirement, points, [](const auto&) { return true; });
}

void AdvanceStory(CTurn& turn, EStoryProgressionRequirement requirement, ERegion region) {
    AdvanceTasks(turn, requirement, 1, [&](const auto& goal) { return goal.Region == region; });
}

void AdvanceStory(CTurn& turn, EStoryProgressionRequirement requirement, EFactoryBuildingId factory) {
    AdvanceTasks(turn, requirement, 1, [&](const auto& goal) { return goal.FactoryId == factory; });
}

void ReviewStoryTasks(CTurn& turn) {
    const StoryTask* current = CurrentTask(turn);
    const int population = Population(turn.state.City);
    // Follows the links from the current task to the end of the chain, so a state reached early is
    // credited to later tasks too.
    for (const StoryTask* task = current; task;
         task = CConfigStatic::StoryProgression().GetTask(task->NextTaskTaskId)) {
        const int reached = std::min(ProgressByState(turn, task->Requirement, population), task->Requirement.Count);
        // The current task gets an entry even at 0, later ones only once there is something to
        // record.
        if (reached > 0 || task == current) {
            int& progress = ProgressOf(turn, *task);
            // Progress never falls here: a population that shrinks again does not undo a goal once
            // credited, and points from actions survive the 0 that ProgressByState returns for
            // them.
            progress = std::max(progress, reached);
        }
    }
}

} // namespace tramvik::sandbox
