#pragma once

#include "platform/base/OrderedMap.h"
#include "traffic/semaphores/TrafficSemaphoreBase.h"
#include <span>

namespace tramvik {

class CTrafficVehicleBase;
class CTrafficVehicleManager;

/// Keeps, for one vehicle type, the stretches of each curve that are occupied, reserved or blocked.
class CTrafficCollisionManager {
public:
    static constexpr STrafficFloat SafeDistance{10};
    static constexpr STrafficFloat CollisionStopDistance{3};

    explicit CTrafficCollisionManager(CTrafficVehicleManager& owner) : vehicleManager(owner) {}

    /// Adds those of a newly registered world, and drops any that are gone or no longer available.
    void InitSemaphores(std::span<CTrafficSemaphoreBase* const> added);
    void InitData();
    void Release();

    /// Rebuilds the lists, on every tenth frame unless forced.
    void UpdateCollisions(bool force);
    /// The free distance ahead, or infinity. Also reserves that stretch and tells the semaphores nearby.
    float RequestCollisionDistance(CTrafficVehicleBase& vehicle);
    /// Whether anything has been on the curve since the last release.
    bool IsCollision(int curveId) const;

private:
    static constexpr int NoEntry = -1;

    /// A link of one curve's list.
    struct SEntry : STrafficCollision {
        /// Its segment may be gone by the time that the lists are cleared.
        int curveId;
        int next = NoEntry;
    };

    struct SCurveUse {
        int first = NoEntry;
        bool wasUsed = false;
    };

    static constexpr float WorldSize = 1000;

    float TreeNodeSize() const;
    std::int64_t CellOf(ETrafficWorld world, Vec3 position) const;
    void File(CTrafficSemaphoreBase& semaphore);
    void ClearLists();
    void Add(const STrafficCollision& collision);
    void AddBody(const CTrafficVehicleBase& vehicle);
    /// A body that has just left a fork is still in the way of those who take another branch.
    void AddToFork(const CCurveSegmentBase& fork, const STrafficCollision& body);
    void SendRequests(const CTrafficVehicleBase& vehicle) const;

    CTrafficVehicleManager& vehicleManager;
    /// By curve id.
    std::vector<SCurveUse> collisionData;
    /// The lists of all curves, in one block that is refilled at each rebuild.
    std::vector<SEntry> entries;
    std::vector<Ref<CTrafficSemaphoreBase>> semaphores;
    OrderedMap<std::int64_t, std::vector<Ref<CTrafficSemaphoreBase>>> semaphoreTree;
    int updateFrame = -1;
};

} // namespace tramvik
