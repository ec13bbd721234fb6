#pragma once

#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace tramvik {

/// A web server on a free loopback port that can also misbehave. Unknown paths get a 404.
class ScriptedWebServer {
public:
    /// The last two send half of the body, then close the connection or go quiet.
    enum class Ending { Complete, CutOff, Stall };

    ScriptedWebServer();
    ~ScriptedWebServer();

    void Serve(const std::string& path, std::string body, Ending ending = Ending::Complete);
    std::string Url(const std::string& path = {}) const;
    int RequestCount() const;

private:
    struct Page {
        std::string body;
        Ending ending;
    };

    void Answer(int connection);

    mutable std::mutex mutex;
    std::map<std::string, Page> pages;
    std::vector<int> stalledConnections;
    int requestCount = 0;
    int listener = -1;
    int port = 0;
    std::thread acceptor;
};

} // namespace tramvik
