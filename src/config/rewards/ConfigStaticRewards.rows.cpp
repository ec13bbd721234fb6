/*
 * Fills the reward catalogue while a CConfigStaticRewards is being constructed. The larger tables
 * are local arrays: a loop passes each row to AddReward, which creates a shared object, stores it
 * in allRewards under its id and hands back a mutable reference for filling in the contents. The
 * map holds pointers to const and the lookups return const access, so contents have to be set
 * during this build. Special packs and first-crate plans go into maps of their own and refer to
 * rewards or vehicles by id alone.
 */
#include "config/rewards/ConfigStaticRewards.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

// The member initialisers of the class have already run here, so BasicVehicleBoxes and ScrewBoxes
// are filled before the first call, while VehicleBoxes is still empty. A new group of rewards
// needs a call in this list; without it the ids get no row and operator[] throws for them.
CConfigStaticRewards::CConfigStaticRewards() {
    // Packs may name rewards that have no row yet, since just the ids are stored.
    // LegendaryVehicleBox, for example, is named by this call and gets its row two calls later, in
    // AddCrates.
    AddSpecialRewardPacks();
    AddFirstCrates();
    // Besides adding rows, this step fills VehicleBoxes, so a step that reads that set has to come
    // after it.
    AddCrates();
    AddCurrencies();
    AddCurrencyBundles();
    AddDispatchers();
    AddVehicles();
    AddBuildings();
    AddAvatars();
}

// A pack is an ordered list of steps, and the braces decide where a step ends: {WelcomeBackPack5,
// LegendaryVehicleBox} is one step with two rewards, whereas two separate entries would be two
// steps with a wait between them. No step here names a ProductId, so each keeps the default
// NullProductToSpin.
void CConfigStaticRewards::AddSpecialRewardPacks() {
    using enum ERewardId;
    // Indexing creates the pack, and the assignment sets its whole list, so a second assignment
    // for the same pack would replace the steps and not append to them. With
    // SpecialPackDayInterval at 64,800 seconds, or 18 hours, the four waits between the first step
    // and the fifth come to 259,200 seconds, or 72 hours.
    specialRewardPacks[ESpecialRewardPack::WelcomeBack].RewardIds = {
        {.RewardIds = {WelcomeBackPack1}},
        {.RewardIds = {WelcomeBackPack2}},
        {.RewardIds = {WelcomeBackPack3}},
        {.RewardIds = {WelcomeBackPack4}},
        {.RewardIds = {WelcomeBackPack5, LegendaryVehicleBox}},
    };
    // Three steps mean two waits, so the last step is 36 hours after the first. The legendary
    // crate comes with the second and third steps. The ids used here are distinct from
    // LuckyDayPack1_Crate and its siblings, which AddCrates registers as vehicle crates in their
    // own right.
    specialRewardPacks[ESpecialRewardPack::LuckyDay].RewardIds = {
        {.RewardIds = {LuckyDayPack1}},
        {.RewardIds = {LuckyDayPack2, LegendaryVehicleBox}},
        {.RewardIds = {LuckyDayPack3, LegendaryVehicleBox}},
    };
}

// Builds the plan for the first crates of each region. Position is what ties an entry to a crate,
// so inserting one shifts all the later ones. An entry lists type, unique-only flag and rarity
// override in that order, and whatever it omits falls back on the defaults of STypeToDrop. {Air}
// therefore means an air vehicle that the player does not own, with the rarity left to the crate,
// and {All} opens the type but still asks for a vehicle that is not owned.
void CConfigStaticRewards::AddFirstCrates() {
    using enum ETransportType;
    // Has to be a reference: with a plain auto the plans would go into a local copy and the public
    // member would stay empty.
    auto& regions = PredefinedTypesToDropFromFirstCratesInRegion;
    // The banned vehicle is the one that the region's story gives. `false` admits a vehicle that the player owns.
    regions[ERegion::Region1] = {
        {EVehicleId::DakotaDC3},
        {{Rail, true, ERarity::Legendary}, {Air}, {Road}, {Sea}, {Road}, {All, false}, {All}, {All}}};
    // Seven crates, the first four of which cover air, road, rail and sea once each. The slot that
    // admits an owned vehicle is the sixth, as in Region1; in the regions below it is the fourth.
    // Each region has exactly one such slot, and Region1 alone overrides a rarity, for its first
    // crate.
    regions[ERegion::Region2] = {{EVehicleId::LochFyne}, {{Air}, {Road}, {Rail}, {Sea}, {All}, {All, false}, {All}}};
    regions[ERegion::Region3] = {{EVehicleId::LittleJoe}, {{Air}, {Road}, {All}, {All, false}, {All}}};
    regions[ERegion::Region4] = {{EVehicleId::BulldogGranite}, {{Air}, {Rail}, {All}, {All, false}, {All}}};
    regions[ERegion::Region5] = {{EVehicleId::Aircopter117}, {{Rail}, {Sea}, {All}, {All, false}, {All}}};
    // None is stored as an element, so BannedVehicles has a size of 1 here and is not empty. Code
    // that wants to know whether a region really bans a vehicle has to compare with
    // EVehicleId::None and not just test for an empty list. The same holds for the regions below.
    regions[ERegion::Region6] = {{EVehicleId::None}, {{Rail}, {Road}, {All}, {All, false}, {All}}};
    // Names a type for each of the first three crates, where the other five-crate regions name two
    // and leave the third open. Read in order: road, sea, air, then any type with owned vehicles
    // admitted, then any type without them.
    regions[ERegion::Region7] = {{EVehicleId::None}, {{Road}, {Sea}, {Air}, {All, false}, {All}}};
    regions[ERegion::Region8] = {{EVehicleId::None}, {{Road}, {Air}, {All}, {All, false}, {All}}};
    // Equal to the plan of Region8 but stored separately, so a change to one does not reach the
    // other.
    regions[ERegion::Region9] = {{EVehicleId::None}, {{Road}, {Air}, {All}, {All, false}, {All}}};
}

