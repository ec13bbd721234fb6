#pragma once

#include "protocol/ids/Region.h"
#include "traffic/effects/TrafficAudio.h"
#include "traffic/semaphores/TrafficSemaphoreBase.h"

namespace tramvik {

class Animator;
class CTrafficSemaphoreGraphics;

TRAMVIK_ENUM(ETrafficCrossingState, int, None = 0, Open = 1, Close = 2)

/// A crossing that closes the blocked curves while something approaches on the priority ones.
class CTrafficSemaphoreIntersection : public CTrafficSemaphoreBase {
public:
    /// How long it stays closed after the last approach.
    static constexpr int HoldFrames = 60;

    void Init(CTrafficManager& traffic) override;
    void InitData() override;
    void Release() override;
    void CreateRequest(int trafficId, const CCurveSegmentBase& origin, int priority) override;
    std::span<const STrafficCollision> GetActiveCollisions() override;

    void LoadGraphics(CTrafficSemaphoreGraphics& scenery);
    ETrafficCrossingState State() const { return state; }

    Curves priorityCurves;
    Curves blockedCurves;
    /// Seconds that the blocked curves stay closed while the barriers rise.
    float ReleaseDuration = 0.5f;
    /// How far up the priority curves an approach counts.
    int MaxIteration = 6;
    float MaxPathLength = 120;

protected:
    /// A `time` of 0 plays the movement, and 1 shows its end.
    virtual void SetState(ETrafficCrossingState newState, float time);

    Ref<CTrafficSemaphoreGraphics> graphics;

private:
    void LateUpdate() override;

    Curves prioritySet;
    std::vector<STrafficCollision> crossingCollisions;
    CTrafficSound warning;
    ETrafficCrossingState state = ETrafficCrossingState::None;
    int requestCounter = 0;
    float releaseCounter = 0;
};

/// Where trains cross a road. It is hidden and silent until its region is open.
class CTrafficSemaphoreLevelCrossing final : public CTrafficSemaphoreIntersection {
public:
    CTrafficSemaphoreLevelCrossing() { TrafficTypes = {ETrafficVehicleType::Train, ETrafficVehicleType::Truck}; }

    ERegion requiredRegion = ERegion::None;

private:
    void SetState(ETrafficCrossingState newState, float time) override;
};

/// A road bridge that opens for ships.
class CTrafficSemaphoreBasculeBridge : public CTrafficSemaphoreIntersection {
public:
    CTrafficSemaphoreBasculeBridge();

    /// Set where its scenery is injected later.
    ETrafficInjectType injectType = ETrafficInjectType::None;
};

/// A railway bridge that rises for ships.
class CTrafficSemaphoreLiftingBridge final : public CTrafficSemaphoreBasculeBridge {
public:
    CTrafficSemaphoreLiftingBridge();
};

/// The moving scenery of a crossing: an animator with the states "Open" and "Close".
class CTrafficSemaphoreGraphics final : public Component {
public:
    // Each lies about its object's origin, with the blocked way along z.
    static CTrafficSemaphoreGraphics& BuildBarriers(GameObject& root, float distance);
    static CTrafficSemaphoreGraphics& BuildBascule(GameObject& root, float span);
    static CTrafficSemaphoreGraphics& BuildLift(GameObject& root, float span);

    explicit CTrafficSemaphoreGraphics(Ref<Animator> player) : animator(std::move(player)) {}

    void Show(ETrafficCrossingState newState, float time);

    ETrafficInjectType type = ETrafficInjectType::None;

private:
    void OnEnable() override;
    void Update() override;

    Ref<Animator> animator;
    ETrafficCrossingState state = ETrafficCrossingState::Open;
};

} // namespace tramvik
