#pragma once

#include "core/assets/ids/TrafficVehicleType.h"
#include "protocol/ids/Region.h"
#include "traffic/curves/CurveSegment.h"
#include "traffic/manager/TrafficValues.h"
#include <span>

namespace tramvik {

class CTrafficManager;
class CTrafficSemaphoreContractActivator;

/// A stretch of a segment that a vehicle occupies or reserves, or that a semaphore blocks.
struct STrafficCollision {
    // In place of a vehicle's id: whether a vehicle that is already inside drives on.
    static constexpr int Passable = 0;
    static constexpr int Impassable = -1;

    int TrafficId = Passable;
    const CCurveSegmentBase* CurveSegment = nullptr;
    float Start = 0;
    float End = 0;
};

/// Hears of the vehicles that approach a junction or a crossing, and blocks curves in answer.
class CTrafficSemaphoreBase : public Component {
public:
    /// Of the semaphore's own world, so they last as long as it does.
    using Curves = std::vector<CCurveSegmentBase*>;

    /// For how many frames a request lasts.
    static constexpr int FrameSync = 12;

    bool Serves(ETrafficVehicleType type) const;
    bool IsInited() const { return static_cast<bool>(manager); }
    virtual bool IsAvailable(const CTrafficManager& /*traffic*/) const { return true; }

    virtual void Init(CTrafficManager& traffic);
    /// Its world has become the active one.
    virtual void InitData() {}
    virtual void Release() {}
    /// A vehicle's path runs over `origin`.
    virtual void CreateRequest(int trafficId, const CCurveSegmentBase& origin, int priority) = 0;
    virtual std::span<const STrafficCollision> GetActiveCollisions() = 0;

    ETrafficWorld trafficWorld = ETrafficWorld::None;
    std::vector<ETrafficVehicleType> TrafficTypes;

protected:
    /// Whether the player has come as far as the region, and has finished the story that the scenery waits for.
    bool IsSceneryShown(ERegion region) const;
    virtual void RefreshGraphics() {}

    /// The segments themselves, and those that lead to them within both limits.
    static Curves WithApproaches(const Curves& curves, int maxSteps, float maxLength);
    static bool Holds(const Curves& curves, const CCurveSegmentBase& curve);
    /// From the start of each, over a share of its length.
    static std::vector<STrafficCollision> BlocksOf(const Curves& curves, int trafficId, float share);

    Ref<CTrafficManager> manager;

private:
    Ref<CTrafficSemaphoreContractActivator> contractActivator;
};

} // namespace tramvik
