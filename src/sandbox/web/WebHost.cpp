/*
 * Runs a small HTTP server on loopback that answers from memory. The setters of CWebHost change
 * the maps in SParts while the server's threads read them, so both sides take the one mutex. A
 * request goes to Serve, which first looks for a failing prefix and then asks ContentAt for a
 * published file, a mount or an unset database node. The constructor returns only once the server
 * is running, and the destructor stops it and waits for its thread.
 */
#include "sandbox/web/WebHost.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/json/Json.h"

#include <httplib.h>
#include <map>
#include <mutex>
#include <set>
#include <thread>

namespace tramvik::sandbox {

namespace {

constexpr const char* Loopback = "127.0.0.1";
constexpr std::string_view NodePrefix = "/database/";
constexpr int WebThreads = 4;
constexpr int NotFound = 404;
constexpr int Unavailable = 503;

// Goes by the ending alone, so "/probe" and files without a known extension are sent as plain
// bytes.
const char* ContentTypeOf(const std::string& path) {
    return path.ends_with(".json")   ? "application/json"
           : path.ends_with(".png")  ? "image/png"
           : path.ends_with(".html") ? "text/html"
                                     : "application/octet-stream";
}

} // namespace

struct CWebHost::SParts {
    void Serve(const std::string& path, httplib::Response& response);
    std::optional<std::string> ContentAt(const std::string& path);

    std::mutex mutex;
    // The remote configuration starts as an empty object, so it can be read before a value is set.
    std::map<std::string, std::string> files{{"/probe", "ok"}, {"/remote-config.json", "{}"}};
    // Kept apart from `files` because each change writes the whole object anew.
    std::map<std::string, std::string> remoteValues;
    std::map<std::string, Source> mounts;
    std::set<std::string> failing;

    httplib::Server server;
    socket_t socket = INVALID_SOCKET;
    int port = 0;
    std::thread listener;
};

void CWebHost::SParts::Serve(const std::string& path, httplib::Response& response) {
    std::unique_lock lock(mutex);
    const bool fails =
        std::ranges::any_of(failing, [&](const std::string& prefix) { return path.starts_with(prefix); });
    // ContentAt locks the same mutex, which is not recursive, so holding it here would deadlock.
    lock.unlock();
    if (fails) {
        response.status = Unavailable;
    } else if (const auto content = ContentAt(path)) {
        response.set_content(*content, ContentTypeOf(path));
    } else {
        response.status = NotFound;
    }
}

std::optional<std::string> CWebHost::SParts::ContentAt(const std::string& path) {
    std::unique_lock lock(mutex);
    // A published file wins over a mount that covers its path.
    if (const auto file = files.find(path); file != files.end()) {
        return file->second;
    }
    // The first match in the map's order answers, even with nothing. "/bundles/" sorts before
    // "/bundles/hd/", so it takes the paths of both.
    for (const auto& [prefix, source] : mounts) {
        if (path.starts_with(prefix)) {
            // Copied before the unlock, since Mount may replace the source meanwhile. Running it
            // unlocked keeps a slow source from blocking other requests, and lets it call the host
            // itself. For "/bundles/" and "/bundles/a.bin" it gets "a.bin".
            const Source read = source;
            const std::string below = path.substr(prefix.size());
            lock.unlock();
            return read(below);
        }
    }
    return path.starts_with(NodePrefix) ? std::optional<std::string>("null") : std::nullopt;
}

CWebHost::CWebHost(int port) : parts(std::make_unique<SParts>()) {
    httplib::Server& server = parts->server;
    server.new_task_queue = [] { return new httplib::ThreadPool(WebThreads); };
    // An idle connection would hold a thread, and delay the shutdown.
    server.set_keep_alive_max_count(1);
    server.set_payload_max_length(0);
    // The library's default lets two servers share a port.
    server.set_socket_options([&listening = parts->socket](socket_t socket) {
        // Kept for the call to listen after the bind.
        listening = socket;
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    server.set_pre_routing_handler([this](const httplib::Request& request, httplib::Response& response) {
        // Handled ends the request here, so no routes are needed and the HTTP method makes no
        // difference.
        parts->Serve(request.path, response);
        return httplib::Server::HandlerResponse::Handled;
    });

    // A failed bind to a given port becomes -1, as the library reports it for a free one, so one
    // check covers both.
    parts->port = port == 0 ? server.bind_to_any_port(Loopback) : server.bind_to_port(Loopback, port) ? port : -1;
    if (parts->port < 0) {
        throw Exception(Format("Cannot open port {0} for HTTP", port));
    }
    // The library lets five connections wait. A sixth, as when bundles are fetched together, would retry after a
    // second.
    listen(parts->socket, SOMAXCONN);
    // listen_after_bind blocks until the server is stopped, so it needs a thread of its own.
    parts->listener = std::thread([&server] { server.listen_after_bind(); });
    // A stop before it runs would be lost.
    while (!server.is_running()) {
        std::this_thread::yield();
    }
}

CWebHost::~CWebHost() {
    // Stopping first lets the listener return; a join before it would wait forever.
    parts->server.stop();
    parts->listener.join();
}

int CWebHost::Port() const {
    return parts->port;
}

std::string CWebHost::Url() const {
    return Format("http://{0}:{1}", Loopback, parts->port);
}

void CWebHost::SetNode(const std::string& node, std::string json) {
    // "ServerStatus" becomes "/database/ServerStatus.json". Publish takes the lock, so it must not
    // be held here.
    Publish(Format("{0}{1}.json", NodePrefix, node), std::move(json));
}

void CWebHost::SetRemoteValue(const std::string& key, std::string value) {
    const std::scoped_lock lock(parts->mutex);
    parts->remoteValues[key] = std::move(value);
    // Written under the same lock as the value, and directly, since Publish would lock again.
    parts->files["/remote-config.json"] = ToJson(parts->remoteValues);
}

void CWebHost::Publish(const std::string& path, std::string content) {
    const std::scoped_lock lock(parts->mutex);
    parts->files[path] = std::move(content);
}

void CWebHost::Mount(const std::string& prefix, Source source) {
    const std::scoped_lock lock(parts->mutex);
    parts->mounts[prefix] = std::move(source);
}

void CWebHost::SetFailing(const std::string& prefix, bool failing) {
    const std::scoped_lock lock(parts->mutex);
    if (failing) {
        parts->failing.insert(prefix);
    } else {
        // Only the exact prefix is lifted: clearing "/bundles/a" leaves "/bundles/" failing.
        parts->failing.erase(prefix);
    }
}

} // namespace tramvik::sandbox
