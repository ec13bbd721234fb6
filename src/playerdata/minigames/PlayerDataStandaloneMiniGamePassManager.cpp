#include "playerdata/minigames/PlayerDataStandaloneMiniGamePassManager.h"

#include "config/ConfigStatic.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "core/requests/ServerHits.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "protocol/passes/PassHits.h"
#include "services/ads/RewardedVideoSource.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CPlayerDataStandaloneMiniGamePassManager::CPlayerDataStandaloneMiniGamePassManager(
    CPlayerDataStandaloneMiniGamesManager& owner, std::shared_ptr<CPlayerDataStandaloneMiniGamePass> part)
    : CPlayerDataManagerBase(std::move(part)), manager(owner) {}

void CPlayerDataStandaloneMiniGamePassManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade) {
    facade = playerDataManagerFacade;
}

void CPlayerDataStandaloneMiniGamePassManager::Initialize() {
    highestUnlockedTierIndex = GetCurrentTierIndex();
    facade->Currency->OnChangeSpecific[TokenCurrency] +=
        Bind(this, &CPlayerDataStandaloneMiniGamePassManager::OnTransportPassTokensChanged);
}

void CPlayerDataStandaloneMiniGamePassManager::Dispose() {
    OnChange.RemoveAllListeners();
    facade->Currency->OnChangeSpecific[TokenCurrency] -=
        Bind(this, &CPlayerDataStandaloneMiniGamePassManager::OnTransportPassTokensChanged);
}

const CConfigStaticStandAloneMiniGamePass& CPlayerDataStandaloneMiniGamePassManager::GetPassConfig() const {
    return CConfigStatic::StandaloneMiniGames().GetPass(manager->CurrentMiniGameId());
}

std::int64_t CPlayerDataStandaloneMiniGamePassManager::PassEndTime() const {
    return manager->AfterEndTime();
}

bool CPlayerDataStandaloneMiniGamePassManager::IsEventOver() const {
    return !manager->HasTimeLeft();
}

const std::vector<ERewardId>& CPlayerDataStandaloneMiniGamePassManager::ExtraRewards() const {
    static const std::vector<ERewardId> None;
    return manager->IsMiniGameActive() ? GetPassConfig().ExtraRewards : None;
}

SPassLadder CPlayerDataStandaloneMiniGamePassManager::Ladder() const {
    return manager->IsMiniGameActive() ? SPassLadder::OfMiniGamePass(TierCount(), GetPassConfig()) : SPassLadder();
}

void CPlayerDataStandaloneMiniGamePassManager::AnalyticsClaimReward(ERewardId reward, int tier, bool free) {
    CAnalytics::MiniGamePassClaimReward(manager->CurrentMiniGameId(), reward, tier, free);
    if (tier == 1) {
        CAnalytics::StandaloneMiniGamePassActivate(free);
    }
}

void CPlayerDataStandaloneMiniGamePassManager::AnalyticsRewardedOrNo(bool doubled) {
    CAnalytics::ClaimStandalonePassRewardedOrNo(doubled);
}

void CPlayerDataStandaloneMiniGamePassManager::AnalyticsPremiumBought(int tier, float price, std::string_view currency,
                                                                      bool extra) {
    CAnalytics::BuyStandaloneMiniGamePass(manager->CurrentMiniGameId(), tier, price, currency, extra, PriceInfo());
}

void CPlayerDataStandaloneMiniGamePassManager::SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) {
    const bool isLocalChange = WritePremium(state, dataType, extra);
    if (extra) {
        facade->Materials->NotifyWarehouseCapacityChange();
        // The points that a full player went without have room now. The server counts them at once.
        if (auto* negotiation = manager->DeliveryNegotiation()) {
            negotiation->PatienceManager.TryGenerateNew();
        }
    }
    if (isLocalChange) {
        OnChange.Invoke();
    }
}

void CPlayerDataStandaloneMiniGamePassManager::ClaimReward(const SPassClaim& claim, Action<> onResponse) {
    CServerHitsExtensions::SendHit(CHitClaimStandaloneMiniGamePassRequest(claim), ClaimHandler(onResponse));
}

EProductId CPlayerDataStandaloneMiniGamePassManager::GetPremiumProduct() const {
    return BasePriceOr(EProductId::StandaloneMiniGamePassPremium);
}

EProductId CPlayerDataStandaloneMiniGamePassManager::GetPremiumWithBonusProduct() const {
    return ExtraPriceOr(EProductId::StandaloneMiniGamePassPremiumWithBonus);
}

int CPlayerDataStandaloneMiniGamePassManager::PremiumBonusTokens() const {
    return GetPassConfig().PremiumExtraTokens;
}

ERewardedVideoSource CPlayerDataStandaloneMiniGamePassManager::AdSource() const {
    return ERewardedVideoSource::StandaloneMiniGamePassDoubleReward;
}

EPreviewSource CPlayerDataStandaloneMiniGamePassManager::GetPreviewSource() const {
    return EPreviewSource::StandaloneMiniGamePassReward;
}

void CPlayerDataStandaloneMiniGamePassManager::OnTransportPassTokensChanged() {
    FollowTierAndCountCompletion();
}

} // namespace tramvik
