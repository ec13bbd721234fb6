/*
 * Builds the game's own notifications on top of the provider hub: it translates the texts, works
 * out a delay in seconds and passes the result to CNotificationProviderDevice. The setters end in
 * SetNotificationDevice, which does nothing while the notification setting is off. User info from
 * the server sets off the season, live event and weekend notices. A launch through a notification
 * is reported to analytics from the constructor.
 */
#include "services/notifications/NotificationsZT.h"

#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Tr.h"
#include "protocol/state/TransportUserInfoDto.h"
#include "services/analytics/Analytics.h"
#include "services/notifications/NotificationProviderDevice.h"
#include "services/outside/DeviceServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

namespace {

// Delays are in seconds, so a day is 24 * 3600 = 86400.
constexpr int NotificationHour = 3600;
constexpr int NotificationDay = 24 * NotificationHour;
// Puts the new season notice ten minutes after the old season's end.
constexpr int NewSeasonDelay = 600;
// Size of the id block that starts at FactoryIds.
constexpr int FactoryIdCount = 100;

bool AreNotificationsOn() {
    return CBaseGameShortcut::SettingsNotifications().NotificationsEnabled();
}

} // namespace

CNotificationsZT::CNotificationsZT(const Providers& providers) : CNotifications(providers) {
    // Subscribed through Bind, as the handler needs this object.
    CServerHits::Current().OnUserInfoReceived += Bind(this, &CNotificationsZT::ServerHitsOnUserInfoReceived);
    HandleAppOpenedThruNotification();
}

void CNotificationsZT::HandleAppOpenedThruNotification() {
    // Empty when the app was not opened through a notification, and then nothing is sent.
    if (const std::optional<int> id = Outside().notifications->OpenedThrough()) {
        CAnalytics::OpenThruNotification(EnumName(GetNotificationEnum(*id)));
    }
}

// Runs on each user info received, so the notices are worked out again from the latest server
// times.
void CNotificationsZT::ServerHitsOnUserInfoReceived(const CTransportUserInfoDto& userInfo) {
    SetTransportPassNewSeasonNotification(userInfo.TransportPass.SeasonEndTime);
    RefreshWeekendLeaderboardNotification(userInfo);
    if (const auto& next = userInfo.LiveEvents.NextLiveEvent) {
        SetEventNotification(next->EventId, next->StartTime, next->EndTime, CBaseGameShortcut::EpochTime());
    }
}

void CNotificationsZT::SetNotificationDevice(int triggerInSeconds, std::string title, std::string body,
                                             SNotificationId id, ENotificationIcon icon) {
    // The setting is read when a notification is set, not when it fires; turning it off does not
    // by itself withdraw what is already pending.
    if (AreNotificationsOn()) {
        // The braces fill CNotificationDataDevice by position, so they depend on the order of its
        // fields. The hub must hold a CNotificationProviderDevice, or it logs an error.
        SetNotification<CNotificationProviderDevice>(
            {id.value, std::move(title), std::move(body), "icon_small", GetImageName(icon)}, triggerInSeconds);
    }
}

void CNotificationsZT::SetNotificationDeviceLocalized(int triggerInSeconds, std::string_view titleKey,
                                                      std::string_view bodyKey, SNotificationId id,
                                                      ENotificationIcon icon) {
    // Checked here as well, which spares the translations while notifications are off.
    if (AreNotificationsOn()) {
        SetNotificationDevice(triggerInSeconds, Tr(titleKey), Tr(bodyKey), id, icon);
    }
}

void CNotificationsZT::CancelDynamicNotificationDevice(SNotificationId id) {
    // Does not look at the setting, so a notification can be cancelled while notifications are
    // off.
    CancelDeviceNotification<CNotificationProviderDevice>(id.value);
}

// Sets reminders counted from the moment of the call: 172800, 345600 and 691200 s ahead. Each has
// its own id, so they can be pending side by side.
void CNotificationsZT::SetSaviorNotification() {
    SetNotificationDeviceLocalized(2 * NotificationDay, "Notification.TwoDayRemind.Title",
                                   "Notification.TwoDayRemind.Content", ENotificationType::TwoDayRemind);
    SetNotificationDeviceLocalized(4 * NotificationDay, "Notification.FourDaysRemind.Title",
                                   "Notification.FourDaysRemind.Content", ENotificationType::FourDaysRemind);
    SetNotificationDeviceLocalized(8 * NotificationDay, "Notification.EightDaysRemind.Title",
                                   "Notification.EightDaysRemind.Content", ENotificationType::EightDaysRemind);
}

void CNotificationsZT::ResetNotifications() {
    // Has to come first, since it would also clear the reminders set below. Clearing and setting
    // them again restarts their count from now.
    CancelAllNotifications();
    SetSaviorNotification();
}

