/*
 * Fits the general leaderboard tab to the weekend event: it supplies the rows, texts, data
 * provider and seen flags that the base asks for. It also holds the tab button, which is locked
 * until the event starts, and the hint that tells how points are earned. The "go to" button
 * depends on `activeBonus`, which `Init` finds among the weekend's bonuses. All three parts read
 * the same weekend manager.
 */
#include "menus/weekend/WeekendMiniEventLeaderboardContent.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "menus/weekend/WeekendEventLeaderboardItem.h"
#include "navigation/GoToController.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "services/analytics/Analytics.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToContracts.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/tabs/TabButton.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

CWeekendLeaderboardTabButton& CWeekendLeaderboardTabButton::Build(GameObject& tab, const char* emoji) {
    auto& button = tab.Add<CWeekendLeaderboardTabButton>();
    button.tabImage = kit::Node(tab).Icon("Icon", theme::IconSmall, emoji);
    button.tabImage->SetAsFirstSibling();
    return button;
}

void CWeekendLeaderboardTabButton::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CWeekendLeaderboardTabButton::SetLocked() {
    // The start time is dereferenced only when an event is present. Without an event the tab
    // counts as unlocked.
    isLocked = weekendMiniEventManager->IsAnyEventPresent() &&
               CBaseGameShortcut::EpochTime() < *weekendMiniEventManager->EventStartTime();
}

void CWeekendLeaderboardTabButton::RefreshLock() {
    // Works out `isLocked` from the present time first; the next call then applies it to the
    // button.
    SetLocked();
    SetIsLocked(isLocked);
}

void CWeekendLeaderboardTabButton::SetState(ETabMenuState state) {
    CTabButton::SetState(state);
    // The padlock takes its place.
    tabImage->SetActive(!IsLocked());
}

void CWeekendLeaderboardTabButton::ShowTooltipOnTabLocked() {
    CUiSimpleTooltip::Shared().ShowLocalized("Menu.LiveEvent.Leaderboard.Locked");
}

CWeekendEventLeaderboardHint& CWeekendEventLeaderboardHint::Build(GameObject& root) {
    auto& hint = root.Add<CWeekendEventLeaderboardHint>();
    const auto addVisual = [&](EWeekendEventId id, const char* emoji, const char* key) {
        const auto chip = kit::Node(root).Row(EnumName(id), theme::GapSmall).Pad(theme::GapLarge, theme::GapSmall);
        chip.Align(anchor::Center).Paint(theme::Card, theme::Round).Icon("Icon", theme::IconSmall, emoji);
        const auto text = chip.Label("Text", theme::SmallStrong, key);
        // The chip is kept with its event id so that `SetVisual` can later find the one to show.
        hint.visuals.push_back({id, chip});
        return text;
    };
    addVisual(EWeekendEventId::CityEvent, "🧱", "WeekendMiniEventMenu.Hint.City");
    // This text needs the points per XP, which are not read while building, so it starts empty and
    // `SetVisual` writes it.
    hint.pointsForXp = addVisual(EWeekendEventId::LeveUpEvent, "🎖️", "");
    return hint;
}

void CWeekendEventLeaderboardHint::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CWeekendEventLeaderboardHint::SetVisual(EWeekendEventId id) {
    pointsForXp->SetText(
        Tr("WeekendMiniEventMenu.Hint.LevelUp", Format("{0}", weekendMiniEventManager->LeaderboardPointsPerXP())));
    // Shows the chip of the given event and hides the other. An id without a chip hides both.
    for (const CVisual& visual : visuals) {
        visual.graphics->SetActive(visual.Id == id);
    }
}

CWeekendMiniEventLeaderboardContent& CWeekendMiniEventLeaderboardContent::Build(GameObject& root) {
    auto& content = root.Add<CWeekendMiniEventLeaderboardContent>();
    const auto top = content.BuildPage(
        &CWeekendEventLeaderboardItem::Build, &CWeekendLeaderboardFloatingWindow::Build,
        {.notJoined = "WeekendMiniEventMenu.NotJoined", .getTokens = "WeekendMiniEventMenu.GetPoints"});
    content.hint = top.Align(anchor::Center).Part<CWeekendEventLeaderboardHint>("Hint").Hug();
    return content;
}

void CWeekendMiniEventLeaderboardContent::Init(CMenuBase& menu) {
    // Must come before the next line, which reads `activeBonus`. If neither bonus is found it
    // stays `None`, and the button is hidden.
    InitActiveWeekendBonus();
    goToButton->SetActive(activeBonus != EWeekendEventBonus::None);
    CLeaderboardTabContentBase::Init(menu);
}

CPlayerDataWeekendMiniEventManager& CWeekendMiniEventLeaderboardContent::Weekend() const {
    return *playerDataManagerFacade->WeekendMiniEvents;
}

void CWeekendMiniEventLeaderboardContent::InitActiveWeekendBonus() {
    const auto* bonuses = Weekend().GetBonuses();
    // The order is a priority: when the weekend has both bonuses, `MoreXp` wins and the loop ends
    // there.
    for (const EWeekendEventBonus bonus : {EWeekendEventBonus::MoreXp, EWeekendEventBonus::FasterBuildingUpgrade}) {
        if (bonuses && bonuses->Contains(bonus)) {
            activeBonus = bonus;
            return;
        }
    }
}

auto CWeekendMiniEventLeaderboardContent::Competition() const -> SCompetition {
    return {.id = ToUnderlying(Weekend().ActiveId()),
            .seenLeaderboard = ECustomPlayerData::LastWeekendEventWithSeenLeaderboard,
            .seenRewards = ECustomPlayerData::LastWeekendEventWithSeenLeaderboardRewards,
            .lastRewardsKey = "LastSeenWeekendLeaderboardRewards"};
}

ILeaderboardDataProvider& CWeekendMiniEventLeaderboardContent::Provider() const {
    return Weekend();
}

void CWeekendMiniEventLeaderboardContent::TryOpenRewardsMenu() {
    CLeaderboardTabContentBase::TryOpenRewardsMenu();
    // Sent on each call, whatever the base call above did. The menu makes this call once its
    // opening has ended.
    CAnalytics::SendOpenWeekendEventLeaderboard(Weekend().ActiveId());
}

void CWeekendMiniEventLeaderboardContent::OpenRewards(RectTransform& scaleTarget) {
    menuManager->OpenWeekendEventLeaderboardRewards(scaleTarget);
}

void CWeekendMiniEventLeaderboardContent::GoToTokens() {
    // `MoreXp` leads to an open contract. The other branch is for `FasterBuildingUpgrade` and
    // leads to a building with an upgrade; `None` has no button to get here.
    if (activeBonus == EWeekendEventBonus::MoreXp) {
        goToController->DoAction(std::make_shared<CGoToContracts>()->SetGoToAnyOpenContract());
    } else {
        goToController->DoAction(std::make_shared<CGoToBuilding>()->SetGoToSpecial(
            CGoToBuilding::EBuildingFlag::EconomyOrSupportWithUpgrade));
    }
}

} // namespace tramvik
