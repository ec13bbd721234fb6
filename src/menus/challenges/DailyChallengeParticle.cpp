/*
 * Sends a point from a claimed challenge to the daily challenge that counts it. Init sets the
 * target and the pool and has to come first. Each PlayParticle starts a routine with its own
 * pooled point, so several can fly at once. While the menu is open, the start of a scene load
 * stops them all.
 */
#include "menus/challenges/DailyChallengeParticle.h"

#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "menus/challenges/TransportPassMenuChallengesDailyChallenge.h"
#include "platform/base/Random.h"
#include "platform/scene/Time.h"
#include "ui/widgets/effects/TweenExtensions.h"

#include <cmath>

namespace tramvik {

// There is nothing to fade out, so the end is reported at once.
void CTransportPassMenuChallengesDailyChallengeParticle::Disable(Action<> onComplete) {
    Object().SetActive(false);
    onComplete();
}

void CTransportPassMenuChallengesDailyChallengeIncreaseParticle::Init(
    CTransportPassMenuChallengesDailyChallenge& target) {
    dailyChallenge = target;
    particlesPool.emplace(Template<Particle>("Point", &Particle::Build), 1, Object());
}

// The centre is converted to this object's space, in which Fly sets local positions. It is read
// once, as the card may move right after the claim.
void CTransportPassMenuChallengesDailyChallengeIncreaseParticle::PlayParticle(RectTransform& particleStartPosition) {
    StartRoutine(Fly(GetTransform().InverseTransformPoint(
        CRectTransformExtensions::WorldSpaceCenterPosition(particleStartPosition))));
}

// Takes the start by value, since a reference could be gone after the first wait.
Routine CTransportPassMenuChallengesDailyChallengeIncreaseParticle::Fly(Vec3 start) {
    constexpr float PopUpSeconds = 1.7f;
    constexpr float FlightSeconds = 0.8f;
    constexpr float PopUpDistance = 110;
    constexpr float FullTurn = 6.2831853f;
    Particle& particle = particlesPool->Get().item;
    Transform& body = particle.GetTransform();
    const Vec3 target = GetTransform().InverseTransformPoint(dailyChallenge->PointsIncreaseParticleTargetPoint());
    // A point on a sphere, seen from the front.
    const float angle = SharedRandom::Range(0.f, FullTurn);
    const float height = SharedRandom::Range(-1.f, 1.f);
    // Height 0 gives the full 110, height 0.6 gives 88 and height 1 gives 0, so some points hardly
    // leave the start.
    const float distance = PopUpDistance * std::sqrt(1 - height * height);
    const Vec3 popped = start + Vec3(std::cos(angle), std::sin(angle), 0) * distance;

    for (float time = 0; time < PopUpSeconds; co_await WaitFrame()) {
        // Time is added before drawing, so the last pass reaches the end or goes past it: 1.72
        // seconds of 1.7 is a share of about 1.01. The clamp below keeps the point on its line.
        time += Time::Delta();
        const float share = time / PopUpSeconds;
        body.SetLocalScale(popUpScaleCurve.Evaluate(share));
        body.SetLocalPosition(glm::mix(start, popped, std::clamp(popUpPositionCurve.Evaluate(share), 0.f, 1.f)));
    }
    // The second leg starts at the popped point. popUpPositionCurve has to end at 1, or the point
    // would jump here.
    for (float time = 0; time < FlightSeconds; co_await WaitFrame()) {
        time += Time::Delta();
        const float share = time / FlightSeconds;
        body.SetLocalScale(particleScaleCurve.Evaluate(share));
        body.SetLocalPosition(
            glm::mix(popped, target, std::clamp(particleMovePositionCurve.Evaluate(share), 0.f, 1.f)));
    }
    // The count rises when the point lands, not at the claim. A flight that was stopped never gets
    // here.
    dailyChallenge->IncreaseProgressPoint();
    particlesPool->Return(particle);
}

// The routines end first, or they would go on moving points that are back in the pool. As they no
// longer return their own points, the pool takes back all of them.
void CTransportPassMenuChallengesDailyChallengeIncreaseParticle::StopAllParticles() {
    StopAllRoutines();
    particlesPool->ReturnAllRunningInstances();
}

void CTransportPassMenuChallengesDailyChallengeIncreaseParticle::OnMenuOpenStart() {
    CBaseGame::Instance().SceneManager->OnLoadingStart +=
        Bind(this, &CTransportPassMenuChallengesDailyChallengeIncreaseParticle::StopAllParticles);
}

void CTransportPassMenuChallengesDailyChallengeIncreaseParticle::OnMenuCloseEnd() {
    // Has to name the same object and method as in OnMenuOpenStart, to remove that very handler.
    CBaseGame::Instance().SceneManager->OnLoadingStart -=
        Bind(this, &CTransportPassMenuChallengesDailyChallengeIncreaseParticle::StopAllParticles);
}

} // namespace tramvik
