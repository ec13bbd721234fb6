#pragma once

#include "protocol/contracts/ContractsDto.h"

#include <vector>

namespace tramvik::sandbox {

class CTurn;

bool IsStoryFinished(const CTurn& turn, EStoryContract story);
/// The player has its level, and has finished the story that it waits for.
bool IsStoryOpen(const CTurn& turn, EStoryContract story);
/// Or some are on their way.
bool HasReceivedGoods(const CContractItemDto& contract);
/// The experience that the running client promises for it.
int ShownXp(const CTurn& turn, const CContractItemDto& contract);
/// Whether vehicles may be sent to it.
bool IsContractOpen(const CTurn& turn, const CContractItemDto& contract);

/// Adds the stories that have opened and fills every free slot; gives what it added. The client takes new contracts
/// only from a connect, a level claim, a collected or discarded contract and a league claim.
std::vector<CContractItemDto> FillContractBoard(CTurn& turn);
/// Takes a generated contract off the board, and gives the one that takes its place.
std::vector<CContractItemDto> ReplaceContract(CTurn& turn, const std::string& contractId);
/// Replaces every league contract, for a new league period.
void RenewLeagueContracts(CTurn& turn);

} // namespace tramvik::sandbox
