#include "config/ConfigStatic.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Resources.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/SettingsData.h"
#include "platform/audio/AudioSource.h"
#include "platform/particles/TrailRenderer.h"
#include "platform/render/Camera.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/PlayerData.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContracts.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/dispatchers/PlayerDataDispatcherDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchers.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/vehicles/PlayerDataVehicleDecorator.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "support/app/Traffic.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/manager/TrafficManagers.h"
#include "traffic/network/TrafficWorld.h"
#include "traffic/semaphores/TrafficSemaphoreGraphics.h"
#include "traffic/semaphores/TrafficSemaphoreIntersection.h"
#include "traffic/semaphores/TrafficSemaphoreLights.h"
#include "traffic/semaphores/TrafficSemaphorePriority.h"
#include "traffic/semaphores/TrafficSemaphoreSimple.h"
#include "traffic/vehicles/TrafficVehicleBase.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerWorld.h"
#include <gmock/gmock.h>
#include <set>

namespace tramvik {

namespace {

constexpr EVehicleId FirstTruck = EVehicleId::Petercar351;
constexpr EVehicleId FirstTrain = EVehicleId::PereMarquette1225;
constexpr std::array AllVehicleTypes{ETrafficVehicleType::Plane, ETrafficVehicleType::Ship, ETrafficVehicleType::Truck,
                                     ETrafficVehicleType::Train, ETrafficVehicleType::Helicopter};

constexpr std::array OneOfEachType{FirstTruck, FirstTrain, EVehicleId::Titanic, EVehicleId::DakotaDC3, EVehicleId::S61};

int LoadedHolders(const CTrafficVehicleBase& vehicle) {
    const auto holders = vehicle.TrafficManager->GetMaterialHolders(vehicle, vehicle.VehicleData->Material);
    return static_cast<int>(std::ranges::count_if(holders, [](const auto& holder) { return holder->HasMaterials(); }));
}

ETrafficStationType BoundFor(const CTrafficVehicleBase& vehicle) {
    return vehicle.VehicleData->DestinationStation->Type();
}

CTrafficVehicleBase& SendForCoal(Journey& game, EVehicleId id) {
    EXPECT_EQ(game.Managers().Vehicles->SendVehicleForMaterial(id, EMaterialId::Coal),
              EDispatcherErrorState::EverythingOk);
    return ProlongTrip(game, id);
}

ETrafficWorld WorldOf(ERegion region) {
    return CTrafficWorld::WorldOf(CConfigStatic::Continent().GetContinent(region));
}

/// Sends a vehicle now on the errand of a busy dispatcher. Gives the percentage of the way that it isn't seen to go.
int SkippedShare(Journey& game, CDispatcherItem& errand, EVehicleId id, int seconds) {
    auto& traffic = game.Get<CTrafficManager>();
    errand.Vehicle.LocalValue = id;
    errand.StartTime.LocalValue = CBaseGameShortcut::EpochTime();
    errand.CompletionTime.LocalValue = errand.StartTime.LocalValue + seconds;
    traffic.DispatchVehicle(id);
    const CTrafficVehicleBase& vehicle = *traffic.GetVehicle(id);
    if (!vehicle.IsActive()) {
        return 100;
    }
    const int skipped =
        ToInt(100 * vehicle.VehicleData->VehicleDistance.value_or(0) / vehicle.VehicleData->PathDistance);
    // So that it has been on a taxiway before the next errand.
    game.Wait(0.1f);
    traffic.ReturnVehicle(*traffic.GetVehicle(id));
    errand.CompletionTime.LocalValue = errand.StartTime.LocalValue + 7200;
    return skipped;
}

void LookAtTraffic(Journey& game, Vec3 point, float zoom) {
    game.Get<CMovement>().SetCameraWorldPosition({point.x, 0, point.z});
    game.Get<CMovement>().UpdateZoomInBoundingBox(zoom);
}

template <class T> std::vector<T*> PartsOfNetwork() {
    return GameObject::FindAnywhere<CTrafficWorld>()->Object().FindAllInChildren<T>();
}

CTrafficManager& EmptyTheMap(Journey& game) {
    auto& traffic = game.Get<CTrafficManager>();
    traffic.TrafficDensity = 0;
    for (const auto& vehicle : DrivingVehicles(traffic)) {
        traffic.ReturnVehicle(*vehicle);
    }
    return traffic;
}

/// Starts that far before the segment, on a run that goes on beyond it. Gives where the segment begins.
float RunOver(CTrafficVehicleBase& vehicle, CCurveSegmentBase& segment, float before) {
    std::vector path{&segment};
    float start = 0;
    for (; start < before + 20; start += path.front()->CurveLength()) {
        path.insert(path.begin(), path.front()->PreviousSegmentData.front());
    }
    for (int beyond = 0; beyond < 6 && !path.back()->NextSegmentData.empty(); ++beyond) {
        path.push_back(path.back()->NextSegmentData.front());
    }
    CTrafficVehicleData run(path.front()->Object().Add<CTrafficStationVehicle>(),
                            path.back()->Object().Add<CTrafficStationVehicle>(),
                            vehicle.TrafficManager->TrafficCache.CachePath(*path.front(), path), EMaterialId::None);
    run.SetVehicleDistance(start - before - 5, ETrafficDistanceType::Offset);
    vehicle.ConnectVehicleComponents({});
    vehicle.InitVehicleSimulation(run);
    return start;
}

void RunToSite(CTrafficVehicleBase& vehicle, EContractPosition site) {
    RunFromHome(vehicle, *vehicle.TrafficManager->ManagersOf(vehicle.Type()).stations.GetContractStation(site, -1));
}

/// What the links lead to while no story has built its bridge.
std::set<const CCurveSegmentBase*> Flood(const CCurveSegmentBase& from,
                                         std::vector<CCurveSegmentBase*> CCurveSegmentBase::* links) {
    std::set reached{&from};
    for (std::vector open{&from}; !open.empty();) {
        const CCurveSegmentBase* segment = open.back();
        open.pop_back();
        for (const CCurveSegmentBase* next : segment->*links) {
            const auto* gate = next->Object().Find<CTrafficCurveModifier>();
            if ((!gate || gate->RequiredContract == EStoryContract::None) && reached.insert(next).second) {
                open.push_back(next);
            }
        }
    }
    return reached;
}

} // namespace

TEST(TrafficJourney, EveryPlaceHasItsStationsWithAWayThereAndBack) {
    Journey game(ELikeABossPreset::PlayerLevel699);
    auto& traffic = game.Get<CTrafficManager>();
    const auto expectConnected = [&](ETrafficVehicleType type, const CTrafficStationBase* station,
                                     const std::string& name) {
        ASSERT_TRUE(station) << name << " by " << EnumName(type);
        EXPECT_TRUE(std::ranges::any_of(
            traffic.ManagersOf(type).stations.VehicleStations(),
            [&](const auto& home) {
                return !traffic.FindPath(home->DepartureSegment(), station->CurveSegment()).empty() &&
                       !traffic.FindPath(station->DepartureSegment(), home->CurveSegment()).empty();
            }))
            << name << " by " << EnumName(type);
    };
    const auto expectAllConnected = [&] {
        for (const auto& [type, stations] : GameObject::FindAnywhere<CTrafficWorld>()->Stations) {
            std::set<const CCurveSegmentBase*> there;
            std::set<const CCurveSegmentBase*> back;
            for (const auto& home : traffic.ManagersOf(type).stations.VehicleStations()) {
                there.merge(Flood(home->DepartureSegment(), &CCurveSegmentBase::NextSegmentData));
                back.merge(Flood(home->CurveSegment(), &CCurveSegmentBase::PreviousSegmentData));
            }
            for (const CTrafficStationBase* station : stations) {
                if (station->Type() != ETrafficStationType::Vehicle) {
                    EXPECT_TRUE(there.contains(&station->CurveSegment()) && back.contains(&station->DepartureSegment()))
                        << EnumName(station->Type()) << " by " << EnumName(type);
                }
            }
        }
    };
    game.Enter(EGameMode::City);
    expectAllConnected();

    for (int number = 1; number <= 9; ++number) {
        const auto region = static_cast<ERegion>(number);
        game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(region));
        if (region == CTrafficWorld::LastRegionOf(traffic.ActiveWorld)) {
            expectAllConnected();
        }
        if (region == ERegion::Region3) {
            const auto* chalet = PartsOfNetwork<CTrafficStationContractChalet>().at(0);
            EXPECT_EQ(&chalet->DepartureSegment(), chalet->secondaryDepartureSegment.Get());
        }
        for (const ETrafficVehicleType type : AllVehicleTypes) {
            const CTrafficStationManager& stations = traffic.ManagersOf(type).stations;
            const ETransportType transport = TransportOf(type);
            for (const auto* site : CConfigStatic::ContractsPositions().GetAllContractPositions(region)) {
                if (HasAnyFlag(site->AcceptedTransport, transport)) {
                    expectConnected(type, stations.GetContractStation(site->Position, 2), EnumName(site->Position));
                }
            }
            for (const auto& source : CConfigStatic::WorldBuildings().GetAllBuildings()) {
                if (source.Region == region && source.GeneratedMaterial != EMaterialId::None &&
                    HasAnyFlag(source.AcceptedTransport, transport)) {
                    expectConnected(type, stations.GetMaterialStation(source.GeneratedMaterial), EnumName(source.Id));
                }
            }
        }
    }
}

