#pragma once

#include "engine/utils/NonAllocArray.h"
#include "platform/base/Callback.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Names one timer, and is never reused. The default names none.
enum class TimerId : std::uint64_t { None };

/// Calls callbacks after a delay. It takes frame time only while timers are pending.
class CTimer final : public Component {
public:
    /// Without `useTimescale`, the delay is in real seconds. Never fires before the next pass, even with a delay of 0.
    TimerId AddTimer(Action<> action, float delay, bool useTimescale = true);
    void StopTimer(TimerId id);
    /// 0 for a timer that is not pending.
    float GetRemainingTime(TimerId id) const;
    void Clear();
    bool IsRunning() const { return !actions.empty(); }

private:
    struct SQueuedAction {
        double Remaining() const;

        Action<> action;
        double executionTime = 0;
        bool useTimescale = true;
    };

    void Awake() override;
    void Update() override;

    OrderedMap<TimerId, SQueuedAction> actions;
    CNonAllocArray<TimerId> actionsToExecute{10};
};

} // namespace tramvik
