#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "config/rewards/LeaderboardReward.h"
#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "playerdata/league/PlayerDataLeaderboardPlayer.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class RectTransform;
enum class ESpendCurrencySource : int;
struct CHitPurchaseResponseBase;

/// What the leaderboard widgets know of a live event's, a weekend's or a mini-game's leaderboard.
/// Positions count from 0.
class ILeaderboardDataProvider {
public:
    /// Where the currencies of a reward start their flight.
    using RewardPlaces = OrderedMap<ERewardId, RectTransform*>;

    virtual ~ILeaderboardDataProvider() = default;

    CEvent<>& OnLeaderboardUpdate() { return onLeaderboardUpdate; }
    /// Best first; empty until the player has joined.
    const ItemList<CPlayerDataLeaderboardPlayer>& LeaderboardPlayers() const { return Rows().Collection; }
    ItemList<CPlayerDataLeaderboardPlayer> GetLeaderboardPlayers() const { return LeaderboardPlayers(); }
    Nullable<CPlayerDataLeaderboardPlayer> GetPlayer(std::string_view uid) const { return Rows().GetPlayer(uid); }
    /// The competition can no longer be joined or scored in.
    virtual bool IsLocked() const = 0;
    /// Null for a position that wins nothing. `isLast` tells the last of the bands.
    const CConfigStaticLeaderboardReward* GetRewardForLeaderboardPosition(int position, bool& isLast) const;
    virtual bool IsLeaderboardRewardClaimed() const = 0;
    /// Claims the reward of the player's place.
    virtual void OnLeaderboardRewardClaimed(const RewardPlaces& places) = 0;
    virtual std::span<const CConfigStaticLeaderboardReward> GetLeaderboardRewards() const = 0;
    /// -1 for a player who is not listed.
    int GetMyPositionIndexInLeaderboard() const;
    virtual void SetLeaderboardRewardsSeen() = 0;
    virtual bool LeaderboardEnded() const = 0;
    /// When the whole competition is over, with every leaderboard in it. Only an unclaimed reward outlasts that.
    virtual std::int64_t CompetitionEndTime() const = 0;

protected:
    virtual const CPlayerDataManagerFacade& Managers() const = 0;
    virtual CLeaderboardRows& Rows() const = 0;
    /// Ranks the player by the tokens earned since the leaderboard began. One that has ended stays as it is.
    void SyncLeaderboardWithTokens(int myTokens);
    /// Gives those of the player's place, ahead of the server's answer. It must still be known.
    std::vector<SCurrency> AddRewardCurrencies(const RewardPlaces& places) const;
    /// Takes the answer to a claim. The standings at the end decide, so it may have given others than `ahead`.
    void HandleClaim(const CHitPurchaseResponseBase& response, const std::vector<SCurrency>& ahead,
                     ESpendCurrencySource source) const;

    CEvent<> onLeaderboardUpdate;
};

/// Leaderboards that follow one another through an event.
class ILeaderboardCountdownProvider {
public:
    virtual ~ILeaderboardCountdownProvider() = default;

    /// Of the current one; below 1 when there is none.
    virtual std::int64_t GetEndTime() const = 0;
    virtual int GetTotalLeaderboards() const = 0;
    virtual int GetOrderId() const = 0;
};

/// What the badge that shows a change of rank knows of a competition.
class IRankNotificationProvider {
public:
    virtual ~IRankNotificationProvider() = default;

    /// Another value means a new competition.
    virtual std::string Guid() const = 0;
    virtual CEvent<int, RectTransform*>& OnPointsChanged() = 0;
    virtual CEvent<>& OnPlayersChanged() = 0;
    /// The league counts from 1, the others from 0.
    virtual int PositionInLeaderboard() const = 0;
    /// Whether the badge may show at all.
    virtual bool LeaderboardSeen() const = 0;
};

} // namespace tramvik
