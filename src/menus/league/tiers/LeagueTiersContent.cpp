/*
 * Shows the leagues as a row of cards beside the player's own, and brings that league into view.
 * SetActive settles running drop-ins, fills the cards and then lets ScrollToCurrent decide whether
 * to scroll. The flag it returns holds back the drop-in during that scroll, because IsAnimated
 * checks it for both the priming and the run.
 */
#include "menus/league/tiers/LeagueTiersContent.h"

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "menus/league/LeagueCardDropIn.h"
#include "menus/league/tiers/LeagueTierItem.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/tween/Tweens.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/descriptions/MenuDescriptions.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/items/LeagueCover.h"
#include "ui/widgets/tabs/TabContent.h"
#include "ui/widgets/tooltips/HintButton.h"

namespace tramvik {

void CCurrentLeagueCard::Construct(CPlayerDataLeagueManager& league, CMenuManagerGlobal& menus) {
    leagueManager = league;
    menuManager = menus;
}

void CCurrentLeagueCard::SetActive(bool state) {
    helpButton->SetActive(state);
    if (state && leagueManager->CurrentLeague() != ELeague::None) {
        cover->Set(leagueManager->CurrentLeague());
    }
}

void CCurrentLeagueCard::OnHelpButton() {
    menuManager->OpenDescriptionMenu(EMenuDescriptionId::League);
}

void CLeagueTiersContent::Construct(CPlayerDataProgressManager& progress, CPlayerDataLeagueManager& league) {
    playerDataProgressManager = progress;
    leagueManager = league;
}

void CLeagueTiersContent::SetActive(bool state) {
    CTabContent::SetActive(state);
    currentCard->SetActive(state);
    scrollRect->SetEnabled(state);
    // Done on hiding too, so that no card stays primed or halfway through its drop.
    currentCard->DropIn().Complete();
    for (const Ref<CLeagueTierItem>& card : cards) {
        card->DropIn().Complete();
    }
    if (!state) {
        return;
    }
    const std::vector<CLeagueData>& leagues = CConfigStatic::Leagues().GetSortedLeagues();
    for (size_t index = 0; index < cards.size(); ++index) {
        // Cards and leagues are matched by index, which holds because Build made the cards from
        // the same sorted list.
        cards[index]->Set(leagues.at(index).League);
    }
    scrolling = ScrollToCurrent();
    if (parentMenu->MenuState() == EMenuState::Opened) {
        PrimeOpenAnimation();
        RunOpenAnimation();
    }
}

bool CLeagueTiersContent::ScrollToCurrent() {
    const bool isTutorialStarted = playerDataProgressManager->HasReached(CConfigStaticLeagues::UnlockLevel) &&
                                   playerDataProgressManager->TutorialStateLeagues() == ETutorialStateLeagues::Started;
    const bool hasLeague = CConfigStatic::Leagues().GetLeagueIndex(leagueManager->CurrentLeague()) >= 0;
    if (alreadyScrolledToMine || isTutorialStarted || !hasLeague) {
        return false;
    }
    constexpr float Duration = 0.4f;
    // Set only when a scroll really starts, so showing the tab during the tutorial or without a
    // league does not use up the single scroll.
    alreadyScrolledToMine = true;
    // OwnLeaguePosition measures the cards' rectangles, so the layout has to be up to date by
    // then.
    Layout::Flush();
    const auto onArrival = [this] {
        scrolling = false;
        OwnCard().Punch();
    };
    tweens::ScrollX(*scrollRect, OwnLeaguePosition(), Duration).OnComplete(Bind(this, onArrival));
    return true;
}

CLeagueTierItem& CLeagueTiersContent::OwnCard() const {
    const int mine = CConfigStatic::Leagues().GetLeagueIndex(leagueManager->CurrentLeague());
    // A negative index means that the league is not in the list, and the first card is used then.
    // The list must not be empty.
    return *cards.at(static_cast<size_t>(std::max(mine, 0)));
}

float CLeagueTiersContent::OwnLeaguePosition() const {
    const float view = scrollRect->Viewport().Width();
    const RectTransform& content = *scrollRect->Content();
    // The distance of the card's centre from the content's left edge. At 1000, with a view of 800
    // and content of 2000, the position is (1000 - 400) / 1200 = 0.5. A card near either end
    // cannot reach the middle, so its result is clamped.
    const float place = OwnCard().GetRectTransform().RectIn(content).Center().x - content.LocalRect().Min().x;
    return std::clamp((place - view / 2) / (content.Width() - view), 0.f, 1.f);
}

bool CLeagueTiersContent::IsAnimated() const {
    return IsActive() && !scrolling && playerDataProgressManager->TutorialStateLeagues() == ETutorialStateLeagues::Done;
}

void CLeagueTiersContent::PrimeOpenAnimation() {
    if (IsAnimated()) {
        currentCard->DropIn().Prime();
        for (const Ref<CLeagueTierItem>& card : cards) {
            card->DropIn().Prime();
        }
    }
}

void CLeagueTiersContent::RunOpenAnimation() {
    constexpr float DelayForEach = 0.025f;
    if (!IsAnimated()) {
        return;
    }
    currentCard->DropIn().Run();
    float delay = 0;
    for (const Ref<CLeagueTierItem>& card : cards) {
        // Raised before use, so the first card already waits 0.025 seconds and the second 0.05.
        delay += DelayForEach;
        card->DropIn().Run(delay);
    }
}

RectTransform& CLeagueTiersContent::RectToHighlightInTutorial() const {
    return currentCard->GetRectTransform();
}

void CLeagueTiersContent::SetScrollRectTPositionForTutorial(float position) {
    scrollRect->SetNormalizedPosition(AxisX, position);
}

RectTransform& CLeagueTiersContent::GetTutorialLastLeagueRect() {
    // Scrolled first, so that the rectangle handed out is the one at the end of the list's travel.
    SetScrollRectTPositionForTutorial(1);
    return cards.back()->GetRectTransform();
}

} // namespace tramvik
