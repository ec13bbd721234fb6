#pragma once

#include "platform/base/Enum.h"
#include "platform/base/Ref.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewards.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

class CGameModeManager;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CRewardConstant;
class RectTransform;
struct CClaimDailyRewardResponse;

TRAMVIK_ENUM(EDailyRewardState, int, RewardClaimed = 0, RewardAlreadyObtained = 1, WaitingForPlayerAction = 2)

/// The seven rewards of a new player, one for each of the player's days.
class CPlayerDataWelcomeRewardsManager final : public CPlayerDataManagerBase<CPlayerDataWelcomeRewards> {
public:
    static constexpr EStoryContract UnlockContract = EStoryContract::Region1_WaterPurifierUpgrade;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CModifiedDataHandler& modifiedData, CPlayerDataManagerFacade& playerDataManagerFacade,
                   CGameModeManager& gameModes);

    /// -1 before the first claim.
    int ClaimedDayIndex() const { return data->ClaimedDay.LocalValue; }
    int LastAvailableClaimDay() const { return data->LastAvailableClaimDay.LocalValue; }
    bool AllRewardsClaimed() const;
    bool IsUnlocked() const;
    /// Whether there is one left that the player has not had today.
    bool IsRewardDue() const;

    /// A vehicle is claimed only once the player takes it in the crate-opening scene. What the player owns already is
    /// not given again, but the day counts as claimed.
    EDailyRewardState ClaimReward(RectTransform* source = nullptr);

private:
    void ShowVehicle(ERewardId rewardId, EVehicleId vehicle, int seed);
    void ClaimVehicle(ERewardId rewardId, EVehicleId vehicle, int seed, ERegion region);
    EDailyRewardState Grant(const CRewardConstant& reward, int seed, RectTransform* source);
    void OnClaimResponse(ERewardId rewardId, const CClaimDailyRewardResponse& response);
    void UpdateNotifications(ERewardId rewardId, std::int64_t clientTime) const;

    Ref<CGameModeManager> gameModeManager;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
