#include "game/modes/GameMode.h"
#include "platform/scene/FrameLoop.h"
#include "support/AllocationCounter.h"
#include "support/app/Journey.h"
#include "support/app/Traffic.h"
#include "traffic/manager/TrafficManager.h"
#include <benchmark/benchmark.h>

namespace tramvik {

namespace {

constexpr float TrafficFrame = 1 / 60.f;

/// Whole frames of the world map, without drawing: with no traffic, and with about 200 vehicles.
void TrafficFrames(benchmark::State& state) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    auto& traffic = game.Get<CTrafficManager>();
    traffic.IsActive = state.range(0) > 0;
    traffic.TrafficDensity = 60;
    CrowdTheMap(traffic, static_cast<int>(state.range(0)));
    game.Wait(60);

    std::int64_t allocatingFrames = 0;
    for (auto _ : state) {
        const AllocationCounter allocations;
        FrameLoop::Step(TrafficFrame);
        allocatingFrames += allocations.Count() > 0 ? 1 : 0;
    }
    state.counters["vehicles"] = static_cast<double>(DrivingVehicles(traffic).size());
    state.counters["allocating"] = static_cast<double>(allocatingFrames) / static_cast<double>(state.iterations());
}
BENCHMARK(TrafficFrames)->Arg(0)->Arg(140)->Iterations(3000)->Unit(benchmark::kMillisecond);

/// Fails when any vehicle stands for two minutes.
void TrafficBusyHour(benchmark::State& state) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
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
BENCHMARK(TrafficBusyHour)->Iterations(3600)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace tramvik