TEST(TrafficJourney, ATruckLeavesLoadedFillsTheDepotAndReturns) {
    Journey game;
    auto& traffic = game.Get<CTrafficManager>();
    const auto contract = game.Managers().Contracts->GetStoryContract(EStoryContract::Region1_RoadClosed);
    game.Managers().Vehicles->SendVehicleWithMaterial(FirstTruck, contract->MaterialToTransport(), contract->Id());
    ASSERT_TRUE(traffic.GetVehicle(FirstTruck)->IsActive());
    CTrafficVehicleBase& truck = ProlongTrip(game, FirstTruck);
    const CTrafficDepot& depot = *traffic.GetMaterialDepots(contract->ContractPosition()).at(0);
    game.Wait(2);
    game.Shot("traffic-truck-loaded");
    EXPECT_EQ(LoadedHolders(truck), 1);
    EXPECT_TRUE(depot.IsEmpty());
    EXPECT_TRUE(std::ranges::any_of(traffic.Object().FindAllInChildren<AudioSource>(), [&](const AudioSource* sound) {
        return sound->loop && sound->volume > 0 &&
               glm::distance(sound->GetTransform().Position(), truck.RootComponent().CenterPosition) < 0.1f;
    }));

    game.WaitUntil([&] { return BoundFor(truck) == ETrafficStationType::Vehicle; }, "the truck turns back");
    game.Shot("traffic-depot");
    EXPECT_EQ(LoadedHolders(truck), 0);
    EXPECT_EQ(depot.GetActiveMaterial(), contract->MaterialToTransport());

    game.WaitUntil([&] { return BoundFor(truck) == ETrafficStationType::Contract; }, "the truck sets out again");
    EXPECT_EQ(LoadedHolders(truck), 1);
    // A showroom takes all cargo back, and leaves the depot ready for the next load.
    game.Enter(EGameMode::VehicleLive,
               std::make_shared<CGameModeDataVehicleLive>()->SetVehicleId(FirstTruck, ESceneId::VehicleLiveRoad));
    EXPECT_TRUE(depot.IsEmpty());
    game.Enter(EGameMode::World);
    game.WaitUntil([&] { return !depot.IsEmpty(); }, "the next load");

    game.WaitUntil([&] { return BoundFor(truck) == ETrafficStationType::Contract; }, "the truck sets out once more");
    game.Managers().Contracts->RemoveContract(contract->Id(), EContractRemovalState::Finish);
    EXPECT_TRUE(depot.IsEmpty());
    game.WaitUntil([&] { return BoundFor(truck) != ETrafficStationType::Contract; }, "it has been there");
    EXPECT_TRUE(depot.IsEmpty()) << "nothing would ever clear what a late truck leaves";
    game.Reconnect();
}

