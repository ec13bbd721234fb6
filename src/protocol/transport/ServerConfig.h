#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The server that a build talks to.
TRAMVIK_ENUM(EServerType, std::uint8_t, None = 0, Master = 1, Develop = 2)

/// The database behind a server.
TRAMVIK_ENUM(EServerDb, int, None = 0, Develop = 1, Master = 2, MasterApproval = 3)

/// Whether a server is the one that the stores' reviewers play on.
TRAMVIK_ENUM(EServerSubType, int, None = 0, Main = 1, Approval = 2)

/// Where the game server is.
struct CServerConfig {
    std::string Ip; ///< Numeric, such as "127.0.0.1".
    int Port = 0;
    EServerDb ServerDb{};
    EServerSubType SubType{};

    const std::string& Host() const { return Ip; }
    std::string ToString() const;
};

} // namespace tramvik
