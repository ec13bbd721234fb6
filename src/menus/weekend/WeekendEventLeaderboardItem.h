#pragma once

#include "menus/leaderboard/LiveEventLeaderboardItem.h"

namespace tramvik {

class CPlayerDataWeekendMiniEventManager;

/// A player of the weekend's leaderboard.
class CWeekendEventLeaderboardItem : public CLiveEventLeaderboardItem,
                                     public InjectedBase<CWeekendEventLeaderboardItem> {
public:
    static CLiveEventLeaderboardItem& Build(GameObject& root);

    void Construct(CPlayerDataWeekendMiniEventManager& weekendEvents);
    void Set(const CLiveEventLeaderboardItemData& data) override;
    void OnClick() override;
    void ShowPlayerDetail(const Nullable<CCompetitionPlayerDetailDto>& detail) override;

protected:
    static CLiveEventLeaderboardItem& BuildWithToken(CWeekendEventLeaderboardItem& item);

private:
    Ref<CMultiImage> tokenIcon;
    Ref<CPlayerDataWeekendMiniEventManager> weekendMiniEventManager;
};

/// The player's own row, which stays in sight and scrolls the list to its place.
class CWeekendLeaderboardFloatingWindow final : public CWeekendEventLeaderboardItem {
public:
    static CLiveEventLeaderboardItem& Build(GameObject& root);

    void OnClick() override { ScrollTableToMe(); }
};

} // namespace tramvik