TEST(TrafficJourney, ASpeedUpFillsTheDepotAndTheTruckShrinksAway) {
    Journey game;
    auto& traffic = game.Get<CTrafficManager>();
    CPlayerDataDispatchersManager& dispatchers = *game.Managers().Dispatchers;
    const auto contract = game.Managers().Contracts->GetStoryContract(EStoryContract::Region1_RoadClosed);
    game.Managers().Vehicles->SendVehicleWithMaterial(FirstTruck, contract->MaterialToTransport(), contract->Id());
    const CTrafficVehicleBase& truck = *traffic.GetVehicle(FirstTruck);
    traffic.FollowVehicle(FirstTruck, true);
    game.Wait(0.5f);
    ASSERT_TRUE(game.Get<CMovement>().IsFollowing());

    ASSERT_EQ(dispatchers.SpeedUpContract(contract->Id(), nullptr), EDispatcherErrorState::EverythingOk);
    EXPECT_EQ(truck.ActiveState(), ETrafficVehicleState::SpeedUp);
    EXPECT_FALSE(traffic.GetMaterialDepots(contract->ContractPosition()).at(0)->IsEmpty());
    game.Wait(1);
    EXPECT_FALSE(truck.IsActive() || game.Get<CMovement>().IsFollowing());
}

TEST(TrafficJourney, ALateVehicleGetsAHeadStartOrIsNotShown) {
    const Journey game;
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    const struct {
        int secondsGone;
        int secondsLeft;
        std::optional<float> headStart;
        bool isHidden;
    } cases[] = {{0, 5, 260, false}, {0, 31, {}, false}, {2, 5, {}, false}, {10, 5, {}, true}, {10, 0, {}, true}};
    for (const auto& [gone, left, headStart, isHidden] : cases) {
        EXPECT_EQ(CTrafficManager::IsTimeLow(300, 10, now - gone, now + left, false), headStart) << gone << " " << left;
        EXPECT_EQ(CTrafficManager::IsTimeOut(300, 10, now - gone, now + left), isHidden) << gone << " " << left;
    }
}

TEST(TrafficJourney, ATrainsWagonsFillOneByOneAndATapFollowsIt) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    ASSERT_EQ(game.Mode(), EGameMode::World);
    CTrafficVehicleBase& train = SendForCoal(game, FirstTrain);
    ASSERT_EQ(train.AddedComponents().size(), 4);
    game.WaitUntil([&] { return train.ActiveState() == ETrafficVehicleState::Wait; }, "the train stops at the mine");
    LookAtTraffic(game, train.RootComponent().CenterPosition, 0);
    for (int wagons = 0; wagons <= 4; ++wagons) {
        game.WaitUntil([&] { return LoadedHolders(train) == wagons; }, "the next wagon is full", 1);
    }
    EXPECT_EQ(BoundFor(train), ETrafficStationType::Material);

    const Vec3 onScreen =
        game.Get<CCameraController>().gameCamera->WorldToScreenPoint(train.RootComponent().CenterPosition);
    game.Tap(Vec2(onScreen.x, static_cast<float>(DriverOptions().size.y) - onScreen.y));
    game.Wait(3);
    game.Shot("traffic-follow");
    EXPECT_TRUE(game.Get<CMovement>().IsFollowing());
    EXPECT_EQ(game.Services().analytics->Events("FollowVehicle").size(), 1);
    EXPECT_EQ(BoundFor(train), ETrafficStationType::Vehicle);
    EXPECT_EQ(LoadedHolders(train), 4);

    game.Get<CTrafficManager>().ReleaseVehicleFollow(FirstTruck, true);
    EXPECT_TRUE(game.Get<CMovement>().IsFollowing());
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(game.Get<CMovement>().IsFollowing());

    // Left again while the materials list still slides away.
    game.Get<CTrafficManager>().FollowVehicle(FirstTrain, true);
    game.Wait(0.1f);
    game.Press(Key::Escape);
    game.Wait(2);
    EXPECT_TRUE(IsOnMap(game) && IsShown(game, EWorldMenuId::Materials));
    game.Get<CTrafficManager>().FollowVehicle(FirstTrain, true);
    game.Wait(0.1f);
    game.Tap(game.MiddleOf("WorldBuildingTag/Content"));
    game.Wait(2);
    EXPECT_TRUE(IsShown(game, EWorldMenuId::DispatchForMaterial));

    // Begun and left again while the list still comes up.
    game.Press(Key::Escape);
    game.WaitUntil([&] { return game.Get<CMenuManagerWorld>().IsMenuActive(EWorldMenuId::Materials); }, "the list");
    game.Get<CTrafficManager>().FollowVehicle(FirstTrain, true);
    game.Press(Key::Escape);
    game.Wait(2);
    EXPECT_TRUE(IsOnMap(game) && IsShown(game, EWorldMenuId::Materials));
}

TEST(TrafficJourney, OnBusyRoadsNoTruckStandsInAnother) {
    Journey game(ELikeABossPreset::PlayerLevel699);
    const std::pair<ERegion, Vec3> layBys[] = {{ERegion::Region7, {270, 0, 549}}, {ERegion::Region8, {274, 0, 565}}};
    for (const auto& [region, layBy] : layBys) {
        game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(region));
        LookAtTraffic(game, layBy, 0.3f);
        OverlapWatch overlaps;
        StandstillWatch standstills;
        for (int step = 0; step < 1000; ++step) {
            game.Wait(0.3f);
            overlaps.Observe(game.Get<CTrafficManager>());
            standstills.Observe(game.Get<CTrafficManager>());
        }
        game.Shot("traffic-" + EnumName(region));
        EXPECT_LT(overlaps.longestSeconds, 3) << EnumName(region);
        EXPECT_LT(standstills.longestSeconds, 100) << EnumName(region);
    }
}

TEST(TrafficJourney, ATruckOnItsWayIsThereAsSoonAsTheMapOpens) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    CTrafficManager& traffic = EmptyTheMap(game);
    const CTrafficVehicleBase& truck = SendForCoal(game, FirstTruck);
    // On this frame it is worked out anew who is where, and a truck that sets out has to wait.
    game.WaitUntil([] { return Time::FrameCount() % CTrafficManager::RefreshFrame == 0; }, "that frame", 1);

    traffic.DispatchVehicle(FirstTruck, CTrafficDispatchData{5, ETrafficDistanceType::Interpolation});
    EXPECT_FALSE(truck.IsWaitingToSpawn);
}

