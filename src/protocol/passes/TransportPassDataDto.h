#pragma once

#include "platform/json/Members.h"
#include "platform/json/Nullable.h"
#include "protocol/ids/BattlePassType.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/RewardId.h"

#include <string>
#include <vector>

namespace tramvik {

/// The store products that buy a pass.
struct CBattlePassPriceDto {
    EBattlePassType Type{};
    EProductId BasicPass{};
    EProductId ExtraPass{}; ///< The premium pass with its bonus.
    std::string AnalyticsIs;

    TRAMVIK_MEMBERS(Type, BasicPass, ExtraPass, AnalyticsIs)
};

/// The prices of several passes.
struct CBattlePassPricesDto {
    std::vector<CBattlePassPriceDto> Prices;

    TRAMVIK_MEMBERS(Prices)
};

/// One tier of one row of a pass.
struct CTransportPassItemDto {
    std::string Guid;
    std::vector<ERewardId> Rewards;
    bool CanBeDoubled = false;
    bool ShowInCarousel = false;
    bool IsFreeRewardClaimed = false; ///< Claimed at all, on either row.
    bool IsDoubleRewardClaimed = false;
    bool IsSpecialReward = false;

    TRAMVIK_MEMBERS(Guid, Rewards, CanBeDoubled, ShowInCarousel, IsFreeRewardClaimed, IsDoubleRewardClaimed,
                    IsSpecialReward)
};

/// The reward track that all four passes share.
struct CTransportPassDataDto {
    std::vector<CTransportPassItemDto> FreeItems;
    std::vector<CTransportPassItemDto> PremiumItems;
    std::vector<ERewardId> ExtraRewards; ///< Beyond the last tier, claimed one after another.
    int ClaimedExtraRewardsCount = 0;
    int SeasonId = 0;
    bool PremiumEnabled = false;
    bool PremiumWithBonusEnabled = false;
    Nullable<CBattlePassPriceDto> Price;

    TRAMVIK_MEMBERS(FreeItems, PremiumItems, ExtraRewards, ClaimedExtraRewardsCount, SeasonId, PremiumEnabled,
                    PremiumWithBonusEnabled, Price)
};

/// A count of rewards at one place of a track.
struct STransportPassRewardDto {
    int Index = 0;
    int Count = 0;

    TRAMVIK_MEMBERS(Index, Count)
};

} // namespace tramvik
