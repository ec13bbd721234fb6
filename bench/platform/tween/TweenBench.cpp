/*
 * Times a frame in which 5000 objects are moved by tweens, and counts the allocations of all the
 * measured frames together.
 */
#include "platform/base/ProcessState.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "support/AllocationCounter.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

void FrameWithFiveThousandMoves(benchmark::State& state) {
    constexpr float FrameSeconds = 1.0f / 60;
    for (int index = 0; index < 5000; ++index) {
        // From 1 to 2.5 seconds in quarter steps, so the tweens do not all turn round in the same
        // frame. They loop forever, so none ends during the measurement.
        const float duration = 1 + static_cast<float>(index % 7) / 4;
        tweens::Move(GameObject::Create("Mover").GetTransform(), Vec3(index, 1, 2), duration)
            .SetLoops(Tween::Forever, LoopType::Yoyo);
    }
    FrameLoop::Step(FrameSeconds);

    const AllocationCounter allocations;
    for (auto _ : state) {
        FrameLoop::Step(FrameSeconds);
    }
    const auto count = static_cast<double>(allocations.Count());
    state.counters["allocations"] = count;
    ResetProcessState();
}
BENCHMARK(FrameWithFiveThousandMoves)->Name("tweens")->Unit(benchmark::kMillisecond);

} // namespace
} // namespace tramvik
