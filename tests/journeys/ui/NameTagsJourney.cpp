#include "city/tags/UiNameTagBuildingApproval.h"
#include "city/tags/UiNameTagCityHall.h"
#include "city/tags/UiNameTagSpecialBuildings.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "core/camera/CameraController.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/rendering/Screen.h"
#include "platform/base/DeviceClock.h"
#include "platform/render/Camera.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "sandbox/Sandbox.h"
#include "support/app/CityTouch.h"
#include "support/app/Economy.h"
#include "support/platform/DoubleTap.h"
#include "traffic/culling/ViewFrustumCullingTraffic.h"
#include "ui/hud/floatingtexts/UiFloatingTextManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tags/UiNameTagGarbage.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagManagerWorld.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// The ground under a point of the screen, given as a share of it from the bottom left.
Vec3 GroundAt(Journey& game, float x, float y) {
    const Camera& camera = *game.Get<CCameraController>().gameCamera;
    const Ray ray = camera.ScreenPointToRay(Vec2(x, y) * Vec2(camera.PixelSize()));
    return CCameraController::GetPointForwardIntersection(ray.origin, ray.direction);
}

/// Spawns a tag in front of the scene's own, under a name that no other has.
CUiNameTagBase& SpawnProbe(CUiNameTagManagerBase& tags, ENameTagType type, const CNameTagDataBase& data) {
    CUiNameTagBase& tag = *tags.GetNameTag(tags.SpawnNameTag(type, data));
    tag.Object().SetName("Probe");
    tag.Object().SetAsLastSibling();
    return tag;
}

/// Lays tags out in rows for a picture.
struct STagSheet {
    STagSheet(Journey& journey, CUiNameTagManagerBase& manager) : game(journey), tags(manager) {
        game.Get<CMainMenu>().HideButtonsAnim(true, manager);
        // The camera glides in first.
        game.Wait(3);
    }

    void Add(ENameTagType type, CNameTagDataBase& data) {
        const int column = count % 5;
        const int row = count++ / 5;
        SpawnProbe(tags, type,
                   data.SetWorldPosition(GroundAt(game, 0.2f + 0.15f * static_cast<float>(column),
                                                  0.74f - 0.22f * static_cast<float>(row))));
    }
    void Add(ENameTagType type, CNameTagDataBase&& data = {}) { Add(type, data); }

    Journey& game;
    CUiNameTagManagerBase& tags;
    int count = 0;
};

/// Moves the camera to the scene's own tag of that class, and taps it.
template <class Tag> void TapCityTag(Journey& game) {
    const auto tags = game.Get<CUiNameTagManagerCity>().Object().FindAllInChildren<Tag>(Inactive::Include);
    const auto inUse = std::ranges::find_if(
        tags, [&](const Tag* tag) { return game.Get<CUiNameTagManagerCity>().GetNameTag(tag->Index()) != nullptr; });
    ASSERT_NE(inUse, tags.end());
    LookAt(game, (*inUse)->WorldPosition());
    (*inUse)->Object().SetAsLastSibling();
    TapTag(game, &(*inUse)->TutorialRectTransform());
}

struct SCountingDump final : Trackable, IWasteTagObject, IWasteTagHandler {
    bool IsContainer() const override { return false; }
    float RequiredTime() const override { return 3; }
    void TryClickOnWasteDump() override { ++searches; }
    void ClaimReward(IWasteTagObject&, RectTransform&) override { ++claims; }
    void OnFirstNameTagClick(IWasteTagObject&) override {}

    int searches = 0;
    int claims = 0;
};

} // namespace

