/*
 * Draws weekend leaderboard rows and answers a click with the player's details. Both `Build`
 * methods share `BuildWithToken`, so the floating row gets the same token picture. A click sends
 * `guid` to the server, and the answer ends in `ShowPlayerDetail`; the floating row overrides
 * `OnClick` and scrolls instead.
 */
#include "menus/weekend/WeekendEventLeaderboardItem.h"

#include "art/kit/Kit.h"
#include "core/requests/ServerHits.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/competition/LeaderboardHits.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/MultiImage.h"

namespace tramvik {

CLiveEventLeaderboardItem& CWeekendEventLeaderboardItem::BuildWithToken(CWeekendEventLeaderboardItem& item) {
    BuildRow(item);
    // `tokensIconHolder` is dereferenced here, so it has to be set by the time `BuildRow` returns.
    item.tokenIcon = item.tokensIconHolder->Object().Add<CMultiImage>(std::vector{IconSprite("🧱"), IconSprite("🎖️")});
    return item;
}

CLiveEventLeaderboardItem& CWeekendEventLeaderboardItem::Build(GameObject& root) {
    return BuildWithToken(root.Add<CWeekendEventLeaderboardItem>());
}

void CWeekendEventLeaderboardItem::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CWeekendEventLeaderboardItem::Set(const CLiveEventLeaderboardItemData& data) {
    CLiveEventLeaderboardItem::Set(data);
    // The event id less one is the index into the pictures given in `BuildWithToken`: id 1 shows
    // the brick, id 2 the medal. The order there must follow the ids.
    tokenIcon->SetImage(ToUnderlying(weekendMiniEventManager->ActiveId()) - 1);
}

void CWeekendEventLeaderboardItem::OnClick() {
    const auto onAnswer = [this](CHitGetWeekendEventLeaderboardPlayerDetailResponse& response) {
        ShowPlayerDetail(response.PlayerDetail);
    };
    CServerHitsExtensions::SendHit(CHitGetWeekendEventLeaderboardPlayerDetailRequest(guid), Bind(this, onAnswer), true);
}

void CWeekendEventLeaderboardItem::ShowPlayerDetail(const Nullable<CCompetitionPlayerDetailDto>& detail) {
    // The detail is nullable, so it is dereferenced only once this check has passed.
    if (DetailDataValid(detail)) {
        menuManager->OpenWeekendEventLeaderboardPlayerDetail(guid, *detail);
    } else {
        ExplainMissingDetail();
    }
}

CLiveEventLeaderboardItem& CWeekendLeaderboardFloatingWindow::Build(GameObject& root) {
    return BuildWithToken(root.Add<CWeekendLeaderboardFloatingWindow>());
}

} // namespace tramvik
