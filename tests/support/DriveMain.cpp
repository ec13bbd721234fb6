#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/UrlOpener.h"
#include "support/art/KitShowcase.h"
#include "support/platform/DriveScript.h"
#include "support/platform/Driver.h"

#include <CLI/CLI.hpp>

#include <atomic>
#include <iostream>

namespace tramvik {
namespace {

std::unique_ptr<Stage> StageFor(const std::string& preset) {
    // TODO(CBaseGame): any other preset, or none, starts the whole game against the embedded sandbox.
    if (!preset.empty() && preset != "Kit") {
        throw Exception("There is no preset \"" + preset + "\"");
    }
    return std::make_unique<BareStage>(&BuildKitShowcase);
}

bool Drive(const std::string& preset, Int2 size, const std::string& dataFolder) {
    const TemporaryFolder temporary;
    Paths::SetHome(dataFolder.empty() ? temporary.Path() : dataFolder);
    SharedRandom::Seed(1);
    UrlOpener::Redirect([](std::string_view url) { std::cout << "opened " << url << std::endl; });

    std::atomic<bool> sawError = false;
    const LogHook errors([&](const LogEntry& entry) { sawError = sawError || entry.level == LogLevel::Error; });
    bool succeeded = false;
    try {
        Driver driver(StageFor(preset), {.size = size, .drawing = true});
        succeeded = RunDriveScript(driver, std::cin, std::cout);
    } catch (const std::exception& failure) {
        std::cout << "FAILED " << failure.what() << std::endl;
    }
    ResetProcessState();
    return succeeded && !sawError;
}

} // namespace
} // namespace tramvik

int main(int argc, char** argv) {
    using namespace tramvik;
    std::string preset;
    std::string dataFolder;
    std::pair<int, int> size{1280, 720};

    CLI::App options("Plays Tramvik without a window. Exits with 1 on whatever would fail a journey.", "./dev drive");
    options.add_option("--preset", preset, "The state to start from; Kit shows the UI kit")->type_name("NAME");
    options.add_option("--size", size, "The screen in pixels")
        ->delimiter('x')
        ->check(CLI::Range(16, 8192))
        ->option_text("WxH");
    options.add_option("--data", dataFolder, "Keeps the player's files here, not in a temporary folder")
        ->type_name("DIR");
    options.footer(std::string(DriveCommandsHelp));
    CLI11_PARSE(options, argc, argv);
    return Drive(preset, {size.first, size.second}, dataFolder) ? 0 : 1;
}
