/*
 * Drives the game from one mode to another through the loading screen and checks which mode,
 * scenes and controllers are live afterwards. LoadGameMode only starts a load, so every test lets
 * frames pass between the request and the checks. Loads that fail, overlap or follow a restart
 * have tests of their own, and the last test follows the poster that takes turns on the loading
 * screen.
 */
#include "city/GameModeControllerCity.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/localisation/Tr.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Scenes.h"
#include "playerdata/PlayerData.h"
#include "playerdata/league/PlayerDataLeague.h"
#include "playerdata/liveevents/PlayerDataLiveEvents.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/Journey.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr ELikeABossPreset ModesPlayer = ELikeABossPreset::PlayerLevel19;

// A scene that is loaded but switched off gives false, just like one that is not loaded at all.
// Only the first root is asked, so a found scene must have at least one.
bool IsSceneShowing(std::string_view name) {
    const Scene* scene = Scenes::Find(name);
    return scene && scene->Roots().front()->IsActiveSelf();
}

TEST(GameModes, SwitchThroughTheLoadingScreenAndKeepTheMainScenes) {
    Journey game(ModesPlayer);
    // Taken while the city is the current mode and held through the switch, so the same controller
    // can be asked before and after.
    const Ref<CGameModeControllerCity> city = game.Get<CGameModeControllerCity>();

    game.Get<CGameModeManager>().LoadGameMode(EGameMode::World);
    // Waiting for a text other than "0%" puts the next check in the middle of the load: the bar
    // has moved, yet the mode must still be the old one.
    game.WaitUntil(
        [&] { return game.Sees("LoadingScreen/Progress") && game.Text("LoadingScreen/Progress/Text") != "0%"; },
        "progress");
    EXPECT_EQ(game.Mode(), EGameMode::City);
    game.WaitUntilInGame();

    EXPECT_EQ(game.Mode(), EGameMode::World);
    EXPECT_TRUE(IsSceneShowing("Region1"));
    EXPECT_FALSE(IsSceneShowing("City"));
    EXPECT_FALSE(city->IsActive());

    game.Enter(EGameMode::City);
    EXPECT_TRUE(city->IsActive());
    EXPECT_FALSE(IsSceneShowing("Region1"));
}

TEST(GameModes, NothingElseLoadsOnceTheGameLoadsItselfAnew) {
    // On a slow device the loading screen covers everything within a frame.
    Journey game({.preset = ModesPlayer, .screen = {.frameSeconds = 0.25f}});
    // The restart is asked for first and the load follows before a frame has passed, so the load
    // has to be dropped: the game comes back in the city, not in the world.
    CBaseGameErrorManager::RestartGame();
    game.Get<CGameModeManager>().LoadGameMode(EGameMode::World);
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_EQ(game.Mode(), EGameMode::City);
}

TEST(GameModes, ALoadThatFailsInPlayDoesNotBlameTheSavedCompany) {
    // Declared before the game, so it is still in place while the game is torn down.
    const ExpectedErrors errors{"There is no scene"};
    Journey game({.preset = ModesPlayer, .mayStopAtDialog = true});
    // No scene belongs to continent 99, which makes the load fail after the game was already
    // running.
    game.Get<CGameModeManager>().LoadGameMode(EGameMode::World,
                                              std::make_shared<CGameModeDataWorld>()->SetContinent(EContinent{99}));
    // The general loading text has to appear here. A dialog about the save would leave this wait
    // unfulfilled.
    game.WaitFor(Tr("Server.Dialog.Content.ErrorLoading"));
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    game.WaitUntilInGame();
}

TEST(GameModes, ALiveViewIsLeftByEscapeAndUnloaded) {
    Journey game(ModesPlayer);
    game.Enter(EGameMode::World);
    const EVehicleId vehicle = game.Server().Player().state.Vehicles.Vehicles.front().Id;

    game.Enter(EGameMode::VehicleLive, std::make_shared<CGameModeDataVehicleLive>()->SetVehicleId(vehicle, {}));
    EXPECT_TRUE(IsSceneShowing("VehicleLiveBase"));
    game.Press(Key::Escape);
    game.WaitUntilInGame();

    EXPECT_EQ(game.Mode(), EGameMode::World);
    // Stricter than asking whether the scene shows, which would also be false for one that was
    // merely switched off.
    EXPECT_EQ(Scenes::Find("VehicleLiveBase"), nullptr);
}

TEST(GameModes, CratesThatWereOpenedFromALiveViewLeadBackToTheMap) {
    Journey game(ModesPlayer);
    game.Enter(EGameMode::World);
    const EVehicleId vehicle = game.Server().Player().state.Vehicles.Vehicles.front().Id;
    game.Enter(EGameMode::VehicleLive, std::make_shared<CGameModeDataVehicleLive>()->SetVehicleId(vehicle, {}));

    game.Enter(EGameMode::CrateOpening);
    // The mode before the crates was the live view, but the step back has to skip it and end on
    // the map.
    game.Get<CGameModeManager>().LoadPreviousGameMode();
    game.WaitUntilInGame();

    EXPECT_EQ(game.Mode(), EGameMode::World);
}

