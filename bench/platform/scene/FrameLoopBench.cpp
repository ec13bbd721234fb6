/*
 * Compares a frame of 10,000 components that override Update with one of as many that do not,
 * which shows what merely having components costs.
 */
#include "platform/scene/FrameLoop.h"
#include "platform/scene/Scenes.h"
#include "support/AllocationCounter.h"
#include "support/SceneTest.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

class EmptyUpdate final : public Component {
    void Update() override { benchmark::ClobberMemory(); }
};

class NoUpdate final : public Component {};

/// One frame with 10,000 components. The target is 0.15 ms with an update and nothing without.
template <class T> void FrameOfComponents(benchmark::State& state) {
    for (int i = 0; i < 10'000; ++i) {
        GameObject::Create("Object").Add<T>();
    }
    // Lets the new objects settle, so that their first frames are neither timed nor counted.
    StepFrames(3);

    const AllocationCounter allocations;
    for (auto _ : state) {
        FrameLoop::Step(TestFrameSeconds);
    }
    state.counters["allocations"] = static_cast<double>(allocations.Count());
    // The library may call this function several times; without this, the objects would add up
    // from call to call.
    Scenes::DestroyAll();
}

BENCHMARK(FrameOfComponents<EmptyUpdate>)->Unit(benchmark::kMicrosecond);
BENCHMARK(FrameOfComponents<NoUpdate>)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace tramvik
