/*
 * Sorts a player's records by whether the configuration has a row for them. Unknown ones move from
 * the state to `player.unknown`, and those waiting there that are known by now come back; levels
 * and other numbers above their limit are lowered, and the higher value is kept.
 * SetAsideUnknownItems runs the steps, and their order matters: buildings are exchanged before
 * levels are limited, and vehicles before whatever refers to a missing one is freed.
 */
#include "sandbox/account/UnknownItems.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/factories/ConfigStaticFactories.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/minigames/ConfigStaticStandaloneMiniGames.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/city/CityMap.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/player/Player.h"
#include "sandbox/player/Records.h"

#include <algorithm>
#include <functional>
#include <iterator>

namespace tramvik::sandbox {

namespace {

bool IsKnownBuilding(const CPlayerDataBuildingDto& building) {
    return CConfigStatic::CityBuildings().GetBuilding(building.CityBuildingId) != nullptr;
}

bool IsKnownVehicle(const CVehicleItemDto& vehicle) {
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
template <class Record, class Predicate>
std::vector<Record> Exchange(std::vector<Record>& items, std::vector<Record>& unknown, Predicate isKnown) {
    // The returning records are not put into `items`, because callers have to test or place them
    // first. With items A and B, C unknown and only B known, `items` keeps B, `unknown` holds C
    // and A, and nothing returns. Once A is known, the next call gives it back.
    std::vector<Record> returning;
    std::ranges::copy_if(unknown, std::back_inserter(returning), isKnown);
    std::erase_if(unknown, isKnown);
    std::ranges::copy_if(items, std::back_inserter(unknown), std::not_fn(isKnown));
    std::erase_if(items, std::not_fn(isKnown));
    return returning;
}

/// An order that cannot be made would stop its factory's line for good.
void ExchangeUnits(std::vector<CFactoryItemDto>& factories, std::vector<CFactoryItemDto>& unknown) {
    for (CFactoryItemDto& factory : factories) {
        // Without a row for the factory itself, all its units count as unknown.
        const auto isKnown = [&factory](const CFactoryMaterialDto& unit) {
            const CConfigStaticFactoryItem* row = CConfigStatic::Factories().GetFactory(factory.Factory);
            return row && row->GetFactoryMaterial(unit.MaterialId);
        };
        // This may add an empty record for a factory, and those that are still empty are erased
        // after the loop.
        CFactoryItemDto& kept = FindOrAdd(unknown, &CFactoryItemDto::Factory, factory.Factory);
        // The times belong to the order at the front. They are cleared only if that order is about
        // to leave, and this has to be tested before the exchange changes the front.
        if (!factory.MaterialsInQueue.empty() && !isKnown(factory.MaterialsInQueue.front())) {
            factory.StartTime = factory.CompletionTime = -1;
        }
        // Returning units join at the end, so they do not push aside the order that is being made.
        for (auto units : {&CFactoryItemDto::MaterialsInQueue, &CFactoryItemDto::MaterialsInFinalState}) {
            std::ranges::copy(Exchange(factory.*units, kept.*units, isKnown), std::back_inserter(factory.*units));
        }
    }
    std::erase_if(unknown, [](const CFactoryItemDto& kept) {
        return kept.MaterialsInQueue.empty() && kept.MaterialsInFinalState.empty();
    });
}

/// Puts back what an earlier version kept of the building, and keeps what is beyond its top level now.
void LimitLevel(CPlayerDataBuildingDto& building, std::vector<SKeptUpgrade>& upgrades) {
    const int topLevel = KindOf(building).MaxLevel();
    if (const auto* kept = FindBy(upgrades, &SKeptUpgrade::building, building.BuildingId)) {
        // A kept level that the building has since outgrown is ignored.
        if (kept->level >= building.Level) {
            building.Level = kept->level;
            building.UpgradeCompleteTime = kept->completeTime;
        }
        // Erased even if it was ignored, so that no second record of a building piles up. `kept`
        // points into this vector and must not be used afterwards.
        std::erase_if(upgrades, [&](const SKeptUpgrade& each) { return each.building == building.BuildingId; });
    }
    const bool hasUpgrade = building.UpgradeCompleteTime >= 0;
    // With a top level of 5, a building at level 7 is kept as 7 and lowered to 5. If the top rises
    // to 10, the kept 7 is put back and its record goes. A building at level 5 with an upgrade
    // under way is kept too, since that would lead beyond the top.
    if (building.Level > topLevel || (building.Level == topLevel && hasUpgrade)) {
        upgrades.push_back({building.BuildingId, building.Level, building.UpgradeCompleteTime});
        building.UpgradeCompleteTime = NoUpgrade;
    }
    building.Level = std::clamp(building.Level, 1, topLevel);
}

/// The same for a number.
template <class Number> void Limit(Number& value, Number& kept, Number lowest, Number highest) {
    // With a highest of 5, a value of 7 becomes 5 and 7 is kept. If the highest is 10 later, the
    // larger of 5 and 7 is restored and `kept` returns to 0.
    const Number wanted = std::max(value, kept);
    kept = wanted > highest ? wanted : Number{};
    value = std::clamp(wanted, lowest, highest);
}

void LimitProgress(CTransportUserInfoDto& state, SUnknownItems& unknown) {
    using enum ERegion;
    constexpr ERegion LastRegion = CConfigStaticRegions::LastRegion;
    Limit(state.Profile.WarehouseLevel, unknown.warehouseLevel, 1, CConfigStatic::Profile().WarehouseLevels() - 1);
    // This one is at least Region1, while the two below may also be None.
    Limit(state.Progress.HighestUnlockedRegion, unknown.highestUnlockedRegion, Region1, LastRegion);
    Limit(state.Progress.LastRegionSeen, unknown.lastRegionSeen, None, LastRegion);
    Limit(state.Progress.LastCrateRegion, unknown.lastCrateRegion, None, LastRegion);
    if (state.League) {
        // It lasts for days only, so there is nothing to come back to.
        ELeague& league = state.League->CurrentLeague;
        league = std::clamp(league, CConfigStaticLeagues::LowestLeague, CConfigStaticLeagues::HighestLeague);
    }
}

/// At most one is played at a time, and one whose time is up ends when it is back.
void ExchangeMiniGame(CStandaloneMiniGameDto& game, Nullable<CStandaloneMiniGameDto>& unknown) {
    // None counts as known, so that the absence of a game is not itself set aside.
    const auto isKnown = [](const CStandaloneMiniGameDto& each) {
        return each.MiniGameId == EStandAloneMiniGame::None ||
               CConfigStatic::StandaloneMiniGames().GetMiniGame<CConfigStaticStandAloneMiniGameBase>(each.MiniGameId);
    };
    if (!isKnown(game)) {
        // Only AfterEndTime stays in the state. The game replaces whatever was set aside before
        // it.
        unknown = std::exchange(game, {.AfterEndTime = game.AfterEndTime});
    } else if (unknown && isKnown(*unknown) && game.MiniGameId == EStandAloneMiniGame::None) {
        // While another game is being played, the one set aside goes on waiting.
        game = *std::exchange(unknown, nullptr);
    }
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
    for (CPlayerDataBuildingDto& building : Exchange(city.Buildings, player.unknown.buildings, IsKnownBuilding)) {
        // Tested before it is added, so that it is not in its own way. Adding it at once lets the
        // next returning building be tested against it.
        StashIfInTheWay(building, city);
        city.Buildings.push_back(building);
    }
    // KindOf needs a row for each building, so the unknown ones have to be gone by now.
    for (CPlayerDataBuildingDto& building : city.Buildings) {
        LimitLevel(building, player.unknown.upgrades);
    }
    std::vector<CVehicleItemDto>& vehicles = player.state.Vehicles.Vehicles;
    for (const CVehicleItemDto& vehicle : Exchange(vehicles, player.unknown.vehicles, IsKnownVehicle)) {
        // The player may have got the same vehicle again meanwhile. The returning record is then
        // dropped, since Exchange has already taken it out of the unknown ones.
        if (!FindBy(vehicles, &CVehicleItemDto::Id, vehicle.Id)) {
            vehicles.push_back(vehicle);
        }
    }
    // Looks only at the vehicles left in the state, so it has to follow their exchange.
    FreeFromMissingVehicles(player.state);
    ExchangeUnits(player.state.Factories, player.unknown.factories);
    LimitProgress(player.state, player.unknown);
    ExchangeMiniGame(player.state.StandaloneMiniGames, player.unknown.miniGame);
}

} // namespace tramvik::sandbox
