#pragma once

#include <functional>
#include <mutex>
#include <vector>

namespace tramvik {

/// Actions from any thread that wait until their owner, on the main thread, chooses to run them.
class CMainThreadActions {
public:
    void AddAction(std::function<void()> action);
    /// An action that throws is logged. One that is added meanwhile waits for the next run.
    void Run();

private:
    std::mutex lockObject;
    std::vector<std::function<void()>> actionsToExecute;
};

} // namespace tramvik
