#include "city/builder/BuildingBuilder.h"
#include "city/builder/BuildingHammer.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/buildings/CityBuildingManager.h"
#include "city/buildings/CityBuildingPackageManager.h"
#include "city/buildings/CityBuildingScaffolding.h"
#include "city/buildings/CityBuildingVariant.h"
#include "city/grid/CityGrid.h"
#include "city/hubs/CityVehicleBuildingManager.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/camera/CameraController.h"
#include "core/modes/GameMode.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "menus/buildings/BuildingsMenu.h"
#include "platform/base/Lists.h"
#include "platform/input/Input.h"
#include "platform/render/Camera.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityBuilding.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/city/PlayerDataCityDto.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "sandbox/player/Player.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/platform/ScreenReader.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/tags/UiNameTagBase.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

#include <gmock/gmock.h>

namespace tramvik {

namespace {

constexpr auto Townhouse = ECityBuildingId::ClassicTownhouse;

CPlayerDataBuildingDto& StoredBuilding(sandbox::SPlayer& player, ECityBuildingId id) {
    return *std::ranges::find(player.state.City.Buildings, id, &CPlayerDataBuildingDto::CityBuildingId);
}

void ChooseFromCatalogue(Journey& game, ECityBuildingId id, const std::string& page) {
    game.Tap("BuildHud");
    game.Tap(page + "Tab");
    game.Get<CMenuManagerCity>().GetMenu<CBuildingsMenu>(ECityMenuId::Buildings)->PulseBuilding(id);
    game.Wait(1.5f);
    game.Tap(Format("{0}/{1}/Buy", page, id));
    game.WaitFor("Placement/Accept");
}

void PickUp(Journey& game, int uid) {
    const Vec3 wall = Standing(game, uid).CenterPosition() + Vec3(0, 0.3f, 0);
    LookAt(game, wall);
    Stroke(game, {wall}, 1.5f);
}

/// With the first finger there.
void PinchQuickly(Journey& game, Vec3 point) {
    const Vec2 pixel = screen_reader::FlipY(game.Get<CCameraController>().gameCamera->WorldToScreenPoint(point));
    game.Pinch({pixel, pixel + Vec2(40, 0)}, 1);
    game.Wait(1);
}

CCityBuildingPackageManager& Packages(Journey& game) {
    return *game.Get<CCityBuildingManager>().PackageManager;
}

/// A rich player, whose building of that kind is one upgrade short of a new look and has what that takes.
JourneyOptions AboutToGrow(ECityBuildingId id) {
    return {.preset = ELikeABossPreset::PlayerLevel50, .arrange = [id](sandbox::SPlayer& player) {
                const auto& row = CConfigStatic::CityBuildings().RequireBuilding(id);
                int& level = StoredBuilding(player, id).Level = 1;
                while (row.GetBuildingVisualForLevel(level + 1) == row.GetBuildingVisualForLevel(level)) {
                    ++level;
                }
                player.state.Materials.clear();
                Give(player, SCurrency{ECurrency::SoftCurrency, 500000});
            }};
}

void GiveUpgradeMaterials(Journey& game, int uid) {
    Rearrange(game, [materials = CPlayerDataCityManager::GetUpgradeMaterials(*game.Managers().City->GetBuilding(uid))](
                        sandbox::SPlayer& player) {
        for (const SMaterial& material : materials) {
            Give(player, material);
        }
    });
}

/// From the building's open menu.
void StartUpgrade(Journey& game) {
    game.Wait(1);
    if (game.Sees("UpgradeTab")) {
        game.Tap("UpgradeTab");
    }
    game.Tap("UpgradePage/Actions/Upgrade");
}

/// 0 while it stands, and negative while it rises or sinks; nothing once it has gone.
std::optional<float> ScaffoldHeight(Component& building) {
    const auto* scaffold = building.Object().FindInChildren<CCityBuildingScaffolding>();
    return scaffold && scaffold->IsShown() ? std::optional(scaffold->GetTransform().LocalPosition().y) : std::nullopt;
}

TEST(CityBuildings, AHouseIsPlacedMovedStashedAndPlacedAgain) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Shot("city");
    LookAt(game, {6, 0, -16});
    ChooseFromCatalogue(game, Townhouse, "Economy");
    CCityBuildingBase& house = *game.Get<CBuildingBuilder>().ActiveRequest().Building;

