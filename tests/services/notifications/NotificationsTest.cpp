#include "platform/base/DeviceClock.h"
#include "platform/os/Files.h"
#include "services/notifications/DeviceNotificationSerializer.h"
#include "services/notifications/NotificationProviderDevice.h"
#include "services/notifications/NotificationsZT.h"
#include "support/ExpectedErrors.h"
#include "support/sandbox/ServicesTest.h"

namespace tramvik {

namespace {

class NotificationsTest : public ServicesTest {
protected:
    using Ids = std::vector<int>;

    NotificationsTest() {
        services->notifications->permission = ENotificationPermission::Allowed;
        Launch();
    }

    void Launch() { provider.emplace(1.0f, 0.0f, 0.0f, 1.0f); }
    void Set(int id, int seconds) { provider->SetNotification({id, "Title", "Body", "small", "large"}, seconds); }

    Ids ScheduledOnLeaving() {
        provider->OnAppFocusChanged(false);
        Ids ids;
        for (const auto& [id, notification] : services->notifications->scheduled) {
            ids.push_back(id);
        }
        return ids;
    }

    std::optional<CNotificationProviderDevice> provider;
};

} // namespace

TEST_F(NotificationsTest, TheSystemHasThemOnlyWhileTheAppIsInTheBackground) {
    Set(1, 300);
    Set(2, 10);
    Set(3, 20);
    Set(4, 5);
    Set(4, 300);
    Set(5, 100);
    provider->CancelNotificationWithId(5);
    EXPECT_TRUE(services->notifications->scheduled.empty());

    DeviceClock::Advance(20);
    EXPECT_EQ(ScheduledOnLeaving(), (Ids{3, 1, 4}));
    EXPECT_EQ(services->notifications->scheduled.At(1).FireTime, DeviceClock::LocalNow().AddSeconds(280));

    provider->OnAppFocusChanged(true);
    EXPECT_TRUE(services->notifications->scheduled.empty());
}

TEST_F(NotificationsTest, TheyAreSavedEvenWithoutPermission) {
    services->notifications->permission = ENotificationPermission::NotRequested;
    Set(7, 60);
    EXPECT_EQ(ScheduledOnLeaving(), Ids());
    EXPECT_EQ(
        Files::Read(CDeviceNotificationSerializer::FilePath()),
        R"({"notifications":[{"Id":7,"Title":"Title","Body":"Body","SmallIconName":"small","LargeIconName":"large","TriggerEpochTime":1748736060}]})");

    Launch();
    Spawn<RoutineHost>().StartRoutine(provider->RequestPermission());
    Settle();
    EXPECT_EQ(ScheduledOnLeaving(), Ids{7});
}

TEST_F(NotificationsTest, ADamagedScheduleGivesAnEmptyOne) {
    Files::Write(CDeviceNotificationSerializer::FilePath(), "null");
    Launch();

    const ExpectedErrors expected{""};
    for (const char* damaged : {"{}", R"({"notifications":[{"Id")"}) {
        Files::Write(CDeviceNotificationSerializer::FilePath(), damaged);
        Launch();
        EXPECT_EQ(ScheduledOnLeaving(), Ids());
    }
    EXPECT_EQ(expected.Count(), 2);
}

TEST(NotificationIds, RangesMapToTheirType) {
    using enum ENotificationType;
    const std::pair<int, ENotificationType> cases[] = {{2, TwoDayRemind},  {14, None},   {1999, DispatcherIds},
                                                       {2005, FactoryIds}, {2100, None}, {100002, HyperloopArrived}};
    for (const auto& [id, type] : cases) {
        EXPECT_EQ(CNotificationsZT::GetNotificationEnum(id), type) << id;
    }
}

} // namespace tramvik
