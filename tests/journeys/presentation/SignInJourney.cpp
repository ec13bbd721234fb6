#include "app/GameHost.h"
#include "core/connection/ConfigServer.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGame.h"
#include "engine/localisation/Tr.h"
#include "engine/settings/KLC.h"
#include "platform/base/Random.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "protocol/account/AccountHits.h"
#include "protocol/hits/BaseRequestData.h"
#include "sandbox/services/DeviceStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "services/offerwall/OfferWall.h"
#include "support/ExpectedErrors.h"
#include "support/app/Steps.h"
#include "support/sandbox/WireClient.h"

namespace tramvik {

namespace {

std::string PlayerId(Journey& game) {
    return game.Get<CPlayerDataProfileManager>().PlayerId();
}

// Starts from the game screen and returns once the page has its content, so that callers can tap a
// service straight away.
void OpenSignIn(Journey& game) {
    game.Tap("SettingsHud");
    game.Tap("AccountTab");
    game.Tap("AccountPage/Open");
    game.WaitFor("ServiceLogin/Content");
}

TEST(SignIn, LinksThePlayerAndPaysOnce) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    const std::string id = PlayerId(game);
    const int money = game.Balance(ECurrency::HardCurrency);

    // A failed sign-in must leave the button usable. The reward is counted from the balance noted
    // before this failure, so a payment made for it would show up as well.
    game.Services().gamesSignIn->fails = true;
    OpenSignIn(game);
    game.Shot("sign-in");
    game.Tap("GooglePlay/SignIn");
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("GooglePlay/SignIn"));

    game.Services().gamesSignIn->fails = false;
    game.Tap("GooglePlay/SignIn");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_EQ(PlayerId(game), id);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), money + 20);

    game.Restart();
    OpenSignIn(game);
    game.Shot("sign-in-linked");
    EXPECT_TRUE(game.Sees("GooglePlay/Linked"));
    // Linking a second service pays nothing more: a player with 100 has 120 after the first link
    // and still 120 after this one.
    game.Tap("FaceBook/SignIn");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), money + 20);
}

TEST(SignIn, OnASharedServerIsEverybodysOwn) {
    const TemporaryFolder folder;
    const SChannelKeys keys{KLC::Instance().R1(), KLC::Instance().R2(), KLC::Instance().R3(), KLC::Instance().R4()};
    sandbox::CSandbox server({.dataFolder = folder.Path(), .keys = keys, .develop = true});
    int device = 0;
    // Called while a game is launched, and counts the devices itself: the loop below runs with
    // seeds 1 and 2 and then stops. Game and server must be given the same keys to understand each
    // other.
    const auto playThere = [&](SLaunchOptions& options) {
        SharedRandom::Seed(++device); // Or the server would draw the same id for both players.
        options.server = CServerConfig{.Ip = "127.0.0.1", .Port = server.Port()};
        options.keys = keys;
    };
    // Holds the ids from before and after the sign-in on both devices. Two entries at the end mean
    // that the players differ and that neither sign-in swapped one: a shared player would give one
    // entry, a changed id a third.
    std::set<std::string> players;
    while (device < 2) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel19, .launch = playThere});
        players.insert(PlayerId(game));
        OpenSignIn(game);
        game.Tap("GooglePlay/SignIn");
        game.Wait(1);
        game.WaitUntilInGame();
        EXPECT_FALSE(game.Sees("ProfileConflict"));
        players.insert(PlayerId(game));
        EXPECT_FALSE(game.Managers().Offerwall->IsAvailable()) << "that server would not hear of a completed offer";
        EXPECT_FALSE(CBaseGame::Instance().OfferWall->IsAvailable()) << "an older server allows it";
    }
    EXPECT_EQ(players.size(), 2u);
}

TEST(SignIn, AServiceThatNeverAnswersIsGivenUp) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    // The button has to stay locked while the answer is outstanding, here still after 10 seconds,
    // and come back together with the failure text.
    game.Services().gamesSignIn->answerSeconds = sandbox::CStandIn::Never;
    OpenSignIn(game);
    game.Tap("GooglePlay/SignIn");
    game.Wait(10);
    EXPECT_FALSE(game.CanTap("GooglePlay/SignIn"));
    game.WaitUntil([&] { return game.Sees(Tr("Dialog.ServiceLogin.LoginFailed")); }, "the end of the game's patience");
    EXPECT_TRUE(game.CanTap("GooglePlay/SignIn"));
}