    Carry(game, {-2, -13});
    game.Shot("city-placement-refused");
    game.Tap(game.MiddleOf("Placement/Accept"));
    ASSERT_EQ(house.State(), ECityBuildingState::Moving) << "a road is no place for a house";
    Carry(game, {3, -15});
    game.Tap("Placement/Rotate");
    game.Shot("city-placement");
    game.Tap("Placement/Accept");
    const int uid = house.BuildingUid();
    game.Tap("Placement/Close");
    game.Settle();
    game.Restart();
    EXPECT_EQ(Standing(game, uid).GridPosition(), (SInt2{3, -15}));
    EXPECT_EQ(Standing(game, uid).Rotation(), 270);

    PickUp(game, uid);
    Carry(game, {6, -15});
    game.Tap("Placement/Accept");
    game.Tap("Placement/Close");
    game.Settle();
    game.Restart();
    EXPECT_EQ(Standing(game, uid).GridPosition(), (SInt2{6, -15}));

    PickUp(game, uid);
    Carry(game, {10, -18});
    game.Tap("Placement/Cancel");
    EXPECT_EQ(Standing(game, uid).GridPosition(), (SInt2{6, -15}));

    TapBuilding(game, uid);
    game.Tap("Placement/Stash");
    game.Tap("Placement/Close");
    EXPECT_TRUE(game.Get<CCityGrid>().TryBuild({6, -15}));
    game.Settle();
    game.Restart();

    ChooseFromCatalogue(game, Townhouse, "Inventory");
    LookAt(game, {12, 0, -17});
    game.Tap(OnScreen(game, CenterOf({14, -18})));
    game.Tap("Placement/Accept");
    game.Tap("Placement/Close");
    game.Settle();
    game.Restart();
    EXPECT_EQ(game.Get<CCityGrid>().GetCityBuilding({14, -18}), &Standing(game, uid));
}

TEST(CityBuildings, WhileThePlayerBuildsEachHomeWithoutARoadKeepsItsSignAndNoOtherTagIsInTheWay) {
    constexpr int cutOff = 4711;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .event = ELiveEvent::Halloween,
                  .arrange = [](sandbox::SPlayer& player) {
                      CPlayerDataBuildingDto& house = StoredBuilding(player, Townhouse);
                      house.BuildingId = cutOff;
                      house.Position2D = {6, -19};
                      house.IsConnectedToHighway = false;
                  }});
    const auto expectSignsOnly = [&](const std::string& shot) {
        SCOPED_TRACE(shot);
        game.Wait(1);
        game.Shot(shot);
        const auto tags = game.Get<CUiNameTagManagerCity>().TagsInView();
        const auto sign = std::ranges::find(tags, Standing(game, cutOff).GetNameTagTransform(),
                                            [](CUiNameTagBase* tag) { return &tag->TutorialRectTransform(); });
        EXPECT_NE(sign, tags.end());
        for (const CUiNameTagBase* tag : tags) {
            using enum ENameTagType;
            EXPECT_THAT(tag->Type(), testing::AnyOf(BuildingState, TradeCenter, CargoTerminal, DronePort, CityPromo));
        }
    };
    game.Tap("BuildHud");
    game.Tap("Buildings/Roads");
    game.WaitFor("RoadMenu/Undo");
    LookAt(game, {6, 0, -17});
    expectSignsOnly("city-signs-roads");
    game.Tap("RoadMenu/Cancel");
    game.Tap("Buildings/Close");

    LookAt(game, {6, 0, -17});
    ChooseFromCatalogue(game, Townhouse, "Economy");
    LookAt(game, {6, 0, -17});
    expectSignsOnly("city-signs-placement");
    game.Tap("Placement/Cancel");
    game.Tap("Placement/Close");

    PickUp(game, game.Managers().City->GetBuilding(ECityBuildingId::CityHall)->Uid());
    LookAt(game, {6, 0, -17});
    expectSignsOnly("city-signs-move");
}

