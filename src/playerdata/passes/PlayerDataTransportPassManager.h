/*
 * Binds the stored data of the transport pass to the general reward adapter, so that menus can
 * treat it like any other pass. The season's values are read straight from the data held by the
 * manager base. The overrides answer the adapter's questions with what is particular to this pass:
 * its currency, its pass type, its kind of ad, its track and its ladder. Those under private are
 * reached through the base classes, not through this type.
 */
#pragma once

#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"

namespace tramvik {

class CModifiedDataHandler;

/// The season's pass, whose points are transport tokens.
class CPlayerDataTransportPassManager final : public CPlayerDataManagerBase<CPlayerDataTransportPass>,
                                              public CPassRewardsAdapterBase,
                                              public Disposable {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade, CModifiedDataHandler& modifiedData);
    void Initialize() override;
    void Dispose() override;

    bool TransportPassUnlocked() const;
    // Reads the local copy, as the season's end time does, so a value changed on the client shows
    // before the server's copy follows.
    int SeasonId() const { return data->SeasonId.LocalValue; }
    std::int64_t SeasonEndTime() const { return data->SeasonEndTime.LocalValue; }
    // The preset and the first premium reward are plain fields without separate local and server
    // copies.
    ETransportPassPreset PassPreset() const { return data->PassPreset; }
    ETransportPassFirstPremiumRewardId FirstPremiumReward() const { return data->FirstPremiumReward; }

    /// A new season brings new rows and takes all tokens. The running one changes nothing.
    void ReplaceData(const CTransportPassDto& dto, int newSeasonId);
    /// Buys the tokens that are missing to the next tier. The player can pay.
    void RequestSkipTier(RectTransform* particlesSource = nullptr);

    // The same value as SeasonEndTime, under the name that the adapter asks for.
    std::int64_t PassEndTime() const override { return data->SeasonEndTime.LocalValue; }
    ECurrency GetTokensType() const override { return ECurrency::TransportToken; }
    void AnalyticsPremiumBought(int tier, float price, std::string_view currency, bool extra) override;
    void SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) override;
    EProductId GetPremiumProduct() const override;
    EProductId GetPremiumWithBonusProduct() const override;
    int PremiumBonusTokens() const override;
    ERewardedVideoSource AdSource() const override;
    EAdType AdType() const override { return EAdType::TransportPassDoubleReward; }
    EPreviewSource GetPreviewSource() const override;

private:
    void ClaimReward(const SPassClaim& claim, Action<> onResponse) override;
    void AnalyticsClaimReward(ERewardId reward, int tier, bool free) override;
    void AnalyticsRewardedOrNo(bool doubled) override;
    EBattlePassType PassType() const override { return EBattlePassType::TransportPass; }
    // Asked of the current data at each call, so no track has to be kept in step when a season is
    // replaced.
    STrack Track() const override { return STrack::Of(*data); }
    // Takes the tier count at the moment of the call, for the same reason.
    SPassLadder Ladder() const override { return SPassLadder::OfTransportPass(TierCount()); }
    void OnClaimMarked() override;
    void OnTransportPassTokensChanged();

    Ref<CModifiedDataHandler> modifiedDataHandler;
    int pointsAtDaysEnd = 0;
};

} // namespace tramvik
