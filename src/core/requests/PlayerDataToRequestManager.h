#pragma once

#include "platform/base/Trackable.h"

#include <vector>

namespace tramvik {

enum class EHit : int;

/// Takes the requests that the server asks the client to send. This client knows how to send none of them.
class CPlayerDataToRequestManager final : public Trackable {
public:
    void SyncData(const std::vector<EHit>& hits);

private:
    void ProcessNext();

    std::vector<EHit> hitsToRequest;
    bool requestIsRunning = false;
};

} // namespace tramvik
