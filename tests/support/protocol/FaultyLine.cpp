/*
 * Relays one exchange at a time between a client and a game server on loopback, spoiling it as the
 * chosen fault demands. A background thread accepts a connection, takes the pending fault and
 * hands both to Carry, which reads the request, asks the server over a fresh connection, alters
 * the answer and sends it back. SetFault reaches that thread through the atomic `nextFault`, or
 * stops and restarts it for a refusal.
 */
#include "support/protocol/FaultyLine.h"
#include "protocol/ids/Hit.h"

#include "platform/base/Exception.h"
#include "protocol/codec/Settings.h"
#include "support/protocol/Frames.h"

#include <cstring>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

namespace tramvik {

namespace {

sockaddr_in Loopback(int port) {
    return {.sin_family = AF_INET,
            .sin_port = htons(static_cast<std::uint16_t>(port)),
            .sin_addr = {htonl(INADDR_LOOPBACK)}};
}

template <class Value> void SetSocketOption(int socket, int level, int option, Value value) {
    setsockopt(socket, level, option, &value, sizeof value);
}

/// Fewer bytes when the peer hangs up.
std::string ReadBytes(int socket, std::size_t count) {
    std::string bytes(count, '\0');
    // recv gives -1 on an error, which counts as no bytes here; unclamped it would turn into a
    // huge size.
    bytes.resize(std::max<ssize_t>(recv(socket, bytes.data(), count, MSG_WAITALL), 0));
    return bytes;
}

std::string ReadFrame(int socket) {
    const std::string prefix = ReadBytes(socket, CSettings::SIZE_OF_DATA_LENGHT);
    std::uint32_t length = 0;
    std::memcpy(&length, prefix.data(), prefix.size());
    // The length counts the prefix itself: a length of 18 behind a 4-byte prefix leaves 14 to
    // read. A peer that closes at once leaves the length at 0 and yields an empty frame.
    return length > prefix.size() ? prefix + ReadBytes(socket, length - prefix.size()) : prefix;
}

void SendBytes(int socket, std::string_view bytes) {
    send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
}

void ResetOnClose(int socket) {
    // A linger time of zero makes close send a reset instead of the usual orderly end.
    SetSocketOption(socket, SOL_SOCKET, SO_LINGER, linger{.l_onoff = 1, .l_linger = 0});
}

void Scramble(std::string& frame, bool markAsZipped) {
    frame.at(CSettings::DATA_COMPRESSION_INDEX) = markAsZipped;
    for (std::size_t at = CSettings::PREFIX_BYTES_LENGHT; at < frame.size(); at += 7) {
        frame[at] = static_cast<char>(~frame[at]);
    }
}

void SpoilAnswer(std::string& frame, LineFault fault) {
    const auto setField = [&frame](int offset, int value) { frame.replace(offset, 4, LittleEndian(value)); };
    switch (fault) {
    case LineFault::ResetBeforeAnswer:
    case LineFault::NeverAnswered:
        return frame.clear();
    case LineFault::ResetMidAnswer:
    case LineFault::ClosedMidAnswer:
        return frame.resize(frame.size() / 2);
    case LineFault::AnswerTooLong:
        return setField(CSettings::HIT_LENGHT_INDEX, CSettings::MAX_MESSAGE_LENGTH + 1);
    case LineFault::AnswerTooShort:
        return setField(CSettings::HIT_LENGHT_INDEX, CSettings::PREFIX_BYTES_LENGHT);
    case LineFault::AnswerOfUnknownType:
        return setField(CSettings::HIT_TYPE_INDEX, 99'999);
    case LineFault::AnswerOfOtherType:
        return setField(CSettings::HIT_TYPE_INDEX, ToUnderlying(EHit::WarehouseUpgradeResponse));
    case LineFault::AnswerGarbled:
    case LineFault::AnswerBadlyZipped:
        return Scramble(frame, fault == LineFault::AnswerBadlyZipped);
    default:
        return;
    }
}

} // namespace

FaultyLine::FaultyLine(int gameServerPort) : serverPort(gameServerPort) {
    Listen();
}

FaultyLine::~FaultyLine() {
    StopListening();
}

void FaultyLine::SetFault(LineFault fault) {
    // Stored before a possible Listen, so the first connection accepted there already meets it.
    nextFault = fault;
    if (fault == LineFault::Refused) {
        StopListening();
    } else if (!acceptor.joinable()) {
        Listen();
    }
}

void FaultyLine::Listen() {
    listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    SetSocketOption(listener, SOL_SOCKET, SO_REUSEADDR, 1);
    // The first call binds port 0, so the system picks a free port and getsockname reads it back.
    // Later calls bind that same port, so Port() keeps its value after a refusal.
    sockaddr_in address = Loopback(port);
    socklen_t size = sizeof address;
    auto* generic = reinterpret_cast<sockaddr*>(&address);
    if (bind(listener, generic, size) != 0 || listen(listener, SOMAXCONN) != 0 ||
        getsockname(listener, generic, &size) != 0) {
        throw Exception("The faulty line cannot listen");
    }
    port = ntohs(address.sin_port);
    acceptor = std::thread([this] {
        // `exchange` takes the fault and leaves None, so it spoils a single connection. The loop
        // ends when accept fails, as it does once the listener is shut down.
        for (int client = 0; (client = accept(listener, nullptr, nullptr)) >= 0; close(client)) {
            Carry(client, nextFault.exchange(LineFault::None));
        }
    });
}

void FaultyLine::StopListening() {
    if (acceptor.joinable()) {
        // The shutdown wakes the blocked accept. Closing waits for the join, so the thread cannot
        // use a descriptor that the system has handed out again.
        shutdown(listener, SHUT_RDWR);
        acceptor.join();
        close(listener);
    }
}

void FaultyLine::Carry(int client, LineFault fault) {
    using enum LineFault;
    if (fault == ResetMidRequest) {
        AskServer(ReadBytes(client, CSettings::PREFIX_BYTES_LENGHT + 1));
        return ResetOnClose(client);
    }
    std::string request = ReadFrame(client);
    if (fault == ClosedAfterRequest) {
        return;
    }
    if (fault == RequestGarbled) {
        Scramble(request, false);
    }

    std::string answer = AskServer(request);
    SpoilAnswer(answer, fault);
    SetSocketOption(client, IPPROTO_TCP, TCP_NODELAY, 1);
    // An answer of 20 bytes trickles as six pieces of 3 and one of 2. An empty answer gives a
    // piece of 0, but the loop is then not entered.
    const std::size_t piece = fault == AnswerTrickles ? 3 : answer.size();
    for (std::size_t at = 0; at < answer.size(); at += piece) {
        SendBytes(client, std::string_view(answer).substr(at, piece));
    }

    // ClosedMidAnswer skips both branches for an orderly close. NeverAnswered ends up in the read,
    // which holds the silent connection open.
    if (fault == ResetBeforeAnswer || fault == ResetMidAnswer) {
        ResetOnClose(client);
    } else if (fault != ClosedMidAnswer) {
        // The acknowledgement, or the client giving up.
        ReadBytes(client, 1);
    }
}

std::string FaultyLine::AskServer(std::string_view request) const {
    const int server = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    const sockaddr_in address = Loopback(serverPort);
    std::string answer;
    if (connect(server, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0) {
        SendBytes(server, request);
        // The server must do without its acknowledgement, and must not wait for the rest of a request that was cut.
        shutdown(server, SHUT_WR);
        answer = ReadFrame(server);
    }
    close(server);
    return answer;
}

} // namespace tramvik
