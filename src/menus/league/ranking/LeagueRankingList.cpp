/*
 * Turns the players of the league into row data for a pooled scroll list, and scrolls that list to
 * the player's own row. Init must run before the pool is used, and SetData before ScrollToMe,
 * which reads the pool's data. The use given to Build decides whether rows are marked as final
 * standings.
 */
#include "menus/league/ranking/LeagueRankingList.h"

#include "art/kit/Kit.h"
#include "core/assets/ConfigDebug.h"
#include "engine/logging/Debug.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"

namespace tramvik {

CLeagueRankingList& CLeagueRankingList::Build(GameObject& root, EUse use) {
    auto& list = root.Add<CLeagueRankingList>();
    list.shownAs = use;
    const auto rows = kit::ScrollArea(root, "List");
    list.pool = rows.view.Fill().Add<CLeagueRankingPool>();
    list.pool->viewTemplate = Template<CLiveEventLeaderboardItem>("Player", &CLeagueRankingItem::Build);
    return list;
}

void CLeagueRankingList::Construct(Container& container, CPlayerDataManagerFacade& facade) {
    diContainer = container;
    playerDataManagerFacade = facade;
}

void CLeagueRankingList::Init() {
    constexpr int PreloadedRows = 5;
    pool->Init(*diContainer, PreloadedRows);
}

void CLeagueRankingList::SetActive(bool state) {
    if (!state) {
        // A scroll still under way must not go on moving a list that is being switched off.
        tweens::Kill(pool->GetScrollRect());
    }
    pool->SetActive(state);
}

void CLeagueRankingList::SetData() {
    constexpr float Spacing = 5;
    constexpr float Step = CLiveEventLeaderboardItem::Height + Spacing;
    const std::string& myUid = playerDataManagerFacade->Profile->PublicUid();
    CLeagueRankingPool::Items rows;
    for (const auto& player : playerDataManagerFacade->League->Players()) {
        const auto row = std::make_shared<CLeagueRankingItemData>();
        // Counted before the row is added, so the first player gets 0. The rows keep the order of
        // Players(); nothing is sorted here.
        row->PlayerPosition = CountOf(rows);
        row->PlayerName = player->Name;
        row->PublicUID = player->PublicUid;
        row->TokenAmount = player->LeaguePoints;
        row->CompanyIcon = player->CompanyIcon;
        row->CompanyFrame = player->CompanyIconFrame;
        row->ThisIsMe = player->PublicUid == myUid;
        // The player's own row shows as online whatever the stored flag says.
        row->Online = row->ThisIsMe || player->Online;
        row->IsResultsMenu = shownAs == EUse::FinalStandings;
        // Rows are placed by their middle, downwards from the top. With a Height of 95, Step would
        // be 100: the first row sits at -55, the second at -155, and two rows need a content
        // height of 205.
        row->Position = {0, -(Spacing + Step * static_cast<float>(CountOf(rows)) + Step / 2), 0};
        rows.push_back(row);
        if (CConfigDebug::Instance().EnableDesignInfo) {
            CDebug::LogConsole("League player: '" + player->Name + "'");
        }
    }
    pool->GetScrollRect().Content()->SetHeight(Spacing + Step * static_cast<float>(CountOf(rows)));
    pool->SetData(std::move(rows));
}

bool CLeagueRankingList::IsInSight(int index) const {
    // A row is in sight while it has an ActualObject. An index outside the data counts as out of
    // sight.
    return index >= 0 && index < CountOf(pool->Data) && pool->Data[static_cast<size_t>(index)]->ActualObject;
}

void CLeagueRankingList::ScrollToMe() {
    constexpr float Duration = 1;
    const int place = playerDataManagerFacade->League->PositionInLeague();
    const int last = CountOf(pool->Data) - 1;
    // The place counts from 1, so place - 1 is the player's index. The first and last places lack
    // a neighbour and therefore scroll each time.
    if (IsInSight(place - 2) && IsInSight(place - 1) && IsInSight(place)) {
        return;
    }
    // 1 is the top and 0 the bottom. With 11 rows, last is 10: place 3 gives 1 - 2/10 = 0.8, and
    // place 11 gives 0. With one row or none it stays at 1, which avoids dividing by zero.
    const float target = last > 0 ? 1 - static_cast<float>(place - 1) / static_cast<float>(last) : 1;
    tweens::Kill(pool->GetScrollRect());
    tweens::ScrollY(pool->GetScrollRect(), target, Duration);
}

} // namespace tramvik
