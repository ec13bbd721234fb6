#pragma once

#include "platform/base/OrderedMap.h"
#include "protocol/ids/VehicleId.h"
#include "traffic/curves/CurveSegment.h"
#include "traffic/manager/TrafficValues.h"
#include <optional>

namespace tramvik {

class CTrafficManager;
struct CTrafficVehicleData;

/// Where a vehicle was when its map was left.
struct STrafficCacheData {
    /// How far along its run it would be by now, having gone on for one run's length at most.
    float DistanceNow(float speed) const;

    std::int64_t CacheTime = 0;
    std::shared_ptr<CTrafficVehicleData> VehicleData;
    float VehicleDistance = 0;
};

/// Remembers the paths that were found, and the trips of the worlds that are not being shown.
class CTrafficCache {
public:
    explicit CTrafficCache(CTrafficManager& owner) : trafficManager(owner) {}

    void CachePath(const CCurveSegmentBase& origin, const CCurveSegmentBase& target, TrafficPath path);
    /// Null when it has not been found yet.
    TrafficPath LoadPath(const CCurveSegmentBase& origin, const CCurveSegmentBase& target) const;

    void CacheWorld(ETrafficWorld world);
    /// Dispatches the player's vehicles again; false for a world that was never left.
    bool LoadWorld(ETrafficWorld world);
    /// Takes the entry out.
    std::optional<STrafficCacheData> GetVehicleData(ETrafficWorld world, EVehicleId vehicleId);
    void ForgetWorld(ETrafficWorld world);

private:
    static std::int64_t KeyOf(const CCurveSegmentBase& origin, const CCurveSegmentBase& target);

    void ProcessCity();
    void ProcessContinent(ETrafficWorld world);
    void Resume(EVehicleId vehicleId, const STrafficCacheData& saved);

    CTrafficManager& trafficManager;
    OrderedMap<std::int64_t, TrafficPath> pathCache;
    OrderedMap<ETrafficWorld, OrderedMap<EVehicleId, STrafficCacheData>> vehicleCache;
};

} // namespace tramvik
