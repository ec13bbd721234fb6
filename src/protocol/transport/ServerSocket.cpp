#include "protocol/transport/ServerSocket.h"

#include "platform/base/Log.h"

namespace tramvik {

CServerSocket::CServerSocket(const SOptions& options, Handler requestHandler)
    : CPeerBase(options.crypt, options.timeout), doCrypt(options.crypt != nullptr), handler(std::move(requestHandler)),
      listener(options.address, options.port), acceptor(&CServerSocket::AcceptClients, this) {}

CServerSocket::~CServerSocket() {
    listener.Abort();
    acceptor.join();
    for (SClient& client : clients) {
        client.connection->Abort();
    }
    clients.clear();
}

void CServerSocket::AcceptClients() {
    constexpr std::size_t MaxClients = 64;
    while (std::unique_ptr<TcpConnection> connection = listener.Accept()) {
        clients.remove_if([](const SClient& client) { return client.done.load(); });
        if (clients.size() == MaxClients) {
            continue;
        }
        SClient& client = clients.emplace_back();
        client.connection = std::move(connection);
        client.thread = std::jthread([this, &client] {
            RunGuarded([&] { Serve(*client.connection); });
            client.connection->Close();
            client.done = true;
        });
    }
}

void CServerSocket::Serve(TcpConnection& connection) {
    CInPacket packet(bufferManager);
    if (ReadClientInput(connection, packet) != EErrorState::Ok) {
        return;
    }
    const std::shared_ptr<CHitResponseBase> answer = Answer(packet);
    if (answer && Write(connection, *answer, doCrypt) == EErrorState::Ok) {
        char acknowledgement = 0;
        connection.Read({&acknowledgement, 1}, timeoutTime);
    }
}

std::shared_ptr<CHitResponseBase> CServerSocket::Answer(const CInPacket& packet) const {
    const SHitWrapper decoded = inDataPreparer.DecodeIncomingHit(packet, doCrypt);
    if (decoded.error != EErrorState::Ok && decoded.error != EErrorState::BadGameVersion) {
        return std::make_shared<CHitResponseBase>(decoded.error);
    }
    auto* request = dynamic_cast<CHitRequestBase*>(decoded.hit.get());
    if (!request) {
        return std::make_shared<CHitResponseBase>(EErrorState::ParseUnkownHitName);
    }
    auto answer = std::make_shared<CHitResponseBase>(EErrorState::InternalServerError);
    RunGuarded([&] { answer = handler(*request); });
    return answer;
}

} // namespace tramvik
