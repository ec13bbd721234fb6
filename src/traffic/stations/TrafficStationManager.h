#pragma once

#include "core/assets/ids/TrafficVehicleType.h"
#include "platform/base/OrderedMap.h"
#include "traffic/manager/TrafficValues.h"
#include "traffic/stations/TrafficStations.h"
#include <span>

namespace tramvik {

class CTrafficManager;
class CTrafficWorld;

/// Finds the stations of one vehicle type in the active world. A miss gives null.
class CTrafficStationManager {
public:
    CTrafficStationManager(CTrafficManager& traffic, ETrafficVehicleType vehicleType);

    void ProcessTrafficWorld(const CTrafficWorld& world);
    /// Frees the garages and stops the loading effects.
    void Release();

    std::span<const Ref<CTrafficStationBase>> VehicleStations() const { return Active().homes; }
    /// The task is -1 for a contract that is no story.
    CTrafficStationBase* GetContractStation(EContractPosition position, int task) const;
    CTrafficStationBase* GetMaterialStation(EMaterialId material) const;
    /// Marks it as used.
    CTrafficStationGarage* GetGarageStation();
    // `None` asks for a random one.
    CTrafficStationBase* GetEnviroStation(ETrafficEnviroPosition position = ETrafficEnviroPosition::None) const;
    CTrafficStationBase* GetCityStation(ETrafficCityPosition position = ETrafficCityPosition::None) const;
    CTrafficStationBase* GetPremiumStation() const;

private:
    template <class Key, class Station = CTrafficStationBase> using Stations = OrderedMap<Key, Ref<Station>>;

    struct SWorldStations {
        std::vector<Ref<CTrafficStationBase>> homes;
        OrderedMap<EContractPosition, Stations<int>> contracts;
        Stations<EMaterialId> materials;
        Stations<ETrafficGaragePosition, CTrafficStationGarage> garages;
        Stations<ETrafficCityPosition> city;
        Stations<ETrafficEnviroPosition, CTrafficStationRegion> enviro;
        Stations<ETrafficPremiumPosition, CTrafficStationRegion> premium;
    };

    const SWorldStations& Active() const;
    void Register(CTrafficStationBase& station, SWorldStations& world) const;
    template <class Key> CTrafficStationBase* PickInRegion(const Stations<Key, CTrafficStationRegion>& stations) const;
    ERegion GetEnviroRegion() const;
    void LogInfo(std::string_view message) const;
    void LogError(std::string_view message) const;

    Ref<CTrafficManager> trafficManager;
    ETrafficVehicleType type;
    /// By `ETrafficWorld`.
    std::array<SWorldStations, 5> worldStations;
};

} // namespace tramvik