TEST(CityBuildings, ATurnedUniversityLeavesAHomeAloneThatOnlyItsOldSideWouldReach) {
    constexpr int uid = 4711;
    constexpr SInt2 wayIn{-1, -13};
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      const auto& table = CConfigStatic::CityBuildings();
                      CPlayerDataBuildingDto home = StoredBuilding(player, Townhouse);
                      home.IsConnectedToHighway = false;
                      CPlayerDataBuildingDto university = home;
                      university.CityBuildingId = ECityBuildingId::University;
                      university.BuildingId = uid;
                      university.Position2D = {3, -16};
                      university.RotationY = EBuildingRotation::_0;
                      university.Level = 1;
                      const int range =
                          table.GetRewardTotal(university.CityBuildingId, 1, EBuildingReward::BoostAreaRange);
                      home.BuildingId = uid + 1;
                      home.Position2D = university.Position2D + SInt2{3 + range, -2};
                      auto& buildings = player.state.City.Buildings;
                      std::erase_if(buildings, [&](const CPlayerDataBuildingDto& building) {
                          return table.RequireBuilding(building.CityBuildingId).Type == ECityBuildingType::Support;
                      });
                      buildings.insert(buildings.end(), {home, university});
                  }});
    game.Get<CBuildingBuilder>().Edit(Standing(game, uid));
    game.WaitFor("Placement/Accept");
    game.Tap("Placement/Rotate");
    game.Tap("Placement/Accept");
    game.Tap("Placement/Close");
    ASSERT_EQ(Standing(game, uid).Size(), (SInt2{3, 4}));
    ASSERT_TRUE(game.Managers().City->GetBuilding(uid)->IsConnectedToHighway());

    // Were the home booked on this side alone, the next answer would show it.
    game.Skip(16 * 3600);
    game.Tap("BuildHud");
    game.Tap("Buildings/Roads");
    game.WaitFor("RoadMenu/Undo");
    LookAt(game, CenterOf(wayIn));
    game.Tap("RoadMenu/Destroying");
    Stroke(game, {CenterOf(wayIn)});
    game.Tap("RoadMenu/Accept");
    game.Settle();
    EXPECT_FALSE(game.Managers().City->GetBuilding(uid)->IsConnectedToHighway());
}

TEST(CityBuildings, AGoToThatClosesThePlacementPutsTheLiftedBuildingBack) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const int uid = game.Managers().City->GetBuildingNotInStash(ECityBuildingType::Support, false)->Uid();
    const SInt2 place = Standing(game, uid).GridPosition();
    game.Get<CBuildingBuilder>().Edit(Standing(game, uid));
    game.WaitFor("Placement/Accept");

    game.Get<CMainMenu>().TooltipWithGoTo->Show(
        std::make_shared<CGoToTradeCenter>(CGoToTradeCenter::EGoToFlag::None, ETradeOfferTabId::Trade), "Trade");
    game.Tap("TooltipWithGoTo/GoTo");
    game.Tap("TradeCenter/Close");

    EXPECT_EQ(game.Get<CCityGrid>().GetCityBuilding(place), &Standing(game, uid));
    game.Tap("TradeCenterTag/Content");
    game.WaitFor("TradeCenter/Close");
}

