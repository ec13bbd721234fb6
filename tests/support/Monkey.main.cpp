#include "support/app/Monkey.h"
#include "app/CommandLine.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/UrlOpener.h"
#include "support/app/GameStage.h"
#include "support/platform/Driver.h"
#include <CLI/CLI.hpp>
#include <atomic>
#include <iostream>

namespace tramvik {
namespace {

bool RunMonkey(const std::string& preset, int seed, int steps) {
    const TemporaryFolder home;
    Paths::SetHome(home.Path());
    SharedRandom::Seed(seed);
    UrlOpener::Redirect([](std::string_view) {});
    std::atomic<bool> failed = false;
    const LogHook errors([&](const LogEntry& entry) { failed = failed || entry.level == LogLevel::Error; });

    RunGuarded([&] {
        Driver game(std::make_unique<GameStage>(JourneyOptions{.preset = ParsePreset(preset), .popups = true}));
        Monkey monkey(game, seed);
        int step = 0;
        while (step < steps && !failed) {
            ++step;
            RunGuarded([&] { monkey.Step(); });
        }
        if (failed) {
            std::cout << Format(
                "Failed after these moves:\n{0}\nReplay with: ./dev monkey --preset '{1}' --seed {2} --steps {3}\n",
                monkey.Trail(), preset, seed, step);
        }
    });
    ResetProcessState();
    return !failed;
}

} // namespace
} // namespace tramvik

int main(int argc, char** argv) {
    std::string preset;
    int seed = 1;
    int steps = 2000;
    CLI::App options("Taps, drags, presses Back, skips time and restarts at random.", "./dev monkey");
    options.add_option("--preset", preset, "The state to start from, such as PlayerLevel50")->type_name("NAME");
    options.add_option("--seed", seed, "Chooses the moves")->type_name("N");
    options.add_option("--steps", steps, "How many moves to make")->type_name("N");
    CLI11_PARSE(options, argc, argv);
    return tramvik::RunMonkey(preset, seed, steps) ? 0 : 1;
}