// Registers the rewards whose contents are drawn by rarity and not listed. Their rows are complete
// once constructed, so the reference that AddReward returns goes unused. Each list with several
// rarities adds up to 100, which lets a weight be read as a percentage: 50 + 30 + 12 + 6 + 2 for
// VehicleBox. Keep that sum when changing a weight, or the others no longer read that way. The
// lists with a single rarity hold 1, 5 or 14 and are not percentages.
void CConfigStaticRewards::AddCrates() {
    using enum ERarity;
    using Id = ERewardId;
    using Weights = std::vector<CRarityBasedReward>;
    // The type name Weights is required: AddReward deduces its argument types, and a bare braced
    // list gives it nothing to deduce. The set ScrewBoxes is written out in the class definition
    // and not filled from here, so a new screw crate has to be entered in both places.
    AddReward<CRewardGeneratedScrew>(Id::ScrewBox,
                                     Weights{{Common, 50}, {Uncommon, 30}, {Rare, 12}, {Epic, 6}, {Legendary, 2}});
    // Carries the same weights as AdvancedVehicleBox below, just as ScrewBox matches VehicleBox.
    // They are separate literals, so keeping a pair equal means changing both. Against ScrewBox,
    // Common falls from 50 to 20 and Legendary rises from 2 to 5.
    AddReward<CRewardGeneratedScrew>(Id::AdvancedScrewBox,
                                     Weights{{Common, 20}, {Uncommon, 40}, {Rare, 20}, {Epic, 15}, {Legendary, 5}});
    // Spreads its 100 over three rarities, 50 + 35 + 15, and gives no weight to Uncommon or Epic.
    // The id goes into neither VehicleBoxes nor ScrewBoxes, so code that walks those sets does not
    // meet it.
    AddReward<CRewardGeneratedSpecialItem>(Id::SpecialItemBox, Weights{{Common, 50}, {Rare, 35}, {Legendary, 15}});

    // A row owns a vector, which allocates memory, so this table cannot be static constexpr like
    // the vehicle and building tables. It is built anew on each call, which happens once for each
    // config object.
    struct SRow {
        ERewardId id;
        Weights weights;
        // Rows without a third value get None, which marks a crate that is tied to no live event.
        ELiveEvent event = ELiveEvent::None;
    };
    // clang-format off
    const SRow vehicleCrates[] = {
        // crate, weights, event
        {Id::LuckyDayPack1_Crate, {{Legendary, 5}}},
        {Id::LuckyDayPack2_Crate, {{Epic, 14}}},
        {Id::LuckyDayPack3_Crate, {{Legendary, 5}}},
        {Id::VehicleBox, {{Common, 50}, {Uncommon, 30}, {Rare, 12}, {Epic, 6}, {Legendary, 2}}},
        {Id::AdvancedVehicleBox, {{Common, 20}, {Uncommon, 40}, {Rare, 20}, {Epic, 15}, {Legendary, 5}}},
        {Id::HalloweenBox, {{Common, 63}, {Epic, 24}, {Legendary, 13}}, ELiveEvent::Halloween},
        {Id::ChristmasBox, {{Uncommon, 80}, {Rare, 15}, {Legendary, 5}}, ELiveEvent::Christmas},
        {Id::WinterBox, {{Common, 63}, {Epic, 24}, {Legendary, 13}}, ELiveEvent::Winter},
        {Id::GemsOfHistoryBox, {{Common, 63}, {Epic, 24}, {Legendary, 13}}, ELiveEvent::GemsOfHistory},
        {Id::RescueSquadBox, {{Common, 63}, {Epic, 24}, {Legendary, 13}}, ELiveEvent::RescueSquad},
        {Id::MightyMachinesBox, {{Uncommon, 63}, {Rare, 24}, {Legendary, 13}}, ELiveEvent::MightyMachines},
        {Id::BigRigsBox, {{Uncommon, 63}, {Rare, 24}, {Legendary, 13}}, ELiveEvent::BigRigs},
        {Id::FreedomFightBox, {{Uncommon, 80}, {Rare, 15}, {Legendary, 5}}, ELiveEvent::FreedomFight},
        {Id::EpicVehicleBox, {{Epic, 1}}},
        {Id::LegendaryVehicleBox, {{Legendary, 1}}},
        {Id::PremiumVehicleBox, {{Rare, 60}, {Epic, 30}, {Legendary, 10}}},
        {Id::SpecialOffer_VehicleCrates, {{Common, 56}, {Uncommon, 24}, {Rare, 12}, {Epic, 6}, {Legendary, 2}}},
    };
    // clang-format on
    for (const SRow& row : vehicleCrates) {
        // The event is passed even when it is None, so one constructor call serves both kinds of
        // crate. HalloweenBox arrives with weights 63, 24 and 13 and ELiveEvent::Halloween;
        // PremiumVehicleBox arrives with 60, 30 and 10 and ELiveEvent::None.
        AddReward<CRewardGeneratedVehicle>(row.id, row.weights, row.event);
        // Keeps the set in step with the table, so a crate added above is counted as a vehicle
        // crate without further work. The screw and special item crates are added outside the loop
        // and therefore stay out. BasicVehicleBoxes does not grow with this table; a new basic
        // crate must also be entered there.
        VehicleBoxes.Add(row.id);
    }
}

