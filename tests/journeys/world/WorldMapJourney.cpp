#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/story/ConfigStaticStoryProgression.h"
#include "core/camera/CameraController.h"
#include "core/camera/CameraEffectController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeData.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/screens/UiIntroScreen.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "platform/render/Camera.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Screen.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/rewards/QueuedRewardHits.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "support/platform/ScreenReader.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerWorld.h"
#include "world/GameModeControllerWorld.h"
#include "world/map/WorldLandscape.h"
#include "world/map/WorldLayout.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/ContinentManager.h"
#include "world/regions/JumpToWorldController.h"
#include "world/regions/RegionGraphics.h"
#include "world/regions/RegionManager.h"
#include "world/regions/WorldContractNameTagManager.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using Preset = ELikeABossPreset;
using Story = EStoryContract;

void EnterWorld(Journey& game) {
    if (game.Mode() != EGameMode::World) {
        game.Enter(EGameMode::World);
    }
    game.Wait(2);
}

Vec2 PixelOf(Journey& game, Vec3 point) {
    const Vec3 pixel = game.Get<CCameraController>().gameCamera->WorldToScreenPoint(point);
    return {pixel.x, static_cast<float>(Screen::Size().y) - pixel.y};
}

void LookAtSite(Journey& game, const SWorldSite& site) {
    game.Get<CMovement>().SetCameraWorldPosition(site.Position());
    game.Wait(0.5f);
}

/// On the ground in front of its name tag.
void TapSite(Journey& game, const SWorldSite& site) {
    LookAtSite(game, site);
    game.Tap(PixelOf(game, site.Position() + Vec3(-3, 0, -3)));
}

const SWorldSite& SiteOf(Story story) {
    return WorldLayout::Site(CConfigStatic::StoryContracts().GetStoryContract(story)->Position);
}

/// The names of the stages that the story's site shows, without the story's own.
std::vector<std::string> ShownAt(Story story) {
    std::vector<std::string> shown;
    for (const GameObject* stage : GameObject::FindByName(Format("{0}Story", story))->Children()) {
        if (stage->IsActiveSelf() && stage->FindInChildren<MeshRenderer>() && !stage->Name().starts_with("Camp")) {
            shown.push_back(stage->Name().substr(stage->Name().rfind('_') + 1));
        }
    }
    return shown;
}

/// Starts the game again with the story's task delivered, and its site in view.
void DeliverTask(Journey& game, Story story) {
    Rearrange(game, [story](sandbox::SPlayer& player) {
        player.state.Progress.Xp = 0;
        for (CContractItemDto& contract : player.state.Contracts.Contracts) {
            if (contract.ContractStoryContext.Story == story) {
                contract.RemainingMaterialAmount = 0;
                contract.SeenContractIntro = true;
            }
        }
    });
    EnterWorld(game);
    LookAtSite(game, SiteOf(story));
}

void CollectTask(Journey& game, Story story) {
    CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    ASSERT_TRUE(contracts.RequestCollectContractRewards(contracts.GetStoryContract(story)->Id(), {}));
}

/// Plays the stories that it waits for too, and leaves its own last task delivered.
void DeliverLastTask(Journey& game, Story story) {
    const auto& config = *CConfigStatic::StoryContracts().GetStoryContract(story);
    if (const Story earlier = config.DependsOnContract;
        earlier != Story::None && !game.Managers().Contracts->IsStoryContractFinished(earlier)) {
        DeliverLastTask(game, earlier);
        CollectTask(game, earlier);
        game.Settle();
    }
    DeliverTask(game, story);
    while (game.Managers().Contracts->GetCurrentActiveTask(story) < config.GetLastTask()) {
        CollectTask(game, story);
        game.Settle();
        DeliverTask(game, story);
    }
}

bool IsMenuOpen(Journey& game, EWorldMenuId menu) {
    return game.Get<CMenuManagerWorld>().IsMenuActive(menu) && !game.Get<CMenuManagerWorld>().CurrentProcessingMenu();
}

void WaitForMenu(Journey& game, EWorldMenuId menu) {
    game.WaitUntil([&] { return IsMenuOpen(game, menu); }, EnumName(menu));
}

/// Until nothing but the materials list is over it.
void WaitForOpenMap(Journey& game) {
    const CMenuManagerWorld& menus = game.Get<CMenuManagerWorld>();
    game.WaitUntil([&] { return !menus.IsAnyFullscreenMenuOpened() && !menus.CurrentProcessingMenu(); }, "the map");
}

