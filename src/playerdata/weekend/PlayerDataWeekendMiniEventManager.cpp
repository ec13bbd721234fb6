/*
 * Tells whether a weekend event runs and which bonuses it gives, and keeps the player's points on
 * its leaderboard. The start and lock times are compared with the current time at each question;
 * only `eventStarted` and `IsEventActiveInThisSession` are fixed at construction. Points are added
 * locally and announced to listeners, and `Sync` later replaces the leaderboard with server data.
 * Claiming the leaderboard reward also acts locally first and hands the server's answer to
 * `HandleClaim`.
 */
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"

#include "config/bonuses/ConfigStaticWeekendMiniEvents.h"
#include "core/requests/ServerHits.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/competition/LeaderboardHits.h"
#include "protocol/ids/SpendCurrencySource.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CPlayerDataWeekendMiniEventManager::CPlayerDataWeekendMiniEventManager(
    std::shared_ptr<CPlayerDataWeekendMiniEvents> part)
    : CPlayerDataManagerBase(std::move(part)) {
    if (IsAnyEventPresent()) {
        // Remembers whether the event was already running on connection, so that
        // `ShouldStartEvent` reports only one that began afterwards.
        eventStarted = CBaseGameShortcut::EpochTime() >= data->ActiveEvent->StartTime;
        IsEventActiveInThisSession = !IsLocked();
    }
}

void CPlayerDataWeekendMiniEventManager::Construct(CPlayerDataManagerFacade& playerDataManagerFacade) {
    facade = playerDataManagerFacade;
}

void CPlayerDataWeekendMiniEventManager::Dispose() {
    onLeaderboardUpdate.RemoveAllListeners();
    onPointsChanged.RemoveAllListeners();
    OnPointsGained.RemoveAllListeners();
}

bool CPlayerDataWeekendMiniEventManager::ShouldStartEvent() const {
    // `eventStarted` does not change after construction, so the answer stays true from the start
    // of the event until its lock.
    return IsAnyEventPresent() && !eventStarted && !IsLocked() &&
           CBaseGameShortcut::EpochTime() >= data->ActiveEvent->StartTime;
}

const OrderedSet<EWeekendEventBonus>* CPlayerDataWeekendMiniEventManager::GetBonuses() const {
    // The pointer leads into the active event and is valid only as long as that event is kept.
    return IsAnyEventPresent() ? &data->ActiveEvent->ActiveBonuses : nullptr;
}

bool CPlayerDataWeekendMiniEventManager::IsEventWithBoostActive(EWeekendEventBonus bonus) const {
    return IsEventWithBoostActive(bonus, CBaseGameShortcut::EpochTime());
}

bool CPlayerDataWeekendMiniEventManager::IsEventWithBoostActive(EWeekendEventBonus bonus, std::int64_t time) const {
    // Both ends count: with a start of 100 and a lock of 200, the bonus holds at 100 and at 200
    // but not at 201. `IsLocked` is already true at 200, so points stop one second before the
    // bonuses do.
    return IsAnyEventPresent() && data->ActiveEvent->ActiveBonuses.Contains(bonus) &&
           data->ActiveEvent->StartTime <= time && time <= data->ActiveEvent->LockTime;
}

int CPlayerDataWeekendMiniEventManager::LeaderBoardRewardMarkerValue() const {
    return IsLocked() && !IsLeaderboardRewardClaimed() && !LeaderboardPlayers().empty() && LeaderboardEnabled() ? 1 : 0;
}

void CPlayerDataWeekendMiniEventManager::TryAddLeaderboardPoints(EWeekendEventId id, RectTransform* source,
                                                                 int xpGained) {
    if (!IsAnyEventPresent() || id != ActiveId() || !LeaderboardEnabled() || IsLocked() ||
        CBaseGameShortcut::EpochTime() < data->ActiveEvent->StartTime) {
        return;
    }
    if (id == EWeekendEventId::LeveUpEvent) {
        // The division drops the remainder: 250 xp at 100 per point give 2 points, and the other
        // 50 are not carried over to the next call. A rate of 0 gives no points instead of
        // dividing by zero.
        AddLeaderboardPoints(LeaderboardPointsPerXP() == 0 ? 0 : xpGained / LeaderboardPointsPerXP(), source);
    } else if (id == EWeekendEventId::CityEvent) {
        // One point for each call; `xpGained` plays no part.
        AddLeaderboardPoints(1, source);
    }
}