TEST(CityBuildings, ATapOnForbiddenLandPutsTheCarriedHouseBesideItOrIsRefused) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CBuildingBuilder>().Build(Townhouse);
    const CCityBuildingBase& house = *game.Get<CBuildingBuilder>().ActiveRequest().Building;
    const auto tapCell = [&](SInt2 cell) {
        LookAt(game, CenterOf(cell));
        game.Tap(OnScreen(game, CenterOf(cell)));
        game.Wait(0.5f);
    };
    Carry(game, {6, -15});

    tapCell({12, -28});
    EXPECT_TRUE(game.Sees(Tr("BuildBuildingMenu.Error")));
    EXPECT_EQ(house.GridPosition(), (SInt2{6, -15}));

    tapCell({19, -16});
    EXPECT_EQ(house.GridPosition().x + house.Size().x, 20) << "as near as it gets to the harbour's land";
    game.Tap("Placement/Close");
}

TEST(CityBuildings, ACarriedParkOutlinesTheHomesInItsRangeAndACarriedHomeTheParks) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const auto outlined = [&] {
        std::vector<ECityBuildingType> types;
        for (const auto* outline : game.Get<CCityBuildingManager>().Object().FindAllInChildren<CBuildingOutline>()) {
            types.push_back(game.Managers().City->GetBuilding(outline->Building->BuildingUid())->Type());
        }
        return types;
    };
    const auto park = game.Managers().City->GetBuildingNotInStash(ECityBuildingType::Support, false);
    const SInt2 parkPlace = Standing(game, park->Uid()).GridPosition();
    game.Get<CBuildingBuilder>().Edit(Standing(game, park->Uid()));
    game.Wait(2);
    game.Shot("city-range");
    EXPECT_TRUE(Contains(outlined(), ECityBuildingType::Economy));
    EXPECT_FALSE(Contains(outlined(), ECityBuildingType::Basic));

    Carry(game, {-6, -20});
    EXPECT_TRUE(outlined().empty());
    game.Tap("Placement/Cancel");

    game.Get<CBuildingBuilder>().Build(Townhouse);
    Carry(game, parkPlace + SInt2{0, -3});
    EXPECT_TRUE(Contains(outlined(), ECityBuildingType::Support));
    EXPECT_FALSE(Contains(outlined(), ECityBuildingType::Economy));
    game.Tap("Placement/Close");
    EXPECT_TRUE(outlined().empty());
}

TEST(CityBuildings, TheGuidedHouseIsFreeAndCanBeAcceptedOnlyOnItsMarkedPlace) {
    Journey game(
        {.preset = ELikeABossPreset::PlayerLevel19, .tutorials = true, .arrange = [](sandbox::SPlayer& player) {
             player.state.Progress.TutorialStates.TutorialStateCityBuilding = ETutorialStateCityBuilding::RoadBuilded;
         }});
    SilenceTutorials(game);
    CBuildingBuilder& builder = game.Get<CBuildingBuilder>();
    const int coins = game.Balance(ECurrency::SoftCurrency);
    int completions = 0;
    builder.Build(Townhouse);
    builder.StartTutorial(Unowned([&] { ++completions; }));
    EXPECT_EQ(builder.ActiveRequest().Building->GridPosition(), (SInt2{3, -5}));

    Carry(game, {15, -13});
    game.Shot("city-house-guide");
    game.Tap("Placement/Accept");
    EXPECT_EQ(builder.ActiveState(), EBuildBuildingState::Edit);

    Carry(game, CBuildingBuilderTutorial::RequiredPosition);
    game.Tap("Placement/Accept");
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(builder.IsActive());
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), coins);
}

