/*
 * Polls the mini-games manager and raises two one-shot events in a fixed order, the second only in
 * a later call than the first. Init must come before the first update.
 */
#include "playerdata/minigames/StandaloneMiniGameActivityInvoker.h"

#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"

namespace tramvik {

void CStandaloneMiniGameActivityInvoker::Init(CPlayerDataStandaloneMiniGamesManager& games) {
    manager = games;
}

void CStandaloneMiniGameActivityInvoker::UpdateActivity() {
    if (!isTimeLeftExpiredInvoked) {
        if (!manager->HasTimeLeft()) {
            // Set before the handlers run, so an update made from inside one can't raise this
            // event again.
            isTimeLeftExpiredInvoked = true;
            OnTimeLeftExpired.Invoke();
        }
    } else if (!isTimeLeftAfterEndExpiredInvoked && !manager->PassAfterDayTime()) {
        isTimeLeftAfterEndExpiredInvoked = true;
        OnTimeLeftAfterEndExpired.Invoke();
    }
}

} // namespace tramvik
