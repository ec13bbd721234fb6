#pragma once

#include "platform/base/OrderedMap.h"
#include "protocol/ids/VehicleId.h"
#include "traffic/curves/CurveSegment.h"
#include "traffic/manager/TrafficValues.h"
#include "traffic/vehicles/TrafficVehicleData.h"
#include <map>
#include <memory_resource>
#include <optional>

namespace tramvik {

class CTrafficManager;

/// Where a vehicle was when its map was left.
struct STrafficCacheData {
    /// How far along its run it would be by now, having gone on for one run's length at most.
    float DistanceNow(float speed) const;

    std::int64_t CacheTime = 0;
    CTrafficVehicleData VehicleData;
    float VehicleDistance = 0;
};

/// Remembers the paths that were found, and the trips of the worlds that are not being shown.
class CTrafficCache {
public:
    explicit CTrafficCache(CTrafficManager& owner) : trafficManager(owner) {}

    /// Keeps the segments as the active world's path from the first of them, by way of `origin`, to the last.
    TrafficPath CachePath(const CCurveSegmentBase& origin, std::span<CCurveSegmentBase* const> segments);
    /// Empty when it has not been found yet. A path that begins a segment before its origin has a `leadIn`.
    TrafficPath LoadPath(const CCurveSegmentBase& origin, const CCurveSegmentBase& target, bool leadIn) const;

    void CacheWorld(ETrafficWorld world);
    /// Dispatches the player's vehicles again; false for a world that was never left.
    bool LoadWorld(ETrafficWorld world);
    /// Takes the entry out.
    std::optional<STrafficCacheData> GetVehicleData(ETrafficWorld world, EVehicleId vehicleId);
    void ForgetWorld(ETrafficWorld world);

private:
    struct SPaths {
        /// Room for all of a continent's paths. Only the pages that get used take up memory.
        static constexpr size_t FirstBlockBytes = 4 << 20;

        /// Passing traffic keeps finding new paths, which would otherwise cost an allocation each.
        std::pmr::monotonic_buffer_resource steps{FirstBlockBytes};
        std::pmr::map<std::int64_t, TrafficPath> known{&steps};
    };

    static std::int64_t KeyOf(const CCurveSegmentBase& origin, const CCurveSegmentBase& target, bool leadIn);

    void ProcessCity();
    void ProcessContinent(ETrafficWorld world);
    void Resume(EVehicleId vehicleId, const STrafficCacheData& saved);

    CTrafficManager& trafficManager;
    /// By `ETrafficWorld`.
    std::array<SPaths, 5> pathCache;
    OrderedMap<ETrafficWorld, OrderedMap<EVehicleId, STrafficCacheData>> vehicleCache;
};

} // namespace tramvik
