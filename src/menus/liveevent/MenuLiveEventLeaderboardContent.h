#pragma once

#include "menus/leaderboard/LeaderboardTabContentBase.h"

namespace tramvik {

class CPlayerDataLiveEventsManager;

/// The live event's leaderboard tab.
class CMenuLiveEventLeaderboardContent final : public CLeaderboardTabContentBase {
public:
    static CMenuLiveEventLeaderboardContent& Build(GameObject& root);

private:
    CPlayerDataLiveEventsManager& LiveEventsManager() const;

    SCompetition Competition() const override;
    ILeaderboardDataProvider& Provider() const override;
    ILeaderboardCountdownProvider* CountdownProvider() const override;
    void OpenRewards(RectTransform& scaleTarget) override;
    void GoToTokens() override;
    void OnShown() override;
};

} // namespace tramvik
