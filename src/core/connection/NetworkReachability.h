#pragma once

#include "engine/events/Event.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Tells whether the device is online, by fetching a page now and then.
class CNetworkReachability final : public Component {
public:
    bool Status() const { return status; }

    CEvent<bool> OnStatusChanged;

private:
    void Update() override;

    Routine Probe(std::string url);
    void SetStatus(bool online);

    bool status = true;
    float lastRequestTime = 0;
    float nextRefreshTime = 0;
    RoutineHandle probe;
};

} // namespace tramvik