bool CanPan(Journey& game) {
    const Vec3 before = game.Get<CMovement>().TargetPosition();
    game.Drag({640, 200}, {540, 200});
    return game.Get<CMovement>().TargetPosition() != before;
}

} // namespace

TEST(WorldMapJourney, ANewPlayerTapsTheFirstSiteAndGetsItsDispatchMenu) {
    Journey game;
    EnterWorld(game);
    game.Shot("world-first-sight");
    const auto road = game.Managers().Contracts->GetStoryContract(Story::Region1_RoadClosed);
    EXPECT_TRUE(game.Sees("StoryContractTag"));

    TapSite(game, WorldLayout::Site(EWorldBuildingId::CoalMine));
    EXPECT_FALSE(game.Get<CMenuManagerWorld>().IsMenuActive(EWorldMenuId::DispatchForMaterial));

    TapSite(game, SiteOf(Story::Region1_RoadClosed));
    WaitForMenu(game, EWorldMenuId::DispatchForContract);
    EXPECT_EQ(game.Get<CMenuManagerWorld>().ContractTargetId, road->Id());
    EXPECT_TRUE(road->SeenContract());
    game.Wait(1);
    game.Shot("world-first-contract");
}

TEST(WorldMapJourney, AMineOpensItsDispatchMenuAndTheCityIsEntered) {
    Journey game(Preset::PlayerLevel19);
    EnterWorld(game);
    TapSite(game, WorldLayout::Site(EWorldBuildingId::IronOreMine));
    WaitForMenu(game, EWorldMenuId::DispatchForMaterial);
    EXPECT_EQ(game.Get<CMenuManagerWorld>().MaterialTargetId, EWorldBuildingId::IronOreMine);

    game.Press(Key::Escape);
    WaitForOpenMap(game);
    TapSite(game, WorldLayout::Home(EContinent::Continent1_America));
    game.WaitUntilInGame(EGameMode::City);
    EXPECT_FALSE(game.Get<CRegionManager>().IsRegionActive(ERegion::Region1));
    EXPECT_TRUE(game.Get<CRegionManager>().IsRegionInited(ERegion::Region1));
}

TEST(WorldMapJourney, TwoContractsAtOneSiteShowBothTags) {
    std::vector<std::string> ids;
    Journey game({.preset = Preset::PlayerLevel19, .arrange = [&](sandbox::SPlayer& player) {
                      const CContractItemDto* first = nullptr;
                      for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                          if (contract.Type == EContractType::Casual && ids.size() < 2) {
                              contract.RemainingMaterialAmount = 0;
                              contract.ContractPosition = first ? first->ContractPosition : contract.ContractPosition;
                              contract.Region = first ? first->Region : contract.Region;
                              first = &contract;
                              ids.push_back(contract.Id);
                          }
                      }
                  }});
    EnterWorld(game);
    LookAtSite(game, WorldLayout::Site(game.Managers().Contracts->GetContract(ids.at(0))->ContractPosition()));
    game.Shot("world-shared-site");
    const auto tagRect = [&](const std::string& id) {
        return screen_reader::BoxOf(
            game.Get<CWorldContractNameTagManager>().GetNameTagTutorialRectTransform(id)->Object());
    };
    EXPECT_FALSE(tagRect(ids[0]).Overlaps(tagRect(ids[1])));
}

