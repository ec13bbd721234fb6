#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"

#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticLuckyWheel.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CPlayerDataLuckyWheelManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade,
                                             CModifiedDataHandler& modifiedData, CAdsManagerFacade& ads) {
    facade = playerDataManagerFacade;
    modifiedDataHandler = modifiedData;
    adsManager = ads;
}

void CPlayerDataLuckyWheelManager::Initialize() {
    maxDailySpins = CConfigStaticLuckyWheel::GetVariant(0).MaxDailySpins;
    facade->RefreshUser->OnNewDataLoaded += Bind(this, &CPlayerDataLuckyWheelManager::GenerateLuckyWheel);
    CServerHits::Current().OnBeforeExit += Bind(this, [this] { ClaimStartedSpins(); });
    GenerateLuckyWheel();
}

void CPlayerDataLuckyWheelManager::Dispose() {
    facade->RefreshUser->OnNewDataLoaded -= Bind(this, &CPlayerDataLuckyWheelManager::GenerateLuckyWheel);
    OnExecutedSpinsChange.RemoveAllListeners();
    OnLuckyWheelGenerated.RemoveAllListeners();
}

void CPlayerDataLuckyWheelManager::GenerateLuckyWheel() {
    wheel = CConfigStatic::LuckyWheel().GenerateWheel(
        {data->Seed.LocalValue, maxDailySpins, data->PerfectSpins.LocalValue});
    OnLuckyWheelGenerated.Invoke();
}

void CPlayerDataLuckyWheelManager::ProcessAd() {
    CServerHits::Client().AddValidationBlock(&luckyWheelLock);
}

void CPlayerDataLuckyWheelManager::ClaimStartedSpins(RectTransform* source) {
    if (const int claimed = std::exchange(unclaimedSpins, 0); claimed > 0) {
        adsManager->CountClaimedSkipIts();
        ClaimReward(ExecutedSpins(), claimed, source);
    }
}

void CPlayerDataLuckyWheelManager::ClaimReward(int startSpin, int spinCount, RectTransform* source) {
    const ERegion region = facade->Progress->HighestUnlockedRegion();
    for (const SCurrency& reward : CConfigStaticLuckyWheel::ComputeRewards(Wheel(), startSpin, spinCount, region)) {
        CAudioController::Instance().PlayCurrencyGain(reward.Id);
        facade->Currency->AddCurrencyAmount(reward, source);
    }
    data->ExecutedSpins.LocalValue += spinCount;
    OnExecutedSpinsChange.Invoke(ExecutedSpins());
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::SpinOneLuckyWheel, spinCount);
    if (AllDailySpinsExecuted()) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::SpinWholeLuckyWheel);
    }

    const auto onAnswer = [this](CClaimLuckyWheelResponse& response) {
        data->UpdateValues(*response.WheelDataDto, EPlayerDataType::Remote);
        modifiedDataHandler->SyncData(response.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CClaimLuckyWheelRequest(startSpin, spinCount, maxDailySpins), Bind(this, onAnswer));
    CAnalytics::LuckyWheelSpin(ExecutedSpins());
    CServerHits::Client().RemoveValidationBlock(&luckyWheelLock);
}

} // namespace tramvik
