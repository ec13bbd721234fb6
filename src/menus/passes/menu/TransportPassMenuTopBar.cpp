/*
 * Shows the season number, its countdown, the tokens and the premium button from the pass data.
 * Construct has to run before Init, which hands the stored menu and facade to the token display,
 * and Set needs the facade too. Set reads the pass once, so it must be called again after a
 * purchase or a new season. SetActive only forwards visibility to the tokens and stops the clock.
 */
#include "menus/passes/menu/TransportPassMenuTopBar.h"

#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/passes/entry/TransportPassTokensDisplay.h"
#include "menus/passes/menu/TransportPassMenu.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

std::string SeasonEndText(std::int64_t timeLeft) {
    return Tr("TransportPassMenu.SeasonEndsIn", SKalvexTimeSpan(timeLeft).GetTime());
}

} // namespace

void CTransportPassMenuTopBar::Construct(CMainMenu& menu, CPlayerDataManagerFacade& facade) {
    mainMenu = menu;
    playerDataManagerFacade = facade;
}

void CTransportPassMenuTopBar::Init(CTransportPassMenu& menu) {
    parentMenu = menu;
    countdown->Init(&SeasonEndText);
    // Init belongs to setup alone, since each call adds another listener to the button.
    buyPremiumButton->OnClick.AddListener(Bind(this, [this] { parentMenu->OpenBuyMenu(); }));
    tokens->Init(*mainMenu, *playerDataManagerFacade, *playerDataManagerFacade->TransportPass);
}

void CTransportPassMenuTopBar::Set() {
    const CPlayerDataTransportPassManager& pass = *playerDataManagerFacade->TransportPass;
    buyPremiumButton->Object().SetActive(!pass.IsPremiumEnabled());
    seasonNumber->SetText(Tr("TransportPassMenu.Season", pass.SeasonId()));
    countdown->SetTargetTime(pass.SeasonEndTime());
    countdown->SetEnabled(true);
}

void CTransportPassMenuTopBar::SetActive(bool state) {
    tokens->EnableParticles(state);
    if (state) {
        tokens->OnUnhidden();
    } else {
        tokens->OnHidden();
        // Only Set turns the countdown on again, so showing the bar after hiding it takes both
        // calls.
        countdown->SetEnabled(false);
    }
}

} // namespace tramvik
