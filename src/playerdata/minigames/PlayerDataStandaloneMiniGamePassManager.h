#pragma once

#include "playerdata/minigames/PlayerDataStandaloneMiniGames.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"

namespace tramvik {

class CPlayerDataStandaloneMiniGamesManager;

/// The pass of the standalone mini-game. While none runs, only its premium flags may be asked for.
class CPlayerDataStandaloneMiniGamePassManager final : public CPlayerDataManagerBase<CPlayerDataStandaloneMiniGamePass>,
                                                       public CPassRewardsAdapterBase {
public:
    static constexpr ECurrency TokenCurrency = ECurrency::StandaloneMiniGameToken;

    CPlayerDataStandaloneMiniGamePassManager(CPlayerDataStandaloneMiniGamesManager& owner,
                                             std::shared_ptr<CPlayerDataStandaloneMiniGamePass> part);

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade);
    void Initialize() override;
    void Dispose();

    bool IsPremiumWithBonusEnabled() const { return IsExtraPremiumEnabled(); }
    /// Throws while no mini-game runs.
    const CConfigStaticStandAloneMiniGamePass& GetPassConfig() const;

    std::int64_t PassEndTime() const override;
    bool IsEventOver() const override;
    ECurrency GetTokensType() const override { return TokenCurrency; }
    const std::vector<ERewardId>& ExtraRewards() const override;
    void AnalyticsPremiumBought(int tier, float price, std::string_view currency, bool extra) override;
    void SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) override;
    EProductId GetPremiumProduct() const override;
    EProductId GetPremiumWithBonusProduct() const override;
    int PremiumBonusTokens() const override;
    ERewardedVideoSource AdSource() const override;
    EAdType AdType() const override { return EAdType::StandaloneMiniGamePassDoubleReward; }
    EPreviewSource GetPreviewSource() const override;

private:
    void ClaimReward(const SPassClaim& claim, Action<> onResponse) override;
    void AnalyticsClaimReward(ERewardId reward, int tier, bool free) override;
    void AnalyticsRewardedOrNo(bool doubled) override;
    EBattlePassType PassType() const override { return EBattlePassType::StandaloneMiniGamePass; }
    STrack Track() const override { return STrack::Of(*data); }
    SPassLadder Ladder() const override;
    void OnTransportPassTokensChanged();

    Ref<CPlayerDataStandaloneMiniGamesManager> manager;
};

} // namespace tramvik