TEST(GameModes, ARequestDuringALoadWaitsItsTurnUnlessItIsARepeat) {
    Journey game(ModesPlayer);
    auto& modes = game.Get<CGameModeManager>();
    std::vector<EGameMode> entered;
    modes.OnGameModeChange += Unowned([&entered](EGameMode mode) { entered.push_back(mode); });
    // Kept in a variable so that the data can be compared by identity: the repeated request starts
    // no second load, yet its data is what the mode ends up with.
    const GameModeDataPtr later = CGameModeDataBase::GetNew(EGameMode::World);

    modes.LoadGameMode(EGameMode::World);
    game.Wait(0.3f);
    modes.LoadGameMode(EGameMode::World, later);
    game.WaitUntilInGame();
    EXPECT_EQ(modes.GameModeData(), later);

    modes.LoadGameMode(EGameMode::City);
    game.Wait(0.1f);
    // The city is still loading here, so this request is for a different mode and has to wait
    // until the city was entered.
    modes.LoadGameMode(EGameMode::World);
    game.WaitUntilInGame();
    // Four requests give three entries, because the two for the world at the start count as one.
    EXPECT_EQ(entered, (std::vector{EGameMode::World, EGameMode::City, EGameMode::World}));
}

TEST(GameModes, ASceneThatFailsToLoadIsNeverEntered) {
    Journey game(ModesPlayer);
    const ExpectedErrors errors{"no building today"};
    // Makes the load break off while the scene is being built, not while it is looked up.
    const SceneRegistration broken("World", [](Scene&) { throw Exception("no building today"); });
    // Attached before the request, so that no report of a finished load can slip by.
    CBaseGame::Instance().SceneManager->OnLoadingDone += [] { ADD_FAILURE() << "The load was reported as done"; };

    game.Get<CGameModeManager>().LoadGameMode(EGameMode::World);
    game.Tap("Restart");
    game.WaitUntilInGame();

    EXPECT_EQ(game.Mode(), EGameMode::City);
}

TEST(GameModes, ThePassesThatEndSoonTakeTurnsOnTheLoadingScreen) {
    // The game below keeps the default date too, so the end times counted from here fit its clock.
    const std::int64_t now = JourneyOptions().date.UnixSeconds();
    Journey game({.preset = ModesPlayer});
    CPlayerData& player = *CBaseGame::Instance().GetPlayerDataInternal();
    player.LiveEvents->ActiveLiveEvent.LocalValue = ELiveEvent::None;
    // The transport pass ends in one day and the league pass in a day and a half (129'600
    // seconds), so both are close enough to be promoted.
    player.TransportPass->SeasonEndTime = CDataLong(now + 86'400);
    player.League->Pass.ExpirationTime = now + 129'600;
    const auto promotedOnLoad = [&game](EGameMode mode) {
        game.Get<CGameModeManager>().LoadGameMode(mode);
        // Has to be read before the wait, as the poster goes away with the loading screen.
        const std::string name = game.Text("Poster/Name");
        game.WaitUntilInGame();
        game.Wait(1); // Within one second, the turn stays.
        return name;
    };

    EXPECT_EQ(promotedOnLoad(EGameMode::World), "League Pass");
    EXPECT_EQ(promotedOnLoad(EGameMode::City), "Transport Pass");
    EXPECT_EQ(promotedOnLoad(EGameMode::World), "League Pass");

    // The turn is still the second's, of a list that has only one left.
    player.League->Pass.ExpirationTime = 0;
    EXPECT_EQ(promotedOnLoad(EGameMode::City), "Transport Pass");

    CBaseGame::Instance().LoadingScreen->ShowLoadingScreen({});
    game.Shot("loading-promotion");
    // With 30 days left the transport pass no longer counts as ending soon, which leaves the
    // league pass with its one day.
    player.TransportPass->SeasonEndTime = CDataLong(now + 30 * 86'400);
    player.League->Pass.ExpirationTime = now + 86'400;
    CBaseGame::Instance().LoadingScreen->ShowLoadingScreen({});
    game.Shot("loading-promotion-league");
    player.League->Pass.ExpirationTime = 0;
    player.LiveEvents->ActiveLiveEvent.LocalValue = ELiveEvent::Halloween;
    player.LiveEvents->EventUnlockTime.LocalValue = now + 86'400;
    CBaseGame::Instance().LoadingScreen->ShowLoadingScreen({});
    game.Shot("loading-promotion-event");
    player.LiveEvents->ActiveLiveEvent.LocalValue = ELiveEvent::None;
    // The event is off, the league pass is over and the transport pass is still 30 days away, so
    // no poster may be left.
    CBaseGame::Instance().LoadingScreen->ShowLoadingScreen({});
    game.Shot("loading");
    EXPECT_FALSE(game.Sees("Poster"));
    game.Reconnect();
}

} // namespace

} // namespace tramvik
