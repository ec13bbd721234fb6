#pragma once

#include "menus/leaderboard/LiveEventLeaderboardItem.h"
#include "platform/scene/Template.h"

namespace tramvik {

class CanvasGroup;
class Container;
class ILeaderboardDataProvider;

/// A competition's players in rank order, in bands that share a reward, with the player's own row pinned below.
class CEventLeaderboardTable final : public UiComponent {
public:
    using CMenuLiveEventLeaderboardPool =
        CUiSimplePooledScrollRect<CLiveEventLeaderboardItem, CLiveEventLeaderboardItemData>;
    using RowBuilder = CLiveEventLeaderboardItem& (*)(GameObject& root);

    /// What stands in the table in place of its rows and buttons. The owner fills in the empty boxes.
    struct SParts {
        /// Beside the pinned row.
        Ref<GameObject> mine;
        /// While the player has yet to join.
        Ref<GameObject> claimChallenge;
        /// Once the competition is over, and without the player.
        Ref<GameObject> ended;
    };

    static CEventLeaderboardTable& Build(GameObject& root, RowBuilder row, RowBuilder pinnedRow);

    void Construct(Container& container, CPlayerDataProfileManager& profile);
    /// Once, by the owning tab.
    void Init(ILeaderboardDataProvider& provider);
    /// Follows its provider only while it is shown.
    void SetActive(bool state);
    void ScrollToTop(bool animate);
    /// To the top when the player is not listed.
    void ScrollToMe(bool animate);

    SParts parts;

private:
    void SetData();
    void SetMyData(const CPlayerDataLeaderboardPlayer& player, int position);
    void OnLeaderboardUpdate();
    void ScrollTo(float normalizedPosition, bool animate);
    bool IsMe(const std::string& publicUid) const;

    Ref<CMenuLiveEventLeaderboardPool> pool;
    Ref<CLiveEventLeaderboardItem> currentPlayer;
    Ref<CanvasGroup> mineCG;
    Ref<CanvasGroup> endedCG;
    Ref<CanvasGroup> claimChallengeCG;
    Ref<Container> diContainer;
    Ref<CPlayerDataProfileManager> profileManager;
    Ref<ILeaderboardDataProvider> dataProvider;
};

} // namespace tramvik
