#pragma once

#include "protocol/codec/Settings.h"
#include "protocol/transport/BuildSettings.h"
#include "protocol/transport/OutgoingPacket.h"
#include "protocol/transport/PeerBase.h"

#include <condition_variable>
#include <deque>
#include <list>
#include <thread>

namespace tramvik {

/// The client's transport: each message gets its own TCP connection, on a worker thread, and exactly one callback.
class CClientSocket final : private CPeerBase {
public:
    CClientSocket(std::shared_ptr<const CBuildSettings> settings, int maxConnections,
                  const std::shared_ptr<const ICrypt>& crypt,
                  std::chrono::milliseconds timeout = std::chrono::seconds(CSettings::TIMEOUT_TIME_IN_SEC));
    /// Breaks off the running exchanges silently, and waits for a callback that has begun.
    ~CClientSocket();

    /// From any thread, a callback included. Messages start in the order given.
    void SendData(std::shared_ptr<COutgoingPacket> message);

    /// Drops the waiting messages, and lets the running exchanges finish without their callbacks.
    void Reset();

    /// Blocks until no message waits or runs. False when `limit` passes first. While the thread pool is in
    /// lockstep, messages start only during this wait.
    bool WaitUntilIdle(std::chrono::milliseconds limit);

private:
    struct SExchange {
        std::shared_ptr<COutgoingPacket> message;
        TcpConnection connection;
    };

    void Work();
    void DoSendData(SExchange& exchange);
    SHitWrapper Exchange(CHitRequestBase& request, TcpConnection& connection);
    EErrorState Connect(TcpConnection& connection) const;

    const std::shared_ptr<const CBuildSettings> buildSettings;
    std::mutex lock;
    std::condition_variable changed;
    std::deque<std::shared_ptr<COutgoingPacket>> waiting;
    std::list<SExchange> running;
    int waiters = 0;
    bool stopping = false;
    std::vector<std::jthread> workers;
};

} // namespace tramvik
