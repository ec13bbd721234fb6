#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"

#include <limits>

#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticDailyRewards.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/modes/GameModeManager.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/SettingsDataNotifications.h"
#include "engine/logging/Debug.h"
#include "engine/math/ThreadSafeRandom.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/rewards/PeriodicRewardHits.h"
#include "protocol/values/ServerData.h"
#include "services/analytics/Analytics.h"
#include "services/notifications/NotificationsZT.h"

namespace tramvik {

void CPlayerDataWelcomeRewardsManager::Construct(CModifiedDataHandler& modifiedData,
                                                 CPlayerDataManagerFacade& playerDataManagerFacade,
                                                 CGameModeManager& gameModes) {
    modifiedDataHandler = modifiedData;
    facade = playerDataManagerFacade;
    gameModeManager = gameModes;
}

bool CPlayerDataWelcomeRewardsManager::AllRewardsClaimed() const {
    return ClaimedDayIndex() + 1 >= CConfigStatic::DailyRewards().GetRewardsCount();
}

bool CPlayerDataWelcomeRewardsManager::IsUnlocked() const {
    return facade->Contracts->IsStoryContractFinished(UnlockContract);
}

bool CPlayerDataWelcomeRewardsManager::IsRewardDue() const {
    const int today = CServerData::EpochDays(CBaseGameShortcut::EpochTime(), facade->Profile->TimeZoneOffset());
    return !AllRewardsClaimed() && LastAvailableClaimDay() < today;
}

EDailyRewardState CPlayerDataWelcomeRewardsManager::ClaimReward(RectTransform* source) {
    const ERewardId rewardId = CConfigStatic::DailyRewards().GetDailyReward(ClaimedDayIndex() + 1);
    const auto* reward = CConfigStatic::Rewards()[rewardId].As<CRewardConstant>();
    const int seed = CThreadSafeRandom::Next(std::numeric_limits<int>::max());
    if (reward && reward->HasVehicleReward() &&
        !facade->Vehicles->ContainsVehicle(reward->vehicles.front().vehicleId)) {
        ShowVehicle(rewardId, reward->vehicles.front().vehicleId, seed);
        return EDailyRewardState::WaitingForPlayerAction;
    }

    CClaimDailyRewardRequest request(seed, ERegion::None);
    const EDailyRewardState state = reward ? Grant(*reward, seed, source) : EDailyRewardState::RewardClaimed;
    data->SetNextRewardClaimed(request.ClientTime, facade->Profile->TimeZoneOffset());
    UpdateNotifications(rewardId, request.ClientTime);
    const auto onAnswer = [this, rewardId](CClaimDailyRewardResponse& response) {
        OnClaimResponse(rewardId, response);
    };
    CServerHitsExtensions::SendHit(std::move(request), Bind(this, onAnswer));
    return state;
}

void CPlayerDataWelcomeRewardsManager::ShowVehicle(ERewardId rewardId, EVehicleId vehicle, int seed) {
    const auto claim = Bind(this, [=, this](ERegion region) { ClaimVehicle(rewardId, vehicle, seed, region); });
    gameModeManager->LoadGameMode(EGameMode::CrateOpening,
                                  std::make_shared<CGameModeDataCrateOpening>(
                                      vehicle, facade->Vehicles->GetVehicleRegion(vehicle), claim, false));
}

void CPlayerDataWelcomeRewardsManager::ClaimVehicle(ERewardId rewardId, EVehicleId vehicle, int seed, ERegion region) {
    CClaimDailyRewardRequest request(seed, region);
    data->SetNextRewardClaimed(request.ClientTime, facade->Profile->TimeZoneOffset());
    const auto onAnswer = [this, rewardId, vehicle](CClaimDailyRewardResponse& response) {
        OnClaimResponse(rewardId, response);
        if (!response.QueuedRewards || !response.QueuedRewards->QueuedReward) {
            return;
        }
        // A server may keep the vehicle until it has been seen. Any other reward is still to be shown.
        CPlayerQueuedReward waiting(*response.QueuedRewards->QueuedReward);
        if (waiting.VehicleReward.Vehicle == vehicle) {
            facade->QueuedRewards->ConfirmReward(waiting);
        }
    };
    CServerHitsExtensions::SendHit(std::move(request), Bind(this, onAnswer));
    gameModeManager->LoadPreviousGameMode();
}

EDailyRewardState CPlayerDataWelcomeRewardsManager::Grant(const CRewardConstant& reward, int seed,
                                                          RectTransform* source) {
    if (reward.HasCurrencyReward()) {
        facade->Currency->AddCurrencyAmount(
            reward.reward.front().GetModifiedCurrency(facade->Progress->HighestUnlockedRegion(), false), source);
        return EDailyRewardState::RewardClaimed;
    }
    if (reward.HasVehicleReward()) {
        CDebug::LogWarning(
            Format("Welcome reward is not added, player already owns vehicle:{0}", reward.vehicles.front().vehicleId));
        return EDailyRewardState::RewardAlreadyObtained;
    }
    for (const CRewardBuilding& building : reward.buildings) {
        if (facade->City->HaveBuilding(building.buildingId)) {
            CDebug::LogWarning(
                Format("Welcome reward is not added, player already owns building:{0}", building.buildingId));
            return EDailyRewardState::RewardAlreadyObtained;
        }
        facade->City->AddBuilding(building.buildingId, seed, source);
    }
    return EDailyRewardState::RewardClaimed;
}

void CPlayerDataWelcomeRewardsManager::OnClaimResponse(ERewardId rewardId, const CClaimDailyRewardResponse& response) {
    data->UpdateData(*response.DailyRewardsData, EPlayerDataType::Remote);
    facade->PityGatcha->Sync(response.PityGachaInfo);
    modifiedDataHandler->SyncData(response.ModifiedData);
    CAnalytics::WelcomeRewardClaim(rewardId);
}

void CPlayerDataWelcomeRewardsManager::UpdateNotifications(ERewardId rewardId, std::int64_t clientTime) const {
    if (rewardId != ERewardId::DailyRewardsDay1 || !CBaseGameShortcut::SettingsNotifications().GiftsAndBonuses()) {
        return;
    }
    const std::int64_t offset = facade->Profile->TimeZoneOffset();
    const std::int64_t tomorrow =
        CServerData::UnixTimestampFromEpochDays(CServerData::EpochDays(clientTime, offset) + 1) - offset;
    CBaseGame::Instance().Notifications->SetWelcomeRewardNotification2(static_cast<int>(tomorrow - clientTime));
}

} // namespace tramvik
