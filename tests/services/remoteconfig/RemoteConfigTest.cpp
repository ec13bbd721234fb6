#include "platform/base/DeviceClock.h"
#include "protocol/account/ConnectionDataDto.h"
#include "services/remoteconfig/ConfigRemoteConfig.h"
#include "services/remoteconfig/FirebaseRealtimeDatabase.h"
#include "services/remoteconfig/FirebaseTramvik.h"
#include "support/ExpectedErrors.h"
#include "support/sandbox/ServicesTest.h"

namespace tramvik {

namespace {

class RemoteConfigTest : public ServicesTest {
protected:
    RoutineHandle Run(Routine routine) {
        const RoutineHandle running = Spawn<RoutineHost>().StartRoutine(std::move(routine));
        Settle();
        return running;
    }

    int Tokens() const { return config->GetValue(ERemoteConfigKey::TransportPassExtraTokens)->IntValue; }

    const std::shared_ptr<CRemoteConfigTramvik> config = std::make_shared<CRemoteConfigTramvik>();
    CFirebaseTramvik cloud{config};
};

} // namespace

TEST_F(RemoteConfigTest, ARemoteValueOverridesItsDefault) {
    web.SetRemoteValue("abtest_battlepassextra_tokens", "150");
    web.SetRemoteValue("abtest_shop_skipitsboost", "true");
    web.SetRemoteValue("unknown_key", "1");
    Run(cloud.Init());
    Run(config->TryFetch());

    EXPECT_EQ(Tokens(), 150);
    EXPECT_EQ(config->GetValue(ERemoteConfigKey::TransportPassExtraTokens)->FloatValue, 1.5f);
    EXPECT_TRUE(config->GetValue(ERemoteConfigKey::ShopSkipitsBoostAB)->BoolValue);
    EXPECT_EQ(config->GetValue(ERemoteConfigKey::DispatcherSpeedUpPrice)->IntValue, 15);
    EXPECT_FALSE(config->GetValue(ERemoteConfigKey::Test));
    EXPECT_GT(config->GetRemoteConfigDto().LastDataActivationTime, 0);

    web.SetRemoteValue("abtest_battlepassextra_tokens", "2500.0");
    Run(config->TryFetch());
    EXPECT_EQ(Tokens(), 150);
    EXPECT_EQ(config->GetRemoteConfigDto().Records[2].Value, "2500.0");
}

TEST_F(RemoteConfigTest, ADeadServiceLeavesTheDefaults) {
    web.SetFailing("/remote-config", true);
    EXPECT_TRUE(Run(config->TryFetch()).IsDone());
    EXPECT_EQ(config->LastTryFetchStatus(), ELastFetchStatus::Failure);

    const CRemoteConfigDto report = config->GetRemoteConfigDto();
    Texts values;
    for (const CRemoteConfigValueDto& record : report.Records) {
        values.push_back(record.Value);
    }
    EXPECT_EQ(values, (Texts{"0", "15", "2000", "0", "0", "0", "0", "0"}));
    EXPECT_EQ(report.LastDataActivationTime, -1);
}

TEST_F(RemoteConfigTest, ASlowServiceIsGivenOneSecondAndItsLateAnswerIsNotUsed) {
    StartAnalytics();
    web.SetRemoteValue("abtest_battlepassextra_tokens", "150");
    services->remoteConfig->SetStalled(true);
    const RoutineHandle fetching = Run(config->TryFetch());
    StepSeconds(0.8f);
    EXPECT_FALSE(fetching.IsDone());
    StepSeconds(0.2f);
    EXPECT_TRUE(fetching.IsDone());

    services->remoteConfig->SetStalled(false);
    Settle();
    EXPECT_EQ(Tokens(), 2000);
    EXPECT_TRUE(Events("RemoteConfigFetchStatus").at(0).starts_with(R"({"Status":"Pending")"));
    EXPECT_TRUE(Events("RemCfgStatusNoBlock").at(0).starts_with(R"({"Status":"Success")"));
}

TEST_F(RemoteConfigTest, AFailedDependencyCheckIsLoggedAndCanBeRepeated) {
    const ExpectedErrors expected{"UnavailableOther"};
    services->cloud->fails = true;
    Run(cloud.Init());
    EXPECT_FALSE(cloud.IsInited());
    EXPECT_EQ(Tokens(), 2000);

    services->cloud->fails = false;
    Run(cloud.Init());
    EXPECT_TRUE(cloud.IsInited());
}

TEST_F(RemoteConfigTest, PinnedValuesShutTheServiceOut) {
    CConfigRemoteConfig::Instance().isEnabled = true;
    CConfigRemoteConfig::Instance().overrides = {{ERemoteConfigKey::RateUsAB, "7", "abtest_showrateus"}};
    web.SetRemoteValue("abtest_battlepassextra_tokens", "150");
    Run(config->TryFetch());

    EXPECT_EQ(config->GetValue(ERemoteConfigKey::RateUsAB)->IntValue, 7);
    const ExpectedErrors expected{"TransportPassExtraTokens"};
    EXPECT_EQ(Tokens(), 2000);
}

TEST_F(RemoteConfigTest, ADatabaseReadEndsWithItsAnswerOrAfterFiveSeconds) {
    web.SetNode("ServerConfig/1_0", R"({"Port":1})");
    const CFirebaseRealtimeDatabase::Fetch found({"ServerConfig", "1_0"});
    const CFirebaseRealtimeDatabase::Fetch missing({"Nothing"});
    Settle();
    EXPECT_EQ(found.Response(), R"({"Port":1})");
    EXPECT_TRUE(missing.IsDone());
    EXPECT_FALSE(missing.IsSuccess());

    services->database->SetStalled(true);
    const CFirebaseRealtimeDatabase::Fetch unanswered({"ServerConfig", "1_0"});
    Settle();
    const auto isDone = [&] { return unanswered.IsDone(); };
    EXPECT_FALSE(StepUntil(isDone, 4.8f));
    EXPECT_TRUE(StepUntil(isDone, 0.3f));
    EXPECT_FALSE(unanswered.IsSuccess());
}

TEST_F(RemoteConfigTest, ADatabaseReadOutlastsTheDevicesSleep) {
    web.SetNode("ServerStatus", "1");
    const CFirebaseRealtimeDatabase::Fetch status({"ServerStatus"});
    DeviceClock::Advance(3600);
    EXPECT_FALSE(status.IsDone());
    Settle();
    EXPECT_EQ(status.Response(), "1");
}

} // namespace tramvik
