/*
 * Walks the chain of progression tasks and checks its order, its region limits and its lookups.
 * The chain is followed by asking for the task after a given id, starting from None and ending at
 * null, and position in it is what counts, not the number in an id. The last test covers tasks
 * that can be met before their turn.
 */
#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/ConfigStaticStoryProgression.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

using testing::ElementsAre;
using TaskId = EStoryProgressionTaskId;

TEST(StoryProgression, OneChainRunsThroughAllTasksAndOpensEachRegion) {
    const auto& progression = CConfigStatic::StoryProgression();
    int length = 0;
    for (const auto* task = progression.GetNextTask(TaskId::None); task; task = progression.GetNextTask(task->TaskId)) {
        SCOPED_TRACE(EnumName(task->TaskId));
        // Positions count from 1 without gaps. Stopping here also keeps a chain that loops back
        // from running forever, since its index would no longer match the length.
        ASSERT_EQ(task->Index, ++length);
        EXPECT_THAT(EnumName(task->TaskId), testing::StartsWith(EnumName(task->Region)));
        EXPECT_NE(CConfigStatic::Rewards().Find(task->Rewards.at(0)), nullptr);

        // Compares addresses, which works because both lookups hand out the same stored tasks and
        // not copies.
        const bool endsRegion = task == &progression.GetTasksForRegion(task->Region).back();
        EXPECT_EQ(task->Requirement.Requirement == EStoryProgressionRequirement::OpenRegion, endsRegion);
        if (const EStoryContract contract = task->Requirement.ContractId; contract != EStoryContract::None) {
            EXPECT_TRUE(CConfigStatic::StoryContracts().ContractExists(contract));
            // Looking up a contract must lead back to this very task, so two tasks cannot ask for
            // the same contract.
            EXPECT_EQ(progression.GetStoryContractTask(contract), task);
        }
    }
    EXPECT_EQ(length, 110);
}

TEST(StoryProgression, TheChainOrderIsNotTheOrderOfIds) {
    const auto& progression = CConfigStatic::StoryProgression();
    EXPECT_EQ(progression.GetFirstTaskForRegion(ERegion::Region1), TaskId::Region1_3);
    EXPECT_EQ(progression.GetFirstTaskForRegion(ERegion::Region7), TaskId::None);
    // The first argument is the task in question and the second the current one. Region1_3 opens
    // the chain, so it is done once Region1_1 is current, but not while it is current itself or
    // when there is no current task.
    EXPECT_TRUE(progression.IsTaskCompleted(TaskId::Region1_3, TaskId::Region1_1));
    EXPECT_FALSE(progression.IsTaskCompleted(TaskId::Region1_3, TaskId::Region1_3));
    EXPECT_FALSE(progression.IsTaskCompleted(TaskId::Region1_3, TaskId::None));

    // Differs from the unknown id below: Region2_19 has no task of its own but still leads on to
    // one, while 599 leads nowhere.
    EXPECT_EQ(progression.GetNextTask(TaskId::Region2_19)->TaskId, TaskId::Region2_9) << "an id without a task";
    EXPECT_EQ(progression.GetNextTask(static_cast<TaskId>(599)), nullptr);
    EXPECT_EQ(progression.GetTaskRegion(TaskId::Region6_7), ERegion::None);
}

TEST(StoryProgression, LaterTasksCountEarlyOnlyWhenMarked) {
    using enum EStoryProgressionRequirement;
    const auto& progression = CConfigStatic::StoryProgression();
    const auto counting = [&](TaskId current, EStoryProgressionRequirement kind) {
        std::vector<TaskId> ids;
        for (const auto* task : progression.GetCompletableTasksWithRequirement(current, kind)) {
            ids.push_back(task->TaskId);
        }
        return ids;
    };
    // Region3_25 can be met from the start but is gone once Region4_1 is current, because passed
    // tasks drop out. The current task itself counts, and without a current task nothing does.
    EXPECT_THAT(counting(TaskId::Region1_3, OpenVehicleBox),
                ElementsAre(TaskId::Region3_25, TaskId::Region4_17, TaskId::Region4_18));
    EXPECT_THAT(counting(TaskId::Region4_1, OpenVehicleBox),
                ElementsAre(TaskId::Region4_1, TaskId::Region4_17, TaskId::Region4_18));
    EXPECT_THAT(counting(TaskId::None, OpenVehicleBox), testing::IsEmpty());

    EXPECT_EQ(progression.GetSpecialTasks().size(), 15u);
    // The task that opens a region belongs to the region before it.
    EXPECT_EQ(progression.GetRegionTask(ERegion::Region3)->TaskId, TaskId::Region2_100);
    EXPECT_EQ(progression.GetDispatcherTask(EDispatcher::Kiara)->TaskId, TaskId::Region1_3);
    EXPECT_EQ(progression.GetDispatcherTask(EDispatcher::None), nullptr);
}

} // namespace
} // namespace tramvik
