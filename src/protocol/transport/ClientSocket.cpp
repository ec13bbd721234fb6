#include "protocol/transport/ClientSocket.h"

#include "engine/logging/Debug.h"
#include "platform/base/Log.h"
#include "platform/os/ThreadPool.h"

namespace tramvik {

CClientSocket::CClientSocket(std::shared_ptr<const CBuildSettings> settings, int maxConnections,
                             const std::shared_ptr<const ICrypt>& crypt, std::chrono::milliseconds timeout)
    : CPeerBase(crypt, timeout), buildSettings(std::move(settings)) {
    for (int slot = 0; slot < maxConnections; ++slot) {
        workers.emplace_back(&CClientSocket::Work, this);
    }
}

CClientSocket::~CClientSocket() {
    {
        const std::lock_guard guard(lock);
        stopping = true;
        for (SExchange& exchange : running) {
            exchange.message->Cancel();
            exchange.connection.Abort();
        }
    }
    changed.notify_all();
    workers.clear();
}

void CClientSocket::SendData(std::shared_ptr<COutgoingPacket> message) {
    const std::lock_guard guard(lock);
    waiting.push_back(std::move(message));
    changed.notify_all();
}

void CClientSocket::Reset() {
    std::deque<std::shared_ptr<COutgoingPacket>> dropped;
    const std::lock_guard guard(lock);
    dropped.swap(waiting);
    for (SExchange& exchange : running) {
        exchange.message->Cancel();
    }
    changed.notify_all();
}

bool CClientSocket::WaitUntilIdle(std::chrono::milliseconds limit) {
    std::unique_lock guard(lock);
    if (waiting.empty() && running.empty()) {
        return true;
    }
    ++waiters;
    changed.notify_all();
    const bool isIdle = changed.wait_for(guard, limit, [this] { return waiting.empty() && running.empty(); });
    --waiters;
    return isIdle;
}

void CClientSocket::Work() {
    while (true) {
        std::unique_lock guard(lock);
        changed.wait(guard,
                     [this] { return stopping || (!waiting.empty() && (waiters > 0 || !ThreadPool::IsInLockstep())); });
        if (stopping) {
            return;
        }
        std::shared_ptr<COutgoingPacket> message = std::move(waiting.front());
        waiting.pop_front();
        const auto exchange = running.emplace(running.end());
        exchange->message = message;
        guard.unlock();

        RunGuarded([&] { DoSendData(*exchange); });

        guard.lock();
        running.erase(exchange);
        changed.notify_all();
        // What the callbacks hold is released outside the lock.
        guard.unlock();
    }
}

void CClientSocket::DoSendData(SExchange& exchange) {
    const COutgoingPacket& message = *exchange.message;
    try {
        const SHitWrapper answer = Exchange(*message.Hit, exchange.connection);
        if (answer.error == EErrorState::Ok) {
            message.RaiseOnComplete(answer.hit);
        } else {
            message.RaiseOnError(answer.error);
        }
    } catch (const std::exception& exception) {
        CDebug::LogWarning(exception.what());
        message.RaiseOnError(EErrorState::ConnectionRejected);
    }
}

SHitWrapper CClientSocket::Exchange(CHitRequestBase& request, TcpConnection& connection) {
    if (auto* tokenBased = dynamic_cast<CHitRequestTokenBased*>(&request)) {
        tokenBased->LoadToken();
    }
    if (const EErrorState state = Connect(connection); state != EErrorState::Ok) {
        return {state};
    }
    if (const EErrorState state = Write(connection, request, buildSettings->DoCrypt); state != EErrorState::Ok) {
        return {state};
    }

    CInPacket packet(bufferManager);
    const EErrorState state = ReadClientInput(connection, packet);
    if (state == EErrorState::InvalidPrefix || state == EErrorState::UnexpectedEndOfReadStream) {
        // To the game, a server that hangs up early is one that has fallen silent.
        connection.Wait(timeoutTime);
        return {EErrorState::ConnectionTimeout};
    }
    if (state != EErrorState::Ok) {
        return {state};
    }

    constexpr std::string_view Acknowledgement("\0", 1);
    connection.Write(Acknowledgement, timeoutTime);
    return inDataPreparer.DecodeIncomingHit(packet, buildSettings->DoCrypt);
}

EErrorState CClientSocket::Connect(TcpConnection& connection) const {
    constexpr int MaxAttempts = 2;
    const CServerConfig server = buildSettings->ServerCfg().value_or(CServerConfig());
    SocketResult result;
    for (int attempt = 0; attempt < MaxAttempts; ++attempt) {
        result = connection.Connect(server.Ip, server.Port, timeoutTime);
        if (result.Succeeded()) {
            return EErrorState::Ok;
        }
    }
    if (result.error == SocketError::TimedOut) {
        CDebug::LogWarning("The server did not accept the connection in time");
        return EErrorState::ConnectionTimeout;
    }
    CDebug::LogWarning(result.message);
    return EErrorState::ConnectionRejected;
}

} // namespace tramvik
