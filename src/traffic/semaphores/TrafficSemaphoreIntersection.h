#pragma once

#include "traffic/effects/TrafficSound.h"
#include "traffic/semaphores/TrafficSemaphoreBase.h"

namespace tramvik {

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

    /// The scenery moves to the crossing, wherever its parent is.
    void LoadGraphics(CTrafficSemaphoreGraphics& scenery);
    ETrafficCrossingState State() const { return state; }

    Curves priorityCurves;
    Curves blockedCurves;
    /// Seconds that the blocked curves stay closed while the barriers rise.
    float ReleaseDuration = 0.5f;
    /// How far up the priority curves an approach counts.
    int MaxIteration = 6;
    float MaxPathLength = 120;
    /// It is hidden and silent until the player has come this far, but it still regulates.
    ERegion requiredRegion = ERegion::None;

private:
    void LateUpdate() override;
    void RefreshGraphics() override { SetState(state, 1); }
    /// A `time` of 0 plays the movement, and 1 shows its end.
    void SetState(ETrafficCrossingState newState, float time);

    Ref<CTrafficSemaphoreGraphics> graphics;
    Curves prioritySet;
    std::vector<STrafficCollision> crossingCollisions;
    CTrafficSound warning;
    ETrafficCrossingState state = ETrafficCrossingState::None;
    int requestCounter = 0;
    float releaseCounter = 0;
};

/// Where trains cross a road.
class CTrafficSemaphoreLevelCrossing final : public CTrafficSemaphoreIntersection {
public:
    CTrafficSemaphoreLevelCrossing() { TrafficTypes = {ETrafficVehicleType::Train, ETrafficVehicleType::Truck}; }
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

/// A bridge between whichever types its map chooses.
class CTrafficSemaphoreBridgeCustom final : public CTrafficSemaphoreBasculeBridge {
public:
    CTrafficSemaphoreBridgeCustom(std::vector<ETrafficVehicleType> vehicleTypes, float activationLength);
};

} // namespace tramvik
