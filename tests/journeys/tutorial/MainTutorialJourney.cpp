#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "engine/localisation/Tr.h"
#include "journeys/tutorial/Newcomer.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/ReportStandIns.h"
#include "services/analytics/Funnels.h"
#include "support/app/Economy.h"
#include "support/platform/ScreenReader.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/guidance/TutorialTextTooltip.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

class MainTutorial : public testing::Test {
protected:
    using Moment = Newcomer::Moment;

    ETutorialState State() const { return game.Managers().Progress->TutorialState(); }
    bool IsOnTheWayTo(EWorldBuildingId place) const {
        return game.Managers().Dispatchers->GetDispatcherAssignedTo(place) != nullptr;
    }
    Moment Reaching(ETutorialState state) const {
        return {EnumName(state), [this, state] { return State() >= state; }};
    }
    /// The crate is paid, and its reward has not been shown.
    Moment Spinning(int level) const {
        return {"a spinning crate", [this, level] {
                    return game.Mode() == EGameMode::CrateOpening && game.Balance(ECurrency::SoftKey) == 0 &&
                           game.Managers().Progress->LastSeenLevel() == level;
                }};
    }

    Journey game{{.tutorials = true, .popups = true, .screen = {.frameSeconds = 1 / 12.0f}}};
    Newcomer player{game};
};

} // namespace

TEST_F(MainTutorial, LeadsFromTheIntroToTheFirstSteel) {
    player.pictures = "tutorial";
    player.PlayUntil(Reaching(ETutorialState::Done));
    player.PlayUntil({"the end of all guidance", [&] { return !player.IsGuided(); }});
    EXPECT_EQ(game.Services().analytics->Events("FirstTimeGameProgress").size(),
              static_cast<std::size_t>(EFirstTimeGameProgress2::ClickUpgradeButtonVehicle))
        << "A step of the funnel was left out";
}

TEST_F(MainTutorial, LeavesTheSignInToWhoeverHasPlayedBefore) {
    const auto& highlight = game.Get<CTutorialHighlight>();
    const Moment lessons[] = {{"greeting", [&] { return game.CanTap("CommentatorRight/Continue"); }},
                              {"road", [&] { return highlight.IsActive(); }}};
    for (const Moment& lesson : lessons) {
        player.PlayUntil(lesson);
        game.Tap("PlayedBefore");
        game.Wait(1);
        game.Shot("sign-in-" + lesson.first);
        EXPECT_TRUE(game.CanTap("Sign in"));
        EXPECT_FALSE(game.Sees("CommentatorRight") || game.Sees("TutorialTooltip") || game.Sees("Played before?"));
        game.Tap("ShopHud");
        game.WaitFor("Shop/Window");
        game.Press(Key::Escape);
        game.Wait(1);
        game.Tap("Shop/Close");
        game.Wait(1);
        EXPECT_FALSE(game.Sees("Shop/Window"));
        game.Tap("Close");
        game.Wait(1);
    }
    player.PlayUntil(Reaching(ETutorialState::FirstDispatcherOnTheWay));
}

TEST_F(MainTutorial, LeadsBackToASheetThatWasClosedTooSoon) {
    using enum ETutorialState;
    const std::pair<Moment, ETutorialState> lessons[] = {
        {{"the first vehicle", [&] { return game.CanTap("DispatchForContract/Send"); }}, FirstDispatcherOnTheWay},
        {{"the first claim", [&] { return game.CanTap("Thanks/Claim"); }}, FirstContractClaimed},
        {{"the mine", [&] { return game.CanTap("DispatchForMaterial/Send"); }}, DispatcherIsGoingForMaterial},
        {{"the load", [&] { return game.CanTap("Dispatchers/Collect"); }}, MaterialClaimed},
    };
    for (const auto& [sheet, next] : lessons) {
        player.PlayUntil(sheet);
        game.Get<CMenuManagerGlobal>().CloseAllMenus();
        game.Get<CMenuManagerWorld>().CloseAllMenus();
        player.PlayUntil(Reaching(next));
    }
}

TEST_F(MainTutorial, GoesOnAfterARestartAtAnyMoment) {
    using enum ETutorialState;
    const Moment moments[] = {
        Reaching(FirstDispatcherOnTheWay),
        Reaching(FirstContractClaimed),
        Reaching(DispatcherIsGoingForMaterial),
        Reaching(MaterialClaimed),
        Reaching(MaterialSentToContract),
        Reaching(SecondContractClaimed),
        Reaching(LevelClaimed),
        Spinning(2),
        Reaching(TrainClaimed),
        Reaching(MaterialToIronOrePassed),
        {"too little coal on its way", [&] { return IsOnTheWayTo(EWorldBuildingId::CoalMine); }},
        Spinning(3),
        Reaching(GoToCity),
        {"the recipe", [&] { return game.CanTap("Recipes/Steel"); }},
        Reaching(MaterialInProduction),
        Reaching(Done),
    };
    player.isRestless = true;
    for (const Moment& moment : moments) {
        player.PlayUntil(moment);
        game.Restart();
    }
    player.PlayUntil({"nothing", [&] { return !player.IsGuided(); }});
}

