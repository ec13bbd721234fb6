#include "ui/dialogs/NewUpdateMenu.h"

#include "art/kit/Faces.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/os/UrlOpener.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "services/analytics/Analytics.h"
#include "services/outside/ServiceSettings.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

void CNewUpdateMenu::SetUpdateStatus(std::int64_t serverStartTime, std::int64_t serverCurrentTime) {
    serverReadyTime = static_cast<double>(serverStartTime + MinElapsedTimeMinutes * 60);
    currentServerTime = static_cast<double>(serverCurrentTime);
}

void CNewUpdateMenu::SetGameFocus(bool focused) {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    if (!focused) {
        lastSeenServerTime = lastSeenServerTime.value_or(now);
    } else if (const auto lostAt = std::exchange(lastSeenServerTime, std::nullopt)) {
        currentServerTime += static_cast<double>(now - *lostAt);
    }
}

void CNewUpdateMenu::MenuOpenStart() {
    if (std::exchange(canSendAnalytics, false)) {
        CAnalytics::AppUpdateRequest();
    }
    Repaint();
    CMenuTramvikBase::MenuOpenStart();
}

void CNewUpdateMenu::Update() {
    if (!lastSeenServerTime) {
        Repaint();
        currentServerTime += Time::Delta();
    }
}

void CNewUpdateMenu::Repaint() {
    const bool isAvailable = IsServerAvailable();
    const SKalvexTimeSpan timeLeft(static_cast<std::int64_t>(serverReadyTime - currentServerTime));
    updateStatusText->SetText(
        Tr(isAvailable ? "NewUpdate.UpdateStatus.Available" : "NewUpdate.UpdateStatus.InProgress"));
    auto& face = updateButton->Get<kit::ButtonFace>();
    face.SetRole(isAvailable ? kit::Role::Confirm : kit::Role::Unavailable);
    face.SetCaption(isAvailable ? Tr("Generic.Update") : timeLeft.GetTime());
}

void CNewUpdateMenu::OnUpdateClicked() {
    if (IsServerAvailable()) {
        UrlOpener::Open(CServiceSettings::Instance().StorePageUrl);
    } else {
        CUiSimpleTooltip::Shared().ShowLocalized("NewUpdate.UpdateButton.InProgress");
    }
}

} // namespace tramvik
