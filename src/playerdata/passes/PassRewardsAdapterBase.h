#pragma once

#include <span>

#include "config/passes/PassLadder.h"
#include "engine/events/Event.h"
#include "platform/base/Ref.h"
#include "playerdata/passes/TransportPassRewardsAdapter.h"
#include "protocol/ids/BattlePassType.h"
#include "protocol/ids/Region.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class CRewardConstant;
class RectTransform;
struct CHitPurchaseResponseBase;
struct SPassClaim;

/// The rules that all four passes follow. A pass supplies its data, its ladder, its request and its analytics.
class CPassRewardsAdapterBase : public ITransportPassRewardsAdapter {
public:
    /// Null for `None`.
    static CPassRewardsAdapterBase* Find(const CPlayerDataManagerFacade& player, EBattlePassType type);

    /// The local progress along the ladder.
    virtual int Points() const;
    /// With the change, and the place where its feedback starts or null.
    virtual CEvent<int, RectTransform*>& OnPassPointsChanged();
    /// Until then its rewards can be claimed.
    virtual std::int64_t PassEndTime() const = 0;
    /// Whether the event that it goes with is over, while its rewards can still be claimed.
    virtual bool IsEventOver() const { return false; }
    /// Some passes never do, and none once its points no longer count.
    virtual bool SellsTiers() const;
    virtual bool IsExtraPremiumEnabled() const { return Track().PremiumWithBonusEnabled.LocalValue; }
    /// The rows and extra tiers that are reached and not claimed.
    virtual int RewardsReady() const;
    bool HasRewardReady() const { return RewardsReady() > 0; }
    bool HasFreeRewardThatCanBeDoubledReady() const;
    /// Whether a row that can be claimed now holds one of `rewards`.
    bool CanClaimRewards(std::span<const ERewardId> rewards) const;
    /// False for a row of a season that has ended.
    bool HasRow(std::string_view guid) const;

    int GetCurrentTierIndex(bool ignoreExtraRewardTiers = false) const override;
    int GetClaimedExtraRewards() const override { return Track().ClaimedExtraRewardsCount.LocalValue; }
    bool HasReachedEnd() const override;
    int ExtraRewardsCount() const override { return Ladder().ExtraTiers; }
    int NormalRewardStep() const override { return Ladder().Step; }
    int ExtraRewardStep() const override { return Ladder().ExtraStep; }
    const std::vector<ERewardId>& ExtraRewards() const override { return Track().ExtraRewards.Collection; }
    const PassItems& GetPremiumRewards() const override { return Track().PremiumRewards.Collection; }
    ERewardId GetMainPremiumReward() const override;
    const PassItems& GetFreeRewards() const override { return Track().FreeRewards.Collection; }
    bool IsPremiumEnabled() const override { return Track().PremiumEnabled.LocalValue; }
    int TierUnlockHardCurrencyPrice() const override { return Ladder().SkipPrice(Points()); }
    int ExtraTierUnlockHardCurrencyPrice() const override { return TierUnlockHardCurrencyPrice(); }
    int TokensToNextTier() const override { return Ladder().PointsToNextTier(Points()); }
    void OnChangeAddListener(const Action<>& callback) override { OnChange.AddListener(callback); }
    void OnChangeRemoveListener(const Action<>& callback) override { OnChange.RemoveListener(callback); }
    bool IsCompleted(bool includeExtra) const override;
    int PremiumWarehouseSpace() const override;
    int PremiumRowsOnSale(bool extra) const override;
    int GetEventNumber() const override { return 0; }

    /// Claims a row for the player: gives its first reward at once, and leaves the others to the answer. A doubled one
    /// has had its video. `region` is the one that a crate was spun for.
    void ClaimRow(int index, bool isFree, bool isDouble, ERegion region = {}, RectTransform* source = nullptr);
    /// The same for the next extra tier.
    void ClaimExtraTier(ERegion region = {}, RectTransform* source = nullptr, Action<> onAnswer = {});
    /// The player has paid for premium. Its bonus tokens start at `source`.
    void GrantPremium(bool extra, RectTransform* source);

    CEvent<> OnChange;

protected:
    /// The members that the data of all passes name alike.
    struct STrack {
        template <class Pass> static STrack Of(Pass& pass) {
            return {pass.FreeRewards,    pass.PremiumRewards,          pass.ExtraRewards, pass.ClaimedExtraRewardsCount,
                    pass.PremiumEnabled, pass.PremiumWithBonusEnabled, pass.Price};
        }

        CPlayerDataTransportPass::Row& FreeRewards;
        CPlayerDataTransportPass::Row& PremiumRewards;
        CDataCollectionCounted<std::vector<ERewardId>>& ExtraRewards;
        CDataInt& ClaimedExtraRewardsCount;
        CDataBool& PremiumEnabled;
        CDataBool& PremiumWithBonusEnabled;
        std::optional<CPlayerDataTransportPass::CTransportPassPrice>& Price;
    };

    virtual EBattlePassType PassType() const = 0;
    virtual STrack Track() const = 0;
    virtual SPassLadder Ladder() const = 0;
    /// Only sends the request.
    virtual void ClaimReward(const SPassClaim& claim, Action<> onResponse) = 0;
    /// `tier` counts from 1.
    virtual void AnalyticsClaimReward(ERewardId reward, int tier, bool free) = 0;
    virtual void AnalyticsRewardedOrNo(bool /*doubled*/) {}
    /// Runs between the mark of a claim and `OnChange`.
    virtual void OnClaimMarked() {}

    int TierCount() const { return Track().FreeRewards.Count(); }
    std::string PriceInfo() const;
    EProductId BasePriceOr(EProductId fallback) const;
    EProductId ExtraPriceOr(EProductId fallback) const;
    /// Writes both flags. True when that changed the local premium flag.
    bool WritePremium(bool state, EPlayerDataType dataType, bool extra);
    /// Pays for a skip, in a pass whose points are a currency.
    void BuyMissingTokens(RectTransform* particlesSource);
    /// Remembers the current tier, counts the pass as completed when that is newly its end, and reports a change.
    void FollowTierAndCountCompletion();

    /// The success callback of any pass's claim request.
    auto ClaimHandler(Action<> onResponse) {
        return Bind(this, [this, onResponse](auto& response) {
            ApplyClaim(response.ModifiedItem, response);
            onResponse();
        });
    }

    Ref<CPlayerDataManagerFacade> facade;
    int highestUnlockedTierIndex = 0;

private:
    void OnClaimResponse(const Nullable<CTransportPassItemDto>& modifiedItem);
    /// What the answer to a claim does not bring. A vehicle has been handed over in the crates' scene.
    void GiveAhead(const CRewardConstant& bundle, int times, RectTransform* source);
    void ApplyClaim(const Nullable<CTransportPassItemDto>& modifiedItem, CHitPurchaseResponseBase& response);
};

} // namespace tramvik