/// A game on a server where the player's sign-in belongs to another device's company already.
class TwoCompanies : public testing::Test {
protected:
    TwoCompanies() {
        other.connection.DeviceId = "another";
        CServiceAuth auth{.LoginService = ELoginService::GooglePlay};
        auth.GoogleData = CGoogleLoginData{.Token = "token." + game.Services().gamesSignIn->accountId};
        OnTheOtherDevice([&] {
            otherId = other.Connect(ELikeABossPreset::PlayerLevel19).Profile.PlayerId;
            other.Send(CHitServiceMigrationRequest("another", false, auth));
        });
    }

    /// Both send from this process, which holds only one session.
    static void OnTheOtherDevice(FunctionRef<void()> action) {
        // Without putting the token back, the game's next requests would go out under the other
        // device's session.
        const std::string session = CBaseRequestData::Token();
        action();
        CBaseRequestData::SetToken(session);
    }

    // Creates the server on the first call and reuses it on later ones, so that its players and
    // its port stay the same. The endpoint and keys are written on each call, before the game
    // connects.
    void UseSharedServer() {
        if (!server) {
            server.emplace(sandbox::SSandboxOptions{.dataFolder = folder.Path(), .keys = keys, .develop = true});
        }
        CConfigServer::Instance().endpoint = CServerConfig{.Ip = "127.0.0.1", .Port = server->Port()};
        CConfigServer::Instance().channelKeys = keys;
    }

    // The order of the members matters. Starting the game calls UseSharedServer, which needs the
    // folder, the keys and the server object; the other client dereferences the server, which is
    // empty until the game has been built. Destruction runs backwards, so the folder outlives the
    // server that keeps its data there.
    const TemporaryFolder folder;
    const SChannelKeys keys{KLC::Instance().R1(), KLC::Instance().R2(), KLC::Instance().R3(), KLC::Instance().R4()};
    std::optional<sandbox::CSandbox> server;
    Journey game{{.preset = ELikeABossPreset::PlayerLevel10, .beforeStart = [this](CGameHost&) { UseSharedServer(); }}};
    const std::string id = PlayerId(game);
    WireClient other{*server, keys};
    std::string otherId;
};

TEST_F(TwoCompanies, TheOtherOneIsTakenOnlyOnceConfirmed) {
    OpenSignIn(game);
    game.Tap("GooglePlay/SignIn");
    game.Shot("profile-conflict");
    game.Tap("ProfileConflict/Close");
    EXPECT_EQ(PlayerId(game), id);

    game.Tap("GooglePlay/SignIn");
    game.Tap("ProfileConflict/GooglePlay/Choose");
    game.Shot("profile-conflict-confirmation");
    // Declining the confirmation leads back to the choice between the companies, so Choose can be
    // tapped again without a new sign-in.
    game.Tap("Dialog/Negative");
    game.Tap("ProfileConflict/GooglePlay/Choose");
    game.Tap("Dialog/Positive");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_EQ(PlayerId(game), otherId);
    // The restart shows that the switch is lasting and not just a change in the running game.
    game.Restart();
    EXPECT_EQ(PlayerId(game), otherId);
}

TEST(SignIn, AFailedRequestLeavesThePlayerAsTheyWere) {
    // Declared before the game, so that it is destroyed after it.
    const ExpectedErrors errors{"Server error"};
    Journey game(ELikeABossPreset::PlayerLevel10);
    const std::string id = PlayerId(game);
    OpenSignIn(game);
    // The first failure leaves the page open, as the button is tapped again at once. The second,
    // on the other request, brings up a dialog whose button restarts the game. After both, an
    // undisturbed sign-in must still work and keep the player.
    game.Server().FailNext(EHit::ServiceMigrationRequest, EErrorState::InternalServerError);
    game.Tap("GooglePlay/SignIn");
    game.Settle();
    game.Server().FailNext(EHit::ServiceMigrationInfoRequest, EErrorState::InternalServerError);
    game.Tap("GooglePlay/SignIn");
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    game.WaitUntilInGame();
    EXPECT_EQ(PlayerId(game), id);
    OpenSignIn(game);
    game.Tap("GooglePlay/SignIn");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_EQ(PlayerId(game), id);
}

