/*
 * Shows the weekend's bonuses as a sideways list of pooled cards, with one overlay for the time
 * before the start and another for the time after the lock. Opening the tab sets the overlays and
 * fills the cards from the event manager's times. While the menu is open, its countdown calls
 * `OnCountdownTick`, which changes the overlays when a boundary passes. `Init` must come before
 * the pool is used.
 */
#include "menus/weekend/WeekendMiniEventBonusesContent.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/di/Container.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

/// Lies over the cards, and lets them be read.
kit::Node BuildOverlay(GameObject& root, const char* emoji, const kit::Words& words) {
    const auto plate = kit::Node(root).Row("Plate", theme::Gap).Hug().Pad(theme::GapHuge, theme::Gap);
    plate.At(anchor::Bottom).Align(anchor::Center).Paint(theme::HudPill, theme::Round);
    plate.Icon("Icon", theme::IconMedium, emoji);
    return plate.Label("Text", theme::OnColor(theme::Strong), words);
}

} // namespace

CWeekendMiniEventEndedOverlay& CWeekendMiniEventEndedOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CWeekendMiniEventEndedOverlay>();
    // The words stay empty because the countdown writes this label's text itself.
    overlay.countdown = BuildOverlay(root, "🏁", {}).Add<CUiCountdown>();
    return overlay;
}

void CWeekendMiniEventEndedOverlay::Construct(CPlayerDataWeekendMiniEventManager& weekendEvents) {
    weekendMiniEventManager = weekendEvents;
}

void CWeekendMiniEventEndedOverlay::Init() {
    const auto countdownText = [this](std::int64_t timeLeft) {
        // The time left is told only while a leaderboard reward is waiting. With 0 seconds left,
        // or no reward, the plain text for an ended event stands alone.
        return timeLeft > 0 && weekendMiniEventManager->LeaderBoardRewardMarkerValue() > 0
                   ? Tr("EventChallenges.EventEnded", SKalvexTimeSpan(timeLeft).GetTime())
                   : Tr("EventPassMenu.EventEnded");
    };
    countdown->Init(Bind(this, countdownText));
    // Starts hidden, with the countdown stopped, until the tab asks for it.
    Set(false);
}

void CWeekendMiniEventEndedOverlay::Set(bool state) {
    // Being asked to show is not enough: the event must be locked and have a leaderboard. Without
    // a leaderboard there are no results to wait for, and the overlay stays hidden.
    const bool isShown = state && weekendMiniEventManager->IsLocked() && weekendMiniEventManager->LeaderboardEnabled();
    Object().SetActive(isShown);
    countdown->SetEnabled(isShown);
    if (isShown) {
        // The end time is dereferenced without a check, so a locked event must have one.
        countdown->SetTargetTime(*weekendMiniEventManager->EventEndTime());
    }
}

CWeekendMiniEventBonusesContent& CWeekendMiniEventBonusesContent::Build(GameObject& root) {
    auto& content = root.Add<CWeekendMiniEventBonusesContent>();
    const auto list = kit::ScrollArea(kit::Node(root).Column(0), "Bonuses", AxisX);
    list.content.Grid(CWeekendMiniEventBoosterItem::Size, theme::GapLarge)
        .Align(anchor::Top)
        .Pad(theme::GapSmall, theme::Gap);
    // A single row makes further cards extend the list sideways, along the axis it scrolls.
    list.content.Get<GridLayout>().SetConstraint(GridConstraint::FixedRowCount, 1);
    content.pool = list.view.Add<CWeekendMiniEventBonusesLayout>();
    content.pool->pooledObjectTemplates = {
        Template<CWeekendMiniEventBoosterItem>("Bonus", &CWeekendMiniEventBoosterItem::Build)};

    const auto locked = kit::Node(root).Box("NotStarted").Fill();
    BuildOverlay(locked, "🔒", "WeekendMiniEventMenu.NotStarted");
    content.lockedOverlay = locked;
    content.endedOverlay = kit::Node(root).Part<CWeekendMiniEventEndedOverlay>("Ended").Fill();
    return content;
}

void CWeekendMiniEventBonusesContent::Construct(Container& container,
                                                CPlayerDataWeekendMiniEventManager& weekendEvents) {
    diContainer = container;
    weekendMiniEventManager = weekendEvents;
}

void CWeekendMiniEventBonusesContent::Init(CMenuBase& menu) {
    constexpr int PreloadedCards = 3;
    endedOverlay->Init();
    // The pool gets the container before it preloads, so that the cards made ahead can have their
    // dependencies injected.
    pool->Init(*diContainer);
    pool->PreloadInstances(PreloadedCards);
    CTabContent::Init(menu);
}

void CWeekendMiniEventBonusesContent::SetActive(bool state) {
    CTabContent::SetActive(state);
    pool->SetActive(state);
    lockedOverlay->SetActive(state && !HasStarted());
    // Passes on just whether the tab is open; the overlay itself checks that the event is locked.
    endedOverlay->Set(state);
    if (state) {
        SetItems();
    }
}

bool CWeekendMiniEventBonusesContent::HasStarted() const {
    const auto start = weekendMiniEventManager->EventStartTime();
    // No start time counts as started, so the padlock is not shown when there is nothing to wait
    // for.
    return !start || CBaseGameShortcut::EpochTime() >= *start;
}

void CWeekendMiniEventBonusesContent::SetItems() {
    CWeekendMiniEventBonusesLayout::Items cards;
    const auto unlock = weekendMiniEventManager->EventUnlockTime();
    // Before the unlock time, or without one, `cards` stays empty. It is still handed to the pool,
    // which replaces what an earlier opening left there.
    if (unlock && CBaseGameShortcut::EpochTime() >= *unlock) {
        for (const EWeekendEventBonus bonus : *weekendMiniEventManager->GetBonuses()) {
            cards.push_back(std::make_shared<CWeekendEventBonusData>(bonus));
        }
    }
    pool->SetData(std::move(cards));
}

void CWeekendMiniEventBonusesContent::OnCountdownTick() {
    if (HasStarted()) {
        lockedOverlay->SetActive(false);
    }
    // Equality picks out the one second in which the event locks, so the ended overlay is set then
    // and not again on later ticks. The tab must be open, since `SetActive` sets the overlay on
    // opening.
    if (IsActive() && CBaseGameShortcut::EpochTime() == weekendMiniEventManager->EventLockTime()) {
        endedOverlay->Set(true);
    }
}

} // namespace tramvik
