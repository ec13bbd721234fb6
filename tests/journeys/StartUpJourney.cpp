#include "core/auth/AuthToken.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneId.h"
#include "core/scenes/SceneManager.h"
#include "platform/os/Device.h"
#include "platform/scene/Application.h"
#include "platform/scene/GameObject.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/account/ConnectHits.h"
#include "sandbox/player/Player.h"
#include "sandbox/web/WebHost.h"
#include "support/ExpectedErrors.h"
#include "support/app/Hindrances.h"
#include "support/app/Journey.h"

#include <gtest/gtest.h>
#include <sanitizer/allocator_interface.h>

namespace tramvik {

namespace {

constexpr ELikeABossPreset CityPlayer = ELikeABossPreset::PlayerLevel19;

JourneyOptions StartWith(std::function<void(CGameHost&)> trouble) {
    return {.preset = CityPlayer, .mayStopAtDialog = true, .beforeStart = std::move(trouble)};
}

JourneyOptions AnswerConnectWith(std::shared_ptr<CHitResponseBase> answer) {
    return StartWith(
        [answer](CGameHost& host) { host.Sandbox().Intercept([answer](const CHitRequestBase&) { return answer; }); });
}

TEST(StartUp, ConnectsByDeviceIdFirstAndByTokenAfterwards) {
    std::vector<std::optional<std::string>> tokens;
    const auto record = [&tokens](const CHitRequestBase& request) {
        if (const auto* connect = dynamic_cast<const CHitConnectRequest*>(&request)) {
            tokens.push_back(connect->AuthToken);
        }
        return nullptr;
    };
    Journey game({.beforeStart = [&](CGameHost& host) { host.Sandbox().Intercept(record); }});
    const std::string token = CAuthToken::SavedToken();
    const std::string playerId = game.Server().Player().state.Profile.PlayerId;
    EXPECT_EQ(game.Mode(), EGameMode::World);

    game.Restart();

    EXPECT_FALSE(token.empty());
    EXPECT_EQ(tokens, (std::vector<std::optional<std::string>>{std::nullopt, token}));
    EXPECT_EQ(game.Server().Player().state.Profile.PlayerId, playerId);
}

TEST(StartUp, AJourneyFindsNothingOfTheOneBefore) {
    EXPECT_EQ(Journey(CityPlayer).Server().Player().state.Progress.Level, 19);

    Journey game;

    EXPECT_EQ(game.Server().Player().state.Progress.Level, 1);
    EXPECT_EQ(game.Mode(), EGameMode::World);
}

TEST(StartUp, WaitsForThePrivacyConsent) {
    Journey game({.popups = true, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Profile.PrivacyConsentStatus = EPrivacyConsentStatus::NotDetermined;
                  }});
    game.Wait(3);
    EXPECT_FALSE(GameStage::IsInGame());
    game.Shot("privacy-consent");

    game.Tap("Accept");
    game.WaitUntilInGame();
    game.Settle();