TEST(CityBuildings, AnUpgradeRaisesAScaffoldAndThenANewLook) {
    Journey game(AboutToGrow(ECityBuildingId::Headquarters));
    const int uid = game.Managers().City->GetBuilding(ECityBuildingId::Headquarters)->Uid();
    GiveUpgradeMaterials(game, uid);
    const EBuildingVisual before = Standing(game, uid).ActiveVariant()->BuildingVisual;
    const Vec3 wall = Standing(game, uid).CenterPosition() + Vec3(0, 2.5f, 0);

    TapInScene(game, wall);
    StartUpgrade(game);
    game.Wait(1);
    EXPECT_LT(ScaffoldHeight(Standing(game, uid)).value(), 0);
    game.Wait(CCityBuildingScaffolding::Duration);
    game.Shot("city-scaffold");
    EXPECT_EQ(ScaffoldHeight(Standing(game, uid)), 0);

    Stroke(game, {wall}, 1.5f);
    EXPECT_FALSE(game.Get<CBuildingBuilder>().IsActive()) << "a building site cannot be picked up";
    game.Settle();
    game.Restart();
    EXPECT_EQ(ScaffoldHeight(Standing(game, uid)), 0);

    PassTime(game, game.Managers().City->GetBuilding(uid)->BuildingUpgradeSecondsLeft() + 1);
    TapInScene(game, wall);
    game.Wait(CCityBuildingScaffolding::Duration + 0.3f);
    EXPECT_FALSE(ScaffoldHeight(Standing(game, uid)));
    EXPECT_GT(Standing(game, uid).ActiveVariant()->BuildingVisual, before);
    game.Settle();
    game.Restart();
    EXPECT_FALSE(ScaffoldHeight(Standing(game, uid)));
    EXPECT_GT(Standing(game, uid).ActiveVariant()->BuildingVisual, before);
}

TEST(CityBuildings, AHubIsUpgradedFromItsTagAndKeepsItsScaffoldOverATripToTheWorld) {
    Journey game(AboutToGrow(ECityBuildingId::TransferStation));
    const int uid = game.Managers().City->GetBuilding(ECityBuildingId::TransferStation)->Uid();
    GiveUpgradeMaterials(game, uid);
    CCityVehicleBuildingBase& hub = *game.Get<CCityVehicleBuildingManager>().GetBuilding(uid);
    const auto look = [&] { return hub.Object().FindInChildren<CCityVehicleBuildingVariant>()->Object().Name(); };
    const std::string before = look();
    LookAt(game, hub.GetTransform().Position());

    TapTag(game, hub.GetNameTagTransform(ENameTagType::VehicleBuilding));
    StartUpgrade(game);
    game.Wait(1);
    game.Enter(EGameMode::World);
    game.Enter(EGameMode::City);
    LookAt(game, hub.GetTransform().Position());
    game.Shot("city-hub-upgrade");
    EXPECT_EQ(ScaffoldHeight(hub), 0);
    EXPECT_NE(hub.GetNameTagTransform(ENameTagType::BuildingState), nullptr);

    PassTime(game, game.Managers().City->GetBuilding(uid)->BuildingUpgradeSecondsLeft() + 1);
    game.Wait(1);
    TapTag(game, hub.GetNameTagTransform(ENameTagType::BuildingApproval));
    game.Wait(CCityBuildingScaffolding::Duration + 0.2f);
    EXPECT_FALSE(ScaffoldHeight(hub));
    EXPECT_NE(look(), before);
    ReconnectAndCompare(game);
}

TEST(CityBuildings, InASmallTownATagGivesItsOwnMailUnlessTheWarehouseIsFull) {
    const auto keepFewHomes = [](sandbox::SPlayer& player) {
        int homes = 0;
        std::erase_if(player.state.City.Buildings, [&](const CPlayerDataBuildingDto& building) {
            const auto& row = CConfigStatic::CityBuildings().RequireBuilding(building.CityBuildingId);
            return row.Type == ECityBuildingType::Economy && ++homes > 5;
        });
    };
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = keepFewHomes});
    const int uid = Packages(game).GetBuildingWithAvailablePackage();
    const auto tapItsTag = [&] {
        LookAt(game, Standing(game, uid).CenterPosition());
        TapTag(game, Standing(game, uid).GetStateNameTagTransform());
    };
    FillWarehouse(game, 0);
    tapItsTag();
    EXPECT_TRUE(game.Sees(Tr("Generic.WarehouseFull")));

    Rearrange(game, [](sandbox::SPlayer& player) { player.state.Materials.clear(); });
    const int mail = Packages(game).GetMaterialCount(uid);
    tapItsTag();
    game.Settle();
    game.Restart();
    EXPECT_EQ(game.Stock(EMaterialId::Mail), mail);
    EXPECT_FALSE(Packages(game).IsPackageAvailable(uid));
    EXPECT_NE(Packages(game).GetBuildingWithAvailablePackage(), 0);
}

