#include "support/app/Monkey.h"
#include "app/CommandLine.h"
#include "core/connection/ConfigServer.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "platform/json/Json.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "support/app/Journey.h"

#include <CLI/CLI.hpp>

#include <iostream>
#include <mutex>
#include <set>

namespace tramvik {
namespace {

struct MonkeyOptions {
    /// A slow device, which needs fewer frames for the same play.
    static constexpr float DefaultFps = 12;

    std::string preset;
    std::string event;
    bool weekend = false;
    MonkeyHabits habits;
    int seed = 1;
    int steps = 2000;
    float fps = DefaultFps;
    bool keepGoing = false;
    std::string shot;
    std::string reachFile;

    /// Fills in who plays, when and how.
    void ChooseBySeed() {
        // Some are a level short of a new region.
        using enum ELikeABossPreset;
        static constexpr ELikeABossPreset Players[] = {
            None,          PlayerLevel10,      PlayerLevel14, Test_PlayerLevel49, PlayerLevel19,
            PlayerLevel50, Test_PlayerLevel25, None,          PlayerLevel65,      Test_PlayerLevel35,
            PlayerLevel99, PlayerLevel150,     PlayerLevel300};
        const std::vector<ELiveEvent> events = EnumValues<ELiveEvent>();
        preset = EnumName(Players[seed % CountOf(Players)]);
        event = EnumName(events[seed % CountOf(events)]);
        Random random(seed);
        weekend = random.Next(3) == 0;
        habits = {.seldomReconnects = random.Next(3) == 0,
                  .isThrifty = random.Next(4) == 0,
                  .isKeptWaiting = random.Next(2) == 0};
    }

    std::string CommandFor(int step) const {
        return Format("./dev monkey{0}{1}{2}{3}{4}{5} --seed {6} --steps {7}{8}{9}",
                      preset.empty() ? "" : " --preset " + preset, event.empty() ? "" : " --event " + event,
                      weekend ? " --weekend" : "", habits.seldomReconnects ? " --seldom-reconnects" : "",
                      habits.isThrifty ? " --thrifty" : "", habits.isKeptWaiting ? " --kept-waiting" : "", seed, step,
                      fps == DefaultFps ? "" : Format(" --fps {0}", fps), keepGoing ? " --keep-going" : "");
    }
};

/// Keeps the first error line of a move, from whichever thread.
class FirstError {
public:
    struct Line {
        std::string message;
        StackTrace trace;
    };

