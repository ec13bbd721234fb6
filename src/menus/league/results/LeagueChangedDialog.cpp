/*
 * Shows how the league changed and lets the player claim the reward or, after a fall, pay to stay.
 * Set has to come before the opening, since it stores the two leagues that the texts, the arrow,
 * the offer and the confetti depend on. Claim and stay share the isProcessing flag, so only one of
 * them can send a request per showing, and the menu is queued to close in that request's callback.
 */
#include "menus/league/results/LeagueChangedDialog.h"

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "core/audio/AudioController.h"
#include "engine/localisation/TranslationLibrary.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/particles/CanvasParticles.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/TweenExtensions.h"
#include "ui/widgets/items/LeagueCover.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/prices/PriceButton.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

void CLeagueChangedDialog::Construct(CPlayerDataManagerFacade& facade, CCurrenciesSidebar& sidebar,
                                     CMenuManagerGlobal& menus) {
    playerDataManagerFacade = facade;
    currenciesSidebar = sidebar;
    menuManagerGlobal = menus;
}

void CLeagueChangedDialog::Set(ELeague leagueBefore, ELeague leagueAfter) {
    oldLeague = leagueBefore;
    newLeague = leagueAfter;
    // The dialog can be shown again, so the flag of the last claim or stay must not block this
    // one.
    isProcessing = false;
    leagueCover->Set(newLeague);
    // With equal leagues the sprite and colour below still get the falling look, but the arrow is
    // hidden.
    arrow->Object().SetActive(newLeague != oldLeague);
    arrow->SetSprite(IconSprite(newLeague > oldLeague ? Symbol::Up : Symbol::Down));
    arrow->SetColor(newLeague > oldLeague ? theme::Confirm : theme::Danger);
    rays->SetActive(newLeague > oldLeague);
    contentText->SetText(Tr(ContentKey()));
    coins->Show(SCurrency{ECurrency::LeagueCoin, playerDataManagerFacade->League->CoinReward()});
    SetStayButton();
}

// Picks the translation by comparing the leagues: a fall gives "LeagueMenu.LeagueChanged.Lower".
// Staying has two texts, as the highest league has nothing above it to aim for.
std::string CLeagueChangedDialog::ContentKey() const {
    const char* outcome = newLeague > oldLeague                              ? "Higher"
                          : newLeague < oldLeague                            ? "Lower"
                          : newLeague == CConfigStaticLeagues::HighestLeague ? "SameHighest"
                                                                             : "Same";
    return Format("LeagueMenu.LeagueChanged.{0}", outcome);
}

void CLeagueChangedDialog::SetStayButton() {
    const bool falls = newLeague < oldLeague;
    stayOffer->SetActive(falls);
    // To claim then gives the league up.
    claimTaps->SetEnabled(falls);
    // Runs on each Set, so a pulse left from an earlier fall stops when the offer is hidden.
    CTweenerExtensions::TweenOrStopCarefully(*stayLeagueTween, falls);
    // Price, icon and label are filled only for a fall; otherwise they keep old values behind the
    // hidden offer.
    if (falls) {
        stayButton->SetPrice(ECurrency::HardCurrency, playerDataManagerFacade->League->StayPrice());
        stayLeagueIcon->Set(oldLeague);
        stayLabel->SetText(
            Tr("LeagueMenu.LeagueChanged.StayInCurrent",
               CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::LeagueName, oldLeague)));
    }
}

void CLeagueChangedDialog::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    CAudioController::Instance().PlayClip(EAudioSound::LeagueInfo);
    stayButton->EnableRefresh(true);
}

void CLeagueChangedDialog::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    // Waits for the end of the opening, and plays only for a rise.
    if (newLeague > oldLeague) {
        confetti->Play();
    }
}

void CLeagueChangedDialog::MenuCloseEnd() {
    // Pairs with EnableRefresh(true) in MenuOpenStart; keep the two together.
    stayButton->EnableRefresh(false);
    stayLeagueTween->Stop();
    CMenuTramvikBase::MenuCloseEnd();
}

void CLeagueChangedDialog::OnClaim() {
    // Sets the flag and reads its old value in one step, so a second tap, or a claim after a stay,
    // does nothing.
    if (std::exchange(isProcessing, true)) {
        return;
    }
    CAudioController::Instance().PlayClip(EAudioSound::LeagueReward);
    playerDataManagerFacade->League->RequestNewData(Bind(this, [this] { QueuCloseThisMenu(); }), newLeague,
                                                    &coins->Icon().GetRectTransform());
    // Besides the coins, the new league's reward may name dispatchers; each one runs in the
    // sidebar, starting from the cover.
    for (const EDispatcher dispatcher : CConfigStatic::Leagues().GetLeague(newLeague)->Reward.Dispatchers) {
        currenciesSidebar->RunDispatcher(dispatcher, &leagueCover->GetRectTransform());
    }
}

void CLeagueChangedDialog::OnStay() {
    CPlayerDataLeagueManager& league = *playerDataManagerFacade->League;
    // The flag is set only after the payment check. A player who cannot pay has sent nothing and
    // can still claim.
    if (isProcessing || !menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, league.StayPrice()})) {
        return;
    }
    isProcessing = true;
    CAudioController::Instance().PlayClip(EAudioSound::LeagueReward);
    league.RequestStay(Bind(this, [this] { QueuCloseThisMenu(); }), &stayButton->GetRectTransform(),
                       &coins->Icon().GetRectTransform());
}

} // namespace tramvik
