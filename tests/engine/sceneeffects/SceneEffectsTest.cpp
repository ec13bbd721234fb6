/*
 * Tests four separate scene components: the camera shaker, the culling group, the random animation
 * parameters and the particle effect. Each test builds its own objects, steps frames where the
 * component needs them, and looks at what a user of the component would see: positions, visibility
 * answers, animator values or emitting systems.
 */
#include "engine/sceneeffects/AnimationPlayRandom.h"
#include "engine/sceneeffects/CameraShakerBase.h"
#include "engine/sceneeffects/CullingGroupApi.h"
#include "engine/sceneeffects/ParticleSystem.h"
#include "platform/animation/AnimationClip.h"
#include "platform/animation/Animator.h"
#include "platform/particles/ParticleSystem.h"
#include "support/ExpectedErrors.h"
#include "support/platform/Studio.h"

#include <set>

namespace tramvik {
namespace {

TEST(CameraShaker, ShakesWithinItsClampAndGlidesBack) {
    GameObject& object = GameObject::Create("Camera");
    const Vec3 home(1, 2, 3);
    object.GetTransform().SetLocalPosition(home);
    auto& shaker = object.Add<CCameraShakerBase>();
    shaker.clamp = Vec3(0.5f);
    // Two shakes overlap. The first has to be over within the 40 frames below, since stopping the
    // second one alone must bring the force to zero.
    shaker.Shake(1, 20, 10);
    const std::string endless = shaker.Shake(1000, 20, 10);

    float farthest = 0;
    for (int frame = 0; frame < 40; ++frame) {
        Studio::Step();
        const Vec3 offset = glm::abs(object.GetTransform().LocalPosition() - home);
        farthest = std::max({farthest, offset.x, offset.y});
    }
    // The clamp holds for each axis by itself, and the strong shakes have to reach it exactly.
    EXPECT_FLOAT_EQ(farthest, 0.5f);

    shaker.StopShaker(endless);
    EXPECT_EQ(shaker.GetCurrentShakeForce(), Vec2(0));
    // Stopping ends the force at once, but the object needs further frames to glide back home.
    Studio::Step(30);
    EXPECT_LT(glm::distance(object.GetTransform().LocalPosition(), home), 0.001f);
}

TEST(CameraShaker, AnImpulseFadesOverItsSecondHalf) {
    // Speed 0 keeps the offset from wandering, so only the fade can change it. It is full up to
    // 0.5; at 0.75 half of the fading half is left, (1 - 0.75) / 0.5 = 0.5. At 1 the impulse is
    // over and gives no value.
    const SShakeImpulse impulse{.duration = 1, .shakeSpeed = 0, .magnitude = 1, .randomStart = 3.3f};
    const Vec2 full = impulse.GetOffset(0).value();
    EXPECT_EQ(impulse.GetOffset(0.5f), full);
    EXPECT_EQ(impulse.GetOffset(0.75f), full / 2.f);
    EXPECT_FALSE(impulse.GetOffset(1));
}

struct CWatchedThing final : Trackable, IIHaveCullingGroup {
    Vec3 Position() const override { return position; }
    float Radius() const override { return 1; }
    bool UpdatePosition() const override { return true; }
    void OnStateChange(bool state) override { seen = state; }

    Vec3 position{0, 0, 10};
    bool seen = false;
};

TEST(CullingGroupApi, OwnersKeepTheirOwnAnswersAsOthersComeAndGo) {
    GameObject& object = GameObject::Create("Camera");
    auto& api = object.Add<CCullingGroupApi>();
    api.Init(object.Add<Camera>());
    // The vector gets its full size at once, because the api is given the things themselves and
    // growing would move them.
    std::vector<CWatchedThing> things(CCullingGroupApi::MAX_SPHERES_COUNT);
    for (CWatchedThing& thing : things) {
        api.RegisterCullingGroup(thing);
    }

    CWatchedThing late;
    late.position.z = -10;
    {
        const ExpectedErrors errors{"counts as out of sight"};
        // Every place is taken, so this registration is reported and the thing counts as not
        // visible. It succeeds below, after another has given up its place.
        api.RegisterCullingGroup(late);
    }
    api.UnregisterCullingGroup(things.front());
    api.RegisterCullingGroup(late);
    Studio::Step();
    EXPECT_TRUE(things.back().seen && api.IsVisible(things.back()));
    // The front thing left before the first step and so was never told that it is in view; the
    // late one is registered but stands behind the camera.
    EXPECT_FALSE(things.front().seen || api.IsVisible(things.front()) || api.IsVisible(late));

    // Destroys a thing that is still registered. The remaining owners must go on receiving their
    // own answers, and the place becomes free for the registration at the end.
    things.pop_back();
    late.position.z = 10;
    things.back().position.z = -10;
    Studio::Step();
    EXPECT_TRUE(late.seen);
    EXPECT_FALSE(things.back().seen);
    api.RegisterCullingGroup(things.front());
}

TEST(AnimationPlayRandom, DrawsFromItsIdsAndReportsAnEmptyListOnce) {
    auto& animator = GameObject::Create("Model").Add<Animator>();
    CAnimationPlayRandom("Variant", {4, 7}).AttachTo(animator.AddState(AnimationClip("Idle", 0.05f)));
    CAnimationPlayRandomBlend("Blend", {}).AttachTo(animator.AddState(AnimationClip("Wave", 0.05f)));
    animator.AddTransition("Idle", "Wave");
    animator.AddTransition("Wave", "Idle");

    const ExpectedErrors errors{"Blend has no values"};
    std::set<float> drawn;
    // The two states lead to each other, so both are entered again and again: the draws must cover
    // both ids, and the empty list is still reported only once.
    for (int round = 0; round < 20; ++round) {
        Studio::Step(3);
        drawn.insert(animator.GetFloat("Variant"));
    }
    EXPECT_EQ(drawn, (std::set<float>{4, 7}));
    EXPECT_EQ(errors.Count(), 1);
}

TEST(ParticleEffect, PlaysTheEmittersThatWereActiveWhenItWasInitialised) {
    GameObject& root = GameObject::Create("Effect");
    auto& sparks = root.Add<ParticleSystem>(ParticleSettings{.playOnEnable = false});
    auto& smoke = root.CreateChild("Smoke").Add<ParticleSystem>(ParticleSettings{.playOnEnable = false});
    smoke.Object().SetActive(false);
    auto& effect = root.Add<CParticleSystem>();
    effect.Init();
    // Smoke was inactive during Init, so Play leaves it out although it is active by then.
    smoke.Object().SetActive(true);

    effect.Play();
    EXPECT_TRUE(sparks.IsEmitting());
    EXPECT_FALSE(smoke.IsEmitting());
    effect.Stop();
    EXPECT_FALSE(sparks.IsEmitting());
}

} // namespace
} // namespace tramvik
