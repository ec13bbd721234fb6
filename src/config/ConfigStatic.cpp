/*
 * Forwards each accessor to CConfigTables::Read, which finds the table by its type. The
 * definitions stand in the same order as the tables are built in CConfigTables::CreateAll, so a
 * table's constructor may call the accessors above its own line; calling its own or a later one
 * throws. Once the set is complete, the order no longer matters. The table types stay incomplete
 * here, because Read only casts a pointer and returns a reference, so no table header is needed.
 */
#include "config/ConfigStatic.h"

#include "config/ConfigTables.h"

namespace tramvik {

// clang-format off
const CConfigStaticRemoteAbTestingValues& CConfigStatic::RemoteAbTestingValues() { return CConfigTables::Read<CConfigStaticRemoteAbTestingValues>(); }
// The type given to Read must be exactly the one passed to Create. A base class or a similar type
// has a slot of its own, which stays empty, and reading it throws.
const CConfigStaticBattlePassBonus& CConfigStatic::BattlePassBonuses() { return CConfigTables::Read<CConfigStaticBattlePassBonus>(); }
const CConfigStaticGame& CConfigStatic::Game() { return CConfigTables::Read<CConfigStaticGame>(); }
const CConfigStaticCustomers& CConfigStatic::Customers() { return CConfigTables::Read<CConfigStaticCustomers>(); }
const CConfigStaticStoreSortiment& CConfigStatic::StoreSortiment() { return CConfigTables::Read<CConfigStaticStoreSortiment>(); }
const CConfigStaticRewards& CConfigStatic::Rewards() { return CConfigTables::Read<CConfigStaticRewards>(); }
const CConfigStaticProfile& CConfigStatic::Profile() { return CConfigTables::Read<CConfigStaticProfile>(); }
const CConfigStaticCity& CConfigStatic::City() { return CConfigTables::Read<CConfigStaticCity>(); }
const CConfigStaticCityHall& CConfigStatic::CityHall() { return CConfigTables::Read<CConfigStaticCityHall>(); }
const CConfigStaticTransportPass& CConfigStatic::TransportPass() { return CConfigTables::Read<CConfigStaticTransportPass>(); }
// Built before CityBuildings, so the constructor of that table may read the levels, but the
// constructor of this one can't read the buildings.
const CConfigStaticCityBuildingsLevel& CConfigStatic::CityBuildingsLevel() { return CConfigTables::Read<CConfigStaticCityBuildingsLevel>(); }
const CConfigStaticLandForSale& CConfigStatic::LandForSale() { return CConfigTables::Read<CConfigStaticLandForSale>(); }
// WorldTrafficPlan looks up the building of each site here and copes with a null result.
const CConfigStaticWorldBuildings& CConfigStatic::WorldBuildings() { return CConfigTables::Read<CConfigStaticWorldBuildings>(); }
// The only table whose constructor is handed another table: it receives the A/B testing values
// directly instead of asking for them through this root.
const CConfigStaticMaterials& CConfigStatic::Materials() { return CConfigTables::Read<CConfigStaticMaterials>(); }
const CConfigStaticCityBuildings& CConfigStatic::CityBuildings() { return CConfigTables::Read<CConfigStaticCityBuildings>(); }
const CConfigStaticRegions& CConfigStatic::Regions() { return CConfigTables::Read<CConfigStaticRegions>(); }
// Comes before Vehicles, so during the build the vehicle table can look up upgrades, but not the
// other way round.
const CConfigStaticVehicleUpgrades& CConfigStatic::VehicleUpgrades() { return CConfigTables::Read<CConfigStaticVehicleUpgrades>(); }
const CConfigStaticVehicle& CConfigStatic::Vehicles() { return CConfigTables::Read<CConfigStaticVehicle>(); }
const CConfigStaticContractsPositions& CConfigStatic::ContractsPositions() { return CConfigTables::Read<CConfigStaticContractsPositions>(); }
// Constructors of later tables, such as Factories, can already read this one, but its Initialize
// has not run by then. They must not count on anything that Initialize sets up.
const CConfigStaticStoryContract& CConfigStatic::StoryContracts() { return CConfigTables::Read<CConfigStaticStoryContract>(); }
const CConfigStaticFactories& CConfigStatic::Factories() { return CConfigTables::Read<CConfigStaticFactories>(); }
const CConfigStaticDispatchers& CConfigStatic::Dispatchers() { return CConfigTables::Read<CConfigStaticDispatchers>(); }
const CConfigStaticAds& CConfigStatic::Ads() { return CConfigTables::Read<CConfigStaticAds>(); }
// Built well before Leagues, so this table's constructor can't look up a league.
const CConfigStaticLeaguePass& CConfigStatic::LeaguePass() { return CConfigTables::Read<CConfigStaticLeaguePass>(); }
const CConfigStaticChallenges& CConfigStatic::Challenges() { return CConfigTables::Read<CConfigStaticChallenges>(); }
const CConfigStaticScrew& CConfigStatic::Screw() { return CConfigTables::Read<CConfigStaticScrew>(); }
const CConfigStaticSpecialItem& CConfigStatic::SpecialItem() { return CConfigTables::Read<CConfigStaticSpecialItem>(); }
const CConfigStaticCasualContract& CConfigStatic::CasualContracts() { return CConfigTables::Read<CConfigStaticCasualContract>(); }
// A different table from DailyLoginRewards, with its own type and slot.
const CConfigStaticDailyRewards& CConfigStatic::DailyRewards() { return CConfigTables::Read<CConfigStaticDailyRewards>(); }
const CConfigStaticLuckyWheel& CConfigStatic::LuckyWheel() { return CConfigTables::Read<CConfigStaticLuckyWheel>(); }
const CConfigStaticVipContract& CConfigStatic::VipContracts() { return CConfigTables::Read<CConfigStaticVipContract>(); }
const CConfigStaticWasteDump& CConfigStatic::WasteDump() { return CConfigTables::Read<CConfigStaticWasteDump>(); }
const CConfigStaticVehicleReliability& CConfigStatic::VehicleReliability() { return CConfigTables::Read<CConfigStaticVehicleReliability>(); }
const CConfigStaticStoryProgression& CConfigStatic::StoryProgression() { return CConfigTables::Read<CConfigStaticStoryProgression>(); }
const CConfigStaticWasteContainer& CConfigStatic::WasteContainer() { return CConfigTables::Read<CConfigStaticWasteContainer>(); }
const CConfigStaticMenuTriggers& CConfigStatic::MenuTriggers() { return CConfigTables::Read<CConfigStaticMenuTriggers>(); }
const CConfigStaticDailyBuildings& CConfigStatic::DailyBuildings() { return CConfigTables::Read<CConfigStaticDailyBuildings>(); }
const CConfigStaticHyperloop& CConfigStatic::Hyperloop() { return CConfigTables::Read<CConfigStaticHyperloop>(); }
// Stands in the middle of the build order: its constructor can read Regions or Vehicles, but
// Leagues and LiveEvents do not exist yet.
const CConfigStaticValidation& CConfigStatic::Validation() { return CConfigTables::Read<CConfigStaticValidation>(); }
const CConfigStaticContinent& CConfigStatic::Continent() { return CConfigTables::Read<CConfigStaticContinent>(); }
const CConfigStaticHeadquarters& CConfigStatic::Headquarters() { return CConfigTables::Read<CConfigStaticHeadquarters>(); }
const CConfigStaticCityPollution& CConfigStatic::Pollution() { return CConfigTables::Read<CConfigStaticCityPollution>(); }
const CConfigStaticMerging& CConfigStatic::Merging() { return CConfigTables::Read<CConfigStaticMerging>(); }
const CConfigStaticVehicleEvolution& CConfigStatic::VehicleEvolution() { return CConfigTables::Read<CConfigStaticVehicleEvolution>(); }
// Follows LeaguePass but precedes LeagueContracts, whose constructor may therefore read the
// leagues.
const CConfigStaticLeagues& CConfigStatic::Leagues() { return CConfigTables::Read<CConfigStaticLeagues>(); }
const CConfigStaticLiveEvents& CConfigStatic::LiveEvents() { return CConfigTables::Read<CConfigStaticLiveEvents>(); }
const CConfigStaticLeagueContract& CConfigStatic::LeagueContracts() { return CConfigTables::Read<CConfigStaticLeagueContract>(); }
const CConfigStaticBoosters& CConfigStatic::Boosters() { return CConfigTables::Read<CConfigStaticBoosters>(); }
const CConfigStaticWeekendMiniEvents& CConfigStatic::WeekendMiniEvents() { return CConfigTables::Read<CConfigStaticWeekendMiniEvents>(); }
const CConfigStaticDailyLoginRewards& CConfigStatic::DailyLoginRewards() { return CConfigTables::Read<CConfigStaticDailyLoginRewards>(); }
const CConfigStaticTradeCenter& CConfigStatic::TradeCenter() { return CConfigTables::Read<CConfigStaticTradeCenter>(); }
const CConfigStaticCargoTerminal& CConfigStatic::CargoTerminal() { return CConfigTables::Read<CConfigStaticCargoTerminal>(); }
// The last table to be built, so its constructor may read all the others. A table added after it
// must also be created after it in CreateAll to keep the two lists in step.
const CConfigStaticStandaloneMiniGames& CConfigStatic::StandaloneMiniGames() { return CConfigTables::Read<CConfigStaticStandaloneMiniGames>(); }
// clang-format on

} // namespace tramvik
