/*
 * Lets a map be left and shown again without its vehicles starting over, and stores computed paths
 * for each world. CacheWorld records the running vehicles with the time; LoadWorld later sends
 * vehicles out again, on a continent moving each saved one along by the time that has passed. A
 * saved run is used once, as GetVehicleData removes what it returns. Paths are filed under the
 * active world, apart from these snapshots, and ForgetWorld drops both for one world.
 */
#include "traffic/manager/TrafficCache.h"

#include "core/root/BaseGameShortcut.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

// Below this level, returning to the city sends no vehicles to the garage.
constexpr int GarageTrafficLevel = 12;

} // namespace

float STrafficCacheData::DistanceNow(float speed) const {
    const auto seconds = static_cast<float>(CBaseGameShortcut::EpochTime() - CacheTime);
    // The gain is capped at one path length: from distance 60 of 100 at speed 2, 30 seconds give
    // 120, while an hour gives 160 and not 7260.
    return VehicleDistance + std::min(speed * seconds, VehicleData.PathDistance);
}

// Packs the origin into the upper half, the target above the lowest bit and the flag into that
// bit: 3, 5 and true give 3 << 32 | 11. Curve ids must be non-negative and small enough to double,
// or keys could clash.
std::int64_t CTrafficCache::KeyOf(const CCurveSegmentBase& origin, const CCurveSegmentBase& target, bool leadIn) {
    return std::int64_t{origin.CurveId} << 32 | target.CurveId << 1 | static_cast<int>(leadIn);
}

TrafficPath CTrafficCache::CachePath(const CCurveSegmentBase& origin, std::span<CCurveSegmentBase* const> segments) {
    SPaths& paths = pathCache.at(ToUnderlying(trafficManager.ActiveWorld));
    // The steps live in the world's arena and the map keeps only a view of them, so a path is good
    // until ForgetWorld. There must be at least one segment.
    const std::span steps(std::pmr::polymorphic_allocator<SPathStep>(&paths.steps).allocate(segments.size()),
                          segments.size());
    float end = 0;
    std::ranges::transform(segments, steps.begin(), [&](CCurveSegmentBase* segment) {
        // Each step stores the distance at which it ends: lengths 10, 20 and 5 give 10, 30 and 35.
        return SPathStep{segment, end += segment->CurveLength()};
    });
    // A path that does not begin with the origin itself is filed as a lead-in, and LoadPath finds
    // it only when given the same flag.
    return paths.known[KeyOf(origin, *segments.back(), segments.front() != &origin)] = steps;
}

TrafficPath CTrafficCache::LoadPath(const CCurveSegmentBase& origin, const CCurveSegmentBase& target,
                                    bool leadIn) const {
    const auto& known = pathCache.at(ToUnderlying(trafficManager.ActiveWorld)).known;
    const auto found = known.find(KeyOf(origin, target, leadIn));
    return found == known.end() ? TrafficPath() : found->second;
}

void CTrafficCache::CacheWorld(ETrafficWorld world) {
    std::vector<EVehicleId> ids = trafficManager.GetPremiumVehicles();
    for (const auto& dispatcher : trafficManager.PlayerDataFacade->Dispatchers->GetBusyDispatchers()) {
        ids.push_back(dispatcher->VehicleId());
    }
    // Set even when nothing is running, since LoadWorld goes by the entry's presence alone.
    auto& cache = vehicleCache.Set(world, {});
    for (const EVehicleId id : ids) {
        // An idle vehicle's last run may be another trip's, on another map.
        const CTrafficVehicleBase* vehicle = trafficManager.GetVehicle(id);
        if (vehicle && vehicle->IsActive()) {
            cache.Set(id, {CBaseGameShortcut::EpochTime(), *vehicle->VehicleData, vehicle->CurrentDistance()});
        }
    }
}

bool CTrafficCache::LoadWorld(ETrafficWorld world) {
    if (!vehicleCache.Contains(world)) {
        return false;
    }
    if (world == ETrafficWorld::City) {
        ProcessCity();
    } else {
        ProcessContinent(world);
    }
    return true;
}

std::optional<STrafficCacheData> CTrafficCache::GetVehicleData(ETrafficWorld world, EVehicleId vehicleId) {
    auto* cache = vehicleCache.Find(world);
    if (!cache || !cache->Contains(vehicleId)) {
        return {};
    }
    STrafficCacheData saved = cache->At(vehicleId);
    cache->Remove(vehicleId);
    return saved;
}

void CTrafficCache::ForgetWorld(ETrafficWorld world) {
    vehicleCache.Remove(world);
    SPaths& paths = pathCache.at(ToUnderlying(world));
    // Cleared before the arena is released, because the stored paths point into it.
    paths.known.clear();
    paths.steps.release();
}

void CTrafficCache::ProcessCity() {
    const CPlayerDataManagerFacade& facade = *trafficManager.PlayerDataFacade;
    if (!facade.Progress->HasReached(GarageTrafficLevel)) {
        return;
    }
    for (const auto& dispatchers :
         {facade.Dispatchers->GetDispatchersWaitingToCollectMaterial(), facade.Dispatchers->GetBusyDispatchers()}) {
        for (const auto& dispatcher : dispatchers) {
            trafficManager.DispatchVehicleGarage(dispatcher->VehicleId(), true);
        }
    }
}

void CTrafficCache::ProcessContinent(ETrafficWorld world) {
    for (const auto& dispatcher : trafficManager.PlayerDataFacade->Dispatchers->GetBusyDispatchers()) {
        const EVehicleId id = dispatcher->VehicleId();
        if (const auto saved = GetVehicleData(world, id)) {
            Resume(id, *saved);
        } else {
            // It set out while another map was shown.
            trafficManager.DispatchVehicle(id, CTrafficDispatchData{0, ETrafficDistanceType::Interpolation});
        }
    }
}

void CTrafficCache::Resume(EVehicleId vehicleId, const STrafficCacheData& saved) {
    CTrafficVehicleBase& vehicle = *trafficManager.GetVehicle(vehicleId);
    const CTrafficVehicleData& run = saved.VehicleData;
    vehicle.SetCachedData(saved.VehicleData);

    CTrafficDispatchData data{saved.DistanceNow(vehicle.MaxSpeed), ETrafficDistanceType::Interpolation};
    const bool isOver = data.Distance >= run.PathDistance;
    if (isOver) {
        // One subtraction is enough for a run saved within its path, because DistanceNow adds at
        // most one path length.
        data.Distance -= run.PathDistance;
    }
    const bool wasOutbound = run.DispatchType != ETrafficDispatchType::City;
    // The vehicle heads out if it was outbound and has not arrived, or was inbound and has. An
    // outbound run now at 120 of 100 has turned round and is 20 into the way back from its old
    // destination; an inbound one still under way keeps its old origin.
    if (wasOutbound != isOver) {
        trafficManager.DispatchVehicle(vehicleId, data);
    } else {
        trafficManager.DispatchVehicleBack(vehicle, isOver ? *run.DestinationStation : *run.OriginStation, data);
    }
}

} // namespace tramvik
