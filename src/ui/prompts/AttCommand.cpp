/*
 * Runs the tracking step, with an explanation before the request itself. Start-up waits for
 * `onComplete`, so each path has to lead to it.
 */
#include "ui/prompts/AttCommand.h"

#include "core/root/BaseGame.h"
#include "engine/app/Platform.h"
#include "services/analytics/Analytics.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/prompts/MenuAttPreprompt.h"

namespace tramvik {

void CAttCommand::Run(Action<> onComplete) {
    // Other devices, and players who have already answered, go on at once without a menu.
    if (!CPlatform::IsIosDevice || CATTRequest::Status() != CATTRequest::AuthorizationTrackingStatus::NOT_DETERMINED) {
        onComplete();
        return;
    }
    CBaseGame::Instance().BasicMenuManager->OpenMenu<CMenuAttPreprompt>(
        EBasicMenuId::AttPreprompt, Unowned([onComplete](CMenuAttPreprompt& menu) {
            menu.SetActionOnConfirm(Unowned([onComplete] { ShowAtt(onComplete); }));
        }));
}

void CAttCommand::ShowAtt(Action<> onComplete) {
    CATTRequest::TryShowRequest(Unowned([onComplete](CATTRequest::AuthorizationTrackingStatus status) {
        // Goes on first, so start-up does not wait for the analytics.
        onComplete();
        CAnalytics::SendATTrackingStatus(EnumName(status));
    }));
}

} // namespace tramvik
