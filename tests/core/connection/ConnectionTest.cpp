/*
 * Tests the client's side of a server connection: keeping server time, collecting errors to send,
 * reading a server node, and storing auth tokens. The token functions are static and work on saved
 * preferences and the CConfigServer singleton, so the order of calls within a test matters. The
 * clock test freezes the device clock and moves it by hand.
 */
#include "core/auth/AuthToken.h"
#include "core/connection/ConfigServer.h"
#include "core/connection/KalvexServer.h"
#include "core/requests/ServerErrorProvider.h"
#include "core/requests/ServerTime.h"
#include "engine/settings/PlayerPrefsX.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "protocol/account/ServiceAuth.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using ServerClock = SceneTest;

TEST_F(ServerClock, CountsOnFromItsStampForMonths) {
    DeviceClock::Freeze(DateTime(2026, 1, 1));
    auto& clock = Spawn<CServerTime>();
    // The stamp is in milliseconds and EpochTime in whole seconds, rounded down: 5500 gives 5.
    clock.OnTimestampReceived(5'500);

    DeviceClock::Advance(0.5);
    EXPECT_EQ(clock.EpochTime, 5) << "It moves only with a frame";

    DeviceClock::Advance(60 * 86'400);
    StepFrames(1);
    // The half second lost in rounding is still counted: 5.5 + 0.5 makes 6, plus 60 days of 86,400
    // seconds.
    EXPECT_EQ(clock.EpochTime, 6 + 60 * 86'400);
}

TEST(ServerErrors, EachDistinctErrorIsSentOnceThreeAtATime) {
    const ExpectedErrors errors{"fault"};
    CServerErrorProvider provider;
    Log::Info("not a fault");
    EXPECT_FALSE(provider.GetErrors());

    // Five faults but four distinct texts, as "fault 2" comes twice.
    for (const int number : {1, 2, 2, 3, 4}) {
        Log::Error(Format("fault {0}", number));
    }

    // Each call hands out the next batch, so these lines depend on their order: three errors, then
    // "fault 4", then none. The total of 4 remains after the batches are used up.
    EXPECT_EQ(provider.GetErrors()->Errors->size(), 3u);
    EXPECT_EQ(provider.GetErrors()->Errors->at(0).Error, "fault 4");
    EXPECT_FALSE(provider.GetErrors()->Errors);
    EXPECT_EQ(provider.GetErrors()->ErrorsCount, 4);
}

TEST(ServerDiscovery, TakesOnlyANodeThatNamesAnEndpoint) {
    const auto node = SServerIpConfig::Init(R"({"Ip":"10-0-0-7","Port":1101})");
    ASSERT_TRUE(node);
    EXPECT_EQ(node->Ip, "10.0.0.7");
    EXPECT_FALSE(node->IsApproval);

    // Each input breaks one rule: no JSON object, a missing address or port, or an address part
    // above 255.
    for (const char* damaged :
         {"", "null", "{", R"({"Port":1})", R"({"Ip":"10-0-0-256","Port":1})", R"({"Ip":"10-0-0-7"})"}) {
        EXPECT_FALSE(SServerIpConfig::Init(damaged)) << damaged;
    }
}

TEST(AuthToken, AConnectAnswerConfirmsLinksButAddsNone) {
    const CLoggedServicesDto linked{{{ELoginService::GooglePlay, "games"}, {ELoginService::FaceBook, "social"}},
                                    "token"};
    const CAuthToken service;
    EXPECT_EQ(service.GetServiceShortName(), "_at_di");

    CAuthToken::SetAuthToken(linked, true);
    EXPECT_EQ(service.GetServiceShortName(), "_at_fb");

    CAuthToken::SetAuthToken(linked, false);
    CAuthToken::SetAuthToken(linked, true);
    EXPECT_TRUE(CAuthToken::IsLoggedByService(ELoginService::GooglePlay));

    // An answer that leaves out the earlier links removes them, and only the device token stays
    // stored.
    CAuthToken::SetAuthToken({{{ELoginService::DeviceId, "device"}}, "token"}, true);
    EXPECT_FALSE(service.IsAuthorizedByAnyService());
    EXPECT_EQ(CPlayerPrefsX::GetString("gdsfssa_LoginTokens"), R"({"Tokens":[{"Token":"device","ServiceId":0}]})");

    // The links were dropped above, so this older preference is what lets the connect answer bring
    // GooglePlay back.
    CPlayerPrefsX::SetInt("gdsfssa_AuthTokenService", 1);
    CAuthToken::SetAuthToken(linked, true);
    EXPECT_TRUE(CAuthToken::IsLoggedByService(ELoginService::GooglePlay)) << "An older client's sign-in is trusted";
}

TEST(AuthToken, EachServerHasItsOwn) {
    CAuthToken::SetAuthToken({{}, "at home"}, false);
    CConfigServer::Instance().endpoint = CServerConfig{.Ip = "10.0.0.7", .Port = 1100};
    EXPECT_EQ(CAuthToken::SavedToken(), "");
    CAuthToken::SetAuthToken({{}, "away"}, false);

    // The endpoint selects which token is read. Clearing it leads back to the first token, which
    // "away" has not overwritten, and leaves the singleton without an endpoint.
    CConfigServer::Instance().endpoint.reset();
    EXPECT_EQ(CAuthToken::SavedToken(), "at home");
}

TEST(AuthToken, DamagedLoginTokensLeaveTheAuthTokenAlone) {
    const ExpectedErrors errors{"login tokens are damaged"};
    CAuthToken::SetAuthToken({{}, "token"}, false);
    // A lone brace is cut-off JSON. The login tokens then read as absent, while the auth token,
    // stored apart from them, stays valid.
    CPlayerPrefsX::SetString("gdsfssa_LoginTokens", "{");

    EXPECT_FALSE(CAuthToken::IsLoggedByService(ELoginService::DeviceId));
    EXPECT_TRUE(CAuthToken().IsValid());
}

} // namespace

} // namespace tramvik
