#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPlayerDataLiveEventsManager;
class CRankNotification;

/// Says by how many places the player has moved in the event's leaderboard since they last looked.
class CLeaderboardRankNotification final : public UiComponent {
public:
    static CLeaderboardRankNotification& Build(GameObject& root);

    void Construct(CPlayerDataLiveEventsManager& liveEvents);
    void Init();
    /// From the end of the menu's opening to the end of its closing.
    void Activate();
    void Deactivate();

private:
    void Refresh();
    Routine CompareSoon();

    Ref<CPlayerDataLiveEventsManager> liveEventsManager;
    Ref<CRankNotification> notificationVisual;
    RoutineHandle refreshRoutine;
    /// From 0; -1 when there is none.
    int currentPosition = -1;
    bool isActive = false;
};

} // namespace tramvik
