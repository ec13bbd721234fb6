#include "menus/leaderboard/LeaderboardRewardsMenu.h"

#include "art/kit/Kit.h"

namespace tramvik {

void CLeaderboardRewardsMenu::BuildMenu(RowBuilder row) {
    const auto window = kit::Window(Object(), "LiveEvent.LeaderboardRewardsMenu.Title", theme::WindowMedium);
    UseDialog(window);
    closeMenuOnBackgroundClick = true;
    flyer = window.root;
    closeButtonHider = window.header.Add<CLeaderboardRewardsCloseButtonHider>();
    closeButtonHider->closeButtonParts = {window.close};

    const auto list = kit::ScrollArea(window.body.Pad(theme::GapLarge, 0), "Bands");
    pool = list.view.Add<CLiveEventLeaderboardRewardsPool>();
    pool->viewTemplate = Template<CLeaderboardRewardsItem>("Band", row);
}

} // namespace tramvik
