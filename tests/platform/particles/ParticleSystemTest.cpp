/*
 * Tests how many particles an emitter makes, where they start, how they change and when they end,
 * then what reaches the picture. The simulation tests step time and read the particle list
 * directly, while the drawing tests set up a Studio and sample its colours. Canvas particles and
 * trails are checked in the same way.
 */
#include "platform/particles/ParticleSystem.h"

#include "platform/base/Enum.h"
#include "platform/canvas/Canvas.h"
#include "platform/particles/CanvasParticles.h"
#include "platform/particles/TrailRenderer.h"
#include "support/platform/Studio.h"

namespace tramvik {
namespace {

ParticleSystem& AddEmitter(ParticleSettings settings, GameObject* parent = nullptr) {
    return GameObject::Create("Emitter", parent).Add<ParticleSystem>(std::move(settings));
}

TEST(ParticleSystem, EmitsWhatItsSettingsSay) {
    struct Case {
        const char* name;
        ParticleSettings settings;
        std::size_t afterTwoSeconds;
    };
    const Case cases[] = {
        {"rate", {.rateOverTime = 4, .life = 9.f}, 8},
        {"lifetime", {.rateOverTime = 4, .life = 0.9f}, 4},
        {"once", {.loop = false, .rateOverTime = 4, .life = 9.f}, 4},
        {"delay", {.startDelay = 1.5f, .rateOverTime = 4, .life = 9.f}, 2},
        {"bursts", {.rateOverTime = 0, .bursts = {{0, 5}, {0.6f, 1}}, .life = 9.f}, 12},
        {"cap", {.maxParticles = 3, .rateOverTime = 1000, .life = 9.f}, 3},
        {"switched off", {.emissionEnabled = false, .bursts = {{0, 5}}, .life = 9.f}, 0},
    };
    for (const Case& test : cases) {
        const ParticleSystem& emitter = AddEmitter(test.settings);
        // Sixteen steps of 0.125 make exactly 2 seconds. The expected counts rest on a default
        // cycle of one second: "once" stops after 4, and "bursts" gives two cycles of 5 + 1. With
        // a life of 0.9, the particles aged 0, 0.25, 0.5 and 0.75 remain.
        Studio::Step(16, 0.125f);
        EXPECT_EQ(emitter.Particles().size(), test.afterTwoSeconds) << test.name;
    }
    // Prewarming fills the emitter before any step, with 10 per second times 3 seconds of life.
    EXPECT_NEAR(AddEmitter({.prewarm = true, .rateOverTime = 10, .life = 3.f}).Particles().size(), 30, 1);
}

TEST(ParticleSystem, StartsWithinItsShapeAndHeadsAwayFromIt) {
    using enum EmitterShape::Kind;
    // Outwards means along the line from the centre. Speed is 1 by default, so the dot product is
    // close to 1.
    const auto headsOutwards = [](const Particle& particle) {
        return glm::length(particle.position) <= 2 &&
               glm::dot(particle.velocity, glm::normalize(particle.position)) > 0.99f;
    };
    const std::pair<EmitterShape, std::function<bool(const Particle&)>> cases[] = {
        {{.kind = Cone, .radius = 2, .angle = 60},
         [](const Particle& p) { return p.position.y == 0 && glm::length(p.position) <= 2 && p.velocity.y >= 0.49f; }},
        {{.kind = Box, .scale = {4, 0, 2}},
         [](const Particle& p) {
             // The scale is the full size, so positions reach half of it to either side, 2 and 1.
             return glm::all(glm::lessThanEqual(glm::abs(p.position), Vec3(2, 0, 1))) && p.velocity == axis::Up;
         }},
        {{.kind = Sphere, .radius = 2}, headsOutwards},
        {{.kind = Circle, .radius = 2}, [&](const Particle& p) { return p.position.z == 0 && headsOutwards(p); }},
    };
    for (const auto& [shape, suits] : cases) {
        ParticleSystem& emitter = AddEmitter({.shape = shape});
        emitter.Emit(200);
        EXPECT_TRUE(std::ranges::all_of(emitter.Particles(), suits)) << ToUnderlying(shape.kind);
        // Guards against particles bunched at the centre, which the first check would accept.
        EXPECT_TRUE(std::ranges::any_of(emitter.Particles(), [](const Particle& p) { return p.position.x < -1; }));
    }
}

TEST(ParticleSystem, StartsAnywhereAlongItsGradientAndChangesOverItsLife) {
    ParticleSystem& emitter = AddEmitter({.playOnEnable = false,
                                          .size = 2.f,
                                          .color = {{0, {1, 0, 0, 1}}, {0.5f, {0, 1, 0, 1}}, {1, {0, 0, 1, 1}}},
                                          .sizeOverLife = Curve{{0, 1}, {1, 0}},
                                          .colorOverLife = {Color::White, Color::White.WithAlpha(0)}});
    emitter.Emit(300);
    // Half a second is half of the default life, so alpha has gone from 1 to 0.5 and size from 2
    // to 1.
    Studio::Step(4, 0.125f);

    Vec3 strongest(0);
    for (const Particle& particle : emitter.Particles()) {
        const Color color = emitter.ColorOf(particle);
        strongest = glm::max(strongest, Vec3(color.r, color.g, color.b));
        // A start colour lies between two neighbouring keys. Red falls to 0 at green, where blue
        // begins, so one of the two has to be 0 in every particle.
        ASSERT_EQ(color.r * color.b, 0) << "red and blue are not neighbours";
        ASSERT_NEAR(color.a, 0.5f, 0.01f);
        ASSERT_NEAR(emitter.SizeOf(particle), 1, 0.01f);
    }
    // With 300 particles, some must land near each of the three keys.
    EXPECT_GT(std::min({strongest.r, strongest.g, strongest.b}), 0.8f);
}

TEST(ParticleSystem, LeavesParticlesAlongTheWayTravelled) {
    ParticleSystem& emitter = AddEmitter({.worldSpace = true, .rateOverTime = 0, .rateOverDistance = 1, .speed = 0.f});
    // One step at the origin comes first, so that the move to 4 is travelled during the second
    // step.
    Studio::Step();
    emitter.GetTransform().SetPosition({4, 0, 0});
    Studio::Step();
    // One particle per unit, spread along the path at 1, 2, 3 and 4 and not heaped at the end.
    // With no speed and in world space, they stay there.
    ASSERT_EQ(emitter.Particles().size(), 4u);
    EXPECT_FLOAT_EQ(emitter.Particles().front().position.x, 1);
    EXPECT_FLOAT_EQ(emitter.Particles().back().position.x, 4);
}

TEST(ParticleSystem, StopsAndClearsWithOrWithoutChildren) {
    ParticleSystem& parent = AddEmitter({});
    ParticleSystem& child = AddEmitter({}, &parent.Object());
    // Carries the child along too: no frame is stepped before the child's particles are counted on
    // below.
    parent.Simulate(0.5f);
    parent.StopAndClear(ParticleScope::Alone);
    EXPECT_FALSE(parent.IsAlive(ParticleScope::Alone));
    EXPECT_TRUE(child.IsEmitting());

    // Without a scope the call includes the children. It ends emission but leaves existing
    // particles to live out their time.
    parent.Stop();
    EXPECT_TRUE(parent.IsAlive()) << "the child's particles live on";
    Studio::Step(40);
    EXPECT_FALSE(parent.IsAlive());
}

TEST(ParticleSystem, DrawsLiveParticlesAsTheyAreRewritten) {
    Studio studio;
    ParticleSystem& emitter = AddEmitter({.playOnEnable = false, .speed = 0.f, .size = 3.f});
    // The quarter turn would show a flat particle edge-on if it followed the emitter's rotation,
    // so the colour check also proves that it faces the camera.
    emitter.GetTransform().SetPositionAndRotation({2, 0, 0}, Euler(0, 90, 0));
    emitter.colorOverLife = Gradient::Fade(0, 0);
    emitter.Emit(1);
    // Written after emission, so drawing has to use the particle's current values.
    emitter.Particles()[0].startColor = {1, 0, 0, 1};
    Studio::Step(15);
    EXPECT_TRUE(IsNear(studio.ColorAt({2, 0, 0}), {0.5f, 0, 0, 1}));

    emitter.mesh = Mesh::Cube();
    // The flat particle gave 0.5, so a red above 0.55 shows that the mesh is now drawn in its
    // place.
    EXPECT_GT(studio.ColorAt({2, 0, 0}).r, 0.55f);
}

TEST(CanvasParticles, DrawsEmittersBelowItInTheCanvasUntilTheyAreGone) {
    const Studio studio;
    GameObject& effect = Canvas::Create("Canvas").Object().CreateChild("Effect");
    auto& graphic = effect.Add<CanvasParticles>();
    graphic.SetColor({0, 1, 1, 1});
    AddEmitter({.rateOverTime = 0, .bursts = {{0, 1}}, .speed = 0.f, .size = 300.f, .color = Color{1, 1, 0, 1}},
               &effect);
    Studio::Step(2);
    // The graphic's colour multiplies the particle's: (0, 1, 1) times (1, 1, 0) leaves green.
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), {0, 1, 0, 1}));

    // Called on the graphic, it has to clear the emitter below it as well.
    graphic.StopAndClear();
    Studio::Step();
    EXPECT_TRUE(IsNear(studio.ColorAt(Vec3(0)), Color::Black));
}

TEST(TrailRenderer, FollowsLeavesGapsAndFades) {
    Studio studio;
    auto& trail = GameObject::Create("Trail").Add<TrailRenderer>();
    trail.color = {};
    for (int x = -5; x <= 5; ++x) {
        // Emission pauses for the single step at 0, which must split the trail in two and not join
        // -1 to 1 with a straight line. The samples at -3 and 3 lie in the middle of the halves.
        trail.emitting = x != 0;
        trail.GetTransform().SetPosition({x, 0, 0});
        Studio::Step();
    }
    EXPECT_TRUE(IsNear(studio.ColorAt({-3, 0, 0}), Color::White));
    EXPECT_TRUE(IsNear(studio.ColorAt({0, 0, 0}), Color::Black));
    EXPECT_TRUE(IsNear(studio.ColorAt({3, 0, 0}), Color::White));
    trail.emitting = false;
    // With emission off no points are added, so the old ones run out.
    Studio::Step(40);
    EXPECT_EQ(trail.PointCount(), 0);
}

} // namespace
} // namespace tramvik
