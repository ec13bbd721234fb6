/*
 * Times the renderer on an empty scene, on 2000 separate boxes and on a town in motion, each at
 * quality levels 1 and 2. Each benchmark builds its scene first and keeps its Studio alive while
 * TimeFrames runs the loop. The draws and triangles shown are those of the last frame.
 */
#include "platform/base/ProcessState.h"
#include "platform/render/Graphics.h"
#include "platform/render/RenderSettings.h"
#include "support/platform/Studio.h"
#include "support/platform/ToyTown.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

/// Times whole frames at 1280 x 720, at the quality level that is the benchmark's argument.
void TimeFrames(benchmark::State& state, const std::function<void()>& eachFrame = [] {}) {
    Display::Open({.mode = DisplayMode::Offscreen});
    RenderSettings::Current().SetQualityLevel(static_cast<int>(state.range(0)));
    Studio::Step(3);
    for (auto _ : state) {
        eachFrame();
        Studio::Step();
        Display::Finish();
    }
    state.counters["draws"] = graphics::Stats().drawCalls;
    state.counters["triangles"] = graphics::Stats().triangles;
    ResetProcessState();
}

void EmptyFrame(benchmark::State& state) {
    const Studio studio;
    TimeFrames(state);
}

void CubeFrame(benchmark::State& state) {
    const Studio studio;
    Studio::Sun({50, -30, 0}).castShadows = false;
    for (int cube = 0; cube < 2000; ++cube) {
        // Whole-number division makes 40 rows of 50. With the factor of 2, x runs from -50 to 48
        // and z from -40 to 38.
        Studio::Box(Vec3(cube % 50 - 25, 0, cube / 50 - 20) * 2.f);
    }
    studio.Aim({0, 80, -60}, Vec3(0));
    TimeFrames(state);
}

void TownFrame(benchmark::State& state) {
    const Studio studio;
    const ToyTown town(studio.camera, 6);
    Transform& eye = studio.camera.GetTransform();
    float time = 0;
    TimeFrames(state, [&] {
        time += 0.05f;
        town.lorry->SetPosition({std::sin(time) * 20, 0, -24});
        // Steps of cos(time) add up to a sway of about 8 units (0.4 / 0.05) to either side, so the
        // camera never drifts away from the town.
        eye.SetPosition(eye.Position() + Vec3(std::cos(time) * 0.4f, 0, 0));
    });
}

void AtLowAndHighQuality(benchmark::internal::Benchmark* bench) {
    bench->ArgName("quality")->Arg(1)->Arg(2)->Unit(benchmark::kMillisecond)->UseRealTime();
}

BENCHMARK(EmptyFrame)->Name("empty")->Apply(AtLowAndHighQuality);
BENCHMARK(CubeFrame)->Name("meshes")->Apply(AtLowAndHighQuality);
BENCHMARK(TownFrame)->Name("town")->Apply(AtLowAndHighQuality);

} // namespace
} // namespace tramvik