TEST(TrafficJourney, ATruckWaitsBehindOneThatTurnsOffIntoALayBy) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    CTrafficManager& traffic = EmptyTheMap(game);
    CCurveSegmentBase& bay =
        traffic.ManagersOf(ETrafficVehicleType::Truck).stations.GetMaterialStation(EMaterialId::Coal)->CurveSegment();
    const CCurveSegmentBase& turnOff = *bay.PreviousSegmentData.front();
    CCurveSegmentBase& road = *turnOff.PreviousSegmentData.front()->NextSegmentData.front();
    ASSERT_NE(&road, &turnOff);
    LookAtTraffic(game, bay.EvaluatePosition(0), 0);

    CTrafficVehicleBase& slow = *traffic.GetVehicle(FirstTruck);
    const float speed = std::exchange(slow.MaxSpeed.value, 0.001f);
    RunOver(slow, bay, 0.5f);
    CTrafficVehicleBase& next = *traffic.GetVehicle(EVehicleId::PetercarOptimus);
    const float fork = RunOver(next, road, 12);
    game.Wait(6);
    game.Shot("traffic-lay-by");
    EXPECT_NEAR(fork - next.CurrentDistance(), 3, 0.5);

    slow.MaxSpeed.value = speed;
    game.WaitUntil([&] { return next.CurrentDistance() > fork + 15; }, "the road is free", 15);
}

TEST(TrafficJourney, ARideEndsWhenACrateArrives) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    SendForCoal(game, FirstTruck);
    game.Get<CTrafficManager>().FollowVehicle(FirstTruck, true);
    game.Wait(1);
    ASSERT_TRUE(IsShown(game, EGlobalMenuId::FollowVehicle));

    game.Enter(EGameMode::CrateOpening);
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::FollowVehicle));
    game.Tap(Vec2(640, 200));
    game.Enter(EGameMode::World);
    game.Wait(2);
    EXPECT_TRUE(IsOnMap(game) && IsShown(game, EWorldMenuId::Materials));
    EXPECT_FALSE(game.Get<CMovement>().IsFollowing());
}

TEST(TrafficJourney, ShipsAndAircraftMakeTheirRoundsOnBothMaps) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    const auto& sources = CConfigStatic::WorldBuildings().GetAllBuildings();
    std::vector<CTrafficVehicleBase*> fleet;
    for (const auto type : {ETrafficVehicleType::Ship, ETrafficVehicleType::Plane}) {
        const auto source = std::ranges::find_if(sources, [&](const auto& each) {
            return each.GeneratedMaterial != EMaterialId::None && HasAnyFlag(each.AcceptedTransport, TransportOf(type));
        });
        const auto owned = game.Managers().Vehicles->GetAllVehicles();
        const auto vehicle = std::ranges::find_if(owned, [&](const auto& each) {
            return CResources::Instance().Vehicles[each->Data->Id].trafficType == type &&
                   each->VehicleRegion() >= source->Region;
        });
        ASSERT_NE(vehicle, owned.end());
        const EVehicleId id = (*vehicle)->Data->Id;
        ASSERT_EQ(game.Managers().Vehicles->SendVehicleForMaterial(id, source->GeneratedMaterial),
                  EDispatcherErrorState::EverythingOk);
        fleet.push_back(&ProlongTrip(game, id));
    }
    const auto awaitAll = [&](ETrafficStationType destination) {
        auto late = fleet;
        game.WaitUntil(
            [&] {
                std::erase_if(late, [&](const auto* vehicle) {
                    return vehicle->IsActive() && BoundFor(*vehicle) == destination;
                });
                return late.empty();
            },
            "all are bound for " + EnumName(destination), 300);
    };
    awaitAll(ETrafficStationType::Vehicle);
    awaitAll(ETrafficStationType::Material);

    game.Enter(EGameMode::City);
    awaitAll(ETrafficStationType::Garage);
    awaitAll(ETrafficStationType::Vehicle);
}

// A vehicle that can't keep up with its errand sets out part of the way along, where nobody has seen it come from.
TEST(TrafficJourney, EveryErrandHasTimeForAllOfItsWay) {
    const CConfigStaticVehicle& vehicles = CConfigStatic::Vehicles();
    std::vector<std::string> hurried;
    for (const auto preset : {ELikeABossPreset::PlayerLevel19, ELikeABossPreset::PlayerLevel699}) {
        Journey game(preset);
        game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(ERegion::Region1));
        SendForCoal(game, FirstTruck);
        CDispatcherItem& errand = *game.Managers().Dispatchers->GetDispatcherAssignedTo(FirstTruck, false)->Data;
        // It stands in for every story's.
        CContractItem& contract = *game.Managers().Contracts->GetAllContracts().front()->Contract;
        contract.Type = EContractType::Story;
        errand.ContractId.LocalValue = contract.Id;
        const auto sendEachType = [&](ETransportType accepted, ERegion newest, const std::string& goal,
                                      const auto& secondsOf) {
            for (const EVehicleId id : OneOfEachType) {
                const ETrafficVehicleType type = CResources::Instance().Vehicles[id].trafficType;
                if (!HasAnyFlag(accepted, TransportOf(type)) || vehicles.GetVehicle(id)->Region > newest) {
                    continue;
                }
                if (const int skipped = SkippedShare(game, errand, id, secondsOf(id)); skipped > 0) {
                    hurried.push_back(Format("{0}: {1} for {2} skips {3}%", preset, type, goal, skipped));
                }
            }
        };
        const ERegion lastRegion = game.Managers().Progress->HighestUnlockedRegion();
        for (auto region = ERegion::Region1; region <= lastRegion;
             region = static_cast<ERegion>(ToUnderlying(region) + 1)) {
            if (WorldOf(region) != game.Get<CTrafficManager>().ActiveWorld) {
                game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(region));
            }
            errand.Status.LocalValue = EDispatcherStatus::GoForMaterial;
            for (const auto& source : CConfigStatic::WorldBuildings().GetAllBuildings()) {
                if (source.Region == region && source.GeneratedMaterial != EMaterialId::None) {
                    errand.Material.LocalValue = source.GeneratedMaterial;
                    const auto secondsOf = [&](EVehicleId id) {
                        return vehicles.GetTravelTime(source.GeneratedMaterial, id, game.Managers().Progress->Level(),
                                                      ETutorialState::Done);
                    };
                    sendEachType(source.AcceptedTransport, lastRegion, EnumName(source.GeneratedMaterial), secondsOf);
                }
            }
            errand.Status.LocalValue = EDispatcherStatus::GoForContract;
            for (const auto* story : CConfigStatic::StoryContracts().GetContractsFromRegion(region)) {
                const auto& task =
                    *std::ranges::min_element(story->Tasks, {}, &CConfigStaticStoryContractTaskItem::TravelTime);
                contract.ContractPosition = story->Position;
                contract.ContractStoryContext.Task = task.Task;
                errand.Material.LocalValue = task.MaterialId;
                const auto* site = CConfigStatic::ContractsPositions().GetContractPosition(story->Position);
                // A region's story is told before the next one brings its vehicles.
                sendEachType(site->AcceptedTransport, region, EnumName(story->StoryContract),
                             [&](EVehicleId id) { return vehicles.GetTravelTime(task.TravelTime, id); });
            }
        }
    }
    EXPECT_THAT(hurried, testing::IsEmpty());
}

