#include "services/ads/BrokenAdHandler.h"

#include "platform/scene/Component.h"

namespace tramvik {

CBrokenAdHandler::CBrokenAdHandler(Component& host, Action<const SAdFinishInfo&> finishPlay)
    : sourceComponent(host), callback(std::move(finishPlay)) {}

void CBrokenAdHandler::Start() {
    Stop();
    runningTimer = sourceComponent.StartRoutine(WaitForReport());
}

void CBrokenAdHandler::Stop() {
    runningTimer.Stop();
}

Routine CBrokenAdHandler::WaitForReport() {
    constexpr float PatienceSeconds = 2;
    co_await WaitRealSeconds(PatienceSeconds);
    callback({EAdPlayResult::NoCallbackFired});
}

} // namespace tramvik
