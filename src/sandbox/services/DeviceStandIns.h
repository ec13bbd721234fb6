#pragma once

#include "platform/base/OrderedMap.h"
#include "sandbox/services/StandIn.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/SignInServices.h"

namespace tramvik::sandbox {

/// A recent phone that got the game from the store, so that analytics and the social service run.
class CDeviceStandIn final : public CStandIn, public IDeviceFacts {
public:
    std::string InstallerName() const override { return installerName; }
    EInstallMode InstallMode() const override;
    int ApiLevel() const override { return apiLevel; }
    float ScreenBrightness() const override { return brightness; }
    float SystemVolume() const override { return volume; }
    void SetSleepTimeout(ESleepTimeout timeout) override { sleepTimeout = timeout; }
    void RequestAdvertisingId(Action<const std::string&, bool> onDone) override;

    std::string installerName{StoreInstallerName};
    int apiLevel = 34;
    float brightness = 1;
    float volume = 1;
    ESleepTimeout sleepTimeout = ESleepTimeout::SystemSetting;
};

/// Holds what the system would show. Permission is given when asked for, unless it `fails`, and is remembered.
class CNotificationsStandIn final : public CStandIn, public INotificationService {
public:
    CNotificationsStandIn();

    void RegisterChannel(const SNotificationChannel& given) override { channel = given; }
    ENotificationPermission Permission() const override { return permission; }
    void RequestPermission() override;
    void Send(const SSystemNotification& notification, const std::string& channelId) override;
    void Cancel(int id) override { scheduled.Remove(id); }
    void CancelAll() override { scheduled.Clear(); }
    std::optional<int> OpenedThrough() const override { return openedThrough; }

    ENotificationPermission permission;
    std::optional<int> openedThrough;
    OrderedMap<int, SSystemNotification> scheduled;

private:
    SNotificationChannel channel;
};

/// An identity provider with one account, which signs in without being asked for anything.
class CSignInStandIn final : public CStandIn, public ISignInService {
public:
    explicit CSignInStandIn(const std::string& serviceName) : accountId("sandbox." + serviceName + ".player") {}

    bool IsAuthenticated() const override { return isSignedIn; }
    std::string UserId() const override { return isSignedIn ? accountId : ""; }
    std::string DisplayName() const override { return isSignedIn ? "Sandbox Player" : ""; }
    std::string Token() const override { return isSignedIn && givesToken ? "token." + accountId : ""; }
    void SignIn(Action<bool> onDone) override;
    void SignOut() override { isSignedIn = false; }

    std::string accountId;
    bool givesToken = true;

private:
    bool isSignedIn = false;
};

} // namespace tramvik::sandbox
