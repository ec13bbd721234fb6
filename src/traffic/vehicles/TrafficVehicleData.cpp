/*
 * Works out the fixed figures of a run when it is created, and answers where along the path a
 * distance falls and whether either end is a depot.
 */
#include "traffic/vehicles/TrafficVehicleData.h"

#include "traffic/stations/TrafficStations.h"
#include <algorithm>

namespace tramvik {

// The path must not be empty. The stop point is found by taking what lies behind it on the last
// curve off the path's length: for a path of 100 whose last curve is 20 long with the stop at 15,
// the target is 95.
CTrafficVehicleData::CTrafficVehicleData(CTrafficStationBase& origin, CTrafficStationBase& destination,
                                         TrafficPath path, EMaterialId material)
    : OriginStation(origin), DestinationStation(destination), VehiclePath(path), PathDistance(path.back().end),
      TargetDistance(PathDistance - (destination.CurveSegment().CurveLength() - destination.StationStopDistance())),
      DispatchType(destination.Type() == ETrafficStationType::Material   ? ETrafficDispatchType::Material
                   : destination.Type() == ETrafficStationType::Contract ? ETrafficDispatchType::Contract
                                                                         : ETrafficDispatchType::City),
      Material(material) {}

void CTrafficVehicleData::SetVehicleDistance(float distance, ETrafficDistanceType type) {
    VehicleDistance = distance;
    VehicleDistanceType = type;
}

bool CTrafficVehicleData::IsDestinationDepo() const {
    const CCurveSegmentBase& last = DestinationStation->CurveSegment();
    return last.NextSegmentData.empty() && DestinationStation->StationStopDistance() == last.CurveLength();
}

// A run that begins part of the way along does not count, even if its first segment is a dead end.
bool CTrafficVehicleData::IsOriginDepo() const {
    return OriginStation->DepartureSegment().PreviousSegmentData.empty() && VehicleDistance.value_or(0) == 0;
}

// The search leaves out the last step, so that step is the answer for anything further on. With
// ends at 10, 25 and 40, a distance of 10 gives index 0, 11 gives 1 and 50 gives 2.
auto CTrafficVehicleData::GetPathCurveIndex(float distance) const -> SPathPiece {
    const SPathStep* first = VehiclePath.data();
    const SPathStep* step = std::partition_point(first, first + VehiclePath.size() - 1,
                                                 [=](const SPathStep& each) { return each.end < distance; });
    return {static_cast<int>(step - first), step->end};
}

} // namespace tramvik
