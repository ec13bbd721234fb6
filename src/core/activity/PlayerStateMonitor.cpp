/*
 * Combines three live states into one answer, so Construct must have supplied all three sources
 * before the first query.
 */
#include "core/activity/PlayerStateMonitor.h"

#include "core/camera/CameraEffectController.h"
#include "platform/scene/Time.h"
#include "services/ads/AdsManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"

namespace tramvik {

void CPlayerStateMonitor::Construct(CAdsManagerFacade& ads, CCameraEffectController& cameraEffects, CMainMenu& menu) {
    adsManager = ads;
    cameraEffectController = cameraEffects;
    mainMenu = menu;
}

bool CPlayerStateMonitor::IsPlayerFree() const {
    // The finish time lies in the future while an ad is showing, so no separate flag is needed.
    const bool isAdShowing = adsManager->LastAdFinishTime() > Time::Unscaled();
    return !isAdShowing && !cameraEffectController->IsActive() && !mainMenu->InputBlocker->InputIsLocked();
}

} // namespace tramvik
