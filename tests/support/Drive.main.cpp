#include "app/CommandLine.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/UrlOpener.h"
#include "support/app/GameStage.h"
#include "support/art/KitShowcase.h"
#include "support/platform/DriveScript.h"
#include "support/platform/Driver.h"

#include <CLI/CLI.hpp>

#include <atomic>
#include <iostream>

namespace tramvik {
namespace {

struct DriveOptions {
    std::string preset;
    std::string event;
    std::string dataFolder;
    std::pair<int, int> size{1280, 720};
    bool tutorials = false;
    bool popups = false;
};

std::unique_ptr<Stage> StageFor(const DriveOptions& options) {
    if (options.preset == "Kit") {
        return std::make_unique<BareStage>(&BuildKitShowcase);
    }
    const bool isFirstStart = options.preset.empty();
    return std::make_unique<GameStage>(JourneyOptions{.preset = ParsePreset(options.preset),
                                                      .event = ParseLiveEvent(options.event),
                                                      .tutorials = options.tutorials || isFirstStart,
                                                      .popups = options.popups || isFirstStart});
}

bool Drive(const DriveOptions& options) {
    const TemporaryFolder temporary;
    Paths::SetHome(options.dataFolder.empty() ? temporary.Path() : options.dataFolder);
    SharedRandom::Seed(1);
    UrlOpener::Redirect([](std::string_view url) { std::cout << "opened " << url << std::endl; });

    std::atomic<bool> sawError = false;
    const LogHook errors([&](const LogEntry& entry) { sawError = sawError || entry.level == LogLevel::Error; });
    bool succeeded = false;
    try {
        Driver driver(StageFor(options), {.size = {options.size.first, options.size.second}, .drawing = true});
        succeeded = RunDriveScript(driver, std::cin, std::cout);
    } catch (const std::exception& failure) {
        std::cout << "FAILED " << failure.what() << std::endl;
    }
    ResetProcessState();
    return succeeded && !sawError;
}

} // namespace
} // namespace tramvik

int main(int argc, char** argv) try {
    using namespace tramvik;
    DriveOptions chosen;

    CLI::App options("Plays Tramvik without a window. Exits with 1 on whatever would fail a journey.", "./dev drive");
    options
        .add_option("--preset", chosen.preset, "The state to start from, such as PlayerLevel19; Kit shows the UI kit")
        ->type_name("NAME");
    options.add_option("--event", chosen.event, "Runs this live event")->type_name("NAME");
    options.add_flag("--tutorials", chosen.tutorials, "Keeps the tutorials, which a preset otherwise skips");
    options.add_flag("--popups", chosen.popups, "Keeps the automatic pop-ups, which a preset otherwise suppresses");
    options.add_option("--size", chosen.size, "The screen in pixels")
        ->delimiter('x')
        ->check(CLI::Range(16, 8192))
        ->option_text("WxH");
    options.add_option("--data", chosen.dataFolder, "Keeps the player's files here, not in a temporary folder")
        ->type_name("DIR");
    options.footer(std::string(DriveCommandsHelp));
    CLI11_PARSE(options, argc, argv);
    return Drive(chosen) ? 0 : 1;
} catch (const std::exception& failure) {
    std::cerr << failure.what() << std::endl;
    return 1;
}
