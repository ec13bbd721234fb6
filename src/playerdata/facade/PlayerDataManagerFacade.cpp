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
    Profile = container.TryResolve<CPlayerDataProfileManager>();
    Progress = container.TryResolve<CPlayerDataProgressManager>();
    Currency = container.TryResolve<CPlayerDataCurrencyManager>();
    Materials = container.TryResolve<CPlayerDataMaterialsManager>();
    Vehicles = container.TryResolve<CPlayerDataVehiclesManager>();
    Contracts = container.TryResolve<CPlayerDataContractsManager>();
    Dispatchers = container.TryResolve<CPlayerDataDispatchersManager>();
    League = container.TryResolve<CPlayerDataLeagueManager>();
    LiveEvents = container.TryResolve<CPlayerDataLiveEventsManager>();
    Purchases = container.TryResolve<CPlayerDataPurchasesManager>();
    Store = container.TryResolve<CPlayerDataStoreManager>();
    PityGatcha = container.TryResolve<CPlayerDataPityGatchaManager>();
    LuckyWheel = container.TryResolve<CPlayerDataLuckyWheelManager>();
    WasteDumps = container.TryResolve<CPlayerDataWasteDumpsManager>();
    WasteContainers = container.TryResolve<CPlayerDataWasteContainersManager>();
    WeekendMiniEvents = container.TryResolve<CPlayerDataWeekendMiniEventManager>();
    Messages = container.TryResolve<CPlayerDataMessagesManager>();
    TradeCenter = container.TryResolve<CPlayerDataTradeCenterManager>();
    WelcomeRewards = container.TryResolve<CPlayerDataWelcomeRewardsManager>();
    DailyRewards = container.TryResolve<CPlayerDataDailyRewardsManager>();
    StandaloneMiniGames = container.TryResolve<CPlayerDataStandaloneMiniGamesManager>();
    City = container.TryResolve<CPlayerDataCityManager>();
    Factories = container.TryResolve<CPlayerDataFactoriesManager>();
    TransportPass = container.TryResolve<CPlayerDataTransportPassManager>();
    StoryProgression = container.TryResolve<CPlayerDataStoryProgressionManager>();
    Challenges = container.TryResolve<CPlayerDataChallengesManager>();
    Evolution = container.TryResolve<CPlayerDataEvolutionManager>();
    Hyperloop = container.TryResolve<CPlayerDataHyperloopManager>();
    LandForSale = container.TryResolve<CPlayerDataOwnedLandForSaleManager>();
    CargoTerminal = container.TryResolve<CPlayerDataCargoTerminalManager>();
    QueuedRewards = container.TryResolve<CPlayerDataQueuedRewardsManager>();
    Ads = container.TryResolve<CPlayerDataAdsManager>();
    CustomFlags = container.TryResolve<CPlayerDataCustomFlagsManager>();
    RefreshUser = container.TryResolve<CPlayerDataRefreshUserManager>();
    PlayerDataTimer = container.TryResolve<CPlayerDataTimer>();
    Offerwall = container.TryResolve<CPlayerDataOfferwallManager>();
}

} // namespace tramvik
