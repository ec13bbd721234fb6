/*
 * Shows the final standings in a window with a single button to go on. The list is switched on and
 * filled as the opening starts, scrolled once the window is open, and switched off after closing.
 * The button queues the closing and has the league menu finish the league.
 */
#include "menus/league/results/LeagueResultsMenu.h"

#include "art/kit/Kit.h"
#include "menus/league/LeagueMenu.h"
#include "menus/league/ranking/LeagueRankingList.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"

namespace tramvik {

namespace {

const CMenuRegistration leagueResultsMenu(EGlobalMenuId::LeagueResults,
                                          Template<CLeagueResultsMenu>("LeagueResults", &CLeagueResultsMenu::Build));

} // namespace

CLeagueResultsMenu& CLeagueResultsMenu::Build(GameObject& root) {
    using EUse = CLeagueRankingList::EUse;
    auto& menu = root.Add<CLeagueResultsMenu>();
    const auto window = kit::Window(root, "LeagueMenu.Results.Title", theme::WindowMedium);
    menu.UseWindow(window);
    // Together with the refused escape, this leaves the button as the way on, so FinishLeague is
    // not skipped.
    window.close.Hidden();
    window.body.Column(theme::GapLarge).Pad({theme::GapHuge, theme::GapHuge, theme::Gap, theme::GapLarge});
    // FinalStandings marks the row data, which makes the player's own row show its pointer.
    menu.list = window.body.Box("Group").Grow().Part<CLeagueRankingList>("Standings", EUse::FinalStandings).Fill();
    const auto foot = window.body.Row("Foot", 0).Align(anchor::Center);
    OnTap(kit::Button(foot, "Proceed", kit::Role::Confirm, "LeagueMenu.Results.Continue").Width(360),
          Bind(&menu, &CLeagueResultsMenu::OnButton));
    return menu;
}

void CLeagueResultsMenu::Construct(CMenuManagerGlobal& menus) {
    menuManagerGlobal = menus;
}

CMenuBase& CLeagueResultsMenu::Init(CMenuManagerBase& menuManager) {
    // The list's pool has to be set up before MenuOpenStart fills it.
    list->Init();
    return CMenuTramvikBase::Init(menuManager);
}

void CLeagueResultsMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    list->SetActive(true);
    list->SetData();
}

void CLeagueResultsMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    // ScrollToMe looks at which rows have objects, so it follows the SetData of MenuOpenStart.
    list->ScrollToMe();
}

void CLeagueResultsMenu::MenuCloseEnd() {
    list->SetActive(false);
    CMenuTramvikBase::MenuCloseEnd();
}

void CLeagueResultsMenu::OnOtherMenuClosed(CMenuBase& closedMenu) {
    CMenuTramvikBase::OnOtherMenuClosed(closedMenu);
    // A tap on a row can open the player detail over this menu. When that closes, the rows are
    // built again from the current players, without scrolling, and only if this menu is still
    // active.
    if (IsActive() && IsMenu(closedMenu, EGlobalMenuId::LeaguePlayerDetail)) {
        list->SetData();
    }
}

void CLeagueResultsMenu::OnButton() {
    QueuCloseThisMenu();
    menuManagerGlobal->GetMenu<CLeagueMenu>(EGlobalMenuId::League)->FinishLeague();
}

} // namespace tramvik
