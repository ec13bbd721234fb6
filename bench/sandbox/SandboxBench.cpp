#include "protocol/shop/ShopHits.h"
#include "support/sandbox/WireClient.h"

#include <benchmark/benchmark.h>

namespace tramvik {
namespace {

/// The largest player, on a server that waits for the disk as the game's does.
struct LateGame {
    LateGame() { client.Connect(ELikeABossPreset::PlayerLevel300); }

    TemporaryFolder folder;
    sandbox::CSandbox server{{.dataFolder = folder.Path(), .develop = true}};
    WireClient client{server};
};

/// Every request loads and stores the whole player. The budget is 10 ms.
void SandboxRequest(benchmark::State& state) {
    LateGame game;
    game.server.Arrange(
        [](sandbox::SPlayer& player) { player.state.Currencies = {{ECurrency::HardCurrency, 1'000'000}}; });
    for (auto _ : state) {
        game.client.Send(CHitCurrencyExchangeRequest(1));
    }
}
BENCHMARK(SandboxRequest)->Unit(benchmark::kMillisecond)->UseRealTime();

/// The budget is 50 ms.
void SandboxConnect(benchmark::State& state) {
    LateGame game;
    for (auto _ : state) {
        benchmark::DoNotOptimize(game.client.TryConnect());
    }
}
BENCHMARK(SandboxConnect)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
} // namespace tramvik
