#include "traffic/vehicles/TrafficVehicleData.h"

#include "traffic/stations/TrafficStations.h"
#include <algorithm>

namespace tramvik {

CTrafficVehicleData::CTrafficVehicleData(CTrafficStationBase& origin, CTrafficStationBase& destination,
                                         TrafficPath path, float pathDistance, EMaterialId material)
    : OriginStation(origin), DestinationStation(destination), VehiclePath(std::move(path)), PathDistance(pathDistance),
      TargetDistance(pathDistance - (destination.CurveSegment().CurveLength() - destination.StationStopDistance())),
      DispatchType(destination.Type() == ETrafficStationType::Material   ? ETrafficDispatchType::Material
                   : destination.Type() == ETrafficStationType::Contract ? ETrafficDispatchType::Contract
                                                                         : ETrafficDispatchType::City),
      Material(material) {
    segmentEnds.reserve(VehiclePath->size());
    float end = 0;
    for (const CCurveSegmentBase* segment : *VehiclePath) {
        end += segment->CurveLength();
        segmentEnds.push_back(end);
    }
}

void CTrafficVehicleData::SetVehicleDistance(float distance, ETrafficDistanceType type) {
    VehicleDistance = distance;
    VehicleDistanceType = type;
}

bool CTrafficVehicleData::IsDestinationDepo() const {
    const CCurveSegmentBase& last = DestinationStation->CurveSegment();
    return last.NextSegmentData.empty() && DestinationStation->StationStopDistance() == last.CurveLength();
}

bool CTrafficVehicleData::IsOriginDepo() const {
    return OriginStation->DepartureSegment().PreviousSegmentData.empty() && VehicleDistance.value_or(0) == 0;
}

auto CTrafficVehicleData::GetPathCurveIndex(float distance) const -> SPathPiece {
    if (segmentEnds.empty()) {
        return {};
    }
    const float* first = segmentEnds.data();
    const float* end = std::lower_bound(first, first + segmentEnds.size() - 1, distance);
    return {static_cast<int>(end - first), *end};
}

} // namespace tramvik
