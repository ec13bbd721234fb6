#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/json/Nullable.h"
#include "playerdata/model/Data.h"
#include "playerdata/model/DataCollection.h"
#include "playerdata/model/PlayerDataProperties.h"
#include "playerdata/passes/PlayerDataTransportPass.h"
#include "protocol/competition/CompetitionPlayerDto.h"
#include "protocol/ids/CompanyIcon.h"
#include "protocol/ids/CompanyIconFrame.h"
#include "protocol/ids/League.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/league/PlayerDataLeagueShopDto.h"
#include "protocol/passes/LeaguePassDto.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"

namespace tramvik {

/// The player's league: their group, its shop, its free rewards and its pass.
class CPlayerDataLeague final : public IPlayerData {
public:
    /// One offer of the league's shop.
    struct CLeagueShopItemData {
        explicit CLeagueShopItemData(const CPlayerDataLeagueShopItemDto& dto) { Replace(dto); }

        void Replace(const CPlayerDataLeagueShopItemDto& dto);
        /// Whether it gives the item and can be bought `minimalAmount` times.
        bool ContainsSpecialItem(EMaterialId specialItem, int minimalAmount) const;

        std::string Guid;
        SCurrency Price;
        ELeague UnlockLeague{};
        int RemainingCharges = 0;
        std::vector<SCurrency> CurrencyRewards;
        std::vector<SMaterial> MaterialRewards;
        std::vector<ERewardId> Rewards;
    };

    /// One player of the group.
    struct CLeaguePlayer {
        explicit CLeaguePlayer(const CCompetitionPlayerDto& dto) { Update(dto); }

        void Update(const CCompetitionPlayerDto& dto);

        std::string Name;
        ECompanyIcon CompanyIcon{};
        ECompanyIconFrame CompanyIconFrame{};
        int LeaguePoints = 0;
        std::string PublicUid;
        std::int64_t LeaguePointsChangeTime = 0;
        bool Online = false;
    };

    /// One free reward.
    struct CLeagueFreeReward {
        void Replace(const Nullable<CFreeLeagueRewardDto>& dto);

        SCurrency Currency;
        SMaterial Material;
    };

    /// The free reward that renews on a timer, and the one after it.
    struct CLeagueFreeRewards {
        /// An absent record changes nothing.
        void Replace(const Nullable<CFreeLeagueRewardsDto>& dto);
        void OnClaim();

        CLeagueFreeReward Current;
        CLeagueFreeReward Next;
        std::int64_t NextClaimTime = 0;
    };

    /// The pass that goes with the league.
    class CLeaguePass final : public IPlayerData {
    public:
        /// A record that is absent, or of no league, only makes the pass unavailable. One of the same season changes
        /// only the server's copies, as it may lack what the player has just won or claimed.
        void Replace(const Nullable<CLeaguePassDto>& dto);

        bool Available = false;
        ELeague LeagueForGeneration = ELeague::Wood1;
        int SeasonId = 0;
        std::int64_t StartTime = 0;
        std::int64_t ExpirationTime = 0;
        CDataInt LeaguePassPoints;
        CDataInt ClaimedExtraRewardsCount;
        CDataBool PremiumEnabled;
        CDataBool PremiumWithBonusEnabled;
        CPlayerDataTransportPass::Row FreeRewards;
        CPlayerDataTransportPass::Row PremiumRewards;
        CDataCollectionCounted<std::vector<ERewardId>> ExtraRewards;
        std::optional<CPlayerDataTransportPass::CTransportPassPrice> Price;

        TRAMVIK_PLAYER_DATA(LeaguePassPoints, ClaimedExtraRewardsCount, PremiumEnabled, PremiumWithBonusEnabled,
                            FreeRewards, PremiumRewards, ExtraRewards)

    private:
        void SyncTrack(const CLeaguePassDto& dto);
    };

    CPlayerDataLeague(const CLeagueDto& league, const CPlayerDataLeagueShopDto& shop);

    /// More points first, then whoever got there first, then by id.
    static int ComparePlayers(const CLeaguePlayer& a, const CLeaguePlayer& b);
    Nullable<CLeaguePlayer> GetPlayer(std::string_view publicUid) const;

    /// Of the points, only the server's copy changes.
    void ReplaceLeague(const CLeagueDto& dto);
    void ReplaceShop(const CPlayerDataLeagueShopDto& dto);
    void ReplacePlayers(const std::optional<std::vector<CCompetitionPlayerDto>>& players);
    void ModifyPlayers(const std::vector<CCompetitionPlayerDto>& players);
    void SortPlayers();

    std::string LeagueGuid;
    ELeague CurrentLeague{};
    ELeague HighestAchievedLeague{};
    CDataInt LeaguePoints;
    std::int64_t LeagueEndTime = 0;
    std::int64_t LeagueLockTime = 0;
    std::int64_t ShopExpirationTime = 0;
    ItemList<CLeagueShopItemData> ShopItems;
    /// Best first.
    ItemList<CLeaguePlayer> Players;
    CLeagueFreeRewards FreeRewards;
    CLeaguePass Pass;

    TRAMVIK_PLAYER_DATA(LeaguePoints, Pass)
};

} // namespace tramvik