TEST(WorldMapJourney, ASitesTagCountsDownToWhatIsStillOnItsWay) {
    std::string id;
    Journey game({.preset = Preset::PlayerLevel19, .arrange = [&](sandbox::SPlayer& player) {
                      CContractItemDto& contract = *std::ranges::find(player.state.Contracts.Contracts,
                                                                      EContractType::Casual, &CContractItemDto::Type);
                      contract.Rarity = ERarity::None;
                      contract.MaterialToTransport = EMaterialId::Coal;
                      contract.InitialMaterialAmount = contract.RemainingMaterialAmount = 13;
                      id = contract.Id;
                      Give(player, {EMaterialId::Coal, 13});
                      Give(player, {ECurrency::HardCurrency, 500});
                  }});
    EnterWorld(game);
    LookAtSite(game, WorldLayout::Site(game.Managers().Contracts->GetContract(id)->ContractPosition()));
    CPlayerDataVehiclesManager& vehicles = *game.Managers().Vehicles;
    const auto send = [&](EVehicleId vehicle) {
        vehicles.SendVehicleWithMaterial(vehicle, EMaterialId::Coal, id);
        return vehicles.GetVehicle(vehicle)->AssignedDispatcher;
    };
    const auto first = send(EVehicleId::Petercar351);
    PassTime(game, 600);
    const auto second = send(EVehicleId::T815);
    const auto isShown = [&](std::int64_t end) {
        return game.Text("ContractTag/Carried/Amount") ==
               SKalvexTimeSpan(end - CBaseGameShortcut::EpochTime()).GetTime();
    };
    game.Wait(1);
    EXPECT_TRUE(isShown(second->CompletionTime()));
    game.Managers().Dispatchers->SpeedUp(*second, nullptr, nullptr, EDispatcherSpeedupSource::DispatchersMenu);
    game.Wait(1);
    game.Shot("world-tag-after-speed-up");
    EXPECT_TRUE(isShown(first->CompletionTime()));
}

TEST(WorldMapJourney, ASiteNamesItsLevelOnceItWaitsForNothingElse) {
    constexpr Story Earlier = Story::Region1_NPCCity;
    constexpr Story Waiting = Story::Region1_BuildBridgeRight;
    Journey game({.preset = Preset::PlayerLevel3});
    const std::string level =
        Tr("Generic.Level", CConfigStatic::StoryContracts().GetStoryContract(Waiting)->GetUnlockLevel());
    const auto isNamedAfterCollecting = [&] {
        CollectTask(game, Earlier);
        game.WaitUntil([&] { return game.CanTap("ContractsHud"); }, "the end of the site's show");
        LookAtSite(game, SiteOf(Waiting));
        game.Wait(1);
        return game.Sees(level);
    };
    DeliverTask(game, Earlier);
    EXPECT_FALSE(isNamedAfterCollecting()) << "though there is more to do before";
    DeliverLastTask(game, Earlier);
    EXPECT_TRUE(isNamedAfterCollecting());
    game.Shot("world-site-waits-for-level");
}

/// Whether the player skips it.
class WorldMapIntroJourney : public testing::TestWithParam<bool> {};
INSTANTIATE_TEST_SUITE_P(, WorldMapIntroJourney, testing::Bool());

TEST_P(WorldMapIntroJourney, PlaysOnceAndThreeTapsSkipIt) {
    constexpr Story Steel = Story::Region1_SteelFactory;
    const bool skips = GetParam();
    Journey game(Preset::PlayerLevel19);
    Rearrange(game, [](sandbox::SPlayer& player) {
        for (CContractItemDto& contract : player.state.Contracts.Contracts) {
            contract.SeenContractIntro = false;
        }
    });
    EnterWorld(game);
    EXPECT_TRUE(ShownAt(Steel).at(0).starts_with("WildPlot"));

    TapSite(game, SiteOf(Steel));
    game.WaitFor(Tr("CameraIntro.Region1.SteelFactory"));
    game.Wait(skips ? 0.6f : 2.8f);
    game.Shot(skips ? "world-intro-start" : "world-intro");
    for (int tap = 0; skips && tap < 3; ++tap) {
        EXPECT_FALSE(game.Managers().Contracts->GetStoryContract(Steel)->SeenIntro());
        game.Tap(Vec2(640, 300));
    }
    game.Wait(skips ? 0.6f : 1.5f);
    EXPECT_TRUE(game.Managers().Contracts->GetStoryContract(Steel)->SeenIntro());
    WaitForMenu(game, EWorldMenuId::DispatchForContract);
    game.Wait(2);
    EXPECT_EQ(ShownAt(Steel), std::vector<std::string>{"Task1"});

    game.Press(Key::Escape);
    WaitForOpenMap(game);
    game.Wait(1);
    TapSite(game, SiteOf(Steel));
    EXPECT_FALSE(game.Get<CCameraEffectController>().IsActive());
    WaitForMenu(game, EWorldMenuId::DispatchForContract);
}

