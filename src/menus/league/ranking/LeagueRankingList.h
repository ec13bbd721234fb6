#pragma once

#include "menus/league/ranking/LeagueRankingItem.h"

namespace tramvik {

class CPlayerDataManagerFacade;

/// The league group in the order of its points.
class CLeagueRankingList final : public UiComponent {
public:
    enum class EUse { Leaderboard, FinalStandings };
    using CLeagueRankingPool = CUiSimplePooledScrollRect<CLiveEventLeaderboardItem, CLeagueRankingItemData>;

    static CLeagueRankingList& Build(GameObject& root, EUse use);

    void Construct(Container& container, CPlayerDataManagerFacade& facade);
    void Init();
    void SetActive(bool state);
    void SetData();
    /// Unless the player's row and its neighbours are in sight.
    void ScrollToMe();

private:
    bool IsInSight(int index) const;

    EUse shownAs{};
    Ref<CLeagueRankingPool> pool;
    Ref<Container> diContainer;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
};

} // namespace tramvik