// Durations are in minutes: 1440 is 24 * 60, one day; 4320 is three days and 10080 is seven. The
// six permanent dispatchers each have two rewards, one alone and one with hard currency: Kiara
// comes through DispatcherKiara, or together with 80 hard currency through
// DispatcherPermanentPack1. The two tables of ids are not linked, so a new permanent dispatcher
// needs a row for each form that is wanted.
void CConfigStaticRewards::AddDispatchers() {
    using enum ERewardId;
    using Who = EDispatcher;
    // Takes the place of the minutes in an entry, so code that reads a duration has to compare it
    // with CDispatcherReward::Permanent before it calculates with it.
    constexpr int permanent = CDispatcherReward::Permanent;
    struct SRow {
        ERewardId id;
        // A list, because one reward can grant several dispatchers, each with a duration of its
        // own. DispatchersTemporaryPack has three entries of 4320 minutes.
        std::vector<CDispatcherReward> dispatchers;
        // 0 means that the reward has no currency part, and it is what a row gets when it leaves
        // the value out.
        int hardCurrency = 0;
    };
    // clang-format off
    const SRow rows[] = {
        // reward, dispatchers with their minutes, hard currency
        {DispatcherJacob, {{Who::Jacob, 60}}},
        {DispatcherCaroline24h, {{Who::Caroline, 1440}}},
        {DispatcherCaroline7d, {{Who::Caroline, 10080}}},
        {DispatcherMaurice24h, {{Who::Maurice, 1440}}},
        {DispatcherMaurice7d, {{Who::Maurice, 10080}}},
        {DispatcherOliver24h, {{Who::Oliver, 1440}}},
        {DispatcherOliver7d, {{Who::Oliver, 10080}}},
        {DispatcherKiara, {{Who::Kiara, permanent}}},
        {DispatcherTJ, {{Who::TJ, permanent}}},
        {DispatcherEmily, {{Who::Emily, permanent}}},
        {DispatcherSebastian, {{Who::Sebastian, permanent}}},
        {DispatcherLuna, {{Who::Luna, permanent}}},
        {DispatcherSanjeev, {{Who::Sanjeev, permanent}}},
        {DispatchersTemporaryPack, {{Who::Caroline, 4320}, {Who::Maurice, 4320}, {Who::Oliver, 4320}}},
        {DispatcherPermanentPack1, {{Who::Kiara, permanent}}, 80},
        {DispatcherPermanentPack2, {{Who::TJ, permanent}}, 500},
        {DispatcherPermanentPack3, {{Who::Emily, permanent}}, 1200},
        {DispatcherPermanentPack4, {{Who::Sebastian, permanent}}, 1700},
        {DispatcherPermanentPack5, {{Who::Luna, permanent}}, 2500},
        {DispatcherPermanentPack6, {{Who::Sanjeev, permanent}}, 3700},
    };
    // clang-format on
    for (const SRow& row : rows) {
        // Has to be a reference, since the row is already in allRewards and the statements below
        // complete that stored object; a copy would leave it without dispatchers. The map holds a
        // pointer to the row, so the reference stays valid when more rows are added. The last
        // argument is the auto-claim flag, which is on for each dispatcher reward.
        auto& bundle = AddReward<CRewardConstant>(row.id, ERewardVisualId::None, true);
        bundle.dispatchers = row.dispatchers;
        // Without this test, rows that have no currency would get an entry of 0 hard currency.
        // DispatcherPermanentPack2 passes it and gets 500; DispatcherTJ fails it and keeps its
        // reward list as constructed.
        if (row.hardCurrency > 0) {
            bundle.reward = {{ECurrency::HardCurrency, row.hardCurrency}};
        }
    }
}

