#include "navigation/handlers/GoToHandlerLeague.h"

#include "config/leagues/ConfigStaticLeagues.h"
#include "menus/league/LeagueMenu.h"
#include "menus/passes/buy/BuyTransportPassMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CGoToHandlerLeague::Process(const RequestPtr& request) {
    constexpr int UnlockLevel = CConfigStaticLeagues::UnlockLevel;
    if (!Player().Progress->HasReached(UnlockLevel)) {
        return Refuse("Generic.UnlockAt", UnlockLevel);
    }
    if (Player().League->IsLeagueLocked()) {
        return Refuse("ContractsMenu.Item.Collect.LeagueEnds", UnlockLevel);
    }
    CloseAllMenus();
    if (IsTutorialDue()) {
        // The tutorial takes over from here.
        GlobalMenus().OpenLeagueMenu();
    } else {
        ShowDestination(*request);
    }
    InvokeOnCompleteAction();
}

bool CGoToHandlerLeague::IsTutorialDue() const {
    const CPlayerDataProgressManager& progress = *Player().Progress;
    return CLeagueMenu::IsTutorialAllowed() &&
           (progress.IsLeagueTutorialAboutToStart() || progress.IsLeagueTutorialInProgress());
}

void CGoToHandlerLeague::ShowDestination(const CGoToLeague& request) {
    using Flag = CGoToLeague::EGoToFlag;
    if (request.GoTo == Flag::None) {
        return;
    }
    const bool isForShop = request.GoTo == Flag::ShopAllItems || request.GoTo == Flag::ShopEvolutionItems;
    auto& menu = *Ref(GlobalMenus().GetMenu<CLeagueMenu>(EGlobalMenuId::League));
    menu.DoNotPopUpPremium();
    GlobalMenus().OpenLeagueMenu(isForShop ? ELeagueMenuTab::Shop : ELeagueMenuTab::Rewards);
    if (isForShop) {
        menu.PointAtItemsInShop(request.EvolutionItem);
    } else if (request.GoTo == Flag::FreeDoubleReward) {
        menu.GoToFirstAd();
    } else if (request.GoTo == Flag::LeaguePassRewards) {
        menu.GoToFirstLeaguePassRewardReadyForClaim(request.LeaguePassRewards);
    } else if (!Player().League->IsPremiumEnabled()) {
        PointAtPass(request.OpenPassSource);
    }
}

void CGoToHandlerLeague::PointAtPass(EShowBuyEventPassTypeSource source) {
    GlobalMenus().OpenBuyPremiumLeaguePass(source, EShowBuyEventPassOriginSource::Rewards);
    Ref(GlobalMenus().GetMenu<CBuyTransportPassMenu>(EGlobalMenuId::LeaguePassBuyPremium))->PointAtExtraPremiumPass();
}

} // namespace tramvik
