/*
 * Sorts the stations of one vehicle type into lookups for each world and answers queries from
 * whichever world the traffic manager names as active at that moment. A world has to be processed
 * before a query in it can find anything, and a change of the active world switches the whole set
 * at once. Queries leave the stations as they are, except that handing out a garage claims it
 * until Release.
 */
#include "traffic/stations/TrafficStationManager.h"

#include "engine/logging/Debug.h"
#include "platform/base/Log.h"
#include "platform/base/Random.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/network/TrafficWorld.h"

namespace tramvik {

CTrafficStationManager::CTrafficStationManager(CTrafficManager& traffic, ETrafficVehicleType vehicleType)
    : trafficManager(traffic), type(vehicleType) {}

auto CTrafficStationManager::Active() const -> const SWorldStations& {
    // The index is checked, so a world value outside the array throws instead of reading past it.
    return worldStations.at(ToUnderlying(trafficManager->ActiveWorld));
}

void CTrafficStationManager::LogInfo(std::string_view message) const {
    Log::Info(Format("Traffic {0} Info - {1}", type, message));
}

void CTrafficStationManager::LogError(std::string_view message) const {
    CDebug::LogError(Format("Traffic {0} Error - {1}", type, message));
}

// Starts from an empty set, so processing the same world again replaces its stations instead of
// reporting each as a duplicate. Every station is initialised before it is registered, even one
// whose key turns out to be taken.
void CTrafficStationManager::ProcessTrafficWorld(const CTrafficWorld& world) {
    SWorldStations& stations = worldStations.at(ToUnderlying(world.World()));
    stations = {};
    for (CTrafficStationBase* station : world.Stations.GetOr(type)) {
        station->Init(*trafficManager);
        Register(*station, stations);
    }
}

// Files a station by its concrete class. The chalet derives from the contract station and so takes
// that branch too. Whatever matches no keyed class ends up among the homes, which have no key and
// so no duplicates.
void CTrafficStationManager::Register(CTrafficStationBase& station, SWorldStations& world) const {
    const auto add = [&](auto& stations, auto key, auto& added) {
        if (!stations.TryAdd(key, added)) {
            LogError(Format("{0} station {1} is already present", station.Type(), key));
        }
    };
    if (auto* site = dynamic_cast<CTrafficStationContract*>(&station)) {
        // One station is entered once for each task it serves: tasks 2 to 4 give three entries for
        // the same object, and the default 0 to 0 gives one.
        for (int task = site->firstTask; task <= site->lastTask; ++task) {
            if (!world.contracts[site->contractPosition].TryAdd(task, *site)) {
                LogError(Format("Contract station {0}:{1} is already present", site->contractPosition, task));
            }
        }
    } else if (auto* source = dynamic_cast<CTrafficStationMaterial*>(&station)) {
        add(world.materials, source->material, *source);
    } else if (auto* garage = dynamic_cast<CTrafficStationGarage*>(&station)) {
        add(world.garages, garage->Position, *garage);
    } else if (auto* exit = dynamic_cast<CTrafficStationCity*>(&station)) {
        add(world.city, exit->Position, *exit);
    } else if (auto* enviro = dynamic_cast<CTrafficStationEnviro*>(&station)) {
        add(world.enviro, enviro->Position, *enviro);
    } else if (auto* premium = dynamic_cast<CTrafficStationPremium*>(&station)) {
        add(world.premium, premium->Position, *premium);
    } else {
        world.homes.emplace_back(station);
    }
}

// Works on the world that is active now, so it has to run before the active world changes;
// otherwise the garages of the world left behind stay used.
void CTrafficStationManager::Release() {
    for (const auto& [position, garage] : Active().garages) {
        garage->Release();
    }
    for (const auto& [material, source] : Active().materials) {
        source->Release();
    }
}

CTrafficStationBase* CTrafficStationManager::GetContractStation(EContractPosition position, int task) const {
    const Stations<int>* byTask = Active().contracts.Find(position);
    if (!byTask) {
        LogInfo(Format("Unknown contract station {0}:{1}", position, task));
        return nullptr;
    }
    // A task without a station of its own, such as -1, falls back to the station of task 0. If
    // that is missing too, the result is null without a log entry.
    return byTask->GetOr(task, byTask->GetOr(0)).Get();
}

CTrafficStationBase* CTrafficStationManager::GetMaterialStation(EMaterialId material) const {
    CTrafficStationBase* station = Active().materials.GetOr(material).Get();
    if (!station) {
        LogInfo(Format("Unknown material station {0}", material));
    }
    return station;
}

// Takes the first free bay in enum order. A bay also counts as taken while its shared neighbour is
// used, but the check follows only the bay's own link, so two overlapping bays have to name each
// other.
CTrafficStationGarage* CTrafficStationManager::GetGarageStation() {
    for (const ETrafficGaragePosition position : EnumValues<ETrafficGaragePosition>()) {
        if (CTrafficStationGarage* garage = Active().garages.GetOr(position).Get(); garage && garage->IsAvailable()) {
            garage->IsUsed = true;
            return garage;
        }
    }
    LogError("All city garages are used");
    return nullptr;
}

// The lower of the player's progress and the world's last region, so progress beyond this world
// does not count in it.
ERegion CTrafficStationManager::GetEnviroRegion() const {
    return std::min(trafficManager->PlayerDataFacade->Progress->HighestUnlockedRegion(),
                    CTrafficWorld::LastRegionOf(trafficManager->ActiveWorld));
}

// Draws among the stations listed in the current region; fewer than two of them give null. The
// index counts down on listed entries only: with A and C listed, B not, and an index of 1, A
// lowers it to 0, B is passed over and C is chosen.
template <class Key>
CTrafficStationBase* CTrafficStationManager::PickInRegion(const Stations<Key, CTrafficStationRegion>& stations) const {
    const CPlayerDataManagerFacade& facade = *trafficManager->PlayerDataFacade;
    const ERegion region = GetEnviroRegion();
    const auto isListed = [&](const auto& entry) { return entry.second->IsListedIn(region); };
    const auto count = static_cast<int>(std::count_if(stations.begin(), stations.end(), isListed));
    int index = SharedRandom::Range(0, count);
    for (const auto& entry : stations) {
        if (count >= 2 && isListed(entry) && index-- == 0) {
            // The contract is checked only after the draw. An unfinished one gives null rather
            // than a second draw, so a locked station still takes its share of the chances.
            const EStoryContract required = entry.second->RequiredContract;
            return required == EStoryContract::None || facade.Contracts->IsStoryContractFinished(required)
                       ? entry.second.Get()
                       : nullptr;
        }
    }
    return nullptr;
}

// A station found by its position is returned without any check of region or contract. A position
// with no station falls through to the draw.
CTrafficStationBase* CTrafficStationManager::GetEnviroStation(ETrafficEnviroPosition position) const {
    CTrafficStationBase* named = Active().enviro.GetOr(position).Get();
    return named ? named : PickInRegion(Active().enviro);
}

CTrafficStationBase* CTrafficStationManager::GetPremiumStation() const {
    return PickInRegion(Active().premium);
}

// Unlike the enviro lookup, a named position without a station stays null. An empty map also takes
// the first branch, so the random step never starts from an empty range.
CTrafficStationBase* CTrafficStationManager::GetCityStation(ETrafficCityPosition position) const {
    const auto& stations = Active().city;
    if (position != ETrafficCityPosition::None || stations.Count() == 0) {
        return stations.GetOr(position).Get();
    }
    return std::next(stations.begin(), SharedRandom::Range(0, stations.Count()))->second.Get();
}

} // namespace tramvik
