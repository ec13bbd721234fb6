#pragma once

#include <chrono>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace tramvik {

/// Socket failures, in the numbering that the logs of every platform use.
enum class SocketError {
    None = 0,
    Aborted = 10004,
    InvalidAddress = 10022,
    WouldBlock = 10035,
    NetworkDown = 10050,
    NetworkUnreachable = 10051,
    ConnectionReset = 10054,
    NotConnected = 10057,
    ShutDown = 10058,
    TimedOut = 10060,
    Refused = 10061,
    Other = 10107
};

/// How one socket operation ended.
struct SocketResult {
    SocketError error = SocketError::None;
    /// The bytes transferred. A read that succeeds with none has met the end of the stream.
    std::size_t count = 0;
    std::string message;

    bool Succeeded() const { return error == SocketError::None; }
};

/// A TCP connection whose operations block one worker thread, each up to a time-out of real time.
/// A time-out closes it.
class TcpConnection {
public:
    using Timeout = std::chrono::milliseconds;

    TcpConnection();
    ~TcpConnection();

    /// `address` is numeric, IPv4 or IPv6.
    SocketResult Connect(const std::string& address, int port, Timeout timeout);
    /// Returns as soon as there is anything to read.
    SocketResult Read(std::span<char> buffer, Timeout timeout);
    SocketResult Write(std::string_view bytes, Timeout timeout);
    /// Lets the time pass, unless the connection is aborted.
    SocketResult Wait(Timeout duration);

    void Close();

    /// From any thread: ends the running operation and all later ones with `SocketError::Aborted`.
    void Abort();

private:
    friend class TcpListener;
    struct State;

    std::unique_ptr<State> state;
};

/// The numeric address of a host name, IPv4 for preference; empty when it has none. It blocks.
std::string ResolveHost(const std::string& host);

/// A port that accepts TCP connections.
class TcpListener {
public:
    /// Port 0 takes a free one. Throws when the port cannot be opened.
    TcpListener(const std::string& address, int port);
    ~TcpListener();

    int Port() const;

    /// Blocks until a peer connects. Null once the listener is aborted.
    std::unique_ptr<TcpConnection> Accept();

    /// From any thread.
    void Abort();

private:
    struct State;

    std::unique_ptr<State> state;
};

} // namespace tramvik
