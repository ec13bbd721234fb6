#include "menus/league/results/LeagueChangedDialog.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/TranslationLibrary.h"
#include "engine/tweens/Tweener.h"
#include "platform/particles/CanvasParticles.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "protocol/league/LeagueHits.h"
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
    isProcessing = false;
    leagueCover->Set(newLeague);
    arrow->Object().SetActive(newLeague != oldLeague);
    arrow->SetSprite(IconSprite(newLeague > oldLeague ? Symbol::Up : Symbol::Down));
    arrow->SetColor(newLeague > oldLeague ? theme::Confirm : theme::Danger);
    rays->SetActive(newLeague > oldLeague);
    contentText->SetText(Tr(ContentKey()));
    coins->Show(SCurrency{ECurrency::LeagueCoin, CoinReward()});
    SetStayButton();
}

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
    CTweenerExtensions::TweenOrStopCarefully(*stayLeagueTween, falls);
    if (falls) {
        stayPrice = RequireRow(CConfigStatic::Leagues().GetLeague(oldLeague), oldLeague).StayInLeagueHcPrice;
        stayButton->SetPrice(ECurrency::HardCurrency, stayPrice);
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
    if (newLeague > oldLeague) {
        confetti->Play();
    }
}

void CLeagueChangedDialog::MenuCloseEnd() {
    stayButton->EnableRefresh(false);
    stayLeagueTween->Stop();
    CMenuTramvikBase::MenuCloseEnd();
}

int CLeagueChangedDialog::CoinReward() const {
    return CConfigStatic::Leagues().GetLeagueCoinReward(playerDataManagerFacade->League->PositionInLeague() - 1,
                                                        oldLeague);
}

void CLeagueChangedDialog::OnClaim() {
    if (!isProcessing) {
        Claim(/*stays=*/false);
    }
}

void CLeagueChangedDialog::OnStay() {
    if (!isProcessing && menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, stayPrice})) {
        playerDataManagerFacade->Currency->SpendCurrency(ECurrency::HardCurrency, stayPrice,
                                                         &stayButton->GetRectTransform());
        Claim(/*stays=*/true);
    }
}

void CLeagueChangedDialog::Claim(bool stays) {
    isProcessing = true;
    AddLeagueReward(stays);
    CAudioController::Instance().PlayClip(EAudioSound::LeagueReward);
    const auto onAnswer = [this](CHitClaimLeagueRewardResponse& /*response*/) { QueuCloseThisMenu(); };
    playerDataManagerFacade->League->RequestNewData(Bind(this, onAnswer), stays);
}

void CLeagueChangedDialog::AddLeagueReward(bool stays) {
    CPlayerDataDispatchersManager& dispatchers = *playerDataManagerFacade->Dispatchers;
    const auto dispatchersOf = [](ELeague league) {
        return RequireRow(CConfigStatic::Leagues().GetLeague(league), league).Reward.Dispatchers;
    };
    playerDataManagerFacade->Currency->AddCurrencyAmount(ECurrency::LeagueCoin, CoinReward(),
                                                         &coins->Icon().GetRectTransform());
    for (const EDispatcher dispatcher : dispatchersOf(oldLeague)) {
        dispatchers.RemoveDispatcherPermanent(dispatcher, CBaseGameShortcut::EpochTime());
    }
    for (const EDispatcher dispatcher : dispatchersOf(stays ? oldLeague : newLeague)) {
        dispatchers.AddBoughtDispatcherPermanent(dispatcher);
        if (!stays) {
            currenciesSidebar->RunDispatcher(dispatcher, &leagueCover->GetRectTransform());
        }
    }
}

} // namespace tramvik
