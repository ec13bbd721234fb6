#include "navigation/handlers/GoToHandlerTransportPass.h"

#include "config/passes/ConfigStaticTransportPass.h"
#include "menus/challenges/TransportPassMenuChallenges.h"
#include "menus/passes/buy/BuyTransportPassMenu.h"
#include "menus/passes/menu/TransportPassMenu.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

bool CGoToHandlerTransportPass::OffersPremium(ETransportPassFlag flag) const {
    return flag == ETransportPassFlag::BuyPremium && !Player().TransportPass->IsPremiumEnabled();
}

void CGoToHandlerTransportPass::Process(const RequestPtr& request) {
    if (!Player().TransportPass->TransportPassUnlocked()) {
        Refuse("Challenges.NotAvailable", CConfigStaticTransportPass::UnlockLevelTransportPass);
        return;
    }
    if (!GlobalMenus().IsMenuActive(EGlobalMenuId::TransportPassBuyPremium)) {
        OpenPass(request->Flag);
    }
    ExecuteRoutine(ShowDestination(request));
}

void CGoToHandlerTransportPass::OpenPass(ETransportPassFlag flag) {
    GlobalMenus().CloseMenuIfActive(EGlobalMenuId::Shop);
    if (!GlobalMenus().IsMenuActive(EGlobalMenuId::TransportPass)) {
        CloseAllMenus();
    }
    Ref(GlobalMenus().GetMenu<CTransportPassMenu>(EGlobalMenuId::TransportPass))
        ->ForcePopUpPremium(OffersPremium(flag));
    GlobalMenus().OpenTransportPass(flag == ETransportPassFlag::CompleteChallenge,
                                    flag == ETransportPassFlag::ClaimReward || flag == ETransportPassFlag::WatchAd);
}

Routine CGoToHandlerTransportPass::ShowDestination(RequestPtr request) {
    co_await WaitForOpening(EGlobalMenuId::TransportPass);
    // It asks for the menu of its premium as it opens, but not always.
    co_await WaitForOpening(EGlobalMenuId::TransportPassBuyPremium);
    const auto& pass = *Ref(GlobalMenus().GetMenu<CTransportPassMenu>(EGlobalMenuId::TransportPass));
    if (OffersPremium(request->Flag)) {
        if (GlobalMenus().IsMenuActive(EGlobalMenuId::TransportPassBuyPremium)) {
            Ref(GlobalMenus().GetMenu<CBuyTransportPassMenu>(EGlobalMenuId::TransportPassBuyPremium))
                ->PointAtAnyPremiumPass();
        }
    } else if (pass.IsActive() && request->Flag == ETransportPassFlag::ClaimReward) {
        pass.GetTabContent<CTransportPassRewardsContent>(CTransportPassMenu::RewardsTab)
            ->ShowGoToOnRewards(0, request->Rewards);
    } else if (pass.IsActive() && request->Flag == ETransportPassFlag::CompleteChallenge) {
        pass.GetTabContent<CTransportPassMenuChallenges>(CTransportPassMenu::ChallengesTab)
            ->ShowGoToOnAllDailyChallenges(0);
    }
    InvokeOnCompleteAction();
}

} // namespace tramvik
