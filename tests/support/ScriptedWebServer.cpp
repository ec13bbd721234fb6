#include "support/ScriptedWebServer.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/base/Strings.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace tramvik {

ScriptedWebServer::ScriptedWebServer() : listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* generic = reinterpret_cast<sockaddr*>(&address);
    if (bind(listener, generic, size) != 0 || listen(listener, SOMAXCONN) != 0 ||
        getsockname(listener, generic, &size) != 0) {
        throw Exception("The test web server cannot listen");
    }
    port = ntohs(address.sin_port);
    acceptor = std::thread([this] {
        for (int connection = 0; (connection = accept(listener, nullptr, nullptr)) >= 0;) {
            Answer(connection);
        }
    });
}

ScriptedWebServer::~ScriptedWebServer() {
    shutdown(listener, SHUT_RDWR);
    acceptor.join();
    close(listener);
    for (const int connection : stalledConnections) {
        close(connection);
    }
}

void ScriptedWebServer::Serve(const std::string& path, std::string body, Ending ending) {
    const std::lock_guard lock(mutex);
    pages[path] = {std::move(body), ending};
}

std::string ScriptedWebServer::Url(const std::string& path) const {
    return Format("http://127.0.0.1:{0}{1}", port, path);
}

int ScriptedWebServer::RequestCount() const {
    const std::lock_guard lock(mutex);
    return requestCount;
}

void ScriptedWebServer::Answer(int connection) {
    std::string request;
    for (char byte = 0; !request.ends_with("\r\n\r\n") && read(connection, &byte, 1) == 1;) {
        request += byte;
    }
    const std::vector<std::string> words = Split(request, ' ');

    const std::lock_guard lock(mutex);
    ++requestCount;
    const auto found = words.size() > 1 ? pages.find(words[1]) : pages.end();
    const Page page = found == pages.end() ? Page{"", Ending::Complete} : found->second;
    const size_t sent = page.ending == Ending::Complete ? page.body.size() : page.body.size() / 2;
    const std::string answer =
        Format("HTTP/1.1 {0}\r\nContent-Length: {1}\r\nConnection: close\r\n\r\n{2}",
               found == pages.end() ? "404 Not Found" : "200 OK", page.body.size(), page.body.substr(0, sent));
    send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
    if (page.ending == Ending::Stall) {
        stalledConnections.push_back(connection);
    } else {
        close(connection);
    }
}

} // namespace tramvik
