/*
 * Gathers the payload of the connect request from the development switches, the remote config and
 * the device, reading the last two afresh on each call.
 */
#include "core/connection/ConfigServer.h"

#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Translation.h"
#include "platform/base/Strings.h"
#include "platform/os/Device.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

CConnectionDataDto CConnectionData::GetTransportData() const {
    // Trimming drops stray spaces around the uid. Without an override the field stays nullopt
    // instead of turning into an empty string.
    return {.OverrideUid = OverrideUid ? std::optional(std::string(Trim(*OverrideUid))) : std::nullopt,
            .LikeABoss = LikeABoss,
            .LikeABossAllVehicles = LikeABossAllVehicles,
            .FakeDelayTimeInMs = FakeDelayTimeMs,
            .PlayerPreset = PlayerPreset,
            .ManualPlayerPreset = ManualPlayerPreset,
            .SkipTutorial = SkipTutorial,
            .RemoteConfig = CBaseGameShortcut::RemoteConfig().GetRemoteConfigDto(),
            .DeviceData = GetDeviceData()};
}

CDeviceDataDto CConnectionData::GetDeviceData() {
    return {.DeviceModel = Device::Model(),
            .DeviceOsVersion = Device::OperatingSystem(),
            .DeviceLanguage = CTranslation::Instance().CurrentLanguage(),
            .DeviceMemory = Device::MemoryMb()};
}

} // namespace tramvik
