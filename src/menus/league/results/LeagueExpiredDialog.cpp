/*
 * Shows the time until the season ends and then fetches its results. The button has two roles:
 * before the end it just closes the dialog, afterwards it sends the request, whose answer closes
 * the dialog and hands over to the league menu. The requestInProgress flag links these steps: it
 * blocks a second request and escape, and tells MenuCloseStart whether the league menu should stay
 * open.
 */
#include "menus/league/results/LeagueExpiredDialog.h"

#include "art/kit/Kit.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/league/LeagueMenu.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "protocol/league/LeagueHits.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

const CMenuRegistration leagueExpiredDialog(EGlobalMenuId::LeagueExpired,
                                            Template<CLeagueExpiredDialog>("LeagueExpired",
                                                                           &CLeagueExpiredDialog::Build));

// Anything below 1 counts as done, so a late tick with 0 or a negative rest shows the completed
// text and not a time.
std::string CountdownText(std::int64_t timeLeft) {
    return timeLeft < 1 ? Tr("Generic.Completed") : Tr("LeagueMenu.Expired.Time", SKalvexTimeSpan(timeLeft).GetTime());
}

} // namespace

CLeagueExpiredDialog& CLeagueExpiredDialog::Build(GameObject& root) {
    auto& menu = root.Add<CLeagueExpiredDialog>();
    const auto dialog = kit::Dialog(root, "LeagueMenu.Expired.Title");
    menu.UseDialog(dialog);
    dialog.body.Align(anchor::Center);
    dialog.body.Icon("Icon", theme::IconHuge, IconRecipe{.emoji = "🏆", .badge = "⏳"});
    dialog.body.Label("Text", theme::Paragraph, "LeagueMenu.Expired.Text");
    menu.countdown = dialog.body.Label("Time", theme::Title).Add<CUiCountdown>();
    OnTap(kit::Button(dialog.buttons, "Ok", kit::Role::Confirm, "Dialog.Default.OK").Width(320),
          Bind(&menu, &CLeagueExpiredDialog::OnButton));
    return menu;
}

void CLeagueExpiredDialog::Construct(CPlayerDataLeagueManager& league, CMenuManagerGlobal& menus) {
    leagueManager = league;
    menuManagerGlobal = menus;
}

CMenuBase& CLeagueExpiredDialog::Init(CMenuManagerBase& menuManager) {
    countdown->Init(&CountdownText);
    return CMenuTramvikBase::Init(menuManager);
}

bool CLeagueExpiredDialog::CanBeClosedByEscape() const {
    // While the answer is awaited the dialog has to stay, as OnResponse closes it and moves on to
    // the results.
    return !requestInProgress && CMenuTramvikBase::CanBeClosedByEscape();
}

void CLeagueExpiredDialog::MenuOpenStart() {
    // The end time is read anew at each opening, and before the countdown is enabled, so it does
    // not run on an old target.
    countdown->SetTargetTime(leagueManager->LeagueEndTime());
    countdown->SetEnabled(true);
    CMenuTramvikBase::MenuOpenStart();
}

void CLeagueExpiredDialog::MenuCloseStart() {
    countdown->SetEnabled(false);
    CMenuTramvikBase::MenuCloseStart();
    // A set flag means the dialog closes because the results came, and the league menu is still
    // needed. Otherwise the player is leaving, and the league menu closes as well. The exchange
    // also clears the flag for the next opening.
    if (!std::exchange(requestInProgress, false)) {
        menuManagerGlobal->CloseMenu(EGlobalMenuId::League);
    }
}

void CLeagueExpiredDialog::OnButton() {
    // Before the season's end there is nothing to fetch. Closing here leaves the flag false, so
    // MenuCloseStart takes the league menu along.
    if (!leagueManager->IsLeagueExpired()) {
        QueuCloseThisMenu();
    } else if (!std::exchange(requestInProgress, true)) {
        leagueManager->RequestLeagueResults(
            Bind(this, [this](CHitGetLeagueResultsResponse& /*response*/) { OnResponse(); }));
    }
}

// The flag stays set on purpose until MenuCloseStart reads it; clearing it here could close the
// league menu that is about to go on. LockPeriodOver is set before TryExpiredActions, so that call
// already finds the lock period over.
void CLeagueExpiredDialog::OnResponse() {
    QueuCloseThisMenu();
    leagueManager->LockPeriodOver = true;
    menuManagerGlobal->GetMenu<CLeagueMenu>(EGlobalMenuId::League)->TryExpiredActions();
}

} // namespace tramvik
