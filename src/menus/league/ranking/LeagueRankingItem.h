#pragma once

#include "menus/leaderboard/LiveEventLeaderboardItem.h"

namespace tramvik {

class CPlayerDataLeagueManager;
class Image;

/// A player of the league group.
class CLeagueRankingItemData final : public CLiveEventLeaderboardItemData {
public:
    /// The final standings point out the player's own row.
    bool IsResultsMenu = false;
};

/// A row of the league's standings, with the coins that its place earns and whether it rises or falls. A tap asks the
/// server about the player.
class CLeagueRankingItem final : public CLiveEventLeaderboardItem {
public:
    static CLiveEventLeaderboardItem& Build(GameObject& root);

    void Construct(CPlayerDataLeagueManager& league);
    void Set(const CLiveEventLeaderboardItemData& data) override;
    void OnClick() override;
    void ShowPlayerDetail(const Nullable<CCompetitionPlayerDetailDto>& detail) override;

private:
    void SetRank(int position);

    Ref<Label> coinsAmount;
    /// Up or down; hidden for a place that stays.
    Ref<Image> arrow;
    Ref<GameObject> myArrow;
    Ref<CPlayerDataLeagueManager> leagueManager;
};

} // namespace tramvik
