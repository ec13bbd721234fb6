#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "core/camera/Movement.h"
#include "platform/base/Lists.h"
#include "platform/os/ThreadTime.h"
#include "platform/render/Display.h"
#include "platform/render/Graphics.h"
#include "platform/render/RasteriserWatch.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/city/RoadString.h"
#include "protocol/ids/LikeABossPreset.h"
#include "sandbox/city/CityMap.h"
#include "sandbox/player/Player.h"
#include "support/FreshInstall.h"
#include "support/SceneTest.h"
#include "support/app/Journey.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

/// Repeats the player's homes on the free land nearest to the town, until the city has `count` buildings.
void Crowd(sandbox::SPlayer& player, int count) {
    using namespace sandbox;
    auto& buildings = player.state.City.Buildings;
    player.state.OwnedLandForSale.clear();
    for (const auto& plot : CConfigStatic::LandForSale().GetAll()) {
        player.state.OwnedLandForSale.push_back(plot.Id);
    }
    CCellSet vacant = BuildableCells(player.state.OwnedLandForSale);
    for (const auto& taken :
         {BuiltCells(player.state.City).Members(), ParseRoadString(player.state.City.RoadsString)}) {
        for (const SInt2 cell : taken) {
            vacant.Set(cell, false);
        }
    }
    std::vector<CPlayerDataBuildingDto> homes = buildings;
    std::erase_if(homes, [](const auto& building) {
        return CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId).Type !=
               ECityBuildingType::Economy;
    });
    for (const SInt2 corner : vacant.Members()) {
        CPlayerDataBuildingDto home = homes[buildings.size() % homes.size()];
        home.BuildingId = -CountOf(buildings);
        home.Position2D = corner;
        const std::vector<SInt2> cells = SFootprint::Of(home).Cells();
        if (CountOf(buildings) < count && std::ranges::all_of(cells, [&](SInt2 cell) { return vacant.Has(cell); })) {
            std::ranges::for_each(cells, [&](SInt2 cell) { vacant.Set(cell, false); });
            buildings.push_back(home);
        }
    }
}

/// Frames of a mixed city of 300 buildings, with a tag over nearly all, while the camera circles over it. `ownWork_ms`
/// is the main thread's processor time for a frame apart from rasterising, which is either left out or timed and taken
/// off. The second figure is the higher one: a software rasteriser also leaves the caches cold.
void CityPanning(benchmark::State& state) {
    const FreshInstall install;
    int buildings = 0;
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [&](sandbox::SPlayer& player) {
                      Crowd(player, 300);
                      buildings = CountOf(player.state.City.Buildings);
                  }});
    Display::Open({.mode = DisplayMode::Offscreen});
    game.Wait(3);

    float angle = 0;
    RenderStats most;
    const RasteriserWatch rasteriser(state.range(0) != 0 ? RasteriserWatch::Mode::Time : RasteriserWatch::Mode::Skip);
    const double workBefore = ThreadMilliseconds();
    for (auto _ : state) {
        angle += 0.01f;
        game.Get<CMovement>().MoveToWorldPosition({25 * std::sin(angle), 0, 5 - 20 * std::cos(angle)});
        StepFrames();
        Display::Finish();
        most.drawCalls = std::max(most.drawCalls, graphics::Stats().drawCalls);
        most.triangles = std::max(most.triangles, graphics::Stats().triangles);
    }
    const auto frames = static_cast<double>(state.iterations());
    state.counters["ownWork_ms"] = (ThreadMilliseconds() - workBefore - rasteriser.Milliseconds()) / frames;
    state.counters["rasterising_ms"] = rasteriser.Milliseconds() / frames;
    state.counters["buildings"] = buildings;
    state.counters["mostDraws"] = most.drawCalls;
    state.counters["mostTriangles"] = most.triangles;
}
BENCHMARK(CityPanning)
    ->ArgName("rasterised")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->MeasureProcessCPUTime()
    ->Iterations(630);

} // namespace
} // namespace tramvik
