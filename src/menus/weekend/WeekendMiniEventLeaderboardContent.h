#pragma once

#include "menus/leaderboard/LeaderboardTabContentBase.h"
#include "protocol/ids/WeekendEventBonus.h"
#include "protocol/ids/WeekendEventId.h"
#include "ui/widgets/tabs/TabButton.h"

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;

/// The tab of the leaderboard, closed until the event starts.
class CWeekendLeaderboardTabButton final : public CTabButton {
public:
    /// Adds the picture to a `kit::Tab`.
    static CWeekendLeaderboardTabButton& Build(GameObject& tab, const char* emoji);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    /// Locks or opens it, as the time asks.
    void RefreshLock();
    void SetState(ETabMenuState state) override;

private:
    void SetLocked() override;
    void ShowTooltipOnTabLocked() override;

    Ref<GameObject> tabImage;
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
};

/// Says what earns points.
class CWeekendEventLeaderboardHint final : public UiComponent {
public:
    static CWeekendEventLeaderboardHint& Build(GameObject& root);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    void SetVisual(EWeekendEventId id);

private:
    struct CVisual {
        EWeekendEventId Id;
        Ref<GameObject> graphics;
    };

    std::vector<CVisual> visuals;
    Ref<Label> pointsForXp;
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
};

/// The weekend's leaderboard.
class CWeekendMiniEventLeaderboardContent final : public CLeaderboardTabContentBase {
public:
    static CWeekendMiniEventLeaderboardContent& Build(GameObject& root);

    void Init(CMenuBase& menu) override;
    void TryOpenRewardsMenu() override;

    Ref<CWeekendEventLeaderboardHint> hint;

private:
    CPlayerDataWeekendMiniEventManager& Weekend() const;
    void InitActiveWeekendBonus();

    SCompetition Competition() const override;
    ILeaderboardDataProvider& Provider() const override;
    ILeaderboardCountdownProvider* CountdownProvider() const override { return nullptr; }
    void OpenRewards(RectTransform& scaleTarget) override;
    void GoToTokens() override;
    /// The table follows by itself, and stays where the player has scrolled it.
    void OnLeaderboardUpdate() override {}

    /// The one whose activity earns points.
    EWeekendEventBonus activeBonus = EWeekendEventBonus::None;
};

} // namespace tramvik
