#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuIds.h"

#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "menus/leaderboard/LeaderboardRewardsMenu.h"
#include "menus/league/results/LeagueChangedDialog.h"
#include "menus/liveevent/MenuLiveEvent.h"
#include "menus/liveevent/boosters/MiniGameBoostersMenu.h"
#include "menus/mining/auto/AutoMiningMenu.h"
#include "menus/passes/buy/BuyTransportPassMenu.h"
#include "menus/passes/menu/TransportPassMenu.h"
#include "menus/playerdetail/LeaguePlayerDetailMenu.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/competition/CompetitionPlayerDto.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/PlayerDetailType.h"
#include "ui/widgets/tabs/TabMenuBase.h"

namespace tramvik {

void CMenuManagerGlobal::OpenTransportPass(bool goToChallenges, bool goToRewards) {
    using Menu = CTransportPassMenu;
    const bool isInTutorial =
        playerDataFacade->Progress->TutorialStateStateTransportPass() != ETutorialStateTransportPass::Done;
    const int tabIndex = goToChallenges || isInTutorial ? Menu::ChallengesTab
                         : goToRewards                  ? Menu::RewardsTab
                                                        : Menu::NoTab;
    if (tabIndex == Menu::ChallengesTab) {
        GetMenu<Menu>(EGlobalMenuId::TransportPass)->ForcePopUpPremium(false);
    }
    if (!IsMenuActive(EGlobalMenuId::TransportPass)) {
        OpenOnTab(EGlobalMenuId::TransportPass, ECurrent::Close, tabIndex);
    } else if (tabIndex != Menu::NoTab) {
        GetMenu<Menu>(EGlobalMenuId::TransportPass)->SwitchTab(tabIndex);
    }
}

void CMenuManagerGlobal::OpenBuyPremium(EGlobalMenuId id, EPassType pass, EShowBuyEventPassTypeSource typeSource,
                                        EShowBuyEventPassOriginSource originSource) {
    Open<CBuyTransportPassMenu>(id, ECurrent::Keep, Unowned([=](CBuyTransportPassMenu& menu) {
                                    menu.SetAnalyticsOpenSources(pass, typeSource, originSource);
                                }));
}

void CMenuManagerGlobal::OpenBuyTransportPass(EShowBuyEventPassTypeSource typeSource,
                                              EShowBuyEventPassOriginSource originSource) {
    OpenBuyPremium(EGlobalMenuId::TransportPassBuyPremium, EPassType::Transport, typeSource, originSource);
}

void CMenuManagerGlobal::OpenBuyPremiumLeaguePass(EShowBuyEventPassTypeSource typeSource,
                                                  EShowBuyEventPassOriginSource originSource) {
    OpenBuyPremium(EGlobalMenuId::LeaguePassBuyPremium, EPassType::League, typeSource, originSource);
}

void CMenuManagerGlobal::OpenBuyPremiumLiveEvent(EShowBuyEventPassTypeSource typeSource,
                                                 EShowBuyEventPassOriginSource originSource) {
    OpenBuyPremium(EGlobalMenuId::LiveEventBuyPremium, EPassType::LiveEvent, typeSource, originSource);
}

void CMenuManagerGlobal::OpenBuyStandaloneMiniGamePass(EShowBuyEventPassTypeSource typeSource,
                                                       EShowBuyEventPassOriginSource originSource) {
    OpenBuyPremium(EGlobalMenuId::StandaloneMiniGamePassBuyPremium, EPassType::StandaloneMiniGame, typeSource,
                   originSource);
}

void CMenuManagerGlobal::OpenWelcomeRewards() {
    Open(EGlobalMenuId::WelcomeRewards, ECurrent::Close);
}

void CMenuManagerGlobal::OpenLuckyWheel(Action<CMenuBase&> onOpen) {
    Open(EGlobalMenuId::LuckyWheel, ECurrent::Close, std::move(onOpen));
}

void CMenuManagerGlobal::OpenLeagueMenu(ELeagueMenuTab tab) {
    OpenOnTab(EGlobalMenuId::League, ECurrent::Close,
              tab == ELeagueMenuTab::None ? CTabMenuBase::NoTab : ToUnderlying(tab));
}

void CMenuManagerGlobal::OpenLeagueChangedDialog(ELeague oldLeague, ELeague newLeague) {
    Open<CLeagueChangedDialog>(
        EGlobalMenuId::LeagueChanged, ECurrent::Keep,
        Unowned([oldLeague, newLeague](CLeagueChangedDialog& menu) { menu.Set(oldLeague, newLeague); }));
}

void CMenuManagerGlobal::OpenLeagueExpiredDialog() {
    Open(EGlobalMenuId::LeagueExpired, ECurrent::Keep);
}

void CMenuManagerGlobal::OpenLeagueResults() {
    Open(EGlobalMenuId::LeagueResults, ECurrent::Keep);
}

void CMenuManagerGlobal::OpenPlayerDetail(const std::string& guid, const CCompetitionPlayerDetailDto& data,
                                          EPlayerDetailType type) {
    Open<CLeaguePlayerDetailMenu>(
        EGlobalMenuId::LeaguePlayerDetail, ECurrent::Keep,
        Unowned([guid, data, type](CLeaguePlayerDetailMenu& menu) { menu.Set(guid, data, type); }));
}

void CMenuManagerGlobal::OpenLeaguePlayerDetail(const std::string& guid, const CCompetitionPlayerDetailDto& data) {
    OpenPlayerDetail(guid, data, EPlayerDetailType::League);
}

void CMenuManagerGlobal::OpenLiveEventLeaderboardPlayerDetail(const std::string& guid,
                                                              const CCompetitionPlayerDetailDto& data) {
    OpenPlayerDetail(guid, data, EPlayerDetailType::LiveEvent);
}

void CMenuManagerGlobal::OpenWeekendEventLeaderboardPlayerDetail(const std::string& guid,
                                                                 const CCompetitionPlayerDetailDto& data) {
    OpenPlayerDetail(guid, data, EPlayerDetailType::WeekendMiniEvent);
}

void CMenuManagerGlobal::OpenStandaloneMiniGameLeaderboardPlayerDetail(const std::string& guid,
                                                                       const CCompetitionPlayerDetailDto& data) {
    OpenPlayerDetail(guid, data, EPlayerDetailType::StandaloneMiniGame);
}

void CMenuManagerGlobal::OpenLeaderboardRewards(EGlobalMenuId id, RectTransform& scaleTarget) {
    if (!IsMenuActive(id)) {
        Open<CLeaderboardRewardsMenu>(
            id, ECurrent::Keep,
            Unowned([target = Ref(scaleTarget)](CLeaderboardRewardsMenu& menu) { menu.SetScaleTarget(*target); }));
    }
}

void CMenuManagerGlobal::OpenWeekendEvent() {
    Open(EGlobalMenuId::WeekendMiniEvent, ECurrent::Close);
}

void CMenuManagerGlobal::OpenWeekendEventLeaderboardRewards(RectTransform& scaleTarget) {
    OpenLeaderboardRewards(EGlobalMenuId::WeekendLeaderboardRewards, scaleTarget);
}

void CMenuManagerGlobal::OpenLiveEventMenu(bool fromCityBuilding) {
    if (!IsMenuActiveOrInQueue(EGlobalMenuId::LiveEvent)) {
        GetMenu<CMenuLiveEvent>(EGlobalMenuId::LiveEvent)->Open(fromCityBuilding);
    }
}

void CMenuManagerGlobal::OpenLiveEventLeaderboardRewards(RectTransform& scaleTarget) {
    OpenLeaderboardRewards(EGlobalMenuId::LiveEventLeaderboardRewards, scaleTarget);
}

void CMenuManagerGlobal::OpenLiveEventMiniGameRewardsMenu() {
    const std::int64_t end = playerDataFacade->LiveEvents->EventEndTime();
    Open<CMenuTramvikBase>(EGlobalMenuId::LiveEventMiniGameRewards, ECurrent::Keep,
                           Unowned([end](CMenuTramvikBase& menu) { menu.ClosesAt(end); }));
}

void CMenuManagerGlobal::OpenMiniGameBoostersMenu(EMiniGame miniGame) {
    Open<CMiniGameBoostersMenu>(
        EGlobalMenuId::MiniGameBoosters, ECurrent::Keep,
        Unowned([miniGame](CMiniGameBoostersMenu& menu) { menu.SetMiniGameTemplate(miniGame); }));
}

void CMenuManagerGlobal::OpenAutoMiningMenu(Action<int> onStart) {
    Open<CAutoMiningMenu>(
        EGlobalMenuId::AutoMining, ECurrent::Keep,
        Unowned([onStart = std::move(onStart)](CAutoMiningMenu& menu) { menu.SetOnStartAutoMining(onStart); }));
}

void CMenuManagerGlobal::OpenStandaloneMiniGameMenu() {
    Open(EGlobalMenuId::StandaloneMiniGame, ECurrent::Close);
}

void CMenuManagerGlobal::OpenStandaloneMiniGameBoostersMenu() {
    Open(EGlobalMenuId::StandaloneMiniGameBoostersMenu, ECurrent::Keep);
}

void CMenuManagerGlobal::OpenStandaloneMiniGameEventLeaderboardRewards(RectTransform& scaleTarget) {
    OpenLeaderboardRewards(EGlobalMenuId::StandaloneMiniGameLeaderboardRewards, scaleTarget);
}

} // namespace tramvik