void CNotificationsZT::RefreshHyperloopNotifications(int arrivalInSeconds, int leaveInSeconds) {
    // Both old notices go before the new times are looked at, so a time of zero or less leaves no
    // outdated notice behind.
    CancelDynamicNotificationDevice(ENotificationType::HyperloopLeave);
    CancelDynamicNotificationDevice(ENotificationType::HyperloopArrived);
    if (arrivalInSeconds > 0) {
        SetNotificationDeviceLocalized(arrivalInSeconds, "Notification.Hyperloop.Arrive.Title",
                                       "Notification.Hyperloop.Arrive.Content", ENotificationType::HyperloopArrived);
    }
    if (leaveInSeconds > 0) {
        SetNotificationDeviceLocalized(leaveInSeconds - NotificationHour, "Notification.Hyperloop.Leave.Title",
                                       "Notification.Hyperloop.Leave.Content", ENotificationType::HyperloopLeave);
    }
}

void CNotificationsZT::SetWelcomeRewardNotification2(int triggerInSeconds) {
    SetNotificationDeviceLocalized(triggerInSeconds, "Notification.WelcomeRewards.Title",
                                   "Notification.WelcomeRewards.Content", ENotificationType::WelcomeRewards,
                                   ENotificationIcon::Gift);
}

void CNotificationsZT::SetStandaloneMiniGameCurrencyFull(int triggerInSeconds) {
    SetNotificationDeviceLocalized(triggerInSeconds, "Notification.StandaloneMiniGame.PatiencePoints.Title",
                                   "Notification.StandaloneMiniGame.PatiencePoints.Full",
                                   ENotificationType::StandaloneMiniGamePatiencePointsFull);
}

void CNotificationsZT::SetTransportPassNewSeasonNotification(std::int64_t seasonEndTime) {
    // With a season end of 10000 and a current time of 4000, the delay is 6000 + 600 = 6600 s.
    const int delay = static_cast<int>(seasonEndTime - CBaseGameShortcut::EpochTime() + NewSeasonDelay);
    SetNotificationDeviceLocalized(delay, "Notification.TransportPassNewSeason.Title",
                                   "Notification.TransportPassNewSeason.Content",
                                   ENotificationType::TransportPassNewSeason);
}

void CNotificationsZT::SetEventNotification(ELiveEvent liveEvent, std::int64_t startTime, std::int64_t endTime,
                                            std::int64_t clientTime) {
    if (liveEvent == ELiveEvent::None) {
        return;
    }
    // The translation key uses the event's number, so the event with value 3 needs the key
    // "LiveEvent.3.Name".
    const std::string name = Tr(Format("LiveEvent.{0}.Name", ToUnderlying(liveEvent)));
    // An event that has already started gets no start notice, but can still get the one about its
    // end.
    if (const int delay = static_cast<int>(startTime - clientTime); delay > 0) {
        SetNotificationDevice(delay, Tr("Notification.EventStart.Title", name), Tr("Notification.EventStart.Content"),
                              ENotificationType::EventPassStart);
    }
    // Warns one day before the end: with 100000 s left the delay is 13600 s, and with a day or
    // less left there is no notice.
    if (const int delay = static_cast<int>(endTime - clientTime - NotificationDay); delay > 0) {
        SetNotificationDevice(delay, Tr("Notification.EventEnd.Title", name), Tr("Notification.EventEnd.Content"),
                              ENotificationType::EventPassEnd);
    }
}

void CNotificationsZT::RefreshWeekendLeaderboardNotification(const CTransportUserInfoDto& userInfo) {
    const auto& weekend = userInfo.WeekendMiniEvent;
    // Without a weekend event there is neither a name to translate nor an end to announce.
    if (weekend.EventId == EWeekendEventId::None) {
        return;
    }
    const std::string name = Tr(Format("EWeekendEventId.{0}.Name", ToUnderlying(weekend.EventId)));
    // Due at the event's end itself, without the day's lead that live events get.
    SetNotificationDevice(static_cast<int>(weekend.EndTime - CBaseGameShortcut::EpochTime()),
                          Tr("Notification.WeekendEventEnded.Title", name), "", ENotificationType::WeekendEventEnded);
}

std::string CNotificationsZT::GetImageName(ENotificationIcon icon) {
    // Gift has its own picture; other icons share the default one.
    return icon == ENotificationIcon::Gift ? "notification_icon_gift" : "notification_icon";
}

// Maps a raw id back to a type that has a name. Dispatcher and factory notices use ranges of ids,
// so each range is folded into its first enumerator and analytics sees one name per range.
ENotificationType CNotificationsZT::GetNotificationEnum(int notificationId) {
    constexpr int FirstDispatcher = ToUnderlying(ENotificationType::DispatcherIds);
    constexpr int FirstFactory = ToUnderlying(ENotificationType::FactoryIds);
    // The dispatcher range runs up to the first factory id, so FactoryIds must stay above
    // DispatcherIds. An enumerator placed between them would be reported as DispatcherIds.
    if (notificationId >= FirstDispatcher && notificationId < FirstFactory) {
        return ENotificationType::DispatcherIds;
    }
    // The end is exclusive: an offset of 99 from the first factory id still counts as a factory,
    // and 100 does not.
    if (notificationId >= FirstFactory && notificationId < FirstFactory + FactoryIdCount) {
        return ENotificationType::FactoryIds;
    }
    const auto type = static_cast<ENotificationType>(notificationId);
    // An id without an enumerator, such as one no longer in use, becomes None.
    return IsDefined(type) ? type : ENotificationType::None;
}

} // namespace tramvik
