#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/scene/GameObject.h"
#include "traffic/curves/CurveSegment.h"
#include "traffic/network/TrafficPlan.h"
#include "traffic/network/TrafficWorld.h"
#include "traffic/stations/TrafficStations.h"

namespace tramvik {

/// A point of a segment, as a share of its length.
struct SLanePoint {
    CCurveSegmentBase* segment = nullptr;
    float share = 1;
};

/// Where vehicles stop for a place, and where they set off again; without the latter they drive on.
struct SStop {
    SLanePoint arrival;
    SLanePoint departure{nullptr, 0};
};

/// What the networks of one traffic world share while they are made: it adds their parts to that world.
class CNetworkBuilder {
public:
    using StopFinder = FunctionRef<SStop(const STrafficPlace&)>;

    static constexpr int GarageCount = 7;

    CNetworkBuilder(CTrafficWorld& traffic, const STrafficPlan& layout, float trafficScale);

    ETrafficWorld World() const { return world.World(); }
    bool IsCity() const { return World() == ETrafficWorld::City; }

    CCurveSegmentBase& AddCurve(const std::array<CCurveNode, 4>& nodes);
    /// Vehicles change from the first size to the second along it.
    CCurveSegmentBase& AddLine(Vec3 from, Vec3 to, Vec2 sizes = {1, 1});
    /// Leaves along one handle and arrives along the other.
    CCurveSegmentBase& AddBend(Vec3 from, Vec3 leaving, Vec3 to, Vec3 arriving);

    template <class T, class... Arguments>
    T& AddStation(ETrafficVehicleType type, const SStop& stop, Arguments... arguments) {
        T& station = stop.arrival.segment->Object().Add<T>(arguments...);
        station.stationStop = stop.arrival.share;
        station.departureSegment = stop.departure.segment;
        station.departureOffset = stop.departure.share;
        world.Stations[type].push_back(&station);
        return station;
    }

    template <class T, class... Arguments> T& AddSemaphore(std::string name, Vec2 position, Arguments... arguments) {
        T& semaphore = world.Object().CreateChild(std::move(name)).Add<T>(arguments...);
        semaphore.GetTransform().SetPosition(Raised(position, plan.groundHeight));
        semaphore.trafficWorld = world.World();
        world.Semaphores.push_back(&semaphore);
        return semaphore;
    }

    CTrafficStationGarage& AddGarage(ETrafficVehicleType type, int index, CCurveSegmentBase& wayIn,
                                     CCurveSegmentBase& wayOut);
    /// For the contracts and the raw materials that accept the type.
    void AddWorkStations(ETrafficVehicleType type, StopFinder stopAt);
    /// Spreads each region's end points of premium runs over its places.
    void AddPremiumStations(ETrafficVehicleType type, StopFinder stopAt);

    const STrafficPlan& plan;
    const float scale;

private:
    /// Those that accept the type.
    std::vector<const STrafficPlace*> PlacesFromWestToEast(ERegion region, ETrafficVehicleType type) const;

    CTrafficWorld& world;
    GameObject& curves;
};

} // namespace tramvik
