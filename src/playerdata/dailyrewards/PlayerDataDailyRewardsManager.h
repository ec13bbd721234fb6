#pragma once

#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewards.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CPlayerDataERewardsManager;
class CPlayerDataManagerFacade;
class RectTransform;
enum class ERewardType : int;
struct CHitClaimDailyLoginRewardResponse;

/// The login reward that the drone port brings, one for each of the player's days.
class CPlayerDataDailyRewardsManager final : public CPlayerDataManagerBase<CPlayerDataDailyRewards>, public Disposable {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade, CPlayerDataERewardsManager& rewards);
    void Dispose() override { OnRewardClaimed.RemoveAllListeners(); }

    bool IsUnlocked() const;
    bool IsDronePortUnlocked() const { return IsUnlocked(); }
    /// How many have been claimed.
    int ClaimedDay() const { return data->ClaimedDay.LocalValue; }
    /// From 1: the day that can be claimed, else the one claimed last.
    int GetActiveDay() const;
    bool IsRewardClaimed() const { return ClaimedDay() == GetActiveDay(); }
    std::int64_t TimeToClaimNextReward() const { return data->TimeToClaimNextReward.LocalValue; }

    void ClaimReward(RectTransform* source = nullptr);

    CEvent<> OnRewardClaimed;

private:
    void ClaimCurrency(SCurrency baseAmount, RectTransform* source);
    void SetRewardData(ERegion overrideVehicleRegion, int cityBuildingGenerationSeed);
    void OnClaimResponse(CHitClaimDailyLoginRewardResponse& response);
    void SendAnalytics(ERewardType type) const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CPlayerDataERewardsManager> rewardsManager;
};

} // namespace tramvik
