/*
 * Gives the game one way to earn an ad's reward, by a token or by a video, and counts both towards
 * the WatchAd challenge. TryPlayAd spends a SkipItToken if the player has one and otherwise passes
 * the request to the ads manager. Videos are counted when OnAdFinish reports a payable result,
 * tokens at once or, for two sources, when CountClaimedSkipIts is called. Initialize subscribes to
 * the manager and Dispose undoes it.
 */
#include "services/ads/AdsManagerFacade.h"

#include "core/root/BaseGame.h"
#include "platform/base/Format.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/tween/Tweens.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "services/ads/AdsManagerZT.h"
#include "services/crash/FirebaseCrashlytics.h"

#include <utility>

namespace tramvik {

void CAdsManagerFacade::Construct(CPlayerDataManagerFacade& facade) {
    dataManagerFacade = facade;
}

void CAdsManagerFacade::Initialize() {
    AdsManager().OnAdReady += Bind(this, &CAdsManagerFacade::RaiseAdReady);
    AdsManager().OnAdFinish += Bind(this, &CAdsManagerFacade::OnAdFinish);
}

void CAdsManagerFacade::Dispose() {
    OnAdReady.RemoveAllListeners();
    // The manager is reached through the game, so with the game gone there is nothing to
    // unsubscribe from.
    if (!CBaseGame::IsNull()) {
        AdsManager().OnAdReady -= Bind(this, &CAdsManagerFacade::RaiseAdReady);
        AdsManager().OnAdFinish -= Bind(this, &CAdsManagerFacade::OnAdFinish);
    }
}

// With a token the success callback runs before this returns, and onFailed is not used.
void CAdsManagerFacade::TryPlayAd(EAdUnit unit, Action<> onSuccessfullyFinished, Action<> onFailed,
                                  ERewardedVideoSource adSource, RectTransform* skipItParticleSource) {
    const SCurrency token{ECurrency::SkipItToken, 1};
    if (dataManagerFacade->Currency->HaveCurrency(token)) {
        dataManagerFacade->Currency->SpendCurrency(token, skipItParticleSource);
        // No video comes in between, and many buttons stay for the next one.
        EventSystem::SpendTap();
        // These two sources are only noted here, and count once CountClaimedSkipIts is called.
        if (adSource == ERewardedVideoSource::ContainerReward || adSource == ERewardedVideoSource::LuckyWheel) {
            ++unclaimedSkipIts;
        } else {
            CountTowardsChallenge();
        }
        onSuccessfullyFinished();
        return;
    }
    CFirebaseCrashlytics::Log(Format("Try play ad - {0}", adSource));
    // The reward waits until the ad has been reported, so that the answer to its request confirms the counted ad too.
    const auto onWatched = [this, onSuccessfullyFinished] {
        // Unscaled, so the reward still comes if game time is stopped.
        tweens::DelayedCall(*this, 0, onSuccessfullyFinished).SetUnscaled();
    };
    AdsManager().TryPlayAd(unit, Bind(this, onWatched), Unowned(std::move(onFailed)),
                           std::make_shared<SCustomAdData>(adSource, CBaseGame::Instance().GetPlayerDataInternal()));
}

// Only the purchases of special items are mapped; any other type gives None.
ERewardedVideoSource CAdsManagerFacade::GetRewardedVideoSourceFromAdType(EAdType adType) {
    switch (adType) {
    case EAdType::BuySpecialItemCityExpansions:
        return ERewardedVideoSource::BuySpecialItemCityExpansions;
    case EAdType::BuySpecialItemVehicleRepair:
        return ERewardedVideoSource::BuySpecialItemCityVehicleRepair;
    case EAdType::BuySpecialItemWarehouseIncrease:
        return ERewardedVideoSource::BuySpecialItemCityWarehouseIncrease;
    case EAdType::BuySpecialItemBuildingsUpgrade:
        return ERewardedVideoSource::BuySpecialItemBuildingsUpgrade;
    default:
        return ERewardedVideoSource::None;
    }
}

CAdsManagerZT& CAdsManagerFacade::AdsManager() const {
    return *CBaseGame::Instance().AdsManager;
}

float CAdsManagerFacade::LastAdFinishTime() const {
    return AdsManager().LastAdFinishTime();
}

void CAdsManagerFacade::RaiseAdReady(const SAdReadyData& data) {
    OnAdReady.Invoke(data);
}

void CAdsManagerFacade::OnAdFinish(const SAdFinishData& data) {
    // Refused and failed plays are reported here too, so the result must be checked before it
    // counts.
    if (CAdsManagerZT::IsPayable(data)) {
        CountTowardsChallenge();
    }
}

void CAdsManagerFacade::CountClaimedSkipIts() {
    // Taking the number also resets it: after two skipped lucky wheels the first call counts 2,
    // and a second one 0.
    CountTowardsChallenge(std::exchange(unclaimedSkipIts, 0));
}

void CAdsManagerFacade::CountTowardsChallenge(int ads) {
    dataManagerFacade->Challenges->IncreaseChallengeProgress(EChallengeId::WatchAd, ads);
}

} // namespace tramvik
