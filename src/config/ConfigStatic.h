/*
 * Gives the game one typed accessor for each configuration table, without pulling in the tables'
 * own headers. Callers get const references into a set that CConfigTables builds and owns. To add
 * a table, declare its class and accessor here, define the accessor in ConfigStatic.cpp and create
 * the table in CConfigTables::CreateAll. If that last step is left out, the code still compiles,
 * but the first read of the table throws.
 */
#pragma once

namespace tramvik {

// Forward declarations are enough for returning references, so a change in one table's header does
// not rebuild the users of the others. This list is alphabetical, unlike the accessors below,
// which follow the build order.
class CConfigStaticAds;
class CConfigStaticBattlePassBonus;
class CConfigStaticBoosters;
class CConfigStaticCargoTerminal;
class CConfigStaticCasualContract;
class CConfigStaticChallenges;
class CConfigStaticCity;
class CConfigStaticCityBuildings;
class CConfigStaticCityBuildingsLevel;
class CConfigStaticCityHall;
class CConfigStaticCityPollution;
class CConfigStaticContinent;
class CConfigStaticContractsPositions;
class CConfigStaticCustomers;
class CConfigStaticDailyBuildings;
class CConfigStaticDailyLoginRewards;
class CConfigStaticDailyRewards;
class CConfigStaticDispatchers;
class CConfigStaticFactories;
class CConfigStaticGame;
class CConfigStaticHeadquarters;
class CConfigStaticHyperloop;
class CConfigStaticLandForSale;
class CConfigStaticLeagueContract;
class CConfigStaticLeaguePass;
class CConfigStaticLeagues;
class CConfigStaticLiveEvents;
class CConfigStaticLuckyWheel;
class CConfigStaticMaterials;
class CConfigStaticMenuTriggers;
class CConfigStaticMerging;
class CConfigStaticProfile;
class CConfigStaticRegions;
class CConfigStaticRemoteAbTestingValues;
class CConfigStaticRewards;
class CConfigStaticScrew;
class CConfigStaticSpecialItem;
class CConfigStaticStandaloneMiniGames;
class CConfigStaticStoreSortiment;
class CConfigStaticStoryContract;
class CConfigStaticStoryProgression;
class CConfigStaticTradeCenter;
class CConfigStaticTransportPass;
class CConfigStaticValidation;
class CConfigStaticVehicle;
class CConfigStaticVehicleEvolution;
class CConfigStaticVehicleReliability;
class CConfigStaticVehicleUpgrades;
class CConfigStaticVipContract;
class CConfigStaticWasteContainer;
class CConfigStaticWasteDump;
class CConfigStaticWeekendMiniEvents;
class CConfigStaticWorldBuildings;

/// The root of the game-design data. The first read, from any thread, builds every table; none changes afterwards.
/// Include the header of the table that you read.
class CConfigStatic {
public:
    // There is nothing to instantiate: the class has only static accessors and holds no data
    // itself.
    CConfigStatic() = delete;

    // References from the finished set stay valid until the process ends, so callers may keep
    // them, or pointers to rows, without copying. That does not hold for a reference taken during
    // a build that then fails with an exception, because the tables made so far are destroyed with
    // it.
    static const CConfigStaticRemoteAbTestingValues& RemoteAbTestingValues();
    static const CConfigStaticBattlePassBonus& BattlePassBonuses();
    static const CConfigStaticGame& Game();
    static const CConfigStaticCustomers& Customers();
    static const CConfigStaticStoreSortiment& StoreSortiment();
    static const CConfigStaticRewards& Rewards();
    static const CConfigStaticProfile& Profile();
    static const CConfigStaticCity& City();
    static const CConfigStaticCityHall& CityHall();
    static const CConfigStaticTransportPass& TransportPass();
    static const CConfigStaticCityBuildingsLevel& CityBuildingsLevel();
    static const CConfigStaticLandForSale& LandForSale();
    // Calling an accessor costs a thread-local check and a slot look-up, not a search or a
    // rebuild, so there is little need to cache the result outside tight loops.
    static const CConfigStaticWorldBuildings& WorldBuildings();
    static const CConfigStaticMaterials& Materials();
    static const CConfigStaticCityBuildings& CityBuildings();
    static const CConfigStaticRegions& Regions();
    static const CConfigStaticVehicleUpgrades& VehicleUpgrades();
    // The accessor is plural but the class is CConfigStaticVehicle. Battle pass bonuses and the
    // story, casual, VIP and league contracts differ in the same way.
    static const CConfigStaticVehicle& Vehicles();
    static const CConfigStaticContractsPositions& ContractsPositions();
    static const CConfigStaticStoryContract& StoryContracts();
    static const CConfigStaticFactories& Factories();
    static const CConfigStaticDispatchers& Dispatchers();
    static const CConfigStaticAds& Ads();
    static const CConfigStaticLeaguePass& LeaguePass();
    static const CConfigStaticChallenges& Challenges();
    static const CConfigStaticScrew& Screw();
    static const CConfigStaticSpecialItem& SpecialItem();
    static const CConfigStaticCasualContract& CasualContracts();
    static const CConfigStaticDailyRewards& DailyRewards();
    static const CConfigStaticLuckyWheel& LuckyWheel();
    static const CConfigStaticVipContract& VipContracts();
    static const CConfigStaticWasteDump& WasteDump();
    static const CConfigStaticVehicleReliability& VehicleReliability();
    static const CConfigStaticStoryProgression& StoryProgression();
    static const CConfigStaticWasteContainer& WasteContainer();
    static const CConfigStaticMenuTriggers& MenuTriggers();
    static const CConfigStaticDailyBuildings& DailyBuildings();
    static const CConfigStaticHyperloop& Hyperloop();
    static const CConfigStaticValidation& Validation();
    static const CConfigStaticContinent& Continent();
    static const CConfigStaticHeadquarters& Headquarters();
    // The class is CConfigStaticCityPollution; the accessor leaves out the "City".
    static const CConfigStaticCityPollution& Pollution();
    static const CConfigStaticMerging& Merging();
    static const CConfigStaticVehicleEvolution& VehicleEvolution();
    static const CConfigStaticLeagues& Leagues();
    static const CConfigStaticLiveEvents& LiveEvents();
    static const CConfigStaticLeagueContract& LeagueContracts();
    static const CConfigStaticBoosters& Boosters();
    static const CConfigStaticWeekendMiniEvents& WeekendMiniEvents();
    static const CConfigStaticDailyLoginRewards& DailyLoginRewards();
    static const CConfigStaticTradeCenter& TradeCenter();
    static const CConfigStaticCargoTerminal& CargoTerminal();
    // The accessors can be called from several threads at once: while one thread builds the set,
    // the others wait for it to finish.
    static const CConfigStaticStandaloneMiniGames& StandaloneMiniGames();
};

} // namespace tramvik
