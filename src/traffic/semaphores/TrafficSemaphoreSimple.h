#pragma once

#include "protocol/ids/TutorialState.h"
#include "traffic/semaphores/TrafficSemaphoreBase.h"

namespace tramvik {

/// Admits vehicles to a junction in turn, as long as their ways do not conflict.
class CTrafficSemaphoreSimple : public CTrafficSemaphoreBase {
public:
    /// A vehicle that is admitted from `Origin` blocks this stretch of `Target`.
    struct CTrafficSemaphoreCollision {
        const CCurveSegmentBase* Origin;
        const CCurveSegmentBase* Target;
        float Start;
        float End;
    };

    /// Blocks only the very start of `target`, so that whoever is past it clears the junction instead of stopping
    /// there.
    void AddGate(const CCurveSegmentBase& origin, const CCurveSegmentBase& target);
    /// Blocks nothing: the two are only admitted in turn.
    void AddClaim(const CCurveSegmentBase& origin, const CCurveSegmentBase& target);

    void Init(CTrafficManager& traffic) override;
    void Release() override;
    void CreateRequest(int trafficId, const CCurveSegmentBase& origin, int priority) override;
    std::span<const STrafficCollision> GetActiveCollisions() override;

    std::vector<CTrafficSemaphoreCollision> collisionData;
    /// Without it, whoever came first is next, and a stream of traffic cannot shut the others out.
    bool heedsPriority = true;

private:
    struct CTrafficSemaphoreRequest {
        int TrafficId;
        const CCurveSegmentBase* CurveSegment;
        int Priority;
        int RefreshFrame;
    };

    void LateUpdate() override;
    void AdmitNext();
    bool Conflicts(const CCurveSegmentBase* admitted, const CCurveSegmentBase* candidate) const;

    std::vector<CTrafficSemaphoreRequest> requestQueue;
    std::vector<CTrafficSemaphoreRequest> activeRequests;
    std::vector<STrafficCollision> activeCollisions;
};

/// Also holds traffic back during one step of the tutorial.
class CTrafficSemaphoreTutorial final : public CTrafficSemaphoreSimple {
public:
    void Init(CTrafficManager& traffic) override;
    std::span<const STrafficCollision> GetActiveCollisions() override;

    ETutorialState tutorial{};
    Curves blockedCurves;

private:
    std::vector<STrafficCollision> blocks;
};

} // namespace tramvik
