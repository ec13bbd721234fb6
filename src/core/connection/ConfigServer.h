#pragma once

#include "engine/singletons/AssetSingleton.h"
#include "protocol/account/ConnectionDataDto.h"
#include "protocol/codec/Crypt.h"
#include "protocol/transport/ServerConfig.h"

namespace tramvik {

/// The development switches that travel with the connect request.
struct CConnectionData {
    CConnectionDataDto GetTransportData() const;
    static CDeviceDataDto GetDeviceData();

    ELikeABossPreset PlayerPreset{};
    std::optional<std::string> ManualPlayerPreset;
    std::optional<std::string> OverrideUid;
    ESkipTutorial SkipTutorial{};
    bool LikeABoss = false;
    bool LikeABossAllVehicles = false;
    int FakeDelayTimeMs = -1;
};

/// Which server this build talks to, and how.
struct CConfigServer final : CAssetSingleton<CConfigServer> {
    EServerType serverType = EServerType::Master;
    bool localServer = false;
    /// Starts as a new player: wipes the preferences, and deletes the player on the server.
    bool deletePlayer = false;
    bool doCrypt = true;
    /// Only for a development server.
    int overrideTimeoutTimeInSecs = 0;
    CConnectionData ConnectionData;

    /// Takes the place of discovery.
    std::optional<CServerConfig> endpoint;
    /// Of a server with keys of its own; otherwise those of `KLC` are used.
    std::optional<SChannelKeys> channelKeys;
    /// A page that answers whenever the device is online. With none, a network interface that is up is enough.
    std::string networkAuthorityUrl;
};

} // namespace tramvik
