#pragma once

#include "protocol/ids/MaterialId.h"
#include "protocol/ids/RewardId.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/goto/GoToData.h"

#include <vector>

namespace tramvik {

TRAMVIK_FLAGS(ETransportPassFlag, int, None = 0, ClaimReward = 1, WatchAd = 2, CompleteChallenge = 4, BuyPremium = 8)

/// To the transport pass.
class CGoToTransportPass final : public CGoToDataBase {
public:
    using Ptr = std::shared_ptr<CGoToTransportPass>;

    explicit CGoToTransportPass(EShowBuyEventPassTypeSource openPassSource = {}) : OpenPassSource(openPassSource) {}

    Ptr SetBuyPremium() { return SetFlag(ETransportPassFlag::BuyPremium); }
    Ptr SetClaimReward(std::vector<ERewardId> rewards = {});
    Ptr SetWatchAd() { return SetFlag(ETransportPassFlag::WatchAd); }
    Ptr SetCompleteChallenge() { return SetFlag(ETransportPassFlag::CompleteChallenge); }
    std::string GetData() const override;

    ETransportPassFlag Flag{};
    std::vector<ERewardId> Rewards;
    EShowBuyEventPassTypeSource OpenPassSource;

private:
    Ptr SetFlag(ETransportPassFlag flag);
};

/// To the running live event.
class CGoToLiveEvent final : public CGoToDataBase {
public:
    TRAMVIK_NESTED_ENUM(ESpecialFlag, int, None, ClaimReward, Challenges, BuyPremiumPass, BuyExtraPremiumPass)
    using Ptr = std::shared_ptr<CGoToLiveEvent>;

    Ptr SetClaimReward(std::vector<ERewardId> rewards);
    Ptr SetOpenPassSource(EShowBuyEventPassTypeSource source);
    Ptr SetChallenges() { return SetFlag(ESpecialFlag::Challenges); }
    Ptr SetBuyPremiumPass(bool extraPremiumOnly);
    std::string GetData() const override;

    ESpecialFlag Flag{};
    std::vector<ERewardId> Rewards;
    std::optional<EShowBuyEventPassTypeSource> OpenPassSource;

private:
    Ptr SetFlag(ESpecialFlag flag);
};

/// To the mini-game that runs outside a live event.
class CGoToStandaloneMiniGame final : public CGoToDataBase {
public:
    TRAMVIK_NESTED_ENUM(ESpecialFlag, int, None, MiniGame, Pass, BuyPremiumPass)
    using Ptr = std::shared_ptr<CGoToStandaloneMiniGame>;

    Ptr SetMiniGame() { return SetFlag(ESpecialFlag::MiniGame); }
    Ptr SetPass() { return SetFlag(ESpecialFlag::Pass); }
    Ptr SetBuyPremiumPass() { return SetFlag(ESpecialFlag::BuyPremiumPass); }
    std::string GetData() const override;

    ESpecialFlag Flag{};

private:
    Ptr SetFlag(ESpecialFlag flag);
};

/// To the league's menus.
class CGoToLeague final : public CGoToDataBase {
public:
    // clang-format off
    TRAMVIK_NESTED_ENUM(EGoToFlag, int,
        None, ShopAllItems, ShopEvolutionItems, ExtraPremiumPass, FreeDoubleReward, LeaguePassRewards)
    // clang-format on

    CGoToLeague() = default;
    explicit CGoToLeague(EMaterialId evolutionItem);
    explicit CGoToLeague(std::vector<ERewardId> leaguePassRewards);
    /// Not for the two flags that have a constructor of their own.
    explicit CGoToLeague(EGoToFlag specialFlag, EShowBuyEventPassTypeSource openPassSource = {});

    std::string GetData() const override;

    EGoToFlag GoTo{};
    EMaterialId EvolutionItem{};
    std::vector<ERewardId> LeaguePassRewards;
    EShowBuyEventPassTypeSource OpenPassSource{};
};

} // namespace tramvik
