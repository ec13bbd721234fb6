#pragma once

#include <optional>

#include "config/ConfigStatic.h"
#include "config/bonuses/ConfigStaticBoosters.h"
#include "core/root/BaseGameShortcut.h"
#include "platform/base/Ref.h"
#include "playerdata/league/LeaderboardProviders.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEvents.h"

namespace tramvik {

class CPlayerDataManagerFacade;

/// The weekend's event: the bonuses that other features ask for, and its leaderboard.
class CPlayerDataWeekendMiniEventManager final : public CPlayerDataManagerBase<CPlayerDataWeekendMiniEvents>,
                                                 public ILeaderboardDataProvider,
                                                 public IRankNotificationProvider,
                                                 public Disposable {
public:
    explicit CPlayerDataWeekendMiniEventManager(std::shared_ptr<CPlayerDataWeekendMiniEvents> part);

    void Construct(CPlayerDataManagerFacade& playerDataManagerFacade);
    void Dispose() override;

    bool IsAnyEventPresent() const { return data->ActiveEvent != nullptr; }
    EWeekendEventId ActiveId() const { return data->ActiveEvent ? data->ActiveEvent->Id : EWeekendEventId::None; }
    std::optional<std::int64_t> EventUnlockTime() const { return TimeOf(&CPlayerDataWeekendMiniEvent::UnlockTime); }
    std::optional<std::int64_t> EventStartTime() const { return TimeOf(&CPlayerDataWeekendMiniEvent::StartTime); }
    std::optional<std::int64_t> EventLockTime() const { return TimeOf(&CPlayerDataWeekendMiniEvent::LockTime); }
    std::optional<std::int64_t> EventEndTime() const { return TimeOf(&CPlayerDataWeekendMiniEvent::EndTime); }
    /// The event has begun since the connection and still runs, so the player's data must be loaded anew.
    bool ShouldStartEvent() const;

    /// Null without an event.
    const OrderedSet<EWeekendEventBonus>* GetBonuses() const;
    /// From the start up to and including the second of the lock.
    bool IsEventWithBoostActive(EWeekendEventBonus bonus) const;
    bool IsEventWithBoostActive(EWeekendEventBonus bonus, std::int64_t time) const;
    /// Empty unless the bonus is active and its value is a `T`.
    template <class T> std::optional<T> GetEventBonus(EWeekendEventBonus bonus) const {
        return GetEventBonus<T>(bonus, CBaseGameShortcut::EpochTime());
    }
    template <class T> std::optional<T> GetEventBonus(EWeekendEventBonus bonus, std::int64_t time) const {
        const auto* row = IsEventWithBoostActive(bonus, time) ? CConfigStatic::Boosters().GetBonus<T>(bonus) : nullptr;
        return row ? std::optional<T>(row->Value) : std::nullopt;
    }

    bool LeaderboardEnabled() const { return data->LeaderboardEnabled.LocalValue; }
    int LeaderboardPointsPerXP() const { return data->LeaderboardPointsPerXp.LocalValue; }
    int GetMyPoints() const { return data->LeaderboardPoints.LocalValue; }
    int LeaderBoardRewardMarkerValue() const;
    /// Counts only while the event `id` runs. Sends nothing.
    void TryAddLeaderboardPoints(EWeekendEventId id, RectTransform* source = nullptr, int xpGained = 0);
    void AddLeaderboardPoints(int amount, RectTransform* source);
    bool AreTokensInSyncWithServer() const;
    void Sync(const Nullable<CEventLeaderboardsComplementDto>& complement);

    bool IsLocked() const override;
    bool IsLeaderboardRewardClaimed() const override { return data->LeaderboardRewardClaimed.LocalValue; }
    void OnLeaderboardRewardClaimed(const RewardPlaces& places) override;
    std::span<const CConfigStaticLeaderboardReward> GetLeaderboardRewards() const override;
    void SetLeaderboardRewardsSeen() override;
    bool LeaderboardEnded() const override { return IsLocked(); }
    std::int64_t CompetitionEndTime() const override { return EventEndTime().value_or(0); }

    std::string Guid() const override { return std::to_string(ToUnderlying(ActiveId())); }
    CEvent<int, RectTransform*>& OnPointsChanged() override { return onPointsChanged; }
    CEvent<>& OnPlayersChanged() override { return onLeaderboardUpdate; }
    int PositionInLeaderboard() const override { return GetMyPositionIndexInLeaderboard(); }
    bool LeaderboardSeen() const override { return true; }

    /// The event had not locked when the player connected.
    bool IsEventActiveInThisSession = false;
    /// The player's own points, and where they were earned. The sidebar flies them in.
    CEvent<int, RectTransform*> OnPointsGained;

private:
    const CPlayerDataManagerFacade& Managers() const override { return *facade; }
    CLeaderboardRows& Rows() const override { return data->LeaderboardPlayers; }
    std::optional<std::int64_t> TimeOf(std::int64_t CPlayerDataWeekendMiniEvent::* time) const;
    void AnnounceLeaderboard();

    Ref<CPlayerDataManagerFacade> facade;
    CEvent<int, RectTransform*> onPointsChanged;
    bool eventStarted = false;
};

} // namespace tramvik
