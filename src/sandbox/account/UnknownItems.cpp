#include "sandbox/account/UnknownItems.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "sandbox/city/CityMap.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/player/Player.h"
#include "sandbox/player/Records.h"

#include <algorithm>
#include <functional>
#include <iterator>

namespace tramvik::sandbox {

namespace {

bool IsKnown(const CPlayerDataBuildingDto& building) {
    const auto* row = CConfigStatic::CityBuildings().GetBuilding(building.CityBuildingId);
    return row && row->GetUpgradeConfigForLevel(building.Level);
}

bool IsKnown(const CVehicleItemDto& vehicle) {
    return CConfigStatic::Vehicles().GetVehicle(vehicle.Id) != nullptr;
}

/// Its place may have been built over meanwhile.
void StashIfInTheWay(CPlayerDataBuildingDto& building, const CPlayerDataCityDto& city) {
    if (!building.IsInStash && BuiltCells(city).HasAny(SFootprint::Of(building).Cells())) {
        building.Position2D = {};
        building.RotationY = EBuildingRotation::_0;
        building.IsInStash = true;
        building.IsConnectedToHighway = false;
    }
}

/// Moves the unknown ones out of `items`, and gives those that had been `unknown` until now.
template <class Record> std::vector<Record> Exchange(std::vector<Record>& items, std::vector<Record>& unknown) {
    const auto isKnown = [](const Record& item) { return IsKnown(item); };
    std::vector<Record> returning;
    std::ranges::copy_if(unknown, std::back_inserter(returning), isKnown);
    std::erase_if(unknown, isKnown);
    std::ranges::copy_if(items, std::back_inserter(unknown), std::not_fn(isKnown));
    std::erase_if(items, std::not_fn(isKnown));
    return returning;
}

/// A trip without its vehicle would never end, and nobody else could leave.
void FreeFromMissingVehicles(CTransportUserInfoDto& state) {
    const auto isMissing = [&state](EVehicleId id) {
        return id != EVehicleId::None && !FindBy(state.Vehicles.Vehicles, &CVehicleItemDto::Id, id);
    };
    for (CDispatcherItemDto& dispatcher : state.Dispatchers) {
        if (isMissing(dispatcher.Vehicle)) {
            Release(dispatcher);
        }
    }
    for (CCargoTerminalMaterialDto& bay : state.CargoTerminal.Materials) {
        for (CCargoTerminalSlotDto& slot : bay.Slots) {
            if (isMissing(slot.VehicleId)) {
                slot.VehicleId = EVehicleId::None;
            }
        }
    }
}

} // namespace

void SetAsideUnknownItems(SPlayer& player) {
    CPlayerDataCityDto& city = player.state.City;
    for (CPlayerDataBuildingDto& building : Exchange(city.Buildings, player.unknown.buildings)) {
        StashIfInTheWay(building, city);
        city.Buildings.push_back(building);
    }
    std::vector<CVehicleItemDto>& vehicles = player.state.Vehicles.Vehicles;
    for (const CVehicleItemDto& vehicle : Exchange(vehicles, player.unknown.vehicles)) {
        if (!FindBy(vehicles, &CVehicleItemDto::Id, vehicle.Id)) {
            vehicles.push_back(vehicle);
        }
    }
    FreeFromMissingVehicles(player.state);
}

} // namespace tramvik::sandbox
