/*
 * Runs the tab of daily challenges, a scrolling row in which only the places in sight have a card.
 * CreateItems makes the records from the player data, and RepaintChallenges takes cards from the
 * pool or returns them as places come and go. Repaint is the way to ask for that, and it works
 * only while the tab is enabled. A claim comes from a card's bar, goes to the challenges manager
 * and ends with the card folding away and coming back last. Construct has to run before Init,
 * which uses the facade and the container.
 */
#include "menus/challenges/TransportPassMenuChallenges.h"

#include "engine/pools/ObjectInstantiator.h"
#include "menus/challenges/DailyChallengeParticle.h"
#include "menus/challenges/TransportPassMenuChallengesDailyChallenge.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/di/Container.h"
#include "platform/scene/Time.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/lists/ViewContentBounds.h"

namespace tramvik {

namespace {

/// Five cards fill the largest window, with no sliver of a sixth.
constexpr float ChallengeCardGap = 19;
constexpr float ChallengeSlotWidth = CTransportPassMenuChallengesItem::Size.x + ChallengeCardGap;
constexpr float ChallengeCollapseSeconds = 0.15f;

} // namespace

void CTransportPassMenuChallenges::Construct(CPlayerDataManagerFacade& facade, CHintArrowController& hintArrows,
                                             Container& container) {
    playerDataManagerFacade = facade;
    hintArrowController = hintArrows;
    diContainer = container;
}

// The order matters: the particles need the special challenge as their target, and CreateItems
// needs the particles and the card pool.
void CTransportPassMenuChallenges::Init(CMenuBase& menu) {
    constexpr int PreloadedCards = 6;
    specialDailyChallenge->Init(*this);
    dailyChallengeIncreaseParticle->Init(*specialDailyChallenge);
    CTabContent::Init(menu);
    scrollRect->OnValueChanged.AddListener(Bind(this, [this] { Repaint(false); }));
    pool.emplace(Template<CTransportPassMenuChallengesItem>("Challenge", &CTransportPassMenuChallengesItem::Build),
                 PreloadedCards, scrollRectContent->Object(), std::make_shared<CInjectingInstantiator>(*diContainer));
    CreateItems();
    playerDataManagerFacade->RefreshUser->OnNewDataLoaded += Bind(this, &CTransportPassMenuChallenges::OnDataRefreshed);
    // Until the tab is shown, repaints are only noted.
    SetEnabled(false);
}

CPlayerDataChallengesManager& CTransportPassMenuChallenges::PlayerDataChallengesManager() const {
    return *playerDataManagerFacade->Challenges;
}

void CTransportPassMenuChallenges::CreateItems() {
    // A collapse would go on with a place that has gone.
    StopAllRoutines();
    // The points on their way belong to the challenges before.
    dailyChallengeIncreaseParticle->StopAllParticles();
    // Cards go back before the records are cleared, or nothing would be left to return them by.
    for (const auto& record : dailyRecords.All()) {
        HideCard(*record);
    }
    dailyRecords.Clear();
    PlayerDataChallengesManager().GetChallengesByType(EChallengeType::Daily, tempChallenges);
    for (const auto& challenge : tempChallenges) {
        if (challenge->IsSpecialDailyChallenge()) {
            specialDailyChallenge->InitChallenge(challenge);
        } else {
            dailyRecords.Add(challenge->Data->Guid, ChallengeSlotWidth);
        }
    }
    // One gap more than there are cards: three cards take three widths and four gaps.
    scrollRectContent->SetWidth(ChallengeSlotWidth * static_cast<float>(dailyRecords.Count()) + ChallengeCardGap);
    Repaint(false);
}

void CTransportPassMenuChallenges::SetActive(bool state) {
    const bool wasActive = IsActive();
    SetEnabled(state);
    if (state) {
        // Starts the staggered entrance afresh. A card with index 3 appears 0.15 seconds after the
        // one with index 0.
        for (const auto& record : dailyRecords.All()) {
            record->startTime = Time::SinceLoad();
        }
        specialDailyChallenge->RepaintPoints();
        PlayerDataChallengesManager().MarkAllDailyChallengesSeen();
        // Challenges to claim are sorted to the start below, so the row scrolls there.
        if (PlayerDataChallengesManager().HasChallengesToClaim(EChallengeType::Daily)) {
            scrollRect->SetNormalizedPosition(AxisX, 0);
        }
        SortChallengesByState();
        Repaint(true);
        // Subscribes only when the tab was inactive, so showing it twice does not add the handler
        // twice.
        if (!wasActive) {
            PlayerDataChallengesManager().OnChallengeUpdated += Bind(this, &CTransportPassMenuChallenges::OnUpdated);
        }
    } else {
        StopAllRoutines();
        dailyChallengeIncreaseParticle->StopAllParticles();
        for (const auto& record : dailyRecords.All()) {
            HideCard(*record);
            // A collapse that was cut short would leave the slot narrow for good.
            record->Width = record->DefaultWidth;
        }
        PlayerDataChallengesManager().OnChallengeUpdated -= Bind(this, &CTransportPassMenuChallenges::OnUpdated);
    }
    CTabContent::SetActive(state);
}

void CTransportPassMenuChallenges::OnDataRefreshed() {
    CreateItems();
    Repaint(true);
    // CreateItems may have stopped points that had not been counted yet.
    specialDailyChallenge->RepaintPoints();
}

void CTransportPassMenuChallenges::SortChallengesByState() {
    const CChallengesCollection::Records& records = dailyRecords.All();
    // Goes backwards, so that challenges ready to claim keep their order at the start. The claimed
    // ones end up reversed: with A and D claimed and C and E ready, A B C D E becomes C E B D A.
    for (auto record = records.rbegin(); record != records.rend(); ++record) {
        const auto challenge = PlayerDataChallengesManager().GetChallenge((*record)->challengeGuid);
        if (challenge->Data->IsClaimed.LocalValue) {
            dailyRecords.MoveToEnd(**record);
        } else if (challenge->Data->ReadyToClaim()) {
            dailyRecords.MoveToStart(**record);
        }
    }
}

void CTransportPassMenuChallenges::Repaint(bool forceRepaint) {
    repaintData.frameId = Time::FrameCount();
    // Added to a request that still waits, so a later Repaint(false) cannot cancel a forced one.
    // While the tab is disabled the flag stays set and takes effect once it is enabled.
    repaintData.forceRepaint |= forceRepaint;
    // Paints at once. The engine's own LateUpdate in the same frame then passes the frame test
    // too, and catches what has moved since.
    LateUpdate();
}

void CTransportPassMenuChallenges::LateUpdate() {
    if (IsEnabled() && (repaintData.forceRepaint || repaintData.frameId == Time::FrameCount())) {
        RepaintChallenges(std::exchange(repaintData.forceRepaint, false));
    }
}

void CTransportPassMenuChallenges::RepaintChallenges(bool forceRepaint) {
    const Rect view = scrollRect->Viewport().RectIn(*scrollRectContent);
    // Turns the view's left edge into a distance from the content's left edge, as XMinOf counts.
    // With the content starting at -500 and the view at -300, it is 200.
    const float left = view.x - scrollRectContent->LocalRect().x;
    for (const auto& record : dailyRecords.All()) {
        const float xMin = dailyRecords.XMinOf(*record);
        // A new day's challenges are there a moment before `OnNewDataLoaded` says so.
        const bool hasGone = !PlayerDataChallengesManager().GetChallenge(record->challengeGuid);
        if (hasGone || !record->ShouldBeVisible(xMin, left, left + view.width)) {
            HideCard(*record);
        } else if (forceRepaint || !record->row) {
            ShowCard(*record, xMin);
        }
    }
}

void CTransportPassMenuChallenges::ShowCard(CChallengeRecord& record, float xMin) {
    if (!record.row) {
        const auto [card, isNew] = pool->Get();
        record.row = card;
        // Only a new card is set up and made known to the menu. A reused one already is, and would
        // be registered twice.
        if (isNew) {
            card.Init(*this);
            parentMenu->AddMenuParts(card.Object().FindAllInChildren<IMenuPart>(Inactive::Include));
            parentMenu->AddButtons(card.Object().FindAllInChildren<Button>(Inactive::Include));
        }
    }
    record.row->PlayScaleAnim(record.StartScaleTime());
    record.row->Repaint(xMin, record.challengeGuid);
}

void CTransportPassMenuChallenges::HideCard(CChallengeRecord& record) {
    if (record.row) {
        // The record lets go of the card as it is returned, since the pool may give it to another
        // place.
        pool->Return(*std::exchange(record.row, nullptr));
    }
}

void CTransportPassMenuChallenges::ClaimChallenge(const std::string& challengeGuid, RectTransform& source) {
    const auto challenge = PlayerDataChallengesManager().GetChallenge(challengeGuid);
    RectTransform* const sources[] = {&source};
    PlayerDataChallengesManager().ClaimChallenge(challengeGuid, sources);
    Repaint(true);
    // The special challenge is the one that counts the others, so no point flies from it. For the
    // others the count waits until the point arrives.
    if (challenge->IsSpecialDailyChallenge()) {
        specialDailyChallenge->RepaintPoints();
    } else {
        dailyChallengeIncreaseParticle->PlayParticle(source);
    }
}

void CTransportPassMenuChallenges::AnimateOutCompletedChallenge(CTransportPassMenuChallengesItem& item) {
    // A card that belongs to no place in the row is left as it is.
    if (auto record = dailyRecords.RecordOf(item)) {
        item.DoScaleAnim(ChallengeCollapseSeconds);
        StartRoutine(Collapse(std::move(record)));
    }
}

// Shrinks the place, moves it to the end and lets it grow again, 0.15 seconds each way. The record
// is shared, so it outlives a clearing of the list.
Routine CTransportPassMenuChallenges::Collapse(std::shared_ptr<CChallengeRecord> record) {
    for (const bool isGrowing : {false, true}) {
        for (float time = 0; time < ChallengeCollapseSeconds;) {
            time += Time::Delta();
            // Capped at 1, so that the first half ends at a width of exactly 0 however long the
            // frame was.
            const float share = std::min(time / ChallengeCollapseSeconds, 1.f);
            record->Width = record->DefaultWidth * (isGrowing ? share : 1 - share);
            // Forced, as the new width shifts the cards to the right of it as well.
            Repaint(true);
            co_await WaitFrame();
        }
        // Moved while its width is 0, so no neighbour jumps.
        if (!isGrowing) {
            dailyRecords.MoveToEnd(*record);
        }
    }
    record->Width = record->DefaultWidth;
    Repaint(true);
}

void CTransportPassMenuChallenges::ShowGoToOnAllDailyChallenges(float delay) {
    constexpr float UsualDuration = -1;
    for (CTransportPassMenuChallengesItem* card : pool->UsedItems()) {
        // A card may be in use though it is not in sight, so both are checked.
        if (!card->ChallengeData()->Data->IsClaimed.LocalValue && IsInSight(*scrollRect, card->GetRectTransform())) {
            card->DoPulseAnim();
            // The delay holds back only the arrow; the pulse starts at once.
            hintArrowController->ShowAt(card->GotoArrowPoint(), EArrowDirection::Down, 0, UsualDuration, delay);
        }
    }
}

} // namespace tramvik
