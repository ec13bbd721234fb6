#include "config/buildings/ConfigStaticCityBuildings.h"

namespace tramvik {

void CConfigStaticCityBuildings::AddStarterBuildings() {
    using enum ECityBuildingId;
    using Type = ECityBuildingType;
    using Variant = ECityBuildingVariant;
    constexpr auto harder = CCityBuildingLadders::EDifficulty::Harder;
    const auto add = [this](ECityBuildingId id, Type type, SInt2 size, SPrice price, Variant maxVariant,
                            CCityBuildingLadders::Ladder ladder) {
        cityBuildings.push_back({.Id = id,
                                 .Type = type,
                                 .Size = size,
                                 .Price = price,
                                 .BuildingUpgradeItems = ladder,
                                 .MaxVariant = maxVariant});
    };

    // clang-format off
    // building, type, size, price (soft, hard), last variant, ladder (levels, levels per look, base price, range)
    add(ClassicTownhouse,     Type::Economy, {3, 3}, {   100,   0}, Variant::C, ladders.Economic(10, 2, 10));
    add(ClassicApartments,    Type::Economy, {5, 3}, {   200,   0}, Variant::B, ladders.Economic(15, 3, 20, harder));
    add(ModernTownhouse,      Type::Economy, {4, 3}, {   600,   0}, Variant::B, ladders.Economic(20, 4, 60, harder));
    add(ClassicSkyscraper,    Type::Economy, {4, 3}, {     0,  60}, Variant::B, ladders.Economic(20, 4, 20, harder));
    add(ModernApartments,     Type::Economy, {5, 3}, {  4000,   0}, Variant::B, ladders.Economic(25, 5, 80, harder));
    add(ModernSkyscraper,     Type::Economy, {4, 3}, {     0, 150}, Variant::B, ladders.Economic(25, 5, 40, harder));
    add(FuturisticTownhouse,  Type::Economy, {4, 3}, { 10000,   0}, Variant::C, ladders.Economic(30, 6, 80, harder));
    add(FuturisticApartments, Type::Economy, {5, 3}, { 40000,   0}, Variant::B, ladders.Economic(35, 7, 100, harder));
    add(FuturisticSkysrcaper, Type::Economy, {4, 3}, {     0, 300}, Variant::B, ladders.Economic(35, 7, 100, harder));
    add(PrestigeTownhouse,    Type::Economy, {4, 3}, {200000,   0}, Variant::C, ladders.Economic(40, 8, 100, harder));
    add(PrestigeApartments,   Type::Economy, {5, 3}, {500000,   0}, Variant::C, ladders.Economic(45, 9, 100, harder));
    add(SmallPark,            Type::Support, {3, 3}, {   400,   0}, Variant::A, ladders.Support(10, 2, 50, 4));
    add(University,           Type::Support, {4, 3}, {     0,  60}, Variant::A, ladders.Support(20, 4, 50, 6));
    add(GradeSchool,          Type::Support, {4, 3}, {   600,   0}, Variant::A, ladders.Support(15, 3, 70, 5, harder));
    add(ModernPark,           Type::Support, {4, 3}, {  4000,   0}, Variant::A, ladders.Support(20, 4, 80, 6, harder));
    add(Church,               Type::Support, {4, 3}, { 20000,   0}, Variant::A, ladders.Support(25, 5, 80, 6, harder));
    add(Theatre,              Type::Support, {4, 3}, {100000,   0}, Variant::A, ladders.Support(30, 6, 80, 6, harder));
    // clang-format on
}

void CConfigStaticCityBuildings::AddEventBuildings() {
    using enum ECityBuildingId;
    using Event = ELiveEvent;
    struct SKind {
        ECityBuildingType Type;
        CCityBuildingLadders::Ladder Ladder;
    };
    const SKind economy{ECityBuildingType::Economy, ladders.Economic(25, 5, 50)};
    const SKind support{ECityBuildingType::Support, ladders.Support(25, 5, 50, 8)};
    const SKind shortSupport{ECityBuildingType::Support, ladders.Support(25, 5, 50, 7)};
    const auto add = [this](ECityBuildingId id, Event liveEvent, SInt2 size, int hardPrice, const SKind& kind) {
        cityBuildings.push_back({.Id = id,
                                 .Type = kind.Type,
                                 .Size = size,
                                 .Price = {0, hardPrice},
                                 .BuildingUpgradeItems = kind.Ladder,
                                 .IsPremium = true,
                                 .LiveEvent = liveEvent});
    };

    // clang-format off
    // building, live event, size, hard price, kind
    add(HauntedHouse,                      Event::Halloween,           {5, 3},   0, economy);
    add(AbandonedHotel,                    Event::Halloween,           {4, 4}, 300, economy);
    add(DarkChurch,                        Event::Halloween,           {4, 4}, 300, support);
    add(SpiderHouse,                       Event::Halloween,           {4, 4}, 300, economy);
    add(SantasWorkshop,                    Event::Christmas,           {5, 3}, 300, economy);
    add(ChristmasBellTower,                Event::Christmas,           {3, 3}, 300, support);
    add(GingerbreadHouse,                  Event::Christmas,           {5, 3},   0, economy);
    add(WinterMaintenanceOffice,           Event::Winter,              {4, 4},   0, economy);
    add(ArcticShelter,                     Event::Winter,              {4, 4}, 300, economy);
    add(WeatherStation,                    Event::Winter,              {3, 3}, 300, support);
    add(ShamrockBank,                      Event::StPatricksDay,       {4, 4}, 300, economy);
    add(EasterResidence,                   Event::Easter,              {4, 4}, 300, economy);
    add(CarCrusher,                        Event::Junkyard,            {5, 3}, 300, support);
    add(Junkyard,                          Event::Junkyard,            {4, 4}, 300, economy);
    add(Headframe,                         Event::GoldRush,            {5, 3}, 300, support);
    add(MonsterRed,                        Event::GoldRush,            {5, 3}, 300, economy);
    add(GoldenBank,                        Event::GoldRush,            {4, 4}, 300, support);
    add(FortGold,                          Event::GoldRush,            {4, 4}, 300, economy);
    add(CenturySpire,                      Event::GemsOfHistory,       {4, 4},   0, economy);
    add(Sovereign,                         Event::GemsOfHistory,       {4, 4}, 300, support);
    add(HangarZero,                        Event::GemsOfHistory,       {5, 3}, 300, economy);
    add(MuseumOfTransportation,            Event::GemsOfHistory,       {5, 3},   0, economy);
    add(WrightBrothersMonument,            Event::GemsOfHistory,       {5, 3}, 300, support);
    add(BicycleShop,                       Event::GemsOfHistory,       {4, 4}, 300, economy);
    add(InventionLab,                      Event::VisionaryInventions, {5, 3}, 300, economy);
    add(TeslaCoil,                         Event::VisionaryInventions, {3, 3}, 300, support);
    add(PoliceStation,                     Event::RescueSquad,         {4, 4}, 300, economy);
    add(DowntownHospital,                  Event::RescueSquad,         {4, 4}, 300, economy);
    add(FirefightersPark,                  Event::RescueSquad,         {5, 3}, 300, support);
    add(TheBigCrane,                       Event::MightyMachines,      {5, 3}, 300, support);
    add(MightyRepairLLC,                   Event::MightyMachines,      {4, 4}, 300, economy);
    add(ExcavatorDealership,               Event::MightyMachines,      {4, 4}, 300, economy);
    add(MotorDiner,                        Event::BigRigs,             {5, 3}, 300, economy);
    add(DieselPump,                        Event::BigRigs,             {5, 3}, 300, support);
    add(TireDome,                          Event::BigRigs,             {4, 4}, 300, economy);
    add(YollyBox,                          Event::Christmas,           {4, 4}, 300, economy);
    add(SantasPlaza,                       Event::Christmas,           {4, 4}, 300, support);
    add(ClausShoehouse,                    Event::Christmas,           {5, 3}, 300, economy);
    add(DiamondOasisCasino,                Event::NewYearsEve,         {5, 3}, 300, support);
    add(TickTockTower,                     Event::NewYearsEve,         {3, 3}, 300, economy);
    add(SummitVista,                       Event::Winter,              {4, 4}, 300, economy);
    add(RoadAdministrationOffice,          Event::Winter,              {5, 3}, 300, economy);
    add(AlpineBase,                        Event::Winter,              {5, 4}, 300, shortSupport);
    add(FreedomLauncher,                   Event::FreedomFight,        {4, 4}, 300, economy);
    add(SpyBase,                           Event::FreedomFight,        {5, 3}, 300, economy);
    add(CommandCenter,                     Event::FreedomFight,        {4, 4}, 300, shortSupport);
    add(OGradys,                           Event::StPatricksDay,       {5, 3}, 300, support);
    add(EasterParade,                      Event::Easter,              {4, 4}, 300, support);
    add(TVRadioCenter,                     Event::CivilServices,       {4, 4}, 300, economy);
    add(HeatingPlant,                      Event::CivilServices,       {4, 4}, 300, economy);
    add(WaterTower,                        Event::CivilServices,       {5, 3}, 300, support);
    add(OilCompanyHQ,                      Event::OilTramvik,          {4, 4}, 300, economy);
    add(OilRefinery,                       Event::OilTramvik,          {5, 3}, 300, economy);
    add(PumpJack,                          Event::OilTramvik,          {5, 3}, 300, support);
    add(PearlHarborTower,                  Event::WorldWar2,           {4, 4}, 300, economy);
    add(FieldHospital,                     Event::WorldWar2,           {4, 4}, 300, economy);
    add(IwoJimaMemorial,                   Event::WorldWar2,           {5, 3}, 300, support);
    add(FireDepartmentBattalion8,          Event::RescueSquad,         {5, 3}, 300, economy);
    add(CentralPoliceStation,              Event::RescueSquad,         {4, 4}, 300, economy);
    add(UniversityHospital,                Event::RescueSquad,         {5, 3}, 300, support);
    add(HighTechnologies,                  Event::VisionaryInventions, {5, 3}, 300, support);
    add(CycloViewTower,                    Event::VisionaryInventions, {4, 4}, 300, economy);
    add(HotelParadise,                     Event::SummerParadise,      {4, 4}, 300, economy);
    add(SurfWorld,                         Event::SummerParadise,      {4, 4}, 300, support);
    add(MightyAssembly,                    Event::MightyMachines,      {4, 4}, 300, economy);
    add(MightyPartsDepot,                  Event::MightyMachines,      {4, 4}, 300, support);
    add(MightyCorp,                        Event::MightyMachines,      {4, 4}, 300, economy);
    add(DispatchCenter,                    Event::PublicTransport,     {4, 4}, 300, economy);
    add(ExpressBusStation,                 Event::PublicTransport,     {4, 4}, 300, support);
    add(ParkingGarage,                     Event::PublicTransport,     {4, 4}, 300, economy);
    add(BusPartsCarWorks,                  Event::PublicTransport,     {5, 3}, 300, economy);
    add(CentralStation,                    Event::PublicTransport,     {4, 4}, 300, support);
    add(GuardTrainingFacility,             Event::PrisonTramvik,       {4, 4}, 300, economy);
    add(MaximumSecurityPrison,             Event::PrisonTramvik,       {4, 4}, 300, support);
    add(BigRigsOffice,                     Event::BigRigs,             {4, 4}, 300, economy);
    add(BigRigsDepot,                      Event::BigRigs,             {4, 4}, 300, economy);
    add(BigRigsCustoms,                    Event::BigRigs,             {4, 4}, 300, economy);
    add(GasStation,                        Event::BigRigs,             {4, 4}, 300, support);
    add(TruckstopRestaurant,               Event::BigRigs,             {4, 4}, 300, support);
    add(StreetCleanerDepot,                Event::CityCleaners,        {4, 4}, 300, economy);
    add(MaterialRecoveryFacility,          Event::CityCleaners,        {4, 4}, 300, support);
    add(GrainSilo,                         Event::Halloween,           {4, 4}, 300, support);
    add(DowntownBakery,                    Event::Halloween,           {4, 4}, 300, economy);
    add(CandleShop,                        Event::Halloween,           {4, 4}, 300, support);
    add(Cinema,                            Event::Halloween,           {4, 4}, 300, economy);
    add(Hotel,                             Event::Halloween,           {4, 4}, 300, economy);
    add(PrivateHospital,                   Event::AmbulanceRush,       {4, 4}, 300, support);
    add(PharmaceuticalCompanyHQ,           Event::AmbulanceRush,       {4, 4}, 300, economy);
    add(WoodworksSupply,                   Event::LumberjackTramvik,   {4, 4}, 300, economy);
    add(ToolShop,                          Event::LumberjackTramvik,   {5, 3}, 300, support);
    add(GlobalLogisticsCorp,               Event::ExtremeCargo,        {4, 4}, 300, support);
    add(NationalHighwayAdministration,     Event::ExtremeCargo,        {5, 3}, 300, economy);
    add(AbnormalCargoSolutions,            Event::ExtremeCargo,        {4, 4}, 300, economy);
    add(WeighStation,                      Event::ExtremeCargo,        {4, 4}, 300, support);
    add(DepartmentOfTransportation,        Event::ExtremeCargo,        {5, 3}, 300, economy);
    add(ShoppingCenter,                    Event::Christmas,           {4, 4}, 300, economy);
    add(LuxuriousHotel,                    Event::Christmas,           {4, 4}, 300, economy);
    add(DowntownLibrary,                   Event::Christmas,           {5, 3}, 300, support);
    add(ExpressCenter,                     Event::ExpressDelivery,     {4, 4}, 300, support);
    add(SortingFacility,                   Event::ExpressDelivery,     {5, 3}, 300, economy);
    add(WindTurbine,                       Event::PowerGrid,           {5, 3}, 300, support);
    add(GasStorageFacility,                Event::PowerGrid,           {4, 4}, 300, economy);
    add(TransmissionTowerFabricationPlant, Event::PowerGrid,           {5, 3}, 300, economy);
    add(CableManufacturingFacility,        Event::PowerGrid,           {4, 4}, 300, support);
    add(CoreEnergyHQ,                      Event::PowerGrid,           {5, 3}, 300, economy);
    add(TowingCompany,                     Event::Winter,              {4, 4}, 300, economy);
    add(DowntownFireStation,               Event::Winter,              {4, 4}, 300, support);
    add(ArchitectsOffice,                  Event::ConstructionHeroes,  {5, 3}, 300, support);
    add(OccupationalSafetyAdministration,  Event::ConstructionHeroes,  {5, 3}, 300, economy);
    add(ConcreteMixingPlant,               Event::ConstructionHeroes,  {4, 4}, 300, economy);
    add(HeavyEquipmentDealership,          Event::ConstructionHeroes,  {5, 3}, 300, economy);
    add(PermitOffice,                      Event::ConstructionHeroes,  {4, 4}, 300, support);
    add(CarFactory,                        Event::AutomotiveEmpire,    {4, 4}, 300, economy);
    add(CarDealership,                     Event::AutomotiveEmpire,    {5, 3}, 300, support);
    add(DepartmentOfMotorVehicles,         Event::AutomotiveEmpire,    {5, 3}, 300, economy);
    add(ServiceCenter,                     Event::AutomotiveEmpire,    {4, 4}, 300, support);
    add(Brewery,                           Event::StPatricksDay,       {3, 5}, 300, support);
    add(GoldenCloverHotel,                 Event::StPatricksDay,       {5, 3}, 300, economy);
    add(NaturalGasPowerPlant,              Event::CivilServices,       {4, 4}, 300, economy);
    add(CityGasStorage,                    Event::CivilServices,       {5, 3}, 300, support);
    add(OilStorage,                        Event::OilTramvik,          {4, 4}, 300, support);
    add(OilTradingExchange,                Event::OilTramvik,          {5, 3}, 300, economy);
    // clang-format on
}

void CConfigStaticCityBuildings::AddOfferBuildings() {
    using enum ECityBuildingId;
    using Bundle = EBundleId;
    const auto add = [this](ECityBuildingId id, SInt2 size, int hardPrice, CCityBuildingLadders::Ladder ladder,
                            Bundle bundle) {
        cityBuildings.push_back({.Id = id,
                                 .Type = ECityBuildingType::Economy,
                                 .Size = size,
                                 .Price = {0, hardPrice},
                                 .BuildingUpgradeItems = ladder,
                                 .IsPremium = true,
                                 .OverrideBundle = bundle});
    };

    // clang-format off
    // building, size, hard price, ladder (levels, levels per look, base price), bundle
    add(EdgeValley,            {5, 3},   0, ladders.Economic(25, 5, 50), Bundle::WorldRegion2Core);
    add(WhiteHouse,            {5, 5},   0, ladders.Economic(30, 6, 50), Bundle::WorldRegion2Core);
    add(ToyStore,              {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_BuildingToystore);
    add(MovieTheater,          {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_BuildingMovieTheater);
    add(ArcadeHaven,           {3, 3}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_BuildingArcadeHaven);
    add(RockRoadPub,           {5, 3}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_BuildingRockPub);
    add(FireStation,           {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_FireStation);
    add(ComicBookStore,        {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_ComicBookStore);
    add(SpookCentral,          {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_SpookCentral);
    add(BahrainWTC,            {5, 3}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_BahrainWTC);
    add(AiCentralCore,         {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_AiCentralCore);
    add(BigBoysDonuts,         {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_BigBoyDonuts);
    add(StarPortal,            {5, 3}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_StarPortal);
    add(Aurora,                {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_Aurora);
    add(VeteransValorTower,    {5, 3}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_VeteransValorTower);
    add(QuickBitesHub,         {3, 3}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_QuickBitesHub);
    add(DistrictPoliceStation, {4, 4}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_DistrictPoliceStation);
    add(AdvancedCareHospital,  {5, 3}, 300, ladders.Economic(25, 5, 50), Bundle::Offer_AdvancedCareHospital);
    // clang-format on
}

void CConfigStaticCityBuildings::AddLandmarks() {
    using enum ECityBuildingId;
    using Type = ECityBuildingType;
    constexpr bool premium = true;

    // clang-format off
    AddBuildings({
        // building, type, size, price (soft, hard), ladder (levels, levels per look, base price, range), premium
        {ShanghaiTower,       Type::Economy, {4, 4}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {OneWtc,              Type::Economy, {3, 3}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {Elphi,               Type::Economy, {5, 3}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {FourCylinder,        Type::Economy, {4, 4}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {EmpireStateBuilding, Type::Economy, {5, 3}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {ThePearl,            Type::Economy, {4, 4}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {BurjKhalifa,         Type::Economy, {4, 4}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {BroadwayCornice,     Type::Economy, {5, 3}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {CrystalTower,        Type::Economy, {4, 4}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {DubaiMirage,         Type::Economy, {5, 3}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {StonefellerCenter,   Type::Economy, {5, 3}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {GrandLisboa,         Type::Economy, {5, 5}, {0, 600}, ladders.Economic(30, 6, 10),   premium},
        {MarinaBaySands,      Type::Economy, {5, 3}, {0, 300}, ladders.Economic(25, 5, 50),   premium},
        {ChryslerBuilding,    Type::Economy, {4, 4}, {0, 300}, ladders.Economic(25, 5, 50),   premium},
        {BurjAlArab,          Type::Economy, {4, 4}, {0, 300}, ladders.Economic(25, 5, 50),   premium},
        {TheShard,            Type::Economy, {4, 4}, {0, 300}, ladders.Economic(25, 5, 50),   premium},
        {BTTower,             Type::Economy, {3, 3}, {0, 300}, ladders.Economic(25, 5, 50),   premium},
        {ChicagoTower,        Type::Economy, {4, 4}, {0, 150}, ladders.Economic(20, 4, 40),   premium},
        {TTower,              Type::Economy, {4, 4}, {0, 450}, ladders.Economic(30, 6, 50),   premium},
        {Gherkin,             Type::Economy, {3, 3}, {0, 450}, ladders.Economic(30, 6, 50),   premium},
        {Atlantis,            Type::Economy, {5, 3}, {0, 450}, ladders.Economic(30, 6, 50),   premium},
        {FlatironBuilding,    Type::Economy, {4, 3}, {0, 450}, ladders.Economic(30, 6, 50),   premium},
        {TimesSquare,         Type::Economy, {4, 4}, {0, 450}, ladders.Economic(30, 6, 50),   premium},
        {PointVistaTower,     Type::Economy, {4, 4}, {0, 450}, ladders.Economic(30, 6, 50),   premium},
        {EiffelTower,         Type::Support, {3, 3}, {0, 150}, ladders.Support(20, 4, 40, 7), premium},
        {SagradaFamilia,      Type::Support, {5, 5}, {0, 600}, ladders.Support(25, 5, 40, 9), premium},
        {TowerOfPisa,         Type::Support, {3, 3}, {0, 150}, ladders.Support(20, 4, 40, 7), premium},
        {LondonEye,           Type::Support, {5, 3}, {0, 150}, ladders.Support(20, 4, 40, 7), premium},
        {ArcDeTriomphe,       Type::Support, {4, 3}, {0, 150}, ladders.Support(20, 4, 40, 7), premium},
        {BigBen,              Type::Support, {3, 3}, {0, 150}, ladders.Support(20, 4, 40, 7), premium},
        {SensoJiPagoda,       Type::Support, {3, 3}, {0, 150}, ladders.Support(20, 4, 40, 7), premium},
        {OrientalPearl,       Type::Support, {3, 3}, {0, 150}, ladders.Support(20, 4, 40, 7), premium},
        {Sphinx,              Type::Support, {5, 3}, {0, 300}, ladders.Support(25, 5, 50, 8), premium},
        {NotreDame,           Type::Support, {5, 3}, {0, 300}, ladders.Support(25, 5, 50, 8), premium},
        {WashingtonMonument,  Type::Support, {3, 3}, {0, 300}, ladders.Support(25, 5, 50, 8), premium},
        {SpinnakerTower,      Type::Support, {3, 3}, {0, 300}, ladders.Support(25, 5, 50, 8), premium},
        {BrandenburgGate,     Type::Support, {5, 3}, {0, 300}, ladders.Support(25, 5, 50, 8), premium},
        {MilanCathedral,      Type::Support, {5, 3}, {0, 450}, ladders.Support(30, 6, 50, 8), premium},
        {ChineseDragon,       Type::Support, {5, 3}, {0, 450}, ladders.Support(30, 6, 50, 8), premium},
        {Amphitheater,        Type::Support, {5, 3}, {0, 450}, ladders.Support(30, 6, 50, 8), premium},
        {OldTownHall,         Type::Support, {3, 3}, {0, 450}, ladders.Support(30, 6, 40, 8), premium},
        {LincolnMemorial,     Type::Support, {5, 3}, {0, 450}, ladders.Support(30, 6, 50, 8), premium},
    });
    // clang-format on
}

void CConfigStaticCityBuildings::AddServiceBuildings() {
    using enum ECityBuildingId;
    using Type = ECityBuildingType;
    constexpr bool premium = true;
    constexpr bool stash = true;
    const CCityBuildingLadders::Ladder hub = ladders.TransportHub();

    // clang-format off
    AddBuildings({
        // building, type, size, price (soft, hard), ladder, premium, may go into the stash
        {Headquarters,           Type::Inventory, {5, 4}, {  0,     0}, ladders.Headquarters(),            !premium, !stash},
        {BuildingOffice,         Type::Basic,     {4, 3}, { 50,     0}, ladders.BuildingOffice(),          !premium},
        {RecyclingCenter,        Type::Basic,     {5, 4}, {500,     0}, ladders.RecyclingCenter(),         !premium},
        {RecyclingCenterPremium, Type::Basic,     {5, 4}, {  0,   500}, ladders.PremiumRecyclingCenter(1), !premium},
        {RecyclingCenterDeluxe,  Type::Basic,     {5, 4}, {  0, 20000}, ladders.PremiumRecyclingCenter(3), premium},
        {Workshop,               Type::Basic,     {4, 4}, {500,     0}, ladders.Workshop(),                !premium},
        {CityHall,               Type::Inventory, {5, 4}, {  0,     0}, ladders.CityHall(),                premium,  !stash},
        {Warehouse,              Type::Inventory, {4, 4}, {  0,     0}, ladders.Warehouse(),               premium,  !stash},
        {AirPort,                Type::Vehicle,   {0, 0}, {  0,     0}, hub,                               premium,  !stash},
        {Seaport,                Type::Vehicle,   {0, 0}, {  0,     0}, hub,                               premium,  !stash},
        {TrainStation,           Type::Vehicle,   {0, 0}, {  0,     0}, hub,                               premium,  !stash},
        {TransferStation,        Type::Vehicle,   {0, 0}, {  0,     0}, hub,                               premium,  !stash},
    });
    // clang-format on
}

void CConfigStaticCityBuildings::AddGiftBuildings() {
    using enum ECityBuildingId;
    using Type = ECityBuildingType;
    constexpr bool premium = true;

    // clang-format off
    AddBuildings({
        {TwinPeaks,  Type::Support, {5, 4}, {0, 0}, ladders.Support(20, 4, 50, 6), premium},
        {DubaiTower, Type::Economy, {4, 4}, {0, 0}, ladders.Economic(20, 4, 40),   premium},
    });
    // clang-format on
}

} // namespace tramvik
