#pragma once

#include "app/GameHost.h"
#include "platform/base/Vector.h"

#include <span>

namespace tramvik {

/// What the player asked for when starting the program.
struct SCommandLine {
    /// Throws an exception whose text is one line for the player.
    static SCommandLine Parse(std::span<const char* const> arguments);

    /// Set when all that was asked for is this text.
    std::string help;
    std::string dataFolder;
    Int2 size{1280, 720};
    bool fullscreen = false;
    SLaunchOptions launch;
};

/// Each throws an exception with a line for the player when there is no such name.
ELikeABossPreset ParsePreset(const std::string& name);
ELiveEvent ParseLiveEvent(const std::string& name);
/// Throws the same way when the file does not hold four usable keys.
SChannelKeys ReadKeysFile(const std::string& path);

} // namespace tramvik
