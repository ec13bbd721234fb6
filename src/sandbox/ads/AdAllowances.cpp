/*
 * Keeps how often each advert placement may still be used and from when. PayWithAd checks both,
 * books the use and settles it with the video just watched or with a skip-it token. A new day
 * refills the counts.
 */
#include "sandbox/ads/AdAllowances.h"

#include "config/TableLookup.h"
#include "config/bonuses/ConfigStaticAds.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/Player.h"
#include "sandbox/player/Weekend.h"

#include <utility>

namespace tramvik::sandbox {

namespace {

CRemainingAdDto& AllowanceOf(CTurn& turn, EAdType placement) {
    auto& allowances = turn.state.RemainingAds;
    if (CRemainingAdDto* allowance = FindBy(allowances, &CRemainingAdDto::AdType, placement)) {
        return *allowance;
    }
    // A placement without a record starts with its full daily count and no cooldown.
    return allowances.emplace_back(placement, RequireRow(CConfigStatic::Ads()[placement], placement).maxDailyCount, 0);
}

void RefillAllowances(CTurn& turn) {
    for (const EAdType placement : CConfigStatic::Ads().AllAdTypes()) {
        // NextUseTime is left alone, so a cooldown runs on past midnight.
        AllowanceOf(turn, placement).RemainingUsesCount =
            RequireRow(CConfigStatic::Ads()[placement], placement).maxDailyCount;
    }
}

// A video from before the connection can no longer pay for anything.
void ForgetVideo(CTurn& turn) {
    turn.player.rewards.isVideoUnclaimed = false;
}

const FeatureRegistration
    adAllowances({.name = "ad allowances", .onConnect = ForgetVideo, .onNewDay = RefillAllowances});

} // namespace

void PayWithAd(CTurn& turn, EAdType placement) {
    const CAdConfig* row = CConfigStatic::Ads()[placement];
    Require(row != nullptr, "no advert {0}", placement);
    CRemainingAdDto& allowance = AllowanceOf(turn, placement);
    // A negative count passes as unlimited, and at 0 a token is needed. A use turns 3 into 2,
    // while 0 and -1 stay as they are.
    Require(allowance.RemainingUsesCount != 0 || turn.Balance(ECurrency::SkipItToken) > 0, "advert {0} is used up",
            placement);

    int cooldown = row->delayBetweenAdsInSecs;
    if (placement == EAdType::DiscardContract) {
        // Without the weekend bonus, the delay from the table stands.
        cooldown = WeekendBonus<int>(turn, EWeekendEventBonus::FasterDiscard).value_or(cooldown);
    } else if (placement == EAdType::BuySpecialItemVehicleRepair) {
        cooldown = CConfigStaticVehicle::GetRepairItemsRewardedAdsTime(
            turn.RemoteValue(ERemoteConfigKey::RepairItemsRewardedAdsTimeAB));
    }
    // Without a cooldown the client looks at no time, and the clock may be far behind the last use.
    Require(cooldown == 0 || turn.Time() + CServerData::TimeValidationToleranceInSecs >= allowance.NextUseTime,
            "advert {0} is cooling down", placement);
    // Below 0 there is no daily limit.
    allowance.RemainingUsesCount -= allowance.RemainingUsesCount > 0;
    allowance.NextUseTime = turn.Time() + cooldown;
    // A held token is spent even if daily uses were left, unless a video has paid.
    SpendSkipItIfHeld(turn);
}

void SpendSkipItIfHeld(CTurn& turn) {
    // The video has paid, though the player may have been given skip-its since it began.
    if (std::exchange(turn.player.rewards.isVideoUnclaimed, false)) {
        // The flag is already cleared here, so one video covers one payment.
        return;
    }
    if (turn.Balance(ECurrency::SkipItToken) > 0) {
        turn.Spend({ECurrency::SkipItToken, 1}, ESpendCurrencySource::WatchAd);
        turn.Count(EChallengeId::WatchAd);
    }
}

} // namespace tramvik::sandbox
