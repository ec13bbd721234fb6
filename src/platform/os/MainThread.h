#pragma once

#include "platform/base/Callback.h"

namespace tramvik {

/// The way back from other threads to the one that may touch the scene.
class MainThread {
public:
    static bool IsCurrent();

    /// Runs `work` at the start of the next frame, in the order of posting, if its owner still lives. Callable from
    /// any thread; but `Bind` an owner on the main thread, and hand the callback over.
    static void Post(Action<> work);

    /// Runs what has been posted so far. The frame loop calls it.
    static void RunPosted();
};

} // namespace tramvik
