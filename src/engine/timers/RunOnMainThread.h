#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Component.h"

#include <mutex>
#include <vector>

namespace tramvik {

/// Runs callbacks handed in from any thread during its next update, in the order in which they came.
class CRunOnMainThread final : public Component {
public:
    /// Dropped without notice once the component has been destroyed. Bind the callback on the main thread.
    void AddAction(Action<> action);

private:
    void Update() override;
    void OnDestroy() override;

    std::mutex lockObject;
    std::vector<Action<>> actionsToExecute;
    bool closed = false;
    std::vector<Action<>> tempActions;
};

} // namespace tramvik