TEST(TrafficJourney, ATruckGoesBackToTheBranchThatItLeft) {
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(ERegion::Region2));
    const auto owned = game.Managers().Vehicles->GetAllVehicles();
    const auto suited = std::ranges::find_if(owned, [](const auto& each) {
        return CResources::Instance().Vehicles[each->Data->Id].trafficType == ETrafficVehicleType::Truck &&
               each->VehicleRegion() == ERegion::Region2;
    });
    ASSERT_NE(suited, owned.end());
    const EVehicleId id = (*suited)->Data->Id;
    ASSERT_EQ(game.Managers().Vehicles->SendVehicleForMaterial(id, EMaterialId::SulfurOre),
              EDispatcherErrorState::EverythingOk);
    auto& traffic = game.Get<CTrafficManager>();
    const CTrafficVehicleBase& truck = *traffic.GetVehicle(id);
    ASSERT_TRUE(truck.IsActive());
    const Ref<CTrafficStationBase> branch = truck.VehicleData->OriginStation;
    EXPECT_FALSE(branch == traffic.ManagersOf(truck.Type()).stations.VehicleStations().front());
    LookAtTraffic(game, truck.RootComponent().CenterPosition, 0.2f);
    game.Wait(2);
    game.Shot("traffic-branch");

    game.WaitUntil([&] { return BoundFor(truck) == ETrafficStationType::Vehicle; }, "the truck turns back", 20);
    EXPECT_TRUE(truck.VehicleData->DestinationStation == branch);
}

TEST(TrafficJourney, ATripGoesOnWhileTheCityIsShown) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::World);
    CTrafficVehicleBase& truck = SendForCoal(game, FirstTruck);
    const float wayOut = truck.VehicleData->PathDistance;
    game.Wait(1);
    const float leftAt = truck.CurrentDistance();

    game.Enter(EGameMode::City);
    EXPECT_TRUE(BoundFor(truck) == ETrafficStationType::Garage ||
                truck.VehicleData->OriginStation->Type() == ETrafficStationType::Garage);
    EXPECT_FLOAT_EQ(truck.GetTransform().LocalScale().x, 0.26f);
    const CTrafficVehicleBase& train = SendForCoal(game, FirstTrain);
    game.Wait(3);

    game.Enter(EGameMode::World);
    ASSERT_TRUE(truck.IsActive());
    EXPECT_EQ(truck.VehicleData->VehicleDistanceType, ETrafficDistanceType::Interpolation);
    EXPECT_GE(truck.VehicleData->VehicleDistance.value() +
                  (BoundFor(truck) == ETrafficStationType::Vehicle ? wayOut : 0),
              leftAt + 3 * truck.MaxSpeed.value);
    EXPECT_TRUE(train.IsActive()) << "It set out meanwhile";
}

TEST(TrafficJourney, TrucksComeAndGoInTheCityUnderARoofOrOutOfSight) {
    constexpr float inSight = 60;
    Journey game(ELikeABossPreset::PlayerLevel19);
    std::vector<Vertex> buildings;
    std::vector<std::uint32_t> triangles;
    for (const MeshRenderer* part : PartsOfNetwork<MeshRenderer>()) {
        if (part->Object().Name() == "Stations") {
            part->GetMesh()->AppendTo(buildings, triangles, part->GetTransform().LocalToWorld());
        }
    }
    const auto hasRoof = [&](Vec3 place) {
        for (size_t first = 0; first < triangles.size(); first += 3) {
            int sides = 0;
            for (size_t side = 0; side < 3; ++side) {
                const Vec3 from = buildings[triangles[first + side]].position;
                const Vec3 to = buildings[triangles[first + (side + 1) % 3]].position;
                sides += from.y > 0.8f && glm::cross(to - from, place - from).y > 0 ? 1 : 0;
            }
            if (sides == 3) {
                return true;
            }
        }
        return false;
    };
    const auto isSeen = [](Vec3 place) { return std::max(std::abs(place.x), std::abs(place.z)) < inSight; };
    int endsInSight = 0;
    for (const CTrafficStationBase* station :
         GameObject::FindAnywhere<CTrafficWorld>()->Stations.At(ETrafficVehicleType::Truck)) {
        const Vec3 end = station->CurveSegment().EvaluatePosition(station->stationStop);
        if (station->Type() == ETrafficStationType::City && isSeen(end)) {
            ++endsInSight;
            EXPECT_TRUE(hasRoof(end)) << end.x;
        }
    }

    CTrafficManager& traffic = EmptyTheMap(game);
    std::set<const CTrafficStationBase*> begunAt;
    for (int run = 0; run < 40; ++run) {
        traffic.DispatchCity(ETrafficVehicleType::Truck, false);
        if (DrivingVehicles(traffic).empty()) {
            continue; // It has drawn the same place twice.
        }
        CTrafficVehicleBase& truck = *DrivingVehicles(traffic).front();
        const Vec3 start = truck.RootComponent().CenterPosition;
        if (isSeen(start)) {
            begunAt.insert(truck.VehicleData->OriginStation.Get());
            EXPECT_TRUE(hasRoof(start)) << start.x;
            game.WaitUntil([&] { return truck.ActiveState() == ETrafficVehicleState::Move; }, "it has grown", 2);
            EXPECT_TRUE(hasRoof(truck.RootComponent().CenterPosition)) << start.x;
        }
        traffic.ReturnVehicle(truck);
    }
    EXPECT_GT(endsInSight, 0);
    EXPECT_EQ(std::ssize(begunAt), endsInSight);
}

