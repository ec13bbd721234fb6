#pragma once

#include "platform/base/DateTime.h"
#include "platform/base/Trackable.h"

#include <optional>
#include <string>
#include <vector>

namespace tramvik {

/// Reads from the cloud database.
class CFirebaseRealtimeDatabase {
public:
    /// One read of one node. It starts at once and is done within five seconds, sleep apart:
    /// `co_await WaitFor(&fetch)`.
    class Fetch final : public Trackable {
    public:
        explicit Fetch(const std::vector<std::string>& path);
        Fetch(const Fetch&) = delete;
        Fetch& operator=(const Fetch&) = delete;

        bool IsDone() const;
        bool IsSuccess() const { return !response.empty(); }
        /// The node's JSON text.
        const std::string& Response() const { return response; }

    private:
        void OnRead(const std::optional<std::string>& json);

        mutable TimeSpan deadline;
        mutable TimeSpan lastAsked;
        bool isAnswered = false;
        std::string response;
    };
};

} // namespace tramvik
