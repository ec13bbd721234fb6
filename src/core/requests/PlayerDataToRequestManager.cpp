/*
 * Works through the hits the server asked for, from the front: a claim of queued rewards is
 * removed and announced through OnRewardsWaiting, while the first hit of another kind is logged as
 * an error and ends the pass.
 */
#include "core/requests/PlayerDataToRequestManager.h"

#include "engine/logging/Debug.h"
#include "protocol/ids/Hit.h"

namespace tramvik {

void CPlayerDataToRequestManager::SyncData(const std::vector<EHit>& hits) {
    hitsToRequest = hits;
    ProcessNext();
}

void CPlayerDataToRequestManager::ProcessNext() {
    if (requestIsRunning || hitsToRequest.empty()) {
        return;
    }
    if (hitsToRequest.front() == EHit::ClaimQueuedRewardRequest) {
        hitsToRequest.erase(hitsToRequest.begin());
        OnRewardsWaiting.Invoke();
        ProcessNext();
        return;
    }
    requestIsRunning = true;
    CDebug::LogError(
        Format("The server asks for {0}, which this client cannot send; it is ignored", hitsToRequest.front()));
}

} // namespace tramvik
