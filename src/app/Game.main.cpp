#include "app/CommandLine.h"
#include "game/connection/GameStarter.h"
#include "platform/audio/AudioDevice.h"
#include "platform/base/Exception.h"
#include "platform/base/ProcessState.h"
#include "platform/os/FolderLock.h"
#include "platform/os/Paths.h"
#include "platform/render/Display.h"
#include "platform/scene/Application.h"
#include "platform/scene/FrameLoop.h"

#include <iostream>

namespace tramvik {

namespace {

void Play(const SCommandLine& line) {
    if (!line.dataFolder.empty()) {
        Paths::SetHome(line.dataFolder);
    }
    const FolderLock lock(Paths::Data());
    if (!lock.IsHeld()) {
        throw Exception("Tramvik is already running on " + Paths::Data() + ". Use --data DIR for a second player.");
    }

    CGameHost host(line.launch);
    Display::Open({.size = line.size, .title = "Tramvik", .fullscreen = line.fullscreen});
    AudioDevice::Open();
    host.Launch();
    while (!Application::IsQuitRequested()) {
        FrameLoop::Step(Display::AwaitFrame());
    }

    const bool failedToStart = CGameStarter::HasFailed();
    Application::Quit();
    host.EndRun();
    if (failedToStart) {
        throw Exception("Tramvik could not load its own files.");
    }
}

} // namespace

} // namespace tramvik

int main(int argc, char** argv) {
    using namespace tramvik;
    int status = 0;
    try {
        const SCommandLine line = SCommandLine::Parse({argv, argv + argc});
        if (line.help.empty()) {
            Play(line);
        }
        std::cout << line.help;
    } catch (const std::exception& failure) {
        std::cerr << failure.what() << std::endl;
        status = 1;
    }
    ResetProcessState();
    return status;
}
