/*
 * Registers the weekend's rewards menu and ties both the menu and its rows to the weekend event
 * manager as their data provider. The shared base classes do the rest.
 */
#include "menus/weekend/WeekendLeaderboardRewardsMenu.h"

#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration weekendLeaderboardRewards(
    EGlobalMenuId::WeekendLeaderboardRewards,
    Template<CWeekendLeaderboardRewardsMenu>("WeekendLeaderboardRewards", &CWeekendLeaderboardRewardsMenu::Build));

CWeekendLeaderboardRewardsMenu& CWeekendLeaderboardRewardsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CWeekendLeaderboardRewardsMenu>();
    // The menu takes the row's builder as a function, which is how the base makes weekend rows
    // without knowing their type.
    menu.BuildMenu(&CWeekendLeaderboardRewardsItem::Build);
    return menu;
}

void CWeekendLeaderboardRewardsMenu::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    UseProvider(weekendEvents);
}

CLeaderboardRewardsItem& CWeekendLeaderboardRewardsItem::Build(GameObject& root) {
    return BuildRow(root.Add<CWeekendLeaderboardRewardsItem>());
}

void CWeekendLeaderboardRewardsItem::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    UseProvider(weekendEvents);
}

} // namespace tramvik
