#include "playerdata/passes/PlayerDataTransportPassManager.h"

#include <algorithm>

#include "config/passes/ConfigStaticTransportPass.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/passes/PassHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/Analytics.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

void CPlayerDataTransportPassManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade,
                                                CModifiedDataHandler& modifiedData) {
    facade = playerDataManagerFacade;
    modifiedDataHandler = modifiedData;
}

void CPlayerDataTransportPassManager::Initialize() {
    highestUnlockedTierIndex = GetCurrentTierIndex();
    facade->Currency->OnChangeSpecific[GetTokensType()] +=
        Bind(this, &CPlayerDataTransportPassManager::OnTransportPassTokensChanged);
    facade->RefreshUser->OnNewDataLoadStart += Bind(this, [this] { pointsAtDaysEnd = Points(); });
}

void CPlayerDataTransportPassManager::Dispose() {
    OnChange.RemoveAllListeners();
    facade->Currency->OnChangeSpecific[GetTokensType()] -=
        Bind(this, &CPlayerDataTransportPassManager::OnTransportPassTokensChanged);
}

bool CPlayerDataTransportPassManager::TransportPassUnlocked() const {
    return facade->Progress->HasReached(CConfigStaticTransportPass::UnlockLevelTransportPass);
}

void CPlayerDataTransportPassManager::ReplaceData(const CTransportPassDto& dto, int newSeasonId) {
    if (newSeasonId == SeasonId()) {
        return;
    }
    // The taxes that wait keep the old pass's bonus.
    facade->City->CityHall->RefreshCityHall(CBaseGameShortcut::EpochTime());
    data->Replace(dto);
    // What has been gained since the server was asked counts for the new season.
    facade->Currency->SpendCurrency(GetTokensType(), std::min(pointsAtDaysEnd, Points()));
    facade->Currency->SyncCurrencies({{GetTokensType(), 0}}, {});
    OnChange.Invoke();
}

void CPlayerDataTransportPassManager::RequestSkipTier(RectTransform* particlesSource) {
    BuyMissingTokens(particlesSource);
    SendAndSync(*modifiedDataHandler, CTransportPassUnlockTierRequest());
}

void CPlayerDataTransportPassManager::AnalyticsClaimReward(ERewardId reward, int tier, bool free) {
    CAnalytics::TransportPassClaimReward(reward, tier, free, SeasonId(), PassPreset(), FirstPremiumReward());
    if (tier == 1) {
        CAnalytics::TransportPassActivate(free, SeasonId(), PassPreset(), FirstPremiumReward());
    }
}

void CPlayerDataTransportPassManager::AnalyticsRewardedOrNo(bool doubled) {
    CAnalytics::ClaimTransportPassRewardedOrNo(doubled);
}

void CPlayerDataTransportPassManager::AnalyticsPremiumBought(int tier, float price, std::string_view currency,
                                                             bool extra) {
    CAnalytics::BuyTransportPass(SeasonId(), tier, price, currency, extra, PassPreset(), FirstPremiumReward(),
                                 PriceInfo());
}

void CPlayerDataTransportPassManager::SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) {
    const bool isLocalChange = WritePremium(state, dataType, extra);
    if (extra) {
        facade->Materials->NotifyWarehouseCapacityChange();
    }
    if (isLocalChange) {
        if (HasReachedEnd()) {
            facade->Progress->IncrementCompletedPremiumTransportPasses();
        }
        OnChange.Invoke();
    }
}

void CPlayerDataTransportPassManager::ClaimReward(const SPassClaim& claim, Action<> onResponse) {
    CServerHitsExtensions::SendHit(CClaimTransportPassRewardRequest(claim), ClaimHandler(onResponse));
}

EProductId CPlayerDataTransportPassManager::GetPremiumProduct() const {
    return BasePriceOr(EProductId::TransportPassPremium);
}

EProductId CPlayerDataTransportPassManager::GetPremiumWithBonusProduct() const {
    const int variant =
        CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::TransportPassExtraPriceAB)->IntValue;
    return ExtraPriceOr(variant == 0 ? EProductId::TransportPassPremiumWithBonus
                                     : EProductId::TransportPassPremiumWithBonus2);
}

int CPlayerDataTransportPassManager::PremiumBonusTokens() const {
    return CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::TransportPassExtraTokens)->IntValue;
}

ERewardedVideoSource CPlayerDataTransportPassManager::AdSource() const {
    return ERewardedVideoSource::TransportPassDoubleReward;
}

EPreviewSource CPlayerDataTransportPassManager::GetPreviewSource() const {
    return EPreviewSource::TransportPassReward;
}

void CPlayerDataTransportPassManager::OnClaimMarked() {
    facade->Challenges->IncreaseChallengeProgress(EChallengeId::ClaimTransportPassReward, 1);
}

void CPlayerDataTransportPassManager::OnTransportPassTokensChanged() {
    FollowTierAndCountCompletion();
}

} // namespace tramvik
