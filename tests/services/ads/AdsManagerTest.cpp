/*
 * Plays rewarded ads through a real ads manager on top of sandbox services and checks what comes
 * out: reward and failure callbacks, finish reports and the screen's sleep setting. Finish events
 * are gathered as text in `finishes`, while the callbacks given with a play are only counted. Most
 * tests wait until an ad is ready before they switch on a fault, so loading succeeds and only the
 * showing goes wrong.
 */
#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "platform/scene/Application.h"
#include "services/ads/AdsManagerBase.h"
#include "services/ads/IronSourceAdsBehaviour.h"
#include "support/ExpectedErrors.h"
#include "support/platform/Driver.h"
#include "support/sandbox/ServicesTest.h"

namespace tramvik {

namespace {

class AdsManagerTest : public ServicesTest {
protected:
    void Start() {
        ads = Spawn<CAdsManagerBase>();
        ads->Initialize();
        // Subscribes before the providers are initialised, so no finish is missed. A result with
        // extra info becomes "Failed: AdAlreadyShowing", one without it just "Success".
        ads->OnAdFinish += Unowned([this](const SAdFinishData& data) {
            finishes.push_back(Format("{0}{1}", data.Result.Result, data.Result.Info ? ": " + *data.Result.Info : ""));
        });
        ads->InitializeAdProviders("player", {std::make_shared<CIronSourceAdsBehaviourZT>("", "")});
    }

    void StartAndWait() {
        Start();
        ASSERT_TRUE(StepUntil([this] { return ads->IsAdReady(EAdUnit::Rewarded); }));
    }

    void Play() {
        ads->TryPlayAd(EAdUnit::Rewarded, Unowned([this] { ++rewards; }), Unowned([this] { ++failures; }), nullptr);
    }

    Ref<CAdsManagerBase> ads;
    Texts finishes;
    int rewards = 0;
    int failures = 0;
};

} // namespace

// The second play arrives while the first ad is up and is refused at once, so its failure stands
// before the first ad's success.
TEST_F(AdsManagerTest, AWatchedAdPaysOnceAndReportsItsRevenue) {
    Driver game([](GameObject&) {});
    StartAnalytics();
    StartAndWait();
    Play();
    Play();
    game.Wait(2);
    game.Shot("sandbox-ad");
    EXPECT_EQ(services->device->sleepTimeout, ESleepTimeout::NeverSleep);
    game.Wait(4);

    EXPECT_EQ(finishes, (Texts{"Failed: AdAlreadyShowing", "Success"}));
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(services->device->sleepTimeout, ESleepTimeout::SystemSetting);
    // The same revenue goes out as a bare number here, as quoted text in `AdImpression`, and as a
    // number to attribution.
    EXPECT_TRUE(Events("ad_impression").at(0).ends_with(R"("value":0.012})"));
    EXPECT_NE(Events("AdImpression").at(0).find(R"("AdValue":"0.012")"), std::string::npos);
    EXPECT_EQ(services->attribution->journal.Entries().at(0)["adRevenue"].AsDouble(), 0.012);
}

TEST_F(AdsManagerTest, AClosedAdCountsOnlyAfterThirtySeconds) {
    Driver game([](GameObject&) {});
    // Longer than either watch time, so both ads end by the close button: 28 seconds pays nothing,
    // 30 pays.
    services->ads->videoSeconds = 100;
    StartAndWait();
    for (const double watched : {28.0, 30.0}) {
        Play();
        game.Skip(watched);
        game.Tap("SandboxAd/Close");
        game.Wait(0.1f);
    }
    EXPECT_EQ(finishes, (Texts{"Closed", "Success"}));
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(failures, 1);
}

TEST_F(AdsManagerTest, AReportFromInsideShowEndsThePlay) {
    StartAndWait();
    services->ads->fails = true;
    Play();
    StepFrames();
    EXPECT_EQ(finishes, Texts{"Failed: The ad could not be shown"});
    EXPECT_FALSE(ads->IsAdShowing());
    EXPECT_EQ(services->device->sleepTimeout, ESleepTimeout::SystemSetting);
}

// The 40 seconds away do not use up the grace period: 1.9 seconds after the resume the ad still
// counts as showing, at 2.1 it has ended without a reward.
TEST_F(AdsManagerTest, ASilentProviderIsGivenTwoSecondsAfterAResume) {
    StartAndWait();
    services->ads->hangs = true;
    Play();
    Application::Suspend();
    DeviceClock::Advance(40);
    Application::Resume();
    StepSeconds(1.9f);
    EXPECT_TRUE(ads->IsAdShowing());
    StepSeconds(0.2f);
    EXPECT_EQ(finishes, Texts{"NoCallbackFired"});
    EXPECT_EQ(rewards, 0);
}

// Without a suspend the limit is far longer, somewhere between 170 and 190 seconds.
TEST_F(AdsManagerTest, AnAdThatNeverReportsIsEndedAfterMinutes) {
    StartAndWait();
    services->ads->hangs = true;
    Play();
    StepSeconds(170);
    EXPECT_TRUE(ads->IsAdShowing());
    StepSeconds(20);
    EXPECT_EQ(finishes, Texts{"NoCallbackFired"});
}

// Consent that is not required counts as given, while a failed request counts as refused even if
// the player would agree. Playing straight after the start must always report `NotReady`.
TEST_F(AdsManagerTest, ProvidersStartOnlyAfterTheConsentAnswer) {
    struct Case {
        bool isRequired, agrees, fails, consent;
    };
    const ExpectedErrors expected{"The consent to ads could not be asked for"};
    for (const Case& each : {Case{false, false, false, true},
                             {true, true, false, true},
                             {true, false, false, false},
                             {true, true, true, false}}) {
        NewRun();
        services->consent->isRequired = each.isRequired;
        services->consent->playerAgrees = each.agrees;
        services->consent->fails = each.fails;
        Start();
        Play();
        Settle();
        // Looks at the last entry because `finishes` belongs to the fixture and is not cleared
        // here between cases.
        EXPECT_EQ(finishes.back(), "NotReady");
        EXPECT_EQ(services->ads->consent, each.consent);
        ads->Object().DestroyNow();
    }
}

} // namespace tramvik