TEST(NameTagsJourney, TagsFollowTheCameraAndHideOutOfViewAndUnderMenus) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Wait(3);
    auto& tags = game.Get<CUiNameTagManagerCity>();
    const Vec3 place = GroundAt(game, 0.5f, 0.5f);
    const int id = SpawnProbe(tags, ENameTagType::TradeCenter, CNameTagDataBase().SetWorldPosition(place)).Index();
    game.Wait(0.5f);
    const Vec2 before = game.MiddleOf("Probe/Bubble");

    game.Drag({500, 500}, {640, 500});
    game.Wait(2);
    EXPECT_GT(game.MiddleOf("Probe/Bubble").x, before.x + 50);
    const Vec2 anchor = game.Get<CCameraController>().gameCamera->WorldToScreenPoint(place);
    EXPECT_NEAR(game.MiddleOf("Probe/Bubble").x, anchor.x, 2);

    game.Tap("NewsHud");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Probe/Bubble"));
    game.Tap("Announcements/Close");
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("Probe/Bubble"));

    tags.UpdateNameTag(id, CNameTagDataBase().SetWorldPosition(place + Vec3(2000, 0, 0)));
    game.Wait(0.5f);
    EXPECT_FALSE(tags.GetNameTag(id)->IsActive());
    tags.UpdateNameTag(id, CNameTagDataBase().SetWorldPosition(place));
    game.Wait(0.5f);
    EXPECT_TRUE(game.CanTap("Probe/Bubble"));
}

TEST(NameTagsJourney, ATagFadesUnderAButtonAndWhileABubbleCoversIt) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Wait(3);
    auto& tags = game.Get<CUiNameTagManagerCity>();
    const auto behind = [&](const std::string& name) {
        const Vec2 place = RectOf(game.Find(name)).ScreenRect().Center() / Vec2(CScreen::Size());
        return CNameTagDataBase().SetWorldPosition(GroundAt(game, place.x, place.y - 0.05f));
    };
    const int id = SpawnProbe(tags, ENameTagType::TradeCenter, behind("WorldHud")).Index();
    game.Wait(0.5f);
    EXPECT_FALSE(game.Sees("Probe/Bubble"));

    // A few pixels are enough to be clear of a button.
    constexpr float halfTagAndGap = 36;
    const Rect button = RectOf(game.Find("SettingsHud")).ScreenRect();
    const Vec2 beside = Vec2(button.x - halfTagAndGap, button.y) / Vec2(CScreen::Size());
    tags.UpdateNameTag(id, CNameTagDataBase().SetWorldPosition(GroundAt(game, beside.x, beside.y)));
    game.Wait(0.5f);
    EXPECT_TRUE(game.Sees("Probe/Bubble"));

    tags.UpdateNameTag(id, behind("StoryHud/Invitation"));
    game.Wait(0.5f);
    EXPECT_FALSE(game.Sees("Probe/Bubble"));
    game.Tap("StoryHud");
    game.Press(Key::Escape);
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("Probe/Bubble"));
}

TEST(NameTagsJourney, ATagFadesUnderTheButtonsOfABuildingTool) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Tap("BuildHud");
    game.Tap("Buildings/Roads");
    game.WaitFor("RoadMenu/Cancel");
    game.Wait(2);
    auto& tags = game.Get<CUiNameTagManagerCity>();
    const int id =
        SpawnProbe(tags, ENameTagType::TradeCenter, CNameTagDataBase().SetWorldPosition(GroundAt(game, 0.5f, 0.5f)))
            .Index();
    game.Wait(0.5f);
    EXPECT_TRUE(game.Sees("Probe/Bubble"));

    const Vec2 button = RectOf(game.Find("RoadMenu/Cancel")).ScreenRect().Center() / Vec2(CScreen::Size());
    tags.UpdateNameTag(id, CNameTagDataBase().SetWorldPosition(GroundAt(game, button.x, button.y - 0.05f)));
    game.Wait(0.5f);
    EXPECT_FALSE(game.Sees("Probe/Bubble"));
}