// Gives each id one fixed vehicle. The id is the key, so the same vehicle can sit behind several
// rewards: Concorde is given by SpecialOffer_Concorde and by SpecialOffer2, and the three
// CivilServices vehicles appear in both the safes and the mining rows. The reward's name does not
// settle which vehicle it gives: SpecialOffer_Giant grants Mriya and SpecialOffer_RedStar grants
// GoldenEye, so go by the second column.
void CConfigStaticRewards::AddVehicles() {
    using enum ERewardId;
    using Vehicle = EVehicleId;
    constexpr auto plain = ERewardVisualId::None;
    constexpr auto crate = ERewardVisualId::Crate;
    struct SRow {
        ERewardId id;
        EVehicleId vehicle;
        // Sets more than the look: the loop below derives the claim mode from it, so changing the
        // visual of a row also changes how the reward is claimed.
        ERewardVisualId visual;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // reward, vehicle, visual
        {TransportPassVehiclePrincess,                            Vehicle::LMSPrincessCoronation6235, crate},
        {TransportPassVehicleSuperliner,                          Vehicle::BulldogSuperliner,         crate},
        {SpecialOffer_SuperGuppy,                                 Vehicle::SuperGuppy,                crate},
        {SpecialOffer_DragoneBlanco,                              Vehicle::DragoneBlanco,             crate},
        {SpecialOffer_PetercarOptimus,                            Vehicle::PetercarOptimus,           crate},
        {SpecialOffer_Titanic,                                    Vehicle::Titanic,                   crate},
        {SpecialOffer_Giant,                                      Vehicle::Mriya,                     crate},
        {SpecialOffer_SunshineRocket,                             Vehicle::SunshineRocket,            crate},
        {SpecialOffer_SandReaper,                                 Vehicle::MadMax,                    crate},
        {SpecialOffer_RedStar,                                    Vehicle::GoldenEye,                 crate},
        {SpecialOffer_Concorde,                                   Vehicle::Concorde,                  crate},
        {SpecialOffer_QueenMary,                                  Vehicle::QueenMary,                 crate},
        {SpecialOffer_Thor,                                       Vehicle::Thor,                      crate},
        {SpecialOffer_BlackBeetle,                                Vehicle::BlackBeetle,               crate},
        {SpecialOffer_Frostbite,                                  Vehicle::Frostbite,                 crate},
        {SpecialOffer_Fenix,                                      Vehicle::BirdOfPrey,                crate},
        {SpecialOffer_Polar,                                      Vehicle::Polar,                     crate},
        {SpecialOffer_Siberus,                                    Vehicle::Siberus,                   crate},
        {SpecialOffer_Behemoth,                                   Vehicle::Behemoth,                  crate},
        {SpecialOffer_Leonardo,                                   Vehicle::Leonardo,                  crate},
        {SpecialOffer_Arcana,                                     Vehicle::Arcana,                    crate},
        {SpecialOffer_Narwhal,                                    Vehicle::Narwhal,                   crate},
        {SpecialOffer_FlyingDutchman,                             Vehicle::FlyingDutchman,            crate},
        {SpecialOffer_Ufo,                                        Vehicle::Ufo,                       crate},
        {SpecialOffer_BlazeRacer,                                 Vehicle::BlazeRacer,                crate},
        {SpecialOffer_SweetSeas,                                  Vehicle::SweetSeas,                 crate},
        {SpecialOffer_SleighJet,                                  Vehicle::SleighJet,                 crate},
        {SpecialOffer_Piercer,                                    Vehicle::Piercer,                   crate},
        {SpecialOffer_VesmorDrift,                                Vehicle::TaylorDrift,               crate},
        {SpecialOffer1,                                           Vehicle::A300,                      crate},
        {SpecialOffer2,                                           Vehicle::Concorde,                  crate},
        {SpecialOffer3,                                           Vehicle::Francine,                  crate},
        {SpecialOffer4,                                           Vehicle::Magnum420,                 crate},
        {DailyRewardsDay2,                                        Vehicle::LNER4468Mallard,           crate},
        {DailyLoginVigor,                                         Vehicle::Vigor,                     plain},
        {DailyLoginHorizon,                                       Vehicle::Horizon,                   plain},
        {DailyLoginAppreciationFreighter150,                      Vehicle::AppreciationFreighter150,  plain},
        {DailyLoginLoyaltyExpress365,                             Vehicle::LoyaltyExpress365,         plain},
        {StPatricksPlane,                                         Vehicle::Leprechaun,                crate},
        {EasterNA6ATrain,                                         Vehicle::EasterNA6A,                crate},
        {JunkJockeyTruck,                                         Vehicle::JunkJockey,                crate},
        {GoldDiggerTrain,                                         Vehicle::GoldDigger,                crate},
        {GoldRushAurumT50,                                        Vehicle::AurumT50,                  crate},
        {VisionaryInventionsFlyingPancake,                        Vehicle::FlyingPancakes,            crate},
        {VisionaryInventionsTurboglider,                          Vehicle::TurboGlider,               crate},
        {VisionaryInventionsAlphaRig,                             Vehicle::AlphaRig,                  crate},
        {NewYearEve2024_AquaGalaVehicle,                          Vehicle::AquaGala,                  crate},
        {NewYearEve2024_NYExpressVehicle,                         Vehicle::NYExpress,                 crate},
        {MiniGame_SafesCivilServices_Tier2,                       Vehicle::CivilServicesVehicle3Sea,  plain},
        {MiniGame_SafesCivilServices_Tier4,                       Vehicle::CivilServicesVehicle1Road, plain},
        {MiniGame_SafesCivilServices_Tier6,                       Vehicle::CivilServicesVehicle2Rail, plain},
        {MiniGame_SafesOilTramvik_SkyBaron,                       Vehicle::SkyBaron,                  plain},
        {MiniGame_SafesOilTramvik_OilStream,                      Vehicle::OilStream,                 plain},
        {MiniGame_SafesOilTramvik_GoliathGT5C,                    Vehicle::GoliathGT5C,               plain},
        {SummerParadiseMoaiExpress,                               Vehicle::MoaiExpress,               crate},
        {CityCleanersMVPureSweep607,                              Vehicle::MVPureSweep607,            crate},
        {CityCleanersBORB600,                                     Vehicle::BORB600,                   crate},
        {PrisonTramvikT4SFWarden,                                 Vehicle::T4SFWarden,                crate},
        {AmbulanceRushEH866Helimed,                               Vehicle::EH866Helimed,              crate},
        {AmbulanceRushAMBH6500,                                   Vehicle::AMBH6500,                  crate},
        {LumberjackTramvikFreightshakerTimber83,                  Vehicle::FreightshakerTimber83,     crate},
        {ExpressDeliveryUT55Express,                              Vehicle::UT55Express,               crate},
        {NewYearEve2025_CN6Fireworks,                             Vehicle::CN6Fireworks,              crate},
        {NewYearEve2025_Petercar900Rocket,                        Vehicle::Petercar900Rocket,         crate},
        {AutomotiveEmpireVultraeVolve800,                         Vehicle::VultraeVolve800,           crate},
        {MiniGame_SafesWorldWar2_Spitfire,                        Vehicle::Spitfire,                  plain},
        {MiniGame_SafesWorldWar2_U96,                             Vehicle::U96,                       plain},
        {MiniGame_SafesWorldWar2_Gustav,                          Vehicle::Gustav,                    plain},
        {MiniGame_SafesRescueSquad_FlameGuard,                    Vehicle::Flameguard,                plain},
        {MiniGame_SafesRescueSquad_Salvation,                     Vehicle::Salvation,                 plain},
        {MiniGame_SafesRescueSquad_Defender,                      Vehicle::Defender,                  plain},
        {MiniGame_SafesRescueSquad_Guard688,                      Vehicle::Guard688,                  plain},
        {MiniGame_SafesRescueSquad_NA47,                          Vehicle::NA47,                      plain},
        {MiniGame_SafesRescueSquad_FirefighterQ43,                Vehicle::FirefighterQ43,            plain},
        {MiniGame_SafesMightyMachines_Cyprus,                     Vehicle::Cyprus,                    plain},
        {MiniGame_SafesMightyMachines_Skycrane,                   Vehicle::Skycrane,                  plain},
        {MiniGame_SafesMightyMachines_USPBallast,                 Vehicle::USPBallast,                plain},
        {MiniGame_SafesMightyMachines_GS47Wasp,                   Vehicle::GS47Wasp,                  plain},
        {MiniGame_SafesMightyMachines_MightyMariner,              Vehicle::MightyMariner,             plain},
        {MiniGame_SafesMightyMachines_Almighty,                   Vehicle::Almighty,                  plain},
        {MiniGame_SafesMightyMachines_ManhattanWave,              Vehicle::ManhattanWave,             plain},
        {MiniGame_SafesMightyMachines_SkyLift1000,                Vehicle::SkyLift1000,               plain},
        {MiniGame_SafesMightyMachines_Scholar,                    Vehicle::Scholar,                   plain},
        {MiniGame_SafesBigRigs_MariasBeast,                       Vehicle::MariasBeast,               plain},
        {MiniGame_SafesBigRigs_WildKing,                          Vehicle::WildKing,                  plain},
        {MiniGame_SafesBigRigs_Enchantor,                         Vehicle::Enchantor,                 plain},
        {MiniGame_SafesBigRigs_ScannyH48Vanilla,                  Vehicle::ScannyH48Vanilla,          plain},
        {MiniGame_SafesBigRigs_KWopper200Jungle,                  Vehicle::KWopper200Jungle,          plain},
        {MiniGame_SafesBigRigs_Petercar660Danger,                 Vehicle::Petercar660Danger,         plain},
        {MiniGame_SafesHalloween_PumpkinWizard,                   Vehicle::PumpkinWizard,             plain},
        {MiniGame_SafesHalloween_Skeleton,                        Vehicle::Skeleton,                  plain},
        {MiniGame_SafesHalloween_GhostTrain,                      Vehicle::GhostTrain,                plain},
        {MiniGame_SafesHalloween_Clown,                           Vehicle::Clown,                     plain},
        {MiniGame_SafesHalloween_Nightmare,                       Vehicle::Nightmare,                 plain},
        {MiniGame_SafesHalloween_Chainsaw,                        Vehicle::Chainsaw,                  plain},
        {MiniGame_SafesHalloween_AutumnTide,                      Vehicle::AutumnTide,                plain},
        {MiniGame_SafesHalloween_BulldogFH3,                      Vehicle::BulldogFH3,                plain},
        {MiniGame_SafesHalloween_ORS21,                           Vehicle::ORS21,                     plain},
        {MiniGame_DeliveryNegotiationExtremeCargo_TractoForceX12, Vehicle::TractoForceX12,            plain},
        {MiniGame_DeliveryNegotiationExtremeCargo_WRHorse565CWR,  Vehicle::WRHorse565CWR,             plain},
        {MiniGame_DeliveryNegotiationExtremeCargo_StratusV500,    Vehicle::StratusV500,               plain},
        {MiniGame_MiningPowerGrid_KK750A,                         Vehicle::KK750A,                    plain},
        {MiniGame_MiningPowerGrid_STARVM700,                      Vehicle::STARVM700,                 plain},
        {MiniGame_MiningPowerGrid_TGDX300,                        Vehicle::TGDX300,                   plain},
        {MiniGame_SafesChristmas_Rudolf,                          Vehicle::Rudolf,                    plain},
        {MiniGame_SafesChristmas_ChristmasSpirit,                 Vehicle::ChristmasSpirit,           plain},
        {MiniGame_SafesChristmas_Caroller,                        Vehicle::Caroller,                  plain},
        {MiniGame_SafesChristmas_YarnFlyer,                       Vehicle::YarnFlyer,                 plain},
        {MiniGame_SafesChristmas_Orb,                             Vehicle::Orb,                       plain},
        {MiniGame_SafesChristmas_HollyYollyLocomotive,            Vehicle::HollyYollyLocomotive,      plain},
        {MiniGame_MiningConstructionHeroes_HelicrowHC455,         Vehicle::HelicrowHC455,             plain},
        {MiniGame_MiningConstructionHeroes_RightstarMixerTruck,   Vehicle::RightstarMixerTruck,       plain},
        {MiniGame_MiningConstructionHeroes_SisyphusRailCrane,     Vehicle::SisyphusRailCrane,         plain},
        {MiniGame_SafesWinter_Cormorant,                          Vehicle::Cormorant,                 plain},
        {MiniGame_SafesWinter_Lastrolabe,                         Vehicle::Lastrolabe,                plain},
        {MiniGame_SafesWinter_Snowblower,                         Vehicle::Snowblower,                plain},
        {MiniGame_SafesWinter_Clearopathra,                       Vehicle::Clearopathra,              plain},
        {MiniGame_SafesWinter_SwiftSaver,                         Vehicle::SwiftSaver,                plain},
        {MiniGame_SafesWinter_BetterCallSalt,                     Vehicle::BetterCallSalt,            plain},
        {MiniGame_SafesFreedom_LibertyLancer,                     Vehicle::LibertyLancer,             plain},
        {MiniGame_SafesFreedom_FF32Cherokee,                      Vehicle::FF32Cherokee,              plain},
        {MiniGame_SafesFreedom_FreedomFighter,                    Vehicle::FreedomFighter,            plain},
        {MiniGame_MiningCivilServices_CivilServicesVehicle3Sea,   Vehicle::CivilServicesVehicle3Sea,  plain},
        {MiniGame_MiningCivilServices_CivilServicesVehicle1Road,  Vehicle::CivilServicesVehicle1Road, plain},
        {MiniGame_MiningCivilServices_CivilServicesVehicle2Rail,  Vehicle::CivilServicesVehicle2Rail, plain},
    };
    // clang-format on
    for (const SRow& row : rows) {
        // The crate visual is the one that turns automatic claiming off. DailyRewardsDay2 has it
        // and gets false; DailyLoginVigor is plain and gets true. The test is against crate alone,
        // so a row with some third visual would be claimed automatically too.
        const bool isAutoClaim = row.visual != crate;
        // Assigns through the returned reference, so the vehicle lands in the stored row. The
        // braces build a list with a single entry.
        AddReward<CRewardConstant>(row.id, row.visual, isAutoClaim).vehicles = {{row.vehicle}};
    }
}

