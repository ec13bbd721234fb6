#include "protocol/account/AccountHits.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/account/DevelopmentHits.h"
#include "support/sandbox/WireClient.h"

namespace tramvik::sandbox {
namespace {

constexpr std::int64_t Day = 24 * 3600;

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

TEST(SandboxAccounts, ADeletedAccountCanBeRestoredForTwoWeeks) {
    SandboxRig rig;
    const std::string id = rig.client.Connect().Profile.PlayerId;
    rig.client.Send(CHitDeleteAccountRequest());
    rig.server.Clock().Advance(13 * Day);
    EXPECT_EQ(dynamic_cast<CHitConnectResponse&>(*rig.client.TryConnect()).TimeToDeleteAccount, Day);

    rig.client.cancelDeletion = true;
    EXPECT_EQ(rig.client.Connect().Profile.PlayerId, id);
    rig.client.Send(CHitDeleteAccountRequest());
    rig.server.Clock().Advance(14 * Day);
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
}

} // namespace
} // namespace tramvik::sandbox
