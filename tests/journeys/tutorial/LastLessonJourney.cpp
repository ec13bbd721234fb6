#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/waste/ConfigStaticWasteDump.h"
#include "engine/localisation/Tr.h"
#include "journeys/contracts/ContractSteps.h"
#include "journeys/tutorial/Newcomer.h"
#include "platform/base/Strings.h"
#include "platform/canvas/Image.h"
#include "platform/scene/GameObject.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/player/Player.h"
#include "sandbox/server/Turn.h"
#include "services/analytics/AnalyticsEnums.h"
#include "support/app/CityTouch.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using enum EStoryContract;

/// At level 5, at that state of the main tutorial, with all done that comes before the story.
void PrepareForStory(sandbox::SPlayer& player, EStoryContract next, ETutorialState state) {
    CPlayerDataProgressDto& progress = player.state.Progress;
    progress.Level = progress.LastSeenLevel = 5;
    progress.TutorialStates.TutorialStateGlobal = state;
    progress.TutorialStates.TutorialStateStateVehicle = ETutorialStateVehicleUpgrade::Done;
    // So few are left that each card of the contracts menu is on the screen.
    player.state.StoryContracts.CompletedContracts = {
        Region1_BuildingInfrastructure03, Region1_BuildingInfrastructure04, Region1_GiftFromForeman,
        Region1_RailroadTunnelLeft,       Region1_WaterPurifierUpgrade,     Region1_WaterPollution1};
    player.state.Contracts.Contracts.clear();
    const CConfigStaticStoryContract& stories = CConfigStatic::StoryContracts();
    for (auto done = stories.GetStoryContract(next)->DependsOnContract; done != None;
         done = stories.GetStoryContract(done)->DependsOnContract) {
        player.state.StoryContracts.CompletedContracts.push_back(done);
    }
    sandbox::CTurn turn(player, JourneyOptions().date.UnixSeconds(), {});
    sandbox::FillContractBoard(turn);
}

JourneyOptions Player(std::function<void(sandbox::SPlayer&)> arrange) {
    return {.tutorials = true, .arrange = std::move(arrange), .screen = {.frameSeconds = 1 / 12.0f}};
}

bool IsCityGrey(Journey& game) {
    return game.Find("BackToCity/Icon").Get<Image>().GetMaterial() != nullptr;
}

class LastLesson : public testing::Test {
protected:
    /// Follows the lessons in the city until its contracts are open.
    static void PlayToContracts(Journey& game) {
        Newcomer player(game);
        player.PlayUntil({"the contracts", [&] {
                              return game.Managers().Progress->TutorialState() == ETutorialState::Done &&
                                     game.Sees("Contracts/Window");
                          }});
        game.Wait(3);
    }
};

} // namespace

TEST_F(LastLesson, SetsAPlayerFreeWhoCameToTheCityEarly) {
    Journey game(Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_RightBridgeRailroad, ETutorialState::MaterialToIronOrePassed);
        player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = EStoryProgressionTaskId::Region1_3,
                                         .ActiveTasks = {{EStoryProgressionTaskId::Region1_1, 0}}};
        CPlayerDataProgressDto& progress = player.state.Progress;
        progress.Level = progress.LastSeenLevel = 4;
        progress.Xp = CConfigStatic::Profile().GetXpNeededForNextLevel(4) - 1;
        player.state.Contracts.Contracts.at(0).RemainingMaterialAmount = 0;
    }));
    CollectFirstStory(game);
    game.WaitFor(Tr("LevelUpMenu.Unlocks.CityClosed"));
    game.Shot("level-5");
    game.Tap("NewLevel/Claim");
    game.Wait(2);
    game.Tap("Tray/Steel");
    game.WaitFor("Steelworks: from level 19. Once your city opens, its Smelter makes Steel from level 5.");
    game.Shot("level-5-steel");
    game.Tap("BackToCity");
    game.WaitFor(Tr("Generic.TutorialNotComplete"));
    EXPECT_TRUE(IsCityGrey(game));

    // The task leads to the dumps on the map first.
    game.Tap("StoryHud");
    game.Tap("Region1_1/GoTo");
    game.WaitFor("WasteTag/Content");
    game.Shot("level-5-waste");
    for (int dump = 0; dump < CConfigStaticWasteDump::MaxActiveWasteDumps && game.Mode() == EGameMode::World; ++dump) {
        game.Tap("StoryHud");
        game.Tap("Region1_1/GoTo");
        game.Wait(3);
        if (game.CanTap("WasteTag/Content")) {
            game.Tap("WasteTag/Content");
            game.Wait(3);
        }
    }
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the city");
    PlayToContracts(game);
    game.Shot("last-lesson-early");
    EXPECT_TRUE(game.Sees(Tr("StoryContract.Locked")));
    game.Tap("Contracts/Close");
    game.Wait(2);
    EXPECT_FALSE(Newcomer(game).IsGuided());
    EXPECT_EQ(DeafPartOfMap(game), "");

    game.Tap("WorldHud");
    game.WaitUntil([&] { return game.Mode() == EGameMode::World; }, "the world");
    EXPECT_FALSE(IsCityGrey(game));
    game.Tap("BackToCity");
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the city again");
}

