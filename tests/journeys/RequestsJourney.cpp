#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "core/screens/WaitingScreen.h"
#include "platform/base/DeviceClock.h"
#include "platform/os/Device.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/materials/MaterialHits.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/Journey.h"

#include <algorithm>
#include <future>
#include <gtest/gtest.h>

namespace tramvik {

namespace {

class Requests : public testing::Test {
protected:
    static void DestroyOneCoal() { CServerHitsExtensions::SendHit(CHitDestroyMaterialRequest({EMaterialId::Coal, 1})); }
    static void SendPlain(Action<CHitAcceptPrivacyConsentResponse&> onAnswer = {}, bool lockScreen = false) {
        CServerHitsExtensions::SendHit(CHitAcceptPrivacyConsentRequest(), std::move(onAnswer), lockScreen);
    }
    std::ptrdiff_t Received(EHit type) const { return std::ranges::count(game.Server().Received(), type); }

    Journey game{{.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials = {{.Id = EMaterialId::Coal, .Amount = 50}};
                  }}};
};

TEST_F(Requests, ThreeMergeableActionsLeaveAsOneAheadOfWhatFollows) {
    for (int i = 0; i < 3; ++i) {
        DestroyOneCoal();
        game.Wait(1);
    }
    EXPECT_EQ(Received(EHit::DestroyMaterialRequest), 0);
    game.Settle();
    EXPECT_EQ(Received(EHit::DestroyMaterialRequest), 1);

    DestroyOneCoal();
    SendPlain();
    game.Wait(0.2f);

    const std::vector<EHit> received = game.Server().Received();
    EXPECT_EQ(received.at(received.size() - 2), EHit::DestroyMaterialRequest);
    game.Reconnect();
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 46);
}

TEST_F(Requests, WhatWaitsIsSentOnQuittingButDroppedByARestart) {
    DestroyOneCoal();
    game.Restart();
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 49);

    DestroyOneCoal();
    CBaseGameErrorManager::RestartGame();
    game.WaitUntilInGame();
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 49);

    DestroyOneCoal();
    CBaseGame::ExitApp();
    EXPECT_EQ(Received(EHit::DestroyMaterialRequest), 2);
}

TEST_F(Requests, AnErrorGoesToItsOwnCallbacksAndDropsTheQueue) {
    std::promise<void> gate;
    game.Server().Intercept([open = gate.get_future().share()](const CHitRequestBase&) {
        open.wait();
        return std::make_shared<CHitResponseBase>(EErrorState::PlayerLocked);
    });
    std::vector<EErrorState> states;
    const auto record = Unowned([&states](EErrorState state) { states.push_back(state); });

    CServerHits::Hit(CHitAcceptPrivacyConsentRequest()).ErrorCallback(record).ErrorCallback(record).Go();
    for (int i = 0; i < 5; ++i) {
        EXPECT_FALSE(CBaseGame::Instance().WaitingScreen->Active());
        SendPlain([] { ADD_FAILURE() << "A dropped request was answered"; });
    }
    EXPECT_TRUE(CBaseGame::Instance().WaitingScreen->Active());
    gate.set_value();
    game.Wait(1);

    EXPECT_EQ(states, std::vector(2, EErrorState::PlayerLocked));
    EXPECT_FALSE(CBaseGame::Instance().WaitingScreen->Active());
    EXPECT_FALSE(game.Sees("Restart"));

    // What was done after a failure is not sent on the way out.
    DestroyOneCoal();
    CBaseGame::ExitApp();
    EXPECT_EQ(Received(EHit::DestroyMaterialRequest), 0);
}

TEST_F(Requests, OnceTheGameHasGoneOnAfterAFailureWhatWaitsIsSentOnQuittingAgain) {
    game.Server().FailNext(EHit::AcceptPrivacyConsentRequest, EErrorState::PlayerLocked);
    CServerHits::Hit(CHitAcceptPrivacyConsentRequest()).ErrorCallback(Unowned([](EErrorState) {})).Go();
    game.Settle();
    SendPlain();
    game.Settle();

    DestroyOneCoal();
    CBaseGame::ExitApp();
    EXPECT_EQ(Received(EHit::DestroyMaterialRequest), 1);
}

