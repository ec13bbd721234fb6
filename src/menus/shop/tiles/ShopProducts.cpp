/*
 * Finds products in the static sortiment and narrows them to the type that a caller needs. The
 * casts are to references, so a wrong kind ends in std::bad_cast and callers have no null to test
 * for. CurrencyRewardOf builds on ContentsOf, and the level check on the other two dispatcher
 * lookups.
 */
#include "menus/shop/tiles/ShopProducts.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"

namespace tramvik {

const CProductInternalStore& shop::InternalProduct(EProductId product) {
    return dynamic_cast<const CProductInternalStore&>(*CConfigStatic::StoreSortiment().Products.At(product));
}

const CProductStore& shop::StoreProduct(EProductId product) {
    return dynamic_cast<const CProductStore&>(*CConfigStatic::StoreSortiment().Products.At(product));
}

const CRewardConstant& shop::ContentsOf(EProductId product) {
    // Just the first reward counts. Further ones of the same product are ignored here.
    const ERewardId reward = CConfigStatic::StoreSortiment().Products.At(product)->rewards.at(0);
    return dynamic_cast<const CRewardConstant&>(CConfigStatic::Rewards()[reward]);
}

SCurrency shop::CurrencyRewardOf(EProductId product, const CPlayerDataManagerFacade& player) {
    return ContentsOf(product).reward.at(0).GetModifiedCurrency(player.Progress->HighestUnlockedRegion(), false);
}

EDispatcher shop::NextPermanent(const CPlayerDataManagerFacade& player) {
    return player.Dispatchers->NextDispatcherForSale(EDispatcherType::Permanent);
}

int shop::UnlockLevelOf(EDispatcher dispatcher) {
    return RequireRow(CConfigStatic::Dispatchers()[dispatcher], dispatcher).unlockLevel;
}

bool shop::HasLevelForNextPermanent(const CPlayerDataManagerFacade& player) {
    const EDispatcher next = NextPermanent(player);
    // The test for None comes first, so that no level is looked up for a dispatcher that does not
    // exist. With all hired the result is false.
    return next != EDispatcher::None && player.Progress->HasReached(UnlockLevelOf(next));
}

} // namespace tramvik
