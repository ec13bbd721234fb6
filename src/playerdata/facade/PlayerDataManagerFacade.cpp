#include "playerdata/facade/PlayerDataManagerFacade.h"

#include "platform/di/Container.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/account/PlayerDataCustomFlagsManager.h"
#include "playerdata/account/PlayerDataPurchasesManager.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dailyrewards/PlayerDataDailyRewardsManager.h"
#include "playerdata/dailyrewards/PlayerDataPityGatchaManager.h"
#include "playerdata/dailyrewards/PlayerDataWelcomeRewardsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/model/PlayerDataTimer.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/tradecenter/PlayerDataTradeCenterManager.h"
#include "playerdata/vehicles/PlayerDataEvolutionManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"

namespace tramvik {

void CPlayerDataManagerFacade::Construct(Container& container) {
    Profile = container.Resolve<CPlayerDataProfileManager>();
    Progress = container.Resolve<CPlayerDataProgressManager>();
    Currency = container.Resolve<CPlayerDataCurrencyManager>();
    Materials = container.Resolve<CPlayerDataMaterialsManager>();
    Vehicles = container.Resolve<CPlayerDataVehiclesManager>();
    Contracts = container.Resolve<CPlayerDataContractsManager>();
    Dispatchers = container.Resolve<CPlayerDataDispatchersManager>();
    League = container.Resolve<CPlayerDataLeagueManager>();
    LiveEvents = container.Resolve<CPlayerDataLiveEventsManager>();
    Purchases = container.Resolve<CPlayerDataPurchasesManager>();
    Store = container.Resolve<CPlayerDataStoreManager>();
    PityGatcha = container.Resolve<CPlayerDataPityGatchaManager>();
    LuckyWheel = container.Resolve<CPlayerDataLuckyWheelManager>();
    WasteDumps = container.Resolve<CPlayerDataWasteDumpsManager>();
    WasteContainers = container.Resolve<CPlayerDataWasteContainersManager>();
    WeekendMiniEvents = container.Resolve<CPlayerDataWeekendMiniEventManager>();
    Messages = container.Resolve<CPlayerDataMessagesManager>();
    TradeCenter = container.Resolve<CPlayerDataTradeCenterManager>();
    WelcomeRewards = container.Resolve<CPlayerDataWelcomeRewardsManager>();
    DailyRewards = container.Resolve<CPlayerDataDailyRewardsManager>();
    StandaloneMiniGames = container.Resolve<CPlayerDataStandaloneMiniGamesManager>();
    City = container.Resolve<CPlayerDataCityManager>();
    Factories = container.Resolve<CPlayerDataFactoriesManager>();
    TransportPass = container.Resolve<CPlayerDataTransportPassManager>();
    StoryProgression = container.Resolve<CPlayerDataStoryProgressionManager>();
    Challenges = container.Resolve<CPlayerDataChallengesManager>();
    Evolution = container.Resolve<CPlayerDataEvolutionManager>();
    Hyperloop = container.Resolve<CPlayerDataHyperloopManager>();
    LandForSale = container.Resolve<CPlayerDataOwnedLandForSaleManager>();
    CargoTerminal = container.Resolve<CPlayerDataCargoTerminalManager>();
    QueuedRewards = container.Resolve<CPlayerDataQueuedRewardsManager>();
    Ads = container.Resolve<CPlayerDataAdsManager>();
    CustomFlags = container.Resolve<CPlayerDataCustomFlagsManager>();
    RefreshUser = container.Resolve<CPlayerDataRefreshUserManager>();
    PlayerDataTimer = container.Resolve<CPlayerDataTimer>();
    Offerwall = container.Resolve<CPlayerDataOfferwallManager>();
}

} // namespace tramvik