// Works like AddVehicles, with one difference: the visual has no say in how a reward is claimed.
// The two TransportPass buildings are plain and the others use the currency gain visual, yet all
// are claimed automatically.
void CConfigStaticRewards::AddBuildings() {
    using enum ERewardId;
    using Building = ECityBuildingId;
    constexpr auto plain = ERewardVisualId::None;
    constexpr auto gain = ERewardVisualId::CurrencyGain;
    struct SRow {
        ERewardId id;
        ECityBuildingId building;
        // Affects the presentation alone here, so it can be changed without touching the claim
        // mode.
        ERewardVisualId visual;
    };
    // clang-format off
    static constexpr SRow rows[] = {
        // reward, building, visual
        {TransportPass_Building,           Building::ThePearl,                          plain},
        {TransportPass_BuildingDubaiTower, Building::DubaiTower,                        plain},
        {HaloweenEvent_Building,           Building::HauntedHouse,                      gain},
        {HaloweenEvent_Building2,          Building::AbandonedHotel,                    gain},
        {HaloweenEvent_Building3,          Building::Hotel,                             gain},
        {DailyRewardsDay7,                 Building::TwinPeaks,                         gain},
        {DailyLoginEdgeValley,             Building::EdgeValley,                        gain},
        {DailyLoginWhiteHouse,             Building::WhiteHouse,                        gain},
        {ChristmasEvent_Building,          Building::GingerbreadHouse,                  gain},
        {ChristmasEvent_Building2,         Building::YollyBox,                          gain},
        {WinterEvent_Building,             Building::WinterMaintenanceOffice,           gain},
        {WinterEvent_Building2,            Building::RoadAdministrationOffice,          gain},
        {GemsOfHistoryEvent_Building,      Building::MuseumOfTransportation,            gain},
        {GemsOfHistoryEvent_Building2,     Building::HangarZero,                        gain},
        {RescueSquadEvent_Building,        Building::PoliceStation,                     gain},
        {RescueSquadEvent_Building2,       Building::FireDepartmentBattalion8,          gain},
        {MightyMachinesEvent_Building,     Building::ExcavatorDealership,               gain},
        {MightyMachinesEvent_Building2,    Building::MightyAssembly,                    gain},
        {BigRigsEvent_Building,            Building::TireDome,                          gain},
        {BigRigsEvent_Building2,           Building::BigRigsCustoms,                    gain},
        {FreedomFight_Building,            Building::SpyBase,                           gain},
        {CivilServices_Building,           Building::TVRadioCenter,                     gain},
        {OilTramvik_Building,              Building::OilRefinery,                       gain},
        {WorldWar2_Building,               Building::FieldHospital,                     gain},
        {PublicTransport_Building,         Building::BusPartsCarWorks,                  gain},
        {ExtremeCargo_Building,            Building::AbnormalCargoSolutions,            gain},
        {PowerGrid_Building,               Building::TransmissionTowerFabricationPlant, gain},
        {ConstructionHeroes_Building,      Building::OccupationalSafetyAdministration,  gain},
    };
    // clang-format on
    for (const SRow& row : rows) {
        // The flag is a fixed true and not derived from row.visual. A building that should not be
        // claimed automatically would need a column of its own for that, since choosing another
        // visual would not do it.
        AddReward<CRewardConstant>(row.id, row.visual, true).buildings = {{row.building}};
    }
}

