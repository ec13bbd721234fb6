/*
 * Registers the budget benchmarks for frame times, start-up and memory. Frame benchmarks run in
 * this process: each starts a fresh journey, brings it to a mode or a minigame and hands it to
 * TimeFrames, which turns the loop's frames into counters. The start-up and memory measurements go
 * through RegisterInOwnProcess instead, so that caches and heap left by another benchmark do not
 * colour them. WatchStartUp and MeasureStartUp share startUpFigures: the hook fills it while Play
 * runs, and the function returns it afterwards.
 */
#include "app/Budget.h"
#include "app/OwnProcess.h"
#include "app/Play.h"
#include "core/camera/Movement.h"
#include "platform/os/ThreadTime.h"
#include "platform/render/Graphics.h"
#include "platform/scene/Application.h"
#include "platform/scene/FrameLoop.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "protocol/ids/LikeABossPreset.h"
#include "support/BenchRegistration.h"
#include "support/FreshInstall.h"
#include "support/app/Journey.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

#include <chrono>

namespace tramvik {

namespace {

/// Finished frames of what the game shows by now. The camera rests, or circles all the time.
void TimeFrames(benchmark::State& state, Journey& game) {
    constexpr float CircleRadius = 12;
    // Three seconds of settling come before drawing is turned on, so they cost simulation alone.
    // The half second after it keeps the first drawn frames out of the timing.
    game.Wait(3);
    DrawEveryFrame();
    game.Wait(0.5f);
    CMovement& movement = game.Get<CMovement>();
    const Vec3 centre = movement.TargetPosition();
    float angle = 0;
    std::vector<double> frames;
    const double workBefore = ThreadMilliseconds();
    for (auto _ : state) {
        const auto start = std::chrono::steady_clock::now();
        if (state.range(0) != 0) {
            // A step of 0.04 radians at radius 12 moves the target by about half a unit. A full
            // turn takes about 157 steps, so the 160 iterations go once round.
            angle += 0.04f;
            movement.MoveToWorldPosition(centre + Vec3(std::sin(angle), 0, std::cos(angle)) * CircleRadius);
        }
        FrameLoop::Step(1.f / 30);
        Display::Finish();
        frames.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    std::ranges::sort(frames);
    state.counters["best_ms"] = frames.front();
    // The list is sorted by now. With 160 frames the index is 160 * 95 / 100 = 152, so seven
    // frames lie above it.
    state.counters["p95_ms"] = frames[frames.size() * 95 / 100];
    state.counters["mainThread_ms"] = (ThreadMilliseconds() - workBefore) / static_cast<double>(frames.size());
    state.counters["draws"] = graphics::Stats().drawCalls;
    state.counters["triangles"] = graphics::Stats().triangles;
}

/// A mode, with its HUD, tags and traffic.
void WholeFrames(benchmark::State& state, EGameMode mode, GameModeDataPtr (*makeData)() = nullptr) {
    const FreshInstall install;
    Journey game(BudgetGame());
    if (game.Mode() != mode) {
        // The data is made only now, with the journey running, and not when the benchmark is
        // registered.
        game.Enter(mode, makeData ? makeData() : nullptr);
    }
    TimeFrames(state, game);
}

/// A game within the game, reached by these taps. An event brings its own.
void GameFrames(benchmark::State& state, ELiveEvent event, std::vector<std::string> taps) {
    const FreshInstall install;
    JourneyOptions options = BudgetGame();
    options.event = event;
    Journey game(options);
    for (const std::string& name : taps) {
        game.Tap(name);
    }
    TimeFrames(state, game);
}

void AtRest(benchmark::internal::Benchmark* bench) {
    // The fixed count makes the library call the function once, where a search for a good count
    // would start the game over and over.
    bench->ArgName("panning")->Arg(0)->Iterations(160);
    bench->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();
}

void AtRestAndPanning(benchmark::internal::Benchmark* bench) {
    bench->Apply(AtRest)->Arg(1);
}

GameModeDataPtr CratePreview() {
    return std::make_shared<CGameModeDataCrateOpening>(ERewardId::VehicleBox, ERegion::Region2, SCurrency(),
                                                       Action<ERegion>(), false);
}

GameModeDataPtr VehiclePreview() {
    return std::make_shared<CGameModeDataCrateOpening>(EVehicleId::Petercar351, ERegion::Region1, Action<ERegion>(),
                                                       true)
        ->SetShowcaseOnly(false);
}

BENCHMARK_CAPTURE(WholeFrames, city, EGameMode::City)->Name("Budget/Frame/City")->Apply(AtRestAndPanning);
BENCHMARK_CAPTURE(WholeFrames, world, EGameMode::World)->Name("Budget/Frame/World")->Apply(AtRestAndPanning);
BENCHMARK_CAPTURE(WholeFrames, wheel, EGameMode::CrateOpening, &CratePreview)
    ->Name("Budget/Frame/CrateWheel")
    ->Apply(AtRest);
BENCHMARK_CAPTURE(WholeFrames, reward, EGameMode::CrateOpening, &VehiclePreview)
    ->Name("Budget/Frame/CrateReward")
    ->Apply(AtRest);

const BenchRegistration games([] {
    const std::string minigameTab = "LiveEvent/Tabs/MiniGame";
    const std::tuple<std::string, ELiveEvent, std::vector<std::string>> all[] = {
        {"Mining", ELiveEvent::BigRigs, {"LiveEventHud", minigameTab}},
        {"Safes", ELiveEvent::Halloween, {"LiveEventHud", minigameTab}},
        {"Negotiation", ELiveEvent::None, {"MiniGameHud", "StandaloneMiniGame/Tabs/Gameplay"}},
        {"LuckyWheel", ELiveEvent::None, {"LuckyWheelTrayIcon", "Spin/Free"}},
    };
    for (const auto& [name, event, taps] : all) {
        // Copies the event and the taps, since the table is gone when the benchmark runs.
        const auto run = [event, taps](benchmark::State& state) { GameFrames(state, event, taps); };
        benchmark::RegisterBenchmark(("Budget/Frame/" + name).c_str(), run)->Apply(AtRest);
    }
});

Figures startUpFigures;

void WatchStartUp() {
    // Runs at the end of each frame, so the check for an existing figure keeps the first frame
    // that drew something from being overwritten by later ones.
    if (!startUpFigures.contains("firstPicture_s") && graphics::Stats().drawCalls > 0) {
        Display::Finish();
        startUpFigures["firstPicture_s"] = SecondsSinceProcessStart();
    }
    if (GameStage::IsInGame()) {
        Display::Finish();
        startUpFigures["playable_s"] = SecondsSinceProcessStart();
        startUpFigures["mainThread_s"] = ThreadMilliseconds() / 1000;
        Application::RequestQuit();
    }
}

/// The real start-up, in real time and from an empty data folder, until the loading screen has gone.
Figures MeasureStartUp() {
    const TemporaryFolder home;
    PretendMediumQualityDevice();
    // The hook has to exist before Play, which returns once WatchStartUp has asked to quit.
    const FrameHook watch(FramePhase::FrameEnd, &WatchStartUp);
    Play({.dataFolder = home.Path(),
          .launch = {.preset = ELikeABossPreset::PlayerLevel50, .skipTutorial = ESkipTutorial::All}},
         DisplayMode::Offscreen);
    return startUpFigures;
}

/// The same on a machine whose driver has not compiled a shader yet.
Figures MeasureVeryFirstStartUp() {
    const TemporaryFolder driverCache;
    // Must be set before the graphics driver opens its cache, which holds here because the process
    // has drawn nothing yet.
    setenv("MESA_SHADER_CACHE_DIR", driverCache.Path().c_str(), true);
    return MeasureStartUp();
}

double HeapMegabytes() {
    const struct mallinfo2 heap = mallinfo2();
    // Adds the blocks in use in the arenas to those mapped on their own. Freed memory that the
    // allocator keeps is left out, so this can stay level while the resident size grows.
    return static_cast<double>(heap.uordblks + heap.hblkhd) / (1024 * 1024);
}

/// The first visits build what stays, so growth is counted over the fifty switches that follow them. The
/// driver's own buffers come and go by a few megabytes, so a small leak shows better when nothing is drawn.
Figures MeasureMemory(bool drawn) {
    const FreshInstall install;
    Journey game(BudgetGame());
    if (drawn) {
        DrawEveryFrame();
    }
    double most = 0;
    const auto switchModes = [&](int times) {
        for (int i = 0; i < times; ++i) {
            game.Enter(game.Mode() == EGameMode::City ? EGameMode::World : EGameMode::City);
            game.Wait(0.2f);
            most = std::max(most, ResidentMegabytes());
        }
    };
    // Fifty is even, so the readings before and after those switches are taken in the same mode.
    // The peak in `most` also covers these four warm-up switches.
    switchModes(4);
    const double residentBefore = ResidentMegabytes();
    const double heapBefore = HeapMegabytes();
    switchModes(50);
    return {{"resident_MB", most},
            {"residentGrowth_MB", ResidentMegabytes() - residentBefore},
            {"heapGrowth_MB", HeapMegabytes() - heapBefore}};
}

const BenchRegistration processBudgets([] {
    RegisterInOwnProcess("Budget/StartUp", &MeasureStartUp);
    RegisterInOwnProcess("Budget/VeryFirstStartUp", &MeasureVeryFirstStartUp);
    RegisterInOwnProcess("Budget/Memory/Drawn", [] { return MeasureMemory(true); });
    RegisterInOwnProcess("Budget/Memory/Undrawn", [] { return MeasureMemory(false); });
});

} // namespace

} // namespace tramvik