TEST(WorldMapJourney, TapsThatCameTooLateToSkipAnIntroDoNotCloseWhatItOpens) {
    constexpr Story Steel = Story::Region1_SteelFactory;
    for (const float pause : {0.15f, 0.6f}) {
        Journey game(Preset::PlayerLevel19);
        Rearrange(game, [](sandbox::SPlayer& player) {
            for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                contract.SeenContractIntro = false;
            }
        });
        EnterWorld(game);
        TapSite(game, SiteOf(Steel));
        game.WaitFor(Tr("CameraIntro.Region1.SteelFactory"));
        const auto tapOnMap = [&] {
            game.Tap(Vec2(640, 150));
            game.Wait(pause);
        };
        tapOnMap();
        tapOnMap();
        game.WaitUntil([&] { return !game.Sees(Tr("CameraIntro.Region1.SteelFactory")); }, "the end of the film");
        for (int tap = 0; tap < 3; ++tap) {
            tapOnMap();
        }
        for (int tap = 0; pause < 0.5f && tap < 12; ++tap) {
            TapAgain(game);
        }
        game.Wait(2);
        EXPECT_TRUE(IsShown(game, EWorldMenuId::DispatchForContract)) << pause;
    }
}

TEST(WorldMapJourney, BackDoesNotAskToLeaveWhileASheetComesIn) {
    Journey game(Preset::PlayerLevel19);
    EnterWorld(game);
    game.Tap("WorldBuildingTag/Content");
    game.Wait(0.1f);
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(game.Sees(Tr("ExitDialog.Title")));
}

TEST(WorldMapJourney, AnIntroHoldsARewardBackAndPlaysAgainIfItIsCutShort) {
    constexpr Story Steel = Story::Region1_SteelFactory;
    Journey game(Preset::PlayerLevel19);
    Rearrange(game, [](sandbox::SPlayer& player) {
        for (CContractItemDto& contract : player.state.Contracts.Contracts) {
            contract.SeenContractIntro = false;
        }
    });
    const auto playIntro = [&] {
        EnterWorld(game);
        EXPECT_TRUE(CanPan(game));
        TapSite(game, SiteOf(Steel));
        game.WaitFor(Tr("CameraIntro.Region1.SteelFactory"));
    };
    playIntro();
    game.Enter(EGameMode::City);
    playIntro();

    // As a late payment's crate comes.
    std::string crate;
    game.Server().Arrange([&](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        sandbox::Queue(turn, {.reward = ERewardId::VehicleBox});
        crate = player.state.QueuedReward.DynamicRewardsInQueue.back().Guid;
    });
    const auto present = [&](CHitClaimDynamicRewardResponse& answer) {
        game.Managers().QueuedRewards->HandlePurchase(answer, true);
    };
    CServerHitsExtensions::SendHit(CHitClaimDynamicRewardRequest(crate, ERegion::Region1), Unowned(present));
    game.Wait(1);
    EXPECT_TRUE(game.Get<CCameraEffectController>().IsActive());
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    WaitForMenu(game, EWorldMenuId::DispatchForContract);
}

TEST(WorldMapJourney, ASiteGrowsWithItsTasksAndTheLastOneShowsTheNewMaterial) {
    constexpr Story Steel = Story::Region1_SteelFactory;
    Journey game(Preset::PlayerLevel19);
    const int lastTask = CConfigStatic::StoryContracts().GetStoryContract(Steel)->GetLastTask();
    for (int task = 1; task < lastTask; ++task) {
        DeliverTask(game, Steel);
        EXPECT_EQ(ShownAt(Steel), std::vector{Format("Task{0}", task)});
        CollectTask(game, Steel);
        game.Wait(0.9f);
        EXPECT_EQ(ShownAt(Steel), std::vector{Format("Rise{0}", task)});
        game.Shot("world-site-rising");
        game.Wait(1.5f);
        EXPECT_EQ(ShownAt(Steel), std::vector{Format("Task{0}", task + 1)});
    }

    DeliverTask(game, Steel);
    CollectTask(game, Steel);
    CBuildingManagerWorld& buildings = game.Get<CBuildingManagerWorld>();
    EXPECT_TRUE(buildings.IsProcessing());
    WaitForMenu(game, EWorldMenuId::NewMaterial);
    game.Wait(0.3f);
    game.Shot("world-new-material");
    EXPECT_EQ(game.Text("NewMaterial/Name"), "Steel");
    EXPECT_EQ(ShownAt(Steel), std::vector<std::string>{"Final"});
    EXPECT_FALSE(buildings.GetNameTagTutorialRectTransform(EWorldBuildingId::SteelFactory));

    game.Tap(Vec2(640, 200));
    game.Wait(2.5f);
    EXPECT_FALSE(buildings.IsProcessing());
    EXPECT_TRUE(buildings.GetNameTagTutorialRectTransform(EWorldBuildingId::SteelFactory));
    EXPECT_EQ(game.Get<CCameraController>().CameraTransform->Object().Parent()->Name(), "Flight");
    EXPECT_TRUE(CanPan(game));
}

