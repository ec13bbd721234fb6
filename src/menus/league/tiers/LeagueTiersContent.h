#pragma once

#include "menus/league/LeagueMenu.h"
#include "protocol/ids/League.h"
#include "ui/widgets/tabs/TabContent.h"

namespace tramvik {

class CHintButton;
class CLeagueCardDropIn;
class CLeagueCover;
class CLeagueTierItem;
class CMenuManagerGlobal;
class CPlayerDataLeagueManager;
class CPlayerDataProgressManager;
class ScrollRect;

/// The player's league, with a word on how leagues work.
class CCurrentLeagueCard final : public UiComponent {
public:
    static CCurrentLeagueCard& Build(GameObject& root);

    void Construct(CPlayerDataLeagueManager& league, CMenuManagerGlobal& menus);
    void SetActive(bool state);
    CLeagueCardDropIn& DropIn() const { return *dropIn; }

private:
    void OnHelpButton();

    Ref<CLeagueCover> cover;
    Ref<CHintButton> helpButton;
    Ref<CLeagueCardDropIn> dropIn;
    Ref<CPlayerDataLeagueManager> leagueManager;
    Ref<CMenuManagerGlobal> menuManager;
};

/// All leagues from wood to gold, with what each gives.
class CLeagueTiersContent final : public CTabContent, public ILeagueMenuContent {
public:
    static CLeagueTiersContent& Build(GameObject& root);

    void Construct(CPlayerDataProgressManager& progress, CPlayerDataLeagueManager& league);
    void SetActive(bool state) override;
    void MenuOpenStart() override { PrimeOpenAnimation(); }
    void MenuOpenEnd() override { RunOpenAnimation(); }

    // For the tutorial.
    /// The card of the player's own league, beside the list.
    RectTransform& RectToHighlightInTutorial() const;
    /// Where that league stands in the middle of the view.
    float OwnLeaguePosition() const;
    /// From 0, at the first league, to 1.
    void SetScrollRectTPositionForTutorial(float position);
    /// Scrolls there.
    RectTransform& GetTutorialLastLeagueRect();

private:
    /// Once in the life of the menu. True if it does so now.
    bool ScrollToCurrent();
    /// The first one's while the player has none.
    CLeagueTierItem& OwnCard() const;
    bool IsAnimated() const;
    void PrimeOpenAnimation();
    void RunOpenAnimation();

    Ref<CCurrentLeagueCard> currentCard;
    Ref<ScrollRect> scrollRect;
    /// In the order of the leagues.
    std::vector<Ref<CLeagueTierItem>> cards;
    bool alreadyScrolledToMine = false;
    bool scrolling = false;
    Ref<CPlayerDataProgressManager> playerDataProgressManager;
    Ref<CPlayerDataLeagueManager> leagueManager;
};

} // namespace tramvik
