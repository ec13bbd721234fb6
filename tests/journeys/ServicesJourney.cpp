#include "app/GameHost.h"
#include "config/store/InAppPricer.h"
#include "core/audio/AudioController.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Tr.h"
#include "platform/scene/Application.h"
#include "platform/scene/Time.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/ads/AdHits.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/CloudStandIns.h"
#include "sandbox/services/DeviceStandIns.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StoreStandIns.h"
#include "sandbox/web/WebHost.h"
#include "services/ads/AdsManagerFacade.h"
#include "services/ads/AdsManagerZT.h"
#include "services/analytics/Funnels.h"
#include "services/notifications/DeviceNotificationSerializer.h"
#include "services/notifications/NotificationsZT.h"
#include "services/offerwall/OfferWall.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "services/store/InAppPurchases.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

constexpr ELikeABossPreset AdWatcher = ELikeABossPreset::PlayerLevel19;

/// A feature that offers a reward for an ad.
struct SAdOffer : Trackable {
    void Take(Journey& game) {
        game.Get<CAdsManagerFacade>().TryPlayAd(EAdUnit::Rewarded, Bind(this, [this] { ++rewards; }),
                                                Bind(this, [this] { ++failures; }), ERewardedVideoSource::LuckyWheel);
    }

    int rewards = 0;
    int failures = 0;
};

void SetSkipIts(sandbox::SPlayer& player, int count) {
    for (SCurrency& currency : player.state.Currencies) {
        if (currency.Id == ECurrency::SkipItToken) {
            currency.Value = count;
        }
    }
}

JourneyOptions WithSkipIts(int count) {
    return {.preset = AdWatcher, .arrange = [count](sandbox::SPlayer& player) { SetSkipIts(player, count); }};
}

void WaitForAnAd(Journey& game) {
    game.WaitUntil([] { return CBaseGame::Instance().AdsManager->IsAdReady(EAdUnit::Rewarded); }, "an ad is ready");
}

int RemoteTokens() {
    return CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::TransportPassExtraTokens)->IntValue;
}

} // namespace

TEST(ServicesJourney, StartUpIsReportedAndTheInstallOnlyOnce) {
    Journey game(AdWatcher);
    game.Restart();

    const auto& analytics = *game.Services().analytics;
    EXPECT_EQ(analytics.Events("SessionStart").size(), 2u);
    EXPECT_EQ(analytics.Events("FirstStart").size(), 1u);
    EXPECT_EQ(analytics.Events("FirstTechnicalFlow").size(), EnumValues<EFirstTechnicalFlow>().size() - 1);
    EXPECT_FALSE(analytics.Events("screen_view").empty());
    EXPECT_EQ(analytics.userProperties.At("profile_level"), "19");
    EXPECT_FALSE(analytics.userId.empty());
}

TEST(ServicesJourney, ARemoteValueHoldsUntilTheServiceDies) {
    bool isDead = false;
    Journey game({.preset = AdWatcher, .beforeStart = [&](CGameHost& host) {
                      host.Sandbox().Web().SetRemoteValue("abtest_battlepassextra_tokens", "2500");
                      host.Services().remoteConfig->SetStalled(isDead);
                  }});
    EXPECT_EQ(RemoteTokens(), 2500);

    isDead = true;
    game.Restart();
    EXPECT_EQ(RemoteTokens(), 2000);
}

TEST(ServicesJourney, ADoubleTapOnAVideoButtonThatStaysSpendsOneSkipIt) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30,
                  .arrange = [](sandbox::SPlayer& player) { SetSkipIts(player, 5); }});
    for (const char* button : {"MiniGameHud", "StandaloneMiniGame/Tabs/Gameplay", "Patience/More"}) {
        game.Tap(button);
    }
    const int patience = game.Balance(ECurrency::DeliveryNegotiationPatience);
    game.Tap("PatienceShop/Watch");
    EXPECT_TRUE(game.CanTap("PatienceShop/Watch"));
    EXPECT_FALSE(TapAgain(game));
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::SkipItToken), 4);
    EXPECT_EQ(game.Balance(ECurrency::DeliveryNegotiationPatience), patience + 5);
}

