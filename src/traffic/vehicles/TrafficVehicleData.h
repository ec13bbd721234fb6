#pragma once

#include "platform/base/Ref.h"
#include "protocol/ids/MaterialId.h"
#include "traffic/curves/CurveSegment.h"
#include "traffic/manager/TrafficValues.h"
#include <optional>

namespace tramvik {

class CTrafficStationBase;

TRAMVIK_ENUM(ETrafficDispatchType, int, None = 0, Material = 1, Contract = 2, City = 3, Enviro = 4)

/// One run from a station to another.
struct CTrafficVehicleData {
    struct SPathPiece {
        int index = -1;
        /// Along the path.
        float end = 0;
    };

    CTrafficVehicleData(CTrafficStationBase& origin, CTrafficStationBase& destination, TrafficPath path,
                        EMaterialId material);
    void SetVehicleDistance(float distance, ETrafficDistanceType type);

    // A depot is a dead end, where the vehicle drives on or off the network.
    bool IsDestinationDepo() const;
    bool IsOriginDepo() const;

    int SegmentCount() const { return static_cast<int>(VehiclePath.size()); }
    CCurveSegmentBase& Segment(int index) const { return *VehiclePath[static_cast<size_t>(index)].segment; }
    /// The last segment for a distance beyond the path.
    SPathPiece GetPathCurveIndex(float distance) const;

    Ref<CTrafficStationBase> OriginStation;
    Ref<CTrafficStationBase> DestinationStation;
    TrafficPath VehiclePath;
    float PathDistance;
    /// Of the stop point.
    float TargetDistance;
    std::optional<float> VehicleDistance;
    ETrafficDistanceType VehicleDistanceType = ETrafficDistanceType::None;
    ETrafficDispatchType DispatchType;
    EMaterialId Material;
};

} // namespace tramvik
