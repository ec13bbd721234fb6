/*
 * Sets and checks the rewards of story contract tasks, finds a task by its number and works out
 * the level from which a contract is available.
 */
#include "config/story/StoryContractItem.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"

#include <algorithm>

namespace tramvik {

void CConfigStaticStoryContractTaskItem::SetReward(int xp, int softCurrency, int hardCurrency, int softKeys,
                                                   int hardKeys) {
    // Replaces the whole reward, so materials must be added after this call.
    Reward = {.Xp = xp};
    for (const SCurrency& currency :
         {SCurrency(ECurrency::SoftCurrency, softCurrency), SCurrency(ECurrency::HardCurrency, hardCurrency),
          SCurrency(ECurrency::SoftKey, softKeys), SCurrency(ECurrency::HardKey, hardKeys)}) {
        if (currency.Value > 0) {
            Reward.Rewards.push_back(currency);
        }
    }
}

void CConfigStaticStoryContractTaskItem::ValidateReward() const {
    if (Reward.Xp == 0 && Reward.Rewards.empty() && Reward.Materials.empty()) {
        LogConfigError("Task {1} of story contract {0} has no reward", StoryContract, Task);
    }
}

// Task numbers start at 1, so task 1 is Tasks[0]; numbers outside the range give null.
const CConfigStaticStoryContractTaskItem* CConfigStaticStoryContractItem::GetTask(int task) const {
    return task >= GetFirstTask() && task <= GetLastTask() ? &Tasks[static_cast<std::size_t>(task - 1)] : nullptr;
}

// Follows the dependencies recursively and takes the highest level: 15 depending on 18 gives 18.
// The dependencies must not form a circle.
int CConfigStaticStoryContractItem::GetUnlockLevel() const {
    if (DependsOnContract == EStoryContract::None) {
        return OpenLevel;
    }
    const auto* dependency = CConfigStatic::StoryContracts().GetStoryContract(DependsOnContract);
    return dependency ? std::max(OpenLevel, dependency->GetUnlockLevel()) : OpenLevel;
}

} // namespace tramvik