TEST(TrafficJourney, FinishedTripsParkInTheCityUntilTheyAreCollected) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Enter(EGameMode::City);
    game.Enter(EGameMode::World);
    for (const EVehicleId id : {FirstTruck, FirstTrain}) {
        game.Managers().Vehicles->SendVehicleForMaterial(id, EMaterialId::Coal);
    }
    PassTime(game, 600);
    game.Enter(EGameMode::City);
    auto& traffic = game.Get<CTrafficManager>();
    CTrafficVehicleBase& truck = *traffic.GetVehicle(FirstTruck);
    LookAtTraffic(game, {7, 0, -42}, 0.4f);
    game.Wait(3);
    game.Shot("traffic-city-yards");
    LookAtTraffic(game, {46, 0, -3}, 1);
    game.Wait(1);
    game.Shot("traffic-city-airfield");
    EXPECT_EQ(truck.ActiveState(), ETrafficVehicleState::Wait);
    EXPECT_EQ(LoadedHolders(*traffic.GetVehicle(FirstTrain)), 4);
    const auto garage = truck.VehicleData->DestinationStation.As<CTrafficStationGarage>();
    EXPECT_TRUE(garage->IsUsed);

    // A garage that nothing leads to is given back.
    const auto entry = truck.VehicleData->OriginStation;
    const auto wayIn = std::exchange(entry->departureSegment, entry->CurveSegment());
    traffic.DispatchVehicleGarage(FirstTruck, true);
    EXPECT_FALSE(truck.IsActive() || garage->IsUsed);
    entry->departureSegment = wayIn;

    game.Managers().Dispatchers->CollectMaterial(
        *game.Managers().Dispatchers->GetDispatcherAssignedTo(FirstTrain, true));
    game.WaitUntil([&] { return !traffic.GetVehicle(FirstTrain)->IsActive(); }, "the train has gone", 2);
}

TEST(TrafficJourney, ATrainClosesACrossingAndTrucksQueue) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    CTrafficManager& traffic = EmptyTheMap(game);
    auto& crossing = *PartsOfNetwork<CTrafficSemaphoreLevelCrossing>().at(0);
    LookAtTraffic(game, crossing.GetTransform().Position(), 0);
    CTrafficVehicleBase& train = *traffic.GetVehicle(FirstTrain);
    train.MaxSpeed.value = 2;
    RunOver(train, *crossing.priorityCurves.front(), 12);
    CTrafficVehicleBase& first = *traffic.GetVehicle(FirstTruck);
    CTrafficVehicleBase& second = *traffic.ManagersOf(ETrafficVehicleType::Truck).vehicles.GetEnviro();
    const float firstBarrier = RunOver(first, *crossing.blockedCurves.back(), 12);
    // One that starts close behind, at the same moment, would hold up the first.
    game.Wait(0.5f);
    const float secondBarrier = RunOver(second, *crossing.blockedCurves.back(), 22);

    game.Wait(7);
    game.Shot("traffic-crossing");
    EXPECT_EQ(crossing.State(), ETrafficCrossingState::Close);
    EXPECT_NEAR(firstBarrier - first.CurrentDistance(), 3, 0.5);
    EXPECT_GT(secondBarrier - second.CurrentDistance(), 3 + first.VehicleLength());
    EXPECT_LT(second.CurrentSpeed(), 1);

    game.WaitUntil([&] { return second.CurrentDistance() > secondBarrier; }, "the queue drives on");
    EXPECT_EQ(crossing.State(), ETrafficCrossingState::Open);
}

TEST(TrafficJourney, ARedLightHoldsATruckShortOfTheTracksUntilItsTurn) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    CTrafficManager& traffic = EmptyTheMap(game);
    auto& lights = *PartsOfNetwork<CTrafficSemaphoreLights>().at(0);
    CCurveSegmentBase& overTheTracks = *PartsOfNetwork<CTrafficSemaphoreLevelCrossing>().at(0)->blockedCurves.back();
    LookAtTraffic(game, lights.GetTransform().Position(), 0);
    lights.Release();
    lights.InitData();

    CTrafficVehicleBase& slow = *traffic.ManagersOf(ETrafficVehicleType::Truck).vehicles.GetEnviro();
    slow.MaxSpeed.value = 2.5f;
    RunOver(slow, *lights.sequences.at(0).CurveSegments.front(), 7);
    CTrafficVehicleBase& truck = *traffic.GetVehicle(FirstTruck);
    const float tracks = RunOver(truck, overTheTracks, 10);
    game.Wait(5);
    game.Shot("traffic-lights");
    EXPECT_NEAR(tracks - truck.CurrentDistance(), 3, 0.5);

    game.WaitUntil([&] { return truck.CurrentDistance() > tracks + 20; }, "the truck has had its green", 15);
}

TEST(TrafficJourney, AGreenLightWithEndlessTrafficEndsOnlyWhenOthersWait) {
    Journey game;
    EmptyTheMap(game);
    auto& lights = *PartsOfNetwork<CTrafficSemaphoreLights>().at(0);
    const CCurveSegmentBase& stream = *lights.sequences.at(0).CurveSegments.front();
    const CCurveSegmentBase& side = *lights.sequences.at(1).CurveSegments.front();
    const auto isGreen = [&](const CCurveSegmentBase& lane) {
        return std::ranges::count(lights.GetActiveCollisions(), &lane, &STrafficCollision::CurveSegment) == 0;
    };
    const auto keepComing = [&](int seconds) {
        for (int step = 0; step < seconds * 5; ++step) {
            lights.CreateRequest(1, stream, 0);
            game.Wait(0.2f);
        }
    };
    lights.Release();
    lights.InitData();
    keepComing(14);
    EXPECT_TRUE(isGreen(stream));

    lights.InitData();
    lights.CreateRequest(2, side, 0);
    keepComing(11);
    EXPECT_TRUE(isGreen(stream) && !isGreen(side));
    game.WaitUntil(
        [&] {
            lights.CreateRequest(1, stream, 0);
            return isGreen(side);
        },
        "the side road's green", 3);
    EXPECT_FALSE(isGreen(stream));
}

