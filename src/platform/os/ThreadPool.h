#pragma once

#include "platform/base/Callback.h"

#include <functional>

namespace tramvik {

/// Worker threads for whatever would stall a frame: sockets, downloads, files.
class ThreadPool {
public:
    /// Runs `work` on a worker; an exception from it is logged. `work` must not touch the scene or follow a `Ref`.
    /// Afterwards `onDone` is posted to the main thread. Callable from any thread.
    static void Run(std::function<void()> work, Action<> onDone = {});

    /// True while work is queued or running. A stepped clock waits on this, so that no request times out.
    static bool IsBusy();
    /// Blocks until no work is left; false when `seconds` passed first.
    static bool WaitUntilIdle(double seconds = 60);

    /// For a run that must be repeatable. In lockstep, work begins only when somebody waits for it, so that no frame
    /// races it, and its `onDone`s come in the order of the `Run`s. Threads outside the pool should do likewise.
    static void SetLockstep(bool isOn);
    static bool IsInLockstep();
};

} // namespace tramvik