TEST(NameTagsJourney, ATagFadesOnceTheStatusBarOrTheTopOfTheScreenCutsIntoIt) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Wait(3);
    auto& tags = game.Get<CUiNameTagManagerCity>();
    CUiNameTagBase& tag =
        SpawnProbe(tags, ENameTagType::TradeCenter, CNameTagDataBase().SetWorldPosition(GroundAt(game, 0.5f, 0.5f)));
    game.Wait(0.1f);
    const Vec2 screen(CScreen::Size());
    const Rect box = tag.TutorialRectTransform().ScreenRect();
    const Vec2 rise = Vec2(box.Center().x, box.YMax()) - screen / 2.0f;
    const auto isSeenWithTopAt = [&](Vec2 top) {
        const Vec2 place = (top - rise) / screen;
        tags.UpdateNameTag(tag.Index(), CNameTagDataBase().SetWorldPosition(GroundAt(game, place.x, place.y)));
        game.Wait(0.5f);
        return tag.IsVisible();
    };
    const Rect cash = RectOf(game.Find("CashHud")).ScreenRect();
    EXPECT_FALSE(isSeenWithTopAt({cash.Center().x, cash.y + 0.15f * box.height}));
    EXPECT_TRUE(isSeenWithTopAt({cash.Center().x, cash.y - 15}));
    EXPECT_FALSE(isSeenWithTopAt({0.35f * screen.x, screen.y + 0.5f * box.height}));
}

TEST(NameTagsJourney, AFinishedUpgradeIsMarkedInFrontOfLongNames) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      player.state.City.Buildings.front().UpgradeCompleteTime = DeviceClock::UtcNow().UnixSeconds() - 1;
                  }});
    LookAt(game, {10, 0, -4});
    const int approval = game.Find("BuildingApprovalTag").Get<CUiNameTagBase>().Index();
    // The event's tag is the younger one.
    for (const char* name : {"HeadquartersTag", "LiveEventTag"}) {
        const Vec3 place = game.Find(name).Get<CUiNameTagBase>().WorldPosition();
        game.Get<CUiNameTagManagerCity>().UpdateNameTag(approval, CNameTagDataBase().SetWorldPosition(place));
        game.Wait(0.5f);
        EXPECT_TRUE(game.CanTap("BuildingApprovalTag/Bubble")) << name;
    }
}

TEST(NameTagsJourney, AnArrowToWhatIsOutOfSightLeavesOtherMarksToBeTapped) {
    CNameTagDataBuildingApproval approval;
    CNameTagDataVehicleBuilding depot;
    depot.SetCityBuildingId(ECityBuildingId::AirPort);
    CNameTagDataHyperloop hyperloop;
    hyperloop.SetState(ENameTagHyperLoopState::Claim);
    CNameTagDataCoin taxes;
    taxes.SetCoinState(true);
    CNameTagDataBuildingState mail;
    mail.SetBuildingState(ENameTagBuildingState::Package);
    for (const auto& [type, data] :
         {std::pair<ENameTagType, CNameTagDataBase*>(ENameTagType::BuildingApproval, &approval),
          {ENameTagType::VehicleBuilding, &depot},
          {ENameTagType::Hyperloop, &hyperloop},
          {ENameTagType::Coin, &taxes},
          {ENameTagType::BuildingState, &mail}}) {
        // Without keys, no bubble speaks up there, which would hide the tag.
        Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                      .arrange = [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftKey, 0}); }});
        game.Wait(3);
        LookAt(game, {10, 0, -4});
        const Vec2 arrow = game.MiddleOf("HyperloopArrow/Arrow") / Vec2(CScreen::Size());
        data->SetWorldPosition(GroundAt(game, arrow.x, 0.95f - arrow.y));
        const CUiNameTagBase& tag = SpawnProbe(game.Get<CUiNameTagManagerCity>(), type, *data);
        game.Wait(1.5f);
        game.Shot(Format("arrow-and-{0}", type));
        EXPECT_FALSE(
            tag.TutorialRectTransform().ScreenRect().Overlaps(RectOf(game.Find("HyperloopArrow/Arrow")).ScreenRect()))
            << EnumName(type);
    }
}

