#pragma once

#include "config/materials/ConfigStaticSpecialItem.h"
#include "protocol/rewards/PlayerQueuedRewardsDto.h"

#include <span>

namespace tramvik::sandbox {

class CTurn;

CPlayerSpecialItemRewardDto ToRecord(const CSpecialItem& set);

/// Draws a crate's contents, always something that the client's wheel shows, and moves its pity counter on.
/// `alreadyWon` are vehicles that the player is about to get, and that so count as owned.
CPlayerQueuedRewardDto DrawCrate(CTurn& turn, ERewardId crate, ERegion region,
                                 std::span<const CVehicleRewardDto> alreadyWon = {});

/// The screws that stand in for a vehicle which the player owns.
std::vector<SCurrency> CompensationFor(const CTurn& turn, EVehicleId vehicle, ERegion region);

} // namespace tramvik::sandbox