TEST(ServicesJourney, AWatchedAdPaysAndOneClosedEarlyDoesNot) {
    Journey game(WithSkipIts(0));
    WaitForAnAd(game);
    SAdOffer offer;
    offer.Take(game);
    game.Tap("SandboxAd/Close");
    game.WaitFor("Watch the video to its end to get the reward.");
    game.Shot("ad-closed-early");
    EXPECT_EQ(offer.failures, 1);
    EXPECT_EQ(offer.rewards, 0);

    offer.Take(game);
    game.Wait(1);
    EXPECT_EQ(Time::Scale(), 0);
    EXPECT_LT(CAudioController::Instance().GetGlobalVolume(), 0.1f);
    game.Wait(5);
    game.Settle();
    EXPECT_EQ(offer.rewards, 1);
    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::AdSeenRequest), 1);
    EXPECT_EQ(game.Services().analytics->Events("FinishRewardedVideo"),
              std::vector<std::string>{R"({"Placement":"LuckyWheel"})"});
    EXPECT_EQ(Time::Scale(), 1);
}

TEST(ServicesJourney, AnAdCountsForItsChallengeEvenIfNoRewardIsAskedFor) {
    JourneyOptions options = WithSkipIts(0);
    options.preset = ELikeABossPreset::PlayerLevel50;
    options.arrange = [withoutSkipIts = options.arrange](sandbox::SPlayer& player) {
        withoutSkipIts(player);
        for (CChallengeDto& challenge : player.state.Challenges.ActiveChallenges) {
            challenge.Id = EChallengeId::WatchAd;
        }
    };
    Journey game(options);
    WaitForAnAd(game);

    SAdOffer offer;
    offer.Take(game);
    game.Wait(6);
    game.Settle();

    EXPECT_TRUE(std::ranges::any_of(game.Server().Player().state.Challenges.ActiveChallenges,
                                    [](const CChallengeDto& challenge) { return challenge.ProgressPoints == 1; }));
}

TEST(ServicesJourney, AnAdThatOutlastsItsGameIsNotReportedInTheNext) {
    Journey game(WithSkipIts(0));
    for (const float secondsOfLoading : {0.1f, 4.0f}) {
        SCOPED_TRACE(secondsOfLoading);
        WaitForAnAd(game);
        SAdOffer offer;
        offer.Take(game);
        game.Wait(1);
        game.ServerPace().answerSeconds = secondsOfLoading;
        CBaseGameErrorManager::RestartGame();
        game.WaitUntilInGame();
        game.Wait(8);
        game.Settle();
        EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::AdSeenRequest), 0);
    }
}

TEST(ServicesJourney, ASkipItTokenReplacesTheAd) {
    Journey game(WithSkipIts(1));
    SAdOffer offer;
    offer.Take(game);
    EXPECT_EQ(offer.rewards, 1);
    EXPECT_EQ(game.Balance(ECurrency::SkipItToken), 0);
    EXPECT_FALSE(game.Sees("SandboxAd"));

    // The server learns of the token from the feature's own request, and this offer sends none.
    game.Reconnect();
}

TEST(ServicesJourney, AnAdThatNeverClosesLeavesTheGameRunning) {
    Journey game(WithSkipIts(0));
    WaitForAnAd(game);
    SAdOffer offer;
    const auto expectRunning = [&](int failures) {
        game.Wait(3);
        EXPECT_EQ(offer.failures, failures);
        EXPECT_EQ(Time::Scale(), 1);
        EXPECT_GT(CAudioController::Instance().GetGlobalVolume(), 0.9f);
        EXPECT_FALSE(CBaseGame::Instance().AdsManager->IsAdProcessingOverlayActive());
    };

    game.Services().ads->hangs = true;
    offer.Take(game);
    Application::Suspend();
    Application::Resume();
    expectRunning(1);

    game.Services().ads->fails = true;
    offer.Take(game);
    expectRunning(2);
    EXPECT_NE(game.Services().analytics->Events("AdsFailInfo").at(0).find("Ads.NoCallbackFired"), std::string::npos);
}

