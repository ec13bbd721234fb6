/*
 * Times the construction of a complete CConfigTables, and its destruction too, as the object lives
 * for one pass of the loop.
 */
#include "config/ConfigTables.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

/// The budget is 20 ms.
void BuildAllConfigTables(benchmark::State& state) {
    for (auto _ : state) {
        CConfigTables tables;
        benchmark::DoNotOptimize(tables);
    }
}
BENCHMARK(BuildAllConfigTables)->Name("config")->Unit(benchmark::kMillisecond);

} // namespace
} // namespace tramvik
