/*
 * Declares the searchable heap as a pooled waste object: CWasteSpawnerControllerMain makes its
 * pool from Build and hands over the shared timer on every fetch, after which a scene spawner
 * stands the heap on a marker with Set.
 */
#pragma once

#include "city/waste/WasteObjectBase.h"
#include "engine/timers/Timer.h"

namespace tramvik {

class CTimer;
class GameObject;
class ParticleSystem;

/// A heap of rubbish, which is searched for a few seconds and then cleared.
class CWasteDumpObject final : public CWasteObjectBase {
public:
    static CWasteDumpObject& Build(GameObject& root);

    void RegisterTimer(CTimer& sharedTimer);
    void Set(float scale, GameObject& marker, bool isInCity) override;
    void Disable(Action<> onComplete) override;
    void DoAnimationOnCollect(Action<> onComplete) override;

    // ReturnToPool picks both the pool and the cast by this answer, so it has to match the class.
    bool IsContainer() const override { return false; }
    bool IsActive() const override;
    float RequiredTime() const override;
    void TryClickOnWasteDump() override;
    void StopParticles() override;

private:
    Ref<ParticleSystem> searchParticles;
    Ref<ParticleSystem> searchEndsParticles;
    Ref<CTimer> timer;
    TimerId timerGuid = TimerId::None;
    bool isSearched = false;
};

} // namespace tramvik
