/*
 * Decides whether an advert can be used now and picks the cooldown after a use, drawing on
 * currencies, weekend events and remote configuration. The counters themselves live in the player
 * data.
 */
#include "playerdata/account/PlayerDataAdsManager.h"

#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticAds.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

// Has to run before the other managers are needed, as the currency and weekend bonus are reached
// through it.
void CPlayerDataAdsManager::Construct(CPlayerDataManagerFacade& managers) {
    facade = managers;
}

bool CPlayerDataAdsManager::AnyAdRemains(EAdType adType, bool allowSkip) const {
    const auto counter = Get(adType);
    if (!counter) {
        return false;
    }
    // A token makes up for a used-up count but not for a running cooldown: with 0 uses left it
    // helps only once the wait is over.
    const bool hasCooledDown = counter->NextUseTime.LocalValue <= CBaseGameShortcut::EpochTime();
    return counter->IsUsable() ||
           (allowSkip && hasCooledDown && facade->Currency->HaveCurrency({ECurrency::SkipItToken, 1}));
}

void CPlayerDataAdsManager::MarkUsed(EAdType adType) {
    const CAdConfig* limits = CConfigStatic::Ads()[adType];
    std::int64_t cooldown = limits ? limits->delayBetweenAdsInSecs : 0;
    if (adType == EAdType::DiscardContract) {
        // The bonus replaces the configured wait and is not subtracted from it.
        cooldown = facade->WeekendMiniEvents->GetEventBonus<int>(EWeekendEventBonus::FasterDiscard).value_or(cooldown);
    } else if (adType == EAdType::BuySpecialItemVehicleRepair) {
        cooldown = CConfigStaticVehicle::GetRepairItemsRewardedAdsTime(
            CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::RepairItemsRewardedAdsTimeAB)->IntValue);
    }
    Get(adType)->MarkUsed(cooldown);
}

void CPlayerDataAdsManager::SyncAds(const std::vector<CRemainingAdDto>& remainingAds, EPlayerDataType dataType) {
    data->SyncAds(remainingAds, dataType);
    // Comes last, so that listeners read the new counts.
    OnAdsChange.Invoke();
}

void CPlayerDataAdsManager::RefreshAdsOnNewDay() {
    for (const auto& [type, counter] : data->AdsDb.Collection) {
        // Kinds without a configuration keep their count. Cooldowns are not touched, so one that
        // is running carries on into the new day.
        if (const CAdConfig* config = CConfigStatic::Ads()[type]) {
            counter->RemainingUses.UpdateValue(config->maxDailyCount, EPlayerDataType::All);
        }
    }
}

} // namespace tramvik