// Registers two cosmetic kinds from two tables, since frames and icons have separate enums and go
// into separate lists of the row. A theme can occur in both: EasterFrame grants the frame and
// EventLeaderboardAvatarEaster the icon, as two rewards that are granted independently. Adding a
// theme to one table does not add it to the other.
void CConfigStaticRewards::AddAvatars() {
    using enum ERewardId;
    // clang-format off
    static constexpr std::pair<ERewardId, ECompanyIconFrame> frames[] = {
        {HalloweenFrame,            ECompanyIconFrame::Halloween},
        {HalloweenFrame2,           ECompanyIconFrame::Halloween2},
        {HalloweenFrame3,           ECompanyIconFrame::Halloween3},
        {ChristmasFrame,            ECompanyIconFrame::Christmas},
        {ChristmasFrame2,           ECompanyIconFrame::Christmas2},
        {SnowstormFrame,            ECompanyIconFrame::Snowstorm},
        {SnowstormFrame2,           ECompanyIconFrame::Snowstorm2},
        {StPatricksFrame,           ECompanyIconFrame::StPatrick},
        {EasterFrame,               ECompanyIconFrame::Easter},
        {JunkyardFrame,             ECompanyIconFrame::Junkyard},
        {GoldRushFrame,             ECompanyIconFrame::GoldRush},
        {GoldRushFrame2,            ECompanyIconFrame::GoldRush2},
        {GemsOfHistoryFrame,        ECompanyIconFrame::GemsOfHistory},
        {GemsOfHistoryFrame2,       ECompanyIconFrame::GemsOfHistory2},
        {VisionaryInventionsFrame,  ECompanyIconFrame::VisionaryInventions},
        {VisionaryInventionsFrame2, ECompanyIconFrame::VisionaryInventions2},
        {RescueSquadFrame,          ECompanyIconFrame::RescueSquad},
        {MightyMachinesFrame,       ECompanyIconFrame::MightyMachines},
        {MightyMachinesFrame2,      ECompanyIconFrame::MightyMachines2},
        {BigRigsFrame,              ECompanyIconFrame::BigRigs},
        {BigRigsFrame2,             ECompanyIconFrame::BigRigs2},
        {FreedomFightFrame,         ECompanyIconFrame::FreedomFight},
        {CivilServicesFrame,        ECompanyIconFrame::CivilServices},
        {OilTramvikFrame,           ECompanyIconFrame::OilTramvik},
        {WorldWar2Frame,            ECompanyIconFrame::WorldWar2},
        {SummerParadiseFrame,       ECompanyIconFrame::SummerParadise},
        {PublicTransportFrame,      ECompanyIconFrame::PublicTransport},
        {CityCleanersFrame,         ECompanyIconFrame::CityCleaners},
        {PrisonTramvikFrame,        ECompanyIconFrame::PrisonTramvik},
        {ExtremeCargoFrame,         ECompanyIconFrame::ExtremeCargo},
        {AmbulanceRushFrame,        ECompanyIconFrame::AmbulanceRush},
        {LumberjackTramvikFrame,    ECompanyIconFrame::LumberjackTramvik},
        {ExpressDeliveryFrame,      ECompanyIconFrame::ExpressDelivery},
        {PowerGridFrame,            ECompanyIconFrame::PowerGrid},
        {ConstructionHeroesFrame,   ECompanyIconFrame::ConstructionHeroes},
        {AutomotiveEmpireFrame,     ECompanyIconFrame::AutomotiveEmpire},
    };
    // clang-format on
    for (const auto& [id, frame] : frames) {
        // Frames pass None as their visual, unlike the icons below, and are claimed automatically.
        // HalloweenFrame2, for example, becomes a row whose frames list holds just Halloween2; it
        // does not include the first Halloween frame.
        AddReward<CRewardConstant>(id, ERewardVisualId::None, true).frames = {{frame}};
    }

    // clang-format off
    static constexpr std::pair<ERewardId, ECompanyIcon> icons[] = {
        {EventLeaderboardAvatarEaster,              ECompanyIcon::Easter},
        {EventLeaderboardAvatarJunkyard,            ECompanyIcon::Junkyard},
        {EventLeaderboardAvatarGoldRush,            ECompanyIcon::GoldRush},
        {EventLeaderboardAvatarGemsOfHistory,       ECompanyIcon::GemsOfHistory},
        {EventLeaderboardAvatarVisionaryInventions, ECompanyIcon::VisionaryInventions},
    };
    // clang-format on
    for (const auto& [id, icon] : icons) {
        // Fills icons and leaves frames as constructed, so one of these rewards does not bring the
        // matching frame with it. The visual is CurrencyGain, the one that AddBuildings uses for
        // its event buildings.
        AddReward<CRewardConstant>(id, ERewardVisualId::CurrencyGain, true).icons = {{icon}};
    }
}

} // namespace tramvik
