#pragma once

#include "platform/base/Enum.h"

#include <atomic>
#include <thread>

namespace tramvik {

// clang-format off
TRAMVIK_ENUM(LineFault, int,
    None = 0,
    Refused = 1,
    ResetMidRequest = 2,
    ClosedAfterRequest = 3,
    RequestGarbled = 4,
    // From here on the server gets the request.
    ResetBeforeAnswer = 5,
    NeverAnswered = 6,
    ResetMidAnswer = 7,
    ClosedMidAnswer = 8,
    AnswerTooLong = 9,
    AnswerTooShort = 10,
    AnswerOfUnknownType = 11,
    AnswerOfOtherType = 12,
    AnswerGarbled = 13,
    AnswerBadlyZipped = 14,
    AnswerTrickles = 15)
// clang-format on

/// Stands between the client and a game server on loopback, and can spoil an exchange at any of its stages.
class FaultyLine {
public:
    explicit FaultyLine(int gameServerPort);
    ~FaultyLine();

    int Port() const { return port; }

    /// Spoils the next exchange. `Refused` lasts until the next call.
    void SetFault(LineFault fault);

private:
    void Listen();
    void StopListening();
    void Carry(int client, LineFault fault);
    std::string AskServer(std::string_view request) const;

    const int serverPort;
    int port = 0;
    int listener = -1;
    std::atomic<LineFault> nextFault = LineFault::None;
    std::thread acceptor;
};

} // namespace tramvik
