/*
 * Declares the menu for a season's final standings, which wraps a ranking list and passes control
 * back to the league menu through its button.
 */
#pragma once

#include "ui/menubase/MenuTramvikBase.h"

namespace tramvik {

class CLeagueRankingList;
class CMenuManagerGlobal;

/// The final standings of a season.
class CLeagueResultsMenu final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static CLeagueResultsMenu& Build(GameObject& root);

    void Construct(CMenuManagerGlobal& menus);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    // Leaving by escape would pass over OnButton, and with it the call that finishes the league.
    bool CanBeClosedByEscape() const override { return false; }
    void OnOtherMenuClosed(CMenuBase& closedMenu) override;

private:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;
    void OnButton();

    Ref<CLeagueRankingList> list;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
};

} // namespace tramvik
