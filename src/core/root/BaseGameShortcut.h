#pragma once

#include <cstdint>

namespace tramvik {

class CRemoteConfigTramvik;
class CSettingsData;
class CSettingsDataNotifications;

/// What is read from the game root most often, without its header.
class CBaseGameShortcut {
public:
    /// The server's clock in Unix seconds; the same value for a whole frame.
    static std::int64_t EpochTime();
    static CRemoteConfigTramvik& RemoteConfig();
    static CSettingsData& Settings();
    static CSettingsDataNotifications& SettingsNotifications();
};

} // namespace tramvik
