#pragma once

#include "platform/base/Log.h"

namespace tramvik {

/// Keeps an error that comes again in each frame from filling the log: it is logged once, and counted when it ends.
class RepeatedErrors {
public:
    /// Whether the same error came from the same place in the frame before.
    static bool Contain(const LogEntry& entry);
    static void EndFrame();
    /// The counts of those that came until the last frame.
    static void EndRun();
};

} // namespace tramvik
