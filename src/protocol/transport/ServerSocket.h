#pragma once

#include "protocol/codec/Settings.h"
#include "protocol/hits/HitRequest.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/transport/PeerBase.h"

#include <atomic>
#include <functional>
#include <list>
#include <thread>

namespace tramvik {

/// The server's end of the exchange: reads a request, writes the handler's answer, and awaits the acknowledgement.
class CServerSocket final : private CPeerBase {
public:
    /// Runs on the connection's own thread, so several calls may overlap. Null hangs up without an answer; an
    /// exception is logged and answered with `InternalServerError`. What cannot be decoded never gets here.
    using Handler = std::function<std::shared_ptr<CHitResponseBase>(CHitRequestBase&)>;

    struct SOptions {
        std::string address = "127.0.0.1";
        int port = 0;                        ///< 0 takes a free one.
        std::shared_ptr<const ICrypt> crypt; ///< A `CServerCrypt`, or null for plain text.
        std::chrono::milliseconds timeout = std::chrono::seconds(CSettings::TIMEOUT_TIME_IN_SEC);
    };

    /// Serves at once. Throws when the port cannot be opened.
    CServerSocket(const SOptions& options, Handler requestHandler);
    /// Breaks off the open connections, and waits for the handler to return.
    ~CServerSocket();

    int Port() const { return listener.Port(); }

private:
    struct SClient {
        std::unique_ptr<TcpConnection> connection;
        std::atomic<bool> isServed = false; ///< Its request has come whole, and is being answered.
        std::atomic<bool> done = false;
        std::jthread thread;
    };

    void AcceptClients();
    /// For a newcomer, whoever has kept a connection idle for longest must go. False when nobody has.
    bool MakeRoom();
    void Serve(SClient& client);
    std::shared_ptr<CHitResponseBase> Answer(const CInPacket& packet) const;

    const bool doCrypt;
    const Handler handler;
    TcpListener listener;
    /// The accepting thread's alone, while it runs.
    std::list<SClient> clients;
    std::jthread acceptor;
};

} // namespace tramvik
