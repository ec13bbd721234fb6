/*
 * Holds back errors that recur from frame to frame. `Contain` files an entry under its message and
 * trace, and compares the frame it was last seen in with a shared counter. `EndFrame` drops those
 * missing from the frame just ended, logs their counts and moves the counter on, so it must run
 * once per frame.
 */
#include "platform/base/RepeatedErrors.h"

#include "platform/base/Format.h"
#include "platform/base/ProcessState.h"

#include <map>
#include <mutex>
#include <vector>

namespace tramvik {
namespace {

struct RecentError {
    std::string message;
    int lastFrame = 0;
    int repetitions = 0;
};

struct RecentErrors {
    std::mutex mutex;
    /// By message and place.
    std::map<std::string, RecentError> errors;
    int frame = 0;
};

RecentErrors& Recent() {
    // Never destroyed: static destructors and late threads may still log.
    static auto& recent = *new RecentErrors;
    return recent;
}

/// Takes out those that `hasEnded` chooses, and logs how often they came.
template <class Test> void Report(Test hasEnded) {
    RecentErrors& recent = Recent();
    std::vector<RecentError> ended;
    {
        const std::lock_guard lock(recent.mutex);
        std::erase_if(recent.errors, [&](const auto& entry) {
            const bool isChosen = hasEnded(entry.second, recent.frame);
            if (isChosen && entry.second.repetitions > 0) {
                ended.push_back(entry.second);
            }
            return isChosen;
        });
        ++recent.frame;
    }
    // Logged after the lock is released, so that a warning which leads back to `Contain` does not
    // wait for its own thread.
    for (const RecentError& error : ended) {
        Log::Warning(Format("This came {0} more times, frame by frame: {1}", error.repetitions, error.message));
    }
}

// The frame counter runs on: with no records left, nothing is compared with older frames.
const ResetHook resetRecentErrors([] {
    const std::lock_guard lock(Recent().mutex);
    Recent().errors.clear();
});

} // namespace

bool RepeatedErrors::Contain(const LogEntry& entry) {
    const std::string key = std::string(entry.message) + "\n" + entry.trace.ToString();
    RecentErrors& recent = Recent();
    const std::lock_guard lock(recent.mutex);
    const auto [found, isNew] = recent.errors.try_emplace(key, std::string(entry.message), recent.frame);
    RecentError& error = found->second;
    // An error first seen twice in frame 10 is not repeated. In frame 11 it is, and from then on
    // each arrival counts, also within one frame.
    const bool isRepeated = error.repetitions > 0 || error.lastFrame < recent.frame;
    error.lastFrame = recent.frame;
    error.repetitions += isRepeated;
    return isRepeated;
}

void RepeatedErrors::EndFrame() {
    Report([](const RecentError& error, int frame) { return error.lastFrame < frame; });
}

void RepeatedErrors::EndRun() {
    Report([](const RecentError&, int) { return true; });
}

} // namespace tramvik
