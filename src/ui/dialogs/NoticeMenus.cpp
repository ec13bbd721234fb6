#include "ui/dialogs/NoticeMenus.h"

#include "core/root/BaseGameShortcut.h"
#include "platform/os/UrlOpener.h"
#include "platform/text/Label.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

void CMenuComingSoon::MenuOpenStart() {
    contentText->SetText(CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::ComingSoon)->StringValue);
    CMenuTramvikBase::MenuOpenStart();
}

void CMenuComingSoon::OpenCommunityPage() {
    UrlOpener::Open(CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::FacebookURL)->StringValue);
}

} // namespace tramvik
