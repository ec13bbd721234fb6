#pragma once

#include <optional>
#include <string>
#include <vector>

#include "config/passes/PassItem.h"
#include "platform/json/Nullable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/TransportPassFirstPremiumRewardId.h"
#include "protocol/ids/TransportPassPreset.h"
#include "protocol/passes/TransportPassDataDto.h"
#include "protocol/passes/TransportPassDto.h"

namespace tramvik {

/// The season's transport pass. Its item and price are those of every other pass too.
class CPlayerDataTransportPass final : public IPlayerData {
public:
    /// One tier of one row.
    struct CTransportPassItem {
        explicit CTransportPassItem(const CTransportPassItemDto& dto) { Replace(dto); }

        void Replace(const CTransportPassItemDto& dto);
        void SetClaimed(bool claimedViaAd);

        std::string Guid;
        bool CanBeDoubled = false;
        bool IsClaimedFree = false;
        bool IsClaimedAd = false;
        bool IsSpecial = false;
        bool ShowInCarousel = false;
        std::vector<ERewardId> Rewards;
    };

    /// The products that buy the premium row.
    struct CTransportPassPrice {
        static std::optional<CTransportPassPrice> From(const Nullable<CBattlePassPriceDto>& dto);

        EProductId BasePrice{};
        EProductId ExtraPrice{};
        std::string AnalyticsId;
    };

    using Row = CDataCollectionCounted<ItemList<CTransportPassItem>>;

    static Row MakeRow(const std::vector<CTransportPassItemDto>& records);

    explicit CPlayerDataTransportPass(const CTransportPassDto& dto) { Replace(dto); }

    /// Writes both copies. The items are new objects.
    void Replace(const CTransportPassDto& dto);

    CDataInt SeasonId;
    CDataBool PremiumEnabled;
    CDataBool PremiumWithBonusEnabled;
    CDataLong SeasonEndTime;
    ETransportPassPreset PassPreset{};
    ETransportPassFirstPremiumRewardId FirstPremiumReward{};
    Row FreeRewards;
    Row PremiumRewards;
    CDataCollectionCounted<std::vector<ERewardId>> ExtraRewards;
    CDataInt ClaimedExtraRewardsCount;
    std::optional<CTransportPassPrice> Price;

    TRAMVIK_PLAYER_DATA(SeasonId, PremiumEnabled, PremiumWithBonusEnabled, SeasonEndTime, FreeRewards, PremiumRewards,
                        ExtraRewards, ClaimedExtraRewardsCount)
};

/// Fills the members that all passes name alike, in both copies. An absent record gives an empty track.
template <class Pass> void ReplacePassTrack(Pass& pass, const Nullable<CTransportPassDataDto>& record) {
    const CTransportPassDataDto empty;
    const CTransportPassDataDto& track = record ? *record : empty;
    pass.PremiumEnabled = CDataBool(track.PremiumEnabled);
    pass.PremiumWithBonusEnabled = CDataBool(track.PremiumWithBonusEnabled);
    pass.FreeRewards = CPlayerDataTransportPass::MakeRow(track.FreeItems);
    pass.PremiumRewards = CPlayerDataTransportPass::MakeRow(track.PremiumItems);
    pass.ExtraRewards = CDataCollectionCounted(track.ExtraRewards);
    pass.ClaimedExtraRewardsCount = CDataInt(track.ClaimedExtraRewardsCount);
    pass.Price = CPlayerDataTransportPass::CTransportPassPrice::From(track.Price);
}

} // namespace tramvik
