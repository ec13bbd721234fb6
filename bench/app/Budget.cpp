/*
 * Sets up the game that the budget benchmarks share and reads the process's memory, with drawing
 * kept apart so that callers choose when it starts.
 */
#include "app/Budget.h"

#include "platform/audio/AudioDevice.h"
#include "platform/os/Device.h"
#include "platform/render/Display.h"
#include "protocol/ids/LikeABossPreset.h"

#include <unistd.h>

#include <fstream>

namespace tramvik {

void PretendMediumQualityDevice() {
    Device::Overrides().memoryMb = 2500;
}

JourneyOptions BudgetGame() {
    const auto setUpDevice = [](CGameHost&) {
        PretendMediumQualityDevice();
        AudioDevice::Open();
    };
    return {.preset = ELikeABossPreset::PlayerLevel50, .beforeStart = setUpDevice, .screen = {.drawing = true}};
}

void DrawEveryFrame() {
    Display::Open({.mode = DisplayMode::Offscreen});
}

double ResidentMegabytes() {
    double allPages = 0;
    double residentPages = 0;
    // The first two fields count pages: 51200 resident pages of 4096 bytes give 200. An unreadable
    // file leaves zeros.
    std::ifstream("/proc/self/statm") >> allPages >> residentPages;
    return residentPages * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1024 * 1024);
}

} // namespace tramvik