    EXPECT_EQ(game.Server().Player().state.Profile.PrivacyConsentStatus, EPrivacyConsentStatus::Accepted);
}

TEST(StartUp, ARefusedTokenIsForgotten) {
    Journey game(CityPlayer);
    const ExpectedErrors errors{"Server error: InvalidServiceValidation"};
    game.Server().FailNext(EHit::ServiceConnectRequest, EErrorState::InvalidServiceValidation);

    game.Restart();
    EXPECT_EQ(CAuthToken::SavedToken(), "");

    game.Tap("Restart");
    game.WaitUntilInGame();
}

TEST(StartUp, WithTheServerDownTheDialogFollowsItsStatusAndRetryMakesNewManagers) {
    Journey game(CityPlayer);
    const Ref<CPlayerDataManagerFacade> oldManagers = game.Managers();
    const ExpectedErrors errors{"Server error: PlannedMaintenance", "Server error: ClientOffline"};
    game.Server().SetOnline(false);

    game.Server().Web().SetNode("ServerStatus", "1");
    CServerHitsExtensions::SendHit(CHitAcceptPrivacyConsentRequest());
    game.WaitFor("Connection lost");
    game.Shot("connection-lost");

    game.Server().Web().SetNode("ServerStatus", "0");
    game.Tap("Try again");
    game.WaitFor("Back soon");
    game.Shot("maintenance");

    game.Server().Web().SetFailing("/database/ServerStatus", true);
    game.Tap("Try again");
    game.WaitFor("Connection lost");

    game.Server().SetOnline(true);
    game.Tap("Try again");
    game.WaitUntilInGame();
    EXPECT_FALSE(oldManagers);
    EXPECT_EQ(game.Mode(), EGameMode::City);
}

TEST(StartUp, ABannedPlayerCanOnlyLeave) {
    Journey game(AnswerConnectWith(std::make_shared<CHitBanResponse>()));
    game.WaitFor("Account blocked");
    game.Press(Key::Escape);

    game.Tap("Confirm");

    game.WaitUntil([] { return Application::IsQuitRequested(); }, "the game to quit");
}

TEST(StartUp, AnOldVersionIsAskedToUpdate) {
    const ExpectedErrors errors{"The required update cannot be installed"};
    Journey game(AnswerConnectWith(std::make_shared<CHitBadGameVersionResponse>()));

    game.WaitFor("NewUpdate");
    game.Shot("new-version");
}

TEST(StartUp, AnAccountThatAwaitsDeletionCanBeKept) {
    Journey game(CityPlayer);
    const auto findWrongDates = [&game] {
        return FindPastTimesAfter(game.Server().Clock().Now(), game.Server().Player());
    };
    game.Server().Arrange([now = game.Server().Clock().Now()](sandbox::SPlayer& player) {
        player.account.deletionTime = now + 90'000;
        // The clock has been set back since.
        player.state.City.CityHall.LastChangeTime = player.account.lastActionTime = now + 30'000;
    });
    game.Restart();
    game.Shot("account-deletion");
    EXPECT_EQ(findWrongDates(), std::vector<std::string>());

    game.Tap("Keep account");
    game.WaitUntilInGame();

    EXPECT_EQ(game.Server().Player().account.deletionTime, 0);
    EXPECT_EQ(findWrongDates(), std::vector<std::string>());
}

TEST(StartUp, BundlesThatCannotBeDownloadedEndInADialog) {
    const ExpectedErrors errors{"undle"};
    Journey game(StartWith([](CGameHost& host) { host.Sandbox().Web().SetFailing("/bundles/", true); }));
    game.Server().Web().SetFailing("/bundles/", false);

    game.Tap("Restart");

    game.WaitUntilInGame();
}

TEST(StartUp, AFullDiskSaysHowMuchIsMissing) {
    Journey game(CityPlayer);
    Device::Overrides().freeDiskBytes = 40 << 20;
    bool retried = false;

    EXPECT_TRUE(CBaseGame::Instance().CheckDiskSpace(40, {}));
    EXPECT_FALSE(CBaseGame::Instance().CheckDiskSpace(100, Unowned([&retried] { retried = true; })));
    game.WaitFor("The game needs 60 MB more room on this device. Free some space and try again.");
    game.Tap("Confirm");

    EXPECT_TRUE(retried);
}

TEST(StartUp, AServerThatHasNoRoomToStoreThePlayerSaysSo) {
    Journey game(CityPlayer);
    Device::Overrides().freeDiskBytes = 0;
    game.Server().FailNext(EHit::None, EErrorState::InternalServerError);
    CServerHitsExtensions::SendHit(CHitAcceptPrivacyConsentRequest());
    game.WaitFor("Storage full");

    Device::Overrides().freeDiskBytes.reset();
    game.Tap("Confirm");
    game.WaitUntilInGame();
}

TEST(StartUp, AQuarterOfAnHourWithoutATouchReloadsTheGame) {
    Journey game({.preset = CityPlayer, .inactivityReload = true});
    game.Skip(895);
    EXPECT_TRUE(GameStage::IsInGame());

    game.Skip(10);
    game.WaitFor("Still there?");
    game.Tap("Confirm");

    game.WaitUntilInGame();
}

TEST(StartUp, ARestartRightAfterTheConnectBeginsAnew) {
    Journey game;
    CBaseGameErrorManager::RestartGame();
    game.WaitUntil([] { return CBaseGame::Instance().GetPlayerDataInternal() != nullptr; }, "the player's data");
    CBaseGameErrorManager::RestartGame();
    game.WaitUntilInGame();
}

TEST(StartUp, ARestartWhileTheScenesLoadSetsUpNoneOfThem) {
    Journey game;
    CBaseGameErrorManager::RestartGame();
    game.WaitUntil([] { return CBaseGame::Instance().SceneManager->IsSceneLoaded(ESceneId::Base); }, "the first scene");
    CBaseGameErrorManager::RestartGame();
    game.WaitUntilInGame();
}

TEST(StartUp, LeavingRightAfterTheConnectEndsTheGame) {
    Journey game;
    CBaseGameErrorManager::RestartGame();
    game.WaitUntil([] { return CBaseGame::Instance().GetPlayerDataInternal() != nullptr; }, "the player's data");
    CBaseGame::ExitApp();
    game.WaitUntil([] { return Application::IsQuitRequested(); }, "the game to quit");
}

TEST(StartUp, TwentyReconnectsLeakNothing) {
    Journey game(CityPlayer);
    const auto objectCount = [] { return GameObject::FindAllAnywhere<Transform>(Inactive::Include).size(); };
    const auto reconnect = [&game](int times) {
        for (int i = 0; i < times; ++i) {
            game.Reconnect();
        }
        game.Wait(1);
    };
    reconnect(2);
    const size_t objects = objectCount();
#if __has_feature(address_sanitizer)
    const size_t bytes = __sanitizer_get_current_allocated_bytes();
#endif

    reconnect(18);

    // Vehicles are made when passing traffic first needs them, so that one game has a few more than another.
    EXPECT_LT(objectCount(), objects + 18);
#if __has_feature(address_sanitizer)
    // The stand-ins remember what was reported to them.
    EXPECT_LT(__sanitizer_get_current_allocated_bytes(), bytes + 18 * 10'000);
#endif
}

} // namespace

} // namespace tramvik
