/*
 * Reloads the game through the connection screen when the last activity or the last app focus lies
 * more than 900 seconds back. Touches, pausing and focus changes move these two times; ticks and
 * returns to the app check them. An ad, an active basic menu or the disabled state holds the check
 * back.
 */
#include "core/activity/PlayerActivityChecker.h"

#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "platform/input/Input.h"
#include "platform/scene/Time.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/crash/FirebaseCrashlytics.h"
#include "ui/managers/MenuManagerBasic.h"

namespace tramvik {

void CPlayerActivityChecker::Construct(CAdsManagerFacade& ads) {
    adsManager = ads;
}

void CPlayerActivityChecker::Tick() {
    if (!Input::Touches().empty()) {
        UpdateCurrentActivityTime();
    }
    ValidateActivity();
}

void CPlayerActivityChecker::UpdateCurrentActivityTime() {
    lastActivityTime = lastAppFocusTime = Time::Unscaled();
}

void CPlayerActivityChecker::OnAppPause(bool paused) {
    paused ? UpdateCurrentActivityTime() : ValidateActivity();
}

void CPlayerActivityChecker::OnAppFocus(bool focused) {
    // Refreshed on return too, so this call can only find the focus time too old: 1000 seconds
    // without focus reload without the dialog.
    lastActivityTime = Time::Unscaled();
    if (focused) {
        ValidateActivity();
    } else {
        lastAppFocusTime = Time::Unscaled();
    }
}

void CPlayerActivityChecker::ValidateActivity() {
    const float now = Time::Unscaled();
    // An ad that finished at 1000 holds the check back until 1900, however old the two times are.
    if (!IsEnabled() || now < adsManager->LastAdFinishTime() + MaxAllowedInactivityInSecs ||
        CBaseGame::Instance().BasicMenuManager->IsActive()) {
        return;
    }
    if (now - lastActivityTime > MaxAllowedInactivityInSecs) {
        Reload("Reload game - inactivity in bg", true);
    } else if (now - lastAppFocusTime > MaxAllowedInactivityInSecs) {
        Reload("Reload game - inactivity in fg", false);
    }
}

void CPlayerActivityChecker::Reload(const std::string& reason, bool showInactivityDialog) {
    // The scene lasts a few frames more.
    SetEnabled(false);
    CFirebaseCrashlytics::Log(reason);
    CServerHits::Current().SendBeforeExit();
    CBaseGame::Instance().SceneManager->LoadConnectionScreen(showInactivityDialog);
}

} // namespace tramvik
