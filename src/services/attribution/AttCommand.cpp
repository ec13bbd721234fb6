#include "services/attribution/AttCommand.h"

#include "services/analytics/Analytics.h"

namespace tramvik {

void CAttCommand::Run(Action<> onComplete) {
    // TODO(CMenuManagerBasic): on iOS, while the status is undetermined, open the pre-prompt first.
    onComplete();
}

void CAttCommand::ShowAtt(Action<> onComplete) {
    CATTRequest::TryShowRequest(Unowned([onComplete](CATTRequest::AuthorizationTrackingStatus status) {
        onComplete();
        CAnalytics::SendATTrackingStatus(EnumName(status));
    }));
}

} // namespace tramvik
