#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "core/modes/GameMode.h"
#include "engine/localisation/Tr.h"
#include "menus/story/StoryTaskGoTo.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/ids/League.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/RewardId.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

void OpenCrateAndReturn(Journey& game) {
    game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the mode CrateOpening");
    game.Tap("OpenCrate");
    // The vehicle may be new, with its film, or one that the player has.
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the reward");
    game.Tap("ClaimReward");
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the mode City");
}

} // namespace

TEST(StoryMenu, ATaskIsClaimedAndTheNextOneUnlocks) {
    using enum EStoryProgressionTaskId;
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      player.state.StoryProgression = {.ActiveTasks = {{Region1_3, 1}, {Region1_1, 5}, {Region2_3, 4}}};
                  }});
    const int coins = game.Balance(ECurrency::SoftCurrency);
    game.Tap("StoryHud");
    game.Wait(2);
    game.Shot("story");
    game.Tap("Region1_1/Lock");
    game.WaitFor("Claim the earlier tasks first.");
    game.Tap("Region1_7/Lock");
    game.WaitFor("Finish the earlier tasks first.");

    game.Tap("Region1_3/Claim");
    game.Wait(2);

    EXPECT_FALSE(game.Sees("Region1_3/Title"));
    EXPECT_TRUE(game.CanTap("Region1_1/Claim"));
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().StoryProgression->GetCurrentActiveTask(), Region1_1);
}

TEST(StoryMenu, ARegionsLastTaskPaysACrateAndBringsTheNextRow) {
    using enum EStoryProgressionTaskId;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = Region1_10,
                                                       .ActiveTasks = {{Region1_100, 1}}};
                  }});
    game.Tap("StoryHud");
    game.Tap("Region1_100/Claim");
    OpenCrateAndReturn(game);
    game.Wait(4);

    EXPECT_FALSE(game.Sees("Region1_100/Title"));
    EXPECT_TRUE(game.CanTap("Region2_2/GoTo"));
}

TEST(StoryMenu, ACrateThatIsLeftUnopenedCanBeClaimedAgain) {
    using enum EStoryProgressionTaskId;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = Region1_10,
                                                       .ActiveTasks = {{Region1_100, 1}}};
                  }});
    game.Enter(EGameMode::World);
    game.Tap("StoryHud");
    for (int visit = 0; visit < 2; ++visit) {
        game.Tap("Region1_100/Claim");
        game.WaitUntil([&] { return game.CanTap("OpenCrate"); }, "the crate");
        game.Wait(1);
        game.Press(Key::Escape);
        game.WaitUntil([&] { return game.Mode() == EGameMode::World; }, "the mode World");
    }
}

TEST(StoryMenu, TheLastTaskOfAllEndsTheStory) {
    Journey game(ELikeABossPreset::PlayerLevel600);
    game.Tap("StoryHud");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("NextRegion/Title"));

    game.Tap("StoryMenu/Claim");
    OpenCrateAndReturn(game);
    game.Wait(3);
    game.Shot("story-done");
    EXPECT_TRUE(game.Sees(Tr("StoryProgressionMenu.AllDone")));
}

TEST(StoryMenu, ClosingInTheMiddleOfAClaimLeavesTheNextTaskOpen) {
    using enum EStoryProgressionTaskId;
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      player.state.StoryProgression = {.ActiveTasks = {{Region1_3, 1}, {Region1_1, 5}}};
                  }});
    for (const auto& [task, secondsBeforeClosing] : {std::pair(Region1_3, 0.0f), std::pair(Region1_1, 0.6f)}) {
        game.Tap("StoryHud");
        game.Tap(EnumName(task) + "/Claim");
        game.Wait(secondsBeforeClosing);
        game.Press(Key::Escape);
    }
    game.Tap("StoryHud");
    game.Tap(EnumName(game.Managers().StoryProgression->GetCurrentActiveTask()) + "/GoTo");
    game.WaitFor("VehiclesMenu/Close");
}

