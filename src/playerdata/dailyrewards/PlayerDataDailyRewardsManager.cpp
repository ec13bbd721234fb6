#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"

#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticDailyLoginRewards.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/audio/AudioController.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataERewardsManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void CPlayerDataDailyRewardsManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade,
                                               CPlayerDataERewardsManager& rewards) {
    facade = playerDataManagerFacade;
    rewardsManager = rewards;
}

bool CPlayerDataDailyRewardsManager::IsUnlocked() const {
    return facade->Progress->HighestUnlockedRegion() != ERegion::Region1 && TimeToClaimNextReward() > 0 &&
           GetActiveDay() != 0;
}

int CPlayerDataDailyRewardsManager::GetActiveDay() const {
    return ClaimedDay() + (CBaseGameShortcut::EpochTime() >= TimeToClaimNextReward() ? 1 : 0);
}

void CPlayerDataDailyRewardsManager::ClaimReward(RectTransform* source) {
    const CDailyLoginReward reward = CConfigStatic::DailyLoginRewards().GetReward(GetActiveDay());
    if (reward.RewardId == ERewardId::None) {
        ClaimCurrency(reward.Currency, source);
        return;
    }
    rewardsManager->Claim({reward.RewardId, source}, Bind(this, [this](const CClaimResult& result) {
                              SetRewardData(result.VehicleRegionOverride, result.BuildingSeed);
                              SendAnalytics(result.RewardType);
                          }));
}

void CPlayerDataDailyRewardsManager::ClaimCurrency(SCurrency baseAmount, RectTransform* source) {
    const SCurrency amount =
        CConfigStatic::Regions().GetModifiedCurrency(baseAmount, facade->Progress->HighestUnlockedRegion(), false);
    facade->Currency->AddCurrencyAmount(amount, source);
    SetRewardData(ERegion::None, 0);
    SendAnalytics(Contains(CConfigStaticVehicle::Screws, amount.Id) ? ERewardType::Screws : ERewardType::Currency);
    CAudioController::Instance().PlayCurrencyGain(amount.Id);
}

void CPlayerDataDailyRewardsManager::SetRewardData(ERegion overrideVehicleRegion, int cityBuildingGenerationSeed) {
    data->SetRewardClaimed(CBaseGameShortcut::EpochTime(), facade->Profile->TimeZoneOffset());
    CServerHitsExtensions::SendHit(CHitClaimDailyLoginRewardRequest(overrideVehicleRegion, cityBuildingGenerationSeed),
                                   Bind(this, &CPlayerDataDailyRewardsManager::OnClaimResponse));
    OnRewardClaimed.Invoke();
}

void CPlayerDataDailyRewardsManager::OnClaimResponse(CHitClaimDailyLoginRewardResponse& response) {
    facade->QueuedRewards->HandlePurchase(response, true);
    data->UpdateData(*response.DailyLoginRewards, EPlayerDataType::Remote);
}

void CPlayerDataDailyRewardsManager::SendAnalytics(ERewardType type) const {
    CAnalytics::ClaimDailyLoginRewards(GetActiveDay(), type);
}

} // namespace tramvik
