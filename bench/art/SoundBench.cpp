/*
 * Renders each sound of the catalogue that is not music, and shows the time of the slowest one as
 * a counter.
 */
#include "art/sounds/SoundCatalogue.h"

#include <benchmark/benchmark.h>
#include <chrono>

namespace tramvik {
namespace {

void RenderEverySound(benchmark::State& state) {
    std::chrono::duration<double, std::milli> slowest{};
    for (auto _ : state) {
        for (const SoundRecipe& recipe : SoundCatalogue::All()) {
            if (!recipe.IsMusic()) {
                const auto start = std::chrono::steady_clock::now();
                // Keeps the compiler from dropping a result that nobody reads. Each sound is
                // rendered once per pass, so a single disturbance can raise the maximum.
                benchmark::DoNotOptimize(SoundCatalogue::Render(recipe));
                slowest = std::max<decltype(slowest)>(slowest, std::chrono::steady_clock::now() - start);
            }
        }
    }
    state.counters["slowest_ms"] = slowest.count();
}
BENCHMARK(RenderEverySound)->Name("sounds")->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace
} // namespace tramvik
