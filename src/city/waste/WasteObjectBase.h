#pragma once

#include "engine/pools/SimplePoolable.h"
#include "engine/timers/Timer.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"
#include "ui/tags/nametags/NameTagData.h"

namespace tramvik {

class CTimer;
class GameObject;
class ParticleSystem;
class Transform;

/// A heap or a container that stands on a marker. The player acts on it through its tag.
class CWasteObjectBase : public Component, public IWasteTagObject, public ISimplePoolable, public ISimplePoolInitable {
public:
    void PoolInit() override;
    void Enable() override;
    void Disable(Action<> onComplete) override;

    virtual void Set(float scale, GameObject& marker, bool isInCity);
    /// Ignored while it runs.
    virtual void DoAnimationOnCollect(Action<> onComplete);
    Vec3 WorldPosition() const;

    /// The name of its marker.
    std::string SpawnPositionName;
    bool IsInCity = false;

protected:
    Ref<Transform> meshTransform;
    Tween onCollectSequence;

private:
    Ref<GameObject> poolParent;
};

/// A heap of rubbish, which is searched for a few seconds and then cleared.
class CWasteDumpObject final : public CWasteObjectBase {
public:
    static CWasteDumpObject& Build(GameObject& root);

    void RegisterTimer(CTimer& sharedTimer);
    void Set(float scale, GameObject& marker, bool isInCity) override;
    void Disable(Action<> onComplete) override;
    void DoAnimationOnCollect(Action<> onComplete) override;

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

/// A container, which an advert opens.
class CWasteContainerObject final : public CWasteObjectBase {
public:
    static CWasteContainerObject& Build(GameObject& root);

    void Enable() override;
    bool IsContainer() const override { return true; }
    bool IsBeingProcessed() const { return isBeingProcessed; }
    void SetProcessing(bool state) { isBeingProcessed = state; }

private:
    bool isBeingProcessed = false;
};

} // namespace tramvik
