#include "menus/negotiation/ranking/StandaloneMiniGameLeaderboardContent.h"

#include "art/kit/Kit.h"
#include "core/assets/Looks.h"
#include "core/requests/ServerHits.h"
#include "navigation/GoToController.h"
#include "platform/canvas/Image.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "protocol/competition/LeaderboardHits.h"
#include "services/analytics/Analytics.h"
#include "ui/goto/GoToPasses.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CStandaloneMiniGameLeaderboardContent& CStandaloneMiniGameLeaderboardContent::Build(GameObject& root) {
    auto& content = root.Add<CStandaloneMiniGameLeaderboardContent>();
    content.BuildPage(&CStandaloneMiniGameLeaderboardItem::Build, &CStandaloneMiniGameLeaderboardFloatingWindow::Build,
                      {.notJoined = "StandaloneMiniGame.Leaderboard.NotJoined",
                       .getTokens = "StandaloneMiniGame.Leaderboard.GetTokens"});
    return content;
}

CPlayerDataStandaloneMiniGamesManager& CStandaloneMiniGameLeaderboardContent::StandaloneMiniGamesManager() const {
    return *playerDataManagerFacade->StandaloneMiniGames;
}

auto CStandaloneMiniGameLeaderboardContent::Competition() const -> SCompetition {
    return {.token = ECurrency::StandaloneMiniGameToken,
            .id = ToUnderlying(StandaloneMiniGamesManager().CurrentMiniGameId()),
            .seenLeaderboard = ECustomPlayerData::LastStandaloneMiniGameWithSeenLeaderboard,
            .seenRewards = ECustomPlayerData::LastStandaloneMiniGameWithSeenLeaderboardRewards,
            .lastRewardsKey = "LastSeenStandaloneMiniGameLeaderboardRewards"};
}

ILeaderboardDataProvider& CStandaloneMiniGameLeaderboardContent::Provider() const {
    return StandaloneMiniGamesManager().Leaderboard;
}

ILeaderboardCountdownProvider* CStandaloneMiniGameLeaderboardContent::CountdownProvider() const {
    return &StandaloneMiniGamesManager().Leaderboard;
}

void CStandaloneMiniGameLeaderboardContent::OpenRewards(RectTransform& scaleTarget) {
    menuManager->OpenStandaloneMiniGameEventLeaderboardRewards(scaleTarget);
}

void CStandaloneMiniGameLeaderboardContent::GoToTokens() {
    goToController->DoAction(std::make_shared<CGoToStandaloneMiniGame>()->SetMiniGame());
}

void CStandaloneMiniGameLeaderboardContent::OnShown() {
    CAnalytics::SendOpenStandaloneMiniGameLeaderboard(StandaloneMiniGamesManager().CurrentMiniGameId());
}

CLiveEventLeaderboardItem&
CStandaloneMiniGameLeaderboardItem::BuildMiniGameRow(CStandaloneMiniGameLeaderboardItem& item) {
    BuildRow(item);
    item.tokensIconHolder->Object().Get<Image>().SetSprite(SpriteOf(ECurrency::StandaloneMiniGameToken));
    return item;
}

CLiveEventLeaderboardItem& CStandaloneMiniGameLeaderboardItem::Build(GameObject& root) {
    return BuildMiniGameRow(root.Add<CStandaloneMiniGameLeaderboardItem>());
}

void CStandaloneMiniGameLeaderboardItem::OnClick() {
    const auto onAnswer = [this](CHitGetStandaloneMiniGameLeaderboardPlayerDetailResponse& response) {
        ShowPlayerDetail(response.PlayerDetail);
    };
    CServerHitsExtensions::SendHit(CHitGetStandaloneMiniGameLeaderboardPlayerDetailRequest(guid), Bind(this, onAnswer),
                                   true);
}

void CStandaloneMiniGameLeaderboardItem::ShowPlayerDetail(const Nullable<CCompetitionPlayerDetailDto>& detail) {
    if (DetailDataValid(detail)) {
        menuManager->OpenStandaloneMiniGameLeaderboardPlayerDetail(guid, *detail);
    } else {
        ExplainMissingDetail();
    }
}

CLiveEventLeaderboardItem& CStandaloneMiniGameLeaderboardFloatingWindow::Build(GameObject& root) {
    return BuildMiniGameRow(root.Add<CStandaloneMiniGameLeaderboardFloatingWindow>());
}

} // namespace tramvik
