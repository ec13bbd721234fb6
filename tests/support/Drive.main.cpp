#include "app/CommandLine.h"
#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/os/UrlOpener.h"
#include "protocol/ids/MaterialId.h"
#include "sandbox/Sandbox.h"
#include "sandbox/progress/Levels.h"
#include "sandbox/server/Turn.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Windfall.h"
#include "support/art/KitShowcase.h"
#include "support/platform/DriveScript.h"
#include "support/platform/Driver.h"

#include <CLI/CLI.hpp>

#include <atomic>
#include <iostream>
#include <sstream>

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

constexpr std::string_view GameCommandsHelp = R"(
  give NAME AMOUNT  sets a currency or the stock of a material, and connects again
  level             gives what the next level takes, and connects again
  slow SECONDS      how late the server answers from now on)";

void GiveByName(Journey& game, const std::string& name, int amount) {
    const auto currency = ParseEnum<ECurrency>(name);
    const auto material = ParseEnum<EMaterialId>(name);
    if (!currency && !material) {
        throw Exception("There is no currency or material \"" + name + "\"");
    }
    Rearrange(game, [=](sandbox::SPlayer& player) {
        currency ? Give(player, SCurrency{*currency, amount}) : Give(player, SMaterial{*material, amount});
    });
}

void GiveLevel(Journey& game) {
    Rearrange(game, [now = game.Server().Clock().Now()](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, now, {.develop = true});
        sandbox::GiveXp(turn, CConfigStatic::Profile().GetXpNeededForNextLevel(turn.Level()));
    });
}

bool RunGameCommand(Journey& game, const std::string& verb, const std::string& rest) {
    std::istringstream words(rest);
    std::string name;
    int amount = 0;
    float seconds = 0;
    if (verb == "give" && words >> name >> amount) {
        GiveByName(game, name, amount);
    } else if (verb == "level") {
        GiveLevel(game);
    } else if (verb == "slow" && words >> seconds) {
        game.ServerPace().answerSeconds = seconds;
    } else {
        return false;
    }
    return true;
}

void PrintOpenedUrls() {
    UrlOpener::Redirect([](std::string_view url) { std::cout << "opened " << url << std::endl; });
}

bool DriveKit(const DriverOptions& screen) {
    Driver kit(std::make_unique<BareStage>(&BuildKitShowcase), screen);
    PrintOpenedUrls();
    return RunDriveScript(kit, std::cin, std::cout);
}

void RestoreAllFirstTimes(sandbox::SPlayer& player) {
    RestoreFirstTimes(player, [] { return true; });
}

bool DriveGame(const DriveOptions& options, const DriverOptions& screen) {
    const bool isFirstStart = options.preset.empty();
    const bool hasLessonsAhead = options.tutorials && !isFirstStart;
    Journey game({.preset = ParsePreset(options.preset),
                  .event = ParseLiveEvent(options.event),
                  .tutorials = options.tutorials || isFirstStart,
                  .popups = options.popups || isFirstStart,
                  .mayStopAtDialog = true,
                  .arrange = hasLessonsAhead ? std::function(&RestoreAllFirstTimes) : nullptr,
                  .beforeStart = [](CGameHost&) { PrintOpenedUrls(); },
                  .screen = screen});
    return RunDriveScript(game, std::cin, std::cout, [&](const std::string& verb, const std::string& rest) {
        return RunGameCommand(game, verb, rest);
    });
}

bool Drive(const DriveOptions& options) {
    const TemporaryFolder temporary;
    Paths::SetHome(options.dataFolder.empty() ? temporary.Path() : options.dataFolder);
    SharedRandom::Seed(1);

    std::atomic<bool> sawError = false;
    const LogHook errors([&](const LogEntry& entry) { sawError = sawError || entry.level == LogLevel::Error; });
    bool succeeded = false;
    try {
        const DriverOptions screen{.size = {options.size.first, options.size.second}, .drawing = true};
        succeeded = options.preset == "Kit" ? DriveKit(screen) : DriveGame(options, screen);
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
    options.add_flag("--tutorials", chosen.tutorials, "Gives a preset the later tutorials, which it otherwise skips");
    options.add_flag("--popups", chosen.popups, "Keeps the automatic pop-ups, which a preset otherwise suppresses");
    options.add_option("--size", chosen.size, "The screen in pixels")
        ->delimiter('x')
        ->check(CLI::Range(16, 8192))
        ->option_text("WxH");
    options.add_option("--data", chosen.dataFolder, "Keeps the player's files here, not in a temporary folder")
        ->type_name("DIR");
    options.footer(std::string(DriveCommandsHelp) + std::string(GameCommandsHelp));
    CLI11_PARSE(options, argc, argv);
    return Drive(chosen) ? 0 : 1;
} catch (const std::exception& failure) {
    std::cerr << failure.what() << std::endl;
    return 1;
}
