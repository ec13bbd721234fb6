#include "navigation/handlers/GoToHandlerLiveEvent.h"

#include "core/connection/ConfigServer.h"
#include "menus/liveevent/BuyLiveEventMenu.h"
#include "menus/liveevent/LiveEventRewardsContent.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/challenges/MenuLiveEventChallenges.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

CMenuLiveEvent& CGoToHandlerLiveEvent::Menu() const {
    return *Ref(GlobalMenus().GetMenu<CMenuLiveEvent>(EGlobalMenuId::LiveEvent));
}

void CGoToHandlerLiveEvent::Process(const RequestPtr& request) {
    using Flag = CGoToLiveEvent::ESpecialFlag;
    // Its pass is on sale until its rewards are gone.
    const CPlayerDataLiveEventsManager& event = *Player().LiveEvents;
    const bool isAboutPass = request->Flag == Flag::BuyPremiumPass || request->Flag == Flag::BuyExtraPremiumPass;
    const bool isOnSale = isAboutPass && event.EventStartedAndIsUnlocked() && !event.IsExpired();
    if (!event.IsEventRunningAndUnlocked() && !isOnSale) {
        return InvokeOnCompleteAction();
    }
    const CPlayerDataProgressManager& progress = *Player().Progress;
    const bool isTutorialDue =
        !HasFlag(CConfigServer::Instance().ConnectionData.SkipTutorial, ESkipTutorial::MiniGame) &&
        (progress.IsLiveEventTutorialAboutToStart() || progress.IsLiveEventTutorialInProgress());
    EnsureLiveEventMenuIsOpened();
    if (isTutorialDue) {
        // It takes over from here.
        return InvokeOnCompleteAction();
    }
    if (request->Flag == Flag::ClaimReward) {
        Menu().TryForceOpenTab(EMenuLiveEventTab::Rewards);
    } else if (request->Flag == Flag::Challenges) {
        Menu().TryForceOpenTab(EMenuLiveEventTab::Challenges);
    }
    ExecuteRoutine(ShowDestination(request));
}

void CGoToHandlerLiveEvent::EnsureLiveEventMenuIsOpened() {
    GlobalMenus().CloseMenuIfActive(EGlobalMenuId::Shop);
    if (!Menu().IsActive()) {
        CloseAllMenus();
        Menu().DoNotPopUpPremium();
        GlobalMenus().OpenLiveEventMenu();
    }
}

Routine CGoToHandlerLiveEvent::ShowDestination(RequestPtr request) {
    using Flag = CGoToLiveEvent::ESpecialFlag;
    co_await WaitForOpening(EGlobalMenuId::LiveEvent);
    if (Menu().IsActive()) {
        switch (request->Flag) {
        case Flag::BuyPremiumPass:
        case Flag::BuyExtraPremiumPass:
            PointAtPass(*request);
            break;
        case Flag::Challenges:
            Menu()
                .GetTabContent<CMenuLiveEventChallenges>(ToUnderlying(EMenuLiveEventTab::Challenges))
                ->ShowGoToOnChallenges();
            break;
        case Flag::ClaimReward:
            Menu().GetRewardsTab().ShowGoToOnRewards(0, request->Rewards);
            break;
        default:
            break;
        }
    }
    InvokeOnCompleteAction();
}

void CGoToHandlerLiveEvent::PointAtPass(const CGoToLiveEvent& request) {
    // A promotion may outlive the purchase.
    if (Player().LiveEvents->IsAnyPremiumEnabled()) {
        return;
    }
    GlobalMenus().OpenBuyPremiumLiveEvent(request.OpenPassSource.value_or(EShowBuyEventPassTypeSource::LeftButton),
                                          Menu().GetActiveTabForAnalytics());
    auto& pass = *Ref(GlobalMenus().GetMenu<CBuyLiveEventMenu>(EGlobalMenuId::LiveEventBuyPremium));
    if (request.Flag == CGoToLiveEvent::ESpecialFlag::BuyExtraPremiumPass) {
        pass.PointAtExtraPremiumPass();
    } else {
        pass.PointAtAnyPremiumPass();
    }
}

} // namespace tramvik
