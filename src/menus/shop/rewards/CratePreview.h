#pragma once

#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CGameModeManager;

enum class EPreviewSource : int;

namespace shop {

/// Shows what a crate may hold, and opens none. Without a region, the player looks through all of them.
void PreviewCrate(CGameModeManager& gameModes, EPreviewSource source, ERewardId crate, ERegion region);

} // namespace shop

} // namespace tramvik
