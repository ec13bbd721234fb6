#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/base/Callback.h"
#include "playerdata/passes/PlayerDataTransportPass.h"
#include "protocol/ids/AdType.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

enum class EPreviewSource : int;
enum class ERewardedVideoSource : int;

using PassItems = ItemList<CPlayerDataTransportPass::CTransportPassItem>;

/// What the pass menus know of a pass. Tiers count from 0, and the extra tiers follow the regular ones.
class ITransportPassRewardsAdapter {
public:
    virtual ~ITransportPassRewardsAdapter() = default;

    /// The currency whose local amount is the pass's points; `None` for a pass with points of its own.
    virtual ECurrency GetTokensType() const = 0;
    /// The highest unlocked tier.
    virtual int GetCurrentTierIndex(bool ignoreExtraRewardTiers = false) const = 0;
    virtual int GetClaimedExtraRewards() const = 0;
    /// Whether the last regular tier has been reached.
    virtual bool HasReachedEnd() const = 0;

    virtual int ExtraRewardsCount() const = 0;
    /// Points for one tier.
    virtual int NormalRewardStep() const = 0;
    virtual int ExtraRewardStep() const = 0;
    virtual const std::vector<ERewardId>& ExtraRewards() const = 0;
    virtual const PassItems& GetPremiumRewards() const = 0;
    virtual ERewardId GetMainPremiumReward() const = 0;
    virtual const PassItems& GetFreeRewards() const = 0;
    virtual bool IsPremiumEnabled() const = 0;

    /// For skipping to the next tier.
    virtual int TierUnlockHardCurrencyPrice() const = 0;
    virtual int ExtraTierUnlockHardCurrencyPrice() const = 0;
    virtual int TokensToNextTier() const = 0;

    virtual void OnChangeAddListener(const Action<>& callback) = 0;
    virtual void OnChangeRemoveListener(const Action<>& callback) = 0;
    /// The premium rows count even for a player without premium.
    virtual bool IsCompleted(bool includeExtra) const = 0;

    /// `tier` counts from 1.
    virtual void AnalyticsPremiumBought(int tier, float price, std::string_view currency, bool extra) = 0;

    /// The buy menu writes the local copy, the answer to the purchase the server's.
    virtual void SetPremiumBought(bool state, EPlayerDataType dataType, bool extra) = 0;

    virtual EProductId GetPremiumProduct() const = 0;
    virtual EProductId GetPremiumWithBonusProduct() const = 0;
    /// What premium with bonus adds.
    virtual int PremiumBonusTokens() const = 0;
    virtual int PremiumWarehouseSpace() const = 0;
    /// How many premium rows a purchase can bring, with the bonus or without: all, or once the pass's event is over,
    /// those that are reached with it.
    virtual int PremiumRowsOnSale(bool extra) const = 0;

    /// The live event whose look the pass takes, else 0.
    virtual int GetEventNumber() const = 0;
    virtual ERewardedVideoSource AdSource() const = 0;
    virtual EAdType AdType() const = 0;
    virtual EPreviewSource GetPreviewSource() const = 0;
};

} // namespace tramvik