TEST(NameTagsJourney, AnArrowToWhatIsOutOfSightLeavesTheCoinOverTheCityHallToBeTapped) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Wait(4);
    const Vec2 arrow = game.MiddleOf("HyperloopArrow/Arrow") / Vec2(CScreen::Size());
    SpawnProbe(game.Get<CUiNameTagManagerCity>(), ENameTagType::CityHall,
               CNameTagDataCityHall().SetPopulation(7000).SetCoinState(true).SetWorldPosition(
                   GroundAt(game, arrow.x, 0.85f - arrow.y)));
    game.Wait(1.5f);
    EXPECT_FALSE(
        RectOf(game.Find("Probe/Coin")).ScreenRect().Overlaps(RectOf(game.Find("HyperloopArrow/Arrow")).ScreenRect()));
}

TEST(NameTagsJourney, AVehiclePassesBehindTheTagsThatStand) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    const Vec3 place = game.Find("WorldBuildingTag").Get<CUiNameTagBase>().WorldPosition();
    game.Get<CUiNameTagManagerWorld>().SpawnNameTag(ENameTagType::Vehicle,
                                                    CNameTagDataVehicle().SetWorldPosition(place));
    game.Wait(0.5f);
    EXPECT_TRUE(game.Sees("VehicleTag"));
    EXPECT_TRUE(game.CanTap("WorldBuildingTag/Content"));
}

TEST(NameTagsJourney, ATagFadesUnderAnOpenSheetAndTheWindowOverIt) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);
    game.Tap("Materials/Coal");
    game.WaitFor("Sheet/Vehicles");
    game.Wait(2);
    auto& tags = game.Get<CUiNameTagManagerWorld>();
    const int id =
        SpawnProbe(tags, ENameTagType::PlayerCity, CNameTagDataBase().SetWorldPosition(GroundAt(game, 0.35f, 0.5f)))
            .Index();
    game.Wait(0.5f);
    EXPECT_TRUE(game.Sees("Probe/Content"));
    for (const Vec2& covered : {Vec2(0.1f, 0.7f), Vec2(0.5f, 0.2f)}) {
        tags.UpdateNameTag(id, CNameTagDataBase().SetWorldPosition(GroundAt(game, covered.x, covered.y)));
        game.Wait(0.5f);
        EXPECT_FALSE(game.Sees("Probe/Content")) << covered.x;
    }
}

TEST(NameTagsJourney, ATagActsOnceOnATapAndNotOnADragOrUnderALock) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    auto& tags = game.Get<CUiNameTagManagerCity>();
    SCountingDump dump;
    tags.WasteDumpNameTagManager = dump;
    const int id =
        SpawnProbe(tags, ENameTagType::Garbage,
                   CNameTagDataGarbage().SetWasteDumpObject(dump).SetWorldPosition(GroundAt(game, 0.5f, 0.5f)))
            .Index();
    const auto tap = [&] {
        game.Wait(1);
        game.Tap(game.MiddleOf("Probe/Place"));
    };

    const CInputLock lock("Test");
    tags.AddInputLock(lock);
    tap();
    tags.RemoveInputLock(lock);
    game.Wait(1);
    game.Drag(game.MiddleOf("Probe/Place"), game.MiddleOf("Probe/Place") + Vec2(100, 0));
    EXPECT_EQ(dump.searches, 0);

    tap();
    tap();
    EXPECT_EQ(dump.searches, 1);
    EXPECT_EQ(tags.GetNameTag<CUiNameTagGarbage>(id)->State(), ENameTagGarbageState::Info);
    game.Wait(2);
    tap();
    TapAgain(game);
    EXPECT_EQ(dump.claims, 1);

    game.Wait(1);
    const Vec2 middle = game.MiddleOf("Probe/Place");
    tags.ReleaseNameTag(id);
    game.Tap(middle);
    EXPECT_EQ(dump.claims, 1);
}

