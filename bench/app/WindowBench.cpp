#include "app/Budget.h"
#include "app/GameMenus.h"
#include "app/MenuOpenings.h"
#include "app/OwnProcess.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/audio/AudioDevice.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Log.h"
#include "platform/os/Device.h"
#include "platform/os/ThreadTime.h"
#include "platform/render/Display.h"
#include "platform/render/gl/Context.h"
#include "platform/scene/FrameLoop.h"
#include "protocol/ids/LikeABossPreset.h"
#include "support/BenchRegistration.h"
#include "support/FreshInstall.h"
#include "support/app/Economy.h"

#include <SDL.h>

#include <chrono>

namespace tramvik {

namespace {

/// A screen of its own that no one sees, drawn in software.
constexpr const char* HiddenScreen = "env SDL_VIDEODRIVER=x11 xvfb-run -a -s '-screen 0 1280x720x24'";

constexpr float SecondsToSettle = 6;
constexpr float MeasuredSeconds = 8;

/// An ordinary desktop, with the settings that the game chooses there.
JourneyOptions DesktopGame(ELikeABossPreset preset = ELikeABossPreset::PlayerLevel50) {
    const auto setUpDevice = [](CGameHost&) {
        Device::Overrides().memoryMb = 16'000;
        AudioDevice::Open();
        Display::Open({.mode = DisplayMode::Window, .title = "Tramvik"});
    };
    return {.preset = preset, .beforeStart = setUpDevice};
}

/// In real time, as the game's own loop does it. Returns the number of frames.
int PlayOn(float seconds) {
    int frames = 0;
    for (float played = 0; played < seconds; ++frames) {
        const float frame = Display::AwaitFrame();
        DeviceClock::Advance(frame);
        FrameLoop::Step(frame);
        played += frame;
    }
    return frames;
}

/// The processor time of a frame at 60 a second of the game's time, however long they take on a busy machine.
double MeasureFrames() {
    constexpr int Frames = 600;
    // As in a real game, no two are equally long, which anything that eases may notice.
    constexpr float Seconds[] = {0.015f, 0.017f, 0.018f};
    const double workBefore = ProcessMilliseconds();
    for (int frame = 0; frame < Frames; ++frame) {
        const float seconds = Seconds[frame % std::size(Seconds)];
        DeviceClock::Advance(seconds);
        FrameLoop::Step(seconds);
    }
    return (ProcessMilliseconds() - workBefore) / Frames;
}

/// What the whole process, the rasteriser's threads included, uses when nobody touches the game.
Figures MeasureIdling(ELikeABossPreset preset, void (*prepare)(Journey&)) {
    const FreshInstall install;
    Journey game(DesktopGame(preset));
    prepare(game);
    PlayOn(SecondsToSettle);

    const auto start = std::chrono::steady_clock::now();
    const double workBefore = ProcessMilliseconds();
    const int frames = PlayOn(MeasuredSeconds);
    const double work = ProcessMilliseconds() - workBefore;
    const double passed = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    return {{"cores", work / passed}, {"frames_a_s", frames * 1000 / passed}, {"frame_ms", MeasureFrames()}};
}

void StayInCity(Journey&) {}

void GoToMap(Journey& game) {
    game.Enter(EGameMode::World);
}

template <EGlobalMenuId Menu> void Open(Journey& game) {
    OpeningOf(Menu).Run(game);
}

/// As a window manager does it; the hidden screen has none.
void Minimise(Journey&) {
    SDL_HideWindow(gl::ContextWindow());
    SDL_Event event{.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}};
    SDL_PushEvent(&event);
}

/// Leaves out what only a higher level has. A menu that has nothing to say does not open, which is fine here.
void Visit(Journey& game, SGameMenuId menu) {
    const MenuOpening opening = OpeningOf(menu);
    if (opening.preset) {
        return;
    }
    if (opening.arrange) {
        Rearrange(game, opening.arrange);
    }
    if (opening.mode != game.Mode()) {
        game.Enter(opening.mode);
    }
    opening.Run(game);
    game.Wait(1.5f);
    for (CMenuManagerBase* manager : game.MenuManagers()) {
        manager->KillAllMenus();
    }
}

/// What the process keeps in memory once the player has been everywhere.
Figures MeasureMemoryAfterEverything() {
    const FreshInstall install;
    JourneyOptions options = DesktopGame();
    // What is drawn matters here, not how often.
    options.screen.frameSeconds = 0.1f;
    Journey game(options);
    Figures figures;
    const auto note = [&](const std::string& place) { figures[place + "_MB"] = ResidentMegabytes(); };
    game.Wait(1);
    note("city");
    game.Enter(EGameMode::World);
    game.Wait(1);
    note("world");
    for (const SGameMenuId menu : RegisteredMenus()) {
        try {
            Visit(game, menu);
        } catch (const Exception& failure) {
            // The prize of one crate can stand in the way to the next.
            Log::Warning(failure.what());
        }
    }
    game.Enter(EGameMode::City);
    game.Wait(1);
    note("resident");
    return figures;
}

const BenchRegistration idling([] {
    using enum ELikeABossPreset;
    // Unlike the late town, the one of level 50 is clean.
    const std::tuple<const char*, ELikeABossPreset, void (*)(Journey&)> states[] = {
        {"City", PlayerLevel50, &StayInCity},
        {"LateCity", PlayerLevel300, &StayInCity},
        {"World", PlayerLevel50, &GoToMap},
        {"StillMenu", PlayerLevel50, &Open<EGlobalMenuId::Settings>},
        {"LiveEvent", PlayerLevel50, &Open<EGlobalMenuId::LiveEvent>},
        {"PassForSale", PlayerLevel50, &Open<EGlobalMenuId::LiveEventBuyPremium>},
        {"PopUpOffer", PlayerLevel50, &Open<EGlobalMenuId::DynamicOffer>},
        {"Minimised", PlayerLevel50, &Minimise}};
    for (const auto& [name, preset, prepare] : states) {
        RegisterInOwnProcess(
            Format("Budget/Window/{0}", name), [preset, prepare] { return MeasureIdling(preset, prepare); },
            HiddenScreen);
    }
    RegisterInOwnProcess("Budget/Window/Memory", &MeasureMemoryAfterEverything, HiddenScreen);
});

} // namespace

} // namespace tramvik
