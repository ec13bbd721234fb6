#include "game/modes/GameModeManager.h"
#include "platform/canvas/Canvas.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/GameObject.h"
#include "support/AllocationCounter.h"
#include "support/FreshInstall.h"
#include "support/app/Journey.h"
#include "support/app/Traffic.h"
#include "traffic/manager/TrafficManager.h"
#include <benchmark/benchmark.h>

namespace tramvik {

namespace {

constexpr float TrafficFrame = 1 / 60.f;

/// Whole frames of the world map, without drawing or menus: with no traffic, and with about 200 vehicles.
void TrafficFrames(benchmark::State& state) {
    const FreshInstall install;
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    auto& traffic = game.Get<CTrafficManager>();
    for (Canvas* canvas : std::vector(Canvas::Roots().begin(), Canvas::Roots().end())) {
        canvas->Object().SetActive(false);
    }
    traffic.OnVehiclePremiumDispatched.RemoveAllListeners();
    traffic.IsActive = state.range(0) > 0;
    traffic.TrafficDensity = 60;
    CrowdTheMap(traffic, static_cast<int>(state.range(0)));
    // Until the pools have filled, and well before the finished sites celebrate. The connection check still allocates.
    game.Wait(200);

    const AllocationCounter allocations;
    for (auto _ : state) {
        FrameLoop::Step(TrafficFrame);
    }
    const auto allocated = static_cast<double>(allocations.Count());
    state.counters["allocationsInAllFrames"] = allocated;
    state.counters["vehicles"] = static_cast<double>(DrivingVehicles(traffic).size());
}
BENCHMARK(TrafficFrames)->Arg(0)->Arg(185)->Iterations(3000)->Unit(benchmark::kMillisecond);

/// On the continent of a region. Fails when any vehicle stands for two minutes.
void TrafficBusyHour(benchmark::State& state) {
    const FreshInstall install;
    Journey game(ELikeABossPreset::PlayerLevel699);
    game.Enter(EGameMode::World,
               std::make_shared<CGameModeDataWorld>()->SetRegion(static_cast<ERegion>(state.range(0))));
    auto& traffic = game.Get<CTrafficManager>();
    traffic.TrafficDensity = 60;
    CrowdTheMap(traffic, 40);

    StandstillWatch watch;
    for (auto _ : state) {
        game.Wait(1);
        watch.Observe(traffic);
    }
    state.counters["longestStandstill"] = watch.longestSeconds;
    if (watch.longestSeconds > 120) {
        state.SkipWithError("The traffic is deadlocked");
    }
}
BENCHMARK(TrafficBusyHour)->Arg(1)->Arg(4)->Arg(7)->Iterations(3600)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace tramvik
