/*
 * Builds the reward track of the live event's pass by giving the shared track its pass type and a
 * function that makes the side bar.
 */
#include "menus/liveevent/LiveEventRewardsContent.h"

#include "menus/liveevent/LiveEventSideBar.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

CLiveEventRewardsContent& CLiveEventRewardsContent::Build(GameObject& root) {
    auto& content = root.Add<CLiveEventRewardsContent>();
    content.BuildTrack(EPassType::LiveEvent,
                       [](GameObject& bar) -> CEventPassSideBar& { return CLiveEventSideBar::Build(bar); });
    return content;
}

} // namespace tramvik
