#include "support/app/Traffic.h"
#include "platform/scene/Time.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/manager/TrafficManagers.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

std::vector<Ref<CTrafficVehicleBase>> DrivingVehicles(const CTrafficManager& traffic) {
    std::vector<Ref<CTrafficVehicleBase>> all;
    for (const ETrafficVehicleType type : EnumValues<ETrafficVehicleType>()) {
        if (type != ETrafficVehicleType::None) {
            std::ranges::copy(traffic.ManagersOf(type).vehicles.GetActiveVehicles(), std::back_inserter(all));
        }
    }
    return all;
}

void CrowdTheMap(CTrafficManager& traffic, int count) {
    const std::vector<EVehicleId> ids = EnumValues<EVehicleId>();
    for (int index = 0; index < count; ++index) {
        traffic.DispatchVehiclePremium(ids.at(1 + index * (std::ssize(ids) - 1) / count));
    }
}

void StandstillWatch::Observe(const CTrafficManager& traffic) {
    constexpr float AbsentSeconds = 2;
    for (const auto& vehicle : DrivingVehicles(traffic)) {
        Progress& progress = vehicles[vehicle->TrafficId()];
        if (std::abs(vehicle->CurrentDistance() - progress.distance) > 1 ||
            Time::Now() - progress.seen > AbsentSeconds) {
            progress = {vehicle->CurrentDistance(), Time::Now()};
        }
        progress.seen = Time::Now();
        longestSeconds = std::max(longestSeconds, Time::Now() - progress.since);
    }
}

} // namespace tramvik
