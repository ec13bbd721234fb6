/*
 * Makes vehicle models on first request and keeps them in maps, by vehicle id or by tray. Generate
 * sets up a VehicleShop, lets the builder for the family's group fill it and takes the finished
 * model. A std::map does not move its entries, so the references handed out stay valid as more are
 * added.
 */
#include "art/vehicles/VehicleModels.h"

#include "art/LookTable.h"
#include "art/vehicles/VehicleShop.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"

#include <algorithm>
#include <bit>
#include <map>

namespace tramvik {
namespace {

const VehicleModel& CachedTray(std::map<int, VehicleModel>& cache, int tray, void (*build)(VehicleShop&, bool)) {
    // One colour for tray 0 and one for each of the TrayCount bulk trays. A tray outside 0 to 5
    // makes at() throw before anything is cached.
    constexpr std::array colors{palette::Slate, palette::Orange, palette::Brick,
                                palette::Blue,  palette::Green,  palette::Grey};
    if (!cache.contains(tray)) {
        VehicleShop shop({.color = colors.at(tray)}, 0);
        build(shop, tray != 0);
        cache[tray] = shop.Finish();
    }
    return cache[tray];
}

} // namespace

const VehicleLook& VehicleModels::LookOf(EVehicleId id) {
    return RequireRowOf(Looks(), id, &VehicleLook::id);
}

const VehicleModel& VehicleModels::Of(EVehicleId id) {
    static std::map<EVehicleId, VehicleModel> cache;
    if (!cache.contains(id)) {
        cache[id] = Generate(id);
    }
    return cache[id];
}

VehicleModel VehicleModels::Generate(const VehicleLook& look, int finery) {
    VehicleShop shop(look, finery);
    // Relies on the order of VehicleFamily: each test names the first family of its group, and the
    // groups are tried from last to first.
    if (look.family >= VehicleFamily::Biplane) {
        BuildAircraft(shop);
    } else if (look.family >= VehicleFamily::Sailing) {
        BuildShip(shop);
    } else if (look.family >= VehicleFamily::Steam) {
        BuildRailVehicle(shop);
    } else {
        BuildRoadVehicle(shop);
    }
    return shop.Finish();
}

VehicleModel VehicleModels::Generate(EVehicleId id) {
    const ERarity rarity = CConfigStatic::Vehicles().RequireVehicle(id).Rarity;
    // The rarity must be a single bit, whose place becomes the finery: 1 gives 0 and 16 gives 4.
    return Generate(LookOf(id), std::countr_zero(static_cast<unsigned>(rarity)));
}

const VehicleModel& VehicleModels::Wagon(int tray) {
    static std::map<int, VehicleModel> cache;
    return CachedTray(cache, tray, BuildWagon);
}

const VehicleModel& VehicleModels::Trailer(int tray) {
    static std::map<int, VehicleModel> cache;
    return CachedTray(cache, tray, BuildTrailer);
}

} // namespace tramvik
