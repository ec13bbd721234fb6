#include "platform/os/Files.h"
#include "protocol/account/AccountHits.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/account/DevelopmentHits.h"
#include "protocol/values/ServerData.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

EErrorState Ask(WireClient& client) {
    return client.Try(CHitAcceptPrivacyConsentRequest())->Error;
}

TEST(SandboxAccounts, OnlyALiveTokenOfTheLatestConnectIsServed) {
    SandboxRig rig;
    rig.client.Connect();
    const std::string earlier = rig.client.token;
    rig.client.Connect();
    const std::string latest = rig.client.token;

    for (const std::string& token : {earlier, std::string("made up"), std::string()}) {
        rig.client.token = token;
        EXPECT_EQ(Ask(rig.client), EErrorState::InvalidCommunicationToken) << token;
    }
    rig.client.token = latest;
    rig.server.Clock().Advance(30 * 60);
    EXPECT_EQ(Ask(rig.client), EErrorState::InvalidCommunicationToken);
    rig.client.Wait(0);
    EXPECT_EQ(Ask(rig.client), EErrorState::Ok);
}

TEST(SandboxAccounts, ARequestFromThePastOrTheFutureIsRefused) {
    SandboxRig rig;
    rig.client.Connect();
    for (const auto [error, answer] :
         {std::pair(41, EErrorState::InvalidTimeValidation), std::pair(-41, EErrorState::InvalidTimeValidation),
          std::pair(40, EErrorState::Ok)}) {
        rig.client.clockError = error;
        EXPECT_EQ(Ask(rig.client), answer) << error;
    }
}

TEST(SandboxAccounts, APlayerIsFoundByDeviceOrByAuthTokenAfterARestart) {
    const TemporaryFolder folder;
    std::string id;
    std::optional<std::string> authToken;
    {
        CSandbox server({.dataFolder = folder.Path()});
        WireClient client(server);
        id = client.Connect().Profile.PlayerId;
        authToken = client.authToken;
    }
    CSandbox server({.dataFolder = folder.Path()});
    WireClient moved(server);
    moved.connection.DeviceId = "another";
    moved.authToken = authToken;
    EXPECT_EQ(moved.Connect().Profile.PlayerId, id);
    moved.authToken = "made up";
    EXPECT_EQ(moved.Connect().Profile.PlayerId, id) << "the token had made the new device known";
    moved.connection.DeviceId = "a third";
    moved.authToken = "made up";
    EXPECT_NE(moved.Connect().Profile.PlayerId, id);
    EXPECT_EQ(WireClient(server).Connect().Profile.PlayerId, id);
}

TEST(SandboxAccounts, ABannedPlayerIsToldSo) {
    SandboxRig rig;
    rig.client.Connect();
    rig.server.Arrange([](SPlayer& player) { player.account.banned = true; });
    EXPECT_TRUE(std::dynamic_pointer_cast<CHitBanResponse>(rig.client.Try(CHitAcceptPrivacyConsentRequest())));
    EXPECT_TRUE(std::dynamic_pointer_cast<CHitBanResponse>(rig.client.TryConnect()));
}

TEST(SandboxAccounts, ADeletedAccountCanBeRestoredForTwoWeeksAndADay) {
    constexpr std::int64_t Day = CServerData::SecondsPerDay;
    SandboxRig rig;
    const std::string id = rig.client.Connect().Profile.PlayerId;
    const std::int64_t start = rig.client.Now();
    const auto daysLeftOn = [&](int day) {
        rig.server.Clock().Set(start + day * Day);
        return dynamic_cast<CHitConnectResponse&>(*rig.client.TryConnect()).TimeToDeleteAccount / Day;
    };
    rig.client.Send(CHitDeleteAccountRequest());
    // The clock may be wrong for a start.
    for (const auto& [day, left] : {std::pair(13, 1), {400, 1}, {20, 1}, {2, 12}, {14, 1}}) {
        EXPECT_EQ(daysLeftOn(day), left) << day;
    }
    rig.client.cancelDeletion = true;
    EXPECT_EQ(rig.client.Connect().Profile.PlayerId, id);

    rig.client.cancelDeletion = false;
    rig.client.Send(CHitDeleteAccountRequest());
    EXPECT_EQ(daysLeftOn(30), 1);
    rig.server.Clock().Advance(Day);
    EXPECT_NE(rig.client.Connect().Profile.PlayerId, id);
}

TEST(SandboxAccounts, ASignInCarriesThePlayerToAnotherDevice) {
    SandboxRig rig;
    CServiceAuth auth{.LoginService = ELoginService::GooglePlay};
    auth.GoogleData = CGoogleLoginData{.Token = "signed in"};
    const std::string id = rig.client.Connect().Profile.PlayerId;
    rig.client.Send(CHitServiceMigrationRequest("device", false, auth));

    WireClient other(rig.server);
    other.connection.DeviceId = "another";
    EXPECT_NE(other.Connect().Profile.PlayerId, id);
    other.authToken = other.Send(CHitServiceMigrationRequest("another", true, auth)).Services->AuthToken;
    EXPECT_EQ(other.Connect().Profile.PlayerId, id);
}

