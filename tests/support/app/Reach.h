#pragma once

#include <atomic>
#include <map>
#include <mutex>
#include <set>
#include <string>

namespace tramvik {

class Journey;

/// Counts the modes, menus and requests that a journey gets to. It takes the server's interceptor.
class Reach {
public:
    explicit Reach(Journey& played);
    ~Reach();

    /// Call it after every move.
    void Observe();
    int RequestCount() const { return requestCount; }
    /// What was reached and how often, and what never was.
    std::string Report() const;

private:
    using Counts = std::map<std::string, int>;

    static std::string Describe(std::string_view what, const Counts& counts);

    Journey& game;
    /// In moves spent there.
    Counts modes;
    Counts menus;
    std::set<std::string> knownManagers;
    mutable std::mutex requestsMutex;
    Counts requests;
    std::atomic<int> requestCount = 0;
};

} // namespace tramvik
