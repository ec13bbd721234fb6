#pragma once

#include "platform/json/Members.h"

#include <atomic>
#include <map>
#include <mutex>
#include <set>
#include <string>

namespace tramvik {

class Journey;

/// Where a player got to, and how often. What was within reach and missed counts 0.
struct ReachCounts {
    using Counts = std::map<std::string, int>;

    struct Taps {
        int all = 0;
        /// Those that left no trace.
        int idle = 0;

        TRAMVIK_MEMBERS(all, idle)
    };

    /// In moves spent there; a menu that comes and goes by itself counts 1.
    Counts modes;
    Counts menus;
    Counts requests;
    /// By kind of button.
    std::map<std::string, Taps> taps;

    void Add(const ReachCounts& other);
    /// What was reached, what never was, and the buttons that never did anything.
    std::string Report() const;

    TRAMVIK_MEMBERS(modes, menus, requests, taps)
};

/// Counts where a journey gets to. It takes the server's interceptor.
class Reach {
public:
    explicit Reach(Journey& played);
    ~Reach();

    /// Call it after every move.
    void Observe();
    /// While it waits for the next: counts what comes and goes by itself.
    void Glimpse();
    void CountTap(const std::string& button, bool wasIdle);
    int RequestCount() const { return requestCount; }
    int ConnectCount() const { return connectCount; }
    /// Of rewards that were queued and have been handed over.
    int RewardCount() const { return rewardCount; }
    ReachCounts Counts() const;

private:
    Journey& game;
    std::set<std::string> knownManagers;
    mutable std::mutex requestsMutex;
    ReachCounts counts;
    std::atomic<int> requestCount = 0;
    std::atomic<int> connectCount = 0;
    std::atomic<int> rewardCount = 0;
};

} // namespace tramvik
