#include "navigation/handlers/GoToHandlerStandaloneMiniGame.h"

#include "menus/negotiation/StandaloneMiniGamesMenu.h"
#include "menus/passes/buy/BuyTransportPassMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CStandaloneMiniGamesMenu& CGoToHandlerStandaloneMiniGame::Menu() const {
    return *Ref(GlobalMenus().GetMenu<CStandaloneMiniGamesMenu>(EGlobalMenuId::StandaloneMiniGame));
}

void CGoToHandlerStandaloneMiniGame::Process(const RequestPtr& request) {
    using Flag = CGoToStandaloneMiniGame::ESpecialFlag;
    if (!Player().StandaloneMiniGames->HasTimeLeft()) {
        return InvokeOnCompleteAction();
    }
    EnsureStandaloneMiniGameMenuIsOpened();
    if (request->Flag == Flag::MiniGame) {
        Menu().TryForceOpenTab(EStandaloneMiniGameTab::Gameplay);
    } else if (request->Flag == Flag::Pass) {
        Menu().TryForceOpenTab(EStandaloneMiniGameTab::Pass);
    } else if (request->Flag == Flag::BuyPremiumPass && CanShowBuyPremiumOffer()) {
        Ref(GlobalMenus().GetMenu<CBuyTransportPassMenu>(EGlobalMenuId::StandaloneMiniGamePassBuyPremium))
            ->PointAtAnyPremiumPass();
        Menu().SetForcePopUpPremium(true);
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerStandaloneMiniGame::EnsureStandaloneMiniGameMenuIsOpened() {
    GlobalMenus().CloseMenuIfActive(EGlobalMenuId::Shop);
    if (!Menu().IsActive()) {
        CloseAllMenus();
        GlobalMenus().OpenStandaloneMiniGameMenu();
    }
}

bool CGoToHandlerStandaloneMiniGame::CanShowBuyPremiumOffer() const {
    return !Player().StandaloneMiniGames->Pass.IsPremiumEnabled() &&
           !GlobalMenus().IsMenuActive(EGlobalMenuId::StandaloneMiniGamePassBuyPremium);
}

} // namespace tramvik
