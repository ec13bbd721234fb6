/*
 * Adapts the token display to league points: it supplies the value, the change event, the sound
 * and the sidebar entry, while the base class does the displaying. Hiding and showing also switch
 * the particles off and on.
 */
#include "menus/passes/entry/LeaguePassPointsDisplay.h"

#include "core/audio/AudioController.h"
#include "menus/passes/entry/TransportPassTokensDisplay.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/hud/sidebar/SidebarCurrencyType.h"

namespace tramvik {

void CLeaguePassPointsDisplay::OnHidden() {
    CTransportPassTokensDisplay::OnHidden();
    EnableParticles(false);
}

void CLeaguePassPointsDisplay::OnUnhidden() {
    CTransportPassTokensDisplay::OnUnhidden();
    EnableParticles(true);
}

void CLeaguePassPointsDisplay::TellSidebar(bool showsGains) const {
    // The display may be without a main menu or its sidebar, and then there is nothing to tell.
    if (!mainMenu || !mainMenu->CurrenciesSidebar) {
        return;
    }
    // While the display shows gains, the sidebar's own league points are switched off, so that the
    // two do not both show them.
    if (showsGains) {
        mainMenu->CurrenciesSidebar->DisableCurrency(ESidebarCurrencyType::LeaguePoints);
    } else {
        mainMenu->CurrenciesSidebar->EnableCurrency(ESidebarCurrencyType::LeaguePoints);
    }
}

int CLeaguePassPointsDisplay::TargetValue() const {
    return playerDataManagerFacade->League->Pass().LeaguePassPoints.LocalValue;
}

void CLeaguePassPointsDisplay::PlayParticleFinishSound() {
    CAudioController::Instance().PlayClip(EAudioSound::Trophy);
}

void CLeaguePassPointsDisplay::RegisterChangeCallback() {
    playerDataManagerFacade->League->OnLeaguePointsChanged += Bind(this, &CLeaguePassPointsDisplay::UpdateValue);
}

void CLeaguePassPointsDisplay::UnregisterChangeCallback() {
    // This has to name the same object and method as the registration does, or the handler would
    // stay attached.
    playerDataManagerFacade->League->OnLeaguePointsChanged -= Bind(this, &CLeaguePassPointsDisplay::UpdateValue);
}

} // namespace tramvik
