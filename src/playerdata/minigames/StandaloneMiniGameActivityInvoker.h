#pragma once

#include "engine/events/Event.h"
#include "platform/base/Ref.h"

namespace tramvik {

class CPlayerDataStandaloneMiniGamesManager;

/// Tells, once each, that the season's play has ended and that its rewards are gone. Whoever has one updates it.
class CStandaloneMiniGameActivityInvoker {
public:
    void Init(CPlayerDataStandaloneMiniGamesManager& games);
    /// At most one of the two in a frame.
    void UpdateActivity();

    CEvent<> OnTimeLeftExpired;
    CEvent<> OnTimeLeftAfterEndExpired;

private:
    Ref<CPlayerDataStandaloneMiniGamesManager> manager;
    bool isTimeLeftExpiredInvoked = false;
    bool isTimeLeftAfterEndExpiredInvoked = false;
};

} // namespace tramvik
