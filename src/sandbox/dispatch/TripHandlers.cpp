#include "config/TableLookup.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/logistics/ConfigStaticDispatchers.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "config/vehicles/ConfigStaticVehicleEvolution.h"
#include "config/vehicles/ConfigStaticVehicleReliability.h"
#include "protocol/contracts/DispatchHits.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/contracts/ContractBoard.h"
#include "sandbox/dispatch/Dispatchers.h"
#include "sandbox/player/Weekend.h"
#include "sandbox/progress/Tutorials.h"
#include "sandbox/vehicles/Fleet.h"
#include "sandbox/warehouse/Warehouse.h"

namespace tramvik::sandbox {

namespace {

constexpr int DefaultPriceOfAnHour = 15;

CDispatcherItemDto& RequireDispatcher(CTurn& turn, EDispatcher id) {
    return RequireBy(turn.state.Dispatchers, &CDispatcherItemDto::Id, id, "dispatcher");
}

void RequireRoomAtHub(const CTurn& turn, ETransportType type) {
    const auto away = std::ranges::count_if(turn.state.Dispatchers, [&](const CDispatcherItemDto& dispatcher) {
        return IsOnTrip(dispatcher, turn.Time()) &&
               CConfigStatic::Vehicles().GetTransportType(dispatcher.Vehicle) == type;
    });
    const auto& hub = RequireBy(turn.state.City.Buildings, &CPlayerDataBuildingDto::CityBuildingId,
                                CConfigStaticCityBuildings::GetBuildingId(type), "hub");
    Require(away < EffectOf(hub, EBuildingReward::MaxVehiclesInAction), "{0} {1} vehicles are in action", away, type);
}

/// Sends a free dispatcher off with a free vehicle, which the trip wears. `None` is a trip for material.
CDispatcherItemDto& StartTrip(CTurn& turn, EDispatcher id, CVehicleItemDto& vehicle, EContractType contractType) {
    CDispatcherItemDto& dispatcher = RequireDispatcher(turn, id);
    Require(OwnsDispatcher(turn, id) && !IsOnTrip(dispatcher, turn.Time()), "{0} is not free", id);
    RequireAvailable(turn, vehicle);
    RequireRoomAtHub(turn, CConfigStatic::Vehicles().GetTransportType(vehicle.Id));

    const bool forMaterial = contractType == EContractType::None;
    if (turn.Level() >= CConfigStaticVehicleReliability::VehicleReliabilityUnlockLevel) {
        const double wear = CConfigStatic::VehicleReliability().GetReliabilityDecreaseAmountPerTrip(
            RegionOf(vehicle), forMaterial, contractType);
        vehicle.Reliability =
            CConfigStatic::VehicleEvolution().GetDecreasedReliability(vehicle.Reliability, vehicle.StarsCount, wear);
        ++vehicle.UsesCount;
    }
    Release(dispatcher);
    dispatcher.Status = forMaterial ? EDispatcherStatus::GoForMaterial : EDispatcherStatus::GoForContract;
    dispatcher.Vehicle = vehicle.Id;
    dispatcher.StartTime = turn.Time();
    return dispatcher;
}

void GoForMaterial(CTurn& turn, const CHitGoForMaterialRequest& request, CHitGoForMaterialResponse& response) {
    for (const CGoForMaterialRecord& record : request.GoForMaterialRecords) {
        turn.At(record.SendTime);
        const auto& site = RequireBy(CConfigStatic::WorldBuildings().GetAllBuildings(),
                                     &CConfigStaticWorldBuildingItem::Id, record.TargetBuilding, "site");
        Require(site.GeneratedMaterial != EMaterialId::None && IsSiteOpen(turn, site.Id), "{0} is closed", site.Id);
        CVehicleItemDto& vehicle = RequireVehicle(turn, record.VehicleId);
        Require(CanServe(vehicle, site.Region, site.AcceptedTransport, site.Rarity), "{0} cannot go to {1}", vehicle.Id,
                site.Id);

        CDispatcherItemDto& trip = StartTrip(turn, record.Dispatcher, vehicle, EContractType::None);
        trip.Material = site.GeneratedMaterial;
        trip.TransportedMaterialAmount = CapacityOf(vehicle);
        trip.CompletionTime = turn.Time() + CConfigStatic::Vehicles().GetTravelTime(
                                                trip.Material, vehicle.Id, turn.Level(),
                                                turn.state.Progress.TutorialStates.TutorialStateGlobal);
        FollowTutorial(turn, ETutorialState::FirstContractClaimed, ETutorialState::DispatcherIsGoingForMaterial);
        if (IsStoryOpen(turn, EStoryContract::Region1_IronOreMineFix)) {
            // Whoever fetches coal for the iron mine need not be told again how to.
            FollowTutorial(turn, ETutorialState::TrainClaimed, ETutorialState::MaterialToIronOrePassed);
        }
    }
    response.ModifiedData = turn.Changes();
}

ESpendMaterialSource DeliverySource(EContractType type) {
    return type == EContractType::Story ? ESpendMaterialSource::ContractStory
           : type == EContractType::Vip ? ESpendMaterialSource::ContractVip
                                        : ESpendMaterialSource::ContractCasual;
}

void GoForContract(CTurn& turn, const CHitGoForContractRequest& request, CHitGoForContractResponse& response) {
    for (const CGoForContractRecord& record : request.GoForContractRecords) {
        turn.At(record.SendTime);
        auto& contract =
            RequireBy(turn.state.Contracts.Contracts, &CContractItemDto::Id, record.ContractId, "contract");
        Require(IsContractOpen(turn, contract), "contract {0} is locked", contract.Id);
        const auto& position =
            RequireRow(CConfigStatic::ContractsPositions().GetContractPosition(contract.ContractPosition),
                       contract.ContractPosition);
        CVehicleItemDto& vehicle = RequireVehicle(turn, record.VehicleId);
        Require(CanServe(vehicle, position.Region, position.AcceptedTransport, contract.Rarity), "{0} cannot go to {1}",
                vehicle.Id, position.Position);
        const int load =
            std::min({contract.RemainingMaterialAmount, turn.Stock(contract.MaterialToTransport), CapacityOf(vehicle)});
        Require(load > 0, "there is no {0} to deliver", contract.MaterialToTransport);

        CDispatcherItemDto& trip = StartTrip(turn, record.Dispatcher, vehicle, contract.Type);
        const auto fasterTime = WeekendBonus<int>(turn, EWeekendEventBonus::FasterMailDelivery);
        trip.Material = contract.MaterialToTransport;
        trip.TransportedMaterialAmount = load;
        trip.ContractId = contract.Id;
        trip.CompletionTime = turn.Time() + CConfigStatic::Vehicles().GetTravelTime(
                                                fasterTime ? *fasterTime : contract.TravelTime, vehicle.Id);
        turn.Spend({trip.Material, load}, DeliverySource(contract.Type));
        contract.RemainingMaterialAmount -= load;
        response.GoForContractItems.push_back({trip, contract.RemainingMaterialAmount});

        FollowTutorial(turn, ETutorialState::None, ETutorialState::FirstDispatcherOnTheWay);
        if (contract.RemainingMaterialAmount == 0) {
            FollowTutorial(turn, ETutorialState::MaterialClaimed, ETutorialState::MaterialSentToContract);
        }
    }
    response.ModifiedData = turn.Changes();
}

void Unload(CTurn& turn, CDispatcherItemDto& dispatcher) {
    RequireSpace(turn, dispatcher.TransportedMaterialAmount);
    turn.Give({dispatcher.Material, dispatcher.TransportedMaterialAmount}, ESpendMaterialSource::DispatcherCollect);
    Release(dispatcher);
    FollowTutorial(turn, ETutorialState::DispatcherIsGoingForMaterial, ETutorialState::MaterialClaimed);
}

void CollectLoads(CTurn& turn, const CHitDispatcherCollectMaterialRequest& request,
                  CHitDispatcherCollectMaterialResponse& response) {
    for (const CHitDispatcherCollectRecord& record : request.Records) {
        turn.At(record.ClickTime);
        CDispatcherItemDto& dispatcher = RequireDispatcher(turn, record.Dispatcher);
        Require(dispatcher.Status == EDispatcherStatus::GoForMaterial && turn.Time() >= dispatcher.CompletionTime,
                "{0} has brought no load", dispatcher.Id);
        response.ModifiedVehicles.push_back(RequireVehicle(turn, dispatcher.Vehicle));
        Unload(turn, dispatcher);
        response.Dispatchers.push_back(dispatcher);
    }
    response.ModifiedData = turn.Changes();
}

void SpeedUpTrips(CTurn& turn, const CHitDispatcherSpeedupRequest& request, CHitDispatcherSpeedupResponse& response) {
    const int priceOfAnHour = turn.RemoteValue(ERemoteConfigKey::DispatcherSpeedUpPrice, DefaultPriceOfAnHour);
    for (const CHitDispatcherSpeedupRecord& record : request.SpeedupRecords) {
        turn.At(record.SpeedupClickTime);
        CDispatcherItemDto& dispatcher = RequireDispatcher(turn, record.Dispatcher);
        Require(dispatcher.Status != EDispatcherStatus::Free, "{0} is on no trip", dispatcher.Id);
        turn.SpendHard(
            CConfigStatic::Dispatchers().DispatcherSpeedupPrice(dispatcher.CompletionTime - turn.Time(), priceOfAnHour),
            ESpendCurrencySource::DispatcherSpeedup);

        // One click that speeds up a whole contract sends a record for each trip, maybe in several requests, and counts
        // once.
        const SContractSpeedup click{dispatcher.ContractId, turn.Time()};
        if (std::exchange(turn.player.contracts.lastSpeedup, click) != click || !dispatcher.ContractId) {
            turn.Count(EChallengeId::UseAnySpeedup);
        }
        if (dispatcher.Status == EDispatcherStatus::GoForMaterial) {
            Unload(turn, dispatcher);
        } else {
            Release(dispatcher);
        }
    }
    response.ModifiedData = turn.Changes();
}

void ServeTrips(CRouter& router) {
    router.On(GoForMaterial);
    router.On(GoForContract);
    router.On(CollectLoads);
    router.On(SpeedUpTrips);
}

const FeatureRegistration trips({.name = "trips", .serve = ServeTrips, .onConnect = EndArrivedDeliveries});

} // namespace

} // namespace tramvik::sandbox
