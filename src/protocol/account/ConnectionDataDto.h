#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "protocol/ids/SkipTutorial.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace tramvik {

/// The device that the game runs on.
struct CDeviceDataDto {
    std::string DeviceModel;
    std::string DeviceOsVersion;
    std::string DeviceLanguage; ///< The game's current language code.
    int DeviceMemory = 0;       ///< Megabytes.

    TRAMVIK_MEMBERS(DeviceModel, DeviceOsVersion, DeviceLanguage, DeviceMemory)
};

/// One remote-configuration value, as text.
struct CRemoteConfigValueDto {
    ERemoteConfigKey Key{};
    std::string Value;

    TRAMVIK_MEMBERS(Key, Value)
};

/// The remote-configuration values that the client is using.
struct CRemoteConfigDto {
    std::vector<CRemoteConfigValueDto> Records;
    std::int64_t LastDataActivationTime = 0;

    TRAMVIK_MEMBERS(Records, LastDataActivationTime)
};

/// Who is connecting, and the development switches of their build.
struct CConnectionDataDto {
    std::string DeviceId;
    std::optional<std::string> OverrideUid; ///< Plays as another player, for development.
    bool LikeABoss = false;
    std::int64_t ClientTimeZoneOffset = 0; ///< Seconds from UTC.
    bool LikeABossAllVehicles = false;
    int FakeDelayTimeInMs = 0;
    ELikeABossPreset PlayerPreset{};
    std::optional<std::string> ManualPlayerPreset;
    ESkipTutorial SkipTutorial{};
    CRemoteConfigDto RemoteConfig;
    CDeviceDataDto DeviceData;

    /// The name of the prepared player state to start from, if any.
    std::optional<std::string> GetPreset() const;

    TRAMVIK_MEMBERS(DeviceId, OverrideUid, LikeABoss, ClientTimeZoneOffset, LikeABossAllVehicles, FakeDelayTimeInMs,
                    PlayerPreset, ManualPlayerPreset, SkipTutorial, RemoteConfig, DeviceData)
};

} // namespace tramvik
