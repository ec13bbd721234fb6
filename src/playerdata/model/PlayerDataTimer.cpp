/*
 * Puts the shared component and the engine timer it forwards to on one object; Build sets the
 * reference that the other methods use.
 */
#include "playerdata/model/PlayerDataTimer.h"

namespace tramvik {

CPlayerDataTimer& CPlayerDataTimer::Build(GameObject& root) {
    auto& shared = root.Add<CPlayerDataTimer>();
    shared.timer = root.Add<CTimer>();
    return shared;
}

TimerId CPlayerDataTimer::AddTimer(Action<> action, float delay, bool useTimeScale) {
    return timer->AddTimer(std::move(action), delay, useTimeScale);
}

void CPlayerDataTimer::StopTimer(TimerId id) {
    timer->StopTimer(id);
}

} // namespace tramvik
