#include "core/requests/PlayerDataToRequestManager.h"

#include "engine/logging/Debug.h"

namespace tramvik {

void CPlayerDataToRequestManager::SyncData(const std::vector<EHit>& hits) {
    hitsToRequest = hits;
    ProcessNext();
}

void CPlayerDataToRequestManager::ProcessNext() {
    if (requestIsRunning || hitsToRequest.empty()) {
        return;
    }
    requestIsRunning = true;
    CDebug::LogError(Format("Nemim naložit s hitem {0}", hitsToRequest.front()));
}

} // namespace tramvik
