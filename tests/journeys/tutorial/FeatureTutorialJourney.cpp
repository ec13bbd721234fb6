#include "city/builder/BuildingBuilder.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/factories/IndustrialZoneController.h"
#include "city/roads/RoadBuilderTutorial.h"
#include "city/waste/WasteObjectBase.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "journeys/tutorial/Newcomer.h"
#include "navigation/arrows/SmartArrowCity.h"
#include "navigation/arrows/SmartArrowFacadeWorld.h"
#include "navigation/arrows/SmartArrowWorldContracts.h"
#include "navigation/arrows/TutorialSmartArrow.h"
#include "platform/render/Camera.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/city/RoadString.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "support/app/CityTouch.h"
#include "support/platform/ScreenReader.h"
#include "world/regions/BuildingControllerWorld.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/WorldContractNameTagManager.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// Has been through the main tutorial, and comes to that level.
JourneyOptions PlayerAt(int level, ETutorialStateVehicleUpgrade upgrade, ETutorialStateCityBuilding building) {
    return {.tutorials = true,
            .arrange =
                [=](sandbox::SPlayer& player) {
                    CTutorialStatesDto& states = player.state.Progress.TutorialStates;
                    player.state.Progress.Level = player.state.Progress.LastSeenLevel = level;
                    states.TutorialStateGlobal = ETutorialState::Done;
                    states.TutorialStateStateVehicle = upgrade;
                    states.TutorialStateCityBuilding = building;
                    states.TutorialStateTransportPass = ETutorialStateTransportPass::Done;
                    player.state.StoryContracts.CompletedContracts = {EStoryContract::Region1_NuclearPlantAccident};
                },
            .screen = {.frameSeconds = 1 / 12.0f}};
}

} // namespace

TEST(FeatureTutorials, TheFirstUpgradesAreLearntAndNeverAgain) {
    Journey game(PlayerAt(4, ETutorialStateVehicleUpgrade::None, ETutorialStateCityBuilding::Done));
    Newcomer player(game, "upgrade");
    const auto state = [&] { return game.Managers().Progress->TutorialStateStateVehicleUpgrade(); };
    player.PlayWithRestarts({{"her words", [&] { return game.Sees("CommentatorRight"); }},
                             {"the fleet", [&] { return game.Sees("VehiclesMenu"); }},
                             {"the vehicle", [&] { return game.CanTap("UpgradeArea/Upgrade"); }},
                             {"the last upgrade", [&] { return state() == ETutorialStateVehicleUpgrade::Done; }}});
}

TEST(FeatureTutorials, TheFirstRoadAndHouseAreFreeAndThenTheFactoriesOpen) {
    constexpr int Level = CConfigStaticCityBuildings::BuildingsMenuUnlockLevel;
    Journey game(PlayerAt(Level, ETutorialStateVehicleUpgrade::Done, ETutorialStateCityBuilding::None));
    game.Enter(EGameMode::World);
    Newcomer player(game, "building");
    const int coins = game.Balance(ECurrency::SoftCurrency);
    const std::size_t buildings = game.Managers().City->BuildingsList.size();
    const auto has = [&](ETutorialStateCityBuilding state) {
        return game.Managers().Progress->TutorialStateCityBuilding() >= state;
    };
    player.PlayWithRestarts({{"the city", [&] { return game.Mode() == EGameMode::City; }},
                             {"the road tool", [&] { return game.Sees("RoadMenu"); }},
                             {"the first road", [&] { return has(ETutorialStateCityBuilding::RoadBuilded); }},
                             {"the house tool", [&] { return game.Sees("Placement"); }},
                             {"the first house", [&] { return has(ETutorialStateCityBuilding::Done); }}});
    EXPECT_EQ(game.Managers().City->BuildingsList.size(), buildings + 1);
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), coins);

    game.Enter(EGameMode::City);
    LookAt(game, game.Get<CIndustrialZoneController>().GetFactoryPosition(EFactoryBuildingId::SmeltFactory));
    game.Tap("FactoryTag/Content");
    game.WaitFor("FactoryMenu");
}

