/*
 * Times frames of a toy town that go through the post-process controller, once with bloom off and
 * once with it on. The argument of the benchmark switches the effect, and everything else is the
 * same in both runs.
 */
#include "engine/postprocess/PostProcessBloom.h"
#include "engine/postprocess/PostProcessController.h"
#include "engine/postprocess/RenderInput.h"
#include "platform/base/ProcessState.h"
#include "support/platform/Studio.h"
#include "support/platform/ToyTown.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

class CBenchRenderInput final : public CRenderInputBase {
    SRenderImageConfig GetConfig() const override { return {4, 1280, 720, 24}; }
};

void ComposedTownFrame(benchmark::State& state) {
    const Studio studio;
    const ToyTown town(studio.camera, 6);
    auto& controller = studio.camera.Object().Add<CPostProcessController>();
    controller.defaultPostProcessStack = std::make_shared<CPostProcessStack>(std::make_shared<CBenchRenderInput>());
    // The effect is in the stack in both cases, so the difference between the results is what
    // enabling it costs.
    controller.defaultPostProcessStack->Add<CPostProcessBloom>().isEnabled = state.range(0) != 0;
    controller.Init();
    Display::Open({.mode = DisplayMode::Offscreen});
    // Three untimed frames, so that the work of the first ones stays out of the result.
    Studio::Step(3);
    for (auto _ : state) {
        Studio::Step();
        Display::Finish();
    }
    ResetProcessState();
}

BENCHMARK(ComposedTownFrame)
    ->Name("composed")
    ->ArgName("bloom")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();

} // namespace
} // namespace tramvik
