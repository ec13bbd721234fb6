/*
 * Makes up the phone's facts, the notification permission and sign-in. Requests answer through
 * `Later`, so a call returns before its result is in. For permission and sign-in, `fails` is read
 * when the answer runs, so a switch flipped in between still counts.
 */
#include "sandbox/services/DeviceStandIns.h"

#include "engine/settings/PlayerPrefsX.h"

namespace tramvik::sandbox {

namespace {

constexpr std::string_view NotificationPermissionKey = "sandbox_notificationsAllowed";

} // namespace

EInstallMode CDeviceStandIn::InstallMode() const {
    return installerName == StoreInstallerName ? EInstallMode::Store : EInstallMode::DeveloperBuild;
}

void CDeviceStandIn::RequestAdvertisingId(Action<const std::string&, bool> onDone) {
    // All zeros is what a phone answers when its owner has opted out.
    Later([onDone] { onDone("00000000-0000-0000-0000-000000000000", false); });
}

// Only a stored true is restored as Allowed. A refusal saved by an earlier run comes back as
// NotRequested, so the game can ask again.
CNotificationsStandIn::CNotificationsStandIn()
    : permission(CPlayerPrefsX::GetBool(NotificationPermissionKey) ? ENotificationPermission::Allowed
                                                                   : ENotificationPermission::NotRequested) {}

void CNotificationsStandIn::RequestPermission() {
    permission = ENotificationPermission::RequestPending;
    Later([this] {
        permission = fails ? ENotificationPermission::Denied : ENotificationPermission::Allowed;
        CPlayerPrefsX::SetBool(NotificationPermissionKey, !fails);
    });
}

void CNotificationsStandIn::Send(const SSystemNotification& notification, const std::string& channelId) {
    // Only the channel registered last is known; a notification for another id is dropped.
    if (channelId == channel.Id) {
        scheduled.Set(notification.Id, notification);
    }
}

void CSignInStandIn::SignIn(Action<bool> onDone) {
    Later([this, onDone] {
        isSignedIn = !fails;
        onDone(isSignedIn);
    });
}

} // namespace tramvik::sandbox
