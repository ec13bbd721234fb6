/*
 * Offers to install a downloaded update once the game reports it ready. The report does not open
 * the dialog itself but queues a delayed action, so the startup queue picks a quiet moment.
 */
#include "ui/prompts/InAppUpdateTrigger.h"

#include "core/root/BaseGame.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/update/InAppUpdate.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

void CInAppUpdateTrigger::Construct(CMenuStartupQueue& queue, CPlayerDataProgressManager& progress) {
    menuStartupQueue = queue;
    playerDataProgressManager = progress;
}

void CInAppUpdateTrigger::Initialize() {
    CInAppUpdate& update = *CBaseGame::Instance().InAppUpdate;
    if (!update.FlexibleUpdateIsReadyToInstall) {
        update.OnFlexibleUpdateReadyToInstall += Bind(this, &CInAppUpdateTrigger::OnUpdateReady);
    }
}

void CInAppUpdateTrigger::Dispose() {
    // The game may already be gone when this is disposed, and its update service with it.
    if (!CBaseGame::IsNull()) {
        CBaseGame::Instance().InAppUpdate->OnFlexibleUpdateReadyToInstall -=
            Bind(this, &CInAppUpdateTrigger::OnUpdateReady);
    }
}

void CInAppUpdateTrigger::OnUpdateReady() {
    // An update that becomes ready before the tutorial is done is not queued.
    if (playerDataProgressManager->TutorialState() >= ETutorialState::Done) {
        // Has no validity check, so it is not dropped for being unavailable but waits in the
        // queue.
        menuStartupQueue->AddDelayedAction({EStartupActionType::InstallFlexibleUpdate,
                                            Bind(this, &CInAppUpdateTrigger::OfferInstall),
                                            Bind(this, &CInAppUpdateTrigger::CanOfferInstall)});
    }
}

// Asked anew on each attempt, as the tutorial state may have changed since the action was queued.
bool CInAppUpdateTrigger::CanOfferInstall() const {
    return !playerDataProgressManager->IsInTutorial() &&
           playerDataProgressManager->TutorialState() == ETutorialState::Done;
}

void CInAppUpdateTrigger::OfferInstall() {
    CBaseGame::Instance().ErrorManager.ShowFlexibleUpdateDialog();
}

} // namespace tramvik