    std::optional<Line> Take() {
        const std::scoped_lock lock(mutex);
        return std::exchange(first, std::nullopt);
    }

private:
    std::mutex mutex;
    std::optional<Line> first;
    const LogHook hook{[this](const LogEntry& entry) {
        const std::scoped_lock lock(mutex);
        if (entry.level == LogLevel::Error && !first) {
            first = Line{std::string(entry.message), entry.trace};
        }
    }};
};

/// The same for two failures that differ in numbers or in the screen.
std::string KindOf(const std::string& message) {
    std::string kind = message.substr(0, message.find("On screen"));
    std::erase_if(kind, [](unsigned char c) { return std::isdigit(c); });
    return kind;
}

/// They run in real time, in which a slow machine may take too long to play ten seconds.
void LengthenTimeouts(CGameHost& host) {
    constexpr int Seconds = 600;
    CConfigServer& config = CConfigServer::Instance();
    config.endpoint = {"127.0.0.1", host.Sandbox().Port()};
    config.serverType = EServerType::Develop;
    config.overrideTimeoutTimeInSecs = Seconds;
}

/// Prints each kind of failure once, and returns how many there were in all.
int PlayAtRandom(const MonkeyOptions& options, FirstError& errors) {
    const DateTime wednesday(2026, 3, 4, 12);
    const DateTime saturday(2026, 3, 7, 12);
    Journey game({.preset = ParsePreset(options.preset),
                  .event = ParseLiveEvent(options.event),
                  .date = options.weekend ? saturday : wednesday,
                  .tutorials = true,
                  .popups = true,
                  .inactivityReload = !options.habits.seldomReconnects,
                  .beforeStart = options.habits.isKeptWaiting ? &LengthenTimeouts : nullptr,
                  .screen = {.drawing = !options.shot.empty(), .frameSeconds = 1 / options.fps}});
    Monkey monkey(game, options.seed, options.habits);
    std::set<std::string> told;
    int failures = 0;
    for (int step = 1; step <= options.steps; ++step) {
        RunGuarded([&] { monkey.Step(); });
        const std::optional<FirstError::Line> error = errors.Take();
        if (!error) {
            continue;
        }
        ++failures;
        if (told.insert(KindOf(error->message)).second) {
            std::cout << Format("FAILED {0}\n{1}\nAfter these moves:\n{2}\nReplay with: {3}\n", error->message,
                                error->trace.ToString(), monkey.Trail(), options.CommandFor(step))
                      << std::endl;
            if (const std::vector<std::string> refusals = game.Server().Refusals(); !refusals.empty()) {
                std::cout << "The server's latest refusal: " << refusals.back() << std::endl;
            }
        }
        if (!options.keepGoing || step == options.steps) {
            break;
        }
        monkey.Restart();
        errors.Take();
    }
    if (!options.shot.empty()) {
        game.SavePicture(options.shot);
    }
    if (!options.reachFile.empty()) {
        Files::Write(options.reachFile, ToJson(monkey.Counts()));
    }
    std::cout << monkey.Counts().Report() << Format("Fingerprint: {0}\n", monkey.Fingerprint());
    if (failures == 0) {
        monkey.SettlePayments();
    } else {
        // The journey's end has little patience with a slow server, and none with a lost one.
        monkey.AnswerAtOnce();
        monkey.Restart();
    }
    return failures;
}

bool RunMonkey(const MonkeyOptions& options) {
    const TemporaryFolder home;
    Paths::SetHome(home.Path());
    SharedRandom::Seed(options.seed);
    Log::SetConsoleEnabled(std::getenv("TRAMVIK_TEST_LOG") != nullptr);

    FirstError errors;
    int failures = 0;
    RunGuarded([&] { failures = PlayAtRandom(options, errors); });
    if (const std::optional<FirstError::Line> error = errors.Take()) {
        ++failures;
        std::cout << Format("FAILED in starting or quitting: {0}\n{1}\n", error->message, error->trace.ToString());
    }
    std::cout << Format("{0}: {1} failures\n", options.CommandFor(options.steps), failures);
    ResetProcessState();
    return failures == 0;
}

/// Of all the runs that have saved what they reached in that folder.
void ReportReach(const std::string& folder) {
    ReachCounts sum;
    for (const std::string& name : Files::List(folder)) {
        if (name.ends_with(".json")) {
            sum.Add(FromJson<ReachCounts>(Files::Read(Paths::Join(folder, name)).value()));
        }
    }
    std::cout << sum.Report();
}

} // namespace
} // namespace tramvik

int main(int argc, char** argv) try {
    tramvik::MonkeyOptions chosen;
    bool isSurprise = false;
    std::string reachFolder;
    CLI::App options("Taps, drags, presses Back, skips time, loses the server and restarts at random.", "./dev monkey");
    options.add_option("--preset", chosen.preset, "The state to start from, such as PlayerLevel50")->type_name("NAME");
    options.add_option("--event", chosen.event, "Runs this live event")->type_name("NAME");
    options.add_flag("--weekend", chosen.weekend, "Begins on a Saturday");
    options.add_flag("--seldom-reconnects", chosen.habits.seldomReconnects, "Hardly ever restarts or goes offline");
    options.add_flag("--thrifty", chosen.habits.isThrifty, "Watches no video and pays for nothing");
    options.add_flag("--kept-waiting", chosen.habits.isKeptWaiting,
                     "The server, the store, adverts and sign-in answer late or never, or fail");
    options.add_flag("--surprise", isSurprise, "The seed chooses all of these");
    options.add_option("--seed", chosen.seed, "Chooses the moves")->type_name("N");
    options.add_option("--steps", chosen.steps, "How many moves to make")->type_name("N");
    options.add_option("--fps", chosen.fps, "The frame rate to play at")->check(CLI::Range(5, 240))->option_text("N");
    options.add_flag("--keep-going", chosen.keepGoing, "Restarts the game after a failure, and plays on");
    options.add_option("--shot", chosen.shot, "Saves the last screen")->type_name("FILE");
    options.add_option("--reach", chosen.reachFile, "Saves what it reached, for --sum")->type_name("FILE");
    options.add_option("--sum", reachFolder, "Plays nothing, but adds up what was saved there")->type_name("FOLDER");
    options.footer("./dev monkey many SEEDS [OPTIONS] plays that many surprises in release, and tells what they all "
                   "missed.\n"
                   "./dev monkey all [OPTIONS] plays a new player with the tutorials, PlayerLevel50 and PlayerLevel300 "
                   "side by side.");
    CLI11_PARSE(options, argc, argv);
    if (!reachFolder.empty()) {
        tramvik::ReportReach(reachFolder);
        return 0;
    }
    if (isSurprise) {
        chosen.ChooseBySeed();
    }
    return tramvik::RunMonkey(chosen) ? 0 : 1;
} catch (const std::exception& failure) {
    std::cerr << failure.what() << std::endl;
    return 1;
}
