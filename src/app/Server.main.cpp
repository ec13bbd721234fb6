#include "app/CommandLine.h"
#include "core/assets/AssetBundle.h"
#include "platform/base/ProcessState.h"
#include "sandbox/Sandbox.h"
#include "sandbox/web/WebHost.h"

#include <CLI/CLI.hpp>

#include <csignal>
#include <iostream>

namespace tramvik {

namespace {

/// Serves until the process is interrupted or terminated.
void Serve(const sandbox::SSandboxOptions& options) {
    // Blocked before the server's threads start, so that they inherit the mask.
    sigset_t stopSignals;
    sigemptyset(&stopSignals);
    sigaddset(&stopSignals, SIGINT);
    sigaddset(&stopSignals, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &stopSignals, nullptr);

    sandbox::CSandbox server(options);
    server.Web().Mount("/bundles/", &CBundleDescriptions::ContentOf);
    std::cout << "Serving the game on 127.0.0.1:" << server.Port() << " and the web on " << server.WebUrl()
              << std::endl;
    int received = 0;
    sigwait(&stopSignals, &received);
}

void Run(int argc, char** argv) {
    sandbox::SSandboxOptions options;
    std::string keys;
    std::string event;

    CLI::App line("Tramvik's sandbox server, on loopback.", "./dev server");
    line.add_option("--data", options.dataFolder, "Keeps the players in this folder")->type_name("DIR")->required();
    line.add_option("--port", options.port, "The game's port; a free one by default")->check(CLI::Range(0, 65'535));
    line.add_option("--keys", keys, "The cipher keys; without them the cipher is off")->type_name("FILE");
    line.add_option("--event", event, "Runs this live event today")->type_name("NAME");
    line.add_flag("--develop", options.develop, "Allows presets and the other development requests");
    try {
        line.parse(argc, argv);
    } catch (const CLI::CallForHelp&) {
        std::cout << line.help();
        return;
    }

    options.event = ParseLiveEvent(event);
    if (!keys.empty()) {
        options.keys = ReadKeysFile(keys);
    }
    Serve(options);
}

} // namespace

} // namespace tramvik

int main(int argc, char** argv) {
    int status = 0;
    try {
        tramvik::Run(argc, argv);
    } catch (const std::exception& failure) {
        std::cerr << failure.what() << std::endl;
        status = 1;
    }
    tramvik::ResetProcessState();
    return status;
}
