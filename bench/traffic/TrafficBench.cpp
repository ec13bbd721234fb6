#include "core/assets/Resources.h"
#include "core/connection/NetworkReachability.h"
#include "core/modes/GameModeManager.h"
#include "platform/base/Random.h"
#include "platform/canvas/Canvas.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/GameObject.h"
#include "support/AllocationCounter.h"
#include "support/FreshInstall.h"
#include "support/app/Journey.h"
#include "support/app/Traffic.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/manager/TrafficManagers.h"
#include "traffic/network/TrafficWorld.h"
#include "traffic/semaphores/TrafficSemaphoreIntersection.h"
#include "traffic/vehicles/TrafficVehicleBase.h"
#include <benchmark/benchmark.h>

namespace tramvik {

namespace {

constexpr float TrafficFrame = 1 / 60.f;

/// As many of each type as can keep moving: more trains or planes would only queue.
void FillTheWays(CTrafficManager& traffic) {
    using enum ETrafficVehicleType;
    // The offers' tags belong to the HUD, which fades them in and out with tweens.
    traffic.OnVehiclePremiumDispatched.RemoveAllListeners();
    for (const EVehicleId id : traffic.GetPremiumVehicles()) {
        traffic.ReturnVehicle(*traffic.GetVehicle(id));
    }
    std::map<ETrafficVehicleType, int> room{{Truck, 40}, {Train, 15}, {Ship, 120}, {Plane, 30}, {Helicopter, 30}};
    for (const EVehicleId id : EnumValues<EVehicleId>()) {
        if (id != EVehicleId::None && room[CResources::Instance().Vehicles[id].trafficType]-- > 0) {
            traffic.DispatchVehiclePremium(id);
        }
    }
    traffic.TrafficDensity = 120;
    // So many ships keep the bridges up for good, and all the trucks and trains would stand.
    for (auto* bridge : GameObject::FindAllAnywhere<CTrafficSemaphoreBasculeBridge>()) {
        bridge->blockedCurves.clear();
        bridge->Init(traffic);
    }
}

/// Whole frames of the world map, without drawing or menus: with the traffic switched off, and with the dispatchers'
/// loaded runs among so many others that at least 200 vehicles move.
void TrafficFrames(benchmark::State& state) {
    const FreshInstall install;
    Journey game(ELikeABossPreset::PlayerLevel699);
    game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(ERegion::Region1));
    auto& traffic = game.Get<CTrafficManager>();
    SendEveryDispatcher(game);
    for (Canvas* canvas : std::vector(Canvas::Roots().begin(), Canvas::Roots().end())) {
        canvas->Object().SetActive(false);
    }
    // Its probe allocates five times every ten seconds.
    game.Get<CNetworkReachability>().SetEnabled(false);
    traffic.IsActive = state.range(0) != 0;
    if (traffic.IsActive) {
        FillTheWays(traffic);
    }
    // Until the pools have filled, and well before the finished sites celebrate.
    game.Wait(200);

    const AllocationCounter allocations;
    for (auto _ : state) {
        FrameLoop::Step(TrafficFrame);
    }
    const auto allocated = static_cast<double>(allocations.Count());
    state.counters["allocationsInAllFrames"] = allocated;
    for (const auto& vehicle : DrivingVehicles(traffic)) {
        state.counters["vehicles"] += 1;
        state.counters["moving"] += traffic.IsActive && vehicle->CurrentSpeed() > 1;
        state.counters["inView"] += !vehicle->IsCulled;
    }
}
BENCHMARK(TrafficFrames)->Arg(0)->Arg(1)->Iterations(3000)->Unit(benchmark::kMillisecond);

/// Sends those of some spare vehicles that are at home to a site or a mine.
void RunErrands(CTrafficManager& traffic, const CTrafficWorld& world) {
    constexpr int SpareVehicles = 20;
    static const std::vector<EVehicleId> ids = EnumValues<EVehicleId>();
    for (int index = 0; index < SpareVehicles; ++index) {
        CTrafficVehicleBase& vehicle = *traffic.GetVehicle(ids.at(2 + index * (std::ssize(ids) - 2) / SpareVehicles));
        const auto& stations = world.Stations.At(vehicle.Type());
        CTrafficStationBase& stop = *stations[SharedRandom::Range(0, static_cast<int>(stations.size()))];
        const bool isWork =
            stop.Type() == ETrafficStationType::Contract || stop.Type() == ETrafficStationType::Material;
        if (isWork && !vehicle.IsActive()) {
            RunFromHome(vehicle, stop);
        }
    }
}

/// On the continent of a region, or with 0 in the city. Fails when any vehicle stands for five minutes: behind a stream
/// of trains or ships, a truck may well wait for two.
void TrafficBusyHour(benchmark::State& state) {
    const FreshInstall install;
    const auto region = static_cast<ERegion>(state.range(0));
    Journey game(ELikeABossPreset::PlayerLevel699);
    game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(std::max(region, ERegion::Region1)));
    auto& traffic = game.Get<CTrafficManager>();
    const auto fleet = SendEveryDispatcher(game);
    if (region == ERegion::None) {
        game.Enter(EGameMode::City);
    } else {
        CrowdTheMap(traffic, 40);
    }
    traffic.TrafficDensity = 60;

    const CTrafficWorld& world = *GameObject::FindAnywhere<CTrafficWorld>();
    StandstillWatch watch;
    for (auto _ : state) {
        RunErrands(traffic, world);
        game.Wait(1);
        watch.Observe(traffic);
    }
    state.counters["longestStandstill"] = watch.longestSeconds;
    state.counters["vehicles"] = static_cast<double>(DrivingVehicles(traffic).size());
    state.counters["dispatched"] = static_cast<double>(std::ranges::count_if(fleet, &CTrafficVehicleBase::IsActive));
    if (watch.longestSeconds > 300) {
        state.SkipWithError("The traffic is deadlocked");
    }
}
BENCHMARK(TrafficBusyHour)->Arg(0)->Arg(1)->Arg(4)->Arg(7)->Iterations(3600)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace tramvik
