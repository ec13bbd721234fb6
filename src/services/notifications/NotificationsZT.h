#pragma once

#include "platform/base/Enum.h"
#include "protocol/ids/LiveEvent.h"
#include "services/notifications/Notifications.h"

#include <string_view>

namespace tramvik {

struct CTransportUserInfoDto;

/// The notification ids. A dispatcher's or a factory's id is added to the start of its range.
TRAMVIK_ENUM(ENotificationType, int,
    None = 0,
    Test = 1,
    TwoDayRemind = 2,
    FourDaysRemind = 3,
    EightDaysRemind = 4,
    TransportPassNewSeason = 5,
    WelcomeRewards = 6,
    LeagueEnd = 7,
    LeagueEndSoon = 8,
    EventPassStart = 9,
    EventPassEnd = 10,
    AllDispatchersCompleted = 11,
    WeekendEventEnded = 12,
    StandaloneMiniGamePatiencePointsFull = 13,
    DispatcherIds = 1000,
    FactoryIds = 2000,
    HyperloopLeave = 100001,
    HyperloopArrived = 100002)

TRAMVIK_ENUM(ENotificationIcon, int, Default = 0, Gift = 1)

/// A notification's id, given as a number or by its type.
struct SNotificationId {
    SNotificationId(int id) : value(id) {}
    SNotificationId(ENotificationType type) : value(ToUnderlying(type)) {}

    int value;
};

/// The game's notifications. Setting an id again replaces it; nothing is set while the player has switched them off.
class CNotificationsZT final : public CNotifications {
public:
    explicit CNotificationsZT(const Providers& providers);

    void SetNotificationDevice(int triggerInSeconds, std::string title, std::string body, SNotificationId id,
                               ENotificationIcon icon = ENotificationIcon::Default);
    void SetNotificationDeviceLocalized(int triggerInSeconds, std::string_view titleKey, std::string_view bodyKey,
                                        SNotificationId id, ENotificationIcon icon = ENotificationIcon::Default);
    void CancelDynamicNotificationDevice(SNotificationId id);
    bool IsAuthorized() const { return NotificationsPermitted(); }

    /// The reminders to come back after two, four and eight days.
    void SetSaviorNotification();
    void ResetNotifications();
    void RefreshHyperloopNotifications(int arrivalInSeconds, int leaveInSeconds);
    void SetWelcomeRewardNotification2(int triggerInSeconds);
    void SetStandaloneMiniGameCurrencyFull(int triggerInSeconds);
    void SetTransportPassNewSeasonNotification(std::int64_t seasonEndTime);
    void SetEventNotification(ELiveEvent liveEvent, std::int64_t startTime, std::int64_t endTime,
                              std::int64_t clientTime);
    void RefreshWeekendLeaderboardNotification(const CTransportUserInfoDto& userInfo);

    static std::string GetImageName(ENotificationIcon icon);
    static ENotificationType GetNotificationEnum(int notificationId);

private:
    void ServerHitsOnUserInfoReceived(const CTransportUserInfoDto& userInfo);
    static void HandleAppOpenedThruNotification();
};

} // namespace tramvik
