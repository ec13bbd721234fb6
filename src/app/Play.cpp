#include "app/Play.h"

#include "app/ShadersAhead.h"
#include "boot/GameStarter.h"
#include "core/assets/AssetBundle.h"
#include "core/root/BaseGame.h"
#include "core/screens/TitlePicture.h"
#include "platform/audio/AudioDevice.h"
#include "platform/base/Exception.h"
#include "platform/os/Device.h"
#include "platform/os/Files.h"
#include "platform/os/FolderLock.h"
#include "platform/os/Paths.h"
#include "platform/scene/Application.h"
#include "platform/scene/FrameLoop.h"
#include "platform/text/Emoji.h"

#include <future>

namespace tramvik {

void Play(const SCommandLine& line, DisplayMode mode) {
    if (!line.dataFolder.empty()) {
        Paths::SetHome(line.dataFolder);
    }
    CompileShadersAhead(line.size);
    const FolderLock lock(Paths::Data());
    if (!lock.IsHeld()) {
        throw Exception("Tramvik is already running on " + Paths::Data() + ". Use --data DIR for a second player.");
    }
    Files::DeleteUnfinished(Paths::Data());
    // With less, the players' database does not open. A little more, and the game says itself what it lacks.
    constexpr std::int64_t LeastFreeBytes = 1 << 20;
    if (Device::FreeDiskBytes() < LeastFreeBytes) {
        throw Exception("The disk is full. Free some space, so that Tramvik can save in " + Paths::Data() + ".");
    }

    // Loading the graphics driver keeps this thread busy for long enough to get these done beside it.
    auto title = std::async(std::launch::async, &PrepareTitle);
    auto hosting = std::async(std::launch::async, [&line] {
        auto started = std::make_unique<CGameHost>(line.launch);
        CBundleDescriptions::PackAll();
        return started;
    });
    Display::Open({.mode = mode, .size = line.size, .title = "Tramvik", .fullscreen = line.fullscreen});
    title.get();
    Display::SetWindowIcon(Emoji::Painter("🚋")());
    const std::unique_ptr<CGameHost> host = hosting.get();
    host->Launch();

    // The title shows as soon as there is a game root, whose settings then choose the frame rate. Neither the empty
    // frames before it nor the sound device should keep it waiting.
    constexpr int EmptyFramesASecond = 500;
    Application::SetTargetFrameRate(EmptyFramesASecond);
    while (CBaseGame::IsNull() && !Application::IsQuitRequested()) {
        FrameLoop::Step(Display::AwaitFrame());
    }
    AudioDevice::Open();
    while (!Application::IsQuitRequested()) {
        FrameLoop::Step(Display::AwaitFrame());
    }

    const bool failedToStart = CGameStarter::HasFailed();
    Application::Quit();
    host->EndRun();
    if (failedToStart) {
        throw Exception("Tramvik could not load its own files.");
    }
}

} // namespace tramvik
