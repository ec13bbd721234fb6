#pragma once

#include "platform/base/Ref.h"
#include "protocol/ids/VehicleId.h"
#include <map>
#include <vector>

namespace tramvik {

class CTrafficManager;
class CTrafficStationBase;
class CTrafficVehicleBase;
class Journey;

std::vector<Ref<CTrafficVehicleBase>> DrivingVehicles(const CTrafficManager& traffic);

/// Sends that many vehicles of the table, of every type, on endless runs for show.
void CrowdTheMap(CTrafficManager& traffic, int count);
/// The early trips are over in seconds, so this one is made to last for two hours.
CTrafficVehicleBase& ProlongTrip(Journey& game, EVehicleId id);
/// Sends each free dispatcher on such a trip for a raw material of the continent being shown, taking the types in turn.
std::vector<CTrafficVehicleBase*> SendEveryDispatcher(Journey& game);
/// One run from home with wagons for coal, and the way back, though no dispatcher asks for it.
void RunFromHome(CTrafficVehicleBase& vehicle, CTrafficStationBase& stop);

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

/// Finds out how long trucks in view stand in each other.
class OverlapWatch {
public:
    /// Call it several times a second.
    void Observe(const CTrafficManager& traffic);

    float longestSeconds = 0;

private:
    struct Meeting {
        float since = 0;
        float seen = 0;
    };

    std::map<std::pair<int, int>, Meeting> meetings;
};

} // namespace tramvik
