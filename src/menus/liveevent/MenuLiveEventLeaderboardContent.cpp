#include "menus/liveevent/MenuLiveEventLeaderboardContent.h"

#include "art/kit/Kit.h"
#include "menus/leaderboard/EventLeaderboardTable.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "services/analytics/Analytics.h"
#include "ui/goto/GoToPasses.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CMenuLiveEventLeaderboardContent& CMenuLiveEventLeaderboardContent::Build(GameObject& root) {
    auto& content = root.Add<CMenuLiveEventLeaderboardContent>();
    content.BuildPage(&CLiveEventLeaderboardItem::Build, &CLiveEventLeaderboardFloatingWindow::Build);
    return content;
}

CPlayerDataLiveEventsManager& CMenuLiveEventLeaderboardContent::LiveEventsManager() const {
    return *playerDataManagerFacade->LiveEvents;
}

auto CMenuLiveEventLeaderboardContent::Competition() const -> SCompetition {
    return {.token = ECurrency::EventToken,
            .id = ToUnderlying(LiveEventsManager().ActiveLiveEvent()),
            .seenLeaderboard = ECustomPlayerData::LastEventWithSeenLeaderboard,
            .seenRewards = ECustomPlayerData::LastEventWithSeenLeaderboardRewards,
            .lastRewardsKey = "LastSeenLeaderboardRewards"};
}

ILeaderboardDataProvider& CMenuLiveEventLeaderboardContent::Provider() const {
    return LiveEventsManager();
}

ILeaderboardCountdownProvider* CMenuLiveEventLeaderboardContent::CountdownProvider() const {
    return &LiveEventsManager();
}

void CMenuLiveEventLeaderboardContent::OpenRewards(RectTransform& scaleTarget) {
    menuManager->OpenLiveEventLeaderboardRewards(scaleTarget);
}

void CMenuLiveEventLeaderboardContent::GoToTokens() {
    goToController->DoAction(std::make_shared<CGoToLiveEvent>()->SetChallenges());
}

void CMenuLiveEventLeaderboardContent::OnShown() {
    if (LiveEventsManager().IsEventRunningAndUnlocked()) {
        CAnalytics::SendOpenLeaderboardEvent(LiveEventsManager().ActiveLiveEvent(),
                                             LiveEventsManager().EventOrderIndex());
    }
}

} // namespace tramvik
