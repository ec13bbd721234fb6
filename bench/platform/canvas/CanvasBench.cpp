/*
 * Times frames of a canvas with 300 captioned buttons while nothing changes, while one caption
 * changes, or while the whole grid moves. ButtonFrames does the set-up, the loop and the counters
 * for all three; the function it is given makes the change before each frame. Rebuilds and
 * allocations are averaged over the frames, while the draws are those of the last frame.
 */
#include "platform/base/ProcessState.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasBatcher.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/layout/GridLayout.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/render/Display.h"
#include "platform/text/Label.h"
#include "support/AllocationCounter.h"
#include "support/SceneTest.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

Canvas& BuildButtons() {
    Canvas& canvas = Canvas::Create("Canvas");
    RectTransform& grid = RectTransform::Create("Grid", canvas.Object()).Stretch();
    grid.Object().Add<GridLayout>(Vec2(120, 48), Vec2(6, 6));
    const SpritePtr face = MakeSprite({.corners = 16, .top = Color::Hex(0x4AA3F5), .bottom = Color::Hex(0x2B87E3)});
    for (int i = 0; i < 300; ++i) {
        GameObject& button = grid.Object().CreateChild("Button");
        button.Add<Button>().SetTargetGraphic(&button.Add<Image>(face));
        RectTransform::Create("Caption", button)
            .Stretch()
            .Object()
            .Add<Label>(TextStyle{.size = 24}, Format("No {0}", i));
    }
    return canvas;
}

/// Finished frames of 300 labelled buttons at 1280 x 720. The target for a still screen is 4 draws and 4 ms, with
/// nothing rebuilt or allocated.
void ButtonFrames(benchmark::State& state, void (*change)(GameObject& grid, int frame)) {
    Display::Open({.mode = DisplayMode::Offscreen});
    Canvas& canvas = BuildButtons();
    // Building the screen causes rebuilds and allocations of its own. These frames let them happen
    // before the counts below begin.
    StepFrames(5);

    // Adds the layout's rebuilds to those of this canvas's batcher, so a change that reaches
    // either of them shows.
    const auto rebuilds = [&] { return static_cast<double>(Layout::RebuildCount()) + canvas.Batcher().RebuildCount(); };
    const double rebuildsBefore = rebuilds();
    const AllocationCounter allocations;
    int frame = 0;
    for (auto _ : state) {
        // The first child of the canvas is the grid from BuildButtons. Anything put before it
        // there would be changed in its place.
        change(canvas.Object().Child(0), ++frame);
        StepFrames();
        Display::Finish();
    }
    // Read before any counter is stored, since adding an entry to the counters may itself
    // allocate.
    const auto allocated = static_cast<double>(allocations.Count());
    state.counters["allocations"] = {allocated, benchmark::Counter::kAvgIterations};
    state.counters["rebuilds"] = {rebuilds() - rebuildsBefore, benchmark::Counter::kAvgIterations};
    state.counters["draws"] = graphics::Stats().drawCalls;
    ResetProcessState();
}

void KeepStill(GameObject&, int) {}

void TickOneLabel(GameObject& grid, int frame) {
    // Always the same button, the one captioned "No 100". Its text differs from that of the frame
    // before, also where 59 is followed by 0.
    grid.Child(100).FindInChildren<Label>()->SetText(Format("{0}s", frame % 60));
}

void ScrollAll(GameObject& grid, int frame) {
    // The offset runs from 1 to 9 and back to 0, so the grid moves in every frame but never far.
    RectOf(grid).SetAnchoredPosition({0, frame % 10});
}

void InMilliseconds(benchmark::internal::Benchmark* bench) {
    bench->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
}

BENCHMARK_CAPTURE(ButtonFrames, still, &KeepStill)->Name("buttons")->Apply(InMilliseconds);
BENCHMARK_CAPTURE(ButtonFrames, ticking, &TickOneLabel)->Name("buttons/ticking")->Apply(InMilliseconds);
BENCHMARK_CAPTURE(ButtonFrames, scrolling, &ScrollAll)->Name("buttons/scrolling")->Apply(InMilliseconds);

} // namespace
} // namespace tramvik
