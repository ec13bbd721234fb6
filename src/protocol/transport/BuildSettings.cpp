#include "protocol/transport/BuildSettings.h"

#include "platform/base/Format.h"

namespace tramvik {

std::optional<CServerConfig> CBuildSettings::ServerCfg() const {
    const std::lock_guard guard(lock);
    return serverConfig;
}

void CBuildSettings::SetServersConfig(CServerConfig config) {
    const std::lock_guard guard(lock);
    serverConfig = std::move(config);
}

std::string CBuildSettings::ToString() const {
    constexpr int NoDelay = 0;
    return Format("{0}: {1}, {2}: {3}, {4}: {5}, {6}: {7}, {8}: {9}, {10}: {11}, {12}: {13}, {14}: {15}", "DoCrypt",
                  DoCrypt, "DebugMode", DebugMode, "TestBan", TestBan, "IsLocal", IsLocal, "simulatedDelayInMs",
                  NoDelay, "debugDelayInMs", NoDelay, "ServerType", ServerType, "ServerCfg", ServerCfg());
}

} // namespace tramvik
