#pragma once

#include "platform/scene/Routine.h"
#include "services/ads/AdProvider.h"

namespace tramvik {

class Component;

/// Ends a play whose provider says nothing.
class CBrokenAdHandler final : public Trackable {
public:
    CBrokenAdHandler(Component& host, Action<const SAdFinishInfo&> finishPlay);

    void OnPlayStarted();
    /// The app has come back from the ad, so its report is due.
    void OnResumed();
    void Stop();

private:
    void Await(float seconds);
    Routine WaitForReport(float seconds);

    Component& sourceComponent;
    Action<const SAdFinishInfo&> callback;
    RoutineHandle runningTimer;
};

} // namespace tramvik
