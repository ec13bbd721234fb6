#include "menus/passes/adverts/PassSidebarWithRewards.h"

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/rewards/RewardData.h"
#include "menus/passes/adverts/PassAdverts.h"
#include "platform/canvas/Image.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/widgets/effects/MultiImage.h"
#include "ui/widgets/lists/UiCarousel.h"

namespace tramvik {

void CPassSidebarWithRewards::SetReward() {
    if (const CRewardDataBase* reward = GetReward()) {
        icon->SetSprite(passAdverts::PictureOf(reward->rewardId));
    }
}

void CTransportPassSidebar::Init(CPassRewardsAdapterBase& adapter) {
    carousel->Init();
    CPassSidebarWithRewards::Init(adapter);
}

void CTransportPassSidebar::SetActive(bool state) {
    CPassSidebarWithRewards::SetActive(state);
    carousel->SetActive(state);
}

void CTransportPassSidebar::Refresh() {
    constexpr int PremiumPage = 0;
    CPassSidebarWithRewards::Refresh();
    carousel->HideContent(PremiumPage, rewardsAdapter->IsPremiumEnabled());
}

void CTransportPassSidebar::OnBuy() {
    globalMenuManager->OpenBuyTransportPass(EShowBuyEventPassTypeSource::LeftButton,
                                            EShowBuyEventPassOriginSource::Rewards);
}

void CLeaguePassSideBar::Construct(CPlayerDataLeagueManager& league) {
    leagueManager = league;
}

void CLeaguePassSideBar::Init(CPassRewardsAdapterBase& adapter) {
    bg->Init();
    CPassSidebarWithRewards::Init(adapter);
}

void CLeaguePassSideBar::Refresh() {
    CPassSidebarWithRewards::Refresh();
    bg->SetImage(CConfigStaticLeagues::GetIndexes(leagueManager->Pass().LeagueForGeneration).first);
}

void CLeaguePassSideBar::OnBuy() {
    globalMenuManager->OpenBuyPremiumLeaguePass(EShowBuyEventPassTypeSource::LeftButton,
                                                EShowBuyEventPassOriginSource::Rewards);
}

} // namespace tramvik
