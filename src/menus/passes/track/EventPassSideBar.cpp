/*
 * Keeps the premium button and its note in step with the pass. Init and each SetActive(true) end
 * in Refresh, which first calls SetReward, a hook that does nothing here, and then sets both
 * objects. Derived bars can replace these steps and the purchase.
 */
#include "menus/passes/track/EventPassSideBar.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "menus/passes/adverts/PassAdverts.h"
#include "platform/canvas/controls/Button.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

void CEventPassSideBar::Construct(CMenuManagerGlobal& globalMenus) {
    globalMenuManager = globalMenus;
}

void CEventPassSideBar::Init(CPassRewardsAdapterBase& adapter) {
    // Stored before Refresh, which reads it at once, also in a derived class.
    rewardsAdapter = adapter;
    buyButton->OnClick.AddListener(Bind(this, &CEventPassSideBar::OnBuy));
    Refresh();
}

void CEventPassSideBar::SetActive(bool state) {
    if (state) {
        Refresh();
    }
}

void CEventPassSideBar::Refresh() {
    SetReward();
    const bool isPremium = rewardsAdapter->IsPremiumEnabled();
    buyButton->Object().SetActive(!isPremium);
    // The note needs both: no premium, and the end of the track reached. Buying premium hides it
    // together with the button.
    premiumNotification->SetActive(!isPremium && rewardsAdapter->HasReachedEnd());
}

const CRewardDataBase* CEventPassSideBar::GetReward() const {
    return CConfigStatic::Rewards().Find(passAdverts::HeadlineReward(*rewardsAdapter));
}

void CEventPassSideBar::OnBuy() {
    globalMenuManager->OpenBuyPremiumLiveEvent(EShowBuyEventPassTypeSource::LeftButton,
                                               EShowBuyEventPassOriginSource::Rewards);
}

} // namespace tramvik