TEST(TrafficJourney, AVehicleThatWaitsToAppearIsUnseenAndInNobodysWay) {
    Journey game;
    CTrafficManager& traffic = EmptyTheMap(game);
    CCurveSegmentBase& lane = *PartsOfNetwork<CTrafficSemaphoreBasculeBridge>().at(0)->blockedCurves.front();
    CTrafficVehicleBase& first = *traffic.GetVehicle(FirstTruck);
    CTrafficVehicleBase& second = *traffic.GetVehicle(EVehicleId::PetercarOptimus);
    RunOver(first, lane, 5);
    traffic.ManagersOf(first.Type()).vehicles.CollisionManager.UpdateCollisions(true);
    RunOver(second, lane, 3);
    const float start = second.CurrentDistance();
    game.Wait(0.6f);
    EXPECT_EQ(second.RootComponent().GetTransform().LocalScale().x, 0);
    EXPECT_EQ(second.CurrentDistance(), start);

    game.WaitUntil([&] { return second.ActiveState() == ETrafficVehicleState::Move; }, "there is room", 15);
    EXPECT_GT(first.CurrentDistance() - first.VehicleLength(), second.CurrentDistance());
}

TEST(TrafficJourney, AShipOpensABridgeAndATruckWaits) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    CTrafficManager& traffic = EmptyTheMap(game);
    auto bridges = PartsOfNetwork<CTrafficSemaphoreBasculeBridge>();
    std::erase_if(bridges, [](const auto* each) { return !each->Serves(ETrafficVehicleType::Truck); });
    const auto& bridge = *bridges.at(0);
    LookAtTraffic(game, bridge.GetTransform().Position(), 0);
    CTrafficVehicleBase& ship = *traffic.GetVehicle(EVehicleId::Titanic);
    ship.MaxSpeed.value = 2;
    RunOver(ship, *bridge.priorityCurves.front(), 8);
    CTrafficVehicleBase& truck = *traffic.GetVehicle(FirstTruck);
    const float span = RunOver(truck, *bridge.blockedCurves.front(), 8);

    game.Wait(6);
    game.Shot("traffic-bridge-open");
    EXPECT_EQ(bridge.State(), ETrafficCrossingState::Close);
    EXPECT_NEAR(span - truck.CurrentDistance(), 3, 0.5);
    ship.MaxSpeed.value = 8;
    game.WaitUntil([&] { return truck.CurrentDistance() > span; }, "the truck drives on");
    EXPECT_EQ(bridge.State(), ETrafficCrossingState::Open);
}

TEST(TrafficJourney, TheFirstTripHoldsPassingTrafficAndALandingHoldsATakeOff) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    CTrafficManager& traffic = EmptyTheMap(game);
    CPlayerDataProgressManager& progress = *game.Managers().Progress;
    const ETutorialState reached = progress.TutorialState();
    progress.SetTutorialState(ETutorialState::FirstDispatcherOnTheWay);
    CTrafficVehicleBase& car = *traffic.ManagersOf(ETrafficVehicleType::Truck).vehicles.GetEnviro();
    const float hall = RunOver(car, *PartsOfNetwork<CTrafficSemaphoreTutorial>().at(0)->blockedCurves.at(0), 12);

    const auto& tower = *PartsOfNetwork<CTrafficSemaphoreAirport>().at(0);
    CTrafficVehicleBase& arriving = *traffic.GetVehicle(EVehicleId::A300);
    CTrafficVehicleBase& departing = *traffic.GetVehicle(EVehicleId::DakotaDC3);
    RunOver(arriving, *tower.priorityCurves.front(), 20);
    RunToSite(departing, EContractPosition::Region1_NuclearPlantAccidentPosition);
    const auto isOnRunway = [&] {
        return &departing.VehicleData->Segment(departing.RootComponent().Front().CurveIndex) == tower.blockedCurves[0];
    };
    game.WaitUntil(isOnRunway, "the plane takes off");
    EXPECT_LT(arriving.RootComponent().CenterPosition.y, 1);
    EXPECT_LT(car.CurrentDistance(), hall);

    progress.SetTutorialState(reached);
    game.WaitUntil([&] { return car.CurrentDistance() > hall; }, "the car drives on", 5);
}

TEST(TrafficJourney, APlaneInTheCircuitDoesNotHoldATakeOff) {
    Journey game;
    auto& tower = *PartsOfNetwork<CTrafficSemaphoreAirport>().at(0);
    CCurveSegmentBase& glidePath = *tower.priorityCurves.front();
    tower.CreateRequest(1, *glidePath.PreviousSegmentData.front(), 0);
    EXPECT_TRUE(tower.GetActiveCollisions().empty());
    tower.CreateRequest(1, glidePath, 0);
    EXPECT_FALSE(tower.GetActiveCollisions().empty());
}

TEST(TrafficJourney, AircraftLandBesideASiteAndFillItsDepot) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    CTrafficManager& traffic = EmptyTheMap(game);
    const auto contracts = game.Managers().Contracts->GetAllContracts();
    const auto served = std::ranges::find_if(contracts, [&](const auto& contract) {
        return traffic.ManagersOf(ETrafficVehicleType::Plane).depots.GetDepot(contract->ContractPosition());
    });
    ASSERT_NE(served, contracts.end());
    const EContractPosition site = (*served)->ContractPosition();
    for (const EVehicleId id : {EVehicleId::DakotaDC3, EVehicleId::S61}) {
        CTrafficVehicleBase& aircraft = *traffic.GetVehicle(id);
        RunToSite(aircraft, site);
        game.Get<CMovement>().FollowTransform(&aircraft.RootComponent().GetTransform());
        game.Wait(7);
        EXPECT_EQ(aircraft.Object().FindAllInChildren<TrailRenderer>().size(), id == EVehicleId::S61 ? 0 : 2);

        game.WaitUntil([&] { return aircraft.ActiveState() == ETrafficVehicleState::Release; }, "it has landed", 60);
        EXPECT_LT(aircraft.RootComponent().GetTransform().Position().y, 1);
        game.WaitUntil([&] { return BoundFor(aircraft) == ETrafficStationType::Vehicle; }, "it turns back");
        EXPECT_EQ(traffic.ManagersOf(aircraft.Type()).depots.GetDepot(site)->GetActiveMaterial(), EMaterialId::Coal);
        EXPECT_TRUE(game.Get<CMovement>().IsFollowing());
    }
}

