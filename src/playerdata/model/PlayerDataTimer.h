#pragma once

#include "engine/timers/Timer.h"
#include "platform/base/Callback.h"
#include "platform/base/Ref.h"
#include "platform/scene/Component.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

/// The timer that the managers of one connection share.
class CPlayerDataTimer final : public Component {
public:
    static CPlayerDataTimer& Build(GameObject& root);

    CTimer& Timer() const { return *timer; }

    TimerId AddTimer(Action<> action, float delay, bool useTimeScale);
    /// `TimerId::None` stops nothing.
    void StopTimer(TimerId id);

private:
    Ref<CTimer> timer;
};

} // namespace tramvik