TEST(SandboxAccounts, APrivateServerKnowsItsPlayerWithoutALogin) {
    constexpr std::int64_t Day = CServerData::SecondsPerDay;
    const TemporaryFolder folder;
    CSandbox server({.dataFolder = folder.Path(), .isPrivate = true});
    CServiceAuth auth{.LoginService = ELoginService::GooglePlay};
    auth.GoogleData = CGoogleLoginData{.Token = "signed in"};
    WireClient first(server);
    const std::string linked = first.Connect().Profile.PlayerId;
    first.Send(CHitServiceMigrationRequest("device", false, auth));

    const auto connectWithoutLogins = [&] {
        WireClient client(server);
        client.connection.DeviceId = CServerData::GetUid();
        return client.Connect().Profile.PlayerId;
    };
    EXPECT_EQ(connectWithoutLogins(), linked);

    // A deletion that is due leaves nobody to come back to.
    first.Connect();
    first.Send(CHitDeleteAccountRequest());
    server.Clock().Advance(14 * Day);
    first.TryConnect();
    server.Clock().Advance(Day);
    const std::string next = connectWithoutLogins();
    EXPECT_NE(next, linked);
    EXPECT_EQ(connectWithoutLogins(), next);
}

TEST(SandboxAccounts, ANewDayIsCountedInTheTimeZoneOfItsFirstConnect) {
    SandboxRig rig;
    const auto connectFrom = [&rig](int hours) {
        rig.client.connection.ClientTimeZoneOffset = hours * 3600;
        return rig.client.Connect();
    };
    const std::int64_t firstEnd = connectFrom(1).DayRefreshTime;
    EXPECT_EQ(connectFrom(-8).Profile.TimeZoneOffset, 3600);

    // Three in the afternoon of the same day, which goes on until midnight there.
    rig.server.Clock().Set(firstEnd);
    EXPECT_EQ(connectFrom(-8).DayRefreshTime, firstEnd + 9 * 3600);

    int newDays = 0;
    for (int hour = 0; hour < 10 * 24; ++hour) {
        rig.server.Clock().Advance(3600);
        rig.server.Arrange([](SPlayer& player) { player.contracts.casualToday = 1; });
        connectFrom(hour % 2 == 0 ? -11 : 14);
        newDays += rig.server.Player().contracts.casualToday == 0;
    }
    EXPECT_LE(newDays, 11);
}

TEST(SandboxAccounts, MovingNeitherRepeatsNorSkipsAnEvent) {
    const auto eventsOf = [](std::vector<int> hours) {
        SandboxRig rig;
        rig.client.connection.ClientTimeZoneOffset = hours[0] * 3600;
        rig.client.Connect(ELikeABossPreset::PlayerLevel50);
        std::vector<std::string> begun;
        for (int turn = 0; turn < 36; ++turn) {
            rig.client.connection.ClientTimeZoneOffset = hours[turn / 2 % hours.size()] * 3600;
            rig.server.Clock().Advance(23 * 3600);
            rig.client.Connect();
            rig.server.Arrange([&begun](SPlayer& player) {
                constexpr int Seen = -7;
                CWeekendMiniEventDto& weekend = player.state.WeekendMiniEvent;
                if (weekend.EventId != EWeekendEventId::None &&
                    std::exchange(weekend.LeaderboardPointsPerXp, Seen) != Seen) {
                    begun.emplace_back(EnumName(weekend.EventId));
                }
                const CPlayerDataLiveEventsDto& event = player.state.LiveEvents;
                if (event.LiveEventId != ELiveEvent::None &&
                    std::exchange(event.TransportPassData->Price->AnalyticsIs, "seen") != "seen") {
                    begun.emplace_back(EnumName(event.LiveEventId));
                }
            });
        }
        return begun;
    };
    const std::vector<std::string> begun = eventsOf({0});
    EXPECT_GT(begun.size(), 5u);
    EXPECT_EQ(eventsOf({9, -8}), begun);
}

TEST(SandboxAccounts, CheatsNeedDevelopmentMode) {
    const TemporaryFolder folder;
    CSandbox server({.dataFolder = folder.Path()});
    WireClient client(server);
    const std::string id = client.Connect().Profile.PlayerId;
    EXPECT_NE(client.Try(CHitFakeAddXpRequest(10))->Error, EErrorState::Ok);
    EXPECT_NE(client.Try(CHitPlayerDeleteRequest("device"))->Error, EErrorState::Ok);

    WireClient thief(server);
    thief.connection.OverrideUid = id;
    EXPECT_NE(thief.TryConnect()->Error, EErrorState::Ok);
    EXPECT_ANY_THROW(WireClient(server).Connect(ELikeABossPreset::PlayerLevel19));
    WireClient impatient(server);
    impatient.connection.SkipTutorial = ESkipTutorial::All;
    EXPECT_NE(impatient.TryConnect()->Error, EErrorState::Ok);
}

} // namespace
} // namespace tramvik::sandbox
