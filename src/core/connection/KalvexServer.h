#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Routine.h"
#include "protocol/transport/ServerConfig.h"

#include <optional>

namespace tramvik {

class Component;

/// The endpoint that the operators have published for one version of the game.
struct SServerIpConfig {
    /// Nothing for a node that is damaged in any way.
    static std::optional<SServerIpConfig> Init(std::string_view json);

    std::string Ip;
    int Port = 0;
    bool IsApproval = false;
};

/// Asks the operators' realtime database where the game server is, and whether it is up.
class CKalvexServer {
public:
    enum class EServerStatusResponse { None, UnknownError, ServerOffline, ServerOk };

    struct CDesiredServerConfig {
        int DefaultPortMaster = 0;
        int DefaultPortDevelop = 0;
        std::string DefaultIpDevelop;
        std::string GameVersion;
        bool IsLocalServer = false;
        EServerType DesiredServerType = EServerType::None;
    };

    /// One lookup, which starts at once: `co_await WaitFor(&fetch)`.
    class CServerIpConfigFetch final : public Trackable {
    public:
        CServerIpConfigFetch(const CDesiredServerConfig& desired, Component& host);

        bool IsDone() const { return isDone; }

        /// Nothing when the lookup failed.
        std::optional<CServerConfig> ServerConfig;

    private:
        Routine ReadNode(std::string version);

        bool isDone = true;
    };

    static void GetServerStatus(Action<EServerStatusResponse> onResponse, Component& host);
};

} // namespace tramvik
