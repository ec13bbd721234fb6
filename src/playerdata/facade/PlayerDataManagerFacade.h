#pragma once

#include "platform/base/Ref.h"
#include "platform/base/Trackable.h"

namespace tramvik {

class Container;
class CPlayerDataAdsManager;
class CPlayerDataCargoTerminalManager;
class CPlayerDataChallengesManager;
class CPlayerDataCityManager;
class CPlayerDataContractsManager;
class CPlayerDataCurrencyManager;
class CPlayerDataCustomFlagsManager;
class CPlayerDataDailyRewardsManager;
class CPlayerDataDispatchersManager;
class CPlayerDataEvolutionManager;
class CPlayerDataFactoriesManager;
class CPlayerDataHyperloopManager;
class CPlayerDataLeagueManager;
class CPlayerDataLiveEventsManager;
class CPlayerDataLuckyWheelManager;
class CPlayerDataMaterialsManager;
class CPlayerDataMessagesManager;
class CPlayerDataOfferwallManager;
class CPlayerDataOwnedLandForSaleManager;
class CPlayerDataPityGatchaManager;
class CPlayerDataProfileManager;
class CPlayerDataProgressManager;
class CPlayerDataPurchasesManager;
class CPlayerDataQueuedRewardsManager;
class CPlayerDataRefreshUserManager;
class CPlayerDataStandaloneMiniGamesManager;
class CPlayerDataStoreManager;
class CPlayerDataStoryProgressionManager;
class CPlayerDataTimer;
class CPlayerDataTradeCenterManager;
class CPlayerDataTransportPassManager;
class CPlayerDataVehiclesManager;
class CPlayerDataWasteContainersManager;
class CPlayerDataWasteDumpsManager;
class CPlayerDataWeekendMiniEventManager;
class CPlayerDataWelcomeRewardsManager;

/// Every manager of one connection, so that they and the menus can reach one another. It owns none of them.
class CPlayerDataManagerFacade final : public Trackable {
public:
    void Construct(Container& container);

    Ref<CPlayerDataProfileManager> Profile;
    Ref<CPlayerDataProgressManager> Progress;
    Ref<CPlayerDataCurrencyManager> Currency;
    Ref<CPlayerDataMaterialsManager> Materials;
    Ref<CPlayerDataVehiclesManager> Vehicles;
    Ref<CPlayerDataContractsManager> Contracts;
    Ref<CPlayerDataDispatchersManager> Dispatchers;
    Ref<CPlayerDataLeagueManager> League;
    Ref<CPlayerDataLiveEventsManager> LiveEvents;
    Ref<CPlayerDataPurchasesManager> Purchases;
    Ref<CPlayerDataStoreManager> Store;
    Ref<CPlayerDataPityGatchaManager> PityGatcha;
    Ref<CPlayerDataLuckyWheelManager> LuckyWheel;
    Ref<CPlayerDataWasteDumpsManager> WasteDumps;
    Ref<CPlayerDataWasteContainersManager> WasteContainers;
    Ref<CPlayerDataWeekendMiniEventManager> WeekendMiniEvents;
    Ref<CPlayerDataMessagesManager> Messages;
    Ref<CPlayerDataTradeCenterManager> TradeCenter;
    Ref<CPlayerDataWelcomeRewardsManager> WelcomeRewards;
    Ref<CPlayerDataDailyRewardsManager> DailyRewards;
    Ref<CPlayerDataStandaloneMiniGamesManager> StandaloneMiniGames;
    Ref<CPlayerDataCityManager> City;
    Ref<CPlayerDataFactoriesManager> Factories;
    Ref<CPlayerDataTransportPassManager> TransportPass;
    Ref<CPlayerDataStoryProgressionManager> StoryProgression;
    Ref<CPlayerDataChallengesManager> Challenges;
    Ref<CPlayerDataEvolutionManager> Evolution;
    Ref<CPlayerDataHyperloopManager> Hyperloop;
    Ref<CPlayerDataOwnedLandForSaleManager> LandForSale;
    Ref<CPlayerDataCargoTerminalManager> CargoTerminal;
    Ref<CPlayerDataQueuedRewardsManager> QueuedRewards;
    Ref<CPlayerDataAdsManager> Ads;
    Ref<CPlayerDataCustomFlagsManager> CustomFlags;
    Ref<CPlayerDataRefreshUserManager> RefreshUser;
    Ref<CPlayerDataTimer> PlayerDataTimer;
    Ref<CPlayerDataOfferwallManager> Offerwall;
};

} // namespace tramvik
