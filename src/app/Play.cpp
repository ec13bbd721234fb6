#include "app/Play.h"

#include "game/assets/AssetBundle.h"
#include "game/connection/GameStarter.h"
#include "platform/audio/AudioDevice.h"
#include "platform/base/Exception.h"
#include "platform/os/FolderLock.h"
#include "platform/os/Paths.h"
#include "platform/scene/Application.h"
#include "platform/scene/FrameLoop.h"

#include <future>

namespace tramvik {

void Play(const SCommandLine& line, DisplayMode mode) {
    if (!line.dataFolder.empty()) {
        Paths::SetHome(line.dataFolder);
    }
    const FolderLock lock(Paths::Data());
    if (!lock.IsHeld()) {
        throw Exception("Tramvik is already running on " + Paths::Data() + ". Use --data DIR for a second player.");
    }

    CGameHost host(line.launch);
    auto packing = std::async(std::launch::async, &CBundleDescriptions::PackAll);
    Display::Open({.mode = mode, .size = line.size, .title = "Tramvik", .fullscreen = line.fullscreen});
    AudioDevice::Open();
    packing.get();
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

} // namespace tramvik
