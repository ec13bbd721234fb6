#pragma once

#include "config/rewards/RewardData.h"
#include "config/store/Product.h"
#include "platform/base/Callback.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

class CPlayerDataManagerFacade;

/// What the tiles look up about the shop's fixed products. Each throws for a product of another kind.
namespace shop {

const CProductInternalStore& InternalProduct(EProductId product);
const CProductStore& StoreProduct(EProductId product);
/// Its first reward.
const CRewardConstant& ContentsOf(EProductId product);
/// The first currency of that, as much as this player would get.
SCurrency CurrencyRewardOf(EProductId product, const CPlayerDataManagerFacade& player);

/// `None` once all are hired.
EDispatcher NextPermanent(const CPlayerDataManagerFacade& player);
int UnlockLevelOf(EDispatcher dispatcher);
bool HasLevelForNextPermanent(const CPlayerDataManagerFacade& player);

} // namespace shop

} // namespace tramvik
