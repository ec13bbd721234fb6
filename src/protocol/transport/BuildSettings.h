#pragma once

#include "protocol/transport/ServerConfig.h"

#include <mutex>

namespace tramvik {

/// The build's server settings, shared by the request client and its transport. Safe on any thread.
class CBuildSettings {
public:
    CBuildSettings(bool doCrypt, bool debugMode, EServerType serverType, bool isLocal)
        : DoCrypt(doCrypt), DebugMode(debugMode), IsLocal(isLocal), ServerType(serverType) {}

    /// Nothing until the server has been found.
    std::optional<CServerConfig> ServerCfg() const;
    void SetServersConfig(CServerConfig config);

    std::string ToString() const;

    const bool DoCrypt;
    const bool DebugMode;
    const bool TestBan = true;
    const bool IsLocal;
    const EServerType ServerType;

private:
    mutable std::mutex lock;
    std::optional<CServerConfig> serverConfig;
};

} // namespace tramvik
