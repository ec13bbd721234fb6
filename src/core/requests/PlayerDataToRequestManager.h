#pragma once

#include "engine/events/Event.h"
#include "platform/base/Trackable.h"

#include <vector>

namespace tramvik {

enum class EHit : int;

/// Takes the requests that the server asks the client to send.
class CPlayerDataToRequestManager final : public Trackable {
public:
    void SyncData(const std::vector<EHit>& hits);

    /// The server holds rewards that it could not tell of otherwise.
    CEvent<> OnRewardsWaiting;

private:
    void ProcessNext();

    std::vector<EHit> hitsToRequest;
    bool requestIsRunning = false;
};

} // namespace tramvik