TEST_F(LastLesson, HoldsBackNoPopUpWhileTheSmelterIsNotBuilt) {
    JourneyOptions options = Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_NuclearPlantAccident, ETutorialState::GoToCity);
        player.state.Progress.Level = player.state.Progress.LastSeenLevel = 4;
    });
    options.popups = true;
    Journey game(options);
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the city");
    game.Get<CMenuStartupQueue>().AddDelayedAction(
        {EStartupActionType::None, Bind(&game.Get<CMenuManagerGlobal>(), &CMenuManagerGlobal::OpenComingSoon),
         Bind(&*game.Managers().Progress, &CPlayerDataProgressManager::CanShowPopups)});
    game.WaitFor("ComingSoon/Content");
}

TEST_F(LastLesson, BringsTheSmelterIntoViewWhenItIsBuilt) {
    Journey game(Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_NuclearPlantAccident, ETutorialState::GoToCity);
        player.state.Progress.Level = player.state.Progress.LastSeenLevel = 4;
    }));
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the city");
    LookAt(game, {10, 0, -4});
    game.Server().Arrange([](sandbox::SPlayer& player) { player.state.Progress.Level = 5; });
    game.Managers().Progress->AddXp(CConfigStatic::Profile().GetXpNeededForNextLevel(4));
    game.Tap("NewLevel/Claim");
    game.Tap("FactoryTag/Content");
    game.WaitFor("Recipes/Steel");
}

TEST_F(LastLesson, ComesAfterThatAboutBuildingForWhoeverWasGivenLevels) {
    Journey game(Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_NuclearPlantAccident, ETutorialState::GoToCity);
        CPlayerDataProgressDto& progress = player.state.Progress;
        progress.Level = progress.LastSeenLevel = 12;
        progress.TutorialStates.TutorialStateTransportPass = ETutorialStateTransportPass::Done;
    }));
    Newcomer player(game);
    player.ownWill = [&] {
        if (game.CanTap("Descriptions/Page")) {
            game.Tap("Descriptions/Page");
        }
    };
    player.PlayUntil(
        {"the first steel", [&] { return game.Managers().Progress->TutorialState() == ETutorialState::Done; }});
    EXPECT_EQ(game.Managers().Progress->TutorialStateCityBuilding(), ETutorialStateCityBuilding::Done);
}

TEST_F(LastLesson, LetsAPlayerBackIntoTheCityWhoseFirstSteelIsThere) {
    Journey game(Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_BuildBridgeRight, ETutorialState::MaterialInProduction);
    }));
    game.WaitUntil([&] { return game.Mode() == EGameMode::World; }, "the world");
    EXPECT_FALSE(IsCityGrey(game));
    game.Tap("BackToCity");
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the city");
}

