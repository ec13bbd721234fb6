#include "protocol/transport/ServerConfig.h"

#include "platform/base/Format.h"

namespace tramvik {

std::string CServerConfig::ToString() const {
    return Format("{0}: {1}, {2}: {3}, {4}: {5}, {6}: {7}, {8}: {9}", "Ip", Ip, "Host", Host(), "Port", Port,
                  "ServerDb", ServerDb, "SubType", SubType);
}

} // namespace tramvik
