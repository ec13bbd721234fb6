/*
 * Finds the slowest vehicle, building and picture of a building to generate, and shows each as a
 * counter. For every item the best of three tries counts, and of those bests the highest is kept.
 * The time of the benchmark itself covers all tries together and says little.
 */
#include "art/buildings/BuildingModels.h"
#include "art/models/ModelPainter.h"
#include "art/vehicles/VehicleModels.h"
#include "platform/base/FunctionRef.h"
#include "protocol/ids/CityBuildingId.h"

#include <benchmark/benchmark.h>
#include <chrono>

namespace tramvik {
namespace {

/// The best of a few tries, so that a busy machine does not count.
double BestMilliseconds(FunctionRef<void()> work) {
    // A start value that any real try beats: tries of 12, 9 and 10 ms give 9.
    std::chrono::duration<double, std::milli> best = std::chrono::hours(1);
    for (int i = 0; i < 3; ++i) {
        const auto start = std::chrono::steady_clock::now();
        work();
        best = std::min<decltype(best)>(best, std::chrono::steady_clock::now() - start);
    }
    return best.count();
}

void GenerateEveryModel(benchmark::State& state) {
    double vehicle = 0;
    double building = 0;
    double picture = 0;
    for (auto _ : state) {
        for (const VehicleLook& look : VehicleModels::Looks()) {
            vehicle = std::max(vehicle, BestMilliseconds([&] { VehicleModels::Generate(look, 4); }));
        }
        for (const ECityBuildingId id : std::span(EnumValues<ECityBuildingId>()).subspan(1)) {
            // Fetched outside the timed work, so that only generating and painting are measured,
            // not what this call may do.
            const BuildingModel& model = BuildingModels::Of(id, EBuildingVisual::Visual6);
            building = std::max(building, BestMilliseconds([&] {
                                    BuildingModels::Generate(BuildingModels::LookOf(id), model.footprint, 5);
                                }));
            picture = std::max(picture, BestMilliseconds([&] { PaintModel(*model.mesh, 320, 320); }));
        }
    }
    state.counters["slowest_vehicle_ms"] = vehicle;
    state.counters["slowest_building_ms"] = building;
    state.counters["slowest_picture_ms"] = picture;
}
// One iteration is enough, because BestMilliseconds already repeats the work.
BENCHMARK(GenerateEveryModel)->Name("models")->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace
} // namespace tramvik
