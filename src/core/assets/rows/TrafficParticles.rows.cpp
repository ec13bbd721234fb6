#include "art/models/Palette.h"
#include "core/assets/configs/ConfigTraffic.h"
#include "core/assets/rows/ConfigAuthor.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/particles/TrailRenderer.h"
#include "platform/scene/GameObject.h"
#include "traffic/effects/TrafficParticle.h"

namespace tramvik {

namespace {

enum class EExhaust { Smoke, Foam, Flame, Sparkle, Trail, ThinTrail, Rainbow, Wake };

/// The size of a puff of smoke in each scene.
constexpr float CityPuffSize = 0.3f;
constexpr float WorldPuffSize = 0.6f;

struct SExhaustRow {
    EExhaust kind;
    Color color;
    std::vector<ETrafficParticleType> types;
};

std::vector<SExhaustRow> ExhaustRows() {
    using enum ETrafficParticleType;
    // clang-format off
    return {
        {EExhaust::Smoke,   palette::Slate,  {SmokeBlack, FireSmoke}},
        {EExhaust::Smoke,   palette::Sand,   {TruckDust, BrewmasterSmoke, Ballast}},
        {EExhaust::Smoke,   palette::Lime,   {GhostTrainFog, GhostTrainSmoke, FlyingDutchmanFog}},
        {EExhaust::Smoke,   palette::Red,    {TruckRedFog, MadMaxSkull}},
        {EExhaust::Smoke,   palette::Snow,   {ShipSmoke, SnowblowerSnow, SnowblowerBlowingSnow, BetterCallSaltBlowingSnow}},
        {EExhaust::Foam,    palette::White,  {FoamFront, SiberusIceberg}},
        {EExhaust::Wake,    palette::White,  {FoamBack}},
        {EExhaust::Flame,   palette::Orange, {OptimusFlames, DragoneBlancoFlames, BlackBeetleFlames, BirdOfPreyFlames}},
        {EExhaust::Flame,   palette::Yellow, {SunshineRocket, RocketFire, PumpkinWizard}},
        {EExhaust::Flame,   palette::Sky,    {JetEngine, ConcordePulse, ThorLightning}},
        {EExhaust::Trail,   palette::White,  {Wind, AirplaneTrail, AirplaneWhiteTrail, SnowTrail}},
        {EExhaust::ThinTrail, palette::White,  {AirplaneTrailSmall}},
        {EExhaust::ThinTrail, palette::Yellow, {AirplaneYellowSmallTrail}},
        {EExhaust::Trail,   palette::Sky,    {AirplaneBlueTrail, NeutronTrail, StarbladeTrail}},
        {EExhaust::Trail,   palette::Yellow, {AirplaneYellowTrail, TruckYellowTrail, YellowTrailTrain}},
        {EExhaust::Trail,   palette::Orange, {AirplaneFireTrail, FireTireTracks, DragoneBlancoTrail}},
        {EExhaust::Trail,   palette::Red,    {RedStarTrail, RedTrailTrain, AirplaneRedTrail}},
        {EExhaust::Trail,   palette::Green,  {AirplaneGreenTrail, GhostTrainStream}},
        {EExhaust::Trail,   palette::Purple, {AirplanePurpleTrail}},
        {EExhaust::Trail,   palette::Pink,   {YarnFlyer}},
        {EExhaust::Rainbow, palette::White,  {RainbowTrail}},
        {EExhaust::Sparkle, palette::Gold,   {Sparks, CrescentShine, SkyOasis, QueenMary2Firework, QuarterBackFirework, NYExpress}},
        {EExhaust::Sparkle, palette::Red,    {TitanicFlare, RedStar, Presents, TremperFireworks, IndependentFireworks}},
        {EExhaust::Sparkle, palette::Snow,   {Frostbite, PolarSpikes, Snow, PiercerSnow}},
        {EExhaust::Sparkle, palette::Water,  {WaterSpray, CropDusterWaterSpray}},
        {EExhaust::Sparkle, palette::Pink,   {Music, DreamerPeace, SweetSeas}},
    };
    // clang-format on
}

ParticleSettings ExhaustSettings(EExhaust kind, Color color, float puff) {
    ParticleSettings settings{.worldSpace = true, .maxParticles = 60, .speed = 0.f, .size = puff, .color = color};
    settings.colorOverLife = Gradient::Fade(0.05f, 0.3f);
    switch (kind) {
    case EExhaust::Smoke:
        settings.rateOverTime = 14;
        settings.life = 1.2f;
        settings.speed = 3 * puff;
        settings.sizeOverLife = Curve{{0, 1}, {1, 3.6f}};
        break;
    case EExhaust::Foam:
        settings.rateOverTime = 16;
        settings.life = 1.3f;
        settings.facing = ParticleFacing::Up;
        settings.sizeOverLife = Curve{{0, 2.5f}, {0.3f, 6}, {1, 7.5f}};
        settings.color = color.WithAlpha(0.55f);
        break;
    case EExhaust::Flame:
        settings.rateOverTime = 40;
        settings.life = 0.3f;
        settings.sizeOverLife = Curve{{0, 2}, {1, 0.4f}};
        break;
    default:
        settings.rateOverTime = 18;
        settings.shape.angle = 50;
        settings.speed = 6 * puff;
        settings.size = puff;
        settings.acceleration = {0, -10 * puff, 0};
        break;
    }
    return settings;
}

void AddRibbon(GameObject& root, EExhaust kind, Color color, float puff) {
    auto& trail = root.Add<TrailRenderer>();
    trail.time = 1.2f;
    trail.minVertexDistance = 2 * puff;
    trail.widthMultiplier = kind == EExhaust::ThinTrail ? puff * 0.4f : puff;
    trail.width = Curve{{0, 0.6f}, {1, 1.2f}};
    trail.color = {{0, color.WithAlpha(0.8f)}, {1, color.WithAlpha(0)}};
    if (kind == EExhaust::Wake) {
        trail.time = 2.2f;
        trail.facing = ParticleFacing::Up;
        trail.width = Curve{{0, 3.5f}, {1, 8}};
        trail.color = {{0, color.WithAlpha(0.8f)}, {0.35f, color.WithAlpha(0.35f)}, {1, color.WithAlpha(0)}};
    } else if (kind == EExhaust::Rainbow) {
        trail.widthMultiplier = 3 * puff;
        trail.color = {{0, palette::Red},
                       {0.25f, palette::Yellow},
                       {0.5f, palette::Green},
                       {0.75f, palette::Blue},
                       {1, palette::Purple.WithAlpha(0)}};
    }
}

} // namespace

void CConfigAuthor::WriteTrafficParticles() {
    for (const SExhaustRow& row : ExhaustRows()) {
        const auto emitter = [kind = row.kind, color = row.color](float puff) {
            return [=](GameObject& root) {
                if (kind >= EExhaust::Trail) {
                    AddRibbon(root, kind, color, puff);
                } else {
                    root.Add<ParticleSystem>(ExhaustSettings(kind, color, puff));
                }
                root.Add<CTrafficParticle>();
            };
        };
        for (const ETrafficParticleType id : row.types) {
            auto& particle = Add<CConfigTrafficParticle>(id);
            particle.particleCity = Model("CityParticle_" + EnumName(id), emitter(CityPuffSize));
            particle.particleWorld = Model("WorldParticle_" + EnumName(id), emitter(WorldPuffSize));
        }
    }
}

} // namespace tramvik
