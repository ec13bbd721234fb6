#pragma once

#include "menus/leaderboard/EventLeaderboardTable.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/CustomPlayerData.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

namespace kit {
class Node;
}

class CGoToController;
class CLeaderboardCountdown;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class ILeaderboardCountdownProvider;
class ILeaderboardDataProvider;

/// What the page says to who has yet to join.
struct SLeaderboardTabTexts {
    const char* notJoined = "LiveEvent.Leaderboard.NotJoined";
    const char* getTokens = "LiveEvent.Leaderboard.GetTokens";
};

/// The leaderboard tab of a competition. It opens the rewards by itself when one waits, or when the player has not
/// looked at them for two days.
class CLeaderboardTabContentBase : public CTabContent, public InjectedBase<CLeaderboardTabContentBase> {
public:
    void Construct(CMenuManagerGlobal& menus, CGoToController& goTo, CPlayerDataManagerFacade& facade);
    void Init(CMenuBase& menu) override;
    void SetActive(bool state) override;

    void ScrollToMe(bool animate);
    /// The menu calls it too, once it is open.
    virtual void TryOpenRewardsMenu();

protected:
    /// What tells one competition from another.
    struct SCompetition {
        /// Whoever has none has not joined. Without one, the players' list tells.
        ECurrency token = ECurrency::None;
        /// Of the event or the mini-game.
        int id = 0;
        /// The leaderboard whose rows the player has seen.
        ECustomPlayerData seenLeaderboard = ECustomPlayerData::None;
        /// The event or the mini-game whose rewards the player has seen.
        ECustomPlayerData seenRewards = ECustomPlayerData::None;
        /// Keeps when the rewards were last opened.
        std::string_view lastRewardsKey;
    };

    /// For views. Returns the row above the table.
    kit::Node BuildPage(CEventLeaderboardTable::RowBuilder row, CEventLeaderboardTable::RowBuilder pinnedRow,
                        const SLeaderboardTabTexts& texts = {});

    virtual SCompetition Competition() const = 0;
    virtual ILeaderboardDataProvider& Provider() const = 0;
    /// Null for a competition that has only one leaderboard.
    virtual ILeaderboardCountdownProvider* CountdownProvider() const = 0;
    virtual void OpenRewards(RectTransform& scaleTarget) = 0;
    /// To where the tokens are earned.
    virtual void GoToTokens() = 0;
    virtual void OnShown() {}
    /// Shows the whole page anew, which also looks for a reward that waits.
    virtual void OnLeaderboardUpdate();

    Ref<CMenuManagerGlobal> menuManager;
    Ref<CGoToController> goToController;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<GameObject> goToButton;

private:
    bool HasJoined() const;
    bool ShouldShowRewards() const;
    void SaveMarkerValue();
    void OpenRewardsMenu();

    Ref<CEventLeaderboardTable> table;
    Ref<CLeaderboardCountdown> countdown;
    Ref<RectTransform> seeRewardsButton;
    Ref<RectTransform> seeRewardsButtonNotStarted;
};

} // namespace tramvik