TEST(TrafficJourney, ABridgeIsMissingAndClosedUntilItsStoryIsFinished) {
    Journey game;
    auto& traffic = game.Get<CTrafficManager>();
    auto bridges = PartsOfNetwork<CTrafficSemaphoreBasculeBridge>();
    std::erase_if(bridges, [](const auto* each) { return !each->Serves(ETrafficVehicleType::Truck); });
    const auto& bridge = *bridges.at(1);
    const auto isShown = [&](const char* part) { return bridge.Object().FindChild(part)->IsActiveSelf(); };
    const auto isOpen = [&] {
        CCurveSegmentBase& span = *bridge.blockedCurves.front();
        return !traffic.FindPath(*span.PreviousSegmentData.front(), span).empty();
    };
    LookAtTraffic(game, bridge.GetTransform().Position(), 0);
    game.Wait(1);
    game.Shot("traffic-bridge-works");
    EXPECT_TRUE(isShown("Works") && !isShown("Graphics") && !isOpen());

    CPlayerDataContractsManager& contracts = *game.Managers().Contracts;
    CBaseGame::Instance().GetPlayerDataInternal()->Contracts->FinishedStoryContracts.Collection.push_back(
        EStoryContract::Region1_BuildBridgeRight);
    const auto held = contracts.GetStoryContract(EStoryContract::Region1_RoadClosed);
    contracts.OnContractChanged.Invoke(*held, held->GetPrototype());
    EXPECT_TRUE(!isShown("Works") && isShown("Graphics") && isOpen());
    game.Reconnect();
}

TEST(TrafficJourney, FinishedSitesSupplyTheSceneryOfTheirBridges) {
    Journey game(ELikeABossPreset::PlayerLevel399);
    for (const auto& [region, type] : {std::pair{ERegion::Region3, ETrafficInjectType::Region_03_BasculeBridge},
                                       {ERegion::Region4, ETrafficInjectType::Region_04_LiftingRailwayBridge},
                                       {ERegion::Region6, ETrafficInjectType::Region_06_LiftingBridge}}) {
        game.Enter(EGameMode::World, std::make_shared<CGameModeDataWorld>()->SetRegion(region));
        const Vec3 place = game.Get<CTrafficManager>().TrafficData.GetInjectComponent(type)->GetTransform().Position();
        LookAtTraffic(game, place, 0.3f);
        game.Wait(1);
        game.Shot("traffic-" + EnumName(type));
        const auto scenery = GameObject::FindAllAnywhere<CTrafficSemaphoreGraphics>();
        EXPECT_TRUE(std::ranges::any_of(scenery, [&](const auto* each) {
            return each->type == type && glm::distance(each->GetTransform().Position(), place) < 0.1f;
        })) << EnumName(type);
    }
}

TEST(TrafficJourney, TheQualitySettingThinsOutOnlyPassingTraffic) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Enter(EGameMode::World);
    auto& traffic = game.Get<CTrafficManager>();
    const CTrafficVehicleBase& truck = SendForCoal(game, FirstTruck);

    for (const auto& [quality, trucks] :
         {std::pair{EQualitySettings::Low, 1}, {EQualitySettings::VeryHigh, 20}, {EQualitySettings::Medium, 7}}) {
        CSettingsData::Instance().Video.SetQuality(quality);
        game.Wait(0.2f);
        EXPECT_EQ(DrivingVehicles(traffic).size(), trucks);
        EXPECT_TRUE(truck.IsActive());
    }
}

TEST(TrafficJourney, TheSettingsLeaveTheCityItsTrucks) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    const auto& traffic = game.Get<CTrafficManager>();
    const std::size_t trucks = DrivingVehicles(traffic).size();
    // Unchanged, and once through all the qualities.
    for (const int steps : {0, 4}) {
        game.Tap("SettingsHud");
        for (int step = 0; step < steps; ++step) {
            game.Tap("Quality/Next");
        }
        game.Tap("Settings/Close");
        game.Wait(1);
        EXPECT_EQ(DrivingVehicles(traffic).size(), trucks) << steps;
    }
}

TEST(TrafficJourney, AVehicleOnOfferHasATagUntilItIsFollowed) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    const std::vector<EVehicleId> onOffer = game.Get<CTrafficManager>().GetPremiumVehicles();
    ASSERT_FALSE(onOffer.empty());
    EXPECT_TRUE(game.Get<CTrafficManager>().GetVehicle(onOffer.front())->IsActive());

    CTrafficManager& traffic = EmptyTheMap(game);
    CTrafficVehicleBase& plane = *traffic.GetVehicle(EVehicleId::DakotaDC3);
    traffic.DispatchVehiclePremium(plane.VehicleId);
    game.Wait(2);
    game.Get<CMovement>().FollowTransform(&plane.RootComponent().GetTransform());
    game.Wait(3);
    game.Shot("traffic-offer");

    plane.MaxSpeed.value = 0.001f;
    plane.Acceleration.value = 20;
    game.Tap("VehicleTag");
    game.Wait(1);
    EXPECT_FALSE(game.CanTap("VehicleTag"));
}

// The benchmark "TrafficBusyHour" plays the same for an hour.
TEST(TrafficJourney, BusyTrafficKeepsMoving) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    auto& traffic = game.Get<CTrafficManager>();
    traffic.TrafficDensity = 60;
    CrowdTheMap(traffic, 40);
    LookAtTraffic(game, PartsOfNetwork<CTrafficSemaphoreLiftingBridge>().at(1)->GetTransform().Position(), 0.5f);

    StandstillWatch watch;
    for (int second = 0; second < 90; ++second) {
        game.Wait(1);
        watch.Observe(traffic);
        if (second == 30) {
            game.Shot("traffic-busy");
        }
    }
    EXPECT_LT(watch.longestSeconds, 60);
}

} // namespace tramvik
