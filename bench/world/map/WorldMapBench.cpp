#include "core/camera/Movement.h"
#include "core/modes/GameModeData.h"
#include "platform/base/ProcessState.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/render/Display.h"
#include "platform/render/Graphics.h"
#include "platform/scene/FrameLoop.h"
#include "support/app/Journey.h"
#include "world/map/WorldLayout.h"

#include <benchmark/benchmark.h>

namespace tramvik {

namespace {

/// A frame of the fullest continent, with the camera all the way out and going up and down it. For what a drawn
/// frame costs apart from rasterising, run it with GALLIUM_NOOP=1.
void PanOverTheWorld(benchmark::State& state) {
    constexpr float Step = 2;
    Journey game(ELikeABossPreset::PlayerLevel99);
    game.Enter(EGameMode::World);
    CMovement& movement = game.Get<CMovement>();
    movement.UpdateZoomInBoundingBox(1);
    game.Wait(20);
    if (state.range(0) != 0) {
        Display::Open({.mode = DisplayMode::Offscreen});
        game.Wait(0.2f);
    }

    const float length = WorldLayout::Length(EContinent::Continent1_America);
    float travelled = 0;
    RenderStats most;
    for (auto _ : state) {
        travelled += Step;
        const float x = std::abs(std::fmod(travelled + length, 2 * length) - length);
        movement.MoveToWorldPosition(WorldLayout::Bend(EContinent::Continent1_America, {x, 0, WorldLayout::RiverZ}));
        FrameLoop::Step(1.0f / 60);
        Display::Finish();
        most.drawCalls = std::max(most.drawCalls, graphics::Stats().drawCalls);
        most.triangles = std::max(most.triangles, graphics::Stats().triangles);
    }
    state.counters["mostDrawCalls"] = most.drawCalls;
    state.counters["mostTriangles"] = most.triangles;
}

void WorldMapPanning(benchmark::State& state) {
    const TemporaryFolder home;
    Paths::SetHome(home.Path());
    PanOverTheWorld(state);
    ResetProcessState();
}
BENCHMARK(WorldMapPanning)
    ->ArgName("drawn")
    ->Arg(0)
    ->Arg(1)
    ->Iterations(700)
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime();

} // namespace

} // namespace tramvik
