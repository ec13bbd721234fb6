#pragma once

#include "platform/base/DateTime.h"

#include <atomic>
#include <condition_variable>
#include <limits>
#include <list>
#include <memory>
#include <mutex>

namespace tramvik {

struct CHitResponseBase;

/// Holds the sandbox's answers back while the game goes on, on a clock that is stepped by hand.
class SlowServer {
public:
    static constexpr float Never = std::numeric_limits<float>::infinity();

    /// How long the device's clock runs before an answer leaves. One that outlasts the client's patience is lost,
    /// though the server has done what it was asked.
    std::atomic<float> answerSeconds = 0;

    /// For the sandbox's threads, with every answer.
    void HoldBack(std::shared_ptr<CHitResponseBase>& answer);
    /// Lets go of the answers whose time has come, and tells whether others have yet to wait. Only this does so, so
    /// that none arrives in the middle of a frame.
    bool IsHolding();
    /// Lets go of every answer, and holds none until `IsHolding` is asked again: for whoever stops the clock.
    void Hurry();

private:
    /// Its thread may be slow to notice that it may go, when the clock has already been set back for the next run.
    struct SHeldAnswer {
        TimeSpan due;
        bool isLost = false;
        bool isReleased = false;
    };

    std::mutex mutex;
    std::condition_variable released;
    std::list<SHeldAnswer> held;
    bool isHurrying = false;
};

} // namespace tramvik
