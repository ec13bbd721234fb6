/*
 * Gives the listed traffic particle types their city and world effects. A table groups the types
 * by kind of emitter and colour; `WriteTrafficParticles` walks it and registers two models for
 * each type, which differ in puff size alone. `ExhaustSettings` turns kind, colour and puff size
 * into emitter settings when a model's builder runs.
 */
#include "art/models/Palette.h"
#include "game/assets/configs/ConfigTraffic.h"
#include "game/assets/rows/ConfigAuthor.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "traffic/effects/TrafficParticle.h"

namespace tramvik {

namespace {

// Picks the branch in `ExhaustSettings`; a new kind needs its own case there, or it gets just the
// shared settings.
enum class EExhaust { Smoke, Foam, Flame, Trail, Sparkle };

/// The size of a puff of smoke in each scene.
constexpr float CityPuffSize = 0.3f;
// Twice the city's size. Speeds, spacing and gravity below are derived from the puff, so an effect
// looks alike in both scenes.
constexpr float WorldPuffSize = 0.6f;

struct SExhaustRow {
    EExhaust kind;
    Color color;
    std::vector<ETrafficParticleType> types;
};

// A type belongs in one row: naming it in two would pass it to `Add` twice.
std::vector<SExhaustRow> ExhaustRows() {
    using enum ETrafficParticleType;
    // clang-format off
    return {
        {EExhaust::Smoke,   palette::Slate,  {SmokeBlack, ShipSmoke, FireSmoke}},
        {EExhaust::Smoke,   palette::Sand,   {TruckDust, BrewmasterSmoke, Ballast}},
        {EExhaust::Smoke,   palette::Lime,   {GhostTrainStream, GhostTrainFog, GhostTrainSmoke, FlyingDutchmanFog}},
        {EExhaust::Smoke,   palette::Red,    {TruckRedFog, MadMaxSkull}},
        {EExhaust::Smoke,   palette::Snow,   {SnowblowerSnow, SnowblowerBlowingSnow, BetterCallSaltBlowingSnow}},
        {EExhaust::Foam,    palette::White,  {FoamFront, FoamBack, SiberusIceberg}},
        {EExhaust::Flame,   palette::Orange, {OptimusFlames, DragoneBlancoFlames, BlackBeetleFlames, BirdOfPreyFlames}},
        {EExhaust::Flame,   palette::Yellow, {SunshineRocket, RocketFire, FireTireTracks, PumpkinWizard}},
        {EExhaust::Flame,   palette::Sky,    {JetEngine, ConcordePulse, ThorLightning}},
        {EExhaust::Trail,   palette::White,  {Wind, AirplaneTrail, AirplaneWhiteTrail, AirplaneTrailSmall, SnowTrail}},
        {EExhaust::Trail,   palette::Sky,    {AirplaneBlueTrail, NeutronTrail, StarbladeTrail}},
        {EExhaust::Trail,   palette::Yellow, {AirplaneYellowTrail, AirplaneYellowSmallTrail, TruckYellowTrail, YellowTrailTrain}},
        {EExhaust::Trail,   palette::Orange, {AirplaneFireTrail, DragoneBlancoTrail}},
        {EExhaust::Trail,   palette::Red,    {RedStarTrail, RedTrailTrain, AirplaneRedTrail}},
        {EExhaust::Trail,   palette::Green,  {AirplaneGreenTrail}},
        {EExhaust::Trail,   palette::Purple, {AirplanePurpleTrail}},
        {EExhaust::Trail,   palette::Pink,   {RainbowTrail, YarnFlyer}},
        {EExhaust::Sparkle, palette::Gold,   {Sparks, CrescentShine, SkyOasis, QueenMary2Firework, QuarterBackFirework, NYExpress}},
        {EExhaust::Sparkle, palette::Red,    {TitanicFlare, RedStar, Presents, TremperFireworks, IndependentFireworks}},
        {EExhaust::Sparkle, palette::Snow,   {Frostbite, PolarSpikes, Snow, PiercerSnow}},
        {EExhaust::Sparkle, palette::Water,  {WaterSpray, CropDusterWaterSpray}},
        {EExhaust::Sparkle, palette::Pink,   {Music, DreamerPeace, SweetSeas}},
    };
    // clang-format on
}

ParticleSettings ExhaustSettings(EExhaust kind, Color color, float puff) {
    // Shared starting point. What neither this nor the chosen case sets, such as the life of a
    // trail, stays at the default of `ParticleSettings`.
    ParticleSettings settings{.worldSpace = true, .maxParticles = 60, .speed = 0.f, .size = puff, .color = color};
    settings.colorOverLife = Gradient::Fade(0.05f, 0.3f);
    switch (kind) {
    case EExhaust::Smoke:
        settings.life = 1.4f;
        // In proportion to the puff: 0.6 in the city and 1.2 in the world.
        settings.speed = 2 * puff;
        settings.sizeOverLife = Curve{{0, 0.6f}, {1, 2.4f}};
        break;
    // The speed stays 0 and the particles live in world space, so foam spreads where it was
    // dropped while the vehicle moves on.
    case EExhaust::Foam:
        settings.life = 2.f;
        settings.facing = ParticleFacing::Up;
        settings.sizeOverLife = Curve{{0, 1}, {1, 3.5f}};
        break;
    case EExhaust::Flame:
        // 40 a second living 0.3 seconds makes about 12 at once, well under the limit of 60.
        settings.rateOverTime = 40;
        settings.life = 0.3f;
        settings.sizeOverLife = Curve{{0, 1.2f}, {1, 0.2f}};
        break;
    case EExhaust::Trail:
        settings.rateOverTime = 0;
        // Three particles for each puff size travelled: 3 / 0.3 is 10 per unit in the city, 3 /
        // 0.6 is 5 in the world. With no rate over time, a vehicle standing still emits none.
        settings.rateOverDistance = 3 / puff;
        settings.sizeOverLife = Curve{{0, 0.6f}, {1, 1}};
        break;
    case EExhaust::Sparkle:
        settings.rateOverTime = 18;
        settings.shape.angle = 50;
        settings.speed = 6 * puff;
        settings.size = puff / 2;
        // A spark thrown straight up at 6 puffs a second stops rising after 6 / 10 = 0.6 seconds,
        // whatever the puff size.
        settings.acceleration = {0, -10 * puff, 0};
        break;
    }
    return settings;
}

} // namespace

void CConfigAuthor::WriteTrafficParticles() {
    for (const SExhaustRow& row : ExhaustRows()) {
        // Kind and colour are copied, and the inner lambda copies them again with the puff, so a
        // builder does not depend on the row, which is gone after the loop.
        const auto emitter = [kind = row.kind, color = row.color](float puff) {
            return [=](GameObject& root) {
                root.Add<ParticleSystem>(ExhaustSettings(kind, color, puff));
                // False for trails alone, the kind that emits by distance.
                root.Add<CTrafficParticle>(kind != EExhaust::Trail);
            };
        };
        for (const ETrafficParticleType id : row.types) {
            auto& particle = Add<CConfigTrafficParticle>(id);
            // The two prefixes keep the names of a type's models apart.
            particle.particleCity = Model("CityParticle_" + EnumName(id), emitter(CityPuffSize));
            particle.particleWorld = Model("WorldParticle_" + EnumName(id), emitter(WorldPuffSize));
        }
    }
}

} // namespace tramvik
