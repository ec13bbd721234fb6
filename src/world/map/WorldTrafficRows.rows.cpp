/*
 * Holds the constant tables from which the traffic plan learns which stories open the bridges,
 * where further homes lie, and where passing traffic starts and ends. Each `All` returns a span
 * over a static array, so the rows last as long as the program and a caller may keep the span. The
 * rows name a region or a site but no continent: `WorldTrafficPlan` looks that up in the layout
 * and takes the rows of the continent it is building. Branches, airstrips and passing traffic's
 * places enter the plan in the order of their rows.
 */
#include "world/map/WorldTrafficRows.h"

namespace tramvik {

// The column is counted within the region, and `StoryOfLink` turns it into a plan x that has to
// equal a link's exactly. A row whose column has no link therefore changes nothing, and a link
// without a row requires no story. If two rows named the same link, the first would count. Road
// and railway are separate: at column 7 of Region4 the road rung is open from the start, while the
// rail rung requires `Region4_LiftingRailwayBridge`, from which `BridgeSuppliedBy` also derives
// its scenery. The end links of a continent are open, so they don't belong here.
std::span<const SStoryLink> SStoryLink::All() {
    using enum EStoryContract;
    // clang-format off
    static constexpr SStoryLink rows[] = {
        // region       column road                      rail
        {ERegion::Region1, 8, Region1_BuildBridgeRight,     Region1_RightBridgeRailroad},
        {ERegion::Region2, 8, Region2_BridgeReconstruction, Region2_RailwayBridge},
        {ERegion::Region3, 5, Region3_LiftingBridge,        Region3_RailwayBridge},
        {ERegion::Region4, 7, None,                         Region4_LiftingRailwayBridge},
        {ERegion::Region5, 6, Region5_RoadBridge,           None},
        {ERegion::Region6, 4, Region6_Bridge,               None},
    };
    // clang-format on
    return rows;
}

// Columns are counted from the region's western edge, and `AddBranch` adds half a column, so a
// whole number means the middle of a column: 3 lies 3.5 column widths from the edge, and 2.35 lies
// 2.85. Road, rail and air rows need a world row with a corridor beside it, and sea rows one with
// a waterway. An air row becomes a cramped airstrip instead of a branch. Road and rail rows may
// share a place, as at 2.35 in Region1, because `WayZ` sets them apart. Homes on the separate
// stretches of sea are not listed here; they come from `SeaStretches`.
std::span<const SBranchSite> SBranchSite::All() {
    using enum ERegion;
    using enum EWorldRow;
    using Kind = ETransportType;
    // clang-format off
    static constexpr SBranchSite rows[] = {
        // kind, region, column, row
        {Kind::Road, Region1, 2.35f, Inland},
        {Kind::Road, Region1, 8.3f,  Inland},
        {Kind::Road, Region2, 3,     SouthBank},
        {Kind::Road, Region2, 2,     Inland},
        {Kind::Road, Region6, 0,     Inland},
        {Kind::Rail, Region1, 2.35f, Inland},
        {Kind::Rail, Region2, 3,     SouthBank},
        {Kind::Rail, Region2, 2,     Inland},
        {Kind::Sea,  Region1, 3.1f,  SouthBank},
        {Kind::Sea,  Region1, 5.5f,  SouthBank},
        {Kind::Sea,  Region1, 9.5f,  SouthBank},
        {Kind::Sea,  Region2, 3,     SouthBank},
        {Kind::Sea,  Region4, 3,     Coast},
        {Kind::Sea,  Region8, 3,     SouthBank},
        {Kind::Air,  Region1, 1.75f, Inland},
        {Kind::Air,  Region1, 9,     Inland},
        {Kind::Air,  Region1, 15,    Coast},
    };
    // clang-format on
    return rows;
}

// Several positions may use one site and then share its roadside, as the two idea stores do. A
// site can also appear with different uses: `Region2_MotorsportExit` is disabled by the region
// after its own, while `Region2_MotorsportParkingLot`, at the same site, requires the story built
// there. For `OnceBuilt`, a story of the site's region must have that site as its position;
// otherwise `EnviroPlaceOf` finds no contract and the place has no requirement. The region comes
// from the site and not from the position's name, so moving a row to a site elsewhere also changes
// which region disables it.
std::span<const SEnviroSite> SEnviroSite::All() {
    using enum ETrafficEnviroPosition;
    using enum EUse;
    using At = EContractPosition;
    // clang-format off
    static constexpr SEnviroSite rows[] = {
        // position                        site                                               use
        {Region1_City,                     At::Region1_PlayerCity,                            Always},
        {Region1_ChemicalPlant,            At::Region1_ChemicalPlant,                         Always},
        {Region1_TunnelExit,               At::Region1_RailroadTunnelLeftPosition,            Always},
        {Region1_TransloadingExit,         At::Region1_CasualTransloading,                    Always},
        {Region1_SpaceXExit,               At::Region1_SpaceXRampPosition,                    Always},
        {Region1_EastExit,                 At::Region1_GiantCentrifugePosition,               UntilNextRegion},
        {Region1_AtomiumExit,              At::Region1_AtomiumPosition,                       Always},
        {Region2_ParcelDepotExit,          At::Region2_VipParcelDepotPosition,                Always},
        {Region2_MotorsportExit,           At::Region2_MotorsportPosition,                    UntilNextRegion},
        {Region2_TunnelExit,               At::Region2_BuildingInfrastructure06Position,      Always},
        {Region2_City,                     At::Region2_NPCCityPosition,                       Always},
        {Region2_Gym,                      At::Region2_GymPosition,                           OnceBuilt},
        {Region2_MotorsportParkingLot,     At::Region2_MotorsportPosition,                    OnceBuilt},
        {Region2_BaseballStadium,          At::Region2_BaseballStadiumPosition,               OnceBuilt},
        {Region2_NFLStadium,               At::Region2_NFLStadiumPosition,                    OnceBuilt},
        {Region2_ShoppingCenter,           At::Region2_CasualShoppingCenter,                  OnceBuilt},
        {Region3_City,                     At::Region3_NpcCityPosition,                       Always},
        {Region3_GenericFactory,           At::Region3_CasualGenericFactoryPosition,          OnceBuilt},
        {Region3_SportCenter,              At::Region3_SportCenterPosition,                   OnceBuilt},
        {Region3_CableStation,             At::Region3_CableStationPosition,                  OnceBuilt},
        {Region3_CafeRestaurant,           At::Region3_CafeRestaurantPosition,                OnceBuilt},
        {Region3_NewspaperCompany,         At::Region3_NewspaperCompanyPosition,              OnceBuilt},
        {Region3_IdeaStore01,              At::Region3_IdeaStorePosition,                     OnceBuilt},
        {Region3_IdeaStore02,              At::Region3_IdeaStorePosition,                     OnceBuilt},
        {Region3_WasterIncinerationPlant,  At::Region3_WasteIncinerationPlantPosition,        OnceBuilt},
        {Region3_ProductTestingFacility,   At::Region3_CasualProductTestingFacilityPosition,  OnceBuilt},
        {Region3_WIPExit,                  At::Region3_WasteIncinerationPlantPosition,        Always},
        {Region3_NewspaperExit,            At::Region3_NewspaperCompanyPosition,              Always},
        {Region3_NorthTunnelExit,          At::Region3_TunnelPosition,                        Always},
        {Region4_City,                     At::Region4_PlayerCity,                            Always},
        {Region4_GenFactory,               At::Region4_CasualGenericFactoryPosition,          OnceBuilt},
        {Region4_AuctionHouse,             At::Region4_CasualAuctionPosition,                 OnceBuilt},
        {Region4_NpcCity,                  At::Region4_NpcCityPosition,                       Always},
        {Region4_ResearchCenter,           At::Region4_CasualResearchCenterPosition,          OnceBuilt},
        {Region4_SkiResort,                At::Region4_SkiResortPart01Position,               OnceBuilt},
        {Region4_Kraken,                   At::Region4_SnowKrakenPosition,                    OnceBuilt},
        {Region4_SouthExit,                At::Region4_AluminumFactoryPosition,               UntilNextRegion},
        {Region5_City,                     At::Region5_NpcCityPosition,                       Always},
        {Region5_ExitSouth,                At::Region5_GlassFactoryPosition,                  UntilNextRegion},
        {Region5_Observatory,              At::Region5_ObservatoryPosition,                   OnceBuilt},
        {Region5_WaterGiant,               At::Region5_WaterGiantPosition,                    OnceBuilt},
        {Region5_Hotel,                    At::Region5_HotelPosition,                         OnceBuilt},
        {Region5_OfficePark,               At::Region5_OfficeParkPosition,                    OnceBuilt},
        {Region5_GolfResort,               At::Region5_GolfResortPosition,                    OnceBuilt},
        {Region6_City,                     At::Region6_NPCCityPosition,                       Always},
        {Region6_Mill,                     At::Region6_MillPosition,                          OnceBuilt},
        {Region6_LivestockFarm,            At::Region6_LivestockFarmPosition,                 OnceBuilt},
        {Region6_Zoo,                      At::Region6_ZooPosition,                           OnceBuilt},
        {Region6_Circus,                   At::Region6_CircusPosition,                        OnceBuilt},
        {Region6_GasStation,               At::Region6_GasStationPosition,                    OnceBuilt},
        {Region6_Vineyard,                 At::Region6_VineyardPosition,                      OnceBuilt},
        {Region6_WholesaleStore,           At::Region6_CasualWholesaleStorePosition,          OnceBuilt},
        {Region6_South,                    At::Region6_TidalPowerStationPosition,             Always},
        {Region7_City,                     At::Region7_PlayerCity,                            Always},
        {Region7_EnvironmentEast,          At::Region7_JagannathTemplePosition,               Always},
        {Region7_EnvironmentNorth,         At::Region7_TajMahalPosition,                      Always},
        {Region8_City,                     At::Region8_NPCCityPosition,                       Always},
        {Region8_Terracota,                At::Region8_TerracottaArmyPosition,                OnceBuilt},
        {Region8_TheWall,                  At::Region8_GreatWallStartPosition,                OnceBuilt},
        {Region8_Bridge,                   At::Region8_LithiumFactoryPosition,                Always},
        {Region9_West,                     At::Region9_CasualHotSpringPosition,               Always},
        {Region9_East,                     At::Region9_TungstenFactoryPosition,               Always},
    };
    // clang-format on
    return rows;
}

} // namespace tramvik
