#pragma once

#include "platform/os/Files.h"
#include "protocol/account/ConnectHits.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"

namespace tramvik {

class CClientSocket;

/// Talks to a sandbox over the real wire without the game, so that a test can send what the game never would.
class WireClient {
public:
    explicit WireClient(sandbox::CSandbox& server, std::optional<SChannelKeys> keys = {});
    ~WireClient();

    /// Connects as `connection` says, with the tokens of the last connect.
    std::shared_ptr<CHitResponseBase> TryConnect();
    /// Throws when it is refused.
    CTransportUserInfoDto Connect(ELikeABossPreset preset = ELikeABossPreset::None);

    /// Dated by the server's clock.
    template <class Request> std::shared_ptr<CHitResponseBase> Try(Request request) {
        return Exchange(std::make_shared<Request>(std::move(request)));
    }
    std::shared_ptr<CHitResponseBase> Exchange(std::shared_ptr<CHitRequestBase> request);
    /// Throws, with the server's reason, when it is refused.
    template <class Request> typename Request::Response Send(Request request) {
        return dynamic_cast<const typename Request::Response&>(RequireOk(*Try(std::move(request))));
    }

    std::int64_t Now() const { return server.Clock().Now(); }
    /// Moves the server's clock on, and refreshes the token as the game would.
    void Wait(std::int64_t seconds);

    CConnectionDataDto connection{.DeviceId = "device"};
    std::optional<std::string> authToken;
    std::string token;
    bool cancelDeletion = false;
    /// Added to the date of every request.
    std::int64_t clockError = 0;

private:
    const CHitResponseBase& RequireOk(const CHitResponseBase& response) const;

    sandbox::CSandbox& server;
    std::unique_ptr<CClientSocket> socket;
};

/// A sandbox in development mode and a folder of its own, on a Tuesday morning that stands still, with one client that
/// skips the tutorials.
struct SandboxRig {
    explicit SandboxRig(ELiveEvent event = ELiveEvent::None);

    /// The stored player.
    CTransportUserInfoDto State() const { return server.Player().state; }
    int Balance(ECurrency currency) const;
    int Stock(EMaterialId material) const;
    void SetBalance(ECurrency currency, int amount);
    void SetStock(EMaterialId material, int amount);

    TemporaryFolder folder;
    sandbox::CSandbox server;
    WireClient client{server};
};

} // namespace tramvik
