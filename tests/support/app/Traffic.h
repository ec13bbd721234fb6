#pragma once

#include "platform/base/Ref.h"
#include <map>
#include <vector>

namespace tramvik {

class CTrafficManager;
class CTrafficVehicleBase;

std::vector<Ref<CTrafficVehicleBase>> DrivingVehicles(const CTrafficManager& traffic);

/// Sends that many vehicles of the table, of every type, on endless runs for show.
void CrowdTheMap(CTrafficManager& traffic, int count);

/// Finds out how long vehicles stand still.
class StandstillWatch {
public:
    /// Call it every second or so.
    void Observe(const CTrafficManager& traffic);

    float longestSeconds = 0;

private:
    struct Progress {
        float distance = -1;
        float since = 0;
        float seen = 0;
    };

    std::map<int, Progress> vehicles;
};

} // namespace tramvik