TEST(ServicesJourney, LosingFocusSchedulesAndSavesTheNotifications) {
    Journey game(AdWatcher);
    CBaseGameShortcut::SettingsNotifications().SetNotificationsEnabled(true);
    CBaseGame::Instance().TryPermitNotifications();
    game.Wait(0.5f);

    const auto& scheduled = game.Services().notifications->scheduled;
    Application::SetFocused(false);
    EXPECT_EQ(scheduled.At(ToUnderlying(ENotificationType::TwoDayRemind)).Title, "Your city misses you");
    EXPECT_EQ(CDeviceNotificationSerializer::Deserialize().size(), scheduled.size());

    Application::SetFocused(true);
    EXPECT_TRUE(scheduled.empty());
}

TEST(ServicesJourney, ADownloadedUpdateIsOfferedForInstalling) {
    Journey game({.preset = AdWatcher, .popups = true, .beforeStart = [](CGameHost& host) {
                      host.Services().update->info.Availability = EUpdateAvailability::UpdateAvailable;
                      host.Services().update->SetStalled(true);
                  }});
    game.Services().update->SetStalled(false);
    CloseOffers(game);
    game.Tap(Tr("Dialog.FlexibleUpdate.Button.Positive"));
    game.WaitUntil([&] { return game.Services().update->isInstallRequested; }, "the store is asked to install");
}

TEST(ServicesJourney, CompletedOffersArePaidThroughTheServer) {
    Journey game({.preset = AdWatcher, .popups = true});
    const int before = game.Balance(ECurrency::HardCurrency);
    for (int offer = 0; offer < 2; ++offer) {
        CBaseGame::Instance().OfferWall->ShowOfferwall();
        game.Tap("SandboxOfferwall/Confirm");
        game.Settle();
    }
    game.Reconnect();
    CloseOffers(game);

    game.WaitFor("OfferwallClaim/Claim");
    game.Shot("offerwall-claim");
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_TRUE(game.Sees("OfferwallClaim/Claim"));
    game.Get<CMenuManagerGlobal>().KillAllMenus();
    for (int offer = 0; offer < 2; ++offer) {
        CloseOffers(game);
        game.Tap("OfferwallClaim/Claim");
        game.Settle();
    }
    game.WaitUntil([&] { return !game.Sees("OfferwallClaim"); }, "both offers are claimed");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), before + 2 * sandbox::COfferwallStandIn::OfferReward);
    EXPECT_TRUE(game.Server().Player().state.OfferWall.Rewards.empty());
}

TEST(ServicesJourney, AnOfferwallRewardSaysHowMuchItWasRaised) {
    Journey game({.preset = AdWatcher, .popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.OfferWall.Rewards = {{2500, 1.5f, "Tasks"}};
                  }});
    CloseOffers(game);
    game.WaitFor("x2500");
    game.WaitFor("x1.5");
    game.Shot("offerwall-claim-raised");
}

TEST(ServicesJourney, TheServerGrantsWhatWasPaidForAndNothingElse) {
    Journey game(WithSkipIts(0));
    int bought = 0;
    int failed = 0;
    const auto onBought = [&](CValidatePurchaseResponse& answer) {
        ++bought;
        game.Managers().Currency->AddCurrencyAmount(answer.ModifiedData->NewCurrencyVal.at(0));
    };
    const auto buy = [&] {
        const auto order = SRealMoneyOrder::OfProduct(EProductId::SmallSkipItTokensPack, EInAppPrice::Usd4);
        CInAppPurchases::Buy(order, game.Get<CInAppPricer>(), Unowned(onBought), Unowned([&] { ++failed; }));
    };

    buy();
    game.Shot("sandbox-store");
    game.Press(Key::Escape);
    game.Wait(0.5f);
    EXPECT_EQ(failed, 1);
    EXPECT_FALSE(game.Get<CMainMenu>().IsExitDialogActive());
    EXPECT_EQ(std::ranges::count(game.Server().Received(), EHit::ValidatePurchaseRequest), 0);

    buy();
    game.Tap("SandboxStore/Confirm");
    game.WaitUntil([&] { return bought == 1; }, "the purchase is granted");
    EXPECT_EQ(game.Services().analytics->Events("SpendRealMoney").size(), 1u);
}

} // namespace tramvik
