/*
 * Looks up a story's configuration, finds the task after the given one and builds a contract
 * record for it with a fresh id.
 */
#include "playerdata/contracts/PlayerDataContractsGenerator.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "protocol/values/ServerData.h"

namespace tramvik {

std::optional<CContractItemDto>
CPlayerDataContractsGenerator::TryGenerateNextStoryContractTask(EStoryContract storyContract, int previousTask) {
    const CConfigStaticStoryContract& stories = CConfigStatic::StoryContracts();
    const auto* story = stories.GetStoryContract(storyContract);
    // An unknown story gives -1 and so ends in the same empty result as a story without a further
    // task.
    const int nextTask = story ? story->GetNextTask(previousTask) : -1;
    if (nextTask < 1) {
        return std::nullopt;
    }
    return stories.GenerateStoryContract(CServerData::GetUidShort(), *story, nextTask).ToContract();
}

} // namespace tramvik
