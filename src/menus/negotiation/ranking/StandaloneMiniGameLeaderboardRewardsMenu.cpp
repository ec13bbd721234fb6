#include "menus/negotiation/ranking/StandaloneMiniGameLeaderboardRewardsMenu.h"

#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration standaloneMiniGameLeaderboardRewards(
    EGlobalMenuId::StandaloneMiniGameLeaderboardRewards,
    Template<CStandaloneMiniGameLeaderboardRewardsMenu>("MiniGameLeaderboardRewards",
                                                        &CStandaloneMiniGameLeaderboardRewardsMenu::Build));

CStandaloneMiniGameLeaderboardRewardsMenu& CStandaloneMiniGameLeaderboardRewardsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CStandaloneMiniGameLeaderboardRewardsMenu>();
    menu.BuildMenu(&CStandaloneMiniGameLeaderboardRewardsItem::Build);
    return menu;
}

void CStandaloneMiniGameLeaderboardRewardsMenu::Construct(CPlayerDataStandaloneMiniGamesManager& games) {
    UseProvider(games.Leaderboard);
}

CLeaderboardRewardsItem& CStandaloneMiniGameLeaderboardRewardsItem::Build(GameObject& root) {
    return BuildRow(root.Add<CStandaloneMiniGameLeaderboardRewardsItem>());
}

void CStandaloneMiniGameLeaderboardRewardsItem::Construct(CPlayerDataStandaloneMiniGamesManager& games) {
    UseProvider(games.Leaderboard);
}

} // namespace tramvik
