#include "playerdata/minigames/StandaloneMiniGameActivityInvoker.h"

#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"

namespace tramvik {

void CStandaloneMiniGameActivityInvoker::UpdateActivity() {
    if (!isTimeLeftExpiredInvoked) {
        if (!manager->HasTimeLeft()) {
            isTimeLeftExpiredInvoked = true;
            OnTimeLeftExpired.Invoke();
        }
    } else if (!isTimeLeftAfterEndExpiredInvoked && !manager->PassAfterDayTime()) {
        isTimeLeftAfterEndExpiredInvoked = true;
        OnTimeLeftAfterEndExpired.Invoke();
    }
}

} // namespace tramvik
