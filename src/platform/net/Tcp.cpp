/*
 * Makes Boost.Asio's asynchronous sockets behave as blocking calls with time limits. Each
 * connection owns an `io_context` that runs only while a call is in progress, on the caller's
 * thread: `State::Run` starts one operation, runs the context until it completes or the time is
 * up, and turns the outcome into a `SocketResult`. `Abort` may come from another thread, so it
 * touches only an atomic flag and the context's queue, and the closing happens on the thread that
 * runs the context. The listener follows the same pattern without a time limit.
 */
#include "platform/net/Tcp.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <atomic>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/write.hpp>
#include <thread>

namespace tramvik {
namespace {

namespace asio = boost::asio;
using AsioError = boost::system::error_code;
using AsioTcp = asio::ip::tcp;

// Translates the platform's own error codes into the fixed numbers of `SocketError`. Two native
// codes share `ShutDown`, and a code not in the table becomes `Other`, so the native message in
// the result tells more.
SocketError ToSocketError(const AsioError& error) {
    constexpr std::pair<asio::error::basic_errors, SocketError> Known[] = {
        {asio::error::operation_aborted, SocketError::Aborted},
        {asio::error::invalid_argument, SocketError::InvalidAddress},
        {asio::error::would_block, SocketError::WouldBlock},
        {asio::error::network_down, SocketError::NetworkDown},
        {asio::error::network_unreachable, SocketError::NetworkUnreachable},
        {asio::error::connection_reset, SocketError::ConnectionReset},
        {asio::error::not_connected, SocketError::NotConnected},
        {asio::error::shut_down, SocketError::ShutDown},
        {asio::error::broken_pipe, SocketError::ShutDown},
        {asio::error::timed_out, SocketError::TimedOut},
        {asio::error::connection_refused, SocketError::Refused},
    };
    for (const auto& [native, ours] : Known) {
        if (error == native) {
            return ours;
        }
    }
    return SocketError::Other;
}

SocketResult ToSocketResult(const AsioError& error, std::size_t count = 0) {
    // The end of the stream is a success: a read that meets it returns no error and a count of 0.
    if (!error || error == asio::error::eof) {
        return {.count = count};
    }
    return {.error = ToSocketError(error), .count = count, .message = error.message()};
}

} // namespace

struct TcpConnection::State {
    /// Runs the operation that `start` begins until it completes or the time is up.
    template <class Start> SocketResult Run(Timeout timeout, Start start) {
        // The flag is never cleared, so after an abort even a new `Connect` ends here.
        if (aborted) {
            return ToSocketResult(asio::error::operation_aborted);
        }
        std::optional<SocketResult> result;
        // The default count serves connecting and waiting, whose handlers receive an error alone;
        // reads and writes also pass the bytes transferred.
        start([&](const AsioError& error, std::size_t count = 0) { result = ToSocketResult(error, count); });
        // A context that has run out of work stays stopped, and would return at once from the next
        // run without this.
        context.restart();
        context.run_for(timeout);
        if (!result) {
            Cancel();
            context.restart();
            // The pending handler still refers to `result` on this stack frame, so it must finish
            // before the method returns. What it reports is discarded in favour of the reason for
            // the cancellation.
            context.run();
            return ToSocketResult(aborted ? asio::error::operation_aborted : asio::error::timed_out);
        }
        return *result;
    }

    /// Closes the socket: a cancelled write could otherwise start its next piece and never end.
    void Cancel() {
        AsioError ignored;
        socket.close(ignored);
        timer.cancel();
    }

