/*
 * Declares the menu that joins the bonuses tab and the leaderboard tab under one title and
 * countdown. `Build` wires the widgets, `Construct` brings in the data, and the private overrides
 * follow the menu's opening and closing.
 */
#pragma once

#include "ui/widgets/hints/UiMarker.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class CPlayerDataWeekendMiniEventManager;
class CUiCountdown;
class CWeekendMiniEventBonusesContent;
class CWeekendMiniEventLeaderboardContent;
class GameObject;
class Label;

/// The weekend's event: its bonuses and its leaderboard.
class CWeekendMiniEventMenu final : public CTabMenuBase, public IUnderlayMenu {
public:
    // These indices must match the order of the `AddTab` calls in `Build`, since the tabs and
    // their contents are looked up by them.
    static constexpr int BonusesTab = 0;
    static constexpr int LeaderboardTab = 1;

    static CWeekendMiniEventMenu& Build(GameObject& root);

    void Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnTabsSwitched(int fromIndex, int toIndex) override;

    // Reached through the facade on each call, so no second reference has to be kept in step.
    CPlayerDataWeekendMiniEventManager& Weekend() const;
    CWeekendMiniEventBonusesContent& Bonuses() const;
    CWeekendMiniEventLeaderboardContent& Leaderboard() const;
    void Refresh();
    void SetTitle();
    void StartCountdown();
    std::string CountdownText(std::int64_t timeLeft) const;
    void CountdownTick();
    void SetMarkers(bool state);
    bool HasUnseenLeaderboard() const;

    Ref<Label> title;
    Ref<CUiCountdown> countdown;
    Ref<GameObject> tabButtons;
    // Has the usual place on the tab whenever a reward waits.
    CUiMarkerWrapper rewardMarker;
    /// Says that the player has joined the leaderboard. It makes room for the reward's.
    CUiMarkerWrapper joinedMarker;
    // Where `joinedMarker` goes while the reward's marker is shown.
    Ref<GameObject> lowerMarkerHolder;
    Ref<CMainMenu> mainMenu;
    Ref<CPlayerDataManagerFacade> managerFacade;
};

} // namespace tramvik