TEST(WorldMapJourney, AConnectionLostDuringAnOutroIsMadeAgain) {
    Journey game(Preset::PlayerLevel3);
    DeliverLastTask(game, Story::Region1_NPCCity);
    CollectTask(game, Story::Region1_NPCCity);
    game.Wait(3);
    ASSERT_TRUE(game.Get<CCameraEffectController>().IsActive());
    const ExpectedErrors errors{"Server error"};
    CBaseGame::Instance().ErrorManager.ShowError(EErrorState::InternalServerError);
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    game.Wait(1);
    game.WaitUntilInGame();
    EXPECT_FALSE(game.Get<CCameraEffectController>().IsActive());
}

TEST(WorldMapJourney, AnOutroPlaysAtOnceOrAfterTheStorysVehicleHasBeenShown) {
    Journey game(Preset::PlayerLevel3);
    const auto isFilming = [&] { return game.Get<CCameraEffectController>().IsActive(); };
    DeliverLastTask(game, Story::Region1_NPCCity);
    CollectTask(game, Story::Region1_NPCCity);
    game.Wait(3);
    EXPECT_TRUE(isFilming());
    game.Shot("world-outro");
    game.Wait(5.5f);
    EXPECT_FALSE(isFilming());
    WaitForOpenMap(game);

    DeliverLastTask(game, Story::Region1_GiftFromForeman);
    CollectTask(game, Story::Region1_GiftFromForeman);
    game.WaitUntilInGame(EGameMode::CrateOpening);
    EXPECT_FALSE(isFilming());
    game.Wait(8);
    game.Tap("Collect");
    game.WaitUntil([&] { return game.Mode() == EGameMode::World; }, "the way back");
    game.Wait(3);
    EXPECT_TRUE(isFilming());
    EXPECT_FALSE(game.Get<CUiIntroScreen>().IsActive());
    game.Shot("world-outro-owed");
    game.Wait(10);
    WaitForOpenMap(game);
    EXPECT_TRUE(CanPan(game));
}

TEST(WorldMapJourney, AnOutroFarFromWhereThePlayerLooksHasItsLand) {
    constexpr Story Statue = Story::Region1_StatueOfLiberty;
    JourneyOptions options = AtTheEndOf(Statue, Preset::PlayerLevel50);
    options.arrange = [=, arrange = options.arrange](sandbox::SPlayer& player) {
        arrange(player);
        std::erase(player.state.StoryContracts.CompletedContracts, Statue);
    };
    Journey game(options);
    CloseOffers(game);
    game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(ERegion::Region3));
    game.Wait(2);
    CollectFirstStory(game);
    game.WaitUntil([&] { return game.Get<CCameraEffectController>().IsActive(); }, "the outro");
    game.Wait(1);
    game.Shot("world-outro-far");
    const Vec3 site = SiteOf(Statue).Position();
    const auto hasLand = [site] {
        return std::ranges::any_of(GameObject::FindByName("Landscape")->Children(), [&](const GameObject* tile) {
            const GameObject* ground = tile->FindChild("Ground");
            const Bounds bounds = ground ? ground->Get<MeshRenderer>().WorldBounds() : Bounds();
            return bounds.Contains({site.x, bounds.center.y, site.z});
        });
    };
    EXPECT_TRUE(hasLand());
    game.WaitUntil([&] { return !hasLand(); }, "the camera to be back, and the far land to be forgotten");
}

TEST(WorldMapJourney, LeavingWhileASiteRisesFindsItGrownOnReturn) {
    constexpr Story Steel = Story::Region1_SteelFactory;
    Journey game(Preset::PlayerLevel19);
    DeliverTask(game, Steel);
    CollectTask(game, Steel);
    game.Enter(EGameMode::City);
    EnterWorld(game);
    EXPECT_EQ(ShownAt(Steel), std::vector<std::string>{"Task2"});
}