TEST(SignIn, ARefusalAtMidnightLeavesNobodyWaiting) {
    const ExpectedErrors errors{"Server error"};
    Journey game(ELikeABossPreset::PlayerLevel10);
    const CPlayerDataRefreshUserManager& days = *game.Managers().RefreshUser;
    // Makes the day change while a refused sign-in is still under way. The answer is held back for
    // 5 seconds, the server's last received request shows that the sign-in has arrived, and
    // setting the refresh time to the current time makes the new day due at once. Settling first
    // keeps earlier requests out of the way.
    const auto signInAtMidnight = [&](EHit refused) {
        game.Settle();
        game.Server().FailNext(refused, EErrorState::PlayerLocked);
        game.ServerPace().answerSeconds = 5;
        game.Tap("GooglePlay/SignIn");
        game.WaitUntil([&] { return game.Server().Received().back() == refused; }, "the request", 30);
        CServerTime& clock = *CServerHits::Current().ServerTime;
        clock.DayRefreshTime = clock.EpochTime;
        game.WaitUntil([&] { return days.IsRefreshingData(); }, "midnight");
    };
    OpenSignIn(game);

    signInAtMidnight(EHit::ServiceMigrationRequest);
    // The refusal must not block the refresh that was waiting behind it: the new day has to finish
    // within the limit.
    game.WaitUntil([&] { return !days.IsRefreshingData(); }, "the new day", 30);

    signInAtMidnight(EHit::ServiceMigrationInfoRequest);
    // Ends the delay before the restart, which would otherwise wait 5 seconds for its answers too.
    game.ServerPace().answerSeconds = 0;
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    game.WaitUntilInGame();
}

TEST_F(TwoCompanies, OneThatAwaitsDeletionIsRestoredAndThisDevicesOneIsKept) {
    OnTheOtherDevice([&] { other.Send(CHitDeleteAccountRequest()); });
    const int money = game.Balance(ECurrency::HardCurrency);

    OpenSignIn(game);
    game.Tap("GooglePlay/SignIn");
    game.WaitFor("Dialog/Positive");
    game.Shot("sign-in-awaits-deletion");
    // Declining the restoration ends the attempt, without going on to the choice between
    // companies.
    game.Tap("Dialog/Negative");
    EXPECT_FALSE(game.Sees("ProfileConflict"));

    game.Tap("GooglePlay/SignIn");
    // Accepting restores the other account first and then asks which company to keep. Choosing
    // this device's one still earns the 20 for linking.
    game.Tap("Dialog/Positive");
    game.Tap("ProfileConflict/DeviceId/Choose");
    game.Tap("Dialog/Positive");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_EQ(PlayerId(game), id);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), money + 20);

    game.Restart();
    EXPECT_EQ(PlayerId(game), id);
    OpenSignIn(game);
    EXPECT_TRUE(game.Sees("GooglePlay/Linked"));
    // Connecting again with the same id proves that the other player was restored and not deleted,
    // although the service now belongs to this device's player.
    OnTheOtherDevice([&] {
        const CPlayerDataProfileDto profile = other.Connect().Profile;
        EXPECT_EQ(profile.PlayerId, otherId);
        EXPECT_TRUE(profile.SaveProgressDone) << "the reward that they have had is not promised again";
    });
}

TEST(SignIn, IsOfferedWithItsRewardAtPointsOfTheStory) {
    Journey game(AtTheEndOf(EStoryContract::Region2_ShoppingCenter, ELikeABossPreset::PlayerLevel19));
    // Collecting the story is what brings up the offer; the test opens no menu for it.
    CollectFirstStory(game);
    game.WaitFor("SaveProgress/SignIn");
    game.Shot("save-progress");
    game.Tap("SaveProgress/SignIn");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_TRUE(game.Get<CPlayerDataProfileManager>().SaveProgressDone());
}

} // namespace

} // namespace tramvik
