#pragma once

#include "platform/scene/Routine.h"
#include "services/ads/AdProvider.h"

namespace tramvik {

class Component;

/// Ends a play whose provider says nothing after the app has come back from the ad.
class CBrokenAdHandler final : public Trackable {
public:
    CBrokenAdHandler(Component& host, Action<const SAdFinishInfo&> finishPlay);

    void Start();
    void Stop();

private:
    Routine WaitForReport();

    Component& sourceComponent;
    Action<const SAdFinishInfo&> callback;
    RoutineHandle runningTimer;
};

} // namespace tramvik
