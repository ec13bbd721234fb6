#pragma once

#include "menus/leaderboard/LeaderboardTabContentBase.h"
#include "menus/leaderboard/LiveEventLeaderboardItem.h"

namespace tramvik {

class CPlayerDataStandaloneMiniGamesManager;

/// The leaderboard tab of the stand-alone mini-game.
class CStandaloneMiniGameLeaderboardContent final : public CLeaderboardTabContentBase {
public:
    static CStandaloneMiniGameLeaderboardContent& Build(GameObject& root);

private:
    CPlayerDataStandaloneMiniGamesManager& StandaloneMiniGamesManager() const;

    SCompetition Competition() const override;
    ILeaderboardDataProvider& Provider() const override;
    ILeaderboardCountdownProvider* CountdownProvider() const override;
    void OpenRewards(RectTransform& scaleTarget) override;
    void GoToTokens() override;
    void OnShown() override;
};

/// A player of that leaderboard.
class CStandaloneMiniGameLeaderboardItem : public CLiveEventLeaderboardItem {
public:
    static CLiveEventLeaderboardItem& Build(GameObject& root);

    void OnClick() override;
    void ShowPlayerDetail(const Nullable<CCompetitionPlayerDetailDto>& detail) override;

protected:
    static CLiveEventLeaderboardItem& BuildMiniGameRow(CStandaloneMiniGameLeaderboardItem& item);
};

/// The player's own row, which stays in sight.
class CStandaloneMiniGameLeaderboardFloatingWindow final : public CStandaloneMiniGameLeaderboardItem {
public:
    static CLiveEventLeaderboardItem& Build(GameObject& root);

    void OnClick() override { ScrollTableToMe(); }
};

} // namespace tramvik
