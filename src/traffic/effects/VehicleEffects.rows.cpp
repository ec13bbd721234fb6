/*
 * Keeps the table that gives certain vehicles effects of their own, each row joining a vehicle and
 * a place on it to one effect. A vehicle may have several rows: GhostTrain has GhostTrainSmoke at
 * the exhaust, GhostTrainFog at the nose and GhostTrainStream at the tail. An effect may also
 * serve several vehicles, and in different places: WaterSpray is at Flameguard's tail but on
 * Salvation's roof. No vehicle has two rows for the same place, and the rows of one vehicle stand
 * together.
 */
#include "traffic/effects/VehicleEffects.h"

namespace tramvik {

// The rows are static, so the span stays valid after the return; a plain local array would leave
// it dangling. The array takes its length from the rows, so adding one needs no count changed.
// Values fill the struct's fields by position, and swapping place and effect does not compile,
// because scoped enums do not convert. Vehicle ids keep a prefix because some names, such as
// Frostbite and PumpkinWizard, are effects too. Places and effects are both used without one, so a
// name found in both enums would be a compile error.
std::span<const SVehicleEffect> SVehicleEffect::All() {
    using enum EEffectPlace;
    using enum ETrafficParticleType;
    using Id = EVehicleId;
    // clang-format off
    static constexpr SVehicleEffect rows[] = {
        // vehicle                    place    effect
        {Id::PetercarOptimus,         Exhaust, OptimusFlames},
        {Id::DragoneBlanco,           Roof,    DragoneBlancoFlames},
        {Id::DragoneBlanco,           Tail,    DragoneBlancoTrail},
        {Id::Titanic,                 Roof,    TitanicFlare},
        {Id::SunshineRocket,          Tail,    SunshineRocket},
        {Id::CN6Fireworks,            Roof,    RedStar},
        {Id::CN6Fireworks,            Tail,    RedStarTrail},
        {Id::MadMax,                  Exhaust, MadMaxSkull},
        {Id::Thor,                    Exhaust, ThorLightning},
        {Id::BlackBeetle,             Roof,    BlackBeetleFlames},
        {Id::QueenMary,               Roof,    QueenMary2Firework},
        {Id::Concorde,                Tail,    ConcordePulse},
        {Id::SonicCruiser,            Tail,    AirplaneBlueTrail},
        {Id::Mriya,                   Tail,    AirplaneWhiteTrail},
        {Id::Hyperlion,               Tail,    AirplaneYellowTrail},
        {Id::Stripe03,                Tail,    AirplaneYellowSmallTrail},
        {Id::Leprechaun,              Tail,    AirplaneGreenTrail},
        {Id::Czarlifter,              Tail,    AirplaneRedTrail},
        {Id::CosmicCruiser,           Tail,    AirplanePurpleTrail},
        {Id::StratoFlyerPhoenix800,   Tail,    AirplaneFireTrail},
        {Id::BirdOfPrey,              Tail,    BirdOfPreyFlames},
        {Id::Hindenburg,              Tail,    Wind},
        {Id::Frostbite,               Exhaust, Frostbite},
        {Id::Polar,                   Nose,    PolarSpikes},
        {Id::Siberus,                 Nose,    SiberusIceberg},
        {Id::GhostTrain,              Exhaust, GhostTrainSmoke},
        {Id::GhostTrain,              Nose,    GhostTrainFog},
        {Id::GhostTrain,              Tail,    GhostTrainStream},
        {Id::PumpkinWizard,           Roof,    PumpkinWizard},
        {Id::FlyingDutchman,          Nose,    FlyingDutchmanFog},
        {Id::Rudolf,                  Tail,    RedTrailTrain},
        {Id::ChristmasSpirit,         Roof,    Snow},
        {Id::Caroller,                Roof,    Music},
        {Id::SleighJet,               Tail,    SnowTrail},
        {Id::SleighJet,               Roof,    Presents},
        {Id::HollyYollyLocomotive,    Roof,    Presents},
        {Id::Snowblower,              Nose,    SnowblowerSnow},
        {Id::Snowblower,              Roof,    SnowblowerBlowingSnow},
        {Id::Piercer,                 Nose,    PiercerSnow},
        {Id::BetterCallSalt,          Tail,    BetterCallSaltBlowingSnow},
        {Id::Quarterback,             Roof,    QuarterBackFirework},
        {Id::Winner,                  Tail,    TruckYellowTrail},
        {Id::Crescent,                Roof,    CrescentShine},
        {Id::SkyOasisForRandomOffer,  Tail,    SkyOasis},
        {Id::RainbowMallard,          Tail,    RainbowTrail},
        {Id::Neutron,                 Tail,    NeutronTrail},
        {Id::JacobHTremper,           Roof,    TremperFireworks},
        {Id::PetercarIndependent,     Roof,    IndependentFireworks},
        {Id::DoctorYellow,            Tail,    YellowTrailTrain},
        {Id::RockBottom,              Tail,    TruckDust},
        {Id::Hammer,                  Tail,    TruckDust},
        {Id::Dreamer,                 Roof,    DreamerPeace},
        {Id::Beast,                   Exhaust, TruckRedFog},
        {Id::BrewMaster,              Exhaust, BrewmasterSmoke},
        {Id::USSStarblade,            Tail,    StarbladeTrail},
        {Id::Flameguard,              Tail,    WaterSpray},
        {Id::Salvation,               Roof,    WaterSpray},
        {Id::USPBallast,              Tail,    Ballast},
        {Id::Inferno,                 Exhaust, FireSmoke},
        {Id::Chainsaw,                Nose,    Sparks},
        {Id::DeLorryn,                Tail,    FireTireTracks},
        {Id::BlazeRacer,              Tail,    FireTireTracks},
        {Id::Petercar900Rocket,       Roof,    RocketFire},
        {Id::FZR1e,                   Tail,    JetEngine},
        {Id::YarnFlyer,               Tail,    YarnFlyer},
        {Id::NYExpress,               Roof,    NYExpress},
        {Id::SweetSeas,               Roof,    SweetSeas},
        {Id::CropDuster,              Tail,    CropDusterWaterSpray},
    };
    // clang-format on
    return rows;
}

} // namespace tramvik
