#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The platform a client runs on, sent with every request and shown for other players.
TRAMVIK_ENUM(EPlatform, int, None = 0, Android = 1, IOs = 2, Standalone = 3)

/// What the build reports itself to be: a phone, whatever machine it runs on, so that the phone game's paths run.
struct CPlatform {
    static constexpr EPlatform Platform = EPlatform::Android;
    static constexpr bool IsEditor = false;
    static constexpr bool IsWindows = false;
    static constexpr bool IsMac = false;
    static constexpr bool IsLinux = false;

    static constexpr bool IsAndroidPlatform = Platform == EPlatform::Android;
    static constexpr bool IsIosPlatform = Platform == EPlatform::IOs;
    static constexpr bool IsStandalone = Platform == EPlatform::Standalone;
    static constexpr bool IsMobilePlatform = IsAndroidPlatform || IsIosPlatform;
    static constexpr bool IsAndroidDevice = IsAndroidPlatform && !IsEditor;
    static constexpr bool IsIosDevice = IsIosPlatform && !IsEditor;
    static constexpr bool IsMobileDevice = IsMobilePlatform && !IsEditor;
    static constexpr bool IsStandaloneOrEditor = IsStandalone || IsEditor;
};

} // namespace tramvik