TEST(FeatureTutorials, AHurriedPlayerIsStillLedToThePlaceOfTheFirstHouse) {
    JourneyOptions options = PlayerAt(CConfigStaticCityBuildings::BuildingsMenuUnlockLevel,
                                      ETutorialStateVehicleUpgrade::Done, ETutorialStateCityBuilding::RoadBuilded);
    options.screen.frameSeconds = 1 / 30.0f;
    Journey game(std::move(options));
    const auto openCatalogue = [&] {
        game.Enter(EGameMode::City);
        game.WaitFor("CommentatorRight");
        for (; game.Sees("CommentatorRight"); game.Wait(0.5f)) {
            if (game.CanTap("CommentatorRight/Continue")) {
                game.Tap("CommentatorRight/Continue");
            }
        }
        game.Wait(1);
        game.Tap(game.MiddleOf("BuildHud"));
    };
    openCatalogue();
    game.Wait(2);
    const Vec2 house = game.MiddleOf("ClassicTownhouse/Buy");
    game.Restart();
    openCatalogue();
    while (!game.Sees("Placement")) {
        game.Tap(house);
    }
    game.Wait(1);
    EXPECT_EQ(game.Get<CBuildingBuilder>().Tutorial->State(), EBuildingBuilderTutorialState::Moving);
}

TEST(FeatureTutorials, WhoHasTheFirstRoadAlreadyIsLedToTheFirstHouse) {
    JourneyOptions options = PlayerAt(CConfigStaticCityBuildings::BuildingsMenuUnlockLevel,
                                      ETutorialStateVehicleUpgrade::Done, ETutorialStateCityBuilding::Started);
    options.arrange = [arrange = options.arrange](sandbox::SPlayer& player) {
        arrange(player);
        std::vector<SInt2> roads = ParseRoadString(player.state.City.RoadsString);
        for (int x = 0; x < CRoadBuilderTutorial::RowLength; ++x) {
            roads.push_back(CellOf(CRoadBuilderTutorial::OriginPosition) + SInt2{x, 0});
        }
        player.state.City.RoadsString = ToRoadString(roads);
    };
    Journey game(std::move(options));
    Newcomer(game).PlayUntil({"the house tool", [&] { return game.Sees("Placement"); }});
}

TEST(FeatureTutorials, LeaveAPreparedPlayerAlone) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel75, .event = ELiveEvent::Halloween, .tutorials = true});
    const Newcomer player(game);
    const auto expectPeace = [&] {
        for (int second = 0; second < 10; ++second) {
            game.Wait(1);
            EXPECT_FALSE(player.IsGuided());
        }
    };
    for (const EGameMode mode : {EGameMode::World, EGameMode::City}) {
        game.Enter(mode);
        expectPeace();
    }
    for (const std::string menu : {"PassRewards", "LeagueHud", "LiveEventHud"}) {
        game.Tap(menu);
        expectPeace();
        game.Tap("Close");
    }
}

TEST(SmartArrows, LeadToWhatIsOutOfSight) {
    const auto follow = [](Journey& game, const CSmartArrowBase& arrow, const std::string& button) {
        const auto place = [&] {
            return game.Get<CCameraController>().gameCamera->WorldToViewportPoint(arrow.Target());
        };
        const auto isInSight = [&] {
            return std::abs(place().x - 0.5f) < 0.4f && std::abs(place().y - 0.5f) < 0.4f && place().z > 0;
        };
        game.Get<CMovement>().MoveToWorldPosition(arrow.Target() + Vec3(80, 0, 40));
        game.Wait(3);
        EXPECT_FALSE(isInSight());
        game.Shot(button);
        game.Tap(button + "/Arrow");
        game.Wait(3);
        EXPECT_TRUE(isInSight());
        EXPECT_FALSE(arrow.IsShown());
    };
    {
        Journey game(PlayerAt(4, ETutorialStateVehicleUpgrade::Done, ETutorialStateCityBuilding::Done));
        game.Enter(EGameMode::World);
        follow(game, game.Get<CSmartArrowWorldContracts>(), "StoryArrow");
    }
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Skip(24 * 3600);
    game.Enter(EGameMode::City);
    follow(game, game.Get<CSmartArrowCityHall>(), "CityHallArrow");

    // Once the city hall is empty, the train is what waits.
    const int uid = game.Managers().City->GetBuildingsById(ECityBuildingId::CityHall).front()->Uid();
    const Vec3 cityHall = Standing(game, uid).CenterPosition();
    TapInScene(game, cityHall);
    game.Tap("ClaimCoins");
    game.Press(Key::Escape);
    const CSmartArrowBase& toTrain = game.Get<CSmartArrowHyperLoop>();
    follow(game, toTrain, "HyperloopArrow");
    game.Tap("HyperloopTag/Content");
    game.Tap("Hyperloop/Close");
    LookAt(game, cityHall);
    EXPECT_FALSE(toTrain.IsShown());
}