TEST(WorldMapJourney, ReachingARegionsLevelLiftsItsCloudOnce) {
    const auto isClouded = [](Journey&, ERegion region) {
        const auto clouds = GameObject::FindAllAnywhere<CRegionGraphicsCloud>();
        const auto cloud = std::ranges::find(clouds, region, &CRegionGraphicsCloud::Region);
        return cloud != clouds.end() && (*cloud)->Object().FindInChildren<MeshRenderer>();
    };
    Journey game(Preset::PlayerLevel14);
    EnterWorld(game);
    game.Get<CMovement>().SetCameraWorldPosition(
        WorldLayout::Bend(EContinent::Continent1_America, {WorldLayout::Region(ERegion::Region2).West(), 0, 70}));
    game.Wait(1);
    game.Shot("world-cloud");
    EXPECT_TRUE(isClouded(game, ERegion::Region2) && game.Sees("RegionTag"));

    Rearrange(game, [](sandbox::SPlayer& player) { player.state.Progress.Level = 15; });
    const Ref<CPlayerDataProgressManager> before = game.Managers().Progress;
    before->RequestClaimLevel(ERegion::Region2, 15);
    game.WaitUntil([&] { return !before; }, "the reload");
    game.WaitUntilInGame();
    game.Wait(0.8f);
    game.Shot("world-new-region");
    EXPECT_EQ(game.Text("NewRegion/Name"), "Red Canyon");
    EXPECT_TRUE(game.Managers().Progress->NewRegionRevealing);
    EXPECT_FALSE(game.Sees("RegionTag/Bubble") || game.Sees("ContractTag/Bubble")) << "on clouds that are still closed";
    game.Wait(5);
    EXPECT_FALSE(isClouded(game, ERegion::Region2));
    EXPECT_TRUE(isClouded(game, ERegion::Region3));
    const auto opened = [&](ERegion before) {
        const auto tasks = CConfigStatic::StoryProgression().GetTasksForRegion(before);
        return game.Managers().StoryProgression->GetTask(tasks.back().TaskId).Progress.LocalValue;
    };
    EXPECT_EQ(opened(ERegion::Region1), 1) << "the story's task of opening region 2";
    EXPECT_EQ(opened(ERegion::Region2), 0);
    EXPECT_EQ(game.Get<CMovement>().TargetPosition().x, SiteOf(Story::Region2_CrudeOilField).Position().x);
    WaitForOpenMap(game);

    game.Settle();
    game.Reconnect();
    EnterWorld(game);
    EXPECT_FALSE(game.Managers().Progress->NewRegionRevealing || isClouded(game, ERegion::Region2));
}

TEST(WorldMapJourney, LockedSteelworksSayWhereSteelIsMadeAlready) {
    Journey game(Preset::PlayerLevel10);
    EnterWorld(game);
    game.Tap("Tray/Steel");
    game.WaitFor("Steelworks: from level 19. The Smelter in your city already makes Steel.");
}

TEST(WorldMapJourney, WhatIsLockedOrGoneIsExplainedAndLeavesTheMapFree) {
    Journey game(Preset::PlayerLevel19);
    EnterWorld(game);
    CJumpToWorldController& jumps = game.Get<CJumpToWorldController>();

    jumps.OnMaterialMenuItemButtonClicked(EMaterialId::Chemicals);
    const std::string fromWhen =
        "Chemical Works: from level 49. The Chemical Plant in your city makes Chemicals from level 20.";
    game.WaitFor(fromWhen);
    game.WaitUntil([&] { return !game.Sees(fromWhen); }, "the map");
    jumps.OnMaterialMenuItemButtonClicked(EMaterialId::Steel);
    game.WaitFor(Tr("StoryContract.Locked"));
    EXPECT_EQ(game.Get<CMovement>().TargetPosition(), SiteOf(Story::Region1_SteelFactory).Position());
    EXPECT_FALSE(IsMenuOpen(game, EWorldMenuId::DispatchForMaterial));

    const ExpectedErrors missing{"The player has no contract gone"};
    jumps.OnContractMenuItemButtonClicked("gone");
    game.Wait(1);
    EXPECT_TRUE(CanPan(game));
}

