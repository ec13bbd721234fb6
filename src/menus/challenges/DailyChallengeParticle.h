/*
 * Splits the flight of points in two: a small pooled component that can only be switched on and
 * off, and the one that owns the pool and moves the points. The menu's opening and closing decide
 * when the latter listens for scene loads.
 */
#pragma once

#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "platform/animation/Curve.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CTransportPassMenuChallengesDailyChallenge;

/// A point on its way.
class CTransportPassMenuChallengesDailyChallengeParticle final : public UiComponent, public ISimplePoolable {
public:
    static CTransportPassMenuChallengesDailyChallengeParticle& Build(GameObject& root);

    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override;
};

/// Pops a point out of each challenge that is claimed and flies it to the one that counts them.
class CTransportPassMenuChallengesDailyChallengeIncreaseParticle final : public UiComponent,
                                                                         public IMenuPartOpenStart,
                                                                         public IMenuPartCloseEnd {
public:
    static CTransportPassMenuChallengesDailyChallengeIncreaseParticle& Build(GameObject& root);

    void Init(CTransportPassMenuChallengesDailyChallenge& target);
    void PlayParticle(RectTransform& particleStartPosition);
    // Also for the menu, which calls it when its tab closes or its challenges are replaced.
    void StopAllParticles();

    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;

private:
    using Particle = CTransportPassMenuChallengesDailyChallengeParticle;

    Routine Fly(Vec3 start);

    // The two popUp curves shape the first leg and the two below the second. All are read by the
    // share of the leg's time; the position curves give the share of the way.
    Curve popUpScaleCurve;
    Curve popUpPositionCurve;
    Curve particleMovePositionCurve;
    Curve particleScaleCurve;
    Ref<CTransportPassMenuChallengesDailyChallenge> dailyChallenge;
    // Empty until Init, which needs the finished object as the parent of the points. PlayParticle
    // and StopAllParticles must not be called before.
    std::optional<CSimplePool<Particle>> particlesPool;
};

} // namespace tramvik