TEST_F(LastLesson, KeepsTheIronMineClosedWhileCoalIsFetched) {
    Journey game(Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_IronOreMineFix, ETutorialState::TrainClaimed);
        Give(player, {EMaterialId::Coal, 12});
    }));
    game.WaitUntil([&] { return game.Mode() == EGameMode::World; }, "the world");
    game.Managers().Vehicles->SendVehicleForMaterial(contractSteps::FirstTruck, EMaterialId::Coal);
    game.Tap("ContractsHud");
    game.Tap("GoTo#1");
    game.WaitFor(Tr("Tutorial.Tooltip.WaitForMaterials"));
}

TEST_F(LastLesson, LeadsWhoeverLacksCoalToTheMineAndBack) {
    Journey game(Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_CoalForWaterPurifier, ETutorialState::TrainClaimed);
        player.state.Progress.Level = player.state.Progress.LastSeenLevel = 2;
        // One load would do, but the iron mine comes next, and nobody leaves before there is enough for it.
        std::ranges::find(player.state.Contracts.Contracts, Region1_CoalForWaterPurifier, [](const auto& each) {
            return each.ContractStoryContext.Story;
        })->RemainingMaterialAmount = 4;
    }));
    Newcomer player(game);
    const std::string wayBack = ToUpperAscii(Tr("Tutorial.Arrow.GoBackToWorld"));
    player.PlayUntil({"the way back", [&] { return game.Sees(wayBack); }});
    game.Tap("DispatchForMaterial/Close");
    game.Wait(2);
    EXPECT_FALSE(game.Sees("DispatchForMaterial"));
}

TEST_F(LastLesson, WaitsForTheSmelterWhenAnotherFactoryIsOpened) {
    Journey game(Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_NuclearPlantAccident, ETutorialState::GoToCity);
        player.state.Progress.Level = player.state.Progress.LastSeenLevel = 7;
    }));
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the city");
    // As a contract's missing goods do.
    game.Get<CMenuManagerCity>().OpenFactoryMenu(EFactoryBuildingId::ForgeFactory, EMaterialId::Fasteners,
                                                 EFactoryOpenSource::GoTo);
    game.WaitFor("Recipes/Fasteners");
    game.Wait(2);
    game.Shot("last-lesson-other-factory");
    EXPECT_FALSE(game.Sees(ToUpperAscii(Tr("Tutorial.Arrow.StartFactoryProduction"))));
    game.Tap("FactoryMenu/Close");
    game.WaitFor(ToUpperAscii(Tr("Tutorial.Arrow.OpenFactory")));

    game.Tap("FactoryTag/Content");
    game.WaitFor(ToUpperAscii(Tr("Tutorial.Arrow.StartFactoryProduction")));
    game.Get<CMenuManagerCity>().OpenFactoryMenu(EFactoryBuildingId::ForgeFactory, EMaterialId::Fasteners,
                                                 EFactoryOpenSource::GoTo);
    game.Wait(2);
    game.Shot("last-lesson-left");
    EXPECT_FALSE(game.Sees("TutorialTooltip")) << "Nothing here belongs to the lesson";
    game.Tap("FactoryMenu/Close");
    game.WaitFor(ToUpperAscii(Tr("Tutorial.Arrow.OpenFactory")));
}

TEST_F(LastLesson, LeadsBackToTheWorldAlsoFromAMenuOverItsCard) {
    Journey game(Player([](sandbox::SPlayer& player) {
        PrepareForStory(player, Region1_NuclearPlantAccident, ETutorialState::GoToCity);
    }));
    PlayToContracts(game);
    game.Shot("last-lesson");
    EXPECT_FALSE(game.CanTap("Contracts/Close"));
    game.Tap("ContractCard/GetMaterial");
    game.Shot("last-lesson-covered");
    game.Tap("NeedMore/Close");
    game.Tap("ContractCard/GoTo");
    game.WaitUntil([&] { return game.Mode() == EGameMode::World; }, "the world");
}

} // namespace tramvik