TEST(NameTagsJourney, ThePermanentTagsOpenTheirBuildings) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Wait(3);
    for (const auto tap : {&TapCityTag<CUiNameTagHeadquarters>, &TapCityTag<CUiNameTagWorkshop>,
                           &TapCityTag<CUiNameTagCityHall>, &TapCityTag<CUiNameTagVehicleBuilding>}) {
        tap(game);
        game.Wait(1.5f);
        EXPECT_TRUE(game.Sees("BuildingDetail"));
        game.Press(Key::Escape);
        game.Wait(1.5f);
    }
}

TEST(NameTagsJourney, ApprovingTheLastLevelOfABuildingCelebratesIt) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                      auto& house = *std::ranges::find(player.state.City.Buildings, ECityBuildingId::ClassicTownhouse,
                                                       &CPlayerDataBuildingDto::CityBuildingId);
                      house.Level = CConfigStatic::CityBuildings().RequireBuilding(house.CityBuildingId).MaxLevel() - 1;
                      house.UpgradeCompleteTime = DeviceClock::UtcNow().UnixSeconds() - 1;
                  }});
    game.Wait(3);
    TapCityTag<CUiNameTagBuildingApproval>(game);
    game.WaitUntil([&] { return game.Get<CMenuManagerCity>().IsMenuActive(ECityMenuId::BuildingComplete); },
                   "the celebration", 5);
    game.Wait(1);
    game.Shot("last-level-approved");
}

TEST(NameTagsJourney, EveryCityTagShowsItsData) {
    using enum ENameTagType;
    using State = ENameTagBuildingState;
    Journey game(ELikeABossPreset::PlayerLevel19);
    auto& tags = game.Get<CUiNameTagManagerCity>();
    const auto building = game.Managers().City->BuildingsList.at(0);
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    SCountingDump dump;
    const std::vector<CFactoryMaterialData> slots{{EMaterialId::Steel, 1}, {EMaterialId::Coal, 3}};

    STagSheet sheet{game, tags};
    for (const State state : {State::Package, State::UpgradeProcess, State::RoadError, State::UpgradeAvailable}) {
        sheet.Add(BuildingState, CNameTagDataBuildingState().SetBuildingUid(building->Uid()).SetBuildingState(state));
    }
    sheet.Add(BuildingApproval, CNameTagDataBuildingApproval());
    sheet.Add(Factory, CNameTagDataFactory()
                           .SetFactoryBuildingId(EFactoryBuildingId::SmeltFactory)
                           .SetMaterialData(slots)
                           .SetCompleteAmount(0.6f)
                           .SetRemainingTime(3903));
    sheet.Add(CityHall, CNameTagDataCityHall().SetPopulation(4820).SetCoinState(true));
    sheet.Add(Headquarters, CNameTagDataHeadquarters().SetName("<b>Rails").SetBuildingState(State::ResourcesRequired));
    sheet.Add(Workshop, CNameTagDataWorkshop()
                            .SetMaterial(EMaterialId::PlaneEngine2)
                            .SetStartTime(now - 60)
                            .SetCompletionTime(now + 120));
    sheet.Add(
        VehicleBuilding,
        CNameTagDataVehicleBuilding().SetCityBuildingId(building->Id()).SetBuildingState(State::UpgradeAvailable));
    sheet.Add(Hyperloop,
              CNameTagDataHyperloop().SetState(ENameTagHyperLoopState::Package).SetExpirationTime(now + 3630));
    sheet.Add(Garbage, CNameTagDataGarbage().SetWasteDumpObject(dump));
    sheet.Add(Region, CNameTagDataRegion().SetWorldRegion(ERegion::Region1));
    sheet.Add(Coin, CNameTagDataCoin().SetCoinState(true));
    for (const ENameTagType type : {LiveEvent, DronePort, CityPromo, TradeCenter, CargoTerminal}) {
        sheet.Add(type);
    }
    game.Wait(1);
    game.Shot("city-tags");
    for (const char* text : {"1h 5m 3s", "x3", "4820", "<b>Rails", "1h 0m", "12 lvl"}) {
        EXPECT_TRUE(game.Sees(text)) << text;
    }
}

