#include "config/city/ConfigStaticLandForSale.h"
#include "game/camera/Movement.h"
#include "platform/base/Lists.h"
#include "platform/render/Display.h"
#include "platform/render/Graphics.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/LikeABossPreset.h"
#include "sandbox/player/Player.h"
#include "support/FreshInstall.h"
#include "support/SceneTest.h"
#include "support/app/Journey.h"
#include <benchmark/benchmark.h>

namespace tramvik {

namespace {

/// Fills the north of the grid with houses, until the city has `count` buildings.
void Crowd(sandbox::SPlayer& player, int count) {
    constexpr int perRow = 33;
    auto& buildings = player.state.City.Buildings;
    auto house =
        *std::ranges::find(buildings, ECityBuildingId::ClassicTownhouse, &CPlayerDataBuildingDto::CityBuildingId);
    for (int i = 0; CountOf(buildings) < count; ++i) {
        house.BuildingId = -1 - i;
        house.Position2D = {-50 + 3 * (i % perRow), 20 + 3 * (i / perRow)};
        buildings.push_back(house);
    }
}

/// Frames of a city of 300 buildings, each with a tag, while the camera pans over it. Run it with
/// GALLIUM_NOOP=1 to leave the rasterising out.
void CityPanning(benchmark::State& state) {
    const FreshInstall install;
    Journey game(
        {.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) { Crowd(player, 300); }});
    Display::Open({.mode = DisplayMode::Offscreen});
    game.Wait(3);
    float angle = 0;
    int mostDraws = 0;
    for (auto _ : state) {
        angle += 0.01f;
        game.Get<CMovement>().MoveToWorldPosition({30 * std::sin(angle), 0, 32});
        StepFrames();
        Display::Finish();
        mostDraws = std::max(mostDraws, graphics::Stats().drawCalls);
    }

    state.counters["mostDraws"] = mostDraws;
}
BENCHMARK(CityPanning)->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace

} // namespace tramvik