TEST(SmartArrows, StopShortOfABubbleThatHidesTheirTarget) {
    Journey game(PlayerAt(4, ETutorialStateVehicleUpgrade::Done, ETutorialStateCityBuilding::Done));
    game.Enter(EGameMode::World);
    const std::string bubble = "StoryHud/Notification";
    game.WaitFor(bubble);
    BringTo(game, game.Get<CSmartArrowWorldContracts>().Target(), game.MiddleOf(bubble));
    game.Wait(2);
    game.Shot("arrow-to-bubble");
    EXPECT_FALSE(
        screen_reader::BoxOf(game.Find("StoryArrow/Pointer")).Overlaps(screen_reader::BoxOf(game.Find(bubble))));
}

TEST(SmartArrows, PointAtATagRatherThanAtWhatCoversIt) {
    Journey game(PlayerAt(4, ETutorialStateVehicleUpgrade::Done, ETutorialStateCityBuilding::Done));
    game.Enter(EGameMode::World);
    game.Wait(2);
    const Vec3 site = game.Get<CSmartArrowWorldContracts>().Target();
    game.Get<CSmartArrowFacadeWorld>().ShowAt({ESmartArrowType::Tutorial, site});

    BringTo(game, site, {862, 136});
    game.Wait(3);
    game.Shot("arrow-to-hidden-tag");
    EXPECT_FALSE(game.Sees("StoryContractTag/Content")) << "it lies under the status bar";
    game.Tap("TutorialArrow/Arrow");
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("StoryContractTag/Content"));

    BringTo(game, site, {784, 240});
    game.Wait(2);
    game.Shot("arrow-below-status-bar");
    EXPECT_FALSE(screen_reader::BoxOf(game.Find("TutorialArrow/Pointer"))
                     .Overlaps(screen_reader::BoxOf(game.Find("WarehouseHud"))));

    BringTo(game, site, {1280, 282});
    game.Shot("arrow-beside-settings");
    const Vec2 disc = screen_reader::BoxOf(game.Find("TutorialArrow/Arrow")).Center();
    const Vec2 pointer = screen_reader::BoxOf(game.Find("TutorialArrow/Pointer")).Center() - disc;
    const Vec2 tag = Vec2(1280, 226) - disc;
    EXPECT_GT(glm::dot(glm::normalize(pointer), glm::normalize(tag)), 0.97f);
}

TEST(SmartArrows, KeepClearOfTheTagsOfWasteAndMines) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);
    game.Wait(2);
    const auto dump =
        game.Get<CWasteSpawnerControllerMain>().TryGetActiveWasteObjectPosition(true, true, EContinent::None);
    const std::pair<std::string, Vec3> cases[] = {
        {"WasteTag", dump.value().WasteObject->WorldPosition()},
        {"WorldBuildingTag",
         game.Get<CBuildingManagerWorld>().GetBuilding(EWorldBuildingId::CoalMine)->GetNameTagPosition()}};
    const auto disc = [] { return screen_reader::BoxOf(*screen_reader::FindVisible("TutorialArrow/Arrow").at(0)); };
    for (const auto& [name, place] : cases) {
        LookAt(game, place);
        game.Get<CSmartArrowFacadeWorld>().ShowAt({ESmartArrowType::Tutorial, place + Vec3(500, 0, 0)});
        game.Wait(2);
        BringTo(game, place, disc().Center() + Vec2(0, 40));
        game.Wait(2);
        game.Shot("arrow-beside-" + name);
        const auto tags = screen_reader::FindVisible(name + "/Content");
        EXPECT_FALSE(tags.empty());
        for (const GameObject* tag : tags) {
            EXPECT_FALSE(disc().Overlaps(screen_reader::BoxOf(*tag))) << name;
        }
    }
}

TEST(SmartArrows, MakeWayForTheArrowThatAnswersATap) {
    Journey game(PlayerAt(4, ETutorialStateVehicleUpgrade::Done, ETutorialStateCityBuilding::Done));
    game.Enter(EGameMode::World);
    game.Wait(2);
    const Vec3 site = game.Get<CSmartArrowWorldContracts>().Target();
    game.Get<CSmartArrowFacadeWorld>().ShowAt({ESmartArrowType::Tutorial, site});
    LookAt(game, site);
    const auto& arrow = game.Get<CTutorialSmartArrowWorld>();
    EXPECT_TRUE(arrow.IsShown());

    const auto customers = game.Managers().Contracts->GetContractsByType(EContractType::Story);
    game.Get<CWorldContractNameTagManager>().PulseContractNameTag(customers.front()->Id());
    game.Wait(1);
    game.Shot("arrow-at-customer");
    EXPECT_TRUE(game.Sees("HintArrow"));
    EXPECT_FALSE(arrow.IsShown());
    game.Wait(6);
    EXPECT_TRUE(arrow.IsShown());
}

} // namespace tramvik