TEST(NameTagsJourney, EveryWorldTagShowsItsData) {
    using enum ENameTagType;
    using State = ENameTagContractState;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      for (CContractItemDto& contract : player.state.Contracts.Contracts) {
                          if (contract.Type == EContractType::Casual) {
                              contract.InitialMaterialAmount = 100;
                              contract.RemainingMaterialAmount = 60;
                          }
                      }
                  }});
    game.Enter(EGameMode::World);
    auto& tags = game.Get<CUiNameTagManagerWorld>();
    const auto contract = [&](EContractType type, State state = State::Unlocked) {
        return CNameTagDataContract()
            .SetContractId(game.Managers().Contracts->GetContractsByType(type).at(0)->Id())
            .SetState(state);
    };

    STagSheet sheet{game, tags};
    sheet.Add(Contract, contract(EContractType::Casual).SetNew(true));
    sheet.Add(Contract, contract(EContractType::Casual).SetDone(true).SetClaimActive(true));
    for (const State state : {State::Unlocked, State::LockedLevel, State::LockedStory}) {
        sheet.Add(StoryContract, contract(EContractType::Story, state));
    }
    sheet.Add(Region, CNameTagDataRegion().SetWorldRegion(ERegion::Region3));
    sheet.Add(PlayerCity);
    sheet.Add(BuildingMaterial, CNameTagDataBuildingMaterial().SetWorldBuildingId(EWorldBuildingId::SawMill));
    sheet.Add(Vehicle, CNameTagDataVehicle());
    game.Wait(1);
    game.Shot("world-tags");
    for (const char* text : {"40/100", "Collect", "NEW", "50 lvl"}) {
        EXPECT_TRUE(game.Sees(text)) << text;
    }
}

TEST(NameTagsJourney, AFloatingTextRisesAndGoes) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CUiFloatingTextManager>().SpawnText(
        EFloatingTextType::Package, CFloatingTextDataBase().SetText("+3").SetPosition(GroundAt(game, 0.5f, 0.5f)));
    game.Wait(0.2f);
    const float start = game.MiddleOf("+3").y;
    game.Wait(0.7f);
    EXPECT_LT(game.MiddleOf("+3").y, start);
    game.Wait(0.7f);
    EXPECT_FALSE(game.Sees("+3"));
}

TEST(NameTagsJourney, VehiclesWithIdsAMillionApartAreCulledEachByItsOwnSpheres) {
    struct SVehicle final : Trackable, ICulledVehicle {
        SVehicle(int trafficId, std::vector<Sphere> colliders) : id(trafficId), spheres(std::move(colliders)) {}
        int TrafficId() const override { return id; }
        bool IsActive() const override { return true; }
        void GetColliders(std::vector<Sphere>& all) const override { all = spheres; }
        void Cull(bool culled) override { isCulled = culled; }

        int id;
        std::vector<Sphere> spheres;
        bool isCulled = false;
    };
    Journey game(ELikeABossPreset::PlayerLevel19);
    const Sphere seen{GroundAt(game, 0.5f, 0.5f), 1};
    const Sphere unseen{{5000, 0, 0}, 1};
    SVehicle train(7, {unseen, seen});
    SVehicle eventTruck(1'000'007, {unseen});
    CViewFrustumCullingTraffic culling(*game.Get<CCameraController>().gameCamera);
    const auto step = [&] {
        culling.UpdateVehicle(train);
        culling.UpdateVehicle(eventTruck);
        culling.UpdateCullingGroup();
        game.Wait(0.1f);
    };

    culling.Add(train);
    culling.Add(eventTruck);
    step();
    EXPECT_FALSE(train.isCulled);
    EXPECT_TRUE(eventTruck.isCulled);
    train.spheres.back() = unseen;
    eventTruck.spheres = {seen};
    step();
    EXPECT_TRUE(train.isCulled);
    EXPECT_FALSE(eventTruck.isCulled);
}

} // namespace tramvik
