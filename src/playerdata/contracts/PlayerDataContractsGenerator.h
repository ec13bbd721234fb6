#pragma once

#include "protocol/contracts/ContractsDto.h"
#include <optional>

namespace tramvik {

/// Makes a story's next task on the client, so that the player need not wait for the server's.
class CPlayerDataContractsGenerator {
public:
    /// With a new id; nothing after the story's last task.
    static std::optional<CContractItemDto> TryGenerateNextStoryContractTask(EStoryContract storyContract,
                                                                            int previousTask);
};

} // namespace tramvik
