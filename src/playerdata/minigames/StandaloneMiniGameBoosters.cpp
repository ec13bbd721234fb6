/*
 * Turns booster records and shop offers into typed boosters with an end time, then tests or
 * extends that time. An offer is first rewritten as an active-booster record, so both sources pass
 * through the same switch.
 */
#include "playerdata/minigames/StandaloneMiniGameBoosters.h"

#include <algorithm>

#include "core/root/BaseGameShortcut.h"
#include "engine/logging/Debug.h"
#include "platform/base/Format.h"
#include "services/store/InAppPurchases.h"

namespace tramvik {

bool CPlayerDataStandaloneMiniGameBoosterBase::IsActive() const {
    // The end is exclusive: at finishTime itself the booster no longer counts.
    return CBaseGameShortcut::EpochTime() < finishTime;
}

void CPlayerDataStandaloneMiniGameBoosterBase::AddDuration(int seconds) {
    // With a grant time of 1000 and 600 seconds, an end of 1500 moves to 2100, while one of 400
    // moves to 1600, so time already lapsed isn't charged.
    finishTime = std::max(finishTime, CInAppPurchases::GrantTime()) + seconds;
}

auto CPlayerDataStandaloneMiniGameBoosterFactory::Create(const CStandaloneMiniGameActiveBoosterDto& activeBooster)
    -> Booster {
    switch (activeBooster.Id) {
    case EStandaloneMiniGameBooster::Capacity:
        return std::make_shared<CPlayerDataStandaloneMiniGameBonusCapacityBooster>(activeBooster.FinishTime,
                                                                                   activeBooster.BonusValue);
    case EStandaloneMiniGameBooster::Recharge:
        return std::make_shared<CPlayerDataStandaloneMiniGameFasterRechargeBooster>(activeBooster.FinishTime,
                                                                                    activeBooster.OverrideValue);
    default:
        CDebug::LogError(Format("The booster {0} is unknown and has no effect", activeBooster.Id));
        return nullptr;
    }
}

auto CPlayerDataStandaloneMiniGameBoosterFactory::Create(const CPlayerDataStandaloneMiniGameShopBoosterOffer& offer)
    -> Booster {
    // An offer without data has the id None and so ends in the default branch, which gives null.
    return Create(CStandaloneMiniGameActiveBoosterDto{offer.Id(),
                                                      CInAppPurchases::GrantTime() + offer.DurationInSeconds(),
                                                      offer.BonusValue(), offer.OverrideValue()});
}

} // namespace tramvik
