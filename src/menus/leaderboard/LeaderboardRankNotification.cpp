#include "menus/leaderboard/LeaderboardRankNotification.h"

#include "art/kit/Kit.h"
#include "engine/settings/PlayerPrefsX.h"
#include "engine/timers/Routines.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/hud/levelup/RankNotification.h"

namespace tramvik {

namespace {

constexpr std::string_view PositionKey = "LastSeenLeaderboardPosition";
constexpr std::string_view EventKey = "LastSeenLeaderboardPositionEvent";
constexpr int None = -1;

} // namespace

CLeaderboardRankNotification& CLeaderboardRankNotification::Build(GameObject& root) {
    auto& notification = root.Add<CLeaderboardRankNotification>();
    notification.notificationVisual = kit::Node(root).Part<CRankNotification>("Rank").At(anchor::Center);
    return notification;
}

void CLeaderboardRankNotification::Construct(CPlayerDataLiveEventsManager& liveEvents) {
    liveEventsManager = liveEvents;
}

void CLeaderboardRankNotification::Init() {
    currentPosition = CPlayerPrefsX::GetInt(PositionKey, None);
}

void CLeaderboardRankNotification::Activate() {
    if (liveEventsManager->LeaderboardEnabled() && !std::exchange(isActive, true)) {
        liveEventsManager->OnLeaderboardUpdate() += Bind(this, &CLeaderboardRankNotification::Refresh);
        Refresh();
    }
}

void CLeaderboardRankNotification::Deactivate() {
    if (std::exchange(isActive, false)) {
        liveEventsManager->OnLeaderboardUpdate() -= Bind(this, &CLeaderboardRankNotification::Refresh);
        StopRoutine(refreshRoutine);
        notificationVisual->Cancel();
    }
}

void CLeaderboardRankNotification::Refresh() {
    StopRoutine(refreshRoutine);
    refreshRoutine = StartRoutine(CompareSoon());
}

Routine CLeaderboardRankNotification::CompareSoon() {
    co_await CWaitForSeconds::Wait1;
    const int position = liveEventsManager->GetMyPositionIndexInLeaderboard();
    const int difference = currentPosition == None ? 0 : position - currentPosition;
    currentPosition = position;
    CPlayerPrefsX::SetInt(PositionKey, position);

    const int liveEvent = ToUnderlying(liveEventsManager->ActiveLiveEvent());
    if (CPlayerPrefsX::GetInt(EventKey, None) != liveEvent) {
        CPlayerPrefsX::SetInt(EventKey, liveEvent);
    } else if (difference != 0 && !liveEventsManager->LeaderboardPlayers().empty()) {
        notificationVisual->Set(difference);
    }
}

} // namespace tramvik
