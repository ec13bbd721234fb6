#pragma once

#include "platform/json/Members.h"

#include <string>
#include <vector>

namespace tramvik {

/// The server of one range of game versions.
struct CServerIpConfig {
    std::string MinVersion; ///< Dotted, such as "1.12.0".
    std::string ServerIp;
    int ServerPort = 0;

    TRAMVIK_MEMBERS(MinVersion, ServerIp, ServerPort)
};

/// The servers of all game versions.
struct CServerIpConfigWrapper {
    std::vector<CServerIpConfig> data;

    /// The first record whose `MinVersion` is `version` or later; null when there is none.
    const CServerIpConfig* GetConfigForVersion(std::string_view version) const;

    TRAMVIK_MEMBERS(data)
};

} // namespace tramvik
