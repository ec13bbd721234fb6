/*
 * Accepts connections on one thread and gives each its own thread, which reads one request, has
 * the handler answer it and then closes. The accepting thread also clears away finished clients
 * and makes room for new ones. Two atomic flags in each client tell it which may be removed.
 */
#include "protocol/transport/ServerSocket.h"

#include "platform/base/Log.h"

#include <algorithm>

namespace tramvik {

CServerSocket::CServerSocket(const SOptions& options, Handler requestHandler)
    : CPeerBase(options.crypt, options.timeout, CSettings::MAX_REQUEST_LENGTH, CSettings::MAX_REQUEST_LENGTH),
      doCrypt(options.crypt != nullptr), handler(std::move(requestHandler)), listener(options.address, options.port),
      acceptor(&CServerSocket::AcceptClients, this) {}

CServerSocket::~CServerSocket() {
    // Aborting the listener ends the accept loop. Only after the join may this thread touch
    // `clients`.
    listener.Abort();
    acceptor.join();
    // All connections are aborted before the first thread is joined, so the joins in `clear` do
    // not each wait for a read to time out.
    for (SClient& client : clients) {
        client.connection->Abort();
    }
    clients.clear();
}

void CServerSocket::AcceptClients() {
    while (std::unique_ptr<TcpConnection> connection = listener.Accept()) {
        // Removing a client joins its thread, which has nothing left to do once `done` is set.
        clients.remove_if([](const SClient& client) { return client.done.load(); });
        if (!MakeRoom()) {
            continue;
        }
        // A list keeps its elements in place, so the reference that the thread captures stays
        // valid while others come and go.
        SClient& client = clients.emplace_back();
        client.connection = std::move(connection);
        client.thread = std::jthread([this, &client] {
            RunGuarded([&] { Serve(client); });
            client.connection->Close();
            client.done = true;
        });
    }
}

bool CServerSocket::MakeRoom() {
    constexpr std::size_t MaxClients = 64;
    if (clients.size() < MaxClients) {
        return true;
    }
    // New clients go to the back, so the first one not being served is the oldest. One that only
    // awaits its acknowledgement counts as idle too.
    const auto idle = std::ranges::find_if(clients, [](const SClient& client) { return !client.isServed; });
    if (idle == clients.end()) {
        return false;
    }
    idle->connection->Abort();
    clients.erase(idle);
    return true;
}

void CServerSocket::Serve(SClient& client) {
    TcpConnection& connection = *client.connection;
    CInPacket packet(bufferManager);
    if (ReadClientInput(connection, packet) != EErrorState::Ok) {
        return;
    }
    client.isServed = true;
    const std::shared_ptr<CHitResponseBase> answer = Answer(packet);
    const bool isAnswered = answer && Write(connection, *answer, doCrypt) == EErrorState::Ok;
    client.isServed = false;
    if (isAnswered) {
        char acknowledgement = 0;
        connection.Read({&acknowledgement, 1}, timeoutTime);
    }
}

std::shared_ptr<CHitResponseBase> CServerSocket::Answer(const CInPacket& packet) const {
    const SHitWrapper decoded = inDataPreparer.DecodeIncomingHit(packet, doCrypt);
    // A wrong game version still reaches the handler, which can then choose its own reply.
    if (decoded.error != EErrorState::Ok && decoded.error != EErrorState::BadGameVersion) {
        return std::make_shared<CHitResponseBase>(decoded.error);
    }
    auto* request = dynamic_cast<CHitRequestBase*>(decoded.hit.get());
    if (!request) {
        return std::make_shared<CHitResponseBase>(EErrorState::ParseUnkownHitName);
    }
    // This error stays in place if the handler throws before the assignment.
    auto answer = std::make_shared<CHitResponseBase>(EErrorState::InternalServerError);
    RunGuarded([&] { answer = handler(*request); });
    return answer;
}

} // namespace tramvik
