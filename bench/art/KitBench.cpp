/*
 * Measures what the kit's screens cost: frames of many buttons, frames of a menu whose text keeps
 * changing, and the building of a whole screen. The frame benchmarks pass a stage and a callback
 * to TimeKitFrames, which opens the display, starts the stage and runs the timed loop. KitBuild
 * has a loop of its own, as there the start of the stage is the work.
 */
#include "art/kit/Kit.h"
#include "platform/base/ProcessState.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/render/Display.h"
#include "platform/render/Graphics.h"
#include "platform/scene/Scenes.h"
#include "support/SceneTest.h"
#include "support/art/KitShowcase.h"
#include "support/platform/Stage.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

/// Times whole frames at 1280 x 720.
void TimeKitFrames(benchmark::State& state, DisplayMode mode, BareStage stage, FunctionRef<void()> eachFrame) {
    Display::Open({.mode = mode});
    stage.Start();
    // These frames come before the count is taken, so that the layouts of a newly built screen are
    // not charged to the measured frames.
    StepFrames(10);
    const std::uint64_t layoutsBefore = Layout::RebuildCount();
    for (auto _ : state) {
        eachFrame();
        StepFrames();
        Display::Finish();
    }
    state.counters["draws"] = graphics::Stats().drawCalls;
    // The library divides this by the iterations: 200 rebuilds in 100 frames show as 2. The draws
    // above are those of the last frame alone.
    state.counters["layouts"] = {1.0 * (Layout::RebuildCount() - layoutsBefore), benchmark::Counter::kAvgIterations};
    ResetProcessState();
}

void BuildButtonGrid(GameObject& screen) {
    const kit::Node grid = kit::Node(screen).Grid({120, 50}, 4, 15);
    for (int i = 0; i < 300; ++i) {
        kit::SmallButton(grid, "Button", kit::Role::Confirm, kit::Literal(Format("No {0}", i))).Pad(4, 0);
    }
}

void BuildOpenContracts(GameObject& screen) {
    BuildKitShowcase(screen);
    kit::Node(screen)["ContractsMenu"].Object().SetActive(true);
}

void KitButtons(benchmark::State& state) {
    TimeKitFrames(state, DisplayMode::Offscreen, BareStage(&BuildButtonGrid), [] {});
}

/// A menu with a text that changes in every frame.
void KitTickingMenu(benchmark::State& state, DisplayMode mode) {
    // Empty until TimeKitFrames starts the stage, whose builder fills it through the reference.
    // The callback may use it only after that.
    Ref<Label> stock;
    int ticks = 0;
    const BareStage stage([&stock](GameObject& screen) {
        BuildOpenContracts(screen);
        stock = kit::Node(screen)["Coal"]["Stock"];
    });
    // The count goes up before it is shown, so the texts run from 1 to 99 and then 0, and no two
    // successive frames have the same one.
    TimeKitFrames(state, mode, stage, [&] { stock->SetText(Format("Arrives in {0}s", ++ticks % 100)); });
}

/// Three windows and a HUD, built and laid out.
void KitBuild(benchmark::State& state) {
    for (auto _ : state) {
        BareStage(&BuildOpenContracts).Start();
        StepFrames();
        // Inside the loop, so that screens do not pile up; the time of destroying them is
        // therefore part of the result.
        Scenes::DestroyAll();
    }
    ResetProcessState();
}

BENCHMARK(KitButtons)->Name("kit/buttons")->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(KitTickingMenu, drawn, DisplayMode::Offscreen)
    ->Name("kit/menu")
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();
BENCHMARK_CAPTURE(KitTickingMenu, headless, DisplayMode::Headless)->Name("kit/relayout")->Unit(benchmark::kMillisecond);
BENCHMARK(KitBuild)->Name("kit/build")->Unit(benchmark::kMillisecond);

} // namespace
} // namespace tramvik
