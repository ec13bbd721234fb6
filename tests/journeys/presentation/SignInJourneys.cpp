/*
 * Takes the player through linking an outside sign-in service: a failed and a repeated attempt, a
 * conflict between two companies, and the menu that offers the link for a reward. The helpers read
 * the player id and open the sign-in page, and the tests compare ids and balances around the taps.
 * For the conflict, a sandbox server is shared by the game and a bare client in the same process,
 * which claims the service account first. That set-up has to be complete before the game's own
 * sign-in begins.
 */
#include "app/GameHost.h"
#include "core/connection/ConfigServer.h"
#include "engine/settings/KLC.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "protocol/account/AccountHits.h"
#include "protocol/hits/BaseRequestData.h"
#include "sandbox/services/DeviceStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "support/app/Steps.h"
#include "support/sandbox/WireClient.h"
#include "ui/managers/MenuManagerGlobal.h"

namespace tramvik {

namespace {

std::string PlayerId(Journey& game) {
    return game.Get<CPlayerDataProfileManager>().PlayerId();
}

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
    game.Tap("FaceBook/SignIn");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), money + 20);
}

TEST(SignIn, LetsThePlayerChooseBetweenTwoCompanies) {
    const TemporaryFolder folder;
    const KLC& klc = KLC::Instance();
    const SChannelKeys keys{klc.R1(), klc.R2(), klc.R3(), klc.R4()};
    // Empty until the game's start calls the function below. It is declared outside that function
    // so that the server outlives the call, and before the game so that it is destroyed after it.
    std::optional<sandbox::CSandbox> server;
    const auto useSharedServer = [&](CGameHost&) {
        if (!server) {
            server.emplace(sandbox::SSandboxOptions{.dataFolder = folder.Path(), .keys = keys, .develop = true});
        }
        CConfigServer::Instance().endpoint = CServerConfig{.Ip = "127.0.0.1", .Port = server->Port()};
        CConfigServer::Instance().channelKeys = keys;
    };
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .beforeStart = useSharedServer});
    const std::string id = PlayerId(game);
    // The session token is shared by the whole process. It is noted before the other client
    // connects and set again after its last request, so that the game goes on as its own player.
    const std::string session = CBaseRequestData::Token();
    WireClient other(*server, keys);
    other.connection.DeviceId = "another";
    const std::string otherId = other.Connect(ELikeABossPreset::PlayerLevel19).Profile.PlayerId;
    CServiceAuth auth{.LoginService = ELoginService::GooglePlay};
    auth.GoogleData = CGoogleLoginData{.Token = "token." + game.Services().gamesSignIn->accountId};
    other.Send(CHitServiceMigrationRequest("another", false, auth));
    CBaseRequestData::SetToken(session);

    OpenSignIn(game);
    game.Tap("GooglePlay/SignIn");
    game.Shot("profile-conflict");
    // Closing the choice decides nothing: the player stays, and the next tap on the service brings
    // the same choice again.
    game.Tap("ProfileConflict/Close");
    EXPECT_EQ(PlayerId(game), id);

    game.Tap("GooglePlay/SignIn");
    game.Tap("ProfileConflict/GooglePlay/Choose");
    game.Shot("profile-conflict-confirmation");
    // Two steps guard the switch. Declining the second returns to the first, and the id changes
    // after both have been accepted.
    game.Tap("Dialog/Negative");
    game.Tap("ProfileConflict/GooglePlay/Choose");
    game.Tap("Dialog/Positive");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_EQ(PlayerId(game), otherId);
    game.Restart();
    EXPECT_EQ(PlayerId(game), otherId);
}

TEST(SignIn, IsOfferedWithItsReward) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    // Opens the menu directly, so the test does not depend on what would make the game offer it.
    // Signing in from there must also mark the saving of progress as done.
    game.Get<CMenuManagerGlobal>().OpenSaveProgressMenu();
    game.WaitFor("SaveProgress/SignIn");
    game.Shot("save-progress");
    game.Tap("SaveProgress/SignIn");
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_TRUE(game.Get<CPlayerDataProfileManager>().SaveProgressDone());
}

} // namespace

} // namespace tramvik