TEST(CityBuildings, AHouseThatIsPutAwayKeepsItsMailAndEarnsNoneUntilItIsBack) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Skip(16 * 3600);
    const int uid = Packages(game).GetBuildingWithAvailablePackage();
    const int waiting = Packages(game).GetMaterialCount(uid);
    ASSERT_GT(waiting, 0);
    PickUp(game, uid);
    game.Tap("Placement/Stash");
    game.Tap("Placement/Close");
    game.Settle();
    game.Skip(48 * 3600);
    game.Restart();
    ChooseFromCatalogue(game, game.Managers().City->GetBuilding(uid)->Id(), "Inventory");
    game.Tap("Placement/Accept");
    game.Tap("Placement/Close");
    EXPECT_EQ(Packages(game).GetMaterialCount(uid), waiting);
    ReconnectAndCompare(game);
}

TEST(CityBuildings, TheWaitForTheNextMailIsForHousesInTheTown) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials.clear();
                      CPlayerDataBuildingDto& house = StoredBuilding(player, Townhouse);
                      house.IsInStash = true;
                      house.IsConnectedToHighway = false;
                      for (CBuildingBonusDataDto& bonus : house.Bonuses) {
                          bonus = {.BoostId = bonus.BoostId, .LastChangeTime = bonus.LastChangeTime};
                      }
                  }});
    PassTime(game, 3600);
    Packages(game).TryClaimPackagesInCity(nullptr);
    EXPECT_EQ(Packages(game).GetNextAvailablePackageClaimTime(),
              CBaseGameShortcut::EpochTime() + CConfigStaticCityBuildings::PackageWaitingDuration);
}

TEST(CityBuildings, InALargeCityOneTapCollectsTheMailOfItsNeighbourhood) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel150,
                  .arrange = [](sandbox::SPlayer& player) { player.state.Materials.clear(); }});
    game.Shot("city-late");
    const int uid = Packages(game).GetBuildingWithAvailablePackage();
    const SInt2 tapped = Standing(game, uid).GridPosition();
    std::map<int, int> waiting;
    for (const auto& [cell, building] : game.Get<CCityBuildingManager>().GetBuildings()) {
        if (Packages(game).IsPackageAvailable(building->BuildingUid())) {
            waiting[building->BuildingUid()] = Packages(game).GetMaterialCount(building->BuildingUid());
        }
    }
    LookAt(game, Standing(game, uid).NameTagPosition());
    TapTag(game, Standing(game, uid).GetStateNameTagTransform());
    ReconnectAndCompare(game);

    int collected = 0;
    for (const auto& [each, mail] : waiting) {
        const SInt2 offset = Standing(game, each).GridPosition() - tapped;
        const int distance = std::max(std::abs(offset.x), std::abs(offset.y));
        const bool isTaken = !Packages(game).IsPackageAvailable(each);
        EXPECT_TRUE(isTaken ? distance < 20 : distance > 9) << distance;
        collected += isTaken ? mail : 0;
    }
    EXPECT_EQ(game.Stock(EMaterialId::Mail), collected);
    EXPECT_TRUE(Packages(game).IsAnyBuildingReadyToClaim());
}

TEST(CityBuildings, ATowerIsTappedOnlyWhereItIsSeen) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const CCityBuildingBase& tower =
        Standing(game, game.Managers().City->GetBuilding(ECityBuildingId::Headquarters)->Uid());
    const Vec3 wall = tower.CenterPosition() + Vec3(0, 3, 0);
    const float corner = 0.42f * static_cast<float>(std::min(tower.Size().x, tower.Size().y));
    TapInScene(game, wall + Vec3(corner, 0, -corner));
    game.Wait(1);
    EXPECT_FALSE(game.Get<CMenuManagerCity>().IsActive()) << "one sees what lies behind";
    TapInScene(game, wall);
    game.Wait(1);
    EXPECT_TRUE(game.Get<CMenuManagerCity>().IsActive());
}

