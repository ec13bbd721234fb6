/*
 * Times one call of an event with ten bound listeners and counts the allocations of all calls
 * together.
 */
#include "engine/events/Event.h"
#include "support/AllocationCounter.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

void RaiseEventWithTenListeners(benchmark::State& state) {
    Trackable owner;
    CEvent<int> event;
    std::int64_t sum = 0;
    for (int i = 0; i < 10; ++i) {
        event += Bind(&owner, [&sum](int value) { sum += value; });
    }
    // Whatever the first call allocates is left out, because the counter starts after it.
    event.Invoke(0);

    const AllocationCounter allocations;
    for (auto _ : state) {
        event.Invoke(1);
    }
    const auto count = static_cast<double>(allocations.Count());
    state.counters["allocations"] = count;
}
BENCHMARK(RaiseEventWithTenListeners)->Name("events");

} // namespace
} // namespace tramvik
