#pragma once

#include "platform/canvas/UiComponent.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class Label;

/// The markers on the tabs of the live event's menu. Add it to the tab bar.
class CMenuLiveEventMarkers final : public UiComponent {
public:
    void Construct(CMainMenu& menu, CPlayerDataManagerFacade& managers);
    void SetActive(bool active);
    void CountChallenges();
    /// Follows the mini-game's claims.
    void RegisterEvent() { FollowClaims(true); }
    void UnregisterEvent() { FollowClaims(false); }

    CUiMarkerWrapper rewardsMarker;
    CUiMarkerWrapper challengesMarker;
    CUiMarkerWrapper leaderboardRewardMarker;
    CUiMarkerWrapper miniGameMarker;
    /// How many challenges are under way.
    Ref<Label> challengesSumNumber;

private:
    void FollowClaims(bool follows);
    void RefreshMiniGameMarker() { SetMiniGameMarker(true); }
    void SetMiniGameMarker(bool active);
    bool HasUnseenLeaderboard() const;

    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
};

} // namespace tramvik