TEST(CityBuildings, AQuickPinchIsNoTap) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    const int uid = game.Managers().City->GetBuilding(ECityBuildingId::BuildingOffice)->Uid();
    const Vec3 office = Standing(game, uid).CenterPosition();
    LookAt(game, office);
    PinchQuickly(game, office + Vec3(0, 0.3f, 0));
    EXPECT_FALSE(game.Get<CMenuManagerCity>().IsActive());
    const int mail = game.Stock(EMaterialId::Mail);
    for (const char* covered : {"CityHallTag/Coin", "BuildHud"}) {
        for (const PinchEnd end : {PinchEnd::FirstLiftsFirst, PinchEnd::SecondLiftsFirst}) {
            for (const Vec2& other : {Vec2(900, 500), game.MiddleOf("Content#5")}) {
                game.Pinch({game.MiddleOf(covered), other}, 0.95f, end);
                game.Wait(1);
                ASSERT_FALSE(game.Get<CMenuManagerCity>().IsActive()) << covered;
                ASSERT_EQ(game.Stock(EMaterialId::Mail), mail) << covered;
            }
        }
    }
    TapBuilding(game, uid);
    game.WaitFor("UpgradePage");
    game.Tap("BuildingDetail/Close");

    ChooseFromCatalogue(game, Townhouse, "Economy");
    const CCityBuildingBase& carried = *game.Get<CBuildingBuilder>().ActiveRequest().Building;
    const SInt2 place = carried.GridPosition();
    PinchQuickly(game, carried.CenterPosition() + Vec3(4, 0, 0));
    EXPECT_EQ(carried.GridPosition(), place);

    const auto& camera = *game.Get<CCameraController>().gameCamera;
    const float height = camera.GetTransform().Position().y;
    const Vec2 house = OnScreen(game, carried.CenterPosition());
    game.Pinch({house, house + Vec2(200, 0)}, 1.8f);
    game.Wait(1);
    EXPECT_EQ(carried.GridPosition(), place) << "with a finger on it";
    EXPECT_LT(camera.GetTransform().Position().y, height) << "it zooms";

    const auto touch = [&](int finger, TouchPhase phase, Vec3 point) {
        Input::PushTouch(finger, phase, screen_reader::FlipY(OnScreen(game, point)));
        game.Wait(0.1f);
    };
    const Vec3 middle = carried.CenterPosition();
    touch(0, TouchPhase::Began, middle);
    touch(0, TouchPhase::Moved, middle + Vec3(-3, 0, 0));
    EXPECT_NE(carried.GridPosition(), place);
    touch(1, TouchPhase::Began, middle + Vec3(6, 0, 0));
    for (const int finger : {0, 1}) {
        touch(finger, TouchPhase::Ended, middle + Vec3(-3, 0, 0));
    }
    EXPECT_EQ(carried.GridPosition(), place) << "with a second finger that comes late";
}

TEST(CityBuildings, TheCityHallsCoinStaysOverItsUpgradeEvenAfterATripToTheWorld) {
    Journey game(AboutToGrow(ECityBuildingId::CityHall));
    const int uid = game.Managers().City->GetBuilding(ECityBuildingId::CityHall)->Uid();
    GiveUpgradeMaterials(game, uid);
    game.Get<CMenuManagerCity>().OpenBuildingUpgradeMenu(uid, true);
    StartUpgrade(game);
    game.Wait(1);

    game.Enter(EGameMode::World);
    game.Enter(EGameMode::City);
    LookAt(game, Standing(game, uid).CenterPosition());
    game.Tap(game.MiddleOf("CoinTag/Coin"));
    game.WaitFor("ClaimCoins");
}

} // namespace

} // namespace tramvik