TEST(StoryMenu, ACrateThatComesLateTakesOverFromAGoTo) {
    using enum EStoryProgressionTaskId;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = Region1_4,
                                                       .ActiveTasks = {{Region1_2, 1}}};
                  }});
    game.Server().Arrange([](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        sandbox::Queue(turn, {.reward = ERewardId::VehicleBox});
    });
    game.Tap("StoryHud");
    game.ServerPace().answerSeconds = 10;
    game.Tap("Region1_2/Claim");
    game.Wait(2);
    game.Tap("Region1_8/GoTo");
    game.ServerPace().answerSeconds = 0;
    game.ServerPace().Hurry();

    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.Tap("StoryHud");
    game.Tap("Region1_8/GoTo");
    game.WaitFor("BuildingDetail/Close");
}

TEST(StoryMenu, SpaceAndPopulationCountAsTheTopBarShowsThem) {
    using enum EStoryProgressionTaskId;
    struct SCase {
        EStoryProgressionTaskId before;
        EStoryProgressionTaskId task;
        std::vector<CStoryProgressionTaskDto> counted;
    };
    // People who have moved away since were counted; space that the league adds counts without that.
    for (const auto& [before, task, counted] :
         {SCase{Region3_11, Region3_12, {{Region3_12, 1}}}, SCase{Region3_20, None, {}}}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [&](sandbox::SPlayer& player) {
                          player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = before,
                                                           .ActiveTasks = counted};
                          player.state.League->CurrentLeague = ELeague::Gold3;
                      }});
        const EStoryProgressionTaskId current = game.Managers().StoryProgression->GetCurrentActiveTask();
        game.Tap("StoryHud");
        game.Wait(2);
        game.Shot(Format("story-{0}", current));
        game.Tap(EnumName(current) + "/Claim");
        game.Settle();
        game.Reconnect();
        EXPECT_EQ(game.Managers().StoryProgression->HighestCompletedStoryProgressionTaskId(), current);
    }
}

TEST(StoryMenu, ATaskNamesTheLevelThatItWaitsForAlone) {
    using enum EStoryProgressionTaskId;
    struct SCase {
        ELikeABossPreset preset;
        EStoryProgressionTaskId before;
        EStoryProgressionTaskId task;
        int level;
    };
    const SCase cases[] = {
        {ELikeABossPreset::PlayerLevel10, Region1_10, Region1_100, 15}, // Opens a region.
        {ELikeABossPreset::PlayerLevel200, Region5_16, Region5_4, 205}, // Wants a story contract.
        {ELikeABossPreset::PlayerLevel300, Region6_3, Region6_4, 0},    // The same, but an earlier one is still open.
    };
    for (const auto& [preset, before, task, level] : cases) {
        Journey game({.preset = preset, .arrange = [&](sandbox::SPlayer& player) {
                          player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = before};
                      }});
        const std::string button = EnumName(task) + "/GoTo";
        game.Tap("StoryHud");
        EXPECT_EQ(game.Text(button + "/Caption"),
                  level > 0 ? Tr("BuildingDetail.Requirements.PlayerLevel", level) : Tr("StoryProgressionMenu.GoTo"));
        game.Tap(button);
        game.WaitFor(level > 0 ? Tr("Generic.NeedLevel", level) : Tr("GoTo.Contracts.MissingStoryContract"));
        game.Shot(Format("story-level-{0}", level));
    }
}

TEST(StoryMenu, EveryTaskHasTextsAndAWayToGetOnWithIt) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    const CConfigStaticStoryProgression& chain = CConfigStatic::StoryProgression();
    for (const auto* task = chain.GetNextTask({}); task; task = chain.GetNextTask(task->TaskId)) {
        for (const char* part : {"Title", "Content"}) {
            const std::string key = Format("StoryProgressionMenu.Task.{0}.{1}", ToUnderlying(task->TaskId), part);
            EXPECT_FALSE(Tr(key, 1).starts_with("StoryProgressionMenu")) << key;
        }
        const bool needsLevel = task->Requirement.Requirement == EStoryProgressionRequirement::OpenRegion;
        EXPECT_EQ(!GoToOfStoryTask(task->Requirement, game.Managers()), needsLevel) << EnumName(task->TaskId);
    }
}

} // namespace tramvik
