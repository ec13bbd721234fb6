#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Color.h"
#include "platform/base/DateTime.h"
#include "platform/base/Enum.h"

#include <optional>
#include <string>
#include <string_view>

namespace tramvik {

/// The installer name of an app that came from the store.
constexpr std::string_view StoreInstallerName = "org.tramvik.appshop";

TRAMVIK_ENUM(EInstallMode, int, Unknown = 0, Store = 1, DeveloperBuild = 2)
TRAMVIK_ENUM(ESleepTimeout, int, NeverSleep = -1, SystemSetting = -2)

/// What a phone can tell beyond `Device`.
class IDeviceFacts {
public:
    virtual ~IDeviceFacts() = default;

    virtual std::string InstallerName() const = 0;
    virtual EInstallMode InstallMode() const = 0;
    /// 0 when it cannot be read.
    virtual int ApiLevel() const = 0;
    /// Both from 0 to 1.
    virtual float ScreenBrightness() const = 0;
    virtual float SystemVolume() const = 0;
    virtual void SetSleepTimeout(ESleepTimeout timeout) = 0;
    /// Answers with the id and whether tracking is enabled.
    virtual void RequestAdvertisingId(Action<const std::string&, bool> onDone) = 0;
};

TRAMVIK_ENUM(ENotificationPermission, int, NotRequested = 0, Allowed = 1, Denied = 2, RequestPending = 3)

/// A category of notifications that the player can manage in the system's settings. Its importance is the default.
struct SNotificationChannel {
    std::string Id;
    std::string Name;
    std::string Description;
    bool CanShowBadge = false;
    bool EnableVibration = false;
    bool EnableLights = false;
    bool CanBypassDnd = false;
};

/// A notification as the operating system takes it.
struct SSystemNotification {
    int Id = 0;
    std::string Title;
    std::string Text;
    std::string SmallIcon;
    std::string LargeIcon;
    Color Tint;
    DateTime FireTime; ///< On the device's clock face.
};

/// The operating system's local notifications.
class INotificationService {
public:
    virtual ~INotificationService() = default;

    virtual void RegisterChannel(const SNotificationChannel& channel) = 0;
    virtual ENotificationPermission Permission() const = 0;
    /// `Permission` is `RequestPending` until the player has answered.
    virtual void RequestPermission() = 0;
    virtual void Send(const SSystemNotification& notification, const std::string& channelId) = 0;
    virtual void Cancel(int id) = 0;
    virtual void CancelAll() = 0;
    /// The id of the notification through which the app was opened.
    virtual std::optional<int> OpenedThrough() const = 0;
};

} // namespace tramvik
