#pragma once

#include <optional>
#include <span>

#include "config/passes/PassItem.h"
#include "protocol/ids/ProductId.h"
#include "protocol/passes/PremiumPassDataDto.h"
#include "protocol/passes/TransportPassDataDto.h"

namespace tramvik::sandbox {

class CTurn;

/// A track without rows, sold as the pass's usual products.
CTransportPassDataDto NewPassTrack(EBattlePassType type, int seasonId, std::vector<ERewardId> extraRewards);
void AddPassTier(CTransportPassDataDto& track, const CEventPassItem& free, const CEventPassItem& premium);

/// Enables the premium row of the pass that the product is for. Empty when it is for none of the player's.
std::optional<CPremiumPassDataDto> BuyPass(CTurn& turn, EProductId product);

} // namespace tramvik::sandbox
