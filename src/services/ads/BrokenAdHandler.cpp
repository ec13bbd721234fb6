/*
 * Ends a play with NoCallbackFired when its timer runs out: 180 seconds from the start, or 2 from
 * a resume.
 */
#include "services/ads/BrokenAdHandler.h"

#include "platform/scene/Component.h"

namespace tramvik {

CBrokenAdHandler::CBrokenAdHandler(Component& host, Action<const SAdFinishInfo&> finishPlay)
    : sourceComponent(host), callback(std::move(finishPlay)) {}

void CBrokenAdHandler::OnPlayStarted() {
    constexpr float LongestPlay = 180;
    Await(LongestPlay);
}

void CBrokenAdHandler::OnResumed() {
    constexpr float PatienceSeconds = 2;
    Await(PatienceSeconds);
}

void CBrokenAdHandler::Await(float seconds) {
    // The older timer must go, or the 180-second wait would outlive the shorter one.
    Stop();
    runningTimer = sourceComponent.StartRoutine(WaitForReport(seconds));
}

void CBrokenAdHandler::Stop() {
    runningTimer.Stop();
}

Routine CBrokenAdHandler::WaitForReport(float seconds) {
    // Real seconds, because the game's time scale is 0 while an ad is open.
    co_await WaitRealSeconds(seconds);
    callback({EAdPlayResult::NoCallbackFired});
}

} // namespace tramvik