TEST_F(MainTutorial, SellsNoCrateBeforeItsLesson) {
    player.PlayUntil({"a free choice", [&] { return game.CanTap("KeysHud"); }});
    game.Tap("KeysHud");
    game.Wait(2);
    game.Shot("crate-before-its-lesson");
    game.Tap("VehicleBox/Buy");
    game.WaitFor(Tr("Generic.NotEnoughKeys"));
    EXPECT_EQ(game.Mode(), EGameMode::World) << "the wheel has nothing to open for a newcomer's cash";
}

TEST_F(MainTutorial, LeavesTheWarehouseAsLargeAsItIs) {
    player.PlayUntil({"a free choice", [&] { return game.CanTap("WarehouseHud"); }});
    game.Tap("WarehouseHud");
    game.WaitFor("Warehouse/Upgrade");
    game.Tap("Warehouse/Upgrade");
    game.WaitFor(Tr("Tutorial.Tooltip.CompleteTutorialFirst"));
}

TEST_F(MainTutorial, GoesOnAfterTheLineWasCut) {
    const Moment moments[] = {
        {"the first dispatch", [&] { return game.CanTap("DispatchForContract/Send"); }},
        {"the first claim", [&] { return game.CanTap("Thanks/Claim"); }},
        {"the first crate", [&] { return game.CanTap("ConfirmOpen"); }},
    };
    for (const Moment& moment : moments) {
        player.PlayUntil(moment);
        constexpr int ClosedPort = 1;
        CServerHits::Client().BuildSettings->SetServersConfig({"127.0.0.1", ClosedPort});
        const std::string retry = Tr("Server.Dialog.Button.TryAgain");
        player.PlayUntil({"a dialog", [&] { return game.CanTap(retry); }});
        game.Tap(retry);
        game.WaitUntilInGame();
    }
    player.PlayUntil(Reaching(ETutorialState::TrainClaimed));
}

TEST(TutorialPointer, CoversNeitherWordsNorButtonsWhereItHasAChoice) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Tap("ShopHud");
    game.Tap("VehiclesTab");
    // The list still moves.
    RectTransform& price = RectOf(game.Find("VehicleBox/Buy"));
    game.Get<CTutorialTextTooltipsPool>().PointAt(price);
    game.WaitFor("TutorialTooltip/Head");
    game.Wait(1);
    game.Shot("pointer-at-crate");
    GameObject& head = game.Find("TutorialTooltip/Head");
    const Rect pointer = screen_reader::BoxOf(head);
    const Vec2 tip = RectOf(head).LocalToScreen({0, -20});
    EXPECT_LT(glm::distance(tip, price.ScreenRect().Center()),
              glm::distance(RectOf(head).ScreenRect().Center(), price.ScreenRect().Center()))
        << "It looks the other way";
    EXPECT_FALSE(pointer.Overlaps(screen_reader::BoxOf(game.Find("VehicleBox/LEGENDARY for sure"))));
}

TEST(MainTutorialSteps, FollowWhatThePlayerDoes) {
    // Nobody sees a vehicle leave for the first contract.
    const auto deliver = [](sandbox::SPlayer& player) {
        for (CContractItemDto& contract : player.state.Contracts.Contracts) {
            contract.RemainingMaterialAmount = 0;
        }
    };
    Journey game({.tutorials = true, .arrange = deliver, .screen = {.frameSeconds = 1 / 12.0f}});
    Newcomer player(game);
    const CPlayerDataProgressManager& progress = *game.Managers().Progress;
    player.PlayUntil({"the coal", [&] { return progress.TutorialState() == ETutorialState::MaterialClaimed; }});
    ReconnectAndCompare(game);
}

TEST(MainTutorialSteps, PointAtNothingWhileAnotherCrateOpens) {
    const auto prepare = [](sandbox::SPlayer& player) {
        CPlayerDataProgressDto& progress = player.state.Progress;
        progress.Level = progress.LastSeenLevel = 2;
        progress.TutorialStates.TutorialStateGlobal = ETutorialState::LevelClaimed;
        Give(player, SCurrency{ECurrency::SoftKey, 200});
    };
    Journey game({.tutorials = true, .arrange = prepare, .screen = {.frameSeconds = 1 / 12.0f}});
    Newcomer(game).PlayUntil({"the way back", [&] { return game.CanTap("LeaveCrates") && game.Sees("Owned"); }});
    game.WaitFor("TutorialTooltip");
    game.Tap("OpenCrate");
    game.Tap("ConfirmOpen");
    game.Wait(1);
    game.Shot("lesson-another-crate");
    EXPECT_FALSE(game.Sees("LeaveCrates"));
    EXPECT_FALSE(game.Sees("TutorialTooltip"));
}

TEST(MainTutorialSteps, LeaveTheShopOpenForWhoeverLacksCashForAnotherCrate) {
    const auto prepare = [](sandbox::SPlayer& player) {
        CPlayerDataProgressDto& progress = player.state.Progress;
        progress.Level = progress.LastSeenLevel = 3;
        progress.TutorialStates.TutorialStateGlobal = ETutorialState::MaterialToIronOrePassed;
        Give(player, SCurrency{ECurrency::SoftKey, 100});
    };
    Journey game({.tutorials = true, .arrange = prepare, .screen = {.frameSeconds = 1 / 12.0f}});
    Newcomer(game).PlayUntil({"the way back", [&] { return game.CanTap("LeaveCrates") && game.Sees("Owned"); }});
    game.Tap("OpenCrate");
    game.Tap("GoToShop");
    game.WaitUntilInGame(EGameMode::World);
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("Shop/Close"));
}

} // namespace tramvik