TEST_F(Requests, AnAnswerOfTheWrongClassOpensTheCentralDialog) {
    const ExpectedErrors errors{"The server answered with", "Server error: InternalHitError"};
    game.Server().Intercept([](const CHitRequestBase&) { return std::make_shared<CRefreshTokenResponse>(); });

    SendPlain({}, true);

    game.WaitFor("Restart");
    EXPECT_FALSE(CBaseGame::Instance().WaitingScreen->Active());
}

TEST_F(Requests, ASlowServerLetsTheGameGoOn) {
    int answers = 0;
    game.ServerPace().answerSeconds = 5;
    SendPlain(Unowned([&answers] { ++answers; }));
    game.Wait(4.5f);
    EXPECT_EQ(answers, 0);
    game.Wait(1);
    EXPECT_EQ(answers, 1);

    game.ServerPace().answerSeconds = SlowServer::Never;
    SendPlain(Unowned([&answers] { ++answers; }));
    game.WaitUntil([&] { return game.Sees("Restart"); }, "the client's patience to end");
    EXPECT_EQ(answers, 1);
    game.ServerPace().answerSeconds = 0;
}

TEST_F(Requests, NobodyCanActBeforeANewDayHasCome) {
    const CServerTime& clock = *CServerHits::Current().ServerTime;
    const CPlayerDataRefreshUserManager& days = *game.Managers().RefreshUser;
    game.Skip(static_cast<double>(clock.DayRefreshTime - clock.EpochTime - 3));
    game.Settle();
    game.ServerPace().answerSeconds = 5;
    bool isAnswered = false;
    SendPlain(Unowned([&isAnswered] { isAnswered = true; }), true);

    game.WaitUntil([&] { return isAnswered; }, "the first answer");
    EXPECT_TRUE(days.IsRefreshingData());
    EXPECT_TRUE(CBaseGame::Instance().WaitingScreen->Active());

    game.WaitUntil([&] { return !days.IsRefreshingData(); }, "the new day");
    EXPECT_FALSE(CBaseGame::Instance().WaitingScreen->Active());
    game.ServerPace().answerSeconds = 0;
}

TEST_F(Requests, AnOldTokenIsRefreshedOnceForAllThatWait) {
    game.Settle();
    game.Skip(21 * 60);
    int answers = 0;

    SendPlain(Unowned([&answers] { ++answers; }));
    SendPlain(Unowned([&answers] { ++answers; }));
    game.Settle();

    EXPECT_EQ(answers, 2);
    EXPECT_EQ(Received(EHit::RefreshTokenRequest), 1);
}

TEST_F(Requests, NoneOvertakesThoseThatWaitForANewToken) {
    game.Settle();
    std::string answered;
    const auto note = [&answered](char name) { return Unowned([&answered, name] { answered += name; }); };
    game.Skip(18 * 60);
    // Its late answer makes the token look fresh.
    SendPlain(Unowned([&] { SendPlain(note('b')); }));
    CServerHits::Client().WaitUntilIdle(std::chrono::minutes(1));
    DeviceClock::Advance(2 * 60);
    SendPlain(note('a'));
    game.Settle();

    EXPECT_EQ(answered, "ab");
}

TEST_F(Requests, AnAnswerThatWaitedThroughASleepDoesNotMakeTheTokenLookFresh) {
    game.Settle();
    SendPlain();
    CServerHits::Client().WaitUntilIdle(std::chrono::minutes(1));
    DeviceClock::Advance(3600);
    game.Settle();

    SendPlain();
    game.Settle();

    EXPECT_EQ(Received(EHit::RefreshTokenRequest), 1);
}

TEST_F(Requests, TheWaitingScreenAndTheOfflineSignShow) {
    CBaseGame::Instance().WaitingScreen->Show();
    Device::Overrides().hasNetwork = false;
    game.WaitFor("No connection");
    game.Shot("waiting-offline");

    CBaseGame::Instance().WaitingScreen->Hide();
    Device::Overrides().hasNetwork = true;
    game.WaitUntil([this] { return !game.Sees("No connection"); }, "the sign to go");
}

} // namespace

} // namespace tramvik