TEST(WorldMapJourney, TheMapIsFreeOnlyOnceAllHaveLetGoOfIt) {
    Journey game(Preset::PlayerLevel19);
    EnterWorld(game);
    auto& world = game.Get<CGameModeControllerWorld>();
    const CInputLock film{"Film"};
    world.AddWorldInputLock(film);

    // A way that ends at once, and a sheet that comes and goes.
    game.Get<CJumpToWorldController>().OnMaterialMenuItemButtonClicked(EMaterialId::Steel);
    game.Wait(1);
    EXPECT_FALSE(CanPan(game));
    game.Get<CJumpToWorldController>().OnMaterialMenuItemButtonClicked(EMaterialId::Coal);
    WaitForMenu(game, EWorldMenuId::DispatchForMaterial);
    game.Get<CMenuManagerWorld>().CloseAllMenus();
    game.Wait(1);
    EXPECT_FALSE(CanPan(game));

    world.RemoveWorldInputLock(film);
    EXPECT_TRUE(CanPan(game));
}

/// Cells of a slope whose halves lie alike, but look different.
int CountTeeth(const Mesh& ground) {
    constexpr float slope = 0.85f;
    constexpr int halfCell = 3;
    const std::span<const Vertex> corners = ground.Vertices();
    int teeth = 0;
    for (std::size_t i = 0; i + 2 * halfCell <= corners.size(); i += halfCell) {
        const auto next = corners.subspan(i + halfCell, halfCell);
        const auto isShared = [&](const Vertex& corner) {
            return std::ranges::find(next, corner.position, &Vertex::position) != next.end();
        };
        const bool isCell = std::ranges::count_if(corners.subspan(i, halfCell), isShared) == 2;
        const Color color = corners[i].color.ToColor();
        const Color other = next[0].color.ToColor();
        const float difference =
            std::abs(color.r - other.r) + std::abs(color.g - other.g) + std::abs(color.b - other.b);
        const Vec3 normal = corners[i].normal;
        teeth += isCell && normal.y < slope && glm::dot(normal, Vec3(next[0].normal)) > 0.999f && difference > 0.3f;
    }
    return teeth;
}

TEST(WorldMapJourney, RockAndGrassMeetInNoRowOfTeeth) {
    Journey game(Preset::PlayerLevel650);
    for (const ERegion region : {ERegion::Region1, ERegion::Region7, ERegion::Region9}) {
        game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(region));
        game.Wait(1);
        int teeth = 0;
        for (const CWorldLandscape* land : GameObject::FindAllAnywhere<CWorldLandscape>()) {
            for (const MeshRenderer* part : land->Object().FindAllInChildren<MeshRenderer>()) {
                if (part->Object().Name() == "Ground") {
                    teeth += CountTeeth(*part->GetMesh());
                }
            }
        }
        // A single one may be left where a beach ends at a rock.
        EXPECT_LE(teeth, 1) << EnumName(region);
    }
}

TEST(WorldMapJourney, EveryRegionCanBeVisitedAndAMaterialLeadsToItsContinent) {
    Journey game(Preset::PlayerLevel650);
    for (const SWorldRegion& land : WorldLayout::Regions()) {
        game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(land.region));
        game.Get<CMovement>().UpdateZoomInBoundingBox(1);
        game.Wait(2);
        EXPECT_EQ(game.Get<CContinentManager>().ActiveContinent(), land.continent);
        const float length = land.East() - land.West();
        const Vec3 middle = WorldLayout::Bend(land.continent, {land.West() + length / 2, 0, WorldLayout::RiverZ});
        EXPECT_LT(glm::distance(game.Get<CMovement>().TargetPosition(), middle), length * 0.6f);
        game.Shot(Format("world-{0}", land.region));

        const SWorldSite& last = *std::ranges::max_element(WorldLayout::Sites(land.region), {}, &SWorldSite::column);
        game.Get<CMovement>().SetCameraWorldPosition(last.Position());
        game.Wait(1);
        EXPECT_LT(glm::distance(game.Get<CMovement>().TargetPosition(), last.Position()), 2) << EnumName(land.region);
    }

    game.Get<CJumpToWorldController>().OnMaterialMenuItemButtonClicked(EMaterialId::Quartz);
    WaitForMenu(game, EWorldMenuId::DispatchForMaterial);
    EXPECT_EQ(game.Get<CContinentManager>().ActiveContinent(), EContinent::Continent2_Europe);
}

} // namespace tramvik
