#pragma once

#include "platform/base/Callback.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CDataDynamicOffer;
class CGameModeManager;
struct CValidatePurchaseResponse;

enum class EPreviewSource : int;

namespace shop {

/// Shows what a crate may hold, and opens none. Without a region, the player looks through all of them.
void PreviewCrate(CGameModeManager& gameModes, EPreviewSource source, ERewardId crate, ERegion region);

/// Shows the offer's vehicle, which is bought there. `onPurchased` runs once the answer has been applied, before the
/// offer leaves the shop.
void SellInShowcase(CGameModeManager& gameModes, const CDataDynamicOffer& offer, ERegion region,
                    Action<CValidatePurchaseResponse&> onPurchased);

} // namespace shop

} // namespace tramvik