void CPlayerDataWeekendMiniEventManager::AddLeaderboardPoints(int amount, RectTransform* source) {
    // The player may have no row on the board yet; the own total below grows all the same.
    if (const auto me = GetPlayer(facade->Profile->PublicUid())) {
        me->UpdateTokens(me->Tokens + amount);
    }
    // Reported before the update, so it carries the old total: with 40 points and a gain of 3, it
    // gets 40 and 3, and 43 is stored afterwards.
    CAnalytics::SendWeekendPointsGained(GetMyPoints(), amount);
    data->LeaderboardPoints.UpdateValue(GetMyPoints() + amount, EPlayerDataType::All);
    OnPointsGained.Invoke(amount, source);
}

bool CPlayerDataWeekendMiniEventManager::AreTokensInSyncWithServer() const {
    const auto [local, server] = facade->Currency->GetCurrency(ECurrency::EventToken);
    return local == server;
}

void CPlayerDataWeekendMiniEventManager::Sync(const Nullable<CEventLeaderboardsComplementDto>& complement) {
    // While the local and the server's token counts differ, the complement is dropped whole and
    // the local rows stay as they are.
    if (!AreTokensInSyncWithServer()) {
        return;
    }
    // Must be tested before the replacement, as the step from an empty board to one with players
    // is what marks the start.
    if (LeaderboardPlayers().empty() && complement && complement->Players && !complement->Players->empty()) {
        CAnalytics::SendStartWeekendEventLeaderboard(ActiveId());
    }
    data->ReplaceLeaderboard(complement);
    AnnounceLeaderboard();
}

bool CPlayerDataWeekendMiniEventManager::IsLocked() const {
    return IsAnyEventPresent() && CBaseGameShortcut::EpochTime() >= data->ActiveEvent->LockTime;
}

void CPlayerDataWeekendMiniEventManager::OnLeaderboardRewardClaimed(const RewardPlaces& places) {
    // The currencies are added before the server answers, and the list is kept so that
    // `HandleClaim` gets it together with the answer.
    const std::vector<SCurrency> ahead = AddRewardCurrencies(places);
    // Set before the announcement, so listeners already see the reward as claimed.
    data->LeaderboardRewardClaimed.LocalValue = true;
    AnnounceLeaderboard();
    const auto onAnswer = [this, ahead](CHitPurchaseResponseBase& response) {
        HandleClaim(response, ahead, ESpendCurrencySource::WeekendEventLeaderboards);
    };
    CServerHitsExtensions::SendHit(CHitClaimWeekendEventLeaderboardRewardRequest(), Bind(this, onAnswer));
    CAnalytics::SendClaimRewardWeekendEventLeaderboard(ActiveId());
}

std::span<const CConfigStaticLeaderboardReward> CPlayerDataWeekendMiniEventManager::GetLeaderboardRewards() const {
    return CConfigStatic::WeekendMiniEvents().LeaderboardRewards;
}

void CPlayerDataWeekendMiniEventManager::SetLeaderboardRewardsSeen() {
    constexpr auto Flag = ECustomPlayerData::LastWeekendEventWithSeenLeaderboardRewards;
    // The flag holds the id of the last event whose rewards were seen, and is written only when
    // that id changes.
    if (facade->CustomFlags->GetValueInt(Flag) != ToUnderlying(ActiveId())) {
        facade->CustomFlags->SetInt(Flag, ToUnderlying(ActiveId()));
    }
}

std::optional<std::int64_t>
CPlayerDataWeekendMiniEventManager::TimeOf(std::int64_t CPlayerDataWeekendMiniEvent::* time) const {
    // The member pointer picks one of the event's times, so the four getters share this one test
    // for a missing event.
    return IsAnyEventPresent() ? std::optional((*data->ActiveEvent).*time) : std::nullopt;
}

void CPlayerDataWeekendMiniEventManager::AnnounceLeaderboard() {
    onLeaderboardUpdate.Invoke();
    // An amount of 0 without a source says that the standings changed, not that points were
    // earned; gains go out through `OnPointsGained`.
    onPointsChanged.Invoke(0, nullptr);
}

} // namespace tramvik
