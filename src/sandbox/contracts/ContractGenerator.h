#pragma once

#include "protocol/contracts/ContractsDto.h"

#include <optional>

namespace tramvik::sandbox {

class CTurn;

/// A casual, VIP or league contract at one of the open positions, preferably not at `avoided`. It asks for a material
/// that the player can obtain, and for a rarity only if they have such a vehicle there. Nothing when no position is
/// open.
std::optional<CContractItemDto> GenerateContract(CTurn& turn, EContractType type, EContractPosition avoided);
/// The day's league contract for holders of the best league pass.
CContractItemDto GeneratePremiumLeagueContract(CTurn& turn);

/// Books a collected contract, which makes its position's later ones larger and the day's later ones pay less.
void BookGeneratedContract(CTurn& turn, const CContractItemDto& contract);

} // namespace tramvik::sandbox
