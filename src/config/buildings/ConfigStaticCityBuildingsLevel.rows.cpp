/*
 * Supplies the rows of the grant table in two groups: buildings whose copies arrive over several
 * player levels, and buildings that have their single copy from the start. Both groups end up in
 * the same vector and have the same shape, so the queries need no separate path for either. A
 * lookup by building yields one row, so a building belongs in one group only and has one row
 * there; grants in a second row would not be added to its count. The order of rows does not affect
 * a building's count, but it is the order in which the totals up to a level are listed.
 */
#include "config/buildings/ConfigStaticCityBuildingsLevel.h"

namespace tramvik {

// Each number of copies is what the level adds, not a running total, and a grant without a number
// keeps the default of 1. ClassicSkyscraper thus has 4 copies at level 19, 5 at 65, 8 at 76 and 10
// from level 90 on. A row needs at least one grant, because the unlock level is read from the
// first, and its levels must rise, because the search for the next level stops at the first higher
// one. Two copies at one level belong in one grant, as in {90, 2}: the query for a single level
// reads just one grant.
void CConfigStaticCityBuildingsLevel::AddSteppedBuildings() {
    using enum ECityBuildingId;

    // clang-format off
    buildingsLevelDb = {
        // building, then each player level that grants copies, with their number where it is more than one
        {ClassicTownhouse,       {{12, 3}, {13}, {14}, {16}, {18}, {25}, {27}, {32}, {35}, {37}}},
        {BuildingOffice,         {{15}}},
        {SmallPark,              {{17}, {30}, {61}, {86}}},
        {ClassicSkyscraper,      {{19, 4}, {65}, {66}, {75}, {76}, {90, 2}}},
        {ClassicApartments,      {{20}, {23}, {29}, {40}, {43}, {45}, {48}, {53}, {55}, {57}, {58}, {67}, {68}, {69},
                                  {78}, {80}, {92}, {94, 2}}},
        {University,             {{21}, {41}, {52}, {73}, {81}, {91}}},
        {Workshop,               {{34}, {54}, {75}, {114}}},
        {RecyclingCenter,        {{36}, {56}, {72}, {106}, {142}, {182}, {340}, {380}, {405}, {460}, {505}, {560}}},
        {RecyclingCenterPremium, {{36}, {56}, {72}, {106}, {142}, {182}, {240}, {280}, {320}, {330}, {350}, {360},
                                  {410}, {430}, {450}, {470}, {490}, {510}, {530}, {550}, {570}, {590}}},
        {ModernTownhouse,        {{51}, {59}, {72}, {74}, {82}, {84}, {96}, {98}, {104}, {120}, {128}, {136}, {144},
                                  {152}, {160}, {168}, {176}, {192}}},
        {GradeSchool,            {{63}, {88}, {110}, {140}, {185}}},
        {ModernApartments,       {{101}, {108}, {116}, {124}, {132}, {148}, {156}, {172}, {188}, {196}, {206}, {216},
                                  {226}, {236}, {246}, {256}, {266}, {276}, {286}, {296}}},
        {ModernSkyscraper,       {{115}, {130}, {145}, {162}, {175}, {194}}},
        {ModernPark,             {{122}, {155}, {190}, {210}, {240}, {285}}},
        {FuturisticTownhouse,    {{202}, {212}, {222}, {232}, {242}, {252}, {262}, {272}, {282}, {292}, {306}, {316},
                                  {326}, {336}, {346}, {356}, {366}, {376}, {386}, {396}}},
        {Church,                 {{222}, {255}, {290}, {310}, {340}, {385}}},
        {FuturisticApartments,   {{302}, {312}, {322}, {332}, {342}, {352}, {362}, {372}, {382}, {392}, {406}, {416},
                                  {426}, {436}, {446}, {456}, {466}, {476}, {486}, {496}}},
        {FuturisticSkysrcaper,   {{301}, {310}, {330}, {350}, {370}, {390}}},
        {PrestigeTownhouse,      {{402}, {412}, {422}, {432}, {442}, {452}, {462}, {472}, {482}, {492}, {502}, {512},
                                  {522}, {532}, {542}, {552}, {562}, {572}, {582}, {592}}},
        {Theatre,                {{422}, {455}, {490}, {522}, {555}, {590}}},
        {PrestigeApartments,     {{506}, {516}, {526}, {536}, {546}, {556}, {566}, {576}, {586}, {596}}},
    };
    // clang-format on
}

// Appends to the table, so the stepped rows must already be in place. A building listed here
// counts as 1 at every player level and has no next level to wait for. If it is also sold as a
// daily offer, its unlock level and its number in the totals come from that offer instead of from
// this row. A further building of this kind needs only its name in the list, as long as it has no
// stepped row.
void CConfigStaticCityBuildingsLevel::AddBuildingsFromTheStart() {
    using enum ECityBuildingId;

    // clang-format off
    static constexpr ECityBuildingId buildings[] = {
        TwinPeaks, ShanghaiTower, TowerOfPisa, OneWtc, EiffelTower, ThePearl, BurjKhalifa, SagradaFamilia, Elphi,
        FourCylinder, EmpireStateBuilding, Headquarters, Warehouse, CityHall, AirPort, Seaport, TrainStation,
        TransferStation, LondonEye, ArcDeTriomphe, BigBen, SensoJiPagoda, SpinnakerTower, BurjAlArab, GrandLisboa,
        TheShard, MarinaBaySands, OrientalPearl, Sphinx, ChryslerBuilding, BrandenburgGate, NotreDame, BTTower,
        WashingtonMonument, Amphitheater, LincolnMemorial, ChineseDragon, MilanCathedral, FlatironBuilding, TTower,
        OldTownHall, Gherkin, Atlantis, TimesSquare, DubaiTower, BroadwayCornice, CrystalTower, DubaiMirage,
        StonefellerCenter, ChicagoTower, PointVistaTower, HauntedHouse, SantasWorkshop, ChristmasBellTower,
        GingerbreadHouse, WinterMaintenanceOffice, ArcticShelter, WeatherStation, ShamrockBank, EasterResidence,
        CarCrusher, Junkyard, Headframe, MonsterRed, MuseumOfTransportation, WrightBrothersMonument, BicycleShop,
        InventionLab, TeslaCoil, PoliceStation, DowntownHospital, FirefightersPark, TheBigCrane, MightyRepairLLC,
        ExcavatorDealership, AbandonedHotel, DarkChurch, SpiderHouse, MotorDiner, DieselPump, TireDome, SantasPlaza,
        YollyBox, ClausShoehouse, DiamondOasisCasino, TickTockTower, AlpineBase, RoadAdministrationOffice, SummitVista,
        FreedomLauncher, SpyBase, CommandCenter, OGradys, EasterParade, TVRadioCenter, HeatingPlant, WaterTower,
        OilCompanyHQ, PumpJack, OilRefinery, CenturySpire, Sovereign, HangarZero, GoldenBank, FortGold,
        PearlHarborTower, FireDepartmentBattalion8, FieldHospital, CentralPoliceStation, IwoJimaMemorial,
        UniversityHospital, HighTechnologies, CycloViewTower, HotelParadise, MightyAssembly, MightyPartsDepot,
        MightyCorp, SurfWorld, DispatchCenter, ExpressBusStation, GuardTrainingFacility, MaximumSecurityPrison,
        BigRigsOffice, BigRigsDepot, ParkingGarage, BusPartsCarWorks, StreetCleanerDepot, MaterialRecoveryFacility,
        CentralStation, BigRigsCustoms, GasStation, TruckstopRestaurant, GrainSilo, DowntownBakery, CandleShop, Cinema,
        Hotel, PrivateHospital, PharmaceuticalCompanyHQ, WoodworksSupply, GlobalLogisticsCorp,
        NationalHighwayAdministration, AbnormalCargoSolutions, ToolShop, WeighStation, DepartmentOfTransportation,
        ShoppingCenter, ExpressCenter, SortingFacility, LuxuriousHotel, DowntownLibrary, WindTurbine,
        GasStorageFacility, TransmissionTowerFabricationPlant, CableManufacturingFacility, CoreEnergyHQ, TowingCompany,
        DowntownFireStation, ArchitectsOffice, OccupationalSafetyAdministration, ConcreteMixingPlant,
        HeavyEquipmentDealership, PermitOffice, CarFactory, CarDealership, DepartmentOfMotorVehicles, ServiceCenter,
        Brewery, GoldenCloverHotel, NaturalGasPowerPlant, CityGasStorage, OilStorage, OilTradingExchange, EdgeValley,
        WhiteHouse, ToyStore, MovieTheater, ArcadeHaven, RockRoadPub, FireStation, ComicBookStore, SpookCentral,
        AiCentralCore, BahrainWTC, BigBoysDonuts, StarPortal, Aurora, VeteransValorTower, RecyclingCenterDeluxe,
        QuickBitesHub, DistrictPoliceStation, AdvancedCareHospital,
    };
    // clang-format on
    for (const ECityBuildingId building : buildings) {
        // The row holds exactly one grant, which keeps the rule that a row is never empty. At
        // player level 5, for example, -1 <= 5 holds and the count is 1.
        buildingsLevelDb.push_back({building, {{FromTheStart, 1}}});
    }
}

} // namespace tramvik
