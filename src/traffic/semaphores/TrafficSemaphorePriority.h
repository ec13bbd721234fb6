#pragma once

#include "traffic/semaphores/TrafficSemaphoreBase.h"

namespace tramvik {

/// Traffic on the priority curves holds that on the blocked ones.
class CTrafficSemaphorePriority : public CTrafficSemaphoreBase {
public:
    void Init(CTrafficManager& traffic) override;
    void CreateRequest(int trafficId, const CCurveSegmentBase& origin, int priority) override;
    std::span<const STrafficCollision> GetActiveCollisions() override;

    Curves priorityCurves;
    Curves blockedCurves;
    /// How much of each, from its start.
    float blockedShare = 0.5f;

protected:
    std::vector<STrafficCollision> collisions;

private:
    /// The frame from which the blocked curves are free again.
    int freeFrame = 0;
};

/// Aircraft on their way to the priority curve hold those that want to take off.
class CTrafficSemaphoreAirport final : public CTrafficSemaphorePriority {
public:
    void Init(CTrafficManager& traffic) override;
    bool IsAvailable(const CTrafficManager& traffic) const override;

    /// Finishing it gives arrivals a runway of their own.
    EStoryContract temporaryContract = EStoryContract::None;
    float approachLength = 200;
};

} // namespace tramvik
