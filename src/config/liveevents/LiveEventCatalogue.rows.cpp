/*
 * Builds the list of live events from hand-written data, one chained statement per event. A local
 * helper appends an event with its dates, bundle and starting pass, and returns a CEventEntry
 * whose calls fill in the rest of that element. Runs are written as differences: a tier that is
 * not replaced for a run keeps what the pass function gave it, and nothing carries over from one
 * run to the next. Apart from Track(), which needs the mini-game to exist already, the calls of a
 * chain may stand in any order.
 */
#include "config/liveevents/LiveEventCatalogue.h"

namespace tramvik::catalogue {

std::vector<CConfigStaticLiveEvent> MakeEvents() {
    using enum ERewardId;
    using enum EPassItemFlags;
    using Bundle = EBundleId;
    using Event = ELiveEvent;
    using Run = ELiveEventOrderIndex;
    using Vehicle = EVehicleId;

    // The calls below set the order of the result, which CConfigStaticLiveEvents::AllEvents()
    // promises to be that of the ids. A new event therefore goes to the place of its id, not of
    // its date.
    std::vector<CConfigStaticLiveEvent> events;
    // The entry refers to the element just appended, and the next emplace_back may move the
    // elements elsewhere. A chain must be finished before the next call, and its entry must not be
    // kept. Every event owns its pass, so Free() and Premium() do not affect another event that
    // starts from the same pass function.
    const auto add = [&](Event id, SYearIndependentData dates, Bundle bundle, CConfigStaticLiveEventPass pass) {
        return CEventEntry(events.emplace_back(id, dates, bundle, std::move(pass)));
    };

    // The dates are the day and the month of the unlock, then the days shown before it, open, and shown afterwards.
    // clang-format off
    add(Event::Halloween, {25, 10, 1, 12, 1}, Bundle::EventsQ4, SafesPass())
        .Crate(HalloweenBox)
        .Leaderboards({3, 3, 3, 3}, SafesBoosterBands())
        .Rewards({HaloweenEvent_Building, HaloweenEvent_Building2, HaloweenEvent_Building3, HalloweenFrame,
                  HalloweenFrame2, HalloweenFrame3})
        .Vehicles(Run::Second, {Vehicle::PumpkinWizard, Vehicle::GhostTrain, Vehicle::Skeleton})
        .Vehicles(Run::Third, {Vehicle::Clown, Vehicle::Nightmare, Vehicle::Chainsaw})
        .Vehicles(Run::Fourth, {Vehicle::AutumnTide, Vehicle::BulldogFH3, Vehicle::ORS21})
        .Free(Run::Second, 34, HalloweenFrame)
        .Premium(Run::Second, 2, HaloweenEvent_Building)
        .Free(Run::Third, 34, HalloweenFrame2)
        .Premium(Run::Third, 2, HaloweenEvent_Building2)
        .Free(Run::Fourth, 34, HalloweenFrame3)
        .Premium(Run::Fourth, 2, HaloweenEvent_Building3)
        .Safes()
        .Track(Run::Second, MiniGame_SafesHalloween_PumpkinWizard, MiniGame_SafesHalloween_Skeleton,
                            MiniGame_SafesHalloween_GhostTrain)
        .Track(Run::Third, MiniGame_SafesHalloween_Clown, MiniGame_SafesHalloween_Nightmare,
                           MiniGame_SafesHalloween_Chainsaw)
        .Track(Run::Fourth, MiniGame_SafesHalloween_AutumnTide, MiniGame_SafesHalloween_BulldogFH3,
                            MiniGame_SafesHalloween_ORS21);

    // Shown from 13 December, open from the 14th to the 25th and still shown on the 26th;
    // NewYearsEve appears on the 27th. The four leaderboards of 3 days add up to the 12 open days.
    // For the free tier 34, the third run gets ChristmasFrame2, and the first run the item of
    // SafesPass().
    add(Event::Christmas, {14, 12, 1, 12, 1}, Bundle::EventsQ4, SafesPass())
        .Crate(ChristmasBox)
        .Leaderboards({3, 3, 3, 3}, SafesCurrencyBands())
        .Rewards({ChristmasFrame, ChristmasEvent_Building, ChristmasFrame2, ChristmasEvent_Building2})
        .Vehicles(Run::Second, {Vehicle::Rudolf, Vehicle::ChristmasSpirit, Vehicle::Caroller})
        .Vehicles(Run::Third, {Vehicle::YarnFlyer, Vehicle::Orb, Vehicle::HollyYollyLocomotive})
        .Free(Run::Second, 34, ChristmasFrame)
        .Premium(Run::Second, 2, ChristmasEvent_Building)
        .Free(Run::Third, 34, ChristmasFrame2)
        .Premium(Run::Third, 2, ChristmasEvent_Building2)
        .Safes()
        .Track(Run::Second, MiniGame_SafesChristmas_Rudolf, MiniGame_SafesChristmas_ChristmasSpirit,
                            MiniGame_SafesChristmas_Caroller)
        .Track(Run::Third, MiniGame_SafesChristmas_YarnFlyer, MiniGame_SafesChristmas_Orb,
                           MiniGame_SafesChristmas_HollyYollyLocomotive);

    // Tiers count from 0, so 34 is the thirty-fifth and 2 the third. The order of the arguments of
    // Track() decides the places: in the second run Cormorant goes to position 3, Lastrolabe to 11
    // and Snowblower to 19.
    add(Event::Winter, {25, 1, 1, 12, 1}, Bundle::EventsQ1, SafesPass())
        .Crate(WinterBox)
        .Leaderboards({3, 3, 3, 3}, SafesCurrencyBands())
        .Rewards({SnowstormFrame, WinterEvent_Building, SnowstormFrame2, WinterEvent_Building2})
        .Vehicles(Run::Second, {Vehicle::Cormorant, Vehicle::Lastrolabe, Vehicle::Snowblower})
        .Vehicles(Run::Third, {Vehicle::Clearopathra, Vehicle::BetterCallSalt, Vehicle::SwiftSaver})
        .Free(Run::Second, 34, SnowstormFrame)
        .Premium(Run::Second, 2, WinterEvent_Building)
        .Free(Run::Third, 34, SnowstormFrame2)
        .Premium(Run::Third, 2, WinterEvent_Building2)
        .Safes()
        .Track(Run::Second, MiniGame_SafesWinter_Cormorant, MiniGame_SafesWinter_Lastrolabe,
                            MiniGame_SafesWinter_Snowblower)
        .Track(Run::Third, MiniGame_SafesWinter_Clearopathra, MiniGame_SafesWinter_BetterCallSalt,
                           MiniGame_SafesWinter_SwiftSaver);

    // There is no day shown in advance, because FreedomFight is open from 2 to 12 March and still
    // shown on the 13th. One day of preview would make the two overlap.
    add(Event::StPatricksDay, {14, 3, 0, 6, 1}, Bundle::EventsQ1, StPatricksPass())
        .Leaderboards({6}, SmallEventBands())
        .Rewards({StPatricksFrame, StPatricksPlane})
        .Premium(Run::Second, 0, StPatricksPlane, Preview)
        .Premium(Run::Second, 24, StPatricksFrame);

    // The date is a fixed day and month, so it stays at 19 April wherever the feast falls in a
    // year. The empty list adds no leaderboard, though the bands are still stored.
    add(Event::Easter, {19, 4, 1, 5, 1}, Bundle::EventsQ2, EasterPass())
        .Leaderboards({}, SmallEventBands())
        .Rewards({EasterFrame, EasterNA6ATrain})
        .Premium(Run::Second, 0, EasterNA6ATrain, Preview)
        .Premium(Run::Second, 24, EasterFrame);

    // With neither a crate nor a mini-game, this counts as a SmallEvent. Only premium tiers are
    // replaced, so the free track is that of ShortPass() in the second run too.
    add(Event::Junkyard, {24, 5, 1, 5, 1}, Bundle::EventsQ2, ShortPass())
        .Leaderboards({5}, SmallEventBands())
        .Rewards({JunkyardFrame, JunkJockeyTruck})
        .Premium(Run::Second, 0, JunkJockeyTruck, Preview)
        .Premium(Run::Second, 19, JunkyardFrame);

    // Opens two weeks after GemsOfHistory but stands before it, since the list does not follow the
    // dates. The runs may alternate here because replacements are keyed by run and tier; only a
    // repeated pair of the two would throw.
    add(Event::GoldRush, {14, 6, 1, 5, 1}, Bundle::EventsQ2, ShortPass())
        .Leaderboards({5}, SmallEventBands())
        .Rewards({GoldRushFrame, GoldDiggerTrain, GoldRushFrame2, GoldRushAurumT50})
        .Premium(Run::Second, 0, GoldDiggerTrain, Preview)
        .Premium(Run::Third, 0, GoldRushAurumT50, Preview)
        .Premium(Run::Second, 19, GoldRushFrame)
        .Premium(Run::Third, 19, GoldRushFrame2);

    // The one event with a crate and no mini-game, and so the only one that GetEventType() reports
    // as Crates. GemsOfHistoryPass() has already replaced every tier of the second and the third
    // run, so a Free() or Premium() call for either run would throw here. Changes to those tiers
    // belong in that function.
    add(Event::GemsOfHistory, {31, 5, 1, 12, 1}, Bundle::EventsQ2, GemsOfHistoryPass())
        .Crate(GemsOfHistoryBox)
        .DropOrders(GemsOfHistoryDropOrders())
        .Leaderboards({3, 3, 3, 3}, GemsOfHistoryBands())
        .Rewards({GemsOfHistoryEvent_Building, GemsOfHistoryFrame, GemsOfHistoryEvent_Building2, GemsOfHistoryFrame2})
        .Vehicles(Run::Second, {Vehicle::BulldogAC, Vehicle::FlyingScotsman, Vehicle::HandleyPageHP42})
        .Vehicles(Run::Third, {Vehicle::ConnieC43, Vehicle::WarwickY82, Vehicle::Arrow4777});

    // The second run replaces the premium tiers 0, 10 and 19, the third only 0 and 19. Premium
    // tier 10 of the third run is thus the item of ShortPass() again, not
    // VisionaryInventionsFrame.
    add(Event::VisionaryInventions, {13, 7, 1, 5, 1}, Bundle::EventsQ3, ShortPass())
        .Leaderboards({5}, SmallEventBands())
        .Rewards({VisionaryInventionsFrame, VisionaryInventionsTurboglider, VisionaryInventionsFlyingPancake,
                  VisionaryInventionsAlphaRig, VisionaryInventionsFrame2})
        .Premium(Run::Second, 0, VisionaryInventionsFlyingPancake, Preview)
        .Premium(Run::Second, 19, VisionaryInventionsTurboglider, Preview)
        .Premium(Run::Third, 0, VisionaryInventionsAlphaRig, Preview)
        .Premium(Run::Second, 10, VisionaryInventionsFrame)
        .Premium(Run::Third, 19, VisionaryInventionsFrame2);

    // Without a crate this is still a SafeMiniGame, because the mini-game decides first. The
    // second run has no Free() call and keeps the free tier 34 of SafesPass(). In the third run
    // Guard688 takes position 3 of the track, although NA47 comes first among the vehicles: the
    // two lists are independent.
    add(Event::RescueSquad, {29, 6, 1, 12, 1}, Bundle::EventsQ3, SafesPass())
        .Leaderboards({3, 3, 3, 3}, SafesBoosterBands())
        .Rewards({RescueSquadEvent_Building, RescueSquadFrame, RescueSquadEvent_Building2})
        .Vehicles(Run::Second, {Vehicle::Flameguard, Vehicle::Salvation, Vehicle::Defender})
        .Vehicles(Run::Third, {Vehicle::NA47, Vehicle::FirefighterQ43, Vehicle::Guard688})
        .Premium(Run::Second, 2, RescueSquadEvent_Building)
        .Free(Run::Third, 34, RescueSquadFrame)
        .Premium(Run::Third, 2, RescueSquadEvent_Building2)
        .Safes()
        .Track(Run::Second, MiniGame_SafesRescueSquad_FlameGuard, MiniGame_SafesRescueSquad_Salvation,
                            MiniGame_SafesRescueSquad_Defender)
        .Track(Run::Third, MiniGame_SafesRescueSquad_Guard688, MiniGame_SafesRescueSquad_NA47,
                           MiniGame_SafesRescueSquad_FirefighterQ43);

    // Vehicles, pass tiers and track are each keyed by run on their own: the vehicle set is
    // entered for the first run, while the replaced tiers and crates begin with the second.
    add(Event::MightyMachines, {17, 8, 1, 12, 1}, Bundle::EventsQ3, SafesPass())
        .Crate(MightyMachinesBox)
        .Leaderboards({3, 3, 3, 3}, SafesBoosterBands())
        .Rewards({MightyMachinesEvent_Building, MightyMachinesFrame, MightyMachinesEvent_Building2,
                  MightyMachinesFrame2})
        .Vehicles(Run::First, {Vehicle::USPBallast, Vehicle::Skycrane, Vehicle::Cyprus})
        .Free(Run::Second, 34, MightyMachinesFrame)
        .Premium(Run::Second, 2, MightyMachinesEvent_Building)
        .Free(Run::Third, 34, MightyMachinesFrame2)
        .Premium(Run::Third, 2, MightyMachinesEvent_Building2)
        .Safes()
        .Track(Run::Second, MiniGame_SafesMightyMachines_Cyprus, MiniGame_SafesMightyMachines_Skycrane,
                            MiniGame_SafesMightyMachines_USPBallast)
        .Track(Run::Third, MiniGame_SafesMightyMachines_GS47Wasp, MiniGame_SafesMightyMachines_MightyMariner,
                           MiniGame_SafesMightyMachines_Almighty);

    // The Mining() call makes this a mining event, whatever the names of its track crates suggest.
    // It also adds the infinite tiers, which Safes() does not.
    add(Event::BigRigs, {5, 10, 1, 12, 1}, Bundle::EventsQ4, MiningPass())
        .Crate(BigRigsBox)
        .Leaderboards({3, 3, 3, 3}, MiningBands())
        .Rewards({BigRigsEvent_Building, BigRigsFrame, BigRigsEvent_Building2, BigRigsFrame2})
        .Vehicles(Run::First, {Vehicle::Enchantor, Vehicle::WildKing, Vehicle::MariasBeast})
        .Premium(Run::Second, 2, BigRigsEvent_Building)
        .Free(Run::Second, 34, BigRigsFrame)
        .Premium(Run::Third, 2, BigRigsEvent_Building2)
        .Free(Run::Third, 34, BigRigsFrame2)
        .Mining()
        .Track(Run::Second, MiniGame_SafesBigRigs_MariasBeast, MiniGame_SafesBigRigs_WildKing,
                            MiniGame_SafesBigRigs_Enchantor)
        .Track(Run::Third, MiniGame_SafesBigRigs_ScannyH48Vanilla, MiniGame_SafesBigRigs_KWopper200Jungle,
                           MiniGame_SafesBigRigs_Petercar660Danger);

    // Open from 28 December to 1 January, so its range crosses the end of the year, and it keeps
    // the bundle of the fourth quarter. The run alone picks the item; the years in the reward
    // names play no part.
    add(Event::NewYearsEve, {28, 12, 1, 5, 1}, Bundle::EventsQ4, NewYearPass())
        .Leaderboards({5}, SmallEventBands())
        .Premium(Run::Second, 0, NewYearEve2025_CN6Fireworks, Preview)
        .Premium(Run::Second, 19, NewYearEve2025_Petercar900Rocket)
        .Premium(Run::Third, 0, NewYearEve2024_AquaGalaVehicle, Preview)
        .Premium(Run::Third, 19, NewYearEve2024_NYExpressVehicle);

    // Open for 11 days, which the leaderboards match with 3 + 3 + 3 + 2. A twelfth day would move
    // the closing day to 14 March, when StPatricksDay opens.
    add(Event::FreedomFight, {2, 3, 1, 11, 1}, Bundle::EventsQ1, SafesPass())
        .Crate(FreedomFightBox)
        .Leaderboards({3, 3, 3, 2}, SafesCurrencyBands())
        .Rewards({FreedomFightFrame, FreedomFight_Building})
        .Vehicles(Run::Second, {Vehicle::LibertyLancer, Vehicle::FF32Cherokee, Vehicle::FreedomFighter})
        .Free(Run::Second, 34, FreedomFightFrame)
        .Premium(Run::Second, 2, FreedomFight_Building)
        .Safes()
        .Track(Run::Second, MiniGame_SafesFreedom_LibertyLancer, MiniGame_SafesFreedom_FF32Cherokee,
                            MiniGame_SafesFreedom_FreedomFighter);

    // The bundle is given by hand and not derived from the date: the event opens on 22 March, runs
    // into April and belongs to the second quarter.
    add(Event::CivilServices, {22, 3, 1, 12, 1}, Bundle::EventsQ2, MiningPass())
        .Leaderboards({3, 3, 3, 3}, MiningBands())
        .Rewards({CivilServicesFrame, CivilServices_Building})
        .Vehicles(Run::First, {Vehicle::CivilServicesVehicle1Road, Vehicle::CivilServicesVehicle2Rail,
                               Vehicle::CivilServicesVehicle3Sea})
        .Premium(Run::Second, 2, CivilServices_Building)
        .Free(Run::Second, 34, CivilServicesFrame)
        .Mining()
        .Track(Run::Second, MiniGame_MiningCivilServices_CivilServicesVehicle3Sea,
                            MiniGame_MiningCivilServices_CivilServicesVehicle1Road,
                            MiniGame_MiningCivilServices_CivilServicesVehicle2Rail);

    // No tier is replaced here, so a difference between the runs of this pass could come only from
    // OilPass(). The track of the mini-game still changes in the second run.
    add(Event::OilTramvik, {5, 4, 1, 12, 1}, Bundle::EventsQ2, OilPass())
        .Leaderboards({3, 3, 3, 3, 3}, SafesCurrencyBands())
        .Rewards({OilTramvikFrame, OilTramvik_Building})
        .Vehicles(Run::Second, {Vehicle::SkyBaron, Vehicle::GoliathGT5C, Vehicle::OilStream})
        .Safes()
        .Track(Run::Second, MiniGame_SafesOilTramvik_SkyBaron, MiniGame_SafesOilTramvik_OilStream,
                            MiniGame_SafesOilTramvik_GoliathGT5C);

    // Both replaced tiers are marked as Special only, since Premium() adds no further flag unless
    // one is passed.
    add(Event::WorldWar2, {20, 7, 1, 12, 1}, Bundle::EventsQ3, SafesPass())
        .Leaderboards({3, 3, 3, 3, 3}, SafesBoosterBands())
        .Rewards({WorldWar2Frame, WorldWar2_Building})
        .Vehicles(Run::Second, {Vehicle::Spitfire, Vehicle::U96, Vehicle::Gustav})
        .Free(Run::Second, 34, WorldWar2Frame)
        .Premium(Run::Second, 2, WorldWar2_Building)
        .Safes()
        .Track(Run::Second, MiniGame_SafesWorldWar2_Spitfire, MiniGame_SafesWorldWar2_U96,
                            MiniGame_SafesWorldWar2_Gustav);

    // Open from 10 to 14 August and still shown on the 15th, while MightyMachines appears on the
    // 16th. There is no spare day between them, so a longer run would overlap.
    add(Event::SummerParadise, {10, 8, 1, 5, 1}, Bundle::EventsQ3, ShortPass())
        .Leaderboards({5}, SmallEventBands())
        .Rewards({SummerParadiseFrame, SummerParadiseMoaiExpress})
        .Premium(Run::Second, 0, SummerParadiseMoaiExpress, Preview)
        .Premium(Run::Second, 19, SummerParadiseFrame);

    // The crates are found by their full ids; the prefix shared with MightyMachines does not tie
    // them to that event. Scholar comes last on the track, at position 19, though it is second
    // among the vehicles.
    add(Event::PublicTransport, {14, 9, 1, 12, 1}, Bundle::EventsQ3, SafesPass())
        .Leaderboards({3, 3, 3, 3}, SafesCurrencyBands())
        .Rewards({PublicTransport_Building, PublicTransportFrame})
        .Vehicles(Run::Second, {Vehicle::ManhattanWave, Vehicle::Scholar, Vehicle::SkyLift1000})
        .Free(Run::Second, 34, PublicTransportFrame)
        .Premium(Run::Second, 2, PublicTransport_Building)
        .Safes()
        .Track(Run::Second, MiniGame_SafesMightyMachines_ManhattanWave, MiniGame_SafesMightyMachines_SkyLift1000,
                            MiniGame_SafesMightyMachines_Scholar);

    // Runs before PublicTransport despite standing after it: open from 7 to 11 September and shown
    // on the 12th, a day before the other appears.
    add(Event::PrisonTramvik, {7, 9, 1, 5, 1}, Bundle::EventsQ3, ShortPass())
        .Leaderboards({5}, SmallEventBands())
        .Rewards({PrisonTramvikFrame, PrisonTramvikT4SFWarden})
        .Premium(Run::Second, 0, PrisonTramvikT4SFWarden, Preview)
        .Premium(Run::Second, 19, PrisonTramvikFrame);

    // Not shown in advance, because PublicTransport is still shown on 26 September, the day before
    // this opens. The single leaderboard lasts all 3 open days.
    add(Event::CityCleaners, {27, 9, 0, 3, 1}, Bundle::EventsQ3, ShortPass())
        .Leaderboards({3}, SmallEventBands())
        .Premium(Run::Second, 0, CityCleanersBORB600, Preview)
        .Premium(Run::Second, 18, CityCleanersFrame)
        .Premium(Run::Second, 19, CityCleanersMVPureSweep607);

    // Not shown in advance either: BigRigs is open until 16 October and still shown on the 17th.
    // The frame is on tier 18 because the vehicle takes tier 19.
    add(Event::AmbulanceRush, {18, 10, 0, 3, 1}, Bundle::EventsQ4, ShortPass())
        .Leaderboards({3}, SmallEventBands())
        .Premium(Run::Second, 0, AmbulanceRushEH866Helimed, Preview)
        .Premium(Run::Second, 18, AmbulanceRushFrame)
        .Premium(Run::Second, 19, AmbulanceRushAMBH6500);

    // A mining event like BigRigs, although its crates are named after another kind of game.
    // Mining() stands before Track() because the crates are written into the mini-game it creates.
    add(Event::ExtremeCargo, {16, 11, 1, 12, 1}, Bundle::EventsQ4, MiningPass())
        .Leaderboards({3, 3, 3, 3}, MiningBands())
        .Rewards({ExtremeCargo_Building, ExtremeCargoFrame})
        .Vehicles(Run::First, {Vehicle::TractoForceX12, Vehicle::WRHorse565CWR, Vehicle::StratusV500})
        .Premium(Run::Second, 2, ExtremeCargo_Building)
        .Free(Run::Second, 34, ExtremeCargoFrame)
        .Mining()
        .Track(Run::Second, MiniGame_DeliveryNegotiationExtremeCargo_TractoForceX12,
                            MiniGame_DeliveryNegotiationExtremeCargo_WRHorse565CWR,
                            MiniGame_DeliveryNegotiationExtremeCargo_StratusV500);

    // Appears on 8 November, while Halloween is last shown on the 6th. On the 7th, in the gap,
    // GetCurrentOrNextEvent() gives this event.
    add(Event::LumberjackTramvik, {9, 11, 1, 5, 1}, Bundle::EventsQ4, ShortPass())
        .Leaderboards({5}, SmallEventBands())
        .Rewards({LumberjackTramvikFrame, LumberjackTramvikFreightshakerTimber83})
        .Premium(Run::Second, 0, LumberjackTramvikFreightshakerTimber83, Preview)
        .Premium(Run::Second, 19, LumberjackTramvikFrame);

    // Open for 6 days, so its leaderboard lasts 6 as well; the two numbers are separate and have
    // to be changed together. The last day shown, 12 December, is directly followed by the first
    // of Christmas.
    add(Event::ExpressDelivery, {6, 12, 1, 6, 1}, Bundle::EventsQ4, ShortPass())
        .Leaderboards({6}, SmallEventBands())
        .Rewards({ExpressDeliveryFrame, ExpressDeliveryUT55Express})
        .Premium(Run::Second, 0, ExpressDeliveryUT55Express, Preview)
        .Premium(Run::Second, 19, ExpressDeliveryFrame);

    // Appears on 3 January, the day after NewYearsEve is last shown, so neither event can be
    // extended towards the other.
    add(Event::PowerGrid, {4, 1, 1, 12, 1}, Bundle::EventsQ1, MiningPass())
        .Leaderboards({3, 3, 3, 3}, MiningBands())
        .Rewards({PowerGrid_Building, PowerGridFrame})
        .Vehicles(Run::First, {Vehicle::KK750A, Vehicle::STARVM700, Vehicle::TGDX300})
        .Premium(Run::Second, 2, PowerGrid_Building)
        .Free(Run::Second, 34, PowerGridFrame)
        .Mining()
        .Track(Run::Second, MiniGame_MiningPowerGrid_KK750A, MiniGame_MiningPowerGrid_STARVM700,
                            MiniGame_MiningPowerGrid_TGDX300);

    // Open from 16 to 26 February and still shown on the 27th. FreedomFight appears on 1 March,
    // which leaves one free day between them, or two in a leap year.
    add(Event::ConstructionHeroes, {16, 2, 1, 11, 1}, Bundle::EventsQ1, MiningPass())
        .Leaderboards({3, 3, 3, 3}, MiningBands())
        .Rewards({ConstructionHeroes_Building, ConstructionHeroesFrame})
        .Vehicles(Run::First, {Vehicle::HelicrowHC455, Vehicle::RightstarMixerTruck, Vehicle::SisyphusRailCrane})
        .Premium(Run::Second, 2, ConstructionHeroes_Building)
        .Free(Run::Second, 34, ConstructionHeroesFrame)
        .Mining()
        .Track(Run::Second, MiniGame_MiningConstructionHeroes_HelicrowHC455,
                            MiniGame_MiningConstructionHeroes_RightstarMixerTruck,
                            MiniGame_MiningConstructionHeroes_SisyphusRailCrane);

    // Starts from the same pass function as NewYearsEve but replaces the tiers in a pass of its
    // own, so the second runs of the two events differ in the premium tiers 0 and 19.
    add(Event::AutomotiveEmpire, {8, 2, 1, 5, 1}, Bundle::EventsQ1, NewYearPass())
        .Leaderboards({5}, SmallEventBands())
        .Premium(Run::Second, 0, AutomotiveEmpireVultraeVolve800, Preview)
        .Premium(Run::Second, 19, AutomotiveEmpireFrame);
    // clang-format on
    return events;
}

} // namespace tramvik::catalogue