    // Declared first so that it is destroyed last: the socket and the timer depend on it.
    asio::io_context context;
    AsioTcp::socket socket{context};
    asio::steady_timer timer{context};
    std::atomic<bool> aborted = false;
};

TcpConnection::TcpConnection() : state(std::make_unique<State>()) {}

TcpConnection::~TcpConnection() = default;

SocketResult TcpConnection::Connect(const std::string& address, int port, Timeout timeout) {
    AsioError error;
    const AsioTcp::endpoint endpoint(asio::ip::make_address(address, error), static_cast<std::uint16_t>(port));
    // The cast keeps 16 bits, so the comparison catches ports out of range: 65616 would become 80
    // and is refused. A host name fails too, as `make_address` takes numeric addresses only;
    // `ResolveHost` comes first for those.
    if (error || endpoint.port() != port) {
        return ToSocketResult(asio::error::invalid_argument);
    }
    // Lets one object connect again. `async_connect` opens a closed socket for the endpoint's
    // protocol, so an IPv6 connection may follow an IPv4 one.
    state->socket.close(error);
    const SocketResult result = state->Run(timeout, [&](auto done) { state->socket.async_connect(endpoint, done); });
    // Sends small writes at once instead of holding them back to be merged. After a failed connect
    // this may fail as well, which is ignored because `result` is already settled.
    state->socket.set_option(AsioTcp::no_delay(true), error);
    return result;
}

// The buffer needs room for at least one byte: an empty one would also succeed with a count of 0,
// which callers take for the end of the stream.
SocketResult TcpConnection::Read(std::span<char> buffer, Timeout timeout) {
    return state->Run(
        timeout, [&](auto done) { state->socket.async_read_some(asio::buffer(buffer.data(), buffer.size()), done); });
}

SocketResult TcpConnection::Write(std::string_view bytes, Timeout timeout) {
    // `async_write` repeats partial writes until all bytes are sent. `bytes` is not copied, which
    // works because the call blocks until the operation is over.
    return state->Run(timeout, [&](auto done) { asio::async_write(state->socket, asio::buffer(bytes), done); });
}

SocketResult TcpConnection::Wait(Timeout duration) {
    state->timer.expires_after(duration);
    // The limit is a second longer than the timer, so that the timer normally ends the wait. With
    // equal times `Run` could report a time-out and close the socket. A wait of 500 ms gets a
    // limit of 1500 ms.
    return state->Run(duration + std::chrono::seconds(1), [&](auto done) { state->timer.async_wait(done); });
}

void TcpConnection::Close() {
    // Closes directly instead of through the queue, so it belongs on the thread that uses the
    // connection; other threads call `Abort`.
    state->Cancel();
}

void TcpConnection::Abort() {
    // The flag comes before the post, so whoever sees the socket closed by it also sees the
    // reason. If no operation is running, the closing stays queued and the flag alone stops the
    // next one. The connection must outlive this call.
    state->aborted = true;
    asio::post(state->context, [self = state.get()] { self->Cancel(); });
}

struct TcpListener::State {
    asio::io_context context;
    AsioTcp::acceptor acceptor{context};
    std::atomic<bool> aborted = false;
    int port = 0;
};

TcpListener::TcpListener(const std::string& address, int port) : state(std::make_unique<State>()) {
    try {
        const AsioTcp::endpoint endpoint(asio::ip::make_address(address), static_cast<std::uint16_t>(port));
        // This constructor opens, binds and listens in one step. The port is then read back,
        // because a request for port 0 lets the system choose one.
        state->acceptor = AsioTcp::acceptor(state->context, endpoint);
        state->port = state->acceptor.local_endpoint().port();
    } catch (const boost::system::system_error& error) {
        throw Exception(Format("Cannot listen on {0}:{1}: {2}", address, port, error.code().message()));
    }
}

TcpListener::~TcpListener() = default;

int TcpListener::Port() const {
    return state->port;
}

std::unique_ptr<TcpConnection> TcpListener::Accept() {
    constexpr std::chrono::milliseconds PauseAfterFailure(50);
    auto connection = std::make_unique<TcpConnection>();
    // The socket belongs to the new connection's context; the listener's context only runs the
    // accept. The connection therefore does not depend on the listener afterwards.
    AsioTcp::socket& socket = connection->state->socket;
    while (!state->aborted) {
        AsioError error;
        state->acceptor.async_accept(socket, [&](const AsioError& result) { error = result; });
        state->context.restart();
        state->context.run();
        if (!error) {
            socket.set_option(AsioTcp::no_delay(true), error);
            return connection;
        }
        if (!state->aborted) {
            // Keeps a lasting failure, such as having no file descriptors left, from turning the
            // loop into a busy one.
            std::this_thread::sleep_for(PauseAfterFailure);
        }
    }
    return nullptr;
}

void TcpListener::Abort() {
    state->aborted = true;
    // Closing the acceptor ends a pending accept with an error. `Accept` then finds the flag
    // already set and returns null without the pause.
    asio::post(state->context, [self = state.get()] {
        AsioError ignored;
        self->acceptor.close(ignored);
    });
}

// The first IPv4 address wins at once. Without one, the last address found is returned, so two
// IPv6 entries give the second. A failed lookup yields no entries and thus an empty string.
std::string ResolveHost(const std::string& host) {
    asio::io_context context;
    boost::system::error_code error;
    std::string found;
    for (const auto& entry : AsioTcp::resolver(context).resolve(host, "", error)) {
        const auto address = entry.endpoint().address();
        if (address.is_v4()) {
            return address.to_string();
        }
        found = address.to_string();
    }
    return found;
}

} // namespace tramvik
