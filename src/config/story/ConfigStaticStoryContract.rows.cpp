/*
 * Holds the story contract data as constexpr tables and copies it into the contracts map.
 * AddContracts creates one entry per row; AddFinalRewards, AddCameraSequences and AddFlags then
 * find those entries by id and fill in the parts that only some contracts have. The constructor
 * runs them in that order and adds the task rows between the camera steps and the flags. The
 * contract id is the only link between the tables, so an id used in a later table needs a row in
 * the first one.
 */
#include "config/story/ConfigStaticStoryContract.h"

#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"

namespace tramvik {

// Turns each row into a contract entry and takes the region from the contract's position. The
// positions table must therefore be ready before this class is constructed. Row order does not
// matter to the level queries, because Initialize regroups the contracts by region and unlock
// level: Region2_SolarPowerPlant with 40 stands above Region2_SmartFieldPart02 with 39. A new
// contract needs a row here, a row for its position in the positions table, and at least one task
// row, since GenerateStoryContract throws when it finds no task.
void CConfigStaticStoryContract::AddContracts() {
    using enum EStoryContract;
    using At = EContractPosition;
    using By = ECustomer;
    // Carries just the values that are typed in per contract. The region has no column because it
    // is looked up from the position, so the two cannot disagree. Its members are enums and an
    // int, which lets the whole table be constexpr; the richer contract type, with its lists of
    // tasks and camera steps, is built from the row in the loop below the table.
    struct SRow {
        // Serves twice: as the key in contracts and as the contract's own StoryContract field. The
        // reward, camera and flag tables and the task rows refer to a contract by this id alone,
        // so an id that is used there must have a row here. Give each id a single row, since the
        // map holds one entry per id.
        EStoryContract id;
        // Decides the contract's region at construction, and GenerateStoryContract later reads the
        // accepted transport from the same position. The name cannot be worked out from the
        // contract id: Region1_BuildBridgeRight sits at Region1_DamagedBridge and
        // Region1_BuildBridgeLeft at Region1_FixBrokenBridgePosition. Keep each position to one
        // contract, because GetStoryContractAt returns the first match and would hide a second
        // one.
        EContractPosition position;
        // Must have appeared by the contract's region, which is what ValidateCustomerRegion tests.
        // The Region1 rows accordingly use only Foreman, Naturalist, Scientist and Senator, whose
        // opening region is Region1. Merchant, Bob, AgentSmith and Showman open in Region2 and
        // occur from the Region2 rows on. The seven contractors are not story customers and have
        // no row in this table.
        ECustomer customer;
        // The level written for this contract alone, which may be lower than that of the contract
        // it waits for: Region2_Shipbuilding has 1 but waits for Region2_CrudeOilField, which has
        // 15. Initialize groups by GetUnlockLevel() and not by this number, so a query for
        // contracts up to some level must not be checked against this column by eye.
        int openLevel;
        // Stays None for a contract that waits for no other, as in the first row of each region.
        // Each contract named here stands in an earlier row of the same region, so a chain always
        // ends: Region1_IronOreMineFix waits for Region1_CoalForWaterPurifier, that for
        // Region1_BuildingInfrastructure01, and that for Region1_RoadClosed, which has None. Keep
        // this when adding rows; in a cycle, contracts would wait for each other. A row can name
        // one contract only.
        EStoryContract dependsOn = None;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // contract, position, customer, open level, the contract it waits for
        {Region1_RoadClosed,               At::Region1_Road,                             By::Foreman,    1},
        {Region1_BuildingInfrastructure01, At::Region1_BuildingInfrastructure01Position, By::Foreman,    1,  Region1_RoadClosed},
        {Region1_CoalForWaterPurifier,     At::Region1_WaterPurifier,                    By::Naturalist, 1,  Region1_BuildingInfrastructure01},
        {Region1_IronOreMineFix,           At::Region1_IronOreMine,                      By::Foreman,    1,  Region1_CoalForWaterPurifier},
        {Region1_BuildingInfrastructure02, At::Region1_BuildingInfrastructure02Position, By::Foreman,    1,  Region1_IronOreMineFix},
        {Region1_NPCCity,                  At::Region1_NPCCityPosition,                  By::Senator,    1,  Region1_BuildingInfrastructure02},
        {Region1_BuildingInfrastructure03, At::Region1_BuildingInfrastructure03Position, By::Foreman,    1,  Region1_BuildingInfrastructure02},
        {Region1_GiftFromForeman,          At::Region1_GiftFromForemanPosition,          By::Foreman,    1,  Region1_BuildingInfrastructure03},
        {Region1_BuildingInfrastructure04, At::Region1_BuildingInfrastructure04Position, By::Foreman,    1,  Region1_BuildingInfrastructure03},
        {Region1_RailroadTunnelLeft,       At::Region1_RailroadTunnelLeftPosition,       By::Foreman,    1,  Region1_BuildingInfrastructure04},
        {Region1_WaterPurifierUpgrade,     At::Region1_WaterPurifierUpgradePosition,     By::Naturalist, 1,  Region1_NPCCity},
        {Region1_BuildBridgeRight,         At::Region1_DamagedBridge,                    By::Foreman,    4,  Region1_NPCCity},
        {Region1_RightBridgeRailroad,      At::Region1_RightBridgeRailroadPosition,      By::Senator,    1,  Region1_BuildBridgeRight},
        {Region1_WaterPollution1,          At::Region1_WaterPollution1Position,          By::Naturalist, 1,  Region1_BuildBridgeRight},
        {Region1_NuclearPlantAccident,     At::Region1_NuclearPlantAccidentPosition,     By::Naturalist, 1,  Region1_RightBridgeRailroad},
        {Region1_WaterPollution3,          At::Region1_WaterPollution3Position,          By::Naturalist, 1,  Region1_NuclearPlantAccident},
        {Region1_BuildingInfrastructure05, At::Region1_BuildingInfrastructure05Position, By::Foreman,    1,  Region1_NuclearPlantAccident},
        {Region1_BuildingInfrastructure06, At::Region1_BuildingInfrastructure06Position, By::Foreman,    1,  Region1_BuildingInfrastructure05},
        {Region1_CompletionTransloading,   At::Region1_CasualTransloading,               By::Foreman,    1,  Region1_BuildingInfrastructure06},
        {Region1_TransloadingExtension,    At::Region1_TransloadingExtensionPosition,    By::Foreman,    1,  Region1_CompletionTransloading},
        {Region1_RadioTelescope,           At::Region1_RadioTelescopePosition,           By::Scientist,  1,  Region1_CompletionTransloading},
        {Region1_MotorcyclePub,            At::Region1_MotorcyclePubPosition,            By::Senator,    1,  Region1_RadioTelescope},
        {Region1_SpaceXRamp,               At::Region1_SpaceXRampPosition,               By::Scientist,  1,  Region1_CompletionTransloading},
        {Region1_UndergroundBase,          At::Region1_UndergroundBasePosition,          By::Senator,    1,  Region1_SpaceXRamp},
        {Region1_DoubleBridgeBottom,       At::Region1_DoubleBridgeBottomPosition,       By::Foreman,    1,  Region1_SpaceXRamp},
        {Region1_WaterPollution2,          At::Region1_WaterPollution2Position,          By::Scientist,  1,  Region1_SpaceXRamp},
        {Region1_LeftBridgeRailroad,       At::Region1_LeftBridgeRailroadPosition,       By::Foreman,    7,  Region1_RailroadTunnelLeft},
        {Region1_WaterPollution4,          At::Region1_WaterPolution4Position,           By::Naturalist, 7,  Region1_RailroadTunnelLeft},
        {Region1_BuildBridgeLeft,          At::Region1_FixBrokenBridgePosition,          By::Foreman,    7,  Region1_LeftBridgeRailroad},
        {Region1_NaturalistOrcinusOrca,    At::Region1_OrcinusOrca,                      By::Naturalist, 1,  Region1_BuildBridgeLeft},
        {Region1_Atomium,                  At::Region1_AtomiumPosition,                  By::Senator,    1,  Region1_BuildBridgeLeft},
        {Region1_CleanElectricity,         At::Region1_CleanElectricityPosition,         By::Naturalist, 1,  Region1_NaturalistOrcinusOrca},
        {Region1_StatueOfLiberty,          At::Region1_StatueOfLibertyPosition,          By::Senator,    1,  Region1_BuildBridgeLeft},
        {Region1_TunnelExcavation,         At::Region1_TunnelExcavationPosition,         By::Foreman,    11, Region1_SpaceXRamp},
        {Region1_MiniZoo,                  At::Region1_MiniZooPosition,                  By::Naturalist, 1,  Region1_TunnelExcavation},
        {Region1_GenericFactory,           At::Region1_CasualGenericFactoryPosition,     By::Foreman,    11, Region1_TunnelExcavation},
        {Region1_CompletionBusinessPark,   At::Region1_CasualBusinessPark,               By::Senator,    11, Region1_SpaceXRamp},
        {Region1_GiantCentrifuge,          At::Region1_GiantCentrifugePosition,          By::Scientist,  1,  Region1_CompletionBusinessPark},
        {Region1_SteelFactory,             At::Region1_SteelFactory,                     By::Foreman,    19},

        {Region2_CrudeOilField,            At::Region2_CrudeOilFieldPosition,            By::Foreman,    15},
        {Region2_BuildingInfrastructure01, At::Region2_BuildingInfrastructure01Position, By::Foreman,    15, Region2_CrudeOilField},
        {Region2_SulfurMine,               At::Region2_SulfurMinePosition,               By::Bob,        15, Region2_BuildingInfrastructure01},
        {Region2_Shipbuilding,             At::Region2_ShipbuildingPosition,             By::Merchant,   1,  Region2_CrudeOilField},
        {Region2_BuildingInfrastructure02, At::Region2_BuildingInfrastructure02Position, By::Foreman,    1,  Region2_Shipbuilding},
        {Region2_ParcelDepot,              At::Region2_VipParcelDepotPosition,           By::Merchant,   1,  Region2_BuildingInfrastructure02},
        {Region2_BuildingInfrastructure03, At::Region2_BuildingInfrastructure03Position, By::Foreman,    1,  Region2_SulfurMine},
        {Region2_SmartFieldPart01,         At::Region2_SmartFieldPart01Position,         By::Bob,        1,  Region2_BuildingInfrastructure03},
        {Region2_BuildingInfrastructure04, At::Region2_BuildingInfrastructure04Position, By::Foreman,    1,  Region2_BuildingInfrastructure03},
        {Region2_CargoAirport,             At::Region2_CasualCargoAirport,               By::Foreman,    1,  Region2_BuildingInfrastructure04},
        {Region2_BuildingInfrastructure05, At::Region2_BuildingInfrastructure05Position, By::Senator,    1,  Region2_BuildingInfrastructure04},
        {Region2_ShoppingCenter,           At::Region2_CasualShoppingCenter,             By::Merchant,   1,  Region2_BuildingInfrastructure05},
        {Region2_TopSecret,                At::Region2_TopSecretPosition,                By::AgentSmith, 20, Region2_BuildingInfrastructure05},
        {Region2_BuildingInfrastructure06, At::Region2_BuildingInfrastructure06Position, By::Foreman,    1,  Region2_TopSecret},
        {Region2_Area51,                   At::Region2_Area51Position,                   By::AgentSmith, 1,  Region2_BuildingInfrastructure06},
        {Region2_Bridge01,                 At::Region2_Bridge01Position,                 By::Foreman,    24, Region2_BuildingInfrastructure05},
        {Region2_BuildingInfrastructure07, At::Region2_BuildingInfrastructure07Position, By::Foreman,    1,  Region2_Bridge01},
        {Region2_BridgeReconstruction,     At::Region2_BridgeReconstructionPosition,     By::Senator,    1,  Region2_BuildingInfrastructure07},
        {Region2_BuildingInfrastructure08, At::Region2_BuildingInfrastructure08Position, By::Foreman,    1,  Region2_Bridge01},
        {Region2_RailwayBridge,            At::Region2_RailwayBridgePosition,            By::Foreman,    1,  Region2_BuildingInfrastructure08},
        {Region2_BuildingInfrastructure09, At::Region2_BuildingInfrastructure09Position, By::Foreman,    1,  Region2_BridgeReconstruction},
        {Region2_NPCCity,                  At::Region2_NPCCityPosition,                  By::Senator,    1,  Region2_BuildingInfrastructure09},
        {Region2_NFLStadium,               At::Region2_NFLStadiumPosition,               By::Showman,    1,  Region2_NPCCity},
        {Region2_OilRig,                   At::Region2_OilRigPosition,                   By::Foreman,    25, Region2_NPCCity},
        {Region2_Gym,                      At::Region2_GymPosition,                      By::Bob,        30, Region2_NFLStadium},
        {Region2_GenericFactory,           At::Region2_CasualGenFactory,                 By::Merchant,   31, Region2_BuildingInfrastructure08},
        {Region2_BuildingInfrastructure10, At::Region2_BuildingInfrastructure10Position, By::Foreman,    1,  Region2_BuildingInfrastructure08},
        {Region2_ThemeStudio,              At::Region2_ThemeStudioPosition,              By::Showman,    32, Region2_Gym},
        {Region2_Alcatraz,                 At::Region2_AlcatrazPosition,                 By::Senator,    33},
        {Region2_TranshipmentHub,          At::Region2_CasualTranshipmentHub,            By::Foreman,    35, Region2_BuildingInfrastructure10},
        {Region2_BaseballStadium,          At::Region2_BaseballStadiumPosition,          By::Showman,    37, Region2_OilRig},
        {Region2_BuildingInfrastructure11, At::Region2_BuildingInfrastructure11Position, By::Foreman,    1,  Region2_BaseballStadium},
        {Region2_BuildingInfrastructure12, At::Region2_BuildingInfrastructure12Position, By::Foreman,    1,  Region2_BuildingInfrastructure11},
        {Region2_SolarPowerPlant,          At::Region2_SolarPowerPlantPosition,          By::Senator,    40, Region2_BuildingInfrastructure12},
        {Region2_SmartFieldPart02,         At::Region2_SmartFieldPart02Position,         By::Naturalist, 39},
        {Region2_OilRigExplosion,          At::Region2_OilRigExplosionPosition,          By::Naturalist, 43, Region2_OilRig},
        {Region2_OasisCleaning,            At::Region2_OasisCleaningPosition,            By::Naturalist, 45, Region2_SolarPowerPlant},
        {Region2_Motorsport,               At::Region2_MotorsportPosition,               By::Showman,    47, Region2_SolarPowerPlant},
        {Region2_GoldenPyramid,            At::Region2_GoldenPyramidPosition,            By::Bob,        49, Region2_BuildingInfrastructure10},
        {Region2_BuildingInfrastructure13, At::Region2_BuildingInfrastructure13Position, By::Foreman,    47, Region2_BuildingInfrastructure02},
        {Region2_ChemicalsFactory,         At::Region2_ChemicalsFactoryPosition,         By::Foreman,    49, Region2_BuildingInfrastructure13},

        {Region3_LimestoneQuarry,        At::Region3_LimestoneQuarryPosition,              By::Foreman,    50},
        {Region3_Tunnel,                 At::Region3_TunnelPosition,                       By::Foreman,    1,  Region3_LimestoneQuarry},
        {Region3_SawMill,                At::Region3_SawMillPosition,                      By::Bob,        50, Region3_Tunnel},
        {Region3_DerailedTrain,          At::Region3_DerailedTrainPosition,                By::Bob,        1,  Region3_SawMill},
        {Region3_Airport,                At::Region3_CasualAirportPosition,                By::Merchant,   1,  Region3_SawMill},
        {Region3_RailwayViaduct,         At::Region3_RailwayViaductPosition,               By::Foreman,    52, Region3_Airport},
        {Region3_Challet,                At::Region3_VipChalletPosition,                   By::Senator,    1,  Region3_RailwayViaduct},
        {Region3_ObservationTower,       At::Region3_ObservationTowerPosition,             By::Showman,    1,  Region3_Challet},
        {Region3_GenericFactory,         At::Region3_CasualGenericFactoryPosition,         By::Foreman,    54},
        {Region3_Dam,                    At::Region3_DamPosition,                          By::Foreman,    55},
        {Region3_RoadBridgeLong,         At::Region3_RoadBridgeLongPosition,               By::Naturalist, 55},
        {Region3_RailwayHub,             At::Region3_CasualRailwayHubPosition,             By::Foreman,    58, Region3_RoadBridgeLong},
        {Region3_RailwayBridge,          At::Region3_RailwayBridgePosition,                By::Foreman,    1,  Region3_RailwayHub},
        {Region3_NpcCity,                At::Region3_NpcCityPosition,                      By::Senator,    60, Region3_RailwayBridge},
        {Region3_LiftingBridge,          At::Region3_LiftingBridgePosition,                By::Foreman,    61},
        {Region3_Roundabout,             At::Region3_RoundaboutPosition,                   By::Foreman,    63, Region3_RoadBridgeLong},
        {Region3_CableStation,           At::Region3_CableStationPosition,                 By::Foreman,    64, Region3_LiftingBridge},
        {Region3_ProductTestingFacility, At::Region3_CasualProductTestingFacilityPosition, By::Scientist,  65, Region3_Roundabout},
        {Region3_MountRushmore,          At::Region3_MountRushmorePosition,                By::Senator,    68, Region3_RailwayViaduct},
        {Region3_IdeaStore,              At::Region3_IdeaStorePosition,                    By::Merchant,   70, Region3_Roundabout},
        {Region3_SportCenter,            At::Region3_SportCenterPosition,                  By::Showman,    72, Region3_LiftingBridge},
        {Region3_RailwayBridgeWaterfall, At::Region3_RailwayBridgeWaterfallPosition,       By::Foreman,    72, Region3_Roundabout},
        {Region3_Rockslide,              At::Region3_RockslidePosition,                    By::Bob,        75, Region3_RailwayBridgeWaterfall},
        {Region3_Castle,                 At::Region3_CastlePosition,                       By::Senator,    78, Region3_Roundabout},
        {Region3_NewspaperCompany,       At::Region3_NewspaperCompanyPosition,             By::Senator,    80, Region3_Roundabout},
        {Region3_CafeRestaurant,         At::Region3_CafeRestaurantPosition,               By::Merchant,   84, Region3_LiftingBridge},
        {Region3_RoadBridgeShort,        At::Region3_RoadBridgeShortPosition,              By::Senator,    88, Region3_LiftingBridge},
        {Region3_WasteIncinerationPlant, At::Region3_WasteIncinerationPlantPosition,       By::Naturalist, 92, Region3_Roundabout},
        {Region3_LumberMill,             At::Region3_LumberMillPosition,                   By::Naturalist, 96},

        {Region4_BauxiteQuarry,        At::Region4_BauxiteQuarryPosition,        By::Foreman,    100},
        {Region4_LiftingRailwayBridge, At::Region4_LiftingRailwayBridgePosition, By::Foreman,    1,   Region4_BauxiteQuarry},
        {Region4_SeafoodFarm,          At::Region4_SeafoodFarmPosition,          By::Naturalist, 100, Region4_LiftingRailwayBridge},
        {Region4_RoadTunnel,           At::Region4_RoadTunnelPosition,           By::Foreman,    1,   Region4_SeafoodFarm},
        {Region4_GenericFactory,       At::Region4_CasualGenericFactoryPosition, By::Foreman,    1,   Region4_RoadTunnel},
        {Region4_Shipyard,             At::Region4_CasualShipyardPosition,       By::Foreman,    103, Region4_SeafoodFarm},
        {Region4_NpcCity,              At::Region4_NpcCityPosition,              By::Bob,        105, Region4_RoadTunnel},
        {Region4_AuctionHouse,         At::Region4_CasualAuctionPosition,        By::Merchant,   108, Region4_RoadTunnel},
        {Region4_WeatherStation,       At::Region4_WeatherStationPosition,       By::Foreman,    110},
        {Region4_Spa,                  At::Region4_VipSpaPosition,               By::Bob,        115, Region4_RoadTunnel},
        {Region4_ResearchCenter,       At::Region4_CasualResearchCenterPosition, By::Naturalist, 120, Region4_RoadTunnel},
        {Region4_PenguinHabitat,       At::Region4_PenguinHabitatPosition,       By::Naturalist, 125},
        {Region4_FishMarket,           At::Region4_FishMarketPosition,           By::Merchant,   130, Region4_LiftingRailwayBridge},
        {Region4_SkiResortPart01,      At::Region4_SkiResortPart01Position,      By::Bob,        135, Region4_RoadTunnel},
        {Region4_GeothermalPowerPlant, At::Region4_GeothermalPowerPlantPosition, By::Scientist,  140, Region4_LiftingRailwayBridge},
        {Region4_VikingMonumentPart01, At::Region4_VikingMonumentPart01Position, By::Senator,    145},
        {Region4_Lighthouse,           At::Region4_LighthousePosition,           By::Senator,    150},
        {Region4_VikingMonumentPart02, At::Region4_VikingMonumentPart02Position, By::Senator,    155, Region4_VikingMonumentPart01},
        {Region4_SkiResortPart02,      At::Region4_SkiResortPart02Position,      By::Bob,        160, Region4_RoadTunnel},
        {Region4_Snowman,              At::Region4_SnowmanPosition,              By::Bob,        165, Region4_LiftingRailwayBridge},
        {Region4_SnowKraken,           At::Region4_SnowKrakenPosition,           By::Showman,    170, Region4_RoadTunnel},
        {Region4_LandingPlatform,      At::Region4_LandingPlatformPosition,      By::Naturalist, 175},
        {Region4_SeedVault,            At::Region4_SeedVaultPosition,            By::Scientist,  180, Region4_LiftingRailwayBridge},
        {Region4_IceSkatingRink,       At::Region4_IceSkatingRinkPosition,       By::Merchant,   185, Region4_LiftingRailwayBridge},
        {Region4_AluminumFactory,      At::Region4_AluminumFactoryPosition,      By::Foreman,    190},

        {Region5_QuartzQuarry,             At::Region5_QuartzQuarryPosition,             By::Foreman,    200},
        {Region5_Aqueduct,                 At::Region5_AqueductPosition,                 By::Bob,        1,   Region5_QuartzQuarry},
        {Region5_SeedsFarm,                At::Region5_SeedsFarmPosition,                By::Naturalist, 200, Region5_Aqueduct},
        {Region5_LogisticCenter,           At::Region5_LogisticCenterPosition,           By::Foreman,    201, Region5_SeedsFarm},
        {Region5_IllegalWastedump,         At::Region5_IllegalWastedumpPosition,         By::Naturalist, 202, Region5_LogisticCenter},
        {Region5_OfficePark,               At::Region5_OfficeParkPosition,               By::Senator,    204, Region5_SeedsFarm},
        {Region5_NpcCity,                  At::Region5_NpcCityPosition,                  By::Senator,    205},
        {Region5_Factory01,                At::Region5_Factory01Position,                By::Foreman,    210},
        {Region5_Hotel,                    At::Region5_HotelPosition,                    By::Senator,    215},
        {Region5_Factory02,                At::Region5_Factory02Position,                By::Foreman,    220},
        {Region5_AirFilters,               At::Region5_AirFiltersPosition,               By::Naturalist, 225},
        {Region5_Observatory,              At::Region5_ObservatoryPosition,              By::Scientist,  230},
        {Region5_TarnRevitalisationPart01, At::Region5_TarnRevitalisationPart01Position, By::Naturalist, 235},
        {Region5_Brewery,                  At::Region5_BreweryPosition,                  By::Merchant,   240},
        {Region5_BotanicGarden,            At::Region5_BotanicGardenPosition,            By::Naturalist, 245},
        {Region5_TarnRevitalisationPart02, At::Region5_TarnRevitalisationPart02Position, By::Naturalist, 250},
        {Region5_WaterGiant,               At::Region5_WaterGiantPosition,               By::Showman,    255},
        {Region5_Cern,                     At::Region5_CernPosition,                     By::Scientist,  260},
        {Region5_FoodMarket,               At::Region5_FoodMarketPosition,               By::Merchant,   265},
        {Region5_GolfResort,               At::Region5_GolfResortPosition,               By::Showman,    270},
        {Region5_Palace,                   At::Region5_PalacePosition,                   By::Senator,    275},
        {Region5_RoadBridge,               At::Region5_RoadBridgePosition,               By::Foreman,    280},
        {Region5_SculpturePark,            At::Region5_SculptureParkPosition,            By::Showman,    285, Region5_RoadBridge},
        {Region5_GlassFactory,             At::Region5_GlassFactoryPosition,             By::Foreman,    290},

        {Region6_Bridge,            At::Region6_BridgePosition,                 By::Foreman,    300},
        {Region6_WheatFarm,         At::Region6_WheatFarmPosition,              By::Naturalist, 300, Region6_Bridge},
        {Region6_LivestockFarm,     At::Region6_LivestockFarmPosition,          By::Bob,        301, Region6_WheatFarm},
        {Region6_WholesaleStore,    At::Region6_CasualWholesaleStorePosition,   By::Bob,        302, Region6_WheatFarm},
        {Region6_HobbyMarket,       At::Region6_CasualHobbyMarketPosition,      By::Merchant,   303, Region6_Bridge},
        {Region6_NPCCity,           At::Region6_NPCCityPosition,                By::Senator,    305, Region6_LivestockFarm},
        {Region6_RoadBridge,        At::Region6_RoadBridgePosition,             By::Foreman,    310, Region6_Bridge},
        {Region6_GenericFactory01,  At::Region6_CasualGenericFactory01Position, By::Foreman,    315, Region6_RoadBridge},
        {Region6_CropCircles,       At::Region6_CropCirclesPosition,            By::AgentSmith, 320, Region6_Bridge},
        {Region6_PostOffice,        At::Region6_PostOfficePosition,             By::Merchant,   325, Region6_Bridge},
        {Region6_GenericFactory02,  At::Region6_CasualGenericFactory02Position, By::Foreman,    330},
        {Region6_Zoo,               At::Region6_ZooPosition,                    By::Naturalist, 335, Region6_RoadBridge},
        {Region6_Beach,             At::Region6_BeachPosition,                  By::Showman,    340},
        {Region6_FootballStadium,   At::Region6_FootballStadiumPosition,        By::Showman,    345, Region6_Bridge},
        {Region6_GasStation,        At::Region6_GasStationPosition,             By::Senator,    350, Region6_RoadBridge},
        {Region6_Velodrome,         At::Region6_VelodromePosition,              By::Bob,        355, Region6_Bridge},
        {Region6_Bakery,            At::Region6_BakeryPosition,                 By::Senator,    360, Region6_Bridge},
        {Region6_Circus,            At::Region6_CircusPosition,                 By::Scientist,  365, Region6_RoadBridge},
        {Region6_TidalPowerStation, At::Region6_TidalPowerStationPosition,      By::Scientist,  370},
        {Region6_HorseRacingTrack,  At::Region6_HorseRacingTrackPosition,       By::Showman,    375, Region6_Bridge},
        {Region6_Vineyard,          At::Region6_VineyardPosition,               By::Foreman,    380, Region6_RoadBridge},
        {Region6_GaulishVillage,    At::Region6_GaulishVillagePosition,         By::Senator,    385, Region6_Vineyard},
        {Region6_Mill,              At::Region6_MillPosition,                   By::Naturalist, 390, Region6_Bridge},

        {Region7_ClayMine,              At::Region7_ClayMinePosition,              By::Foreman,    400},
        {Region7_CottonField,           At::Region7_CottonFieldPosition,           By::Naturalist, 400, Region7_ClayMine},
        {Region7_GenericFactory,        At::Region7_CasualGenericFactoryPosition,  By::Foreman,    401, Region7_CottonField},
        {Region7_CustomerSupportCenter, At::Region7_CustomerSupportCenterPosition, By::Bob,        402, Region7_ClayMine},
        {Region7_MovieStudio,           At::Region7_CasualMovieStudioPosition,     By::Showman,    403, Region7_CottonField},
        {Region7_NPCCity,               At::Region7_NPCCityPosition,               By::Bob,        405, Region7_CottonField},
        {Region7_RiverClearing,         At::Region7_RiverClearingPosition,         By::Naturalist, 410},
        {Region7_TajMahal,              At::Region7_TajMahalPosition,              By::Senator,    415},
        {Region7_Festival,              At::Region7_CasualFestivalPosition,        By::Showman,    420},
        {Region7_CricketStadium,        At::Region7_CricketStadiumPosition,        By::Showman,    425},
        {Region7_University,            At::Region7_CasualUniversityPosition,      By::Bob,        430},
        {Region7_StatueOfUnity,         At::Region7_StatueOfUnityPosition,         By::Senator,    435},
        {Region7_RedFort,               At::Region7_RedFortPosition,               By::Showman,    440},
        {Region7_LotusTemple,           At::Region7_LotusTemplePosition,           By::Senator,    445},
        {Region7_YogaStudio,            At::Region7_YogaStudioPosition,            By::Showman,    450},
        {Region7_SpicesMarket,          At::Region7_SpicesMarketPosition,          By::Bob,        455},
        {Region7_CharDhamTemple,        At::Region7_CharDhamTemplePosition,        By::Senator,    460},
        {Region7_AkshardhamTemple,      At::Region7_AkshardhamTemplePosition,      By::Senator,    465},
        {Region7_MehrangarhFort,        At::Region7_MehrangarhFortPosition,        By::Senator,    470},
        {Region7_JagannathTemple,       At::Region7_JagannathTemplePosition,       By::Senator,    475},
        {Region7_Safari,                At::Region7_SafariPosition,                By::Naturalist, 480},
        {Region7_LargestBirdSculpture,  At::Region7_LargestBirdSculpturePosition,  By::Senator,    485},
        {Region7_TextileFactory,        At::Region7_TextileFactoryPosition,        By::Foreman,    490},

        {Region8_LithiumBrineMine,     At::Region8_LithiumBrineMinePosition,     By::Foreman,    500},
        {Region8_PerformingArtsCenter, At::Region8_PerformingArtsCenter,         By::Showman,    500, Region8_LithiumBrineMine},
        {Region8_ChineseVillage,       At::Region8_ChineseVillagePosition,       By::Merchant,   501, Region8_PerformingArtsCenter},
        {Region8_ShanghaiMuseum,       At::Region8_CasualShanghaiMuseumPosition, By::Naturalist, 502},
        {Region8_YuGarden,             At::Region8_YuGardenPosition,             By::Naturalist, 503},
        {Region8_PandaBreeding,        At::Region8_CasualPandaBasePosition,      By::Naturalist, 505},
        {Region8_NPCCity,              At::Region8_NPCCityPosition,              By::Merchant,   510},
        {Region8_TeaPlantation,        At::Region8_TeaPlantationPosition,        By::Naturalist, 515},
        {Region8_ArmyBase,             At::Region8_CasualArmyBasePosition,       By::Scientist,  520},
        {Region8_Terracotta,           At::Region8_TerracottaArmyPosition,       By::Senator,    525},
        {Region8_ForbiddenCity,        At::Region8_ForbiddenCityPosition,        By::Senator,    530},
        {Region8_GenericFarm,          At::Region8_CasualGenericFarmPosition,    By::Naturalist, 535},
        {Region8_GreatWallStart,       At::Region8_GreatWallStartPosition,       By::Foreman,    540},
        {Region8_GreatWallEnd,         At::Region8_GreatWallEndPosition,         By::Foreman,    545},
        {Region8_LonghuaTemple,        At::Region8_LonghuaTemplePosition,        By::Foreman,    550},
        {Region8_SummerPalace,         At::Region8_SummerPalacePosition,         By::Foreman,    555},
        {Region8_GiantBudha,           At::Region8_GiantBudhaPosition,           By::Showman,    560},
        {Region8_SkyEye,               At::Region8_SkyEyePosition,               By::Scientist,  565},
        {Region8_TiananmenSquare,      At::Region8_TiananmenSquarePosition,      By::Senator,    570},
        {Region8_PotalaPalace,         At::Region8_PotalaPalacePosition,         By::Showman,    575},
        {Region8_TempleOfHeaven,       At::Region8_TempleOfHeavenPosition,       By::Bob,        580},
        {Region8_RiceTerrace,          At::Region8_RiceTerracesPosition,         By::Naturalist, 585},
        {Region8_LithiumFactory,       At::Region8_LithiumFactoryPosition,       By::Foreman,    590},

        {Region9_TungstenOreMine,          At::Region9_TungstenOreMinePosition,         By::Foreman,    600},
        {Region9_HimejiCastle,             At::Region9_HimejiCastlePosition,            By::Senator,    600, Region9_TungstenOreMine},
        {Region9_HotSpring,                At::Region9_CasualHotSpringPosition,         By::Bob,        601},
        {Region9_ShirakawaGoVillage,       At::Region9_VipShirakawaGoVillagePosition,   By::Senator,    602},
        {Region9_NuclearPowerPlant,        At::Region9_CasualNuclearPowerPlantPosition, By::Scientist,  603},
        {Region9_NPCCity,                  At::Region9_NPCCityPosition,                 By::Scientist,  605},
        {Region9_SushiRestaurant,          At::Region9_SushiRestaurantPosition,         By::Bob,        610},
        {Region9_SegaBuilding,             At::Region9_SegaBuildingPosition,            By::Showman,    615},
        {Region9_Akihabara,                At::Region9_CasualAkihabaraPosition,         By::Bob,        620},
        {Region9_KinkakuJi,                At::Region9_KinkakuJiPosition,               By::Senator,    625},
        {Region9_JapaneseZenGarden,        At::Region9_JapaneseZenGardenPosition,       By::Naturalist, 630},
        {Region9_RoboticsResearchFacility, At::Region9_CasualRoboticsResearchFacility,  By::Scientist,  635},
        {Region9_SumoRyogokuKokugikan,     At::Region9_SumoRyogokuKokugikanPosition,    By::Showman,    640},
        {Region9_KarateDojo,               At::Region9_KarateDojoPosition,              By::Showman,    645},
        {Region9_MatsumotoCastle,          At::Region9_MatsumotoCastlePosition,         By::Naturalist, 650},
        {Region9_NinjaCastle,              At::Region9_NinjaCastlePosition,             By::Foreman,    655},
        {Region9_SuzukuCircuit,            At::Region9_SuzukuCircuitPosition,           By::Showman,    660},
        {Region9_YamahaCarFactory,         At::Region9_YamahaCarFactoryPosition,        By::Foreman,    665},
        {Region9_FushimiInariShrine,       At::Region9_FushimiInariShrinePosition,      By::Foreman,    670},
        {Region9_NaraDeerPark,             At::Region9_NaraDeerParkPosition,            By::Naturalist, 675},
        {Region9_MountKoyaMonastery,       At::Region9_MountKoyaMonasteryPosition,      By::Naturalist, 680},
        {Region9_FisheryWarehouse,         At::Region9_FisheryWarehousePosition,        By::Bob,        685},
        {Region9_TungstenFactory,          At::Region9_TungstenFactoryPosition,         By::Foreman,    690},
    };
    // clang-format on
    const auto& positions = CConfigStatic::ContractsPositions();
    // Dependencies are stored as ids and not looked up here, so the loop would work even if a
    // contract came before the one it waits for. As an example, the Region3_Tunnel row becomes an
    // entry with the customer Foreman, open level 1, a dependency on Region3_LimestoneQuarry, and
    // whatever region the positions table gives for Region3_TunnelPosition.
    for (const SRow& row : rows) {
        // The position lookup is dereferenced at once, so each position in the rows must have an
        // entry in the positions table. The initializers must stay in the order in which the
        // contract type declares its members, as C++ requires of designated initializers. Members
        // that are not named here, such as tasks, final reward, camera steps and flags, start from
        // their defaults; the later steps of the constructor fill them for the contracts that need
        // them.
        const Contract contract{
            .StoryContract = row.id,
            .Position = row.position,
            .Customer = row.customer,
            .OpenLevel = row.openLevel,
            .Region = positions.GetContractPosition(row.position)->Region,
            .DependsOnContract = row.dependsOn,
        };
        // From here on contracts.At finds the entry, which the remaining steps of the constructor
        // depend on. The key and the StoryContract field come from the same column, so a contract
        // reached by iteration names the id it would be found under. The local object ends with
        // each round, so later changes have to go through the map entry.
        contracts.Add(row.id, contract);
    }
}

// Gives some contracts a final reward, which is either a world building or a vehicle. Both loops
// assign the whole FinalReward, so a contract listed in both tables would keep just the vehicle,
// because that loop runs second; no contract is listed twice. A contract in neither table stays
// without a reward, and GetFinalReward then returns null. Building rows exist for all nine
// regions, vehicle rows for Region1 to Region5 with one each.
void CConfigStaticStoryContract::AddFinalRewards() {
    using enum EStoryContract;
    // clang-format off
    static constexpr CConfigStaticStoryContractFinalReward buildings[] = {
        // contract, kept off the contract card, world building
        {Region1_RoadClosed,       true,  EWorldBuildingId::CoalMine},
        {Region1_IronOreMineFix,   true,  EWorldBuildingId::IronOreMine},
        {Region1_SteelFactory,     false, EWorldBuildingId::SteelFactory},
        {Region2_CrudeOilField,    true,  EWorldBuildingId::CrudeOilField},
        {Region2_SulfurMine,       true,  EWorldBuildingId::SulfurMine},
        {Region2_ChemicalsFactory, false, EWorldBuildingId::ChemicalFactory},
        {Region3_LimestoneQuarry,  true,  EWorldBuildingId::LimestoneQuarry},
        {Region3_SawMill,          true,  EWorldBuildingId::SawMill},
        {Region3_LumberMill,       false, EWorldBuildingId::LumberMill},
        {Region4_BauxiteQuarry,    true,  EWorldBuildingId::BauxiteQuarry},
        {Region4_SeafoodFarm,      true,  EWorldBuildingId::SeafoodFarm},
        {Region4_AluminumFactory,  false, EWorldBuildingId::AluminumFactory},
        {Region5_QuartzQuarry,     true,  EWorldBuildingId::QuartzQuarry},
        {Region5_SeedsFarm,        true,  EWorldBuildingId::SeedsFarm},
        {Region5_GlassFactory,     false, EWorldBuildingId::GlassFactory},
        {Region6_WheatFarm,        true,  EWorldBuildingId::WheatFarm},
        {Region6_LivestockFarm,    true,  EWorldBuildingId::LivestockFarm},
        {Region6_Mill,             false, EWorldBuildingId::FlourMill},
        {Region7_ClayMine,         true,  EWorldBuildingId::ClayMine},
        {Region7_CottonField,      true,  EWorldBuildingId::CottonFarm},
        {Region7_TextileFactory,   false, EWorldBuildingId::TextileFactory},
        {Region8_LithiumBrineMine, true,  EWorldBuildingId::LithiumBrineMine},
        {Region8_LithiumFactory,   false, EWorldBuildingId::PureLithiumFactory},
        {Region9_TungstenOreMine,  true,  EWorldBuildingId::TungstenOreMine},
        {Region9_TungstenFactory,  false, EWorldBuildingId::TungstenFactory},
    };
    // clang-format on
    for (const auto& reward : buildings) {
        // The rows already have the reward's own type, so the whole row is copied, the contract id
        // included. Nine rows carry false, one per region, and each belongs to the last contract
        // of its region, such as Region1_SteelFactory; the other sixteen carry true. Each building
        // occurs once, which lets GetStoryContractWithFinalRewardAsWorldBuilding lead back to one
        // contract: SulfurMine gives Region2_SulfurMine. A second row with the same building would
        // be hidden by the first match.
        contracts.At(reward.StoryContract).FinalReward = reward;
    }

    // clang-format off
    static constexpr std::pair<EStoryContract, EVehicleId> vehicles[] = {
        {Region1_GiftFromForeman,  EVehicleId::DakotaDC3},
        {Region2_Shipbuilding,     EVehicleId::LochFyne},
        {Region3_DerailedTrain,    EVehicleId::LittleJoe},
        {Region4_RoadTunnel,       EVehicleId::BulldogGranite},
        {Region5_IllegalWastedump, EVehicleId::Aircopter117},
    };
    // clang-format on
    for (const auto& [contract, vehicle] : vehicles) {
        // Sets the contract id and the vehicle and leaves the reward's other members at their
        // defaults. The id is repeated inside the reward because GetAllFinalRewards hands out
        // rewards without the contracts they hang on, so a reader can tell the owner only from
        // this field. A new vehicle reward needs one more pair in the table and a contract that
        // has no building row.
        contracts.At(contract).FinalReward = {.StoryContract = contract, .VehicleId = vehicle};
    }
}

// Fills the intro and outro steps of contracts from two tables and then sets the fog for three of
// them. Steps are appended, so several rows for one contract become its steps in row order, and
// running this twice would double each sequence. The two row types differ because intros have a
// title but no choice of camera point, while outros have a point but no title column. Contracts
// without a row keep empty lists, which ValidateCameraEffects accepts, since it has no step to
// look at.
void CConfigStaticStoryContract::AddCameraSequences() {
    using enum EStoryContract;
    using Move = ECameraEffect;
    using Point = ECameraEffectPosition;

    // A plain row that can live in a constexpr table. CCameraEffectData holds its title in a
    // std::string, so the table uses this lighter type and the loop below converts it. The camera
    // point has no column because the loop sets point A for each intro; an intro from another
    // point would need a new column here and a change in that loop.
    struct SIntroRow {
        // Must be an id that AddContracts has added, since the loop reaches the contract through
        // contracts.At. Each contract occurs once in the table, so an intro is a single step; a
        // second row for the same contract would add a second step after the first. Many contracts
        // have no intro, among them all of Region9.
        EStoryContract contract;
        // For a camera that stands still, use Nothing, as Region1_NuclearPlantAccident and all the
        // Region6 rows do. None means that no effect was set: it is the default of
        // CCameraEffectData, and ValidateCameraEffects logs the contract when it finds it in a
        // step.
        Move effect;
        // Becomes the step's Duration. The values run from 3.0 to 5.5, and 3.0 is the usual one.
        // The time matters for a still camera too, because it is how long the step and its title
        // last: Region6_CropCircles holds the view for 3.5 seconds, half a second longer than the
        // other Region6 intros.
        float seconds;
        // Becomes the step's Speed. It follows the seconds and has the same type, so the compiler
        // accepts the two in the wrong order: a row meant as 3.0 seconds at speed 2.0 would turn
        // into 2.0 seconds at speed 3.0. The intros use speeds from 0.5 to 4.0, with the highest
        // on the two RightLinear bridge rows of Region1.
        float speed;
        // A translation key and not the title text. It is written out in each row because it does
        // not follow from the contract id: Region2_NPCCity and Region3_NpcCity share one key, as
        // do three of the WaterPollution contracts, so a new text under a shared key changes
        // several intros at once. The pointer must not be null, because the loop builds a
        // std::string from it.
        const char* titleKey;
    };
    // clang-format off
    static constexpr SIntroRow intros[] = {
        // contract, effect, seconds, speed, title
        {Region1_CoalForWaterPurifier,   Move::ZoomIn,      3.0f, 2.0f, "CameraIntro.Region1.CoalForWaterPurifier"},
        {Region1_GiftFromForeman,        Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region1.GiftFromForeman"},
        {Region1_WaterPurifierUpgrade,   Move::ZoomIn,      3.0f, 2.0f, "CameraIntro.Region1.WaterPurifierUpgrade"},
        {Region1_BuildBridgeRight,       Move::RightLinear, 4.5f, 4.0f, "CameraIntro.Region1.BuildBridgeRight"},
        {Region1_WaterPollution1,        Move::ZoomIn,      3.0f, 2.0f, "CameraIntro.Region1.WaterPollution"},
        {Region1_NuclearPlantAccident,   Move::Nothing,     5.5f, 2.0f, ""},
        {Region1_WaterPollution3,        Move::ZoomIn,      3.0f, 2.0f, "CameraIntro.Region1.WaterPollution"},
        {Region1_CompletionTransloading, Move::ZoomIn,      3.0f, 2.0f, "CameraIntro.Region1.Transloading"},
        {Region1_WaterPollution2,        Move::ZoomIn,      3.0f, 2.0f, "CameraIntro.Region1.WaterPollution"},
        {Region1_BuildBridgeLeft,        Move::RightLinear, 4.5f, 4.0f, "CameraIntro.Region1.BuildBridgeLeft"},
        {Region1_NaturalistOrcinusOrca,  Move::ZoomIn,      4.0f, 1.5f, "CameraIntro.Region1.OrcinusOrca"},
        {Region1_CompletionBusinessPark, Move::ZoomIn,      3.0f, 2.0f, "CameraIntro.Region1.BusinnesPark"},
        {Region1_SteelFactory,           Move::ZoomIn,      3.0f, 2.0f, "CameraIntro.Region1.SteelFactory"},

        {Region2_CrudeOilField,    Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.CrudeOilField"},
        {Region2_SulfurMine,       Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.SulfurMine"},
        {Region2_Shipbuilding,     Move::RightLinear, 3.0f, 0.5f, "CameraIntro.Region2.Shipbuilding"},
        {Region2_ParcelDepot,      Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.ParcelDepot"},
        {Region2_CargoAirport,     Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.CargoAirport"},
        {Region2_ShoppingCenter,   Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.ShoppingCenter"},
        {Region2_TopSecret,        Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.TopSecret"},
        {Region2_NPCCity,          Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.NpcCity"},
        {Region2_GenericFactory,   Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.GenericFactory"},
        {Region2_Alcatraz,         Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.Alcatraz"},
        {Region2_TranshipmentHub,  Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.TransshipmentHub"},
        {Region2_OilRigExplosion,  Move::ZoomIn,      4.0f, 1.0f, "CameraIntro.Region2.OilPlatformAccident"},
        {Region2_GoldenPyramid,    Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.GoldenPyramid"},
        {Region2_ChemicalsFactory, Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.ChemicalFactory"},

        {Region3_LimestoneQuarry, Move::ZoomIn,      3.0f, 0.5f, "CameraIntro.Region3.LimestoneQuarry"},
        {Region3_SawMill,         Move::ZoomIn,      3.0f, 0.5f, "CameraIntro.Region3.SawMill"},
        {Region3_DerailedTrain,   Move::RightLinear, 3.0f, 2.0f, "CameraIntro.Region3.DerailedTrain"},
        {Region3_Airport,         Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region3.Airport"},
        {Region3_Challet,         Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region3.Chalet"},
        {Region3_GenericFactory,  Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.GenericFactory"},
        {Region3_RailwayHub,      Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region3.RailwayHub"},
        {Region3_NpcCity,         Move::ZoomIn,      3.0f, 1.0f, "CameraIntro.Region2.NpcCity"},
        {Region3_Rockslide,       Move::ZoomIn,      4.0f, 1.0f, ""},
        {Region3_LumberMill,      Move::ZoomIn,      3.0f, 0.5f, "CameraIntro.Region3.LumberMill"},

        {Region4_BauxiteQuarry,   Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region4.BauxiteQuarry"},
        {Region4_SeafoodFarm,     Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region4.SeafoodFarm"},
        {Region4_RoadTunnel,      Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region4.CarCrashAccident"},
        {Region4_GenericFactory,  Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region2.GenericFactory"},
        {Region4_Shipyard,        Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region4.Shipyard"},
        {Region4_NpcCity,         Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region4.NpcCity"},
        {Region4_AuctionHouse,    Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region3.AuctionHouse"},
        {Region4_Spa,             Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region4.SpaResort"},
        {Region4_ResearchCenter,  Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region4.ResearchCenter"},
        {Region4_AluminumFactory, Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region4.AluminumFactory"},

        {Region5_QuartzQuarry,             Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.QuartzQuarry"},
        {Region5_SeedsFarm,                Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.SeedsFarm"},
        {Region5_LogisticCenter,           Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.LogisticCenter"},
        {Region5_IllegalWastedump,         Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.IllegalWasteDump"},
        {Region5_OfficePark,               Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.OfficePark"},
        {Region5_NpcCity,                  Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.NpcCity"},
        {Region5_Factory01,                Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.Factory01"},
        {Region5_Hotel,                    Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.Hotel"},
        {Region5_Factory02,                Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.Factory02"},
        {Region5_TarnRevitalisationPart01, Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.TarnRevitalisationPart01"},
        {Region5_GlassFactory,             Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region5.GlassFactory"},

        {Region6_WheatFarm,      Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region6.WheatFarm"},
        {Region6_LivestockFarm,  Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region6.LivestockFarm"},
        {Region6_WholesaleStore, Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region6.WholesaleStore"},
        {Region6_HobbyMarket,    Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region6.HobbyMarket"},
        {Region6_NPCCity,        Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region6.NpcCity"},
        {Region6_CropCircles,    Move::Nothing, 3.5f, 1.0f, "CameraIntro.Region6.CropField"},
        {Region6_PostOffice,     Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region6.PostOffice"},
        {Region6_Mill,           Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region6.Mill"},

        {Region7_ClayMine,              Move::ZoomIn,  3.0f, 1.0f, "CameraIntro.Region7.ClayQuarry"},
        {Region7_CottonField,           Move::ZoomIn,  3.0f, 1.0f, "CameraIntro.Region7.CottonField"},
        {Region7_GenericFactory,        Move::ZoomIn,  3.0f, 1.0f, "CameraIntro.Region7.GenericFactory"},
        {Region7_CustomerSupportCenter, Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region7.CustomerSupportCenter"},
        {Region7_MovieStudio,           Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region7.MovieStudio"},
        {Region7_NPCCity,               Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region7.NpcCity"},
        {Region7_Festival,              Move::Nothing, 3.0f, 1.0f, "CameraIntro.Region7.Festival"},
        {Region7_University,            Move::ZoomIn,  3.0f, 1.0f, "CameraIntro.Region7.University"},
        {Region7_TextileFactory,        Move::ZoomIn,  3.0f, 1.0f, "CameraIntro.Region7.TextileFactory"},

        {Region8_LithiumBrineMine, Move::ZoomIn, 5.0f, 0.5f, "CameraIntro.Region8.LithiumBrineMine"},
        {Region8_ChineseVillage,   Move::ZoomIn, 5.0f, 0.5f, "CameraIntro.Region8.ChineseVillage"},
        {Region8_ShanghaiMuseum,   Move::ZoomIn, 5.0f, 0.5f, "CameraIntro.Region8.ShanghaiMuseum"},
        {Region8_PandaBreeding,    Move::ZoomIn, 5.0f, 0.5f, "CameraIntro.Region8.PandaBase"},
        {Region8_NPCCity,          Move::ZoomIn, 5.0f, 0.5f, "CameraIntro.Region8.NpcCity"},
        {Region8_ArmyBase,         Move::ZoomIn, 5.0f, 0.5f, "CameraIntro.Region8.ArmyBase"},
        {Region8_GenericFarm,      Move::ZoomIn, 5.0f, 0.5f, "CameraIntro.Region8.GenericFarm"},
        {Region8_LithiumFactory,   Move::ZoomIn, 3.0f, 0.5f, "CameraIntro.Region8.LithiumFactory"},
    };
    // clang-format on
    for (const SIntroRow& row : intros) {
        // The step is initialised by position, in the member order of CCameraEffectData: effect,
        // point, duration, speed, title key. Reordering those members means changing this line and
        // the one for the outros. The Region1_BuildBridgeRight row, for example, becomes a
        // RightLinear step at point A that lasts 4.5 seconds at speed 4.0 with its own title key.
        // The key is copied into the step's own string.
        contracts.At(row.contract)
            .CameraIntroEffects.push_back({row.effect, Point::A, row.seconds, row.speed, row.titleKey});
    }

    // Like SIntroRow, but with a camera point and without a title column. The point comes before
    // the effect here, while CCameraEffectData declares the effect first, so the loop below has to
    // swap the two. Check the column order before copying a row from the intro table, where the
    // effect directly follows the contract.
    struct SOutroRow {
        // May repeat, and then the rows form one sequence in table order. Region1_GiftFromForeman
        // has a ZoomOut step at B and a Nothing step at C, 4.5 seconds each and 9 seconds
        // together. Region1_SpaceXRamp has 3.0 seconds at A and 4.5 at B, which makes 7.5. Rows of
        // other contracts in between would not disturb a sequence, but swapping two rows of one
        // contract reverses its steps.
        EStoryContract contract;
        // One of the camera points of the contract's site. A sequence need not begin at A:
        // Region1_NaturalistOrcinusOrca uses C alone and Region2_Shipbuilding B alone. Each step
        // names its own point, so a contract with two steps can move from one to the other, as
        // Region1_GiftFromForeman does from B to C. ValidateCameraEffects looks at the effect
        // only, so the point has to be checked by whoever adds the row.
        Point point;
        // As in the intros, Nothing is a full step that holds the camera still for its duration.
        // It closes both two-step sequences and is the whole outro of Region1_GiantCentrifuge.
        // None stays reserved for a step without an effect, and ValidateCameraEffects reports it
        // for outros just as it does for intros.
        Move effect;
        // The duration of this one step and not of the whole outro, so a contract's outro lasts as
        // long as the sum over its rows. The values run from 3.0 to 9.0; the longest single step
        // is the ZoomIn of Region1_UndergroundBase, which pairs its 9.0 seconds with a speed of
        // 0.5.
        float seconds;
        // Passed on unchanged for each effect, Nothing included, so a row always needs a number
        // here. The values reach from 0.5 to 9.0, the highest being the ZoomOut of
        // Region1_GiftFromForeman. As in SIntroRow, this float stands next to the seconds, and a
        // swap of the two would compile without complaint.
        float speed;
    };
    // clang-format off
    static constexpr SOutroRow outros[] = {
        // contract, camera point, effect, seconds, speed
        {Region1_NPCCity,               Point::A, Move::RightLinear, 6.0f, 2.0f},
        {Region1_GiftFromForeman,       Point::B, Move::ZoomOut,     4.5f, 9.0f},
        {Region1_GiftFromForeman,       Point::C, Move::Nothing,     4.5f, 3.0f},
        {Region1_SpaceXRamp,            Point::A, Move::ZoomIn,      3.0f, 1.0f},
        {Region1_SpaceXRamp,            Point::B, Move::Nothing,     4.5f, 1.0f},
        {Region1_UndergroundBase,       Point::A, Move::ZoomIn,      9.0f, 0.5f},
        {Region1_NaturalistOrcinusOrca, Point::C, Move::ZoomIn,      5.0f, 0.5f},
        {Region1_StatueOfLiberty,       Point::A, Move::ZoomIn,      4.0f, 1.0f},
        {Region1_GiantCentrifuge,       Point::A, Move::Nothing,     6.0f, 0.5f},
        {Region2_Shipbuilding,          Point::B, Move::RightLinear, 5.0f, 0.5f},
    };
    // clang-format on
    for (const SOutroRow& row : outros) {
        // Puts the effect before the point, as CCameraEffectData expects, although the row has
        // them the other way round. The Region1_NPCCity row, with point A and RightLinear, becomes
        // a RightLinear step at A that lasts 6.0 seconds at speed 2.0. The step goes to the end of
        // CameraOutroEffects, which keeps the steps of one contract in table order and leaves its
        // intro list untouched.
        contracts.At(row.contract).CameraOutroEffects.push_back({row.effect, row.point, row.seconds, row.speed, ""});
    }

    // Fog belongs to the contract and not to a single step, so this one pair serves both the intro
    // and the two outro steps of Region1_GiftFromForeman. The first number is the start distance
    // and the second the end distance, here 200 and 250. Keep the start below the end, as all
    // three pairs do with a gap of 50.
    contracts.At(Region1_GiftFromForeman).CameraEffectFog = {200.0f, 250.0f};
    // Region1_SpaceXRamp has no intro row, so these distances go with its two outro steps alone.
    // The band starts at 150 and ends at 200, which is 50 nearer than for Region1_GiftFromForeman.
    // Like the other two lines, this one replaces both distances together.
    contracts.At(Region1_SpaceXRamp).CameraEffectFog = {150.0f, 200.0f};
    // The nearest of the three bands, from 100 to 150, for a contract with a ZoomIn in its intro
    // and another in its outro. A contract that is not named in these three lines keeps the fog
    // value its type starts with, even when it has camera steps, as Region1_UndergroundBase does.
    contracts.At(Region1_NaturalistOrcinusOrca).CameraEffectFog = {100.0f, 150.0f};
}

// Sets the exceptions that concern only a few contracts: two flags from two lists, and a tutorial
// state for one task. The lists are independent, so a contract may stand in both, as
// Region1_GiftFromForeman, Region1_WaterPollution3 and Region1_WaterPollution4 do. This step has
// to run after AddTasks, because its last line writes to a task; the two loops need only the
// entries from AddContracts.
void CConfigStaticStoryContract::AddFlags() {
    using enum EStoryContract;
    // Lists the exceptions, so a contract that is left out keeps the value HasMaterialAnimation
    // starts with. The four WaterPollution contracts of Region1 are all here, and
    // Region2_Shipbuilding is the only entry from outside Region1. The order of the ids has no
    // effect, and a repeated id would just set the same value again.
    static constexpr EStoryContract withoutMaterialAnimation[] = {
        Region1_CoalForWaterPurifier, Region1_GiftFromForeman, Region1_WaterPurifierUpgrade,
        Region1_WaterPollution1,      Region1_WaterPollution3, Region1_SpaceXRamp,
        Region1_WaterPollution2,      Region1_WaterPollution4, Region2_Shipbuilding,
    };
    // Each id must already be in contracts, which holds because the constructor calls AddContracts
    // before this method. An id that is added to the enum but has no contract row must not be put
    // in this list.
    for (const EStoryContract contract : withoutMaterialAnimation) {
        // Clears the flag for the whole contract, so it holds for each of its tasks. A single task
        // cannot be exempted through this list, since the flag lives on the contract and the task
        // rows are not consulted.
        contracts.At(contract).HasMaterialAnimation = false;
    }

    // A separate list from the one above, although both start from Region1 contracts. Of the
    // WaterPollution contracts only 3 and 4 are here, while the first list has all four, so the
    // lists must not be merged. Region2_BuildingInfrastructure08 is the one entry from Region2.
    static constexpr EStoryContract withoutPrediction[] = {
        Region1_BuildingInfrastructure01, Region1_GiftFromForeman,
        Region1_RightBridgeRailroad,      Region1_WaterPollution3,
        Region1_BuildingInfrastructure06, Region1_CompletionTransloading,
        Region1_TransloadingExtension,    Region1_LeftBridgeRailroad,
        Region1_WaterPollution4,          Region1_Atomium,
        Region2_BuildingInfrastructure08,
    };
    // Works like the loop above but sets a flag instead of clearing one. The two loops write
    // different members, so their order does not matter, and the three contracts that occur in
    // both lists end up with both changes.
    for (const EStoryContract contract : withoutPrediction) {
        // The member is phrased as a negative, so true switches something off for the contract.
        // Being listed means true here, whereas in the list above it means false; keep this in
        // mind when moving an id from one list to the other.
        contracts.At(contract).NoPredictionStory = true;
    }

    // Needs the task rows to be in place: front() on an empty list is undefined behaviour, so
    // AddFlags must stay after the AddTasks calls, and this contract must keep at least one task
    // row. AddTasks leaves the requirement unset, so GetTutorialStateShowingStoryTask returns
    // MaterialClaimed for the first task of this contract and None for its later ones. The state
    // belongs to whichever task comes first, so a new row placed before it would take the state
    // over.
    contracts.At(Region1_CoalForWaterPurifier).Tasks.front().TutorialStateRequirement = ETutorialState::MaterialClaimed;
}

} // namespace tramvik
