#pragma once

#include "traffic/network/Airfield.h"

#include <vector>

namespace tramvik {

/// Lays the routes of the planes or the helicopters: their fields, and a leg from each to every place and back.
class CAirNetwork {
public:
    CAirNetwork(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType);

    void Build();

private:
    SStop AddLanding(const STrafficPlace& place);
    void AddCityEntries();

    CNetworkBuilder& builder;
    CNetworkScenery& scenery;
    ETrafficVehicleType type;
    bool isPlane;
    float altitude;
    std::vector<CAirfield> fields;
};

} // namespace tramvik
