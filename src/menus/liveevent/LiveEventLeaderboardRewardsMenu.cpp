/*
 * Registers the menu of a live event's leaderboard rewards and gives both its types the live
 * events manager as their provider. The shared base classes do the building: the menu hands
 * BuildMenu the function that makes a row, and that function finishes the row through BuildRow.
 */
#include "menus/liveevent/LiveEventLeaderboardRewardsMenu.h"

#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

const CMenuRegistration
    liveEventLeaderboardRewards(EGlobalMenuId::LiveEventLeaderboardRewards,
                                Template<CLiveEventLeaderboardRewardsMenu>("LiveEventLeaderboardRewards",
                                                                           &CLiveEventLeaderboardRewardsMenu::Build));

CLiveEventLeaderboardRewardsMenu& CLiveEventLeaderboardRewardsMenu::Build(GameObject& root) {
    auto& menu = root.Add<CLiveEventLeaderboardRewardsMenu>();
    menu.BuildMenu(&CLiveEventLeaderboardRewardsItem::Build);
    return menu;
}

void CLiveEventLeaderboardRewardsMenu::Construct(CPlayerDataLiveEventsManager& liveEvents) {
    UseProvider(liveEvents);
}

CLeaderboardRewardsItem& CLiveEventLeaderboardRewardsItem::Build(GameObject& root) {
    return BuildRow(root.Add<CLiveEventLeaderboardRewardsItem>());
}

// A row takes the provider for itself, separately from the menu.
void CLiveEventLeaderboardRewardsItem::Construct(CPlayerDataLiveEventsManager& liveEvents) {
    UseProvider(liveEvents);
}

} // namespace tramvik
